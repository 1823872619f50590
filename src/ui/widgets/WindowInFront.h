#pragma once

class QWidget;

/// Whose dialog comes next: the active window, but for boxes that only show how far some work is. These go with the work, and would take
/// along what they are the parent of.
QWidget *windowInFront();
