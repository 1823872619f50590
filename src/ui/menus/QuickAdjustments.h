#pragma once

class QString;

/// Edits of the hot version that need no panel. Each is a step that can be undone, under the given name.
namespace QuickAdjustments {

/// Adds stops to the current layer's exposure; 0 resets it.
void adjustExposure(const QString &name, double stops);
/// Quarter turns to the left, counted from how the photo was taken.
void adjustRotation(const QString &name, int quarterTurns);

}
