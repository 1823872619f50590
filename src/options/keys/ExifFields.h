#pragma once

#include "options/values/Array2D.h"

#include <variant>

/// A metadata field of a file: the key by which an ExifList stores it, whatever the type of its value.
struct AnyExifField
{
    int id;
    const char *name;
};

/// A field with the type of its value. Not an Option, because the ids and names of the two tables overlap.
template<class T> struct ExifField : AnyExifField
{
};

/// A number that the list also stores as text, exactly as it is in the file: "n/d".
template<class T = double> struct ExifRational : ExifField<T>
{
    ExifField<QString> exact;
};

/// A field that is read from an EXIF tag. For tables, and for std::visit().
using ExifTagField = std::variant<ExifField<int>, ExifField<QString>, ExifRational<>>;

/// All fields. The constants are named like the fields in catalogs and users' sets, but without TIFFTAG_ and EL_, and
/// with correct spelling. Never change ids or names: they are stored.
namespace ExifFields {

// Camera, file and exposure
inline constexpr ExifField<QString> make{0, "TIFFTAG_MAKE"};
inline constexpr ExifField<QString> model{1, "TIFFTAG_MODEL"};
inline constexpr ExifField<QString> fileType{152, "EL_FILETYPE"};
inline constexpr ExifField<int> imageWidth{2, "TIFFTAG_IMAGEWIDTH"};
inline constexpr ExifField<int> imageLength{3, "TIFFTAG_IMAGELENGTH"};
inline constexpr ExifField<QString> dateTime{4, "TIFFTAG_DATETIME"};
inline constexpr ExifField<QString> originalDateTime{5, "TIFFTAG_ORIGINALDATETIME"};
inline constexpr ExifField<QString> digitizedDateTime{6, "TIFFTAG_DIGITZEDDATETIME"};
inline constexpr ExifField<QString> copyright{7, "TIFFTAG_COPYRIGHT"};
inline constexpr ExifField<QString> imageDescription{8, "TIFFTAG_IMAGEDESCRIPTION"};
inline constexpr ExifField<QString> software{9, "TIFFTAG_SOFTWARE"};
inline constexpr ExifField<int> flash{10, "TIFFTAG_FLASH"};
inline constexpr ExifField<int> resolutionUnit{11, "TIFFTAG_RESOLUTIONUNIT"};
inline constexpr ExifField<int> orientation{12, "TIFFTAG_ORIENTATION"};
inline constexpr ExifRational<> xResolution{{13, "TIFFTAG_XRESOLUTION"}, {136, "TIFFTAG_XRESOLUTIONRAT"}};
inline constexpr ExifRational<> yResolution{{14, "TIFFTAG_YRESOLUTION"}, {137, "TIFFTAG_YRESOLUTIONRAT"}};
inline constexpr ExifRational<> exposureTime{{15, "TIFFTAG_EXPOSEURETIME"}, {138, "TIFFTAG_EXPOSEURETIMERAT"}};
inline constexpr ExifRational<> shutter{{16, "TIFFTAG_SHUTTER"}, {139, "TIFFTAG_SHUTTERRAT"}};
inline constexpr ExifRational<> fNumber{{17, "TIFFTAG_FNUMBER"}, {140, "TIFFTAG_FNUMBERRAT"}};
inline constexpr ExifRational<> aperture{{18, "TIFFTAG_APERTURE"}, {141, "TIFFTAG_APERTURERAT"}};
inline constexpr ExifRational<> maxAperture{{19, "TIFFTAG_MAXAPERTURE"}, {142, "TIFFTAG_MAXAPERTURERAT"}};
inline constexpr ExifRational<> exposureBias{{20, "TIFFTAG_EXPOSUREBIAS"}, {143, "TIFFTAG_EXPOSUREBIASRAT"}};
inline constexpr ExifRational<> focalLength{{21, "TIFFTAG_FOCALLENGTH"}, {144, "TIFFTAG_FOCALLENGTHRAT"}};
inline constexpr ExifField<int> exposureIndex{22, "TIFFTAG_EXPOSUREINDEX"};
inline constexpr ExifField<int> light{23, "TIFFTAG_LIGHT"};
inline constexpr ExifRational<> brightness{{24, "TIFFTAG_BRIGHTNESS"}, {145, "TIFFTAG_BRIGHTNESSRAT"}};
inline constexpr ExifField<int> senseMethod{25, "TIFFTAG_SENSEMETHOD"};
inline constexpr ExifField<int> sceneType{26, "TIFFTAG_SCENETYPE"};
inline constexpr ExifField<int> sceneCaptureType{157, "TIFFTAG_SCENECAPTURETYPE"};
inline constexpr ExifField<int> expMode{27, "TIFFTAG_EXPMODE"};
inline constexpr ExifField<int> wbMode{28, "TIFFTAG_WBMODE"};
inline constexpr ExifField<int> fl35{29, "TIFFTAG_FL35"};
inline constexpr ExifField<int> capt{30, "TIFFTAG_CAPT"};
inline constexpr ExifField<int> cont{31, "TIFFTAG_CONT"};
inline constexpr ExifField<int> sat{32, "TIFFTAG_SAT"};
inline constexpr ExifField<int> dist{33, "TIFFTAG_DIST"};
inline constexpr ExifField<int> exposureProgram{35, "TIFFTAG_EXPOSUREPROGRAM"};
inline constexpr ExifField<int> meteringMode{38, "TIFFTAG_METERINGMODE"};
inline constexpr ExifField<int> iso{48, "TIFFTAG_ISO"};
inline constexpr ExifField<int> sharp{52, "TIFFTAG_SHARP"};
inline constexpr ExifField<int> focalUnit{93, "TIFFTAG_FOCALUNIT"};
inline constexpr ExifRational<> focalX{{94, "TIFFTAG_FOCALX"}, {146, "TIFFTAG_FOCALXRAT"}};
inline constexpr ExifRational<> focalY{{95, "TIFFTAG_FOCALY"}, {147, "TIFFTAG_FOCALYRAT"}};
inline constexpr ExifField<int> bitsPerSample{134, "TIFFTAG_BITSPERSAMPLE"};
inline constexpr ExifField<int> compression{135, "TIFFTAG_COMPRESSION"};
inline constexpr ExifField<int> CFAPatternColumns{88, "CFAPatternColumns"};
inline constexpr ExifField<int> CFAPatternRows{89, "CFAPatternRows"};
inline constexpr ExifField<QString> CFAPatternValues{90, "CFAPatternValues"};
inline constexpr ExifField<QString> CFAPattern{91, "CFAPattern"};
inline constexpr ExifField<QString> subSecTime{98, "TIFFTAG_SUBSECTIME"};
inline constexpr ExifField<QString> subSecTimeOriginal{99, "TIFFTAG_SUBSECTIMEORIGINAL"};
inline constexpr ExifField<QString> subSecTimeDigitized{131, "TIFFTAG_SUBSECTIMEDIGITIZED"};

// From maker notes, or computed from the file
inline constexpr ExifField<QString> pixelCheck{159, "EL_PIXELCHECK"};
inline constexpr ExifField<QString> afMode{34, "TIFFTAG_AFMODE"};
inline constexpr ExifField<QString> flashMode{36, "TIFFTAG_FLASHMODE"};
inline constexpr ExifField<QString> macro{37, "TIFFTAG_MACRO"};
inline constexpr ExifField<QString> nSharp{39, "TIFFTAG_NSHARP"};
inline constexpr ExifField<QString> oContrast{40, "TIFFTAG_OCONTRAST"};
inline constexpr ExifField<QString> saturation{41, "TIFFTAG_SATURATION"};
inline constexpr ExifField<QString> colorMode{43, "TIFFTAG_COLORMODE"};
inline constexpr ExifField<QString> flashType{45, "TIFFTAG_FLASHTYPE"};
inline constexpr ExifField<double> focalMax{46, "TIFFTAG_FOCALMAX"};
inline constexpr ExifField<double> focalMin{47, "TIFFTAG_FOCALMIN"};
inline constexpr ExifField<QString> lens{49, "TIFFTAG_LENS"};
inline constexpr ExifField<QString> lensId{154, "EL_TIFFTAG_LENSID"};
/// The name that other programs use, which lens profiles rarely do.
inline constexpr ExifField<QString> lensOfPacket{158, "EL_LENSOFPACKET"};
inline constexpr ExifField<QString> nWbMode{50, "TIFFTAG_NWBMODE"};
inline constexpr ExifField<QString> tone{51, "TIFFTAG_TONE"};
inline constexpr ExifField<int> jpegIfOffset{96, "TIFFTAG_JPEGIFOFFSET"};
inline constexpr ExifField<int> jpegIfByteCount{97, "TIFFTAG_JPEGIFBYTECOUNT"};
inline constexpr ExifField<int> eWidth{132, "TIFFTAG_EWIDTH"};
inline constexpr ExifField<int> eHeight{133, "TIFFTAG_EHEIGHT"};

// IPTC
inline constexpr ExifField<QString> Date{53, "Date"};
inline constexpr ExifField<QString> Time{54, "Time"};
inline constexpr ExifField<QString> DigitizedDate{155, "DigitizedDate"};
inline constexpr ExifField<QString> DigitizedTime{156, "DigitizedTime"};
inline constexpr ExifField<QString> title{55, "title"};
inline constexpr ExifField<int> Priority{56, "Priority"};
inline constexpr ExifField<QString> Category{57, "Category"};
inline constexpr ExifField<QString> SupplementalCategory{58, "SupplementalCategory"};
inline constexpr ExifField<QString> creator{59, "creator"};
inline constexpr ExifField<QString> AuthorsPosition{60, "AuthorsPosition"};
inline constexpr ExifField<QString> rights{61, "rights"};
inline constexpr ExifField<QString> Credit{62, "Credit"};
inline constexpr ExifField<QString> description{63, "description"};
inline constexpr ExifField<QString> CaptionWriter{64, "CaptionWriter"};
inline constexpr ExifField<QString> City{65, "City"};
inline constexpr ExifField<QString> State{66, "State"};
inline constexpr ExifField<QString> Country{67, "Country"};
inline constexpr ExifField<QString> CountryCode{68, "CountryCode"};
inline constexpr ExifField<QString> Headline{69, "Headline"};
inline constexpr ExifField<QString> Instructions{70, "Instructions"};
inline constexpr ExifField<QString> TransmissionReference{71, "TransmissionReference"};
inline constexpr ExifField<QString> Source{72, "Source"};
inline constexpr ExifField<QString> subject{73, "subject"};
inline constexpr ExifField<QString> CiAdrCity{76, "CiAdrCity"};
inline constexpr ExifField<QString> CiAdrCtry{77, "CiAdrCtry"};
inline constexpr ExifField<QString> CiAdrExtadr{78, "CiAdrExtadr"};
inline constexpr ExifField<QString> CiAdrPcode{79, "CiAdrPcode"};
inline constexpr ExifField<QString> CiAdrRegion{80, "CiAdrRegion"};
inline constexpr ExifField<QString> CiEmailWork{81, "CiEmailWork"};
inline constexpr ExifField<QString> CiTelWork{82, "CiTelWork"};
inline constexpr ExifField<QString> CiUrlWork{83, "CiUrlWork"};
inline constexpr ExifField<QString> UsageTerms{84, "UsageTerms"};
inline constexpr ExifField<QString> Location{85, "Location"};
inline constexpr ExifField<QString> SubjectCode{86, "SubjectCode"};
inline constexpr ExifField<QString> Scene{87, "Scene"};
inline constexpr ExifField<QString> IntellectualGenre{75, "IntellectualGenre"};

// GPS
inline constexpr ExifField<int2Array> GPSVersionID{100, "GPSVersionID"};
inline constexpr ExifField<QString> GPSLatitudeRef{101, "GPSLatitudeRef"};
inline constexpr ExifRational<float2Array> GPSLatitude{{102, "GPSLatitude"}, {148, "GPSLatitudeRAT"}};
inline constexpr ExifField<QString> GPSLongitudeRef{103, "GPSLongitudeRef"};
inline constexpr ExifRational<float2Array> GPSLongitude{{104, "GPSLongitude"}, {149, "GPSLongitudeRAT"}};
inline constexpr ExifField<int> GPSAltitudeRef{105, "GPSAltitudeRef"};
inline constexpr ExifRational<float2Array> GPSAltitude{{106, "GPSAltitude"}, {150, "GPSAltitudeRAT"}};
inline constexpr ExifField<QString> GPSTimeStamp{107, "GPSTimeStamp"};
inline constexpr ExifField<QString> GPSSatellites{108, "GPSSatellites"};
inline constexpr ExifField<QString> GPSStatus{109, "GPSStatus"};
inline constexpr ExifField<int2Array> GPSMeasureMode{110, "GPSMeasureMode"};
inline constexpr ExifField<QString> GPSDateStamp{129, "GPSDateStamp"};
inline constexpr ExifField<QString> GPSMapDatum{118, "GPSMapDatum"};
inline constexpr ExifField<QString> GPSAreaInformation{128, "GPSAreaInformation"};
inline constexpr ExifField<QString> GPSProcessingMethod{127, "GPSProcessingMethod"};

}
