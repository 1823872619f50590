#include "Asset/source/CameraReaderAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/tables/CatalogTables.h"
#include "metadata/ExifList.h"
#include "tasks/assets/EndRun.h"

#include <QFileInfo>

CameraReaderAsset::CameraReaderAsset(ImageMasterAsset *master) : IoAsset(BaseAssetPtr(master), s_allocator) {}

AssetPtr<ImageMasterAsset> CameraReaderAsset::imageMaster() const { return AssetPtr<ImageMasterAsset>(parentAsset()); }

std::shared_ptr<const CameraReader> CameraReaderAsset::cameraReader() const
{
    std::lock_guard lock(m_lock);
    return m_reader;
}

std::shared_ptr<const ExifList> CameraReaderAsset::exifList() const
{
    std::lock_guard lock(m_lock);
    return m_exif;
}

std::optional<FileCamera::Kind> CameraReaderAsset::camera()
{
    const std::shared_ptr<const CameraReader> reader = cameraReader();
    return reader ? std::optional(Kind{reader->isRAW(), cameraFileText(reader->make(), reader->model())}) : std::nullopt;
}

TMReturnStatus CameraReaderAsset::run()
{
    AutoUser user;
    imageMaster()->need(user);
    if (!valid() && !runInline())
        return endRun(this, 1);
    touch();
    return endRun(this);
}

static std::unique_ptr<CameraReader> makeReader(const BString &qualName, const BString &path)
{
    if (!qualName.isEmpty()) {
        if (std::unique_ptr<CameraReader> reader = CameraReaderFactory::createCameraReaderFromQualName(qualName)) {
            reader->setFileName(path);
            return reader;
        }
    }
    return CameraReaderFactory::createCameraReader(path);
}

/// Reads the metadata from the catalog. `complete` becomes true if it has all fields that catalogs store today.
static std::shared_ptr<ExifList> storedMetadata(const DbID &row, bool *complete)
{
    const QString text = row.isValid() ? CatalogTables::instance().exifTable.getExif(row) : QString();
    auto list = std::make_shared<ExifList>();
    if (text.isEmpty() || !list->decodeXMP(text))
        return nullptr;
    *complete = list->contains(ExifFields::fileType);
    return list;
}

std::unique_ptr<ExifList> CameraReaderAsset::readMetadata(CameraReader &reader)
{
    std::unique_ptr<ExifList> list = reader.readExif();
    if (list) {
        list->set(ExifFields::bitsPerSample, reader.bitDepth());
        list->set(ExifFields::fileType, reader.fileType());
        list->set(ExifFields::pixelCheck, reader.pixelCheck());
    }
    return list;
}

static QDateTime readableDate(const QString &path) { return QFileInfo(path).isReadable() ? MasterFileTable::readFileDate(path) : QDateTime(); }

bool CameraReaderAsset::runInline(bool anew)
{
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    const MasterTableItem row = master->item();
    const BString path = master->filePathName();
    std::shared_ptr<CameraReader> reader = path.isEmpty() ? nullptr : makeReader(row.camera, path);
    if (!reader) {
        qDebug().noquote() << "No camera reader knows" << path;
        return false;
    }
    const QDateTime date = readableDate(path); // before reading, as a missing file may become available meanwhile
    bool isStored = false, isRead = true;
    std::shared_ptr<ExifList> exif = anew ? nullptr : storedMetadata(row.exifID, &isStored);
    if (exif && isStored) {
        isRead = reader->parseMaker(exif.get()) == 0; // otherwise, the metadata is known anyway
    } else if (std::shared_ptr<ExifList> read = readMetadata(*reader)) {
        exif = std::move(read);
    } else {
        isStored = true; // the catalog can't get more than the old metadata now
        isRead = false;
    }
    master->fileExistsHint(QFileInfo::exists(path));
    if (!exif)
        return false;
    reader->setupFromExif(exif.get());
    {
        std::lock_guard lock(m_lock);
        m_reader = std::move(reader);
        m_exif = std::move(exif);
        m_fileDate = isRead ? date : QDateTime(); // followFile() tries again
    }
    if (master->filePathName() != path) // renamed meanwhile
        return runInline(anew);
    if (row.id.isValid() && master->mipSize(0).isEmpty()) // possible in a catalog from another person
        master->correctSize(cameraReader()->pictureSize());
    if (!isStored && row.id.isValid())
        store();
    return true;
}

void CameraReaderAsset::followFile()
{
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    const BString path = master->filePathName();
    const QDateTime date = readableDate(path);
    QDateTime known;
    {
        std::lock_guard lock(m_lock);
        known = m_fileDate;
        if (!date.isValid() || !m_reader || (known == date && m_reader->fileName() == path))
            return;
    }
    // The reader needs its own file to return size and colours
    if (!runInline())
        return;
    {
        std::lock_guard lock(m_lock);
        if (m_fileDate == known) // the file was only moved, or still can't be read
            return;
    }
    if (known.isValid())
        master->forgetPicture();
    master->photoChanged();
}

void CameraReaderAsset::store()
{
    const AssetPtr<ImageMasterAsset> master = imageMaster();
    const DbIndex db = master->dbId().db;
    ExifTable &table = CatalogTables::instance().exifTable;
    BSqlQuery(db, true).inTransaction([&] { // first, as another thread may be storing them now
        const QString text = exifList()->encodeXMP();
        if (text.isEmpty()) // an empty text would count as complete metadata
            return false;
        const DbID known = master->item().exifID;
        if (known.isValid() && table.isExifValid(known) && table.updateExif(known, text))
            return true;
        const DbID added = table.addExif(text, db);
        if (!added.isValid())
            return false;
        master->changeItem([&](MasterTableItem &item) { item.exifID = added; });
        return master->update();
    });
}
