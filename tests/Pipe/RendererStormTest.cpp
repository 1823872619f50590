#include "Pipe/Pictures.h"
#include "options/Tables.h"
#include "support/TestMain.h"

#include "Pipe/sources/MipFilter.h"
#include "Pipe/sources/RenderedSourceFilter.h"
#include "tasks/allocators/AnonAllocator.h"
#include "tasks/scheduler/TMRequestor.h"

#include <QElapsedTimer>

#include <random>

/// Many threads read one JPEG at two sizes, while its pictures are purged and the settings change.
class RendererStormTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase() { buildOptionTables(); }
    void aFileIsReadWhileItsPicturesGo();
};

void RendererStormTest::aFileIsReadWhileItsPicturesGo()
{
    TileSize::s_width = TileSize::s_height = 64;
    const int seconds = std::max(qEnvironmentVariableIntValue("GLINTMARK_STORM_SECONDS"), 2);
    TaskRoom room(6);
    BImage drawn(1, 600, 500, 3, 1, false, 0);
    for (int y = 0; y < drawn.height; ++y)
        for (int x = 0; x < drawn.width * 3; ++x)
            drawn.origin8[y * drawn.rowBytes + x] = quint8((x / 3 * 5 + y * 3) % 200 + x % 3 * 20);
    OwnPipe pipe{new JpegSrcFilter, new MipFilter};
    std::atomic<int> wrong{0}, good{0};
    {
        const AssetPtr<TestVersion> version = jpegVersion(drawn, pipe);
        const AssetPtr<TileStack> full = version->tileStack(0), small = jpegStack(version, pipe, 1);
        const Picture expected[] = {Picture(*full), Picture(*small)};
        QCOMPARE(expected[0].error + expected[1].error, 0);

        std::atomic<bool> end{false};
        std::vector<std::thread> readers;
        for (int i = 0; i < 6; ++i) {
            readers.emplace_back([&, i] {
                std::mt19937 random(i);
                while (!end) {
                    const int mip = int(random() % 2);
                    TileStack &stack = mip ? *small : *full;
                    const int x = int(random() % unsigned(600 >> mip)), y = int(random() % unsigned(500 >> mip));
                    const AssetPtr<StackTile> tile = stack.tileAtXY(x, y);
                    AutoUser user;
                    const int error = tile->waitBlock(user);
                    const std::shared_ptr<BImage> image = tile->image();
                    if (error && error != TaskError::Outdated)
                        ++wrong;
                    else if (!error && image && Picture::sampleOf(*image, x - tile->x, y - tile->y, 1) != expected[mip].at(x, y, 1))
                        ++wrong;
                    else
                        ++good;
                }
            });
        }
        std::mt19937 random(99);
        for (QElapsedTimer time; !time.isValid() || time.elapsed() < seconds * 1000;) {
            if (!time.isValid())
                time.start();
            std::this_thread::sleep_for(std::chrono::microseconds(random() % 3000));
            switch (random() % 5) {
            case 0: full->childAsset("JpegRenderer")->doPurge(); break;
            case 4: small->childAsset("JpegRenderer")->doPurge(); break;
            case 1: full->purgeTiles(int(random() % 2)); break;
            case 2: small->versionSettingsChanged(1); break;
            case 3: full->versionSettingsChanged(1); break;
            }
        }
        end = true;
        for (std::thread &reader : readers)
            reader.join();

        // The program ends in the middle of a pass
        full->versionSettingsChanged(0);
        TMRequestor requestor;
        const auto unfinished = full->tilesIn({0, 0, 600, 500});
        for (const AssetPtr<StackTile> &tile : unfinished) {
            requestor.addTask(tile.get(), 0);
            tile->validate();
        }
        std::this_thread::sleep_for(std::chrono::microseconds(random() % 5000));
        room.endAllWork();
    }
    MemoryManager::instance()->dropCaches();
    Sweeper::instance()->flush();
    QCOMPARE(static_cast<AnonAllocator *>(TileStack::s_allocator)->count(), 0);
    QCOMPARE(wrong.load(), 0);
    QVERIFY(good > 100);
}

GLINTMARK_TEST(RendererStormTest)
#include "RendererStormTest.moc"
