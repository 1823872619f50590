#pragma once

#include "Asset/container/SnooperHub.h"
#include "Asset/query/RefinementStrings.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/metadata/BrowseItem.h"
#include "ui/widgets/ItemTreeModel.h"

#include <QTimer>

class MetaCountingAsset;

/// The metadata of all catalogs as a tree: groups, fields and values, each with the number of photos that have it. The
/// children of an item are counted once it has been expanded. The numbers are updated after edits and imports. Until
/// then the old ones stay.
class MetaDataModel : public ItemTreeModel<BrowseItem>, public AssetRequestor, private SettingsSnooper, private ContainerSnooper
{
    Q_OBJECT

public:
    explicit MetaDataModel(QObject *parent = nullptr);

    /// Counts only photos that meet the condition, and only in these containers. An empty list stands for all catalogs.
    void setScope(const Refinement &condition, const QList<DbID> &containers, bool recursive);

    using ItemTreeModel::index;
    /// Returns the index of an item by its path. Invalid if the model hasn't read the item yet.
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
    /// Starts or stops counting the children of an item.
    void activateIndex(const QModelIndex &index);
    void deactivateIndex(const QModelIndex &index);
    /// Counts again after a short delay.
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
