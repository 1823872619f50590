/*
 * Gathers what smart photo fix has to know about an image: the range of its channels, its mean
 * lightness, several histograms, and neutral points. The rows are counted in parallel, each band
 * into statistics of its own, which are then merged. The neutral points are chosen from the merged
 * tone classes, and a second pass over the image ties them to actual pixels. The record receives
 * the part that stays with the settings, and the histograms that are only returned are scaled to a
 * sum of 1 as well.
 */
#include "HDREngine/smartfix/SmartStatistics.h"

#include "HDREngine/colour/LightnessTables.h"
#include "HDREngine/colour/TetraGrids.h"
#include "HDREngine/smartfix/SmartCurves.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <cstdlib>
#include <limits>
#include <numeric>

namespace HDREngine {

namespace {

template<class T> constexpr int topOf = std::numeric_limits<T>::max();
/// Histograms have 4096 bins for 16-bit images, otherwise 256.
template<class T> constexpr int histogramShift = sizeof(T) == 2 ? 4 : 0;
template<class T> constexpr int histogramBins = (topOf<T> >> histogramShift<T>) + 1;

// The pixels of one tone class. The colour is a sum of channels in lightness, and has to be
// divided by the count for a mean.
struct ToneClass
{
    double count = 0;
    Triple colour = {};
};

template<class T>
T toCode(double value)
{
    return T(std::clamp(value * (topOf<T> + 0.9999), 0.0, double(topOf<T>)));
}

/// Returns low values for dark neutral colours, high ones for light neutral colours, and medium ones for the others.
template<class T>
const Tetra<T> &toneClassTable()
{
    // Built at the first call. The bands may get here at the same time, and the language
    // guarantees that only one of them initialises a static variable.
    static const Tetra<T> table = [] {
        const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
        TetraSamples<T> grid(30, 30, 30, 2, 2);
        for (int axis = 0; axis < 3; ++axis)
            ColorUtils::BuildTetraSamples<T>(grid, axis, {0, T(topOf<T>)}, &spec);
        return Tetra<T>(3, 1, grid, [&](const T *in, T *out) {
            constexpr double top = topOf<T>;
            const auto [L, C, h] = ColorUtils::RGBDtoLCHab({in[0] / top, in[1] / top, in[2] / top}, spec);
            // Chroma counts half. For L = 90 and C = 20, the distance from white is 0.141, which
            // is code 36 with 8 bits, and the result is 255 - 36 = 219.
            const double fromBlack = 0.01 * std::hypot(L, 0.5 * C), fromWhite = 0.01 * std::hypot(100 - L, 0.5 * C);
            // Keeps the two kinds apart: with 8 bits, colours nearer to black end at 127 and those
            // nearer to white start at 128.
            constexpr int half = topOf<T> / 2;
            *out = fromWhite >= fromBlack ? T(std::min<int>(toCode<T>(fromBlack), half))
                                          : T(std::max<int>(topOf<T> - toCode<T>(fromWhite), half + 1));
        });
    }();
    return table;
}

/// Returns the lightness of a channel for each sample value.
template<class T>
const std::vector<double> &channelLightness()
{
    static const std::vector<double> table = [] {
        const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
        std::vector<double> values(topOf<T> + 1);
        for (int code = 0; code <= topOf<T>; ++code)
            values[code] = ColorUtils::DtoL(code / double(topOf<T>), spec);
        return values;
    }();
    return table;
}

template<class T>
struct BandStatistics
{
    std::vector<double> colours = std::vector<double>(32 * 32 * 32);
    std::vector<double> lightness = std::vector<double>(histogramBins<T>);
    // Copies the zeros of `lightness`, which must therefore be declared first.
    std::vector<double> weightedLightness = lightness;
    std::vector<double> gradients = lightness;
    std::vector<ToneClass> tones = std::vector<ToneClass>(256);
    // The extremes start at the opposite ends, so that a band without rows, as in an image with
    // fewer than 32, changes nothing when it is added.
    std::array<T, 3> low = {topOf<T>, topOf<T>, topOf<T>};
    std::array<T, 3> high = {};

    void addRow(const BaseData<const T> &image, int y);
    void add(const BandStatistics &other);

private:
    // Kept between rows, so that their memory is reused.
    std::vector<T> m_toneRow, m_lightnessRow;
};

template<class T>
void BandStatistics<T>::addRow(const BaseData<const T> &image, int y)
{
    const int width = image.width();
    const T *const row = image.row(y);
    m_toneRow.resize(width);
    m_lightnessRow.resize(width + 2); // the outermost pixels appear twice
    toneClassTable<T>().transform(row, m_toneRow.data(), width, 3, 1);
    LightnessTables<T>::get().fromRGB.transform(row, m_lightnessRow.data() + 1, width, 3, 1);
    m_lightnessRow.front() = m_lightnessRow[1];
    m_lightnessRow.back() = m_lightnessRow[width];

    const double *const toLightness = channelLightness<T>().data();
    const double half = 0.5 * std::min(width, image.height());
    const int fromEdge = std::min(image.height() - y, y + 1);
    for (int x = 0; x < width; ++x) {
        const T *const pixel = row + 3 * std::size_t(x);
        const Triple colour = {toLightness[pixel[0]], toLightness[pixel[1]], toLightness[pixel[2]]};
        // The weight rises from the nearest edge to the centre: in an image of 100 by 100 pixels,
        // from 0.265 at the edge to 1 in the middle.
        const double centre = std::min({fromEdge, x + 1, width - x}) / half * 0.75 + 0.25;
        // The difference between the left and right neighbours, as the row is shifted by one. It
        // is at least 1, so that even areas count in the lowest step and not as 0.
        const int gradient = std::max(1, std::abs(m_lightnessRow[x + 2] - m_lightnessRow[x]));
        for (int c = 0; c < 3; ++c) {
            low[c] = std::min(low[c], pixel[c]);
            high[c] = std::max(high[c], pixel[c]);
        }
        // Leaves out pixels with a channel at its limit, because such a channel may be cut off and
        // would falsify the mean colour.
        if (std::max({pixel[0], pixel[1], pixel[2]}) < topOf<T>) {
            ToneClass &tone = tones[m_toneRow[x] >> (sizeof(T) == 2 ? 8 : 0)];
            ++tone.count;
            for (int c = 0; c < 3; ++c)
                tone.colour[c] += colour[c];
        }
        // Five bits for each channel. The factor keeps a lightness of 1 in step 31; the
        // lightnesses 1, 0.5 and 0 give 31 + 15 * 32 = 511.
        ++colours[int(31.9999 * colour[0]) | int(31.9999 * colour[1]) << 5 | int(31.9999 * colour[2]) << 10];
        const int bin = m_lightnessRow[x + 1] >> histogramShift<T>;
        ++lightness[bin];
        // Detail counts more than even areas. With 8 bits, a gradient of 10 gives a factor of
        // 1.73, and the largest one 25.75.
        weightedLightness[bin] += centre * (gradient / double(topOf<T>) * 25 + 0.75);
        ++gradients[gradient >> histogramShift<T>];
    }
}

template<class T>
void BandStatistics<T>::add(const BandStatistics &other)
{
    const auto addTo = [](std::vector<double> &sums, const std::vector<double> &values) {
        std::transform(sums.begin(), sums.end(), values.begin(), sums.begin(), std::plus());
    };
    addTo(colours, other.colours);
    addTo(lightness, other.lightness);
    addTo(weightedLightness, other.weightedLightness);
    addTo(gradients, other.gradients);
    for (std::size_t i = 0; i < tones.size(); ++i) {
        tones[i].count += other.tones[i].count;
        for (int c = 0; c < 3; ++c)
            tones[i].colour[c] += other.tones[i].colour[c];
    }
    for (int c = 0; c < 3; ++c) {
        low[c] = std::min(low[c], other.low[c]);
        high[c] = std::max(high[c], other.high[c]);
    }
}

/// Uses a fixed number of bands and adds them in order, so that the sums don't depend on the number of threads.
template<class T>
BandStatistics<T> gatherStatistics(const BaseData<const T> &image, ProgressDelegate *delegate)
{
    constexpr int bands = 32;
    std::vector<BandStatistics<T>> parts(bands);
    parallelItems(bands, [&](int band) {
        // Each band ends where the next one starts, and the last one ends at the height. With 100
        // rows, the first band has rows 0 to 2 and the second 3 to 5.
        const int end = int(int64_t(band + 1) * image.height() / bands);
        for (int y = int(int64_t(band) * image.height() / bands); y < end; ++y) {
            if (delegate)
                delegate->throwIfCancelled();
            parts[band].addRow(image, y);
        }
    });
    for (int band = 1; band < bands; ++band)
        parts[0].add(parts[band]);
    return std::move(parts[0]);
}

std::vector<double> normalized(std::vector<double> histogram)
{
    // A histogram without pixels stays all zeros, as its sum can't be scaled.
    NormalizeArray(histogram);
    return histogram;
}

/// Extends a histogram to 4096 levels.
std::vector<double> spread(const std::vector<double> &histogram)
{
    std::vector<double> result(SmartAdjust::lightnessLevels);
    // With 256 bins, each one is repeated for 16 levels. That multiplies the sum, which is why it
    // is scaled again afterwards.
    for (std::size_t i = 0; i < result.size(); ++i)
        result[i] = histogram[i * histogram.size() / result.size()];
    return normalized(std::move(result));
}

/// Adds the mean of the first tones that have `quota` pixels together. The first ones have the highest weight. Adds
/// nothing if this needs more than `mostTones` tones.
template<class Tone>
void registerReference(std::vector<ReferencePoint> &points, double quota, int mostTones, double fading, Tone tone)
{
    ReferencePoint point;
    double count = 0, weightSum = 0, weight = 1;
    int walked = 0;
    // The colours of a class are sums, so that a class with more pixels has more influence. If the
    // quota is never reached, the walk ends at 256 and the limit below rejects the result.
    while (walked < 256) {
        const ToneClass &next = tone(walked++);
        for (int c = 0; c < 3; ++c)
            point.colour[c] += weight * next.colour[c];
        count += next.count;
        weightSum += weight * next.count;
        weight -= fading;
        if (count >= quota)
            break;
    }
    // The weight would fall below 0 after 34 tones at a fading of 0.03, but the limit of 25 drops
    // such results. At 0.015 and 50 tones, the last weight is still 0.265.
    if (walked > mostTones || weightSum <= 0)
        return;
    for (double &channel : point.colour)
        channel /= weightSum;
    points.push_back(point);
}

std::vector<ReferencePoint> neutralReferences(const std::vector<ToneClass> &tones)
{
    const double total = std::accumulate(tones.begin(), tones.end(), 0.0, [](double sum, const ToneClass &tone) { return sum + tone.count; });
    // One pixel in a thousand, but at most 100: 40,000 pixels need 40, and from 100,000 on the
    // quota stays the same.
    const double quota = std::clamp(0.001 * total, 1.0, 100.0);
    std::vector<ReferencePoint> points;
    // The light point comes first, from the lightest class downwards. A dark one is only looked
    // for if there is a light one, and may be searched over twice as many classes.
    registerReference(points, quota, 25, 0.03, [&](int i) -> const ToneClass & { return tones[255 - i]; });
    if (!points.empty())
        registerReference(points, quota, 50, 0.015, [&](int i) -> const ToneClass & { return tones[i]; });
    return points;
}

/// Finds the pixels whose colours are closest to those of the points, preferably near the centre, and uses them.
template<class T>
void locate(std::vector<ReferencePoint> &points, const BaseData<const T> &image, ProgressDelegate *delegate)
{
    const std::vector<double> &toLightness = channelLightness<T>();
    std::vector<int> codes(toLightness.size());
    std::transform(toLightness.begin(), toLightness.end(), codes.begin(), toCode<T>);
    struct Best
    {
        int target[3];
        // With 8 bits, every pixel is below this start, as the largest difference is 3 * 255 * 255
        // = 195075. With 16 bits it is a real limit: if no pixel comes this close, the point keeps
        // x = -1.
        int64_t difference = 1000000;
        int64_t fromMiddle = 2000000000;
    };
    std::vector<Best> best(points.size());
    for (std::size_t i = 0; i < points.size(); ++i)
        std::transform(points[i].colour.begin(), points[i].colour.end(), best[i].target, toCode<T>);

    // Skips rows in tall images, but still looks at 256 or more: a height of 1024 gives a step of
    // 4, and from 2048 on it is 8.
    const int step = image.height() >= 256 ? std::min(image.height() >> 8, 8) : 1;
    for (int y = 0; y < image.height() && !points.empty(); y += step) {
        if (delegate)
            delegate->throwIfCancelled();
        const T *pixel = image.row(y);
        for (int x = 0; x < image.width(); ++x, pixel += 3) {
            for (std::size_t i = 0; i < points.size(); ++i) {
                int64_t difference = 0;
                // Needs 64 bits, because the square of a 16-bit difference can exceed an int.
                for (int c = 0; c < 3; ++c)
                    difference += int64_t(codes[pixel[c]] - best[i].target[c]) * (codes[pixel[c]] - best[i].target[c]);
                if (difference > best[i].difference)
                    continue;
                const int64_t dx = x - image.width() / 2, dy = y - image.height() / 2;
                const int64_t fromMiddle = dx * dx + dy * dy;
                // Among equally close colours, the pixel nearer to the middle wins.
                if (difference < best[i].difference || fromMiddle < best[i].fromMiddle) {
                    best[i].difference = difference;
                    best[i].fromMiddle = fromMiddle;
                    points[i].x = x;
                    points[i].y = y;
                }
            }
        }
    }
    // Replaces the mean by the colour of the pixel found, so that place and colour agree. A point
    // without a pixel keeps its mean.
    for (ReferencePoint &point : points)
        if (point.x >= 0)
            for (int c = 0; c < 3; ++c)
                point.colour[c] = toLightness[image.row(point.y)[3 * std::size_t(point.x) + c]];
}

}

template<class T>
SPreProcessColorData findBalanceSuggestedStteings(SmartAdjust &record, const BaseData<const T> &image, ProgressDelegate *delegate)
{
    const BandStatistics<T> statistics = gatherStatistics(image, delegate);
    for (int c = 0; c < 3; ++c) {
        record.channelLow[c] = statistics.low[c] / double(topOf<T>);
        record.channelHigh[c] = statistics.high[c] / double(topOf<T>);
    }
    record.lightnessHistogram = spread(statistics.lightness);
    double luminance = 0, pixels = 0;
    for (int bin = 0; bin < histogramBins<T>; ++bin) {
        // The mean is taken over luminance and converted to lightness at the end, which differs
        // from a mean of the lightness values.
        luminance += ColorUtils::LtoY(bin / double(histogramBins<T> - 1)) * statistics.lightness[bin];
        pixels += statistics.lightness[bin];
    }
    record.meanLightness = pixels > 0 ? ColorUtils::YtoL(luminance / pixels) : 0;
    // The points must exist before locate can give them their pixels.
    record.referencePoints = neutralReferences(statistics.tones);
    locate(record.referencePoints, image, delegate);
    return {normalized(statistics.colours), spread(statistics.weightedLightness), spread(statistics.gradients)};
}

template SPreProcessColorData findBalanceSuggestedStteings(SmartAdjust &, const BaseData<const unsigned char> &, ProgressDelegate *);
template SPreProcessColorData findBalanceSuggestedStteings(SmartAdjust &, const BaseData<const unsigned short> &, ProgressDelegate *);

}
