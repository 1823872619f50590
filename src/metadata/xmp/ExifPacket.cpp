// Converts a file's metadata to XMP and back: all of it for the catalog, and standard properties for other programs.
#include "core/xmp/XmpPacket.h"
#include "metadata/ExifList.h"
#include "options/list/HeldOptions.h"
#include "options/texts/BModulator.h"
#include "options/values/ValueText.h"
#include "options/xmp/StandardTags.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>
#include <QXmlStreamReader>

// Fields with the properties in their descriptions
static constexpr ExifField<QString> textFields[] = {ExifFields::model, ExifFields::make, ExifFields::software};
static constexpr ExifField<int> integerFields[] = {
    ExifFields::imageWidth, ExifFields::imageLength, ExifFields::exposureProgram, ExifFields::meteringMode, ExifFields::light,
    ExifFields::focalUnit, ExifFields::expMode, ExifFields::wbMode, ExifFields::fl35, ExifFields::capt, ExifFields::cont,
    ExifFields::sat, ExifFields::sharp, ExifFields::dist, ExifFields::iso, ExifFields::flash, ExifFields::resolutionUnit,
};
static constexpr ExifRational<> rationalFields[] = {
    ExifFields::maxAperture, ExifFields::aperture, ExifFields::shutter, ExifFields::brightness, ExifFields::exposureTime, ExifFields::fNumber,
    ExifFields::exposureBias, ExifFields::focalLength, ExifFields::xResolution, ExifFields::yResolution,
};
static constexpr AnyExifField cfaFields[] = {ExifFields::CFAPatternValues, ExifFields::CFAPatternRows, ExifFields::CFAPatternColumns};
// Only read, from the packets of other programs.
static constexpr ExifField<int> readIntegers[] = {ExifFields::orientation, ExifFields::CFAPatternRows, ExifFields::CFAPatternColumns};
static constexpr ExifRational<> readRationals[] = {ExifFields::focalX, ExifFields::focalY};

/// True if encodeStandardXMP() writes the field or its exact value.
static bool standsInStandardXmp(const ExifList &list, int id)
{
    const auto isIn = [id](const auto &fields) { return std::ranges::find(fields, id, &AnyExifField::id) != std::end(fields); };
    const bool isRational = std::ranges::any_of(rationalFields, [&](const ExifRational<> &field) {
        return field.exact.id == id || (field.id == id && list.contains(field.exact));
    });
    return isIn(textFields) || isIn(integerFields) || isRational || (isIn(cfaFields) && list.contains(ExifFields::CFAPatternValues));
}

void ExifList::encodeStandardXMP(XmpPacket &packet) const
{
    const XmpPacket::Turn turn;
    for (const AnyExifField &field : textFields)
        writeStdXmpTag(*this, packet, field.name);
    for (const AnyExifField &field : integerFields)
        writeStdXmpTag(*this, packet, field.name);
    for (const ExifRational<> &field : rationalFields)
        writeStdXmpTag(*this, packet, field.exact.name);
    if (contains(ExifFields::CFAPatternValues))
        for (const AnyExifField &field : cfaFields)
            writeStdXmpTag(*this, packet, field.name);

    // These two fields have properties of this program. Other programs look for the standard ones.
    writeStdXmpTag(*this, packet, ExifFields::fNumber.exact.name, "exif:FNumber");
    const QByteArray exif = schemaUri(QStringLiteral("exif")), speeds = "ISOSpeedRatings";
    if (const int speed = get(ExifFields::iso); speed > 0 && !packet.has(exif, speeds))
        packet.append(exif, speeds, QString::number(speed), XmpPacket::Sequence);
}

QString ExifList::encodeXMP() const
{
    try {
        const XmpPacket::Turn turn;
        registerXMP();
        XmpPacket packet;
        encodeStandardXMP(packet);
        for (const OptionDefinition *field : heldOptions(*this)) {
            if (standsInStandardXmp(*this, field->id))
                continue;
            bool found = false;
            if (const QString text = variantToString(getValue(field->id, 0, found)); !text.isEmpty())
                packet.set(XmpNamespaces::cameraProperties.uri, field->name.toLatin1(), text);
        }
        return QString::fromUtf8(packet.serialize());
    } catch (const XmpError &error) {
        qDebug() << "ExifList::encodeXMP:  XMP Error:" << error.id() << error.what();
        return {};
    }
}

namespace {
/// Returns the text of a property by its namespace and name.
using PropertySource = std::function<std::optional<QString>(const QByteArray &uri, const QString &name)>;
}

static std::optional<QString> standardText(const ExifList &list, const PropertySource &source, const AnyExifField &field)
{
    const XmpPropertyPath path(list.table()->definition(field.id, 0)->description);
    std::optional<QString> text = source(path.uri, QString::fromLatin1(path.name));
    // The XMP toolkit uses another name for this property.
    if (!text && field.id == ExifFields::software.id)
        text = source(schemaUri(QStringLiteral("xap")), QStringLiteral("CreatorTool"));
    return text;
}

static void store(ExifList &list, const ExifField<QString> &field, const QString &text) { list.set(field, text); }
static void store(ExifList &list, const ExifField<int> &field, const QString &text) { list.set(field, std::max(text.toInt(), 0)); }
static void store(ExifList &list, const ExifRational<> &field, const QString &text)
{
    const double denominator = text.contains(u'/') ? numberFromText(text.section(u'/', 1, 1)) : 1;
    list.set(field, denominator != 0 ? numberFromText(text.section(u'/', 0, 0)) / denominator : 0.0);
    list.set(field.exact, text);
}

static void readStandardFields(ExifList &list, const PropertySource &source)
{
    const auto read = [&](const auto &field) {
        const std::optional<QString> text = standardText(list, source, field);
        if (text && !text->trimmed().isEmpty())
            store(list, field, *text);
    };
    std::ranges::for_each(textFields, read);
    std::ranges::for_each(integerFields, read);
    std::ranges::for_each(readIntegers, read);
    std::ranges::for_each(rationalFields, read);
    std::ranges::for_each(readRationals, read);
    read(ExifFields::CFAPatternValues);
}

/// Reads the simple properties of a packet by namespace and name. Works without the XMP toolkit, which can't be used on
/// several threads, because many threads read packets from the catalog. Returns false if the text isn't XML.
static bool readSimpleProperties(const QString &packet, QHash<std::pair<QString, QString>, QString> &properties)
{
    const QLatin1String rdf("http://www.w3.org/1999/02/22-rdf-syntax-ns#");
    QXmlStreamReader reader(packet);
    while (!reader.atEnd()) {
        if (reader.readNext() != QXmlStreamReader::StartElement || reader.namespaceUri() != rdf || reader.name() != QLatin1String("Description"))
            continue;
        for (const QXmlStreamAttribute &attribute : reader.attributes())
            properties.insert({attribute.namespaceUri().toString(), attribute.name().toString()}, attribute.value().toString());
        while (reader.readNextStartElement()) {
            const std::pair<QString, QString> name(reader.namespaceUri().toString(), reader.name().toString());
            properties.insert(name, reader.readElementText(QXmlStreamReader::SkipChildElements));
        }
    }
    return !reader.hasError();
}

bool ExifList::decodeXMP(const QString &packet)
{
    QHash<std::pair<QString, QString>, QString> properties;
    if (!readSimpleProperties(packet, properties)) {
        qDebug("ExifList::decodeXMP: the packet is damaged");
        return false;
    }
    readStandardFields(*this, [&](const QByteArray &uri, const QString &name) {
        const auto found = properties.constFind({QString::fromLatin1(uri), name});
        return found == properties.cend() ? std::nullopt : std::optional(*found);
    });
    const QString own = QString::fromLatin1(XmpNamespaces::cameraProperties.uri);
    for (const auto &[name, text] : std::as_const(properties).asKeyValueRange())
        if (name.first == own)
            setOption(name.second, text);
    return true;
}

void ExifList::takeLensOfPacket(const QByteArray &packet)
{
    QHash<std::pair<QString, QString>, QString> properties;
    if (!packet.contains("Lens") || !readSimpleProperties(QString::fromUtf8(packet), properties))
        return;
    const QString lens = properties.value({QString::fromLatin1(schemaUri(QStringLiteral("aux"))), QStringLiteral("Lens")}).simplified();
    if (!lens.isEmpty())
        set(ExifFields::lensOfPacket, lens);
}

bool ExifList::readStandardXMP(const QByteArray &serialized)
{
    try {
        const XmpPacket::Turn turn;
        registerXMP();
        const XmpPacket packet(serialized);
        const PropertySource source = [&packet](const QByteArray &uri, const QString &name) {
            const QByteArray path = name.toLatin1();
            return packet.form(uri, path) == XmpPacket::LanguageAlternatives ? packet.localizedText(uri, path, "", "x-default")
                                                                             : packet.get(uri, path);
        };
        readStandardFields(*this, source);
        for (const ExifField<QString> &field : {ExifFields::imageDescription, ExifFields::copyright})
            if (const std::optional<QString> text = standardText(*this, source, field); text && !text->trimmed().isEmpty())
                set(field, *text);

        const BModulator modulator;
        static constexpr ExifField<QString> dates[][2] = {{ExifFields::dateTime, ExifFields::subSecTime},
                                                   {ExifFields::originalDateTime, ExifFields::subSecTimeOriginal},
                                                   {ExifFields::digitizedDateTime, ExifFields::subSecTimeDigitized}};
        for (const auto &[date, fraction] : dates) {
            const std::optional<QString> text = standardText(*this, source, date);
            const QDateTime time = text ? modulator.toQDateTime(*text) : QDateTime();
            if (!time.isValid())
                continue;
            set(date, time.toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")));
            set(fraction, time.toString(QStringLiteral("zzz")));
        }
        const QString gpsDate = modulator.fromISODateToSQLDate(source(schemaUri(QStringLiteral("exif")), QStringLiteral("GPSTimeStamp")).value_or(QString()));
        if (!gpsDate.isEmpty())
            set(ExifFields::GPSDateStamp, gpsDate.section(u' ', 0, 0).replace(u'-', u':'));
        return true;
    } catch (const XmpError &error) {
        qDebug() << "ExifList::readStandardXMP XMP Error:" << error.id() << error.what();
        return false;
    }
}
