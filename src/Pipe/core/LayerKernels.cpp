/*
 * Finds out whether a row's mask is empty and mixes samples by it, in branch-free loops that suit
 * vector code.
 */
#include "Pipe/core/LayerKernels.h"

#include "core/image/RowClones.h"

namespace LayerKernels {

GLINTMARK_ROW_CLONES
bool hasMask(const quint16 *alpha, int count)
{
    quint16 any = 0;
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        any |= alpha[i];
    return any;
}

GLINTMARK_ROW_CLONES
void blend(quint16 *to, const quint16 *over, const quint16 *alpha, int count)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i) {
        const quint32 a = alpha[i], old = to[i], now = over[i];
        const quint32 mixed = (a * now + (65535 - a) * old) >> 16;
        // With alpha 0, the shift alone would turn 65535 into 65534, so unmasked samples keep
        // their old value.
        to[i] = quint16(a ? mixed : old);
    }
}

}
