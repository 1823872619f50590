// A user's catalog with a folder of photos, set up as in the program.
#pragma once

#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/UserFolder.h"
#include "catalog/tables/CatalogTables.h"
#include "settings/store/SettingsAsset.h"
#include "support/TestMain.h"
#include "tasks/manager/AssetManager.h"

#include <QSize>
#include <QStringList>

class TaskRoom;

class PhotoCatalog
{
public:
    static constexpr DbIndex catalog = 2;

    explicit PhotoCatalog(bool started = true);
    ~PhotoCatalog();

    void start();
    /// Ends running commands before the Commander, which owns them, is destroyed.
    void endWork();
    void stop();

    QString photos() const { return m_user.file("photos"); }
    QString file(const QString &name) const { return photos() + u'/' + name; }
    /// Writes a small JPEG.
    QString addPhoto(const QString &name, QSize size = {64, 48});
    QString addSample(const QString &name, const QString &as = {});

    AssetPtr<PathAsset> folder() const;
    /// Returns the photo's master, loaded.
    AssetPtr<ImageMasterAsset> master(const QString &name) const;
    static int load(const BaseAssetPtr &asset);
    /// Adds a version with its own settings, loaded.
    static AssetPtr<VersionAsset> addVersion(const AssetPtr<ImageMasterAsset> &master, const QString &name = {});
    /// Reads a photo and returns its version, whose size and camera are then known.
    AssetPtr<VersionAsset> readPhoto(const QString &name) const;
    /// Adds the version to the entries of its folder, as imports do. Without this, its pictures can't be stored.
    void listInFolder(const AssetPtr<VersionAsset> &version);
    static void setExposure(const AssetPtr<VersionAsset> &version, double value);
    /// Saves a preset for imports, which refer to it without its ending.
    static bool savePreset(const QString &name, const OptionList &options);
    static double exposure(const Settings &settings);
    static bool writeSettings(const AssetPtr<VersionAsset> &version);
    /// Returns the sidecar as if another program had written it.
    static QByteArray asOthersWrite(QByteArray sidecar) { return sidecar.replace("x:xmptk=\"", "x:xmptk=\"Another with "); }

    /// Imports all photos of the folder in place. With `into` = cache, like a user who browses the folder.
    void importPhotos(DbIndex into = catalog, bool recurse = false);
    /// Returns the entries of the versions, sorted by file name.
    static QList<HID> entries(DbIndex index = catalog);
    /// Returns the files of pending imports, each with its catalog, the container there, and the other settings.
    static QStringList waitingImports();
    /// Returns the names of all files in a folder. Files that are still to be written are marked as empty.
    static QString filesIn(const QString &folder);

    /// Simulates that the disk with the catalog is removed or inserted again.
    static bool setAway(bool isAway, DbIndex index = catalog);

    /// Returns the values that differ from those of a new photo, by layer: "City=Paris, exposureval=1.5".
    static QMap<int, QString> values(const DbID &settings);
    static QMap<int, QString> values(const Settings &settings);
    /// Describes the contents of the catalog and all files, with a line for each thing that differs from the initial
    /// state:
    ///
    ///     one: 0 [1 2]                  a folder with its photos; [] is an open stack, () a closed one, ^ its top
    ///     one/0.jpg 64x48: 0 0_v2       a file with its versions
    ///     0_v2: City=Paris              the settings of a version
    ///     0_v2 at first: City=Rome      those it was imported or created with
    ///     0_v2 step 1, City: City=Paris, was Rome
    ///     0_v2 filed: IPTC;Image;City Paris
    ///     one/0.jpg.xmp                 a sidecar with the same contents; for others, their versions follow
    ///     one/0.wav "sound"
    ///
    /// Names of versions are shown without ".jpg".
    QStringList contents(DbIndex db = catalog) const;
    /// Returns what was removed since `before` ("- one: 0 1") and what was added ("+ ..."). Updates `before`.
    QStringList changes(QStringList &before) const;

    UserFolder &user() { return m_user; }

private:
    UserFolder m_user;
    ContainerItem m_folder;
    std::unique_ptr<TaskRoom> m_tasks;
};
