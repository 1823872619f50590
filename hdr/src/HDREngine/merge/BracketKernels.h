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

/// What the exposures of a bracket show together where one of them has a certain level: the sum of what all of them are
/// expected to have there. By exposure, channel, its level and that of the darkest; -1 where nothing is expected.
using ExpectedSums = const short *;
inline constexpr int expectedSumsSize = 256 * 256;

/// Marks with 255 where one exposure shows something else than the others.
template<class T>
void markMotion(const BracketRow<T> &row, ExpectedSums expected, unsigned char *const *masks);
/// The same for two exposures: where the brighter one is darker.
template<class T>
void markDarker(const BracketRow<T> &row, unsigned char *mask);

/// The mean of the exposures in 8 bits, without what their masks take out. A mask may be null.
template<class T>
void stackRow(const BracketRow<T> &row, const unsigned char *const *removeMasks, unsigned char *result);

}
