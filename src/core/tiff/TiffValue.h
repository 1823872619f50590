#pragma once

#include <QByteArray>
#include <QString>

/// The field types of TIFF directories.
enum class TiffType : quint16 {
    Byte = 1, Ascii, Short, Long, Rational, SByte, Undefined, SShort, SLong, SRational, Float, Double, Ifd,
};

/// Bytes an element of this type takes; 0 for a type that nobody knows.
int tiffTypeWidth(quint16 type);

/// A fraction exactly as a file holds it; unsigned and signed ones both fit.
struct TiffRational
{
    qint64 numerator = 0;
    qint64 denominator = 1;

    bool operator==(const TiffRational &) const = default;
    /// 0 when the denominator is: such values mean "unknown".
    double value() const { return denominator ? double(numerator) / double(denominator) : 0.0; }
    QString text() const { return QString::number(numerator) + QLatin1Char('/') + QString::number(denominator); }

    /// The simplest fraction that is this number as far as 32 bits allow: 2.8 gives 14/5, 0.004 gives 1/250.
    static TiffRational fromDouble(double value);
    /// Reads "28/10" or "28"; false when it is neither.
    static bool fromText(const QString &text, TiffRational &rational);
};
