#pragma once

#include "core/values/DbID.h"

#include <QStringList>

#include <functional>

class OptionList;
class Settings;
class SettingsLayer;
class VersionAsset;

/// Functions by which panels, menus and keys change the photo that is being edited.
namespace Edits {

/// Changes options in the layer that the user edits, as a step with the name `text`:
///
///     const auto change = [=](OptionList &options) { options.set(Options::exposureval, value); };
///     Edits::layer(tr("Exposure: %1").arg(value), change);
///
/// The list is empty at first, and all options that `change` sets are changed. Options that exist only for the whole
/// photo are changed in its main layer. Returns false if there is nothing to change.
bool layer(const QString &text, const std::function<void(OptionList &)> &change);

/// Like layer(), but always changes the main layer.
bool mainLayer(const QString &text, const std::function<void(OptionList &)> &change);

/// Returns a change that removes options from a local layer, where they then have no effect. `options`: their names.
/// The change has no layers if the layer has none of these options.
Settings resetOfLayer(const SettingsLayer &layer, const QStringList &options);

/// Makes the next edit a step of its own, even if it changes the same options as the last one.
void beginStep();

}

/// Edits by the keyboard. They apply to the photo that the user has chosen last, even if it isn't loaded yet and the
/// previous one is still hot.
namespace ChosenPhoto {

/// Invalid if no photo is chosen.
DbID id();

/// True if the layer is switched off, so that edits would be invisible. Tells the user if so.
bool refusesEdits(const SettingsLayer &layer);

/// Changes options in the layer that the user edits, like Edits::layer(). `edit` is called when it is the step's turn,
/// with the settings that the photo has then, so that no key press is lost. In a local layer, the options in `reset`
/// are removed instead, if there are any.
bool editLayer(const QString &text, const std::function<void(const Settings &now, const VersionAsset &photo, OptionList &change)> &edit,
               const QStringList &reset = {});

}
