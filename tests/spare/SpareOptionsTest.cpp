/*
 * Tests helpers that clear, fill and convert options, and others that move them between an option
 * list and an XMP packet. The first three tests use the regular option table, which has to exist
 * before a list is made. The last one brings a small table of its own, so that each type of value
 * meets a known XMP property.
 */
#include "core/xmp/XmpPacket.h"
#include "options/list/OptionList.h"
#include "options/xmp/XmpNamespaces.h"
#include "settings/model/NewSettingsItem.h"
#include "spare/options/ListTools.h"
#include "spare/options/XmpTags.h"
#include "support/TestMain.h"

class SpareOptionsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        // The table is shared by the whole program, so it is built just once.
        if (!OptionList::s_table)
            OptionList::buildFactoryDefaults();
        registerXMP();
    }
    void clearingKeepsTheOthers();
    void rowsGoBothWays();
    void rationalsBecomeArrays();
    void valuesOfAllTypesStandInXmp();
};

void SpareOptionsTest::clearingKeepsTheOthers()
{
    // With false, the list starts with the defaults of the table, so there is something to clear.
    OptionList list(false);
    const int all = list.count();
    clearGPS(list);
    QCOMPARE(list.count(), all - 12);
    // This one stays in spite of its name, as does the keyword list below.
    QVERIFY(list.contains("GPSProcessingMethod", 0));
    clearIPTC(list);
    QCOMPARE(list.count(), all - 12 - 34);
    QVERIFY(list.contains("keywordlist", 0));
}

void SpareOptionsTest::rowsGoBothWays()
{
    const auto row = [](const char *name, const char *value, const char *oldValue) {
        NewSettingsItem made;
        made.name = name;
        made.value = value;
        made.oldValue = oldValue;
        return made;
    };
    // A new keyword has no old value.
    const QList<NewSettingsItem> rows = {row("keywordlist", "a", "a"), row("keywordlist", "b", ""), row("-curLayer", "1", "0"),
                                         row("keywordlist", "c", "d"), row("City", "Paris", "Lyon")};
    // The flag chooses between the new and the old values. Rows of the same keyword option are
    // joined to one string: "a,b,c" now, and "a,d" before, as the empty old value of "b" is
    // skipped.
    for (const bool now : {true, false}) {
        OptionList list(true);
        fromSettingsItems(list, rows, now);
        QCOMPARE(list.getString("keywordlist"), now ? "a,b,c" : "a,d");
        QCOMPARE(list.getString("City"), now ? "Paris" : "Lyon");
    }
}

void SpareOptionsTest::rationalsBecomeArrays()
{
    // The result begins with the number of elements, 4. Here 5/0 and the plain 7 become 0, while
    // the conversion below gives 1 for both 3 and 4/0.
    QCOMPARE(myVarToString(makeFloatArrayFromString("1/2,3/4,5/0,7", ",")), "4,1,0.5,0.75,0,0");
    OptionList list(true);
    // The title is still empty, so there is nothing to convert.
    QVERIFY(!convertStringToFloatArray(list, "title", "curves_m_imid"));
    list.setString("title", 0, "1/2,3,4/0");
    QVERIFY(convertStringToFloatArray(list, "title", "curves_m_imid"));
    QCOMPARE(myVarToString(QVariant::fromValue(list.get(Options::curves_m_imid))), "3,1,0.5,1,1");
}

void SpareOptionsTest::valuesOfAllTypesStandInXmp()
{
    // This table replaces the one for a file's metadata, and uses its ids.
    OptionTable table;
    table.addString(5, 0, "taken", "", "", "exif:DateTimeOriginal", "", "", 0);
    table.addDouble(13, 0, "resolution", "", "", "tiff:XResolution", "", 0, 0);
    table.addInt(10, 0, "flash", "", "", "exif:Flash", "", 0, 0);
    table.addVariant(100, 0, "version", "", "", "exif:GPSVersionID", "", QVariant::fromValue(int2Array()), 0);
    // The table has to be complete before a list is built on it.
    table.finalize();
    BaseOptionList list(&table);
    XmpPacket packet;
    // Gives "absent" for a missing property, so that it can't be mistaken for an empty one.
    const auto text = [&](const char *path) {
        const XmpPropertyPath property(path);
        return packet.get(property.uri, property.name).value_or("absent");
    };

    list.setInt("flash", 0, -5);
    QVERIFY(writeXmpUShortTag(list, packet, "flash"));
    // A negative number wraps around in 16 bits: 65536 - 5 = 65531.
    QCOMPARE(text("exif:Flash"), "65531");
    // An empty array isn't written, and the function says so.
    QVERIFY(!writeXmpIntArrayTag(list, packet, "version"));
    // A path with nothing after the prefix is enough to get the URI of its namespace.
    const XmpPropertyPath exif("exif:"), tiff("tiff:");
    packet.set(exif.uri, "GPSVersionID", "2,3,0,0");
    QVERIFY(readXmpIntArrayTag(list, packet, "version"));
    // The last argument replaces the property from the table, so the original stays and a copy
    // appears.
    QVERIFY(writeXmpIntArrayTag(list, packet, "version", "exif:Copy"));
    QCOMPARE(text("exif:Copy"), "2,3,0,0");

    packet.set(tiff.uri, "XResolution", "28/10");
    QVERIFY(readXmpRationalTag(list, packet, "resolution"));
    QCOMPARE(list.getDouble("resolution"), 2.8);
    packet.set(exif.uri, "DateTimeOriginal", "2011-05-03T14:22:01.450");
    QVERIFY(readStdXMPTag(list, packet, "taken", {}, 0));
    // The T between date and time becomes a space, and the fraction of the second is kept.
    QCOMPARE(list.getString("taken"), "2011-05-03 14:22:01.450");
}

GLINTMARK_TEST(SpareOptionsTest)
#include "SpareOptionsTest.moc"
