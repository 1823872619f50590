/*
 * Four threads read and purge tiles of one photo at three mips while the main thread keeps
 * changing its settings. Each edit is also recorded in one option list, which a second, so far
 * unedited photo with the same pixels receives in a single step at the end. Both photos must then
 * match sample for sample, so a tile left over from older settings shows up as a difference.
 */
#include "Asset/PhotoCatalog.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Pipe/Pictures.h"

#include <QElapsedTimer>
#include <QImage>

#include <random>

/// Reads a photo of a catalog in several sizes through the real pipeline,
/// while it is edited and its pictures are purged.
class EditingStormTest : public QObject
{
    Q_OBJECT

    static AssetPtr<VersionAsset> versionOf(PhotoCatalog &photos, const QString &name)
    {
        // Each name gets the same pixels, which the final comparison relies on. The channels stay
        // between 30 and 164, away from black and white.
        QImage picture(500, 400, QImage::Format_RGB32);
        for (int y = 0; y < picture.height(); ++y)
            for (int x = 0; x < picture.width(); ++x)
                picture.setPixel(x, y, qRgb(40 + x / 4, 30 + y / 3, 60 + (x + y) % 90));
        picture.save(photos.file(name), "JPG", 95);
        return photos.readPhoto(name);
    }

    /// Changes one option. Some belong to steps before the one that analyses the picture, some to later ones.
    static void editOne(std::mt19937 &random, OptionList &options)
    {
        // Draws 5 to 7 fall through to the default, so kelvin is changed in three of eight edits.
        // Exposure runs from -1 to 0.9: a draw of 5 gives 5 / 10.0 - 1 = -0.5.
        switch (random() % 8) {
        case 0: options.set(Options::autolevel, random() % 4 != 0); break;
        case 1: options.set(Options::exposureval, random() % 20 / 10.0 - 1); break;
        case 2: options.set(Options::cont, int(random() % 3) * 20); break;
        case 3: options.set(Options::curveson, random() % 2 != 0); break;
        case 4: options.set(Options::pcenabled, random() % 4 != 0); break;
        default: options.set(Options::kelvin, 4000 + int(random() % 3000));
        }
    }

    static void apply(const AssetPtr<VersionAsset> &version, const OptionList &options)
    {
        Settings change(true);
        change.mainLayer()->options = options;
        version->settingsAsset()->changeSettings(&change);
        // The storm loop never returns to an event loop, so events posted to this thread are
        // delivered here.
        QCoreApplication::processEvents();
    }

private slots:
    void theLastPictureShowsTheLastSettings();
};

void EditingStormTest::theLastPictureShowsTheLastSettings()
{
    TileSize::s_width = TileSize::s_height = 64;
    TileSize::s_pad = 4;
    // An unset variable reads as 0, which the maximum raises to two seconds.
    const int seconds = std::max(qEnvironmentVariableIntValue("GLINTMARK_STORM_SECONDS"), 2);
    static constexpr int mips[] = {0, 1, 4};
    PhotoCatalog photos;
    const AssetPtr<VersionAsset> version = versionOf(photos, "edited.jpg"), calm = versionOf(photos, "calm.jpg");
    OptionList all(true);
    all.set(Options::whitetype, 6);
    all.set(Options::whiteauto, true);
    all.set(Options::autolevel, true);
    all.set(Options::pcenabled, true);
    apply(version, all);
    // The other sizes only exist while they are read
    const AssetPtr<TileStack> shown = version->tileStack(1);

    std::atomic<bool> end{false};
    std::atomic<int> failed{0};
    std::vector<std::thread> readers;
    for (int i = 0; i < 4; ++i) {
        readers.emplace_back([&, i] {
            // Each reader has its own generator, seeded with its index, so none is shared between
            // threads.
            for (std::mt19937 random(i); !end;) {
                const AssetPtr<TileStack> stack = version->tileStack(mips[random() % std::size(mips)]);
                const AssetPtr<StackTile> tile = stack->tileAtXY(int(random() % stack->size().width()), int(random() % stack->size().height()));
                AutoUser user;
                // An edit can overtake a read, so Outdated is expected here. Other errors are
                // stored and checked after the threads have ended.
                if (const int error = tile->waitBlock(user); error && error != TaskError::Outdated)
                    failed = error;
                if (random() % 8 == 0)
                    stack->purgeTiles(int(random() % stack->pipeline().count));
            }
        });
    }
    std::mt19937 random(std::random_device{}());
    QElapsedTimer time;
    for (time.start(); time.elapsed() < seconds * 1000;) {
        OptionList options(true);
        // The generator is copied before editOne advances it, so both calls draw the same numbers
        // and make the same change. If they draw case 2 and then 1, both lists get a cont of 20.
        std::mt19937 same = random;
        editOne(random, options);
        editOne(same, all);
        apply(version, options);
        // The limit is drawn too: about three in four pauses stay below 2 ms, the others below 30
        // ms, so edits come both in bursts and with gaps.
        std::this_thread::sleep_for(std::chrono::microseconds(random() % (random() % 4 ? 2000 : 30000)));
    }
    // The readers use this function's locals, so they must be joined before any check can return
    // early.
    end = true;
    for (std::thread &reader : readers)
        reader.join();
    QCOMPARE(failed.load(), 0);

    // The calm photo wasn't read during the storm, so its pictures come from the final settings
    // alone.
    apply(calm, all);
    for (const int mip : mips) {
        const Picture seen(*version->tileStack(mip)), expected(*calm->tileStack(mip));
        QCOMPARE(seen.error, 0);
        QCOMPARE(expected.error, 0);
        QVERIFY2(seen.samples == expected.samples, qPrintable(QString::number(mip)));
    }
}

GLINTMARK_TEST(EditingStormTest)
#include "EditingStormTest.moc"
