// Small records that a camera reader fills in for others.
#pragma once

#include "core/values/BString.h"

#include <QByteArray>
#include <QList>

#include <array>

/// What a DNG export of the file says about its camera.
struct tag_dngcamerainfo
{
    /// Row by row; one row for each colour of the camera.
    struct Matrix
    {
        int rows = 0;
        int columns = 0;
        QList<float> values;
    };

    std::array<quint8, 4> dngVersion{1, 1, 0, 0};
    BString uniqueCameraModel;
    BString dateTime; ///< as EXIF has it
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

/// By what a lens is recognised.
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

/// From pairs of ISO speed and level such as "100,172 800,225": the level of the next speed at or above this one, or the last.
int levelForIso(const char *levels, int iso);
