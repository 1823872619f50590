/*
 * Builds the icons for ratings, labels and flags once, in the constructor, and picks from these
 * lists for each row that is drawn. The number in the item's stored name selects the icon, and a
 * name that isn't a number keeps its plain text. The color of locked rows is set first, so it
 * applies to rows of each type.
 */
#include "ui/metadata/BrowseDisplayDelegate.h"

#include "ui/metadata/BrowseItem.h"
#include "ui/style/Icons.h"

#include <QGuiApplication>
#include <QPainter>

static constexpr int side = 14;

BrowseDisplayDelegate::BrowseDisplayDelegate(QObject *parent) : QStyledItemDelegate(parent)
{
    const QIcon star = quietIcon(QStringLiteral("star_on"));
    const double ratio = qGuiApp->devicePixelRatio();
    for (int stars = 1; stars <= 5; ++stars) {
        // The pixmap is sized in device pixels but painted in logical ones. At a ratio of 2, three
        // stars get 84 x 28 pixels for an area of 42 x 14.
        QPixmap strip(QSize(stars * side, side) * ratio);
        strip.setDevicePixelRatio(ratio);
        strip.fill(Qt::transparent);
        QPainter painter(&strip);
        for (int i = 0; i < stars; ++i)
            star.paint(&painter, i * side, 0, side, side);
        m_stars += strip;
    }
    for (const char *label : {"action-red", "action-yellow", "action-green", "action-blue", "action-purple"})
        m_labels += quietIcon(QLatin1String(label));
    for (const char *flag : {"action-pick-clear", "action-pick-on", "action-reject-on"})
        m_flags += quietIcon(QLatin1String(flag));
}

void BrowseDisplayDelegate::initStyleOption(QStyleOptionViewItem *option, const QModelIndex &index) const
{
    QStyledItemDelegate::initStyleOption(option, index);
    const auto *const item = static_cast<const BrowseItem *>(index.internalPointer());
    if (inPlayPaths.contains(item->path)) {
        const QColor inPlay(255, 84, 84);
        option->palette.setColor(QPalette::Text, inPlay);
        option->palette.setColor(QPalette::HighlightedText, inPlay);
    }
    bool isNumber = false;
    const int value = item->name.toInt(&isNumber);
    if (!isNumber)
        return;
    const auto show = [option](const QIcon &icon, int width) {
        // value() gives a null icon outside the list, so a rating of 0 asks for place -1 and keeps
        // its text.
        if (icon.isNull())
            return false;
        option->features |= QStyleOptionViewItem::HasDecoration;
        option->icon = icon;
        option->decorationSize = {width, side};
        return true;
    };
    // Stars and colors replace the text, so just the count remains, while a flag keeps its text
    // beside the icon.
    if ((item->is("RATING") && show(m_stars.value(value - 1), value * side)) || (item->is("LABEL") && show(m_labels.value(value - 1), side)))
        option->text = item->countText().trimmed();
    else if (item->is("TAG"))
        show(m_flags.value(value), side);
}
