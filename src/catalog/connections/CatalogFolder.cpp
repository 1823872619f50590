#include "catalog/connections/CatalogFolder.h"

#include "catalog/connections/Database.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "core/files/MoveFile.h"

#include <QDebug>
#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QtEndian>

#include <cerrno>
#include <climits>
#include <numeric>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

static constexpr char commitRecordPattern[] = "base-mj*";

/// Creates a file with this text, and flushes it to the disk. Fails if the file exists.
static bool writeNewFile(const QByteArray &path, const QByteArray &text)
{
    const int file = ::open(path.constData(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, 0644);
    if (file < 0)
        return false;
    const bool written = ::write(file, text.constData(), size_t(text.size())) == text.size() && ::fsync(file) == 0;
    const int error = errno;
    ::close(file);
    if (!written)
        ::unlink(path.constData());
    errno = error;
    return written;
}

/// Creates a lock file. Links it to its name when it is complete, so that other stations never see an empty one.
static bool createExclusively(const QString &path, const QByteArray &text)
{
    const QByteArray name = QFile::encodeName(path);
    const QByteArray beside = name + '.' + text; // `text` is the station's ID, so each station writes its own file
    ::unlink(beside.constData());
    if (!writeNewFile(beside, text))
        return false;
    const bool linked = ::link(beside.constData(), name.constData()) == 0;
    const int error = errno;
    ::unlink(beside.constData());
    errno = error;
    return linked || (error != EEXIST && writeNewFile(name, text)); // some file systems don't support links
}

QString CatalogFolder::lockFile() const
{
    const QFileInfo info(m_path);
    const QString folder = info.isDir() ? info.absoluteFilePath() : info.absolutePath();
    return QDir(folder).absoluteFilePath(QStringLiteral("glintmark.lock"));
}

QUuid CatalogFolder::lockHolder() const
{
    QFile file(lockFile());
    return openRegularFile(file) ? QUuid(QString::fromLatin1(file.readLine(64).trimmed())) : QUuid();
}

CatalogFolder::LockResult CatalogFolder::lock(const QUuid &station, QUuid *holder) const
{
    if (!QFileInfo::exists(m_path))
        return NoFolder;
    const QString path = lockFile();
    if (!QFileInfo::exists(path)) {
        if (createExclusively(path, station.toString().toLatin1())) {
            // If the disk is removed and comes back, this file shows that no other station has used the catalog.
            syncFolder(QFileInfo(path).path());
            return LockMade;
        }
        if (errno != EEXIST)
            return LockFailed;
    }
    const QUuid found = lockHolder();
    if (holder)
        *holder = found;
    return found == station && !station.isNull() ? LockIsOurs : LockIsTaken;
}

void CatalogFolder::unlock(const QUuid &station) const
{
    if (!station.isNull() && lockHolder() == station) {
        qDebug() << "Unlocking catalog: " << m_path;
        QFile::remove(lockFile());
    }
}

bool CatalogFolder::isThere() const { return QFileInfo(file(mainFile)).isFile(); }

bool CatalogFolder::hasAllFiles() const
{
    return isThere() && std::all_of(attachedFiles.begin(), attachedFiles.end(),
                       [this](const Attached &attached) { return QFileInfo(file(attached.file)).isFile(); });
}

/// Creates an empty file, which is an empty database to SQLite.
static bool createFile(const QString &path)
{
    QFile made(path);
    return made.exists() || made.open(QIODevice::WriteOnly | QIODevice::NewOnly);
}

bool CatalogFolder::createFiles() const
{
    return createFile(file(mainFile)) && std::ranges::all_of(attachedFiles, [this](const Attached &attached) { return createFile(file(attached.file)); });
}

QString CatalogFolder::linkedFile() const
{
    for (const char *name : {mainFile, attachedFiles[0].file, attachedFiles[1].file, attachedFiles[2].file})
        if (QFileInfo(file(name)).isSymLink())
            return file(name);
    return {};
}

void CatalogFolder::closeToOthers(const QString &path) const
{
    struct stat there = {}, base = {};
    const QByteArray name = QFile::encodeName(path);
    if (::lstat(name.constData(), &there) != 0 || S_ISLNK(there.st_mode) || ::stat(QFile::encodeName(file(mainFile)).constData(), &base) != 0)
        return;
    const mode_t open = there.st_mode & ((base.st_mode & S_IWGRP ? 0 : S_IRWXG) | (base.st_mode & S_IWOTH ? 0 : S_IRWXO));
    if (open)
        ::chmod(name.constData(), there.st_mode & ~open & 07777);
}

void CatalogFolder::removeFiles() const
{
    QFile::remove(file(mainFile));
    for (const Attached &attached : attachedFiles)
        QFile::remove(file(attached.file));
    // Also delete "assets", as a catalog can only be created in an empty folder. Fails if there are photos in it.
    QDir(m_path).rmdir(QStringLiteral("assets"));
}

/// True if a database file is damaged. Slow for a large file, as all of it is read. `isInUse`: ignores the journal.
static bool isDamaged(const QString &path, bool isInUse = false)
{
    if (!QFileInfo::exists(path))
        return true;
    if (!isInUse && !CatalogFolder::mendJournal(path)) // the journal may belong to another user
        return false;
    SqlResult result;
    if (Database(path).run(QStringLiteral("PRAGMA quick_check(1)"), {}, result))
        return result.rows.text(0, 0) != QLatin1String("ok");
    return result.error.number() == SqlError::corrupt || result.error.number() == SqlError::noDatabase;
}

/// The main file and the attached ones, except the thumbnails, which can be created again.
static constexpr std::array neededFiles{CatalogFolder::mainFile, CatalogFolder::attachedFiles[1].file, CatalogFolder::attachedFiles[2].file};

static bool isEmpty(const QString &path) { return QFileInfo::exists(path) && QFileInfo(path).size() == 0; }

bool CatalogFolder::hasEmptyFile() const
{
    return std::ranges::any_of(neededFiles, [this](const char *name) { return isEmpty(file(name)); });
}

QString CatalogFolder::damagedFile(bool isInUse) const
{
    for (const char *name : neededFiles)
        if (isEmpty(file(name)) || isDamaged(file(name), isInUse))
            return file(name);
    const QString thumbs = file(attachedFiles[0].file);
    return !isInUse && isDamaged(thumbs) ? thumbs : QString();
}

bool CatalogFolder::isDiskAtWork() const
{
    const QByteArray trial = QFile::encodeName(m_path + QLatin1String("/.glintmark-") + QUuid::createUuid().toString(QUuid::Id128));
    const bool isWritten = writeNewFile(trial, "?");
    const bool isFull = !isWritten && isDiskFullError(errno);
    ::unlink(trial.constData());
    return isThere() && (isWritten || isFull);
}

bool CatalogFolder::replaceDamagedThumbs() const
{
    const QString thumbs = file(attachedFiles[0].file), journal = QStringLiteral("-journal");
    if (!isThere() || !isDamaged(thumbs))
        return false;
    const QString kept = thumbs + QLatin1String("-damaged");
    // The journal first, as SQLite would otherwise roll it back into the new file.
    for (const QString &ending : {journal, QString()}) {
        QFile::remove(kept + ending);
        if (QFileInfo::exists(thumbs + ending) && !QFile::rename(thumbs + ending, kept + ending))
            return false;
    }
    qWarning().noquote() << "The thumbnails in" << thumbs << "are damaged and will be made anew";
    return createFile(thumbs);
}

QByteArray CatalogFolder::identity() const
{
    struct stat there = {};
    if (::stat(QFile::encodeName(file(mainFile)).constData(), &there) != 0)
        return {};
    return QByteArray::number(quint64(there.st_dev)) + ' ' + QByteArray::number(quint64(there.st_ino));
}

QByteArray CatalogFolder::fingerprint() const
{
    struct stat there = {};
    if (::stat(QFile::encodeName(file(mainFile)).constData(), &there) != 0)
        return QFileInfo::exists(m_path) ? "no files" : "no folder";
    const bool isWritable = QFileInfo(m_path).isWritable();
    return QByteArray::number(quint64(there.st_dev)) + ' ' + QByteArray::number(quint64(there.st_ino)) + ' '
        + QByteArray::number(qint64(there.st_mtime)) + (isWritable ? " writable " : " ") + lockHolder().toByteArray();
}

QByteArray CatalogFolder::commitCounts() const
{
    constexpr qint64 place = 24, size = 4; // of the change counter in the header of an SQLite file
    QByteArray counts;
    const auto read = [&](const char *name) {
        QFile opened(file(name));
        const QByteArray count = opened.open(QIODevice::ReadOnly) && opened.seek(place) ? opened.read(size) : QByteArray();
        counts += count;
        return count.size() == size;
    };
    const bool isRead = read(mainFile) && std::ranges::all_of(attachedFiles, [&](const Attached &attached) { return read(attached.file); });
    return isRead ? counts : QByteArray();
}

/// After a commit over several files, SQLite's journal ends with: 4 bytes, the path of the commit record, the length of
/// that path, a checksum, and 8 fixed bytes. If the record exists, the commit was incomplete: this function removes
/// that end, and SQLite rolls the journal back. If not, the commit was complete, and the journal is deleted.
bool CatalogFolder::mendJournal(const QString &database)
{
    static const QByteArray mark = QByteArray::fromHex("d9d505f920a163d7");
    constexpr qint64 tailSize = 16;
    QFile file(database + QLatin1String("-journal"));
    const QFileInfo journal(file);
    if (journal.isSymLink() || (journal.exists() && !journal.isFile())) // not created by SQLite
        return file.remove();
    if (!journal.exists())
        return true;
    if (!file.open(QIODevice::ReadWrite))
        return false;
    if (file.size() < tailSize || !file.seek(file.size() - tailSize))
        return true;
    const QByteArray tail = file.read(tailSize);
    if (tail.size() != tailSize || !tail.endsWith(mark))
        return true;
    const qint64 length = qFromBigEndian<quint32>(tail.constData());
    if (length == 0 || length > PATH_MAX || !file.seek(file.size() - tailSize - length))
        return true;
    const QByteArray record = file.read(length);
    if (std::accumulate(record.begin(), record.end(), quint32(0)) != qFromBigEndian<quint32>(tail.constData() + 4))
        return true; // the end of the journal is incomplete
    if (!journal.dir().exists(QFileInfo(QFile::decodeName(record)).fileName()))
        return file.remove();
    // Only one byte, as the journal could otherwise end with another path.
    return file.resize(file.size() - 1) && ::fsync(file.handle()) == 0;
}

bool CatalogFolder::mendJournals() const
{
    bool mended = mendJournal(file(mainFile));
    for (const Attached &attached : attachedFiles)
        mended = mendJournal(file(attached.file)) && mended;
    return mended;
}

void CatalogFolder::removeCommitRecords() const
{
    QDir folder(m_path);
    for (const QString &record : folder.entryList({QLatin1String(commitRecordPattern)}, QDir::Files))
        folder.remove(record);
}
