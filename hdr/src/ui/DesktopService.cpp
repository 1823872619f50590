#include "ui/DesktopService.h"

#include <QDesktopServices>
#include <QUrl>

void DesktopService::openUrl(const QUrl &url)
{
    // The other program must not load libraries from this program's folders.
    constexpr char variable[] = "LD_LIBRARY_PATH";
    const QByteArray libraries = qgetenv(variable);
    if (!libraries.isEmpty())
        qputenv(variable, {});
    QDesktopServices::openUrl(url);
    if (!libraries.isEmpty())
        qputenv(variable, libraries);
}
