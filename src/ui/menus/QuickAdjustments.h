#pragma once

class QAction;
class QObject;

/// Edits that need no panel: exposure and white balance of the photo being edited, in its current layer, and the rotation of all that
/// are selected. Each is a step of its action's name.
namespace QuickAdjustments {

/// Has the actions do their work, as long as the owner lives.
void connectActions(QObject *owner);

// The step is the action's data.
/// No stops at all reset the exposure.
void adjustExposure(const QAction *action);
void adjustTemperature(const QAction *action);
void adjustTint(const QAction *action);
void adjustWBAsShot(const QAction *action);
/// Quarter turns to the left, counted from how the photo was taken.
void adjustRotation(const QAction *action, int quarterTurns);

}
