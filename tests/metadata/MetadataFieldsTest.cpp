#include "metadata/ExifList.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "options/Tables.h"
#include "support/TestMain.h"

/// The table of fields that people see.
class MetadataFieldsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildOptionTables();
        if (!ExifList::s_table)
            ExifList::buildFactoryDefaults();
    }
    void eachFieldHasItsEditor();
    void whatIsEnteredIsShown();
};

void MetadataFieldsTest::eachFieldHasItsEditor()
{
    using enum IptcDataDisplay::ControlType;
    QCOMPARE(IptcDataDisplay::properties().size(), 87);
    const struct
    {
        const char *name, *label;
        bool isKnown;
        IptcDataDisplay::ControlType type;
        bool isReadOnly;
    } fields[] = {
        {"Headline", "IPTC:Headline", true, SingleLine, false}, {"description", "IPTC:Caption", true, MultiLine, false},
        {"GPSTimeStamp", "GPS:GPS Timestamp", true, DateTime, false}, {"GPSLatitude", "GPS:GPS Latitude", true, Label, true},
        {"Category", "IPTC:Category", true, Keyword, false}, {"TIFFTAG_MAKE", "EXIF:Make", true, Label, true},
        {"fullfilename", "Misc:Full Filename", true, Label, true}, {"nonsense", "nonsense", false, Label, true},
    };
    for (const auto &field : fields) {
        IptcDataDisplay::ControlType type;
        bool isReadOnly = false;
        QCOMPARE(IptcDataDisplay::getControlType(field.name, type, isReadOnly), field.isKnown);
        QCOMPARE(std::tuple(type, isReadOnly), std::tuple(field.type, field.isReadOnly));
        QCOMPARE(IptcDataDisplay::getFullName(field.name), QString(field.label));
    }
}

void MetadataFieldsTest::whatIsEnteredIsShown()
{
    OptionList list(true);
    QVERIFY(!IptcDataDisplay::variantValue(&list, "rating").isValid()); // though the table has a default
    IptcDataDisplay::setOptionListValue(&list, "title", "en-US|A <b>");
    IptcDataDisplay::setOptionListValue(&list, "Headline", "en-US|A <b>");
    IptcDataDisplay::setOptionListValue(&list, "rating", 4);
    IptcDataDisplay::setOptionListValue(&list, "nonsense", 4);
    QCOMPARE(IptcDataDisplay::variantValue(&list, "title"), QVariant("x-default|en-US|A <b>"));
    QCOMPARE(IptcDataDisplay::variantValue(&list, "Headline"), QVariant("en-US|A <b>"));
    QCOMPARE(IptcDataDisplay::variantValue(&list, "rating"), QVariant(4));
    QCOMPARE(list.count(), 3);
}

GLINTMARK_TEST(MetadataFieldsTest)
#include "MetadataFieldsTest.moc"
