#pragma once

#include <QString>

/// Moves a file to a name that must be free; never replaces anything. Between file systems the copy is complete and on
/// disk before the original goes.
bool moveFile(const QString &from, const QString &to);

/// Copies a file, with its time and permissions, safely over `to`.
bool copyFileOver(const QString &from, const QString &to);

/// Copies a file to the wanted name, which may have been reserved by uniqueName(), or to a free one like it when it is
/// taken. Returns the name, or an empty text when the file could not be copied.
QString copyFileToFreeName(const QString &from, const QString &wanted);
