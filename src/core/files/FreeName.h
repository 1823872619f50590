#pragma once

#include <QStringList>

class QFileInfo;

/// Whether something has that name, if only a link that leads nowhere.
bool isThere(const QFileInfo &file);

/// "name.jpg" becomes "name_1.jpg". Sidecars count their photograph: "IMG_1.CR2.xmp" becomes "IMG_1_1.CR2.xmp".
QString numberedName(const QString &path, int number);

/// The path with its extension in capital and in small letters, as far as that differs. Many portable and network drives take these for one file.
QStringList inOtherLetters(const QString &path);
/// Whether a copy to such a drive would lose one of the two files.
bool isTakenInOtherLetters(const QString &path);

/// The path itself when nothing is there, also not in other letters, else the first numberedName() that is free.
///
/// The name is reserved by an empty file, so that two writers never get the same one. Whoever asked fills it, with
/// SafeFile or zoltri::copyAndRename; a SafeFile that fails takes the reservation back, everybody else calls releaseName().
QString uniqueName(QString path);

/// Whether the name was handed out by uniqueName() and is still empty.
bool isNameReserved(const QString &path);

/// To be told once the name holds a file; SafeFile does so.
void nameWasFilled(const QString &path);

/// Removes the placeholder of a reserved name that was never filled; leaves anything else alone.
void releaseName(const QString &path);
