#pragma once

#include <QMap>
#include <QVariant>

class BImage;

/// Padding of a mosaic tile: as far as noise reduction and demosaicing look beyond the padding of their result.
inline int mosaicPad(int tilePad) { return 2 * tilePad + 4; }

/// The colours of a Bayer mosaic, counted from the picture's corner: a site is red where x + redX is odd and y + redY even,
/// blue where both are the other way round, else green.
struct BayerPhase
{
    int redX = 0;
    int redY = 0;

    /// As a tile's properties say.
    static BayerPhase of(const QMap<QString, QVariant> &properties) { return {properties.value("grx").toInt(), properties.value("gry").toInt()}; }

    /// The parity of the green sites of a row.
    int greenIn(int row) const { return (row + redX + redY) & 1; }
    bool isRedRow(int row) const { return ((row + redY) & 1) == 0; }
};

/// Makes a picture of a mosaic. It interpolates green along edges, then red and blue by their differences to green. The
/// mosaic's padding reaches at least four sites further than the picture's, and their difference is even.
void demosaicBayer(const BImage &mosaic, BImage &rgb, BayerPhase phase, int threshold);
