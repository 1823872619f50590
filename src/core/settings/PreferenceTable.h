#pragma once

#include "core/settings/Preferences.h"

#include <QVariant>

#include <span>
#include <variant>

class SettingsStore;

/// How a preference is stored. If no value is stored, the member keeps its initial value.
///
/// Preferences::change() stores what it has changed. To store a new preference, add a member to Preferences and a line
/// to the table.
struct StoredPreference
{
    using Member = std::variant<bool Preferences::*, int Preferences::*, unsigned Preferences::*, float Preferences::*,
                                BString Preferences::*, QStringList Preferences::*>;

    const char *key; ///< the path below the program's group
    Member member;

    /// Invalid for values that the program determines itself, which are never stored.
    QVariant valueIn(const Preferences &preferences) const;
    void setIn(Preferences &preferences, const QVariant &stored) const;

    // --- Neither program uses what follows

    static std::span<const StoredPreference> all();
};

/// Reads the stored values, and leaves the others unchanged.
void readPreferences(const SettingsStore &store, Preferences &preferences);
/// True if the settings and tools for developers are available. No part of the program can enable them.
bool isForDevelopers(const SettingsStore &store);
/// Stores the values that differ.
void storePreferences(SettingsStore &store, const Preferences &before, const Preferences &now);
