#include "settings/model/JoiningKernels.h"

#include "core/image/RowClones.h"

#include <algorithm>

GLINTMARK_ROW_CLONES
static void add(unsigned short *alpha, const unsigned short *mask, int count, double full)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        alpha[i] = static_cast<unsigned short>(int(alpha[i] + std::max(full - alpha[i], 0.0) * (mask[i] / 65535.0) + 0.5));
}

GLINTMARK_ROW_CLONES
static void subtract(unsigned short *alpha, const unsigned short *mask, int count)
{
#pragma GCC ivdep
    for (int i = 0; i < count; ++i)
        alpha[i] = static_cast<unsigned short>(int(alpha[i] * (1 - mask[i] / 65535.0) + 0.5));
}

void joinMaskRow(unsigned short *alpha, const unsigned short *mask, int count, double full, bool takesAway)
{
    if (takesAway)
        subtract(alpha, mask, count);
    else
        add(alpha, mask, count, full);
}
