#pragma once

#include "Asset/import/PhotoContent.h"
#include "catalog/tables/ContainerItem.h"
#include "catalog/tables/MetaVersionList.h"
#include "core/values/BString.h"
#include "tasks/assets/AssetPtr.h"

#include <QHash>

class ContainerAsset;
class ImageMasterAsset;
class PathAsset;

/// Writes the photos of an import to their catalog: masters, versions, container entries, and values in the metadata
/// tree. The caller begins a transaction for a batch of photos, and calls finish() before the commit. Afterwards, it
/// calls stored(), or undone() if the transaction was rolled back.
class PhotoRows
{
public:
    struct Place
    {
        AssetPtr<PathAsset> folder; ///< the folder of the file
        BString name;
        AssetPtr<ContainerAsset> container; ///< the container that shows it
        bool isReference = false;           ///< the file stays outside the catalog
        /// Set if the file was renamed. If it is empty, the versions in a sidecar keep their names.
        QString versionName;
    };
    struct Photo
    {
        DbID master; ///< invalid if it couldn't be written; roll back the transaction then
        QList<DbID> versions;
        bool isNew = true; ///< false if the catalog already had the photo
    };

    /// Returns the photo that a file belongs to, by its path on this computer. Invalid if the catalog shows none.
    static DbID masterOf(DbIndex catalog, const QString &path);
    static bool isCatalogued(DbIndex catalog, const QString &path) { return masterOf(catalog, path).isValid(); }
    /// Returns the user's mounted catalogs that have the photo, except `but`. Not those on missing disks.
    static QList<DbIndex> catalogsWith(const QString &path, DbIndex but = 0);
    static bool isInACatalog(const QString &path) { return !catalogsWith(path).isEmpty(); }

    PhotoRows(DbIndex catalog, const BString &keywords, const QStringList &presets);

    /// Sets the ids in the content's rows.
    Photo add(PhotoContent &content, const Place &place);
    /// Writes the last rows before the commit. If it returns false, roll back the transaction.
    bool finish();
    /// Updates the containers, nodes and masters in memory.
    void stored();
    void undone();

private:
    struct Node
    {
        DbID id;
        QString type;
        QList<BrowseTableItem> filed; ///< rows of this transaction
    };

    bool addFirstVersion(PhotoContent &content, const Place &place, Photo &photo, HID &entry);
    bool readSidecar(const PhotoContent &content, const Place &place, Photo &photo, HID &entry);
    bool showIn(const AssetPtr<ContainerAsset> &container, ContainerChildItem &entry);
    void file(const std::vector<PhotoContent::Filed> &places, const DbID &version);
    void fileByRows(const DbID &version);

    const DbIndex m_catalog;
    const BString m_keywords;
    const QStringList m_presets;
    QHash<QString, Node> m_nodes; ///< by path; the ids are also used for later transactions
    // Data of this transaction
    QMap<BaseAssetPtr, QList<ContainerChildItem>> m_entries; ///< by container
    QList<Place> m_places;
    QList<AssetPtr<ImageMasterAsset>> m_sidecarMasters;
};
