#pragma once

#include <QString>

class QWidget;

enum CopyMode { CopyOverwrite, CopyAsk, CopyRename };
/// An answer to "replace this file?". One variable serves a whole run of copies; it starts as Yes.
enum class CopyState { Yes, No, YesAll, NoAll, Cancel };

/// Whether the caller may write to the path, which may change to a free one. May ask the user.
bool checkDestination(QString &path, CopyMode mode, CopyState &state, QWidget *parent);

namespace zoltri {

/// Copies what is in a folder into another; leaves whatever is there already.
void copyFiles(QString source, QString destination);

}
