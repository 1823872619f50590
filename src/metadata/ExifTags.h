#pragma once

#include "options/keys/ExifFields.h"

/// The tags of metadata fields in a file's main and EXIF directories. Output files have them in the EXIF directory.
namespace ExifTags {

enum Flag {
    OnlyRead = 1,
    OnlyWritten = 2,
    InMainDirectory = 4, ///< other programs look for these fields only there
    ZeroIsUnknown = 8,
    // For tags whose type isn't the usual one for the field's type
    OneByte = 16,
    WithSign = 32,
};

struct Row
{
    quint16 tag;
    ExifTagField field;
    int flags = 0;
};

// If several rows have the same tag or field, the last one counts.
inline constexpr Row rows[] = {
    {256, ExifFields::imageWidth, OnlyRead},
    {257, ExifFields::imageLength, OnlyRead},
    {258, ExifFields::bitsPerSample, OnlyRead},
    {259, ExifFields::compression, OnlyRead},
    {270, ExifFields::imageDescription, InMainDirectory},
    {271, ExifFields::make, InMainDirectory},
    {272, ExifFields::model, InMainDirectory},
    {274, ExifFields::orientation, OnlyRead},
    {282, ExifFields::xResolution, OnlyRead},
    {283, ExifFields::yResolution, OnlyRead},
    {296, ExifFields::resolutionUnit, OnlyRead},
    {305, ExifFields::software, OnlyRead},
    {306, ExifFields::dateTime, OnlyRead},
    {306, ExifFields::originalDateTime, OnlyRead},
    {306, ExifFields::digitizedDateTime, OnlyRead},
    {315, ExifFields::creator, InMainDirectory}, // unless IPTC has one
    {33432, ExifFields::copyright, OnlyRead},
    {33434, ExifFields::exposureTime, ZeroIsUnknown},
    {33437, ExifFields::fNumber, ZeroIsUnknown},
    {34850, ExifFields::exposureProgram},
    {34855, ExifFields::iso},
    {36867, ExifFields::originalDateTime},
    {36868, ExifFields::digitizedDateTime},
    {37377, ExifFields::shutter, ZeroIsUnknown | WithSign},
    {37378, ExifFields::aperture, ZeroIsUnknown},
    {37379, ExifFields::brightness, WithSign},
    {37380, ExifFields::exposureBias, WithSign},
    {37381, ExifFields::maxAperture, ZeroIsUnknown},
    {37383, ExifFields::meteringMode},
    {37384, ExifFields::light},
    {37385, ExifFields::flash},
    {37386, ExifFields::focalLength, ZeroIsUnknown},
    {37397, ExifFields::exposureIndex, OnlyRead},
    {37520, ExifFields::subSecTime, OnlyRead},
    {37521, ExifFields::subSecTimeOriginal},
    {37522, ExifFields::subSecTimeDigitized},
    {41486, ExifFields::focalX, OnlyWritten},
    {41487, ExifFields::focalY, OnlyWritten},
    {41488, ExifFields::focalUnit, OnlyWritten},
    {41495, ExifFields::senseMethod},
    {41729, ExifFields::sceneType, OneByte},
    {41986, ExifFields::expMode},
    {41987, ExifFields::wbMode},
    {41989, ExifFields::fl35},
    {41990, ExifFields::capt},
    {41990, ExifFields::sceneCaptureType},
    {41992, ExifFields::cont},
    {41993, ExifFields::sat},
    {41994, ExifFields::sharp},
    {41996, ExifFields::dist},
    {42036, ExifFields::lens},
};

}
