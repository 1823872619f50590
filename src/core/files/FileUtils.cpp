#include "core/files/FileUtils.h"

#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"

#include <QDebug>
#include <QDir>
#include <QFileInfo>

#include <cerrno>

#include <sys/stat.h>
#include <sys/statvfs.h>
#include <sys/sysmacros.h>

static bool removeTree(const QString &path)
{
    if (QFileInfo(path).isSymLink())
        return QFile::remove(path);
    bool removed = true;
    const auto entries = QDir(path).entryInfoList(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot);
    for (const QFileInfo &entry : entries) {
        if (entry.isDir() && !entry.isSymLink()) {
            qDebug() << "removing old cache folder" << path;
            removed &= removeTree(entry.filePath());
        } else {
            removed &= QFile::remove(entry.filePath());
        }
    }
    return QDir().rmdir(path) && removed;
}

bool mkdirRecursive(QString path)
{
    return QDir().mkpath(QDir(path).absolutePath());
}

bool checkAndCreate(QString path)
{
    return QFileInfo::exists(path) || mkdirRecursive(path);
}

bool makePrivateFolder(const QString &path)
{
    return (mkdirRecursive(QFileInfo(path).path()) && QDir().mkdir(path, QFile::ReadOwner | QFile::WriteOwner | QFile::ExeOwner)) || QFileInfo(path).isDir();
}

bool rmdirRecursive(QString path, bool result)
{
    return removeTree(path) && result;
}

bool openRegularFile(QFile &file, QIODevice::OpenMode mode)
{
    const QFileInfo there(file);
    return (there.isFile() || !there.exists()) && file.open(mode); // for a missing file, open() sets the error
}

bool openWholeFile(QFile &file, qint64 largest) { return file.size() <= largest && openRegularFile(file); }

QString firstLine(const QString &path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) ? QString::fromUtf8(file.readLine()).trimmed() : QString();
}

bool isKnownMissing(const QString &path)
{
    struct stat info;
    return ::lstat(QFile::encodeName(path).constData(), &info) != 0 && (errno == ENOENT || errno == ENOTDIR);
}

bool isSameFile(const QString &one, const QString &other)
{
    struct stat first, second;
    return ::stat(QFile::encodeName(one).constData(), &first) == 0 && ::stat(QFile::encodeName(other).constData(), &second) == 0
        && first.st_dev == second.st_dev && first.st_ino == second.st_ino;
}

QByteArray diskId(QString folder)
{
    while (!QFileInfo::exists(folder))
        folder = QFileInfo(folder).path();
    struct stat there = {}, device = {};
    struct statvfs disk = {};
    ::stat(QFile::encodeName(folder).constData(), &there);
    ::statvfs(QFile::encodeName(folder).constData(), &disk);
    // Use the volume's UUID if it has one. For memory cards, f_fsid is only the device number, which is the same for
    // all cards in a reader. The links in by-uuid don't suffice: of volumes with the same UUID, only one has a link.
    QFile udev(QStringLiteral("/run/udev/data/b%1:%2").arg(major(there.st_dev)).arg(minor(there.st_dev)));
    const QByteArray key("E:ID_FS_UUID=");
    for (const QByteArray &line : udev.open(QIODevice::ReadOnly) ? udev.readAll().split('\n') : QByteArrayList())
        if (line.startsWith(key))
            return line.sliced(key.size());
    const auto volumes = QDir(QStringLiteral("/dev/disk/by-uuid")).entryInfoList(QDir::AllEntries | QDir::System | QDir::NoDotAndDotDot);
    for (const QFileInfo &volume : volumes)
        if (::stat(QFile::encodeName(volume.filePath()).constData(), &device) == 0 && device.st_rdev == there.st_dev)
            return volume.fileName().toUtf8();
    return QByteArray::number(quint64(disk.f_fsid));
}

/// Returns the mount points in the order of mounting: all, or only those of devices whose names begin with `device`.
static QStringList mountPoints(const char *device = "")
{
    QFile mounts(QStringLiteral("/proc/self/mounts"));
    const QByteArray all = mounts.open(QIODevice::ReadOnly) ? mounts.readAll() : QByteArray();
    QStringList folders;
    for (const QByteArray &mount : all.split('\n'))
        if (mount.startsWith(device))
            folders += QFile::decodeName(mount.split(' ').value(1).replace("\\040", " "));
    return folders;
}

QString mountPointOf(const QString &file)
{
    QString nearest;
    for (const QString &folder : mountPoints())
        if (folder.size() > nearest.size() && file.startsWith(folder + u'/'))
            nearest = folder;
    return nearest; // empty for the root
}

bool isOnCard(const QString &file) { return file.startsWith(mountPointOf(file) + QLatin1String("/DCIM/"), Qt::CaseInsensitive); }

QString photosOfCard(const QString &preferred)
{
    // Where desktops mount cards. Network disks, which have no device, may hang
    QStringList disks = mountPoints("/dev/").filter(QStringLiteral("/media/"));
    if (isOnCard(preferred + u'/')) // a disk for backups may have a folder DCIM beside others
        disks += mountPointOf(preferred + u'/');
    while (!disks.isEmpty())
        if (const QString photos = disks.takeLast() + QLatin1String("/DCIM"); QFileInfo(photos).isDir())
            return photos;
    return {};
}

QString makeTmpDBPath(QString path)
{
    return path.startsWith(QLatin1Char('/')) ? path : QLatin1Char('/') + path;
}

bool supportedImageExtension(const QFileInfo &file)
{
    const QString suffix = file.suffix().toUpper();
    return (file.isFile() || !file.exists()) && suffix != QLatin1String("XMP") && suffix != QLatin1String("ZOL")
        && isImageFileName(file.fileName());
}

bool zoltri::copyAndRename(const QString &source, QString wanted, QString &final)
{
    if (!QFileInfo::exists(source))
        return false;
    const QString name = copyFileToFreeName(source, wanted);
    if (!name.isEmpty())
        final = QFileInfo(name).absoluteFilePath();
    return !name.isEmpty();
}
