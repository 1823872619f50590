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

QPolygonF CropFrame::photo() const { return outline.isEmpty() ? QPolygonF(QRectF(QPointF(), picture)) : outline; }

/// Returns the extent of an upright rectangle of this size along a unit vector.
static double lengthAlong(QPointF way, QSizeF size) { return std::abs(way.x()) * size.width() + std::abs(way.y()) * size.height(); }

CropFrame CropFrame::placed(QSizeF size, QPointF centre) const
{
    const QPolygonF corners = photo();
    const QLineF sides[] = {{corners[0], corners[1]}, {corners[0], corners[3]}};
    constexpr double rounding = 1; // crops have whole pixels
    QSizeF inside = size.boundedTo(picture);
    for (const QLineF &side : sides) {
        if (const double needed = lengthAlong(side.unitVector().p2() - side.p1(), inside); needed > side.length() + rounding)
            inside *= side.length() / needed;
    }
    QPointF place = corners[0];
    for (const QLineF &side : sides) {
        const QPointF way = side.unitVector().p2() - side.p1();
        const double margin = std::min(lengthAlong(way, inside), side.length()) / 2;
        place += way * std::clamp(QPointF::dotProduct(centre - side.p1(), way), margin, side.length() - margin);
    }
    return {QRectF(place - QPointF(inside.width(), inside.height()) / 2, inside), picture, outline};
}

/// Returns the last rectangle between `from` and `to` that is in the rotated photo, or no further out than the crop.
QRectF CropFrame::grown(const QRectF &from, const QRectF &to) const
{
    constexpr double rounding = 1e-6;
    double part = 1;
    for (int i = 0; i < outline.size(); ++i) {
        const QLineF side(outline[i], outline[(i + 1) % outline.size()]);
        const QPointF inwards = side.p1() - side.unitVector().normalVector().p2();
        const auto depth = [&](const QRectF &area) { return QPointF::dotProduct(area.center() - side.p1(), inwards) - lengthAlong(inwards, area.size()) / 2; };
        const double least = std::min(0.0, depth(rect)), before = std::max(depth(from), least), after = depth(to);
        if (after < least - rounding)
            part = std::min(part, (before - least) / (before - after));
    }
    return QRectF(from.topLeft() + part * (to.topLeft() - from.topLeft()), from.bottomRight() + part * (to.bottomRight() - from.bottomRight()));
}

/// Shrinks a dragged crop until it fits into the rotated photo.
QRectF CropFrame::inPhoto(const QRectF &wanted, Grip grip, bool keepsShape) const
{
    // The opposite corner, or the middle of the opposite side, stays in place
    const int column = grip % 3, row = grip / 3;
    const QPointF start(column == 0 ? rect.right() : column == 1 ? rect.center().x() : rect.left(),
                        row == 0 ? rect.bottom() : row == 1 ? rect.center().y() : rect.top());
    const QRectF point(start, QSizeF(0, 0)), upright(start.x(), wanted.top(), 0, wanted.height()), level(wanted.left(), start.y(), wanted.width(), 0);
    if (keepsShape)
        return grown(point, wanted);
    if (column == 1 || row == 1)
        return grown(column == 1 ? level : upright, wanted);
    // Extends height and width separately as far as possible, then the other side of each, and takes the larger result
    const QRectF tall = grown(point, upright), wide = grown(point, level);
    const QRectF most(QPointF(wide.left(), tall.top()), QPointF(wide.right(), tall.bottom()));
    const QRectF narrower = grown(tall, most), lower = grown(wide, most);
    const auto area = [](const QRectF &of) { return of.width() * of.height(); };
    return area(narrower) > area(lower) ? narrower : lower;
}

CropFrame CropFrame::dragged(Grip grip, QPointF from, QPointF to, double ratio) const
{
    if (grip == Inside)
        return placed(rect.size(), rect.center() + to - from);
    if (grip == Nothing) {
        const CropFrame begun = placed({0, 0}, from);
        return begun.dragged(BottomRight, begun.rect.center(), to, ratio);
    }
    const int column = grip % 3, row = grip / 3;
    const QPointF held(column == 0 ? rect.left() : rect.right(), row == 0 ? rect.top() : rect.bottom());
    const QPointF across(column == 0 ? rect.right() : rect.left(), row == 0 ? rect.bottom() : rect.top());
    const QPointF end = held + to - from;
    const bool goesRight = end.x() >= across.x(), goesDown = end.y() >= across.y();

    QSizeF size(column == 1 ? rect.width() : std::abs(end.x() - across.x()), row == 1 ? rect.height() : std::abs(end.y() - across.y()));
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
    // At the edge of the picture, the middle moves to make room
    const QPointF middle = outline.isEmpty() ? placed(size, rect.center()).rect.center() : rect.center();
    const QRectF wanted(QPointF(column == 1 ? middle.x() - size.width() / 2 : goesRight ? across.x() : across.x() - size.width(),
                                row == 1 ? middle.y() - size.height() / 2 : goesDown ? across.y() : across.y() - size.height()), size);
    return {outline.isEmpty() ? wanted : inPhoto(wanted, grip, ratio > 0), picture, outline};
}

CropFrame CropFrame::enlarged(double by, double ratio) const
{
    const QRectF start = rect.width() < 1 || rect.height() < 1 ? QRectF(QPointF(), picture) : rect;
    const QPolygonF corners = photo();
    for (const QLineF side : {QLineF(corners[0], corners[1]), QLineF(corners[0], corners[3])}) {
        const QPointF way = side.unitVector().p2() - side.p1();
        if (ratio == 0 && by > 0) // a locked ratio is applied below
            by = std::clamp((side.length() - lengthAlong(way, start.size())) / lengthAlong(way, {1, 1}), 0.0, by);
    }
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
