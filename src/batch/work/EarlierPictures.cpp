#include "batch/work/EarlierPictures.h"

#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileUtils.h"
#include "metadata/ExifList.h"
#include "metadata/write/ProgramName.h"

#include <QDir>
#include <QRegularExpression>

/// Returns the cached value. If there is none, calls read() without holding the lock.
template <class Value> static Value readOnce(std::mutex &lock, QHash<QString, Value> &known, const QString &key, Value (*read)(const QString &))
{
    {
        const std::lock_guard guard(lock);
        if (const auto found = known.constFind(key); found != known.cend())
            return *found;
    }
    const Value value = read(key);
    const std::lock_guard guard(lock);
    return *known.insert(key, value);
}

QStringList EarlierPictures::files(const QString &folder)
{
    return readOnce<QStringList>(m_lock, m_files, folder, [](const QString &path) {
        QStringList names = QDir(path).entryList(QDir::Files, QDir::NoSort);
        names.sort();
        return names;
    });
}

QStringList EarlierPictures::called(const QString &wanted)
{
    const QFileInfo file(wanted);
    const QStringList names = files(file.path());
    const QString start = file.completeBaseName() + u'_', end = u'.' + file.suffix();
    QStringList found;
    if (std::ranges::binary_search(names, file.fileName()))
        found += wanted;
    for (auto name = std::ranges::lower_bound(names, start); name != names.end() && name->startsWith(start); ++name)
        if (name->endsWith(end) && QStringView(*name).sliced(start.size()).chopped(end.size()).toInt() > 0)
            found += file.path() + u'/' + *name;
    return found;
}

HiddenName EarlierPictures::hiddenName(const QString &picture)
{
    return readOnce<HiddenName>(m_lock, m_hiddenNames, picture, [](const QString &path) { return HiddenName(hiddenNameIn(path)); });
}

QList<DbID> EarlierPictures::photosWith(const QString &pixels)
{
    std::unique_lock guard(m_lock);
    if (!m_photos) {
        guard.unlock();
        const auto photos = std::make_shared<const QMultiHash<QString, DbID>>(SharedPhotos::byPixels());
        guard.lock();
        m_photos = photos;
    }
    return m_photos->values(pixels);
}

// --- Owners

/// Returns the numbers by which pictures identify the photo's versions: their creation times. Versions that earlier
/// builds copied together with their photo have none, so their positions are used.
static QMap<DbID, qint64> versionNumbers(const ImageMasterAsset &photo)
{
    QMap<DbID, qint64> numbers;
    for (const auto &[version, birth] : versionsByBirth(photo))
        numbers.insert(version, birth ? birth : numbers.size());
    return numbers;
}

static HiddenName hiddenNameOf(const VersionAsset &version, const QString &format)
{
    const AssetPtr<ImageMasterAsset> photo = version.imageMaster();
    const std::shared_ptr<const ExifList> exif = photo->exifAsset()->exifList();
    return {exif ? shotOf(*exif) : Shot(), photo->filePathName(), versionNumbers(*photo).value(version.dbId()), format};
}

PictureOwner::PictureOwner(const AssetPtr<VersionAsset> &version, const QString &format)
    : m_version(version), m_hiddenName(hiddenNameOf(*version, format)), m_naming(namingOf(format)),
      m_name(QFileInfo(m_naming == ByVersion ? version->name() : version->filePathName()).completeBaseName())
{
}

PictureOwner::Naming PictureOwner::namingOf(const QString &format)
{
    static const QRegularExpression file(QStringLiteral("\\[[<>]?oname\\]"), QRegularExpression::CaseInsensitiveOption);
    static const QRegularExpression version(QStringLiteral("\\[[<>]?vname\\]"), QRegularExpression::CaseInsensitiveOption);
    if (format.isEmpty())
        return ByVersion;
    if (!format.contains(u'[') || Rename::counts(format))
        return Counted;
    return format.contains(version) ? ByVersion : format.contains(file) ? ByFile : Otherwise;
}

/// Compares the picture's photo with this one. Also recognises copies and deleted photos, by their rows in the catalogs.
ShotMatch PictureOwner::compare(EarlierPictures &earlier, const HiddenName &name) const
{
    const ShotMatch match = comparePhotos(name, m_hiddenName);
    const bool hasSamePixels = name.pixels == m_hiddenName.pixels;
    if (match != ShotMatch::Same || name.pixels.isEmpty() || (hasSamePixels && name.path == m_hiddenName.path))
        return match;
    // A copy in a catalog may have other edits. Browsed folders don't count: a card may still be connected after its
    // photos were copied
    const auto isCopy = [&](const DbID &photo) {
        return photo.db != DbManager::s_tmpDb && ifAtHand([&] {
            const QString file = CatalogTables::instance().masterFileTable.getItem(photo).filePath();
            return HiddenName::pathChecksum(file) == name.path && QFileInfo::exists(file) && !isSameFile(file, m_version->filePathName());
        });
    };
    // Otherwise, the photo was retouched, or it has the path of a deleted one
    const auto isDeleted = [&](const DbID &photo) { return SharedPhotos::useOfName(photo, m_name, m_naming == ByVersion) == SharedPhotos::NameUse::Deleted; };
    const QList<DbID> photos = earlier.photosWith(name.pixels);
    if (hasSamePixels)
        return std::ranges::any_of(photos, isCopy) ? ShotMatch::Another : match;
    return std::ranges::any_of(photos, isDeleted) ? ShotMatch::Unknown : match;
}

QStringList PictureOwner::pictures(EarlierPictures &earlier, const QString &wanted) const
{
    QStringList own = earlier.called(wanted);
    own.removeIf([&](const QString &picture) {
        const HiddenName name = earlier.hiddenName(picture);
        // The number may be from another template, such as "[oname]_800" for a smaller size
        const bool isOfTemplate = picture == wanted || name.format == m_hiddenName.format;
        return !isOfTemplate || name.version != m_hiddenName.version || compare(earlier, name) != ShotMatch::Same;
    });
    std::ranges::sort(own, {}, [&](const QString &picture) { // others may be from before the photo was retouched
        return std::tuple(earlier.hiddenName(picture).pixels != m_hiddenName.pixels, picture.size(), picture);
    });
    return own;
}

bool PictureOwner::isOfAnother(EarlierPictures &earlier, const QString &picture, const QString &wanted) const
{
    const HiddenName other = earlier.hiddenName(picture);
    if (m_naming == Counted || other.path.isEmpty()) // pictures from early builds don't identify their photo
        return false;
    const ShotMatch match = compare(earlier, other);
    const auto isOther = [&other](qint64 number) { return HiddenName::versionChecksum(number) == other.version; };
    if (match == ShotMatch::Same && (other.version == m_hiddenName.version || std::ranges::none_of(versionNumbers(*m_version->imageMaster()), isOther)))
        return false;
    if (m_naming == Otherwise || other.pixels == m_hiddenName.pixels)
        return true;
    // A photo that is in no open catalog may still have its name
    const QList<DbID> photos = earlier.photosWith(other.pixels);
    bool isRenamed = false;
    for (const DbID &photo : photos) {
        const SharedPhotos::NameUse use = SharedPhotos::useOfName(photo, m_name, m_naming == ByVersion);
        if (use == SharedPhotos::NameUse::Kept)
            return true;
        isRenamed |= use == SharedPhotos::NameUse::Renamed;
    }
    // If the other photo was renamed since, its next picture gets another name, so that this one can be replaced
    if (isRenamed && match != ShotMatch::Another)
        return false;
    // But cameras reuse names, and the picture may be all that is left of a deleted photo. So it is only replaced if
    // photos were renumbered
    return photos.isEmpty() || !wasRenamed(earlier, wanted);
}

/// True if the folder contains a picture of this version that got another name from the same template.
bool PictureOwner::wasRenamed(EarlierPictures &earlier, const QString &wanted) const
{
    const QFileInfo file(wanted);
    const QStringList names = earlier.files(file.path()), current = earlier.called(wanted);
    return !m_hiddenName.pixels.isEmpty() && std::ranges::any_of(names, [&](const QString &name) {
        const QString picture = file.path() + u'/' + name;
        if (!name.endsWith(u'.' + file.suffix()) || current.contains(picture))
            return false;
        const HiddenName other = earlier.hiddenName(picture);
        return other.pixels == m_hiddenName.pixels && other.version == m_hiddenName.version && other.format == m_hiddenName.format
            && compare(earlier, other) == ShotMatch::Same;
    });
}
