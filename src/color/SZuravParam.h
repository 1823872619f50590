#pragma once

#include "color/Matrix3.h"

#include <QtGlobal>

#include <memory>

class QByteArray;
class QString;

/// An RGB space of the matrix-and-curves kind, in the form in which pixels are converted: matrices between its linear RGB
/// and XYZ, and tables of its tone curves. Filled once, then only read; copies share the tables.
///
/// A table holds `numCurves` curves of 65536 entries one after the other: 1 for all channels, or 3 for red, green and blue.
struct SZuravParam
{
    bool Init(const QString &path);
    bool Init(const QByteArray &profile);
    /// From an open lcms2 profile. False if it isn't one for RGB.
    bool Init(void *profile);

    /// Whether the space has linear values: its tone curve changes nothing.
    bool isLinear() const { return gamma == 1.0f && numCurves == 1; }

    float gamma = 0; ///< the power that comes closest to the red tone curve
    Vector3 whitePoint = whiteD50;
    Matrix3 rgbToXyz{};
    Matrix3 xyzToRgb{};

    int numCurves = 0; ///< 0 for a profile without tone curves: then there are no tables
    std::shared_ptr<const quint16[]> gammaLut;        ///< linear to encoded
    std::shared_ptr<const quint16[]> inverseGammaLut; ///< encoded to linear

private:
    void readCurves(void *profile);
};
