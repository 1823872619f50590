#include "Pipe/raw/MosaicKernels.h"

#include "core/image/RowClones.h"

namespace {

// If the two directions of a diagonal differ by more than this, only the smoother one is used
constexpr int diagonalThreshold = 342;
// Below this value an area is flat, and second differences are added
constexpr int flatness = 800;

/// Selects a value without a branch, so that any processor can handle many places at once. Load both values before.
inline int choose(bool first, int a, int b)
{
    const int mask = -int(first);
    return (a & mask) | (b & ~mask);
}
inline int magnitude(int value) { return value < 0 ? -value : value; }
inline quint16 limited(int value) { return quint16(value < 0 ? 0 : value > 65535 ? 65535 : value); }
inline quint16 lower(quint16 a, quint16 b) { return a < b ? a : b; }
inline quint16 higher(quint16 a, quint16 b) { return a < b ? b : a; }
inline void order(quint16 &a, quint16 &b)
{
    const quint16 low = lower(a, b);
    b = higher(a, b);
    a = low;
}

}

namespace MosaicKernels {

GLINTMARK_ROW_CLONES
void gradients(const quint16 *const rows[5], quint16 *along, quint16 *across, int count)
{
    const quint16 *above2 = rows[0], *above = rows[1], *row = rows[2], *below = rows[3], *below2 = rows[4];
#pragma GCC ivdep
    for (int x = 0; x < count; ++x) {
        int h = magnitude((325 * (row[x - 1] - row[x + 1]) + 36 * (row[x + 2] - row[x - 2])) >> 8);
        int v = magnitude((325 * (above[x] - below[x]) + 36 * (below2[x] - above2[x])) >> 8);
        const int flat = h + v < flatness ? -1 : 0;
        h += flat & magnitude(2 * row[x] - row[x - 1] - row[x + 1]);
        v += flat & magnitude(2 * row[x] - above[x] - below[x]);
        along[x] = quint16(h >> 4);
        across[x] = quint16(v >> 4);
    }
}

GLINTMARK_ROW_CLONES
void greens(const quint16 *const rows[3], const quint16 *const along[3], const quint16 *const across[3], int green, int threshold,
            quint16 *out, int count)
{
    const quint16 *above = rows[0], *row = rows[1], *below = rows[2];
    const quint16 *h0 = along[0], *h1 = along[1], *h2 = along[2];
    const quint16 *v0 = across[0], *v1 = across[1], *v2 = across[2];
#pragma GCC ivdep
    for (int x = 0; x < count; ++x) {
        const int h = h0[x - 1] + h0[x] + h0[x + 1] + h1[x - 1] + h1[x] + h1[x + 1] + h2[x - 1] + h2[x] + h2[x + 1];
        const int v = v0[x - 1] + v0[x] + v0[x + 1] + v1[x - 1] + v1[x] + v1[x + 1] + v2[x - 1] + v2[x] + v2[x + 1];
        const int beside = row[x - 1] + row[x + 1], over = above[x] + below[x];
        const int directed = choose(v < h, over, beside) >> 1;
        const int mixed = choose(magnitude(h - v) < threshold, (beside + over) >> 2, directed);
        out[x] = quint16(choose((x & 1) == green, row[x], mixed));
    }
}

GLINTMARK_ROW_CLONES
void colours(const quint16 *const rows[3], const quint16 *const greens[3], const quint16 *const along[3],
             const quint16 *const across[3], int green, quint16 *own, quint16 *other, int count)
{
    const quint16 *above = rows[0], *row = rows[1], *below = rows[2];
    const quint16 *g0 = greens[0], *g1 = greens[1], *g2 = greens[2];
    const quint16 *h = along[1], *v0 = across[0], *v1 = across[1], *v2 = across[2];
#pragma GCC ivdep
    for (int x = 0; x < count; ++x) {
        const int g = g1[x];
        // At green sites, one colour is to the left and right, the other above and below
        const int beside = ((row[x - 1] + row[x + 1]) >> 1) + (2 * g - g1[x - 1] - g1[x + 1]) / 2;
        const int over = ((above[x] + below[x]) >> 1) + (2 * g - g0[x] - g2[x]) / 2;
        // At the other sites, the missing colour is on the diagonals
        const int rising = above[x + 1] + below[x - 1], falling = above[x - 1] + below[x + 1];
        const int risingGreen = g0[x + 1] + g2[x - 1], fallingGreen = g0[x - 1] + g2[x + 1];
        const int sumAlong = h[x - 1] + h[x] + h[x + 1], sumAcross = v0[x] + v1[x] + v2[x];
        const int alongRising = (rising >> 1) + (2 * g - risingGreen) / 2;
        const int alongFalling = (falling >> 1) + (2 * g - fallingGreen) / 2;
        const int allFour = ((rising + falling) >> 2) + (4 * g - risingGreen - fallingGreen) / 4;
        const int directed = choose(sumAlong > sumAcross, alongRising, alongFalling);
        const int diagonal = choose(magnitude(sumAlong - sumAcross) > diagonalThreshold, directed, allFour);
        const bool isGreen = (x & 1) == green;
        own[x] = limited(choose(isGreen, beside, row[x]));
        other[x] = limited(choose(isGreen, over, diagonal));
    }
}

GLINTMARK_ROW_CLONES
void clampToNeighbours(const quint16 *const rows[5], int green, quint16 *out, int count)
{
    const quint16 *a = rows[0], *b = rows[1], *c = rows[2], *d = rows[3], *e = rows[4];
#pragma GCC ivdep
    for (int x = 0; x < count; ++x) {
        const quint16 least = lower(lower(a[x], e[x]), lower(c[x - 2], c[x + 2]));
        const quint16 most = higher(higher(a[x], e[x]), higher(c[x - 2], c[x + 2]));
        const quint16 nearLeast = lower(lower(b[x - 1], b[x + 1]), lower(d[x - 1], d[x + 1]));
        const quint16 nearMost = higher(higher(b[x - 1], b[x + 1]), higher(d[x - 1], d[x + 1]));
        const quint16 farLeast = lower(lower(a[x - 2], a[x + 2]), lower(e[x - 2], e[x + 2]));
        const quint16 farMost = higher(higher(a[x - 2], a[x + 2]), higher(e[x - 2], e[x + 2]));
        const bool isGreen = (x & 1) == green;
        const quint16 low = lower(least, isGreen ? nearLeast : farLeast);
        const quint16 high = higher(most, isGreen ? nearMost : farMost);
        out[x] = lower(higher(c[x], low), high);
    }
}

GLINTMARK_ROW_CLONES
void medians(const quint16 *const rows[5], int green, quint16 *median, quint16 *spread, int count)
{
    const quint16 *a = rows[0], *b = rows[1], *c = rows[2], *d = rows[3], *e = rows[4];
#pragma GCC ivdep
    for (int x = 0; x < count; ++x) {
        const bool isGreen = (x & 1) == green;
        quint16 p0 = a[x], p1 = e[x], p2 = c[x - 2], p3 = c[x + 2], p4 = c[x];
        quint16 p5 = quint16(choose(isGreen, b[x - 1], a[x - 2])), p6 = quint16(choose(isGreen, b[x + 1], a[x + 2]));
        quint16 p7 = quint16(choose(isGreen, d[x - 1], e[x - 2])), p8 = quint16(choose(isGreen, d[x + 1], e[x + 2]));
        order(p1, p2); order(p4, p5); order(p7, p8); order(p0, p1); order(p3, p4); order(p6, p7); order(p1, p2);
        order(p4, p5); order(p7, p8); order(p0, p3); order(p5, p8); order(p4, p7); order(p3, p6); order(p1, p4);
        order(p2, p5); order(p4, p7); order(p4, p2); order(p6, p4); order(p4, p2);
        order(p0, p3); order(p5, p8);
        median[x] = p4;
        spread[x] = quint16(p8 - p0);
    }
}

GLINTMARK_ROW_CLONES
void smooth(const quint16 *row, const quint16 *median, const quint16 *spread, int green, int threshold, int floor, quint16 *out,
            int count)
{
    const double whole = threshold;
#pragma GCC ivdep
    for (int x = 0; x < count; ++x) {
        const int own = spread[x], pair = spread[x ^ 1];
        const int decides = choose((x & 1) == green, own, pair);
        const double share = choose(own > floor, own, floor);
        // Exact, as all products are below 2^53
        const int blended = int((median[x] * (whole - share) + share * row[x]) / whole);
        out[x] = quint16(choose((decides < threshold) & (own < threshold), blended, row[x]));
    }
}

}
