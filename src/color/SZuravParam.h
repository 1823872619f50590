#pragma once

#include "color/Matrix3.h"

#include <QtGlobal>

#include <memory>

class QByteArray;
class QString;

/// An RGB space with a matrix and tone curves, in the form that pixel conversions need: matrices between its linear RGB
/// and XYZ, and tables of its tone curves. Doesn't change after Init(). Copies share the tables.
///
/// A table contains `numCurves` curves of 65536 entries each: 1 for all channels, or 3 for red, green and blue.
struct SZuravParam
{
    bool Init(const QString &path);
    bool Init(const QByteArray &profile);
    /// Reads an open lcms2 profile. Returns false if it isn't an RGB profile.
    bool Init(void *profile);

    /// True if the space has linear values, so that its tone curve changes nothing.
    bool isLinear() const { return gamma == 1.0f && numCurves == 1; }

    float gamma = 0; ///< the power that is nearest to the red tone curve
    Vector3 whitePoint = whiteD50;
    Matrix3 rgbToXyz{};
    Matrix3 xyzToRgb{};

    int numCurves = 0; ///< 0 for a profile without tone curves, which has no tables
    std::shared_ptr<const quint16[]> gammaLut;        ///< linear to encoded
    std::shared_ptr<const quint16[]> inverseGammaLut; ///< encoded to linear

private:
    void readCurves(void *profile);
};
