// A user's catalog with a folder of photos, as the program finds them.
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
    /// Steps under way are ended before the Commander goes, which holds them.
    void endWork();
    void stop();

    QString photos() const { return m_user.file("photos"); }
    QString file(const QString &name) const { return photos() + u'/' + name; }
    /// A small JPEG.
    QString addPhoto(const QString &name, QSize size = {64, 48});
    QString addSample(const QString &name, const QString &as = {});

    AssetPtr<PathAsset> folder() const;
    /// Loaded.
    AssetPtr<ImageMasterAsset> master(const QString &name) const;
    static int load(const BaseAssetPtr &asset);
    /// With settings of its own, loaded.
    static AssetPtr<VersionAsset> addVersion(const AssetPtr<ImageMasterAsset> &master, const QString &name = {});
    /// A version of a file there that has been read: its size and its camera are known.
    AssetPtr<VersionAsset> readPhoto(const QString &name) const;
    /// Into the folder's list, as imports do: only then its pictures can be stored.
    void listInFolder(const AssetPtr<VersionAsset> &version);
    static void setExposure(const AssetPtr<VersionAsset> &version, double value);
    /// For imports, which name it without its ending.
    static bool savePreset(const QString &name, const OptionList &options);
    static double exposure(const Settings &settings);
    static bool writeSettings(const AssetPtr<VersionAsset> &version);
    /// A sidecar by another program, which names itself there.
    static QByteArray asOthersWrite(QByteArray sidecar) { return sidecar.replace("x:xmptk=\"", "x:xmptk=\"Another with "); }

    /// All photos of the folder, where they lie; into the cache as a user browses them.
    void importPhotos(DbIndex into = catalog, bool recurse = false);
    /// The versions' entries, by the names of their files.
    static QList<HID> entries(DbIndex index = catalog);
    /// The files that are to be imported where they lie, each with its catalog, the container there, and what else is wished.
    static QStringList waitingImports();
    /// Those that are about to be written have their names already, and are empty.
    static QString filesIn(const QString &folder);

    /// As if the disk with its folder were pulled out, or put in again.
    static bool setAway(bool isAway, DbIndex index = catalog);

    /// What isn't as in a new photo, for each layer that has anything: "City=Paris, exposureval=1.5".
    static QMap<int, QString> values(const DbID &settings);
    static QMap<int, QString> values(const Settings &settings);
    /// All that the catalog holds, and all files, a line for each thing that isn't as it was at first:
    ///
    ///     one: 0 [1 2]                  a folder with its photos; open stacks stand in [], closed ones in (), ^ is a chosen top
    ///     one/0.jpg 64x48: 0 0_v2       a file with its versions
    ///     0_v2: City=Paris              what is set in a version
    ///     0_v2 at first: City=Rome      with which it was imported or made
    ///     0_v2 step 1, City: City=Paris, was Rome
    ///     0_v2 filed: IPTC;Image;City Paris
    ///     one/0.jpg.xmp                 a sidecar that says the same; of others their versions follow
    ///     one/0.wav "sound"
    ///
    /// Names of versions stand without ".jpg".
    QStringList contents(DbIndex db = catalog) const;
    /// What has gone from there since ("- one: 0 1") and what has come. Next time it says what has changed since now.
    QStringList changes(QStringList &before) const;

    UserFolder &user() { return m_user; }

private:
    UserFolder m_user;
    ContainerItem m_folder;
    std::unique_ptr<TaskRoom> m_tasks;
};
