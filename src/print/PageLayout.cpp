#include "print/PageLayout.h"

#include <cmath>

/// Returns the length of each of `count` pieces. Reduces `spacing` until it leaves them at least half of `length`.
static double pieceOf(double length, int count, double &spacing)
{
    if (count > 1)
        spacing = std::clamp(spacing, 0.0, length / 2 / (count - 1));
    return (length - spacing * (count - 1)) / count;
}

QList<PageCell> grid(QRectF area, int rows, int columns, double spacing, double caption)
{
    QList<PageCell> cells;
    if (area.isEmpty() || rows < 1 || columns < 1)
        return cells;
    double across = spacing, down = spacing;
    const QSizeF cell(pieceOf(area.width(), columns, across), pieceOf(area.height(), rows, down));
    const double strip = std::clamp(caption, 0.0, cell.height() / 2);
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const QRectF whole(area.topLeft() + QPointF(column * (cell.width() + across), row * (cell.height() + down)), cell);
            const QRectF text(whole.left(), whole.bottom() - strip, whole.width(), strip);
            cells.append({whole.adjusted(0, 0, 0, -strip), strip > 0 ? text : QRectF(), int(cells.size())});
        }
    return cells;
}

QList<PageCell> fixedSize(QRectF area, QSizeF print, double spacing)
{
    constexpr double rounding = 1e-6;
    const auto fitting = [&](double length, double piece) { return std::max(0, int((length + spacing + rounding) / (piece + spacing))); };
    const auto count = [&](QSizeF size) { return fitting(area.width(), size.width()) * fitting(area.height(), size.height()); };
    if (print.isEmpty() || spacing < 0)
        return {};
    if (count(print.transposed()) > count(print))
        print.transpose();
    const int columns = fitting(area.width(), print.width()), rows = fitting(area.height(), print.height());
    const QSizeF used(columns * (print.width() + spacing) - spacing, rows * (print.height() + spacing) - spacing);
    const QPointF corner = area.center() - QPointF(used.width(), used.height()) / 2;
    QList<PageCell> cells;
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column)
            cells.append({QRectF(corner + QPointF(column * (print.width() + spacing), row * (print.height() + spacing)), print), {}, int(cells.size())});
    return cells;
}

Placement place(QSizeF photo, QRectF box, bool crop, bool mayTurn)
{
    if (photo.isEmpty() || box.isEmpty())
        return {};
    const bool turned = mayTurn && (photo.width() - photo.height()) * (box.width() - box.height()) < 0;
    const QSizeF lying = turned ? photo.transposed() : photo;
    if (!crop) {
        QRectF target({}, lying.scaled(box.size(), Qt::KeepAspectRatio));
        target.moveCenter(box.center());
        return {target, {0, 0, 1, 1}, turned};
    }
    const QSizeF seen = box.size().scaled(lying, Qt::KeepAspectRatio);
    QSizeF share(seen.width() / lying.width(), seen.height() / lying.height());
    if (turned)
        share.transpose();
    return {box, QRectF((1 - share.width()) / 2, (1 - share.height()) / 2, share.width(), share.height()), turned};
}
