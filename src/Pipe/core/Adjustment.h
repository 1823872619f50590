#pragma once

#include "CLManager/CLKernelCall.h"
#include "Pipe/core/LayerFilter.h"
#include "Pipe/core/LayerOptions.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/core/SourceWindow.h"
#include "Pipe/core/StackTile.h"

#include <optional>

/// The data that rows() of an adjustment can use.
struct AdjustmentInput
{
    const StackTile &tile;
    const PipeSettings &photo;
    /// The pixels that enter the step, with their surroundings. Read them in rows() itself, because the function that
    /// it returns changes them. Null if reach() is 0.
    const SourceRows *around;

    /// Returns the asset of this class from assets() or findings(), which are valid by now. Throws BError without one.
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

/// The part of Adjustment that doesn't depend on the type of the parameters.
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
    /// False if rows() never uses the position of a pixel, which makes long calculations faster.
    virtual bool placesMatter() const { return true; }
    virtual RowWork workFor(const void *parameters, const AdjustmentInput &input) const = 0;
    virtual std::vector<CLKernelCall> kernelsFor(const void *parameters, const AdjustmentInput &input) const = 0;

    /// Returns the parameters for a layer, or null if the layer changes nothing.
    Made made(const ProcessingSettings &, const PipeSettings &, const SettingsLayer *layer) const;
};

/// A step that is defined by three things: the options that it reads, the parameters that it derives from them and from
/// the photo, and the change of a row of pixels.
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
/// This class does everything else: it handles layers and masks, tiles and their neighbours, and waiting. Parameters
/// are calculated once for each state of the settings, on the thread that has changed them. Calculations that take more
/// than some microseconds belong in assets().
template<class Parameters> class Adjustment : public AdjustmentFilter
{
protected:
    /// Returns nothing if the layer changes nothing.
    virtual std::optional<Parameters> parameters(const LayerOptions &options, const PipeSettings &photo) const = 0;
    /// Returns the function that changes a row. Called once per tile and layer. Rows are passed from top to bottom.
    virtual RowWork rows(const Parameters &, const AdjustmentInput &) const = 0;
    /// Returns tables, statistics of the whole picture and the like, which rows() will need.
    virtual QList<BaseAssetPtr> assets(const Parameters &, const PipeSettings & /*photo*/) const { return {}; }
    /// Returns results that are calculated from the whole input of the step, see StackFinding.
    virtual QList<BaseAssetPtr> findings(const Parameters &, const StackTile &) const { return {}; }
    /// The distance up to which a pixel depends on its neighbours. Up to the padding of tiles, this costs nothing. For
    /// more, isLargeRadius() has to return true.
    virtual int reach(const Parameters &, const StackTile &) const { return 0; }

    /// Returns OpenCL kernels for the whole tile, see PipeFilter::kernels(). The input has no `around`.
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
