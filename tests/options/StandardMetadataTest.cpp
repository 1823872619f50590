#include "Tables.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "core/values/Namespaces.h"
#include "core/xmp/XmpPacket.h"
#include "options/xmp/GpsPosition.h"
#include "options/xmp/StandardMetadata.h"
#include "options/xmp/StandardTags.h"
#include "options/xmp/XmpNamespaces.h"
#include "support/TestMain.h"

/// Converts a version's metadata to the standard properties of other programs and back.
class StandardMetadataTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void namespacesStay();
    void everythingComesBack();
    void nothingHeldWritesNothing();
    void keywordsReplaceTheOldOnes();
    void plainValuesWhereListsBelong();
    void untouchedCreatorsStay();
    void untouchedKeywordsKeepTheirCommas();
    void datesKeepTheirZone_data();
    void datesKeepTheirZone();
    void datesOfOthersAreUnderstood();
    void languagesAreTagged_data();
    void languagesAreTagged();
    void sourceTakesTheRightOne();
    void urgencyUnderItsCommonName();
    void keywordsMerge_data();
    void keywordsMerge();
    void labelsReadInAnyLanguage();
    void positionsConvert_data();
    void positionsConvert();
    void altitudeAndReferenceStayTogether();
    void positionsTakenBackGo();
    void fileMetadataIsConverted();

private:
    static void put(XmpPacket &packet, const char *path, const QString &value)
    {
        const XmpPropertyPath property(path);
        packet.set(property.uri, property.name, value);
    }
    static void put(XmpPacket &packet, const char *path, const QStringList &values)
    {
        const XmpPropertyPath property(path);
        for (const QString &value : values)
            packet.append(property.uri, property.name, value);
    }
    static QStringList items(const XmpPacket &packet, const char *path)
    {
        const XmpPropertyPath property(path);
        return packet.items(property.uri, property.name);
    }
};

void StandardMetadataTest::initTestCase()
{
    buildOptionTables();
    registerXMP();
}

/// Existing files and other programs depend on these namespaces.
void StandardMetadataTest::namespacesStay()
{
    QStringList uris;
    for (const char *prefix : {"Iptc4xmpCore", "xap", "photoshop", "dc", "lr", "xmpRights", "exif", "tiff"})
        uris += schemaUri(prefix);
    using namespace XmpNamespaces;
    for (const XmpNamespace *own : {&masterSidecar, &cameraProperties, &sidecarVersion, &topLevel, &importSettings, &settings, &options, &layers, &regions, &history})
        uris += own->prefix + QString(own->uri).replace(GLINTMARK_NAMESPACE_BASE, "=");
    QCOMPARE(uris, QString(R"(
        http://iptc.org/std/Iptc4xmpCore/1.0/xmlns/ http://ns.adobe.com/xap/1.0/ http://ns.adobe.com/photoshop/1.0/ http://purl.org/dc/elements/1.1/
        http://ns.adobe.com/lightroom/1.0/ http://ns.adobe.com/xap/1.0/rights/ http://ns.adobe.com/exif/1.0/ http://ns.adobe.com/tiff/1.0/
        dmf=DigitalMasterFile/1.0/ cprops=PrivateCameraProperties/1.0/ dmfversion=DigitalMasterFileVersion/1.0/ zol=ZoltriToplevel/5.0/
        zolp=ZoltriPrivate/5.0/ zset=ZoltriSettings/5.0/ zopt=ZoltriOpt/5.0/ zlay=ZoltriLayers/5.0/ zreg=ZoltriRegions/5.0/ zhis=ZoltriHistory/5.0/
    )").simplified().split(' '));
}

void StandardMetadataTest::everythingComesBack()
{
    OptionList list(true);
    for (const char *const *name = OptionList::metadataNames; *name; ++name) {
        const OptionDefinition &option = *list.table()->definition(list.idFromName(*name, 0), 0);
        if (option.xmpForm == XmpForm::LanguageText)
            list.setString(*name, 0, QString("x-default|The %1, \"Ж\" & 100%").arg(*name));
        else if (option.type == OptionTable::StringOption)
            list.setString(*name, 0, QString("%1 one,two").arg(*name));
    }
    list.setString("Date", 0, "2011-05-04 10:20:30.25+02:00");
    list.setString("GPSTimeStamp", 0, "2011-05-04 10:20:30");
    list.setString("GPSAltitude", 0, "-1234/10");
    list.setString("GPSLatitude", 0, "42,20.5N");
    list.setString("keywordlist", 0, "Places;Europe,sea");
    list.setInt("rating", 0, 4);
    list.setInt("label", 0, 5);
    XmpPacket packet;
    encodeStandardXMP(list, packet);

    OptionList back(true);
    QVERIFY(importExternalMeta(back, XmpPacket(packet.serialize()), false, false));
    // Not written, because they have no property of their own, or can only be read
    for (const char *name : {"DigitizedDateTime", "subject", "lens", "GPSVersionID", "GPSDateStamp", "tag"})
        list.clear(list.idFromName(name, 0), 0);
    list.setInt("GPSAltitudeRef", 0, 1);
    for (const char *const *name = OptionList::metadataNames; *name; ++name) {
        bool found = false;
        const int id = list.idFromName(*name, 0);
        QVERIFY2(back.contains(id, 0) == list.contains(id, 0), *name);
        QCOMPARE(back.getValue(id, 0, found), list.getValue(id, 0, found));
    }
    QCOMPARE(items(packet, "exif:GPSTimeStamp") + items(packet, "exif:GPSAltitude"), QStringList({"2011-05-04T10:20:30Z", "1234/10"}));
    for (const auto &[time, written] : {std::pair("2011-05-04 10:20:30+02:00", "2011-05-04T10:20:30+02:00"), std::pair("2011-05-04 10:20:30z", "2011-05-04T10:20:30z")}) {
        OptionList position(true);
        position.setString("GPSTimeStamp", 0, time);
        encodeStandardXMP(position, packet);
        QCOMPARE(items(packet, "exif:GPSTimeStamp"), QStringList(written));
    }

    // Fields that the user clears are removed from the packet, too
    QStringList names;
    for (const char *const *name = OptionList::metadataNames; *name; ++name)
        names += *name;
    clearStandardXMP(OptionList(true), packet, names);
    OptionList left(true);
    importExternalMeta(left, packet, true, false);
    QStringList held;
    for (const QString &name : names)
        if (left.contains(name, 0))
            held += name;
    QCOMPARE(held, QStringList("GPSStatus")); // its default isn't empty
}

void StandardMetadataTest::nothingHeldWritesNothing()
{
    // Main layers from the catalog contain every option with its default.
    OptionList blank(true);
    for (const char *const *name = OptionList::metadataNames; *name; ++name)
        blank.setString(*name, 0, " ");
    for (const OptionList &nothing : {OptionList(true), OptionList(false), blank}) {
        XmpPacket packet;
        encodeStandardXMP(nothing, packet);
        OptionList back(true);
        importExternalMeta(back, packet, true, false);
        back.clear(171, 0); // a rating of 0 is written
        QCOMPARE(back.count(), 0);
    }
}

void StandardMetadataTest::keywordsReplaceTheOldOnes()
{
    XmpPacket packet;
    put(packet, "lr:HierarchicalSubject", QStringList{"removed"});
    put(packet, "dc:subject", QStringList{"removed"});
    put(packet, "photoshop:SupplementalCategories", QStringList{"removed"});
    OptionList list(true);
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "dc:subject") + items(packet, "photoshop:SupplementalCategories"), QStringList({"removed", "removed"}));
    list.setString("SupplementalCategory", 0, "Sea,Wind");
    list.setString("keywordlist", 0, "Places;Europe;France,Places;Europe;Spain,sea");
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "dc:subject"), QStringList({"Places", "Europe", "France", "Spain", "sea"}));
    QCOMPARE(items(packet, "lr:hierarchicalSubject"),
             QStringList({"Places|Europe|France", "Places|Europe|Spain", "sea"}));
    QCOMPARE(items(packet, "lr:HierarchicalSubject"), QStringList());
    QCOMPARE(items(packet, "photoshop:SupplementalCategories"), QStringList({"Sea", "Wind"}));
}

void StandardMetadataTest::plainValuesWhereListsBelong()
{
    XmpPacket packet;
    put(packet, "xmpRights:UsageTerms", "no prints");
    put(packet, "Iptc4xmpCore:Scene", "011100");
    put(packet, "dc:title", "Sea");
    put(packet, "xap:Rating", "3");
    put(packet, "exif:GPSLatitude", "42,20,30N");
    OptionList list(true);
    QVERIFY(importExternalMeta(list, packet, false, false));
    QCOMPARE(list.getString("UsageTerms"), "x-default|no prints");
    QCOMPARE(list.getString("Scene"), "011100");
    QCOMPARE(list.getInt("rating"), 3);
    QCOMPARE(list.getString("GPSLatitude"), "42,20,30N");

    put(packet, "photoshop:Headline", QStringList{"Storm"}); // and a list instead of a plain value
    list.setString("Headline", 0, "Calm");
    list.setString("Scene", 0, "011100,011200");
    list.setString("title", 0, "Land");
    list.setInt("rating", 0, 5);
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "Iptc4xmpCore:Scene"), QStringList({"011100", "011200"}));
    QCOMPARE(items(packet, "dc:title"), QStringList("Land"));
    QCOMPARE(items(packet, "xap:Rating"), QStringList("5"));
    QCOMPARE(items(packet, "photoshop:Headline"), QStringList("Calm"));
}

void StandardMetadataTest::untouchedCreatorsStay()
{
    XmpPacket packet;
    put(packet, "dc:creator", QStringList{"Smith, John"});
    OptionList list(true);
    importExternalMeta(list, packet, false, false);
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "dc:creator"), QStringList("Smith, John"));
    list.setString("creator", 0, "Ann, , Bob");
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "dc:creator"), QStringList({"Smith, John", "Ann", "Bob"}));
    clearStandardXMP(list, packet, {"creator"}); // the user has removed the creator
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "dc:creator"), QStringList({"Ann", "Bob"}));
}

void StandardMetadataTest::untouchedKeywordsKeepTheirCommas()
{
    XmpPacket packet;
    put(packet, "dc:subject", QStringList{"sea", "Paris, France"});
    OptionList list(true);
    importExternalMeta(list, packet, false, false);
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "dc:subject"), QStringList({"sea", "Paris, France"}));
    list.setString("keywordlist", 0, "sea,Paris");
    encodeStandardXMP(list, packet);
    QCOMPARE(items(packet, "dc:subject"), QStringList({"sea", "Paris"}));
}

void StandardMetadataTest::datesKeepTheirZone_data()
{
    QTest::addColumn<QString>("date");
    QTest::addColumn<QString>("xmp");
    QTest::newRow("local") << "2011-05-03 14:22:01.5" << "2011-05-03T14:22:01.5";
    QTest::newRow("offset") << "2011-05-03 14:22:01+02:00" << "2011-05-03T14:22:01+02:00";
    QTest::newRow("marked") << "2011-05-03 14:22:01z" << "2011-05-03T14:22:01z";
    QTest::newRow("date only") << "2011-05-03" << "2011-05-03";
}

void StandardMetadataTest::datesKeepTheirZone()
{
    QFETCH(QString, date);
    OptionList list(true);
    list.setString("Date", 0, date);
    XmpPacket packet;
    encodeStandardXMP(list, packet);
    QTEST(items(packet, "photoshop:DateCreated").value(0), "xmp");
}

void StandardMetadataTest::datesOfOthersAreUnderstood()
{
    for (const auto &[xmp, date] : {std::pair("2011-05-04T10:20", "2011-05-04 10:20:00"), std::pair("2011-05-04T10:20+02:00", "2011-05-04 10:20:00+02:00"),
                                    std::pair("2011-05-04T10:20:30.5Z", "2011-05-04 10:20:30.5"), std::pair("2011-05-04", "2011-05-04")}) {
        XmpPacket packet;
        put(packet, "photoshop:DateCreated", xmp);
        OptionList list(true);
        importExternalMeta(list, packet, false, false);
        QCOMPARE(list.getString("Date"), date);
    }
}

void StandardMetadataTest::languagesAreTagged_data()
{
    QTest::addColumn<QString>("language");
    QTest::addColumn<QString>("title");
    QTest::newRow("default") << "x-default" << "x-default|Abend";
    QTest::newRow("region") << "de-DE" << "de-DE|Abend";
}

void StandardMetadataTest::languagesAreTagged()
{
    QFETCH(QString, language);
    XmpPacket packet;
    const XmpPropertyPath title("dc:title");
    packet.setLocalizedText(title.uri, title.name, "", language.toUtf8(), "Abend");
    if (language != "x-default") // the toolkit adds a default language to the first text
        packet.remove(title.uri, "title[?xml:lang='x-default']");
    OptionList list(true);
    importExternalMeta(list, packet, false, false);
    QTEST(QString(list.getString("title")), "title");
    XmpPacket written;
    encodeStandardXMP(list, written);
    QCOMPARE(written.get(title.uri, "title[?xml:lang='" + language.toUtf8() + "']").value_or("none"), "Abend");
    // If there are several languages, the user's own is read
    packet.setLocalizedText(title.uri, title.name, "", "fr-FR", "Soir");
    packet.setLocalizedText(title.uri, title.name, "", "it-IT", "Sera");
    packet.remove(title.uri, "title[?xml:lang='x-default']");
    const int before = Preferences::current()->language;
    Preferences::load([](Preferences &preferences) { preferences.language = Globals::langIDforName("it"); });
    importExternalMeta(list, packet, true, false);
    Preferences::load([before](Preferences &preferences) { preferences.language = before; });
    QCOMPARE(list.getString("title"), "it-IT|Sera");
}

void StandardMetadataTest::sourceTakesTheRightOne()
{
    XmpPacket packet;
    put(packet, "photoshop:Source", "Agency");
    put(packet, "dc:source", "Scan");
    for (const bool overwrite : {false, true}) {
        OptionList list(true);
        importExternalMeta(list, packet, overwrite, false);
        QCOMPARE(list.getString("Source"), overwrite ? "Scan" : "Agency");
    }
    put(packet, "dc:source", " ");
    OptionList list(true);
    importExternalMeta(list, packet, true, false);
    QCOMPARE(list.getString("Source"), "Agency");
}

void StandardMetadataTest::urgencyUnderItsCommonName()
{
    XmpPacket packet, written;
    put(packet, "photoshop:urgency", "1"); // written by this program before another one changed its own property
    put(packet, "photoshop:Urgency", "3");
    OptionList list(true);
    importExternalMeta(list, packet, false, false);
    QCOMPARE(list.getString("Priority"), "3");
    encodeStandardXMP(list, written);
    QCOMPARE(written.get(XmpPropertyPath("photoshop:Urgency").uri, "Urgency"), "3");
}

void StandardMetadataTest::keywordsMerge_data()
{
    QTest::addColumn<QString>("held");
    QTest::addColumn<bool>("merge");
    QTest::addColumn<QString>("keywords");
    QTest::newRow("none before") << QString() << false << "Places;Europe;France,beach";
    QTest::newRow("kept") << "mine" << false << "mine";
    QTest::newRow("blank ones") << "mine, ,," << true << "Places;Europe;France,beach,mine";
    QTest::newRow("merged") << "France, Sunset" << true << "Places;Europe;France,beach,Sunset";
    QTest::newRow("all replaced") << "France" << true << "Places;Europe;France,beach";
    QTest::newRow("nothing new") << "Places;Europe;France,beach" << true << "Places;Europe;France,beach";
}

void StandardMetadataTest::keywordsMerge()
{
    QFETCH(QString, held);
    QFETCH(bool, merge);
    XmpPacket packet;
    put(packet, "lr:hierarchicalSubject", QStringList{"Places|Europe|France"});
    put(packet, "dc:subject", QStringList{"France", "beach", "Europe", "Places"});
    OptionList list(true);
    if (!held.isNull())
        list.setString("keywordlist", 0, held);
    importExternalMeta(list, packet, false, merge);
    QTEST(QString(list.getString("keywordlist")), "keywords");

    put(packet, "photoshop:SupplementalCategories", QStringList{"Wind", " Sea ", " ", "mine"});
    for (const auto &[overwrite, merge, categories, all] : {std::tuple(false, false, "mine,own", "mine,France"), {false, true, "Wind,Sea,mine,own", "Places;Europe;France,beach,mine"},
                                                            {true, true, "Wind,Sea", "Places;Europe;France,beach"}, {true, false, "Wind,Sea,mine", "Places;Europe;France,beach"}}) {
        list.setString("SupplementalCategory", 0, "mine,own");
        list.setString("keywordlist", 0, "mine,France");
        importExternalMeta(list, packet, overwrite, merge);
        QCOMPARE(list.getString("SupplementalCategory"), categories);
        QCOMPARE(list.getString("keywordlist"), all);
    }
}

void StandardMetadataTest::labelsReadInAnyLanguage()
{
    const std::pair<const char *, int> labels[] = {{"purple", 5}, {"Green", 3}, {"Orange", 0}};
    for (const auto &[text, number] : labels) {
        XmpPacket packet;
        put(packet, "xap:Label", text);
        OptionList list(true);
        importExternalMeta(list, packet, false, false);
        QVERIFY(list.contains("label", 0));
        QCOMPARE(list.getInt("label"), number);
    }

    // Labels are written in the language of the interface
    OtherLanguage language;
    QCoreApplication::installTranslator(&language);
    OptionList green(true), back(true);
    green.setInt("label", 0, 3);
    XmpPacket packet;
    encodeStandardXMP(green, packet);
    QCOMPARE(items(packet, "xap:Label"), QStringList("Green (translated)"));
    importExternalMeta(back, packet, false, false);
    QCOMPARE(back.getInt("label"), 3);
    put(packet, "xap:Label", "Vert");
    encodeStandardXMP(green, packet);
    QCOMPARE(items(packet, "xap:Label"), QStringList("Vert")); // for other programs that use the same language
}

void StandardMetadataTest::positionsConvert_data()
{
    QTest::addColumn<QString>("exif");
    QTest::addColumn<QString>("reference");
    QTest::addColumn<QString>("xmp");
    QTest::addColumn<QString>("back");
    QTest::newRow("whole") << "42/1,20/1,30/1" << "N" << "42,20,30N" << "42/1,20/1,30/1";
    QTest::newRow("minutes") << "42/1,2050/100,0/1" << "N" << "42,20.5N" << "42/1,20/1,180000/6000";
    QTest::newRow("seconds") << "42/1,20/1,1500/100" << "E" << "42,20.25E" << "42/1,20/1,90000/6000";
    QTest::newRow("large numbers") << "42/1,3000000000/100000000,0/1" << "N" << "42,30.0N" << "42/1,30/1,0/6000";
    QTest::newRow("even minutes") << "42/1,20/1,0/100" << "N" << "42,20.0N" << "42/1,20/1,0/6000";
    QTest::newRow("sixty minutes") << "42/1,5999999/100000,0/1" << "N" << "43,0.0N" << "43/1,0/1,0/6000";
    QTest::newRow("plain number") << "42/1,20,30/1" << "N" << "42,20,30N" << "42/1,20/1,30/1";
    QTest::newRow("parts of degrees") << "425/10,0/1,0/1" << "N" << "42,30.0N" << "42/1,30/1,0/6000";
    QTest::newRow("an inch away") << "42/1,0/1,1/1000" << "S" << "42,0.000017S" << "42/1,0/1,6/6000";
    QTest::newRow("no such direction") << "42/1,20/1,30/1" << "Q" << "" << "";
    QTest::newRow("no fix") << "0/0,0/0,0/0" << "N" << "" << "";
    QTest::newRow("no direction") << "42/1,20/1,30/1" << " " << "" << "";
    QTest::newRow("two parts") << "42/1,20/1" << "N" << "" << "";
}

void StandardMetadataTest::positionsConvert()
{
    QFETCH(QString, exif);
    QFETCH(QString, reference);
    QFETCH(QString, back);
    const QString xmp = makeXMPLongLatString(exif, reference);
    QTEST(xmp, "xmp");
    QString rationals, direction;
    QCOMPARE(makeEXIFLongLatStrings(xmp, rationals, direction), !back.isEmpty());
    QCOMPARE(rationals, back);
    QCOMPARE(direction, back.isEmpty() ? QString() : reference);
}

void StandardMetadataTest::altitudeAndReferenceStayTogether()
{
    XmpPacket below, above, referenceOnly;
    put(below, "exif:GPSAltitude", "1234/10");
    put(below, "exif:GPSAltitudeRef", "1");
    put(above, "exif:GPSAltitude", "50/1");
    put(referenceOnly, "exif:GPSAltitudeRef", "1");
    OptionList list(true);
    readGPSFromXMP(list, below);
    QCOMPARE(list.getString("GPSAltitude"), "-1234/10");
    readGPSFromXMP(list, above);
    QCOMPARE(list.getString("GPSAltitude"), "50/1");
    readGPSFromXMP(list, referenceOnly);
    QCOMPARE(list.getString("GPSAltitude"), "50/1");
    put(below, "exif:GPSAltitude", "-7/1");
    readGPSFromXMP(list, below);
    QCOMPARE(list.getString("GPSAltitude"), "-7/1");
}

void StandardMetadataTest::positionsTakenBackGo()
{
    OptionList list(true);
    list.setString("GPSLatitude", 0, "42,20.5N");
    list.setString("GPSAltitude", 0, "-1234/10");
    list.setString("GPSMapDatum", 0, "WGS-84");
    XmpPacket packet;
    encodeStandardXMP(list, packet);
    list.clear(Options::GPSAltitude);
    list.setString("GPSLatitude", 0, "");
    clearStandardXMP(list, packet, {"GPSLatitude", "GPSAltitude", "GPSAltitudeRef", "GPSDateStamp", "GPSMapDatum"});
    encodeStandardXMP(list, packet);
    OptionList back(true);
    importExternalMeta(back, packet, true, false);
    QCOMPARE(back.count(), 1);
    QCOMPARE(back.getString("GPSMapDatum"), "WGS-84");
}

void StandardMetadataTest::fileMetadataIsConverted()
{
    // This table replaces the one for a file's metadata, and uses its ids.
    OptionTable table;
    table.addString(5, 0, "taken", "", "", "exif:DateTimeOriginal", "", "", 0);
    table.addString(99, 0, "fraction", "", "", "", "", "000", 0);
    table.addString(140, 0, "aperture", "", "", "exif:FNumber", "", "", 0);
    table.addDouble(13, 0, "resolution", "", "", "tiff:XResolution", "", 0, 0);
    table.finalize();
    BaseOptionList list(&table);
    list.setString("taken", 0, "2011:05:03 14:22:01");
    list.setString("fraction", 0, "45");
    list.setString("aperture", 0, "28");
    XmpPacket packet;
    QVERIFY(writeStdXmpTag(list, packet, "taken") && writeStdXmpTag(list, packet, "aperture"));
    QVERIFY(!writeStdXmpTag(list, packet, "resolution"));
    QCOMPARE(items(packet, "exif:DateTimeOriginal"), QStringList("2011-05-03T14:22:01.450"));
    QCOMPARE(items(packet, "exif:FNumber"), QStringList("0/1"));
}

GLINTMARK_TEST(StandardMetadataTest)
#include "StandardMetadataTest.moc"
