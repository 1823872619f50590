#pragma once

#include "Commands/catalog/BUndoData.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"

/// Settings, and the rows in which a catalog stores them.
struct StoredSettings
{
    QMultiMap<int, NewSettingsItem> rows;
    Settings settings;

    static StoredSettings read(const DbID &id);
    static StoredSettings make(const Settings &settings);
    /// The options of the main layer; null if there are none.
    const OptionList *options() const;
};

/// Adds a version with its own settings, in a step's transaction. The version is filed where `source` is, except by
/// what its own settings contain. With `hasSameLook`, it gets the thumbnail of `source`, too. `made`: contains the
/// master, the name and the date, and receives the ids.
bool addVersionLike(BUndoData &change, const VersionTableItem &source, StoredSettings settings, bool hasSameLook, VersionTableItem &made);
