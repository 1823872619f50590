#pragma once

#include <QByteArray>
#include <QString>

/// Removes the characters that XML documents can't contain: control characters except tab, line feed and return, lone
/// surrogates, U+FFFE and U+FFFF. A file with such a character can't be read again.
QString storableInXml(const QString &text);

/// True if elements are nested deeper than in any valid document. Parsers build and free their trees recursively, so
/// such a file would crash the program. Check data from other sources before you parse it.
bool isXmlTooDeep(const QByteArray &xml);
