#include "Tables.h"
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
    // A zone with a spring hour that doesn't exist: 2011-03-27 02:30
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
    row("Shutter Speed", 0, "0");
    row("Shutter Speed", "soon", "");
    row("Shutter Speed", 1e-10, "1/10000000000 sec");
    row("TIFFTAG_EXPOSUREBIASRAT", "-4/6", "-2/3 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "10/6", "1 2/3 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "-8/6", "-1 1/3 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "6/6", "3/3 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "-2147483648/-1", "2147483648 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "1/0", "1 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "-1660944385/1677721600", "-0.99 EV");
    row("TIFFTAG_EXPOSUREBIASRAT", "-1/100000", "0 EV");
    row("TIFFTAG_FL35", 50, " 50 mm");
    row("Light Source", 255, "Other light source ");
    row("Orientation", -1, "Unknown");
    row("GPSAltitude", "1234/10", "123.40 m");
    row("GPSAltitude", "57/1", "57 m");
    row("GPSAltitude", "120", "120");
    row("workingspace", 14, "Pro Photo RGB");
    row("curves_m_ilo", QVariant::fromValue(int2Array(4, 1, levels)), "RGB: 128 R: 064 G: 000 B: 255");
    row("autorotate", 1, "Rotated Left 90°");
    row("Date", "2011-03-27 02:30:30.250", "2011-03-27 2:30:30 am");
    row("anything", " EXIF ", "Photo Info");
}

void BModulatorTest::displaysByName()
{
    QFETCH(QString, name);
    QFETCH(QVariant, value);
    QTEST(QString(m.displayString(value, name)), "text");
}

void BModulatorTest::displaysByTag()
{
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
    QCOMPARE(m.xmpString(" New   York ", 138, settings), "New York"); // the city, not an exposure time
    QCOMPARE(m.xmpString(3, 226, settings), "Green");
    QCOMPARE(m.fromXmpString("purple", 226, OptionTable::IntOption, settings), QVariant(5));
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

    QCOMPARE(m.getTag("Date/Time"), 126);
    QCOMPARE(m.getTag("flash"), -1);
    QCOMPARE(m.getName(126), "Date/Time");
    QCOMPARE(m.getName(53), "");
    QCOMPARE(m.IPTCCodeToCodecName("\x1b%G", 3), "UTF-8");
    QVERIFY(m.IPTCCodeToCodecName("\x1b%G", 2).isNull());
    QCOMPARE(m.dayName(2011, 5, 4), "Wednesday");
    QCOMPARE(m.timeString(12) + m.timeString(13), " noon1 PM");
    QCOMPARE(m.ordinateEnglish(11) + m.ordinateEnglish(22), "11th22nd");
}

GLINTMARK_TEST(BModulatorTest)
#include "BModulatorTest.moc"
