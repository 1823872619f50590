#pragma once

#include <QtGlobal>

/// Process rows of Bayer mosaics. `green` is the parity of the row's green sites, which have (x & 1) == green. The
/// functions read some sites beyond both ends of a row, as stated for each of them.
namespace MosaicKernels {

/// Calculates how much the picture changes along the row and along the column. Reads two sites around.
void gradients(const quint16 *const rows[5], quint16 *along, quint16 *across, int count);

/// Calculates the green values of a row, interpolated along the edges. Reads one site around, also in the gradients.
void greens(const quint16 *const rows[3], const quint16 *const along[3], const quint16 *const across[3], int green, int threshold,
            quint16 *out, int count);

/// Calculates red and blue of a row by their differences to green. `own` is the colour that this row contains, `other`
/// that of the adjacent rows. Reads one site around.
void colours(const quint16 *const rows[3], const quint16 *const greens[3], const quint16 *const along[3],
             const quint16 *const across[3], int green, quint16 *own, quint16 *other, int count);

/// Limits each site to the range of its eight nearest neighbours of the same colour. Reads two sites around.
void clampToNeighbours(const quint16 *const rows[5], int green, quint16 *out, int count);

/// Calculates the median of each site and these neighbours, and the difference between their highest and lowest value.
void medians(const quint16 *const rows[5], int green, quint16 *median, quint16 *spread, int count);

/// Blends a row towards its medians where the spread is below `threshold`: the smaller the spread, the more. At least
/// `floor` / `threshold` of a site's own value remains. Sites form pairs from column 0 on; the green one decides for
/// both.
void smooth(const quint16 *row, const quint16 *median, const quint16 *spread, int green, int threshold, int floor, quint16 *out,
            int count);

}
