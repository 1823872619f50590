/*
 * Checks how option values pass between text rows, option lists and the paths of the metadata
 * browser. Each test fills its own OptionList objects and compares what they then hold, or the
 * path made from it, with literal text. The tables behind the lists are shared by the whole
 * process, so initTestCase has to build them before the first list is made.
 */
#include "Tables.h"
#include "options/transfer/BrowseEntry.h"
#include "support/TestMain.h"

/// The conversion of values between lists, catalog rows and the metadata browser.
class TransferTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void rowsBecomeValues_data();
    void rowsBecomeValues();
    void rowsOfAListJoin();
    void metadataMerges();
    void pictureSpecificOptionsAreCopied();
    void valuesFindTheirPlaceInTheTree();
};

// Text that does not parse is still accepted and gives a substitute value: "12abc" becomes 0, not
// 12, and "inf" becomes 0 as well.
void TransferTest::rowsBecomeValues_data()
{
    QTest::addColumn<QString>("name");
    QTest::addColumn<QString>("text");
    QTest::addColumn<QString>("value"); // as written by QVariant or by the array
    QTest::newRow("bool") << "cropon" << "TRUE" << "true";
    QTest::newRow("no bool") << "cropon" << "yes" << "false";
    QTest::newRow("int") << "tint" << "-12" << "-12";
    QTest::newRow("no int") << "tint" << "12abc" << "0";
    QTest::newRow("double") << "exposureval" << "1e-3" << "0.001";
    QTest::newRow("infinite") << "exposureval" << "inf" << "0";
    // The leading space, the semicolon and the line break must come back unchanged, so text must
    // not be trimmed.
    QTest::newRow("text") << "City" << " O'Fallon; 100% 🌊\n" << " O'Fallon; 100% 🌊\n";
    QTest::newRow("array") << "curves_m_cn" << "2,1,3,4" << "2,1,3,4";
    QTest::newRow("no array") << "curves_m_cn" << "" << "4,1,2,2,2,2";
}

void TransferTest::rowsBecomeValues()
{
    QFETCH(QString, name);
    QFETCH(QString, text);
    OptionList list(true);
    QVERIFY(list.setOption(name, text));
    bool found = false;
    const QVariant value = list.getValue(list.idFromName(name, 0), 0, found);
    // Type numbers below QMetaType::User belong to Qt's own types, which toString can convert; the
    // array is a custom type and needs myVarToString.
    QTEST(value.userType() < QMetaType::User ? value.toString() : myVarToString(value), "value");
    // Whether setOption succeeds depends on the name here: the text accepted above is refused
    // under these two.
    QVERIFY(!list.setOption("-curLayer", text));
    QVERIFY(!list.setOption("unloaded." + name, text));
}

void TransferTest::rowsOfAListJoin()
{
    OptionList list(true);
    for (const auto &[name, text] : {std::pair("keywordlist", "a"), std::pair("keywordlist", ""), std::pair("City", "Lyon"),
                                     std::pair("keywordlist", "b"), std::pair("City", "Paris")})
        QVERIFY(list.addOptionRow(name, text));
    // The empty row adds neither an entry nor a comma, and the City row in between does not
    // interrupt the joining.
    QCOMPARE(list.getString("keywordlist"), "a,b");
    QCOMPARE(list.getString("City"), "Paris");
}

void TransferTest::metadataMerges()
{
    OptionList mine(true), other(true);
    // An empty text still counts as held, so the merge must not replace it with "Paris"; State is
    // not held and is taken over.
    mine.setString("City", 0, "");
    other.setString("City", 0, "Paris");
    other.setString("State", 0, "IDF");
    other.setInt("rating", 0, 3);
    other.setInt("tint", 0, 3);
    mine.mergeMetaData(&other);
    QCOMPARE(mine.getString("City"), "");
    QCOMPARE(mine.getString("State"), "IDF");
    QCOMPARE(mine.getInt("rating"), 3);
    QVERIFY(!mine.contains("tint", 0));
}

void TransferTest::pictureSpecificOptionsAreCopied()
{
    OptionList mine(true), other(false); // contains all options
    mine.setInt("rating", 0, 2);
    mine.setInt("label", 0, 2);
    other.setInt("rating", 0, 3);
    other.setInt("label", 0, 0);
    other.setInt("kelvin", 0, 3200);
    mine.copyImageSpecificData(&other);
    QCOMPARE(mine.getInt("rating"), 2); // only a value of 0 is copied
    QCOMPARE(mine.getInt("label"), 0);
    QCOMPARE(mine.getInt("kelvin"), 3200);
    QStringList copied;
    // rating and label appear because they were set above; the other names can only come from the
    // copy, since a list made with true starts empty.
    for (int slot = 0; slot < mine.table()->count(); ++slot)
        if (mine.contains(slot))
            copied += mine.table()->definition(slot)->name;
    copied.sort(Qt::CaseInsensitive);
    QCOMPARE(copied.join(' '), "autorotate Date DigitizedDateTime GPSAltitude GPSAltitudeRef GPSAreaInformation GPSDateStamp GPSLatitude GPSLongitude GPSMapDatum "
                               "GPSMeasureMode GPSSatellites GPSStatus GPSTimeStamp GPSVersionID kelvin label lens profilelens profilemake profilemodel rating tag tint "
                               "warpa warpb warpc warpfocal");
}

void TransferTest::valuesFindTheirPlaceInTheTree()
{
    OptionList list(true);
    QStringList places;
    for (int slot = 0; slot < list.table()->count(); ++slot)
        if (const QString place = getMetaName(list, list.table()->definition(slot)->id, 0); !place.isEmpty())
            places += place.mid(17); // removes "Root of All Meta;"
    QCOMPARE(places.join(", "), "EXIF;Date/Time, IPTC;Other;creator, IPTC;Status;rights, IPTC;Other;Credit, IPTC;Image;City, IPTC;Image;State, IPTC;Image;Country, "
                                "IPTC;Status;TransmissionReference, IPTC;Status;Source, IPTC;Image;IntellectualGenre, IPTC;Other;UsageTerms, IPTC;Image;Location, "
                                "IPTC;Other;SubjectCode, IPTC;Image;Scene, Tag, Keywords, Rating, Color Label, EXIF;Lens");
    QCOMPARE(getMetaType(list, 170, 0), "KW");
    QCOMPARE(getMetaType(list, 138, 0), "");

    const auto path = [](const std::optional<BrowseEntry> &entry) { return entry ? entry->path : QString(); };
    // Without a held value there is no entry at all, rather than one with an empty last level.
    QVERIFY(!BrowseEntry::ofString(list, 134, "", ""));
    list.setString("rights", 0, "x-default|a|b");
    QCOMPARE(path(BrowseEntry::ofString(list, 134, "", "")), "Root of All Meta;IPTC;Status;rights;a|b");
    // Semicolons separate the levels of a path, so leading ones in a value must go, or Paris would
    // sit two levels deeper.
    list.setString("City", 0, ";;Paris");
    QCOMPARE(path(BrowseEntry::ofString(list, 138, "X;", "Town")), "X;Town;Paris");
    list.setString("Date", 0, "2011-03-27 02:22:01"); // an hour that is skipped by summer time
    // The hour becomes the fourth level just as it is written; minutes and seconds are left out.
    QCOMPARE(path(BrowseEntry::ofDate(list, 126, "")), "Root of All Meta;EXIF;Date/Time;2011;03;27;02");
    list.setString("Date", 0, "2002-09-05");
    QCOMPARE(path(BrowseEntry::ofDate(list, 126, "")), "Root of All Meta;EXIF;Date/Time;2002;09;05");
    list.setString("Date", 0, "last; summer");
    QCOMPARE(path(BrowseEntry::ofDate(list, 126, "")), "Root of All Meta;EXIF;Date/Time;last summer");
    list.setInt("tag", 0, -5);
    QCOMPARE(path(BrowseEntry::ofInteger(list, 2, "X;")), "X;Original Width;-5");
    list.setDouble("whiteowbr", 0, 1.0 / 3);
    // The level for the option's place stays empty here, and 1/3 is written with six digits.
    QCOMPARE(path(BrowseEntry::ofRational(list, 150, "X;")), "X;;0.333333");
}

GLINTMARK_TEST(TransferTest)
#include "TransferTest.moc"
