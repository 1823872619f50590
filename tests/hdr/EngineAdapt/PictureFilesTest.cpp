#include "EngineAdapt/GeometryEngines.h"
#include "EngineAdapt/HDRFileEngine.h"
#include "EngineAdapt/HDRImageReader.h"
#include "EngineAdapt/HDRImageWriter.h"
#include "EngineAdapt/ImageConversion.h"
#include "EngineAdapt/PhotoExif.h"
#include "HDREngine/merge/ComposedDataSet.h"
#include "base/Outcome.h"
#include "base/ProgressDelegate.h"
#include "core/tiff/TiffWriter.h"
#include "support/Files.h"
#include "support/TestMain.h"

#include <QColorSpace>
#include <QTemporaryDir>
#include <QtEndian>

namespace {

/// Returns a gradient, because JPEG preserves it.
HDRImage gradient(HDRImageFormat format)
{
    HDRImage image(64, 32, format);
    for (int y = 0; y < 32; ++y) {
        for (int i = 0; i < 64 * 3; ++i) {
            if (format == HDRFormatRGB888)
                image.scanLine(y)[i] = uchar(i + y);
            else
                reinterpret_cast<quint16 *>(image.scanLine(y))[i] = quint16(257 * i + 3 * y);
        }
    }
    return image;
}

}

class PictureFilesTest : public QObject
{
    Q_OBJECT
    QTemporaryDir m_folder;
    QString path(const QString &name) const { return m_folder.filePath(name); }

private slots:
    void tiffFilesHoldThePicturesOwnSamples()
    {
        HDRImageWriter writer;
        for (const auto format : {HDRFormatRGB888, HDRFormatRGB161616}) {
            const HDRImage image = gradient(format);
            const QString file = path(format == HDRFormatRGB888 ? "a.TIF" : "a.tiff");
            for (const int bits : {8, 16}) {
                writer.setBps(bits);
                writer.write(image, file);
                const QByteArray content = contentOf(file);
                const int sample = 300 + (5 * 64 * 3 + 10) * bits / 8;
                if (bits == 8)
                    QCOMPARE(uchar(content[sample]), uchar(format == HDRFormatRGB888 ? 15 : 10));
                else
                    QCOMPARE(qFromLittleEndian<quint16>(content.data() + sample), quint16(format == HDRFormatRGB888 ? 15 * 256 : 2585));
                const HDRImage read = HDRImageReader().read(file);
                QCOMPARE(read.imageSize(), image.imageSize());
                QCOMPARE(read.constScanLine(5)[10], uchar(format == HDRFormatRGB888 ? 15 : 10));
            }
        }
        writer.setBps(12);
        QVERIFY_EXCEPTION_THROWN(writer.write(gradient(HDRFormatRGB888), path("a.TIF")), InvalidArgumentException);
    }

    void whatIsNotWrittenWholeLeavesTheOldFile()
    {
        put(path("old.jpg"), "old");
        DefaultProgressDelegate cancelled;
        cancelled.cancel();
        QVERIFY_EXCEPTION_THROWN(HDRImageWriter().write(gradient(HDRFormatRGB888), path("old.jpg"), &cancelled), CancellationException);
        put(path("old.tif"), "old");
        QVERIFY_EXCEPTION_THROWN(HDRImageWriter().write(gradient(HDRFormatRGB888), path("old.tif"), &cancelled), CancellationException);
        put(path("old.xyz"), "old");
        QVERIFY_EXCEPTION_THROWN(HDRImageWriter().write(gradient(HDRFormatRGB888), path("old.xyz")), IOException);
        for (const char *name : {"old.jpg", "old.tif", "old.xyz"})
            QCOMPARE(contentOf(path(name)), "old");
        QCOMPARE(QDir(m_folder.path()).entryList({"*old*"}, QDir::Files | QDir::Hidden).size(), 3);
        QVERIFY_EXCEPTION_THROWN(HDRImageWriter().write(gradient(HDRFormatRGB888), path("missing/a.jpg")), IOException);
    }

    void savedPicturesTellTheirColourSpace()
    {
        for (const char *name : {"a.jpg", "a.png", "a.tif"}) {
            HDRImageWriter().write(gradient(HDRFormatRGB888), path(name));
            QCOMPARE(QImage(path(name)).colorSpace(), QColorSpace(QColorSpace::SRgb));
        }
    }

    void savedPicturesKeepTheShotsData()
    {
        enum : quint16 { Make = 271, Orientation = 274, Copyright = 33432, ExposureTime = 33434, Exif = 34665, Gps = 34853, Iso = 34855,
                         TakenAt = 36867, MakerNote = 37500, Comment = 37510, ColorSpace = 40961, Latitude = 2 };
        HDRImageWriter().write(gradient(HDRFormatRGB888), path("photo.jpg"));
        const QList<TiffRational> latitude{{47, 1}, {33, 1}, {2999, 100}};
        TiffWriter main, exif, gps;
        for (const quint16 tag : {270, 272, 305, 315, 316, 700})
            main.setText(tag, "text");
        for (const quint16 tag : {282, 283, 296, 529})
            main.setShorts(tag, {2});
        for (const quint16 tag : {33433, 34850, 37121, 37122, 37385, 37520, 40962, 40963, 40964, 41730, 41989, 42036, 42240, 50000})
            exif.setShorts(tag, {3});
        exif.setRationals(33437, {{56, 10}});
        exif.setSRationals(37380, {{-2, 3}});
        main.setText(Make, "Cam");
        main.setText(306, "2024:05:06 07:08:09"); // the time of the last change
        main.setShorts(Orientation, {1});
        main.setText(Copyright, "\u00a9 Ann");
        exif.setRationals(ExposureTime, {{10, 2500}});
        exif.setShorts(Iso, {400});
        exif.setText(TakenAt, "2006:01:10 13:11:02");
        exif.setBytes(MakerNote, "secret");
        exif.setShorts(ColorSpace, {0xFFFF});
        gps.setRationals(Latitude, latitude);
        main.setDirectories(Exif, {exif});
        main.setDirectories(Gps, {gps});
        for (const bool bigEndian : {false, true}) {
            const QByteArray block = "Exif" + QByteArray(2, '\0') + main.toBlock(bigEndian);
            const quint16 size = qToBigEndian(quint16(block.size() + 2));
            const int place = bigEndian ? 2 : 20; // before the JFIF segment, or after it
            put(path("shot.jpg"), contentOf(path("photo.jpg")).insert(place, "\xff\xe1" + QByteArray(reinterpret_cast<const char *>(&size), 2) + block));
            const HDRImage photo = HDRImageReader().read(path("shot.jpg"));
            const ExifInfo told = photo.getEXIFInfo();
            QCOMPARE((QStringList{told.exifMake, told.dataTime, told.shutterSpeed, told.numberOfFStop, told.exposure, told.iso}).join(" | "),
                     "Cam | 2006-01-10 13:11:02 | 1/250 sec | f/5.6 | -2/3 EV | 400");
            QCOMPARE((QList<double>{told.shutterSpeedEx, told.fStop, told.exposureValue, double(told.isoSpeed)}), (QList<double>{1 / 250.0, 5.6, -2 / 3.0, 400}));
            QVERIFY(std::abs(told.transltedExposureTime * 100 * 5.6 * 5.6 * 250 / 400 - 1) < 0.01);
            const HDRImage cropped = ImageCropEngine().adjust(photo, CropOptions(QRect(4, 4, 20, 10), 0), nullptr);
            for (const char *name : {"saved.jpg", "saved.tif"}) {
                HDRImageWriter().write(cropped, path(name));
                QCOMPARE(QImage(path(name)).size(), QSize(20, 10));
                const PhotoExif saved(path(name));
                QCOMPARE(saved.main->text(Copyright), "\u00a9 Ann");
                QVERIFY(!saved.main->contains(Orientation));
                const TiffDirectory shot = saved.tiffer.subDirectory(*saved.main, Exif).value();
                const auto tags = [](const TiffDirectory &directory) {
                    QStringList tags;
                    for (const quint16 tag : directory.entries.keys())
                        tags << QString::number(tag);
                    return tags.join(' ');
                };
                QCOMPARE(tags(*saved.main), QString(name == QLatin1String("saved.jpg") ? "" : "254 256 257 258 259 262 ") + "270 271 272 "
                             + (name == QLatin1String("saved.jpg") ? "" : "273 277 278 279 ") + "282 283 296 306 315 33432 34665 "
                             + (name == QLatin1String("saved.jpg") ? "" : "34675 ") + "34853");
                QCOMPARE(tags(shot), "33434 33437 34850 34855 36867 36868 37380 37385 37520 41989 42036");
                QCOMPARE(shot.entry(ExposureTime).rationals(), (QList<TiffRational>{{10, 2500}}));
                QCOMPARE(shot.integer(Iso), 400);
                QVERIFY(!shot.contains(MakerNote) && !shot.contains(ColorSpace));
                QCOMPARE(saved.tiffer.subDirectory(*saved.main, Gps)->entry(Latitude).rationals(), latitude);
            }
        }

        // The photo is missing, or has more metadata than a JPEG can contain
        HDRImage image = gradient(HDRFormatRGB888);
        image.ownAttributes().exif.dateTimeValue = QDateTime(QDate(2006, 1, 10), QTime(13, 11, 2));
        image.ownAttributes().exif.exifMake = "Cam";
        exif.setBytes(Comment, QByteArray(70'000, 'x'));
        for (const quint16 tag : {37500 + 20, 41995, 42037}) // each of them would fit
            exif.setBytes(tag, QByteArray(30'000, 'x'));
        main.setDirectories(Exif, {exif});
        put(path("wordy.tif"), main.toBlock());
        for (const char *source : {"gone.jpg", "wordy.tif"}) {
            image.ownAttributes().filePath = path(source);
            for (const char *name : {"saved.jpg", "saved.tif"}) {
                HDRImageWriter().write(image, path(name));
                const HDRImage read = HDRImageReader().read(path(name));
                QCOMPARE(read.dateTimeValue(), image.dateTimeValue());
                QCOMPARE(read.exifMake(), "Cam");
                QCOMPARE(QImage(path(name)).size(), QSize(64, 32));
            }
            QVERIFY(contentOf(path("saved.jpg")).size() < 67'000);
        }
    }

    void photosStandUprightAndCutOnesAreRefused()
    {
        HDRImageWriter writer;
        writer.setQuality(95);
        writer.write(gradient(HDRFormatRGB888), path("lying.jpg"));
        QByteArray jpeg = contentOf(path("lying.jpg"));
        writer.setQuality(10);
        writer.write(gradient(HDRFormatRGB888), path("rough.jpg"));
        QVERIFY(contentOf(path("rough.jpg")).size() < jpeg.size());
        // Big-endian EXIF data with two entries: maker "Cam", turn right.
        jpeg.insert(2, QByteArray::fromHex("ffe10028457869660000" "4d4d002a00000008" "0002" "010f00020000000443616d00" "011200030000000100060000"
                                           "00000000").replace(2, 2, QByteArray::fromHex("002e")));
        put(path("lying.jpg"), jpeg);

        const HDRImage image = HDRImageReader().read(path("lying.jpg"));
        QCOMPARE(image.imageSize(), QSize(32, 64));
        QCOMPARE(image.exifMake(), "Cam");
        QCOMPARE(image.getFilePath(), path("lying.jpg"));
        // The left column of the stored picture becomes the top row, beginning with its lowest pixel.
        const HDRImage source = gradient(HDRFormatRGB888);
        QVERIFY(qAbs(image.constScanLine(20)[4 * 3] - source.constScanLine(27)[20 * 3]) < 6);
        QVERIFY(qAbs(image.brightnessMean() - calcBrightnessMean(source)) < 2);
        const auto orientation = [](char value) { return QByteArray::fromHex("0112000300000001") + QByteArray(1, '\0') + value; };
        // The new position of the dark first pixel.
        for (const auto &[value, corner] : {std::pair(3, QPoint(63, 31)), {8, QPoint(0, 63)}}) {
            put(path("other.jpg"), QByteArray(jpeg).replace(orientation(6), orientation(char(value))));
            const HDRImage upright = HDRImageReader().read(path("other.jpg"));
            QCOMPARE(upright.imageSize(), value == 3 ? QSize(64, 32) : QSize(32, 64));
            QVERIFY(upright.constScanLine(corner.y())[corner.x() * 3] < 12);
        }

        const HDRThumbnailImage thumbnail = HDRImageReader().readThumbnail(path("lying.jpg"), {16, 16});
        QCOMPARE(thumbnail.thumbnail.size(), QSize(8, 16));
        QCOMPARE(thumbnail.imageSize(), QSize(8, 16));
        QCOMPARE(thumbnail.getFilePath(), path("lying.jpg"));
        QCOMPARE(thumbnail.exifMake(), "Cam");
        QVERIFY(QImage(800, 300, QImage::Format_RGB888).save(path("large.png")));
        QCOMPARE(HDRImageReader().readThumbnail(path("large.png"), {80, 60}).thumbnail.size(), QSize(80, 30));

        put(path("cut.jpg"), jpeg.left(jpeg.size() * 2 / 3));
        QVERIFY_EXCEPTION_THROWN(HDRImageReader().read(path("cut.jpg")), HDRException);
        put(path("text.png"), "no picture");
        QVERIFY_EXCEPTION_THROWN(HDRImageReader().read(path("text.png")), HDRException);
        for (const char *missing : {"missing.jpg", "missing.nef"})
            QCOMPARE(Outcome<HDRImage>::of([&] { return HDRImageReader().read(path(missing)); }).message(), "File Not Found");
        QCOMPARE(Outcome<QList<HDRImage>>::of([&] { return HDRImageReader::readExposures(path("missing.nef"), {0}); }).message(), "File Not Found");
        DefaultProgressDelegate cancelled;
        cancelled.cancel();
        QVERIFY_EXCEPTION_THROWN(HDRImageReader().read(path("lying.jpg"), &cancelled), CancellationException);
    }

    void photosInWiderColourSpacesKeepTheirColours_data()
    {
        QTest::addColumn<QString>("name");
        QTest::addColumn<QImage::Format>("format");
        QTest::addColumn<bool>("hasProfile");
        QTest::newRow("JPEG") << "wide.jpg" << QImage::Format_RGB888 << true;
        QTest::newRow("JPEG of a camera") << "camera.jpg" << QImage::Format_RGB888 << false;
        QTest::newRow("PNG, 16 bits") << "wide.png" << QImage::Format_RGBX64 << true;
        QTest::newRow("TIFF, 16 bits") << "wide.tif" << QImage::Format_RGBX64 << true;
    }

    void photosInWiderColourSpacesKeepTheirColours()
    {
        QFETCH(QString, name);
        QFETCH(QImage::Format, format);
        QFETCH(bool, hasProfile);
        const QColor colour(190, 90, 60);
        QImage photo(64, 48, format);
        photo.fill(colour);
        photo.setColorSpace(QColorSpace::SRgb);
        photo.convertToColorSpace(hasProfile ? QColorSpace::ProPhotoRgb : QColorSpace::AdobeRgb);
        QVERIFY(qAbs(photo.pixelColor(5, 5).red() - colour.red()) > 15);
        if (!hasProfile)
            photo.setColorSpace({});
        QVERIFY(photo.save(path(name), nullptr, 95));
        if (!hasProfile) {
            TiffWriter main, exif, interoperability;
            interoperability.setText(1, "R03");
            exif.setDirectories(40965, {interoperability});
            main.setDirectories(34665, {exif});
            const QByteArray block = QByteArrayLiteral("Exif\0\0") + main.toBlock();
            QByteArray jpeg = contentOf(path(name));
            jpeg.insert(2, QByteArray::fromHex("ffe100") + char(block.size() + 2) + block);
            put(path(name), jpeg);
        }
        const HDRImage image = HDRImageReader().read(path(name));
        const uchar *const read = image.constScanLine(20) + 3 * 30;
        const QColor thumbnail = HDRImageReader().readThumbnail(path(name), {32, 32}).thumbnail.pixelColor(9, 9);
        for (const QColor &seen : {QColor(read[0], read[1], read[2]), thumbnail}) {
            QVERIFY2(qAbs(seen.red() - colour.red()) <= 3 && qAbs(seen.green() - colour.green()) <= 3 && qAbs(seen.blue() - colour.blue()) <= 3,
                     qPrintable(seen.name()));
        }
    }

    void radianceFilesPackTheirRuns()
    {
        // A row of ten pixels: seven of 1, then 0.5, 0.25 and 2, all grey.
        HDREngine::BaseData<float> light(10, 1, 3);
        HDREngine::BaseData<float> base(10, 1, 1);
        for (int x = 0; x < 10; ++x)
            std::fill_n(light.pixel(x, 0), 3, x < 7 ? 1.f : x == 7 ? 0.5f : x == 8 ? 0.25f : 2.f);
        base.row(0)[9] = 1.5f;
        ComposedDataSet set;
        set.radiance = light;
        HDRFileEngine().writeToFile(path("a.hdr"), set, nullptr);
        const QByteArray header = "#?RADIANCE\nFORMAT=32-bit_rle_rgbe\n\n-Y 1 +X 10\n";
        // Their mantissas are all 128; exponents 129 seven times, 128, 127, 130.
        const QByteArray pixels = QByteArray::fromHex("0202000a" "8a80" "8a80" "8a80" "878103807f82");
        QCOMPARE(contentOf(path("a.hdr")).toHex(), (header + pixels).toHex());
        set.baseLayer = base;
        HDRFileEngine().writeToFile(path("a.hdr"), set, nullptr);
        const QByteArray content = contentOf(path("a.hdr"));
        QVERIFY(content.startsWith("#?RADIANCE\n# WITH THE BASE LAYER\n"));
        QCOMPARE(content.right(44).toHex(), (pixels.right(4) + QByteArray(36, '\0') + QByteArray::fromHex("0000c03f")).toHex());

        // 0.5 and 1 alternate: different values are stored in blocks of up to 128, and runs have at most 127.
        HDREngine::BaseData<float> turns(300, 1, 3);
        for (int x = 0; x < 300; ++x)
            std::fill_n(turns.pixel(x, 0), 3, x % 2 ? 1.f : 0.5f);
        set = {};
        set.radiance = turns;
        HDRFileEngine().writeToFile(path("a.hdr"), set, nullptr);
        const QByteArray row = "0202012c" + QByteArray("ff80ff80ae80").repeated(3) + ("80" + QByteArray("8081").repeated(64)).repeated(2) + "2c" + QByteArray("8081").repeated(22);
        QCOMPARE(contentOf(path("a.hdr")).toHex().right(row.size()), row);
    }

    void previewsChangeOnlyWhereTheyShall()
    {
        const HDRImage image = gradient(HDRFormatRGB161616);
        const HDRPreviewImage whole = toPreview(image);
        QCOMPARE(whole.constScanLine(3)[100], uchar(100));
        const HDRPreviewImage part = toPreview(image, QRect(60, 30, 10, 10), {});
        QCOMPARE(part.colorAt(59, 30), qRgb(0, 0, 0));
        QCOMPARE(part.colorAt(63, 31), whole.colorAt(63, 31));
        QCOMPARE(toPreview(image, QRect(0, 0, 1, 1), whole).toQImage(), whole.toQImage());
        QImage steps(4, 2, QImage::Format_RGB888);
        for (int i = 0; i < 8; ++i)
            steps.setPixel(i % 4, i / 4, qRgb(i % 4 * 40, 0, 0));
        // Between the centres of two pixels.
        const HDRPreviewImage mean = ReSample(HDRPreviewImage({}, steps), QRectF(0.5, 0, 2, 2), {1, 1});
        QVERIFY(std::abs(qRed(mean.colorAt(0, 0)) - 40) <= 1);
        QCOMPARE(fitImage(QImage(1000, 10, QImage::Format_RGB888), {40, 30}).size(), QSize(40, 1));
        QCOMPARE(fitImage(QImage(200, 400, QImage::Format_RGB888), {30, 40}).size(), QSize(20, 40));
        QCOMPARE(fitImage(QImage(20, 30, QImage::Format_RGB888), {30, 40}).size(), QSize(20, 30));
    }
};
GLINTMARK_TEST(PictureFilesTest)
#include "PictureFilesTest.moc"
