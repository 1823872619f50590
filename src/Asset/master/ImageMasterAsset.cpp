#include "Asset/master/ImageMasterAsset.h"

#include "Asset/container/PathAsset.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "core/values/BUuid.h"
#include "tasks/assets/EndRun.h"

#include <QDir>
#include <QFileInfo>

Allocator *ImageMasterAsset::s_allocator = nullptr;

ImageMasterAsset::ImageMasterAsset(const BString &fileName, const DbID &folder) : IoAsset({}, s_allocator)
{
    setFileName(fileName);
    setPath(folder);
    setDbId({folder.db, 0});
}

ImageMasterAsset::~ImageMasterAsset() = default;

ImageMasterAllocator *ImageMasterAsset::masterAllocator() const { return static_cast<ImageMasterAllocator *>(allocator()); }

QString ImageMasterAsset::caption() { return QStringLiteral("ImageMaster ") + fileName(); }

bool ImageMasterAsset::valid()
{
    std::lock_guard lock(*dataLock());
    return m_item.id.isValid();
}

TMReturnStatus ImageMasterAsset::run()
{
    const bool wasAway = valid() && !m_fileExists;
    m_looksAgain = false;
    AutoUser user;
    if (const AssetPtr<PathAsset> folder = pathAsset())
        folder->need(user);
    if (!runInline()) {
        qDebug().noquote() << "ImageMasterAsset::run() - runInline returned an error for" << fileName();
        return endRun(this, 1);
    }
    followFile(wasAway && m_fileExists);
    queueOutdatedSidecar();
    touch();
    std::unique_lock list(*waitList()); // fileExistsHint() either comes before this run ends, or starts the next one
    if (m_looksAgain)
        return TMReturnStatus::Requeue;
    return endRun(list);
}

/// Returns the photo's row. Empty if the photo was removed: only an import, or an undo of the removal, restores it.
static MasterTableItem livingRow(const DbID &id)
{
    const CatalogTables &tables = CatalogTables::instance();
    return tables.masterFileTable.getItem(id).id.isValid() ? tables.masterTable.getItem(id) : MasterTableItem();
}

bool ImageMasterAsset::runInline()
{
    const AssetPtr<PathAsset> folder = pathAsset();
    if (!folder || m_dissociated)
        return false;
    const MasterTableItem row = dbId().isValid() ? livingRow(dbId())
                                                 : CatalogTables::instance().masterTable.getItemOrAdd(fileName(), folder->getPath(), {}, path(), {});
    if (!row.id.isValid())
        return false;
    if (dbId() != row.id)
        masterAllocator()->reid(this, row.id);
    // Before the row makes the master valid, as other threads then read the versions
    if (versions().isEmpty())
        reloadVersions();
    const bool exists = QFileInfo::exists(filePathName()), isNews = m_fileExists.exchange(exists) != exists;
    {
        std::lock_guard lock(*dataLock());
        if (isDirty() && m_item.id == row.id) {
            // Changes that still have to be written are newer than the row
            m_item.reference = row.reference;
            if (!m_item.masterVersionHID.isValid())
                m_item.masterVersionHID = row.masterVersionHID;
        } else {
            m_item = row;
        }
    }
    if (isNews)
        sendAssetChanged();
    return true;
}

// --- The file

BString ImageMasterAsset::filePathName() const
{
    const AssetPtr<PathAsset> folder = const_cast<ImageMasterAsset *>(this)->pathAsset();
    return folder ? BString(QFileInfo(QDir(folder->folder()), fileName()).absoluteFilePath()) : BString();
}

void ImageMasterAsset::fileExistsHint(bool exists)
{
    if (exists == m_fileExists)
        return;
    m_looksAgain = true; // also if a run has just checked, but hasn't ended yet
    redispatchIfNotActive()->unlock();
}

bool ImageMasterAsset::isStale(bool ignoreSidecar) const
{
    const MasterFileTableItem file = CatalogTables::instance().masterFileTable.getItem(dbId());
    if (!file.id.isValid())
        return false;
    const BString path = filePathName();
    return !MasterFileTable::isSameDate(file.fileDate, MasterFileTable::readFileDate(path))
        || (!ignoreSidecar && !MasterFileTable::isSameDate(file.xmpDate, MasterFileTable::readXmpDate(path)));
}

void ImageMasterAsset::rekey(const BString &fileName, const DbID &folder) { masterAllocator()->rekey(this, fileName, folder); }

void ImageMasterAsset::releaseName() { rekey(BUuid::createUuid().toString() + QLatin1String(".aside"), path()); }

BString ImageMasterAsset::pathFromID(const DbID &master)
{
    const CatalogTables &tables = CatalogTables::instance();
    return tables.pathTable.getNameRecursive(tables.masterFileTable.getItem(master).path.id);
}

// --- Its row

MasterTableItem ImageMasterAsset::item() const
{
    std::lock_guard lock(*dataLock());
    return m_item;
}

QSize ImageMasterAsset::mipSize(int mip) const
{
    const MasterTableItem row = item();
    const auto reduced = [mip](unsigned size) { return mip > 0 ? int((size + (1ULL << (mip - 1))) >> mip) : int(size); };
    return {reduced(row.fileWidth), reduced(row.fileHeight)};
}

bool ImageMasterAsset::update()
{
    // First, because if two threads store the row, the later one must write the newer state
    const BSqlQuery turn(dbId().db, true);
    MasterTableItem row = item();
    return CatalogTables::instance().masterTable.updateItem(row);
}
