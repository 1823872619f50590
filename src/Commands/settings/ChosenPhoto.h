#pragma once

#include "core/values/DbID.h"

#include <QStringList>

#include <functional>

class OptionList;
class Settings;
class SettingsLayer;
class VersionAsset;

/// Keys don't wait: who turns to another photo and presses one means that photo, though it has yet to be loaded, while the one
/// before it is still hot.
namespace ChosenPhoto {

/// Invalid if there is none.
DbID id();

/// Whether nobody would see an edit, as the layer is switched off. Then the user is told.
bool refusesEdits(const SettingsLayer &layer);

/// Changes options in the layer that the user edits, as Edits::layer() does. What is changed follows from the settings that the photo
/// has when the step's turn comes, so that no press of a key is lost. In a local layer, a reset takes its options out instead.
bool editLayer(const QString &text, const std::function<void(const Settings &now, const VersionAsset &photo, OptionList &change)> &edit,
               const QStringList &reset = {});

}
