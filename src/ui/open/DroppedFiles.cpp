#include "ui/open/DroppedFiles.h"

#include "core/files/ImageFormats.h"

#include <QMimeData>
#include <QMimeDatabase>
#include <QUrl>

bool DroppedFiles::canOpen(const QMimeData *data)
{
    return std::ranges::any_of(paths(data), [](const QString &path) {
        const QString name = path.section(u'/', -1), suffix = name.section(u'.', -1).toLower();
        return suffix == QLatin1String("work") || suffix == QLatin1String("gmzplug") || (isImageFileName(name) && suffix != QLatin1String("xmp") && suffix != QLatin1String("zol"))
            || QMimeDatabase().mimeTypeForFile(name, QMimeDatabase::MatchExtension).isDefault(); // may be a folder
    });
}

QStringList DroppedFiles::paths(const QMimeData *data)
{
    QStringList paths;
    for (const QUrl &url : data->urls())
        if (url.isLocalFile())
            paths += url.toLocalFile();
    return paths;
}
