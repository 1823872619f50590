/*
 * Builds the two option tables that the rest of the program looks options up in: one with the
 * factory defaults and one with the values that have no effect. The built-in options stand as rows
 * in one list. Each row that applies becomes an OptionDefinition and goes through addToTables(),
 * which files it in both tables with a different default value. A row gives its default as a plain
 * C++ literal, and Defaults derives the option's type from it. buildFactoryDefaults() drives this
 * in a fixed order: register the array types, create the tables, add the rows, let the plugins
 * register theirs, then finalize both tables.
 */
#include "core/settings/Preferences.h"
#include "options/list/OptionList.h"
#include "options/table/PluginOptionGroups.h"

#include <QCoreApplication>

namespace {

/// The factory default of an option and, where it differs, the value that does nothing.
struct Defaults
{
    // For options whose default already does nothing, or that need no separate neutral value: the
    // one value serves as both. 0.0 for "exposureval" gives value 0.0 and zero 0.0, and true for
    // "useHSV" gives true twice. The constructors are not explicit, so that a row can write a bare
    // literal or a braced pair in this place.
    template<class T> Defaults(T value) : Defaults(value, value) {}
    // T is deduced from the literals, so their spelling decides the option's type: 0 makes an int
    // option, as for "highlightrecval", and 0.0 a double one, as for "exposureval". Dropping the
    // decimal point in a row therefore changes the type without any error. Both arguments must
    // have the same type: {2.0, 1.0} compiles, {2.0, 1} does not. {100, 0} for "newsharpen" gives
    // a default of 100 and a neutral value of 0.
    template<class T> Defaults(T value, T zero) : type(optionTypeOf<T>), value(value), zero(zero) {}
    // Without this overload a string literal would be deduced as a char pointer and the option
    // type would be looked up for a pointer. A function that is not a template wins over a
    // template that fits equally well, so literals land here and continue as QString. A bare 0
    // still goes to the template as an int, since an exact match beats the conversion to a null
    // pointer.
    Defaults(const char *value) : Defaults(QString::fromLatin1(value)) {}
    Defaults(const char *value, const char *zero) : Defaults(QString::fromLatin1(value), QString::fromLatin1(zero)) {}

    // Found through optionTypeOf from the type of the constructor's argument. It holds for value
    // and zero alike, so the definitions in the two tables never differ in type.
    int type;
    // What an untouched image starts with; becomes defaultValue in s_table.
    QVariant value;
    // Becomes defaultValue in s_ZeroTable. It need not be 0: "cropheight" has 1.0 next to a
    // default of 2.0, and "redeyeSize" has 5 next to 20.
    QVariant zero;
};

/// Every built-in option, in the order in which lists, dumps and the settings tree show them. Ids and names stand in
/// catalogs, sidecars and presets: they stay as they are for ever.
struct FactoryCatalogue
{
    // Gives the struct a static tr() with the context "QObject", the same context that groupTexts
    // uses, so that all texts of the catalogue stand together in the translation files. Renaming
    // the context would detach the existing translations. The macro ends with a private section,
    // which is why public has to follow even in a struct.
    Q_DECLARE_TR_FUNCTIONS(QObject)

public:
    // An aggregate: the rows fill it by position, so the order of the members is the order of the
    // columns in the list. A member inserted in the middle shifts the values behind it. A new one
    // belongs at the end with a default initializer, as xmpForm has, and then the rows that do not
    // mention it still compile.
    struct Row
    {
        // Independent of the position in the list: 341 stands between 1 and 4. To move an option
        // in the displays, move its row and leave the number alone.
        int id;
        // An untranslated key, converted with fromLatin1(), so keep it to Latin-1 characters. It
        // points to a string literal and needs no owner.
        const char *name;
        // Written as one literal, or as a braced pair if the neutral value differs from the
        // default.
        Defaults defaults;
        // A combination of bits that is copied unchanged into the definitions for both tables;
        // 0x9880, for example, is 0x8000 + 0x1000 + 0x800 + 0x80. The rows "bMirrorOn" and
        // "bInvertOn" set none.
        unsigned flags;
        // The untranslated English text, because it serves as a key: buildFactoryDefaults()
        // compares it with "Color Profiling" and passes it on as groupKey. A group with a new name
        // also needs an entry in groupTexts, or lupdate does not find its text.
        const char *group;
        // An untranslated key as well. Options that name no filter, such as the IPTC and GPS rows,
        // have an empty text here.
        const char *filter;
        // Already translated when the row is created. Some rows, such as "lwhitetype" and
        // "okelvin", pass a plain literal without tr() and show the same text in every language.
        QString displayName;
        // Has two uses. For most options it is a translated explanation for the user, partly with
        // HTML tags. For options with an XmpForm it is the name of the XMP property, such as
        // "dc:title", and must not go through tr(), because a translation would change the
        // property that is addressed. Contact fields have three parts: prefix, structure and
        // field, as in "Iptc4xmpCore:CreatorContactInfo:CiAdrCity".
        QString description;
        // Rows that end after the description get None. That a description looks like a property
        // name is not enough to give it a form: "subject", "SupplementalCategory" and the GPS rows
        // have such names and still None.
        XmpForm xmpForm = XmpForm::None;
    };
    // Creates the whole list anew at each call and keeps no copy. The texts are in the language of
    // the translators installed at that moment, so install these first; a later change of language
    // does not reach a list that already exists.
    static QList<Row> rows();
};

}

// The table translates group texts when it takes an option; here they only have to be found by lupdate.
[[maybe_unused]] static const char *const groupTexts[] = {
    QT_TRANSLATE_NOOP("QObject", "nogroup"),
    QT_TRANSLATE_NOOP("QObject", "Color Management"),
    QT_TRANSLATE_NOOP("QObject", "White Balance"),
    QT_TRANSLATE_NOOP("QObject", "Exposure"),
    QT_TRANSLATE_NOOP("QObject", "Rotation"),
    QT_TRANSLATE_NOOP("QObject", "Sharpening"),
    QT_TRANSLATE_NOOP("QObject", "Noise Ninja"),
    QT_TRANSLATE_NOOP("QObject", "Perfectly Clear"),
    QT_TRANSLATE_NOOP("QObject", "Perfectly Clear Noise Removal"),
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

/// A value for all channels, red, green and blue.
template<class Array, class T> static QVariant fourOf(T value)
{
    // Four rows with one column each. The constructor takes the number of rows first, while set()
    // takes the column first and then the row; swapping them in either place would address cells
    // outside the array.
    Array array(4, 1);
    // Row 0 is the curve for all channels, rows 1 to 3 are red, green and blue. fourOf with 65535
    // thus gives 65535 in each of the four rows.
    for (int row = 0; row < 4; ++row)
        array.set(0, row, value);
    // Wrapped here because Defaults stores its values as QVariant, and the array has to be found
    // in it under its own type.
    return QVariant::fromValue(array);
}

// The coordinates of the points of a curve that changes nothing, for the four channels. The same
// array serves for x and for y, so each point has equal coordinates and lies on the diagonal.
static QVariant straightCurvePoints()
{
    // Room for 20 points per channel. How many of them count is told by "curves_m_cn", whose
    // default is 2, so only columns 0 and 1 matter at first.
    int2Array points(4, 20);
    // Sets the second point, column 1, to the upper end of the range in each channel, the same
    // 65535 that the maximum levels have as default. Column 0 keeps what a new array contains. If
    // the default number of points changes, this has to change with it.
    for (int row = 0; row < 4; ++row)
        points.set(1, row, 65535);
    // The variant holds an int2Array, as do the ones that fourOf() makes for the number of points
    // and the levels; the gamma row alone uses float2Array.
    return QVariant::fromValue(points);
}

// The order of the rows is visible to the user, so put a new option where it shall appear, not at
// the end by habit. An option's group comes from its own column and not from its neighbours:
// "cont" belongs to "Exposure" although it stands among the rows of "Color Balance", and "kelvin"
// to "White Balance" although it follows the curves.
QList<FactoryCatalogue::Row> FactoryCatalogue::rows()
{
    // Made once and used in the two rows "curves_m_cy" and "curves_m_cx". They have to stay equal:
    // with different defaults, the curve of an untouched image would no longer be straight.
    const QVariant straightCurves = straightCurvePoints();
    // The columns are id, name, defaults, flags, group, filter, display name, description and,
    // optionally, the XMP form. Note the default of "version": 8.2f is a float that is widened to
    // double, so the stored value is about 8.1999998 and does not compare equal to the double 8.2.
    return {
        {0, "optionchanged", false, 0xc, "nogroup", "",
         tr("optionchanged"), tr("Description")},
        {1, "hasSettings", false, 0xc, "nogroup", "",
         tr("hasSettings"), tr("Description")},
        {341, "metaDirty", false, 0xc, "nogroup", "",
         tr("metaDirty"), tr("Description")},
        {4, "version", double(8.2f), 0x4004, "nogroup", "",
         tr("version"), tr("Version")},
        {33, "colormode", 1, 0x81800, "Color Management", "CameraRgbToWorkingspace_Rendered",
         tr("Color Management Mode"),
         tr("Color Management Mode:<br>None = Linear<br>ICC Profiled mode = ICC Working space proofed per your "
            "monitor profile(Recommended)")},
        {34, "workingspace", 2, 0x81800, "Color Management", "LabToRgb",
         tr("Working Space"),
         tr("Color space used internally.<br> Images will be tagged and saved in this color space.")},
        {37, "whiteauto", false, 0x1000, "White Balance", "WhiteBalance",
         tr("Enable Auto White Balance"), tr("Enable alternate white balance")},
        {38, "whitetype", 8, 0x1000, "White Balance", "WhiteBalance",
         tr("White Balance Preset"), tr("Alternate white balance setting")},
        {39, "lwhitetype", 8, 0x4004, "White Balance", "WhiteBalance",
         "lwhitetype", "Description"},
        {40, "lmr", 1.0, 0x84004, "White Balance", "WhiteBalance",
         "Red Gain", "Last WB R gain"},
        {41, "lmb", 1.0, 0x84004, "White Balance", "WhiteBalance",
         "Blue Gain", "Last WB B Gain"},
        {43, "whitered", 65384, 0x85000, "White Balance", "WhiteBalance",
         "Red", "Red Component of White Point"},
        {44, "whitegreen", 65384, 0x85000, "White Balance", "WhiteBalance",
         "Green", "Green Component of White Point"},
        {45, "whiteblue", 65384, 0x85000, "White Balance", "WhiteBalance",
         "Blue", "Blue Component of White Point"},
        {150, "whiteowbr", 0.0, 0x85000, "White Balance", "WhiteBalance",
         "Click B/R", "Original B/R Gain for click"},
        {151, "whiteowbb", 0.0, 0x85000, "White Balance", "WhiteBalance",
         "Click B/G", "Original B/G Gain for click"},
        {30, "autolevel", false, 0x81800, "Exposure", "AutoLevel",
         tr("Auto-Level"), tr("Autoleveling")},
        {31, "shadowval", 0.2, 0x81800, "Exposure", "AutoLevel",
         tr("Auto-Level Shadow Value"), tr("Shadow clip percentage")},
        {32, "highlightval", 0.2, 0x81800, "Exposure", "AutoLevel",
         tr("Auto-Level Highlight Value"), tr("Highlight clip percentage")},
        {46, "exposureval", 0.0, 0x1000, "Exposure", "Exposure",
         tr("Exposure Adjustment"), tr("Exposure Value")},
        {48, "highlightrecval", 0, 0x1000, "Exposure", "Highlights",
         tr("Highlight Recovery Value"), tr("Highlight Recovery value")},
        {49, "highlightrecthresh", 0, 0x1000, "Exposure", "Exposure",
         tr("Highlight Recovery Threshold"),
         tr("Highlight recovery threshold<br>Adjust HR algorithm to account for camera variance.")},
        {216, "blackPoint", 0.0, 0x1000, "Exposure", "Exposure",
         tr("Black Point"), tr("Black Point")},
        {53, "fillamount", 0.0, 0x1000, "Exposure", "FillLight",
         tr("Fill Light Value"), tr("Strength of the fill light")},
        {54, "fillrange", 0.25, 0x1000, "Exposure", "FillLight",
         tr("Fill Light Range"), tr("Range of the effect of the fill light.")},
        {62, "autorotate", 0, 0x806, "Rotation", "",
         tr("Auto Rotate"), tr("Image Rotation")},
        {63, "rotateangle", 0.0, 0x9800, "Rotation", "SpatialDistortion",
         tr("Rotate Angle"), tr("Free Rotation")},
        {69, "sharpensense", 6, 0x1080, "Sharpening", "Sharpen",
         tr("Sensitivity"), tr("Determines the threshold for sharpening edges")},
        {71, "newsharpen", {100, 0}, 0x1080, "Sharpening", "Sharpen",
         tr("Sharpening Level"), tr("Amount of sharpening")},
        {72, "sharpenon", false, 0x1080, "Sharpening", "Sharpen",
         tr("Sharpening"), tr("Perform image sharpening")},
        {172, "bnn_enabled", false, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Noise Ninja"), tr("Enable Noise Ninja")},
        {173, "bnn_auto", false, 0x9880, "Noise Ninja", "NoiseNinja",
         tr("Auto Profile"), tr("Automatically create a profile for the image.<br>The profile is NOT saved.")},
        {176, "bnn_profile", "", 0x880, "Noise Ninja", "NoiseNinja",
         tr("Profile Name"), tr("Name of the noise profile to use (if Auto Profile is off).")},
        {194, "bnn_currentprofile", "", 0x4804, "Noise Ninja", "NoiseNinja",
         tr("noiseninja"), {}},
        {175, "bnn_turbo", true, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Turbo Mode"),
         tr("Enable Turbo Mode.<br>A faster processing mode that results in a slightly lower quality result.")},
        {174, "bnn_coarse", false, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Coarse Processing"), tr("Enable coarse noise processing.")},
        {177, "bnn_lstrength", 10.0, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Luma Strength"), tr("Luma Strength")},
        {179, "bnn_lsmooth", 10.0, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Luma Smoothness"), tr("Luma Smoothness")},
        {178, "bnn_lcontrast", 10.0, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Luma Contrast"), tr("Luma Contrast")},
        {180, "bnn_cstrength", 10.0, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Chroma Strength"), tr("Chroma Strength")},
        {182, "bnn_csmooth", 10.0, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Chroma Smoothness"), tr("Chroma Smoothness")},
        {181, "bnn_ccontrast", 10.0, 0x1080, "Noise Ninja", "NoiseNinja",
         tr("Chroma Contrast"), tr("Chroma Contrast")},
        {183, "bnn_usmamount", 0.0, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Unsharp Mask Amount"), tr("Unsharp Mask Amount")},
        {184, "bnn_usmradius", 1.2, 0x9080, "Noise Ninja", "NoiseNinja",
         tr("Unsharp Mask Radius"), tr("Unsharp Mask Radius")},
        {224, "pcenabled", false, 0x1000, "Perfectly Clear", "PerfectlyClear",
         tr("Perfectly Clear"), tr("Enable Perfectly Clear")},
        {225, "pctintmeta", 2, 0x81000, "Perfectly Clear", "PerfectlyClear",
         tr("Perfectly Clear Tint Control"), tr("Automatic tint correction")},
        {220, "PCNOn", false, 0x9080, "Perfectly Clear Noise Removal", "AthentechPFCNoise",
         tr("Enable Noise Removal"), tr("Enable Perfectly Clear Noise Removal")},
        {221, "PCNPreset", 0, 0x9080, "Perfectly Clear Noise Removal", "AthentechPFCNoise",
         tr("Preset"), tr("The preset of noise removal")},
        {222, "PCNStrength", 60, 0x9080, "Perfectly Clear Noise Removal", "AthentechPFCNoise",
         tr("Strength"), tr("The reduction of noise")},
        {223, "PCNDetail", 10, 0x9080, "Perfectly Clear Noise Removal", "AthentechPFCNoise",
         tr("Details"), tr("The clarity of edge")},
        {84, "red", 0, 0x1000, "Color Balance", "Color",
         tr("Red Level"), tr("Red")},
        {86, "green", 0, 0x1000, "Color Balance", "Color",
         tr("Green Level"), tr("Green")},
        {158, "blue", 0, 0x1000, "Color Balance", "Color",
         tr("Blue Level"), tr("Blue")},
        {80, "sat", 0, 0x1000, "Color Balance", "Color",
         tr("Saturation"), tr("Saturation")},
        {85, "cont", 0, 0x1000, "Exposure", "Exposure",
         tr("Contrast"), tr("Contrast")},
        {82, "hue", 0, 0x1000, "Color Balance", "Color",
         tr("Hue"), tr("Hue")},
        {81, "vibe", 0, 0x1000, "Color Balance", "Color",
         tr("Vibrance"), tr("Vibrance")},
        {185, "useHSL", false, 0x1000, "Color Balance", "Color",
         tr("Use HSL"), tr("Use the HSL color space.")},
        {186, "useHSV", true, 0x1000, "Color Balance", "Color",
         tr("Use HSV"), tr("Use the HSV color space.")},
        {195, "invertRegions", false, 0x1000, "Layers", "",
         tr("Invert Layers"), tr("Invert layer, applying settings outside the currently selected regions")},
        {210, "layerOpacity", 1.0, 0x1000, "Layers", "CloneLayer",
         tr("Layer Opacity"), tr("Transparency of the layer")},
        {227, "selective_color", "", 0x1000, "Selective Color", "SelectiveColor",
         tr("Color Correction"), tr("Selective Color Data Settings")},
        {67, "curveson", false, 0x1000, "Curves", "Curves",
         tr("Apply Curves"), tr("Apply Curves")},
        {162, "curves_m_cn", fourOf<int2Array>(2), 0x1000, "Curves", "Curves",
         tr("Curve Points"), tr("Number of curve points")},
        {161, "curves_m_cy", straightCurves, 0x1000, "Curves", "Curves",
         tr("Curves Y Points"), tr("Curve Y points")},
        {160, "curves_m_cx", straightCurves, 0x1000, "Curves", "Curves",
         tr("Curves X Points"), tr("Curve X points")},
        {167, "curves_m_imid", fourOf<float2Array>(1.0), 0x1000, "Curves", "Curves",
         tr("Curves Gamma Points"), tr("Gamma points")},
        {166, "curves_m_olo", fourOf<int2Array>(0), 0x1000, "Curves", "Curves",
         tr("Curves Output Min Level"), tr("Output min level")},
        {164, "curves_m_ilo", fourOf<int2Array>(0), 0x1000, "Curves", "Curves",
         tr("Curves Input Min Level"), tr("Input min level")},
        {163, "curves_m_ihi", fourOf<int2Array>(65535), 0x1000, "Curves", "Curves",
         tr("Curves Input Max Level"), tr("Input max level")},
        {165, "curves_m_ohi", fourOf<int2Array>(65535), 0x1000, "Curves", "Curves",
         tr("Curves Output Max Level"), tr("Output max level")},
        {87, "kelvin", 5000, 0x81000, "White Balance", "WhiteBalance",
         tr("Color Temperature"), tr("Color Temperature")},
        {88, "tint", 0, 0x81000, "White Balance", "WhiteBalance",
         tr("Color Tint"), tr("Color Tint")},
        {89, "okelvin", 5000, 0x85000, "White Balance", "WhiteBalance",
         "okelvin", "Color Temperature"},
        {90, "otint", 0, 0x85000, "White Balance", "WhiteBalance",
         "otint", "Color Tint"},
        {91, "lkelvin", 5000, 0x85000, "White Balance", "WhiteBalance",
         "lkelvin", "Color Temperature"},
        {92, "ltint", 0, 0x85000, "White Balance", "WhiteBalance",
         "ltint", "Color Tint"},
        {93, "ckelvin", 5000, 0x85000, "White Balance", "WhiteBalance",
         "ckelvin", "Color Temperature"},
        {94, "ctint", 0, 0x85000, "White Balance", "WhiteBalance",
         "ctint", "Color Tint"},
        {97, "cropon", false, 0x1800, "Crop", "Crop",
         tr("Enable Cropping"), tr("Enable cropping")},
        {99, "croplocked", true, 0x804, "Crop", "Crop",
         tr("Lock Aspect"), tr("Lock the current aspect ratio")},
        {104, "cropstyle", 0, 0x1800, "Crop", "Crop",
         tr("Crop Type"), tr("Crop to pixel size or aspect ratio")},
        {102, "cropleft", -1.0, 0x1800, "Crop", "Crop",
         tr("Crop Left"), tr("Location of the left side of the crop in resolution independent coordinates")},
        {103, "croptop", -1.0, 0x1800, "Crop", "Crop",
         tr("Crop Top"), tr("Location of the top of the crop in resolution independent coordinates")},
        {101, "cropheight", {2.0, 1.0}, 0x1800, "Crop", "Crop",
         tr("Crop Height"), tr("Height of the crop")},
        {100, "cropwidth", {3.0, 1.0}, 0x1800, "Crop", "Crop",
         tr("Crop Width"), tr("Width of the crop")},
        {105, "cropdpi", -1.0, 0x4804, "Crop", "Crop",
         tr("Pixels Per Unit"), tr("Crop pixels per unit")},
        {240, "cropstickydpi", -1.0, 0x4804, "Crop", "Crop",
         tr("Pixels Per Unit"), tr("Crop pixels per unit")},
        {241, "cropstickyx", -1.0, 0x1800, "Crop", "Crop",
         tr("Crop Sticky X"), {}},
        {242, "cropstickyy", -1.0, 0x1800, "Crop", "Crop",
         tr("Crop Sticky Y"), {}},
        {98, "cropmenuitem", "", 0x804, "Crop", "Crop",
         tr("Crop Preset"), tr("Crop Menu Setting")},
        {106, "croppercent", {1.0, 0.0}, 0x4804, "Crop", "Crop",
         "Crop Percentage", "Percentage of image dimension covered by the long side of the crop"},
        {126, "Date", "", 0x52804, "IPTC", "",
         tr("Date"), "photoshop:DateCreated", XmpForm::Date},
        {127, "DigitizedDateTime", "", 0x12804, "IPTC", "",
         tr("Digitized Date"), "exif:DateTimeDigitized", XmpForm::ReadOnlyDate},
        {128, "title", "", 0x12804, "IPTC", "",
         tr("Title"), "dc:title", XmpForm::LanguageText},
        {129, "Priority", "", 0x12804, "IPTC", "",
         tr("Priority"), "photoshop:urgency", XmpForm::Text},
        {130, "Category", "", 0x32804, "IPTC", "",
         tr("Category"), "photoshop:Category", XmpForm::Text},
        {131, "SupplementalCategory", "", 0x32804, "IPTC", "",
         tr("Supp. Category"), "photoshop:SupplementalCategories"},
        {132, "creator", "", 0x52804, "IPTC", "",
         tr("Creator"), "dc:creator", XmpForm::OrderedList},
        {133, "AuthorsPosition", "", 0x12804, "IPTC", "",
         tr("Creators's Job Title"), "photoshop:AuthorsPosition", XmpForm::Text},
        {134, "rights", "", 0x52804, "IPTC", "",
         tr("Copyright"), "dc:rights", XmpForm::LanguageText},
        {135, "Credit", "", 0x52804, "IPTC", "",
         tr("Credit"), "photoshop:Credit", XmpForm::Text},
        {136, "description", "", 0x12804, "IPTC", "",
         tr("Caption"), "dc:description", XmpForm::LanguageText},
        {137, "CaptionWriter", "", 0x12804, "IPTC", "",
         tr("Caption Writer"), "photoshop:CaptionWriter", XmpForm::Text},
        {138, "City", "", 0x52804, "IPTC", "",
         tr("City"), "photoshop:City", XmpForm::Text},
        {139, "State", "", 0x52804, "IPTC", "",
         tr("State"), "photoshop:State", XmpForm::Text},
        {140, "Country", "", 0x52804, "IPTC", "",
         tr("Country"), "photoshop:Country", XmpForm::Text},
        {141, "CountryCode", "", 0x12804, "IPTC", "",
         tr("Country Code"), "Iptc4xmpCore:CountryCode", XmpForm::Text},
        {142, "Headline", "", 0x12804, "IPTC", "",
         tr("Headline"), "photoshop:Headline", XmpForm::Text},
        {143, "Instructions", "", 0x12804, "IPTC", "",
         tr("Instructions"), "photoshop:Instructions", XmpForm::Text},
        {144, "TransmissionReference", "", 0x52804, "IPTC", "",
         tr("Job ID"), "photoshop:TransmissionReference", XmpForm::Text},
        {145, "Source", "", 0x52804, "IPTC", "",
         tr("Source"), "photoshop:Source", XmpForm::Text},
        {146, "subject", "", 0x12804, "IPTC", "",
         tr("Subject"), "dc:subject"},
        {228, "IntellectualGenre", "", 0x52804, "IPTC", "",
         tr("Int. Genre"), "Iptc4xmpCore:IntellectualGenre", XmpForm::Text},
        {229, "CiAdrCity", "", 0x12804, "IPTC", "",
         tr("Creator's City"), "Iptc4xmpCore:CreatorContactInfo:CiAdrCity", XmpForm::ContactField},
        {230, "CiAdrCtry", "", 0x12804, "IPTC", "",
         tr("Creator's Country"), "Iptc4xmpCore:CreatorContactInfo:CiAdrCtry", XmpForm::ContactField},
        {231, "CiAdrExtadr", "", 0x12804, "IPTC", "",
         tr("Creator's Address"), "Iptc4xmpCore:CreatorContactInfo:CiAdrExtadr", XmpForm::ContactField},
        {232, "CiAdrPcode", "", 0x12804, "IPTC", "",
         tr("Creator's Postal Code"), "Iptc4xmpCore:CreatorContactInfo:CiAdrPcode", XmpForm::ContactField},
        {233, "CiAdrRegion", "", 0x12804, "IPTC", "",
         tr("Creator's State"), "Iptc4xmpCore:CreatorContactInfo:CiAdrRegion", XmpForm::ContactField},
        {334, "CiEmailWork", "", 0x12804, "IPTC", "",
         tr("Creator's Email"), "Iptc4xmpCore:CreatorContactInfo:CiEmailWork", XmpForm::ContactField},
        {335, "CiTelWork", "", 0x12804, "IPTC", "",
         tr("Creator's Phone"), "Iptc4xmpCore:CreatorContactInfo:CiTelWork", XmpForm::ContactField},
        {336, "CiUrlWork", "", 0x12804, "IPTC", "",
         tr("Creator's Website"), "Iptc4xmpCore:CreatorContactInfo:CiUrlWork", XmpForm::ContactField},
        {337, "UsageTerms", "", 0x52804, "IPTC", "",
         tr("Usage Terms"), "xmpRights:UsageTerms", XmpForm::LanguageText},
        {338, "Location", "", 0x52804, "IPTC", "",
         tr("Location"), "Iptc4xmpCore:Location", XmpForm::Text},
        {339, "SubjectCode", "", 0x52804, "IPTC", "",
         tr("Subject Code"), "Iptc4xmpCore:SubjectCode", XmpForm::UnorderedList},
        {340, "Scene", "", 0x52804, "IPTC", "",
         tr("Scene"), "Iptc4xmpCore:Scene", XmpForm::UnorderedList},
        {2, "tag", 0, 0x52804, "Metadata", "",
         tr("Pick"), tr("Image has been tagged")},
        {170, "keywordlist", "", 0x72804, "Metadata", "",
         tr("Keyword List"),
         tr("<h3>Keyword List</h3><p>Shows keywords from all selected versions.</p><p>Keywords in <font "
            "color='#8DB98D'>green</font> are applied to only the active version.</p><p>Keywords in <font "
            "color='#BC8B8D'>red</font> are applied to only some of the selected versions.</p>")},
        {171, "rating", 0, 0x52804, "Metadata", "",
         tr("Rating"), "xap:Rating", XmpForm::Number},
        {226, "label", 0, 0x52804, "Metadata", "",
         tr("Label"), "xap:Label", XmpForm::ColorLabel},
        {107, "warpon", false, 0x9800, "Lens Correction", "SpatialDistortion",
         tr("Enable Lens Correction"), tr("Enable lens correction")},
        {197, "warpa", 0.0, 0x9802, "Lens Correction", "SpatialDistortion",
         tr("3rd order coefficient (a)"), tr("Third order radial correction coefficient")},
        {198, "warpb", 0.0, 0x9802, "Lens Correction", "SpatialDistortion",
         tr("2nd order coefficient (b)"), tr("Second order radial correction coefficient")},
        {199, "warpc", 0.0, 0x9802, "Lens Correction", "SpatialDistortion",
         tr("1st order coefficient (c)"), tr("First order radial correction coefficient")},
        {112, "warpresize", true, 0x9800, "Lens Correction", "SpatialDistortion",
         tr("Resize"), tr("Resize the image to prevent blank edges")},
        {111, "warpfocal", 0.0, 0x9802, "Lens Correction", "SpatialDistortion",
         tr("Focal Length"), tr("Focal length to use for the correction")},
        {200, "warpcaon", false, 0x9800, "Lens Correction", "SpatialDistortion",
         tr("Enable CA Correction"), tr("Enable chromatic aberration correction.")},
        {201, "warpcarc", 0.0, 0x9800, "Lens Correction", "SpatialDistortion",
         tr("CA: Red/Cyan shift"), tr("Adjust red channel to correct red or cyan fringes.")},
        {202, "warpcaby", 0.0, 0x9800, "Lens Correction", "SpatialDistortion",
         tr("CA: Blue/Yellow shift"), tr("Adjust blue channel to correct blue or yellow fringes.")},
        {203, "vignetteon", false, 0x9800, "Lens Correction", "Positive Vignette",
         tr("Enabled Vignette"), tr("Enable vignette")},
        {204, "vignetterad", 50, 0x9800, "Lens Correction", "Positive Vignette",
         tr("Vignette Radius"), tr("Set the edge of the vignette area")},
        {205, "vignetteamt", 0.5, 0x9800, "Lens Correction", "Positive Vignette",
         tr("Vignette Amount"), tr("The darkness of the vignette")},
        {108, "profilemake", "Manufacturer", 0x9802, "Lens Correction", "SpatialDistortion",
         tr("Make"), tr("Camera Manufacturer")},
        {109, "profilemodel", "Model", 0x9802, "Lens Correction", "SpatialDistortion",
         tr("Model"), tr("Camera Model")},
        {110, "profilelens", "Lens", 0x9802, "Lens Correction", "SpatialDistortion",
         tr("Lens"), tr("Lens Name")},
        {207, "lens", "Lens", 0x52804, "Metadata", "",
         tr("Lens"), tr("Lens Name")},
        {1100, "GPSVersionID", {"2.0.0.0", ""}, 0x12804, "GPS", "",
         tr("GPS Version"), "exif:GPSVersionID"},
        {1102, "GPSLatitude", "", 0x12804, "GPS", "",
         tr("GPS Latitude"), "exif:GPSLatitude"},
        {1104, "GPSLongitude", "", 0x12804, "GPS", "",
         tr("GPS Longitude"), "exif:GPSLongitude"},
        {1105, "GPSAltitudeRef", 0, 0x12804, "GPS", "",
         tr("GPS Altitude Ref"), "exif:GPSAltitudeRef"},
        {1106, "GPSAltitude", "", 0x12804, "GPS", "",
         tr("GPS Altitude"), "exif:GPSAltitude"},
        {1107, "GPSTimeStamp", "", 0x12804, "GPS", "",
         tr("GPS Timestamp"), "exif:GPSTimeStamp"},
        {1108, "GPSSatellites", "", 0x12804, "GPS", "",
         tr("GPS Satellites"), "exif:GPSSatellites"},
        {1109, "GPSStatus", "A", 0x12804, "GPS", "",
         tr("GPS Status"), "exif:GPSStatus"},
        {1110, "GPSMeasureMode", "", 0x12804, "GPS", "",
         tr("GPS Measure Mode"), "exif:GPSMeasureMode"},
        {1129, "GPSDateStamp", "", 0x12804, "GPS", "",
         tr("GPS Date Stamp"), "GPS Date"},
        {1118, "GPSMapDatum", "", 0x12804, "GPS", "",
         tr("GPS Map Datum"), "exif:GPSMapDatum"},
        {1128, "GPSAreaInformation", "", 0x12804, "GPS", "",
         tr("GPS Area Name"), "exif:GPSAreaInformation"},
        {1127, "GPSProcessingMethod", "", 0x12804, "GPS", "",
         tr("GPS Processing"), "exif:GPSProcessingMethod"},
        {208, "bMirrorOn", false, 0x0, "Mirror", "Mirror",
         tr("Mirror"), tr("Enable Mirror")},
        {209, "bInvertOn", false, 0x0, "Mirror", "Invert",
         tr("Invert"), tr("Enable Invert")},
        {400, "rn_enabled", true, 0x9880, "RAW Noise", "RawNoise",
         tr("RAW De-Noise Enabled"), tr("Enable RAW De-Noise")},
        {401, "rn_smooth_enabled", false, 0x9880, "RAW Noise", "RawNoise",
         tr("RAW Noise Smoothing Enabled"), tr("Enable RAW Noise Smoothing")},
        {402, "rn_threshold", 0, 0x9880, "RAW Noise", "RawNoise",
         tr("RAW De-Noise Threshold"), tr("RAW De-Noise activation threshold")},
        {403, "rn_limit", {50, 0}, 0x9880, "RAW Noise", "RawNoise",
         tr("RAW De-Noise Blending"), tr("RAW De-Noise activation lower blend limit")},
        {410, "lc_enabled", false, 0x9800, "Local Contrast", "USM",
         tr("Local Contrast Enabled"), tr("Enable Local Contrast")},
        {411, "lc_radius", {20, 0}, 0x9800, "Local Contrast", "USM",
         tr("Local Contrast Radius"), tr("Local Contrast Radius")},
        {412, "lc_strength", {30, 0}, 0x9800, "Local Contrast", "USM",
         tr("Local Contrast Strenth"), tr("Local Contrast Strenth")},
        {413, "lc_debug", false, 0x9800, "Local Contrast", "USM",
         tr("Local Contrast Debug"), tr("Enable Local Contrast Debug Image")},
        {214, "enableInputProfile", false, 0x81800, "Color Management", "CameraRgbToWorkingspace_Rendered",
         tr("Enable Input ICC Profile"), tr("Enable a custom input ICC profile")},
        {215, "inputProfile", "", 0x81800, "Color Management", "CameraRgbToWorkingspace_Rendered",
         tr("Input ICC Profile"), tr("Use a custom input ICC profile")},
        {212, "enableRawExposure", false, 0x81808, "Color Profiling", "Equalizer",
         tr("Enable RAW Exposure"), tr("Enable RAW Exposure")},
        {213, "rawExposure", 0.0, 0x81808, "Color Profiling", "Equalizer",
         tr("RAW Exposure Compensation"), tr("RAW Exposure compensation when camera profiling")},
        {414, "redeyeSize", {20, 5}, 0x1000, "Redeye", "Redeye",
         tr("Redeye Size"), tr("Size of redeye")},
        {415, "redeyeTrack", "", 0x1000, "Redeye", "Redeye",
         tr("Redeye Removal Track"), tr("Remove Redeye Track")},
        {416, "redeyeTrackStra", "", 0x1000, "Redeye", "Redeye",
         tr("Redeye Removal Track Stra"), tr("Remove Redeye Track Stra")},
        {417, "redeyeTrackCrop", "", 0x1000, "Redeye", "Redeye",
         tr("Redeye Removal Track Crop"), tr("Remove Redeye Track Crop")},
        {418, "redeyeEnable", true, 0x1000, "Redeye", "Redeye",
         tr("Enable Redeye Removal"), tr("Enable Redeye Removal")},
    };
}

// Files one option in both tables, so that they contain the same options and differ only in
// defaultValue. For "lc_radius", s_table gets 20 and s_ZeroTable gets 0. The definition is taken
// by value because it is changed between the two steps; whatever defaultValue the caller has set
// is overwritten. Returns true only if both tables have taken the option. Both tables must exist
// before the call.
bool OptionList::addToTables(OptionDefinition definition, const QVariant &value, const QVariant &zeroValue)
{
    // Only this field changes between the two calls of add(); id, name, type and flags are shared.
    definition.defaultValue = value;
    // Passed without std::move, as the definition is needed once more for the second table. The
    // result is kept instead of being returned at once, so that a refusal here does not skip the
    // other table.
    const bool taken = s_table->add(definition);
    definition.defaultValue = zeroValue;
    // add() has to stand to the left of the && operator. With taken first, a refusal by s_table
    // would end the evaluation, s_ZeroTable would never be asked, and the result would depend on
    // which table came first. The definition can be moved now, since this is its last use.
    return s_ZeroTable->add(std::move(definition)) && taken;
}

// Call this once at startup, after the preferences have been loaded and the translators installed:
// the mode and the language are read here and stay fixed in the tables. Each call puts new tables
// in place of the current ones, so pointers into earlier tables would go on showing the earlier
// options.
void OptionList::buildFactoryDefaults()
{
    // Preferences::current() must already return an object, as it is used without a check. The
    // mode is read once, before the loop, so that it is the same for all rows.
    const bool profilerMode = Preferences::current()->profilerMode;
    // Comes before rows(), which packs int2Array and float2Array values into variants for the
    // curves. Keep it ahead of everything that handles such values.
    registerArrayTypes();
    // Both tables have to exist before the loop and before the plugins register, because
    // addToTables() uses the two pointers without checking them.
    s_table = new OptionTable;
    s_ZeroTable = new OptionTable;

    // The list is a temporary that lives until the loop ends, so the reference to a row is valid
    // within the body but must not be kept beyond it. The definition copies what it needs.
    for (const FactoryCatalogue::Row &row : FactoryCatalogue::rows()) {
        // Outside the profiler mode, "enableRawExposure" and "rawExposure" get into neither table,
        // so a lookup of the ids 212 and 213 must be prepared to find nothing. QLatin1String makes
        // this a comparison of texts; two plain char pointers would compare addresses. It relies
        // on the group being the untranslated key.
        if (!profilerMode && row.group == QLatin1String("Color Profiling"))
            continue;
        // A new object for each row, because the previous one has been moved from. defaultValue is
        // left out below, as addToTables() sets it.
        OptionDefinition option;
        option.name = QString::fromLatin1(row.name);
        option.displayName = row.displayName;
        // Stays in English here; the table translates it when it takes the option. Translating it
        // earlier would make the table look for a text that is no key.
        option.groupKey = QString::fromLatin1(row.group);
        option.description = row.description;
        option.filter = QString::fromLatin1(row.filter);
        option.flags = row.flags;
        option.id = row.id;
        // Taken from the literal in the row, not from the variant, and therefore the same for both
        // tables.
        option.type = row.defaults.type;
        option.xmpForm = row.xmpForm;
        // The values travel next to the definition, since each table gets a different one. For
        // "rn_limit" these are 50 and 0, for "rotateangle" 0.0 twice.
        addToTables(std::move(option), row.defaults.value, row.defaults.zero);
    }
    // The pointer is null if no plugin groups are installed, and then the tables contain the
    // built-in options alone. The place matters: after the loop, so that the built-in options come
    // first, and before finalize(), so that the plugins can still register theirs.
    if (PluginOptionGroups::installed)
        PluginOptionGroups::installed->registerPluginOptions();

    // Finalize both tables, and only when the last option has been registered. Anything that adds
    // options belongs above this line.
    s_table->finalize();
    s_ZeroTable->finalize();
}
