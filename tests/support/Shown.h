#pragma once

#include <QStringList>

class QMenu;
class QWidget;

namespace TestSupport {

/// All that the user sees in a window, dialog or panel, a line for each control, in the order of its layouts:
///
///     Size                 a label
///     = Group              a group of controls, tab or dock, what it holds is indented
///     [Save] off           a button that can't be pressed
///     [Save (blank)]       one with a tool tip, but no picture
///     [x] Black and white  checked
///     (o) Fill             chosen
///     {Fit | *Fill | Crop} a list to choose from
///     "IMG_1"              a line of text
///     30 px, 1…100         a number, or a slider's place
///     - Holiday, 12        a row of a list or tree, "-*" if it is selected; unfolded rows lie below it, indented
///
/// What isn't shown isn't told, nor are rows that are folded away. The window needn't be on the screen.
QStringList shown(const QWidget &top);
/// Texts of a menu, with its submenus, checks, shortcuts, and "off" behind what can't be chosen. A line is a separator.
QStringList shown(const QMenu &menu);
/// What is expected, as a block of the test's own: QCOMPARE(shown(dialog), lines(R"(…)")). The indentation of its first line goes.
QStringList lines(const char *block);

}
