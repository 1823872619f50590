#pragma once

#include "HDREngine/convolve/KernelSourceIterator.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// Weighs the neighbours of each sample: tap (column, row) goes to the neighbour at that place of the kernel, unmirrored.
/// Works in whole numbers where the taps allow it.
struct ConvolveMatrix
{
    std::vector<double> kernel; ///< by rows
    KernelWindow window;
    double divisor = 1;  ///< below a millionth it counts as 1
    double bias = 0;     ///< added after the division, as a share of the highest sample value
    double tolerance = 0; ///< how much the taps may change when they are rounded, relative to the divisor
    EEdgeMode edges = EdgeReplicate;
    unsigned borderColour = 0;

    /// The result has the source's size and may not be the source. The delegate may be null; cancelling throws.
    void convolveMatrix32_MxN(const BaseData<const unsigned char> &source, const BaseData<unsigned char> &result, ProgressDelegate *delegate) const;
    void convolveMatrix32_MxN(const BaseData<const unsigned short> &source, const BaseData<unsigned short> &result, ProgressDelegate *delegate) const;
};

/// The same for a kernel that is one row of taps times itself: along the rows, then along the columns. Each of the two
/// divides. `Sum` is int for whole taps, else float.
template<class Sum>
struct SeparableMatrix
{
    std::vector<Sum> taps; ///< anchored at the middle one
    Sum divisor = 1;
    Sum bias = 0; ///< in samples
    EEdgeMode edges = EdgeReplicate;
    unsigned borderColour = 0;

    template<class T>
    void convolveMatrix32_MG(const BaseData<const T> &source, const BaseData<T> &result, ProgressDelegate *delegate) const;
};

}
