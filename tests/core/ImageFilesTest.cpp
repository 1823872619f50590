#include "support/TestMain.h"

#include "core/image/BImage.h"
#include "core/image/files/CBufferedJpegCompressor.h"
#include "core/image/files/JpegStreams.h"
#include "core/values/BString.h"

#include <QDir>
#include <QImage>
#include <QTemporaryDir>

#include <csignal>

#include <sys/resource.h>

class ImageFilesTest : public QObject
{
    Q_OBJECT

    QTemporaryDir m_folder;
    QString in(const char *name) const { return m_folder.filePath(QLatin1String(name)); }

    static quint16 at(const BImage &image, int x, int y, int plane)
    {
        return reinterpret_cast<quint16 *>(image.scanlines[y] + plane * image.stripes[0]->planeBytes)[x * image.nextPixel16];
    }

    /// Returns a gradient, because JPEG preserves its colours.
    static std::unique_ptr<BImage> slope(int width, int height, int bytes = 2, bool planar = true, int channels = 3)
    {
        QImage image(width, height, channels == 1 ? QImage::Format_Indexed8 : QImage::Format_RGB32);
        for (int y = 0; y < height; ++y)
            for (int x = 0; x < width; ++x) {
                const int red = 40 + 150 * x / width, green = 60 + 100 * y / height;
                if (channels == 1)
                    image.scanLine(y)[x] = uchar(red);
                else
                    image.setPixel(x, y, qRgb(red, green, 128));
            }
        return std::unique_ptr<BImage>(BImage::getBImage(image, 1, bytes, planar));
    }

private slots:
    void jpegThereAndBack_data()
    {
        QTest::addColumn<int>("bytes");
        QTest::addColumn<bool>("planar");
        QTest::newRow("16-bit planes") << 2 << true;
        QTest::newRow("16-bit interleaved") << 2 << false;
        QTest::newRow("8-bit planes") << 1 << true;
        QTest::newRow("8-bit interleaved") << 1 << false;
    }
    void jpegThereAndBack()
    {
        QFETCH(int, bytes);
        QFETCH(bool, planar);
        const QString path = in("slope.jpg");
        QVERIFY(slope(200, 120, bytes, planar)->saveJpeg(path, 95, true));
        const std::unique_ptr<BImage> whole(BImage::loadJpeg(path, bytes * 8, 1, 2, planar, nullptr));
        QVERIFY(whole->isFormat(2, 200, 120, 3, bytes, planar, 16));
        QImage image;
        whole->convertToImage(image);
        const QColor pixel = image.pixelColor(100, 60);
        QVERIFY(std::abs(pixel.red() - 115) < 4 && std::abs(pixel.green() - 110) < 4 && std::abs(pixel.blue() - 128) < 4);
        const std::unique_ptr<BImage> quarter(BImage::loadJpeg(path, 16, 4, 1, true, nullptr));
        QVERIFY(quarter->width == 50 && quarter->height == 30);
    }

    void greyAndSmallJpegs()
    {
        int size = 0;
        const std::unique_ptr<unsigned char[]> data(slope(31, 500, 2, true, 1)->saveJpegMemory(90, true, size));
        const std::unique_ptr<BImage> image(BImage::loadJpegMemory(data.get(), size, 16, 4, 1, true, nullptr));
        QVERIFY(image->width == 31 && image->height == 500); // too narrow to be reduced
        QVERIFY(at(*image, 20, 9, 0) == at(*image, 20, 9, 2) && (at(*image, 20, 9, 0) & 0xff) == 0);
        const volatile bool cancel = true;
        QVERIFY(!BImage::loadJpegMemory(data.get(), size, 16, 1, 1, true, &cancel));

        QImage shown(31, 9, QImage::Format_Indexed8); // an existing picture that is replaced
        for (const int bytes : {1, 2}) {
            slope(31, 500, bytes, true, 1)->convertToImage(shown);
            QCOMPARE(shown.size(), QSize(31, 500));
            QCOMPARE(shown.pixel(20, 300), qRgb(136, 136, 136));
        }
    }

    /// JPEGs in CMYK: with a marker, the samples are the light that the inks let through, otherwise the amount of ink.
    void printersJpegs()
    {
        for (const bool isMarked : {true, false}) {
            JpegErrorManager errors;
            jpeg_compress_struct jpeg = {};
            jpeg.err = jpeg_std_error(&errors.manager);
            jpeg_create_compress(&jpeg);
            CBufferedJpegCompressor output;
            output.init(&jpeg);
            jpeg.image_width = 16;
            jpeg.image_height = 8;
            jpeg.input_components = 4;
            jpeg.in_color_space = JCS_CMYK;
            jpeg_set_defaults(&jpeg);
            jpeg_set_quality(&jpeg, 100, TRUE);
            jpeg.write_Adobe_marker = isMarked;
            jpeg_start_compress(&jpeg, TRUE);
            std::vector<JSAMPLE> row;
            for (int x = 0; x < 16; ++x)
                for (const int passed : {255, 51, 102, 127}) // light let through by cyan, magenta, yellow and black
                    row.push_back(JSAMPLE(isMarked ? passed : 255 - passed));
            for (JSAMPROW line = row.data(); jpeg.next_scanline < jpeg.image_height;)
                jpeg_write_scanlines(&jpeg, &line, 1);
            jpeg_finish_compress(&jpeg);
            jpeg_destroy_compress(&jpeg);
            std::vector<uchar> bytes(size_t(output.size()));
            output.serializeData(bytes.data());
            const std::unique_ptr<BImage> image(BImage::loadJpegMemory(bytes.data(), output.size(), 8, 1, 1, true, nullptr));
            QVERIFY(image);
            QImage seen;
            image->convertToImage(seen);
            const QColor pixel = seen.pixelColor(9, 3);
            QVERIFY2(std::abs(pixel.red() - 127) < 3 && std::abs(pixel.green() - 25) < 3 && std::abs(pixel.blue() - 51) < 3, qPrintable(pixel.name()));
        }
    }

    void chromaSubsampling()
    {
        for (const int quality : {84, 85}) {
            int size = 0;
            const std::unique_ptr<unsigned char[]> data(slope(64, 64)->saveJpegMemory(quality, true, size));
            const QByteArray bytes(reinterpret_cast<char *>(data.get()), size);
            const qsizetype frame = bytes.indexOf("\xff\xc0");
            QCOMPARE(int(uchar(bytes[frame + 11])), quality > 84 ? 0x11 : 0x22);
        }
    }

    void compressorCollectsBlocks()
    {
        CBufferedJpegCompressor output;
        jpeg_compress_struct jpeg = {};
        output.init(&jpeg);
        jpeg.dest->init_destination(&jpeg);
        for (int i = 0; i < 600000; ++i) {
            *jpeg.dest->next_output_byte++ = JOCTET(i % 251);
            if (--jpeg.dest->free_in_buffer == 0)
                QVERIFY(jpeg.dest->empty_output_buffer(&jpeg));
        }
        jpeg.dest->term_destination(&jpeg);
        QCOMPARE(output.size(), 600000);
        std::vector<unsigned char> all(600000);
        QCOMPARE(output.serializeData(all.data()), 3);
        QCOMPARE(int(all[599999]), 599999 % 251);
    }

    void tiffAndPng()
    {
        const auto image = slope(90, 50);
        QVERIFY(image->saveTiff(in("slope.TIF")));
        QVERIFY(image->saveTiff(in("slope.jpg")));
        QVERIFY(image->savePng(in("slope.png")));
        for (const char *name : {"slope.TIF", "slope.jpg.tiff", "slope.png"}) {
            const QImage read(in(name));
            QCOMPARE(read.size(), QSize(90, 50));
            QCOMPARE(read.pixelColor(45, 25).rgb(), qRgb(115, 110, 128));
        }
        for (const int bytes : {1, 2})
            for (const bool planar : {true, false})
                for (const int channels : {1, 3}) {
                    QVERIFY(slope(90, 50, bytes, planar, channels)->saveTiff(in("kind.tif")) && slope(90, 50, bytes, planar, channels)->savePng(in("kind.png")));
                    for (const char *name : {"kind.tif", "kind.png"})
                        QCOMPARE(QImage(in(name)).pixelColor(45, 25).rgb(), channels == 1 ? qRgb(115, 115, 115) : qRgb(115, 110, 128));
                }
    }

    void failedSavesKeepTheOldFile()
    {
        const auto image = slope(200, 200);
        QVERIFY(!image->saveJpeg(in("missing/x.jpg"), 90, true) && !image->saveTiff(in("missing/x.tif")));
        const BImage tooLarge(1, 70000, 1, 3, 1, false, 0);
        QVERIFY(!tooLarge.saveJpeg(in("wide.jpg"), 90, true) && !QFile::exists(in("wide.jpg")));

        const QString jpeg = in("full.jpg"), tiff = in("full.tif"), png = in("full.png");
        QVERIFY(image->saveJpeg(jpeg, 90, true) && image->saveTiff(tiff) && image->savePng(png));
        const QList<QImage> old{QImage(jpeg), QImage(tiff), QImage(png)};

        // As if the disk were full.
        std::signal(SIGXFSZ, SIG_IGN);
        rlimit before;
        getrlimit(RLIMIT_FSIZE, &before);
        for (const rlim_t room : {rlim_t(0), rlim_t(300)}) {
            const rlimit little{room, before.rlim_max};
            setrlimit(RLIMIT_FSIZE, &little);
            const bool saved = image->saveJpeg(jpeg, 90, true) || image->saveTiff(tiff) || image->savePng(png);
            setrlimit(RLIMIT_FSIZE, &before);
            QVERIFY(!saved);
        }
        QCOMPARE(QList<QImage>({QImage(jpeg), QImage(tiff), QImage(png)}), old);
        QCOMPARE(QDir(m_folder.path()).entryList({"*.tmp"}, QDir::Files | QDir::Hidden).size(), 0);
    }

    void hugeClaimsAreRefused()
    {
        int size = 0;
        const std::unique_ptr<unsigned char[]> data(slope(64, 64)->saveJpegMemory(90, true, size));
        QByteArray bytes(reinterpret_cast<char *>(data.get()), size);
        bytes.replace(bytes.indexOf("\xff\xc0") + 5, 4, "\xff\xdc\xff\xdc");
        QTest::ignoreMessage(QtDebugMsg, QRegularExpression("JPEG in memory: "));
        QVERIFY(!BImage::loadJpegMemory(reinterpret_cast<const uchar *>(bytes.constData()), size, 16, 1, 1, true, nullptr));
    }

    void dumpsBarePixels()
    {
        BImage(1, 10, 10, 3, 2, true, 4).dump(qPrintable(in("x")));
        QCOMPARE(QFile(in("x_16bit_18x18_3chan_planar.raw")).size(), 1944);
    }
};
GLINTMARK_TEST(ImageFilesTest)
#include "ImageFilesTest.moc"
