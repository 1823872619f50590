#include "ui/style/Icons.h"

#include "core/settings/Globals.h"

#include <QFile>
#include <QIconEngine>
#include <QLibraryInfo>
#include <QPainter>
#include <QPixmapCache>
#include <QSvgRenderer>

namespace {

class DrawnIcon final : public QIconEngine
{
public:
    DrawnIcon(const QString &path, bool isQuiet)
        : m_path(path)
        , m_isQuiet(isQuiet)
    {
    }

    void paint(QPainter *painter, const QRect &rect, QIcon::Mode mode, QIcon::State state) override
    {
        const double ratio = painter->device()->devicePixelRatio();
        painter->drawPixmap(rect, pixmap(rect.size() * ratio, mode, state));
    }

    /// `size`: in device pixels before Qt 6.8.
    QPixmap scaledPixmap(const QSize &size, QIcon::Mode mode, QIcon::State state, qreal ratio) override
    {
        return pixmap(QLibraryInfo::version() < QVersionNumber(6, 8) ? size : size * ratio, mode, state);
    }

    QPixmap pixmap(const QSize &size, QIcon::Mode mode, QIcon::State state) override
    {
        const char *const ink = mode == QIcon::Disabled ? "#5C5C5C" : mode == QIcon::Selected ? "#FFFFFF" : !m_isQuiet && (mode == QIcon::Active || state == QIcon::On) ? "#1F1F1F" : "#B8B8B8";
        const QString key = QStringLiteral("%1 %2 %3x%4").arg(m_path, QLatin1String(ink)).arg(size.width()).arg(size.height());
        QPixmap drawn;
        if (QPixmapCache::find(key, &drawn))
            return drawn;
        QFile file(m_path);
        QByteArray text = file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray();
        text.replace("#B8B8B8", ink);
        if (mode == QIcon::Disabled)
            text.replace("rgb(184,184,184)", ink); // badges keep their grey in all other states
        QSvgRenderer drawing(text);
        drawing.setAspectRatioMode(Qt::KeepAspectRatio);
        drawn = QPixmap(size);
        drawn.fill(Qt::transparent);
        QPainter painter(&drawn);
        if (drawing.isValid())
            drawing.render(&painter);
        painter.end();
        QPixmapCache::insert(key, drawn);
        return drawn;
    }

    QIconEngine *clone() const override { return new DrawnIcon(m_path, m_isQuiet); }

private:
    const QString m_path;
    const bool m_isQuiet;
};

QIcon icon(const QString &name, bool isQuiet)
{
    const QString path = name.startsWith(u':') ? name : globals->systemHome + QStringLiteral("/images/") + name;
    return QIcon(new DrawnIcon(path.endsWith(QLatin1String(".svg")) ? path : path + QLatin1String(".svg"), isQuiet));
}

}

QIcon drawnIcon(const QString &name)
{
    return icon(name, false);
}

QIcon quietIcon(const QString &name)
{
    return icon(name, true);
}
