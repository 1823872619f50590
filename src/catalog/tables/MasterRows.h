#pragma once

#include "catalog/tables/ContainerItem.h"

#include <QList>
#include <QSet>

/// Changes masters and all rows of their versions, in one transaction. The caller has to update the data in memory.
namespace MasterRows {

/// Changed entries of containers.
struct EntryChanges
{
    QList<ContainerChildItem> removed; ///< as they were, including the entries that showed the stacks
    /// The new state of changed entries: the last one of a dissolved stack, which is in the folder now, or those of
    /// photos that are shown again.
    QList<ContainerChildItem> moved;
    QList<DbID> dissolvedStacks;
};

/// Deletes masters whose files are gone. Stacks with other versions remain. The masters have to be in one catalog.
bool deleteForGood(const QList<DbID> &masters);

/// Hides masters whose files are gone, or whose file names belong to other photos now, or shows them again with all
/// their rows. Rows that were removed meanwhile stay removed. The masters have to be in one catalog.
bool setAside(const QList<DbID> &masters, bool aside, EntryChanges *changes);

/// Returns the masters with settings that are only in the catalog, because no sidecar has them yet, or ever will.
/// Includes masters that are set aside. `master`: only checks this one.
QSet<DbID> withSettingsOnlyHere(DbIndex catalog, quint64 master = 0);
/// Finds the masters for which imports have stored more than their sidecars have, and marks their settings as newer.
QSet<DbID> markImportsUnwritten(DbIndex catalog);

}
