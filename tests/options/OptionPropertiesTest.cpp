#include "Tables.h"
#include "core/xmp/XmpPacket.h"
#include "options/list/PluginOptionGroups.h"
#include "options/xmp/OptionProperties.h"
#include "options/xmp/XmpNamespaces.h"
#include "support/TestMain.h"

#include <QCoreApplication>

/// A plug-in that may be loaded or not. The name of its group isn't valid in XML.
class NoisePlugin : public PluginOptionGroups
{
public:
    int groupId(const QString &group) const override { return loaded && group == "3D Noise 2.0" ? 3 : -1; }
    QString groupName(int owner) const override { return owner == 3 ? "3D Noise 2.0" : QString(); }
    void registerPluginOptions() override
    {
        OptionList::madd(1, 3, "strength", "Strength", "3D Noise 2.0", "", 1.0, 0.0, 0, "");
    }
    bool loaded = true;
};

class OptionPropertiesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void cleanup();
    void factoryDefaultsAreWritten();
    void valuesComeBack();
    void importRepairsAndChecks_data();
    void importRepairsAndChecks();
    void oldDatesAreJoined_data();
    void oldDatesAreJoined();
    void optionsOfAbsentPluginsAreCarried();

private:
    const QByteArray uri = XmpNamespaces::topLevel.uri;
    const QByteArray path = "zol:settings/zlay:options";
    /// Returns a packet with options as written by other versions of the program.
    XmpPacket packetWith(const QList<std::pair<QByteArray, QString>> &values) const;
    QString read(const XmpPacket &packet, const char *name) const
    {
        return packet.get(uri, path + "/zopt:" + name).value_or("absent");
    }
};

void OptionPropertiesTest::initTestCase()
{
    buildOptionTables();
    registerXMP();
}

void OptionPropertiesTest::cleanup()
{
    PluginOptionGroups::installed = nullptr;
    rebuildOptionTables();
}

XmpPacket OptionPropertiesTest::packetWith(const QList<std::pair<QByteArray, QString>> &values) const
{
    XmpPacket packet;
    packet.make(uri, "zol:settings", XmpPacket::Struct);
    packet.make(uri, path, XmpPacket::Struct);
    for (const auto &[name, value] : values)
        packet.set(uri, path + "/zopt:" + name, value);
    return packet;
}

void OptionPropertiesTest::factoryDefaultsAreWritten()
{
    XmpPacket packet = packetWith({});
    exportXMP(OptionList(false), packet, path + "/", uri);
    QCOMPARE(read(packet, "version"), "8.199999809265137");
    QCOMPARE(read(packet, "curves_m_cn"), "4,1,2,2,2,2");
    QCOMPARE(read(packet, "redeyeEnable"), "true");
}

void OptionPropertiesTest::valuesComeBack()
{
    OptionList list(true);
    list.setString("City", 0, "O'Brien's \"100%\" <Ж> 🌊\n& more");
    list.setDouble("exposureval", 0, -0.123456789012345);
    list.setBool("cropon", 0, true);
    list.setInt("tint", 0, -7);
    XmpPacket packet = packetWith({});
    exportXMP(list, packet, path + "/", uri);

    OptionList back(false);
    importXMP(back, XmpPacket(packet.serialize()), path, uri, 66);
    QVERIFY(back.similar(&list));
    QCOMPARE(back.getString("City"), list.getString("City"));
    QCOMPARE(back.getDouble("exposureval"), -0.123456789012345);
    QCOMPARE(back.getBool("cropon"), true);
    QCOMPARE(back.getInt("tint"), -7);
}

void OptionPropertiesTest::importRepairsAndChecks_data()
{
    QTest::addColumn<bool>("translated");
    QTest::newRow("English") << false;
    QTest::newRow("another language") << true;
}

void OptionPropertiesTest::importRepairsAndChecks()
{
    QFETCH(bool, translated);
    OtherLanguage language;
    if (translated) {
        QCoreApplication::installTranslator(&language);
        rebuildOptionTables();
    }
    const XmpPacket packet = packetWith({{"croppercent", "2"}, {"cropwidth", "0.5"}, {"cropstickyx", "0.3"},
                                         {"title", "en|Sea"}, {"keywordlist", "a; b , c"}, {"rights", "en-US|Mine"},
                                         {"description", "X-ray"}, {"DigitizedDateTime", " "}, {"curves_m_cx", "9999,9999,1"},
                                         {"fillrange", "nan"}, {"useHSV", "yes"}, {"nosuchoption", "1"}});
    OptionList list(false);
    importXMP(list, packet, path, uri, 66);
    QVERIFY(!list.contains("cropwidth", 0));
    QCOMPARE(list.getDouble("cropstickyx"), 0.3);
    QCOMPARE(list.getString("title"), "x-default|en|Sea");
    QCOMPARE(list.getString("rights"), "en-US|Mine");
    QCOMPARE(list.getString("description"), "x-default|X-ray");
    QCOMPARE(list.getString("keywordlist"), "a;b,c");
    QCOMPARE(list.getDouble("fillrange"), 0.0);
    QCOMPARE(list.getBool("useHSV"), false);
    QCOMPARE(list.count(), 7);

    for (const char *crop : {"nan", "inf", "-0.5", ""}) {
        importXMP(list, packetWith({{"cropon", "true"}, {"cropleft", crop}}), path, uri, 66);
        QCOMPARE(list.count(), 0);
    }
    for (const char *crop : {"-1", "-1.17e-09"}) {
        importXMP(list, packetWith({{"cropon", "true"}, {"cropleft", crop}}), path, uri, 66);
        QCOMPARE(list.count(), 2);
    }
}

void OptionPropertiesTest::oldDatesAreJoined_data()
{
    QTest::addColumn<QString>("date");
    QTest::addColumn<QString>("time");
    QTest::addColumn<QString>("joined");
    QTest::newRow("both") << "2011-05-04" << "10:20:30" << "2011-05-04 10:20:30";
    QTest::newRow("no time") << "2011-05-04" << "" << "2011-05-04 00:00:00";
    QTest::newRow("with its time") << "2011-05-04 10:20:30" << "" << "2011-05-04 10:20:30";
    QTest::newRow("time only") << " " << "10:20:30" << "";
}

void OptionPropertiesTest::oldDatesAreJoined()
{
    QFETCH(QString, date);
    QFETCH(QString, time);
    OptionList list(true);
    importXMP(list, packetWith({{"Date", date}, {"Time", time}}), path, uri, 65);
    QTEST(QString(list.getString("Date")), "joined");
}

void OptionPropertiesTest::optionsOfAbsentPluginsAreCarried()
{
    NoisePlugin plugin;
    PluginOptionGroups::installed = &plugin;
    rebuildOptionTables();
    OptionList list(true);
    QVERIFY(list.setDouble(1, 3, 0.5, false));
    XmpPacket packet = packetWith({});
    exportXMP(list, packet, path + "/", uri);

    OptionList loaded(true);
    CarriedOptions carried;
    importXMP(loaded, packet, path, uri, 66, &carried);
    bool found = false;
    QCOMPARE(loaded.getDouble(1, 3, found), 0.5);
    QVERIFY(carried.isEmpty());
    // The name used in rows of the catalog.
    QVERIFY(loaded.setOption("3D Noise 2.0.strength", "0.25") && loaded.getDouble(1, 3, found) == 0.25);

    plugin.loaded = false;
    OptionList absent(true);
    importXMP(absent, packet, path, uri, 66, &carried);
    QCOMPARE(absent.count(), 0);
    QCOMPARE(carried.size(), 1);
    XmpPacket rewritten = packetWith({});
    exportXMP(absent, rewritten, path + "/", uri, carried);
    plugin.loaded = true;
    importXMP(loaded, rewritten, path, uri, 66);
    QCOMPARE(loaded.getDouble(1, 3, found), 0.5);
}

GLINTMARK_TEST(OptionPropertiesTest)
#include "OptionPropertiesTest.moc"
