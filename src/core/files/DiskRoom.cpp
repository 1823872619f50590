#include "core/files/DiskRoom.h"

#include <QFileInfo>

#include <cerrno>
#include <cstdlib>

#include <fcntl.h>
#include <sys/stat.h>
#include <sys/statvfs.h>
#include <unistd.h>

bool isDiskFullError(int systemError) { return systemError == ENOSPC || systemError == EDQUOT || systemError == EFBIG; }

static QByteArray nearestFolder(QString folder)
{
    while (!QFileInfo::exists(folder))
        folder = QFileInfo(folder).path();
    return QFile::encodeName(folder);
}

bool isNamePossible(const QString &path)
{
    const QFileInfo wanted(path);
    const QByteArray tried = nearestFolder(wanted.path()) + '/' + QFile::encodeName(wanted.fileName());
    if (::mkdir(tried.constData(), 0700) == 0)
        return ::rmdir(tried.constData()) == 0;
    return errno != EINVAL && errno != ENOENT && errno != EILSEQ && errno != ENAMETOOLONG;
}

bool ignoresCapitals(const QString &path)
{
    const QByteArray folder = nearestFolder(QFileInfo(path).path());
    QByteArray name = folder + "/.roomXXXXXX";
    if (!::mkdtemp(name.data()))
        return false;
    const QByteArray capitals = folder + "/.ROOM" + name.right(6);
    const bool isOne = ::access(capitals.constData(), F_OK) == 0;
    ::rmdir(name.constData());
    return isOne;
}

bool isDiskFull(const QString &folder)
{
    constexpr off_t size = 1 << 20;
    QByteArray name = nearestFolder(folder) + "/.roomXXXXXX";
    const int file = ::mkostemp(name.data(), O_CLOEXEC);
    if (file < 0)
        return isDiskFullError(errno);
    ::unlink(name.constData());
    const int error = ::posix_fallocate(file, 0, size);
    ::close(file);
    return isDiskFullError(error);
}

bool isNearlyFull(const QString &folder)
{
    constexpr quint64 reserve = 50'000'000;
    struct statvfs disk;
    return ::statvfs(nearestFolder(folder).constData(), &disk) == 0
        && disk.f_bavail * disk.f_frsize < std::min<quint64>(reserve, disk.f_blocks * disk.f_frsize / 20);
}
