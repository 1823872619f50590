/*
 * Gives the width of each TIFF field type, which readers and writers use to size values, and turns
 * decimal numbers and text into fractions.
 */
#include "core/tiff/TiffValue.h"

#include <cmath>
#include <limits>

int tiffTypeWidth(quint16 type)
{
    // The type number is the index. Number 0 and those above 13 yield 0, so an entry of unknown
    // type has a size of 0.
    static constexpr int widths[] = {0, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8, 4};
    return type < std::size(widths) ? widths[type] : 0;
}

TiffRational TiffRational::fromDouble(double value)
{
    constexpr qint64 limit = std::numeric_limits<qint32>::max();
    if (!std::isfinite(value))
        return {0, 0};
    const double wanted = std::abs(value);
    const qint64 sign = value < 0 ? -1 : 1;
    if (wanted >= double(limit))
        return {sign * limit, 1};

    // Calculates continued fractions until the result is as precise as a float.
    qint64 n0 = 0, d0 = 1, n1 = 1, d1 = 0;
    double rest = wanted;
    for (;;) {
        const double whole = std::floor(rest);
        // Both factors stay within 31 bits from here on, so the products below can't overflow 64
        // bits.
        if (whole > double(limit))
            break;
        // For 2.5, the first pass gives 2/1 and leaves a rest of 2. The second gives (2 * 2 + 1) /
        // (2 * 1 + 0), which is 5/2.
        const qint64 n = qint64(whole) * n1 + n0, d = qint64(whole) * d1 + d0;
        if (n > limit || d > limit)
            break;
        n0 = std::exchange(n1, n);
        d0 = std::exchange(d1, d);
        // An exact rest must end the loop, because the reciprocal below would divide by zero.
        if (std::abs(double(n1) / double(d1) - wanted) <= wanted * 1e-9 || rest == whole)
            break;
        rest = 1.0 / (rest - whole);
    }
    return d1 ? TiffRational{sign * n1, d1} : TiffRational{0, 1};
}

bool TiffRational::fromText(const QString &text, TiffRational &rational)
{
    const qsizetype slash = text.indexOf(QLatin1Char('/'));
    // Without a slash, the denominator is 1 and counts as read.
    bool isNumerator = false, isDenominator = slash < 0;
    const qint64 numerator = text.left(slash < 0 ? text.size() : slash).trimmed().toLongLong(&isNumerator);
    const qint64 denominator = slash < 0 ? 1 : text.mid(slash + 1).trimmed().toLongLong(&isDenominator);
    if (!isNumerator || !isDenominator)
        return false;
    rational = {numerator, denominator};
    return true;
}
