// The text forms of option values that settings rows, sidecars and presets share.
#pragma once

#include <QString>
#include <QVariant>

/// 0 where the text is no finite number; "nan" and "inf" are none here.
double numberFromText(QStringView text, bool *ok = nullptr);

/// The shortest text that reads back the same.
QString numberText(double value);

/// A number of single precision as it was written: 0.2, and not 0.200000003.
double asWritten(float number);

/// "true" in any case, or the integer 1.
bool boolFromText(const QString &text);

/// A conversion for values of a type that QVariant itself can't turn into text.
void registerVariantToStringFunction(int type, QString (*function)(const QVariant &));
QString variantToString(const QVariant &value);
