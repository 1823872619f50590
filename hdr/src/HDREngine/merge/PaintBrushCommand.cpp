#include "HDREngine/merge/PaintBrushCommand.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

void PaintBrushCommand::setBurshSize(int size)
{
    size = std::clamp(size, 1, 600);
    if (size == m_size)
        return;
    m_size = size;
    // Full opacity within 70 % of the radius, then falling towards the edge
    const int half = size / 2;
    const float radius = float(size) * 0.5f;
    std::vector<unsigned char> profile(half + 1, 255); // from the edge to the centre
    for (int k = 0; k < half; ++k) {
        const float distance = std::abs(float(k) + 0.5f - radius) / radius;
        if (distance >= 0.7f)
            profile[k] = static_cast<unsigned char>(std::max(1 - distance, 0.0f) / 0.3f * 255 + 0.5f);
    }
    m_opacity.assign(size_t(half + 1) * (half + 1), 0);
    for (int y = 0; y <= half; ++y) {
        for (int x = 0; x <= half; ++x) {
            const int distance = int(std::hypot(x, y));
            if (distance <= half)
                m_opacity[size_t(y) * (half + 1) + x] = profile[half - distance];
        }
    }
}

bool PaintBrushCommand::doImpl()
{
    check(!pointList.empty(), "Point List is 0");
    check(baseDataIndex < imageList.size(), "Out of image data list range");
    m_last = pointList.front();
    paintBrushToPoint(pointList.front(), true);
    for (size_t i = 1; i < pointList.size(); ++i)
        paintBrushToPoint(pointList[i], false);
    return true;
}

/// Paints a dab after each tenth of the brush's size.
void PaintBrushCommand::paintBrushToPoint(const HDRPoint<double> &point, bool first)
{
    const int step = std::max(m_size / 10, 1);
    const float length = float(std::hypot(point.x - m_last.x, point.y - m_last.y));
    const bool moves = length >= 1e-4f;
    const double stepX = moves ? (point.x - m_last.x) / length * step : 0, stepY = moves ? (point.y - m_last.y) / length * step : 0;
    float way = length + m_remainder;
    HDRPoint<double> dab = m_last;
    if (first) {
        paintDab(dab);
        return;
    }
    for (; way > float(step); way -= float(step)) {
        dab = {dab.x + stepX, dab.y + stepY};
        paintDab(dab);
    }
    m_remainder = way;
    m_last = point;
}

void PaintBrushCommand::paintDab(const HDRPoint<double> &point)
{
    PaintBrushData &current = *imageList[baseDataIndex];
    const auto lowerAddMask = [&](bool coreOnly) {
        // Where a stroke is erased, the exposures that it had excluded become visible again
        forDab(point, current.addSectionMask, coreOnly, [&](int x, int y, unsigned char &value, int opacity) {
            if (value > 0 && value <= opacity) {
                for (PaintBrushData *const image : imageList) {
                    if (!image->removeSectionMask.isNull())
                        *image->removeSectionMask.pixel(x, y) = 0;
                }
            }
            value = static_cast<unsigned char>(std::max(value - opacity, 0));
        });
    };
    switch (paintMode) {
    case BrushIn:
        for (PaintBrushData *const image : imageList) {
            const bool own = image == &current;
            lower(point, own ? image->removeSectionMask : image->addSectionMask, true);
            raise(point, *image, own ? image->addSectionMask : image->removeSectionMask);
        }
        return;
    case BrushOut:
        lowerAddMask(true);
        raise(point, current, current.removeSectionMask);
        return;
    case Erase:
        lower(point, current.removeSectionMask, false);
        lowerAddMask(false);
        return;
    }
    check(false, "Not handled paint mode.");
}

template<typename Work>
void PaintBrushCommand::forDab(const HDRPoint<double> &point, const BaseData<unsigned char> &mask, bool coreOnly, Work work) const
{
    if (mask.isNull())
        return;
    const int half = m_size / 2, centreX = int(point.x), centreY = int(point.y);
    const int left = std::max(centreX - half, 0), right = std::min(centreX + half, mask.width() - 1);
    for (int y = std::max(centreY - half, 0); y <= std::min(centreY + half, mask.height() - 1); ++y) {
        unsigned char *const row = mask.row(y);
        const unsigned char *const opacities = &m_opacity[size_t(std::abs(y - centreY)) * (half + 1)];
        for (int x = left; x <= right; ++x) {
            const int opacity = opacities[std::abs(x - centreX)];
            if (opacity == 255 || (opacity > 0 && !coreOnly))
                work(x, y, row[x], opacity);
        }
    }
}

void PaintBrushCommand::raise(const HDRPoint<double> &point, const PaintBrushData &image, BaseData<unsigned char> &mask) const
{
    if (mask.isNull())
        mask = BaseData<unsigned char>(image.width, image.height, 1);
    forDab(point, mask, false, [](int, int, unsigned char &value, int opacity) {
        value = static_cast<unsigned char>(std::min(value + opacity * std::max(0, opacity - value) / 255, 255));
    });
}

void PaintBrushCommand::lower(const HDRPoint<double> &point, const BaseData<unsigned char> &mask, bool coreOnly) const
{
    forDab(point, mask, coreOnly, [](int, int, unsigned char &value, int opacity) {
        value = static_cast<unsigned char>(std::max(value - opacity, 0));
    });
}

}
