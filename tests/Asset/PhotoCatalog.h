// A user's catalog with a folder of photos, as the program finds them.
#pragma once

#include "Asset/CatalogAssets.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/sidecar/FileMetadata.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/LaterRooms.h"
#include "catalog/UserFolder.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/SafeFile.h"
#include "metadata/ExifList.h"
#include "options/Tables.h"
#include "settings/store/SettingsAsset.h"
#include "settings/store/SettingsTables.h"
#include "support/TestMain.h"
#include "tasks/TaskRoom.h"
#include "tasks/manager/AssetManager.h"

#include <QImage>
#include <QTest>

class PhotoCatalog
{
public:
    static constexpr DbIndex catalog = 2;

    explicit PhotoCatalog(bool started = true)
    {
        buildOptionTables();
        if (!ExifList::s_table)
            ExifList::buildFactoryDefaults();
        QDir().mkpath(photos());
        if (started)
            start();
    }
    ~PhotoCatalog() { stop(); }

    void start()
    {
        m_tasks = std::make_unique<TaskRoom>();
        m_user.start();
        globals->renamer = new Rename;
        CatalogAssets::install();
    }
    void stop()
    {
        if (!m_tasks)
            return;
        m_tasks->endAllWork();
        XmpManager::destroy();
        LaterRooms::set(nullptr);
        PreviewManager::destroy();
        m_tasks.reset();
        delete std::exchange(globals->renamer, nullptr);
        m_user.stop();
    }

    QString photos() const { return m_user.file("photos"); }
    QString file(const QString &name) const { return photos() + u'/' + name; }
    /// A small JPEG.
    QString addPhoto(const QString &name, QSize size = {64, 48})
    {
        QImage picture(size, QImage::Format_RGB32);
        picture.fill(Qt::darkGreen);
        picture.save(file(name), "JPG");
        return file(name);
    }
    QString addSample(const QString &name, const QString &as = {})
    {
        const QString to = file(as.isEmpty() ? name : as);
        QFile::copy(QDir(TestSupport::samplesFolder()).filePath(name), to);
        QFile::setPermissions(to, QFile::ReadOwner | QFile::WriteOwner);
        return to;
    }

    AssetPtr<PathAsset> folder() const { return PathAllocator::instance()->findAsset(photos(), catalog); }
    /// Loaded.
    AssetPtr<ImageMasterAsset> master(const QString &name) const
    {
        const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(name, "Master", folder()->dbId());
        load(master);
        return master;
    }
    static int load(const BaseAssetPtr &asset)
    {
        AutoUser user;
        return asset->waitBlock(user);
    }
    /// With settings of its own, loaded.
    static AssetPtr<VersionAsset> addVersion(const AssetPtr<ImageMasterAsset> &master, const QString &name = {})
    {
        SettingsTableItem item;
        item.currentHistory = -1;
        QMultiMap<int, NewSettingsItem> rows;
        const DbID settings = CatalogTables::instance().settingsTable.addSettings(item, catalog);
        Settings(true).toSettingsItems(rows, settings, true, nullptr);
        SettingsTables::instance().newSettings.addOrUpdate(rows, catalog);
        const DbID id = name.isEmpty() ? master->createVersion(settings, settings)
                                       : master->addVersion(settings, settings, name, Settings(true), {});
        master->appendVersion(id);
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        load(version);
        load(version->settingsAsset());
        return version;
    }
    static void setExposure(const AssetPtr<VersionAsset> &version, double value)
    {
        Settings change(true);
        change.mainLayer()->options->setDouble("exposureval", 0, value);
        version->settingsAsset()->changeSettings(&change);
    }
    /// For imports, which name it without its ending.
    static bool savePreset(const QString &name, const OptionList &options)
    {
        Settings look(false);
        replaceMainLayer(look, options);
        QString text;
        const QString file = globals->userHome + u'/' + name + ".xmp";
        return look.writeToString(text) && QDir().mkpath(QFileInfo(file).path()) && SafeFile::write(file, text.toUtf8());
    }
    static double exposure(const Settings &settings) { return settings.mainLayer()->options->getDouble("exposureval"); }
    static bool writeSettings(const AssetPtr<VersionAsset> &version)
    {
        QWriteLocker rows(&NewSettingsTable::s_rwLock);
        return version->settingsAsset()->write();
    }

    UserFolder &user() { return m_user; }

private:
    UserFolder m_user;
    std::unique_ptr<TaskRoom> m_tasks;
};
