#pragma once

class QUrl;

/// Opens web pages and folders in the programs that the desktop has for them.
namespace DesktopService {

void openUrl(const QUrl &url);

}
