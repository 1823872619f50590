#include "PhotoCatalog.h"

#include "Asset/CatalogAssets.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/import/FileMetadata.h"
#include "Asset/import/FolderImportAsset.h"
#include "Asset/naming/Rename.h"
#include "catalog/LaterRooms.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/PreviewManager.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "core/files/SafeFile.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "settings/store/SettingsTables.h"
#include "tasks/TaskRoom.h"
#include "tasks/scheduler/ResourceManager.h"

#include <QImage>

PhotoCatalog::PhotoCatalog(bool started)
{
    buildTables();
    QDir().mkpath(photos());
    if (started)
        start();
}

PhotoCatalog::~PhotoCatalog() { stop(); }

void PhotoCatalog::start()
{
    m_tasks = std::make_unique<TaskRoom>();
    m_user.start();
    globals->renamer = new Rename;
    CatalogAssets::install();
}

void PhotoCatalog::endWork()
{
    if (m_tasks)
        m_tasks->endAllWork();
}

void PhotoCatalog::stop()
{
    if (!m_tasks)
        return;
    m_tasks->endAllWork();
    XmpManager::destroy();
    LaterRooms::set(nullptr);
    PreviewManager::destroy();
    dropAssets();
    delete std::exchange(globals->renamer, nullptr);
    m_user.stop(); // before the allocators are destroyed, because the catalog manager may still hold a task
    m_tasks.reset();
}

QString PhotoCatalog::addPhoto(const QString &name, QSize size)
{
    QImage picture(size, QImage::Format_RGB32);
    picture.fill(Qt::darkGreen);
    picture.save(file(name), "JPG");
    return file(name);
}

QString PhotoCatalog::addSample(const QString &name, const QString &as)
{
    const QString to = file(as.isEmpty() ? name : as);
    QFile::copy(QDir(TestSupport::samplesFolder()).filePath(name), to);
    QFile::setPermissions(to, QFile::ReadOwner | QFile::WriteOwner);
    return to;
}

AssetPtr<PathAsset> PhotoCatalog::folder() const { return PathAllocator::instance()->findAsset(photos(), catalog); }

AssetPtr<ImageMasterAsset> PhotoCatalog::master(const QString &name) const
{
    const AssetPtr<ImageMasterAsset> master = AssetManager::instance()->getAsset(name, "Master", folder()->dbId());
    load(master);
    return master;
}

int PhotoCatalog::load(const BaseAssetPtr &asset)
{
    AutoUser user;
    return asset->waitBlock(user);
}

AssetPtr<VersionAsset> PhotoCatalog::addVersion(const AssetPtr<ImageMasterAsset> &master, const QString &name)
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

AssetPtr<VersionAsset> PhotoCatalog::readPhoto(const QString &name) const
{
    const AssetPtr<ImageMasterAsset> master = this->master(name);
    load(master->cameraReaderAsset());
    master->updateProperties();
    return addVersion(master);
}

void PhotoCatalog::listInFolder(const AssetPtr<VersionAsset> &version)
{
    CatalogTables &tables = CatalogTables::instance();
    const AssetPtr<PathAsset> folder = this->folder();
    if (!m_folder.id.isValid()) {
        m_folder.pathID = folder->dbId();
        tables.containerInfoTable.addItem(m_folder, IDTable::Container, catalog);
    }
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    ContainerChildItem entry;
    entry.childID = version->dbId();
    entry.type = ContainerChildItem::Version;
    entry.master = master->dbId();
    tables.containerTable.addChildItem(m_folder, entry);
    master->changeItem([&](MasterTableItem &row) { row.masterVersionHID = entry.hid; });
    master->update();
}

void PhotoCatalog::setExposure(const AssetPtr<VersionAsset> &version, double value)
{
    Settings change(true);
    change.mainLayer()->options->setDouble("exposureval", 0, value);
    version->settingsAsset()->changeSettings(&change);
}

bool PhotoCatalog::savePreset(const QString &name, const OptionList &options)
{
    Settings look(false);
    replaceMainLayer(look, options);
    QString text;
    const QString file = globals->userHome + u'/' + name + ".xmp";
    return look.writeToString(text) && QDir().mkpath(QFileInfo(file).path()) && SafeFile::write(file, text.toUtf8());
}

double PhotoCatalog::exposure(const Settings &settings) { return settings.mainLayer()->options->getDouble("exposureval"); }

bool PhotoCatalog::writeSettings(const AssetPtr<VersionAsset> &version)
{
    const std::unique_lock rows(NewSettingsTable::s_rwLock);
    return version->settingsAsset()->write();
}

void PhotoCatalog::importPhotos(DbIndex into, bool recurse)
{
    ImportSettings wish;
    wish.recurse = recurse;
    wish.moveCopy = ImportSettings::AddInPlace;
    wish.queueType = ImportSettings::NoQueue;
    wish.importPath = photos();
    wish.libraryID = into == DbManager::s_tmpDb ? CatalogFolders::ofDisk(photos())->dbId().id : 1;
    wish.libraryUuid = DbManager::instance()->guid(into).toString();
    const QUuid uid = QUuid::createUuid();
    CatalogTables::instance().importJobTable.createJob({uid, 0, DbManager::instance()->guid(into), false, wish.toString()}, uid);
    QCOMPARE(load(BaseAssetPtr(new FolderImportAsset(uid))), 0);
}

QList<HID> PhotoCatalog::entries(DbIndex index)
{
    QList<HID> found;
    BSqlQuery query(index, false);
    if (query.exec("SELECT c.hid FROM Container c JOIN Version v ON c.childID = v.id JOIN MasterFile f ON v.masterID = f.id "
                   "WHERE c.id != 0 AND c.remove = 0 ORDER BY f.filename, v.id"))
        while (query.next())
            found += HID{index, query.value(0).toULongLong()};
    return found;
}

QStringList PhotoCatalog::waitingImports()
{
    QStringList waiting;
    for (const ImportJobTable::ImportJob &job : CatalogTables::instance().importJobTable.jobs(0)) {
        ImportSettings wish;
        wish.fromString(job.data);
        const QStringList parts{wish.importPath + u'/' + wish.folderFilter.join(u','), QString::number(DbManager::indexOf(QUuid(wish.libraryUuid))),
                                QString::number(wish.libraryID), wish.jobName, wish.presetList.join(u',')};
        waiting += (wish.moveCopy == ImportSettings::AddInPlace ? QString() : QStringLiteral("copied: ")) + parts.join(u' ').trimmed();
    }
    waiting.sort();
    return waiting;
}

QString PhotoCatalog::filesIn(const QString &folder)
{
    QStringList files;
    for (const QFileInfo &file : QDir(folder).entryInfoList(QDir::Files | QDir::Hidden, QDir::Name))
        files += file.fileName() + (file.size() > 0 ? "" : " (empty)");
    return files.join(u' ');
}

bool PhotoCatalog::setAway(bool isAway, DbIndex index)
{
    const QString folder = DbManager::instance()->spec(index).folder, away = folder + "-away";
    if (!TestSupport::waitFor(ResourceManager::haltAll))
        return false;
    const bool isRenamed = isAway ? QDir().rename(folder, away) : QDir().rename(away, folder);
    for (int i = 0; i < 2; ++i)
        DbManager::instance()->connection(index)->idle(); // closes unused connections; all work is halted now
    ResourceManager::resumeAll();
    return isRenamed;
}
