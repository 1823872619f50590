#pragma once

#include <QString>

/// The text without the characters that no XML document can hold (control characters but tab, line feed and return,
/// lone surrogates, U+FFFE and U+FFFF): written all the same, they make a file that cannot be read again.
QString storableInXml(const QString &text);
