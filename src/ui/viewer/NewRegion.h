#pragma once

#include "ui/desk/CursorModes.h"

#include <QPoint>

/// Puts a new region of the tool in the user's hand into the layer that he edits, at that point of the photo as it was shot. False if
/// the layer takes none. A layer holds only so many; with `saysWhy`, the user is told.
bool addNewRegion(CursorModes::cursorModes tool, QPoint place, bool saysWhy);
