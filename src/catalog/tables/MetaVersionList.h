#pragma once

#include "catalog/tables/MetaDataTable.h"

/// A version under a node of the metadata tree.
struct BrowseTableItem
{
    DbID childID; ///< the version
    HID hid;      ///< the row's own key, set when it is stored
    DbID id;      ///< the node
    bool master = false;
    bool isPrivate = false;
    bool implied = false; ///< the node is only an ancestor of the one with the value
    BString value;
};

/// A node with the versions that are under it, or that will be added there.
struct MetaVersionList
{
    MetaTableItem item;
    QList<BrowseTableItem> versions;

    /// Adds the rows to the node that has a value and, as implied ones, to its ancestors up to the group below the
    /// root. `path` ends with the value. Changes `value` and `implied` of the rows.
    static bool recursiveMetaInsert(const QString &path, const QString &type, QHash<QString, MetaVersionList> &nodes,
                                    QList<BrowseTableItem> &rows);
};
