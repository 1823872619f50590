#pragma once

#include "core/values/DbID.h"

#include <QStringList>

#include <functional>

class OptionList;
class Settings;
class SettingsLayer;
class VersionAsset;

/// How panels, menus and keys change the photo that is being edited.
namespace Edits {

/// Changes options in the layer that the user edits, as a step of that name:
///
///     Edits::layer(tr("Exposure: %1").arg(value), [=](OptionList &options) { options.set(Options::exposureval, value); });
///
/// The list begins empty: what is set is changed. What only the whole photo has goes to its main layer. False if there is
/// nothing to change.
bool layer(const QString &text, const std::function<void(OptionList &)> &change);

/// The same in the main layer, whichever the user edits.
bool mainLayer(const QString &text, const std::function<void(OptionList &)> &change);

/// The change that takes options out of a local layer, by their names: there they do nothing then. Without layers if it holds none of them.
Settings resetOfLayer(const SettingsLayer &layer, const QStringList &options);

/// The next edit is a step of its own, even if it changes the same as the one before.
void beginStep();

}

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
