/*
 * Runs warnImage on a row of four pixels and compares the colours it leaves in place of clipped
 * ones.
 */
#include "spare/pictures/ClippingWarning.h"
#include "support/TestMain.h"

#include <QImage>

class ClippingWarningTest : public QObject
{
    Q_OBJECT

private slots:
    void marksClippedPixels()
    {
        QImage image(4, 1, QImage::Format_RGB32);
        const QRgb before[] = {qRgb(255, 255, 255), qRgb(0, 0, 0), qRgb(255, 100, 0), qRgb(10, 20, 30)};
        // White turns dark red and black dark blue. If just some channels are clipped, these swap
        // 0 and 255, while 100 stays.
        const QRgb after[] = {qRgb(128, 0, 0), qRgb(0, 0, 128), qRgb(0, 100, 255), qRgb(10, 20, 30)};
        for (int x = 0; x < 4; ++x)
            image.setPixel(x, 0, before[x]);
        warnImage(image);
        for (int x = 0; x < 4; ++x)
            QCOMPARE(image.pixel(x, 0), after[x]);
    }
};
GLINTMARK_TEST(ClippingWarningTest)
#include "ClippingWarningTest.moc"
