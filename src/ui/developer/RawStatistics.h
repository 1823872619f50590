#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <QRect>

#include <array>

class QString;

/// What the samples of a raw file are like, for each colour of its Bayer mosaic.
struct RawStatistics
{
    enum Set { R1, G1, G2, B1, AllGreen, All };
    enum Measure { Min, Max, Median, Average };
    static constexpr int sets = 6, measures = 4;

    struct Mosaic
    {
        QSize size;
        int redRow;      ///< the parity of the rows with red
        int greenColumn; ///< that of the green cells in these rows
        int bits;        ///< of the camera's own samples; ours have 14
    };

    /// -1 where there is no sample.
    std::array<std::array<int, measures>, sets> values;
    int iso = 0;

    RawStatistics();
    static RawStatistics of(const TBufferedPointer<unsigned short> &samples, const Mosaic &mosaic, bool onlyCentre);
    static QRect centre(QSize size);

    /// Which steps the raw decoder takes; by default all, as for pictures.
    struct Steps
    {
        bool blackSubtraction = true, inputScaling = true, applyGains = true;
    };
    /// Decodes a file for itself; for a worker. Without values for what is no raw file, or can't be read.
    static RawStatistics ofFile(const QString &path, bool onlyCentre, const Steps &steps);
};
