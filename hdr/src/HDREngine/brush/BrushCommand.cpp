/*
 * Paints one brush dab by blending the pixels around a source point over those around a
 * destination. doImpl() clips the tip's area, gathers source pixels and coverage in a buffer with
 * four samples per pixel, then blends this buffer into the picture row by row. The dabs of a
 * stroke that doesn't accumulate share `before` and `covered`, so coverage has to start at 0 and
 * last for the whole stroke.
 */
#include "HDREngine/brush/BrushCommand.h"

#include "HDREngine/math/CRandom.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <vector>

namespace HDREngine {

template<class T>
bool BrushCommand<T>::doImpl()
{
    const int width = picture.width(), height = picture.height();
    const int dx = destination.x - source.x, dy = destination.y - source.y;
    const bool isKnown = mode >= 0 && mode < BlendModeCount && (shape.form == BrushShape::Round || shape.form == BrushShape::Rectangular);
    if (!isKnown || std::abs(dx) >= width || std::abs(dy) >= height)
        return false;
    const BrushTip tip = BrushTip::of(shape);
    const HDRRect<int> whole = tip.rectAtPoint(destination);
    // Both this area and the one from which the pixels are copied must be inside the image
    changed = {std::max({whole.left, 0, dx}), std::max({whole.top, 0, dy}), std::min({whole.right, width, width + dx}),
               std::min({whole.bottom, height, height + dy})};
    const int columns = changed.width(), rows = changed.height();
    if (columns == 0 || rows == 0) {
        changed = {};
        return true;
    }

    // Copies all source pixels before painting, because the two areas may overlap
    constexpr int top = std::numeric_limits<T>::max();
    const BaseData<const T> original = before.isNull() ? BaseData<const T>(picture) : before;
    std::vector<T> brush(4 * std::size_t(columns) * rows);
    // The seed depends on the destination alone, so a dab repeated at one point picks the same
    // pixels.
    CRandom random(unsigned(destination.x * 31 + destination.y * 17 + 1));
    T *to = brush.data();
    for (int y = changed.top; y < changed.bottom; ++y) {
        const unsigned char *const tipRow = tip.mask().pixel(changed.left - whole.left, y - whole.top);
        const T *from = original.pixel(changed.left - dx, y - dy);
        unsigned char *const had = covered.isNull() ? nullptr : covered.pixel(changed.left, y);
        for (int x = 0; x < columns; ++x, to += 4, from += 3) {
            int covers = density >= 100 || random.Get(100) <= density ? tipRow[x] : 0;
            // An earlier dab has covered this pixel at least as much, so this one adds nothing.
            if (had && covers <= had[x]) {
                covers = 0;
            } else if (had) {
                // Starts again from the pixel before the stroke. With 60 so far and 100 now, it is
                // blended once with 100 instead of 100 on top of 60.
                had[x] = static_cast<unsigned char>(covers);
                std::copy_n(original.pixel(changed.left + x, y), 3, picture.pixel(changed.left + x, y));
            }
            std::copy_n(from, 3, to);
            // Spreads the coverage over the range of the type: for 16 bits the factor is 257, so
            // 255 becomes 65535.
            to[3] = T(covers * (top / 255));
        }
    }
    for (int y = 0; y < rows; ++y) {
        const RowBlend<T> blend{unsigned(std::clamp(opacity, 0, 100) * 255 / 100), mode, {changed.left, changed.top + y}};
        blend(picture.pixel(changed.left, changed.top + y), &brush[4 * std::size_t(columns) * y], columns);
    }
    return true;
}

template struct BrushCommand<unsigned char>;
template struct BrushCommand<unsigned short>;

}
