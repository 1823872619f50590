#pragma once

#include <QByteArray>
#include <QString>

/// The field types of TIFF directories.
enum class TiffType : quint16 {
    Byte = 1, Ascii, Short, Long, Rational, SByte, Undefined, SShort, SLong, SRational, Float, Double, Ifd,
};

/// Returns the size of an element in bytes, or 0 if the type is unknown.
int tiffTypeWidth(quint16 type);

/// A fraction exactly as stored in a file, unsigned or signed.
struct TiffRational
{
    qint64 numerator = 0;
    qint64 denominator = 1;

    bool operator==(const TiffRational &) const = default;
    /// Returns 0 if the denominator is 0, which means "unknown".
    double value() const { return denominator ? double(numerator) / double(denominator) : 0.0; }
    QString text() const { return QString::number(numerator) + QLatin1Char('/') + QString::number(denominator); }

    /// Returns the simplest fraction for this number, as precisely as 32 bits allow: 2.8 gives 14/5, 0.004 gives 1/250.
    static TiffRational fromDouble(double value);
    /// Reads "28/10" or "28". Returns false for any other text.
    static bool fromText(const QString &text, TiffRational &rational);
};
