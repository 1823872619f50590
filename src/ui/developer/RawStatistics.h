#pragma once

#include "tasks/strips/TBufferedPointer.h"

#include <QRect>

#include <array>

class QString;

/// Statistics of the samples in a raw file, for each colour of its Bayer mosaic.
struct RawStatistics
{
    enum Set { R1, G1, G2, B1, AllGreen, All };
    enum Measure { Min, Max, Median, Average };
    static constexpr int sets = 6, measures = 4;

    struct Mosaic
    {
        QSize size;
        int redRow;      ///< parity (0 or 1) of the rows with red cells
        int greenColumn; ///< parity of the green cells in these rows
        int bits;        ///< bits per sample in the file; the decoder returns 14
    };

    /// -1 where there is no sample.
    std::array<std::array<int, measures>, sets> values;
    int iso = 0;

    RawStatistics();
    static RawStatistics of(const TBufferedPointer<unsigned short> &samples, const Mosaic &mosaic, bool onlyCentre);
    static QRect centre(QSize size);

    /// The steps that the raw decoder runs. All are on by default, as for pictures.
    struct Steps
    {
        bool blackSubtraction = true, inputScaling = true, applyGains = true;
    };
    /// Decodes a file. For worker threads. The result has no values if the file can't be read or has no Bayer mosaic.
    static RawStatistics ofFile(const QString &path, bool onlyCentre, const Steps &steps);
};
