#pragma once

#include "Pipe/measure/ToneTableAsset.h"

class PipeSettings;
class LayerOptions;

/// The effect of the exposure step on a sample, according to a layer's options. Missing options have no effect.
struct ExposureLut
{
    ExposureLut() = default;
    ExposureLut(const LayerOptions &options, const PipeSettings &pipe);

    double exposure = 0;       ///< in stops
    int contrast = 0;          ///< in per cent
    double blackPoint = 0;     ///< in per cent of 6 % of white
    int highlightRecovery = 0; ///< up to `strongestRecovery`, for raw pictures only
    static constexpr int strongestRecovery = 35;

    bool isRaw = false; ///< samples have 14 bits
    // Values of the camera: where highlights begin to roll off, and how
    int knee = 200;
    int white = 12384;
    int stepSize = 192;
    int base = 15;

    /// False if there is only an exposure, which is a multiplication.
    bool needsTable() const { return contrast != 0 || blackPoint != 0 || highlightRecovery != 0; }
    ToneTableAsset::Key key() const;
    AssetPtr<ToneTableAsset> asset() const;
    ToneTableAsset::Samples samples() const;
};
