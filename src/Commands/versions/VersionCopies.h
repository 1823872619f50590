#pragma once

#include "Commands/catalog/BUndoData.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"

/// Settings with the rows in which a catalog holds them.
struct StoredSettings
{
    QMultiMap<int, NewSettingsItem> rows;
    Settings settings;

    static StoredSettings read(const DbID &id);
    static StoredSettings make(const Settings &settings);
    /// Of the main layer; null if there are none.
    const OptionList *options() const;
};

/// Adds a version with settings of its own, within a step's transaction. It is filed where `source` is, but for what its own
/// settings say, and shows the same thumbnail if it has the same look. `made` brings master, name and date, and receives the ids.
bool addVersionLike(BUndoData &change, const VersionTableItem &source, StoredSettings settings, bool hasSameLook, VersionTableItem &made);
