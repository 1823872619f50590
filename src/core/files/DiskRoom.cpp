#include "core/files/DiskRoom.h"

#include <QFileInfo>

#include <cerrno>
#include <cstdlib>

#include <fcntl.h>
#include <unistd.h>

bool isNoRoom(int systemError) { return systemError == ENOSPC || systemError == EDQUOT || systemError == EFBIG; }

bool isDiskFull(const QString &folder)
{
    constexpr off_t size = 1 << 20;
    QString there = folder;
    while (!QFileInfo::exists(there))
        there = QFileInfo(there).path();
    QByteArray name = QFile::encodeName(there) + "/.roomXXXXXX";
    const int file = ::mkostemp(name.data(), O_CLOEXEC);
    if (file < 0)
        return isNoRoom(errno);
    ::unlink(name.constData());
    const int error = ::posix_fallocate(file, 0, size);
    ::close(file);
    return isNoRoom(error);
}
