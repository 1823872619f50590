#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/noise/CISONR.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

/// Measures the noise in the flattest areas of the image, and removes it everywhere. The options are in per cent.
template<class T>
struct NoiseRemovalCommand : BaseCommand<T>
{
    std::array<double, 3> detail = {50, 50, 50}; ///< how much to remove in the fine, medium and coarse bands
    double blending = 70;
    double sharpening = 0;

    bool doImpl()
    {
        const auto &source = this->source;
        if (source.width() < 3 || source.height() < 3) { // too small to measure
            this->result.copy(source, false);
            return true;
        }
        const double size = std::sqrt(double(source.width()) * source.height() / 200000);
        const int window = size < 1 ? 33 : int(size * 33 + 0.5);
        const int side = std::max(33, window / 2);
        NoiseLevels levels = getDeviationArraysFromSamples(source, iAutoSamplesAllocation(source, 2, window, this->event), side, this->event);
        for (NoiseCurves *curves : {&levels.residual, &levels.directional})
            for (auto &channel : *curves)
                std::for_each(channel.begin(), channel.end(), completeNoiseCurve);
        const NoiseFilter filter(levels, {detail[0] / 100, detail[1] / 100, detail[2] / 100}, blending / 100, sharpening / 100);
        iISONoiseRemovalTiled(source, this->result, filter, this->event);
        return true;
    }
};

}
