#pragma once

namespace HDREngine {

/// One row of each exposure of a bracket, the darkest first.
template<class T>
struct BracketRow
{
    const T *const *sources; ///< three samples a pixel
    int count;
    int width;
};

/// What the exposures of a bracket are expected to show together, as the sum of their levels, where one of them has a
/// certain level; and from what to what, as that level has noise.
struct ExpectedSum
{
    int low = -1; ///< -1 where nothing certain is expected
    int sum = -1; ///< at least so much, if it isn't certain
    int high = -1;
};

/// Marks where an exposure that was moved over the others doesn't reach. That is no motion: it neither grows nor hides any.
template<class T>
void markGaps(const T *source, int width, unsigned char *mask);
/// Marks with 255 where one exposure shows something else than the others. `expected` has 256 levels for each channel of
/// each exposure.
template<class T>
void markMotion(const BracketRow<T> &row, const ExpectedSum *expected, unsigned char *const *masks);
/// The same for two exposures: where the brighter one is darker.
template<class T>
void markDarker(const BracketRow<T> &row, unsigned char *const *masks);

// For the next two, `shares` tell how much of each mask is set around each pixel.

/// A head before a wall as bright as skin doesn't differ enough to be marked, nor does somebody's outline, but both lie beside what
/// does. Single specks are noise and don't grow. One exposure has to show each place: if none did, all of them would.
template<class T>
void growMarks(const BracketRow<T> &row, const unsigned char *const *shares, unsigned char *const *masks);
/// Where somebody is as bright as what he hides, nothing is marked, or another exposure, which shows the scene as it is. So what lies
/// inside of a figure belongs to it.
template<class T>
void settleMarks(const BracketRow<T> &row, const unsigned char *const *shares, unsigned char *const *masks);

/// The mean of the exposures in 8 bits, without what their masks take out. A mask may be null.
template<class T>
void stackRow(const BracketRow<T> &row, const unsigned char *const *removeMasks, unsigned char *result);

}
