#pragma once

class QSettings;
struct Preferences;

/// Reads what the user has set from the store; the rest stays as it is.
void readStoredPreferences(QSettings &store, Preferences &preferences);
