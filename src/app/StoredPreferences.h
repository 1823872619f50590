#pragma once

class QSettings;
class QString;
struct Preferences;

/// Reads what the user has set from the store, and works out the rest for this machine. `systemHome` is the program's support folder.
void readStoredPreferences(const QSettings &store, const QString &systemHome, Preferences &preferences);
