#pragma once

#include <QString>

#include <limits>

/// Moves a file to a name that must be free; never replaces anything. Between file systems the copy is complete and on
/// disk before the original goes.
bool moveFile(const QString &from, const QString &to);

/// Whether a program has the file open for writing: it would go on in the old file after that has been copied and removed. Of network drives nobody knows.
bool isBeingWritten(const QString &path);

/// Gives a file a second name, which must be free and stays so after a false. Where that can't be, or where the two shall part
/// (`mayShare` is false), it gets a copy there.
bool addFile(const QString &from, const QString &to, bool mayShare, bool *diskWasFull = nullptr);
/// Has the disk write down which names the folder has got and lost.
void syncFolder(const QString &folder);

/// To the byte, or as far as their first `most` bytes tell. False for files that can't be read.
bool haveSameContent(const QString &first, const QString &second, qint64 most = std::numeric_limits<qint64>::max());
/// Copies a file, with its time and permissions, safely over `to`.
bool copyFileOver(const QString &from, const QString &to, bool *diskWasFull = nullptr);

/// Copies a file to the wanted name, which may have been reserved by uniqueName(), or to a free one like it when it is
/// taken. Returns the name, or an empty text when the file could not be copied, and says whether the disk was full.
QString copyFileToFreeName(const QString &from, const QString &wanted, bool *diskWasFull = nullptr);
