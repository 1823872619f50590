#include "core/props/ITreeObject.h"
#include "core/props/XMLPropertyScribe.h"
#include "core/xmp/XMPHelper.h"
#include "core/xmp/XMPPropertyScribe.h"
#include "support/TestMain.h"

#include <QTemporaryDir>

/// A tree with a property of each kind.
class ScribeNode : public ITreeObject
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

    Q_INVOKABLE explicit ScribeNode(ScribeNode *parent = nullptr) : above(parent) {}
    ~ScribeNode() override { qDeleteAll(children); }

    int childCount() const override { return int(children.size()); }
    ITreeObject *child(int row) const override { return children.value(row); }
    void addChild(ITreeObject *child, int) override { children += static_cast<ScribeNode *>(child); }
    int row() const override { return above ? int(above->children.indexOf(this)) : 0; }
    ITreeObject *parent() const override { return above; }

    QString name, passing = "default";
    int number = 0;
    double size = 0;
    Kind kind = Place;
    QStringList words;
    ScribeNode *above;
    QList<ScribeNode *> children;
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
        node.words = {"only one"};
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
    void storesATreeAsXml()
    {
        CTreeObjectFactory::registerClass("ScribeNode", [](ITreeObject *parent) {
            return new ScribeNode(static_cast<ScribeNode *>(parent));
        });
        const QTemporaryDir folder;
        ScribeNode top;
        fill(top);
        top.addChild(new ScribeNode(&top), -1);
        top.children[0]->words = {"a", "", "c"};
        top.children[0]->addChild(new ScribeNode(top.children[0]), -1);
        CXMLPropertyScribe out;
        QVERIFY(out.exportXML(QList<QObject *>{&top}));
        QVERIFY(out.saveDocument(folder.filePath("tree.xml")));
        QVERIFY(!out.saveDocument(folder.filePath("no folder/tree.xml")));

        CXMLPropertyScribe in;
        QVERIFY(in.loadDocument(folder.filePath("tree.xml")));
        ScribeNode read;
        read.words = {"old", "words"};
        QVERIFY(in.importXML(&read));
        check(read);
        QCOMPARE(read.childCount(), 1);
        QCOMPARE(read.children[0]->words, QStringList({"a", "", "c"}));
        QCOMPARE(read.children[0]->childCount(), 1);

        QList<QObject *> all;
        QVERIFY(in.importXML(all, []() -> QObject * { return new ScribeNode; }));
        QCOMPARE(all.size(), 1);
        qDeleteAll(all);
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
