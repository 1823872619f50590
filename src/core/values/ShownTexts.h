#pragma once

#include <QString>

// Functions of both programs that format texts in the user's language.

/// Returns "Lens:", with a space before the colon in languages that use one.
QString withColon(const QString &name);
/// "Lens: 50 mm"
QString labelled(const QString &name, const QString &text);
/// Returns a menu text without the mark of its key, as in "&Save" or "保存(&S)".
QString withoutKeyMark(const QString &text);

/// Returns a number with the decimal separator of the language, and without group separators.
QString shownNumber(double number, char format = 'g', int precision = 6);
/// "1/250 sec", "2.5 sec"
QString exposureTimeText(double seconds);
/// "f/2.8"
QString fNumberText(double fNumber);
/// A whole number, a fraction or both, as cameras show them: "1 1/3 EV".
QString exposureBiasText(qint64 numerator, qint64 denominator);
