#include "metadata/ExifList.h"

#include <QCoreApplication>

namespace {

struct Field
{
    int id;
    const char *name;
    QVariant value; ///< the default; its type is the field's
    unsigned flags;
    const char *group;
    QString displayName;
    QString description;
};

/// Every field of a file's metadata. Ids and names stand in catalogs: they stay as they are for ever.
struct FieldTable
{
    Q_DECLARE_TR_FUNCTIONS(QObject)

public:
    static QList<Field> fields();
};

}

[[maybe_unused]] static const char *const fieldGroups[] = {
    QT_TRANSLATE_NOOP("QObject", "EXIF"), QT_TRANSLATE_NOOP("QObject", "IPTC"), QT_TRANSLATE_NOOP("QObject", "GPS"),
};

static int optionTypeFor(const QVariant &value)
{
    switch (value.userType()) {
    case QMetaType::Int: return OptionTable::IntOption;
    case QMetaType::Double: return OptionTable::DoubleOption;
    case QMetaType::QString: return OptionTable::StringOption;
    default: return OptionTable::VariantOption;
    }
}

QList<Field> FieldTable::fields()
{
    const QVariant noVersion = ExifList::makeIntArrayFromString(QStringLiteral("0.0.0.2"), ".");
    const QVariant noMode = ExifList::makeIntArrayFromString(QStringLiteral("0"), ".");
    const QVariant threeZeros = QVariant::fromValue(float2Array(3, 1));
    return {
        {0, "TIFFTAG_MAKE", "", 0, "EXIF", tr("Make"), "tiff:Make"},
        {1, "TIFFTAG_MODEL", "", 0, "EXIF", tr("Model"), "tiff:Model"},
        {152, "EL_FILETYPE", "", 0, "EXIF", tr("File Type"), ""},
        {2, "TIFFTAG_IMAGEWIDTH", 0, 0, "EXIF", tr("Width"), "tiff:ImageWidth"},
        {3, "TIFFTAG_IMAGELENGTH", 0, 0, "EXIF", tr("Height"), "tiff:ImageLength"},
        {4, "TIFFTAG_DATETIME", "", 0, "EXIF", tr("Date Time"), "tiff:DateTime"},
        {5, "TIFFTAG_ORIGINALDATETIME", "", 0, "EXIF", tr("Original Date Time"), "exif:DateTimeOriginal"},
        {6, "TIFFTAG_DIGITZEDDATETIME", "", 0, "EXIF", tr("Digitized Date Time"), "exif:DateTimeDigitized"},
        {7, "TIFFTAG_COPYRIGHT", "", 0, "EXIF", tr("Copyright"), "tiff:Copyright"},
        {8, "TIFFTAG_IMAGEDESCRIPTION", "", 0, "EXIF", tr("Description"), "dc:description"},
        {9, "TIFFTAG_SOFTWARE", "", 0, "EXIF", tr("Software"), "tiff:Software"},
        {10, "TIFFTAG_FLASH", 0, 0, "EXIF", tr("Flash"), "exif:Flash"},
        {11, "TIFFTAG_RESOLUTIONUNIT", 2, 0, "EXIF", tr("Resolution Unit"), "tiff:ResolutionUnit"},
        {12, "TIFFTAG_ORIENTATION", 0, 0, "EXIF", tr("Orientation"), "tiff:Orientation"},
        {13, "TIFFTAG_XRESOLUTION", 150.0, 0, "EXIF", tr("X-Resolution"), "tiff:XResolution"},
        {136, "TIFFTAG_XRESOLUTIONRAT", "150/1", 0, "EXIF", tr("X-Resolution"), "tiff:XResolution"},
        {14, "TIFFTAG_YRESOLUTION", 150.0, 0, "EXIF", tr("Y-Resolution"), "tiff:YResolution"},
        {137, "TIFFTAG_YRESOLUTIONRAT", "150/1", 0, "EXIF", tr("Y-Resolution"), "tiff:YResolution"},
        {15, "TIFFTAG_EXPOSEURETIME", 0.0, 0, "EXIF", tr("Shutter Speed"), "exif:ExposureTime"},
        {138, "TIFFTAG_EXPOSEURETIMERAT", "", 0, "EXIF", tr("Shutter Speed"), "exif:ExposureTime"},
        {16, "TIFFTAG_SHUTTER", 0.0, 0, "EXIF", tr("Shutter Speed Value"), "exif:ShutterSpeedValue"},
        {139, "TIFFTAG_SHUTTERRAT", "", 0, "EXIF", tr("Shutter Speed Value"), "exif:ShutterSpeedValue"},
        {17, "TIFFTAG_FNUMBER", 0.0, 0, "EXIF", tr("Aperture"), "tiff:FNumber"},
        {140, "TIFFTAG_FNUMBERRAT", "", 0, "EXIF", tr("Aperture"), "tiff:FNumber"},
        {18, "TIFFTAG_APERTURE", 0.0, 0, "EXIF", tr("Aperture Value"), "exif:ApertureValue"},
        {141, "TIFFTAG_APERTURERAT", "", 0, "EXIF", tr("Aperture Value"), "exif:ApertureValue"},
        {19, "TIFFTAG_MAXAPERTURE", 0.0, 0, "EXIF", tr("Max Aperture"), "exif:MaxApertureValue"},
        {142, "TIFFTAG_MAXAPERTURERAT", "", 0, "EXIF", tr("Max Aperture Value"), "exif:MaxApertureValue"},
        {20, "TIFFTAG_EXPOSUREBIAS", 0.0, 0, "EXIF", tr("Exposure Bias"), "exif:ExposureBiasValue"},
        {143, "TIFFTAG_EXPOSUREBIASRAT", "", 0, "EXIF", tr("Exposure Bias"), "exif:ExposureBiasValue"},
        {21, "TIFFTAG_FOCALLENGTH", 0.0, 0, "EXIF", tr("Focal Length"), "exif:FocalLength"},
        {144, "TIFFTAG_FOCALLENGTHRAT", "", 0, "EXIF", tr("Focal Length"), "exif:FocalLength"},
        {22, "TIFFTAG_EXPOSUREINDEX", 0, 0, "EXIF", tr("Exposure Index"), "exif:ExposureIndex"},
        {23, "TIFFTAG_LIGHT", 0, 0, "EXIF", tr("Light Source"), "exif:LightSource"},
        {24, "TIFFTAG_BRIGHTNESS", 0.0, 0, "EXIF", tr("Brightness Value"), "exif:BrightnessValue"},
        {145, "TIFFTAG_BRIGHTNESSRAT", "", 0, "EXIF", tr("Brightness Value"), "exif:BrightnessValue"},
        {25, "TIFFTAG_SENSEMETHOD", 0, 0, "EXIF", tr("Sense Method"), "exif:SensingMethod"},
        {26, "TIFFTAG_SCENETYPE", 0, 0, "EXIF", tr("Scene Type"), "exif:SceneType"},
        {157, "TIFFTAG_SCENECAPTURETYPE", 0, 0, "EXIF", tr("Scene Capture Type"), "exif:SceneCaptureType"},
        {27, "TIFFTAG_EXPMODE", 0, 0, "EXIF", tr("Exposure Mode"), "exif:ExposureMode"},
        {28, "TIFFTAG_WBMODE", 0, 0, "EXIF", tr("White Balance"), "exif:WhiteBalance"},
        {29, "TIFFTAG_FL35", 0, 0, "EXIF", tr("35 mm Focal Length"), "exif:FocalLengthIn35mmFilm"},
        {30, "TIFFTAG_CAPT", 0, 0, "EXIF", tr("Scene Type"), "exif:SceneCaptureType"},
        {31, "TIFFTAG_CONT", 0, 0, "EXIF", tr("Contrast"), "exif:Contrast"},
        {32, "TIFFTAG_SAT", 0, 0, "EXIF", tr("Saturation"), "exif:Saturation"},
        {33, "TIFFTAG_DIST", 0, 0, "EXIF", tr("Subject Distance"), "exif:SubjectDistanceRange"},
        {34, "TIFFTAG_AFMODE", "", 0, "", "TIFFTAG_AFMODE", tr("AF Mode")},
        {35, "TIFFTAG_EXPOSUREPROGRAM", 0, 0, "EXIF", tr("Exposure Mode"), "exif:ExposureProgram"},
        {36, "TIFFTAG_FLASHMODE", "", 0, "", "TIFFTAG_FLASHMODE", tr("Flash Mode")},
        {37, "TIFFTAG_MACRO", "", 0, "", "TIFFTAG_MACRO", tr("Macro")},
        {38, "TIFFTAG_METERINGMODE", 0, 0, "EXIF", tr("Metering Mode"), "exif:MeteringMode"},
        {39, "TIFFTAG_NSHARP", "", 0, "", "TIFFTAG_NSHARP", tr("Sharpening")},
        {40, "TIFFTAG_OCONTRAST", "", 0, "", "TIFFTAG_OCONTRAST", tr("Contrast")},
        {41, "TIFFTAG_SATURATION", "", 0, "", "TIFFTAG_SATURATION", tr("Saturation")},
        {43, "TIFFTAG_COLORMODE", "", 0, "", "TIFFTAG_COLORMODE", tr("Color Mode")},
        {45, "TIFFTAG_FLASHTYPE", "", 0, "", "TIFFTAG_FLASHTYPE", tr("Flash Type")},
        {46, "TIFFTAG_FOCALMAX", 0.0, 0, "", "TIFFTAG_FOCALMAX", tr("Max Focal Length")},
        {47, "TIFFTAG_FOCALMIN", 0.0, 0, "", "TIFFTAG_FOCALMIN", tr("Min Focal Length")},
        {48, "TIFFTAG_ISO", 0, 0, "EXIF", tr("ISO Rating"), "exif:ISOSpeedRating"},
        {49, "TIFFTAG_LENS", "", 0, "", "TIFFTAG_LENS", tr("Lens")},
        {154, "EL_TIFFTAG_LENSID", "", 0, "", "EL_TIFFTAG_LENSID", tr("Lens ID")},
        {50, "TIFFTAG_NWBMODE", "", 0, "", "TIFFTAG_NWBMODE", tr("White Balance Mode")},
        {51, "TIFFTAG_TONE", "", 0, "", "TIFFTAG_TONE", tr("Tone")},
        {52, "TIFFTAG_SHARP", 0, 0, "EXIF", tr("Sharpening"), "exif:Sharpness"},
        {93, "TIFFTAG_FOCALUNIT", 0, 0, "EXIF", tr("Focal Length Unit"), "exif:FocalPlaneResolutionUnit"},
        {94, "TIFFTAG_FOCALX", 0.0, 0, "EXIF", tr("Focal X Res"), "exif:FocalPlaneXResolution"},
        {146, "TIFFTAG_FOCALXRAT", "", 0, "EXIF", tr("Focal X Res Rational"), "exif:FocalPlaneXResolution"},
        {95, "TIFFTAG_FOCALY", 0.0, 0, "EXIF", tr("Focal Y Res"), "exif:FocalPlaneYResolution"},
        {147, "TIFFTAG_FOCALYRAT", "", 0, "EXIF", tr("Focal Y Res Rational"), "exif:FocalPlaneYResolution"},
        {96, "TIFFTAG_JPEGIFOFFSET", 0, 0, "", "TIFFTAG_JPEGIFOFFSET", tr("Jpeg Offset")},
        {97, "TIFFTAG_JPEGIFBYTECOUNT", 0, 0, "", "TIFFTAG_JPEGIFBYTECOUNT", tr("Jpeg Length")},
        {134, "TIFFTAG_BITSPERSAMPLE", 0, 0, "EXIF", tr("Bit Depth"), "exif:BitSPerSample"},
        {135, "TIFFTAG_COMPRESSION", 0, 0, "EXIF", tr("Compression"), "exif:Compression"},
        {53, "Date", "", 0x2804, "IPTC", "Date Created", "photoshop:DateCreated"},
        {54, "Time", "", 0x2804, "IPTC", "Time Created", "photoshop:TimeCreated"},
        {155, "DigitizedDate", "", 0x2804, "IPTC", "Digitized Date", "Date Digitized"},
        {156, "DigitizedTime", "", 0x2804, "IPTC", "Digitized Time", "Time Digitized"},
        {55, "title", "", 0x2804, "IPTC", "Title", "dc:title"},
        {56, "Priority", 1, 0x2804, "IPTC", "Priority", "photoshop:Urgency"},
        {57, "Category", "", 0x2804, "IPTC", "Category", "photoshop:Category"},
        {58, "SupplementalCategory", "", 0x2804, "IPTC", "Supplemental Category", "photoshop:SupplementalCategory"},
        {59, "creator", "", 0x2804, "IPTC", "Creator", "dc:creator"},
        {60, "AuthorsPosition", "", 0x2804, "IPTC", "Authors Position", "photoshop:AuthorsPosition"},
        {61, "rights", "", 0x2804, "IPTC", "Rights", "dc:rights"},
        {62, "Credit", "", 0x2804, "IPTC", "Credit", "photoshop:Credit"},
        {63, "description", "", 0x2804, "IPTC", "Description", "dc:description"},
        {64, "CaptionWriter", "", 0x2804, "IPTC", "Caption Writer", "photoshop:CaptionWriter"},
        {65, "City", "", 0x2804, "IPTC", "City", "photoshop:City"},
        {66, "State", "", 0x2804, "IPTC", "State", "photoshop:State"},
        {67, "Country", "", 0x2804, "IPTC", "Country", "photoshop:Country"},
        {68, "CountryCode", "", 0x2804, "IPTC", "Country Code", "Iptc4xmpCore:CountryCode"},
        {69, "Headline", "", 0x2804, "IPTC", "Headline", "photoshop:Headline"},
        {70, "Instructions", "", 0x2804, "IPTC", "Instructions", "photoshop:Instructions"},
        {71, "TransmissionReference", "", 0x2804, "IPTC", "Transmission Reference", "photoshop:TransmissionReference"},
        {72, "Source", "", 0x2804, "IPTC", "Source", "photoshop:Source"},
        {73, "subject", "", 0x2804, "IPTC", "Subject", "dc:subject"},
        {76, "CiAdrCity", "", 0x2804, "IPTC", "Photographer's Address: City", "Iptc4xmpCore:CiAdrCity"},
        {77, "CiAdrCtry", "", 0x2804, "IPTC", "Photographer's Address: Country", "Iptc4xmpCore:CiAdrCtry"},
        {78, "CiAdrExtadr", "", 0x2804, "IPTC", "Photographer's Address: Address 2", "Iptc4xmpCore:CiAdrExtadr"},
        {79, "CiAdrPcode", "", 0x2804, "IPTC", "Photographer's Address: Address", "Iptc4xmpCore:CiAdrPcode"},
        {80, "CiAdrRegion", "", 0x2804, "IPTC", "Photographer's Address: Region", "Iptc4xmpCore:CiAdrRegion"},
        {81, "CiEmailWork", "", 0x2804, "IPTC", "Photographer's Contact: Email", "Iptc4xmpCore:CiEmailWork"},
        {82, "CiTelWork", "", 0x2804, "IPTC", "Photographer's Contact: Phone", "Iptc4xmpCore:CiTelWork"},
        {83, "CiUrlWork", "", 0x2804, "IPTC", "Photographer's Contact: Website", "Iptc4xmpCore:CiUrlWork"},
        {84, "UsageTerms", "", 0x2804, "IPTC", "Usage Terms", "xmpRights:UsageTerms"},
        {85, "Location", "", 0x2804, "IPTC", "Location", "Iptc4xmpCore:Location"},
        {86, "SubjectCode", "", 0x2804, "IPTC", "Subject Code", "Iptc4xmpCore:SubjectCode"},
        {87, "Scene", "", 0x2804, "IPTC", "Scene", "Iptc4xmpCore:Scene"},
        {75, "IntellectualGenre", "", 0x2804, "IPTC", "Intellectual Genre", "Iptc4xmpCore:IntellectualGenre"},
        {88, "CFAPatternColumns", 0, 0, "EXIF", "CFA Pattern Columns Dimension", "exif:CFAPatternColumns"},
        {89, "CFAPatternRows", 0, 0, "EXIF", "CFA Pattern Rows Dimension", "exif:CFAPatternRows"},
        {90, "CFAPatternValues", "", 0, "EXIF", "CFA Pattern Values (tiff/ep)", "exif:CFAPatternValues"},
        {91, "CFAPattern", "", 0, "EXIF", "CFA Pattern (exif)", "exif:CFAPattern"},
        {98, "TIFFTAG_SUBSECTIME", "000", 0, "EXIF", tr("Sub Second Time"), "exif:SubSecTime"},
        {99, "TIFFTAG_SUBSECTIMEORIGINAL", "000", 0, "EXIF", tr("Sub Second Time Original"), "exif:SubSecTimeOriginal"},
        {131, "TIFFTAG_SUBSECTIMEDIGITIZED", "000", 0, "EXIF", tr("Sub Second Time Digitized"),
         "exif:SubSecTimeDigitized"},
        {132, "TIFFTAG_EWIDTH", 0, 0, "", "TIFFTAG_EWIDTH", tr("EXIF Width")},
        {133, "TIFFTAG_EHEIGHT", 0, 0, "", "TIFFTAG_EHEIGHT", tr("EXIF Height")},
        {100, "GPSVersionID", noVersion, 0, "GPS", tr("GPS Version"), "exif:GPSVersionID"},
        {101, "GPSLatitudeRef", " ", 0, "GPS", tr("GPS Latitude Ref"), "exif:GPSLatitudeRef"},
        {102, "GPSLatitude", threeZeros, 0, "GPS", tr("GPS Latitude"), "exif:GPSLatitude"},
        {148, "GPSLatitudeRAT", "", 0, "GPS", tr("GPS Latitude"), "exif:GPSLatitude"},
        {103, "GPSLongitudeRef", " ", 0, "GPS", tr("GPS Longitude Ref"), "exif:GPSLongitudeRef"},
        {104, "GPSLongitude", threeZeros, 0, "GPS", tr("GPS Longitude"), "exif:GPSLongitude"},
        {149, "GPSLongitudeRAT", "", 0, "GPS", tr("GPS Longitude"), "exif:GPSLongitude"},
        {105, "GPSAltitudeRef", 0, 0, "GPS", tr("GPS Altitude Ref"), "exif:GPSAltitudeRef"},
        {106, "GPSAltitude", threeZeros, 0, "GPS", tr("GPS Altitude"), "exif:GPSAltitude"},
        {150, "GPSAltitudeRAT", "", 0, "GPS", tr("GPS Altitude"), "exif:GPSAltitude"},
        {107, "GPSTimeStamp", "", 0, "GPS", tr("GPS Time"), tr("GPS Timestamp from EXIF")},
        {108, "GPSSatellites", "", 0, "GPS", tr("GPS Satellites"), "exif:GPSSatellites"},
        {109, "GPSStatus", " ", 0, "GPS", tr("GPS Status"), "exif:GPSStatus"},
        {110, "GPSMeasureMode", noMode, 0, "GPS", tr("GPS Measure Mode"), "exif:GPSMeasureMode"},
        {129, "GPSDateStamp", "", 0, "GPS", tr("GPS Date"), tr("GPS Date")},
        {118, "GPSMapDatum", "", 0, "GPS", tr("GPS Geodetic Survey Data"), "exif:GPSMapDatum"},
        {128, "GPSAreaInformation", "", 0, "GPS", tr("Name of the GPS Area"), "exif:GPSAreaInformation"},
        {127, "GPSProcessingMethod", "", 0, "GPS", tr("Name of the method used for detecting location"),
         "exif:GPSProcessingMethod"},
    };
}

OptionTable *ExifList::s_table = nullptr;

void ExifList::buildFactoryDefaults()
{
    s_table = new OptionTable;
    for (const Field &field : FieldTable::fields()) {
        OptionDefinition definition;
        definition.name = QString::fromLatin1(field.name);
        definition.displayName = field.displayName;
        definition.groupKey = QString::fromLatin1(field.group);
        definition.description = field.description;
        definition.flags = field.flags;
        definition.id = field.id;
        definition.type = optionTypeFor(field.value);
        definition.defaultValue = field.value;
        s_table->add(std::move(definition));
    }
    s_table->finalize();
}

int ExifList::exifIdFromName(const QString &name)
{
    return s_table ? s_table->idFromName(name, 0) : -1;
}

QVariant ExifList::makeIntArrayFromString(const QString &text, const char *separator)
{
    const QStringList parts = text.split(QLatin1String(separator));
    int2Array array(int(parts.size()), 1);
    for (int row = 0; row < parts.size(); ++row)
        array.set(0, row, quint16(parts[row].toInt()));
    return QVariant::fromValue(array);
}

const char *const ExifList::metadataNames[] = {
    "TIFFTAG_MAKE", "TIFFTAG_MODEL", "EL_FILETYPE", "TIFFTAG_IMAGEWIDTH", "TIFFTAG_IMAGELENGTH",
    "TIFFTAG_EXPOSUREPROGRAM", "TIFFTAG_METERINGMODE", "TIFFTAG_LIGHT", "TIFFTAG_FOCALUNIT", "TIFFTAG_EXPMODE",
    "TIFFTAG_WBMODE", "TIFFTAG_FL35", "TIFFTAG_CAPT", "TIFFTAG_CONT", "TIFFTAG_SAT", "TIFFTAG_SHARP",
    "TIFFTAG_DIST", "TIFFTAG_ISO", "TIFFTAG_FLASH", "TIFFTAG_MAXAPERTURE", "TIFFTAG_APERTURE",
    "TIFFTAG_SHUTTERRAT", "TIFFTAG_BRIGHTNESSRAT", "TIFFTAG_FNUMBER", "TIFFTAG_EXPOSUREBIASRAT",
    "TIFFTAG_FOCALLENGTH", "TIFFTAG_XRESOLUTIONRAT", "TIFFTAG_YRESOLUTIONRAT", "TIFFTAG_RESOLUTIONUNIT",
    "TIFFTAG_ORIENTATION", "TIFFTAG_EXPOSEURETIME", "TIFFTAG_BITSPERSAMPLE", "TIFFTAG_SOFTWARE", nullptr
};
