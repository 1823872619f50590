/*
 * Averages the border of a 5 x 5 square for a whole row of pixels; smooth() just hands the five
 * rows to the loop.
 */
#include "Pipe/retouch/HealKernels.h"

#include "core/image/RowClones.h"

GLINTMARK_ROW_CLONES
static void smoothRow(const quint16 *a, const quint16 *b, const quint16 *c, const quint16 *d, const quint16 *e, const quint16 *mask, int count, quint16 *to)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const quint32 ends = a[i - 2] + a[i - 1] + a[i] + a[i + 1] + a[i + 2] + e[i - 2] + e[i - 1] + e[i] + e[i + 1] + e[i + 2];
        const quint32 sides = b[i - 2] + b[i + 2] + c[i - 2] + c[i + 2] + d[i - 2] + d[i + 2];
        // Adding 8 before the division by 16 rounds to nearest. Sixteen values of 65535 plus 8
        // make 1048568, far within 32 bits.
        to[i] = mask[i] ? quint16((ends + sides + 8) >> 4) : c[i];
    }
}

void HealKernels::smooth(const quint16 *const (&rows)[5], const quint16 *mask, int count, quint16 *to)
{
    smoothRow(rows[0], rows[1], rows[2], rows[3], rows[4], mask, count, to);
}
