/*
 * Blurs a shape into a 16-bit image once, and then samples that image along lines of points. The
 * first call of row() runs make(), while other threads wait in std::call_once until it is done.
 * Afterwards the image is only read, so rows can be computed in parallel. The corner and the scale
 * set by make() map picture coordinates to the image.
 */
#include "Regions/FeatheredMask.h"

#include "Regions/CShapeRegion.h"
#include "core/image/BImage.h"

#include <QImage>
#include <QPainter>

#include <cmath>

FeatheredMask::FeatheredMask() = default;
FeatheredMask::~FeatheredMask() = default;

void FeatheredMask::make(const CShapeRegion &shape)
{
    constexpr int pad = 6; // more than half the blur's kernel
    const QRectF bounds = shape.boundingRect();
    if (bounds.isEmpty())
        return;
    double feather = shape.getFeatherRadius();
    // Halves the resolution until the feather is below 8 pixels. A feather of 20 becomes 5 at a
    // scale of 1/4.
    for (; feather >= 8; feather /= 2)
        m_scale /= 2;
    m_corner = bounds.topLeft();
    const QSize size(int(std::ceil(bounds.width() * m_scale)), int(std::ceil(bounds.height() * m_scale)));
    QImage hard(size, QImage::Format_Grayscale8);
    if (hard.isNull())
        return;
    hard.fill(0);
    {
        QPainter painter(&hard);
        painter.setRenderHint(QPainter::Antialiasing);
        painter.scale(m_scale, m_scale);
        painter.translate(-m_corner);
        shape.paintMask(painter);
    }

    auto image = std::make_unique<BImage>(1, size.width(), size.height(), 1, 2, true, pad);
    image->clear(0, 0, 0);
    for (int y = 0; y < size.height(); ++y) {
        const uchar *from = hard.constScanLine(y);
        quint16 *to = reinterpret_cast<quint16 *>(image->scanlines[y]);
        // 257 spreads 8 bits over 16: 255 * 257 = 65535.
        for (int x = 0; x < size.width(); ++x)
            to[x] = quint16(from[x] * 257);
    }
    // Two passes, as the kernel is short. The edge of the shape ends up in the middle of the feather.
    const volatile bool never = false;
    // Two equal Gaussian blurs in a row act like one that is wider by the square root of 2, hence
    // the division.
    for (int pass = 0; pass < 2; ++pass)
        image->vgausPlane(0, float(feather / 2.5 / std::sqrt(2.0)), 0, never);
    m_image = std::move(image);
}

void FeatheredMask::row(const CShapeRegion &shape, QPointF first, QPointF step, int count, quint16 *values)
{
    std::call_once(m_made, [&] { make(shape); });
    if (!m_image) {
        std::fill_n(values, count, 0);
        return;
    }
    const auto sample = [&](int x, int y) -> double {
        const bool inside = x >= 0 && y >= 0 && x < m_image->width && y < m_image->height;
        return inside ? reinterpret_cast<const quint16 *>(m_image->scanlines[y])[x] : 0;
    };
    for (int i = 0; i < count; ++i) {
        const QPointF at = (first + i * step - m_corner) * m_scale - QPointF(0.5, 0.5);
        const double left = std::floor(at.x()), top = std::floor(at.y());
        // Between -1 and 0, the first column is still mixed with the 0 outside, so the mask fades
        // out over its border.
        if (left < -1 || top < -1 || left >= m_image->width || top >= m_image->height) {
            values[i] = 0;
            continue;
        }
        const int x = int(left), y = int(top);
        const double right = at.x() - left, below = at.y() - top;
        const double value = (sample(x, y) * (1 - right) + sample(x + 1, y) * right) * (1 - below)
            + (sample(x, y + 1) * (1 - right) + sample(x + 1, y + 1) * right) * below;
        // The blur never quite reaches either end.
        values[i] = quint16(qBound(0.0, (value - 655) * (65535.0 / (65535 - 2 * 655)), 65535.0));
    }
}
