/*
 * Tests images that are computed in tiles, from the division into a grid to the release of all
 * memory. The source is a picture whose samples follow from their coordinates, so that each test
 * can calculate what a tile, a resampled copy or a warped tile must contain. Its atomic counters
 * are written by the workers and show how often tiles were computed and how many existed at once.
 * The tests share one task room with a small memory budget, which must exist before the first
 * image and outlive the last one.
 */
#include "tasks/TaskRoom.h"
#include "support/TestMain.h"

#include "core/image/BImage.h"
#include "core/image/BImagePool.h"
#include "spare/tiles/BImageTileAsset.h"
#include "spare/tiles/BTiledImageAsset.h"
#include "spare/tiles/TileProcessingRect.h"
#include "tasks/allocators/AnonAllocator.h"

#include <numbers>

namespace {

// Row and plane distances are in bytes and are halved because a sample has 16 bits. Negative
// coordinates are valid down to the width of the border, because the origin is the first pixel
// inside it.
quint16 *pixelOf(BImage &image, int x, int y, int plane)
{
    return image.origin16 + y * qsizetype(image.rowBytes / 2) + plane * (image.planeBytes / 2) + x;
}

/// A picture whose samples contain their position.
class NumberedImage : public BTiledImageAsset
{
public:
    NumberedImage(int width, int height) : BTiledImageAsset(nullptr) { newImage(width, height, 3, 2, true, 256, 4); }

    // Large sums wrap at 65536. For (259, 261) in plane 1, 1813 + 263349 + 20011 = 285173 becomes
    // 23029.
    static quint16 value(int x, int y, int plane) { return quint16(x * 7 + y * 1009 + plane * 20011); }

    QString caption() override { return QStringLiteral("Numbers"); }
    bool valid() override { return true; }
    TMReturnStatus run() override
    {
        waitList()->lock();
        return {1, waitList()};
    }
    // Fills the tile and a border of 4 pixels around it. The values depend on the position in the
    // whole image, so the border repeats what the neighbouring tiles contain.
    TMReturnStatus runTile(BaseTileAsset *tile) override
    {
        ++runs;
        AutoUser user;
        user.use(tile);
        BImage *image = static_cast<BImageTileAsset *>(tile)->image();
        for (int plane = 0; plane < 3; ++plane)
            for (int y = -4; y < tile->height + 4; ++y)
                for (int x = -4; x < tile->width + 4; ++x)
                    *pixelOf(*image, x, y, plane) = value(tile->x + x, tile->y + y, plane);
        const int living = ++made - purged;
        int most = mostAtOnce;
        // Raises the maximum without a lock. If another worker changes it first, the failed
        // exchange loads the new value into `most`, and the loop ends as soon as that is large
        // enough.
        while (living > most && !mostAtOnce.compare_exchange_weak(most, living)) { }
        tile->touch();
        return finish(tile, 0);
    }
    void tilePurged() override { ++purged; }

    std::atomic<int> runs{0}, made{0}, purged{0}, mostAtOnce{0};
};

// Computes the tile if necessary. The pixels may be used only as long as `user` holds the tile, so
// the caller provides it. Returns null if the wait fails.
BImage *waitFor(const AssetPtr<BaseTileAsset> &tile, AutoUser &user)
{
    return tile->waitBlock(user) == 0 ? static_cast<BImageTileAsset *>(tile.get())->image() : nullptr;
}

}

class TiledImageTest : public QObject
{
    Q_OBJECT
    std::unique_ptr<TaskRoom> m_room;

    static int tilesAlive()
    {
        Sweeper::instance()->flush();
        return dynamic_cast<AnonAllocator *>(BaseTiledImageAsset::s_tileAllocator)->count();
    }

private slots:
    void initTestCase()
    {
        qputenv("OXRMEMORY", "0.4"); // a small memory budget, which is quickly used up
        m_room = std::make_unique<TaskRoom>();
    }
    void cleanupTestCase()
    {
        // The room goes first, so that the variable is set during its whole life.
        m_room.reset();
        qunsetenv("OXRMEMORY");
    }

    void grid()
    {
        const AssetPtr<NumberedImage> image(new NumberedImage(600, 300));
        // 600 x 300 pixels make 3 columns and 2 rows. The corners, which belong to the rectangle,
        // lie on both sides of 256 in each direction, so it touches tiles 0, 1, 3 and 4.
        const auto tiles = image->tilesIn(QRect(QPoint(250, 250), QPoint(260, 260)));
        QCOMPARE(tiles.size(), 4);
        QVERIFY(tiles[0] == image->tileAt(0) && tiles[1] == image->tileAt(1) && tiles[2] == image->tileAt(3) && tiles[3] == image->tileAt(4));
        const auto corner = image->tileAt(5);
        // Tile 5 is in column 2 and row 1. It is cut off at the edge of the image: 600 - 512 = 88
        // and 300 - 256 = 44. Its buffer still has the full size, as the last check shows.
        QVERIFY(corner->x == 512 && corner->y == 256 && corner->width == 88 && corner->height == 44);
        QCOMPARE(corner->caption(), QStringLiteral("Numbers (tile @ 512, 256)"));
        // The search goes by the full grid. A rectangle from y = 300 is below the image but still
        // in the second row, which would reach to 511. One from 512 is outside.
        QVERIFY(image->tilesIn(QRect(0, 300, 600, 300)).size() == 3 && image->tilesIn(QRect(0, 512, 600, 300)).isEmpty());
        QVERIFY(!image->tileAt(6) && !image->tileAt(-1));
        QVERIFY(!image->setSize(5, 5) && !image->setSourceImage(BaseAssetPtr()));
        QVERIFY(static_cast<BImageTileAsset *>(corner.get())->image()->isFormat(1, 256, 256, 3, 2, true, 4));
    }

    void tilesComeBackOnDemand()
    {
        const AssetPtr<NumberedImage> image(new NumberedImage(600, 300));
        {
            AutoUser user;
            QCOMPARE(*pixelOf(*waitFor(image->tileAt(4), user), 3, 5, 1), NumberedImage::value(259, 261, 1));
        }
        // A tile without references is deleted. The next one is purged while it is referenced.
        QTRY_COMPARE(tilesAlive(), 0);
        const auto tile = image->tileAt(4);
        QVERIFY(!tile->valid());
        for (int round = 0; round < 2; ++round) {
            AutoUser user;
            QCOMPARE(*pixelOf(*waitFor(tile, user), 3, 5, 1), NumberedImage::value(259, 261, 1));
            user.clear();
            QTRY_COMPARE(tile->uses(), 0); // the worker releases the tile a moment later
            QVERIFY(tile->doPurge() && !tile->valid());
        }
        // One run for the deleted tile, and one for each round, because a purged tile has to be
        // computed again.
        QCOMPARE(image->runs.load(), 3);
    }

    void resamplesWithoutSeams_data()
    {
        QTest::addColumn<QSize>("size");
        QTest::newRow("copy") << QSize(700, 600);
        QTest::newRow("reduced") << QSize(433, 371);
        QTest::newRow("enlarged") << QSize(900, 700);
    }
    void resamplesWithoutSeams()
    {
        QFETCH(QSize, size);
        const AssetPtr<NumberedImage> source(new NumberedImage(700, 600));
        const AssetPtr<BSimpleImageAsset> copy(new BSimpleImageAsset(nullptr));
        QVERIFY(copy->setSourceImage(ImageAssetPtr(source.get())) && copy->setSize(size.width(), size.height()));
        QVERIFY(copy->allocate());
        QCOMPARE(copy->format().sourceRect, QRect(0, 0, 700, 600));
        AutoUser imageUser;
        QCOMPARE(copy->waitBlock(imageUser), 0);
        QVERIFY(copy->valid());
        for (const auto &tile : copy->tilesIn(QRect(QPoint(), size))) {
            AutoUser user;
            BImage *pixels = waitFor(tile, user);
            QVERIFY(pixels);
            for (int y = -4; y < tile->height + 4; y += 3)
                for (int x = -4; x < tile->width + 4; x += 3) {
                    const int imageX = tile->x + x, imageY = tile->y + y;
                    // At the outer edge of the picture, the border has no counterpart in the
                    // source.
                    if (!QRect(QPoint(), size).contains(imageX, imageY))
                        continue;
                    // Takes the nearest source pixel to the upper left without mixing. With a
                    // width of 433, x = 100 comes from 100 * 700 / 433 = 161. Border pixels must
                    // follow the same formula as the neighbouring tile, otherwise a seam would
                    // appear.
                    QCOMPARE(*pixelOf(*pixels, x, y, 2), NumberedImage::value(imageX * 700 / size.width(), imageY * 600 / size.height(), 2));
                }
        }
    }

    void warps()
    {
        const AssetPtr<NumberedImage> source(new NumberedImage(520, 520));
        const AssetPtr<BSimpleImageAsset> turned(new BSimpleImageAsset(nullptr));
        turned->setSourceImage(ImageAssetPtr(source.get()));
        AutoUser user;
        QCOMPARE(turned->waitBlock(user), 0);
        const AssetPtr<BImageTileAsset> tile(turned->tileAt(0));
        user.use(tile);
        tile->radialWarp({0, 0, 0, {1, 1, 1}}, 1, float(std::numbers::pi / 2));
        // The centre is at (260, 260). The pixels above it come from its left.
        const int found = *pixelOf(*tile->image(), 250, 100, 0);
        // The pixel is 10 left of the centre and 160 above it. After a quarter turn, its source is
        // 160 left and 10 below, at (100, 270). The tolerance allows for one pixel in both
        // directions, and the value of 10986 is far enough from the wrap at 65536.
        const int wanted = NumberedImage::value(260 + 100 - 260, 260 - 250 + 260, 0);
        QVERIFY(std::abs(found - wanted) <= 1009 + 7);
    }

    void theBudgetHolds()
    {
        const int limit = dynamic_cast<AnonAllocator *>(BaseTiledImageAsset::s_tileAllocator)->limit();
        QVERIFY(limit > 100);
        // At least ten times as many tiles as the budget allows. A limit of 120 gives 21 rows and
        // 1260 tiles.
        const int columns = 60, rows = limit * 10 / columns + 1;
        const AssetPtr<NumberedImage> image(new NumberedImage(columns * 256, rows * 256));
        QTRY_COMPARE(tilesAlive(), 0);
        // These references prevent the tiles from being deleted, so only purging can keep their
        // number down.
        QList<AssetPtr<BaseTileAsset>> tiles;
        for (int i = 0; i < columns * rows; ++i)
            tiles.append(image->tileAt(i));
        size_t mostBlocks = 0;
        for (const auto &tile : tiles)
            tile->validate();
        while (image->runs < tiles.size()) {
            mostBlocks = std::max(mostBlocks, BImagePool::instance()->blocksInUse());
            QTest::qWait(1);
        }
        qInfo() << "limit" << limit << "tiles at once" << image->mostAtOnce.load() << "blocks" << mostBlocks;
        QVERIFY(image->mostAtOnce <= limit * 1.1);
        QVERIFY(mostBlocks * 2 <= limit * 1.1 + 2); // a block contains two such tiles
    }

    void nothingIsLeft()
    {
        // Qt Test runs the slots in the order of their declaration, so this finds what the tests
        // above have left behind.
        QTRY_COMPARE(tilesAlive(), 0);
        QTRY_COMPARE(dynamic_cast<AnonAllocator *>(BaseTiledImageAsset::s_allocator)->count(), 0);
        QCOMPARE(BImagePool::instance()->blocksInUse(), size_t(0));
    }

    void processingRect()
    {
        const AssetPtr<NumberedImage> image(new NumberedImage(600, 600));
        // The list also contains a null pointer and a whole image, which the rectangle must skip.
        // Therefore tile 0 is at index 2.
        QList<BaseAssetPtr> tiles{BaseAssetPtr(), image};
        for (const int index : {0, 1, 3, 4})
            tiles.append(image->tileAt(index));
        const TileRect<BaseTileAsset> rect(tiles, QSize(256, 256), 4);
        QCOMPARE(rect.bounds, QRect(0, 0, 512, 512));
        QVERIFY(rect.tileAtXY(300, 10) == tiles[3] && !rect.tileAtXY(600, 10));
        // Positions up to 4 pixels outside belong to the border of the nearest tile. -300 is
        // beyond it.
        QVERIFY(rect.tileAtXY(-3, 10) == tiles[2] && rect.tileAtXY(10, -3) == tiles[2] && !rect.tileAtXY(10, -300));
        // Nothing else here uses the tile, so this one use belongs to `rect`.
        QCOMPARE(tiles[2]->uses(), 1);
        QVERIFY(TileRect<BaseTileAsset>(QList<BaseAssetPtr>(), QSize(256, 256), 4).bounds.isEmpty());
    }
};
GLINTMARK_TEST(TiledImageTest)
#include "TiledImageTest.moc"
