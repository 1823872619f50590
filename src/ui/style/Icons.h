#pragma once

#include <QIcon>

/// The drawing NAME.svg among the program's images, or ":/images/NAME.svg". Its ink follows the state: dark under the pointer and
/// when checked, as buttons are light then; pale when disabled.
QIcon drawnIcon(const QString &name);

/// The same where nothing lights up behind it, such as in menus and lists: only disabled ones differ.
QIcon quietIcon(const QString &name);
