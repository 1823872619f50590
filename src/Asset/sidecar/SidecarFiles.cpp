#include "Asset/sidecar/SidecarFiles.h"

#include "catalog/tables/MasterFileTable.h"
#include "core/files/FileUtils.h"
#include "core/files/SafeFile.h"
#include "core/settings/Globals.h"
#include "core/xmp/XmpPacket.h"

#include <QCache>
#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>
#include <QHash>

#include <algorithm>
#include <cerrno>
#include <map>

#include <sys/stat.h>
#include <unistd.h>

std::shared_mutex SidecarFiles::s_writing;
std::function<void(const QString &)> SidecarFiles::s_beforeSave, SidecarFiles::s_afterSave;

QString SidecarFiles::own(const QString &master) { return master + QLatin1String(".xmp"); }

QString SidecarFiles::standard(const QString &master)
{
    const QFileInfo file(master);
    return file.path() + (file.path().endsWith(u'/') ? QLatin1String("") : QLatin1String("/")) + file.completeBaseName() + QLatin1String(".xmp");
}

QString SidecarFiles::existing(const QString &sidecar)
{
    for (const QString &path : {sidecar, QString(sidecar.chopped(3) + QLatin1String("XMP"))})
        if (QFileInfo(path).isFile())
            return path;
    return {};
}

std::recursive_mutex &SidecarFiles::turnAt(const QString &sidecar)
{
    static std::mutex lock;
    static std::map<QString, std::recursive_mutex> turns; // one for each sidecar, as a disk may hang
    const std::lock_guard guard(lock);
    return turns[sidecar];
}

namespace {

struct Stored
{
    QByteArray content;
    QDateTime date; ///< invalid where there is no file
};

}

/// Returns the photos that a sidecar may belong to, including those that this program can't open. Other programs leave
/// out the photo's extension, and some disks ignore the letter case.
static QStringList photosOf(const QFileInfo &sidecar)
{
    const auto isNamed = [name = sidecar.completeBaseName()](const QString &other) { return name.compare(other, Qt::CaseInsensitive) == 0; };
    QStringList photos;
    for (const QFileInfo &file : sidecar.dir().entryInfoList(QDir::Files))
        if ((isNamed(file.fileName()) || isNamed(file.completeBaseName())) && !file.suffix().startsWith(QLatin1String("xmp"), Qt::CaseInsensitive))
            photos += file.filePath();
    return photos;
}

/// True if a sidecar that is a link may be replaced where it leads to. In a folder from another person, it could lead
/// to any file of the user's, which would be replaced and copied into that folder. Links that users make lead to a
/// sidecar of the same name without a photo beside it, or to another sidecar of the same photo. The user's presets have
/// no photo beside them either, so they are excluded.
static bool mayLeadTo(const QString &sidecar, const QFileInfo &meant)
{
    const QStringList theirs = photosOf(meant), own = photosOf(QFileInfo(sidecar));
    const auto isOwn = [&own](const QString &photo) { return std::ranges::any_of(own, [&photo](const QString &one) { return isSameFile(one, photo); }); };
    const bool isPreset = meant.filePath().startsWith(QFileInfo(globals->userHome).canonicalFilePath() + u'/');
    const bool liesAlone = theirs.isEmpty() && !isPreset && meant.fileName() == QFileInfo(sidecar).fileName();
    return meant.suffix().compare(QLatin1String("xmp"), Qt::CaseInsensitive) == 0 && (liesAlone || std::ranges::any_of(theirs, isOwn));
}

/// Returns the reason why the program never writes to this file, for the user. Empty if it does.
static QString refusal(const QString &sidecar)
{
    const QFileInfo there(sidecar), meant(there.canonicalFilePath());
    if (there.isSymLink() && !there.exists()) // the target may be on a missing disk
        return QObject::tr("It is a link to %1.").arg(there.symLinkTarget());
    if (there.exists() && !there.isFile())
        return QObject::tr("It is not a regular file.");
    return there.exists() && there.isSymLink() && !mayLeadTo(sidecar, meant) ? QObject::tr("It is a link to %1.").arg(meant.filePath()) : QString();
}

static Stored read(const QString &sidecar)
{
    if (const QString reason = refusal(sidecar); !reason.isEmpty())
        throw std::runtime_error(reason.toStdString());
    // Before the content: if another program continues to write, the date changes
    const QDateTime date = MasterFileTable::readFileDate(sidecar);
    if (!date.isValid())
        return {};
    QFile file(sidecar);
    if (!openWholeFile(file)) {
        const QString tooLarge = QCoreApplication::translate("FolderImportAsset", "There is not enough memory to read it.");
        throw std::runtime_error((file.error() ? file.errorString() : tooLarge).toStdString());
    }
    return {file.readAll(), date};
}

static bool isProtected(const QString &sidecar)
{
    constexpr auto anybodyWrites = QFile::WriteOwner | QFile::WriteGroup | QFile::WriteOther;
    return QFile::exists(sidecar) && !QFile::permissions(sidecar).testAnyFlags(anybodyWrites);
}

/// Throws if the file is write-protected. This wouldn't stop the program from replacing it by a new file.
static void respectProtection(const QString &sidecar)
{
    if (isProtected(sidecar))
        throw std::runtime_error(QObject::tr("The file is write-protected.").toStdString());
}

bool SidecarFiles::isClosed(const QString &sidecar)
{
    const QFileInfo file(SafeFile::behindLinks(sidecar)), folder(file.path());
    struct stat there, common;
    if (!folder.isWritable() || !refusal(sidecar).isEmpty() || isProtected(sidecar))
        return true;
    if (::stat(QFile::encodeName(file.filePath()).constData(), &there) != 0)
        return errno == ENAMETOOLONG;
    const bool isSticky = ::stat(QFile::encodeName(folder.filePath()).constData(), &common) == 0 && (common.st_mode & S_ISVTX);
    return !file.isReadable() || (isSticky && there.st_uid != ::geteuid() && common.st_uid != ::geteuid());
}

void SidecarFiles::setDate(const QFile &file, const QDateTime &date)
{
    const timespec time{date.toSecsSinceEpoch(), date.time().msec() * 1'000'000L}, times[2] = {time, time};
    ::futimens(file.handle(), times);
}

/// Gives the file a later date than the old one, by which others notice the change. Treats whole seconds as rounded.
static void giveOwnDate(const QFile &file, const QDateTime &old)
{
    const QDateTime now = file.fileTime(QFile::FileModificationTime);
    QDateTime date = old.isValid() && now <= old ? old.addMSecs(1) : now;
    if (old.isValid() && old.time().msec() == 0 && old.secsTo(date) == 0)
        date = date.addSecs(1);
    if (date.time().msec() == 0)
        date = date.addMSecs(1);
    if (date != now)
        SidecarFiles::setDate(file, date);
    if (old.isValid() && QFileInfo(file.fileName()).lastModified() <= old) // FAT stores only even seconds
        SidecarFiles::setDate(file, old.addSecs(2));
}

// For each sidecar that this run has written: its date and the one before, which other threads may still read
static std::mutex s_ownLock;
static QHash<QString, std::pair<QDateTime, QDateTime>> s_own;
static QCache<QString, QByteArray> s_lately(20'000'000); // the last contents, up to this number of bytes

static std::pair<QDateTime, QDateTime> ownDates(const QString &sidecar)
{
    const std::lock_guard lock(s_ownLock);
    return s_own.value(sidecar);
}

static QByteArray writtenLately(const QString &sidecar)
{
    const std::lock_guard lock(s_ownLock);
    const QByteArray *const content = s_lately.object(sidecar);
    return content ? *content : QByteArray();
}

static void noteOwn(const QString &sidecar, const QDateTime &date, const QByteArray &content)
{
    const std::lock_guard lock(s_ownLock);
    auto &[last, before] = s_own[sidecar];
    before = std::exchange(last, date);
    s_lately.insert(sidecar, new QByteArray(content), content.size());
}

static void forgetLastOwn(const QString &sidecar, const QByteArray &contentBefore)
{
    const std::lock_guard lock(s_ownLock);
    auto &[last, before] = s_own[sidecar];
    last = std::exchange(before, {});
    s_lately.insert(sidecar, new QByteArray(contentBefore), contentBefore.size());
}

bool SidecarFiles::isOwn(const QString &sidecar, const QDateTime &date)
{
    const auto [last, before] = ownDates(sidecar);
    return date.isValid() && (date == last || date == before);
}

void SidecarFiles::makeDateUnique(const QString &sidecar)
{
    const QDateTime date = QFileInfo(sidecar).lastModified().toUTC();
    if (!date.isValid())
        return;
    const QDateTime last = ownDates(sidecar).first;
    MasterFileTableItem own;
    own.setXmpDate(last);
    const QByteArray written = MasterFileTable::isSameDate(own.xmpDate, date) ? writtenLately(sidecar) : QByteArray();
    // Once the second is over, no later file can get the same date
    const bool isOfThisSecond = std::abs(date.msecsTo(QDateTime::currentDateTimeUtc())) < 1000;
    const bool isRounded = date.time().msec() == 0 && isOfThisSecond;
    if (!isRounded && written.isEmpty())
        return; // without opening the file, as folders have thousands
    QFile file(sidecar);
    if (!openWholeFile(file) || file.fileTime(QFile::FileModificationTime) != date)
        return;
    const bool isOther = !written.isEmpty() && file.readAll() != written;
    if (!isOther && !isRounded)
        return;
    setDate(file, std::max(date, last).addMSecs(1));
    if (isOther && QFileInfo(sidecar).lastModified() == date) // some disks store only whole or even seconds
        setDate(file, date.addSecs(2));
}

QDateTime SidecarFiles::change(const QString &sidecar, const std::function<QByteArray(const QByteArray &, const QDateTime &)> &make)
{
    for (;;) {
        const Stored old = read(sidecar);
        const QByteArray content = make(old.content, old.date);
        if (old.date.isValid() && content == old.content)
            return old.date;
        respectProtection(sidecar);
        SafeFile file(SafeFile::behindLinks(sidecar));
        if (file.open()) {
            if (const QFile photo(sidecar.chopped(4)); !old.date.isValid() && photo.exists() && !photo.permissions().testAnyFlags(QFile::ReadGroup | QFile::ReadOther))
                file.setPermissions(QFile::ReadOwner | QFile::WriteOwner); // private like the photo
            file.write(content);
            file.flush();
            giveOwnDate(file, old.date);
            const auto [last, before] = ownDates(sidecar);
            if (const QDateTime date = QFileInfo(file.fileName()).lastModified(); date == last || date == before)
                giveOwnDate(file, std::max(last, before)); // a catalog may still know this date from an older sidecar
        }
        file.close();
        const QDateTime date = QFileInfo(file.fileName()).lastModified().toUTC();
        const auto isOld = [&old](const QString &path) {
            QFile there(path);
            return there.exists() ? openWholeFile(there) && there.readAll() == old.content : !old.date.isValid();
        };
        if (!isOld(sidecar))
            continue;
        if (s_beforeSave)
            s_beforeSave(sidecar);
        const QByteArray contentBefore = writtenLately(sidecar);
        noteOwn(sidecar, date, content); // before commit(), as the file watcher may read the file at once
        const bool isSaved = file.commit(isOld);
        if (!isSaved)
            forgetLastOwn(sidecar, contentBefore);
        if (s_afterSave)
            s_afterSave(sidecar);
        if (isSaved)
            return date;
        if (!file.problem().isEmpty())
            throw std::runtime_error(file.problem().toStdString());
    }
}

bool SidecarFiles::save(const QString &sidecar, const QByteArray &content, QString *problem)
{
    try {
        change(sidecar, [&content](const QByteArray &, const QDateTime &) { return content; });
        return true;
    } catch (const std::runtime_error &error) {
        if (problem)
            *problem = QString::fromUtf8(error.what());
        return false;
    }
}

QString SidecarFiles::keepOld(const QString &sidecar, const QByteArray &content)
{
    respectProtection(sidecar);
    const QString copy = uniqueName(sidecar + QLatin1String(".old"));
    QFile::setPermissions(copy, QFile::permissions(sidecar)); // the file that replaces this empty one keeps them
    if (QString problem; !SafeFile::write(copy, content, &problem))
        throw std::runtime_error(problem.toStdString());
    return copy;
}
