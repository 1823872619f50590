#pragma once

#include <QByteArray>
#include <QString>

/// The text without the characters that no XML document can hold (control characters but tab, line feed and return,
/// lone surrogates, U+FFFE and U+FFFF): written all the same, they make a file that cannot be read again.
QString storableInXml(const QString &text);

/// Whether elements nest deeper than any sound document's. Parsers build and free their trees by recursion: such a file
/// would end the program, so ask before parsing what comes from outside.
bool isXmlTooDeep(const QByteArray &xml);
