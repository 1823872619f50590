#include "core/image/filters/MedianKernels.h"

#include "core/image/RowClones.h"

#include <cstring>

#define ALWAYS_INLINE inline __attribute__((always_inline))

namespace MedianKernels {

namespace {

typedef quint16 Lanes __attribute__((vector_size(32)));
constexpr int laneCount = sizeof(Lanes) / sizeof(quint16);

template<typename Value>
ALWAYS_INLINE void order(Value &a, Value &b)
{
    const Value low = a < b ? a : b;
    b = a < b ? b : a;
    a = low;
}

/// Among half of the values plus two, neither the smallest nor the largest can be the median. So this function drops
/// these two, adds the next value, and repeats.
template<int Count, typename Value>
ALWAYS_INLINE void medianOf(Value *values, Value &median)
{
    int next = Count / 2 + 2;
    for (int size = next; size >= 3; --size) {
        Value *const pool = values + (Count / 2 + 2 - size); // the dropped values are before it
        for (int i = 1; i < size; ++i)
            order(pool[0], pool[i]);
        for (int i = 1; i < size - 1; ++i)
            order(pool[i], pool[size - 1]);
        if (size > 3)
            pool[size - 1] = values[next++];
        else
            median = pool[1];
    }
}

/// load(k) returns a row with the k-th value of each pixel. Processes many pixels at once, the last ones one by one.
template<int Count, typename Load>
ALWAYS_INLINE void medianRow(Load load, quint16 *to, int pixels)
{
    int i = 0;
    for (; i + laneCount <= pixels; i += laneCount) {
        Lanes values[Count], median;
        for (int k = 0; k < Count; ++k)
            memcpy(&values[k], load(k) + i, sizeof(Lanes));
        medianOf<Count>(values, median);
        memcpy(to + i, &median, sizeof median);
    }
    for (; i < pixels; ++i) {
        quint16 values[Count];
        for (int k = 0; k < Count; ++k)
            values[k] = load(k)[i];
        medianOf<Count>(values, to[i]);
    }
}

/// Computes the median of a diamond of pixels.
template<int Radius, int Count>
ALWAYS_INLINE void diamondRow(const quint16 *const *rows, quint16 *to, int pixels)
{
    const quint16 *points[Count];
    int count = 0;
    for (int dy = -Radius; dy <= Radius; ++dy)
        for (int reach = Radius - (dy < 0 ? -dy : dy), dx = -reach; dx <= reach; ++dx)
            points[count++] = rows[dy + Radius] + dx;
    medianRow<Count>([&](int k) __attribute__((always_inline)) { return points[k]; }, to, pixels);
}

}

GLINTMARK_ROW_CLONES
void square3(const quint16 *const *rows, quint16 *to, int pixels)
{
    medianRow<9>([&](int k) __attribute__((always_inline)) { return rows[k / 3] + k % 3 - 1; }, to, pixels);
}

GLINTMARK_ROW_CLONES
void diamond13(const quint16 *const *rows, quint16 *to, int pixels) { diamondRow<2, 13>(rows, to, pixels); }

GLINTMARK_ROW_CLONES
void diamond25(const quint16 *const *rows, quint16 *to, int pixels) { diamondRow<3, 25>(rows, to, pixels); }

GLINTMARK_ROW_CLONES
void acrossRows(int count, const quint16 *const *rows, quint16 *to, int pixels)
{
    const auto load = [&](int k) __attribute__((always_inline)) { return rows[k]; };
    if (count == 5)
        medianRow<5>(load, to, pixels);
    else if (count == 7)
        medianRow<7>(load, to, pixels);
    else
        medianRow<9>(load, to, pixels);
}

}
