#pragma once

class QToolBar;

/// The developers' tools, in a floating panel.
namespace DeveloperWidget {

/// Adds a button that opens it, if the developers' profiler mode is on.
void addTo(QToolBar *bar);

}
