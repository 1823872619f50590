// For *Kernels.cpp files only.
#pragma once

#include <cstring>

namespace HDREngine {

/// to[i] = the sum over all rows of what add(sum, row, from[row][i]) adds. The sums stay in registers. `add` is called
/// with vectors, and at the end of a row with single values.
template<class Sum, class Add>
inline __attribute__((always_inline)) void sumRows(const Sum *const *from, int rowCount, Sum *__restrict to, int count, Add add)
{
    typedef Sum Vector __attribute__((vector_size(64)));
    constexpr int lanes = sizeof(Vector) / sizeof(Sum);
    constexpr int vectors = 4;
    int i = 0;
    for (; i + vectors * lanes <= count; i += vectors * lanes) {
        Vector sums[vectors] = {};
        for (int row = 0; row < rowCount; ++row) {
            for (int v = 0; v < vectors; ++v) {
                Vector values;
                std::memcpy(&values, from[row] + i + v * lanes, sizeof values);
                add(sums[v], row, values);
            }
        }
        std::memcpy(to + i, sums, sizeof sums);
    }
    for (; i < count; ++i) {
        Sum sum = 0;
        for (int row = 0; row < rowCount; ++row)
            add(sum, row, from[row][i]);
        to[i] = sum;
    }
}

}
