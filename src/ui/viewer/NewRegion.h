#pragma once

#include "ui/desk/CursorModes.h"

#include <QPoint>

/// Puts a new region of the tool in the user's hand into the layer that he edits, at that point of the photo as it was shot. If
/// it takes none, such as when it holds too many, and with `saysWhy`, the user is told.
void addNewRegion(CursorModes::cursorModes tool, QPoint place, bool saysWhy);

/// Whoever clicks fast has a shape whose handles aren't there yet: then this is its next point. False if there is none.
bool goOnWithRegion(CursorModes::cursorModes tool, QPoint place);
