#include "ui/thumbnails/view/ThumbItem.h"

#include "ui/desk/MissingFile.h"
#include "ui/thumbnails/layout/ThumbLayout.h"
#include "ui/thumbnails/view/Marks.h"
#include "ui/thumbnails/view/ThumbController.h"

#include <QCoreApplication>
#include <QPainter>

QRect ThumbItem::imageArea() const
{
    if (!picture || picture->image.isNull())
        return cell;
    // A picture for another cell size is scaled until the right one is ready.
    const QSize made = picture->image.size(), fitted = picture->size.scaled(cell.size(), Qt::KeepAspectRatio).expandedTo({1, 1});
    const bool isExact = std::abs(made.width() - fitted.width()) <= 1 && std::abs(made.height() - fitted.height()) <= 1;
    QRect area(QPoint(), isExact ? made : fitted);
    area.moveCenter(cell.center());
    return area;
}

ImageLayout ThumbItem::layout() const
{
    QRect area = imageArea();
    area.setSize(area.size().expandedTo(ThumbLayout::leastCell(side)).boundedTo(cell.size()));
    area.moveCenter(cell.center());
    return {area, side};
}

QVarLengthArray<ThumbItem::Flag, 3> ThumbItem::flags() const
{
    static const char *const labels[] = {"thumb-none", "thumb-red", "thumb-yellow", "thumb-green", "thumb-blue", "thumb-purple"};
    QVarLengthArray<Flag, 3> flags;
    if (picture && (picture->isAdjusted || picture->isCropped))
        flags.append({ImageLayout::NoFeature, !picture->isCropped ? "setting-p" : picture->isAdjusted ? "setting-cp" : "setting-c"});
    if (entry.tag)
        flags.append({ImageLayout::PickBadge, entry.tag == 1 ? "pick-on" : "pick-reject"});
    else if (isHovered)
        flags.append({ImageLayout::PickBadge, hoveredFeature == ImageLayout::PickBadge ? "pick" : "pick-nomal"});
    if (entry.label)
        flags.append({ImageLayout::LabelBadge, labels[std::min<int>(entry.label, 5)]});
    else if (isHovered)
        flags.append({ImageLayout::LabelBadge, hoveredFeature == ImageLayout::LabelBadge ? "thumb-hover" : labels[0]});
    return flags;
}

QString ThumbItem::masterBadge() const
{
    if (!picture || picture->name.isEmpty())
        return {};
    if (picture->isMissing)
        return "missing";
    if (!picture->isMaster)
        return "master-ref";
    return picture->isReference ? QString() : "master";
}

int ThumbItem::featureAt(QPoint point) const
{
    const ImageLayout layout = this->layout();
    for (int star = 1; star <= 5; ++star)
        if (layout.star(star).contains(point))
            return ImageLayout::StarSlot1 + star - 1;
    int place = 0;
    for (const Flag &flag : flags())
        if (layout.flag(++place).contains(point))
            return flag.feature;
    return stackCount && layout.stackBadge().contains(point) ? ImageLayout::StackBadge : ImageLayout::NoFeature;
}

bool ThumbItem::isAt(QPoint point) const
{
    constexpr int frame = 2;
    return layout().image.adjusted(-frame, -frame, frame, frame).contains(point) || featureAt(point) != ImageLayout::NoFeature;
}

QString ThumbItem::toolTipAt(QPoint point) const
{
    if (picture && picture->isMissing && layout().masterBadge().contains(point))
        return missingFileText(entry.id.db, picture->isReference);
    if (entry.label && featureAt(point) == ImageLayout::LabelBadge) // not everybody can tell red from green
        return QCoreApplication::translate("LabelPopup", "Label: ") + Marks::labelName(entry.label);
    return {};
}

/// Draws white text with a black outline, which is readable on any picture.
static void drawText(QPainter &painter, const QRect &place, Qt::Alignment alignment, const QString &text)
{
    painter.setPen(Qt::black);
    for (const QPoint by : {QPoint(-1, 0), QPoint(0, -1), QPoint(1, 0), QPoint(0, 1), QPoint(1, 1)})
        painter.drawText(place.translated(by), int(alignment) | Qt::TextDontClip, text);
    painter.setPen(Qt::white);
    painter.drawText(place, int(alignment) | Qt::TextDontClip, text);
}

static void setFontSize(QPainter &painter, int pixels)
{
    QFont font = painter.font();
    font.setPixelSize(pixels);
    font.setBold(true);
    painter.setFont(font);
}

void ThumbItem::paint(QPainter &painter, ThumbController &controller) const
{
    const QRect image = imageArea();
    const ImageLayout layout = this->layout();
    const auto draw = [&](const QString &badge, const QRect &place) {
        painter.drawPixmap(place.topLeft(), controller.badge(badge, place.width(), painter.device()->devicePixelRatioF()));
    };
    if (picture && !picture->image.isNull()) {
        painter.setRenderHint(QPainter::SmoothPixmapTransform);
        painter.drawImage(image, picture->image);
    } else if (picture) { // the photo has no picture
        const QRect cross = image.adjusted(image.width() / 4, image.height() / 4, -image.width() / 4, -image.height() / 4);
        painter.setPen(QPen(QColor(0x50, 0x50, 0x50), 3, Qt::SolidLine, Qt::RoundCap, Qt::RoundJoin));
        painter.drawRect(cross);
        if (!picture->mayGetImage) {
            painter.drawLine(cross.topLeft(), cross.bottomRight());
            painter.drawLine(cross.bottomLeft(), cross.topRight());
        }
    }
    const auto shade = [&](const QRect &area, int top, int bottom) {
        QLinearGradient fade(area.topLeft(), area.bottomLeft());
        fade.setColorAt(0, QColor(0, 0, 0, top));
        fade.setColorAt(0.5, QColor(0, 0, 0, 100));
        fade.setColorAt(1, QColor(0, 0, 0, bottom));
        painter.fillRect(area, fade);
    };
    if (isHovered)
        shade(layout.topShade(), 180, 20);
    if (isHovered || showsName) // makes white names readable on bright pictures
        shade(layout.bottomShade(), 20, 180);
    // Half of the frame covers the picture, so that the user notices how many photos the next key will change.
    if (isHot || isTarget) {
        painter.setPen(QPen(isHot ? QColor(Qt::white) : QColor(0x1B, 0xB4, 0xF0), 4, Qt::SolidLine, Qt::SquareCap, Qt::MiterJoin));
        painter.drawRect(image);
    } else {
        painter.setPen(QPen(isSelected ? QColor(0x80, 0x80, 0x80) : QColor(0x27, 0x27, 0x27), 2, Qt::SolidLine, Qt::SquareCap, Qt::MiterJoin));
        painter.drawRect(image.adjusted(-1, -1, 1, 1));
    }
    paintStars(painter, controller, layout);
    int place = 0;
    for (const Flag &flag : flags())
        draw(flag.badge, layout.flag(++place));
    if (const QString badge = masterBadge(); !badge.isEmpty())
        draw(badge, layout.masterBadge());
    if (isHovered || showsName)
        paintName(painter, layout);
    if (stackCount) {
        const QRect badge = layout.stackBadge();
        draw("stack-show", badge);
        setFontSize(painter, std::clamp(layout.unit, 10, 16));
        drawText(painter, badge.translated(badge.width() + 2, 0), Qt::AlignVCenter, QString::number(stackCount));
    }
}

void ThumbItem::paintStars(QPainter &painter, ThumbController &controller, const ImageLayout &layout) const
{
    const double ratio = painter.device()->devicePixelRatioF();
    if (isHovered) {
        const int pointed = hoveredFeature >= ImageLayout::StarSlot1 && hoveredFeature <= ImageLayout::StarSlot5 ? hoveredFeature - ImageLayout::StarSlot1 + 1 : 0;
        for (int star = 1; star <= 5; ++star)
            painter.drawPixmap(layout.star(star).topLeft(), controller.badge(star <= std::max<int>(entry.rating, pointed) ? "star_on" : "star_off", layout.unit, ratio));
    } else if (entry.rating) {
        setFontSize(painter, layout.unit);
        drawText(painter, layout.star(1), Qt::AlignRight | Qt::AlignVCenter, QString::number(entry.rating));
        painter.drawPixmap(layout.star(2).topLeft(), controller.badge("star_on", layout.unit, ratio));
    }
}

void ThumbItem::paintName(QPainter &painter, const ImageLayout &layout) const
{
    if (!picture)
        return;
    setFontSize(painter, std::clamp(layout.unit, 10, 16));
    // Leave space for the master badge, and for the text's outline.
    const QRect bar = layout.nameBar().adjusted(3, 0, -layout.unit - 3, -1);
    drawText(painter, bar, Qt::AlignLeft | Qt::AlignBottom, painter.fontMetrics().elidedText(picture->name, Qt::ElideMiddle, bar.width()));
}
