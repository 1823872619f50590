#pragma once

#include "catalog/tables/MetaVersionList.h"
#include "tasks/io/IoAsset.h"

#include <QMap>

/// A node of a catalog's metadata tree: a group, a keyword or a value under which versions are filed. Its followers hear of
/// new and lost child nodes and versions.
///
///     AssetPtr<MetaDataAsset> node = AssetManager::instance()->getAsset("Root of All Meta;Keywords", "metadata", {catalog, 0});
///     node->need(user);
///
/// New nodes are made by MetaDataTable::addPath(), and then show here by themselves. All answers are copies, and any thread
/// may ask.
class MetaDataAsset : public RowAsset
{
public:
    /// The rows that were filed or taken out, by node, for the undo record of an edit.
    using Associations = QMap<DbID, MetaVersionList>;

    /// Made by the asset manager.
    MetaDataAsset(const BString &path, DbIndex catalog);

    bool valid() override { return m_valid; }
    /// Ends with error 3 when there is no such node.
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("MetaData ") + fileName(); }

    MetaTableItem item() const;

    // The list of child nodes follows what has been stored already
    void addChild(const MetaChildItem &child);
    void removeChild(const MetaChildItem &child);

    /// Files versions here. Items with a hid are filed already, the others receive theirs. All or none; within the caller's
    /// transaction a false undoes that.
    bool addVersions(QList<BrowseTableItem> &items, bool notify, Associations *undo);
    /// Takes versions out, by hid or by version. Those that aren't filed here are passed over.
    bool removeVersions(const QList<BrowseTableItem> &items, bool notify, Associations *undo);
    /// Follows what others have filed here with the catalog's tables, or taken out.
    void versionsFiled(const QList<BrowseTableItem> &items, bool added = true);
    /// Reads the rows again, as others have written to them.
    void reload();

private:
    void tellVersions(const QList<BrowseTableItem> &items, bool added);

    std::atomic<bool> m_valid{false};
    bool m_isOutdated = false; ///< what a run is reading; under the wait list
    // Under the data lock
    MetaTableItem m_item;
    AssetPtr<MetaDataAsset> m_parent;

public:
    // --- Neither program uses what follows

    int childCount() const { return int(item().children.size()); }
    /// Photos filed directly under this node, not under its children.
    int versionCount() const { return item().versionCount; }
    QList<MetaChildItem> children() const { return item().children.values(); }
    AssetPtr<MetaDataAsset> parentNode() const;
    /// Empty while the node isn't loaded.
    BString type() const;
    bool setType(const BString &type);
    /// Empty, with a line in the log, when there is no such node.
    static BString pathFromID(DbID node);
    /// Tell the followers of this node and of all above it, the nearest first. False when one of those can't be loaded.
    bool notifyVersionsAdded(const MetaVersionList &list) { return notifyUpwards(list, true); }
    bool notifyVersionsRemoved(const MetaVersionList &list) { return notifyUpwards(list, false); }

private:
    bool notifyUpwards(const MetaVersionList &list, bool added);
};
