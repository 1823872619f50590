/*
 * Renders a panel pixel by pixel: the offset from the flat middle gives a surface normal, which is
 * lit by the lamp and turned into a colour.
 */
#include "spare/widgets/BPanel.h"

#include <QVector2D>

#include <algorithm>
#include <cmath>

QImage BPanel::image(bool openBottom) const
{
    QImage image(size, QImage::Format_ARGB32);
    for (int y = 0; y < image.height(); ++y) {
        auto *const row = reinterpret_cast<QRgb *>(image.scanLine(y));
        for (int x = 0; x < image.width(); ++x)
            row[x] = pixel(QVector2D(float(x), float(y)), openBottom);
    }
    return image;
}

QRgb BPanel::pixel(QVector2D position, bool openBottom) const
{
    // The position on the border, from 0 to 1
    const float bottom = openBottom ? std::max(position.y(), radius) : float(size.height()) - radius;
    // The nearest point of the flat middle. The inner std::max keeps the bounds in order for
    // panels narrower than two radii, as std::clamp requires.
    const QVector2D flat(std::clamp(position.x(), radius, std::max(radius, float(size.width()) - radius)),
                         std::clamp(position.y(), radius, std::max(radius, bottom)));
    const QVector2D out = radius > 0 ? (position - flat) / radius : QVector2D();
    // With radius 8, a pixel 4 to the left of the flat part has out.x = -0.5, rest = 0.75 and a
    // normal with z = 0.87. Outside the rounded corners rest is negative and the pixel
    // transparent.
    const float rest = 1 - out.lengthSquared();
    const bool isInside = rest >= 0;
    const QVector3D normal = isInside ? QVector3D(out, std::sqrt(rest)) : QVector3D(0, 0, 1);

    const QVector3D way = light - QVector3D(position, radius * normal.z());
    const float distance = way.length();
    // Falls from 1 at the lamp to 0.75 at half the range and 0 at its end.
    const float faded = 1 - distance * distance / (lightRange * lightRange);
    const float lit = std::clamp(QVector3D::dotProduct(normal, way.normalized()) * std::max(faded, 0.f), 0.f, 1.f);
    const auto channel = [&](int i) { return int(std::clamp(lit * gain[i] + base[i], 0.f, 1.f) * 255); };
    return qRgba(channel(0), channel(1), channel(2), isInside ? 255 : 0);
}
