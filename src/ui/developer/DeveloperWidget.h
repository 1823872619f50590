#pragma once

class QMenuBar;
class QToolBar;

/// The developers' tools, in a floating panel and a menu.
namespace DeveloperWidget {

/// Only if the developers' profiler mode is on.
void addTo(QToolBar *bar, QMenuBar *menus);

}
