#pragma once

#include <QString>

/// Any text as a file's name, in one line: "_" stands for the signs that a file system or a dialog doesn't take.
QString nameFromText(const QString &text, QStringView forbidden = u"*?<>|\":/\\");
