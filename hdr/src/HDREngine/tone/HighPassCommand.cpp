/*
 * Blends the fine detail of an image over it as grey. The blur is written to the result, whose
 * rows then serve as input: the difference from the source becomes a grey brush, the source row
 * replaces the blurred one, and the brush is blended in. The result must not share memory with the
 * source, which is read again after the blur.
 */
#include "HDREngine/tone/ToneCommands.h"

#include "HDREngine/colour/GreyTable.h"
#include "HDREngine/convolve/GaussianBlur.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <vector>

namespace HDREngine {

template<class T>
bool HighPassCommand<T>::doImpl()
{
    if (mode < 0 || mode >= BlendModeCount)
        return false;
    CancelOnlyDelegate quiet(this->event);
    const BaseData<const T> &source = this->source;
    const BaseData<T> &result = this->result;
    const int width = source.width();
    // Below a radius of 0.001, the result holds no blur, so the difference is taken as 0 instead
    // of being read from it.
    const bool blurs = radius * radius >= 0.000001;
    if (radius >= 10) { // three box blurs are similar to a Gaussian blur, but the radius doesn't affect the time
        const int box = int(radius + 1);
        const BaseData<T> between(width, source.height(), 3);
        fastBoxBlur<T>(source, result, box, box, &quiet);
        fastBoxBlur<T>(result, between, box, box, &quiet);
        fastBoxBlur<T>(between, result, 2 * box / 3, 2 * box / 3, &quiet);
    } else if (blurs) {
        gaussianBlur32_M<T>(source, result, radius, 0.01, &quiet);
    }

    const RowBlend<T> blend{unsigned(std::clamp(strength, 0, 100) * 2.55), mode, {}};
    const Tetra<T> &toGrey = greyTable<T>();
    parallelRows(source.height(), &quiet, [&](int first, int end) {
        constexpr int top = std::numeric_limits<T>::max();
        std::vector<T> difference(3 * std::size_t(width)), brush(4 * std::size_t(width));
        for (int y = first; y < end; ++y) {
            const T *const from = source.row(y);
            T *const to = result.row(y); // contains the blurred row
            // No detail gives the middle, which is 128 in 8 bits. A sample of 200 with a blur of
            // 180 gives 148.
            for (int i = 0; i < 3 * width; ++i)
                difference[i] = T(std::clamp((blurs ? from[i] - to[i] : 0) + top / 2 + 1, 0, top));
            toGrey.transform(difference.data(), brush.data(), width, 3, 4);
            for (int x = 0; x < width; ++x) {
                brush[4 * x + 1] = brush[4 * x + 2] = brush[4 * x];
                brush[4 * x + 3] = T(top);
            }
            // The blurred row may be overwritten only now that the brush is complete.
            std::copy_n(from, 3 * std::size_t(width), to);
            blend(to, brush.data(), width);
        }
    });
    return true;
}

template struct HighPassCommand<unsigned char>;
template struct HighPassCommand<unsigned short>;

}
