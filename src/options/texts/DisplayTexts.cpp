// The texts that users see for stored values. Each row has a name, how the name is compared, and the rule for the text.
#include "core/settings/Preferences.h"
#include "core/values/ShownTexts.h"
#include "options/keys/ExifFields.h"
#include "options/keys/Options.h"
#include "options/texts/BModulator.h"
#include "options/values/LanguageTag.h"

#include <QCoreApplication>

#include <cmath>
#include <numeric>
#include <span>

const char *const profilesDisplay[] = {
    "Adobe RGB (1998)", "sRGB", "Pro Photo RGB", "L-Star RGB", "Apple RGB", "CIERGB", "ColorMatch RGB", "NTSC (1953)",
    "PAL/SECAM", "SMPTE-C", "WideGamut RGB", "Bruce RGB", "Ekta Space PS 5", "RIMM", "",
};

namespace DisplayTexts {

struct Phrase
{
    const char *text;
    const char *meaning = nullptr; ///< for translators, if the English word has two meanings
};

struct Word
{
    int value;
    Phrase name;
};

constexpr Word flash[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Flash did not fire")},
    {1, QT_TRANSLATE_NOOP("QObject", "Flash fired")},
    {5, QT_TRANSLATE_NOOP("QObject", "Strobe return light not detected")},
    {7, QT_TRANSLATE_NOOP("QObject", "Strobe return light detected")},
    {9, QT_TRANSLATE_NOOP("QObject", "Flash fired, compulsory flash mode")},
    {13, QT_TRANSLATE_NOOP("QObject", "Flash fired, compulsory flash mode, return light not detected")},
    {15, QT_TRANSLATE_NOOP("QObject", "Flash fired, compulsory flash mode, return light detected")},
    {16, QT_TRANSLATE_NOOP("QObject", "Flash did not fire, compulsory flash mode")},
    {24, QT_TRANSLATE_NOOP("QObject", "Flash did not fire, auto mode")},
    {25, QT_TRANSLATE_NOOP("QObject", "Flash fired, auto mode")},
    {29, QT_TRANSLATE_NOOP("QObject", "Flash fired, auto mode, return light not detected")},
    {31, QT_TRANSLATE_NOOP("QObject", "Flash fired, auto mode, return light detected")},
    {32, QT_TRANSLATE_NOOP("QObject", "No flash function")},
    {65, QT_TRANSLATE_NOOP("QObject", "Flash fired, red-eye reduction mode")},
    {69, QT_TRANSLATE_NOOP("QObject", "Flash fired, red-eye reduction mode, return light not detected")},
    {71, QT_TRANSLATE_NOOP("QObject", "Flash fired, red-eye reduction mode, return light detected")},
    {73, QT_TRANSLATE_NOOP("QObject", "Flash fired, compulsory flash mode, red-eye reduction mode")},
    {77, QT_TRANSLATE_NOOP("QObject", "Flash fired, compulsory flash mode, red-eye reduction mode, return light not detected")},
    {79, QT_TRANSLATE_NOOP("QObject", "Flash fired, compulsory flash mode, red-eye reduction mode, return light detected")},
    {89, QT_TRANSLATE_NOOP("QObject", "Flash fired, auto mode, red-eye reduction mode")},
    {93, QT_TRANSLATE_NOOP("QObject", "Flash fired, auto mode, return light not detected, red-eye reduction mode")},
    {95, QT_TRANSLATE_NOOP("QObject", "Flash fired, auto mode, return light detected, red-eye reduction mode")},
};

constexpr Word lightSource[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Unknown")},
    {1, QT_TRANSLATE_NOOP("QObject", "Daylight")},
    {2, QT_TRANSLATE_NOOP("QObject", "Fluorescent")},
    {3, QT_TRANSLATE_NOOP("QObject", "Tungsten (incandescent light)")},
    {4, QT_TRANSLATE_NOOP("QObject", "Flash")},
    {9, QT_TRANSLATE_NOOP("QObject", "Fine weather")},
    {10, QT_TRANSLATE_NOOP("QObject", "Cloudy weather")},
    {11, QT_TRANSLATE_NOOP("QObject", "Shade")},
    {12, QT_TRANSLATE_NOOP("QObject", "Daylight fluorescent (D 5700 - 7100K)")},
    {13, QT_TRANSLATE_NOOP("QObject", "Day white fluorescent (N 4600 - 5400K)")},
    {14, QT_TRANSLATE_NOOP("QObject", "Cool white fluorescent (W 3900 - 4500K)")},
    {15, QT_TRANSLATE_NOOP("QObject", "White fluorescent (WW 3200 - 3700K)")},
    {17, QT_TRANSLATE_NOOP("QObject", "Standard light A")},
    {18, QT_TRANSLATE_NOOP("QObject", "Standard light B")},
    {19, QT_TRANSLATE_NOOP("QObject", "Standard light C")},
    {20, QT_TRANSLATE_NOOP("QObject", "D55")},
    {21, QT_TRANSLATE_NOOP("QObject", "D65")},
    {22, QT_TRANSLATE_NOOP("QObject", "D75")},
    {23, QT_TRANSLATE_NOOP("QObject", "D50")},
    {24, QT_TRANSLATE_NOOP("QObject", "ISO studio tungsten")},
};

constexpr Word meteringMode[] = {
    {1, QT_TRANSLATE_NOOP("QObject", "Average")},
    {2, QT_TRANSLATE_NOOP("QObject", "Center-Weighted Average")},
    {3, QT_TRANSLATE_NOOP("QObject", "Spot")},
    {4, QT_TRANSLATE_NOOP("QObject", "Multi-Spot")},
    {5, QT_TRANSLATE_NOOP("QObject", "Multi-Segment")},
    {6, QT_TRANSLATE_NOOP("QObject", "Partial")},
};

constexpr Word exposureProgram[] = {
    {1, QT_TRANSLATE_NOOP("QObject", "Manual")},
    {2, QT_TRANSLATE_NOOP("QObject", "Program AE")},
    {3, QT_TRANSLATE_NOOP("QObject", "Aperture Priority")},
    {4, QT_TRANSLATE_NOOP("QObject", "Shutter Speed Priority")},
    {5, QT_TRANSLATE_NOOP("QObject", "Creative (Slow Speed)")},
    {6, QT_TRANSLATE_NOOP("QObject", "Action (High Speed)")},
    {7, QT_TRANSLATE_NOOP("QObject", "Portrait")},
    {8, QT_TRANSLATE_NOOP3("QObject", "Landscape", "exposure program")},
};

constexpr Word exposureMode[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Auto Exposure")},
    {1, QT_TRANSLATE_NOOP("QObject", "Manual Exposure")},
    {2, QT_TRANSLATE_NOOP("QObject", "Auto Bracket")},
};

constexpr Word orientation[] = {
    {1, QT_TRANSLATE_NOOP("QObject", "Landscape")},
    {2, QT_TRANSLATE_NOOP("QObject", "Landscape")},
    {3, QT_TRANSLATE_NOOP("QObject", "Landscape")},
    {4, QT_TRANSLATE_NOOP("QObject", "Landscape")},
    {5, QT_TRANSLATE_NOOP("QObject", "Portrait - CCW")},
    {6, QT_TRANSLATE_NOOP("QObject", "Portrait - CW")},
    {7, QT_TRANSLATE_NOOP("QObject", "Portrait - CW")},
    {8, QT_TRANSLATE_NOOP("QObject", "Portrait - CCW")},
};

constexpr Word resolutionUnit[] = {
    {1, QT_TRANSLATE_NOOP("QObject", "No units")},
    {2, QT_TRANSLATE_NOOP("QObject", "Inches")},
    {3, QT_TRANSLATE_NOOP("QObject", "Centimeters")},
};

constexpr Word sceneType[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Unknown")},
    {1, QT_TRANSLATE_NOOP("QObject", "Directly Photographed")},
};

constexpr Word sceneTypeOfTag[] = {
    {1, QT_TRANSLATE_NOOP("QObject", "Directly Photographed")},
};

constexpr Word colorLabel[] = {
    {1, QT_TRANSLATE_NOOP("QObject", "Red")},
    {2, QT_TRANSLATE_NOOP("QObject", "Yellow")},
    {3, QT_TRANSLATE_NOOP("QObject", "Green")},
    {4, QT_TRANSLATE_NOOP("QObject", "Blue")},
    {5, QT_TRANSLATE_NOOP("QObject", "Purple")},
};

constexpr Word pickFlag[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Untagged")},
    {1, QT_TRANSLATE_NOOP("QObject", "Tagged as Pick")},
    {2, QT_TRANSLATE_NOOP("QObject", "Tagged as Reject")},
};

constexpr Word whiteBalancePreset[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Incandescent")},
    {1, QT_TRANSLATE_NOOP("QObject", "Fluorescent")},
    {2, QT_TRANSLATE_NOOP("QObject", "Sunny")},
    {3, QT_TRANSLATE_NOOP("QObject", "Cloudy")},
    {4, QT_TRANSLATE_NOOP("QObject", "Shady")},
    {5, QT_TRANSLATE_NOOP("QObject", "Flash")},
    {6, QT_TRANSLATE_NOOP("QObject", "Click White")},
    {7, QT_TRANSLATE_NOOP("QObject", "Custom Kelvin")},
};

constexpr Word toneStyle[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Portrait")},
    {1, QT_TRANSLATE_NOOP("QObject", "Product")},
    {2, QT_TRANSLATE_NOOP("QObject", "Wedding")},
    {3, QT_TRANSLATE_NOOP("QObject", "Event")},
    {4, QT_TRANSLATE_NOOP("QObject", "Product Reduced")},
    {5, QT_TRANSLATE_NOOP("QObject", "Product Grayscale")},
    {6, QT_TRANSLATE_NOOP("QObject", "Portrait Reduced")},
    {7, QT_TRANSLATE_NOOP("QObject", "Portrait Grayscale")},
    {8, QT_TRANSLATE_NOOP("QObject", "High Contrast")},
};

constexpr Word rotation[] = {
    {1, QT_TRANSLATE_NOOP("QObject", "Rotated Left 90°")},
    {2, QT_TRANSLATE_NOOP("QObject", "Rotated 180°")},
    {3, QT_TRANSLATE_NOOP("QObject", "Rotated Right 90°")},
};

constexpr Word whiteBalanceMode[] = {{0, QT_TRANSLATE_NOOP("QObject", "Auto")}};
constexpr Word fringe[] = {{0, QT_TRANSLATE_NOOP("QObject", "Standard")}};
constexpr Word fillMask[] = {{0, QT_TRANSLATE_NOOP("QObject", "Normal")}};
constexpr Word colorMode[] = {{0, QT_TRANSLATE_NOOP("QObject", "None - Linear")}};
constexpr Word tintControl[] = {
    {0, QT_TRANSLATE_NOOP("QObject", "Tint Max")},
    {1, QT_TRANSLATE_NOOP("QObject", "Tint Min")},
};

static QString translated(const char *text, const char *meaning = nullptr)
{
    return *text ? QCoreApplication::translate("QObject", text, meaning) : QString();
}

static QString languageAlternative(const QVariant &value)
{
    return withoutLanguageTag(value.toString()).trimmed();
}

static QString fNumber(const QVariant &value)
{
    bool ok = false;
    const double number = value.toDouble(&ok);
    return ok ? fNumberText(number) : QString();
}

static QString apertureValue(const QVariant &value)
{
    bool ok = false;
    const double apex = value.toDouble(&ok);
    return ok ? fNumberText(std::exp2(apex / 2)) : QString();
}

static QString exposureTime(const QVariant &value)
{
    bool ok = false;
    const double seconds = value.toDouble(&ok);
    return ok && std::isfinite(seconds) ? exposureTimeText(seconds) : QString();
}

static QString exposureBias(const QVariant &value)
{
    const QString text = value.toString().trimmed();
    return exposureBiasText(text.section(u'/', 0, 0).toInt(), text.section(u'/', 1, 1).toInt());
}

/// Cameras use steps of a half or a third.
static QString exposureBiasNumber(const QVariant &value)
{
    const double bias = value.toDouble();
    const auto counted = [bias](int parts) { return exposureBiasText(std::llround(bias * parts), parts); };
    for (const int parts : {1, 2, 3})
        if (std::abs(bias * parts - std::round(bias * parts)) < 0.001)
            return counted(parts);
    return counted(100);
}

static QString focalLength(const QVariant &value)
{
    bool ok = false;
    const double length = value.toDouble(&ok);
    // Rounded, as compact cameras store values such as 6.59375.
    return ok ? QObject::tr("%1 mm").arg(shownNumber(std::round(length * 10) / 10)) : QString();
}

static QString smallFormatFocalLength(const QVariant &value)
{
    bool ok = false;
    const int length = value.toInt(&ok);
    return ok ? QObject::tr("%1 mm").arg(length, 3) : QString();
}

static QString bitDepth(const QVariant &value)
{
    bool ok = false;
    const int bits = value.toInt(&ok);
    if (!ok)
        return QString();
    return bits == 0 ? QObject::tr("Not Set") : QObject::tr("%1 bits per sample").arg(bits);
}

static QString position(const QVariant &value)
{
    return BModulator().xmpLongLatStringToDisplayString(value.toString());
}

static QString altitude(const QVariant &value)
{
    const QString text = value.toString().trimmed();
    const int numerator = text.section(u'/', 0, 0).toInt();
    const int denominator = text.section(u'/', 1, 1).toInt();
    if (denominator == 0)
        return text;
    if (denominator == 1)
        return QString::number(numerator) + QLatin1String(" m");
    return shownNumber(double(float(numerator) / float(denominator)), 'f', 2) + QLatin1String(" m");
}

static QString curveGamma(const QVariant &value)
{
    const auto array = value.value<float2Array>();
    const auto cell = [&](int row) { return shownNumber(array.get(0, row), 'f', 2); };
    return QObject::tr("RGB: %1 R: %2 G: %3 B: %4").arg(cell(0), cell(1), cell(2), cell(3));
}

static QString curveLevel(const QVariant &value)
{
    const auto array = value.value<int2Array>();
    const auto cell = [&](int row) { return QString::number(array.get(0, row) / 256).rightJustified(3, u'0'); };
    return QObject::tr("RGB: %1 R: %2 G: %3 B: %4").arg(cell(0), cell(1), cell(2), cell(3));
}

static QString workingSpace(const QVariant &value)
{
    const int index = value.toInt();
    const bool known = index >= 0 && index < int(std::size(profilesDisplay)) - 1;
    return QString::fromLatin1(profilesDisplay[known ? index : 2]);
}

/// The placeholders for a missing lens are stored in English. All other names are those of manufacturers.
static QString lensProfile(const QVariant &value)
{
    const QString text = value.toString().trimmed();
    for (const char *const none : {QT_TRANSLATE_NOOP("QObject", "Manufacturer"), QT_TRANSLATE_NOOP("QObject", "Model"), QT_TRANSLATE_NOOP("QObject", "Lens")})
        if (text == QLatin1String(none))
            return translated(none);
    return text;
}

static QString date(const QVariant &value)
{
    const QString text = value.toString();
    const QDateTime read(QDate::fromString(text.left(10), QStringLiteral("yyyy-MM-dd")),
                         QTime::fromString(text.mid(11, 8), QStringLiteral("HH:mm:ss")), Qt::UTC);
    QString format = Preferences::current()->dateFormat;
    if (text.size() <= 10) { // the time is unknown, as with scans
        static const QRegularExpression time(QStringLiteral("[Hh]+\\W*m+(\\W*s+)?(\\W*z+)?(\\s*(AP|ap|A|a))?"));
        format = format.remove(time).trimmed();
    }
    return QLocale().toString(read, format);
}

enum Missing { CountsAsZero, HasNoText }; // for values that aren't numbers

/// How a value is converted to text: by a function, by looking it up in a table, or always to the same text.
struct Rule
{
    constexpr Rule(QString (*function)(const QVariant &)) : function(function) {}
    constexpr Rule(const char *always) : otherwise(always) {}
    template<size_t size>
    constexpr Rule(const Word (&words)[size], const char *otherwise, Missing missing = CountsAsZero)
        : words(words), count(size), otherwise(otherwise), missing(missing)
    {
    }

    QString text(const QVariant &value) const
    {
        if (function)
            return function(value);
        bool ok = false;
        const int number = value.toInt(&ok);
        if (!ok && missing == HasNoText)
            return QString();
        const Word *found = std::find_if(words, words + count, [&](const Word &word) { return word.value == number; });
        return found == words + count ? translated(otherwise) : translated(found->name.text, found->name.meaning);
    }

    QString (*function)(const QVariant &) = nullptr;
    const Word *words = nullptr;
    size_t count = 0;
    const char *otherwise = "";
    Missing missing = CountsAsZero;
};

constexpr auto anyCase = Qt::CaseInsensitive;
constexpr auto exact = Qt::CaseSensitive;

struct NamedRule
{
    const char *name;
    Qt::CaseSensitivity comparison;
    Rule rule;
};

constexpr NamedRule namedRules[] = {
    {"label", anyCase, {colorLabel, ""}},
    {"tag", anyCase, {pickFlag, ""}},
    {"title", exact, languageAlternative},
    {"description", exact, languageAlternative},
    {"UsageTerms", exact, languageAlternative},
    {"rights", exact, languageAlternative},
    {ExifFields::exposureBias.exact.name, anyCase, exposureBias},
    {ExifFields::GPSLatitude.name, anyCase, position},
    {ExifFields::GPSLongitude.name, anyCase, position},
    {ExifFields::GPSAltitude.name, exact, altitude},
    {"m_curves_n", exact, QT_TRANSLATE_NOOP("QObject", "Number of curve points")},
    {"m_curves_y", exact, QT_TRANSLATE_NOOP("QObject", "Curve Y Points")},
    {"m_curves_x", exact, QT_TRANSLATE_NOOP("QObject", "Curve X Points")},
    {"curves_m_imid", exact, curveGamma},
    {"curves_m_ilo", exact, curveLevel},
    {"curves_m_ihi", exact, curveLevel},
    {"curves_m_olo", exact, curveLevel},
    {"curves_m_ohi", exact, curveLevel},
    {"selective_color", exact, QT_TRANSLATE_NOOP("QObject", "Selective Color Data")},
    {"whitetype", exact, {whiteBalancePreset, QT_TRANSLATE_NOOP("QObject", "As Shot")}},
    {"fringe", exact, {fringe, QT_TRANSLATE_NOOP("QObject", "None")}},
    {"pctintmeta", exact, {tintControl, QT_TRANSLATE_NOOP("QObject", "Tint Off")}},
    {"colormode", exact, {colorMode, QT_TRANSLATE_NOOP("QObject", "ICC Profiled")}},
    {"workingspace", exact, workingSpace},
    {"newTone", exact, {toneStyle, QT_TRANSLATE_NOOP("QObject", "Product Reduced")}},
    {"autorotate", exact, {rotation, QT_TRANSLATE_NOOP("QObject", "None")}},
    {"fillmask", exact, {fillMask, QT_TRANSLATE_NOOP("QObject", "Higher Contrast")}},
    {Options::profilemake.name, exact, lensProfile},
    {Options::profilemodel.name, exact, lensProfile},
    {Options::profilelens.name, exact, lensProfile},
    {"Date", exact, date},
    {"DigitizedDateTime", exact, date},
};

/// The rule for a field of a photo's file, by the field's id, its name, or its name in BModulator::getName().
struct FieldRule
{
    AnyExifField field;
    Rule rule;
};

constexpr FieldRule fieldRules[] = {
    {ExifFields::maxAperture, apertureValue},
    {ExifFields::exposureTime, exposureTime},
    {ExifFields::fNumber, fNumber},
    {ExifFields::focalLength, focalLength},
    {ExifFields::sceneType, {sceneType, QT_TRANSLATE_NOOP("QObject", "Other"), HasNoText}},
    {ExifFields::meteringMode, {meteringMode, QT_TRANSLATE_NOOP("QObject", "Other"), HasNoText}},
    {ExifFields::expMode, {exposureMode, QT_TRANSLATE_NOOP("QObject", "Other"), HasNoText}},
    {ExifFields::orientation, {orientation, QT_TRANSLATE_NOOP("QObject", "Unknown"), HasNoText}},
    {ExifFields::exposureProgram, {exposureProgram, QT_TRANSLATE_NOOP("QObject", "Other"), HasNoText}},
    {ExifFields::flash, {flash, QT_TRANSLATE_NOOP("QObject", "None"), HasNoText}},
    {ExifFields::fl35, smallFormatFocalLength},
    {ExifFields::bitsPerSample, bitDepth},
    {ExifFields::wbMode, {whiteBalanceMode, QT_TRANSLATE_NOOP("QObject", "Manual")}},
    {ExifFields::light, {lightSource, QT_TRANSLATE_NOOP("QObject", "Other light source "), HasNoText}},
    {ExifFields::resolutionUnit, {resolutionUnit, QT_TRANSLATE_NOOP("QObject", "Unknown units"), HasNoText}},
};

/// Rules that apply only to the field's id.
constexpr FieldRule idRules[] = {
    {ExifFields::sceneType, {sceneTypeOfTag, QT_TRANSLATE_NOOP("QObject", "Other"), HasNoText}},
    {ExifFields::exposureBias, exposureBiasNumber},
    {ExifFields::exposureBias.exact, exposureBias},
};

}

BString BModulator::displayString(const QVariant &value, const QString &name) const
{
    static const QHash<QString, DisplayTexts::NamedRule> rules = [this] {
        QHash<QString, DisplayTexts::NamedRule> made;
        for (const DisplayTexts::NamedRule &row : DisplayTexts::namedRules)
            made.insert(QString::fromLatin1(row.name).toLower(), row);
        for (const auto &[field, rule] : DisplayTexts::fieldRules)
            for (const QString &name : {QString::fromLatin1(field.name), QString(getName(field.id))})
                made.insert(name.toLower(), {field.name, DisplayTexts::anyCase, rule});
        return made;
    }();
    const auto found = rules.constFind(name.toLower());
    if (found != rules.cend() && (found->comparison == DisplayTexts::anyCase || name == QLatin1String(found->name)))
        return found->rule.text(value);
    // Texts of the user are never interpreted.
    return value.toString().trimmed();
}

BString BModulator::displayString(const QVariant &value, int tag) const
{
    using Rules = std::span<const DisplayTexts::FieldRule>;
    for (const Rules rules : {Rules(DisplayTexts::idRules), Rules(DisplayTexts::fieldRules)})
        for (const auto &[field, rule] : rules)
            if (field.id == tag)
                return rule.text(value);
    return value.toString();
}

BString BModulator::displayString(const BString &name) const
{
    static const QHash<QString, const char *> labels = {
        {"EXIF", QT_TRANSLATE_NOOP("QObject", "Photo Info")},
        {"Metering Mode", QT_TRANSLATE_NOOP("QObject", "Metering Mode")},
        {"Rating", QT_TRANSLATE_NOOP("QObject", "Rating")},
        {"Shutter Speed", QT_TRANSLATE_NOOP("QObject", "Shutter Speed")},
        {"Color Label", QT_TRANSLATE_NOOP("QObject", "Color Label")},
        {"Whitebalance Mode", QT_TRANSLATE_NOOP("QObject", "White Balance Mode")},
        {"Keywords", QT_TRANSLATE_NOOP("QObject", "Keywords")},
        {"City", QT_TRANSLATE_NOOP("QObject", "City")},
        {"Tag", QT_TRANSLATE_NOOP("QObject", "Flag")},
        {"Country", QT_TRANSLATE_NOOP("QObject", "Country")},
        {"F-Number", QT_TRANSLATE_NOOP("QObject", "Aperture")},
        {"Location", QT_TRANSLATE_NOOP("QObject", "Location")},
        {"Bit Depth", QT_TRANSLATE_NOOP("QObject", "Bit Depth")},
        {"State", QT_TRANSLATE_NOOP("QObject", "State")},
        {"Exposure Bias", QT_TRANSLATE_NOOP("QObject", "Exposure Bias")},
        {"IntellectualGenre", QT_TRANSLATE_NOOP("QObject", "Int. Genre")},
        {"Scene", QT_TRANSLATE_NOOP("QObject", "Scene")},
        {"TransmissionReference", QT_TRANSLATE_NOOP("QObject", "Job ID")},
        {"Camera Make", QT_TRANSLATE_NOOP("QObject", "Camera Make")},
        {"rights", QT_TRANSLATE_NOOP("QObject", "Rights")},
        {"Date/Time", QT_TRANSLATE_NOOP("QObject", "Date/Time")},
        {"Source", QT_TRANSLATE_NOOP("QObject", "Source")},
        {"File Type", QT_TRANSLATE_NOOP("QObject", "File Type")},
        {"Image", QT_TRANSLATE_NOOP("QObject", "Image")},
        {"Flash", QT_TRANSLATE_NOOP("QObject", "Flash")},
        {"Status", QT_TRANSLATE_NOOP("QObject", "Status")},
        {"Flash Mode", QT_TRANSLATE_NOOP("QObject", "Flash Mode")},
        {"Lens", QT_TRANSLATE_NOOP("QObject", "Lens")},
        {"Focal Length", QT_TRANSLATE_NOOP("QObject", "Focal Length")},
        {"Light Source", QT_TRANSLATE_NOOP("QObject", "Light Source")},
        {"ISO", QT_TRANSLATE_NOOP("QObject", "ISO")},
    };
    const char *label = labels.value(name);
    return label ? BString(DisplayTexts::translated(label)) : name;
}

int BModulator::TIFFOrientationToAutoRotate(int orientation) const
{
    return orientation == 6 ? 3 : orientation == 8 ? 1 : orientation == 3 ? 2 : 0;
}

void BModulator::toFraction(double value, unsigned long &numerator, unsigned long &denominator) const
{
    constexpr qint64 limit = 1 << 28;
    numerator = 0;
    denominator = 1;
    if (!(value >= 0))
        return;
    double scaled = value;
    qint64 scale = 1;
    if (value > 0 && value < double(limit)) {
        do {
            scaled *= 8;
            scale *= 8;
        } while (scaled < double(limit) && scale < limit);
    }
    const auto whole = qint64(std::min(scaled + 0.5, double(std::numeric_limits<qint32>::max())));
    const qint64 divisor = whole ? std::gcd(whole, scale) : 1;
    numerator = static_cast<unsigned long>(whole / divisor);
    denominator = static_cast<unsigned long>(scale / divisor);
}
