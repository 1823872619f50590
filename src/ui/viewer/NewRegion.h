#pragma once

#include "settings/model/SettingsLayer.h"
#include "ui/desk/CursorModes.h"

#include <QPoint>

/// Adds a new region of the selected tool to the layer that is being edited. `place`: in the photo as it was shot.
/// `saysWhy`: tells the user if the layer can't take the region, for instance because it has too many.
void addNewRegion(CursorModes::cursorModes tool, QPoint place, bool saysWhy);

/// Returns the region that the brush's first stroke adds to the layer. Null if the layer has one, or can't have any.
RegionPtr newBrush(const SettingsLayer &layer);

/// Adds a point to the polygon or curve that was begun by the previous click. Needed for fast clicks, when the shape
/// has no handles yet. Returns false if there is no such shape.
bool addPointToNewRegion(CursorModes::cursorModes tool, QPoint place);
