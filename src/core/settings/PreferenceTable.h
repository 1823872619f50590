#pragma once

#include "core/settings/Preferences.h"

#include <QVariant>

#include <span>
#include <variant>

class SettingsStore;

/// A preference as the settings store keeps it. What isn't stored has the value that the member begins with.
///
/// Preferences::change() stores what it has changed; to have a new preference kept, give it a member and a line in the table.
struct StoredPreference
{
    using Member = std::variant<bool Preferences::*, int Preferences::*, unsigned Preferences::*, float Preferences::*,
                                BString Preferences::*, QStringList Preferences::*>;

    const char *key; ///< below the program's group
    Member member;

    /// Invalid for what the program works out itself, which is never stored.
    QVariant valueIn(const Preferences &preferences) const;
    void setIn(Preferences &preferences, const QVariant &stored) const;

    // --- Neither program uses what follows

    static std::span<const StoredPreference> all();
};

/// Takes over what the store holds; the rest stays as it is.
void readPreferences(const SettingsStore &store, Preferences &preferences);
/// Whether the developers' settings and tools are there. Nothing in the program switches that on.
bool isForDevelopers(const SettingsStore &store);
/// Stores what differs.
void storePreferences(SettingsStore &store, const Preferences &before, const Preferences &now);
