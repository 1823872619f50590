#include "HDREngine/Align/AlignByFeature.h"

#include "HDREngine/math/Regression.h"
#include "HDREngine/merge/ImageResample.h"
#include "base/Rows.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>
#include <mutex>
#include <numbers>

namespace HDREngine {

namespace {

using Picture = BaseData<unsigned char>;
using Histograms = std::array<std::array<double, 256>, 3>;
using Levels = std::array<std::array<unsigned char, 256>, 3>;

template<class T>
unsigned char highByte(T sample)
{
    return static_cast<unsigned char>(sample >> (8 * (sizeof(T) - 1)));
}

template<class T>
Histograms histogramsOf(const BaseData<const T> &exposure, ProgressDelegate *delegate)
{
    Histograms sums = {};
    std::mutex mutex;
    parallelRows(exposure.height(), delegate, [&](int first, int end) {
        std::array<std::array<unsigned, 256>, 3> counts = {};
        for (int y = first; y < end; ++y) {
            const T *sample = exposure.row(y);
            for (int x = 0; x < exposure.width(); ++x, sample += 3) {
                for (std::size_t channel = 0; channel < 3; ++channel)
                    ++counts[channel][highByte(sample[channel])];
            }
        }
        const std::lock_guard guard(mutex);
        for (std::size_t channel = 0; channel < 3; ++channel)
            std::transform(counts[channel].begin(), counts[channel].end(), sums[channel].begin(), sums[channel].begin(), std::plus<double>());
    });
    return sums;
}

/// Whether enough of it is neither black nor white.
bool showsSomething(const Histograms &histograms)
{
    double all = 0;
    double medium = 0;
    for (const auto &histogram : histograms) {
        all += std::accumulate(histogram.begin(), histogram.end(), 0.0);
        medium += std::accumulate(histogram.begin() + 5, histogram.begin() + 251, 0.0);
    }
    return medium >= 0.01 * all;
}

/// The exposure and its reductions to half, down to 256 pixels; the smallest first.
template<class T>
std::vector<Picture> pyramidOf(const BaseData<const T> &exposure, const Levels &levels, ProgressDelegate *delegate)
{
    Picture whole(exposure.width(), exposure.height(), 3);
    parallelRows(exposure.height(), delegate, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            const T *source = exposure.row(y);
            unsigned char *target = whole.row(y);
            for (int x = 0; x < exposure.width(); ++x, source += 3, target += 3) {
                for (std::size_t channel = 0; channel < 3; ++channel)
                    target[channel] = levels[channel][highByte(source[channel])];
            }
        }
    });
    std::vector<Picture> pyramid = {whole};
    while (std::max(pyramid.back().width(), pyramid.back().height()) > 256) {
        const Picture &larger = pyramid.back();
        const Picture half((larger.width() + 1) / 2, (larger.height() + 1) / 2, 3);
        imageResample<unsigned char>(half, larger, delegate);
        pyramid.push_back(half);
    }
    std::reverse(pyramid.begin(), pyramid.end());
    return pyramid;
}

int squaredDifference(const unsigned char *a, const unsigned char *b)
{
    int sum = 0;
    for (int channel = 0; channel < 3; ++channel)
        sum += (a[channel] - b[channel]) * (a[channel] - b[channel]);
    return sum;
}

/// The most marked place of a cell.
struct FeatureCell
{
    int weight = 0;
    int x = 0;
    int y = 0;
};

/// Finds how one exposure lies relative to its neighbour, from the smallest reduction to the whole.
class PairSearch
{
public:
    PairSearch(std::vector<Picture> reference, std::vector<Picture> moving, const ProgressDelegate &delegate)
        : m_references(std::move(reference)), m_movings(std::move(moving)), m_delegate(delegate)
    {
    }

    AlignMatrix run()
    {
        constexpr double degree = std::numbers::pi / 180;
        double turn = std::numbers::phi * degree;
        for (std::size_t level = 0; level < m_references.size(); ++level, turn /= std::numbers::phi) {
            m_reference = m_references[level];
            m_moving = m_movings[level];
            if (level == 0) {
                findFeatures();
                shiftRoughly();
            } else {
                refineFeatures();
                m_model = {2 * m_model[0], 2 * m_model[1], m_model[2], m_model[3] / 2, m_model[4] / 2};
            }
            const double tilt = 0.02 / std::max(m_reference.width(), m_reference.height());
            search({2, 2, turn, tilt, tilt});
        }
        // Frames from a tripod would only lose sharpness. What isn't a number isn't lower either.
        if (!(cost(m_model) < cost({})))
            return identityMatrix;
        return modelCoeffsToMatrix(m_model, m_reference.width(), m_reference.height());
    }

private:
    static constexpr int grid = 16;

    int gradient(int x, int y) const
    {
        const unsigned char *pixel = m_reference.data() + m_reference.stride() * std::size_t(y) + std::size_t(x) * 3;
        return squaredDifference(pixel, pixel + 3) + squaredDifference(pixel, pixel + m_reference.stride());
    }

    void findFeatures()
    {
        int strongest = 0;
        for (int y = 0; y < m_reference.height() - 1; ++y) {
            for (int x = 0; x < m_reference.width() - 1; ++x) {
                const int strength = gradient(x, y);
                FeatureCell &cell = m_cells[std::size_t(grid * (grid * y / m_reference.height()) + grid * x / m_reference.width())];
                if (strength > cell.weight)
                    cell = {strength, x + 1, y + 1};
                strongest = std::max(strongest, strength);
            }
        }
        for (FeatureCell &cell : m_cells)
            cell.weight = strongest ? int(std::sqrt(double(cell.weight) / strongest) * 255 + 0.5) : 0;
    }

    void refineFeatures()
    {
        for (FeatureCell &cell : m_cells) {
            const int x = 2 * cell.x;
            const int y = 2 * cell.y;
            cell.x = x;
            cell.y = y;
            int strongest = 0;
            for (int row = std::max(0, y - 2); row <= std::min(y + 2, m_reference.height() - 2); ++row) {
                for (int column = std::max(0, x - 2); column <= std::min(x + 2, m_reference.width() - 2); ++column) {
                    if (const int strength = gradient(column, row); strength > strongest) {
                        strongest = strength;
                        cell.x = column;
                        cell.y = row;
                    }
                }
            }
        }
    }

    void shiftRoughly()
    {
        double best = 1e300;
        const int width = m_reference.width();
        const int height = m_reference.height();
        for (int dy = -4; dy <= 4; ++dy) {
            for (int dx = -4; dx <= 4; ++dx) {
                const int left = std::max(0, -dx);
                const int columns = width - std::abs(dx);
                const int rows = height - std::abs(dy);
                if (columns <= 0 || rows <= 0)
                    continue;
                double sum = 0;
                for (int y = std::max(0, -dy); y < std::max(0, -dy) + rows; ++y) {
                    const unsigned char *here = m_reference.pixel(left, y);
                    const unsigned char *there = m_moving.pixel(left + dx, y + dy);
                    int row = 0;
                    for (int i = 0; i < 3 * columns; ++i)
                        row += (there[i] - here[i]) * (there[i] - here[i]);
                    sum += row;
                }
                if (const double score = std::round(sum / (double(columns) * rows)); score < best) {
                    best = score;
                    m_model = {double(dx), double(dy), 0, 0, 0};
                }
            }
        }
    }

    /// Differences of small patches about the features, as a share of the largest possible.
    double cost(const ModelCoefficients &model) const
    {
        constexpr int worst = 3 * 255 * 255;
        const int width = m_reference.width();
        const int height = m_reference.height();
        const AlignMatrix matrix = modelCoeffsToMatrix(model, width, height);
        double sum = 0;
        int weights = 0;
        for (int cellRow = 1; cellRow < 14; ++cellRow) {
            for (int cellColumn = 1; cellColumn < 14; ++cellColumn) {
                const FeatureCell &cell = m_cells[std::size_t(grid * cellRow + cellColumn)];
                const HDRPoint<double> point = mapPoint(matrix, cell.x, cell.y);
                const int x = int(std::lround(std::clamp(point.x, -1e6, 1e6)));
                const int y = int(std::lround(std::clamp(point.y, -1e6, 1e6)));
                long long patch = 0;
                for (int dy = -2; dy <= 2; ++dy) {
                    const bool hasRow = cell.y + dy >= 0 && cell.y + dy < height && y + dy >= 0 && y + dy < height;
                    for (int dx = -2; dx <= 2; ++dx) {
                        const bool hasPixel = hasRow && cell.x + dx >= 0 && cell.x + dx < width && x + dx >= 0 && x + dx < width;
                        patch += hasPixel ? squaredDifference(m_reference.data() + m_reference.stride() * std::size_t(cell.y + dy) + std::size_t(cell.x + dx) * 3,
                                                              m_moving.data() + m_moving.stride() * std::size_t(y + dy) + std::size_t(x + dx) * 3)
                                          : worst;
                    }
                }
                sum += double(patch * cell.weight);
                weights += cell.weight;
            }
        }
        return std::sqrt(sum / weights / worst);
    }

    /// Tries random models around the best one, and goes to where the surface through all their costs is level.
    void search(const ModelCoefficients &range)
    {
        CRandomMinStd random(1234567);
        CMultipleLinearRegression surface(int(range.size()));
        ModelCoefficients centre = m_model;
        ModelCoefficients bestPlace;
        bestPlace.fill(0.5);
        const auto modelAt = [&](const ModelCoefficients &place) {
            ModelCoefficients model;
            for (std::size_t i = 0; i < range.size(); ++i)
                model[i] = centre[i] + range[i] * (2 * place[i] - 1);
            return model;
        };
        double best = cost(m_model);
        const int patience = surface.minimumPointCount() / 2;
        int idle = 0;
        for (int count = 0; count < 3 * surface.minimumPointCount() || idle < patience; ++count) {
            if (count % 64 == 0)
                m_delegate.throwIfCancelled();
            ModelCoefficients place;
            for (double &value : place)
                value = random.get(0, 1);
            const ModelCoefficients model = modelAt(place);
            const double modelCost = cost(model);
            if (!std::isfinite(modelCost))
                return; // nothing to go by
            surface.addNewPoint(modelCost, place.data());
            ++idle;
            if (modelCost < best) {
                best = modelCost;
                centre = m_model = model;
                bestPlace = place;
                idle = 0;
            }
        }
        ModelCoefficients level;
        if (surface.findLocalMinMax(bestPlace.data(), level.data(), 2, 1e-4))
            m_model = modelAt(level);
    }

    const std::vector<Picture> m_references;
    const std::vector<Picture> m_movings;
    const ProgressDelegate &m_delegate;
    Picture m_reference;
    Picture m_moving;
    std::array<FeatureCell, grid * grid> m_cells;
    ModelCoefficients m_model = {};
};

}

std::array<unsigned char, 256> matchedLevels(const std::array<double, 256> &target, const std::array<double, 256> &reference)
{
    std::array<unsigned char, 256> levels;
    std::iota(levels.begin(), levels.end(), static_cast<unsigned char>(0));
    if (std::count_if(target.begin(), target.end(), [](double count) { return count > 0; }) <= 1)
        return levels;
    // What share of the pixels is darker than each level.
    const auto sharesOf = [](const std::array<double, 256> &histogram) {
        std::array<double, 257> shares = {};
        std::partial_sum(histogram.begin(), histogram.end(), shares.begin() + 1);
        const double all = shares.back();
        for (double &share : shares)
            share /= all;
        return shares;
    };
    const auto targetShares = sharesOf(target);
    const auto shares = sharesOf(reference);
    for (std::size_t level = 0; level < 256; ++level) {
        const double place = double(level) / 255 * 256;
        const auto below = std::min<std::size_t>(std::size_t(place), 255);
        const double share = targetShares[below] + (targetShares[below + 1] - targetShares[below]) * (place - double(below));
        if (share <= 0) {
            levels[level] = 0;
        } else if (share >= 1) {
            levels[level] = 255;
        } else {
            const auto high = std::lower_bound(shares.begin() + 1, shares.end() - 1, share) - shares.begin();
            const double step = shares[std::size_t(high)] - shares[std::size_t(high - 1)];
            const double between = step > 1e-10 ? (share - shares[std::size_t(high - 1)]) / step : 0.5;
            levels[level] = static_cast<unsigned char>(std::clamp((between + double(high - 1)) / 256 * 255.9999, 0.0, 255.0));
        }
    }
    return levels;
}

template<class T>
std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate)
{
    CancelOnlyDelegate quiet(delegate);
    const int count = int(exposures.size());
    std::vector<Histograms> histograms;
    for (const auto &exposure : exposures)
        histograms.push_back(histogramsOf(exposure, &quiet));

    const int middle = (count - 1) / 2;
    std::vector<AlignMatrix> matrices(exposures.size(), identityMatrix);
    const auto alignPair = [&](int pair) {
        const auto moving = std::size_t(pair < middle ? pair : pair + 1);
        const std::size_t neighbour = pair < middle ? moving + 1 : moving - 1;
        if (!showsSomething(histograms[moving]) || !showsSomething(histograms[neighbour]))
            return;
        // The earlier of both takes the other's brightness.
        Levels same;
        for (auto &levels : same)
            std::iota(levels.begin(), levels.end(), static_cast<unsigned char>(0));
        Levels matched;
        const std::size_t earlier = std::min(moving, neighbour);
        for (std::size_t channel = 0; channel < 3; ++channel)
            matched[channel] = matchedLevels(histograms[earlier][channel], histograms[earlier + 1][channel]);
        matrices[moving] = PairSearch(pyramidOf(exposures[neighbour], neighbour == earlier ? matched : same, &quiet),
                                      pyramidOf(exposures[moving], moving == earlier ? matched : same, &quiet), quiet)
                               .run();
    };

    int reported = 0;
    const auto report = [&](int done, int) {
        while (delegate && reported < done)
            delegate->reportProgressAsync(int(++reported * 55.0 / count), ProgressRange::Default, QString());
    };
    if (!parallelItems(count - 1, alignPair, {[&] { return quiet.isCancelled(); }, report}))
        quiet.throwIfCancelled();
    report(count - 1, count - 1);

    for (std::size_t i = std::size_t(middle) + 1; i < matrices.size(); ++i)
        matrices[i] = matrices[i - 1] * matrices[i];
    for (std::size_t i = std::size_t(middle); i-- > 0;)
        matrices[i] = matrices[i + 1] * matrices[i];
    return matrices;
}

template std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const unsigned char>> &, ProgressDelegate *);
template std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const unsigned short>> &, ProgressDelegate *);

}
