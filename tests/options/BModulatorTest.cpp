#include "Tables.h"
#include "options/keys/ExifFields.h"
#include "core/settings/Preferences.h"
#include "options/texts/BModulator.h"
#include "support/TestMain.h"

#include <QLocale>

class BModulatorTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void displaysByName_data();
    void displaysByName();
    void wordsForNumbers_data();
    void wordsForNumbers();
    void displaysByTag();
    void datesKeepTheirClockReading();
    void offsetsSurvive_data();
    void offsetsSurvive();
    void positionsReadBothForms_data();
    void positionsReadBothForms();
    void positionsComeBackUnchanged();
    void namesAreSafeForFiles();
    void xmpTextsDependOnTheTable();
    void fractionsAndTags();

private:
    BModulator m;
};

void BModulatorTest::initTestCase()
{
    // In this time zone, 2011-03-27 02:30 doesn't exist
    qputenv("TZ", "Europe/Berlin");
    tzset();
    buildOptionTables();
}

void BModulatorTest::displaysByName_data()
{
    QTest::addColumn<QString>("name");
    QTest::addColumn<QVariant>("value");
    QTest::addColumn<QString>("text");
    const auto row = [](const char *name, const QVariant &value, const char *text) {
        QTest::addRow("%s %s", name, qPrintable(value.toString())) << QString(name) << value << QString(text);
    };
    const quint16 levels[] = {0x8000, 0x4000, 0, 0xFFFF};
    row("LABEL", 3, "Green");
    row("label", 7, "");
    row("tag", 2, "Tagged as Reject");
    row("tag", "abc", "Untagged");
    row("title", "x-default|Sunset", "Sunset");
    row("title", "Sunset|Sea", "Sunset|Sea");
    row("Max Aperture", 5.0, "f/5.7");
    row("F-Number", 11.0, "f/11");
    row("Shutter Speed", 0.004, "1/250 sec");
    row("Shutter Speed", 2.5, "2.5 sec");
    row("Shutter Speed", 1, "1 sec");
    row("Shutter Speed", 0.6, "1/2 sec");
    row("Shutter Speed", 0, "0");
    row("Shutter Speed", "soon", "");
    row("Shutter Speed", qInf(), "");
    row("Shutter Speed", 1e-10, "1/10000000000 sec");
    row("TIFFTAG_EXPOSUREBIASRAT", "-4/6", "-2/3 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "10/6", "1 2/3 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "-8/6", "-1 1/3 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "6/6", "1 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "-2147483648/-1", "2147483648 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "1/0", "1 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "0/3", "0 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "9/3", "3 EV");
    row("curves_m_imid", QVariant::fromValue(float2Array(4, 1)), "RGB: 0.00 R: 0.00 G: 0.00 B: 0.00");
    row("TIFFTAG_EXPOSUREBIASRAT", "-1660944385/1677721600", "-0.99 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "-1/100000", "0 EV");
    row("TIFFTAG_FL35", 50, " 50 mm");
    row("Light Source", 255, "Other light source ");
    row("Orientation", -1, "Unknown");
    row("GPSAltitude", "1234/10", "123.40 m");
    row("GPSLatitude", "48,7.5S", "48˚ 7' 30.00\" S");
    row("GPSLongitude", "8,30,15E", "8˚ 30' 15.00\" E");
    row("GPSAltitude", "57/1", "57 m");
    row("GPSAltitude", "120", "120");
    row("workingspace", 14, "Pro Photo RGB");
    row("curves_m_ilo", QVariant::fromValue(int2Array(4, 1, levels)), "RGB: 128 R: 064 G: 000 B: 255");
    row("autorotate", 1, "Rotated Left 90°");
    row("Date", "2011-03-27 02:30:30.250", "2011-03-27 2:30:30 am");
    row("Date", "2011-03-27", "2011-03-27");
    row("anything", " EXIF ", "EXIF");
    for (const char *const name : {"Flash", "Light Source", "Metering Mode", "Exposure Mode", "Exposure Program", "Orientation", "Resolution", "Scene Type"})
        row(name, QVariant(), ""); // the photo doesn't contain it
    row("tag", QVariant(), "Untagged");
}

void BModulatorTest::displaysByName()
{
    QFETCH(QString, name);
    QFETCH(QVariant, value);
    QTEST(QString(m.displayString(value, name)), "text");
}

void BModulatorTest::wordsForNumbers_data()
{
    QTest::addColumn<QList<int>>("numbers");
    QTest::addColumn<QString>("words");
    const auto row = [](const char *name, const QList<int> &numbers, const char *words) { QTest::newRow(name) << numbers << QString(words); };
    row("label", {0, 1, 2, 3, 4, 5, 6}, " | Red | Yellow | Green | Blue | Purple | ");
    row("tag", {0, 1, 2, 3}, "Untagged | Tagged as Pick | Tagged as Reject | ");
    row("Flash", {0, 1, 5, 7, 9, 13, 15, 16, 24, 25, 29, 31, 32, 65, 69, 71, 73, 77, 79, 89, 93, 95, 96}, "Flash did not fire | Flash fired | Strobe return light not detected | Strobe return light detected | Flash fired, compulsory flash mode | Flash fired, compulsory flash mode, return light not detected | Flash fired, compulsory flash mode, return light detected | Flash did not fire, compulsory flash mode | Flash did not fire, auto mode | Flash fired, auto mode | Flash fired, auto mode, return light not detected | Flash fired, auto mode, return light detected | No flash function | Flash fired, red-eye reduction mode | Flash fired, red-eye reduction mode, return light not detected | Flash fired, red-eye reduction mode, return light detected | Flash fired, compulsory flash mode, red-eye reduction mode | Flash fired, compulsory flash mode, red-eye reduction mode, return light not detected | Flash fired, compulsory flash mode, red-eye reduction mode, return light detected | Flash fired, auto mode, red-eye reduction mode | Flash fired, auto mode, return light not detected, red-eye reduction mode | Flash fired, auto mode, return light detected, red-eye reduction mode | None");
    row("Light Source", {0, 1, 2, 3, 4, 5, 9, 10, 11, 12, 13, 14, 15, 17, 18, 19, 20, 21, 22, 23, 24}, "Unknown | Daylight | Fluorescent | Tungsten (incandescent light) | Flash | Other light source  | Fine weather | Cloudy weather | Shade | Daylight fluorescent (D 5700 - 7100K) | Day white fluorescent (N 4600 - 5400K) | Cool white fluorescent (W 3900 - 4500K) | White fluorescent (WW 3200 - 3700K) | Standard light A | Standard light B | Standard light C | D55 | D65 | D75 | D50 | ISO studio tungsten");
    row("Metering Mode", {0, 1, 2, 3, 4, 5, 6, 255}, "Other | Average | Center-Weighted Average | Spot | Multi-Spot | Multi-Segment | Partial | Other");
    row("Exposure Program", {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, "Other | Manual | Program AE | Aperture Priority | Shutter Speed Priority | Creative (Slow Speed) | Action (High Speed) | Portrait | Landscape | Other");
    row("Exposure Mode", {0, 1, 2, 3}, "Auto Exposure | Manual Exposure | Auto Bracket | Other");
    row("Orientation", {0, 1, 2, 3, 4, 5, 6, 7, 8}, "Unknown | Landscape | Landscape | Landscape | Landscape | Portrait - CCW | Portrait - CW | Portrait - CW | Portrait - CCW");
    row("Resolution", {0, 1, 2, 3}, "Unknown units | No units | Inches | Centimeters");
    row("Scene Type", {0, 1, 2}, "Unknown | Directly Photographed | Other");
    row("Whitebalance Mode", {0, 1}, "Auto | Manual");
    row("Bit Depth", {0, 12}, "Not Set | 12 bits per sample");
    row("whitetype", {0, 1, 2, 3, 4, 5, 6, 7, 8}, "Incandescent | Fluorescent | Sunny | Cloudy | Shady | Flash | Click White | Custom Kelvin | As Shot");
    row("fringe", {0, 1}, "Standard | None");
    row("pctintmeta", {0, 1, 2}, "Tint Max | Tint Min | Tint Off");
    row("colormode", {0, 1}, "None - Linear | ICC Profiled");
    row("workingspace", {-1, 0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13}, "Pro Photo RGB | Adobe RGB (1998) | sRGB | Pro Photo RGB | L-Star RGB | Apple RGB | CIERGB | ColorMatch RGB | NTSC (1953) | PAL/SECAM | SMPTE-C | WideGamut RGB | Bruce RGB | Ekta Space PS 5 | RIMM");
    row("newTone", {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, "Portrait | Product | Wedding | Event | Product Reduced | Product Grayscale | Portrait Reduced | Portrait Grayscale | High Contrast | Product Reduced");
    row("autorotate", {0, 1, 2, 3}, "None | Rotated Left 90° | Rotated 180° | Rotated Right 90°");
    row("fillmask", {0, 1}, "Normal | Higher Contrast");
}

void BModulatorTest::wordsForNumbers()
{
    QFETCH(const QList<int>, numbers);
    QStringList words;
    for (const int number : numbers)
        words += m.displayString(number, QTest::currentDataTag());
    QTEST(words.join(" | "), "words");
}

void BModulatorTest::displaysByTag()
{
    const struct { AnyExifField field; QVariant value; const char *text; } fields[] = {
        {ExifFields::flash, 1, "Flash fired"}, {ExifFields::resolutionUnit, 3, "Centimeters"}, {ExifFields::orientation, 6, "Portrait - CW"},
        {ExifFields::exposureTime, 0.004, "1/250 sec"}, {ExifFields::fNumber, 8, "f/8"}, {ExifFields::maxAperture, 4, "f/4"}, {ExifFields::focalLength, 49.96, "50 mm"},
        {ExifFields::light, 11, "Shade"}, {ExifFields::expMode, 2, "Auto Bracket"}, {ExifFields::wbMode, 1, "Manual"}, {ExifFields::fl35, 135, "135 mm"},
        {ExifFields::exposureProgram, 3, "Aperture Priority"}, {ExifFields::meteringMode, 3, "Spot"}, {ExifFields::bitsPerSample, 14, "14 bits per sample"},
        {ExifFields::exposureBias.exact, "-1/3", "-1/3 EV"},
    };
    for (const auto &[field, value, text] : fields)
        QCOMPARE(QString(field.name) + ": " + m.displayString(value, field.id), QString(field.name) + ": " + text);
    QCOMPARE(m.displayString(QVariant(0), 26), "Other");
    QCOMPARE(m.displayString(QVariant(0), "Scene Type"), "Unknown");
    QCOMPARE(m.displayString(QVariant(" x "), 999), " x ");
    for (const auto &[bias, text] : {std::pair("0", "0 EV"), {"-0.666667", "-2/3 EV"}, {"0.5", "1/2 EV"}, {"1.33333", "1 1/3 EV"}, {"-0.3", "-0.3 EV"}})
        QCOMPARE(m.displayString(QVariant(bias), 20), text);
}

void BModulatorTest::datesKeepTheirClockReading()
{
    QCOMPARE(m.exifToSQLDate("2011:03:27 02:30:00", "25"), "2011-03-27 02:30:00.250");
    QCOMPARE(m.exifToISODate("2011:05:04 10:20:30", ""), "2011-05-04T10:20:30.000");
    QCOMPARE(m.exifToSQLDate("2011-05-04 10:20:30", ""), "");
    QCOMPARE(m.exifToSQLDate("    :  :     :  :  ", ""), "");
    QCOMPARE(m.subsecToMillisec("5"), "500");
    QCOMPARE(m.subsecToMillisec("1234"), "123");
    QCOMPARE(m.fromISODateToSQLDate("2011-05-04T10:20:30.5+02:00"), "2011-05-04 10:20:30.5+02:00");
    QCOMPARE(m.parseDate("Taken 2011-05-04 10:20:30").size(), 7);
    QVERIFY(m.parseDate("2011-05-04T10:20").isEmpty());
    QVERIFY(!m.dateHasOffset("2011-05-04T10:20:30Z"));

    const QString format = Preferences::current()->dateFormat;
    const auto show = [](const QString &as) { Preferences::load([&](Preferences &preferences) { preferences.dateFormat = as; }); };
    QLocale::setDefault(QLocale(QLocale::German));
    show("d. MMMM yyyy");
    const QString german = m.displayString("2011-03-27 02:30:30", "Date");
    QLocale::setDefault(QLocale::c());
    show(format);
    QCOMPARE(german, "27. März 2011");
}

void BModulatorTest::offsetsSurvive_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("again");
    QTest::newRow("Z") << "2011-05-04T10:20:30Z" << "2011-05-04 10:20:30.000";
    QTest::newRow("plus") << "2011-05-04 10:20:30.5+05:30" << "2011-05-04 10:20:30.500+05:30";
    QTest::newRow("minus") << "2011-05-04T10:20:30-00:30" << "2011-05-04 10:20:30.000-00:30";
    QTest::newRow("joined") << "2011-05-04T10:20:30+0530" << "2011-05-04 10:20:30.000+05:30";
    QTest::newRow("zero") << "2011-05-04T10:20:30+00:00" << "2011-05-04 10:20:30.000";
    QTest::newRow("spring") << "2011-03-27 02:30:00" << "2011-03-27 02:30:00.000";
    QTest::newRow("short") << "2011-5-4 10:20:30" << "";
}

void BModulatorTest::offsetsSurvive()
{
    QFETCH(QString, text);
    QTEST(QString(m.toSQLDate(m.toQDateTime(text))), "again");
}

void BModulatorTest::positionsReadBothForms_data()
{
    QTest::addColumn<QString>("xmp");
    QTest::addColumn<QString>("display");
    QTest::newRow("seconds") << "48,7,30E" << "48˚ 7' 30.00\" E";
    QTest::newRow("minutes") << "48,7.5E" << "48˚ 7' 30.00\" E";
    QTest::newRow("whole minutes") << "48,7E" << "48˚ 7' 0.00\" E";
    QTest::newRow("carried") << "48,59.9999999N" << "49˚ 0' 0.00\" N";
    QTest::newRow("too many") << "48,7.5,10E" << "";
    QTest::newRow("broken degrees") << "48.5,7.5E" << "";
    QTest::newRow("no direction") << "48,7.5" << "";
    QTest::newRow("infinite") << "48,infE" << "";
    QTest::newRow("empty") << "" << "";
}

void BModulatorTest::positionsReadBothForms()
{
    QFETCH(QString, xmp);
    QTEST(m.xmpLongLatStringToDisplayString(xmp), "display");
}

void BModulatorTest::positionsComeBackUnchanged()
{
    for (const char *language : {"C", "de_DE"}) {
        QLocale::setDefault(QLocale(QString(language)));
        const QString display = m.xmpLongLatStringToDisplayString("48,7.5E");
        QCOMPARE(m.longLatDisplayStringToXmp(display), "48,7.5E");
    }
    QLocale::setDefault(QLocale::c());
    QCOMPARE(m.longLatDisplayStringToXmp("48˚ 7' 60.00\" E"), "48,8.0E");
    QCOMPARE(m.longLatDisplayStringToXmp("48˚ 59' 60\" E"), "49,0.0E");
    QCOMPARE(m.longLatDisplayStringToXmp("48° 7' 30.00\" E"), "");
    QCOMPARE(m.longLatDisplayStringToXmp("48.5˚ 7' 30.00\" E"), ""); // not 5 degrees
}

void BModulatorTest::namesAreSafeForFiles()
{
    QCOMPARE(m.quoteForDirectoryName("  2011:05  <best> "), "2011_05 _best_");
    QCOMPARE(m.quoteForDirectoryName("a/b"), "a/b");
    QCOMPARE(m.quoteForDirectoryName("../../a/.. /b"), "a/b");
    QCOMPARE(m.quoteForFileName("a/b\\c:d"), "a_b_c_d");
    QCOMPARE(m.quoteForSQL("O'Brien's"), "O''Brien''s");
}

void BModulatorTest::xmpTextsDependOnTheTable()
{
    const OptionTable exif;
    const OptionTable *settings = OptionList::s_table;
    QCOMPARE(m.xmpString("28/10", 140, &exif), "28/10");
    QCOMPARE(m.xmpString("28", 140, &exif), "0/1");
    QCOMPARE(m.xmpString(" 28  of 30 ", 7, &exif), "28 of 30");
    QCOMPARE(m.xmpString(" New   York ", 138, settings), "New York"); // the city, not an exposure time
    QCOMPARE(m.xmpString(3, 226, settings), "Green");
    for (const char *purple : {"purple", "Lila", "Violet", "パープル"})
        QCOMPARE(m.fromXmpString(QString::fromUtf8(purple), 226, OptionTable::IntOption, settings), QVariant(5));
    QCOMPARE(m.fromXmpString("2011-05-04T10:20:30Z", 5, OptionTable::StringOption, &exif), QVariant("2011-05-04 10:20:30"));
    QCOMPARE(m.fromXmpString("2011-05-04T10:20:30.25", 98, OptionTable::StringOption, &exif), QVariant("250"));
    QCOMPARE(m.fromXmpString("TRUE", 10, OptionTable::BoolOption, &exif), QVariant(true));
}

void BModulatorTest::fractionsAndTags()
{
    const auto fraction = [&](double value) {
        unsigned long numerator = 0, denominator = 0;
        m.toFraction(value, numerator, denominator);
        return QStringLiteral("%1/%2").arg(numerator).arg(denominator);
    };
    QCOMPARE(fraction(0.75), "3/4");
    QCOMPARE(fraction(-1), "0/1");
    QCOMPARE(fraction(1e-12), "0/1073741824");
    QCOMPARE(fraction(300000000), "300000000/1");
    QCOMPARE(fraction(1e300), "2147483647/1");
    QCOMPARE(fraction(qQNaN()), "0/1");

    QString turns; // to the left, like the user's own rotations
    for (int orientation = 0; orientation <= 8; ++orientation)
        turns += QString::number(m.TIFFOrientationToAutoRotate(orientation));
    QCOMPARE(turns, "000200301");
    QCOMPARE(m.getTag("Date/Time"), 126);
    QCOMPARE(m.getTag("flash"), -1);
    QStringList names, labels; // catalogs use the names, the user sees the labels
    for (int tag = 0; tag <= 152; ++tag) {
        if (const QString name = m.getName(tag); !name.isEmpty()) {
            names += QString::number(tag) + ' ' + name;
            if (const QString label = m.displayString(BString(name)); label != name)
                labels += name + " = " + label;
        }
    }
    QCOMPARE(names.join(", "), "0 Camera Make, 1 Camera Model, 2 Original Width, 3 Original Height, 4 Date/Time, 5 Original Date/Time, 6 Digitized Date/Time, 7 Copyright, "
                               "8 Description, 9 Software, 10 Flash, 11 Resolution, 12 Orientation, 13 X-Resolution, 14 Y-Resolution, 15 Shutter Speed, 16 Shutter, 17 F-Number, "
                               "18 Aperture, 19 Max Aperture, 20 Exposure Bias, 21 Focal Length, 22 Exposure Index, 23 Light Source, 24 Brightness, 25 Sense Method, 26 Scene Type, "
                               "27 Exposure Mode, 28 Whitebalance Mode, 29 35mm Focal Length, 30 Scene Capture Type, 31 EXIF Contrast, 32 EXIF Saturation, 33 Distance, 34 AF Mode, "
                               "35 Exposure Program, 36 Flash Mode, 37 Macro, 38 Metering Mode, 39 Sharpening, 40 Contrast, 41 Saturation, 42 AF Mode, 43 Color Mode, 44 Flash Mode, "
                               "45 Flash Type, 46 Max Focal Length, 47 Min Focal Length, 48 ISO, 49 Lens, 50 WB Mode, 51 Tone, 52 EXIF Sharpening, 98 Sub Second Time, "
                               "99 Sub Second Time Original, 126 Date/Time, 131 Sub Second Time Digitized, 134 Bit Depth, 152 File Type");
    for (const char *name : {"Tag", "rights", "EXIF", "Rating", "Color Label", "Keywords", "Image", "Status", "IPTC"})
        labels += QString(name) + " = " + m.displayString(BString(name));
    QCOMPARE(labels.join(", "), "F-Number = Aperture, Whitebalance Mode = White Balance Mode, Tag = Flag, rights = Rights, EXIF = Photo Info, Rating = Rating, "
                                "Color Label = Color Label, Keywords = Keywords, Image = Image, Status = Status, IPTC = IPTC");
    QCOMPARE(m.IPTCCodeToCodecName("\x1b%G", 3), "UTF-8");
    QVERIFY(m.IPTCCodeToCodecName("\x1b%G", 2).isNull());
    QStringList months, shortMonths, days;
    for (int number = 0; number <= 13; ++number) {
        months += m.longMonthName(number);
        shortMonths += m.shortMonthName(number);
        days += m.dayName(2011, 5, number);
    }
    QCOMPARE(months.join(' '), "Unknown January February March April May June July August September October November December Unknown");
    QCOMPARE(shortMonths.join(' '), "Unknown Jan Feb Mar Apr May June July Aug Sept Oct Nov Dec Unknown");
    QCOMPARE(days.mid(0, 8).join(' '), "Unknown Sunday Monday Tuesday Wednesday Thursday Friday Saturday");
    QCOMPARE(m.timeString(0) + m.timeString(11) + m.timeString(12) + m.timeString(13), " midnight11 AM noon1 PM");
    QString ordinals; // for the days of a month
    for (int day = 1; day <= 31; ++day)
        ordinals += m.ordinateEnglish(day) + ' ';
    QCOMPARE(ordinals, "1st 2nd 3rd 4th 5th 6th 7th 8th 9th 10th 11th 12th 13th 14th 15th 16th 17th 18th 19th 20th 21st 22nd 23rd 24th 25th 26th 27th 28th 29th 30th 31st ");
}

GLINTMARK_TEST(BModulatorTest)
#include "BModulatorTest.moc"
