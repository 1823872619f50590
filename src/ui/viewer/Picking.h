#pragma once

#include "ui/desk/CursorModes.h"
#include "ui/viewer/PatchAsset.h"

class ShownPhoto;

/// What the pickers do with the colour below a click: white balance, and the points of the curves.
namespace Picking {

bool isPicker(CursorModes::cursorModes mode);
/// The colour that such a click takes.
AssetPtr<PatchAsset> patch(const ShownPhoto &photo, CursorModes::cursorModes picker, QPointF place);
/// Makes an edit of the photo, which is the hot one, unless the colour says nothing.
void apply(const ShownPhoto &photo, CursorModes::cursorModes picker, const PatchAsset::Color &color);

}
