#pragma once

#include "core/files/FreeName.h"

#include <QString>

class QFileInfo;
class QWidget;

/// Creates a folder with all above it; true when it is there afterwards.
bool mkdirRecursive(QString path);
/// The same, but content with whatever stands at the path.
bool checkAndCreate(QString path);
/// Removes a folder and all in it, as far as that goes; links are removed, never followed. False also when `result` was.
bool rmdirRecursive(QString path, bool result);

enum CopyMode { CopyOverwrite, CopyAsk, CopyRename };
/// An answer to "replace this file?". One variable serves a whole run of copies; it starts as Yes.
enum class CopyState { Yes, No, YesAll, NoAll, Cancel };

/// The form in which the cache catalog keys its folders.
QString makeTmpDBPath(QString path);
/// Whether the program opens this file as a photograph.
bool supportedImageExtension(const QFileInfo &file);

namespace zoltri {

/// Copies a file to the wanted name or, when that is taken, to a free one like it. It appears there complete.
bool copyAndRename(const QString &source, QString wanted, QString &final);

// --- Neither program uses what follows

bool rmdir(const QString &path);
/// Copies what is in a folder into another; leaves whatever is there already.
void copyFiles(QString source, QString destination);

}

// --- Neither program uses what follows

/// Whether the caller may write to the path, which may change to a free one. May ask the user.
bool checkDestination(QString &path, CopyMode mode, CopyState &state, QWidget *parent);
