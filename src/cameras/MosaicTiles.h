#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <QPoint>
#include <QRect>

#include <array>

class BImage;

/// The colours of an X-Trans sensor, counted from the corner of the picture: 0 red, 1 green, 2 blue.
using XTransPattern = std::array<std::array<quint8, 6>, 6>;

/// The decoded samples of a sensor, from which tiles of the pipeline are made. Each tile is filled whole, padding included;
/// beyond its edges the picture is continued as in a mirror. Many threads may do it at a time.
struct MosaicTiles
{
    const TBufferedPointer<unsigned short> &samples;
    int rawWidth;
    QRect picture; ///< in the raw data

    /// Half the size or less: each pixel comes from one red, two green and one blue cell and their neighbours. (grX, grY)
    /// tell the cells as in CameraReader. Pixel (0, 0) of `rgb` is the reduced picture's `origin`.
    bool binBayer(int grX, int grY, QPoint origin, int mip, BImage &rgb) const;
    /// The same for X-Trans sensors, from 4x4 cells.
    bool binXTrans(const XTransPattern &pattern, QPoint origin, int mip, BImage &rgb) const;
    /// Full size.
    bool demosaicXTrans(const XTransPattern &pattern, QPoint origin, BImage &rgb) const;

    /// Reflects a coordinate into low .. high, which keeps it on cells of its colour in a Bayer mosaic.
    static int mirrored(int at, int low, int high);

private:
    const unsigned short *row(int y) const;
    bool fits(const BImage &rgb) const;
};
