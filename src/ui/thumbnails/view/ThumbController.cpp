#include "ui/thumbnails/view/ThumbController.h"

#include "core/settings/Globals.h"

#include <QPainter>
#include <QSvgRenderer>

const QPixmap &ThumbController::badge(const QString &name, int side, double ratio)
{
    const int pixels = qRound(side * ratio);
    QPixmap &badge = m_badges[{name, pixels}];
    if (badge.isNull()) {
        badge = QPixmap(pixels, pixels);
        badge.fill(Qt::transparent);
        QSvgRenderer drawing(globals->systemHome + QStringLiteral("/images/%1.svg").arg(name));
        QPainter painter(&badge);
        drawing.render(&painter);
        painter.end();
        badge.setDevicePixelRatio(ratio);
    }
    return badge;
}
