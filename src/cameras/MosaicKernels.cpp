#include "cameras/MosaicKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>

static inline __attribute__((always_inline)) void binCells(const std::array<const quint16 *, 6> &rows, int column, int step, int count,
                                                           quint16 *red, quint16 *green, quint16 *blue)
{
    const quint16 *const above2 = rows[0] + column;
    const quint16 *const above = rows[1] + column;
    const quint16 *const reds = rows[2] + column;
    const quint16 *const blues = rows[3] + column;
    const quint16 *const below = rows[4] + column;
    const quint16 *const below2 = rows[5] + column;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const int x = i * step;
        // Half of each colour comes from the cell itself, the rest from its neighbours.
        red[i] = quint16((reds[x - 2] + reds[x + 2] + above2[x] + below[x] + 4u * reds[x] + 4) >> 3);
        green[i] = quint16((above[x] + above[x + 2] + blues[x + 2] + reds[x - 1] + below[x - 1] + below[x + 1]
                            + 5u * reds[x + 1] + 5u * blues[x] + 8) >> 4);
        blue[i] = quint16((blues[x - 1] + blues[x + 3] + above[x + 1] + below2[x + 1] + 4u * blues[x + 1] + 4) >> 3);
    }
}

GLINTMARK_ROW_CLONES
void binBayerRow(const std::array<const quint16 *, 6> &rows, int column, int step, int count, quint16 *red, quint16 *green,
                 quint16 *blue)
{
    // The compiler vectorizes the loop only for a constant step. Photos that fill a view mostly need one of these two.
    if (step == 2)
        binCells(rows, column, 2, count, red, green, blue);
    else if (step == 4)
        binCells(rows, column, 4, count, red, green, blue);
    else
        binCells(rows, column, step, count, red, green, blue);
}

void lookUpRow(const quint16 *raw, int count, const quint16 *even, const quint16 *odd, int entries, quint16 *result)
{
    const int last = entries - 1;
    int x = 0;
    for (; x + 1 < count; x += 2) {
        result[x] = even[std::min<int>(raw[x], last)];
        result[x + 1] = odd[std::min<int>(raw[x + 1], last)];
    }
    if (x < count)
        result[x] = even[std::min<int>(raw[x], last)];
}
