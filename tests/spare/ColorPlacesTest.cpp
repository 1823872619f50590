/*
 * Compares colour conversions with known values: the chromaticity of daylight at 6504 K, and XYZ
 * from 16-bit values of an extended range.
 */
#include "spare/pictures/ColorPlaces.h"
#include "support/TestMain.h"

#include <cmath>

class ColorPlacesTest : public QObject
{
    Q_OBJECT

private slots:
    void daylight()
    {
        double x, y, u, v;
        calcXYFromTemp(6504, x, y);
        QVERIFY(std::abs(x - 0.3127) < 5e-4 && std::abs(y - 0.3291) < 5e-4);
        calcUVFromTemp(6504, u, v);
        // These follow from x and y above: u = 4x / (12y - 2x + 3) = 1.2508 / 6.3238.
        QVERIFY(std::abs(u - 0.1978) < 5e-4 && std::abs(v - 0.3122) < 5e-4);
        // A temperature of 0 must not lead to a division by zero.
        calcXYFromTemp(0, x, y);
        QVERIFY(std::isfinite(x));
    }

    void extendedRange()
    {
        constexpr unsigned short black[3] = {}, white[] = {35747, 35747, 35747}, brightest[] = {0, 0, 65535};
        double xyz[3];
        erimmi2XYZd(black, xyz);
        QCOMPARE(xyz[0] + xyz[1] + xyz[2], 0.0);
        erimmi2XYZd(white, xyz);
        QVERIFY(std::abs(xyz[0] - 0.9642) < 1e-3 && std::abs(xyz[1] - 1) < 1e-3 && std::abs(xyz[2] - 0.8252) < 1e-3);
        erimmi2XYZd(brightest, xyz);
        // Z depends on blue alone here, and the highest value stands for 10^2.5, about 316 times
        // white.
        QVERIFY(std::abs(xyz[2] - 0.82521 * std::pow(10, 2.5)) < 1e-6);
    }
};
GLINTMARK_TEST(ColorPlacesTest)
#include "ColorPlacesTest.moc"
