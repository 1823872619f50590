// The names of EXIF tags, months, days and hours in the metadata browser.
#include "options/texts/BModulator.h"

#include <QCoreApplication>
#include <QHash>

namespace {
// The names are English and reach callers untranslated, unlike the month and day names further
// down.
struct TagName
{
    int id;
    const char *name;
};
}

// Sorted by id. Three names have two ids each.
static constexpr TagName tagNames[] = {
    {0, "Camera Make"}, {1, "Camera Model"}, {2, "Original Width"}, {3, "Original Height"}, {4, "Date/Time"},
    {5, "Original Date/Time"}, {6, "Digitized Date/Time"}, {7, "Copyright"}, {8, "Description"}, {9, "Software"},
    {10, "Flash"}, {11, "Resolution"}, {12, "Orientation"}, {13, "X-Resolution"}, {14, "Y-Resolution"},
    {15, "Shutter Speed"}, {16, "Shutter"}, {17, "F-Number"}, {18, "Aperture"}, {19, "Max Aperture"},
    {20, "Exposure Bias"}, {21, "Focal Length"}, {22, "Exposure Index"}, {23, "Light Source"}, {24, "Brightness"},
    {25, "Sense Method"}, {26, "Scene Type"}, {27, "Exposure Mode"}, {28, "Whitebalance Mode"},
    {29, "35mm Focal Length"}, {30, "Scene Capture Type"}, {31, "EXIF Contrast"}, {32, "EXIF Saturation"},
    {33, "Distance"}, {34, "AF Mode"}, {35, "Exposure Program"}, {36, "Flash Mode"}, {37, "Macro"},
    {38, "Metering Mode"}, {39, "Sharpening"}, {40, "Contrast"}, {41, "Saturation"}, {42, "AF Mode"},
    {43, "Color Mode"}, {44, "Flash Mode"}, {45, "Flash Type"}, {46, "Max Focal Length"}, {47, "Min Focal Length"},
    {48, "ISO"}, {49, "Lens"}, {50, "WB Mode"}, {51, "Tone"}, {52, "EXIF Sharpening"}, {98, "Sub Second Time"},
    {99, "Sub Second Time Original"}, {126, "Date/Time"}, {131, "Sub Second Time Digitized"}, {134, "Bit Depth"},
    {152, "File Type"},
};

// Uses a binary search, so a new row must keep the ids in order. Ids have gaps: for 60,
// lower_bound() stops at 98, the first id that isn't smaller, and the comparison of the ids turns
// that into an empty name. The test for the end has to come first, because an id above 152 has no
// row to look at.
BString BModulator::getName(int tag) const
{
    const auto found = std::lower_bound(std::begin(tagNames), std::end(tagNames), tag,
                                        [](const TagName &row, int id) { return row.id < id; });
    return found != std::end(tagNames) && found->id == tag ? found->name : "";
}

// The reverse of getName(), except for names with two ids. The match is exact, including upper and
// lower case, and an unknown name gives -1.
int BModulator::getTag(const BString &name) const
{
    // Built on the first call and kept for later ones. insert() replaces an earlier entry, so the
    // higher id wins for a repeated name: "Date/Time" gives 126 and not 4, "AF Mode" 42, "Flash
    // Mode" 44.
    static const QHash<QString, int> tags = [] {
        QHash<QString, int> made;
        for (const TagName &row : tagNames)
            made.insert(QString::fromLatin1(row.name), row.id);
        return made;
    }();
    return tags.value(name, -1);
}

// ESC % G is the ISO 2022 sequence that announces UTF-8. All `count` bytes must match, so a value
// with further bytes gives a null string, as does any other character set.
QString BModulator::IPTCCodeToCodecName(const char *bytes, unsigned short count) const
{
    return QByteArrayView(bytes, count) == QByteArrayView("\x1b%G") ? QStringLiteral("UTF-8") : QString();
}

// Numbers start at 1, as in calendars, so number 1 reads names[0]. Anything outside 1 to `count`
// gives "Unknown", and `count` must not exceed the length of the array. The context "QObject" has
// to be the same as in the QT_TRANSLATE_NOOP marks, or translations aren't found.
static BString translatedName(const char *const *names, int count, int number)
{
    return number >= 1 && number <= count ? QCoreApplication::translate("QObject", names[number - 1])
                                          : QObject::tr("Unknown");
}

BString BModulator::shortMonthName(int month) const
{
    // The macro just marks the texts for translation and leaves them in English. They are looked
    // up on every call, so a translator installed later still takes effect. "May" has the same
    // context and source text in longMonthName(), so both share one translation.
    static const char *const names[] = {
        QT_TRANSLATE_NOOP("QObject", "Jan"), QT_TRANSLATE_NOOP("QObject", "Feb"), QT_TRANSLATE_NOOP("QObject", "Mar"),
        QT_TRANSLATE_NOOP("QObject", "Apr"), QT_TRANSLATE_NOOP("QObject", "May"), QT_TRANSLATE_NOOP("QObject", "June"),
        QT_TRANSLATE_NOOP("QObject", "July"), QT_TRANSLATE_NOOP("QObject", "Aug"), QT_TRANSLATE_NOOP("QObject", "Sept"),
        QT_TRANSLATE_NOOP("QObject", "Oct"), QT_TRANSLATE_NOOP("QObject", "Nov"), QT_TRANSLATE_NOOP("QObject", "Dec")};
    return translatedName(names, 12, month);
}

BString BModulator::longMonthName(int month) const
{
    static const char *const names[] = {
        QT_TRANSLATE_NOOP("QObject", "January"), QT_TRANSLATE_NOOP("QObject", "February"),
        QT_TRANSLATE_NOOP("QObject", "March"), QT_TRANSLATE_NOOP("QObject", "April"),
        QT_TRANSLATE_NOOP("QObject", "May"), QT_TRANSLATE_NOOP("QObject", "June"),
        QT_TRANSLATE_NOOP("QObject", "July"), QT_TRANSLATE_NOOP("QObject", "August"),
        QT_TRANSLATE_NOOP("QObject", "September"), QT_TRANSLATE_NOOP("QObject", "October"),
        QT_TRANSLATE_NOOP("QObject", "November"), QT_TRANSLATE_NOOP("QObject", "December")};
    return translatedName(names, 12, month);
}

BString BModulator::dayName(int year, int month, int day) const
{
    // In the order of QDate::dayOfWeek(), from 1 for Monday to 7 for Sunday. 29 February 2024
    // gives 4, "Thursday". An impossible date such as 30 February gives 0 and so "Unknown".
    static const char *const names[] = {
        QT_TRANSLATE_NOOP("QObject", "Monday"), QT_TRANSLATE_NOOP("QObject", "Tuesday"),
        QT_TRANSLATE_NOOP("QObject", "Wednesday"), QT_TRANSLATE_NOOP("QObject", "Thursday"),
        QT_TRANSLATE_NOOP("QObject", "Friday"), QT_TRANSLATE_NOOP("QObject", "Saturday"),
        QT_TRANSLATE_NOOP("QObject", "Sunday")};
    return translatedName(names, 7, QDate(year, month, day).dayOfWeek());
}

// Expects an hour from 0 to 23. 9 becomes "9 AM" and 15 becomes "3 PM".
BString BModulator::timeString(int hour) const
{
    // Midnight and noon come first because the last line would make them "0 AM" and "0 PM".
    if (hour == 0)
        return QObject::tr(" midnight");
    if (hour == 12)
        return QObject::tr(" noon");
    return hour < 12 ? QString::number(hour) + QObject::tr(" AM") : QString::number(hour - 12) + QObject::tr(" PM");
}

BString BModulator::ordinateEnglish(int number) const
{
    const bool teen = number >= 11 && number <= 13;
    // The remainder of a negative number is negative in C++. abs() makes it a digit again, so -21
    // ends in 1 and becomes "-21st".
    const int last = teen ? 0 : std::abs(number % 10);
    const char *const suffix = last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th";
    return QString::number(number) + QLatin1String(suffix);
}
