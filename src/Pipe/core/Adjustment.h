#pragma once

#include "CLManager/CLKernelCall.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/StackTile.h"

#include <optional>

/// What the rows of an adjustment can see of their tile.
struct AdjustmentInput
{
    const StackTile &tile;
    const PipeSettings &photo;
    const SourceRows *around; ///< the pixels that enter the step, for rows() itself: its work changes them. Null without a reach()

    /// The one of that kind among assets(), which are valid by now. Throws BError if it isn't there.
    template<class Kind> AssetPtr<Kind> asset() const
    {
        for (const BaseAssetPtr &asset : tile.prerequisites()) {
            if (const AssetPtr<Kind> found(asset); found)
                return found;
        }
        missingAsset();
    }

private:
    [[noreturn]] static void missingAsset();
};

/// The part of Adjustment that knows no parameters.
class AdjustmentFilter : public LayerFilter
{
public:
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const final;
    bool needsToRunLayer(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const final;
    void runLayer(const ProcessingSettings &, const PipeSettings &, StackTile &tile, const SettingsLayer *layer) const override;
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const final;

protected:
    using Made = std::shared_ptr<const void>;

    virtual Made make(const LayerOptions &options, const PipeSettings &photo) const = 0;
    virtual QList<BaseAssetPtr> assetsFor(const void *parameters, const PipeSettings &photo) const = 0;
    virtual QList<BaseAssetPtr> findingsFor(const void *parameters, const StackTile &tile) const = 0;
    virtual int reachFor(const void *parameters, const StackTile &tile) const = 0;
    /// False if rows() never looks where a pixel lies: then long calculations take less time.
    virtual bool placesMatter() const { return true; }
    virtual RowWork workFor(const void *parameters, const AdjustmentInput &input) const = 0;
    virtual std::vector<CLKernelCall> kernelsFor(const void *parameters, const AdjustmentInput &input) const = 0;

    /// Null if the layer changes nothing.
    Made made(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const;
};

/// A step that says three things: which options it reads, which parameters they and the photo make, and what happens to a
/// row of pixels.
///
///     struct Invert {};
///     std::optional<Invert> InvertFilter::parameters(const LayerOptions &options, const PipeSettings &) const
///     {
///         return options.own(Options::bInvertOn) ? std::optional(Invert()) : std::nullopt;
///     }
///     RowWork InvertFilter::rows(const Invert &, const AdjustmentInput &) const
///     {
///         return [](const PixelRow &row) { for (quint16 *samples : row.channels()) invert(samples, row.count); };
///     }
///
/// All else comes from here: layers and their masks, tiles and their neighbours, waiting. Parameters are made once for each
/// state of the settings, on the thread that changed them: what takes longer than some microseconds belongs into assets().
template<class Parameters> class Adjustment : public AdjustmentFilter
{
protected:
    /// None if the layer changes nothing.
    virtual std::optional<Parameters> parameters(const LayerOptions &options, const PipeSettings &photo) const = 0;
    /// What happens to a row. Asked once for each tile and layer; the rows come from top to bottom.
    virtual RowWork rows(const Parameters &, const AdjustmentInput &) const = 0;
    /// Tables, statistics of the whole picture and the like, which rows() will need.
    virtual QList<BaseAssetPtr> assets(const Parameters &, const PipeSettings & /*photo*/) const { return {}; }
    /// What is worked out from the step's whole input: see StackFinding.
    virtual QList<BaseAssetPtr> findings(const Parameters &, const StackTile &) const { return {}; }
    /// How far around itself a pixel sees. Up to the padding of tiles this costs nothing; beyond, answer isLargeRadius().
    virtual int reach(const Parameters &, const StackTile &) const { return 0; }

    /// What happens to the whole tile on an OpenCL device; see PipeFilter::kernels(). The input has no `around`.
    virtual std::vector<CLKernelCall> onDevice(const Parameters &, const AdjustmentInput &) const { return {}; }

private:
    static const Parameters &of(const void *made) { return *static_cast<const Parameters *>(made); }
    Made make(const LayerOptions &options, const PipeSettings &photo) const final
    {
        std::optional<Parameters> found = parameters(options, photo);
        return found ? std::make_shared<const Parameters>(std::move(*found)) : nullptr;
    }
    QList<BaseAssetPtr> assetsFor(const void *made, const PipeSettings &photo) const final { return assets(of(made), photo); }
    QList<BaseAssetPtr> findingsFor(const void *made, const StackTile &tile) const final { return findings(of(made), tile); }
    int reachFor(const void *made, const StackTile &tile) const final { return reach(of(made), tile); }
    RowWork workFor(const void *made, const AdjustmentInput &input) const final { return rows(of(made), input); }
    std::vector<CLKernelCall> kernelsFor(const void *made, const AdjustmentInput &input) const final { return onDevice(of(made), input); }
};
