/*
 * Builds a mosaic with one sharp edge and checks that CDirectionalDemosaic brings it back exactly,
 * without blur or coloured fringes, for all positions of red and both directions of the edge.
 */
#include "Pipe/Pictures.h"
#include "Pipe/raw/Mosaic.h"
#include "core/image/BImage.h"
#include "spare/raw/CDirectionalDemosaic.h"
#include "support/TestMain.h"

class DirectionalDemosaicTest : public QObject
{
    Q_OBJECT

private slots:
    void edgesAreSharpInAllPhases()
    {
        // Bits 0 and 1 give the column and row of the first red cell, bit 2 the direction: phase 6
        // is red at (0, 1) with an upright edge.
        for (int phase = 0; phase < 8; ++phase) {
            const int redX = phase & 1, redY = phase >> 1 & 1;
            const bool upright = phase & 4;
            BImage mosaic(1, 64, 64, 1, 2, true, mosaicPad(4)), rgb(1, 64, 64, 3, 2, true, 4);
            // As 33 is odd, the edge runs through the middle of a 2x2 cell.
            const auto inTile = [&](int x, int y) { return (upright ? x : y) < 33 ? 1000 : 9000; };
            for (int y = -mosaic.pad; y < 64 + mosaic.pad; ++y)
                for (int x = -mosaic.pad; x < 64 + mosaic.pad; ++x)
                    mosaic.origin16[y * (mosaic.rowBytes / 2) + x] = quint16(inTile(x, y));
            CDirectionalDemosaic(mosaic, {redX, redY}).writeTo(rgb);
            for (int y = 0; y < 64; ++y)
                for (int x = 0; x < 64; ++x)
                    for (int c = 0; c < 3; ++c)
                        QCOMPARE(int(Picture::sampleOf(rgb, x, y, c)), inTile(x, y));
        }
    }
};
GLINTMARK_TEST(DirectionalDemosaicTest)
#include "DirectionalDemosaicTest.moc"
