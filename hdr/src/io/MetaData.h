#pragma once

#include <QByteArray>
#include <QDateTime>

/// What a photo file tells about its shot.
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
    int orientation = 0; ///< as TIFF counts them; 0: none
    QByteArray make;
    bool isAdobeRgb = false; ///< what the camera has noted; a profile in the file counts more
};
