#pragma once

#include <QString>

/// Titles, captions and rights carry the language they were read in: "x-default|Sunset". Only a text before a "|" that
/// has the form of "en-US" is one; "Saint-Tropez" alone is a title.
struct LanguageText
{
    QString language; ///< "x-default" where the text names none
    QString text;

    static LanguageText from(const QString &value);
};

bool hasLanguageTag(const QString &value);
inline QString withoutLanguageTag(const QString &value) { return LanguageText::from(value).text; }
/// Puts "x-default|" in front of a text that names no language.
QString withLanguageTag(const QString &value);
