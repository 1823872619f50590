#include "core/settings/Preferences.h"
#include "options/list/OptionList.h"
#include "options/list/PluginOptionGroups.h"

#include <QCoreApplication>

namespace {

/// The factory default of an option and the value that has no effect, if they differ.
template<class T> struct Defaults
{
    template<ValueOfOption<T> V> Defaults(const V &value) : Defaults(value, value) {}
    template<ValueOfOption<T> V, ValueOfOption<T> Z> Defaults(const V &value, const Z &zero) : value(value), zero(zero) {}

    T value;
    T zero;
};

/// All built-in options, in the order of lists, logs and the settings tree. Never change their ids or names, because
/// catalogs, sidecars and presets contain them.
struct FactoryCatalogue
{
    Q_DECLARE_TR_FUNCTIONS(QObject)

public:
    struct Row
    {
        template<class T>
        Row(const Option<T> &option, const std::type_identity_t<Defaults<T>> &defaults, unsigned flags, const char *group,
            const char *filter, const QString &displayName, const QString &description, XmpForm xmpForm = XmpForm::None)
            : definition{.name = QLatin1String(option.name), .displayName = displayName, .group = {},
                         .groupKey = QLatin1String(group), .description = description, .filter = QLatin1String(filter),
                         .flags = flags, .id = option.id, .type = OptionList::typeOf<T>, .defaultValue = {}, .browsePath = {},
                         .browseType = {}, .xmpForm = xmpForm}
            , value(QVariant::fromValue(defaults.value))
            , zero(QVariant::fromValue(defaults.zero))
        {
        }

        OptionDefinition definition;
        QVariant value;
        QVariant zero;
    };
    static QList<Row> rows();
};

}

// For lupdate only: the table translates the names of groups when an option is added.
[[maybe_unused]] static const char *const groupTexts[] = {
    QT_TRANSLATE_NOOP("QObject", "nogroup"),
    QT_TRANSLATE_NOOP("QObject", "Color Management"),
    QT_TRANSLATE_NOOP("QObject", "White Balance"),
    QT_TRANSLATE_NOOP("QObject", "Exposure"),
    QT_TRANSLATE_NOOP("QObject", "Rotation"),
    QT_TRANSLATE_NOOP("QObject", "Sharpening"),
    QT_TRANSLATE_NOOP("QObject", "Noise Reduction"),
    QT_TRANSLATE_NOOP("QObject", "Auto Correction"),
    QT_TRANSLATE_NOOP("QObject", "Noise Removal"),
    QT_TRANSLATE_NOOP("QObject", "Color Balance"),
    QT_TRANSLATE_NOOP("QObject", "Layers"),
    QT_TRANSLATE_NOOP("QObject", "Selective Color"),
    QT_TRANSLATE_NOOP("QObject", "Curves"),
    QT_TRANSLATE_NOOP("QObject", "Crop"),
    QT_TRANSLATE_NOOP("QObject", "Lens Correction"),
    QT_TRANSLATE_NOOP("QObject", "Mirror"),
    QT_TRANSLATE_NOOP("QObject", "RAW Noise"),
    QT_TRANSLATE_NOOP("QObject", "Local Contrast"),
    QT_TRANSLATE_NOOP("QObject", "Color Profiling"),
    QT_TRANSLATE_NOOP("QObject", "Redeye"),
    QT_TRANSLATE_NOOP("QObject", "IPTC"),
    QT_TRANSLATE_NOOP("QObject", "Metadata"),
    QT_TRANSLATE_NOOP("QObject", "GPS"),
};

/// Returns an array with this value for all channels, red, green and blue.
template<class Array, class T> static Array fourOf(T value)
{
    Array array(4, 1);
    for (int row = 0; row < 4; ++row)
        array.set(0, row, value);
    return array;
}

static int2Array straightCurvePoints()
{
    int2Array points(4, 20);
    for (int row = 0; row < 4; ++row)
        points.set(1, row, 65535);
    return points;
}

QList<FactoryCatalogue::Row> FactoryCatalogue::rows()
{
    constexpr unsigned metadata = OptionNotLayered | OptionGlobal | OptionIsMetadata, browsableMetadata = metadata | OptionIsBrowsable;
    const int2Array straightCurves = straightCurvePoints();
    return {
        {Options::optionchanged, false, OptionNotInPresets, "nogroup", "",
         tr("optionchanged"), tr("Description")},
        {Options::hasSettings, false, OptionNotInPresets, "nogroup", "",
         tr("hasSettings"), tr("Description")},
        {Options::metaDirty, false, OptionNotInPresets, "nogroup", "",
         tr("metaDirty"), tr("Description")},
        {Options::version, double(8.2f), OptionInternal, "nogroup", "",
         tr("version"), tr("Version")},
        {Options::colormode, 1, OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Color Management", "CameraRgbToWorkingspace_Rendered",
         tr("Color Management Mode"),
         tr("Color Management Mode:<br>None = Linear<br>ICC Profiled mode = ICC Working space proofed per your "
            "monitor profile(Recommended)")},
        {Options::workingspace, 2, OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Color Management", "LabToRgb",
         tr("Working Space"),
         tr("Color space used internally.<br> Images will be tagged and saved in this color space.")},
        {Options::whiteauto, false, OptionNeedsPreview, "White Balance", "WhiteBalance",
         tr("Enable Auto White Balance"), tr("Enable alternate white balance")},
        {Options::whitetype, 8, OptionNeedsPreview | OptionFromMainLayer, "White Balance", "WhiteBalance",
         tr("White Balance Preset"), tr("Alternate white balance setting")},
        {Options::lwhitetype, 8, OptionInternal, "White Balance", "WhiteBalance",
         "lwhitetype", "Description"},
        {Options::lmr, 1.0, OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "Red Gain", "Last WB R gain"},
        {Options::lmb, 1.0, OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "Blue Gain", "Last WB B Gain"},
        {Options::whitered, 65384, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "Red", "Red Component of White Point"},
        {Options::whitegreen, 65384, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "Green", "Green Component of White Point"},
        {Options::whiteblue, 65384, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "Blue", "Blue Component of White Point"},
        {Options::whiteowbr, 0.0, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "Click B/R", "Original B/R Gain for click"},
        {Options::whiteowbb, 0.0, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "Click B/G", "Original B/G Gain for click"},
        {Options::autolevel, false, OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Exposure", "AutoLevel",
         tr("Auto-Level"), tr("Autoleveling")},
        {Options::shadowval, 0.2, OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Exposure", "AutoLevel",
         tr("Auto-Level Shadow Value"), tr("Shadow clip percentage")},
        {Options::highlightval, 0.2, OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Exposure", "AutoLevel",
         tr("Auto-Level Highlight Value"), tr("Highlight clip percentage")},
        {Options::exposureval, 0.0, OptionNeedsPreview, "Exposure", "Exposure",
         tr("Exposure Adjustment"), tr("Exposure Value")},
        {Options::highlightrecval, 0, OptionNeedsPreview, "Exposure", "Highlights",
         tr("Highlight Recovery Value"), tr("Highlight Recovery value")},
        {Options::highlightrecthresh, 0, OptionNeedsPreview, "Exposure", "Exposure",
         tr("Highlight Recovery Threshold"),
         tr("Highlight recovery threshold<br>Adjust HR algorithm to account for camera variance.")},
        {Options::blackPoint, 0.0, OptionNeedsPreview, "Exposure", "Exposure",
         tr("Black Point"), tr("Black Point")},
        {Options::fillamount, 0.0, OptionNeedsPreview, "Exposure", "FillLight",
         tr("Fill Light Value"), tr("Strength of the fill light")},
        {Options::fillrange, 0.25, OptionNeedsPreview, "Exposure", "FillLight",
         tr("Fill Light Range"), tr("Range of the effect of the fill light.")},
        {Options::autorotate, 0, OptionNotFromDefaults | OptionNotLayered, "Rotation", "",
         tr("Auto Rotate"), tr("Image Rotation")},
        {Options::rotateangle, 0.0, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Rotation", "SpatialDistortion",
         tr("Rotate Angle"), tr("Free Rotation")},
        {Options::sharpensense, 6, OptionNeedsPreview, "Sharpening", "Sharpen",
         tr("Sensitivity"), tr("Determines the threshold for sharpening edges")},
        {Options::newsharpen, {100, 0}, OptionNeedsPreview, "Sharpening", "Sharpen",
         tr("Sharpening Level"), tr("Amount of sharpening")},
        {Options::sharpenon, false, OptionNeedsPreview, "Sharpening", "Sharpen",
         tr("Sharpening"), tr("Perform image sharpening")},
        {Options::bnn_enabled, false, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Noise Reduction"), tr("Enable Noise Reduction")},
        {Options::bnn_auto, false, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Auto Profile"), tr("Automatically create a profile for the image.<br>The profile is NOT saved.")},
        {Options::bnn_profile, "", OptionNotLayered, "Noise Reduction", "NoiseReduction",
         tr("Profile Name"), tr("Name of the noise profile to use (if Auto Profile is off).")},
        {Options::bnn_currentprofile, "", OptionNotLayered | OptionInternal, "Noise Reduction", "NoiseReduction",
         tr("noisereduction"), {}},
        {Options::bnn_turbo, true, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Turbo Mode"),
         tr("Enable Turbo Mode.<br>A faster processing mode that results in a slightly lower quality result.")},
        {Options::bnn_coarse, false, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Coarse Processing"), tr("Enable coarse noise processing.")},
        {Options::bnn_lstrength, 10.0, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Luma Strength"), tr("Luma Strength")},
        {Options::bnn_lsmooth, 10.0, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Luma Smoothness"), tr("Luma Smoothness")},
        {Options::bnn_lcontrast, 10.0, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Luma Contrast"), tr("Luma Contrast")},
        {Options::bnn_cstrength, 10.0, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Chroma Strength"), tr("Chroma Strength")},
        {Options::bnn_csmooth, 10.0, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Chroma Smoothness"), tr("Chroma Smoothness")},
        {Options::bnn_ccontrast, 10.0, OptionNeedsPreview, "Noise Reduction", "NoiseReduction",
         tr("Chroma Contrast"), tr("Chroma Contrast")},
        {Options::bnn_usmamount, 0.0, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Unsharp Mask Amount"), tr("Unsharp Mask Amount")},
        {Options::bnn_usmradius, 1.2, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Reduction", "NoiseReduction",
         tr("Unsharp Mask Radius"), tr("Unsharp Mask Radius")},
        {Options::pcenabled, false, OptionNeedsPreview, "Auto Correction", "AutoCorrection",
         tr("Auto Correction"), tr("Enable Auto Correction")},
        {Options::pctintmeta, 2, OptionNeedsPreview | OptionFromMainLayer, "Auto Correction", "AutoCorrection",
         tr("Auto Correction Tint Control"), tr("Automatic tint correction")},
        {Options::PCNOn, false, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Removal", "NoiseRemoval",
         tr("Enable Noise Removal"), tr("Enable Noise Removal")},
        {Options::PCNPreset, 0, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Removal", "NoiseRemoval",
         tr("Preset"), tr("The preset of noise removal")},
        {Options::PCNStrength, 60, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Removal", "NoiseRemoval",
         tr("Strength"), tr("The reduction of noise")},
        {Options::PCNDetail, 10, OptionNeedsPreview | OptionNeedsPreviewToo, "Noise Removal", "NoiseRemoval",
         tr("Details"), tr("The clarity of edge")},
        {Options::red, 0, OptionNeedsPreview, "Color Balance", "Color",
         tr("Red Level"), tr("Red")},
        {Options::green, 0, OptionNeedsPreview, "Color Balance", "Color",
         tr("Green Level"), tr("Green")},
        {Options::blue, 0, OptionNeedsPreview, "Color Balance", "Color",
         tr("Blue Level"), tr("Blue")},
        {Options::sat, 0, OptionNeedsPreview, "Color Balance", "Color",
         tr("Saturation"), tr("Saturation")},
        {Options::cont, 0, OptionNeedsPreview, "Exposure", "Exposure",
         tr("Contrast"), tr("Contrast")},
        {Options::hue, 0, OptionNeedsPreview, "Color Balance", "Color",
         tr("Hue"), tr("Hue")},
        {Options::vibe, 0, OptionNeedsPreview, "Color Balance", "Color",
         tr("Vibrance"), tr("Vibrance")},
        {Options::useHSL, false, OptionNeedsPreview, "Color Balance", "Color",
         tr("Use HSL"), tr("Use the HSL color space.")},
        {Options::useHSV, true, OptionNeedsPreview, "Color Balance", "Color",
         tr("Use HSV"), tr("Use the HSV color space.")},
        {Options::invertRegions, false, OptionNeedsPreview, "Layers", "",
         tr("Invert Layers"), tr("Invert layer, applying settings outside the currently selected regions")},
        {Options::layerOpacity, 1.0, OptionNeedsPreview, "Layers", "CloneLayer",
         tr("Layer Opacity"), tr("Transparency of the layer")},
        {Options::selective_color, "", OptionNeedsPreview, "Selective Color", "SelectiveColor",
         tr("Color Correction"), tr("Selective Color Data Settings")},
        {Options::curveson, false, OptionNeedsPreview, "Curves", "Curves",
         tr("Apply Curves"), tr("Apply Curves")},
        {Options::curves_m_cn, fourOf<int2Array>(2), OptionNeedsPreview, "Curves", "Curves",
         tr("Curve Points"), tr("Number of curve points")},
        {Options::curves_m_cy, straightCurves, OptionNeedsPreview, "Curves", "Curves",
         tr("Curves Y Points"), tr("Curve Y points")},
        {Options::curves_m_cx, straightCurves, OptionNeedsPreview, "Curves", "Curves",
         tr("Curves X Points"), tr("Curve X points")},
        {Options::curves_m_imid, fourOf<float2Array>(1.0), OptionNeedsPreview, "Curves", "Curves",
         tr("Curves Gamma Points"), tr("Gamma points")},
        {Options::curves_m_olo, fourOf<int2Array>(0), OptionNeedsPreview, "Curves", "Curves",
         tr("Curves Output Min Level"), tr("Output min level")},
        {Options::curves_m_ilo, fourOf<int2Array>(0), OptionNeedsPreview, "Curves", "Curves",
         tr("Curves Input Min Level"), tr("Input min level")},
        {Options::curves_m_ihi, fourOf<int2Array>(65535), OptionNeedsPreview, "Curves", "Curves",
         tr("Curves Input Max Level"), tr("Input max level")},
        {Options::curves_m_ohi, fourOf<int2Array>(65535), OptionNeedsPreview, "Curves", "Curves",
         tr("Curves Output Max Level"), tr("Output max level")},
        {Options::kelvin, 5000, OptionNeedsPreview | OptionFromMainLayer, "White Balance", "WhiteBalance",
         tr("Color Temperature"), tr("Color Temperature")},
        {Options::tint, 0, OptionNeedsPreview | OptionFromMainLayer, "White Balance", "WhiteBalance",
         tr("Color Tint"), tr("Color Tint")},
        {Options::okelvin, 5000, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "okelvin", "Color Temperature"},
        {Options::otint, 0, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "otint", "Color Tint"},
        {Options::lkelvin, 5000, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "lkelvin", "Color Temperature"},
        {Options::ltint, 0, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "ltint", "Color Tint"},
        {Options::ckelvin, 5000, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "ckelvin", "Color Temperature"},
        {Options::ctint, 0, OptionNeedsPreview | OptionInternal | OptionFromMainLayer, "White Balance", "WhiteBalance",
         "ctint", "Color Tint"},
        {Options::cropon, false, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Enable Cropping"), tr("Enable cropping")},
        {Options::croplocked, true, OptionNotLayered, "Crop", "Crop",
         tr("Lock Aspect"), tr("Lock the current aspect ratio")},
        {Options::cropstyle, 0, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Crop Type"), tr("Crop to pixel size or aspect ratio")},
        {Options::cropleft, -1.0, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Crop Left"), tr("Location of the left side of the crop in resolution independent coordinates")},
        {Options::croptop, -1.0, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Crop Top"), tr("Location of the top of the crop in resolution independent coordinates")},
        {Options::cropheight, {2.0, 1.0}, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Crop Height"), tr("Height of the crop")},
        {Options::cropwidth, {3.0, 1.0}, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Crop Width"), tr("Width of the crop")},
        {Options::cropdpi, -1.0, OptionNotLayered | OptionInternal, "Crop", "Crop",
         tr("Pixels Per Unit"), tr("Crop pixels per unit")},
        {Options::cropstickydpi, -1.0, OptionNotLayered | OptionInternal, "Crop", "Crop",
         tr("Pixels Per Unit"), tr("Crop pixels per unit")},
        {Options::cropstickyx, -1.0, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Crop Sticky X"), {}},
        {Options::cropstickyy, -1.0, OptionNotLayered | OptionNeedsPreview, "Crop", "Crop",
         tr("Crop Sticky Y"), {}},
        {Options::cropmenuitem, "", OptionNotLayered, "Crop", "Crop",
         tr("Crop Preset"), tr("Crop Menu Setting")},
        {Options::croppercent, {1.0, 0.0}, OptionNotLayered | OptionInternal, "Crop", "Crop",
         "Crop Percentage", "Percentage of image dimension covered by the long side of the crop"},
        {Options::Date, "", browsableMetadata, "IPTC", "", tr("Date"), "photoshop:DateCreated", XmpForm::Date},
        {Options::DigitizedDateTime, "", metadata, "IPTC", "", tr("Digitized Date"), "exif:DateTimeDigitized", XmpForm::ReadOnlyDate},
        {Options::title, "", metadata, "IPTC", "", tr("Title"), "dc:title", XmpForm::LanguageText},
        {Options::Priority, "", metadata, "IPTC", "", tr("Priority"), "photoshop:urgency", XmpForm::Text},
        {Options::Category, "", metadata | OptionIsList, "IPTC", "", tr("Category"), "photoshop:Category", XmpForm::Text},
        {Options::SupplementalCategory, "", metadata | OptionIsList, "IPTC", "", tr("Supp. Category"), "photoshop:SupplementalCategories"},
        {Options::creator, "", browsableMetadata, "IPTC", "", tr("Creator"), "dc:creator", XmpForm::OrderedList},
        {Options::AuthorsPosition, "", metadata, "IPTC", "", tr("Creator's Job Title"), "photoshop:AuthorsPosition", XmpForm::Text},
        {Options::rights, "", browsableMetadata, "IPTC", "", tr("Copyright"), "dc:rights", XmpForm::LanguageText},
        {Options::Credit, "", browsableMetadata, "IPTC", "", tr("Credit"), "photoshop:Credit", XmpForm::Text},
        {Options::description, "", metadata, "IPTC", "", tr("Caption"), "dc:description", XmpForm::LanguageText},
        {Options::CaptionWriter, "", metadata, "IPTC", "", tr("Caption Writer"), "photoshop:CaptionWriter", XmpForm::Text},
        {Options::City, "", browsableMetadata, "IPTC", "", tr("City"), "photoshop:City", XmpForm::Text},
        {Options::State, "", browsableMetadata, "IPTC", "", tr("State"), "photoshop:State", XmpForm::Text},
        {Options::Country, "", browsableMetadata, "IPTC", "", tr("Country"), "photoshop:Country", XmpForm::Text},
        {Options::CountryCode, "", metadata, "IPTC", "", tr("Country Code"), "Iptc4xmpCore:CountryCode", XmpForm::Text},
        {Options::Headline, "", metadata, "IPTC", "", tr("Headline"), "photoshop:Headline", XmpForm::Text},
        {Options::Instructions, "", metadata, "IPTC", "", tr("Instructions"), "photoshop:Instructions", XmpForm::Text},
        {Options::TransmissionReference, "", browsableMetadata, "IPTC", "", tr("Job ID"), "photoshop:TransmissionReference", XmpForm::Text},
        {Options::Source, "", browsableMetadata, "IPTC", "", tr("Source"), "photoshop:Source", XmpForm::Text},
        {Options::subject, "", metadata, "IPTC", "", tr("Subject"), "dc:subject"},
        {Options::IntellectualGenre, "", browsableMetadata, "IPTC", "", tr("Int. Genre"), "Iptc4xmpCore:IntellectualGenre", XmpForm::Text},
        {Options::CiAdrCity, "", metadata, "IPTC", "", tr("Creator's City"), "Iptc4xmpCore:CreatorContactInfo:CiAdrCity", XmpForm::ContactField},
        {Options::CiAdrCtry, "", metadata, "IPTC", "", tr("Creator's Country"), "Iptc4xmpCore:CreatorContactInfo:CiAdrCtry", XmpForm::ContactField},
        {Options::CiAdrExtadr, "", metadata, "IPTC", "", tr("Creator's Address"), "Iptc4xmpCore:CreatorContactInfo:CiAdrExtadr", XmpForm::ContactField},
        {Options::CiAdrPcode, "", metadata, "IPTC", "", tr("Creator's Postal Code"), "Iptc4xmpCore:CreatorContactInfo:CiAdrPcode", XmpForm::ContactField},
        {Options::CiAdrRegion, "", metadata, "IPTC", "", tr("Creator's State"), "Iptc4xmpCore:CreatorContactInfo:CiAdrRegion", XmpForm::ContactField},
        {Options::CiEmailWork, "", metadata, "IPTC", "", tr("Creator's Email"), "Iptc4xmpCore:CreatorContactInfo:CiEmailWork", XmpForm::ContactField},
        {Options::CiTelWork, "", metadata, "IPTC", "", tr("Creator's Phone"), "Iptc4xmpCore:CreatorContactInfo:CiTelWork", XmpForm::ContactField},
        {Options::CiUrlWork, "", metadata, "IPTC", "", tr("Creator's Website"), "Iptc4xmpCore:CreatorContactInfo:CiUrlWork", XmpForm::ContactField},
        {Options::UsageTerms, "", browsableMetadata, "IPTC", "", tr("Usage Terms"), "xmpRights:UsageTerms", XmpForm::LanguageText},
        {Options::Location, "", browsableMetadata, "IPTC", "", tr("Location"), "Iptc4xmpCore:Location", XmpForm::Text},
        {Options::SubjectCode, "", browsableMetadata, "IPTC", "", tr("Subject Code"), "Iptc4xmpCore:SubjectCode", XmpForm::UnorderedList},
        {Options::Scene, "", browsableMetadata, "IPTC", "", tr("Scene"), "Iptc4xmpCore:Scene", XmpForm::UnorderedList},
        {Options::tag, 0, browsableMetadata, "Metadata", "", tr("Pick"), tr("Image has been tagged")},
        {Options::keywordlist, "", browsableMetadata | OptionIsList, "Metadata", "",
         tr("Keyword List"),
         tr("<h3>Keyword List</h3><p>Shows keywords from all selected versions.</p><p>Keywords in <font "
            "color='#8DB98D'>green</font> are applied to only the active version.</p><p>Keywords in <font "
            "color='#BC8B8D'>red</font> are applied to only some of the selected versions.</p>")},
        {Options::rating, 0, browsableMetadata, "Metadata", "", tr("Rating"), "xap:Rating", XmpForm::Number},
        {Options::label, 0, browsableMetadata, "Metadata", "", tr("Label"), "xap:Label", XmpForm::ColorLabel},
        {Options::warpon, false, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("Enable Lens Correction"), tr("Enable lens correction")},
        {Options::warpa, 0.0, OptionNotFromDefaults | OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("3rd order coefficient (a)"), tr("Third order radial correction coefficient")},
        {Options::warpb, 0.0, OptionNotFromDefaults | OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("2nd order coefficient (b)"), tr("Second order radial correction coefficient")},
        {Options::warpc, 0.0, OptionNotFromDefaults | OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("1st order coefficient (c)"), tr("First order radial correction coefficient")},
        {Options::warpresize, true, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("Resize"), tr("Resize the image to prevent blank edges")},
        {Options::warpfocal, 0.0, OptionNotFromDefaults | OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("Focal Length"), tr("Focal length to use for the correction")},
        {Options::warpcaon, false, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("Enable CA Correction"), tr("Enable chromatic aberration correction.")},
        {Options::warpcarc, 0.0, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("CA: Red/Cyan shift"), tr("Adjust red channel to correct red or cyan fringes.")},
        {Options::warpcaby, 0.0, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("CA: Blue/Yellow shift"), tr("Adjust blue channel to correct blue or yellow fringes.")},
        {Options::vignetteon, false, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "Positive Vignette",
         tr("Enable Vignette"), tr("Enable vignette")},
        {Options::vignetterad, 50, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "Positive Vignette",
         tr("Vignette Radius"), tr("Set the edge of the vignette area")},
        {Options::vignetteamt, 0.5, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "Positive Vignette",
         tr("Vignette Amount"), tr("The darkness of the vignette")},
        {Options::profilemake, "Manufacturer", OptionNotFromDefaults | OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("Make"), tr("Camera Manufacturer")},
        {Options::profilemodel, "Model", OptionNotFromDefaults | OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("Model"), tr("Camera Model")},
        {Options::profilelens, "Lens", OptionNotFromDefaults | OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Lens Correction", "SpatialDistortion",
         tr("Lens"), tr("Lens Name")},
        {Options::lens, "Lens", browsableMetadata, "Metadata", "", tr("Lens"), tr("Lens Name")},
        {Options::GPSVersionID, {"2.0.0.0", ""}, metadata, "GPS", "", tr("GPS Version"), "exif:GPSVersionID"},
        {Options::GPSLatitude, "", metadata, "GPS", "", tr("GPS Latitude"), "exif:GPSLatitude"},
        {Options::GPSLongitude, "", metadata, "GPS", "", tr("GPS Longitude"), "exif:GPSLongitude"},
        {Options::GPSAltitudeRef, 0, metadata, "GPS", "", tr("GPS Altitude Ref"), "exif:GPSAltitudeRef"},
        {Options::GPSAltitude, "", metadata, "GPS", "", tr("GPS Altitude"), "exif:GPSAltitude"},
        {Options::GPSTimeStamp, "", metadata, "GPS", "", tr("GPS Timestamp"), "exif:GPSTimeStamp"},
        {Options::GPSSatellites, "", metadata, "GPS", "", tr("GPS Satellites"), "exif:GPSSatellites"},
        {Options::GPSStatus, "A", metadata, "GPS", "", tr("GPS Status"), "exif:GPSStatus"},
        {Options::GPSMeasureMode, "", metadata, "GPS", "", tr("GPS Measure Mode"), "exif:GPSMeasureMode"},
        {Options::GPSDateStamp, "", metadata, "GPS", "", tr("GPS Date Stamp"), "GPS Date"},
        {Options::GPSMapDatum, "", metadata, "GPS", "", tr("GPS Map Datum"), "exif:GPSMapDatum"},
        {Options::GPSAreaInformation, "", metadata, "GPS", "", tr("GPS Area Name"), "exif:GPSAreaInformation"},
        {Options::GPSProcessingMethod, "", metadata, "GPS", "", tr("GPS Processing"), "exif:GPSProcessingMethod"},
        {Options::bMirrorOn, false, OptionNotLayered | OptionNeedsPreview, "Mirror", "Mirror",
         tr("Mirror"), tr("Enable Mirror")},
        {Options::bInvertOn, false, OptionNeedsPreview, "Mirror", "Invert",
         tr("Invert"), tr("Enable Invert")},
        {Options::rn_enabled, true, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "RAW Noise", "RawNoise",
         tr("RAW De-Noise Enabled"), tr("Enable RAW De-Noise")},
        {Options::rn_smooth_enabled, false, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "RAW Noise", "RawNoise",
         tr("RAW Noise Smoothing Enabled"), tr("Enable RAW Noise Smoothing")},
        {Options::rn_threshold, 0, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "RAW Noise", "RawNoise",
         tr("RAW De-Noise Threshold"), tr("RAW De-Noise activation threshold")},
        {Options::rn_limit, {50, 0}, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "RAW Noise", "RawNoise",
         tr("RAW De-Noise Blending"), tr("RAW De-Noise activation lower blend limit")},
        {Options::lc_enabled, false, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Local Contrast", "USM",
         tr("Local Contrast Enabled"), tr("Enable Local Contrast")},
        {Options::lc_radius, {20, 0}, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Local Contrast", "USM",
         tr("Local Contrast Radius"), tr("Local Contrast Radius")},
        {Options::lc_strength, {30, 0}, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Local Contrast", "USM",
         tr("Local Contrast Strength"), tr("Local Contrast Strength")},
        {Options::lc_debug, false, OptionNotLayered | OptionNeedsPreview | OptionNeedsPreviewToo, "Local Contrast", "USM",
         tr("Local Contrast Debug"), tr("Enable Local Contrast Debug Image")},
        {Options::enableInputProfile, false, OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Color Management", "CameraRgbToWorkingspace_Rendered",
         tr("Enable Input ICC Profile"), tr("Enable a custom input ICC profile")},
        {Options::inputProfile, "", OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Color Management", "CameraRgbToWorkingspace_Rendered",
         tr("Input ICC Profile"), tr("Use a custom input ICC profile")},
        {Options::enableRawExposure, false, OptionNotInPresets | OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Color Profiling", "Equalizer",
         tr("Enable RAW Exposure"), tr("Enable RAW Exposure")},
        {Options::rawExposure, 0.0, OptionNotInPresets | OptionNotLayered | OptionNeedsPreview | OptionFromMainLayer, "Color Profiling", "Equalizer",
         tr("RAW Exposure Compensation"), tr("RAW Exposure compensation when camera profiling")},
        {Options::redeyeSize, {20, 5}, OptionNeedsPreview, "Redeye", "Redeye",
         tr("Redeye Size"), tr("Size of redeye")},
        {Options::redeyeTrack, "", OptionNotInPresets | OptionNeedsPreview, "Redeye", "Redeye",
         tr("Redeye Removal Track"), tr("Remove Redeye Track")},
        {Options::redeyeTrackStra, "", OptionNotInPresets | OptionNeedsPreview, "Redeye", "Redeye",
         tr("Redeye Removal Track Stra"), tr("Remove Redeye Track Stra")},
        {Options::redeyeTrackCrop, "", OptionNotInPresets | OptionNeedsPreview, "Redeye", "Redeye",
         tr("Redeye Removal Track Crop"), tr("Remove Redeye Track Crop")},
        {Options::redeyeEnable, true, OptionNotInPresets | OptionNeedsPreview, "Redeye", "Redeye",
         tr("Enable Redeye Removal"), tr("Enable Redeye Removal")},
    };
}

bool OptionList::addToTables(OptionDefinition definition, const QVariant &value, const QVariant &zeroValue)
{
    definition.defaultValue = value;
    const bool taken = s_table->add(definition);
    definition.defaultValue = zeroValue;
    return s_ZeroTable->add(std::move(definition)) && taken;
}

void OptionList::buildFactoryDefaults()
{
    const bool profilerMode = Preferences::current()->profilerMode;
    registerArrayTypes();
    s_table = new OptionTable;
    s_ZeroTable = new OptionTable;

    for (const FactoryCatalogue::Row &row : FactoryCatalogue::rows()) {
        if (profilerMode || row.definition.groupKey != QLatin1String("Color Profiling"))
            addToTables(row.definition, row.value, row.zero);
    }
    if (PluginOptionGroups::installed)
        PluginOptionGroups::installed->registerPluginOptions();

    s_table->finalize();
    s_ZeroTable->finalize();
}
