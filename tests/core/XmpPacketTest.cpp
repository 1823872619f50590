#include "core/xmp/XmpPacket.h"
#include "support/TestMain.h"

#include <QStringList>

#include <thread>

static const QByteArray own = "http://ns.glintmark.example/test/1.0/";
static const QByteArray dc = "http://purl.org/dc/elements/1.1/";
static const QByteArray iptc = "http://iptc.org/std/Iptc4xmpCore/1.0/xmlns/";

class XmpPacketTest : public QObject
{
    Q_OBJECT
private slots:
    void initTestCase() { XmpPacket::registerNamespace(own, "gtest"); }

    void keepsAwkwardTexts_data()
    {
        QTest::addColumn<QString>("text");
        QTest::addColumn<QString>("kept");
        const auto row = [](const char *name, const QString &text, const QString &kept = {}) {
            QTest::newRow(name) << text << (kept.isNull() ? text : kept);
        };
        row("markup", "<a href=\"x\">&amp; ]]> 'quoted'</a>");
        row("accents and emoji", QString::fromUtf8("Übergröße 東京 📷"));
        row("lines and tabs", "one\r\ntwo\n\tthree\r");
        row("blanks around", "  padded  ");
        row("control characters", QString::fromLatin1("a\0b\x01" "c\x1f" "d", 7), "abcd");
        row("lone surrogate", QString(QChar(0xD83D)) + "x", "x");
        row("no characters at all", QString("a") + QChar(0xFFFE) + QChar(0xFFFF) + "b", "ab");
    }
    void keepsAwkwardTexts()
    {
        QFETCH(QString, text);
        QFETCH(QString, kept);
        XmpPacket packet;
        packet.set(own, "Text", text);
        packet.append(own, "List", text);
        packet.setLocalizedText(dc, "title", "", "x-default", text);
        const XmpPacket read(packet.serialize());
        QCOMPARE(read.get(own, "Text").value(), kept);
        QCOMPARE(read.items(own, "List"), QStringList(kept));
        QCOMPARE(read.localizedText(dc, "title", "de", "de-CH").value(), kept);
    }

    void nestsStructsInArrays()
    {
        XmpPacket packet;
        for (const char *type : {"one", "two"})
            packet.set(own, packet.appendStruct(own, "layers") + "/gtest:type", type);
        packet.set(iptc, XmpPacket::fieldPath("CreatorContactInfo", iptc, "CiAdrCity"), "Basel");
        const XmpPacket read(packet.serializeWrapped(100));
        QCOMPARE(read.form(own, "layers"), XmpPacket::Sequence);
        QCOMPARE(read.get(own, "layers[2]/gtest:type").value(), "two");
        QCOMPARE(read.children(own, "layers").size(), 2);
        const auto fields = read.children(iptc, "CreatorContactInfo");
        QCOMPARE(fields.size(), 1);
        QCOMPARE(fields[0].path, "Iptc4xmpCore:CiAdrCity");
        QCOMPARE(fields[0].value, "Basel");
    }

    void takesAPlainValueWhereAListBelongs()
    {
        XmpPacket packet(QByteArray(
            "<x:xmpmeta xmlns:x='adobe:ns:meta/'><rdf:RDF xmlns:rdf='http://www.w3.org/1999/02/22-rdf-syntax-ns#'>"
            "<rdf:Description rdf:about='' xmlns:xmpRights='http://ns.adobe.com/xap/1.0/rights/' "
            "xmlns:Iptc4xmpCore='http://iptc.org/std/Iptc4xmpCore/1.0/xmlns/' xmpRights:UsageTerms='ask me' "
            "Iptc4xmpCore:Scene='010100'/></rdf:RDF></x:xmpmeta>"));
        const QByteArray rights = "http://ns.adobe.com/xap/1.0/rights/";
        QCOMPARE(packet.localizedText(rights, "UsageTerms", "en", "x-default").value(), "ask me");
        QCOMPARE(packet.items(iptc, "Scene"), QStringList("010100"));
        packet.append(iptc, "Scene", "011200");
        QCOMPARE(packet.items(iptc, "Scene"), QStringList({"010100", "011200"}));
        packet.setLocalizedText(rights, "UsageTerms", "", "de", "frag mich");
        QCOMPARE(packet.localizedText(rights, "UsageTerms", "de", "de").value(), "frag mich");
    }

    void keepsASecondLanguage()
    {
        const QByteArray texts = "<rdf:Alt><rdf:li xml:lang='x-default'>Schloss</rdf:li><rdf:li xml:lang='en-US'>Castle</rdf:li></rdf:Alt>";
        const XmpPacket packet("<rdf:RDF xmlns:rdf='http://www.w3.org/1999/02/22-rdf-syntax-ns#'><rdf:Description xmlns:dc='" + dc + "' xmlns:g='" + own + "'><dc:title>"
                               + texts + "</dc:title><g:a><rdf:Alt><rdf:li rdf:parseType='Resource'><g:b>" + texts + "</g:b></rdf:li></rdf:Alt></g:a></rdf:Description></rdf:RDF>");
        const QByteArray copy = XmpPacket(packet).serialize();
        QCOMPARE(copy.count(">Schloss<"), 2);
        QCOMPARE(copy.count(">Castle<"), 2);
        QCOMPARE(copy.count("<rdf:li"), 5);
    }

    void keepsEachForm()
    {
        XmpPacket packet;
        packet.set(own, "A", "plain");
        packet.make(own, "B", XmpPacket::Struct);
        packet.set(own, "B/gtest:inside", "field");
        for (const auto &[name, form] : {std::pair("C", XmpPacket::Bag), {"D", XmpPacket::Sequence}, {"E", XmpPacket::Alternatives}})
            for (const char *item : {"one", "two"})
                packet.append(own, name, item, form);
        packet.setLocalizedText(own, "F", "en", "en-US", "title");
        packet.setLocalizedText(own, "F", "de", "de-CH", "Titel");
        const XmpPacket copy = packet; // not changed with the original
        packet.remove(own, "D");
        const auto told = [](const XmpPacket &packet) {
            constexpr const char *forms[] = {"absent", "simple", "struct", "bag", "sequence", "alternatives", "languages"};
            QStringList told;
            for (const XmpPacket::Node &node : packet.children(own, ""))
                told += QString("%1 %2 %3").arg(QString::fromUtf8(node.path), forms[node.form], packet.items(own, node.path.mid(6)).join('+'));
            return told.join(", ");
        };
        QCOMPARE(told(XmpPacket(copy.serialize())), "gtest:A simple plain, gtest:B struct , gtest:C bag one+two, gtest:D sequence one+two, "
                                                    "gtest:E alternatives one+two, gtest:F languages title+title+Titel");
        QCOMPARE(told(packet), "gtest:A simple plain, gtest:B struct , gtest:C bag one+two, gtest:E alternatives one+two, gtest:F languages title+title+Titel");
        QByteArray language;
        QCOMPARE(packet.localizedText(own, "F", "de", "de-AT", &language).value(), "Titel");
        QCOMPARE(language, "de-CH");
        QCOMPARE(packet.localizedText(own, "F", "fr", "fr-FR", &language).value(), "title");
        QCOMPARE(language, "x-default");
        QCOMPARE(packet.localizedText(own, "E", "fr", "fr-FR").value(), "one");
        QVERIFY(!packet.localizedText(own, "B", "", "x-default") && !packet.localizedText(own, "D", "", "x-default"));
    }

    void tellsAbsentFromWrong()
    {
        XmpPacket packet;
        QVERIFY(!packet.get(own, "Nothing"));
        QCOMPARE(packet.items(own, "Nothing"), QStringList());
        QCOMPARE(packet.children(own, "Nothing").size(), 0);
        packet.remove(own, "Nothing");
        QVERIFY_THROWS_EXCEPTION(XmpError, packet.set("http://ns.glintmark.example/never-registered/", "A", "b"));
        QVERIFY_THROWS_EXCEPTION(XmpError, XmpPacket(QByteArray("<x:xmpmeta><rdf:RDF")));
        // Without taking long.
        QVERIFY_THROWS_EXCEPTION(XmpError, XmpPacket("<rdf:Alt>" + QByteArray("</rdf:Alt>").repeated(1'000'000)));
        QCOMPARE(XmpPacket::registerNamespace(own, "other"), "gtest");
    }

    void refusesWhatWouldOverflowTheStack()
    {
        const auto nested = [](int depth) {
            return "<x:xmpmeta xmlns:x='adobe:ns:meta/'><rdf:RDF xmlns:rdf='http://www.w3.org/1999/02/22-rdf-syntax-ns#'>"
                   "<rdf:Description xmlns:g='http://ns.glintmark.example/test/1.0/'><g:b><rdf:Bag>"
                + QByteArray("<rdf:li g:c='>'/>").repeated(1000) + "</rdf:Bag></g:b>"
                + QByteArray("<g:a rdf:parseType='Resource'>").repeated(depth) + QByteArray("</g:a>").repeated(depth)
                + "</rdf:Description></rdf:RDF></x:xmpmeta>";
        };
        QVERIFY(XmpPacket(nested(50)).has(own, "a/gtest:a"));
        QVERIFY_THROWS_EXCEPTION(XmpError, XmpPacket(nested(200000)));
    }

    void servesManyThreads()
    {
        std::vector<std::thread> threads;
        std::atomic<int> good = 0;
        for (int t = 0; t < 8; ++t) {
            threads.emplace_back([&] {
                for (int i = 0; i < 50; ++i) {
                    const XmpPacket::Turn turn;
                    XmpPacket packet;
                    packet.set(own, "Number", QString::number(i));
                    good += XmpPacket(packet.serialize()).get(own, "Number").value().toInt() == i;
                }
            });
        }
        for (std::thread &thread : threads)
            thread.join();
        QCOMPARE(good.load(), 400);
    }
};
GLINTMARK_TEST(XmpPacketTest)
#include "XmpPacketTest.moc"
