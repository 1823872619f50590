#pragma once

class QWidget;

/// Returns the parent for a new dialog: the active window, or the parent of an active progress dialog. A progress
/// dialog is deleted when its work ends, and would delete the new dialog, too.
QWidget *windowInFront();
