#include "cameras/MosaicTiles.h"
#include "core/image/BImage.h"
#include "support/TestMain.h"

#include <cmath>
#include <functional>

namespace {

constexpr XTransPattern xTrans{{{1, 2, 1, 1, 0, 1}, {0, 1, 0, 2, 1, 2}, {1, 2, 1, 1, 0, 1},
                                {1, 0, 1, 1, 2, 1}, {2, 1, 2, 0, 1, 0}, {1, 0, 1, 1, 2, 1}}};

TBufferedPointer<unsigned short> samplesOf(QSize size, const std::function<int(int x, int y)> &sample)
{
    TBufferedPointer<unsigned short> samples;
    samples.allocate(quint64(size.width()) * quint64(size.height()), size.width());
    for (int y = 0; y < size.height(); ++y) {
        for (int x = 0; x < size.width(); ++x) {
            samples.seek(quint64(y) * quint64(size.width()) + quint64(x));
            *samples.current() = quint16(sample(x, y));
        }
    }
    samples.seek(0);
    return samples;
}

int at(const BImage &image, int x, int y, int plane)
{
    return reinterpret_cast<quint16 *>(image.origin8 + y * qsizetype(image.rowBytes) + plane * image.planeBytes)[x];
}

}

class MosaicTilesTest : public QObject
{
    Q_OBJECT

    static constexpr QSize raw{101, 83};
    static constexpr QRect picture{7, 4, 90, 74}; // surrounded by masked cells
    static constexpr int pad = 4;

    /// Each colour has a single value in the raw data. True if it also has it everywhere
    /// in the tile, without influence of the border.
    static bool isFlat(const BImage &tile)
    {
        for (int plane = 0; plane < 3; ++plane) {
            for (int y = -pad; y < tile.height + pad; ++y) {
                for (int x = -pad; x < tile.width + pad; ++x) {
                    if (std::abs(at(tile, x, y, plane) - 1000 * (plane + 1)) > 1)
                        return false;
                }
            }
        }
        return true;
    }

private slots:
    void keepsColoursApart()
    {
        BImage tile(1, 32, 32, 3, 2, true, pad);
        for (int grX : {0, 1}) {
            for (int grY : {0, 1}) {
                const auto samples = samplesOf(raw, [&](int x, int y) {
                    const bool redRow = (y & 1) == grY, green = redRow == ((x & 1) == grX);
                    return !picture.contains(x, y) ? 50000 : green ? 2000 : redRow ? 1000 : 3000;
                });
                for (int mip = 1; mip <= 4; ++mip) {
                    for (const QPoint origin : {QPoint(0, 0), QPoint((picture.width() >> mip) - 3, (picture.height() >> mip) - 3)})
                        QVERIFY((MosaicTiles{samples, raw.width(), picture}.binBayer(grX, grY, origin, mip, tile)) && isFlat(tile));
                }
            }
        }
        const auto samples = samplesOf(raw, [&](int x, int y) {
            return picture.contains(x, y) ? 1000 * (1 + xTrans[size_t(y - picture.top()) % 6][size_t(x - picture.left()) % 6]) : 50000;
        });
        const MosaicTiles tiles{samples, raw.width(), picture};
        for (const QPoint origin : {QPoint(0, 0), QPoint(42, 34)})
            QVERIFY(tiles.binXTrans(xTrans, origin, 1, tile) && isFlat(tile));
        for (const QPoint origin : {QPoint(0, 0), QPoint(70, 50)})
            QVERIFY(tiles.demosaicXTrans(xTrans, origin, tile) && isFlat(tile));
    }

    void takesCellsAtTheirPlace()
    {
        const auto samples = samplesOf(raw, [](int x, int y) { return 100 * x + y; });
        BImage tile(1, 8, 8, 3, 2, true, pad);
        // Red is in odd columns and even rows, so in a picture that begins at (8, 4), the first red cell is (9, 4)
        QVERIFY((MosaicTiles{samples, raw.width(), QRect(8, 4, 88, 72)}.binBayer(0, 0, {2, 3}, 2, tile)));
        QCOMPARE(at(tile, 0, 0, 0), 100 * (9 + 2 * 4) + 4 + 3 * 4);
        QCOMPARE(at(tile, 5, 1, 0), 100 * (9 + 7 * 4) + 4 + 4 * 4);
        QCOMPARE(at(tile, 0, 0, 2), 100 * (10 + 2 * 4) + 5 + 3 * 4);
    }

    void slopesStayWhereTheyAre()
    {
        // Each pixel has the brightness at the centre of the cells that it
        // combines, for Bayer mosaics that of one of them.
        const auto samples = samplesOf(raw, [](int x, int y) { return 200 * x + 300 * y; });
        const MosaicTiles tiles{samples, raw.width(), picture};
        BImage tile(1, 14, 9, 3, 2, true, pad);
        const auto isInPlace = [&](QPoint origin, int mip, double cells) {
            int checked = 0;
            for (int y = -pad; y < tile.height + pad; ++y) {
                for (int x = -pad; x < tile.width + pad; ++x) {
                    const double column = (origin.x() + x + 0.5) * (1 << mip) - 0.5, row = (origin.y() + y + 0.5) * (1 << mip) - 0.5;
                    if (column < 3 || row < 3 || column > picture.width() - 4 || row > picture.height() - 4)
                        continue;
                    ++checked;
                    for (int plane = 0; plane < 3; ++plane) {
                        const double off = at(tile, x, y, plane) - 200 * (picture.left() + column) - 300 * (picture.top() + row);
                        if (std::abs(off) > 500 * cells) {
                            qWarning("%d %d of plane %d at mip %d is %f off", x, y, plane, mip, off);
                            return false;
                        }
                    }
                }
            }
            return checked > 10;
        };
        for (int mip = 1; mip <= 3; ++mip) {
            const QPoint last((picture.width() >> mip) - 12, (picture.height() >> mip) - 7);
            for (const QPoint origin : {QPoint(0, 0), QPoint(1, 0), last}) {
                for (const int grX : {0, 1})
                    QVERIFY(tiles.binBayer(grX, 1 - grX, origin, mip, tile) && isInPlace(origin, mip, (1 << mip) / 2 + 1));
                QVERIFY(tiles.binXTrans(xTrans, origin, mip, tile) && isInPlace(origin, mip, 1.5));
            }
        }
        for (const QPoint origin : {QPoint(0, 0), QPoint(30, 20), QPoint(76, 65)})
            QVERIFY(tiles.demosaicXTrans(xTrans, origin, tile) && isInPlace(origin, 0, 1.5));
    }

    void tilesMeetWithoutSeams()
    {
        const auto samples = samplesOf(raw, [](int x, int y) { return 4000 + (x * 7919 + y * 104729 + x * y * 31) % 8000; });
        const MosaicTiles tiles{samples, raw.width(), picture};
        BImage whole(1, picture.width(), picture.height(), 3, 2, true, pad);
        BImage tile(1, 16, 16, 3, 2, true, pad);
        QVERIFY(tiles.demosaicXTrans(xTrans, {0, 0}, whole));
        for (const QPoint origin : {QPoint(16, 32), QPoint(64, 48)}) {
            QVERIFY(tiles.demosaicXTrans(xTrans, origin, tile));
            for (int plane = 0; plane < 3; ++plane) {
                for (int y = -pad; y < 16 + pad; ++y) {
                    for (int x = -pad; x < 16 + pad; ++x)
                        QCOMPARE(at(tile, x, y, plane), at(whole, origin.x() + x, origin.y() + y, plane));
                }
            }
        }
    }

    void refusesWhatDoesNotFit()
    {
        const auto samples = samplesOf({20, 20}, [](int, int) { return 0; });
        BImage tile(1, 8, 8, 3, 2, true, pad);
        QVERIFY(!(MosaicTiles{samples, 20, QRect(0, 0, 20, 21)}.binBayer(1, 0, {0, 0}, 1, tile)));
        QVERIFY(!(MosaicTiles{samples, 20, QRect()}.binBayer(1, 0, {0, 0}, 1, tile)));
        for (const QRect &outside : {QRect(0, 0, 21, 20), QRect(-1, 0, 20, 20), QRect(0, -1, 20, 20), QRect(0, 0, 5, 20), QRect(0, 0, 20, 5)}) {
            QVERIFY(!(MosaicTiles{samples, 20, outside}.binXTrans(xTrans, {0, 0}, 1, tile)));
            QVERIFY(!(MosaicTiles{samples, 20, outside}.demosaicXTrans(xTrans, {0, 0}, tile)));
        }
        QVERIFY(!(MosaicTiles{samples, 20, QRect(0, 0, 20, 20)}.binBayer(1, 0, {0, 0}, 0, tile)));
    }
};

GLINTMARK_TEST(MosaicTilesTest)
#include "MosaicTilesTest.moc"
