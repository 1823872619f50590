/*
 * Refines an alignment by repeated weighted least squares, starting at the smallest pyramid level.
 * In each step Comparison::compare sums slopes and differences over the textured pixels of the
 * reference, and better solves these sums for eight small corrections and returns a new Fit. The
 * Fit passes unchanged from level to level, because its matrix is in full-size coordinates. At the
 * last level used, the refined matrix competes with the given one over the same reference pixels.
 */
#include "HDREngine/Align/RefinedAlignment.h"

#include "HDREngine/math/CGenMatrix.h"
#include "base/Rows.h"

#include <cmath>
#include <mutex>

namespace HDREngine {

namespace {

/// The number of parameters. About the centre of the image: a shift (two parameters), a change of size, a rotation and
/// two perspective terms. For the grey values of the moving image: a factor and an offset.
constexpr std::size_t freedoms = 8;

// What one step hands to the next. The grey value of a reference pixel is predicted as gain *
// moving + offset.
struct Fit
{
    // Maps a position in the reference to one in the moving image. Points are row vectors, so the
    // leftmost factor of a product applies first.
    AlignMatrix matrix;
    double gain = 1;
    double offset = 0;
};

/// Converts an image to grey values for the comparison.
BaseData<float> greyOf(const BaseData<unsigned char> &picture, ProgressDelegate *delegate)
{
    const auto grey = BaseData<float>::unset(picture.width(), picture.height(), 1);
    parallelRows(picture.height(), delegate, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            const unsigned char *pixel = picture.row(y);
            for (int x = 0; x < picture.width(); ++x, pixel += 3)
                grey.row(y)[x] = float(pixel[0] + 2 * pixel[1] + pixel[2]) / 4;
        }
    });
    return grey;
}

/// Compares two images of a pyramid level. Matrices use the coordinates of the full-size images.
class Comparison
{
public:
    Comparison(const BaseData<unsigned char> &reference, const BaseData<unsigned char> &moving, int wholeWidth, ProgressDelegate *delegate)
        : m_reference(greyOf(reference, delegate)), m_moving(greyOf(moving, delegate)), m_scale(double(wholeWidth) / reference.width())
        , m_delegate(delegate)
    {
    }

    // The normal equations of one step, and the figures that steer the iteration. Which pixels
    // count depends on the reference alone, so count stays the same in all steps at a level.
    struct Sums
    {
        std::array<std::array<double, freedoms>, freedoms> slopes = {}; ///< only the upper triangle
        std::array<double, freedoms> differences = {};
        // Each counted pixel adds between 0 and 1, so a moved object can't dominate, however much
        // it differs.
        double loss = 0;
        double absolute = 0;
        double count = 0;
    };

    /// `usual`: the usual difference. Much larger ones have hardly any weight, because something has moved there.
    Sums compare(const Fit &fit, double usual) const
    {
        Sums all;
        std::mutex mutex;
        // The first and last rows are left out because the slopes need a row above and below.
        // Index 0 here is row 1 of the image.
        parallelRows(m_reference.height() - 2, m_delegate, [&](int first, int end) {
            Sums sums;
            for (int y = first + 1; y < end + 1; ++y)
                compareRow(fit, float(1 / (usual * usual)), y, sums);
            // Each block of rows has its own sums and takes the lock once, to add them to the
            // total.
            const std::lock_guard guard(mutex);
            for (std::size_t i = 0; i < freedoms; ++i) {
                for (std::size_t j = i; j < freedoms; ++j)
                    all.slopes[i][j] += sums.slopes[i][j];
                all.differences[i] += sums.differences[i];
            }
            all.loss += sums.loss;
            all.absolute += sums.absolute;
            all.count += sums.count;
        });
        return all;
    }

    /// Returns a fit with a smaller difference.
    Fit better(const Fit &fit, const Sums &sums) const
    {
        CGenMatrix slopes(freedoms, freedoms);
        for (std::size_t i = 0; i < freedoms; ++i) {
            // Mirrors the upper triangle, since the inverse needs the full matrix. The diagonal is
            // enlarged by a thousandth, which slightly damps the step.
            for (std::size_t j = i; j < freedoms; ++j)
                slopes(int(i), int(j)) = slopes(int(j), int(i)) = sums.slopes[i][j] * (i == j ? 1.001 : 1);
        }
        // Solves slopes * move = differences. If the matrix is singular, the exception ends the
        // refinement in refinedAlignment.
        const CGenMatrix move = slopes.getInverse() * CGenMatrix(freedoms, 1, {sums.differences.begin(), sums.differences.end()});
        const double half = halfWidth() * m_scale;
        const double cx = (m_reference.width() * m_scale - 1) / 2;
        const double cy = (m_reference.height() * m_scale - 1) / 2;
        // The solution is in pixels of this level at a distance of half a width from the centre.
        // The division makes it relative to that distance, as the matrix below expects.
        const auto part = [&](int i) { return move(i, 0) / halfWidth(); };
        const AlignMatrix toCentre = {1 / half, 0, 0, 0, 1 / half, 0, -cx / half, -cy / half, 1};
        const AlignMatrix moved = {1 + part(2), part(3), part(4), -part(3), 1 + part(2), part(5), part(0), part(1), 1};
        const AlignMatrix back = {half, 0, 0, 0, half, 0, cx, cy, 1};
        // The correction applies to the reference position before the old matrix does. This fits
        // the slopes, which were measured in the reference and not in the moving image.
        return {toCentre * moved * back * fit.matrix, fit.gain + move(6, 0) / greys, fit.offset + move(7, 0)};
    }

private:
    static constexpr float greys = 128; ///< keeps all slopes in the same order of magnitude

    double halfWidth() const { return m_reference.width() / 2.0; }

    // Adds one row to the sums. Totals are float within the row and double beyond it, so rounding
    // errors don't build up over a large image.
    void compareRow(const Fit &fit, float sharpness, int y, Sums &sums) const
    {
        const int width = m_reference.width();
        const float *const here = m_reference.row(y);
        const float *const above = m_reference.row(y - 1);
        const float *const below = m_reference.row(y + 1);
        // Divided by half the width, not the height, so that a rotation stays a rotation. In a 3:2
        // image v reaches about 0.67 where u reaches 1.
        const float v = float((y - (m_reference.height() - 1) / 2.0) / halfWidth());
        std::array<std::array<float, freedoms>, freedoms> slopes = {};
        std::array<float, freedoms> differences = {};
        float loss = 0;
        float absolute = 0;
        int count = 0;
        for (int x = 1; x < width - 1; ++x) {
            if (here[x] < 5 || here[x] > 250)
                continue; // clipped: the true value may be darker or brighter
            const float gx = (here[x + 1] - here[x - 1]) / 2;
            const float gy = (below[x] - above[x]) / 2;
            if (gx * gx + gy * gy < 9)
                continue; // smooth areas look the same after a shift
            // Counted before the test for the border, so that pixels pushed outside the moving
            // image still cost a full loss of 1. Otherwise a fit could improve by shifting
            // difficult areas out of view.
            ++count;
            // The halves convert between pixel centres. At a scale of 4, pixel 0 lies at 1.5 in
            // the full image, the middle of pixels 0 to 3.
            const HDRPoint<double> whole = mapPoint(fit.matrix, (x + 0.5) * m_scale - 0.5, (y + 0.5) * m_scale - 0.5);
            const float px = float((whole.x + 0.5) / m_scale - 0.5);
            const float py = float((whole.y + 0.5) / m_scale - 0.5);
            // Interpolation also reads the pixel to the right and the row below, hence the - 1.
            // The negated form rejects NaN as well.
            if (!(px >= 0 && py >= 0 && px < float(width - 1) && py < float(m_moving.height() - 1))) {
                loss += 1;
                continue;
            }
            const float *const pixel = m_moving.data() + m_moving.stride() * std::size_t(py) + std::size_t(px);
            const float *const next = pixel + m_moving.stride();
            const float fx = px - float(int(px));
            const float fy = py - float(int(py));
            const float upper = pixel[0] + (pixel[1] - pixel[0]) * fx;
            const float lower = next[0] + (next[1] - next[0]) * fx;
            const float there = upper + (lower - upper) * fy;
            const float difference = here[x] - float(fit.gain) * there - float(fit.offset);
            // A difference equal to the usual one gives a share of 1/2, and one three times as
            // large gives 1/10.
            const float share = 1 / (1 + difference * difference * sharpness);
            loss += 1 - share;
            absolute += std::abs(difference);

            const float u = float((x - (width - 1) / 2.0) / halfWidth());
            const float size = gx * u + gy * v;
            // The change of the grey value for each parameter: shift in x and y, size, rotation,
            // the two perspective terms, gain and offset. The order must match the indices of
            // `move` in better().
            const std::array<float, freedoms> slope = {gx, gy, size, gy * u - gx * v, -size * u, -size * v, there / greys, 1};
            // The square follows from the derivative of the loss 1 - share. With a share of 1/10
            // the pixel has a weight of just 1/100.
            const float weight = share * share;
            for (std::size_t i = 0; i < freedoms; ++i) {
                for (std::size_t j = i; j < freedoms; ++j)
                    slopes[i][j] += weight * slope[i] * slope[j];
                differences[i] += weight * slope[i] * difference;
            }
        }
        for (std::size_t i = 0; i < freedoms; ++i) {
            for (std::size_t j = i; j < freedoms; ++j)
                sums.slopes[i][j] += slopes[i][j];
            sums.differences[i] += differences[i];
        }
        sums.loss += loss;
        sums.absolute += absolute;
        sums.count += count;
    }

    const BaseData<float> m_reference;
    const BaseData<float> m_moving;
    const double m_scale; ///< size of the full image relative to this one
    ProgressDelegate *const m_delegate;
};

/// Returns the largest distance between the positions that two matrices give to the same corner of the image.
double distance(const AlignMatrix &a, const AlignMatrix &b, int width, int height)
{
    double farthest = 0;
    for (const int x : {0, width - 1}) {
        for (const int y : {0, height - 1}) {
            const HDRPoint<double> p = mapPoint(a, x, y);
            const HDRPoint<double> q = mapPoint(b, x, y);
            farthest = std::max(farthest, std::hypot(p.x - q.x, p.y - q.y));
        }
    }
    return farthest;
}

}

// Both pyramids need the same number of levels, at least one, with the full-size image last.
AlignMatrix refinedAlignment(const Pyramid &reference, const Pyramid &moving, const AlignMatrix &found, const ProgressDelegate &delegate)
{
    constexpr int largest = 2048; // sufficient: a tenth of its pixel is less than a pixel of the full image
    constexpr int mostSteps = 12;
    const int width = reference.back().width();
    const int height = reference.back().height();
    CancelOnlyDelegate quiet(&delegate);
    Fit refined{found};
    try {
        for (std::size_t level = 0; level < reference.size(); ++level) {
            // Only the next level is tested, so level 0 is used even if it is larger than the
            // limit.
            const bool isLast = level + 1 == reference.size() || std::max(reference[level + 1].width(), reference[level + 1].height()) > largest;
            const Comparison pictures(reference[level], moving[level], width, &quiet);
            // Starts tolerant at each level, then follows the mean difference: a mean of 5 gives
            // 10. The lower limit of 2 keeps sharpness finite when the images match perfectly.
            double usual = 20;
            for (int i = 0; i < mostSteps; ++i) {
                const auto sums = pictures.compare(refined, usual);
                if (sums.count < 100)
                    break;
                usual = std::max(2.0, 2 * sums.absolute / sums.count);
                const AlignMatrix before = refined.matrix;
                refined = pictures.better(refined, sums);
                // Stops when no corner moves by more than 0.02 pixels of this level. For a width
                // of 8000 and a level of 2000, that is 0.08 pixels of the full image.
                if (distance(refined.matrix, before, width, height) < 0.02 * width / reference[level].width())
                    break;
            }
            if (isLast) {
                // Both sides use the same gain, offset and usual difference, so only the geometry
                // decides.
                const bool isBetter = pictures.compare(refined, usual).loss < pictures.compare({found, refined.gain, refined.offset}, usual).loss;
                // A gain that moves no corner by more than 0.75 full-size pixels isn't worth the
                // interpolation.
                return isBetter && distance(refined.matrix, found, width, height) > 0.75 ? refined.matrix : found;
            }
        }
    } catch (const CGenMatrix::SingularMatrix &) {
        // The images can't be compared
    }
    // Also discards what earlier levels achieved, so the caller gets either a complete refinement
    // or its own matrix.
    return found;
}

}
