#pragma once

#include "core/image/BImage.h"

#include <functional>

/// Filters a plane in place, row by row. Each output row is computed from unfiltered rows: those that are still needed
/// are copied before they are overwritten. Large planes are filtered in bands, on all processors.
struct PlaneRows
{
    int count;          ///< rows to filter
    int samples;        ///< samples per row, including its padding
    int left;           ///< position in a row of the first pixel that the filter gets
    int above, below;   ///< how many rows above and below a filter reads
    /// Returns the start of a row. Valid from -above to count + below - 1.
    std::function<quint16 *(int row)> at;

    /// rows[above] is the row to filter, and rows[0] is `above` rows higher. `to` receives the result. All pointers
    /// point to sample `left` of their row.
    using Filter = std::function<void(const quint16 *const *rows, quint16 *to)>;
    void filter(const Filter &filter, const volatile bool &cancel) const;

    /// Returns the rows of one plane, or of an interleaved image, with `above` and `below` rows of padding.
    static PlaneRows ofImage(BImage &stripe, int plane, int above, int below);
};
