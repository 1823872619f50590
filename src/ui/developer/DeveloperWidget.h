#pragma once

class QMenuBar;
class QToolBar;

/// The developer tools: a floating panel and a menu.
namespace DeveloperWidget {

/// Does nothing unless `Preferences::profilerMode` is on.
void addTo(QToolBar *bar, QMenuBar *menus);

}
