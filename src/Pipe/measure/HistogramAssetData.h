#pragma once

#include <QtGlobal>

#include <array>

class BImage;
class QSize;

/// How often the colours of a picture occur, in 256 bins, and the levels that follow from it.
class HistogramAssetData
{
public:
    using Bins = std::array<quint32, 256>;
    enum Channel { Red, Green, Blue, Luminance };

    std::array<Bins, 4> bins{}; ///< by Channel
    std::array<quint32, 4> smallest{65536, 65536, 65536, 65536};
    std::array<quint32, 4> largest{};
    quint32 total = 0; ///< pixels

    int bits = 14;       ///< of a sample; the bins always span them all
    bool linear = false; ///< false: samples are counted as sRGB has them
    std::array<double, 3> weights{0.2126, 0.7152, 0.0722}; ///< of linear channels in the luminance

    quint32 peak(Channel channel) const;
    /// Adds the pixels of a 16-bit image, without its padding. Samples above white aren't counted.
    void tabulateLinear(const BImage &image, const QSize &size);

    /// The sample below which so many per cent of the pixels are darker, and the one above which so many are brighter.
    int calculatedInLow(float percent) const;
    int calculatedInHigh(float percent) const;
    /// What makes these levels black and white: `low` is taken off, then samples are multiplied. Nothing where they cross.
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

    /// Adds the pixels of a 16-bit image, with red, green and blue as they are.
    void tabulate(const BImage &image, const QSize &size);
    /// Adds the colours of a picture in ERIMM RGB, which spans many stops: each bin is a twenty-first of one. Counts no pixels.
    void tabulateErimm(const BImage &image, const QSize &size);
};
