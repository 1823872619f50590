#pragma once

#include <QStringList>

#include <functional>

class OptionList;
class Settings;
class SettingsLayer;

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
