#pragma once

#include "ui/desk/CursorModes.h"
#include "ui/viewer/PatchAsset.h"

class ShownPhoto;

/// Uses the colour at a click of a picker: for the white balance, or for the points of the curves.
namespace Picking {

bool isPicker(CursorModes::cursorModes mode);
/// Returns the asset that reads the colour at `place` for this picker.
AssetPtr<PatchAsset> patch(const ShownPhoto &photo, CursorModes::cursorModes picker, QPointF place);
/// Edits the photo, which has to be the hot one. Shows a message instead if the current layer can't have such an edit,
/// or if the colour is too dark for the white balance.
void apply(const ShownPhoto &photo, CursorModes::cursorModes picker, const PatchAsset::Color &color);

}
