#include "core/props/XMLPropertyScribe.h"
#include "core/props/XmlText.h"
#include "core/xmp/XMPHelper.h"
#include "core/xmp/XMPPropertyScribe.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

/// Has a property of each type.
class ScribeNode : public QObject
{
    Q_OBJECT
    Q_PROPERTY(QString name MEMBER name)
    Q_PROPERTY(int number MEMBER number)
    Q_PROPERTY(double size MEMBER size)
    Q_PROPERTY(Kind kind MEMBER kind)
    Q_PROPERTY(QStringList words MEMBER words)
    Q_PROPERTY(QString passing MEMBER passing STORED false)
public:
    enum Kind { Place, Person };
    Q_ENUM(Kind)

    QString name, passing = "default";
    int number = 0;
    double size = 0;
    Kind kind = Place;
    QStringList words;
};

class PropertyScribeTest : public QObject
{
    Q_OBJECT

    static void fill(ScribeNode &node)
    {
        node.name = QString::fromUtf8("Zürich <&\"'> \x01\n\t東京");
        node.number = -3;
        node.size = 0.1;
        node.kind = ScribeNode::Person;
        node.words = {"only\x02 one"};
        node.passing = "gone";
    }
    static void check(const ScribeNode &node)
    {
        QCOMPARE(node.name, QString::fromUtf8("Zürich <&\"'> \n\t東京"));
        QCOMPARE(node.number, -3);
        QCOMPARE(node.size, 0.1);
        QCOMPARE(node.kind, ScribeNode::Person);
        QCOMPARE(node.words, QStringList("only one"));
        QCOMPARE(node.passing, "default");
    }

private slots:
    void storesObjectsAsXml()
    {
        const QTemporaryDir folder;
        ScribeNode first, second;
        fill(first);
        second.words = {"a", "", "c"};
        CXMLPropertyScribe out;
        QVERIFY(out.exportXML(QList<QObject *>{&first, &second}));
        QVERIFY(out.saveDocument(folder.filePath("nodes.xml")));
        QVERIFY(!out.saveDocument(folder.filePath("no folder/nodes.xml")));

        CXMLPropertyScribe in;
        QVERIFY(in.loadDocument(folder.filePath("nodes.xml")));
        ScribeNode read;
        read.words = {"old", "words"};
        QVERIFY(in.importXML(&read));
        check(read);

        QList<QObject *> all;
        QVERIFY(in.importXML(all, []() -> QObject * { return new ScribeNode; }));
        QCOMPARE(all.size(), 2);
        QCOMPARE(static_cast<ScribeNode *>(all[1])->words, QStringList({"a", "", "c"}));
        qDeleteAll(all);
    }

    void knowsWhatXmlCanHold()
    {
        const QChar high(0xd83d), low(0xde00);
        QCOMPARE(storableInXml(QString("a") + high + low + "b"), QString("a") + high + low + "b");
        QCOMPARE(storableInXml(QString(low) + "a" + high + "b" + high), "ab");
        QCOMPARE(storableInXml(QString("a\tb\x02") + QChar(0xfffe) + "c"), "a\tbc");

        // Up to 500 nested elements are accepted. Text that only looks like an element doesn't count.
        const auto isTooDeep = [](int times, const char *text) { return isXmlTooDeep("<?xml version='1.0'?><!DOCTYPE a>" + QByteArray(text).repeated(times)); };
        QVERIFY(!isTooDeep(500, "<a>") && isTooDeep(501, "<a b='/>'>"));
        for (const char *shallow : {"<a></a>", "<a b='>'/>", "<!-- <a> -->", "<![CDATA[<a>]]>", "<?a b?>"})
            QVERIFY2(!isTooDeep(600, shallow), shallow);
        QVERIFY(isXmlTooDeep(QByteArray("<\0a\0>\0", 6).repeated(501)));
        CXMLPropertyScribe scribe;
        QVERIFY(!scribe.fromByteArray("<!DOCTYPE PropertyScribe><PropertyScribe version='1'>" + QByteArray("<a>").repeated(600) + QByteArray("</a>").repeated(600)
                                      + "</PropertyScribe>"));
    }

    void refusesOtherDocuments_data()
    {
        QTest::addColumn<QByteArray>("document");
        QTest::addColumn<bool>("accepted");
        const QByteArray node = "<ScribeNode name='x'/></PropertyScribe>";
        QTest::newRow("sound") << "<!DOCTYPE PropertyScribe><PropertyScribe version='01'>" + node << true;
        QTest::newRow("other type") << "<!DOCTYPE Other><PropertyScribe version='1'>" + node << false;
        QTest::newRow("later version") << "<!DOCTYPE PropertyScribe><PropertyScribe version='1.0'>" + node << false;
        QTest::newRow("number without digits")
            << QByteArray("<!DOCTYPE PropertyScribe><PropertyScribe version='1'><ScribeNode number=''/></PropertyScribe>") << false;
        QTest::newRow("cut off") << QByteArray("<!DOCTYPE PropertyScribe><PropertyScribe version='1'>") << false;
    }
    void refusesOtherDocuments()
    {
        QFETCH(QByteArray, document);
        CXMLPropertyScribe scribe;
        ScribeNode node;
        QTEST(scribe.fromByteArray(document) && scribe.importXML(&node), "accepted");
    }

    void storesAnObjectInXmp()
    {
        ScribeNode node;
        fill(node);
        CXMPPropertyScribe scribe("ScribeTest", "stest");
        XmpPacket packet;
        QVERIFY(scribe.exportXMP(&node, packet));
        XmpPacket stored(packet.serialize());
        ScribeNode read;
        read.words = {"one"};
        QVERIFY(scribe.importXMP(&read, stored));
        check(read);
        XmpPacket empty;
        QVERIFY(!scribe.importXMP(&read, empty));

        XMPHelper helper;
        helper.nameSpace = "http://ns.glintmark.example/ScribeTest/1.0/";
        helper.write("on", true);
        helper.write("count", "12abc");
        bool on = false;
        int count = 5;
        QVERIFY(helper.read("on", on) && on);
        QVERIFY(helper.read("count", count) && count == 0);
        QVERIFY(!helper.read("absent", count));
    }
};
GLINTMARK_TEST(PropertyScribeTest)
#include "PropertyScribeTest.moc"
