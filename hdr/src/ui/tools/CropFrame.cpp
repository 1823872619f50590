#include "ui/tools/CropFrame.h"

#include <QLineF>
#include <QTransform>

#include <algorithm>
#include <cmath>

QPointF CropFrame::toFrame(const QPointF &point) const
{
    return QTransform().rotate(-angle).map(point - centre);
}

QPointF CropFrame::fromFrame(const QPointF &point) const
{
    return QTransform().rotate(angle).map(point) + centre;
}

CropFrame CropFrame::resized(int x, int y, const QPointF &pointer, bool keepRatio) const
{
    const QPointF fixed = -handle(x, y);
    QPointF reach = toFrame(pointer) - fixed;
    if (keepRatio && size.width() > 0 && size.height() > 0) {
        const double ratio = size.width() / size.height();
        if (x && y) { // along the diagonal
            const QPointF diagonal = handle(x, y) - fixed;
            reach = diagonal * (QPointF::dotProduct(reach, diagonal) / QPointF::dotProduct(diagonal, diagonal));
        } else if (x) {
            reach.setY(std::abs(reach.x()) / ratio);
        } else {
            reach.setX(std::abs(reach.y()) * ratio);
        }
    }
    const QSizeF now(x || keepRatio ? std::max(1.0, std::abs(reach.x())) : size.width(),
                     y || keepRatio ? std::max(1.0, std::abs(reach.y())) : size.height());
    // If the pointer crosses the fixed side, the frame extends to the other direction
    const QPointF middle = fixed + QPointF(x ? std::copysign(now.width() / 2, reach.x()) : 0, y ? std::copysign(now.height() / 2, reach.y()) : 0);
    return {fromFrame(middle), now, angle};
}

CropFrame CropFrame::turned(const QPointF &from, const QPointF &to) const
{
    const double turn = QLineF(centre, from).angle() - QLineF(centre, to).angle();
    const double hundredths = std::round((angle + turn) * 100);
    return {centre, size, std::fmod(std::fmod(hundredths, 36000) + 36000, 36000) / 100};
}

CropFrame CropFrame::fitted(const QSizeF &picture, bool keepRatio) const
{
    const double quarters = angle / 90;
    if (picture.isEmpty() || std::abs(quarters - std::round(quarters)) > 1e-6)
        return *this;
    const bool lies = std::lround(quarters) % 2 != 0;
    QSizeF now = lies ? size.transposed() : size;
    if (keepRatio && (now.width() > picture.width() || now.height() > picture.height()))
        now.scale(picture, Qt::KeepAspectRatio);
    now = now.boundedTo(picture);
    const QPointF middle(std::clamp(centre.x(), now.width() / 2, std::max(now.width() / 2, picture.width() - now.width() / 2)),
                         std::clamp(centre.y(), now.height() / 2, std::max(now.height() / 2, picture.height() - now.height() / 2)));
    return {middle, lies ? now.transposed() : now, angle};
}
