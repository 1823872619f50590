/*
 * Builds 256-level histograms of red, green, blue and grey from a regular grid of pixels, so the
 * work stays limited for large images.
 */
#include "EngineAdapt/ColorSpaceAreaChartEngine.h"

#include "HDREngine/colour/GreyTable.h"

namespace {

template<class T>
ColorSpaceAreaChartEngine::Series countLevels(const HDRImage &image)
{
    using Engine = ColorSpaceAreaChartEngine;
    Engine::Series series{};
    // A width of 4000 gives a step of 7. Images narrower than 1024 use every column.
    const int columnStep = std::max(1, image.width() / 512);
    const int rowStep = std::max(1, image.height() / 384);
    const auto &grey = HDREngine::greyTable<T>();
    // 16-bit samples lose their low 8 bits, so 65535 counts as level 255. For 8-bit samples the
    // shift is 0.
    constexpr int shift = 8 * (sizeof(T) - 1);
    // Rounded up: 4000 columns in steps of 7 give 572 samples, the last at column 3997.
    const int columns = (image.width() + columnStep - 1) / columnStep;
    std::vector<T> greys(std::size_t(columns), 0);
    for (int y = 0; y < image.height(); y += rowStep) {
        const T *pixel = reinterpret_cast<const T *>(image.constScanLine(y));
        grey.transform(pixel, greys.data(), columns, 3 * columnStep, 1);
        for (const T level : greys) {
            for (const int component : {Engine::Red, Engine::Green, Engine::Blue})
                ++series[component][pixel[component] >> shift];
            ++series[Engine::Grey][level >> shift];
            pixel += 3 * columnStep;
        }
    }
    return series;
}

}

ColorSpaceAreaChartEngine::Series ColorSpaceAreaChartEngine::calculateSeries(const HDRImage &image) const
{
    return image.isHDRImage() ? countLevels<unsigned short>(image) : countLevels<unsigned char>(image);
}
