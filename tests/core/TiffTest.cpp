#include "core/files/SafeFile.h"
#include "core/tiff/Tiffer.h"
#include "core/tiff/TiffWriter.h"
#include "core/tiff/tif_qt.h"
#include "support/TestMain.h"

#include <QBuffer>
#include <QRandomGenerator>
#include <QTemporaryDir>
#include <QtEndian>

#include <limits>

static const TiffRational aperture{28, 10}, bias{-1, 3};

static TiffWriter exif()
{
    TiffWriter exif, gps;
    exif.setRationals(33437, {aperture});
    exif.setSRationals(37380, {bias});
    exif.setShorts(34855, {400});
    exif.setBytes(37500, "maker");
    gps.setText(1, "N");
    gps.setRationals(2, {{47, 1}, {33, 1}, {2999, 100}});
    exif.setDirectories(34853, {gps});
    return exif;
}

/// Reads all data that the directories refer to.
static qint64 readAll(QIODevice &device)
{
    qint64 bytes = 0;
    const Tiffer reader(&device);
    const auto read = [&](const TiffDirectory &directory) {
        for (const TiffEntry &entry : directory.entries)
            bytes += entry.bytes().size() + entry.integers().size() + entry.reals().size();
    };
    for (const TiffDirectory &directory : reader.directories()) {
        read(directory);
        for (const quint16 tag : {34665, 34853, 330}) {
            if (const auto child = reader.subDirectory(directory, tag))
                read(*child);
        }
    }
    return bytes;
}

class TiffTest : public QObject
{
    Q_OBJECT
private slots:
    void keepsFractionsExactly_data()
    {
        QTest::addColumn<bool>("bigEndian");
        QTest::newRow("little-endian") << false;
        QTest::newRow("big-endian") << true;
    }
    void keepsFractionsExactly()
    {
        QFETCH(bool, bigEndian);
        TiffWriter first, thumbnail;
        first.setText(271, "Maker");
        first.setText(272, "X1");
        first.setDirectories(34665, {exif()});
        thumbnail.setBlock(513, 514, "jpeg data");
        QByteArray file = "some container" + first.toBlock(bigEndian, &thumbnail);
        QBuffer device(&file);
        device.open(QIODevice::ReadOnly);

        const Tiffer reader(&device, 14);
        const auto chain = reader.directories();
        QCOMPARE(chain.size(), 2);
        QCOMPARE(chain[0].text(271), "Maker");
        QCOMPARE(chain[0].text(272), "X1");
        const auto read = reader.subDirectory(chain[0], 34665).value();
        QCOMPARE(read.entry(33437).rationals(), {aperture});
        QCOMPARE(read.entry(37380).rationals(), {bias});
        QCOMPARE(read.integer(34855).value(), 400);
        QCOMPARE(read.entry(37500).bytes(), "maker");
        QCOMPARE(reader.subDirectory(read, 34853)->entry(2).reals(), QList<double>({47, 33, 29.99}));
        QCOMPARE(file.mid(14 + chain[1].integer(513).value(), chain[1].integer(514).value()), "jpeg data");
    }

    void readsNumbersOfEachType()
    {
        using enum TiffType;
        const std::tuple<TiffType, QByteArray, QList<double>> values[] = {
            {Byte, "\1\xFF", {1, 255}}, {Undefined, "\1\xFF", {1, 255}}, {SByte, "\1\xFF", {1, -1}},
            {Short, "\1\2\xFE\xFF", {513, 65534}}, {SShort, "\1\2\xFE\xFF", {513, -2}},
            {Long, "\xFE\xFF\xFF\xFF", {4294967294}}, {Ifd, "\xFE\xFF\xFF\xFF", {4294967294}}, {SLong, "\xFE\xFF\xFF\xFF", {-2}},
            {Float, QByteArray("\0\0\x20\xC0", 4), {-2.5}}, {Double, QByteArray("\0\0\0\0\0\0\x04\xC0", 8), {-2.5}},
        };
        TiffWriter writer;
        quint16 tag = 0;
        for (const auto &[type, bytes, numbers] : values)
            writer.setBytes(++tag, bytes, type);
        for (const bool bigEndian : {false, true}) {
            QByteArray file = writer.toBlock(bigEndian);
            QBuffer device(&file);
            device.open(QIODevice::ReadOnly);
            const TiffDirectory read = Tiffer(&device).directories().at(0);
            tag = 0;
            for (const auto &[type, bytes, numbers] : values) {
                QCOMPARE(read.entry(++tag).reals(), numbers);
                QCOMPARE(read.integer(tag).value_or(0), type == Float || type == Double ? 0 : qint64(numbers[0]));
            }
        }
    }

    void findsSimpleFractions()
    {
        QCOMPARE(TiffRational::fromDouble(2.8).text(), "14/5");
        QCOMPARE(TiffRational::fromDouble(0.004).text(), "1/250");
        QCOMPARE(TiffRational::fromDouble(-1.0 / 3).text(), "-1/3");
        QCOMPARE(TiffRational::fromDouble(300).text(), "300/1");
        QCOMPARE(TiffRational::fromDouble(1e-20).text(), "0/1");
        QCOMPARE(TiffRational::fromDouble(-5e9).text(), "-2147483647/1");
        QCOMPARE(TiffRational::fromDouble(std::numeric_limits<double>::infinity()).text(), "0/0");
        QVERIFY(qAbs(TiffRational::fromDouble(M_PI).value() - M_PI) < 1e-8);
        TiffRational read;
        QVERIFY(TiffRational::fromText("28/10", read) && read == aperture);
        QVERIFY(!TiffRational::fromText("28/x", read) && !TiffRational::fromText("", read));
    }

    void completesAFileOfLibtiff()
    {
        const QTemporaryDir folder;
        SafeFile file(folder.filePath("a.tif"));
        QVERIFY(file.open());
        TIFF *tiff = openTiffOver(file, "a.tif", "w");
        for (int page = 0; page < 2; ++page) {
            TIFFSetField(tiff, TIFFTAG_IMAGEWIDTH, 4);
            TIFFSetField(tiff, TIFFTAG_IMAGELENGTH, 1);
            TIFFSetField(tiff, TIFFTAG_BITSPERSAMPLE, 8);
            TIFFSetField(tiff, TIFFTAG_PHOTOMETRIC, PHOTOMETRIC_MINISBLACK);
            TIFFSetField(tiff, TIFFTAG_ROWSPERSTRIP, 1);
            char row[] = {1, 2, 3, char(4 + page)};
            QCOMPARE(TIFFWriteScanline(tiff, row, 0, 0), 1);
            QVERIFY(TIFFWriteDirectory(tiff));
        }
        TIFFClose(tiff);
        TiffWriter more;
        more.setDirectories(34665, {exif()});
        QVERIFY(more.addTo(&file, 1));
        QVERIFY(file.commit());

        auto *written = new QFile(folder.filePath("a.tif"));
        QVERIFY(written->open(QIODevice::ReadOnly));
        const Tiffer reader(written);
        QCOMPARE(reader.subDirectory(reader.directories().at(1), 34665)->entry(33437).rationals(), {aperture});
        written->seek(0);
        tiff = TIFFFdOpen(written, "a.tif", "r");
        QVERIFY(tiff && TIFFSetDirectory(tiff, 1));
        char row[4] = {};
        QCOMPARE(TIFFReadScanline(tiff, row, 0, 0), 1);
        QCOMPARE(int(row[3]), 5);
        TIFFClose(tiff);
    }

    void refusesWhatDamagedFilesClaim()
    {
        TiffWriter first;
        first.setText(271, "Some longer maker's name");
        first.setDirectories(34665, {exif()});
        const QByteArray sound = first.toBlock();
        QRandomGenerator random(1);
        for (int round = 0; round < 20000; ++round) {
            QByteArray damaged = sound.left(round % 3 ? sound.size() : random.bounded(int(sound.size())));
            for (int i = 0; i < 1 + round % 4 && !damaged.isEmpty(); ++i)
                damaged[random.bounded(int(damaged.size()))] = char(random.generate());
            QBuffer device(&damaged);
            device.open(QIODevice::ReadOnly);
            QVERIFY(readAll(device) < 100 * sound.size());
        }

        QByteArray circle("II*\0\x08\0\0\0\0\0\x08\0\0\0", 14);
        QBuffer device(&circle);
        device.open(QIODevice::ReadOnly);
        QCOMPARE(Tiffer(&device).directories().size(), 1);

        // Each directory begins 8 bytes after the previous one, and overlaps all that follow.
        constexpr int directories = 1000, entries = 1000, length = 2 + 12 * entries;
        QByteArray overlapping(8 + length + 8 * directories, '\0');
        const auto put = [&](int position, auto number) { qToLittleEndian(number, overlapping.data() + position); };
        overlapping.replace(0, 4, QByteArray("II*\0", 4));
        put(4, quint32(8));
        for (int start = 8; start < 8 + 8 * directories; start += 8) {
            put(start, quint16(entries));
            put(start + length, quint32(start + 8));
        }
        QBuffer many(&overlapping);
        many.open(QIODevice::ReadOnly);
        QVERIFY(Tiffer(&many).directories().size() < 3);
    }
};
GLINTMARK_TEST(TiffTest)
#include "TiffTest.moc"
