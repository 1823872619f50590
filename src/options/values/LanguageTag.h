#pragma once

#include <QString>

/// A title, caption or copyright with its language, stored as "x-default|Sunset". The part before "|" only counts as a
/// language if it has the form of "en-US". "Saint-Tropez" alone is a title.
struct LanguageText
{
    QString language; ///< "x-default" if the text has no language
    QString text;

    static LanguageText from(const QString &value);
};

bool hasLanguageTag(const QString &value);
inline QString withoutLanguageTag(const QString &value) { return LanguageText::from(value).text; }
/// Adds "x-default|" before a text without a language.
QString withLanguageTag(const QString &value);
