#include "cameras/JpegHeader.h"
#include "core/image/files/CBufferedJpegCompressor.h"
#include "core/image/files/JpegStreams.h"
#include "core/tiff/Tiffer.h"
#include "core/tiff/TiffWriter.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "metadata/write/JpegMarkers.h"
#include "support/TestMain.h"

#include <QBuffer>
#include <QtEndian>

/// The metadata of output files: the master's metadata together with the user's, as directories, datasets and segments.
class MetadataOutputTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase();
    void usersWordsReplaceTheCameras();
    void directoriesKeepExactFractions();
    void iptcBlocksSayTheirSize_data();
    void iptcBlocksSayTheirSize();
    void iptcFieldsComeBack();
    void longProfilesComeInPieces();
};

void MetadataOutputTest::initTestCase()
{
    qputenv("TZ", "Europe/Berlin");
    tzset();
    buildTables();
}

void MetadataOutputTest::usersWordsReplaceTheCameras()
{
    ExifList file;
    file.setString("TIFFTAG_DIGITZEDDATETIME", 0, "2011:01:01 00:00:00");
    file.setString("GPSMapDatum", 0, "WGS-84");
    file.setString("City", 0, "Lyon");
    OptionList version(true);
    version.setString("Date", 0, "2011-03-27T02:30:00.25"); // in Berlin, this hour was skipped on that day
    version.setString("description", 0, "x-default|Sunset|over the bay");
    version.setString("rights", 0, "Self-portrait");
    version.setString("City", 0, "Paris");
    version.setString("Priority", 0, "5");
    version.setString("subject", 0, "cat");
    version.setString("keywordlist", 0, "Animals;Dogs");
    version.setString("GPSVersionID", 0, "2.2.0.0");
    version.setString("GPSLatitude", 0, "42,20.5S");
    version.setString("GPSAltitude", 0, "-12/1");
    version.setString("GPSTimeStamp", 0, "2011-05-04T13:14:15Z");
    version.setString("GPSMapDatum", 0, "TOKYO");
    file.copyMetaData(&version);

    QCOMPARE(heldBy(file), QString(R"(
        TIFFTAG_DATETIME=2011:03:27 02:30:00, TIFFTAG_ORIGINALDATETIME=2011:03:27 02:30:00, TIFFTAG_DIGITZEDDATETIME=2011:01:01 00:00:00,
        TIFFTAG_COPYRIGHT=Self-portrait, TIFFTAG_IMAGEDESCRIPTION=Sunset|over the bay, Date=20110327, Time=023000, Priority=5, rights=Self-portrait,
        description=Sunset|over the bay, City=Paris, subject=Animals;Dogs, TIFFTAG_SUBSECTIME=250, TIFFTAG_SUBSECTIMEORIGINAL=250, GPSVersionID=4,1,2,2,0,0,
        GPSLatitudeRef=S, GPSLatitudeRAT=42/1,20/1,180000/6000, GPSAltitudeRef=1, GPSAltitudeRAT=12/1, GPSTimeStamp=13:14:15.000, GPSDateStamp=2011:05:04,
        GPSMapDatum=WGS-84)").simplified().split(", "));

    OptionList all(true);
    for (const char *const *name = OptionList::metadataNames; *name; ++name)
        if (const OptionDefinition &option = *all.table()->definition(all.idFromName(*name, 0), 0); option.type == OptionTable::StringOption && !option.name.startsWith("GPS"))
            all.setString(*name, 0, *name);
    all.setString("Priority", 0, "5");
    all.setString("Date", 0, "2011-05-04 13:22:10");
    all.setString("DigitizedDateTime", 0, "2012-06-07 08:09:10.5");
    ExifList everything;
    everything.copyMetaData(&all);
    QCOMPARE(heldBy(everything), QString(R"(
        TIFFTAG_DATETIME=2011:05:04 13:22:10, TIFFTAG_ORIGINALDATETIME=2011:05:04 13:22:10, TIFFTAG_DIGITZEDDATETIME=2012:06:07 08:09:10,
        TIFFTAG_COPYRIGHT=rights, TIFFTAG_IMAGEDESCRIPTION=description, Date=20110504, Time=132210, title=title, Priority=5, Category=Category,
        SupplementalCategory=SupplementalCategory, creator=creator, AuthorsPosition=AuthorsPosition, rights=rights, Credit=Credit, description=description,
        CaptionWriter=CaptionWriter, City=City, State=State, Country=Country, CountryCode=CountryCode, Headline=Headline, Instructions=Instructions,
        TransmissionReference=TransmissionReference, Source=Source, subject=keywordlist, CiAdrCity=CiAdrCity, CiAdrCtry=CiAdrCtry, CiAdrExtadr=CiAdrExtadr,
        CiAdrPcode=CiAdrPcode, CiAdrRegion=CiAdrRegion, CiEmailWork=CiEmailWork, CiTelWork=CiTelWork, CiUrlWork=CiUrlWork, UsageTerms=UsageTerms,
        Location=Location, SubjectCode=SubjectCode, Scene=Scene, IntellectualGenre=IntellectualGenre, TIFFTAG_SUBSECTIMEDIGITIZED=500)").simplified().split(", "));

    ExifList scan; // without a capture date
    scan.copyMetaData(&version);
    QCOMPARE(scan.text("TIFFTAG_DIGITZEDDATETIME") + '.' + scan.text("TIFFTAG_SUBSECTIMEDIGITIZED"), "2011:03:27 02:30:00.250");

    for (const QString year : {"2011", "2020"}) {
        ExifList shot; // from a camera whose clock was wrong, or of an old print
        shot.setString("TIFFTAG_ORIGINALDATETIME", 0, year + ":03:27 12:30:00");
        version.setString("DigitizedDateTime", 0, year + "-03-27 12:30:00.000");
        shot.copyMetaData(&version);
        QCOMPARE(shot.text("TIFFTAG_DIGITZEDDATETIME"), year + (year == "2011" ? ":03:27 02:30:00" : ":03:27 12:30:00"));
    }
}

void MetadataOutputTest::directoriesKeepExactFractions()
{
    ExifList list;
    list.setDouble("TIFFTAG_FNUMBER", 0, 2.8);
    list.setString("TIFFTAG_FNUMBERRAT", 0, "28/10");
    list.setDouble("TIFFTAG_EXPOSEURETIME", 0, 0.004);
    list.setDouble("TIFFTAG_SHUTTER", 0, -1);
    list.setString("TIFFTAG_SHUTTERRAT", 0, "-1/1");
    list.setInt("TIFFTAG_CAPT", 0, 1);
    list.setInt("TIFFTAG_SCENECAPTURETYPE", 0, 2);
    list.setString("TIFFTAG_SUBSECTIMEORIGINAL", 0, "250");
    list.setString("GPSLatitudeRAT", 0, "45/1,30/1,5/0");
    list.setString("GPSProcessingMethod", 0, "GPS");
    list.setString("GPSAreaInformation", 0, "Pier");
    list.set(ExifFields::GPSVersionID, ExifList::makeIntArrayFromString("2.0.0.0", ".").value<int2Array>());
    list.set(ExifFields::focalX, 4000);
    list.set(ExifFields::focalY, 3000);
    list.set(ExifFields::focalUnit, 3);
    list.setInt("GPSAltitudeRef", 0, 0);
    for (const char *unknown : {"", "0/0,0/0,0/0"}) {
        for (const bool isLatitude : {true, false}) {
            ExifList withoutFix = list;
            withoutFix.setString("GPSLongitudeRAT", 0, isLatitude ? "7/1,0/1,0/1" : unknown);
            withoutFix.setString("GPSLatitudeRAT", 0, isLatitude ? unknown : "45/1,30/1,0/1");
            TiffWriter withoutPosition;
            withoutFix.outputExifIFD(withoutPosition, {});
            QVERIFY(!withoutPosition.contains(34853));
        }
    }

    list.setString("GPSLongitudeRAT", 0, "7/1,0/1,1234/100");
    list.setString("GPSTimeStamp", 0, "13:14:15.250");
    for (const bool bigEndian : {true, false}) {
        TiffWriter main;
        list.outputExifIFD(main, {});
        QByteArray block = main.toBlock(bigEndian);
        QBuffer buffer(&block);
        QVERIFY(buffer.open(QIODevice::ReadOnly));
        const Tiffer reader(&buffer);
        QCOMPARE(reader.source().bigEndian, bigEndian);
        const auto top = reader.directory(reader.firstOffset());
        const auto exif = reader.subDirectory(*top, 34665), gps = reader.subDirectory(*top, 34853);
        QVERIFY(exif && gps);
        QCOMPARE(exif->entry(33437).rationals(), QList<TiffRational>({{28, 10}}));
        QCOMPARE(exif->entry(33434).rationals(), QList<TiffRational>({{1, 250}}));
        QCOMPARE(exif->entry(37377).rationals(), QList<TiffRational>({{-1, 1}}));
        QCOMPARE(exif->integer(41990), 2);
        QCOMPARE(exif->text(37521), "250");
        QCOMPARE(top->text(306).size(), 19);
        QCOMPARE(gps->entry(2).rationals(), QList<TiffRational>({{45, 1}, {30, 1}, {0, 1}}));
        QVERIFY(!gps->contains(5));
        // The first version that supports all of these fields.
        QCOMPARE(gps->entry(0).bytes(), QByteArray("\2\2\0\0", 4));
        QCOMPARE(gps->entry(27).bytes() + gps->entry(28).bytes(), QByteArray("ASCII\0\0\0GPSASCII\0\0\0Pier", 23));
        QCOMPARE(exif->entry(41486).rationals() + exif->entry(41487).rationals(), QList<TiffRational>({{4000, 1}, {3000, 1}}));
        QCOMPARE(exif->integer(41488), 3);
        QCOMPARE(exif->entry(36864).bytes(), "0230");
        QCOMPARE(gps->entry(7).rationals(), QList<TiffRational>({{13, 1}, {14, 1}, {15250, 1000}}));
    }
}

void MetadataOutputTest::iptcBlocksSayTheirSize_data()
{
    QTest::addColumn<QString>("field");
    QTest::addColumn<QString>("text");
    QTest::addColumn<QByteArrayList>("datasets");
    QTest::newRow("nothing") << "title" << "" << QByteArrayList{};
    QTest::newRow("even") << "title" << "Sunset" << QByteArrayList{"\x05Sunset"};
    QTest::newRow("odd") << "title" << "Beach" << QByteArrayList{"\x05" "Beach"};
    QTest::newRow("levels of keywords") << "subject" << "Animals|Dog,Cats;Pets,Dog, b"
                                        << QByteArrayList{"\x19 b", "\x19" "Animals", "\x19" "Cats", "\x19" "Dog", "\x19Pets"};
    QTest::newRow("no half letters") << "Category" << QString::fromUtf8("ab🌊") << QByteArrayList{"\x0F" "ab"};
    QTest::newRow("limit in letters") << "Category" << QString::fromUtf8("äöüß") << QByteArrayList{"\x0F" "äöü"};
    QString many;
    QByteArrayList pieces;
    for (int i = 10000; i < 18000; ++i) {
        many += QStringLiteral("%1,").arg(i);
        pieces += "\x19" + QByteArray::number(i);
    }
    QTest::newRow("more than 64 KB") << "subject" << many << pieces;
}

void MetadataOutputTest::iptcBlocksSayTheirSize()
{
    QFETCH(QString, field);
    QFETCH(QString, text);
    QFETCH(QByteArrayList, datasets);
    ExifList list;
    list.setString(field, 0, text);
    const QByteArray block = list.encodeIPTC();
    QCOMPARE(block.isEmpty(), datasets.isEmpty());
    if (block.isEmpty())
        return;
    QVERIFY(block.startsWith(QByteArray("Photoshop 3.0\0" "8BIM\x04\x04\0\0", 22)));
    QCOMPARE(qFromBigEndian<quint32>(block.constData() + 22), quint32(block.size() - 26));
    QCOMPARE(block.size() % 2, 0);
    QByteArray expected("\x1C\x01\x5A\0\x03\x1B%G\x1C\x02\0\0\x02\0\x04", 15);
    for (const QByteArray &dataset : datasets)
        expected += QByteArray("\x1C\x02") + dataset[0] + '\0' + char(dataset.size() - 1) + dataset.mid(1);
    QCOMPARE(block.mid(26, expected.size()), expected);
}

void MetadataOutputTest::iptcFieldsComeBack()
{
    const QMap<QString, QString> texts{
        {"AuthorsPosition", "Staff"}, {"CaptionWriter", "Ann"}, {"Category", "SPO"}, {"City", "Bergen"}, {"Country", "Norway"}, {"CountryCode", "NOR"},
        {"Credit", "Agency"}, {"Date", "20110504"}, {"DigitizedDate", "20110505"}, {"DigitizedTime", "091500"}, {"IntellectualGenre", "Profile"}, {"Headline", "Storm"}, {"Instructions", "None"}, {"Location", "Pier"}, {"Source", "Me"},
        {"State", "Vestland"}, {"SupplementalCategory", "Sea,Wind"}, {"Time", "132210"}, {"TransmissionReference", "17"}, {"creator", "Zo\u00eb"},
        {"description", "Waves"}, {"rights", "Free"}, {"subject", "Rain,Sea"}, {"title", "Pier in the storm"}};
    ExifList written, read;
    for (const auto &[field, text] : texts.asKeyValueRange())
        written.setString(field, 0, text);
    read.parseIPTC(written.encodeIPTC().mid(26));
    for (const auto &[field, text] : texts.asKeyValueRange())
        QCOMPARE(field + ": " + read.getString(field), field + ": " + text);
    QCOMPARE(read.count(), texts.size());

    // Other programs reject longer values
    QStringList lengths;
    ExifList cut;
    for (const QString &field : texts.keys())
        written.setString(field, 0, QString(3000, 'x'));
    cut.parseIPTC(written.encodeIPTC().mid(26));
    for (const QString &field : texts.keys())
        lengths += field + ' ' + QString::number(cut.getString(field).size());
    QCOMPARE(lengths.join(", "), "AuthorsPosition 32, CaptionWriter 32, Category 3, City 32, Country 64, CountryCode 3, Credit 32, Date 10, DigitizedDate 10, DigitizedTime 11, Headline 256, "
                                    "Instructions 256, IntellectualGenre 68, Location 32, Source 32, State 32, SupplementalCategory 64, Time 11, TransmissionReference 32, creator 32, "
                                    "description 2000, rights 128, subject 64, title 64");
}

void MetadataOutputTest::longProfilesComeInPieces()
{
    QByteArray profile(65487, 'p');
    profile.back() = 'q';
    const QByteArray packet(65503, 'x'), photoshop(100000, 's'), tiff("MM");
    CBufferedJpegCompressor encoded;
    JpegWriter jpeg;
    encoded.init(jpeg.jpeg());
    const QByteArray row(3 * 8, '\x80');
    QVERIFY(jpeg.start(8, 1, 3, 80, false));
    QVERIFY(write_exif_profile(jpeg, tiff));
    QVERIFY(write_xmp_profile(jpeg, packet + "xx"));   // one byte too long, so it isn't written
    QVERIFY(write_xmp_profile(jpeg, '\0' + packet));   // as written by some programs
    QVERIFY(write_xmp_profile(jpeg, "another packet")); // ignored, because only the first packet is read
    QVERIFY(write_icc_profile(jpeg, profile));
    QVERIFY(write_iptc_profile(jpeg, photoshop));
    QVERIFY(jpeg.writeRow(reinterpret_cast<const uchar *>(row.constData())) && jpeg.finish());
    QByteArray file(encoded.size(), Qt::Uninitialized);
    encoded.serializeData(reinterpret_cast<uchar *>(file.data()));

    QVERIFY(file.startsWith(QByteArray("\xFF\xD8\xFF\xE1\0\x0A" "Exif\0\0MM", 14)));
    QCOMPARE(file.count(QByteArray("ICC_PROFILE\0\x01\x02", 14)), 1);
    QCOMPARE(file.count(QByteArray("ICC_PROFILE\0\x02\x02q", 15)), 1);
    QBuffer buffer(&file);
    QVERIFY(buffer.open(QIODevice::ReadOnly));
    const std::optional<JpegHeader> header = JpegHeader::read(buffer);
    QVERIFY(header);
    QCOMPARE(header->xmp, packet);
    QCOMPARE(header->profile, profile);
    QCOMPARE(header->photoshop, photoshop);
}

GLINTMARK_TEST(MetadataOutputTest)
#include "MetadataOutputTest.moc"
