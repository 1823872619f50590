/*
 * Defines which metadata fields the program knows, with their names, labels, groups, types and
 * default values. ExifList::buildFactoryDefaults() takes the rows of FieldTable in order, puts
 * their definitions into the shared table s_table and then finalizes it. Lookups by name, here and
 * in IptcDataDisplay, read that table, so it has to be built before they can find anything.
 * metadataNames is a separate, shorter list that decides which of these fields are offered for
 * display as fields of the file. A small parser for number lists supplies the default of the GPS
 * version.
 */
#include "metadata/ExifList.h"

#include <QCoreApplication>

namespace {

/// All fields, in the order in which lists show them.
struct FieldTable
{
    // Gives this plain struct a static tr() that looks texts up in the context "QObject". Another
    // context here would cut the labels below off from their translations. The macro ends with
    // private access, so "public:" has to follow it.
    Q_DECLARE_TR_FUNCTIONS(QObject)

public:
    // One line of the table. The constructor isn't explicit, so rows() can write each field as a
    // plain braced list: field, default value, flags, group, label, description.
    struct Row
    {
        // T comes from the field alone, and the default is converted to it before it goes into the
        // QVariant. So "" for a text field is stored as a QString and not as a character pointer,
        // and the type from typeOf<T> fits the default. The group stays empty here. Only its
        // untranslated key is set, which code can compare in every language, as
        // IptcDataDisplay::getControlType() does with "GPS".
        template<class T, ValueOfOption<T> V>
        Row(const ExifField<T> &field, const V &value, unsigned flags, const char *group, const QString &displayName, const QString &description)
            : definition{.name = QLatin1String(field.name), .displayName = displayName, .group = {}, .groupKey = QLatin1String(group),
                         .description = description, .filter = {}, .flags = flags, .id = field.id, .type = ExifList::typeOf<T>,
                         .defaultValue = QVariant::fromValue(T(value)), .browsePath = {}, .browseType = {}}
        {
        }

        // The finished entry, which buildFactoryDefaults() hands to the option table. The rest of
        // the row exists only to build it.
        OptionDefinition definition;
    };
    // Builds the list anew at each call, with labels in the language of that moment. A translator
    // that is installed later doesn't change rows that were made before.
    static QList<Row> rows();
};

}

// Nothing reads this array. It marks the group keys for lupdate, which wouldn't find them in the
// rows, where they are plain literals without tr(). A new group needs an entry here to get into
// the translation files.
[[maybe_unused]] static const char *const fieldGroups[] = {
    QT_TRANSLATE_NOOP("QObject", "EXIF"), QT_TRANSLATE_NOOP("QObject", "IPTC"), QT_TRANSLATE_NOOP("QObject", "GPS"),
};

// The order of the rows matters, because lists show the fields in it. Fields with fractions have
// two rows with the same description: one for the number and one, from the field's "exact" member,
// for the text of the fraction. Their defaults must agree, as 150.0 and "150/1" do for the
// resolution. Keep such pairs together when you add or move a field.
QList<FieldTable::Row> FieldTable::rows()
{
    // The parser returns a QVariant, but a row needs a value that converts to the field's own
    // type, so the array is taken out again here.
    const auto noVersion = ExifList::makeIntArrayFromString(QStringLiteral("0.0.0.2"), ".").value<int2Array>();
    // One row and one column. The element isn't set here, so the default value is what the array's
    // constructor leaves in it.
    const int2Array noMode(1, 1);
    // Three rows in one column, as EXIF stores a latitude or longitude as degrees, minutes and
    // seconds. These elements, too, keep the values from the constructor.
    const float2Array threeZeros(3, 1);
    // Labels in tr() follow the user's language, while those given as plain literals, such as the
    // IPTC ones, are the same in every language. Several rows with an empty group use the field's
    // internal name as the label and have the readable text as the description.
    return {
        {ExifFields::make, "", 0, "EXIF", tr("Make"), "tiff:Make"},
        {ExifFields::model, "", 0, "EXIF", tr("Model"), "tiff:Model"},
        {ExifFields::fileType, "", 0, "EXIF", tr("File Type"), ""},
        {ExifFields::pixelCheck, "", 0, "", ExifFields::pixelCheck.name, ExifFields::pixelCheck.name},
        {ExifFields::imageWidth, 0, 0, "EXIF", tr("Width"), "tiff:ImageWidth"},
        {ExifFields::imageLength, 0, 0, "EXIF", tr("Height"), "tiff:ImageLength"},
        {ExifFields::dateTime, "", 0, "EXIF", tr("Date Time"), "tiff:DateTime"},
        {ExifFields::originalDateTime, "", 0, "EXIF", tr("Original Date Time"), "exif:DateTimeOriginal"},
        {ExifFields::digitizedDateTime, "", 0, "EXIF", tr("Digitized Date Time"), "exif:DateTimeDigitized"},
        {ExifFields::copyright, "", 0, "EXIF", tr("Copyright"), "tiff:Copyright"},
        {ExifFields::imageDescription, "", 0, "EXIF", tr("Description"), "dc:description"},
        {ExifFields::software, "", 0, "EXIF", tr("Software"), "tiff:Software"},
        {ExifFields::flash, 0, 0, "EXIF", tr("Flash"), "exif:Flash"},
        {ExifFields::resolutionUnit, 2, 0, "EXIF", tr("Resolution Unit"), "tiff:ResolutionUnit"},
        {ExifFields::orientation, 0, 0, "EXIF", tr("Orientation"), "tiff:Orientation"},
        {ExifFields::xResolution, 150.0, 0, "EXIF", tr("X-Resolution"), "tiff:XResolution"},
        {ExifFields::xResolution.exact, "150/1", 0, "EXIF", tr("X-Resolution"), "tiff:XResolution"},
        {ExifFields::yResolution, 150.0, 0, "EXIF", tr("Y-Resolution"), "tiff:YResolution"},
        {ExifFields::yResolution.exact, "150/1", 0, "EXIF", tr("Y-Resolution"), "tiff:YResolution"},
        {ExifFields::exposureTime, 0.0, 0, "EXIF", tr("Shutter Speed"), "exif:ExposureTime"},
        {ExifFields::exposureTime.exact, "", 0, "EXIF", tr("Shutter Speed"), "exif:ExposureTime"},
        {ExifFields::shutter, 0.0, 0, "EXIF", tr("Shutter Speed Value"), "exif:ShutterSpeedValue"},
        {ExifFields::shutter.exact, "", 0, "EXIF", tr("Shutter Speed Value"), "exif:ShutterSpeedValue"},
        {ExifFields::fNumber, 0.0, 0, "EXIF", tr("Aperture"), "tiff:FNumber"},
        {ExifFields::fNumber.exact, "", 0, "EXIF", tr("Aperture"), "tiff:FNumber"},
        {ExifFields::aperture, 0.0, 0, "EXIF", tr("Aperture Value"), "exif:ApertureValue"},
        {ExifFields::aperture.exact, "", 0, "EXIF", tr("Aperture Value"), "exif:ApertureValue"},
        {ExifFields::maxAperture, 0.0, 0, "EXIF", tr("Max Aperture"), "exif:MaxApertureValue"},
        {ExifFields::maxAperture.exact, "", 0, "EXIF", tr("Max Aperture Value"), "exif:MaxApertureValue"},
        {ExifFields::exposureBias, 0.0, 0, "EXIF", tr("Exposure Bias"), "exif:ExposureBiasValue"},
        {ExifFields::exposureBias.exact, "", 0, "EXIF", tr("Exposure Bias"), "exif:ExposureBiasValue"},
        {ExifFields::focalLength, 0.0, 0, "EXIF", tr("Focal Length"), "exif:FocalLength"},
        {ExifFields::focalLength.exact, "", 0, "EXIF", tr("Focal Length"), "exif:FocalLength"},
        {ExifFields::exposureIndex, 0, 0, "EXIF", tr("Exposure Index"), "exif:ExposureIndex"},
        {ExifFields::light, 0, 0, "EXIF", tr("Light Source"), "exif:LightSource"},
        {ExifFields::brightness, 0.0, 0, "EXIF", tr("Brightness Value"), "exif:BrightnessValue"},
        {ExifFields::brightness.exact, "", 0, "EXIF", tr("Brightness Value"), "exif:BrightnessValue"},
        {ExifFields::senseMethod, 0, 0, "EXIF", tr("Sense Method"), "exif:SensingMethod"},
        {ExifFields::sceneType, 0, 0, "EXIF", tr("Scene Type"), "exif:SceneType"},
        {ExifFields::sceneCaptureType, 0, 0, "EXIF", tr("Scene Capture Type"), "exif:SceneCaptureType"},
        {ExifFields::expMode, 0, 0, "EXIF", tr("Exposure Mode"), "exif:ExposureMode"},
        {ExifFields::wbMode, 0, 0, "EXIF", tr("White Balance"), "exif:WhiteBalance"},
        {ExifFields::fl35, 0, 0, "EXIF", tr("35 mm Focal Length"), "exif:FocalLengthIn35mmFilm"},
        {ExifFields::capt, 0, 0, "EXIF", tr("Scene Type"), "exif:SceneCaptureType"},
        {ExifFields::cont, 0, 0, "EXIF", tr("Contrast"), "exif:Contrast"},
        {ExifFields::sat, 0, 0, "EXIF", tr("Saturation"), "exif:Saturation"},
        {ExifFields::dist, 0, 0, "EXIF", tr("Subject Distance"), "exif:SubjectDistanceRange"},
        {ExifFields::afMode, "", 0, "", ExifFields::afMode.name, tr("AF Mode")},
        {ExifFields::exposureProgram, 0, 0, "EXIF", tr("Exposure Program"), "exif:ExposureProgram"},
        {ExifFields::flashMode, "", 0, "", ExifFields::flashMode.name, tr("Flash Mode")},
        {ExifFields::macro, "", 0, "", ExifFields::macro.name, tr("Macro")},
        {ExifFields::meteringMode, 0, 0, "EXIF", tr("Metering Mode"), "exif:MeteringMode"},
        {ExifFields::nSharp, "", 0, "", ExifFields::nSharp.name, tr("Sharpening")},
        {ExifFields::oContrast, "", 0, "", ExifFields::oContrast.name, tr("Contrast")},
        {ExifFields::saturation, "", 0, "", ExifFields::saturation.name, tr("Saturation")},
        {ExifFields::colorMode, "", 0, "", ExifFields::colorMode.name, tr("Color Mode")},
        {ExifFields::flashType, "", 0, "", ExifFields::flashType.name, tr("Flash Type")},
        {ExifFields::focalMax, 0.0, 0, "", ExifFields::focalMax.name, tr("Max Focal Length")},
        {ExifFields::focalMin, 0.0, 0, "", ExifFields::focalMin.name, tr("Min Focal Length")},
        {ExifFields::iso, 0, 0, "EXIF", tr("ISO Rating"), "exif:ISOSpeedRating"},
        {ExifFields::lens, "", 0, "", ExifFields::lens.name, tr("Lens")},
        {ExifFields::lensId, "", 0, "", ExifFields::lensId.name, tr("Lens ID")},
        {ExifFields::lensOfPacket, "", 0, "", ExifFields::lensOfPacket.name, tr("Lens")},
        {ExifFields::nWbMode, "", 0, "", ExifFields::nWbMode.name, tr("White Balance Mode")},
        {ExifFields::tone, "", 0, "", ExifFields::tone.name, tr("Tone")},
        {ExifFields::sharp, 0, 0, "EXIF", tr("Sharpening"), "exif:Sharpness"},
        {ExifFields::focalUnit, 0, 0, "EXIF", tr("Focal Length Unit"), "exif:FocalPlaneResolutionUnit"},
        {ExifFields::focalX, 0.0, 0, "EXIF", tr("Focal X Res"), "exif:FocalPlaneXResolution"},
        {ExifFields::focalX.exact, "", 0, "EXIF", tr("Focal X Res Rational"), "exif:FocalPlaneXResolution"},
        {ExifFields::focalY, 0.0, 0, "EXIF", tr("Focal Y Res"), "exif:FocalPlaneYResolution"},
        {ExifFields::focalY.exact, "", 0, "EXIF", tr("Focal Y Res Rational"), "exif:FocalPlaneYResolution"},
        {ExifFields::jpegIfOffset, 0, 0, "", ExifFields::jpegIfOffset.name, tr("Jpeg Offset")},
        {ExifFields::jpegIfByteCount, 0, 0, "", ExifFields::jpegIfByteCount.name, tr("Jpeg Length")},
        {ExifFields::bitsPerSample, 0, 0, "EXIF", tr("Bit Depth"), "exif:BitSPerSample"},
        {ExifFields::compression, 0, 0, "EXIF", tr("Compression"), "exif:Compression"},
        {ExifFields::Date, "", 0x2804, "IPTC", "Date Created", "photoshop:DateCreated"},
        {ExifFields::Time, "", 0x2804, "IPTC", "Time Created", "photoshop:TimeCreated"},
        {ExifFields::DigitizedDate, "", 0x2804, "IPTC", "Digitized Date", "Date Digitized"},
        {ExifFields::DigitizedTime, "", 0x2804, "IPTC", "Digitized Time", "Time Digitized"},
        {ExifFields::title, "", 0x2804, "IPTC", "Title", "dc:title"},
        {ExifFields::Priority, 1, 0x2804, "IPTC", "Priority", "photoshop:Urgency"},
        {ExifFields::Category, "", 0x2804, "IPTC", "Category", "photoshop:Category"},
        {ExifFields::SupplementalCategory, "", 0x2804, "IPTC", "Supplemental Category", "photoshop:SupplementalCategory"},
        {ExifFields::creator, "", 0x2804, "IPTC", "Creator", "dc:creator"},
        {ExifFields::AuthorsPosition, "", 0x2804, "IPTC", "Authors Position", "photoshop:AuthorsPosition"},
        {ExifFields::rights, "", 0x2804, "IPTC", "Rights", "dc:rights"},
        {ExifFields::Credit, "", 0x2804, "IPTC", "Credit", "photoshop:Credit"},
        {ExifFields::description, "", 0x2804, "IPTC", "Description", "dc:description"},
        {ExifFields::CaptionWriter, "", 0x2804, "IPTC", "Caption Writer", "photoshop:CaptionWriter"},
        {ExifFields::City, "", 0x2804, "IPTC", "City", "photoshop:City"},
        {ExifFields::State, "", 0x2804, "IPTC", "State", "photoshop:State"},
        {ExifFields::Country, "", 0x2804, "IPTC", "Country", "photoshop:Country"},
        {ExifFields::CountryCode, "", 0x2804, "IPTC", "Country Code", "Iptc4xmpCore:CountryCode"},
        {ExifFields::Headline, "", 0x2804, "IPTC", "Headline", "photoshop:Headline"},
        {ExifFields::Instructions, "", 0x2804, "IPTC", "Instructions", "photoshop:Instructions"},
        {ExifFields::TransmissionReference, "", 0x2804, "IPTC", "Transmission Reference", "photoshop:TransmissionReference"},
        {ExifFields::Source, "", 0x2804, "IPTC", "Source", "photoshop:Source"},
        {ExifFields::subject, "", 0x2804, "IPTC", "Subject", "dc:subject"},
        {ExifFields::CiAdrCity, "", 0x2804, "IPTC", "Photographer's Address: City", "Iptc4xmpCore:CiAdrCity"},
        {ExifFields::CiAdrCtry, "", 0x2804, "IPTC", "Photographer's Address: Country", "Iptc4xmpCore:CiAdrCtry"},
        {ExifFields::CiAdrExtadr, "", 0x2804, "IPTC", "Photographer's Address: Address 2", "Iptc4xmpCore:CiAdrExtadr"},
        {ExifFields::CiAdrPcode, "", 0x2804, "IPTC", "Photographer's Address: Address", "Iptc4xmpCore:CiAdrPcode"},
        {ExifFields::CiAdrRegion, "", 0x2804, "IPTC", "Photographer's Address: Region", "Iptc4xmpCore:CiAdrRegion"},
        {ExifFields::CiEmailWork, "", 0x2804, "IPTC", "Photographer's Contact: Email", "Iptc4xmpCore:CiEmailWork"},
        {ExifFields::CiTelWork, "", 0x2804, "IPTC", "Photographer's Contact: Phone", "Iptc4xmpCore:CiTelWork"},
        {ExifFields::CiUrlWork, "", 0x2804, "IPTC", "Photographer's Contact: Website", "Iptc4xmpCore:CiUrlWork"},
        {ExifFields::UsageTerms, "", 0x2804, "IPTC", "Usage Terms", "xmpRights:UsageTerms"},
        {ExifFields::Location, "", 0x2804, "IPTC", "Location", "Iptc4xmpCore:Location"},
        {ExifFields::SubjectCode, "", 0x2804, "IPTC", "Subject Code", "Iptc4xmpCore:SubjectCode"},
        {ExifFields::Scene, "", 0x2804, "IPTC", "Scene", "Iptc4xmpCore:Scene"},
        {ExifFields::IntellectualGenre, "", 0x2804, "IPTC", "Intellectual Genre", "Iptc4xmpCore:IntellectualGenre"},
        {ExifFields::CFAPatternColumns, 0, 0, "EXIF", "CFA Pattern Columns Dimension", "exif:CFAPatternColumns"},
        {ExifFields::CFAPatternRows, 0, 0, "EXIF", "CFA Pattern Rows Dimension", "exif:CFAPatternRows"},
        {ExifFields::CFAPatternValues, "", 0, "EXIF", "CFA Pattern Values (tiff/ep)", "exif:CFAPatternValues"},
        {ExifFields::CFAPattern, "", 0, "EXIF", "CFA Pattern (exif)", "exif:CFAPattern"},
        {ExifFields::subSecTime, "000", 0, "EXIF", tr("Sub Second Time"), "exif:SubSecTime"},
        {ExifFields::subSecTimeOriginal, "000", 0, "EXIF", tr("Sub Second Time Original"), "exif:SubSecTimeOriginal"},
        {ExifFields::subSecTimeDigitized, "000", 0, "EXIF", tr("Sub Second Time Digitized"),
         "exif:SubSecTimeDigitized"},
        {ExifFields::eWidth, 0, 0, "", ExifFields::eWidth.name, tr("EXIF Width")},
        {ExifFields::eHeight, 0, 0, "", ExifFields::eHeight.name, tr("EXIF Height")},
        {ExifFields::GPSVersionID, noVersion, 0, "GPS", tr("GPS Version"), "exif:GPSVersionID"},
        {ExifFields::GPSLatitudeRef, " ", 0, "GPS", tr("GPS Latitude Ref"), "exif:GPSLatitudeRef"},
        {ExifFields::GPSLatitude, threeZeros, 0, "GPS", tr("GPS Latitude"), "exif:GPSLatitude"},
        {ExifFields::GPSLatitude.exact, "", 0, "GPS", tr("GPS Latitude"), "exif:GPSLatitude"},
        {ExifFields::GPSLongitudeRef, " ", 0, "GPS", tr("GPS Longitude Ref"), "exif:GPSLongitudeRef"},
        {ExifFields::GPSLongitude, threeZeros, 0, "GPS", tr("GPS Longitude"), "exif:GPSLongitude"},
        {ExifFields::GPSLongitude.exact, "", 0, "GPS", tr("GPS Longitude"), "exif:GPSLongitude"},
        {ExifFields::GPSAltitudeRef, 0, 0, "GPS", tr("GPS Altitude Ref"), "exif:GPSAltitudeRef"},
        {ExifFields::GPSAltitude, threeZeros, 0, "GPS", tr("GPS Altitude"), "exif:GPSAltitude"},
        {ExifFields::GPSAltitude.exact, "", 0, "GPS", tr("GPS Altitude"), "exif:GPSAltitude"},
        {ExifFields::GPSTimeStamp, "", 0, "GPS", tr("GPS Time"), tr("GPS Timestamp from EXIF")},
        {ExifFields::GPSSatellites, "", 0, "GPS", tr("GPS Satellites"), "exif:GPSSatellites"},
        {ExifFields::GPSStatus, " ", 0, "GPS", tr("GPS Status"), "exif:GPSStatus"},
        {ExifFields::GPSMeasureMode, noMode, 0, "GPS", tr("GPS Measure Mode"), "exif:GPSMeasureMode"},
        {ExifFields::GPSDateStamp, "", 0, "GPS", tr("GPS Date"), tr("GPS Date")},
        {ExifFields::GPSMapDatum, "", 0, "GPS", tr("GPS Geodetic Survey Data"), "exif:GPSMapDatum"},
        {ExifFields::GPSAreaInformation, "", 0, "GPS", tr("Name of the GPS Area"), "exif:GPSAreaInformation"},
        {ExifFields::GPSProcessingMethod, "", 0, "GPS", tr("Name of the method used for detecting location"),
         "exif:GPSProcessingMethod"},
    };
}

// Shared by all ExifList objects and null until buildFactoryDefaults() has run. exifIdFromName()
// copes with null, but IptcDataDisplay::definitionOf() dereferences the pointer for fields of the
// file, so the table must exist before any such field is displayed.
OptionTable *ExifList::s_table = nullptr;

// Call this once, after the translators are installed and before other code looks up fields. Each
// call allocates a new table and only replaces the pointer, so definitions that somebody got from
// an earlier table don't belong to the new one.
void ExifList::buildFactoryDefaults()
{
    // The pointer is set before the table has any rows. Until this method returns, a lookup from
    // another thread would see an unfinished table.
    s_table = new OptionTable;
    // The temporary list lives until the loop ends. Rows are added in list order, which carries
    // the display order over to the table.
    for (const FieldTable::Row &row : FieldTable::rows())
        s_table->add(row.definition);
    // Has to stay behind the loop, so that it sees the complete set of rows.
    s_table->finalize();
}

// Returns -1 as long as there is no table, so it can be called early. Such a result says nothing
// about whether the name is known.
int ExifList::exifIdFromName(const QString &name)
{
    return s_table ? s_table->idFromName(name, 0) : -1;
}

QVariant ExifList::makeIntArrayFromString(const QString &text, const char *separator)
{
    // Empty parts are kept, so positions don't shift: "1..2" gives 1, 0, 2. Empty text still has
    // one empty part and gives an array with a single 0.
    const QStringList parts = text.split(QLatin1String(separator));
    // Mind the order of arguments: the constructor takes the number of rows first, but set() and
    // get() take the column first. With the indexes swapped, the loop would leave the only column.
    int2Array array(int(parts.size()), 1);
    for (int row = 0; row < parts.size(); ++row)
        array.set(0, row, quint16(parts[row].toInt()));
    // The variant must hold exactly int2Array, because readers such as ExifList::textOf()
    // recognize arrays by this type.
    return QVariant::fromValue(array);
}

// The null at the end is the only sign of the length, so keep it last. IptcDataDisplay offers
// these fields after those of the settings, in this order. A name that the settings also list is
// offered once and counts as a setting there. Each name should have a row in FieldTable, or else
// its definition isn't found. Where a name comes from "exact", the fraction is shown instead of
// the number.
const char *const ExifList::metadataNames[] = {
    ExifFields::make.name, ExifFields::model.name, ExifFields::fileType.name, ExifFields::imageWidth.name,
    ExifFields::imageLength.name, ExifFields::exposureProgram.name, ExifFields::meteringMode.name, ExifFields::light.name,
    ExifFields::focalUnit.name, ExifFields::expMode.name, ExifFields::wbMode.name, ExifFields::fl35.name,
    ExifFields::capt.name, ExifFields::cont.name, ExifFields::sat.name, ExifFields::sharp.name, ExifFields::dist.name,
    ExifFields::iso.name, ExifFields::flash.name, ExifFields::maxAperture.name, ExifFields::aperture.name,
    ExifFields::shutter.exact.name, ExifFields::brightness.exact.name, ExifFields::fNumber.name,
    ExifFields::exposureBias.exact.name, ExifFields::focalLength.name, ExifFields::xResolution.exact.name,
    ExifFields::yResolution.exact.name, ExifFields::resolutionUnit.name, ExifFields::orientation.name,
    ExifFields::exposureTime.name, ExifFields::bitsPerSample.name, ExifFields::software.name, nullptr
};
