#pragma once

#include <QStringList>

class QFileInfo;

/// True if the name exists, even if it is only a dead link.
bool isThere(const QFileInfo &file);

/// Returns the path with a number: "name.jpg" becomes "name_1.jpg". In the name of a sidecar, the number follows that
/// of the photo: "IMG_1.CR2.xmp" becomes "IMG_1_1.CR2.xmp".
QString numberedName(const QString &path, int number);

/// Returns the path with its extension in upper case and in lower case, but without `path` itself. Many portable and
/// network drives treat these as one file.
QStringList otherCaseVariants(const QString &path);
/// True if one of the names from otherCaseVariants() exists. A copy to such a drive would lose one of the two files.
bool existsInOtherCase(const QString &path);

/// Returns the path itself if neither it nor one of otherCaseVariants() exists, otherwise the first free
/// numberedName().
///
/// Creates an empty file to reserve the name, so that two callers never get the same one. Fill it with SafeFile or
/// zoltri::copyAndRename(). A SafeFile that fails removes the reservation; all other callers have to call
/// releaseName().
QString uniqueName(QString path);

/// True if uniqueName() has returned this name and the file is still empty.
bool isNameReserved(const QString &path);

/// Ends a reservation, because the file has its content now. SafeFile calls this.
void nameWasFilled(const QString &path);

/// Deletes the empty file of a reserved name that wasn't used. Leaves all other files alone.
void releaseName(const QString &path);
