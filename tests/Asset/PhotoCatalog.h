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
    static void setExposure(const AssetPtr<VersionAsset> &version, double value);
    /// For imports, which name it without its ending.
    static bool savePreset(const QString &name, const OptionList &options);
    static double exposure(const Settings &settings);
    static bool writeSettings(const AssetPtr<VersionAsset> &version);

    UserFolder &user() { return m_user; }

private:
    UserFolder m_user;
    std::unique_ptr<TaskRoom> m_tasks;
};
