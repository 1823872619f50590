#pragma once

#include "Asset/container/SnooperHub.h"
#include "Asset/query/RefinementStrings.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/metadata/BrowseItem.h"
#include "ui/widgets/ItemTreeModel.h"

#include <QTimer>

class MetaCountingAsset;

/// The metadata of all catalogs as a tree: groups, fields and values, each with the number of photos that have it. Below an item
/// there is something once it has been opened. The numbers follow edits and imports; until new ones are there, the old ones stay.
class MetaDataModel : public ItemTreeModel<BrowseItem>, public AssetRequestor, private SettingsSnooper, private ContainerSnooper
{
    Q_OBJECT

public:
    explicit MetaDataModel(QObject *parent = nullptr);

    /// Only photos in these containers count, or in all catalogs if there are none, and only those that meet the condition.
    void setScope(const Refinement &condition, const QList<DbID> &containers, bool recursive);

    using ItemTreeModel::index;
    /// Of an item's path; invalid unless it has been seen.
    QModelIndex index(const QString &path) const;

    bool hasChildren(const QModelIndex &parent = {}) const override;
    QVariant data(const QModelIndex &index, int role) const override;

    using AssetRequestor::containerChildrenAdded;
    using AssetRequestor::containerChildrenRemoved;
    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetChanged(const BaseAssetPtr &asset) override;
    void containerChildrenAdded(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) override { repopulate(); }
    void containerChildrenRemoved(const AssetPtr<NContainerAsset> &, const QList<QPair<HID, DbID>> &) override { repopulate(); }

public slots:
    /// What stands below an item is counted from now on, or no longer.
    void activateIndex(const QModelIndex &index);
    void deactivateIndex(const QModelIndex &index);
    /// Counts again in a moment.
    void repopulate();

private:
    void snoopedSettingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *change) override { followEdit(change); }
    void snoopedSettingsChanged(const QList<DbID> &, Settings *change) override { followEdit(change); }
    void snoopedContainerChildrenAdded(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { repopulate(); }
    void snoopedContainerChildrenRemoved(const AssetPtr<ContainerAsset> &, const QList<ContainerChildItem> &) override { repopulate(); }
    void followEdit(const Settings *change);
    void applyScope();
    void updateTree();

    struct Scope
    {
        Refinement condition;
        QList<DbID> containers;
        bool isRecursive = false;
        bool operator==(const Scope &) const = default;
    };
    Scope m_scope;
    const AssetPtr<NContainerAsset> m_container;
    const AssetPtr<MetaCountingAsset> m_counter;
    QTimer m_outdated;
};
