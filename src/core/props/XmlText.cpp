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

bool isXmlTooDeep(const QByteArray &xml)
{
    constexpr int deepest = 500;
    // In wide encodings, there are only zeros between the characters that matter here.
    const QByteArray text = xml.contains('\0') ? QByteArray(xml).replace(QByteArray(1, '\0'), QByteArray()) : xml;
    const auto skip = [&](qsizetype from, const char *end) {
        const qsizetype found = text.indexOf(end, from);
        return found < 0 ? text.size() : found;
    };
    // A ">" between quotes doesn't end the tag.
    const auto tagEnd = [&](qsizetype i) {
        for (char quote = 0; i < text.size() && (quote || text.at(i) != '>'); ++i) {
            const char c = text.at(i);
            if (quote ? c == quote : c == '"' || c == '\'')
                quote = quote ? 0 : c;
        }
        return i;
    };
    int depth = 0;
    for (qsizetype i = text.indexOf('<'); i >= 0; i = text.indexOf('<', i + 1)) {
        const QByteArrayView rest = QByteArrayView(text).sliced(i);
        if (rest.startsWith("<!--")) {
            i = skip(i, "-->");
        } else if (rest.startsWith("<![CDATA[")) {
            i = skip(i, "]]>");
        } else if (rest.startsWith("</")) {
            --depth;
        } else if (!rest.startsWith("<?") && !rest.startsWith("<!")) {
            i = tagEnd(i);
            depth += text.at(i - 1) != '/';
        }
        if (depth > deepest)
            return true;
    }
    return false;
}
