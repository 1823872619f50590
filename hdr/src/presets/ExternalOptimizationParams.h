#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "HDREngine/tone/OptimizationOptions.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"
#include "base/DataContract.h"
#include "io/HDRImage.h"

#include <optional>

class ProgressDelegate;

/// A look: everything that the adjustments page sets, as presets keep it.
struct ExternalOptimizationParams
{
    int whitePointRed = 255;
    int whitePointGreen = 255;
    int whitePointBlue = 255;
    int temperature = 6500;
    int vibrance = 0;
    int mode = OptimizationOptions::NaturalDetail;
    int localToneStrength = 0;
    int localToneBlock = 8;
    int enableWhiteBalance = 0;
    int detailShadow = 0;
    int detailMidtone = 0;
    int detailHighlight = 0;
    int coarseShadow = 0;
    int coarseMidtone = 0;
    int coarseHighlight = 0;
    int coarseContrast = 0;
    int tint = 0;
    int blackAndWhite = 0;

    /// In the order of the files.
    static const DataContract<ExternalOptimizationParams> contracts[18];

    ExternalOptimizationParams() = default;
    ExternalOptimizationParams(const OptimizationOptions &tone, const std::optional<WhiteBalanceOptions> &whiteBalance, int vibrancy);
    bool operator==(const ExternalOptimizationParams &) const = default;

    OptimizationOptions toneOptions() const;
    /// None when the look has no white balance, or no colour.
    std::optional<WhiteBalanceOptions> whiteBalance() const;

    /// What a file doesn't say is 0. Throws an IOException when it can't be read.
    static ExternalOptimizationParams load(const QString &path);
    /// Throws an IOException; the old file stays then.
    void save(const QString &path) const;
};

/// What a preset makes of a merge. Ours add their midtones to those of its first look, as a dark room and a bright street need
/// different ones; the user's are as he has saved them.
class PresetLook
{
public:
    PresetLook(const ExternalOptimizationParams &look = {}, bool addsMidtones = false) : m_look(look), m_addsMidtones(addsMidtones) {}

    ExternalOptimizationParams on(const ExternalOptimizationParams &firstLook) const;

private:
    ExternalOptimizationParams m_look;
    bool m_addsMidtones;
};

/// How a merge looks before anyone has touched it. Midtones bring its brightness as near as they can to that of a usual photo, or
/// to that of the bracket's brightest one: a night stays dark. The delegate may be null; it cancels.
ExternalOptimizationParams firstLook(const ComposedDataSet &merge, const HDRBaseImage &brightest, ProgressDelegate *delegate);

/// Gives a merge the look. A grey picture stays grey. The delegate may be null.
HDRImage applyLook(const ComposedDataSet &merge, const QSize &size, const ExternalOptimizationParams &look, bool sixteenBits,
                   ProgressDelegate *delegate);
/// The second half of it: white balance and vibrancy for a picture with the scene's own colours.
HDRImage applyColors(const HDRImage &toned, const ExternalOptimizationParams &look, ProgressDelegate *delegate);
/// How many steps applyLook() reports.
int stepsOf(const ExternalOptimizationParams &look);
