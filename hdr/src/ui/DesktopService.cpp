#include "ui/DesktopService.h"

#include <QDesktopServices>
#include <QUrl>

void DesktopService::openUrl(const QUrl &url)
{
    // The other program must not look for its libraries where this one does.
    constexpr char variable[] = "LD_LIBRARY_PATH";
    const QByteArray libraries = qgetenv(variable);
    if (!libraries.isEmpty())
        qputenv(variable, {});
    QDesktopServices::openUrl(url);
    if (!libraries.isEmpty())
        qputenv(variable, libraries);
}

void DesktopService::openHelp()
{
    openUrl(QUrl(QStringLiteral("http://help.glintmark.example/help/Glintmark/2/Main/EN/hdr/wwhelp/wwhimpl/js/html/wwhelp.htm"
                                "#href=h1_Combining_bracketed_photos.html")));
}
