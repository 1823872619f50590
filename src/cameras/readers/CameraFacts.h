// Small structures that a camera reader fills.
#pragma once

#include "core/values/BString.h"

#include <QByteArray>
#include <QList>

#include <array>

/// Data about the camera for a DNG export of the file.
struct tag_dngcamerainfo
{
    /// Stored row by row, with one row for each colour of the camera.
    struct Matrix
    {
        int rows = 0;
        int columns = 0;
        QList<float> values;
    };

    std::array<quint8, 4> dngVersion{1, 1, 0, 0};
    BString uniqueCameraModel;
    BString dateTime; ///< in EXIF's format
    Matrix colorMatrix1;
    int calibrationIlluminant1 = 0;
    Matrix colorMatrix2;
    int calibrationIlluminant2 = 0;
    quint16 whiteLevel = 0; ///< of the decoded samples
    std::array<float, 3> asShotNeutral{1, 1, 1};
    quint8 orientation = 1;
    quint16 cfaRepeatRows = 0;
    quint16 cfaRepeatColumns = 0;
    QByteArray cfaPattern; ///< row by row from the corner of the raw data: 0 red, 1 green, 2 blue
};

/// The data by which a lens is recognised.
struct LensGuessInfo_tag
{
    BString make = "Manufacturer";
    BString model = "Model";
    float focalLength = 0;
    float minFocalLength = 0;
    float maxFocalLength = 0;
    float aperture = 0;
};

/// The noise of one photo, measured for each mip level.
struct NNProfile_tag
{
    QString name;
    std::array<QByteArray, 5> data;
    bool ready = false;
};

/// Returns a level from pairs of ISO speed and level, such as "100,172 800,225": that of the lowest speed which isn't
/// below `iso`, or else the last level.
int levelForIso(const char *levels, int iso);
