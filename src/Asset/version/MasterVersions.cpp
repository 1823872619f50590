// The versions of a master: their rows and names, and how they follow changes of its file.
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/source/OriginalEJpegAsset.h"
#include "Asset/source/RawDataAsset.h"
#include "Asset/source/UnCompressedRawDataAsset.h"
#include "Asset/version/VersionAllocator.h"
#include "Asset/version/VersionAsset.h"
#include "Asset/version/VersionRows.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "core/values/BUuid.h"
#include "settings/model/Settings.h"
#include "tasks/requestors/PreviewRequestor.h"

#include <QFileInfo>
#include <QRegularExpression>

QList<DbID> ImageMasterAsset::versions() const
{
    std::lock_guard lock(*dataLock());
    return m_versions;
}

void ImageMasterAsset::reloadVersions()
{
    const QList<DbID> versions = CatalogTables::instance().versionTable.versionsForMaster(dbId());
    std::lock_guard lock(*dataLock());
    m_versions = versions;
}

void ImageMasterAsset::appendVersion(const DbID &version)
{
    if (versions().isEmpty()) // the master isn't loaded yet, and would lack the other versions
        reloadVersions();
    std::lock_guard lock(*dataLock());
    if (!m_versions.contains(version))
        m_versions.insert(std::ranges::upper_bound(m_versions, version), version);
}

void ImageMasterAsset::removeVersion(const DbID &version)
{
    std::lock_guard lock(*dataLock());
    m_versions.removeAll(version);
}

DbID ImageMasterAsset::storeVersion(VersionTableItem &version)
{
    version.masterID = dbId();
    if (CatalogTables::instance().versionTable.addItem(version, dbId().db))
        return version.id;
    qDebug() << "Failed to create version for master: " << dbId();
    return {};
}

BString ImageMasterAsset::newVersionName(const BString &fileName, const QList<DbID> &others)
{
    static const QRegularExpression numbered(QStringLiteral("_v([0-9]+)$"));
    const QFileInfo file(fileName);
    int highest = 0;
    for (const DbID &id : others) {
        VersionTableItem other;
        other.id = id;
        CatalogTables::instance().versionTable.getItem(other);
        highest = std::max(highest, numbered.match(other.name).captured(1).toInt());
    }
    return others.isEmpty() ? file.fileName()
                            : QStringLiteral("%1_v%2").arg(file.completeBaseName()).arg((highest ? highest : int(others.size())) + 1);
}

DbID ImageMasterAsset::createVersion(const DbID &settings, const DbID &importSettings)
{
    VersionTableItem version;
    version.settingID = settings;
    version.importSettingID = importSettings;
    version.uuid = BUuid::createUuid().toString();
    version.name = newVersionName(fileName(), versions());
    return storeVersion(version);
}

static VersionTableItem versionWith(const Settings &values, const QString &name, const QString &sortDate)
{
    VersionTableItem version;
    version.name = name;
    version.sortdate = sortDate;
    if (const SettingsLayer *main = values.mainLayer(); main && main->options) {
        version.rating = main->options->get(Options::rating);
        version.label = main->options->get(Options::label);
        version.tag = main->options->get(Options::tag);
    }
    return version;
}

DbID ImageMasterAsset::addVersion(const QString &name, const Settings &values, const QString &sortDate)
{
    VersionTableItem version = versionWith(values, name, sortDate);
    version.masterID = dbId();
    QMultiMap<int, NewSettingsItem> settings;
    values.toSettingsItems(settings, {}, true, nullptr);
    if (!addVersionRows(version, settings, dbId().db))
        return {};
    appendVersion(version.id);
    return version.id;
}

DbID ImageMasterAsset::addVersion(const DbID &settings, const DbID &importSettings, const QString &name, const Settings &values,
                                  const QString &sortDate)
{
    VersionTableItem version = versionWith(values, name, sortDate);
    version.settingID = settings;
    version.importSettingID = importSettings;
    version.uuid = BUuid::createUuid().toString();
    if (name.isEmpty())
        version.name = version.uuid;
    const DbID id = storeVersion(version);
    if (id.isValid())
        appendVersion(id);
    return id;
}

DbID ImageMasterAsset::addVersion(const DbID &settings, const DbID &importSettings, const QFileInfo &file, const Settings &values,
                                  const QString &sortDate)
{
    const qsizetype count = versions().size();
    const QString name = count == 0
        ? file.fileName()
        : QStringLiteral("%1_v%2").arg(file.completeBaseName()).arg(count + 1) + file.fileName().mid(file.completeBaseName().size());
    return addVersion(settings, importSettings, name, values, sortDate);
}

void ImageMasterAsset::dissociate()
{
    m_dissociated = true;
    releaseName();
    masterAllocator()->reid(this, {path().db, 0}); // after a rollback, another photo gets this id
    {
        std::lock_guard list(*waitList());
        std::lock_guard lock(*dataLock());
        m_item = {};
        setDirty(false);
    }
    allocator()->untouchAsset(this);
}

// --- Changes of the file

void ImageMasterAsset::followRow()
{
    const MasterFileTableItem row = CatalogTables::instance().masterFileTable.getItem(dbId());
    if (!row.id.isValid())
        return releaseName();
    if (fileName() == row.filename && path() == row.path.id)
        return;
    rekey(row.filename, row.path.id);
    if (const AssetPtr<CameraReaderAsset> reader = m_children.existing<CameraReaderAsset>())
        reader->runInline(); // the reader opens the file by its path
    fileExistsHint(true); // a thread may have looked for the file while it was moved, and missed it
    sendAssetChanged();
    followRow(); // the row may have changed meanwhile
}

void ImageMasterAsset::followFile(bool isBack)
{
    if (const AssetPtr<CameraReaderAsset> reader = m_children.existing<CameraReaderAsset>())
        reader->followFile();
    if (!isBack)
        return;
    for (const DbID &id : versions()) // their pictures may have waited for the file
        if (const AssetPtr<VersionAsset> version = VersionAllocator::instance()->livingAsset(id); version && version->isDirty())
            PreviewRequestor::instance()->addVersion(version);
}

void ImageMasterAsset::forgetPicture()
{
    m_children.forget<RawDataAsset>();
    m_children.forget<UnCompressedRawDataAsset>();
    m_children.forget<OriginalPreviewAsset>();
}

bool ImageMasterAsset::refresh()
{
    const BString path = filePathName();
    // Before reading, so that a change meanwhile counts as another one
    const QDateTime date = MasterFileTable::readFileDate(path);
    const AssetPtr<CameraReaderAsset> reader = cameraReaderAsset();
    if (!date.isValid() || !reader->runInline(true))
        return false;
    exifAsset()->runInline();
    originalThumbAsset()->runInline(true);
    forgetPicture();
    const bool isUpdated = updateProperties();
    for (const DbID &id : versions()) { // also those that aren't shown, as their stored pictures are outdated
        if (const AssetPtr<VersionAsset> version{VersionAllocator::instance()->findAsset(id)}) {
            version->photoChanged();
            version->notePicturesDue();
        }
    }
    // Last, because the file no longer counts as changed when the new date is stored
    const BSqlQuery turn(dbId().db, true); // before the row is read, as the photo may be getting another name
    MasterFileTable &files = CatalogTables::instance().masterFileTable;
    MasterFileTableItem file = files.getItem(dbId());
    file.setFileDate(date);
    return isUpdated && files.updateItem(file);
}

void ImageMasterAsset::photoChanged()
{
    for (const DbID &id : versions())
        if (const AssetPtr<VersionAsset> version = VersionAllocator::instance()->livingAsset(id))
            version->photoChanged();
}
