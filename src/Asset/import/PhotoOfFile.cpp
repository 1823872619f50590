#include "Asset/import/PhotoOfFile.h"

#include "Asset/container/PathAllocator.h"
#include "Asset/removal/PhotosAside.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/source/CameraReaderAsset.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"
#include "metadata/ExifList.h"
#include "metadata/write/ProgramName.h"
#include "options/texts/BModulator.h"

#include <QFileInfo>

namespace {

struct Candidate
{
    DbID master;
    bool isShown;
    BString fileDate;
};

}

static Shot storedShot(const QString &packet)
{
    ExifList exif;
    return exif.decodeXMP(packet) ? shotOf(exif) : Shot();
}

static Shot storedShot(const MasterTableItem &master) { return storedShot(CatalogTables::instance().exifTable.getExif(master.exifID)); }

ShotTimes timesOfShot(const DbID &photo)
{
    ExifList exif;
    exif.decodeXMP(CatalogTables::instance().exifTable.getExif(CatalogTables::instance().masterTable.getItem(photo).exifID));
    const auto date = [&exif](const ExifField<QString> &field) { return BModulator().exifToSQLDate(exif.get(field), {}); };
    return {shotOf(exif).taken, date(ExifFields::digitizedDateTime), date(ExifFields::dateTime)};
}

static Shot storedShot(const DbID &photo) { return storedShot(CatalogTables::instance().masterTable.getItem(photo)); }

QString nameOfShot(const DbID &photo) { return nameOf(storedShot(photo)); }

/// True if the file contains the picture that the catalog has stored, which may be any of the embedded ones.
static bool hasPicture(const CameraReader &file, const QByteArray &stored)
{
    return !stored.isEmpty() && std::ranges::any_of(std::array{&CameraReader::extractStoredThumb, &CameraReader::extractJpegThumb, &CameraReader::extractJpegPreview},
                                                    [&](auto extract) {
                                                        QByteArray picture;
                                                        return (file.*extract)(picture) && picture == stored;
                                                    });
}

/// comparePhotos() for the photo in the catalog and a file. A file with the stored thumbnail is never another photo.
static ShotMatch compareWithStored(const DbID &photo, const Shot &shot, const CameraReader &file, bool isUnchanged)
{
    const MasterTableItem master = CatalogTables::instance().masterTable.getItem(photo);
    const ShotMatch found = comparePhotos(storedShot(master), shot);
    // Scans have neither camera nor time. An editor may have changed one, but not in a write-protected folder
    const bool canBeEdited = isUnchanged || QFileInfo(QFileInfo(file.fileName()).path()).isWritable();
    if (found == ShotMatch::Same || (found == ShotMatch::Unknown && canBeEdited))
        return found;
    const bool hasItsPicture = hasPicture(file, CatalogTables::instance().thumbTable.getThumb(master.thumbID));
    return !hasItsPicture ? ShotMatch::Another : found == ShotMatch::Unknown ? found : ShotMatch::Same;
}

static std::unique_ptr<CameraReader> readFile(const QString &file, Shot &shot)
{
    std::unique_ptr<CameraReader> reader = CameraReaderFactory::createCameraReader(file);
    const std::unique_ptr<ExifList> exif = reader ? CameraReaderAsset::readMetadata(*reader) : nullptr;
    if (!exif)
        return nullptr;
    reader->setupFromExif(exif.get());
    shot = shotOf(*exif);
    return reader;
}

/// Returns the shot from the catalog, if it shows the file. Needs only one query, as thousands may be compared.
static Shot storedShot(const QFileInfo &file, DbIndex catalog)
{
    for (const DbID &folder : PathAllocator::instance()->knownFolders(file.path(), catalog)) {
        BSqlQuery query(catalog, false);
        query.exec(QStringLiteral("SELECT e.exif FROM MasterFile f JOIN Master m ON m.id = f.id AND m.remove = 0 JOIN Exif e ON e.id = m.exifID AND e.remove = 0 "
                                  "WHERE f.pathID = ? AND f.filename = ? AND f.remove = 0 AND EXISTS (SELECT 1 FROM Version v WHERE v.masterID = f.id AND v.remove = 0)"),
                   {folder.id, file.fileName()});
        if (query.next())
            return storedShot(query.text(0));
    }
    return {};
}

ShotMatch compareShots(const QString &photo, const QString &other, const QList<DbIndex> &catalogs)
{
    const auto shotAt = [&catalogs](const QString &file) {
        Shot shot;
        for (const DbIndex catalog : catalogs)
            if (shot.taken.isEmpty())
                shot = storedShot(QFileInfo(file), catalog);
        if (shot.taken.isEmpty())
            readFile(file, shot);
        return shot;
    };
    // An empty camera is unknown, and matches any. Old raw files leave out the maker, as in "Canon PowerShot G2"
    const Shot one = shotAt(photo), two = shotAt(other);
    const bool isOneCamera = one.camera.endsWith(two.camera) || two.camera.endsWith(one.camera);
    const bool isOneFraction = haveOneFraction(one, two);
    // In UTC, as local time skips an hour in spring
    const QDateTime first = QDateTime::fromString(one.taken + u'Z', Qt::ISODate), second = QDateTime::fromString(two.taken + u'Z', Qt::ISODate);
    if (!first.isValid() || !second.isValid())
        return isOneCamera ? ShotMatch::Unknown : ShotMatch::Another;
    if (isOneFraction && first == second)
        return isOneCamera ? ShotMatch::Same : ShotMatch::Unknown; // the JPEG may contain another model name
    // Some cameras write the JPEG a second after the raw file
    const bool isMuchLater = !isOneFraction || std::abs(first.secsTo(second)) > 2;
    // Developed pictures contain the time as corrected by the user
    const bool mayBeCorrected = isMadeByProgram(photo) || isMadeByProgram(other);
    return (isOneCamera && !isMuchLater) || mayBeCorrected ? ShotMatch::Unknown : ShotMatch::Another;
}

bool haveSamePixels(const QString &photo, const QString &edited)
{
    Shot one, two;
    const std::unique_ptr<CameraReader> original = readFile(photo, one), copy = readFile(edited, two);
    if (!original || !copy)
        return false;
    // Compares all pixels, as only a part may have been retouched
    return isRawFileName(photo) ? copy->hasPixelsOf(*original) : one.pixels == two.pixels && pixelChecksum(photo) == pixelChecksum(edited);
}

bool hasItsFile(const MasterFileTableItem &photo, const QString &file)
{
    // A catalog from another person may contain the path of any file of the user's
    if (!isImageFileName(file))
        return false;
    const QDateTime date = MasterFileTable::readFileDate(file);
    if (!date.isValid() || MasterFileTable::isSameDate(photo.fileDate, date))
        return date.isValid();
    Shot shot;
    const std::unique_ptr<CameraReader> reader = readFile(file, shot);
    return !reader || compareWithStored(photo.id, shot, *reader, false) != ShotMatch::Another;
}

bool isReplaced(const MasterFileTableItem &photo, const QString &file) { return QFileInfo::exists(file) && !hasItsFile(photo, file); }

/// Returns the photos that the catalog has with this name, beginning with the one that is shown.
static QList<Candidate> candidatesFor(const DbID &folder, const QString &name)
{
    BSqlQuery query(folder.db, false);
    query.exec(QStringLiteral("SELECT id, remove, fileDate FROM MasterFile f WHERE pathId = ? AND filename = ? AND remove <= 0 AND EXISTS "
                              "(SELECT 1 FROM Version v WHERE v.masterID = f.id AND v.remove = 0) ORDER BY remove DESC, id DESC"),
               {folder.id, name});
    QList<Candidate> candidates;
    while (query.next())
        candidates += {{folder.db, query.number(0)}, query.value(1).toInt() == 0, query.text(2)};
    return candidates;
}

bool hasSidecarOfAnother(const DbID &photo, const QString &file)
{
    const std::optional<MasterSidecar> sidecar = MasterSidecar::of(file);
    return sidecar && sidecar->isOfAnother(nameOfShot(photo));
}

/// Does the work of photoOfFile() for one row of the file's folder.
static DbID photoIn(const DbID &folder, const QString &file, QList<DbID> *replaced)
{
    const QList<Candidate> candidates = candidatesFor(folder, QFileInfo(file).fileName());
    const QDateTime fileDate = MasterFileTable::readFileDate(file);
    const auto isUnchanged = [&](const Candidate &candidate) { return MasterFileTable::isSameDate(candidate.fileDate, fileDate); };
    // Two photos with the same name are shown if an undo has restored one after the other had taken over the name
    const auto setOthersAside = [&](const DbID &photo) {
        QList<DbID> others;
        for (const Candidate &candidate : candidates)
            if (candidate.isShown && candidate.master != photo)
                others += candidate.master;
        if (replaced && !photo.isValid())
            *replaced += std::exchange(others, {});
        return PhotosAside::setAside(others);
    };
    const DbID shown = !candidates.isEmpty() && candidates.first().isShown ? candidates.first().master : DbID();
    const auto isKnown = [&](const Candidate &candidate) { return candidate.isShown && isUnchanged(candidate); };
    // If there are several, only the content can tell, as two cameras may have taken their photos at the same time
    if (std::ranges::count_if(candidates, isKnown) == 1) {
        const DbID known = std::ranges::find_if(candidates, isKnown)->master;
        if (!hasSidecarOfAnother(known, file)) // otherwise, it may be another photo of a burst
            return setOthersAside(known) ? known : shown;
    }
    Shot shot;
    const std::unique_ptr<CameraReader> reader = candidates.isEmpty() ? nullptr : readFile(file, shot);
    if (!reader)
        return shown; // the next function that reads the file reports the error
    for (const Candidate &candidate : candidates) {
        const ShotMatch found = compareWithStored(candidate.master, shot, *reader, isUnchanged(candidate));
        if (candidate.isShown) {
            if (found != ShotMatch::Another)
                return setOthersAside(candidate.master) ? candidate.master : shown;
        } else if (found == ShotMatch::Same || (found == ShotMatch::Unknown && isUnchanged(candidate))) {
            return setOthersAside(candidate.master) && PhotosAside::bringBack(candidate.master) ? candidate.master : shown;
        }
    }
    return setOthersAside({}) ? DbID() : shown;
}

static bool isUpToDate(const DbID &photo, const QString &file)
{
    const MasterFileTableItem known = CatalogTables::instance().masterFileTable.getItem(photo);
    return MasterFileTable::isSameDate(known.fileDate, MasterFileTable::readFileDate(file)) && MasterFileTable::isSameDate(known.xmpDate, MasterFileTable::readXmpDate(file));
}

/// If two folders with copies of a photo were merged, both of its photos stay, and each import updates one of them.
DbID photoOfFile(DbIndex catalog, const QString &file, QList<DbID> *replaced)
{
    DbID photo;
    for (const DbID &folder : PathAllocator::instance()->knownFolders(QFileInfo(file).path(), catalog))
        if (const DbID found = photoIn(folder, file, replaced); found.isValid() && (!photo.isValid() || isUpToDate(photo, file)))
            photo = found;
    return photo;
}

void leaveBrowser(const QStringList &files)
{
    QList<DbID> gone;
    for (const QString &path : files)
        if (const QFileInfo file(path); !file.exists() && (file.isSymLink() || isKnownMissing(path)))
            for (const DbID &folder : PathAllocator::instance()->knownFolders(file.path(), DbManager::s_tmpDb))
                for (const Candidate &candidate : candidatesFor(folder, file.fileName()))
                    if (candidate.isShown)
                        gone += candidate.master;
    PhotosAside::setAside(gone);
}
