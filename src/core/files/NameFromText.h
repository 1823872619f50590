#pragma once

#include <QString>

/// Returns the text as a file name in one line. Replaces characters that file systems or dialogs don't accept with "_".
QString nameFromText(const QString &text, QStringView forbidden = u"*?<>|\":/\\");
