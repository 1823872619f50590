#pragma once

#include "tasks/manager/AssetCatalog.h"

#include <QHash>

#include <memory>
#include <mutex>

/// Two lists of assets that stay alive until the program ends: by catalog id, and by id and name.
class BaseAssetManager
{
public:
    virtual ~BaseAssetManager();

    /// Lists a container or metadata node under its own id.
    void addToIDList(Asset *asset);
    /// The asset of a name, which is made if none is listed.
    virtual AssetRef getAsset(const BString &name, const char *type, const DbID &id);
    /// Only if it is listed.
    AssetRef known(const BString &name, const char *type, const DbID &id) const;

protected:
    virtual Asset *newAsset(const BString &name, const char *type, const DbID &id) = 0;
    AssetRef listed(const DbID &id) const;
    /// Lists a new asset, unless another thread was faster: then that one's is returned.
    AssetRef list(const DbID &id, const BaseAssetPtr &asset);

private:
    struct Name
    {
        DbID id;
        BString name;
        QByteArray type;
        bool operator==(const Name &) const = default;
        friend size_t qHash(const Name &key, size_t seed = 0) { return qHashMulti(seed, key.id, key.name, key.type); }
    };

    mutable std::recursive_mutex m_lock;
    QHash<DbID, BaseAssetPtr> m_byId;
    QHash<Name, BaseAssetPtr> m_byName;

public:
    // --- Neither program uses what follows

    /// The asset that is listed under the parent's own id.
    AssetRef getAsset(const BaseAssetPtr &parent, const char *type);
    /// A listed asset gets another name. Always true.
    bool rekey(const BString &oldName, const DbID &oldId, Asset *asset, const BString &newName, const DbID &newId);
};

/// Makes the assets of folders' containers, paths and metadata nodes by name.
class IoAssetManager : public BaseAssetManager
{
protected:
    Asset *newAsset(const BString &name, const char *type, const DbID &id) override;
};

/// Finds the asset that stands for a catalog row.
///
///     AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);   // null if it is something else
class AssetManager : public BaseAssetManager
{
public:
    static AssetManager *instance();
    static void destroy();

    void setCatalog(std::unique_ptr<AssetCatalog> catalog);
    IoAssetManager *ioManager() { return &m_ioManager; }

    using BaseAssetManager::getAsset;
    /// The type "ReadOnlyContainer" asks for the live query container of an id; any other is of no account.
    /// `dead`: also a version that was removed.
    AssetRef getAsset(const DbID &id, const char *type = "", bool dead = false);
    /// The type "Master" finds the master of a file name in the folder `id`.
    AssetRef getAsset(const BString &name, const char *type, const DbID &id) override;

protected:
    Asset *newAsset(const BString &name, const char *type, const DbID &id) override;

private:
    template <class> friend class Sole;
    friend class IoAssetManager;
    AssetManager() = default;
    AssetRef container(const DbID &id);

    std::unique_ptr<AssetCatalog> m_catalog;
    IoAssetManager m_ioManager;

public:
    // --- Neither program uses what follows

    /// Only "ReadOnlyContainer" gives anything.
    AssetRef getAsset(const HID &entry, const char *type);
};
