#pragma once

#include <QStringList>

#include <optional>

class Settings;

/// The file of a preset, whose name leads there from the user's folder: "Presets/Colour/Warm".
QString presetFile(const QString &name);
/// Nothing when it can't be read, as one of a later program: there would only be the factory's defaults.
std::optional<Settings> readPreset(const QString &file);
/// Those that can be read.
QList<Settings> readPresets(const QStringList &names);
