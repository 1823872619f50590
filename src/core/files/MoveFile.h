#pragma once

#include <QString>

#include <limits>

/// Moves a file to a free name. Never replaces a file. Between file systems, the original is deleted after the copy is
/// complete and flushed to the disk.
bool moveFile(const QString &from, const QString &to);

/// True if a program has the file open for writing. If the file were copied and removed, that program would continue to
/// write to the deleted file. Always false on network drives, where this can't be determined.
bool isBeingWritten(const QString &path);

/// Adds a second name to a file, which must be free. Creates a copy instead if the file system has no hard links, or if
/// `mayShare` is false because the two files will be changed separately. Returns false if that fails; the name is still
/// free then.
bool addFile(const QString &from, const QString &to, bool mayShare, bool *diskWasFull = nullptr);
/// Flushes the list of names in a folder to the disk.
void syncFolder(const QString &folder);

/// True if two files have the same size and content. Compares up to `most` bytes. False if a file can't be read.
bool haveSameContent(const QString &first, const QString &second, qint64 most = std::numeric_limits<qint64>::max());
/// Replaces `to` with a copy of `from` that has the same times and permissions. If that fails, `to` is unchanged.
bool copyFileOver(const QString &from, const QString &to, bool *diskWasFull = nullptr);

/// Copies a file to the wanted name, which may be reserved by uniqueName(), or to a similar free one if it is taken.
/// Returns the name, or an empty text if the file couldn't be copied. `diskWasFull` receives whether the disk was full.
QString copyFileToFreeName(const QString &from, const QString &wanted, bool *diskWasFull = nullptr);
