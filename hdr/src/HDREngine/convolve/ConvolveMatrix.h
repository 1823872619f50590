#pragma once

#include "HDREngine/convolve/KernelSourceIterator.h"
#include "base/ProgressDelegate.h"

namespace HDREngine {

/// Weights the neighbours of each sample. The kernel isn't mirrored: tap (column, row) applies to the neighbour at that
/// place. Calculates with integers if the taps allow it.
struct ConvolveMatrix
{
    std::vector<double> kernel; ///< row by row
    KernelWindow window;
    double divisor = 1;  ///< below a millionth, it counts as 1
    double bias = 0;     ///< added after the division, as a share of the highest sample value
    double tolerance = 0; ///< largest change of the taps by rounding, relative to the divisor
    EEdgeMode edges = EdgeReplicate;
    unsigned borderColour = 0;

    /// The result has the size of the source, but isn't the source. The delegate may be null. Throws after a cancel.
    void convolveMatrix32_MxN(const BaseData<const unsigned char> &source, const BaseData<unsigned char> &result, ProgressDelegate *delegate) const;
    void convolveMatrix32_MxN(const BaseData<const unsigned short> &source, const BaseData<unsigned short> &result, ProgressDelegate *delegate) const;
};

/// The same for a kernel that is the product of one row of taps with itself. Applies the taps along the rows, and then
/// along the columns, and divides each time. `Sum`: int for integer taps, otherwise float.
template<class Sum>
struct SeparableMatrix
{
    std::vector<Sum> taps; ///< the anchor is the middle one
    Sum divisor = 1;
    Sum bias = 0; ///< in sample values
    EEdgeMode edges = EdgeReplicate;
    unsigned borderColour = 0;

    template<class T>
    void convolveMatrix32_MG(const BaseData<const T> &source, const BaseData<T> &result, ProgressDelegate *delegate) const;
};

}
