#pragma once

#include "catalog/tables/MetaVersionList.h"
#include "tasks/io/IoAsset.h"

#include <QMap>

/// A node of a catalog's metadata tree: a group, a keyword or a value, with the versions that have it. Notifies its
/// followers when child nodes or versions are added or removed.
///
///     AssetPtr<MetaDataAsset> node = AssetManager::instance()->getAsset("Root of All Meta;Keywords", "metadata", {catalog, 0});
///     node->need(user);
///
/// MetaDataTable::addPath() creates new nodes, and adds them here. All functions return copies and are thread-safe.
class MetaDataAsset : public RowAsset
{
public:
    /// The added or removed rows, by node, for the undo record of an edit.
    using Associations = QMap<DbID, MetaVersionList>;

    /// Called by the asset manager.
    MetaDataAsset(const BString &path, DbIndex catalog);

    bool valid() override { return m_valid; }
    /// Ends with error 3 if there is no such node.
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("MetaData ") + fileName(); }

    MetaTableItem item() const;

    // Update the list of child nodes, after the catalog has stored the change
    void addChild(const MetaChildItem &child);
    void removeChild(const MetaChildItem &child);

    /// Adds versions to this node. Items with a hid are stored already, the others receive one. Stores all or none: if
    /// it returns false, the caller's transaction is rolled back, too.
    bool addVersions(QList<BrowseTableItem> &items, bool notify, Associations *undo);
    /// Removes versions, which are identified by hid or by version. Ignores those that aren't in this node.
    bool removeVersions(const QList<BrowseTableItem> &items, bool notify, Associations *undo);
    /// Updates the node after versions were added or removed through the catalog's tables.
    void versionsFiled(const QList<BrowseTableItem> &items, bool added = true);
    /// Reads the rows again, after they were changed through the catalog's tables.
    void reload();

private:
    void tellVersions(const QList<BrowseTableItem> &items, bool added);

    std::atomic<bool> m_valid{false};
    bool m_isOutdated = false; ///< the rows have changed since run() began; guarded by the wait list
    // Guarded by the data lock
    MetaTableItem m_item;
    AssetPtr<MetaDataAsset> m_parent;

public:
    // --- Neither program uses what follows

    int childCount() const { return int(item().children.size()); }
    /// The number of photos directly in this node, without its child nodes.
    int versionCount() const { return item().versionCount; }
    QList<MetaChildItem> children() const { return item().children.values(); }
    AssetPtr<MetaDataAsset> parentNode() const;
    /// Empty if the node isn't loaded.
    BString type() const;
    bool setType(const BString &type);
    /// Empty, with a log message, if there is no such node.
    static BString pathFromID(DbID node);
    /// Notify the followers of this node and then those of its parents, upwards. False if a parent can't be loaded.
    bool notifyVersionsAdded(const MetaVersionList &list) { return notifyUpwards(list, true); }
    bool notifyVersionsRemoved(const MetaVersionList &list) { return notifyUpwards(list, false); }

private:
    bool notifyUpwards(const MetaVersionList &list, bool added);
};
