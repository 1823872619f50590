#include "catalog/tables/OptionBrowseRows.h"
#include "options/list/OptionList.h"
#include "support/TestMain.h"

class OptionBrowseRowsTest : public QObject
{
    Q_OBJECT

private slots:
    void valuesAreFiledUnderTheirNodes();
};

void OptionBrowseRowsTest::valuesAreFiledUnderTheirNodes()
{
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
    OptionList list(true);
    list.setString("rights", 0, "x-default|a|b");
    list.setString("Date", 0, "2011-05-03 14:22:01");
    QHash<QString, MetaVersionList> nodes;
    const QList<BrowseTableItem> version(1);
    appendMetaString(list, 134, nodes, version, "", "");
    appendMetaDate(list, 126, nodes, version, "");
    appendMetaString(list, 138, nodes, version, "", ""); // empty, so it isn't listed

    const MetaVersionList &rights = nodes["Root of All Meta;IPTC;Status;rights"];
    QCOMPARE(rights.item.type, "STRING");
    QCOMPARE(rights.versions.value(0).value, "a|b");
    QCOMPARE(nodes["Root of All Meta;EXIF;Date/Time;2011;05;03"].versions.value(0).value, "14");
    QVERIFY(!nodes.contains("Root of All Meta;IPTC;Image;City"));

    const MetaChildItem item = getMetaItem(list, 170, 0);
    QCOMPARE(item.name, "Root of All Meta;Keywords");
    QCOMPARE(item.type, "KW");
    QVERIFY(getMetaItem(list, 87, 0).name.isEmpty());
}

GLINTMARK_TEST(OptionBrowseRowsTest)
#include "OptionBrowseRowsTest.moc"
