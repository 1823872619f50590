#pragma once

#include <QMap>
#include <QVariant>

class BImage;

/// Returns the padding of a mosaic tile, which noise reduction and demosaicing need beyond that of their result.
inline int mosaicPad(int tilePad) { return 2 * tilePad + 4; }

/// The positions of the colours in a Bayer mosaic, counted from the picture's corner. A site is red where x + redX is
/// odd and y + redY is even, blue where it is the other way round, and green elsewhere.
struct BayerPhase
{
    int redX = 0;
    int redY = 0;

    /// Reads the phase from a tile's properties.
    static BayerPhase of(const QMap<QString, QVariant> &properties) { return {properties.value("grx").toInt(), properties.value("gry").toInt()}; }

    /// The parity of the columns that are green in this row.
    int greenIn(int row) const { return (row + redX + redY) & 1; }
    bool isRedRow(int row) const { return ((row + redY) & 1) == 0; }
};

/// Converts a mosaic to a picture: interpolates green along edges, then red and blue by their differences to green. The
/// padding of the mosaic must exceed that of the picture by an even number of at least four.
void demosaicBayer(const BImage &mosaic, BImage &rgb, BayerPhase phase, int threshold);
