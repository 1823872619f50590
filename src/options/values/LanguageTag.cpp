/*
 * Splits texts such as "en-US|Sunset" at the first "|", and treats them as plain text if no
 * language tag precedes it.
 */
#include "options/values/LanguageTag.h"

#include <QRegularExpression>

bool hasLanguageTag(const QString &value)
{
    static const QRegularExpression pattern(
        QRegularExpression::anchoredPattern(QStringLiteral("[A-Za-z]{1,8}-[0-9A-Za-z]{1,8}")));
    // Above 0 rules out both a missing bar and an empty tag.
    const qsizetype bar = value.indexOf(u'|');
    return bar > 0 && pattern.match(value.left(bar)).hasMatch();
}

LanguageText LanguageText::from(const QString &value)
{
    if (!hasLanguageTag(value))
        return {QStringLiteral("x-default"), value};
    const qsizetype bar = value.indexOf(u'|');
    return {value.left(bar), value.mid(bar + 1)};
}

QString withLanguageTag(const QString &value)
{
    return hasLanguageTag(value) ? value : QLatin1String("x-default|") + value;
}
