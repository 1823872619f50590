#include "core/files/MoveFile.h"

#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "core/files/FreeName.h"
#include "core/files/SafeFile.h"

#include <QFileInfo>

#include <cerrno>
#include <csignal>
#include <cstdio>
#include <memory>

#include <fcntl.h>
#include <linux/magic.h>
#include <sys/stat.h>
#include <sys/vfs.h>
#include <sys/xattr.h>
#include <unistd.h>

bool haveSameContent(const QString &first, const QString &second, qint64 most)
{
    QFile a(first), b(second);
    constexpr auto mode = QIODevice::ReadOnly | QIODevice::Unbuffered;
    if (!openRegularFile(a, mode) || !openRegularFile(b, mode) || a.size() != b.size())
        return false;
    constexpr qint64 atOnce = 1 << 20;
    for (qint64 left = std::min(a.size(), most); left > 0;) {
        const QByteArray part = a.read(std::min(atOnce, left));
        if (part.isEmpty() || part != b.read(part.size()))
            return false;
        left -= part.size();
    }
    return true;
}

/// Renames a file to a free name. Fails with EEXIST if the name is taken, also on file systems that can't check that.
static bool renameToFreeName(const QByteArray &from, const QByteArray &to)
{
    if (::renameat2(AT_FDCWD, from.constData(), AT_FDCWD, to.constData(), RENAME_NOREPLACE) == 0)
        return true;
    if (errno != EINVAL && errno != ENOSYS)
        return false;
    // If the program ends between link() and unlink(), both names lead to the whole file.
    if (::link(from.constData(), to.constData()) == 0) {
        if (::unlink(from.constData()) == 0)
            return true;
    } else {
        const int placeholder = errno == EEXIST ? -1 : ::open(to.constData(), O_CREAT | O_EXCL | O_WRONLY | O_CLOEXEC, 0600);
        if (placeholder < 0)
            return false;
        ::close(placeholder);
        if (::rename(from.constData(), to.constData()) == 0)
            return true;
    }
    const int reason = errno;
    ::unlink(to.constData());
    errno = reason;
    return false;
}

/// True for files on network drives. Their servers may refuse a lease although no program writes to the file.
static bool isOnNetwork(const QFile &file)
{
    struct statfs disk;
    return ::fstatfs(file.handle(), &disk) == 0 && (disk.f_type == NFS_SUPER_MAGIC || disk.f_type == CIFS_SUPER_MAGIC || disk.f_type == SMB2_SUPER_MAGIC);
}

bool isBeingWritten(const QString &path)
{
    QFile file(path);
    if (!openRegularFile(file) || isOnNetwork(file))
        return false;
    ::fcntl(file.handle(), F_SETSIG, SIGURG); // this signal, sent if a program opens the file right now, is ignored
    const bool isWritten = ::fcntl(file.handle(), F_SETLEASE, F_RDLCK) != 0 && errno == EAGAIN;
    ::fcntl(file.handle(), F_SETLEASE, F_UNLCK);
    return isWritten;
}

static bool copyContent(QFile &from, SafeFile &to)
{
    constexpr qint64 chunk = 1 << 20;
    const auto buffer = std::make_unique<char[]>(chunk);
    qint64 read;
    while ((read = from.read(buffer.get(), chunk)) > 0) {
        if (to.write(buffer.get(), read) != read)
            return false;
    }
    return read == 0 && to.flush();
}

/// Fills a temporary file with the content, times and permissions of the original. The caller puts it in place.
static bool copyBeside(const QString &from, SafeFile &copy)
{
    QFile source(from);
    struct stat info;
    if (!openRegularFile(source, QIODevice::ReadOnly | QIODevice::Unbuffered) || ::fstat(source.handle(), &info) != 0 || !copy.open()
        || !copyContent(source, copy))
        return false;
    const timespec times[2] = {info.st_atim, info.st_mtim};
    ::fchmod(copy.handle(), info.st_mode & 0777);
    if (::futimens(copy.handle(), times) != 0) {
        // On disks from Windows, files may belong to root, who alone may set their times. This attribute is open to everybody
        const qint64 written = (info.st_mtim.tv_sec + 11'644'473'600) * 10'000'000 + info.st_mtim.tv_nsec / 100; // since 1601
        const qint64 createdAndWritten[] = {written, written};
        ::fsetxattr(copy.handle(), "system.ntfs_times", createdAndWritten, sizeof createdAndWritten, 0);
    }
    copy.close();
    return copy.problem().isEmpty();
}

bool copyFileOver(const QString &from, const QString &to, bool *diskWasFull)
{
    SafeFile copy(to);
    const bool isCopied = copyBeside(from, copy) && copy.commit();
    if (diskWasFull)
        *diskWasFull = copy.diskWasFull();
    return isCopied;
}

QString copyFileToFreeName(const QString &from, const QString &wanted, bool *diskWasFull)
{
    SafeFile copy(wanted);
    const bool isReserved = isNameReserved(wanted);
    const bool isCopied = copyBeside(from, copy) && (!isReserved || copy.commit());
    if (diskWasFull)
        *diskWasFull = copy.diskWasFull();
    if (!isCopied || isReserved)
        return isCopied ? wanted : QString();
    const QByteArray copyName = QFile::encodeName(copy.fileName());
    if (renameToFreeName(copyName, QFile::encodeName(wanted)))
        return wanted;
    if (errno != EEXIST) {
        if (diskWasFull)
            *diskWasFull = isDiskFullError(errno); // a new name needs room in its folder, too
        return QString();
    }
    const QString name = uniqueName(wanted);
    if (!isNameReserved(name) || ::rename(copyName.constData(), QFile::encodeName(name).constData()) != 0) {
        releaseName(name);
        return QString();
    }
    nameWasFilled(name);
    return name;
}

bool addFile(const QString &from, const QString &to, bool mayShare, bool *diskWasFull)
{
    if (mayShare && !QFileInfo(from).isSymLink() && ::link(QFile::encodeName(from).constData(), QFile::encodeName(to).constData()) == 0)
        return true;
    const QString copy = copyFileToFreeName(from, to, diskWasFull);
    if (!copy.isEmpty() && copy != to)
        QFile::remove(copy); // another program has just taken the name
    return copy == to;
}

void syncFolder(const QString &path)
{
    const int folder = ::open(QFile::encodeName(path).constData(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (folder >= 0) {
        ::fsync(folder);
        ::close(folder);
    }
}

bool moveFile(const QString &from, const QString &to)
{
    const QByteArray fromName = QFile::encodeName(from), toName = QFile::encodeName(to);
    if (renameToFreeName(fromName, toName))
        return true;
    const bool isOtherDisk = errno == EXDEV;
    const QFileInfo source(from), target(to);
    if (!isOtherDisk || source.isSymLink() || isThere(target))
        return false;

    SafeFile copy(to);
    if (!copyBeside(from, copy) || !renameToFreeName(QFile::encodeName(copy.fileName()), toName))
        return false;
    syncFolder(target.absolutePath());
    if (::unlink(fromName.constData()) == 0)
        return true;
    ::unlink(toName.constData());
    return false;
}
