/*
 * Sorts samples into 256 bins each for red, green, blue and luminance, and derives black and white
 * levels from the luminance. Counting adds to what is there, so a picture can be tabulated tile by
 * tile. `bits` and `linear` must be set before the first tile and then stay, because both the
 * choice of a bin and the conversion back to a level depend on them.
 */
#include "Pipe/measure/HistogramAssetData.h"

#include "color/RowKernels.h"
#include "color/Vuzuduza.h"
#include "core/image/BImage.h"

#include <QSize>

#include <algorithm>
#include <cmath>
#include <memory>

quint32 HistogramAssetData::peak(Channel channel) const
{
    return *std::max_element(bins[channel].begin(), bins[channel].end());
}

void HistogramAssetData::add(size_t channel, quint32 value, int bin)
{
    smallest[channel] = std::min(smallest[channel], value);
    largest[channel] = std::max(largest[channel], value);
    // A negative bin marks a sample that affects the extremes but isn't counted.
    if (bin >= 0)
        ++bins[channel][size_t(bin)];
}

/// Calls work(channel, sample) for red, green and blue of each pixel.
template<class Work>
static void forSamples(const BImage &image, const QSize &size, Work work)
{
    // The distance between two colours of a pixel, in samples rather than bytes. Together with the
    // distance between pixels it covers interleaved and planar images alike.
    const qsizetype plane = image.stripes[0]->planeBytes / 2;
    for (int y = 0; y < size.height(); ++y) {
        const auto *const row = reinterpret_cast<const quint16 *>(image.scanlines[y]);
        for (int x = 0; x < size.width(); ++x)
            for (size_t c = 0; c < 3; ++c)
                work(c, row[x * image.nextPixel16 + qsizetype(c) * plane]);
    }
}

void HistogramAssetData::tabulate(const BImage &image, const QSize &size)
{
    forSamples(image, size, [this](size_t c, quint16 sample) { add(c, sample, sample >> 8); });
    total += quint32(size.width() * size.height());
}

void HistogramAssetData::tabulateErimm(const BImage &image, const QSize &size)
{
    // Filled at the first call and then kept, since it depends on no setting.
    static const std::unique_ptr<const quint8[]> binOf = [] {
        constexpr int firstLogarithmic = 5171;
        constexpr double stopsBelowWhite = 12, stopsABin = 0.04761905;
        std::unique_ptr<quint8[]> table(new quint8[65536]);
        for (int i = 0; i < 65536; ++i) {
            const double code = i / 65535.0;
            const double exposure = i < firstLogarithmic ? code * 0.002718 * 12.6436 : std::pow(10, 5.5 * code - 3);
            // Exposures of 2 and more give slightly less than 12 / 0.04761905 = 252, so 251 is the
            // highest bin in use. For code 0 the logarithm is minus infinity, which the limits
            // below turn into bin 0.
            const double bin = (std::log2(std::min(exposure / 2, 1.0)) + stopsBelowWhite) / stopsABin;
            table[size_t(i)] = quint8(std::clamp(bin, 0.0, 255.0));
        }
        return table;
    }();
    // The extremes are recorded as the start of a bin, such as 25600 for bin 100, not as the
    // sample itself.
    forSamples(image, size, [&](size_t c, quint16 sample) { add(c, binOf[sample] * 256u, binOf[sample]); });
}

void HistogramAssetData::tabulateLinear(const BImage &image, const QSize &size)
{
    // For 14 bits this gives a white of 16383 and shifts of 6 and 2; for 16 bits it gives 65535, 8
    // and 0. White always lands in bin 255.
    const int white = (1 << bits) - 1, binShift = bits - 8, toWords = 16 - bits;
    const quint16 *const encoded = Vuzuduza::sRgbLut().lut.get();
    const qsizetype plane = image.stripes[0]->planeBytes / 2;
    const int step = image.nextPixel16;
    for (int y = 0; y < size.height(); ++y) {
        const auto *const row = reinterpret_cast<const quint16 *>(image.scanlines[y]);
        for (int x = 0; x < size.width(); ++x) {
            const quint16 *const pixel = row + x * step;
            std::array<int, 4> values;
            std::array<bool, 4> isAboveWhite{};
            for (size_t c = 0; c < 3; ++c) {
                const int sample = pixel[qsizetype(c) * plane];
                // The encoding table has 16-bit indices and values, so shorter samples are widened
                // first. They return to their own width only after the luminance has been computed
                // from the finer values.
                values[c] = linear ? std::min(sample, white) : encoded[std::min(sample << toWords, 65535)];
                isAboveWhite[c] = sample > white;
            }
            if (linear) {
                // The weights of a camera may be negative, so that saturated colours are brighter than its white.
                const int luminance = int(values[0] * weights[0] + values[1] * weights[1] + values[2] * weights[2]);
                isAboveWhite[Luminance] = luminance > white;
                values[Luminance] = std::min(luminance, white);
            } else {
                values[Luminance] = int(values[0] * 0.299 + values[1] * 0.587 + values[2] * 0.114);
                for (int &value : values)
                    value >>= toWords;
            }
            for (size_t c = 0; c < 4; ++c) {
                // Negative weights can make the luminance negative, which would become a huge
                // number as quint32.
                const int value = std::max(values[c], 0);
                add(c, quint32(value), isAboveWhite[c] ? -1 : value >> binShift);
            }
        }
    }
    // Includes pixels that are missing from the bins because they are above white, so percentages
    // refer to the whole picture.
    total += quint32(size.width() * size.height());
}

/// Returns the bin at which more than this percentage of the pixels was counted, or -1 for 0 %.
template<class Iterator>
static int binAfter(Iterator first, Iterator end, quint32 total, float percent)
{
    // With 0.5 % of 1000000 pixels, 5000 are skipped, and the bin that brings the sum above 5000
    // is returned. If the number rounds down to 0, or the bins end before the sum exceeds it, the
    // result is -1.
    const auto skipped = quint32(double(float(total) * percent) * 0.01);
    quint64 sum = 0;
    for (Iterator bin = first; skipped && bin != end; ++bin) {
        sum += *bin;
        if (sum > skipped)
            return int(bin - first);
    }
    return -1;
}

int HistogramAssetData::calculatedInLow(float percent) const
{
    const int bin = binAfter(bins[Luminance].begin(), bins[Luminance].end(), total, percent);
    // Returns the lower edge of the bin: bin 10 of 14-bit samples gives 640. Without a bin, black
    // stays at 0.
    return bin < 0 ? 0 : bin << (bits - 8);
}

int HistogramAssetData::calculatedInHigh(float percent) const
{
    const int bin = binAfter(bins[Luminance].rbegin(), bins[Luminance].rend(), total, percent);
    // Here the bins are numbered from the bright end, and the upper edge is returned: 10 gives
    // (246 << 6) - 1 = 15743 for 14 bits. Without a bin it is the full white, 16383.
    return ((bin < 0 ? 256 : 256 - bin) << (bits - 8)) - 1;
}

HistogramAssetData::Stretch HistogramAssetData::stretch(float lowPercent, float highPercent) const
{
    int low = calculatedInLow(lowPercent), high = calculatedInHigh(highPercent);
    // Levels counted in sRGB encoding are converted back, because the stretch applies to linear
    // samples.
    if (!linear) {
        const quint16 *const decoded = Vuzuduza::sRgbLut().inverseLut.get();
        low = decoded[low << (16 - bits)] >> (16 - bits);
        high = decoded[high << (16 - bits)] >> (16 - bits);
    }
    // Levels of 640 and 15743 give a factor of 16383 / 15103, about 1.085. The comparison also
    // rules out a division by zero when both are equal.
    return high > low ? Stretch{float(low), float((1 << bits) - 1) / float(high - low)} : Stretch();
}
