#pragma once

#include "catalog/tables/ContainerItem.h"

#include <QList>
#include <QSet>

/// Masters with the rows of all their versions. To take them out of a catalog is one transaction, all or nothing; what is held
/// in memory is for the caller to change afterwards.
namespace MasterRows {

/// What became of the entries of containers.
struct Deported
{
    QList<ContainerChildItem> removed; ///< as they were; also the entries that showed the stacks
    QList<ContainerChildItem> moved;   ///< as they are now: the last one of a dissolved stack, which lies in the folder, or those of photos that are back
    QList<DbID> dissolvedStacks;
};

/// Deletes the rows of masters whose files are gone. Stacks with other versions in them stay. Masters of one catalog.
bool deleteForGood(const QList<DbID> &masters);

/// Takes masters out of sight while other photos have their files' names, or none has, or shows them again with all that is theirs.
/// What was removed in between stays so. Masters of one catalog.
bool setAside(const QList<DbID> &masters, bool aside, Deported *changes);

/// Masters with settings that stand only in the catalog, as no sidecar holds them yet or ever will; also masters that are set
/// aside. `master` asks about just one.
QSet<DbID> withSettingsOnlyHere(DbIndex catalog, quint64 master = 0);
/// Makes all masters such that imports have given more than their sidecars hold, and returns them.
QSet<DbID> noteImported(DbIndex catalog);

}
