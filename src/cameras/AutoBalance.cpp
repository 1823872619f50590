#include "cameras/AutoBalance.h"

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"

#include <algorithm>

std::array<float, 4> calculateAutoWB(const rawdecoder::RawFrame &frame)
{
    struct Light
    {
        double sum = 0;
        double most = 0;
        int cells = 0;
    };
    std::array<Light, 4> lights;
    // A sample of the blocks of 2x2 cells is sufficient
    constexpr int rowStep = 8, columnStep = 32;
    for (int top = 0; top + 1 < frame.active.height; top += rowStep) {
        for (int left = 0; left + 1 < frame.active.width; left += columnStep) {
            for (int cell = 0; cell < 4; ++cell) {
                const int row = top + cell / 2, column = left + cell % 2;
                const double value = std::max(frame.row(frame.active.top + row)[size_t(frame.active.left + column)] - frame.blackAt(row, column), 0.0f);
                Light &light = lights[size_t(rawdecoder::patternColor(frame.pattern, row, column))];
                light.sum += value;
                light.most = std::max(light.most, value);
                ++light.cells;
            }
        }
    }
    const auto gain = [&green = lights[1]](const Light &light) {
        if (light.most == 0 || green.most == 0)
            return 1.0f;
        return float(((green.sum / green.cells) / (light.sum / light.cells) + green.most / light.most) / 2);
    };
    return {gain(lights[0]), 1, gain(lights[2]), 1};
}
