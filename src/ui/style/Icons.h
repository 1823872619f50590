#pragma once

#include <QIcon>

/// Returns the icon NAME.svg from the program's images, or ":/images/NAME.svg". Its colour follows the state: dark
/// under the pointer and when checked, because buttons are light then, and pale when disabled.
QIcon drawnIcon(const QString &name);

/// Same for places without highlighting, such as menus and lists. Only selected and disabled icons look different.
QIcon quietIcon(const QString &name);
