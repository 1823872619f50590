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
    return readOnce<QStringList>(m_lock, m_files, folder, [](const QString &path) { return QDir(path).entryList(QDir::Files); });
}

QStringList EarlierPictures::called(const QString &wanted)
{
    const QFileInfo file(wanted);
    const QString start = file.completeBaseName() + u'_', end = u'.' + file.suffix();
    QStringList found;
    for (const QString &name : files(file.path()))
        if (name == file.fileName() || (name.startsWith(start) && name.endsWith(end) && QStringView(name).sliced(start.size()).chopped(end.size()).toInt() > 0))
            found += file.path() + u'/' + name;
    return found;
}

/// Returns the key for the first text: the ID of the version's catalog, which no picture contains.
static QString keyOf(DbIndex catalog) { return DbManager::instance()->guid(catalog).toString(); }

/// Parses the decrypted first text. If it is empty, keeps the second text, which nameIn() may decrypt.
static HiddenName parsed(const QString &opened, const QString &sealed)
{
    const QStringList parts = opened.split(u'|');
    return {parts.value(0), parts.value(1), parts.value(2), parts.value(3), parts.value(4), opened.isEmpty() ? sealed : QString()};
}

HiddenName EarlierPictures::hiddenName(const QString &picture)
{
    return readOnce<HiddenName>(m_lock, m_hiddenNames, picture, [](const QString &path) {
        const QStringList texts = hiddenNameIn(path).split(u'|');
        QString name;
        for (const DbIndex catalog : SharedPhotos::openCatalogs())
            if (name.isEmpty())
                name = opened(texts.value(1), keyOf(catalog));
        return parsed(name, texts.last());
    });
}

bool EarlierPictures::rename(const QString &picture, const QString &to)
{
    const QString aside = to + u'~'; // not all disks can exchange two files at once
    const bool isExchange = QFileInfo::exists(to);
    if (isExchange && !QFile::rename(to, aside))
        return false;
    const bool isRenamed = QFile::rename(picture, to);
    if (isExchange)
        QFile::rename(aside, isRenamed ? picture : to);
    if (!isRenamed)
        return false;
    const std::lock_guard guard(m_lock);
    const HiddenName known = m_hiddenNames.take(picture);
    m_hiddenNames.insert(picture, m_hiddenNames.value(to));
    m_hiddenNames.insert(to, known);
    const QFileInfo file(to);
    if (QStringList &names = m_files[file.path()]; !names.contains(file.fileName()))
        names += file.fileName();
    return true;
}

// --- Owners

static QString checksum(const QString &text) { return QString::number(qChecksum(text.toUtf8())); }

/// Identifies a version by the start of its UUID, and by its row in the catalog.
static QString idOf(const VersionTableItem &version) { return version.uuid.section(u'-', 0, 0) + u'-' + QString::number(version.id.id); }

static HiddenName hiddenNameOf(const VersionAsset &version, const QString &format)
{
    const AssetPtr<ImageMasterAsset> photo = version.imageMaster();
    const std::shared_ptr<const ExifList> exif = photo->exifAsset()->exifList();
    qint64 birth = 0;
    for (const auto &[id, time] : versionsByBirth(*photo))
        birth = id == version.dbId() ? time : birth;
    return {exif ? exif->get(ExifFields::pixelCheck) : QString(), idOf(version.item()), {}, checksum(QString::number(birth)), checksum(format), {}};
}

static MasterFileTableItem fileOf(const VersionTableItem &version) { return CatalogTables::instance().masterFileTable.getItem(version.masterID); }

/// Returns the version that the picture shows. Invalid if its photo is gone, or in no open catalog.
static VersionTableItem versionOf(const HiddenName &picture)
{
    const CatalogTables &tables = CatalogTables::instance();
    VersionTableItem found;
    for (const DbIndex catalog : SharedPhotos::openCatalogs())
        ifAvailable([&] {
            VersionTableItem version;
            version.id = {catalog, picture.version.section(u'-', -1).toULongLong()};
            if (tables.versionTable.getItem(version) && idOf(version) == picture.version
                && QFileInfo::exists(fileOf(version).filePath()))
                found = version;
        });
    return found;
}

/// True if the versions have the same name, or the files of their photos do.
static bool haveOneName(const VersionTableItem &one, const VersionTableItem &other)
{
    const auto stem = [](const QString &name) { return QFileInfo(name).completeBaseName(); };
    return stem(one.name) == stem(other.name) || stem(fileOf(one).filename) == stem(fileOf(other).filename);
}

PictureOwner::Naming PictureOwner::namingOf(const QString &format)
{
    static const QRegularExpression name(QStringLiteral("\\[[<>]?[ov]name\\]"), QRegularExpression::CaseInsensitiveOption);
    if (!format.isEmpty() && (!format.contains(u'[') || Rename::counts(format)))
        return Counted;
    return format.isEmpty() || format.contains(name) ? ByName : Otherwise;
}

PictureOwner::PictureOwner(const AssetPtr<VersionAsset> &version, const QString &format)
    : m_version(version), m_own(hiddenNameOf(*version, format)), m_naming(namingOf(format))
{
}

// hiddenNameIn() recognises the text by its leading "|"
QString PictureOwner::hiddenName(const QString &picture) const
{
    const QString name = QStringList{m_own.pixels.left(8), m_own.version, checksum(QFileInfo(picture).fileName()), m_own.birth, m_own.format}.join(u'|');
    return u'|' + sealed(name, keyOf(m_version->dbId().db)) + u'|' + sealed(name, m_own.pixels);
}

HiddenName PictureOwner::nameIn(EarlierPictures &earlier, const QString &picture) const
{
    const HiddenName name = earlier.hiddenName(picture);
    return name.sealed.isEmpty() ? name : parsed(opened(name.sealed, m_own.pixels), name.sealed);
}

bool PictureOwner::owns(const HiddenName &picture) const
{
    if (picture.version == m_own.version)
        return true;
    if (picture.pixels.isEmpty() || !m_own.pixels.startsWith(picture.pixels) || picture.birth != m_own.birth)
        return false;
    // The photo may have been moved, or its file is also in another catalog. But a copy of it may have other edits
    const VersionTableItem shown = versionOf(picture);
    return !shown.id.isValid() || (shown.id.db != m_version->dbId().db && isSameFile(fileOf(shown).filePath(), m_version->imageMaster()->filePathName()));
}

QStringList PictureOwner::pictures(EarlierPictures &earlier, const QString &wanted) const
{
    QStringList own = earlier.called(wanted);
    own.removeIf([&](const QString &picture) {
        const HiddenName name = nameIn(earlier, picture);
        // The number may be from another template, such as "[oname]_800" for a smaller size
        return !owns(name) || (picture != wanted && name.format != m_own.format);
    });
    std::ranges::sort(own, {}, [&](const QString &picture) { // a copy of the photo has the same pixels
        return std::tuple(nameIn(earlier, picture).version != m_own.version, picture.size(), picture);
    });
    return own;
}

bool PictureOwner::isOfAnother(EarlierPictures &earlier, const QString &picture) const
{
    const HiddenName name = nameIn(earlier, picture);
    return m_naming != Counted && !name.isEmpty() && !owns(name);
}

/// Returns the next name with a higher number that no file has. None if the name has no number.
static QStringList nextFree(const QString &picture)
{
    static const QRegularExpression lastNumber(QStringLiteral("^(.*\\D)(\\d+)([^\\d/]*\\.[^./]*)$"));
    const QRegularExpressionMatch parts = lastNumber.match(picture);
    QString name = picture;
    for (qint64 number = parts.captured(2).toLongLong(); parts.hasMatch() && QFileInfo::exists(name);)
        name = parts.captured(1) + QString::number(++number).rightJustified(parts.capturedLength(2), u'0') + parts.captured(3);
    return parts.hasMatch() ? QStringList{name} : QStringList();
}

QStringList PictureOwner::otherNames(EarlierPictures &earlier, const QString &picture) const
{
    const QFileInfo file(picture);
    const HiddenName other = nameIn(earlier, picture);
    if (m_naming != ByName || owns(other) || !other.sealed.isEmpty())
        return {};
    const VersionTableItem version = versionOf(other);
    if (version.id.isValid() && haveOneName(version, m_version->item()))
        return {};
    const auto withoutNumbers = [](QString name) {
        static const QRegularExpression number(QStringLiteral("\\d+"));
        return name.replace(number, QStringLiteral("0"));
    };
    for (const QString &name : earlier.files(file.path())) {
        const QString path = file.path() + u'/' + name;
        const HiddenName found = nameIn(earlier, path);
        if (found.format == other.format && owns(found) && withoutNumbers(name) == withoutNumbers(file.fileName()))
            return {path}; // the version's own picture, from before it was renumbered
    }
    // Otherwise, the picture of a deleted photo keeps its name, as it may be the last one, and cameras use names again.
    // If it was created with another name, it has made room before
    return version.id.isValid() || other.name != checksum(file.fileName()) ? pictures(earlier, picture) + nextFree(picture) : QStringList();
}
