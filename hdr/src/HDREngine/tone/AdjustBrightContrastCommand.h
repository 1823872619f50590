/*
 * Changes brightness and contrast with a lookup table that has one entry for each possible sample
 * value, so the cost per sample doesn't depend on the formula. doImpl rejects settings out of
 * range before it builds the table, and then maps the rows in parallel.
 */
#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "base/Rows.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <vector>

namespace HDREngine {

/// Applies one linear function around the middle tone to all samples.
template<class T>
struct AdjustBrightContrastCommand : BaseCommand<T>
{
    int brightness = 0; ///< -255 to 255, in 8-bit levels even for 16-bit images
    int contrast = 0;   ///< -100 to 100

    bool doImpl()
    {
        if (std::abs(brightness) > 255 || std::abs(contrast) > 100)
            return false;
        const std::vector<T> table = curve();
        CancelOnlyDelegate quiet(this->event);
        parallelRows(this->source.height(), &quiet, [&](int first, int end) {
            for (int y = first; y < end; ++y) {
                const T *const from = this->source.row(y);
                std::transform(from, from + 3 * std::size_t(this->source.width()), this->result.row(y), [&](T sample) { return table[sample]; });
            }
        });
        return true;
    }

private:
    std::vector<T> curve() const
    {
        constexpr double top = std::numeric_limits<T>::max();
        const double c = contrast * 0.01;
        const double slope = c >= 0 ? 1 / (1.0000001 - 0.996 * c) : 1.0039 * c + 1.0039;
        // Keeps 0.5 in place for any slope. At a contrast of -100 the slope is 0, and everything
        // becomes this middle tone.
        const double offset = (1 - slope) * 0.5;
        std::vector<T> table(std::size_t(top) + 1);
        for (std::size_t v = 0; v < table.size(); ++v) {
            // Brightness is added first, so contrast amplifies it too. With brightness 51 and no
            // contrast, an 8-bit 100 becomes 151.
            const double value = ((v / top + brightness / 255.0) * slope + offset) * (top + 0.9999);
            table[v] = T(std::clamp(value, 0.0, top));
        }
        return table;
    }
};

}
