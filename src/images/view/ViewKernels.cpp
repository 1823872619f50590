#include "images/view/ViewKernels.h"

#include "core/image/RowClones.h"

static constexpr quint32 s_one = ViewKernels::one;

static inline quint32 topByte(const quint32 *row, int column, int fraction)
{
    return (row[column] * (s_one - quint32(fraction)) + row[column + 1] * quint32(fraction)) >> 22; // 16 bits times 128 times 128
}

namespace ViewKernels {

GLINTMARK_ROW_CLONES
void mixRows(const quint16 *__restrict upper, const quint16 *__restrict lower, int lowerPart, quint32 *__restrict to, int count)
{
    const quint32 second = quint32(lowerPart), first = s_one - second;
    for (int i = 0; i < count; ++i)
        to[i] = upper[i] * first + lower[i] * second;
}

GLINTMARK_ROW_CLONES
void sampleRow(const quint32 *__restrict red, const quint32 *__restrict green, const quint32 *__restrict blue,
               const int *__restrict column, const int *__restrict fraction, QRgb *__restrict to, int count)
{
    for (int i = 0; i < count; ++i)
        to[i] = 0xff000000u | topByte(red, column[i], fraction[i]) << 16 | topByte(green, column[i], fraction[i]) << 8
            | topByte(blue, column[i], fraction[i]);
}

}
