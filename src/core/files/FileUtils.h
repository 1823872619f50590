#pragma once

#include "core/files/FreeName.h"

#include <QIODevice>
#include <QString>

#include <limits>

class QFile;
class QFileInfo;

/// Creates a folder with all above it; true when it is there afterwards.
bool mkdirRecursive(QString path);
/// The same, but content with whatever stands at the path.
bool checkAndCreate(QString path);
/// As mkdirRecursive(), but nobody else may look into a new folder.
bool makePrivateFolder(const QString &path);
/// Removes a folder and all in it, as far as that goes; links are removed, never followed. False also when `result` was.
bool rmdirRecursive(QString path, bool result);

/// Opens only a regular file, to read it: who opens a named pipe waits until somebody writes to it.
bool openRegularFile(QFile &file, QIODevice::OpenMode mode = QIODevice::ReadOnly);
/// In bytes. What is larger only has a photo's ending.
constexpr qint64 largestPhoto = std::numeric_limits<int>::max();
/// Opens a regular file to read all of it at once, unless it is so large that it would only fill the memory.
bool openWholeFile(QFile &file, qint64 largest = 100 << 20);
/// Without the space around it; empty when the file can't be read.
QString firstLine(const QString &path);
/// Whether two paths lead to one file or folder that is there.
bool isSameFile(const QString &one, const QString &other);
/// Tells the disk with a folder, or with the place where that would be made, from others that are mounted there at other times.
QByteArray diskWith(QString folder);
/// Where the disk is mounted that a file lies on. Doesn't ask the disk, which may hang; links count as files.
QString mountPointOf(const QString &file);

/// The form in which the cache catalog keys its folders.
QString makeTmpDBPath(QString path);
/// Whether the program opens this file as a photograph.
bool supportedImageExtension(const QFileInfo &file);

namespace zoltri {

/// Copies a file to the wanted name or, when that is taken, to a free one like it. It appears there complete.
bool copyAndRename(const QString &source, QString wanted, QString &final);

}
