#pragma once

#include "options/values/Array2D.h"

/// A built-in option: the key by which option lists store it, with the type of its value.
template<class T> struct Option
{
    int id;
    const char *name;
};

/// Types that may be stored as the option's value, because the conversion keeps the meaning.
template<class V, class T>
concept ValueOfOption = std::same_as<V, T> || (std::same_as<T, QString> && std::convertible_to<V, QString>)
    || (std::same_as<T, int> && std::is_enum_v<V>) || (std::same_as<T, double> && std::same_as<V, int>);

/// All built-in options, for reading and writing option lists:
///
///     const double stops = options.get(Options::exposureval);
///     options.set(Options::exposureval, stops + 0.5);
///
/// Never change ids or names: catalogs, sidecars and presets contain them.
namespace Options {

// State
inline constexpr Option<bool> optionchanged{0, "optionchanged"};
inline constexpr Option<bool> hasSettings{1, "hasSettings"};
inline constexpr Option<bool> metaDirty{341, "metaDirty"};
inline constexpr Option<double> version{4, "version"};

// Color Management
inline constexpr Option<int> colormode{33, "colormode"};
inline constexpr Option<int> workingspace{34, "workingspace"};
inline constexpr Option<bool> enableInputProfile{214, "enableInputProfile"};
inline constexpr Option<QString> inputProfile{215, "inputProfile"};

// White Balance
inline constexpr Option<bool> whiteauto{37, "whiteauto"};
inline constexpr Option<int> whitetype{38, "whitetype"};
inline constexpr Option<int> lwhitetype{39, "lwhitetype"};
inline constexpr Option<double> lmr{40, "lmr"};
inline constexpr Option<double> lmb{41, "lmb"};
inline constexpr Option<int> whitered{43, "whitered"};
inline constexpr Option<int> whitegreen{44, "whitegreen"};
inline constexpr Option<int> whiteblue{45, "whiteblue"};
inline constexpr Option<double> whiteowbr{150, "whiteowbr"};
inline constexpr Option<double> whiteowbb{151, "whiteowbb"};
inline constexpr Option<int> kelvin{87, "kelvin"};
inline constexpr Option<int> tint{88, "tint"};
inline constexpr Option<int> okelvin{89, "okelvin"};
inline constexpr Option<int> otint{90, "otint"};
inline constexpr Option<int> lkelvin{91, "lkelvin"};
inline constexpr Option<int> ltint{92, "ltint"};
inline constexpr Option<int> ckelvin{93, "ckelvin"};
inline constexpr Option<int> ctint{94, "ctint"};

// Exposure
inline constexpr Option<bool> autolevel{30, "autolevel"};
inline constexpr Option<double> shadowval{31, "shadowval"};
inline constexpr Option<double> highlightval{32, "highlightval"};
inline constexpr Option<double> exposureval{46, "exposureval"};
inline constexpr Option<int> highlightrecval{48, "highlightrecval"};
inline constexpr Option<int> highlightrecthresh{49, "highlightrecthresh"};
inline constexpr Option<double> blackPoint{216, "blackPoint"};
inline constexpr Option<double> fillamount{53, "fillamount"};
inline constexpr Option<double> fillrange{54, "fillrange"};
inline constexpr Option<int> cont{85, "cont"};

// Rotation
inline constexpr Option<int> autorotate{62, "autorotate"};
inline constexpr Option<double> rotateangle{63, "rotateangle"};

// Sharpening
inline constexpr Option<int> sharpensense{69, "sharpensense"};
inline constexpr Option<int> newsharpen{71, "newsharpen"};
inline constexpr Option<bool> sharpenon{72, "sharpenon"};

// Noise Reduction
inline constexpr Option<bool> bnn_enabled{172, "bnn_enabled"};
inline constexpr Option<bool> bnn_auto{173, "bnn_auto"};
inline constexpr Option<QString> bnn_profile{176, "bnn_profile"};
inline constexpr Option<QString> bnn_currentprofile{194, "bnn_currentprofile"};
inline constexpr Option<bool> bnn_turbo{175, "bnn_turbo"};
inline constexpr Option<bool> bnn_coarse{174, "bnn_coarse"};
inline constexpr Option<double> bnn_lstrength{177, "bnn_lstrength"};
inline constexpr Option<double> bnn_lsmooth{179, "bnn_lsmooth"};
inline constexpr Option<double> bnn_lcontrast{178, "bnn_lcontrast"};
inline constexpr Option<double> bnn_cstrength{180, "bnn_cstrength"};
inline constexpr Option<double> bnn_csmooth{182, "bnn_csmooth"};
inline constexpr Option<double> bnn_ccontrast{181, "bnn_ccontrast"};
inline constexpr Option<double> bnn_usmamount{183, "bnn_usmamount"};
inline constexpr Option<double> bnn_usmradius{184, "bnn_usmradius"};

// Auto Correction
inline constexpr Option<bool> pcenabled{224, "pcenabled"};
inline constexpr Option<int> pctintmeta{225, "pctintmeta"};

// Noise Removal
inline constexpr Option<bool> PCNOn{220, "PCNOn"};
inline constexpr Option<int> PCNPreset{221, "PCNPreset"};
inline constexpr Option<int> PCNStrength{222, "PCNStrength"};
inline constexpr Option<int> PCNDetail{223, "PCNDetail"};

// Color Balance
inline constexpr Option<int> red{84, "red"};
inline constexpr Option<int> green{86, "green"};
inline constexpr Option<int> blue{158, "blue"};
inline constexpr Option<int> sat{80, "sat"};
inline constexpr Option<int> hue{82, "hue"};
inline constexpr Option<int> vibe{81, "vibe"};
inline constexpr Option<bool> useHSL{185, "useHSL"};
inline constexpr Option<bool> useHSV{186, "useHSV"};

// Layers
inline constexpr Option<bool> invertRegions{195, "invertRegions"};
inline constexpr Option<double> layerOpacity{210, "layerOpacity"};

// Selective Color
inline constexpr Option<QString> selective_color{227, "selective_color"};

// Curves
inline constexpr Option<bool> curveson{67, "curveson"};
inline constexpr Option<int2Array> curves_m_cn{162, "curves_m_cn"};
inline constexpr Option<int2Array> curves_m_cy{161, "curves_m_cy"};
inline constexpr Option<int2Array> curves_m_cx{160, "curves_m_cx"};
inline constexpr Option<float2Array> curves_m_imid{167, "curves_m_imid"};
inline constexpr Option<int2Array> curves_m_olo{166, "curves_m_olo"};
inline constexpr Option<int2Array> curves_m_ilo{164, "curves_m_ilo"};
inline constexpr Option<int2Array> curves_m_ihi{163, "curves_m_ihi"};
inline constexpr Option<int2Array> curves_m_ohi{165, "curves_m_ohi"};

// Crop
inline constexpr Option<bool> cropon{97, "cropon"};
inline constexpr Option<bool> croplocked{99, "croplocked"};
inline constexpr Option<int> cropstyle{104, "cropstyle"};
inline constexpr Option<double> cropleft{102, "cropleft"};
inline constexpr Option<double> croptop{103, "croptop"};
inline constexpr Option<double> cropheight{101, "cropheight"};
inline constexpr Option<double> cropwidth{100, "cropwidth"};
inline constexpr Option<double> cropdpi{105, "cropdpi"};
inline constexpr Option<double> cropstickydpi{240, "cropstickydpi"};
inline constexpr Option<double> cropstickyx{241, "cropstickyx"};
inline constexpr Option<double> cropstickyy{242, "cropstickyy"};
inline constexpr Option<QString> cropmenuitem{98, "cropmenuitem"};
inline constexpr Option<double> croppercent{106, "croppercent"};

// IPTC
inline constexpr Option<QString> Date{126, "Date"};
inline constexpr Option<QString> DigitizedDateTime{127, "DigitizedDateTime"};
inline constexpr Option<QString> title{128, "title"};
inline constexpr Option<QString> Priority{129, "Priority"};
inline constexpr Option<QString> Category{130, "Category"};
inline constexpr Option<QString> SupplementalCategory{131, "SupplementalCategory"};
inline constexpr Option<QString> creator{132, "creator"};
inline constexpr Option<QString> AuthorsPosition{133, "AuthorsPosition"};
inline constexpr Option<QString> rights{134, "rights"};
inline constexpr Option<QString> Credit{135, "Credit"};
inline constexpr Option<QString> description{136, "description"};
inline constexpr Option<QString> CaptionWriter{137, "CaptionWriter"};
inline constexpr Option<QString> City{138, "City"};
inline constexpr Option<QString> State{139, "State"};
inline constexpr Option<QString> Country{140, "Country"};
inline constexpr Option<QString> CountryCode{141, "CountryCode"};
inline constexpr Option<QString> Headline{142, "Headline"};
inline constexpr Option<QString> Instructions{143, "Instructions"};
inline constexpr Option<QString> TransmissionReference{144, "TransmissionReference"};
inline constexpr Option<QString> Source{145, "Source"};
inline constexpr Option<QString> subject{146, "subject"};
inline constexpr Option<QString> IntellectualGenre{228, "IntellectualGenre"};
inline constexpr Option<QString> CiAdrCity{229, "CiAdrCity"};
inline constexpr Option<QString> CiAdrCtry{230, "CiAdrCtry"};
inline constexpr Option<QString> CiAdrExtadr{231, "CiAdrExtadr"};
inline constexpr Option<QString> CiAdrPcode{232, "CiAdrPcode"};
inline constexpr Option<QString> CiAdrRegion{233, "CiAdrRegion"};
inline constexpr Option<QString> CiEmailWork{334, "CiEmailWork"};
inline constexpr Option<QString> CiTelWork{335, "CiTelWork"};
inline constexpr Option<QString> CiUrlWork{336, "CiUrlWork"};
inline constexpr Option<QString> UsageTerms{337, "UsageTerms"};
inline constexpr Option<QString> Location{338, "Location"};
inline constexpr Option<QString> SubjectCode{339, "SubjectCode"};
inline constexpr Option<QString> Scene{340, "Scene"};

// Metadata
inline constexpr Option<int> tag{2, "tag"};
inline constexpr Option<QString> keywordlist{170, "keywordlist"};
inline constexpr Option<int> rating{171, "rating"};
inline constexpr Option<int> label{226, "label"};
inline constexpr Option<QString> lens{207, "lens"};

// Lens Correction
inline constexpr Option<bool> warpon{107, "warpon"};
inline constexpr Option<double> warpa{197, "warpa"};
inline constexpr Option<double> warpb{198, "warpb"};
inline constexpr Option<double> warpc{199, "warpc"};
inline constexpr Option<bool> warpresize{112, "warpresize"};
inline constexpr Option<double> warpfocal{111, "warpfocal"};
inline constexpr Option<bool> warpcaon{200, "warpcaon"};
inline constexpr Option<double> warpcarc{201, "warpcarc"};
inline constexpr Option<double> warpcaby{202, "warpcaby"};
inline constexpr Option<bool> vignetteon{203, "vignetteon"};
inline constexpr Option<int> vignetterad{204, "vignetterad"};
inline constexpr Option<double> vignetteamt{205, "vignetteamt"};
inline constexpr Option<QString> profilemake{108, "profilemake"};
inline constexpr Option<QString> profilemodel{109, "profilemodel"};
inline constexpr Option<QString> profilelens{110, "profilelens"};

// GPS
inline constexpr Option<QString> GPSVersionID{1100, "GPSVersionID"};
inline constexpr Option<QString> GPSLatitude{1102, "GPSLatitude"};
inline constexpr Option<QString> GPSLongitude{1104, "GPSLongitude"};
inline constexpr Option<int> GPSAltitudeRef{1105, "GPSAltitudeRef"};
inline constexpr Option<QString> GPSAltitude{1106, "GPSAltitude"};
inline constexpr Option<QString> GPSTimeStamp{1107, "GPSTimeStamp"};
inline constexpr Option<QString> GPSSatellites{1108, "GPSSatellites"};
inline constexpr Option<QString> GPSStatus{1109, "GPSStatus"};
inline constexpr Option<QString> GPSMeasureMode{1110, "GPSMeasureMode"};
inline constexpr Option<QString> GPSDateStamp{1129, "GPSDateStamp"};
inline constexpr Option<QString> GPSMapDatum{1118, "GPSMapDatum"};
inline constexpr Option<QString> GPSAreaInformation{1128, "GPSAreaInformation"};
inline constexpr Option<QString> GPSProcessingMethod{1127, "GPSProcessingMethod"};

// Mirror
inline constexpr Option<bool> bMirrorOn{208, "bMirrorOn"};
inline constexpr Option<bool> bInvertOn{209, "bInvertOn"};

// RAW Noise
inline constexpr Option<bool> rn_enabled{400, "rn_enabled"};
inline constexpr Option<bool> rn_smooth_enabled{401, "rn_smooth_enabled"};
inline constexpr Option<int> rn_threshold{402, "rn_threshold"};
inline constexpr Option<int> rn_limit{403, "rn_limit"};

// Local Contrast
inline constexpr Option<bool> lc_enabled{410, "lc_enabled"};
inline constexpr Option<int> lc_radius{411, "lc_radius"};
inline constexpr Option<int> lc_strength{412, "lc_strength"};
inline constexpr Option<bool> lc_debug{413, "lc_debug"};

// Color Profiling
inline constexpr Option<bool> enableRawExposure{212, "enableRawExposure"};
inline constexpr Option<double> rawExposure{213, "rawExposure"};

// Redeye
inline constexpr Option<int> redeyeSize{414, "redeyeSize"};
inline constexpr Option<QString> redeyeTrack{415, "redeyeTrack"};
inline constexpr Option<QString> redeyeTrackStra{416, "redeyeTrackStra"};
inline constexpr Option<QString> redeyeTrackCrop{417, "redeyeTrackCrop"};
inline constexpr Option<bool> redeyeEnable{418, "redeyeEnable"};

}
