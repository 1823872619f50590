// Option values as text, as in settings rows, sidecars and presets.
#pragma once

#include <QString>
#include <QVariant>

/// Returns 0 if the text isn't a finite number. "nan" and "inf" aren't accepted.
double numberFromText(QStringView text, bool *ok = nullptr);

/// Returns the shortest text that is read back as the same value.
QString numberText(double value);

/// Returns a single-precision number as it was written: 0.2 instead of 0.200000003.
double asWritten(float number);

/// True for "true" in upper or lower case, and for the number 1.
bool boolFromText(const QString &text);

/// Registers a conversion for a type that QVariant can't convert to text.
void registerVariantToStringFunction(int type, QString (*function)(const QVariant &));
QString variantToString(const QVariant &value);
