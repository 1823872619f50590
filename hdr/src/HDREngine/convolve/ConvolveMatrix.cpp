#include "HDREngine/convolve/ConvolveMatrix.h"

#include "HDREngine/convolve/ConvolveKernels.h"
#include "base/Rows.h"

#include <cmath>
#include <limits>
#include <numeric>

namespace HDREngine {

namespace {

/// A pass over the picture in bands, each with a window of its own: row(window, y) makes row y of the result.
template<class Sum, class T, class Row>
void eachKernelRow(const BaseData<const T> &source, const KernelWindow &window, EEdgeMode edges, unsigned borderColour,
                   ProgressDelegate *delegate, Row row)
{
    parallelRows(source.height(), std::max(16, 2 * window.rows), delegate, [&](int first, int end) {
        KernelSourceIterator<T, Sum> rows(source, window, first, edges, borderColour);
        auto makeRow = row();
        for (int y = first; y < end; ++y, rows.next()) {
            if (delegate)
                delegate->throwIfCancelled();
            makeRow(rows, y);
        }
    });
}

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
    std::vector<Tap> used;
    for (std::size_t i = 0; i < taps.size(); ++i)
        if (const Sum weight = Sum(taps[i]); weight != 0)
            used.push_back({weight, int(i) % matrix.window.columns, int(i) / matrix.window.columns});
    std::vector<Sum> weights(used.size());
    std::transform(used.begin(), used.end(), weights.begin(), [](const Tap &tap) { return tap.weight; });
    const Sum bias = Sum(std::round(matrix.bias * std::numeric_limits<T>::max()));

    eachKernelRow<Sum>(source, matrix.window, matrix.edges, matrix.borderColour, delegate, [&] {
        return [&, from = std::vector<const Sum *>(used.size()), sums = std::vector<Sum>(source.width())](const auto &rows, int y) mutable {
            for (int c = 0; c < source.colorCount(); ++c) {
                for (std::size_t i = 0; i < used.size(); ++i)
                    from[i] = rows(used[i].row, c) + used[i].column;
                weighRows(from.data(), weights.data(), int(used.size()), Sum(divisor), sums.data(), source.width());
                storeSamples(sums.data(), bias, result.row(y) + c, source.width());
            }
        };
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
        const double whole = std::round(divisor);
        divisor = whole != 0 ? whole : divisor < 0 ? -1 : 1;
    }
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
    const KernelWindow window{count, count, count / 2, count / 2};

    eachKernelRow<Sum>(source, window, edges, borderColour, delegate, [&] {
        // Rows that were filtered along themselves wait in a ring until the kernel has passed them.
        return [&, ring = std::vector<Sum>(std::size_t(3) * count * width), from = std::vector<const Sum *>(count),
                sums = std::vector<Sum>(width), filled = 0](const auto &rows, int y) mutable {
            const auto slot = [&](int c, int row) { return ring.data() + std::size_t(c * count + row % count) * width; };
            // `filled` counts the rows that went in; the first call brings all that the kernel covers.
            const int begin = filled ? count - 1 : 0;
            const int oldest = filled ? filled - count + 1 : 0;
            for (int c = 0; c < 3; ++c) {
                for (int row = begin; row < count; ++row) {
                    for (int t = 0; t < count; ++t)
                        from[t] = rows(row, c) + t;
                    weighRows(from.data(), taps.data(), count, divisor, slot(c, oldest + row), width);
                }
                for (int t = 0; t < count; ++t)
                    from[t] = slot(c, oldest + t);
                weighRows(from.data(), taps.data(), count, divisor, sums.data(), width);
                storeSamples(sums.data(), bias, result.row(y) + c, width);
            }
            filled = oldest + count;
        };
    });
}

template void SeparableMatrix<int>::convolveMatrix32_MG(const BaseData<const unsigned char> &, const BaseData<unsigned char> &, ProgressDelegate *) const;
template void SeparableMatrix<int>::convolveMatrix32_MG(const BaseData<const unsigned short> &, const BaseData<unsigned short> &, ProgressDelegate *) const;
template void SeparableMatrix<float>::convolveMatrix32_MG(const BaseData<const unsigned char> &, const BaseData<unsigned char> &, ProgressDelegate *) const;
template void SeparableMatrix<float>::convolveMatrix32_MG(const BaseData<const unsigned short> &, const BaseData<unsigned short> &, ProgressDelegate *) const;

}
