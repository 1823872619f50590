#include "metadata/ExifList.h"
#include "options/Tables.h"
#include "support/TestMain.h"

/// The metadata of a photo's file, and the values that a version takes over from it.
class ExifListTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void absentFieldsGiveDefaults();
    void datesComeFromTheBestSource_data();
    void datesComeFromTheBestSource();
    void textsAreTaggedAndListsExtended();
    void positionIsConverted();
    void allIsTakenOver();
};

void ExifListTest::initTestCase()
{
    qputenv("TZ", "Europe/Berlin");
    tzset();
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
    if (!ExifList::s_table) {
        QCOMPARE(ExifList::exifIdFromName("TIFFTAG_MAKE"), -1);
        ExifList::buildFactoryDefaults();
    }
}

void ExifListTest::absentFieldsGiveDefaults()
{
    QByteArray keys; // stored in catalogs and in users' sets of fields
    for (int slot = 0; slot < ExifList::s_table->count(); ++slot)
        keys += QByteArray::number(ExifList::s_table->definition(slot)->id) + ExifList::s_table->definition(slot)->name.toLatin1();
    QCOMPARE(ExifList::s_table->count(), 138);
    QCOMPARE(qChecksum(keys), 26926);
    QCOMPARE(ExifList::exifIdFromName("GPSProcessingMethod"), 127);
    for (const char *const *name = ExifList::metadataNames; *name; ++name)
        QVERIFY2(ExifList::exifIdFromName(*name) >= 0, *name);

    const ExifList list;
    bool found = true;
    QCOMPARE(list.count(), 0);
    QCOMPARE(list.getDouble("TIFFTAG_XRESOLUTION"), 150.0);
    QCOMPARE(list.getString("TIFFTAG_XRESOLUTIONRAT"), "150/1");
    QCOMPARE(list.getInt("Priority"), 1);
    QCOMPARE(list.getString("GPSLatitudeRef"), " ");
    QCOMPARE(myVarToString(list.getVariant(100, 0, found)), "4,1,0,0,0,2");
    QCOMPARE(myVarToString(ExifList::makeIntArrayFromString("1,,70000", ",")), "3,1,1,0,4464");
}

void ExifListTest::datesComeFromTheBestSource_data()
{
    QTest::addColumn<QString>("iptcDate");
    QTest::addColumn<QString>("iptcTime");
    QTest::addColumn<QString>("date");
    QTest::newRow("EXIF in the spring hour") << "" << "" << "2011-03-27 02:30:00.500";
    QTest::newRow("IPTC") << "20110504" << "132210+0200" << "2011-05-04 13:22:10+02:00";
    QTest::newRow("IPTC without time") << "20110504" << "" << "2011-05-04 00:00:00";
    QTest::newRow("IPTC repeats the day") << "20110327" << "" << "2011-03-27 02:30:00.500";
    QTest::newRow("IPTC with a short time") << "20110504" << "1322" << "2011-05-04 00:00:00";
    QTest::newRow("unreadable IPTC") << "May 2011" << "132210" << "2011-03-27 02:30:00.500";
    QTest::newRow("a number that begins like a day") << "201105011" << "132210" << "2011-03-27 02:30:00.500";
    QTest::newRow("no such day") << "00000000" << "132210" << "2011-03-27 02:30:00.500";
}

void ExifListTest::datesComeFromTheBestSource()
{
    QFETCH(QString, iptcDate);
    QFETCH(QString, iptcTime);
    ExifList exif;
    exif.setString("TIFFTAG_ORIGINALDATETIME", 0, "2011:03:27 02:30:00");
    exif.setString("TIFFTAG_SUBSECTIMEORIGINAL", 0, "5");
    if (!iptcDate.isEmpty())
        exif.setString("Date", 0, iptcDate);
    if (!iptcTime.isEmpty())
        exif.setString("Time", 0, iptcTime);
    OptionList settings(true);
    settings.copyMetaData(&exif);
    QTEST(QString(settings.getString("Date")), "date");

    // Packets of other programs already contain the date
    for (const auto &[said, date] : {std::pair("2011-03-27", "2011-03-27 02:30:00.500"), std::pair("2011-03-28", "2011-03-28")}) {
        settings.setString("Date", 0, said);
        settings.copyMetaData(&exif);
        QCOMPARE(settings.getString("Date"), date);
    }
}

void ExifListTest::textsAreTaggedAndListsExtended()
{
    ExifList exif;
    exif.setString("TIFFTAG_COPYRIGHT", 0, "en-US|All rights reserved");
    exif.setString("TIFFTAG_IMAGEDESCRIPTION", 0, "Harbour");
    exif.setString("title", 0, " ");
    exif.setString("City", 0, "Paris");
    exif.setInt("Priority", 0, 5);
    const QString longName(80, 'x');
    exif.setString("subject", 0, "Europe,Cat," + longName.left(64)); // the maximum length in the file
    exif.setString("SupplementalCategory", 0, "B,C,C");
    OptionList settings(true);
    settings.setString("keywordlist", 0, "Places;Europe,Dog," + longName);
    settings.setString("SupplementalCategory", 0, "A,B");
    settings.setString("City", 0, "Lyon");
    settings.copyMetaData(&exif);
    QCOMPARE(settings.getString("rights"), "en-US|All rights reserved");
    QCOMPARE(settings.getString("description"), "x-default|Harbour");
    QVERIFY(!settings.contains("title", 0));
    QCOMPARE(settings.getString("City"), "Lyon");
    QCOMPARE(settings.getString("Priority"), "5");
    QCOMPARE(settings.getString("keywordlist"), "Places;Europe,Dog," + longName + ",Cat");
    QCOMPARE(settings.getString("SupplementalCategory"), "A,B,C");

    exif.setString("rights", 0, "© Zoë");
    for (const auto &[ofCamera, rights] : {std::pair("Ann", "x-default|Ann"), std::pair("Copyright,     ", "x-default|© Zoë"), std::pair("", "x-default|© Zoë")}) {
        exif.setString("TIFFTAG_COPYRIGHT", 0, ofCamera);
        OptionList fresh(true);
        fresh.copyMetaData(&exif);
        QCOMPARE(fresh.getString("rights"), rights);
    }

    const OptionList before = settings;
    settings.copyMetaData(&exif);
    QCOMPARE(settings.getString("keywordlist"), before.getString("keywordlist"));
    QVERIFY(settings.similar(&before));
}

void ExifListTest::positionIsConverted()
{
    ExifList exif;
    exif.setVariant(100, 0, ExifList::makeIntArrayFromString("2.2.0.0", "."), false);
    exif.setString("GPSLatitudeRAT", 0, "42/1,2050/100,0/1");
    exif.setString("GPSLatitudeRef", 0, "N");
    exif.setString("GPSLongitudeRAT", 0, "0/0,0/0,0/0");
    exif.setString("GPSLongitudeRef", 0, "E");
    exif.setString("GPSAltitudeRAT", 0, "120/1");
    exif.setInt("GPSAltitudeRef", 0, 1);
    exif.setString("GPSTimeStamp", 0, "10:20:30");
    exif.setVariant(110, 0, ExifList::makeIntArrayFromString("51,0", ","), false); // the character 3
    OptionList settings(true);
    settings.copyMetaData(&exif);
    QCOMPARE(settings.getString("GPSVersionID"), "2.2.0.0");
    QCOMPARE(settings.getString("GPSLatitude"), "42,20.5N");
    QVERIFY(!settings.contains("GPSLongitude", 0));
    QCOMPARE(settings.getString("GPSAltitude"), "-120/1");
    QCOMPARE(settings.getString("GPSMeasureMode"), "3");
    QVERIFY(!settings.contains("GPSTimeStamp", 0)); // a time without a date

    settings.setString("Date", 0, "2011-05-04 08:00:00");
    settings.copyMetaData(&exif);
    QCOMPARE(settings.getString("GPSTimeStamp"), "2011-05-04 10:20:30");
}

void ExifListTest::allIsTakenOver()
{
    ExifList exif;
    for (int slot = 0; slot < exif.table()->count(); ++slot)
        if (const OptionDefinition &field = *exif.table()->definition(slot); field.type == OptionTable::StringOption)
            exif.setString(field.name, 0, field.name);
    exif.setString("Date", 0, "20110504");
    exif.setString("Time", 0, "132210");
    exif.setString("TIFFTAG_DIGITZEDDATETIME", 0, "2012:06:07 08:09:10");
    exif.setString("GPSDateStamp", 0, "2011:05:04");
    OptionList settings(true);
    settings.copyMetaData(&exif);
    QCOMPARE(heldBy(settings), QString(R"(
        Date=2011-05-04 13:22:10, DigitizedDateTime=2012-06-07 08:09:10.000, title=x-default|title, Category=Category,
        SupplementalCategory=SupplementalCategory, creator=creator, AuthorsPosition=AuthorsPosition, rights=x-default|TIFFTAG_COPYRIGHT, Credit=Credit,
        description=x-default|description, CaptionWriter=CaptionWriter, City=City, State=State, Country=Country, CountryCode=CountryCode, Headline=Headline,
        Instructions=Instructions, TransmissionReference=TransmissionReference, Source=Source, subject=subject, IntellectualGenre=IntellectualGenre,
        CiAdrCity=CiAdrCity, CiAdrCtry=CiAdrCtry, CiAdrExtadr=CiAdrExtadr, CiAdrPcode=CiAdrPcode, CiAdrRegion=CiAdrRegion, CiEmailWork=CiEmailWork,
        CiTelWork=CiTelWork, CiUrlWork=CiUrlWork, UsageTerms=UsageTerms, Location=Location, SubjectCode=SubjectCode, Scene=Scene, keywordlist=subject,
        GPSAltitude=GPSAltitudeRAT, GPSTimeStamp=2011-05-04 GPSTimeStamp, GPSSatellites=GPSSatellites, GPSStatus=GPSStatus, GPSMapDatum=GPSMapDatum,
        GPSAreaInformation=GPSAreaInformation, GPSProcessingMethod=GPSProcessingMethod)").simplified().split(", "));
}

GLINTMARK_TEST(ExifListTest)
#include "ExifListTest.moc"
