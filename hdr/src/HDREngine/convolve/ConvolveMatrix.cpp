/*
 * Convolves three-channel images, either with a full matrix of taps or with one row of taps
 * applied along the rows and then the columns. For a matrix, convolveOf first decides whether the
 * taps can be whole numbers and whether their sums fit into an int, and runs convolve with int or
 * float accordingly. Both filters work on ranges of rows with buffers of their own. A
 * KernelSourceIterator supplies converted rows with the edges filled in, and pointers into them go
 * through weighRows and storeSamples.
 */
#include "HDREngine/convolve/ConvolveMatrix.h"

#include "HDREngine/convolve/ConvolveKernels.h"
#include "base/Rows.h"

#include <cmath>
#include <limits>
#include <numeric>

namespace HDREngine {

namespace {

template<class Sum, class T>
void convolve(const ConvolveMatrix &matrix, const std::vector<double> &taps, double divisor,
              const BaseData<const T> &source, const BaseData<T> &result, ProgressDelegate *delegate)
{
    struct Tap
    {
        Sum weight;
        int column;
        int row;
    };
    // Taps of zero are left out, so a sparse kernel costs no more than the taps it uses. Index 5
    // in a kernel of 3 columns means row 1, column 2.
    std::vector<Tap> used;
    for (std::size_t i = 0; i < taps.size(); ++i)
        if (const Sum weight = Sum(taps[i]); weight != 0)
            used.push_back({weight, int(i) % matrix.window.columns, int(i) / matrix.window.columns});
    std::vector<Sum> weights(used.size());
    std::transform(used.begin(), used.end(), weights.begin(), [](const Tap &tap) { return tap.weight; });
    const Sum bias = Sum(std::round(matrix.bias * std::numeric_limits<T>::max()));

    parallelRows(source.height(), std::max(16, 2 * matrix.window.rows), delegate, [&](int first, int end) {
        KernelSourceIterator<T, Sum> rows(source, matrix.window, first, matrix.edges, matrix.borderColour);
        std::vector<const Sum *> from(used.size());
        std::vector<Sum> sums(source.width());
        for (int y = first; y < end; ++y, rows.next()) {
            if (delegate)
                delegate->throwIfCancelled();
            for (int c = 0; c < source.colorCount(); ++c) {
                // Each pointer is shifted by the column of its tap, so that element x belongs to
                // pixel x. The pointers are fetched again for each row, because the iterator
                // reuses the memory of rows that it has passed.
                for (std::size_t i = 0; i < used.size(); ++i)
                    from[i] = rows(used[i].row, c) + used[i].column;
                weighRows(from.data(), weights.data(), int(used.size()), Sum(divisor), sums.data(), source.width());
                storeSamples(sums.data(), bias, result.row(y) + c, source.width());
            }
        }
    });
}

template<class T>
void convolveOf(const ConvolveMatrix &matrix, const BaseData<const T> &source, const BaseData<T> &result, ProgressDelegate *delegate)
{
    check(source.hasSameSize(result) && source.colorCount() == 3 && result.colorCount() == 3, "m_poSource!=__null");
    std::vector<double> taps = matrix.kernel;
    double divisor = std::abs(matrix.divisor) < 1e-6 ? 1 : matrix.divisor;
    double fractions = 0;
    for (const double tap : taps)
        fractions += std::abs(tap - std::trunc(tap));
    // The taps are too far from integers, so they are tried as 256ths. Three taps of 1/3 with a
    // divisor of 1 become 85 each, which leaves a rest of 1. With a tolerance of 0.01, the anchor
    // gets it and has 86. With 0.001, the unrounded taps are used as floats.
    if (std::abs(fractions / divisor) > matrix.tolerance) {
        for (double &tap : taps)
            tap = std::round(256 * tap / divisor);
        const double rest = 256 - std::accumulate(taps.begin(), taps.end(), 0.0);
        if (rest / 256 > matrix.tolerance) {
            taps = matrix.kernel;
            for (double &tap : taps)
                tap /= divisor;
            return convolve<float>(matrix, taps, 1, source, result, delegate);
        }
        taps[matrix.window.anchorRow * matrix.window.columns + matrix.window.anchorColumn] += rest;
        divisor = 256;
    } else {
        for (double &tap : taps)
            tap = std::round(tap);
        // The divisor must not become 0 by rounding, so 0.4 counts as 1 and -0.4 as -1.
        const double whole = std::round(divisor);
        divisor = whole != 0 ? whole : divisor < 0 ? -1 : 1;
    }
    // Positive and negative taps are added up separately, because no partial sum can exceed the
    // larger total times the highest sample, whatever the order of the taps. With 16-bit samples,
    // a total of up to 32768 fits into an int.
    double positive = 0;
    double negative = 0;
    for (const double tap : taps)
        (tap > 0 ? positive : negative) += std::abs(tap);
    if (std::max(positive, negative) * std::numeric_limits<T>::max() < std::numeric_limits<int>::max())
        convolve<int>(matrix, taps, divisor, source, result, delegate);
    else
        convolve<float>(matrix, taps, divisor, source, result, delegate);
}

}

void ConvolveMatrix::convolveMatrix32_MxN(const BaseData<const unsigned char> &source, const BaseData<unsigned char> &result,
                                          ProgressDelegate *delegate) const
{
    convolveOf(*this, source, result, delegate);
}

void ConvolveMatrix::convolveMatrix32_MxN(const BaseData<const unsigned short> &source, const BaseData<unsigned short> &result,
                                          ProgressDelegate *delegate) const
{
    convolveOf(*this, source, result, delegate);
}

template<class Sum>
template<class T>
void SeparableMatrix<Sum>::convolveMatrix32_MG(const BaseData<const T> &source, const BaseData<T> &result, ProgressDelegate *delegate) const
{
    check(source.hasSameSize(result) && source.colorCount() == 3 && result.colorCount() == 3, "m_poSource!=__null");
    check(!taps.empty() && divisor != 0, "iFilterSize > 0");
    const int count = int(taps.size());
    const int width = source.width();
    // The number of rows that the kernel reaches below its anchor. 3 taps cover one row on each
    // side, 4 taps cover two above and one below.
    const int below = count - 1 - count / 2;

    parallelRows(source.height(), std::max(16, 2 * count), delegate, [&](int first, int end) {
        // Each row is filtered horizontally when the kernel reaches it, and kept in a ring until the kernel has passed.
        const int start = first - (count - 1);
        // The window has a single row, and its negative anchor row moves it down: at y, it
        // delivers source row y + below. `start` can be negative, and the edge mode then provides
        // the rows above the image.
        KernelSourceIterator<T, Sum> newest(source, {count, 1, count / 2, -below}, start, edges, borderColour);
        std::vector<Sum> ring(std::size_t(3) * count * width), sums(width);
        std::vector<const Sum *> from(count);
        for (int y = start; y < end; ++y, newest.next()) {
            if (delegate)
                delegate->throwIfCancelled();
            for (int c = 0; c < 3; ++c) {
                const auto filtered = [&](int row) { return ring.data() + std::size_t(c * count + (row - start) % count) * width; };
                for (int t = 0; t < count; ++t)
                    from[t] = newest(0, c) + t;
                weighRows(from.data(), taps.data(), count, divisor, filtered(y), width);
                // The first count - 1 rows only fill the ring. From `first` on, it holds all the
                // rows that the vertical pass needs.
                if (y < first)
                    continue;
                // Goes from the oldest to the newest row in the ring, so that tap t meets source
                // row y - count / 2 + t.
                for (int t = 0; t < count; ++t)
                    from[t] = filtered(y - (count - 1) + t);
                weighRows(from.data(), taps.data(), count, divisor, sums.data(), width);
                storeSamples(sums.data(), bias, result.row(y) + c, width);
            }
        }
    });
}

// The template is defined in this file, so other files can link only to the combinations listed
// here.
template void SeparableMatrix<int>::convolveMatrix32_MG(const BaseData<const unsigned char> &, const BaseData<unsigned char> &, ProgressDelegate *) const;
template void SeparableMatrix<int>::convolveMatrix32_MG(const BaseData<const unsigned short> &, const BaseData<unsigned short> &, ProgressDelegate *) const;
template void SeparableMatrix<float>::convolveMatrix32_MG(const BaseData<const unsigned char> &, const BaseData<unsigned char> &, ProgressDelegate *) const;
template void SeparableMatrix<float>::convolveMatrix32_MG(const BaseData<const unsigned short> &, const BaseData<unsigned short> &, ProgressDelegate *) const;

}
