#pragma once

class SettingsStore;
class QString;
struct Preferences;

/// Reads what the user has set from the store, and works out the rest for this machine. `systemHome` is the program's support folder.
void readStoredPreferences(const SettingsStore &store, const QString &systemHome, Preferences &preferences);
