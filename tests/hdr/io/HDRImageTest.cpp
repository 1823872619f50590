/*
 * Checks the pixel storage of HDRImage and HDRPixels, and the texts that HDRBaseImageAttributes
 * makes from MetaData. Pictures with a computed pattern are copied, reallocated and swapped, then
 * compared byte by byte with a freshly made pattern. Swapping exchanges contents in both
 * directions, so the same call undoes and redoes a change, whether the other side is in memory or
 * parked in a file.
 */
#include "io/HDRPixels.h"

#include "base/HDRException.h"
#include "io/HDRImage.h"
#include "io/MetaData.h"
#include "support/TestMain.h"

#include <QStandardPaths>

namespace {

// The pattern differs between neighbouring bytes and rows, so shifted contents are noticed. Values
// above 255 wrap around. The width of imageRawSize is in bytes, not pixels.
HDRImage picture(int width, int height, HDRImageFormat format, uchar first = 0)
{
    HDRImage image(width, height, format);
    for (int y = 0; y < height; ++y) {
        for (int x = 0; x < image.imageRawSize().width(); ++x)
            image.scanLine(y)[x] = uchar(first + 7 * y + x);
    }
    return image;
}

// Copies row by row and leaves out padding at the end of the rows, whose contents don't matter for
// a comparison.
QByteArray bytesOf(const HDRImage &image)
{
    QByteArray bytes;
    for (int y = 0; y < image.height(); ++y)
        bytes.append(reinterpret_cast<const char *>(image.constScanLine(y)), image.imageRawSize().width());
    return bytes;
}

}

class HDRImageTest : public QObject
{
    Q_OBJECT
private slots:
    // Sends files in the standard locations to separate test folders instead of the user's own.
    void initTestCase() { QStandardPaths::setTestModeEnabled(true); }

    void picturesInOtherHandsKeepTheirSize()
    {
        HDRImage image = picture(5, 4, HDRFormatRGB161616);
        const HDRImage other = image;
        HDRImage clone = image.clone();
        // Reallocating the clone or the image itself mustn't affect the plain copy, which still
        // has to show the old size and bytes.
        clone.realloc(9, 9, HDRFormatRGB888);
        image.realloc(2, 1, HDRFormatRGB888);
        QCOMPARE(other.imageSize(), QSize(5, 4));
        QCOMPARE(bytesOf(other), bytesOf(picture(5, 4, HDRFormatRGB161616)));
        // With four rows, 3 is the last valid index.
        QVERIFY_EXCEPTION_THROWN(other.constScanLine(4), InvalidArgumentException);
        QVERIFY_EXCEPTION_THROWN(image.realloc(0, 4, HDRFormatRGB888), InvalidArgumentException);
        // The size needs more than 32 bits.
        QCOMPARE(ImageData::bytesPerLine(30000 * 6) * 24000, size_t(4320000000));
    }

    void swappingTwiceRestoresBothSides()
    {
        for (const auto format : {HDRFormatRGB888, HDRFormatRGB161616}) {
            const HDRImage before = picture(50, 40, format);
            const HDRImage cropped = picture(20, 10, format, 99);
            for (const bool park : {false, true}) {
                HDRImage image = before.copy();
                HDRPixels pixels(cropped.pixels());
                // The first pass puts the cropped picture into the image and the original into the
                // pixels; the second pass reverses this.
                for (int i = 0; i < 2; ++i) {
                    QCOMPARE(pixels.hasStoredToFileSystem(), false);
                    if (park) {
                        // After storing, the pixels no longer occupy memory, and the swap has to
                        // fetch them from the file.
                        QVERIFY(pixels.store());
                        QVERIFY(pixels.isNull());
                    }
                    image.swap(pixels, format);
                    QCOMPARE(image.imageSize(), i == 0 ? QSize(20, 10) : QSize(50, 40));
                    QCOMPARE(bytesOf(image), bytesOf(i == 0 ? cropped : before));
                }
                QCOMPARE(pixels.size(), cropped.imageRawSize());

                // The area that a brush has changed.
                HDRPixels part(before, QRect(40, 30, 20, 20));
                // The rectangle reaches beyond the picture of 50 x 40 and is cut to 10 x 10
                // pixels. The width is in bytes, so it is 30 or 60, depending on the format.
                QCOMPARE(part.size(), QSize(10 * bytesPerPixel(format), 10));
                if (park)
                    part.store();
                // Changes 12 bytes from pixel 45 of row 35, which is inside the saved area. That
                // is four pixels with 8 bits per channel, or two with 16.
                std::fill_n(image.scanLine(35) + 45 * bytesPerPixel(format), 12, uchar(200));
                image.swap(QPoint(40, 30), part, format);
                QCOMPARE(bytesOf(image), bytesOf(before));
                // The first swap has brought the old area back and kept the changed one, so this
                // one restores the change.
                image.swap(QPoint(40, 30), part, format);
                QCOMPARE(image.constScanLine(35)[45 * bytesPerPixel(format)], uchar(200));
            }
        }
    }

    void shootingDataAsPeopleReadIt_data()
    {
        QTest::addColumn<double>("time");
        QTest::addColumn<int>("numerator");
        QTest::addColumn<int>("denominator");
        QTest::addColumn<QString>("shutter");
        QTest::addColumn<QString>("bias");
        // The bias is reduced: -4 / 6 becomes -2/3, and in the next row 4 / 3 becomes the mixed
        // number 1 1/3.
        QTest::newRow("fraction") << 1 / 60.0 << -4 << 6 << "1/60 sec" << "-2/3 EV";
        QTest::newRow("mixed") << 2.5 << 4 << 3 << "2.5 sec" << "1 1/3 EV";
        QTest::newRow("whole") << 1.0 << 6 << 3 << "1 sec" << "2 EV";
        QTest::newRow("whole steps") << 1 / 3.0 << -4 << 2 << "1/3 sec" << "-2 EV";
        // A denominator of 0 means that no bias is known. It must not lead to a division, and
        // hasExposure stays false.
        QTest::newRow("nothing") << 0.0 << 0 << 0 << "0" << "0 EV";
    }
    void shootingDataAsPeopleReadIt()
    {
        QFETCH(double, time);
        QFETCH(int, numerator);
        QFETCH(int, denominator);
        MetaData data;
        data.exposureTime = time;
        data.exposureBiasNumerator = numerator;
        data.exposureBiasDenominator = denominator;
        HDRBaseImageAttributes attributes;
        attributes.setMetaData(data);
        QTEST(attributes.exif.shutterSpeed, "shutter");
        QTEST(attributes.exif.exposure, "bias");
        QCOMPARE(attributes.hasExposure, denominator != 0);
    }
};
GLINTMARK_TEST(HDRImageTest)
#include "HDRImageTest.moc"
