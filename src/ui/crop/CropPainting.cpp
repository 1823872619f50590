// Draws the crop over its photo.
#include "ui/crop/CroppingItem.h"

#include "core/settings/Preferences.h"
#include "ui/desk/ShownPhoto.h"

#include <QPainter>
#include <QPainterPath>

/// Creates a pen that has the same width on the screen at any zoom.
static QPen screenPen(const QColor &color, double width, Qt::PenStyle style = Qt::SolidLine)
{
    QPen pen(color, width, style, Qt::SquareCap, Qt::MiterJoin);
    pen.setCosmetic(true);
    return pen;
}

static const QColor shadow(0, 0, 0, 191), light(0xE6, 0xE6, 0xE6);

void CroppingItem::paint(QPainter *painter, const QStyleOptionGraphicsItem *, QWidget *)
{
    const QRectF &crop = m_frame.rect;
    if (crop.width() < 1 || crop.height() < 1)
        return;
    enum { Always = 0, WhileDragging = 2 };
    const auto isShown = [this](int when) { return when == Always || (when == WhileDragging && m_isDragging); };
    const std::shared_ptr<const Preferences> wishes = Preferences::current();

    painter->save();
    QPainterPath outside;
    outside.addRect(boundingRect());
    outside.addRect(crop);
    painter->fillPath(outside, QColor(0, 0, 0, std::clamp(int(2.55f * wishes->cropOpacity), 0, 255)));
    if (isShown(wishes->cropGridOn))
        drawGrid(*painter);
    if (isShown(wishes->cropFrameOn)) {
        painter->setPen(screenPen(shadow, 3));
        painter->drawRect(crop);
        painter->setPen(screenPen(light, 1));
        painter->drawRect(crop);
    }
    if (m_grip != CropFrame::Nothing && m_grip != CropFrame::Inside)
        drawGrip(*painter);
    if (isShown(wishes->cropShowSize))
        drawLabels(*painter);
    painter->restore();
}

void CroppingItem::drawGrid(QPainter &painter) const
{
    const QRectF &crop = m_frame.rect;
    const int sections = std::clamp(Preferences::current()->cropGridSize, 1, 10);
    QList<QLineF> lines;
    for (int i = 0; i <= sections; ++i) {
        const double x = crop.left() + crop.width() * i / sections, y = crop.top() + crop.height() * i / sections;
        lines << QLineF(x, crop.top(), x, crop.bottom()) << QLineF(crop.left(), y, crop.right(), y);
    }
    painter.setPen(screenPen(QColor(0, 0, 0, 128), 1));
    painter.drawLines(lines);
    painter.setPen(screenPen(QColor(0xB8, 0xB8, 0xB8), 1, Qt::DotLine));
    painter.drawLines(lines);
}

/// Highlights the corner or side under the pointer.
void CroppingItem::drawGrip(QPainter &painter) const
{
    const QRectF &crop = m_frame.rect;
    const int column = m_grip % 3, row = m_grip / 3;
    const double inset = 2 * reach();
    const double x = column == 0 ? crop.left() : crop.right(), y = row == 0 ? crop.top() : crop.bottom();
    painter.setPen(screenPen(QColor(0x1B, 0xB4, 0xF0), 3));
    if (column == 1) {
        painter.drawLine(QPointF(crop.left() + inset, y), QPointF(crop.right() - inset, y));
    } else if (row == 1) {
        painter.drawLine(QPointF(x, crop.top() + inset), QPointF(x, crop.bottom() - inset));
    } else {
        const QPointF corner(x, y);
        painter.drawLine(corner, corner + QPointF(column == 0 ? inset : -inset, 0));
        painter.drawLine(corner, corner + QPointF(0, row == 0 ? inset : -inset));
    }
}

/// Writes the crop's position and size into it, in pixels of the photo as displayed. The text is always upright.
void CroppingItem::drawLabels(QPainter &painter) const
{
    const QTransform toScreen = painter.worldTransform();
    const QRectF crop = toScreen.mapRect(m_frame.rect), whole = toScreen.mapRect(boundingRect());
    const double scale = std::sqrt(std::abs(toScreen.determinant()));
    const auto text = [scale](const char *form, double a, double b) { return QString::fromLatin1(form).arg(qRound(a / scale)).arg(qRound(b / scale)); };

    painter.resetTransform();
    QFont font = painter.font();
    font.setPixelSize(12);
    font.setBold(true);
    painter.setFont(font);
    const QFontMetricsF metrics(font);
    const auto draw = [&](const QString &label, bool atEnd) {
        QRectF box(QPointF(), QSizeF(metrics.horizontalAdvance(label) + 12, metrics.height() + 4));
        if (atEnd)
            box.moveBottomRight(crop.bottomRight() - QPointF(8, 8));
        else
            box.moveTopLeft(crop.topLeft() + QPointF(8, 8));
        if (2 * box.height() + 20 > crop.height() || box.width() + 16 > crop.width())
            return; // the two labels would overlap
        painter.setPen(Qt::NoPen);
        painter.setBrush(QColor(0, 0, 0, 160));
        painter.drawRoundedRect(box, 4, 4);
        painter.setPen(light);
        painter.drawText(box, Qt::AlignCenter, label);
    };
    draw(text("%1, %2", crop.left() - whole.left(), crop.top() - whole.top()), false);
    draw(text("%1 x %2", crop.width(), crop.height()), true);
    painter.setTransform(toScreen);
}
