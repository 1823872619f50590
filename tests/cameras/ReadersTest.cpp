#include "ToldByReader.h"
#include "cameras/JpegHeader.h"
#include "cameras/readers/CameraReader.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "cameras/ReducedJpeg.h"
#include "cameras/readers/TiffThumbnail.h"
#include "color/profiles/MatrixProfile.h"
#include "core/settings/Preferences.h"
#include "core/tiff/TiffWriter.h"
#include "core/tools/JpegErrors.h"
#include "core/values/BError.h"
#include "metadata/ExifList.h"
#include "metadata/Tables.h"
#include "options/list/OptionList.h"
#include "support/TestMain.h"
#include "tasks/scheduler/TmTask.h"
#include "tasks/scheduler/TMReturnStatus.h"

#include <QBuffer>
#include <QImage>
#include <QTemporaryDir>
#include <QtEndian>

#include <functional>

namespace {

QByteArray jpegOf(int width, int height)
{
    QImage image(width, height, QImage::Format_RGB32);
    image.fill(QColor(200, 100, 50));
    QByteArray bytes;
    QBuffer device(&bytes);
    image.save(&device, "JPG");
    return bytes;
}

QSize sizeOf(const QByteArray &jpeg)
{
    return QImage::fromData(jpeg, "JPG").size();
}

QByteArray bigEndian(quint32 value, int bytes)
{
    QByteArray result;
    for (int i = bytes - 1; i >= 0; --i)
        result += char(value >> (8 * i));
    return result;
}

QByteArray segment(char marker, const QByteArray &data)
{
    return QByteArray("\xFF") + marker + bigEndian(quint32(data.size()) + 2, 2) + data;
}

QByteArray photoshopBlock(quint16 id, const QByteArray &data)
{
    return "8BIM" + bigEndian(id, 2) + QByteArray(2, '\0') + bigEndian(quint32(data.size()), 4) + data
        + QByteArray(data.size() & 1, '\0');
}

/// Returns the directory of a TIFF with one strip.
TiffWriter tiffOf(int width, int height, int channels, int bits)
{
    TiffWriter tiff;
    tiff.setLongs(256, {quint32(width)});
    tiff.setLongs(257, {quint32(height)});
    tiff.setShorts(258, QList<quint16>(channels, quint16(bits)));
    tiff.setShorts(259, {1});
    tiff.setShorts(262, {2});
    tiff.setShorts(277, {quint16(channels)});
    tiff.setLongs(278, {quint32(height)});
    tiff.setLongs(273, {8});
    tiff.setLongs(279, {50});
    return tiff;
}

/// Returns a mosaic with constant colours: red, green and blue at 1/4, 1/2 and 1/8 of white. The camera's white balance
/// multiplies them by 2, 1 and 4, so the picture is neutral.
TiffWriter flatDng(int width, int height, int period, const QByteArray &pattern)
{
    constexpr quint16 black = 512, white = 4512, levels[] = {1512, 2512, 1012};
    QByteArray samples;
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < width; ++x)
            samples += QByteArray(reinterpret_cast<const char *>(&levels[int(pattern[y % period * period + x % period])]), 2);
    }
    TiffWriter dng = tiffOf(width, height, 1, 16);
    dng.setLongs(254, {0});
    dng.setText(271, "Maker");
    dng.setText(272, "Model");
    dng.setShorts(262, {32803});
    dng.setShorts(33421, {quint16(period), quint16(period)});
    dng.setBytes(33422, pattern, TiffType::Byte);
    dng.setBytes(50706, QByteArray("\1\4\0\0", 4), TiffType::Byte);
    dng.setShorts(50714, {black});
    dng.setShorts(50717, {white});
    dng.setSRationals(50721, {{8, 10}, {0, 1}, {0, 1}, {0, 1}, {1, 1}, {0, 1}, {0, 1}, {0, 1}, {5, 10}});
    dng.setRationals(50728, {{1, 2}, {1, 1}, {1, 4}});
    dng.setBlock(273, 279, samples);
    return dng;
}

class UnwantedTask : public TmTask
{
public:
    UnwantedTask()
    {
        m_list.lock();
        m_list.setPriorityFloor(-1);
        m_list.unlock();
    }
    TMResource *resource() const override { return nullptr; }
    TMReturnStatus run() override { return {1, nullptr}; }

private:
    TMWaitList m_list{this};
};

}

class ReadersTest : public QObject
{
    Q_OBJECT

    QTemporaryDir m_folder;

    QString put(const QString &name, const QByteArray &content)
    {
        QFile file(m_folder.filePath(name));
        return file.open(QIODevice::WriteOnly) && file.write(content) == content.size() ? file.fileName() : QString();
    }

private slots:
    void initTestCase()
    {
        buildTables();
    }

    void findsTheReader_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<QString>("make");
        QTest::addColumn<QString>("lacking");
        QTest::addColumn<QString>("reader");
        QTest::newRow("DNG") << "a.dng" << "Leica" << "" << "DngReader: RAW";
        QTest::newRow("Pentax DNG") << "a.DNG" << "PENTAX Corporation" << "" << "PefReader: RAW";
        QTest::newRow("Samsung DNG") << "a.dng" << "SAMSUNG" << "" << "PefReader: RAW";
        QTest::newRow("later Pentax DNG") << "a.dng" << "PENTAX RICOH IMAGING" << "" << "DngReader: RAW";
        QTest::newRow("scan") << "a.tif" << "Epson" << "" << "GenericTiff: TIFF";
        QTest::newRow("raw TIFF") << "a.tif" << "Canon" << "" << "CanonCR2: RAW";
        QTest::newRow("saved by an editor, with the camera's note") << "a.tif" << "Canon" << "JPEG" << "GenericTiff: TIFF";
        QTest::newRow("without the note") << "a.tif" << "Canon" << "note" << "GenericTiff: TIFF";
        QTest::newRow("by a scanner of that maker") << "a.tif" << "Canon" << "model" << "GenericTiff: TIFF";
        QTest::newRow("CR2") << "a.cr2" << "" << "" << "CanonCR2: RAW";
        QTest::newRow("JPEG") << "a.Jpeg" << "" << "" << "GenericJpeg: JPEG";
        QTest::newRow("other file") << "a.txt" << "" << "" << "";
        QTest::newRow("no extension") << "a" << "" << "" << "";
    }
    void findsTheReader()
    {
        QFETCH(QString, name);
        QFETCH(QString, make);
        QFETCH(QString, lacking);
        for (const bool isBigEndian : {false, true}) {
            TiffWriter note, exif, tiff;
            note.setShorts(1, {1, 2, 3});
            exif.setShorts(34855, {100});
            if (lacking != "note")
                exif.setBytes(37500, note.toBlock(isBigEndian).mid(8) + QByteArray(8, '\0'));
            tiff.setText(271, make.toLatin1());
            if (lacking != "model")
                tiff.setText(272, "Some Model");
            tiff.setDirectories(34665, {exif});
            tiff.setBlock(273, 279, lacking == "JPEG" ? "\x70\x71\x72\x73" : "\xFF\xD8\xFF\xC4");
            const auto reader = CameraReaderFactory::createCameraReader(put(name, tiff.toBlock(isBigEndian)));
            QTEST(reader ? QString(reader->qualName() + ": " + reader->fileType()) : QString(""), "reader");
        }
    }

    void knowsStoredNamesAndFilters()
    {
        const auto reader = CameraReaderFactory::createCameraReaderFromQualName("CanonOld");
        QVERIFY(reader && reader->isRAW() && reader->qualName() == "CanonOld");
        QVERIFY(!CameraReaderFactory::createCameraReaderFromQualName("canonold"));
        QStringList filters;
        CameraReaderFactory::buildFileFilterList(filters);
        QCOMPARE(filters.size(), 17);
        QCOMPARE(filters.last(), "All supported image types ( *.DNG *.dng *.RAF *.raf *.DCR *.dcr *.KDC *.kdc *.MRW *.mrw *.RAW *.raw "
                                 "*.RW2 *.rw2 *.RWL *.rwl *.SRW *.srw *.TIF *.tif *.TIFF *.tiff *.JPG *.jpg *.JPEG *.jpeg *.ARW *.arw *.PEF *.pef "
                                 "*.SR2 *.sr2 *.ORF *.orf *.CR2 *.cr2 *.CRW *.crw *.NEF *.nef *.NRW *.nrw )");
    }

    void readsJpegFiles()
    {
        const QByteArray profile = linearMatrixProfile("A Profile", diagonal(whiteD50)), thumbnail = jpegOf(40, 30);
        const auto profilePiece = [&](char number, const QByteArray &data) {
            return segment('\xE2', QByteArray("ICC_PROFILE\0", 12) + number + '\x02' + data);
        };
        TiffWriter exif, second, colors;
        exif.setText(271, "Maker");
        exif.setShorts(274, {6});
        colors.setShorts(40961, {1}); // sRGB, which takes precedence over the name
        exif.setDirectories(34665, {colors});
        second.setBlock(513, 514, thumbnail);
        const QByteArray caption = "\x1C\x02\x78" + bigEndian(5, 2) + "Hello";
        const QByteArray picture = jpegOf(400, 300);
        const QByteArray start = picture.left(2) + segment('\xE1', QByteArray("Exif\0\0", 6) + exif.toBlock(true, &second))
            + segment('\xE1', QByteArray("http://ns.adobe.com/xap/1.0/\0", 29) + "<x/>") + profilePiece(2, profile.mid(300))
            + profilePiece(1, profile.left(300));
        const QByteArray resources = segment('\xED', QByteArray("Photoshop 3.0\0", 14) + photoshopBlock(1005, "odd")
                                                         + photoshopBlock(1028, caption));

        const auto reader = CameraReaderFactory::createCameraReader(put("_whole.jpg", start + resources + picture.mid(2)));
        const auto list = reader->readExif();
        QVERIFY2(list, qPrintable(reader->problem()));
        reader->setupFromExif(list.get());
        QCOMPARE(reader->imageRect, QRect(0, 0, 400, 300));
        QCOMPARE(reader->orientation, 6);
        QCOMPARE(reader->xmpPacket, "<x/>");
        QCOMPARE(list->getString("description"), "Hello");
        QCOMPARE(reader->profileName(), "A Profile");
        QCOMPARE(reader->profileData(), profile);
        QCOMPARE(reader->defaultProfile(), "srgb.icm");
        for (const int preset : {0, 8}) { // finished pictures need no white balance
            float red = 0, green = 0, blue = 0;
            reader->getWB(red, green, blue, preset);
            QVERIFY(red == 1 && green == 1 && blue == 1);
        }
        QByteArray jpeg;
        QVERIFY(reader->extractJpegThumb(jpeg));
        QCOMPARE(jpeg, thumbnail);
        // A list that is filled later gets the same values
        ExifList later;
        QCOMPARE(reader->parseMaker(&later), 0);
        for (const ExifList *filled : {list.get(), &later}) {
            QCOMPARE(filled->getInt("TIFFTAG_IMAGEWIDTH"), 400);
        }

        // Thumbnails that are incomplete or have black bars are made again
        const qsizetype cut = start.indexOf(thumbnail) + 1000;
        QVERIFY(CameraReaderFactory::createCameraReader(put("cut.jpg", start.left(cut)))->readExif() == nullptr);
        TiffWriter barred;
        barred.setBlock(513, 514, jpegOf(40, 20));
        const auto other = CameraReaderFactory::createCameraReader(
            put("barred.jpg", picture.left(2) + segment('\xE1', QByteArray("Exif\0\0", 6) + exif.toBlock(false, &barred)) + picture.mid(2)));
        QVERIFY(other->readExif() && other->extractJpegThumb(jpeg));
        QCOMPARE(sizeOf(jpeg), QSize(200, 150));
    }

    void readsDamagedJpegHeaders_data()
    {
        QTest::addColumn<QByteArray>("segments");
        QTest::addColumn<QString>("header");
        const auto exif = [](const QByteArray &data) { return segment('\xE1', QByteArray("Exif\0\0", 6) + data); };
        const auto xmp = [](const QByteArray &data) { return segment('\xE1', QByteArray("http://ns.adobe.com/xap/1.0/\0", 29) + data); };
        const auto photoshop = [](const QByteArray &data) { return segment('\xED', QByteArray("Photoshop 3.0\0", 14) + data); };
        const auto profile = [](char number, char count, const char *data) { return segment('\xE2', QByteArray("ICC_PROFILE\0", 12) + number + count + data); };
        const QByteArray frame = segment('\xC0', QByteArray("\x08\0\x1E\0\x28\x03", 6)), progressive = segment('\xC2', QByteArray("\x08\0\x14\0\x0A\x01", 6));
        const QByteArray noFrames = segment('\xC4', "tables") + segment('\xC8', "extend") + segment('\xCC', "coding");
        QTest::newRow("whole") << exif("II") + xmp("<x/>") + profile(1, 1, "icc") + photoshop("8BIM") + photoshop("more") + frame << "40 x 30 of 3, EXIF at 14, XMP <x/>, profile icc, 8BIMmore";
        QTest::newRow("the first ones hold") << exif("II") + exif("MM") + xmp("<x/>") + xmp("<y/>") << "0 x 0 of 0, EXIF at 14, XMP <x/>, profile , ";
        QTest::newRow("a byte too much before the packet") << xmp(QByteArray("\0<x/>", 5)) + progressive << "10 x 20 of 1, EXIF at 0, XMP <x/>, profile , ";
        QTest::newRow("stray and filling bytes, markers without data") << "abc" + frame + QByteArray("\xFF\0\xFF\xD0\xFF\x01\xFF\xFF", 8) + exif("II") + noFrames << "40 x 30 of 3, EXIF at 35, XMP , profile , ";
        QTest::newRow("pieces in any order") << profile(3, 3, "c") + profile(1, 3, "a") + profile(2, 3, "b") << "0 x 0 of 0, EXIF at 0, XMP , profile abc, ";
        QTest::newRow("a piece is missing") << profile(1, 3, "a") + profile(3, 3, "c") << "0 x 0 of 0, EXIF at 0, XMP , profile , ";
        QTest::newRow("a piece twice") << profile(1, 2, "a") + profile(1, 2, "b") + profile(2, 2, "c") << "0 x 0 of 0, EXIF at 0, XMP , profile , ";
        QTest::newRow("a piece too many") << profile(1, 2, "a") + profile(2, 2, "b") + profile(3, 2, "c") << "0 x 0 of 0, EXIF at 0, XMP , profile , ";
        QTest::newRow("pieces of two profiles") << profile(1, 1, "a") + profile(2, 2, "b") << "0 x 0 of 0, EXIF at 0, XMP , profile , ";
        QTest::newRow("no numbers") << profile(0, 1, "a") << "0 x 0 of 0, EXIF at 0, XMP , profile , ";
        QTest::newRow("other data, or none") << segment('\xE1', "Exif") + segment('\xE1', "") + segment('\xE2', "MPF") + segment('\xED', "") + segment('\xC0', "") + frame << "40 x 30 of 3, EXIF at 0, XMP , profile , ";
        QTest::newRow("no length") << exif("II") + QByteArray("\xFF\xE0\0\1", 4) + frame << "0 x 0 of 0, EXIF at 14, XMP , profile , ";
        QTest::newRow("cut off") << frame + xmp("<x/>").chopped(1) << "40 x 30 of 3, EXIF at 0, XMP , profile , ";
        QTest::newRow("behind the picture") << frame + QByteArray("\xFF\xDA") + exif("II") << "40 x 30 of 3, EXIF at 0, XMP , profile , ";
        QTest::newRow("behind the end") << frame + QByteArray("\xFF\xD9") + exif("II") << "40 x 30 of 3, EXIF at 0, XMP , profile , ";
    }
    void readsDamagedJpegHeaders()
    {
        QFETCH(QByteArray, segments);
        QByteArray file = "12\xFF\xD8" + segments;
        QBuffer device(&file);
        QVERIFY(device.open(QIODevice::ReadOnly) && !JpegHeader::read(device));
        const std::optional<JpegHeader> header = JpegHeader::read(device, 2);
        QVERIFY(header);
        const QString told = QString("%1 x %2 of %3, EXIF at %4, XMP %5, profile %6, ").arg(header->width).arg(header->height).arg(header->components)
                                 .arg(header->exifPosition).arg(QString(header->xmp), QString(header->profile)) + header->photoshop;
        QTEST(told, "header");
    }

    void tellsAllOfAFile_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<QByteArray>("content");
        QTest::addColumn<QString>("expected");
        const auto row = [](const char *name, const char *file, const QByteArray &content, const char *expected) {
            QTest::newRow(name) << QString(file) << content << QString(expected);
        };
        const QByteArray rggb("\0\1\1\2", 4), gbrg("\1\2\0\1", 4);
        const auto dng = [&](const QByteArray &pattern, const std::function<void(TiffWriter &)> &change) {
            TiffWriter file = flatDng(48, 40, 2, pattern);
            change(file);
            return file.toBlock();
        };
        row("as the camera shows it", "a.dng", dng(rggb, [](TiffWriter &file) {
            file.setShorts(50719, {3, 2});
            file.setShorts(50720, {40, 36});
            file.setShorts(274, {6});
            file.setText(305, "Firmware 7");
            file.setText(306, "2024:05:06 07:08:09");
            file.setBytes(700, "<x/>", TiffType::Byte);
        }), "DngReader: 40 x 36 at 3 2 of 48 x 40, Maker | Model | Firmware 7, turned 6, depth 13, profile Maker Model.icm, XMP of 4, mosaic, red at 1 0, noise 172, light 6472 K 202, balance 2 1 4, in lamplight 1.159 1 5.062, as DNG Maker Model of 2024:05:06 07:08:09, 1.6 0 0 0 1 0 0 0 2 for 21, white 16383, turned 6, pattern 2 x 2 00010102, 13 bits with levels 8190 8190 8190 8190 8190 8190 8190 8190");
        row("with masked borders and wide pixels", "a.dng", dng(gbrg, [](TiffWriter &file) {
            file.setLongs(50829, {3, 4, 37, 44});
            file.setRationals(50718, {{3, 2}, {1, 1}});
            file.setShorts(274, {8});
        }), "DngReader: 40 x 34 at 4 3 of 48 x 40, Maker | Model | , turned 8, depth 13, pixels 1.5 : 1, profile Maker Model.icm, mosaic, red at 1 0, noise 172, light 6472 K 202, balance 2 1 4, in lamplight 1.159 1 5.062, as DNG Maker Model of , 1.6 0 0 0 1 0 0 0 2 for 21, white 16383, turned 8, pattern 2 x 2 00010102, 13 bits with levels 16382 2046 32764 4094 16382 2046 32764 4094");
        row("the crop of a picture that it doesn't fit", "a.dng", dng(gbrg, [](TiffWriter &file) {
            file.setShorts(50719, {20, 2});
            file.setShorts(50720, {40, 36});
        }), "DngReader: 48 x 40, Maker | Model | , depth 13, profile Maker Model.icm, mosaic, red at 1 1, noise 172, light 6472 K 202, balance 2 1 4, in lamplight 1.159 1 5.062, as DNG Maker Model of , 1.6 0 0 0 1 0 0 0 2 for 21, white 16383, turned 1, pattern 2 x 2 01020001, 13 bits with levels 8190 8190 8190 8190 8190 8190 8190 8190");
        row("without a matrix, by a known camera", "a.dng", dng(rggb, [](TiffWriter &file) {
            file.setText(271, "NIKON CORPORATION");
            file.setText(272, "NIKON D90");
            file.remove(50721);
        }), "DngReader: 48 x 40, NIKON CORPORATION | NIKON D90 | , depth 13, profile Nikon D90.icm, mosaic, red at 1 0, noise 172, light 3944 K 108, balance 2 1 4, in lamplight 1.259 1 2.333, as DNG Nikon D90 of , 1.462 -0.281 -0.104 -0.847 1.601 0.262 -0.974 1.13 3.226 for 21, white 16383, turned 1, pattern 2 x 2 00010102, 13 bits with levels 8190 8190 8190 8190 8190 8190 8190 8190");
        row("without any colours", "a.dng", dng(rggb, [](TiffWriter &file) {
            file.remove(50721);
            file.remove(50728);
        }), "DngReader: 48 x 40, Maker | Model | , depth 13, profile Maker Model.icm, mosaic, red at 1 0, noise 172, light 5000 K 9, balance 1 1 1, in lamplight 0.556 1 2.161, as DNG Maker Model of , 3.24 -1.537 -0.499 -0.969 1.876 0.042 0.056 -0.204 1.057 for 21, white 16383, turned 1, pattern 2 x 2 00010102, 13 bits with levels 4094 8190 2046 8190 4094 8190 2046 8190");
        TiffWriter inside = flatDng(48, 40, 2, rggb), outside = tiffOf(24, 20, 3, 8);
        inside.setShorts(50719, {4, 6});
        inside.setShorts(50720, {32, 30});
        outside.setLongs(254, {1});
        outside.setShorts(50719, {0, 0});
        outside.setShorts(50720, {24, 20});
        outside.setText(271, "Maker");
        outside.setText(272, "Model");
        outside.setBytes(50706, QByteArray("\1\4\0\0", 4), TiffType::Byte);
        outside.setBlock(273, 279, QByteArray(24 * 20 * 3, '\x70'));
        outside.setDirectories(330, {inside});
        row("behind a preview", "a.dng", outside.toBlock(), "DngReader: 32 x 30 at 4 6 of 48 x 40, Maker | Model | , depth 13, profile Maker Model.icm, mosaic, red at 1 0, noise 172, light 6472 K 202, balance 2 1 4, in lamplight 1.159 1 5.062, as DNG Maker Model of , 1.6 0 0 0 1 0 0 0 2 for 21, white 16383, turned 1, pattern 2 x 2 00010102, thumbnail 24 x 20, preview 24 x 20, 13 bits with levels 8190 8190 8190 8190 8190 8190 8190 8190");
        row("with all colours", "a.dng", [] {
            TiffWriter file = tiffOf(48, 40, 3, 16);
            QByteArray samples;
            for (int i = 0; i < 48 * 40; ++i)
                for (const quint16 value : {i % 48 < 20 ? 4000 : 1000, 2000 + i / 48 * 10, 7000})
                    samples += QByteArray(reinterpret_cast<const char *>(&value), 2);
            file.setLongs(254, {0});
            file.setText(271, "Maker");
            file.setText(272, "Model");
            file.setShorts(262, {34892});
            file.setBytes(50706, QByteArray("\1\4\0\0", 4), TiffType::Byte);
            file.setShorts(50714, {100, 200, 300});
            file.setShorts(50717, {8000});
            file.setSRationals(50721, {{8, 10}, {0, 1}, {0, 1}, {0, 1}, {1, 1}, {0, 1}, {0, 1}, {0, 1}, {5, 10}});
            file.setRationals(50728, {{1, 2}, {1, 1}, {1, 4}});
            file.setShorts(50719, {5, 2});
            file.setShorts(50720, {40, 32});
            file.setBlock(273, 279, samples);
            return file.toBlock();
        }(), "DngReader: 40 x 32, Maker | Model | , depth 13, profile Maker Model.icm, all colours, noise 172, light 6472 K 202, balance 2 1 4, in lamplight 1.159 1 5.062, as DNG Maker Model of , 1.6 0 0 0 1 0 0 0 2 for 21, white 16383, turned 1, pattern 0 x 0 , 13 bits with levels 13064 4147 57016 3732 4147 57016");
        row("with tall pixels", "a.dng", dng(rggb, [](TiffWriter &file) { file.setRationals(50718, {{1, 2}, {1, 1}}); }), "DngReader: 48 x 40, Maker | Model | , depth 13, pixels 1 : 2, profile Maker Model.icm, mosaic, red at 1 0, noise 172, light 6472 K 202, balance 2 1 4, in lamplight 1.159 1 5.062, as DNG Maker Model of , 1.6 0 0 0 1 0 0 0 2 for 21, white 16383, turned 1, pattern 2 x 2 00010102, 13 bits with levels 8190 8190 8190 8190 8190 8190 8190 8190");
        row("scan", "a.tif", [] {
            TiffWriter scan = tiffOf(40, 30, 3, 16);
            scan.setShorts(274, {3});
            scan.setText(271, "Scanner & Co.");
            scan.setText(272, "X-1/b");
            scan.setBytes(700, "<x/>", TiffType::Byte);
            scan.setBytes(34675, linearMatrixProfile("A Profile", diagonal(whiteD50)), TiffType::Undefined);
            scan.setBlock(273, 279, QByteArray(40 * 30 * 6, '\x70'));
            return scan.toBlock();
        }(), "GenericTiff: 40 x 30, Scanner & Co. | X-1/b | , called scanner_co__x_1_b, turned 3, depth 16, profile A Profile, else srgb.icm, XMP of 4, thumbnail 40 x 30");
        row("no TIFF", "a.tif", "II*", "GenericTiff: problem: The file isn't a TIFF, or it is damaged.");
        row("no JPEG", "a.jpg", "\xFF\xD8\xFF\xDA", "GenericJpeg: problem: The file isn't a JPEG, or it is damaged.");
        row("four colours", "a.jpg", "\xFF\xD8" + segment('\xC0', QByteArray("\x08\0\x1E\0\x28\x04", 6)), "GenericJpeg: problem: JPEG files with 4 color channels aren't supported.");
        row("too narrow", "a.jpg", "\xFF\xD8" + segment('\xC0', QByteArray("\x08\0\x1E\0\x07\x03", 6)), "GenericJpeg: problem: Pictures of 7 x 30 pixels aren't supported.");
        // Data that other programs write between the start of a JPEG and its pixels
        const QByteArray picture = jpegOf(40, 30), profile = linearMatrixProfile("A Profile", diagonal(whiteD50)), xmp = QByteArray("http://ns.adobe.com/xap/1.0/\0", 29);
        const auto headed = [&](const QByteArray &segments) { return picture.left(2) + segments + picture.mid(2); };
        const auto piece = [&](int number, int count, const QByteArray &data) {
            return segment('\xE2', QByteArray("ICC_PROFILE\0", 12) + char(number) + char(count) + data);
        };
        const QByteArray first = piece(1, 2, profile.left(300)), second = piece(2, 2, profile.mid(300));
        row("stray bytes, and two packets", "a.jpg", headed("xy" + segment('\xE1', xmp + QByteArray("\0<x/>", 5)) + "\xFF\xFF\xFF\x01\xFF\xD0" + segment('\xE1', xmp + "<second/>")
                                                            + second + segment('\xE2', "ICC_PROFILE") + first), "GenericJpeg: 40 x 30,  |  | , called , depth 0, profile A Profile, else srgb.icm, XMP of 4, thumbnail 40 x 30");
        row("ends within its metadata", "a.jpg", headed(segment('\xE1', xmp + QByteArray(300, 'x'))).left(200), "GenericJpeg: problem: The file isn't a JPEG, or it is damaged.");
        for (const quint32 format : {1, 0}) {
            const QByteArray thumbnail = bigEndian(format, 4) + QByteArray(24, '\0') + jpegOf(20, 15);
            row(format ? "a thumbnail by others" : "one that isn't a JPEG", "a.jpg", headed(segment('\xED', QByteArray("Photoshop 3.0\0", 14) + photoshopBlock(1036, thumbnail))),
                format ? "GenericJpeg: 40 x 30,  |  | , called , depth 0, else srgb.icm, thumbnail 20 x 15" : "GenericJpeg: 40 x 30,  |  | , called , depth 0, else srgb.icm, thumbnail 40 x 30");
        }
        row("no raw file", "a.nef", "Hello", "NefReader: problem: This kind of raw file isn't supported.");
        row("cut off", "a.dng", dng(rggb, [](TiffWriter &) {}).left(1500), "DngReader: problem: This kind of raw file isn't supported.");
    }
    void tellsAllOfAFile()
    {
        QFETCH(QString, name);
        QFETCH(QByteArray, content);
        QTEST(toldByReader(put(name, content)), "expected");
    }

    void refusesWhatThePipelineCannotRead_data()
    {
        QTest::addColumn<QByteArray>("content");
        QTest::addColumn<bool>("readable");
        TiffWriter tiled = tiffOf(100, 80, 3, 8), gray = tiffOf(100, 80, 3, 8), packed = gray, cut = gray;
        cut.setLongs(273, {5000});
        tiled.setLongs(322, {64});
        packed.setShorts(259, {34712});
        QTest::newRow("8 bits") << tiffOf(100, 80, 3, 8).toBlock() << true;
        QTest::newRow("16 bits") << tiffOf(100, 80, 3, 16).toBlock(true) << true;
        QTest::newRow("32 bits") << tiffOf(100, 80, 3, 32).toBlock() << false;
        QTest::newRow("two channels") << tiffOf(100, 80, 2, 8).toBlock() << false;
        QTest::newRow("with transparency") << tiffOf(100, 80, 4, 8).toBlock() << true;
        QTest::newRow("tiles") << tiled.toBlock() << false;
        QTest::newRow("unknown compression") << packed.toBlock() << false;
        QTest::newRow("cut off") << cut.toBlock() << false;
        QTest::newRow("too narrow") << tiffOf(7, 100, 3, 8).toBlock() << false;
        QTest::newRow("too large") << tiffOf(20000, 12501, 3, 8).toBlock() << false;
        QTest::newRow("as large as can be") << tiffOf(20000, 12500, 3, 8).toBlock() << true;
        // Existing rows are shown, but a compressed strip must be complete
        for (const quint16 compression : {1, 5}) {
            TiffWriter partly = tiffOf(100, 80, 3, 8);
            partly.setShorts(259, {compression});
            partly.setLongs(279, {24000});
            QTest::addRow("partly there, compression %d", compression) << partly.toBlock() << (compression == 1);
        }
        QTest::newRow("no TIFF") << QByteArray("II*") << false;
    }
    void refusesWhatThePipelineCannotRead()
    {
        QFETCH(QByteArray, content);
        const auto reader = CameraReaderFactory::createCameraReader(put("picture.tif", content));
        const bool readable = reader->readExif() != nullptr;
        QTEST(readable, "readable");
        QCOMPARE(reader->problem().isEmpty(), readable);
        QVERIFY(!readable || reader->defaultProfile() == "srgb.icm");
    }

    void assumesAProfileForEachKind()
    {
        const auto change = [](const BString &jpeg, const BString &tiff) {
            Preferences::load([&](Preferences &preferences) {
                preferences.defaultJpegProfile = jpeg;
                preferences.defaultTiffProfile = tiff;
            });
        };
        const Preferences usual;
        change("Apple.icm", "PAL.icm");
        const QScopeGuard back([&] { change(usual.defaultJpegProfile, usual.defaultTiffProfile); });
        const auto assumed = [](const char *name) { return CameraReaderFactory::createCameraReader(BString(name))->defaultProfile(); };
        QCOMPARE((QStringList{assumed("a.jpg"), assumed("_a.jpg"), assumed("a.tif")}), (QStringList{"Apple.icm", "Adobe.icm", "PAL.icm"}));
    }

    void aLensHasTheNameThatExifGivesIt()
    {
        TiffWriter photo = tiffOf(40, 30, 3, 8), exif;
        photo.setText(271, "Canon");
        photo.setBlock(273, 279, QByteArray(48, 'x'));
        // The maker note contains a short name.
        exif.setBytes(37500, QByteArray("\1\0\x95\0\2\0\4\0\0\0Mac\0\0\0\0\0", 18));
        for (const char *const name : {"Mac", "100mm Macro"}) {
            photo.setDirectories(34665, {exif});
            QCOMPARE(CameraReaderFactory::createCameraReader(put("lens.tif", photo.toBlock()))->readExif()->get(ExifFields::lens), name);
            exif.setText(42036, "100mm Macro");
        }
    }

    void aLensIsKnownByItsNumbers()
    {
        TiffWriter photo = tiffOf(40, 30, 3, 8), exif, note;
        photo.setText(271, "PENTAX");
        photo.setBlock(273, 279, QByteArray(48, 'x'));
        note.setBytes(0x003F, QByteArray("\4\xE5\0\0", 4), TiffType::Byte);
        exif.setBytes(37500, QByteArray("AOC\0II", 6) + note.toBlock().mid(8) + QByteArray(8, '\0'));
        exif.setRationals(42034, {{50, 1}, {50, 1}, {14, 10}, {14, 10}}); // not a zoom lens
        photo.setDirectories(34665, {exif});
        const auto read = CameraReaderFactory::createCameraReader(put("numbers.tif", photo.toBlock()))->readExif();
        QCOMPARE(read->get(ExifFields::lensId), "4 229");
        QCOMPARE((QList<double>{read->get(ExifFields::focalMin), read->get(ExifFields::focalMax)}), (QList<double>{50, 50}));
    }

    void saysThatPixelsAreMissing()
    {
        constexpr int size = 48 * 40 * 2;
        TiffWriter dng = flatDng(48, 40, 2, QByteArray("\0\1\1\2", 4));
        const QByteArray samples = dng.toBlock().mid(8, size);
        dng.setLongs(273, {0});
        dng.setLongs(273, {quint32(dng.toBlock().size())});
        for (const int there : {size, size / 2}) {
            const QString told = toldByReader(put("missing.dng", dng.toBlock() + samples.left(there)));
            QVERIFY2(told.contains("48 x 40") && told.endsWith(", damaged") == (there < size), qPrintable(told));
        }
    }

    /// A damaged file states 65,535 directories, each with thousands of entries.
    void directoriesByTheThousand()
    {
        TiffWriter dng = flatDng(48, 40, 2, QByteArray("\0\1\1\2", 4));
        constexpr quint16 entries = 4000;
        QByteArray directory("\xA0\x0F", 2);
        for (quint16 tag = 0; tag < entries; ++tag)
            directory += QByteArray(reinterpret_cast<const char *>(&tag), 2) + QByteArray("\3\0\1\0\0\0\0\0\0\0", 10);
        dng.setBytes(65000, directory + QByteArray(4, '\0'));
        QList<quint32> directories(65535, 0);
        dng.setLongs(330, directories);
        directories.fill(quint32(dng.toBlock().indexOf(directory)));
        dng.setLongs(330, directories);
        const auto reader = CameraReaderFactory::createCameraReader(put("many.dng", dng.toBlock()));
        QVERIFY(reader->readExif());
        QCOMPARE(reader->imageRect, QRect(0, 0, 48, 40));
    }

    void balancesRawSamples()
    {
        constexpr int width = 49, height = 40;
        TiffWriter dng = flatDng(width, height, 2, QByteArray("\0\1\1\2", 4));
        dng.setShorts(50719, {3, 2});
        dng.setShorts(50720, {40, 36});
        dng.setBytes(700, "<packet/>", TiffType::Byte);

        const auto reader = CameraReaderFactory::createCameraReader(put("flat.dng", dng.toBlock()));
        const auto list = reader->readExif();
        QVERIFY2(list && reader->problem().isEmpty(), qPrintable(reader->problem()));
        reader->setupFromExif(list.get());
        QCOMPARE(reader->imageRect, QRect(3, 2, 40, 36));
        QCOMPARE(reader->getRawRGB(0, 0), 1);
        QCOMPARE(reader->getRawRGB(1, 0), 2);
        QCOMPARE(reader->cfaGrX, 1);
        QCOMPARE(reader->cfaGrY, 0);
        QCOMPARE(reader->noiseName(), "maker_model");
        QCOMPARE(reader->xmpPacket, "<packet/>");
        QCOMPARE(reader->asShotBlue / reader->asShotRed, 2.0f);

        TBufferedPointer<unsigned char> bytes;
        TBufferedPointer<unsigned short> decoded;
        int bits = 0;
        QVERIFY(reader->extractRawData(bytes) && reader->decompressRawData(decoded, bytes, &bits, nullptr));
        QCOMPARE(bits, 13);
        const auto isNear = [&](int x, int y, double value) {
            decoded.seek(quint64(y * width + x));
            return std::abs(*decoded.current() - value * CameraReader::sampleWhite) < 4;
        };
        QVERIFY(isNear(0, 0, 2 * 0.25) && isNear(11, 20, 0.5) && isNear(20, 11, 0.5) && isNear(47, 39, 4 * 0.125) && isNear(48, 38, 2 * 0.25));

        UnwantedTask unwanted;
        QVERIFY_THROWS_EXCEPTION(BError, reader->decompressRawData(decoded, bytes, &bits, &unwanted));
        QCOMPARE(decoded.count, 0u);

        // The colour for which the balance was measured becomes neutral with the white balance that the reader reports
        float red = 0, green = 0, blue = 0;
        reader->getOWB(red, green, blue);
        int temperature = 0, tint = 0;
        QVERIFY(reader->calcTemp(red, green, blue, &temperature, &tint));
        QVERIFY(std::abs(temperature - 5000) < 10);
        for (const auto &[red, green, blue] : {std::tuple(0.0f, 1.0f, 1.0f), {1, 0, 1}, {1, 1, 0}})
            QVERIFY(!reader->calcTemp(red, green, blue, &temperature, &tint));
        constexpr int presets[] = {3000, 4200, 5200, 6000, 7000, 5400};
        for (int preset = 0; preset < int(std::size(presets)); ++preset) {
            reader->getWB(red, green, blue, preset);
            QVERIFY(reader->calcTemp(red, green, blue, &temperature, &tint));
            QCOMPARE(temperature, presets[preset]);
            QCOMPARE(tint, 0);
        }
    }

    void eachCellHasABlackOfItsOwn()
    {
        // The second green has index 3.
        constexpr int width = 48, white = 4512, levels[] = {1512, 2512, 1012}, gains[] = {2, 1, 4, 1};
        constexpr quint16 blacks[] = {512, 412, 312, 212};
        const QByteArray pattern("\0\1\1\2", 4);
        const QPoint corner(5, 2);
        TiffWriter dng = flatDng(width, 40, 2, pattern);
        dng.setLongs(50829, {2, 5, 38, 45});
        dng.setShorts(50713, {2, 2});
        dng.setShorts(50714, {blacks[0], blacks[1], blacks[2], blacks[3]});
        const auto reader = CameraReaderFactory::createCameraReader(put("blacks.dng", dng.toBlock()));
        TBufferedPointer<unsigned char> bytes;
        TBufferedPointer<unsigned short> decoded;
        QVERIFY(reader->readExif() && reader->extractRawData(bytes) && reader->decompressRawData(decoded, bytes, nullptr, nullptr));
        for (int cell = 0; cell < 4; ++cell) {
            const QPoint place = corner + QPoint(cell % 2, cell / 2);
            const double light = double(levels[int(pattern[place.y() % 2 * 2 + place.x() % 2])] - blacks[cell]) / (white - blacks[cell]);
            decoded.seek(quint64(place.y() * width + place.x()));
            QVERIFY2(std::abs(*decoded.current() - gains[reader->getRawRGB(cell / 2, cell % 2)] * light * CameraReader::sampleWhite) < 8,
                     qPrintable(QString("cell %1: %2 for %3").arg(cell).arg(*decoded.current()).arg(light)));
        }
    }

    void balancesXTransSamples()
    {
        TiffWriter dng = flatDng(60, 54, 6, QByteArray("\1\2\1\1\0\1" "\0\1\0\2\1\2" "\1\2\1\1\0\1"
                                                       "\1\0\1\1\2\1" "\2\1\2\0\1\0" "\1\0\1\1\2\1", 36));
        dng.setShorts(50719, {5, 4});
        dng.setShorts(50720, {48, 44});
        const auto reader = CameraReaderFactory::createCameraReader(put("xtrans.dng", dng.toBlock()));
        QVERIFY(reader->readExif() && reader->isXTrans);
        QCOMPARE(reader->imageRect, QRect(5, 4, 48, 44));
        QCOMPARE(reader->getRawRGB(0, 0), 0); // row 4 and column 5 of the full pattern
        TBufferedPointer<unsigned char> bytes;
        TBufferedPointer<unsigned short> decoded;
        QVERIFY(reader->extractRawData(bytes) && reader->decompressRawData(decoded, bytes, nullptr, nullptr));
        for (decoded.seek(0); decoded.remaining > 0; ++decoded)
            QVERIFY(std::abs(*decoded.current() - CameraReader::sampleWhite / 2) < 4);
    }

    void cutsPicturesOfAllColours()
    {
        constexpr int width = 48, height = 40;
        QByteArray samples(width * height * 6, '\0');
        samples[(2 * width + 3) * 6 + 3] = 20; // the green sample at the corner, 5120
        TiffWriter dng = tiffOf(width, height, 3, 16);
        dng.setLongs(254, {0});
        dng.setShorts(262, {34892});
        dng.setBytes(50706, QByteArray("\1\4\0\0", 4), TiffType::Byte);
        dng.setLongs(50717, {20480});
        dng.setShorts(50719, {3, 2});
        dng.setShorts(50720, {40, 36});
        dng.setBlock(273, 279, samples);
        const auto reader = CameraReaderFactory::createCameraReader(put("linear.dng", dng.toBlock()));
        QVERIFY(reader->readExif());
        QVERIFY2(reader->problem().isEmpty(), qPrintable(reader->problem()));
        QCOMPARE(reader->imageRect, QRect(0, 0, 40, 36));
        TBufferedPointer<unsigned char> bytes;
        TBufferedPointer<unsigned short> decoded;
        QVERIFY(reader->extractRawData(bytes) && reader->decompressRawData(decoded, bytes, nullptr, nullptr));
        QCOMPARE(decoded.count, 3u * 40 * 36);
        decoded.seek(40);
        QVERIFY(std::abs(*decoded.current() - CameraReader::sampleWhite / 4) < 4);
    }

    void refusesSizesThatTheFileCannotHold()
    {
        TiffWriter dng = flatDng(48, 40, 2, QByteArray("\0\1\1\2", 4));
        for (const quint16 tag : {256, 257, 278})
            dng.setLongs(tag, {9000});
        const auto reader = CameraReaderFactory::createCameraReader(put("huge.dng", dng.toBlock()));
        QVERIFY(reader->readExif());
        QVERIFY2(reader->problem().contains("larger than the file"), qPrintable(reader->problem()));
    }

    void reducesLargePreviews_data()
    {
        QTest::addColumn<QSize>("size");
        QTest::addColumn<QSize>("reduced");
        QTest::newRow("to a quarter") << QSize(1600, 1200) << QSize(400, 300);
        QTest::newRow("to an eighth at most") << QSize(6000, 4000) << QSize(750, 500);
        QTest::newRow("upright") << QSize(768, 1024) << QSize(384, 512);
        QTest::newRow("small enough") << QSize(1023, 1023) << QSize(1023, 1023);
    }
    void reducesLargePreviews()
    {
        QFETCH(QSize, size);
        const QByteArray jpeg = jpegOf(size.width(), size.height());
        QTEST(sizeOf(reducedJpeg(jpeg, 512, 1024)), "reduced");
        QVERIFY(reducedJpeg(jpeg.mid(10), 512, 1024).isEmpty());
    }

    void thumbnailsOfScans()
    {
        // Quarters in different colours, then grey with a linear profile
        const QRgb quarters[] = {qRgb(200, 100, 50), qRgb(30, 180, 60), qRgb(20, 40, 220), qRgb(90, 90, 90)};
        const QByteArray linear = linearMatrixProfile("Scanner", diagonal({0.9642, 1, 0.8249}));
        for (const int bits : {8, 16}) {
            QByteArray pixels, planes[3];
            for (int y = 0; y < 400; ++y)
                for (int x = 0; x < 600; ++x)
                    for (int channel = 0; channel < 3; ++channel) {
                        const QByteArray value(bits / 8, char(quarters[x / 300 + y / 200 * 2] >> (16 - 8 * channel)));
                        pixels += value;
                        planes[channel] += value;
                    }
            TiffWriter tiff = tiffOf(600, 400, 3, bits);
            tiff.setBlock(273, 279, pixels);
            QByteArray scan = tiff.toBlock();
            QBuffer file(&scan);
            QVERIFY(file.open(QIODevice::ReadOnly));
            const QImage plain = QImage::fromData(tiffThumbnail(file, {})), converted = QImage::fromData(tiffThumbnail(file, linear));
            QCOMPARE(plain.size(), QSize(200, 133));
            for (int i = 0; i < 4; ++i) {
                const QRgb found = plain.pixel(50 + i % 2 * 100, 30 + i / 2 * 66);
                for (const auto channel : std::initializer_list<int (*)(QRgb)>{qRed, qGreen, qBlue})
                    QVERIFY2(std::abs(channel(found) - channel(quarters[i])) < 6, qPrintable(QColor(found).name()));
            }
            QVERIFY(std::abs(qGreen(converted.pixel(150, 100)) - 160) < 4);
            tiff.setBytes(34675, linear, TiffType::Undefined);
            const QString path = put("scan.tif", tiff.toBlock());
            QVERIFY(QFile::resize(path, qint64(8) << 30)); // other programs may store layers after the picture
            const auto reader = CameraReaderFactory::createCameraReader(path);
            QByteArray jpeg;
            QVERIFY(reader->readExif() && reader->extractJpegThumb(jpeg));
            QCOMPARE(QImage::fromData(jpeg), converted);
            const auto checkOf = [&] {
                const auto read = CameraReaderFactory::createCameraReader(put("scan.tif", tiff.toBlock()));
                return read->readExif() ? read->pixelCheck() : QString();
            };
            QCOMPARE(checkOf(), QString()); // pictures of others may contain such uniform areas, too
            for (int i = 0; i < pixels.size() / 4; ++i)
                pixels[i] = char(i * qint64(i) >> 7);
            tiff.setBlock(273, 279, pixels);
            const QString check = checkOf();
            tiff.setText(272, "A camera that somebody has named later");
            QVERIFY(!check.isEmpty() && checkOf() == check);
            std::reverse(pixels.begin(), pixels.begin() + pixels.size() / 4);
            tiff.setBlock(273, 279, pixels);
            QVERIFY(checkOf() != check);

            tiff = tiffOf(600, 400, 3, bits);
            tiff.setShorts(284, {2});
            const auto size = quint32(planes[0].size());
            tiff.setLongs(279, {size, size, size});
            tiff.setLongs(273, {0, 0, 0});
            const auto start = quint32(tiff.toBlock().size());
            tiff.setLongs(273, {start, start + size, start + 2 * size});
            QByteArray separate = tiff.toBlock() + planes[0] + planes[1] + planes[2];
            QBuffer other(&separate);
            QVERIFY(other.open(QIODevice::ReadOnly));
            QCOMPARE(QImage::fromData(tiffThumbnail(other, {})), plain);
        }
        TiffWriter tall = tiffOf(100, 600, 3, 8);
        tall.setBlock(273, 279, QByteArray(100 * 600 * 3, '\x70'));
        QByteArray scan = tall.toBlock();
        QBuffer file(&scan);
        QVERIFY(file.open(QIODevice::ReadOnly));
        QCOMPARE(sizeOf(tiffThumbnail(file, {})), QSize(33, 200));
    }
};

GLINTMARK_TEST(ReadersTest)
#include "ReadersTest.moc"
