#pragma once

#include <QByteArray>
#include <QDateTime>

/// The metadata of a photo file that describe the shot.
struct MetaData
{
    QDateTime dateTime;
    int isoSpeed = 0;
    double exposureTime = 0; ///< seconds
    double fNumber = 0;
    double exposureBias = 0; ///< EV
    int exposureBiasNumerator = 0;
    int exposureBiasDenominator = 0;
    double translatedExposureTime = 0;
    int orientation = 0; ///< as in TIFF files; 0 if the file has none
    QByteArray make;
    bool isAdobeRgb = false; ///< according to the camera's metadata; a profile in the file has precedence
};
