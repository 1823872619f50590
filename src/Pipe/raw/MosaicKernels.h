#pragma once

#include <QtGlobal>

/// Work on rows of Bayer mosaics. Colours come as the parity of columns: the row's green sites are those with
/// (x & 1) == green. Pointers to rows may be read beyond both ends, as far as each function says.
namespace MosaicKernels {

/// How much the picture changes along a row and along a column. Reads two sites around.
void gradients(const quint16 *const rows[5], quint16 *along, quint16 *across, int count);

/// The greens of a row, interpolated along the edges. Reads one site around, also of the gradients of three rows.
void greens(const quint16 *const rows[3], const quint16 *const along[3], const quint16 *const across[3], int green, int threshold,
            quint16 *out, int count);

/// Red and blue of a row by their differences to green: `own` is the colour that the row has, `other` that of the rows
/// beside it. Reads one site around.
void colours(const quint16 *const rows[3], const quint16 *const greens[3], const quint16 *const along[3],
             const quint16 *const across[3], int green, quint16 *own, quint16 *other, int count);

/// Brings each site into the range of its eight nearest neighbours of the same colour. Reads two sites around.
void clampToNeighbours(const quint16 *const rows[5], int green, quint16 *out, int count);

/// The median of each site and these neighbours, and how far they spread.
void medians(const quint16 *const rows[5], int green, quint16 *median, quint16 *spread, int count);

/// Blends a row towards its medians where neighbours spread less than `threshold`: the less they do, the more, but never
/// more than `floor` allows. Sites go in pairs from column 0; the green one decides for both.
void smooth(const quint16 *row, const quint16 *median, const quint16 *spread, int green, int threshold, int floor, quint16 *out,
            int count);

}
