#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "metadata/keywords/CKeywordsController.h"
#include "support/TestMain.h"

/// The table of the fields that users see.
class MetadataFieldsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildTables();
    }
    void eachFieldHasItsEditor();
    void whatIsEnteredIsShown();
    void keywordsFindTheirPlace();
};

void MetadataFieldsTest::eachFieldHasItsEditor()
{
    using enum IptcDataDisplay::ControlType;
    QCOMPARE(IptcDataDisplay::properties().size(), 87);
    QMap<QString, QStringList> controls; // in the order of the table
    for (const QString &name : IptcDataDisplay::properties()) {
        IptcDataDisplay::ControlType type;
        bool isReadOnly = false;
        QVERIFY(IptcDataDisplay::getControlType(name, type, isReadOnly));
        const char *const types[] = {"label", "line", "text", "date", "choice", "stars", "colour", "flag", "keywords"};
        controls[types[type] + QString(isReadOnly == (type == Label) ? "" : "?")] += IptcDataDisplay::getFullName(name);
    }
    const std::pair<const char *, const char *> expected[] = {
        {"choice", "Metadata:Lens"},
        {"colour", "Metadata:Label"},
        {"date", "IPTC:Date, IPTC:Digitized Date, GPS:GPS Timestamp"},
        {"flag", "Metadata:Pick"},
        {"keywords", "IPTC:Category, IPTC:Supp. Category, Metadata:Keyword List"},
        {"label", "GPS:GPS Version, GPS:GPS Latitude, GPS:GPS Longitude, GPS:GPS Altitude Ref, GPS:GPS Altitude, GPS:GPS Satellites, GPS:GPS Status, GPS:GPS Measure Mode, GPS:GPS Date Stamp, GPS:GPS Map Datum, GPS:GPS Area Name, GPS:GPS Processing, EXIF:Make, EXIF:Model, EXIF:File Type, EXIF:Width, EXIF:Height, EXIF:Exposure Program, EXIF:Metering Mode, EXIF:Light Source, EXIF:Focal Length Unit, EXIF:Exposure Mode, EXIF:White Balance, EXIF:35 mm Focal Length, EXIF:Scene Type, EXIF:Contrast, EXIF:Saturation, EXIF:Sharpening, EXIF:Subject Distance, EXIF:ISO Rating, EXIF:Flash, EXIF:Max Aperture, EXIF:Aperture Value, EXIF:Shutter Speed Value, EXIF:Brightness Value, EXIF:Aperture, EXIF:Exposure Bias, EXIF:Focal Length, EXIF:X-Resolution, EXIF:Y-Resolution, EXIF:Resolution Unit, EXIF:Orientation, EXIF:Shutter Speed, EXIF:Bit Depth, EXIF:Software, Misc:Filename, Misc:Full Filename"},
        {"line", "IPTC:Title, IPTC:Priority, IPTC:Creator, IPTC:Creator's Job Title, IPTC:Copyright, IPTC:Credit, IPTC:Caption Writer, IPTC:City, IPTC:State, IPTC:Country, IPTC:Country Code, IPTC:Headline, IPTC:Instructions, IPTC:Job ID, IPTC:Source, IPTC:Subject, IPTC:Int. Genre, IPTC:Creator's City, IPTC:Creator's Country, IPTC:Creator's Address, IPTC:Creator's Postal Code, IPTC:Creator's State, IPTC:Creator's Email, IPTC:Creator's Phone, IPTC:Creator's Website, IPTC:Usage Terms, IPTC:Location, IPTC:Subject Code, IPTC:Scene"},
        {"stars", "Metadata:Rating"},
        {"text", "IPTC:Caption"},
    };
    QCOMPARE(controls.size(), qsizetype(std::size(expected)));
    for (const auto &[control, names] : expected)
        QCOMPARE(controls[control], QString(names).split(", "));
    IptcDataDisplay::ControlType type;
    bool isReadOnly = false;
    QVERIFY(!IptcDataDisplay::getControlType("nonsense", type, isReadOnly));
    QCOMPARE(std::tuple(type, isReadOnly, IptcDataDisplay::getFullName("nonsense")), std::tuple(Label, true, QString("nonsense")));
}

void MetadataFieldsTest::whatIsEnteredIsShown()
{
    OptionList list(true);
    QVERIFY(!IptcDataDisplay::variantValue(&list, "rating").isValid()); // although the table contains a default
    IptcDataDisplay::setOptionListValue(&list, "title", "en-US|A <b>");
    IptcDataDisplay::setOptionListValue(&list, "Headline", "en-US|A <b>");
    IptcDataDisplay::setOptionListValue(&list, "rating", 4);
    IptcDataDisplay::setOptionListValue(&list, "nonsense", 4);
    QCOMPARE(IptcDataDisplay::variantValue(&list, "title"), QVariant("x-default|en-US|A <b>"));
    QCOMPARE(IptcDataDisplay::variantValue(&list, "Headline"), QVariant("en-US|A <b>"));
    QCOMPARE(IptcDataDisplay::variantValue(&list, "rating"), QVariant(4));
    QCOMPARE(list.count(), 3);
}

void MetadataFieldsTest::keywordsFindTheirPlace()
{
    for (const auto &[typed, stored] : {std::pair(" - -sea,  wind ", "sea wind"), {"Places; Paris ;", "Places;Paris"}, {"a-b", "a-b"}, {" - ", ""}})
        QCOMPARE(CKeywordsController::usableName(typed), stored);
    CKeyword root;
    for (const char *name : {"Rome", "Rome;old", "Paris"})
        root.addChild(std::make_unique<CKeyword>(name));
    CKeyword *const old = root.child(1);
    old->addChild(std::make_unique<CKeyword>("Forum"));
    old->isPrivate = old->isExpanded = true;
    old->shortcut = QKeySequence("Ctrl+1");
    const CKeyword *const forum = old->child(0);
    QCOMPARE(forum->path(), ";Rome;old;Forum");
    QCOMPARE(root.find(forum->path()), forum);
    QVERIFY(!root.find(u";Rome;old;For") && !root.find(u";Romeo") && forum->isWithin(old) && !old->isWithin(forum));
    const std::unique_ptr<CKeyword> copy = old->copy(), taken = root.takeChild(0);
    QVERIFY(copy->name == old->name && copy->isPrivate && copy->isExpanded && copy->shortcut.isEmpty() && copy->findChild("Forum"));
    root.addChild(std::make_unique<CKeyword>("Oslo"), 1);
    QStringList names;
    for (int row = 0; row < root.childCount(); ++row)
        names += root.child(row)->name + QString::number(root.child(row)->row());
    QCOMPARE(names.join(' '), "Rome;old0 Oslo1 Paris2");
    QVERIFY(!taken->parent());
}

GLINTMARK_TEST(MetadataFieldsTest)
#include "MetadataFieldsTest.moc"
