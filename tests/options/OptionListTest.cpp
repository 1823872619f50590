#include "Tables.h"
#include "options/list/PluginOptionListImpl.h"
#include "options/values/ValueText.h"
#include "support/TestMain.h"

class OptionListTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void readingFallsBackToTheDefault();
    void settersRefuseOtherTypes();
    void constantsCarryTheirType();
    void copiesAreIndependent();
    void listsTakeOnlyValuesOfTheSameOptions();
    void listOptionsMerge_data();
    void listOptionsMerge();
    void updatesAndComparisons();
    void packingKeepsPresentTexts();
    void arraysReadHostileTexts_data();
    void arraysReadHostileTexts();
    void arraysPassThroughStreams();
    void arraysBecomeVersions();
    void pluginsReadAndWriteThem();
};

void OptionListTest::readingFallsBackToTheDefault()
{
    OptionList list(true);
    bool found = true;
    QCOMPARE(list.count(), 0);
    QCOMPARE(list.getInt(87, 0, found), 5000);
    QVERIFY(!found);
    QVERIFY(list.setInt(87, 0, 3200, false));
    QCOMPARE(list.getInt(87, 0, found), 3200);
    QVERIFY(found);
    QCOMPARE(list.getDouble(87, 0, found), 0.0);
    QVERIFY(!found);
    QVERIFY(list.clear(87, 0));
    QVERIFY(!list.clear(87, 0));
    QCOMPARE(list.getInt("kelvin"), 5000);
    QVERIFY(list.setInt(87, 0, 1, true)); // stored, but still not contained
    QVERIFY(!list.contains(87, 0));

    // Contained without ever having a value: doesn't return the text of another option
    list.setString("City", 0, "Paris");
    list.add(139, 0);
    QCOMPARE(list.getString(139, 0, found), "");
    QVERIFY(found);

    QCOMPARE(list.getInt(99999, 3, found), 0);
    QVERIFY(!found && !list.setInt(99999, 3, 1, false) && !list.add(99999, 3));
    QVERIFY(list.layered(99999, 3) && !list.global(99999, 3));
}

void OptionListTest::settersRefuseOtherTypes()
{
    OptionList list(false);
    QVERIFY(!list.setDouble(97, 0, 1e300, false)); // a bool, one byte wide
    QVERIFY(!list.setString(87, 0, "x", false));
    QVERIFY(!list.setInt(128, 0, 7, false));
    QCOMPARE(list.getInt("kelvin"), 5000);
    QVERIFY(list.similar(std::unique_ptr<OptionList>(OptionList(true).mergedWithDefault()).get()));
}

template<class T, class V>
concept CanBeSet = requires(OptionList &list, const Option<T> &option, const V &value) { list.set(option, value); };
static_assert(CanBeSet<double, int> && CanBeSet<QString, const char *>);
static_assert(!CanBeSet<int, double> && !CanBeSet<double, bool> && !CanBeSet<bool, int> && !CanBeSet<QString, int>);

void OptionListTest::constantsCarryTheirType()
{
    OptionList list(true);
    QCOMPARE(list.get(Options::exposureval), 0.0);
    QVERIFY(!list.held(Options::exposureval));
    list.set(Options::exposureval, 0.5);
    QCOMPARE(list.held(Options::exposureval), std::optional(0.5));
    QCOMPARE(list.getDouble("exposureval"), 0.5);
    list.set(Options::curves_m_imid, float2Array(1, 1));
    QCOMPARE(list.get(Options::curves_m_imid).toString(), "1,1,0");
    OptionList copy(true);
    copy.update(&list, false);
    QCOMPARE(heldBy(copy), heldBy(list));
    list.clear(Options::exposureval);
    QVERIFY(!list.contains(Options::exposureval));
}

void OptionListTest::copiesAreIndependent()
{
    OptionList first(true);
    first.setString("title", 0, "Sea");
    OptionList second = first;
    second.setString("title", 0, "Land");
    second.setInt("rating", 0, 3);
    QCOMPARE(first.getString("title"), "Sea");
    QVERIFY(!first.contains("rating", 0));
    first = second;
    QCOMPARE(first.getString("title"), "Land");
}

void OptionListTest::listsTakeOnlyValuesOfTheSameOptions()
{
    OptionList list(true);
    list = *OptionList::s_ZeroTable->defaultList();
    QCOMPARE(list.getInt("newsharpen"), 0);
    QCOMPARE(list.table(), OptionList::s_table);

    OptionTable other;
    other.addDouble(1, 0, "d", "", "", "", "", 1.0, 0);
    other.finalize();
    list = *other.defaultList();
    QCOMPARE(list.count(), OptionList::s_table->count());
}

void OptionListTest::listOptionsMerge_data()
{
    QTest::addColumn<QString>("mine");
    QTest::addColumn<QString>("theirs");
    QTest::addColumn<QString>("merged");
    QTest::newRow("add and remove") << "b,a,b" << "c,-a" << "b,c";
    QTest::newRow("reset") << "b,a,b" << "x,--" << "x";
    QTest::newRow("sorted anyway") << "b,a,b" << "-z" << "a,b";
    QTest::newRow("empty") << "" << "-a" << "";
    QTest::newRow("blanks count") << "a, b" << "b" << " b,a,b";
}

void OptionListTest::listOptionsMerge()
{
    QFETCH(QString, mine);
    QFETCH(QString, theirs);
    OptionList list(true), other(true);
    list.setString("keywordlist", 0, mine);
    other.setString("keywordlist", 0, theirs);
    OptionList replaced = list;
    list.update(&other, true);
    QTEST(QString(list.getString("keywordlist")), "merged");
    replaced.update(&other, false);
    QCOMPARE(replaced.getString("keywordlist"), theirs);
}

void OptionListTest::updatesAndComparisons()
{
    OptionList list(true);
    list.setInt("rating", 0, 3);
    list.setDouble("exposureval", 0, 0.5);
    const std::unique_ptr<OptionList> whole(list.mergedWithDefault());
    QCOMPARE(whole->count(), OptionList::s_table->count());
    QCOMPARE(whole->getInt("rating"), 3);
    QVERIFY(!whole->similar(&list));

    unsigned any = 0, none = 0;
    list.flagsPresent(any, none);
    QCOMPARE(any, 0x53800u);
    QCOMPARE(none, 0x7FFFFFFu & ~0x53800u);
    QCOMPARE(list.filtersPresent(), QStringList("Exposure"));
    QVERIFY(list.groupPresent("Metadata") && !list.groupPresent("IPTC"));

    whole->clearMetaData();
    QCOMPARE(whole->count(), OptionList::s_table->count() - 52);
    whole->removeUpdate(whole.get());
    QCOMPARE(whole->count(), 0);

    QCOMPARE(OptionList("Mirror").count(), 2);
}

void OptionListTest::packingKeepsPresentTexts()
{
    OptionList list(true);
    list.setString("title", 0, "a");
    list.setString("City", 0, "b");
    list.setString("State", 0, "c");
    list.clear(138, 0);
    QVERIFY(list.setAutoCompact(true));
    QVERIFY(!list.setAutoCompact(true));
    QCOMPARE(list.getString("title") + list.getString("State"), "ac");
    list.add(138, 0);
    QCOMPARE(list.getString("City"), "");
}

void OptionListTest::arraysReadHostileTexts_data()
{
    QTest::addColumn<QString>("text");
    QTest::addColumn<bool>("readable");
    QTest::addColumn<QString>("again");
    QTest::newRow("plain") << "2,3,1,2,3,4,5,6" << true << "2,3,1,2,3,4,5,6";
    QTest::newRow("more than needed") << "1,3,7,8,9,10" << true << "1,3,7,8,9";
    QTest::newRow("no cells") << "3,0" << true << "3,0";
    QTest::newRow("empty") << "" << false << "0,0";
    QTest::newRow("gigabytes") << "65535,65535,1" << false << "0,0";
    QTest::newRow("dimensions only") << "2,2" << false << "0,0";
    QTest::newRow("negative") << "-1,1,5" << false << "0,1";
    QTest::newRow("no dimensions") << "abc,3,1,2,3" << false << "0,3";
    QTest::newRow("one field") << "5" << false << "5,0";
}

void OptionListTest::arraysReadHostileTexts()
{
    QFETCH(QString, text);
    QFETCH(bool, readable);
    QFETCH(QString, again);
    int2Array whole;
    float2Array real;
    bool wholeOk = true, realOk = true;
    whole.setString(text, wholeOk);
    real.setString(text, realOk);
    QCOMPARE(wholeOk, readable);
    QCOMPARE(realOk, readable);
    QCOMPARE(whole.toString(), again);
    QCOMPARE(real.toString(), again);
    QCOMPARE(whole.get(0, 70), 65535);
    QCOMPARE(real.get(0, 70), -1.0);
}

void OptionListTest::arraysPassThroughStreams()
{
    float2Array array;
    bool ok = false;
    array.setString("1,3,0.1,nan,1234567", ok);
    QCOMPARE(array.toString(), "1,3,0.1,0,1.23457e+06");

    QByteArray bytes;
    QDataStream out(&bytes, QIODevice::WriteOnly);
    out << QVariant::fromValue(array);
    QVariant back;
    QDataStream in(bytes);
    in >> back;
    QCOMPARE(back.value<float2Array>().get(0, 0), double(0.1f));

    // Lists also store single precision
    OptionList list(true);
    list.setVariant(167, 0, QVariant::fromValue(array), false);
    QCOMPARE(list.getVariant(167, 0, ok).value<float2Array>(), back.value<float2Array>());

    float2Array cut;
    QDataStream ending(QByteArray::fromHex("ffffffff00"));
    ending >> cut;
    QCOMPARE(cut.rows(), 0);
    QCOMPARE(variantToString(QVariant(0.1 + 0.2)), "0.30000000000000004");
}

void OptionListTest::arraysBecomeVersions()
{
    const quint16 cells[] = {1, 2, 3, 4, 5, 6};
    QCOMPARE(makeIntArrayString(int2Array(2, 3, cells), "."), "1.4, 2.5, 3.6");
}

/// Plug-ins can't change the options of a photo, which only steps do.
void OptionListTest::pluginsReadAndWriteThem()
{
    OptionList list(true);
    const auto id = [&list](const char *name) { return list.idFromName(name, 0); };
    const auto setAll = [&](PluginOptionListImpl view) {
        return QList<bool>{view.setInt(id("tint"), 0, 7), view.setDouble(id("exposureval"), 0, 0.5), view.setBool(id("cropon"), 0, true), view.setString(id("City"), 0, "Paris"),
                           view.setVariant(id("curves_m_cn"), 0, QVariant::fromValue(int2Array(1, 1)))};
    };
    QCOMPARE(setAll(PluginOptionListImpl(static_cast<const BaseOptionList *>(&list))), QList<bool>(5, false));
    QCOMPARE(list.count(), 0);
    QCOMPARE(setAll(PluginOptionListImpl(&list)), QList<bool>(5, true));
    QCOMPARE(heldBy(list).join(", "), "exposureval=0.5, curves_m_cn=1,1,0, tint=7, cropon=true, City=Paris");

    PluginOptionListImpl view(&list);
    bool found = false;
    QCOMPARE(view.getInt(id("tint"), 0, found), 7);
    QCOMPARE(view.getDouble(id("exposureval"), 0, found), 0.5);
    QVERIFY(view.getBool(id("cropon"), 0, found));
    QCOMPARE(view.getString(id("City"), 0, found), "Paris");
    QCOMPARE(view.getVariant(id("curves_m_cn"), 0, found).value<int2Array>().columns(), 1);
    QCOMPARE(view.getDescription(id("City"), 0, found), "photoshop:City");
    QVERIFY(found && view.contains(id("City"), 0) && view.clear(id("City"), 0) && !view.contains(id("City"), 0));
}

GLINTMARK_TEST(OptionListTest)
#include "OptionListTest.moc"
