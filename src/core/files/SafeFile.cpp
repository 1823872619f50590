#include "core/files/SafeFile.h"

#include "core/files/DiskRoom.h"
#include "core/files/FreeName.h"

#include <QDateTime>
#include <QDir>
#include <QFileInfo>
#include <QSet>
#include <QUuid>

#include <cerrno>
#include <cstdio>
#include <cstring>
#include <mutex>
#include <optional>

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

static constexpr int uniqueDigits = 12;

SafeFile::SafeFile(const QString &target) : m_target(QFileInfo(target).absoluteFilePath())
{
    const QString unique = QUuid::createUuid().toString(QUuid::Id128).left(uniqueDigits);
    setFileName(QFileInfo(m_target).path() + QLatin1String("/.") + unique + QLatin1String(".tmp"));
}

SafeFile::~SafeFile()
{
    cancel();
}

// A little earlier, as file systems take their time from a clock that may lag.
static const QDateTime s_beforeThisRun = QDateTime::currentDateTimeUtc().addMSecs(-20);

static void removeOlderThan(const QDateTime &limit, const QString &folder)
{
    const QString pattern = u'.' + QStringLiteral("[0-9a-f]").repeated(uniqueDigits) + QLatin1String(".tmp");
    for (const QFileInfo &file : QDir(folder).entryInfoList({pattern}, QDir::Files | QDir::Hidden, QDir::Unsorted))
        if (file.metadataChangeTime() < limit)
            QFile::remove(file.filePath());
}

namespace {
/// Remembers the folders that this run has already cleaned up.
class SweptFolders
{
public:
    bool isFirst(const QString &folder)
    {
        const std::lock_guard guard(m_lock);
        const qsizetype before = m_swept.size();
        m_swept += folder;
        return m_swept.size() > before;
    }

private:
    std::mutex m_lock;
    QSet<QString> m_swept;
};
}

/// Temporary files that this run couldn't delete because the disk was removed.
static std::mutex s_leftoversLock;
static QStringList s_leftovers;

void SafeFile::removeLeftovers(const QString &folder)
{
    {
        const std::lock_guard guard(s_leftoversLock);
        s_leftovers.removeIf([&folder](const QString &file) { return QFileInfo(file).path() == folder && QFile::remove(file); });
    }
    static SweptFolders swept;
    if (swept.isFirst(folder))
        removeOlderThan(s_beforeThisRun, folder);
}

/// Deletes temporary files that are older than a day. Another program or computer may still be writing the newer ones.
static void sweep(const QString &folder)
{
    static SweptFolders swept;
    if (swept.isFirst(folder))
        removeOlderThan(QDateTime::currentDateTimeUtc().addDays(-1), folder);
}

bool SafeFile::check(bool succeeded)
{
    if (!succeeded && !m_failed) {
        const int reason = errno;
        m_failed = true;
        m_diskFull = isDiskFullError(reason);
        // Qt doesn't know the reason if a write stops half-way.
        m_problem = error() != NoError && error() != WriteError ? errorString() : QString::fromLocal8Bit(std::strerror(reason));
    }
    return succeeded;
}

bool SafeFile::open(OpenMode mode)
{
    sweep(QFileInfo(m_target).path());
    m_pending = check(QFile::open((mode & Text) | ReadWrite | NewOnly));
    return m_pending;
}

bool SafeFile::seek(qint64 position)
{
    return check(QFile::seek(position));
}

qint64 SafeFile::writeData(const char *data, qint64 length)
{
    const qint64 written = QFile::writeData(data, length);
    check(written == length);
    return written;
}

void SafeFile::close()
{
    if (!isOpen())
        return;
    flush();
    // Delayed disk errors are reported here at the latest.
    check(::fsync(handle()) == 0 || errno == EINVAL);
    QFile::close();
}

/// Replaces `to` if `mayReplace` agrees, and returns whether it was replaced. Null if `mayReplace` agrees but the disk
/// can't exchange files, so that the caller has to rename the file.
static std::optional<bool> replaceIf(const std::function<bool(const QString &)> &mayReplace, const QString &from, const QByteArray &to)
{
    const auto rename = [&, name = QFile::encodeName(from)](unsigned how) { return ::renameat2(AT_FDCWD, name.constData(), AT_FDCWD, to.constData(), how) == 0; };
    if (rename(RENAME_EXCHANGE)) {
        const bool isMeant = mayReplace(from);
        isMeant ? QFile::remove(from) : rename(RENAME_EXCHANGE);
        return isMeant;
    }
    if (errno != ENOENT)
        return mayReplace(QFile::decodeName(to)) ? std::nullopt : std::optional(false);
    if (!mayReplace({}))
        return false;
    const bool isPlaced = rename(RENAME_NOREPLACE);
    return isPlaced || errno == EEXIST ? std::optional(isPlaced) : std::nullopt;
}

bool SafeFile::commit(const std::function<bool(const QString &)> &mayReplace)
{
    if (!m_pending)
        return false;
    close();
    const auto place = [&, from = encodeName(fileName()), to = encodeName(m_target)] {
        if (struct stat old; ::lstat(to.constData(), &old) == 0 && !S_ISLNK(old.st_mode))
            ::chmod(from.constData(), old.st_mode & 0777); // without setuid, as the old file may belong to another user
        const std::optional<bool> isPlaced = mayReplace ? replaceIf(mayReplace, fileName(), to) : std::nullopt;
        return isPlaced ? *isPlaced : check(::rename(from.constData(), to.constData()) == 0);
    };
    if (m_failed || !place()) {
        cancel();
        return false;
    }
    m_pending = false;
    nameWasFilled(m_target);
    return true;
}

bool SafeFile::commitAs(const QString &target)
{
    m_target = target;
    return commit();
}

void SafeFile::cancel()
{
    if (!m_pending)
        return;
    m_pending = false;
    QFile::close();
    const bool isLeft = ::unlink(encodeName(fileName()).constData()) != 0 && (errno != ENOENT || !QFileInfo::exists(QFileInfo(m_target).path()));
    if (isLeft) { // otherwise it was deleted, or the caller has renamed it
        const std::lock_guard guard(s_leftoversLock);
        s_leftovers += fileName();
    }
    releaseName(m_target);
}

QString SafeFile::behindLinks(const QString &path)
{
    const QFileInfo info(path);
    const QString real = info.isSymLink() ? info.canonicalFilePath() : QString();
    return real.isEmpty() ? path : real;
}

bool SafeFile::writeSettings(const QString &path, const QByteArray &content, QString *problem) { return write(behindLinks(path), content, problem); }

bool SafeFile::write(const QString &target, const QByteArray &content, QString *problem)
{
    SafeFile file(target);
    const bool written = file.open() && file.write(content) == content.size() && file.commit();
    if (!written && problem)
        *problem = file.problem();
    return written;
}
