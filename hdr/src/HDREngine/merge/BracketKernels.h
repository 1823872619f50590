#pragma once

namespace HDREngine {

/// One row of each exposure of a bracket, the darkest first.
template<class T>
struct BracketRow
{
    const T *const *sources; ///< three samples per pixel
    int count;
    int width;
};

/// The expected sum of all exposures' levels if one exposure has a certain level, with limits for noise in this level.
struct ExpectedSum
{
    int low = -1; ///< -1 if no exact value is expected
    int sum = -1; ///< only a lower limit if `low` is -1
    int high = -1;
};

/// Marks pixels that an aligned exposure doesn't cover. They count neither as motion nor against it.
template<class T>
void markGaps(const T *source, int width, unsigned char *mask);
/// Marks with 255 the pixels of an exposure that differs from the others. `expected`: 256 per channel and exposure.
template<class T>
void markMotion(const BracketRow<T> &row, const ExpectedSum *expected, unsigned char *const *masks);
/// The same for two exposures: marks pixels where the brighter exposure is darker.
template<class T>
void markDarker(const BracketRow<T> &row, unsigned char *const *masks);

// The next two functions need `shares`, which tell how much of each mask is set around each pixel.

/// Extends the marks to pixels beside them. Parts of a moving figure that are nearly as bright as the background, and
/// its outline, aren't marked at first. Single pixels are noise, and don't grow. At least one exposure stays unmarked
/// at each pixel, because otherwise all of them would be visible.
template<class T>
void growMarks(const BracketRow<T> &row, const unsigned char *const *shares, unsigned char *const *masks);
/// Marks the inside of moving figures. Where a figure is as bright as the background, nothing was marked, or another
/// exposure, which shows only the background. So each pixel gets the mark that most pixels around it have.
template<class T>
void fillMarks(const BracketRow<T> &row, const unsigned char *const *shares, unsigned char *const *masks);

/// Writes the mean of the exposures in 8 bits, without the areas that their masks remove. A mask may be null.
template<class T>
void stackRow(const BracketRow<T> &row, const unsigned char *const *removeMasks, unsigned char *result);

}
