#include "core/props/XmlText.h"

static bool isStorableUnit(const QString &text, qsizetype i)
{
    const QChar c = text.at(i);
    if (c.isHighSurrogate())
        return i + 1 < text.size() && text.at(i + 1).isLowSurrogate();
    if (c.isLowSurrogate())
        return i > 0 && text.at(i - 1).isHighSurrogate();
    const char16_t code = c.unicode();
    return code >= 0x20 ? code < 0xFFFE : code == '\t' || code == '\n' || code == '\r';
}

QString storableInXml(const QString &text)
{
    qsizetype i = 0;
    while (i < text.size() && isStorableUnit(text, i))
        ++i;
    if (i == text.size())
        return text;
    QString kept = text.left(i);
    for (; i < text.size(); ++i) {
        if (isStorableUnit(text, i))
            kept += text.at(i);
    }
    return kept;
}
