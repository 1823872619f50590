#pragma once

class QUrl;

/// Opens web pages and folders in the desktop's default programs.
namespace DesktopService {

void openUrl(const QUrl &url);

}
