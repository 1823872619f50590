#pragma once

class SettingsStore;
class QString;
struct Preferences;

/// Reads the user's preferences from the store, and computes those that depend on this computer. `systemHome`: the
/// program's support folder.
void readStoredPreferences(const SettingsStore &store, const QString &systemHome, Preferences &preferences);
