#pragma once

#include <QString>

// How both programs put texts together, in the user's language.

/// "Lens:", with the space before the colon that some languages want.
QString withColon(const QString &name);
/// "Lens: 50 mm"
QString labelled(const QString &name, const QString &text);
/// A menu's text without the mark of its key: "&Save" or "保存(&S)".
QString withoutKeyMark(const QString &text);

/// With the language's own decimal sign, and without groups of thousands.
QString shownNumber(double number, char format = 'g', int precision = 6);
/// "1/250 sec", "2.5 sec"
QString exposureTimeText(double seconds);
/// "f/2.8"
QString fNumberText(double fNumber);
/// A whole number, a fraction or both, as cameras show them: "1 1/3 EV".
QString exposureBiasText(qint64 numerator, qint64 denominator);
