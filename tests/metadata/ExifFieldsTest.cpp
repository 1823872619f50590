/*
 * Checks that metadata survives its way from a file into an ExifList and out again. Most tests
 * build directories with TiffWriter, and load() turns them into a block in memory that Tiffer
 * parses for the list. The list is then compared with known values, or exported through
 * outputExifIFD() or encodeXMP(), read back and compared field by field with differences(). The
 * IPTC tests hand raw datasets to parseIPTC(), and the last test reads properties as other
 * programs write them. The tables that describe the fields are built before the other slots run.
 */
#include "core/tiff/TiffWriter.h"
#include "core/tiff/Tiffer.h"
#include "core/xmp/XmpPacket.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "options/values/ValueText.h"
#include "options/xmp/XmpNamespaces.h"
#include "support/TestMain.h"

#include <QBuffer>

/// Reads fields from a file's directories and datasets, and converts them to XMP and back.
class ExifFieldsTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildTables();
    }
    void eachTagHasItsField();
    void readsDirectories_data();
    void readsDirectories();
    void unknownValuesAreLeftOut();
    void sensitivitiesAndWholeNumbers();
    void namesAndNumbersSurviveAnExport();
    void readsIptc_data();
    void readsIptc();
    void catalogKeepsEverything();
    void readsOtherProgramsXmp();

private:
    static ExifList photo(bool bigEndian);
    // Returns the names of the fields that differ, in the order of the table. A field held by one
    // list alone counts as different. Doubles may differ by less than 1e-9, as fractions are
    // converted on the way; other values are compared as trimmed text.
    static QStringList differences(const ExifList &one, const ExifList &other)
    {
        QStringList names;
        for (int slot = 0; slot < one.table()->count(); ++slot) {
            const OptionDefinition &field = *one.table()->definition(slot);
            bool isInOne = false, isInOther = false;
            const QVariant a = one.getValue(field.id, 0, isInOne), b = other.getValue(field.id, 0, isInOther);
            const bool isSame = a.userType() == QMetaType::Double ? qAbs(a.toDouble() - b.toDouble()) < 1e-9 : variantToString(a).trimmed() == variantToString(b).trimmed();
            if (isInOne != isInOther || !isSame)
                names += field.name;
        }
        return names;
    }
    // The buffer works on the block without owning it, so the block has to live until loadExif()
    // is done. The list is returned by value and outlives both.
    static ExifList load(const TiffWriter &main, bool bigEndian = false)
    {
        QByteArray block = main.toBlock(bigEndian);
        QBuffer device(&block);
        device.open(QIODevice::ReadOnly);
        ExifList list;
        list.loadExif(Tiffer(&device));
        return list;
    }
};

// Builds the same photo in either byte order, so that readsDirectories() can expect identical
// values from both.
ExifList ExifFieldsTest::photo(bool bigEndian)
{
    TiffWriter gps;
    gps.setBytes(0, QByteArray("\2\2\0\0", 4), TiffType::Byte);
    gps.setText(1, "N");
    gps.setRationals(2, {{48, 1}, {51, 1}, {2934, 100}});
    gps.setRationals(6, {{933, 10}});
    gps.setRationals(7, {{14, 1}, {5, 1}, {75, 10}});
    TiffWriter exif;
    exif.setRationals(33434, {{1, 250}});
    exif.setRationals(33437, {{28, 10}});
    exif.setShorts(34855, {400, 0});
    exif.setText(36867, "2011:05:01 09:59:58");
    exif.setSRationals(37380, {{-2, 3}});
    exif.setRationals(37381, {{1, 1}});
    exif.setText(37521, "12");
    // The pattern starts with two 16-bit numbers for columns and rows, which follow the byte
    // order, while the four cells after them are single bytes and stay the same.
    exif.setBytes(41730, bigEndian ? QByteArray("\0\2\0\2\0\1\1\2", 8) : QByteArray("\2\0\2\0\0\1\1\2", 8));
    TiffWriter main;
    main.setText(271, "Canon");
    main.setShorts(274, {6});
    main.setText(306, "2011:05:01 10:00:00");
    // An IPTC block stored as 32-bit numbers. In both byte orders the file's bytes are 1C 02 5A 00
    // 03 4E 69 63 65 00 00 00: record 2, dataset 90, length 3, then the text. The length ends the
    // city at "Nic", and the remaining bytes are padding.
    main.setLongs(33723, {bigEndian ? 0x1C025A00u : 0x005A021Cu, bigEndian ? 0x034E6963u : 0x63694E03u, bigEndian ? 0x65000000u : 0x00000065u});
    (bigEndian ? exif : main).setDirectories(34853, {gps}); // some programs store it there
    main.setDirectories(34665, {exif});
    return load(main, bigEndian);
}

// Each value is derived from its tag, so a field filled from the wrong tag shows a wrong number.
// Texts hold the tag itself, whole numbers the tag modulo 1000, and fractions that remainder over
// 100: tag 33434 becomes 434/100, which is read as 4.34.
void ExifFieldsTest::eachTagHasItsField()
{
    TiffWriter exif, gps, main;
    for (const quint16 tag : {270, 271, 272, 305, 306, 315, 33432, 36867, 36868, 37520, 37521, 37522, 42036})
        exif.setText(tag, QByteArray::number(tag));
    for (const quint16 tag : {256, 257, 258, 259, 274, 296, 34850, 34855, 37383, 37384, 37385, 37397, 41495, 41986, 41987, 41989, 41990, 41992, 41993, 41994, 41996})
        exif.setShorts(tag, {quint16(tag % 1000)});
    for (const quint16 tag : {282, 283, 33434, 33437, 37377, 37378, 37379, 37380, 37381, 37386})
        exif.setRationals(tag, {{tag % 1000, 100}});
    exif.setBytes(41729, "\1");
    gps.setBytes(0, QByteArray("\2\3\0\0", 4), TiffType::Byte);
    for (const quint16 tag : {1, 3, 8, 9, 18, 29})
        gps.setText(tag, "GPS" + QByteArray::number(tag));
    gps.setBytes(5, "\1", TiffType::Byte);
    gps.setBytes(10, QByteArray("3\0", 2), TiffType::Ascii);
    for (const quint16 tag : {2, 4, 7})
        gps.setRationals(tag, {{10 + tag, 1}, {20 + tag, 1}, {300 + tag, 10}});
    gps.setRationals(6, {{613, 2}});
    main.setDirectories(34665, {exif});
    main.setDirectories(34853, {gps});
    const ExifList list = load(main);
    QCOMPARE(heldBy(list), QString(R"(
        TIFFTAG_MAKE=271, TIFFTAG_MODEL=272, TIFFTAG_IMAGEWIDTH=256, TIFFTAG_IMAGELENGTH=257, TIFFTAG_DATETIME=306, TIFFTAG_ORIGINALDATETIME=36867,
        TIFFTAG_DIGITZEDDATETIME=36868, TIFFTAG_COPYRIGHT=33432, TIFFTAG_IMAGEDESCRIPTION=270, TIFFTAG_SOFTWARE=305, TIFFTAG_FLASH=385,
        TIFFTAG_RESOLUTIONUNIT=296, TIFFTAG_ORIENTATION=274, TIFFTAG_XRESOLUTION=2.82, TIFFTAG_XRESOLUTIONRAT=282/100, TIFFTAG_YRESOLUTION=2.83,
        TIFFTAG_YRESOLUTIONRAT=283/100, TIFFTAG_EXPOSEURETIME=4.34, TIFFTAG_EXPOSEURETIMERAT=434/100, TIFFTAG_SHUTTER=3.77, TIFFTAG_SHUTTERRAT=377/100,
        TIFFTAG_FNUMBER=4.37, TIFFTAG_FNUMBERRAT=437/100, TIFFTAG_APERTURE=3.78, TIFFTAG_APERTURERAT=378/100, TIFFTAG_MAXAPERTURE=3.81,
        TIFFTAG_MAXAPERTURERAT=381/100, TIFFTAG_EXPOSUREBIAS=3.8, TIFFTAG_EXPOSUREBIASRAT=380/100, TIFFTAG_FOCALLENGTH=3.86, TIFFTAG_FOCALLENGTHRAT=386/100,
        TIFFTAG_EXPOSUREINDEX=397, TIFFTAG_LIGHT=384, TIFFTAG_BRIGHTNESS=3.79, TIFFTAG_BRIGHTNESSRAT=379/100, TIFFTAG_SENSEMETHOD=495, TIFFTAG_SCENETYPE=1,
        TIFFTAG_SCENECAPTURETYPE=990, TIFFTAG_EXPMODE=986, TIFFTAG_WBMODE=987, TIFFTAG_FL35=989, TIFFTAG_CAPT=990, TIFFTAG_CONT=992, TIFFTAG_SAT=993,
        TIFFTAG_DIST=996, TIFFTAG_EXPOSUREPROGRAM=850, TIFFTAG_METERINGMODE=383, TIFFTAG_ISO=855, TIFFTAG_LENS=42036, TIFFTAG_SHARP=994,
        TIFFTAG_BITSPERSAMPLE=258, TIFFTAG_COMPRESSION=259, creator=315, TIFFTAG_SUBSECTIME=37520, TIFFTAG_SUBSECTIMEORIGINAL=37521,
        TIFFTAG_SUBSECTIMEDIGITIZED=37522, GPSVersionID=4,1,2,3,0,0, GPSLatitudeRef=GPS1, GPSLatitude=3,1,12,22,30.2, GPSLatitudeRAT=12/1,22/1,302/10,
        GPSLongitudeRef=GPS3, GPSLongitude=3,1,14,24,30.4, GPSLongitudeRAT=14/1,24/1,304/10, GPSAltitudeRef=1, GPSAltitude=1,1,306.5, GPSAltitudeRAT=613/2,
        GPSTimeStamp=17:27:30.700, GPSSatellites=GPS8, GPSStatus=GPS9, GPSMeasureMode=2,1,51,0, GPSDateStamp=GPS29, GPSMapDatum=GPS18)").simplified().split(", "));
    TiffWriter copy;
    list.outputExifIFD(copy, {});
    // Each file has its own data about the format of its pixels, the time of writing, the program and the owner
    QCOMPARE(differences(list, load(copy)).join(u' '),
             "TIFFTAG_IMAGEWIDTH TIFFTAG_IMAGELENGTH TIFFTAG_DATETIME TIFFTAG_COPYRIGHT TIFFTAG_SOFTWARE TIFFTAG_RESOLUTIONUNIT TIFFTAG_ORIENTATION "
             "TIFFTAG_XRESOLUTION TIFFTAG_XRESOLUTIONRAT TIFFTAG_YRESOLUTION TIFFTAG_YRESOLUTIONRAT TIFFTAG_EXPOSUREINDEX TIFFTAG_BITSPERSAMPLE "
             "TIFFTAG_COMPRESSION TIFFTAG_SUBSECTIME");
    const XmpPacket packet(list.encodeXMP().toUtf8());
    QStringList properties; // as used by catalogs and other programs
    for (const char *const schema : {"tiff", "exif"})
        for (const XmpPacket::Node &property : packet.children(schemaUri(schema), ""))
            properties += property.path + '=' + property.value;
    // Fractions are exported as such and not as decimals, and the f-number appears in both
    // schemas. ISOSpeedRatings is a list, so its own node has an empty value;
    // catalogKeepsEverything() checks its items.
    QCOMPARE(properties, QString(R"(
        tiff:Model=272, tiff:Make=271, tiff:ImageWidth=256, tiff:ImageLength=257, tiff:ResolutionUnit=296, tiff:FNumber=437/100, tiff:XResolution=282/100,
        tiff:YResolution=283/100, exif:ExposureProgram=850, exif:MeteringMode=383, exif:LightSource=384, exif:ExposureMode=986, exif:WhiteBalance=987,
        exif:FocalLengthIn35mmFilm=989, exif:SceneCaptureType=990, exif:Contrast=992, exif:Saturation=993, exif:Sharpness=994, exif:SubjectDistanceRange=996,
        exif:ISOSpeedRating=855, exif:Flash=385, exif:MaxApertureValue=381/100, exif:ApertureValue=378/100, exif:ShutterSpeedValue=377/100,
        exif:BrightnessValue=379/100, exif:ExposureTime=434/100, exif:ExposureBiasValue=380/100, exif:FocalLength=386/100, exif:FNumber=437/100,
        exif:ISOSpeedRatings=)").simplified().split(", "));
    ExifList fromCatalog;
    QVERIFY(fromCatalog.decodeXMP(list.encodeXMP()));
    QCOMPARE(heldBy(fromCatalog), heldBy(list));
}

void ExifFieldsTest::readsDirectories_data()
{
    QTest::addColumn<bool>("bigEndian");
    QTest::newRow("little-endian") << false;
    QTest::newRow("big-endian") << true;
}

void ExifFieldsTest::readsDirectories()
{
    QFETCH(bool, bigEndian);
    const ExifList list = photo(bigEndian);
    QCOMPARE(list.getInt("TIFFTAG_ORIENTATION"), 6);
    QCOMPARE(list.getString("TIFFTAG_DATETIME"), "2011:05:01 10:00:00");
    QCOMPARE(list.getString("TIFFTAG_ORIGINALDATETIME"), "2011:05:01 09:59:58");
    // The photo has no tag 36868, so the time of digitizing is taken from tag 306.
    QCOMPARE(list.getString("TIFFTAG_DIGITZEDDATETIME"), "2011:05:01 10:00:00");
    QCOMPARE(list.getString("TIFFTAG_SUBSECTIMEORIGINAL"), "12");
    QCOMPARE(list.getDouble("TIFFTAG_EXPOSEURETIME"), 0.004);
    QCOMPARE(list.getString("TIFFTAG_EXPOSEURETIMERAT"), "1/250");
    // The file has no shutter speed value. It is computed from the exposure time: log2(250) =
    // 7.966.
    QVERIFY(qAbs(list.getDouble("TIFFTAG_SHUTTER") - 7.966) < 0.001);
    // The replacement comes from the f-number: 2 * log2(2.8) = 2.971.
    QVERIFY(qAbs(list.getDouble("TIFFTAG_MAXAPERTURE") - 2.971) < 0.001); // the file contains 1, which means "unknown"
    QCOMPARE(list.getString("TIFFTAG_EXPOSUREBIASRAT"), "-2/3");
    QCOMPARE(list.getInt("TIFFTAG_ISO"), 400);
    QCOMPARE(list.getString("CFAPattern"), "2 2 0 1 1 2 ");
    QCOMPARE(list.getString("City"), "Nic"); // bytes stored as numbers have the byte order of the file
    QCOMPARE(list.getString("GPSLatitudeRAT"), "48/1,51/1,2934/100");
    QCOMPARE(list.getString("GPSTimeStamp"), "14:05:07.500");
}

void ExifFieldsTest::unknownValuesAreLeftOut()
{
    TiffWriter main;
    main.setRationals(33434, {{0, 1}});
    main.setRationals(282, {{300, 0}});
    // The header announces 3 by 3 cells, but four bytes follow instead of nine, so the pattern
    // must be dropped.
    main.setBytes(41730, QByteArray("\3\0\3\0\0\1\1\2", 8));
    main.setText(270, "  ");
    main.setLongs(34853, {900000}); // behind the end of the file
    main.setText(271, "Leica");
    TiffWriter gps, withoutFix;
    // A fraction of 0/0 stands for a missing value. A position and altitude made of nothing else
    // must leave the list empty.
    gps.setRationals(2, {{0, 0}, {0, 0}, {0, 0}});
    gps.setRationals(6, {{0, 0}});
    withoutFix.setDirectories(34853, {gps});
    QCOMPARE(load(withoutFix).count(), 0);
    const ExifList list = load(main);
    QCOMPARE(list.count(), 1);
    QCOMPARE(list.getString("TIFFTAG_MAKE"), "Leica");
}

void ExifFieldsTest::sensitivitiesAndWholeNumbers()
{
    TiffWriter main;
    main.setShorts(33434, {2}); // seconds as an integer instead of a fraction
    // 65535 is the largest number that fits into this 16-bit tag, so it stands for a higher speed
    // that has to be read from the 32-bit tags.
    main.setShorts(34855, {65535});
    // The recommended exposure index takes precedence.
    for (const auto &[tag, speed] : {std::pair(34865, 70000u), {34866, 102400u}, {34867, 80000u}})
        main.setLongs(quint16(tag), {speed});
    const ExifList list = load(main);
    QCOMPARE(list.getInt("TIFFTAG_ISO"), 102400);
    QCOMPARE(list.getString("TIFFTAG_EXPOSEURETIMERAT"), "2/1");
    // The shutter value is the negative base-2 logarithm of the exposure time, and -log2(2) = -1.
    QCOMPARE(list.getDouble("TIFFTAG_SHUTTER"), -1.0);
    // The first number is 0, so the second one counts. The 32-bit tags are still in the directory,
    // which shows that they don't override a usable speed in 34855.
    main.setShorts(34855, {0, 400});
    main.setText(270, "Sea\x01side"); // a character that catalogs can't store
    QCOMPARE(load(main).getInt("TIFFTAG_ISO"), 400);
    QCOMPARE(load(main).getString("TIFFTAG_IMAGEDESCRIPTION"), "Seaside");
}

void ExifFieldsTest::namesAndNumbersSurviveAnExport()
{
    ExifList photo = ExifFieldsTest::photo(false);
    // Only the fractions are set here, not the GPSLongitude field computed from them. The copy
    // gains that field when it is read, which is why GPSLongitude is among the differences below.
    photo.setString("GPSLongitudeRAT", 0, "7/1,0/1,1234/100");
    photo.setString("GPSLongitudeRef", 0, "E");
    TiffWriter copy;
    photo.outputExifIFD(copy, {});
    // Except for the copy's own date and orientation, exact fractions of
    // computed values, and fields that only raw files need
    QCOMPARE(differences(photo, load(copy)).join(u' '),
             "TIFFTAG_DATETIME TIFFTAG_ORIENTATION TIFFTAG_SHUTTER TIFFTAG_SHUTTERRAT TIFFTAG_APERTURERAT TIFFTAG_MAXAPERTURERAT City CFAPatternColumns "
             "CFAPatternRows CFAPatternValues CFAPattern TIFFTAG_SUBSECTIME GPSLongitude");
    // The same name in UTF-8 and in Latin-1. FC followed by an ASCII letter isn't valid UTF-8, so
    // the second form can be told from the first, and both must give Jürgen.
    for (const QByteArray &name : {QByteArray("J\xC3\xBCrgen"), QByteArray("J\xFCrgen")}) {
        TiffWriter main, written;
        main.setText(33432, name);
        main.setText(270, "東京");
        main.setText(315, "Zoë");
        ExifList list = load(main);
        QCOMPARE(list.getString("TIFFTAG_COPYRIGHT"), "Jürgen");
        list.setString("TIFFTAG_LENS", 0, "50mm ƒ/1.4");
        // This speed doesn't fit into the 16 bits of tag 34855, so the export has to store it in
        // another way for it to be read back.
        list.setInt("TIFFTAG_ISO", 0, 102400);
        list.outputExifIFD(written, {});
        const ExifList read = load(written);
        QCOMPARE(read.getString("TIFFTAG_IMAGEDESCRIPTION"), "東京");
        QCOMPARE(read.getString("TIFFTAG_LENS"), "50mm ƒ/1.4");
        QCOMPARE(read.getString("creator"), "Zoë");
        QCOMPARE(read.getInt("TIFFTAG_ISO"), 102400);
    }
}

void ExifFieldsTest::readsIptc_data()
{
    QTest::addColumn<QByteArray>("block");
    QTest::addColumn<QString>("keywords");
    // Two datasets, each made of the marker 1C, record 2, dataset 25, a length in two bytes and
    // the text. The first has 5 bytes, Köln in UTF-8, and the second has 3. Without a declared
    // character set they are read as Latin-1, so C3 B6 becomes two characters.
    const QByteArray keywords = QByteArray::fromHex("1C021900054BC3B66C6E1C02190003526F6D");
    QTest::newRow("Latin-1") << keywords << QStringLiteral("KÃ¶ln,Rom");
    // The dataset put in front, record 1 and number 90, holds the escape sequence ESC % G, which
    // declares UTF-8.
    QTest::newRow("UTF-8") << QByteArray::fromHex("1C015A00031B2547") + keywords << QStringLiteral("Köln,Rom");
    QTest::newRow("an unknown character set") << QByteArray::fromHex("1C015A00024142") + keywords << QStringLiteral("KÃ¶ln,Rom");
    // The first keyword ends after C3, the first half of a two-byte letter. The incomplete letter
    // is removed and the K stays.
    QTest::newRow("half a letter") << QByteArray::fromHex("1C015A00031B25471C021900024BC31C02190003526F6D") << QStringLiteral("K,Rom");
    // The first dataset belongs to record 3 and doesn't count, and the second is empty. The third
    // has 5 bytes but is cut at its zero byte, which leaves Rom without the x behind it.
    QTest::newRow("other records, empty and padded words") << QByteArray::fromHex("1C03190003526F6D1C021900001C02190005526F6D00781C021900024169") << QStringLiteral("Rom,Ai");
    // The last dataset announces 3 bytes and has 2 left. It is dropped as a whole, and the keyword
    // before it is kept.
    QTest::newRow("cut off") << keywords.chopped(1) << QStringLiteral("KÃ¶ln");
    QTest::newRow("something else") << QByteArray("8BIM\0\0\0") << QString();
}

void ExifFieldsTest::readsIptc()
{
    QFETCH(QByteArray, block);
    QFETCH(QString, keywords);
    ExifList list;
    list.parseIPTC(block);
    QCOMPARE(QString(list.getString("subject")), keywords);
    list.parseIPTC(QByteArray::fromHex("1C021900024169")); // some files have a second block
    // A second block adds its keywords to those of the first instead of replacing them.
    QCOMPARE(QString(list.getString("subject")), keywords.isEmpty() ? "Ai" : keywords + ",Ai");
}

void ExifFieldsTest::catalogKeepsEverything()
{
    ExifList list = photo(false);
    // The comma separates two keywords, and the angle brackets have to be escaped to survive in
    // XML.
    list.setString("subject", 0, "Köln,<Rom>");
    list.setDouble("TIFFTAG_FOCALMAX", 0, 55);
    list.setInt("TIFFTAG_ISO", 0, 102400);
    ExifList read;
    QVERIFY(read.decodeXMP(list.encodeXMP()));
    QCOMPARE(differences(list, read), QStringList());

    const XmpPacket packet(list.encodeXMP().toUtf8()); // names that other programs use
    QCOMPARE(packet.get(schemaUri("exif"), "FNumber"), "28/10");
    QCOMPARE(packet.items(schemaUri("exif"), "ISOSpeedRatings"), QStringList("102400"));

    // The packet breaks off with its elements still open. A failed decodeXMP() must report this
    // and keep the fields that the list already has.
    ExifList untouched = list;
    QVERIFY(!untouched.decodeXMP("<x:xmpmeta xmlns:x='adobe:ns:meta/'><rdf:RDF>"));
    QCOMPARE(untouched.count(), list.count());
}

void ExifFieldsTest::readsOtherProgramsXmp()
{
    registerXMP();
    XmpPacket packet;
    // The local time is kept as written and the offset is dropped, not converted. The fraction .5
    // becomes 500 in a field of its own.
    packet.set(schemaUri("exif"), "DateTimeOriginal", "2010-05-03T10:20:30.5+02:00");
    packet.set(schemaUri("exif"), "ExposureTime", "1/250");
    // XMP stores the date and time of the position in one property, so the date has to be split
    // off for GPSDateStamp.
    packet.set(schemaUri("exif"), "GPSTimeStamp", "2010-05-03T10:20:30Z");
    // This date has neither a day nor a time, so it must not replace the complete one that the
    // list holds already.
    packet.set(schemaUri("tiff"), "DateTime", "2010-05");
    packet.set(schemaUri("xap"), "CreatorTool", "Darkroom 3");
    packet.setLocalizedText(schemaUri("dc"), "description", "", "x-default", "Harbour");
    ExifList list;
    list.setString("TIFFTAG_DATETIME", 0, "2010:05:03 10:20:30");
    QVERIFY(list.readStandardXMP(packet.serialize()));
    QCOMPARE(list.getString("TIFFTAG_ORIGINALDATETIME"), "2010:05:03 10:20:30");
    QCOMPARE(list.getString("TIFFTAG_SUBSECTIMEORIGINAL"), "500");
    QCOMPARE(list.getDouble("TIFFTAG_EXPOSEURETIME"), 0.004);
    QCOMPARE(list.getString("GPSDateStamp"), "2010:05:03");
    QCOMPARE(list.getString("TIFFTAG_DATETIME"), "2010:05:03 10:20:30");
    QCOMPARE(list.getString("TIFFTAG_IMAGEDESCRIPTION"), "Harbour");
    QCOMPARE(list.getString("TIFFTAG_SOFTWARE"), "Darkroom 3");
    QVERIFY(!list.readStandardXMP("<damaged"));
}

GLINTMARK_TEST(ExifFieldsTest)
#include "ExifFieldsTest.moc"
