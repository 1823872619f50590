#pragma once

#include "catalog/tables/MetaDataTable.h"

/// A version filed under a node of the metadata tree.
struct BrowseTableItem
{
    DbID childID; ///< the version
    HID hid;      ///< the row's own key, set once it is stored
    DbID id;      ///< the node
    bool master = false;
    bool isPrivate = false;
    bool implied = false; ///< filed under an ancestor of the node that holds the value
    BString value;
};

/// A node with the versions that are filed under it, or are to be.
struct MetaVersionList
{
    MetaTableItem item;
    QList<BrowseTableItem> versions;

    /// Adds the rows to the node that holds a value and, as implied, to those above it, down to the group below the root.
    /// `path` ends with the value. The rows' `value` and `implied` change on the way.
    static bool recursiveMetaInsert(const QString &path, const QString &type, QHash<QString, MetaVersionList> &nodes,
                                    QList<BrowseTableItem> &rows);
};
