#pragma once

#include "core/files/FreeName.h"

#include <QIODevice>
#include <QString>

#include <chrono>
#include <limits>

class QFile;
class QFileInfo;

/// Creates a folder and its parent folders. Returns true if the folder exists afterwards.
bool mkdirRecursive(QString path);
/// Like mkdirRecursive(), but also returns true if there is a file at the path.
bool checkAndCreate(QString path);
/// Like mkdirRecursive(), but other users can't access a new folder.
bool makePrivateFolder(const QString &path);
/// Deletes a folder and its content as far as possible. Deletes symbolic links, but not their targets. Returns false if
/// something remains, or if `result` is false.
bool rmdirRecursive(QString path, bool result);

/// Opens regular files only. Opening a named pipe would block until another process writes to it.
bool openRegularFile(QFile &file, QIODevice::OpenMode mode = QIODevice::ReadOnly);
/// In bytes. A larger file is no photo, though it may have the extension of one.
constexpr qint64 largestPhoto = std::numeric_limits<int>::max();
/// Opens a regular file whose content is to be read at once. Fails if it has more than `largest` bytes.
bool openWholeFile(QFile &file, qint64 largest = 100 << 20);
/// Returns the first line without surrounding white space. Empty if the file can't be read.
QString firstLine(const QString &path);
/// True if the file doesn't exist. False if its disk doesn't respond.
bool isKnownMissing(const QString &path);
/// True if both paths lead to the same existing file or folder.
bool isSameFile(const QString &one, const QString &other);
/// Returns an ID of the disk with the folder, or with its nearest existing parent folder. It differs from that of other
/// disks that are mounted at the same place at other times.
QByteArray diskId(QString folder);
/// The time until the system notices that a card was removed. Until then the disk seems to be there, but its photos seem
/// damaged, and its folders empty. So whatever can't be read is tried once more after this time. Only tests change it.
inline std::chrono::milliseconds timeToNotice(3000);
/// Returns the mount point of the disk with a file; empty for the root file system. Doesn't access the disk, as it may
/// hang, and therefore doesn't resolve links.
QString mountPointOf(const QString &file);
/// True for a file on a memory card, which has a folder DCIM at its top. In copies of cards, this is further below.
bool isOnCard(const QString &file);
/// Returns the folder DCIM of the memory card if `preferred` is in one, or otherwise of the card that was inserted last.
/// Empty without a card.
QString photosOfCard(const QString &preferred);

/// Returns the path in the form in which the cache catalog stores folders.
QString makeTmpDBPath(QString path);
/// True if the program can open the file as a photo.
bool supportedImageExtension(const QFileInfo &file);

namespace zoltri {

/// Copies a file to the wanted name, or to a similar free one if that is taken. `final` receives the name. The copy
/// gets its name when it is complete.
bool copyAndRename(const QString &source, QString wanted, QString &final);

}
