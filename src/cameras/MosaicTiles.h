#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <QPoint>
#include <QRect>

#include <array>

class BImage;

/// The colours of an X-Trans sensor's cells, beginning at the corner of the picture: 0 red, 1 green, 2 blue.
using XTransPattern = std::array<std::array<quint8, 6>, 6>;

/// Creates the pipeline's tiles from the decoded samples of a sensor. Fills a tile with its padding. Beyond its edges,
/// the picture is mirrored. Thread-safe.
struct MosaicTiles
{
    const TBufferedPointer<unsigned short> &samples;
    int rawWidth;
    QRect picture; ///< in the raw data

    /// Creates tiles of half the size or less: each pixel comes from one red, two green and one blue cell and their
    /// neighbours. (grX, grY) are as in CameraReader. Pixel (0, 0) of `rgb` is at `origin` in the reduced picture.
    bool binBayer(int grX, int grY, QPoint origin, int mip, BImage &rgb) const;
    /// Does the same for X-Trans sensors, from 4x4 cells.
    bool binXTrans(const XTransPattern &pattern, QPoint origin, int mip, BImage &rgb) const;
    /// Creates tiles of full size.
    bool demosaicXTrans(const XTransPattern &pattern, QPoint origin, BImage &rgb) const;

    /// Mirrors a coordinate at `low` and `high`. In a Bayer mosaic, the result has the same colour.
    static int mirrored(int at, int low, int high);

private:
    const unsigned short *row(int y) const;
    bool fits(const BImage &rgb) const;
};
