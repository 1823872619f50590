#include "Asset/version/VersionAsset.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/metadata/FiledMetadata.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/RawDataAsset.h"
#include "Asset/source/UnCompressedRawDataAsset.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/CatalogFolder.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/values/BError.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QDir>
#include <QFileInfo>

Allocator *VersionAsset::s_allocator = nullptr;

VersionAsset::VersionAsset(const AssetPtr<ImageMasterAsset> &master, Allocator *allocator)
    : PipeVersion({}, allocator ? allocator : s_allocator), m_master(master)
{
}

VersionAsset::~VersionAsset() = default;

QString VersionAsset::caption() { return QStringLiteral("Version ") + name(); }

bool VersionAsset::valid()
{
    const VersionTableItem row = item();
    return m_valid && row.id.isValid() && row.masterID.isValid() && row.settingID.isValid();
}

void VersionAsset::setValid(bool valid)
{
    std::lock_guard list(*waitList());
    m_valid = valid;
}

TMReturnStatus VersionAsset::run()
{
    VersionTableItem row;
    row.id = dbId();
    if (!m_master || !row.id.isValid() || !CatalogTables::instance().versionTable.getItem(row) || !row.masterID.isValid()) {
        qDebug() << "VersionAsset::run() - unable to get item" << dbId();
        return endRun(this, 1);
    }
    setItem(row);
    m_valid = true;
    touch();
    return endRun(this);
}

VersionTableItem VersionAsset::item() const
{
    std::lock_guard lock(*dataLock());
    return m_item;
}

void VersionAsset::setItem(const VersionTableItem &item)
{
    std::lock_guard lock(*dataLock());
    m_item = item;
}

bool VersionAsset::rename(const BString &name, bool store)
{
    VersionTableItem row = item();
    row.name = name;
    if (store && !CatalogTables::instance().versionTable.updateItem(row))
        return false;
    std::lock_guard lock(*dataLock());
    m_item.name = name;
    return true;
}

AssetPtr<ImageMasterAsset> VersionAsset::imageMaster() const { return m_master; }

// --- Stored pictures

DbID VersionAsset::getPreviewContainerID()
{
    ContainerChildItem entry;
    entry.hid = m_master->masterVersionHID();
    return entry.hid.isValid() && CatalogTables::instance().containerTable.getItemByHid(entry) ? entry.id : DbID();
}

AssetPtr<PathAsset> VersionAsset::folderOf(const DbID &container)
{
    const ContainerInfoTable &containers = CatalogTables::instance().containerInfoTable;
    ContainerItem holder;
    for (holder.id = container; containers.getItem(holder) && !holder.pathID.isValid() && holder.parentID.isValid();) {
        const DbID parent = holder.parentID;
        holder = {};
        holder.id = parent;
    }
    return holder.pathID.isValid() ? AssetPtr<PathAsset>(PathAllocator::instance()->findAsset(holder.pathID)) : nullptr;
}

BString VersionAsset::previewFile(const PathAsset &folder, const BString &uuid)
{
    return folder.folder() + QLatin1String("/.cache.noindex/") + QFileInfo(uuid).fileName() + QLatin1String(".prv.noindex");
}

BString VersionAsset::getPreviewFileName(const AssetPtr<PathAsset> &folder)
{
    const BString file = previewFile(*folder, item().uuid);
    QDir().mkpath(QFileInfo(file).path());
    const CatalogFolder catalog(DbManager::instance()->spec(dbId().db).url());
    for (const QString &pictures : {QFileInfo(file).path(), catalog.file(CatalogFolder::attachedFiles[0].file)})
        catalog.closeToOthers(pictures);
    return file;
}

DbID VersionAsset::storeThumb(const QByteArray &jpeg)
{
    CatalogTables &tables = CatalogTables::instance();
    if (const DbID known = tables.versionTable.getThumbID(dbId()); known.isValid() && tables.thumbTable.isThumbValid(known))
        return tables.thumbTable.updateThumb(known, jpeg) ? known : DbID();
    const DbID added = tables.thumbTable.addThumb(jpeg, dbId().db);
    return added.isValid() && tables.versionTable.setThumbID(dbId(), added) ? added : DbID();
}

void VersionAsset::setThumbID(const DbID &thumb)
{
    std::lock_guard lock(*dataLock());
    m_item.thumbID = thumb;
}

void VersionAsset::notePicturesDue()
{
    ImportPreviewTable &queue = CatalogTables::instance().importPreviewTable;
    const DiskErrorCatcher ignoredErrors;
    try {
        if (!isDirty() && m_isNotedAsDue.exchange(false))
            queue.release(dbId());
        // A photo with edits is noted even after release(), which may have removed the note of a new edit
        if (isDirty() && queue.reserve(dbId(), dbId().db == DbManager::s_tmpDb))
            m_isNotedAsDue = true;
    } catch (const BError &error) {
        error.printMessage();
    }
}

// --- Settings

AssetPtr<SettingsAsset> VersionAsset::settingsAsset()
{
    return m_children.get<SettingsAsset>([this] { return new SettingsAsset(BaseAssetPtr(this), item().settingID); });
}

bool VersionAsset::hasSettingsAsset() const { return bool(m_children.existing<SettingsAsset>()); }

std::shared_ptr<const ProcessingSettings> VersionAsset::processingSettings()
{
    return settingsAsset()->settings();
}

void VersionAsset::tellFollower(AssetRequestor &follower, const AssetPtr<SettingsAsset> &settings, Settings *change, bool before)
{
    follower.settingsChanged(settings, AssetPtr<VersionAsset>(this), change, before);
}

void VersionAsset::tellSnoopers(const AssetPtr<SettingsAsset> &settings, Settings *change)
{
    SnooperHub::postSettingsChanged(settings, AssetPtr<VersionAsset>(this), change);
}

bool VersionAsset::appendMetadata(QHash<QString, MetaVersionList> &nodes)
{
    AutoUser user;
    const AssetPtr<SettingsAsset> asset = settingsAsset();
    const std::shared_ptr<const Settings> settings = asset->waitBlock(user) == 0 && asset->valid() ? asset->settings() : nullptr;
    const SettingsLayer *layer = settings ? settings->mainLayer() : nullptr;
    if (!layer || !layer->options) {
        qDebug("appendMetadata() Can't validate settings asset");
        return false;
    }
    FiledMetadata::ofVersion(*layer->options, dbId(), nodes);
    return true;
}

// --- Functions of the master

BString VersionAsset::camera() const { return m_master->getCamera(); }

std::shared_ptr<const CameraReader> VersionAsset::cameraReader() const { return m_master->cameraReaderAsset()->cameraReader(); }

BString VersionAsset::filePathName() const { return m_master->filePathName(); }

QSize VersionAsset::mipSize(int mip) const { return m_master->mipSize(mip); }

void VersionAsset::correctSize(QSize size) { m_master->correctSize(size); }

void VersionAsset::fileExistsHint(bool exists) { m_master->fileExistsHint(exists); }

AssetPtr<IoDataAsset> VersionAsset::rawDataAsset() { return AssetPtr<IoDataAsset>(BaseAssetPtr(m_master->rawDataAsset())); }

BaseAssetPtr VersionAsset::unCompressedRawDataAsset() { return m_master->unCompressedRawDataAsset(); }

TBufferedPointer<unsigned short> VersionAsset::rawSamples(const BaseAssetPtr &decoded) const { return AssetPtr<UnCompressedRawDataAsset>(decoded)->samples(); }
