#include "ui/open/DroppedFiles.h"

#include "core/files/ImageFormats.h"

#include <QFileInfo>
#include <QMimeData>
#include <QUrl>

bool DroppedFiles::canOpen(const QMimeData *data)
{
    return std::ranges::any_of(paths(data), [](const QString &path) {
        const QString suffix = path.section(u'.', -1).toLower();
        return suffix == QLatin1String("work") || suffix == QLatin1String("gmzplug") || (isImageFileName(path.section(u'/', -1)) && suffix != QLatin1String("xmp") && suffix != QLatin1String("zol"));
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
