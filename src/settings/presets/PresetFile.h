#pragma once

#include <QStringList>

#include <optional>

class Settings;

/// Returns the file of a preset. `name`: the path below the user's folder, such as "Presets/Colour/Warm".
QString presetFile(const QString &name);
/// Empty if the file can't be read, or comes from a later program, as it would only contain factory defaults.
std::optional<Settings> readPreset(const QString &file);
/// Returns the presets that can be read.
QList<Settings> readPresets(const QStringList &names);
