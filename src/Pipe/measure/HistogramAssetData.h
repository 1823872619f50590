#pragma once

#include <QtGlobal>

#include <array>

class BImage;
class QSize;

/// A histogram of the colours in a picture, with 256 bins, and the levels that are derived from it.
class HistogramAssetData
{
public:
    using Bins = std::array<quint32, 256>;
    enum Channel { Red, Green, Blue, Luminance };

    std::array<Bins, 4> bins{}; ///< by Channel
    std::array<quint32, 4> smallest{65536, 65536, 65536, 65536};
    std::array<quint32, 4> largest{};
    quint32 total = 0; ///< number of pixels

    int bits = 14;       ///< of a sample; the bins always cover all values
    bool linear = false; ///< if false, samples are counted in sRGB encoding
    std::array<double, 3> weights{0.2126, 0.7152, 0.0722}; ///< of linear red, green and blue in the luminance

    quint32 peak(Channel channel) const;
    /// Adds the pixels of a 16-bit image, without its padding. Samples above white aren't counted.
    void tabulateLinear(const BImage &image, const QSize &size);

    /// Return the level with this percentage of darker pixels, and the one with this percentage of brighter pixels.
    int calculatedInLow(float percent) const;
    int calculatedInHigh(float percent) const;
    /// Maps these levels to black and white: subtracts `low`, then multiplies by `factor`. No change if they cross.
    struct Stretch
    {
        float low = 0;
        float factor = 1;
    };
    Stretch stretch(float lowPercent, float highPercent) const;

private:
    void add(size_t channel, quint32 value, int bin);

public:
    // --- Neither program uses what follows

    /// Adds the pixels of a 16-bit image, with the values of red, green and blue as they are.
    void tabulate(const BImage &image, const QSize &size);
    /// Adds the colours of a picture in ERIMM RGB, which covers many stops, with 21 bins each. Doesn't change `total`.
    void tabulateErimm(const BImage &image, const QSize &size);
};
