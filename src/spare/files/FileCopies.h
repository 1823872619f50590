#pragma once

#include <QString>

class QWidget;

enum CopyMode { CopyOverwrite, CopyAsk, CopyRename };
/// An answer to "replace this file?". Use one variable for a whole series of copies. It starts as Yes.
enum class CopyState { Yes, No, YesAll, NoAll, Cancel };

/// True if the caller may write to the path, which may be changed to a free one. May ask the user.
bool checkDestination(QString &path, CopyMode mode, CopyState &state, QWidget *parent);

namespace zoltri {

/// Copies the content of a folder to another one. Doesn't replace existing files.
void copyFiles(QString source, QString destination);

}
