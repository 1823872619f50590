/*
 * Aligns neighbouring exposures in pairs, in parallel, and then multiplies the matrices of the
 * pairs outwards from the middle exposure. For each pair, both images become pyramids of matching
 * brightness, and a search walks from the smallest level to the full size. The smallest level
 * yields one marked pixel per grid cell and a rough shift. Each further level scales up the cells
 * and the model of the level before, so the levels must run in this order, and random tries
 * improve the model at every level. The outcome is the starting point for refinedAlignment().
 */
#include "HDREngine/Align/AlignMatrix.h"

#include "HDREngine/Align/MatchedExposures.h"
#include "HDREngine/Align/RefinedAlignment.h"
#include "HDREngine/math/Regression.h"
#include "HDREngine/merge/ImageResample.h"
#include "base/Rows.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace HDREngine {

namespace {

int squaredDifference(const unsigned char *a, const unsigned char *b)
{
    int sum = 0;
    for (int channel = 0; channel < 3; ++channel)
        sum += (a[channel] - b[channel]) * (a[channel] - b[channel]);
    return sum;
}

/// The most distinctive pixel of a cell.
struct FeatureCell
{
    // Holds the raw gradient at first; findFeatures() then scales it to 0 to 255. A cell without
    // contrast keeps 0 and so has no influence on cost().
    int weight = 0;
    int x = 0;
    int y = 0;
};

/// Aligns an exposure with its neighbour, from the smallest level of the pyramids to the full size.
class PairSearch
{
public:
    // Keeps references, so the pyramids and the delegate must outlive this object. Both pyramids
    // need the same number of levels and the same sizes, because run() uses one index for both.
    PairSearch(const Pyramid &reference, const Pyramid &moving, const ProgressDelegate &delegate)
        : m_references(reference), m_movings(moving), m_delegate(delegate)
    {
    }

    AlignMatrix run()
    {
        constexpr double degree = std::numbers::pi / 180;
        // The range of angles shrinks by the golden ratio per level: about 1.62 degrees, then 1,
        // then 0.62.
        double turn = std::numbers::phi * degree;
        for (std::size_t level = 0; level < m_references.size(); ++level, turn /= std::numbers::phi) {
            m_reference = m_references[level];
            m_moving = m_movings[level];
            if (level == 0) {
                findFeatures();
                shiftRoughly();
            } else {
                refineFeatures();
                // Twice the size doubles shifts, keeps the angle and halves the perspective terms,
                // since these are multiplied by coordinates: 0.0001 * 100 and 0.00005 * 200 both
                // change the divisor by 0.01.
                m_model = {2 * m_model[0], 2 * m_model[1], m_model[2], m_model[3] / 2, m_model[4] / 2};
            }
            // At the edge of the longer side, half its length from the centre, this changes the
            // divisor by 0.01. With 256 pixels, that moves a point by about 1.3 pixels.
            const double tilt = 0.02 / std::max(m_reference.width(), m_reference.height());
            search({2, 2, turn, tilt, tilt});
        }
        // Already aligned images, such as from a tripod, would only lose sharpness. The condition is true for NaN, too.
        if (!(cost(m_model) < cost({})))
            return identityMatrix;
        return modelCoeffsToMatrix(m_model, m_reference.width(), m_reference.height());
    }

private:
    static constexpr int grid = 16;

    // Reads the pixel to the right and the one below, so x and y must stay below the last column
    // and row.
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
                // Integer division assigns the pixel to its cell: in 256 columns, x = 100 gives
                // 1600 / 256 = 6.
                FeatureCell &cell = m_cells[std::size_t(grid * (grid * y / m_reference.height()) + grid * x / m_reference.width())];
                if (strength > cell.weight)
                    cell = {strength, x + 1, y + 1};
                strongest = std::max(strongest, strength);
            }
        }
        // The root lifts weak cells: a quarter of the strongest gradient gets weight 128. In an
        // image of one colour all weights become 0, which makes cost() return NaN, and run() then
        // returns the identity.
        for (FeatureCell &cell : m_cells)
            cell.weight = strongest ? int(std::sqrt(double(cell.weight) / strongest) * 255 + 0.5) : 0;
    }

    void refineFeatures()
    {
        for (FeatureCell &cell : m_cells) {
            // Pyramid levels round up when halved, so the larger one has at least 2 * w - 1
            // columns, and the doubled last column, 2 * w - 2, still exists.
            const int x = 2 * cell.x;
            const int y = 2 * cell.y;
            cell.x = x;
            cell.y = y;
            // Doubling is inexact by a pixel or so; therefore the strongest gradient of the 5 x 5
            // pixels around takes over. Without any gradient there, the doubled position stays.
            // Weights remain those of the smallest level.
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

    // Pixel (x, y) of the reference corresponds to (x + this->x, y + this->y) of the moving image.
    struct Shift
    {
        int x = 0;
        int y = 0;
        double likeness = -1; ///< correlation of the overlapping samples; independent of their brightness
    };

    /// Returns the best shift that is up to `reach` pixels from `around`.
    static Shift bestShift(const BaseData<const unsigned char> &reference, const BaseData<const unsigned char> &moving, Shift around, int reach)
    {
        Shift best;
        const int width = reference.width();
        const int height = reference.height();
        for (int dy = around.y - reach; dy <= around.y + reach; ++dy) {
            for (int dx = around.x - reach; dx <= around.x + reach; ++dx) {
                // The overlap begins here in the reference. For dx = -3 it starts at column 3,
                // which meets column 0 of the moving image; for dx = 3 it starts at column 0 and
                // meets column 3.
                const int left = std::max(0, -dx);
                const int columns = width - std::abs(dx);
                const int rows = height - std::abs(dy);
                if (columns <= 0 || rows <= 0)
                    continue;
                // 32 bits would overflow: 256 x 256 pixels with 3 samples of up to 255 * 255 add
                // up to almost 13 billion.
                long long sum = 0, otherSum = 0, squares = 0, otherSquares = 0, products = 0;
                for (int y = std::max(0, -dy); y < std::max(0, -dy) + rows; ++y) {
                    const unsigned char *here = reference.pixel(left, y);
                    const unsigned char *there = moving.pixel(left + dx, y + dy);
                    for (int i = 0; i < 3 * columns; ++i) {
                        sum += here[i];
                        otherSum += there[i];
                        squares += here[i] * here[i];
                        otherSquares += there[i] * there[i];
                        products += here[i] * there[i];
                    }
                }
                const double count = 3.0 * columns * rows;
                // This is the covariance times the count, or the variance if both inputs are the
                // same. An overlap of one even colour leads to 0 / 0; the comparison below is
                // false for that NaN, so such a shift is never chosen.
                const auto spread = [count](long long products, double sum, double otherSum) { return products - sum * otherSum / count; };
                const double likeness = spread(products, sum, otherSum) / std::sqrt(spread(squares, sum, sum) * spread(otherSquares, otherSum, otherSum));
                if (likeness > best.likeness)
                    best = {dx, dy, likeness};
            }
        }
        return best;
    }

    /// Searches nearby, and also around the best shift of smaller copies, because a handheld camera may have moved far.
    void shiftRoughly()
    {
        constexpr int reduction = 4;
        constexpr int reach = 4;
        Shift best = bestShift(m_reference, m_moving, {}, reach);
        const int width = m_reference.width() / reduction;
        const int height = m_reference.height() / reduction;
        if (std::min(width, height) >= 3 * reach) {
            const BaseData<unsigned char> reference(width, height, 3);
            const BaseData<unsigned char> moving(width, height, 3);
            imageResample<unsigned char>(reference, m_reference);
            imageResample<unsigned char>(moving, m_moving);
            // Copies of a 256 pixel wide level are 64 pixels wide, so 64 / 5 = 12 pixels are
            // searched each way, which are 48 pixels of the level itself.
            const Shift small = bestShift(reference, moving, {}, std::max(width, height) / 5);
            // One pixel of the small copies spans four here, and a reach of 4 closes that gap.
            const Shift far = bestShift(m_reference, m_moving, {reduction * small.x, reduction * small.y}, reach);
            if (far.likeness > best.likeness)
                best = far;
        }
        m_model = {double(best.x), double(best.y), 0, 0, 0};
    }

    /// Returns the difference of small patches around the features, relative to the largest possible one. Patches that
    /// the moving image doesn't cover are ignored, unless they are the majority.
    double cost(const ModelCoefficients &model) const
    {
        constexpr int worst = 3 * 255 * 255;
        constexpr int margin = 2;
        const int width = m_reference.width();
        const int height = m_reference.height();
        const AlignMatrix matrix = modelCoeffsToMatrix(model, width, height);
        const auto hasPatch = [&](int x, int y) { return x >= margin && y >= margin && x < width - margin && y < height - margin; };
        double sum = 0;
        int weights = 0;
        int reached = 0;
        for (int cellRow = 1; cellRow < 14; ++cellRow) {
            for (int cellColumn = 1; cellColumn < 14; ++cellColumn) {
                const FeatureCell &cell = m_cells[std::size_t(grid * cellRow + cellColumn)];
                // Counted before the patch is tested, so that the total includes the cells that
                // the moving image doesn't cover.
                weights += cell.weight;
                const HDRPoint<double> point = mapPoint(matrix, cell.x, cell.y);
                // A divisor near 0 makes coordinates huge. They are limited before the conversion,
                // because one that doesn't fit into the integer would be undefined.
                const int x = int(std::lround(std::clamp(point.x, -1e6, 1e6)));
                const int y = int(std::lround(std::clamp(point.y, -1e6, 1e6)));
                if (!hasPatch(cell.x, cell.y) || !hasPatch(x, y))
                    continue;
                long long patch = 0;
                for (int dy = -margin; dy <= margin; ++dy) {
                    for (int dx = -margin; dx <= margin; ++dx)
                        patch += squaredDifference(m_reference.pixel(cell.x + dx, cell.y + dy), m_moving.pixel(x + dx, y + dy));
                }
                sum += double(patch * cell.weight);
                reached += cell.weight;
            }
        }
        // Coverage is measured by weight: of a total of 1000, a reach of 499 returns 1, while 500
        // returns the measured difference. Otherwise a model could win by pushing most features
        // out of the image. If all weights are 0, neither side is smaller and 0 / 0 gives NaN.
        return 2 * reached < weights ? 1 : std::sqrt(sum / reached / worst);
    }

    /// Tries random models around the best one. Then uses the model at which the surface through their costs is level.
    void search(const ModelCoefficients &range)
    {
        // The fixed seed makes each call try the same sequence of places, so the result is
        // repeatable.
        CRandomMinStd random(1234567);
        CMultipleLinearRegression surface(int(range.size()));
        ModelCoefficients centre = m_model;
        ModelCoefficients bestPlace;
        bestPlace.fill(0.5);
        // Converts a place from 0 to 1 per coefficient to a model within the range on both sides
        // of the centre: 0.5 is the centre itself, and with a range of 2 pixels, 0.75 adds 1.
        const auto modelAt = [&](const ModelCoefficients &place) {
            ModelCoefficients model;
            for (std::size_t i = 0; i < range.size(); ++i)
                model[i] = centre[i] + range[i] * (2 * place[i] - 1);
            return model;
        };
        double best = cost(m_model);
        const int patience = surface.GetMinimumPointCount() / 2;
        int idle = 0;
        // Runs at least three times the points that the surface needs, and goes on until enough
        // tries in a row brought no improvement. If 20 points were needed, that would be 60 tries,
        // the last 10 of them in vain.
        for (int count = 0; count < 3 * surface.GetMinimumPointCount() || idle < patience; ++count) {
            if (count % 64 == 0)
                m_delegate.throwIfCancelled();
            ModelCoefficients place;
            for (double &value : place)
                value = random.Get(0.0, 1.0);
            const ModelCoefficients model = modelAt(place);
            const double modelCost = cost(model);
            if (!std::isfinite(modelCost))
                return; // the images can't be compared
            surface.AddNewPoint(modelCost, place.data());
            ++idle;
            if (modelCost < best) {
                best = modelCost;
                centre = m_model = model;
                bestPlace = place;
                idle = 0;
            }
        }
        ModelCoefficients level;
        // If no level place is found, the best model tried so far stays.
        if (surface.FindLocalMinMax(bestPlace.data(), level.data(), 2, 1e-4))
            m_model = modelAt(level);
    }

    const Pyramid &m_references;
    const Pyramid &m_movings;
    const ProgressDelegate &m_delegate;
    // The two images of the current level; run() replaces them before anything else at that level.
    BaseData<unsigned char> m_reference;
    BaseData<unsigned char> m_moving;
    // Row by row, found once at the smallest level. Positions are in pixels of the current level.
    std::array<FeatureCell, grid * grid> m_cells;
    // In pixels of the current level, too, so it must be scaled together with the cells.
    ModelCoefficients m_model = {};
};

}

template<class T>
std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const T>> &exposures, ProgressDelegate *delegate)
{
    CancelOnlyDelegate quiet(delegate);
    const int count = int(exposures.size());
    const MatchedExposures<T> matched(exposures, &quiet);
    // With 5 exposures this is 2, with 4 it is 1.
    const int middle = (count - 1) / 2;
    std::vector<AlignMatrix> matrices(exposures.size(), identityMatrix);
    // Each pair writes the matrix of its outer exposure alone, so threads don't collide. With 5
    // exposures, pairs 0 to 3 align 0 with 1, 1 with 2, 3 with 2, and 4 with 3.
    const auto alignPair = [&](int pair) {
        const auto moving = std::size_t(pair < middle ? pair : pair + 1);
        const std::size_t neighbour = pair < middle ? moving + 1 : moving - 1;
        // The identity remains for this pair. After the multiplication below, the exposure thus
        // has the same matrix as its neighbour.
        if (!matched.hasMidtones(moving) || !matched.hasMidtones(neighbour))
            return;
        // Swapping the arguments matters: the earlier exposure of the two takes on the brightness
        // of the later, which itself stays unchanged.
        const Pyramid reference = matched.pyramid(neighbour, moving, &quiet);
        const Pyramid pictures = matched.pyramid(moving, neighbour, &quiet);
        matrices[moving] = refinedAlignment(reference, pictures, PairSearch(reference, pictures, quiet).run(), quiet);
    };

    // A plain integer without a lock, so report must not run on two threads at once. With 5
    // exposures, the steps are 11, 22, 33 and 44 percent.
    int reported = 0;
    const auto report = [&](int done, int) {
        while (delegate && reported < done)
            delegate->reportProgressAsync(int(++reported * 55.0 / count), ProgressRange::Default, QString());
    };
    // When cancelled, this throws before incomplete matrices are multiplied.
    if (!parallelItems(count - 1, alignPair, {[&] { return quiet.isCancelled(); }, report}))
        quiet.throwIfCancelled();
    report(count - 1, count - 1);

    // Up to here a matrix leads from the neighbour to the exposure. Going outwards, the
    // neighbour's matrix already starts at the middle: with middle 2, number 4 becomes 2 to 3
    // times 3 to 4.
    for (std::size_t i = std::size_t(middle) + 1; i < matrices.size(); ++i)
        matrices[i] = matrices[i - 1] * matrices[i];
    // Counts down for the same reason. The test comes before the decrement, so the unsigned index
    // ends after 0 and the loop is skipped if the middle is 0.
    for (std::size_t i = std::size_t(middle); i-- > 0;)
        matrices[i] = matrices[i + 1] * matrices[i];
    return matrices;
}

template std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const unsigned char>> &, ProgressDelegate *);
template std::vector<AlignMatrix> alignByFeature(const std::vector<BaseData<const unsigned short>> &, ProgressDelegate *);

}
