#pragma once

#include "tasks/manager/AssetCatalog.h"

#include <QHash>

#include <memory>
#include <mutex>

/// Keeps assets alive until shutdown, in two lists: by catalog id, and by id and name.
class BaseAssetManager
{
public:
    virtual ~BaseAssetManager();

    /// Lists a container or metadata node under its own id.
    void addToIDList(Asset *asset);
    /// Returns the listed asset of a name. Creates and lists it if there is none.
    virtual AssetRef getAsset(const BString &name, const char *type, const DbID &id);
    /// Returns the listed asset of a name, or null.
    AssetRef known(const BString &name, const char *type, const DbID &id) const;

protected:
    virtual Asset *newAsset(const BString &name, const char *type, const DbID &id) = 0;
    AssetRef listed(const DbID &id) const;
    /// Lists a new asset and returns it. If another thread has already listed one with this id, returns that one.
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

    /// Returns the asset that is listed under the id of `parent`.
    AssetRef getAsset(const BaseAssetPtr &parent, const char *type);
    /// Changes the name of a listed asset. Always returns true.
    bool rekey(const BString &oldName, const DbID &oldId, Asset *asset, const BString &newName, const DbID &newId);
};

/// Creates the assets of folder containers, paths and metadata nodes by name.
class IoAssetManager : public BaseAssetManager
{
protected:
    Asset *newAsset(const BString &name, const char *type, const DbID &id) override;
};

/// Finds the asset that represents a catalog row.
///
///     AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);   // null if the row isn't a version
class AssetManager : public BaseAssetManager
{
public:
    static AssetManager *instance();
    static void destroy();

    void setCatalog(std::unique_ptr<AssetCatalog> catalog);
    IoAssetManager *ioManager() { return &m_ioManager; }

    using BaseAssetManager::getAsset;
    /// Returns the asset of a row, or null. With the type "ReadOnlyContainer", returns the live query container of an
    /// id; other types are ignored. `dead`: also returns removed versions.
    AssetRef getAsset(const DbID &id, const char *type = "", bool dead = false);
    /// With the type "Master", returns the master of the file `name` in the folder `id`.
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

    /// Returns null for any type but "ReadOnlyContainer".
    AssetRef getAsset(const HID &entry, const char *type);
};
