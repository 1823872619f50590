/*
 * Maps pixels through the curves or the grid. `transform` fills in default strides and picks the
 * `transformGrid` instance for the numbers of channels. That function finds the cell of a pixel,
 * sorts the axes by weight and walks from the lowest corner of the cell to the opposite one, one
 * axis at a time. The corners on this path form the tetrahedron around the colour.
 */
#include "HDREngine/colour/Tetra.h"

#include <algorithm>

namespace HDREngine {

template<typename T>
template<int Inputs, int Outputs>
void Tetra<T>::transformGrid(const T *source, T *target, int count, int sourceStride, int targetStride, bool interpolate) const
{
    constexpr unsigned whole = 1u << weightBits;
    // With 0 as template argument, the number of outputs is read at run time; otherwise it is a
    // constant for the inner loops and must equal `m_outputs`.
    const int outputs = Outputs ? Outputs : m_outputs;
    const T *const table = m_table.data();
    const std::uint32_t *places[Inputs];
    unsigned strides[Inputs];
    for (int j = 0; j < Inputs; ++j) {
        places[j] = m_axes[j].places->data();
        strides[j] = m_axes[j].stride;
    }
    for (; count > 0; --count, source += sourceStride, target += targetStride) {
        const T *vertex = table;
        std::uint64_t steps[Inputs]; // upper half: weight; lower half: distance to the next vertex
        for (int j = 0; j < Inputs; ++j) {
            const std::uint32_t place = places[j][source[j]];
            // Moves to the lowest corner of the cell. It is never the last node of an axis, so the
            // steps below stay within the table.
            vertex += (place >> 16) * strides[j];
            steps[j] = std::uint64_t(place & 0xffff) << 32 | strides[j];
        }
        // The weight is in the upper half, so comparing whole numbers sorts by weight and carries
        // the distance along. The order of equal weights doesn't matter, as the corner between
        // them gets no share.
        for (int i = 1; i < Inputs; ++i) { // sorts by descending weight
            for (int j = i; j > 0; --j) {
                const std::uint64_t a = steps[j - 1], b = steps[j];
                steps[j - 1] = std::max(a, b);
                steps[j] = std::min(a, b);
            }
        }

        if (interpolate) {
            // A corner's share is the difference of neighbouring weights. Byte weights of 200, 100
            // and 50 give 56, 100, 50 and 50, which add up to 256. The sums start at one half for
            // rounding, and even 16-bit samples stay below 2^32.
            unsigned sums[8], before = whole;
            std::fill_n(sums, outputs, whole / 2);
            for (int i = 0; i <= Inputs; ++i) {
                const unsigned next = i < Inputs ? unsigned(steps[i] >> 32) : 0;
                for (int c = 0; c < outputs; ++c)
                    sums[c] += (before - next) * vertex[c];
                before = next;
                if (i < Inputs)
                    vertex += unsigned(steps[i]);
            }
            for (int c = 0; c < outputs; ++c)
                target[c] = T(sums[c] >> weightBits);
        } else {
            // Takes the corner with the largest share, the second one in the example above. Of
            // equal shares, the first wins.
            const T *nearest = vertex;
            unsigned before = whole, largest = 0;
            for (int i = 0; i <= Inputs; ++i) {
                const unsigned next = i < Inputs ? unsigned(steps[i] >> 32) : 0;
                if (before - next > largest) {
                    largest = before - next;
                    nearest = vertex;
                }
                before = next;
                if (i < Inputs)
                    vertex += unsigned(steps[i]);
            }
            std::copy_n(nearest, outputs, target);
        }
    }
}

template<typename T>
void Tetra<T>::transform(const T *source, T *target, int count, int sourceStride, int targetStride, bool interpolate) const
{
    checkInitialized();
    sourceStride = sourceStride ? sourceStride : m_inputs;
    targetStride = targetStride ? targetStride : m_outputs;
    const auto grid = [&](auto transform) { (this->*transform)(source, target, count, sourceStride, targetStride, interpolate); };
    if (m_axes.empty()) {
        // With one input and one output, both layouts are the same.
        const bool own = m_inputs > 1 || m_outputs == 1; // each channel has its own curve
        for (; count > 0; --count, source += sourceStride, target += targetStride) {
            // Read before anything is written, as the first output can overwrite it when source
            // and target are the same.
            const T first = source[0];
            for (int c = 0; c < m_outputs; ++c)
                target[c] = own ? m_table[size_t(c) * codes + source[c]] : m_table[size_t(first) * m_outputs + c];
        }
    } else if (m_inputs == 2) {
        grid(&Tetra::transformGrid<2, 0>);
    } else if (m_inputs == 3) {
        // The common numbers of outputs have their own instances; others use the general one.
        grid(m_outputs == 1 ? &Tetra::transformGrid<3, 1> : m_outputs == 3 ? &Tetra::transformGrid<3, 3> : &Tetra::transformGrid<3, 0>);
    } else if (m_inputs == 4) {
        grid(m_outputs == 3 ? &Tetra::transformGrid<4, 3> : &Tetra::transformGrid<4, 0>);
    } else {
        grid(&Tetra::transformGrid<5, 0>);
    }
}

// These also instantiate the grid functions that `transform` refers to.
template void Tetra<unsigned char>::transform(const unsigned char *, unsigned char *, int, int, int, bool) const;
template void Tetra<unsigned short>::transform(const unsigned short *, unsigned short *, int, int, int, bool) const;

}
