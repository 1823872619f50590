/*
 * Exposes a whole merge with one offset and one gain, which are derived from the range of its
 * samples and applied to each row.
 */
#include "HDREngine/tone/RenderingCommand.h"

#include "HDREngine/tone/MapRows.h"
#include "HDREngine/tone/ToneKernels.h"
#include "base/Rows.h"

#include <cmath>

namespace HDREngine {

bool RenderingCommand::doImpl()
{
    if (map.radiance.isNull() || result.isNull() || result.colorCount() != 3)
        return false;
    const MapRange range = map.limits.samples;
    const bool black = !(range.max > 0);
    // A ratio of 1/512 gives offset 1/16 and gain 512. For a black map, ratio 1 avoids a division
    // by 0, and gain 0 makes each sample 0.
    const double encoding = 4.0 / 9, ratio = black ? 1 : double(range.min) / range.max;
    const float offset = float(std::pow(ratio, encoding));
    const float gain = black ? 0 : float(128 / std::pow(ratio, encoding / 2));
    const MapRows radiance(map.radiance, result.width(), result.height());
    parallelRows(result.height(), event, [&](int first, int end) {
        std::vector<float> light;
        for (int y = first; y < end; ++y)
            exposeRow(radiance.row(y, light), result.width(), range.max, offset, gain, result.row(y));
    });
    return true;
}

}
