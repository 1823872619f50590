#pragma once

#include <QStringList>

class QMenu;
class QWidget;

namespace TestSupport {

/// Returns all that the user sees in a window, dialog or panel, with a line for each control, in the order of its
/// layouts:
///
///     Size                 a label
///     = Group              a group of controls, tab or dock; its contents are indented
///     [Save] off           a disabled button
///     [Save (blank)]       a button with a tool tip, but without a picture
///     [x] Black and white  a checked box
///     (o) Fill             a selected radio button
///     {Fit | *Fill | Crop} a combo box or a row of tabs
///     "IMG_1"              a text field
///     30 px, 1…100         a number field or slider
///     - Holiday, 12        a row of a list or tree, "-*" if selected; the rows of expanded items follow, indented
///
/// Hidden widgets and collapsed rows are left out. The window needn't be on the screen.
QStringList shown(const QWidget &top);
/// Returns the texts of a menu, with submenus, check marks, shortcuts, "off"
/// for disabled entries, and "---" for separators.
QStringList shown(const QMenu &menu);
/// Splits an expected result into lines: QCOMPARE(shown(dialog), lines(R"(…)")). All
/// lines lose the indentation that the first one has.
QStringList lines(const char *block);

}
