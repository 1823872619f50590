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

/// Writes the photos of an import into their catalog: master, versions, entries of folders, and places in the metadata tree.
/// The caller holds a transaction for a batch of them, ends it with finish(), and says afterwards whether it was stored.
class PhotoRows
{
public:
    struct Place
    {
        AssetPtr<PathAsset> folder; ///< where the file lies
        BString name;
        AssetPtr<ContainerAsset> container; ///< that shows it
        bool isReference = false;           ///< the file stays outside the catalog
        QString versionName;                ///< for files that got another name; else the versions in a sidecar keep theirs
    };
    struct Photo
    {
        DbID master; ///< invalid when it couldn't be written: then the transaction has to be undone
        QList<DbID> versions;
        bool isNew = true; ///< it wasn't in the catalog before
    };

    /// The photo to which a file belongs, by its path on this machine; invalid if the catalog shows none.
    static DbID masterOf(DbIndex catalog, const QString &path);
    static bool isCatalogued(DbIndex catalog, const QString &path) { return masterOf(catalog, path).isValid(); }
    /// The same for all of the user's catalogs that are mounted, or all but one. Those whose disks are away can't be asked, nor can closed ones.
    static QList<DbIndex> catalogsWith(const QString &path, DbIndex but = 0);
    static bool isInACatalog(const QString &path) { return !catalogsWith(path).isEmpty(); }

    PhotoRows(DbIndex catalog, const BString &keywords, const QStringList &presets);

    /// The content's rows receive their ids.
    Photo add(PhotoContent &content, const Place &place);
    /// The last writing before the commit. False when the transaction has to be undone.
    bool finish();
    /// Tells the containers, nodes and masters in memory.
    void stored();
    void undone();

private:
    struct Node
    {
        DbID id;
        QString type;
        QList<BrowseTableItem> filed; ///< in this transaction
    };

    bool addFirstVersion(PhotoContent &content, const Place &place, Photo &photo, HID &entry);
    bool readSidecar(const PhotoContent &content, const Place &place, Photo &photo, HID &entry);
    bool showIn(const AssetPtr<ContainerAsset> &container, ContainerChildItem &entry);
    void file(const std::vector<PhotoContent::Filed> &places, const DbID &version);
    void fileByRows(const DbID &version);

    const DbIndex m_catalog;
    const BString m_keywords;
    const QStringList m_presets;
    QHash<QString, Node> m_nodes; ///< by path; their ids stay known
    // Of this transaction
    QMap<BaseAssetPtr, QList<ContainerChildItem>> m_entries; ///< by container
    QList<Place> m_places;
    QList<AssetPtr<ImageMasterAsset>> m_sidecarMasters;
};
