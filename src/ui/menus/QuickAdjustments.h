#pragma once

class QAction;
class QObject;

/// Edits that need no panel: exposure and white balance of the photo being edited, in its current layer, and the
/// rotation of all selected photos. Each edit is a step with the name of its action.
namespace QuickAdjustments {

/// Connects the actions to these functions as long as `owner` exists.
void connectActions(QObject *owner);

// The action's data is the amount of the change
/// In f-stops. 0 resets the exposure.
void adjustExposure(const QAction *action);
void adjustTemperature(const QAction *action);
void adjustTint(const QAction *action);
void adjustWBAsShot(const QAction *action);
/// `quarterTurns`: anticlockwise, relative to how the photo was taken.
void adjustRotation(const QAction *action, int quarterTurns);

}
