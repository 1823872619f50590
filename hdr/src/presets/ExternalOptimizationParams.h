#pragma once

#include "HDREngine/merge/ComposedDataSet.h"
#include "HDREngine/tone/OptimizationOptions.h"
#include "HDREngine/tone/WhiteBalanceOptions.h"
#include "base/DataContract.h"
#include "io/HDRImage.h"

#include <optional>

class ProgressDelegate;

/// A look: all settings of the adjustments page, as presets store them.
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

    /// In the order of the preset files.
    static const DataContract<ExternalOptimizationParams> contracts[18];

    ExternalOptimizationParams() = default;
    ExternalOptimizationParams(const OptimizationOptions &tone, const std::optional<WhiteBalanceOptions> &whiteBalance, int vibrancy);
    bool operator==(const ExternalOptimizationParams &) const = default;

    OptimizationOptions toneOptions() const;
    /// Empty if the look has no white balance, or is black and white.
    std::optional<WhiteBalanceOptions> whiteBalance() const;

    /// Values that the file doesn't contain are 0. Throws an IOException if the file can't be read.
    static ExternalOptimizationParams load(const QString &path);
    /// Throws an IOException if the file can't be written; the old file is kept then.
    void save(const QString &path) const;
};

/// Applies a preset to a merge. The program's presets add their midtones to those of the merge's first look, because a
/// dark room and a bright street need different ones. The user's presets are applied as saved.
class PresetLook
{
public:
    PresetLook(const ExternalOptimizationParams &look = {}, bool addsMidtones = false) : m_look(look), m_addsMidtones(addsMidtones) {}

    ExternalOptimizationParams appliedTo(const ExternalOptimizationParams &firstLook) const;

private:
    ExternalOptimizationParams m_look;
    bool m_addsMidtones;
};

/// Returns the look of a merge before the user changes anything. Its midtones bring the brightness as close as possible
/// to that of a usual photo, or to that of the brightest photo of the bracket if this is darker, so that a night scene
/// stays dark. The delegate may be null; it can only cancel.
ExternalOptimizationParams firstLook(const ComposedDataSet &merge, const HDRBaseImage &brightest, ProgressDelegate *delegate);

/// Returns an image of the merge with the look. Black and white ignores the white balance. The delegate may be null.
HDRImage applyLook(const ComposedDataSet &merge, const QSize &size, const ExternalOptimizationParams &look, bool sixteenBits,
                   ProgressDelegate *delegate);
/// The second half of applyLook(): applies white balance and vibrancy to a tone-mapped image, which must still have the
/// colours of the scene.
HDRImage applyColors(const HDRImage &toned, const ExternalOptimizationParams &look, ProgressDelegate *delegate);
/// The number of steps that applyLook() reports.
int stepsOf(const ExternalOptimizationParams &look);
