#include "HDREngine/noise/CISONR.h"

#include "HDREngine/convolve/ConvolveKernels.h"
#include "HDREngine/noise/FloatPlane.h"
#include "HDREngine/noise/PlaneKernels.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>
#include <memory>
#include <mutex>

namespace HDREngine {

namespace {

constexpr int tileSide = 512;
constexpr int tileOverlap = 64; ///< pixels further away have hardly any influence

int nearest(float value) { return int(value + std::copysign(0.5f, value)); }

/// Resizes one dimension of a plane, to a smaller or larger copy of the image. For each sample, it has the position of
/// the first tap, and the weights of all taps.
struct ResizedSide
{
    int taps;
    std::vector<int> first;
    std::vector<float> weights;

    /// Both planes contain a part of the image, which begins at `fromStart` and `toStart`. Smaller copies use linear
    /// interpolation, larger ones cubic splines.
    ResizedSide(int pictureFrom, int fromStart, int pictureTo, int toStart, int count)
        : taps(pictureTo < pictureFrom ? 2 : 4)
    {
        for (int i = 0; i < count; ++i) {
            const double place = (toStart + i + 0.5) * pictureFrom / pictureTo - 0.5 - fromStart;
            const int left = int(std::floor(place));
            const double t = place - left;
            first.push_back(left - (taps == 4));
            if (taps == 2) {
                weights.insert(weights.end(), {float(1 - t), float(t)});
            } else {
                const double s = 1 - t;
                weights.insert(weights.end(), {float(s * s * s / 6), float((3 * t * t * t - 6 * t * t + 4) / 6),
                                               float((3 * s * s * s - 6 * s * s + 4) / 6), float(t * t * t / 6)});
            }
        }
    }
};

/// A part of one dimension of the image. of() returns the corresponding part of a smaller copy.
struct TileSpan
{
    int picture;
    int start;
    int count;

    TileSpan of(int smaller) const
    {
        const int from = int(int64_t(start) * smaller / picture);
        const int to = int((int64_t(start + count) * smaller + picture - 1) / picture);
        return {smaller, from, std::max(to - from, 1)};
    }
};

struct TileArea
{
    TileSpan x;
    TileSpan y;

    TileArea scaled(double scale) const
    {
        return {x.of(std::max(1, int(x.picture * scale))), y.of(std::max(1, int(y.picture * scale)))};
    }
};

void square(const FloatPlane &plane, FloatPlane &squares)
{
    for (int y = 0; y < plane.height(); ++y)
        std::transform(plane.row(y), plane.row(y) + plane.width(), plane.row(y), squares.row(y), std::multiplies());
}

/// The noise data of one band in one channel.
struct Band
{
    const NoiseCurve &residual;
    const NoiseCurve &directional;
    const NoiseCurve &weights;
    int cutoff; ///< index of the first weight that is 0

    /// Returns the share of detail to keep, for detail of this variance.
    float weight(float noise, float variance) const
    {
        if (noise * noise > float(cutoff) * cutoff * variance)
            return 0;
        return noise > 0 ? weights[std::min(nearest(noise / std::sqrt(variance)), 255)] : weights[0];
    }
};

int noiseLevelOf(float brightness) { return std::clamp(nearest(brightness), 0, 255); }

/// Filters tiles one after another, and reuses its planes.
class TileDenoiser
{
public:
    TileDenoiser(const NoiseFilter &filter, const ProgressDelegate *delegate) : m_filter(filter), m_delegate(delegate) {}

    template<class T>
    void filter(const BaseData<const T> &source, const BaseData<T> &result, const HDRRect<int> &tile)
    {
        const auto withOverlap = [](int from, int to, int picture) {
            const int start = std::max(0, from - tileOverlap);
            return TileSpan{picture, start, std::min(picture, to + tileOverlap) - start};
        };
        const TileArea area{withOverlap(tile.left, tile.right, source.width()), withOverlap(tile.top, tile.bottom, source.height())};
        for (FloatPlane *plane : {&m_channels[0], &m_channels[1], &m_channels[2], &m_guides[0], &m_base, &m_blurred, &m_coarse, &m_middle}) {
            stopIfCancelled(); // allocating memory takes long if all threads do it
            plane->resize(area.x.count, area.y.count);
        }
        stopIfCancelled();
        for (int y = 0; y < area.y.count; ++y)
            toYCbCr(source.pixel(area.x.start, area.y.start + y), m_channels[0].row(y), m_channels[1].row(y), m_channels[2].row(y), area.x.count);
        stopIfCancelled();
        ImageUtils::averaging(m_channels[0], 1, m_guides[0]);
        for (int c = 0; c < 3; ++c)
            filterChannel(c, area);
        stopIfCancelled();
        for (int y = tile.top; y < tile.bottom; ++y) {
            const auto samples = [&](int c) { return m_channels[c].row(y - area.y.start) + tile.left - area.x.start; };
            fromYCbCr(samples(0), samples(1), samples(2), result.pixel(tile.left, y), tile.width());
        }
    }

private:
    void filterChannel(int c, const TileArea &area)
    {
        const auto &[fineSigma, middleSigma, coarseSigma] = noiseBandSigmas;
        FloatPlane &channel = m_channels[c];

        blur(middleSigma, middleSigma, channel, m_base);
        filterSmaller(c, 2, area, 0.35, 0.9 * std::sqrt(coarseSigma * coarseSigma - middleSigma * middleSigma), m_coarse);
        ImageUtils::averaging(m_coarse, 1, m_blurred);
        std::swap(m_coarse, m_blurred);

        blur(fineSigma, fineSigma, channel, m_base);
        filterSmaller(c, 1, area, 0.5, 0.8 * std::sqrt(middleSigma * middleSigma - fineSigma * fineSigma), m_middle);

        m_detail.resize(channel.width(), channel.height());
        for (int y = 0; y < channel.height(); ++y)
            std::transform(channel.row(y), channel.row(y) + channel.width(), m_base.row(y), m_detail.row(y), std::minus());
        const Band band = bandOf(c, 0);
        smoothingAlongEdges(3, m_guides[0], band);
        attenuate(4, m_guides[0], band);

        const float share = m_filter.blending;
        for (int y = 0; y < channel.height(); ++y) {
            float *const to = channel.row(y), *const kept = m_level.row(y);
            const float *const coarse = m_coarse.row(y), *const middle = m_middle.row(y);
            for (int x = 0; x < channel.width(); ++x) {
                kept[x] += middle[x];
                to[x] = (coarse[x] + kept[x]) * share + to[x] * (1 - share);
            }
        }
        stopIfCancelled();
        if (int(100 * m_filter.gains[256] + 0.5) != 0)
            sharpen(channel);
    }

    /// Blurs each direction separately, because a tile takes long enough to delay a cancel.
    void blur(double sigmaX, double sigmaY, const FloatPlane &from, FloatPlane &to)
    {
        stopIfCancelled();
        ImageUtils::gaussianBlurRec(PlaneEdge::Mirror, sigmaX, 0, from, to);
        stopIfCancelled();
        ImageUtils::gaussianBlurRec(PlaneEdge::Mirror, 0, sigmaY, to, to);
        stopIfCancelled();
    }

    /// Sharpens the channel with the remaining detail in m_level.
    void sharpen(FloatPlane &channel)
    {
        ImageUtils::averaging(m_level, 2, m_blurred);
        stopIfCancelled();
        for (int y = 0; y < channel.height(); ++y) {
            const float *const kept = m_level.row(y), *const mean = m_blurred.row(y);
            float *const to = channel.row(y);
            for (int x = 0; x < channel.width(); ++x)
                to[x] += m_filter.gains[std::clamp(256 + nearest(kept[x]), 0, 511)] * nearest(kept[x] - mean[x]);
        }
    }

    /// Filters a band of m_base in a smaller copy. For the coarse band, the result also contains all coarser detail.
    void filterSmaller(int c, int bandIndex, const TileArea &area, double scale, double sigma, FloatPlane &to)
    {
        const TileArea smaller = area.scaled(scale);
        FloatPlane &guide = m_guides[bandIndex];
        resizePlane(m_base, area, smaller, m_smaller);
        if (c == 0)
            guide = m_smaller;
        m_smallerBase.resize(m_smaller.width(), m_smaller.height());
        blur(sigma * smaller.x.picture / area.x.picture, sigma * smaller.y.picture / area.y.picture, m_smaller, m_smallerBase);
        m_detail.resize(m_smaller.width(), m_smaller.height());
        for (int y = 0; y < m_smaller.height(); ++y)
            std::transform(m_smaller.row(y), m_smaller.row(y) + m_smaller.width(), m_smallerBase.row(y), m_detail.row(y), std::minus());

        const Band band = bandOf(c, bandIndex);
        smoothingAlongEdges(bandIndex == 2 ? 4 : 3, guide, band);
        attenuate(bandIndex == 2 ? 7 : 5, guide, band);
        if (bandIndex == 2)
            for (int y = 0; y < m_level.height(); ++y)
                std::transform(m_level.row(y), m_level.row(y) + m_level.width(), m_smallerBase.row(y), m_level.row(y), std::plus());
        resizePlane(m_level, smaller, area, to);
    }

    void resizePlane(FloatPlane &from, const TileArea &fromArea, const TileArea &toArea, FloatPlane &to)
    {
        const ResizedSide columns(fromArea.x.picture, fromArea.x.start, toArea.x.picture, toArea.x.start, toArea.x.count);
        const ResizedSide rows(fromArea.y.picture, fromArea.y.start, toArea.y.picture, toArea.y.start, toArea.y.count);
        constexpr int reach = 8;
        from.extend(reach, PlaneEdge::Repeat);
        m_resized.resize(toArea.x.count, from.height());
        for (int y = -reach; y < from.height() + reach; ++y) {
            const float *const samples = from.row(y);
            float *const row = m_resized.row(y);
            for (int x = 0; x < toArea.x.count; ++x) {
                const float *const tap = samples + columns.first[x];
                const float *const weight = &columns.weights[std::size_t(columns.taps) * x];
                row[x] = tap[0] * weight[0] + tap[1] * weight[1];
                if (columns.taps == 4)
                    row[x] += tap[2] * weight[2] + tap[3] * weight[3];
            }
        }
        to.resize(toArea.x.count, toArea.y.count);
        for (int y = 0; y < toArea.y.count; ++y) {
            const float *taps[4];
            for (int t = 0; t < rows.taps; ++t)
                taps[t] = m_resized.row(rows.first[y] + t);
            weighRows(taps, &rows.weights[std::size_t(rows.taps) * y], rows.taps, 1, to.row(y), toArea.x.count);
        }
        stopIfCancelled();
    }

    /// Smooths the detail in m_detail along the edges in the image, and restores the part that is stronger than the
    /// noise. Writes the result to m_level.
    void smoothingAlongEdges(int radius, const FloatPlane &guide, const Band &band)
    {
        using enum LineDirection;
        constexpr LineDirection along[4] = {Horizontal, Diagonal, Vertical, AntiDiagonal};
        constexpr LineDirection across[4] = {Vertical, AntiDiagonal, Horizontal, Diagonal};
        const int width = m_detail.width();
        const int height = m_detail.height();
        m_detail.extend(radius, PlaneEdge::Mirror);
        for (int d = 0; d < 4; ++d) {
            m_means[d].resize(width, height);
            stopIfCancelled();
            ImageUtils::averageAnisotropic(m_detail, radius, along[d], m_means[d]);
            m_means[d].extend(radius, PlaneEdge::Repeat);
        }
        m_detail.extend(radius, PlaneEdge::Repeat);

        m_level.resize(width, height);
        std::vector<float> rows(9 * std::size_t(width));
        const auto rowBuffer = [&](int i) { return rows.data() + std::size_t(i) * width; };
        const int border = radius + 1;
        for (int y = 0; y < height; ++y) {
            stopIfCancelled();
            DirectionRows directions;
            for (int d = 0; d < 4; ++d) {
                directions.means[d] = m_means[d].row(y);
                ImageUtils::lineEnergies(m_detail, y, radius, along[d], rowBuffer(d));
                ImageUtils::lineEnergies(m_means[d], y, radius, across[d], rowBuffer(4 + d));
                directions.energies[d] = rowBuffer(d);
                directions.scores[d] = rowBuffer(4 + d);
            }
            float *const level = m_level.row(y), *const variance = rowBuffer(8);
            const bool inside = y >= border && y < height - border && width > 2 * border;
            const int left = inside ? border : 0, right = inside ? width - border : 0;
            const float perSample = 1.f / (2 * radius + 1);
            followStructure(directions, perSample, false, level, variance, 0, left);
            followStructure(directions, perSample, true, level, variance, left, right);
            followStructure(directions, perSample, false, level, variance, right, width);

            const float *const brightness = guide.row(y), *const detail = m_detail.row(y);
            for (int x = 0; x < width; ++x)
                level[x] += (detail[x] - level[x]) * band.weight(band.residual[noiseLevelOf(brightness[x])], variance[x]);
        }
    }

    /// Attenuates the detail in m_level where the noise is stronger.
    void attenuate(int radius, const FloatPlane &guide, const Band &band)
    {
        const int width = m_level.width();
        const int height = m_level.height();
        for (int d = 0; d < 3; ++d)
            m_means[d].resize(width, height);
        square(m_level, m_means[0]);
        ImageUtils::averaging(m_level, radius, m_means[1]);
        stopIfCancelled();
        ImageUtils::averaging(m_means[0], radius, m_means[2]);
        for (int y = 0; y < height; ++y) {
            stopIfCancelled();
            float *const level = m_level.row(y);
            const float *const mean = m_means[1].row(y), *const squares = m_means[2].row(y), *const brightness = guide.row(y);
            for (int x = 0; x < width; ++x)
                level[x] *= band.weight(band.directional[noiseLevelOf(brightness[x])], squares[x] - mean[x] * mean[x]);
        }
        stopIfCancelled();
    }

    Band bandOf(int c, int band) const
    {
        const NoiseCurve &weights = m_filter.weightCurves[band];
        const auto end = std::find_if(weights.begin(), weights.end(), [](float weight) { return weight < 1e-6; });
        return {m_filter.noise.residual[c][band], m_filter.noise.directional[c][band], weights, int(end - weights.begin())};
    }

    void stopIfCancelled() const
    {
        if (m_delegate)
            m_delegate->throwIfCancelled();
    }

    const NoiseFilter &m_filter;
    const ProgressDelegate *const m_delegate;
    FloatPlane m_channels[3];
    FloatPlane m_guides[3]; ///< luma in the scale of each band
    FloatPlane m_base, m_blurred, m_coarse, m_middle;
    FloatPlane m_smaller, m_smallerBase, m_resized;
    FloatPlane m_detail, m_level, m_means[4];
};

}

NoiseFilter::NoiseFilter(const NoiseLevels &measured, const std::array<double, 3> &detail, double blending, double sharpening)
    : noise(measured), blending(blending <= 0.999 ? float(blending) : 0.999f)
{
    constexpr double exponents[3] = {3, 5, 6};
    const double factors[3] = {std::pow(10, 0.25), std::pow(10, -0.4), std::pow(10, -0.6)};
    for (int band = 0; band < 3; ++band) {
        const double loss = detail[band] > 0.0001 ? -std::log(std::min(detail[band], 1.0)) : std::log(1000);
        const double residualFactor = 6 * 255 * std::exp(-2.1978239179412924 * std::pow(loss, 0.8));
        const double directionalFactor = 4 * 255 * std::exp(-1.9990524054177652 * std::pow(loss, 0.4));
        for (int c = 0; c < 3; ++c) {
            for (float &level : noise.residual[c][band])
                level *= float(residualFactor);
            for (float &level : noise.directional[c][band])
                level *= float(directionalFactor);
        }
        for (int i = 0; i < 256; ++i)
            weightCurves[band][i] = float(std::exp(-factors[band] * std::pow(std::log(256.0 / (256 - i)), exponents[band])));
    }
    for (int i = 0; i < 256; ++i)
        gains[255 - i] = gains[256 + i] = float(3 * sharpening * std::pow(256.0 / (256 - i), -std::pow(10, 0.1)));
}

template<class T>
void iISONoiseRemovalTiled(const BaseData<const T> &source, const BaseData<T> &result, const NoiseFilter &filter, ProgressDelegate *delegate)
{
    const int across = (source.width() + tileSide - 1) / tileSide;
    const int down = (source.height() + tileSide - 1) / tileSide;
    std::mutex mutex;
    std::vector<std::unique_ptr<TileDenoiser>> idle;
    parallelItems(across * down, [&](int index) {
        std::unique_ptr<TileDenoiser> denoiser;
        {
            const std::lock_guard guard(mutex);
            if (!idle.empty()) {
                denoiser = std::move(idle.back());
                idle.pop_back();
            }
        }
        if (!denoiser)
            denoiser = std::make_unique<TileDenoiser>(filter, delegate);
        const int left = index % across * tileSide;
        const int top = index / across * tileSide;
        denoiser->filter(source, result, {left, top, std::min(left + tileSide, source.width()), std::min(top + tileSide, source.height())});
        const std::lock_guard guard(mutex);
        idle.push_back(std::move(denoiser));
    });
}

template void iISONoiseRemovalTiled(const BaseData<const unsigned char> &, const BaseData<unsigned char> &, const NoiseFilter &, ProgressDelegate *);
template void iISONoiseRemovalTiled(const BaseData<const unsigned short> &, const BaseData<unsigned short> &, const NoiseFilter &, ProgressDelegate *);

}
