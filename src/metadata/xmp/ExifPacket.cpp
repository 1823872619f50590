// A file's metadata as XMP: for the catalog, which holds all of it, and for other programs.
#include "core/xmp/XmpPacket.h"
#include "metadata/ExifList.h"
#include "options/list/ValueText.h"
#include "options/texts/BModulator.h"
#include "options/xmp/StandardTags.h"
#include "options/xmp/XmpNamespaces.h"

#include <QDebug>
#include <QXmlStreamReader>

// The properties that stand in the descriptions of these fields
static constexpr const char *textFields[] = {"TIFFTAG_MODEL", "TIFFTAG_MAKE", "TIFFTAG_SOFTWARE"};
static constexpr const char *integerFields[] = {
    "TIFFTAG_IMAGEWIDTH", "TIFFTAG_IMAGELENGTH", "TIFFTAG_EXPOSUREPROGRAM", "TIFFTAG_METERINGMODE", "TIFFTAG_LIGHT",
    "TIFFTAG_FOCALUNIT", "TIFFTAG_EXPMODE", "TIFFTAG_WBMODE", "TIFFTAG_FL35", "TIFFTAG_CAPT", "TIFFTAG_CONT",
    "TIFFTAG_SAT", "TIFFTAG_SHARP", "TIFFTAG_DIST", "TIFFTAG_ISO", "TIFFTAG_FLASH", "TIFFTAG_RESOLUTIONUNIT",
};
// Written as "n/d", and read into both of the fields that hold a rational
static constexpr const char *rationalFields[] = {
    "TIFFTAG_MAXAPERTURE", "TIFFTAG_APERTURE", "TIFFTAG_SHUTTER", "TIFFTAG_BRIGHTNESS", "TIFFTAG_EXPOSEURETIME", "TIFFTAG_FNUMBER",
    "TIFFTAG_EXPOSUREBIAS", "TIFFTAG_FOCALLENGTH", "TIFFTAG_XRESOLUTION", "TIFFTAG_YRESOLUTION",
};
static constexpr const char *cfaFields[] = {"CFAPatternValues", "CFAPatternRows", "CFAPatternColumns"};
// Only read: the packets of other programs have them.
static constexpr const char *readIntegers[] = {"TIFFTAG_ORIENTATION", "CFAPatternRows", "CFAPatternColumns"};
static constexpr const char *readRationals[] = {"TIFFTAG_FOCALX", "TIFFTAG_FOCALY"};

static QString exactName(const QString &field) { return field + QLatin1String("RAT"); }

/// Whether encodeStandardXMP() has written the field, or its exact twin.
static bool standsInStandardXmp(const ExifList &list, const QString &name)
{
    const auto holds = [&name](const auto &names) { return std::ranges::any_of(names, [&](const char *n) { return name == QLatin1String(n); }); };
    const bool exact = name.endsWith(QLatin1String("RAT"));
    const QString number = exact ? name.chopped(3) : name;
    const bool rational = std::ranges::any_of(rationalFields, [&](const char *n) { return number == QLatin1String(n); });
    return holds(textFields) || holds(integerFields) || (rational && (exact || list.contains(exactName(name), 0)))
        || (holds(cfaFields) && list.contains(QStringLiteral("CFAPatternValues"), 0));
}

void ExifList::encodeStandardXMP(XmpPacket &packet) const
{
    const XmpPacket::Turn turn;
    for (const char *name : textFields)
        writeStdXmpTag(*this, packet, name);
    for (const char *name : integerFields)
        writeStdXmpTag(*this, packet, name);
    for (const char *name : rationalFields)
        writeStdXmpTag(*this, packet, exactName(QLatin1String(name)));
    if (contains(QStringLiteral("CFAPatternValues"), 0))
        for (const char *name : cfaFields)
            writeStdXmpTag(*this, packet, name);

    // Those two stand under names of this program's own. Others look for them here.
    writeStdXmpTag(*this, packet, "TIFFTAG_FNUMBERRAT", "exif:FNumber");
    const QByteArray exif = schemaUri(QStringLiteral("exif")), speeds = "ISOSpeedRatings";
    if (const int speed = getInt(QStringLiteral("TIFFTAG_ISO")); speed > 0 && !packet.has(exif, speeds))
        packet.append(exif, speeds, QString::number(speed), XmpPacket::Sequence);
}

QString ExifList::encodeXMP() const
{
    try {
        const XmpPacket::Turn turn;
        registerXMP();
        XmpPacket packet;
        encodeStandardXMP(packet);
        for (int slot = 0; slot < table()->count(); ++slot) {
            const OptionDefinition &field = *table()->definition(slot);
            if (!contains(slot) || standsInStandardXmp(*this, field.name))
                continue;
            bool found = false;
            if (const QString text = variantToString(getValue(field.id, 0, found)); !text.isEmpty())
                packet.set(XmpNamespaces::cameraProperties.uri, field.name.toLatin1(), text);
        }
        return QString::fromUtf8(packet.serialize());
    } catch (const XmpError &error) {
        qDebug() << "ExifList::encodeXMP:  XMP Error:" << error.id() << error.what();
        return {};
    }
}

namespace {
/// Finds the text of a property by its namespace and name.
using PropertySource = std::function<std::optional<QString>(const QByteArray &uri, const QString &name)>;
}

static std::optional<QString> standardText(const ExifList &list, const PropertySource &source, const QString &field)
{
    const XmpPropertyPath path(list.getDescription(field));
    std::optional<QString> text = source(path.uri, QString::fromLatin1(path.name));
    // The toolkit calls this one by another name
    if (!text && field == QLatin1String("TIFFTAG_SOFTWARE"))
        text = source(schemaUri(QStringLiteral("xap")), QStringLiteral("CreatorTool"));
    return text;
}

static void readStandardFields(ExifList &list, const PropertySource &source)
{
    const auto read = [&](const char *field, auto store) {
        const QString name = QLatin1String(field);
        const std::optional<QString> text = standardText(list, source, name);
        if (text && !text->trimmed().isEmpty())
            store(name, *text);
    };
    const auto storeText = [&](const QString &name, const QString &text) { list.setString(name, 0, text); };
    const auto storeInteger = [&](const QString &name, const QString &text) { list.setInt(name, 0, std::max(text.toInt(), 0)); };
    const auto storeRational = [&](const QString &name, const QString &text) {
        const double denominator = text.contains(u'/') ? numberFromText(text.section(u'/', 1, 1)) : 1;
        list.setDouble(name, 0, denominator != 0 ? numberFromText(text.section(u'/', 0, 0)) / denominator : 0);
        list.setString(exactName(name), 0, text);
    };
    for (const char *field : textFields)
        read(field, storeText);
    for (const char *field : integerFields)
        read(field, storeInteger);
    for (const char *field : readIntegers)
        read(field, storeInteger);
    for (const char *field : rationalFields)
        read(field, storeRational);
    for (const char *field : readRationals)
        read(field, storeRational);
    read("CFAPatternValues", storeText);
}

/// The simple properties of a packet by namespace and name. Many threads read packets from the catalog at once, which the
/// toolkit can't do. False when the text is no XML.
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
        for (const char *name : {"TIFFTAG_IMAGEDESCRIPTION", "TIFFTAG_COPYRIGHT"})
            if (const std::optional<QString> text = standardText(*this, source, QLatin1String(name)); text && !text->trimmed().isEmpty())
                setString(QLatin1String(name), 0, *text);

        const BModulator modulator;
        static constexpr const char *dates[][2] = {{"TIFFTAG_DATETIME", "TIFFTAG_SUBSECTIME"},
                                                   {"TIFFTAG_ORIGINALDATETIME", "TIFFTAG_SUBSECTIMEORIGINAL"},
                                                   {"TIFFTAG_DIGITZEDDATETIME", "TIFFTAG_SUBSECTIMEDIGITIZED"}};
        for (const auto &[date, fraction] : dates) {
            const std::optional<QString> text = standardText(*this, source, QLatin1String(date));
            const QDateTime time = text ? modulator.toQDateTime(*text) : QDateTime();
            if (!time.isValid())
                continue;
            setString(QLatin1String(date), 0, time.toString(QStringLiteral("yyyy:MM:dd HH:mm:ss")));
            setString(QLatin1String(fraction), 0, time.toString(QStringLiteral("zzz")));
        }
        const QString gpsDate = modulator.fromISODateToSQLDate(source(schemaUri(QStringLiteral("exif")), QStringLiteral("GPSTimeStamp")).value_or(QString()));
        if (!gpsDate.isEmpty())
            setString(QStringLiteral("GPSDateStamp"), 0, gpsDate.section(u' ', 0, 0).replace(u'-', u':'));
        return true;
    } catch (const XmpError &error) {
        qDebug() << "ExifList::readStandardXMP XMP Error:" << error.id() << error.what();
        return false;
    }
}
