#pragma once

#include "core/image/BImage.h"

#include <functional>

/// Filters a plane in place, row by row, while every output is made from unfiltered rows: the rows that a filter still
/// needs are copied aside before they are overwritten. Large planes are filtered in bands on all processors.
struct PlaneRows
{
    int count;          ///< rows to filter
    int samples;        ///< samples of a row, its padding included
    int left;           ///< where in a row the pixel lies that the filter is given
    int above, below;   ///< how far a filter looks up and down
    /// The first sample of a row, from -above to count + below.
    std::function<quint16 *(int row)> at;

    /// rows[0] is the row `above` rows higher, rows[above] the one to filter, which goes to `to`; all of them point at
    /// sample `left`.
    using Filter = std::function<void(const quint16 *const *rows, quint16 *to)>;
    void filter(const Filter &filter, const volatile bool &cancel) const;

    /// The image rows of a plane, or of an interleaved image, with `above` and `below` padding rows around.
    static PlaneRows ofImage(BImage &stripe, int plane, int above, int below);
};
