#include "Tables.h"
#include "support/TestMain.h"

class OptionTableTest : public QObject
{
    Q_OBJECT

private slots:
    void keysAndNamesAreUniqueByOwner();
    void layoutPacksByWidth();
    void catalogueStandsInBothTables();
};

static bool addText(OptionTable &table, int id, int owner, const QString &name)
{
    return table.addString(id, owner, name, name, "Group", "", "", "", 0);
}

void OptionTableTest::keysAndNamesAreUniqueByOwner()
{
    OptionTable table;
    QVERIFY(addText(table, 5, 0, "a"));
    QVERIFY(addText(table, 5, 7, "a"));
    QVERIFY(!addText(table, 6, 0, "a"));
    QVERIFY(!addText(table, 5, 7, "b")); // a plug-in that repeats an id
    QVERIFY(addText(table, 6, 0, "b"));
    QVERIFY(addText(table, 100000, 0, "far"));
    QCOMPARE(table.count(), 4);
    QCOMPARE(table.lookUp(5, 7), 1);
    QCOMPARE(table.lookUp(100000, 0), 3);
    QCOMPARE(table.lookUp(7, 0), -1);
    QCOMPARE(table.lookUp(-1, 0), -1);
    QCOMPARE(table.idFromName("b", 0), 6);
    QCOMPARE(table.idFromName("b", 7), -1);

    for (int id = 10; table.checkGrowth(); ++id)
        QVERIFY(addText(table, id, 1, QString::number(id)));
    QCOMPARE(table.count(), 2048);
    QVERIFY(!addText(table, 9, 1, "too many"));
}

void OptionTableTest::layoutPacksByWidth()
{
    OptionTable table;
    const auto offset = [&](int id) { return table.place(id, 0).offset; };
    for (int id : {1, 2, 3})
        table.addBool(id, 0, QString::number(id), "", "", "", "", false, 0);
    addText(table, 4, 0, "s1");
    table.addInt(5, 0, "i", "", "", "", "", 7, 0);
    table.addVariant(6, 0, "v", "", "", "", "", 1, 0);
    table.addDouble(7, 0, "d", "", "", "", "", 0.5, 0);
    table.finalize();
    QCOMPARE(offset(3), 2);
    QCOMPARE(offset(4), 4);
    QCOMPARE(offset(6), 8);
    QCOMPARE(offset(5), 12);
    QCOMPARE(offset(7), 16);
    QCOMPARE(table.staticBlockSize(), 24);
    QCOMPARE(table.defaultList()->count(), 7);

    OptionTable none;
    none.finalize();
    QCOMPARE(none.staticBlockSize(), 8);
}

void OptionTableTest::catalogueStandsInBothTables()
{
    buildOptionTables();
    const OptionTable &factory = *OptionList::s_table;
    const OptionTable &zero = *OptionList::s_ZeroTable;
    QCOMPARE(factory.count(), 176); // two more in profiler mode
    QVERIFY(factory.sameLayout(zero));

    const BaseOptionList &defaults = *factory.defaultList();
    const BaseOptionList &zeros = *zero.defaultList();
    QCOMPARE(defaults.getInt("newsharpen"), 100);
    QCOMPARE(zeros.getInt("newsharpen"), 0);
    QCOMPARE(defaults.getDouble("version"), 8.199999809265137);
    QCOMPARE(defaults.getString("GPSVersionID"), "2.0.0.0");
    QCOMPARE(zeros.getString("GPSVersionID"), "");
    bool found = false;
    QCOMPARE(myVarToString(defaults.getVariant(167, 0, found)), "4,1,1,1,1,1");
    const auto points = defaults.getVariant(160, 0, found).value<int2Array>();
    QCOMPARE(points.rows(), 4);
    QCOMPARE(points.columns(), 20);
    QCOMPARE(points.get(1, 3), 65535);
    QCOMPARE(defaults.getDescription("GPSAltitude"), "exif:GPSAltitude");

    int metadata = 0;
    for (const char *const *name = OptionList::metadataNames; *name; ++name, ++metadata)
        QVERIFY2(factory.idFromName(*name, 0) >= 0, *name);
    QCOMPARE(metadata, 52);
    for (int slot = 0; slot < factory.count(); ++slot)
        metadata -= factory.definition(slot)->flags & OptionIsMetadata ? 1 : 0;
    QCOMPARE(metadata, 0);
}

GLINTMARK_TEST(OptionTableTest)
#include "OptionTableTest.moc"
