#include "ui/crop/CropFrame.h"

#include <QLineF>

#include <algorithm>
#include <cmath>

CropFrame::Grip CropFrame::gripAt(QPointF point, double reach) const
{
    const QPointF corners[] = {rect.topLeft(), rect.topRight(), rect.bottomLeft(), rect.bottomRight()};
    const Grip names[] = {TopLeft, TopRight, BottomLeft, BottomRight};
    for (int i = 0; i < 4; ++i) {
        if ((corners[i] - point).manhattanLength() <= reach)
            return names[i];
    }
    const bool isBeside = point.y() >= rect.top() && point.y() <= rect.bottom(), isAbove = point.x() >= rect.left() && point.x() <= rect.right();
    const auto isNear = [reach](double a, double b) { return std::abs(a - b) <= reach / 2; };
    if (isAbove && isNear(point.y(), rect.top()))
        return Top;
    if (isAbove && isNear(point.y(), rect.bottom()))
        return Bottom;
    if (isBeside && isNear(point.x(), rect.left()))
        return Left;
    if (isBeside && isNear(point.x(), rect.right()))
        return Right;
    return rect.contains(point) ? Inside : Nothing;
}

CropFrame CropFrame::placed(QSizeF size, QPointF centre) const
{
    const QSizeF inside = size.boundedTo(picture);
    const double left = std::clamp(centre.x() - inside.width() / 2, 0.0, picture.width() - inside.width());
    const double top = std::clamp(centre.y() - inside.height() / 2, 0.0, picture.height() - inside.height());
    return {QRectF(QPointF(left, top), inside), picture};
}

CropFrame CropFrame::dragged(Grip grip, QPointF from, QPointF to, double ratio) const
{
    if (grip == Inside)
        return placed(rect.size(), rect.center() + to - from);
    QRectF start = rect;
    if (grip == Nothing) {
        grip = BottomRight;
        start = QRectF(from, QSizeF(0, 0));
    }
    const int column = grip % 3, row = grip / 3;
    const QPointF held(column == 0 ? start.left() : start.right(), row == 0 ? start.top() : start.bottom());
    const QPointF across(column == 0 ? start.right() : start.left(), row == 0 ? start.bottom() : start.top());
    const QPointF end = held + to - from;
    const bool goesRight = end.x() >= across.x(), goesDown = end.y() >= across.y();

    QSizeF size(column == 1 ? start.width() : std::abs(end.x() - across.x()), row == 1 ? start.height() : std::abs(end.y() - across.y()));
    const QSizeF room(column == 1 ? picture.width() : goesRight ? picture.width() - across.x() : across.x(),
                      row == 1 ? picture.height() : goesDown ? picture.height() - across.y() : across.y());
    if (ratio > 0) {
        if (column == 1 || (row != 1 && ratio <= 1))
            size.setWidth(size.height() * ratio);
        else
            size.setHeight(size.width() / ratio);
        if (const double excess = std::max(size.width() / room.width(), size.height() / room.height()); excess > 1)
            size /= excess;
    }
    size = size.boundedTo(room).expandedTo({1, 1});
    const CropFrame centred = placed(size, start.center());
    const double left = column == 1 ? centred.rect.left() : goesRight ? across.x() : across.x() - size.width();
    const double top = row == 1 ? centred.rect.top() : goesDown ? across.y() : across.y() - size.height();
    return {QRectF(QPointF(left, top), size), picture};
}

CropFrame CropFrame::enlarged(double by, double ratio) const
{
    const QRectF start = rect.width() < 1 || rect.height() < 1 ? QRectF(QPointF(), picture) : rect;
    QSizeF size = start.size() + QSizeF(by, by);
    if (ratio > 1)
        size.setHeight(size.width() / ratio);
    else if (ratio > 0)
        size.setWidth(size.height() * ratio);
    if (size.width() < 1 || size.height() < 1)
        return *this;
    if (const double excess = std::max(size.width() / picture.width(), size.height() / picture.height()); excess > 1)
        size /= excess;
    return placed(size, start.center());
}
