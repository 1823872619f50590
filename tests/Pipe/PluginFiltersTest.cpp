#include "Pipe/FilterBench.h"

#include "Pipe/plugins/PipePlugins.h"
#include "Pipe/plugins/PluginPipeFilter.h"
#include "Pipe/plugins/PluginPipeSettingsImpl.h"
#include "core/plugins/PluginData_0.h"
#include "core/plugins/PluginFilter_0.h"
#include "core/plugins/PluginLayerFilter_0.h"

namespace {

/// Returns the red value of the last pixel in a small picture of the photo.
class LastRed : public PluginData_0
{
public:
    QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &pipe) const override { return {lastTile(pipe)}; }
    int run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &pipe) override
    {
        if (runs++ == 0)
            return RunAgain;
        const QSize size = pipe.size(0, -1);
        PluginTile_0 &tile = *lastTile(pipe);
        red = tile.image()->scanLine16(size.height() - 1 - tile.y())[size.width() - 1 - tile.x()];
        return fails ? 0 : int(Done);
    }
    bool requiresDisk() const override { return false; }
    QString filterName() const override { return QStringLiteral("Painted"); }

    std::atomic<int> runs{0}, red{0};
    std::atomic<bool> fails{false};

private:
    static PluginTile_0 *lastTile(const PluginPipeSettings_0 &pipe)
    {
        const QSize size = pipe.size(0, -1);
        return pipe.tileAtXY(size.width() - 1, size.height() - 1, 0, -1);
    }
};

/// Swaps rows and columns, so it reads tiles of the whole photo. The blue channel shows the value of LastRed.
class Layer : public PluginFilter_0
{
public:
    QString name() override { return QStringLiteral("Layer"); }
    bool needsToRun(const PluginImageSettings_0 &, const PluginPipeSettings_0 &pipe) override
    {
        if (pipe.tileAt(0, 0, 0, -1) || pipe.dependency(QStringLiteral("Test:red")) || pipe.size(0, -1) != QSize(0, 0))
            knowsTooMuch = true;
        return true;
    }
    bool isLargeRadius(const PluginImageSettings_0 &, const PluginPipeSettings_0 &) override { return true; }
    QSize size(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const QSize &input) override { return input.transposed(); }
    QTransform transform(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const QSize &) override { return {0, 1, 1, 0, 0, 0}; }
    QList<PluginDependency *> prerequisites(const PluginImageSettings_0 &, const PluginPipeSettings_0 &pipe, PluginTile_0 &tile) override
    {
        const QRect needed(QPoint(tile.y(), tile.x()), tile.activeSize().transposed());
        return pipe.tilesIn(needed, 0, -1) + QList<PluginDependency *>{pipe.dependency(QStringLiteral("Test:red"))};
    }
    void run(const PluginImageSettings_0 &, const PluginPipeSettings_0 &pipe, PluginTile_0 &tile) override
    {
        if (forgets.exchange(false) && pipe.tileAt(77, 0, 0, -1)) // a tile that it hasn't requested
            knowsTooMuch = true;
        PluginImage_0 &image = *tile.image();
        const int red = static_cast<LastRed *>(pipe.dependency(QStringLiteral("Test:red")))->red;
        for (int y = 0; y < tile.activeSize().height(); ++y) {
            for (int x = 0; x < tile.activeSize().width(); ++x) {
                PluginTile_0 &from = *pipe.tileAtXY(tile.y() + y, tile.x() + x, 0, -1);
                const ushort *const pixel = from.image()->scanLine16(tile.x() + x - from.y()) + tile.y() + y - from.x();
                ushort *const to = image.scanLine16(y) + x;
                to[0] = pixel[0];
                to[image.planeWords()] = pixel[from.image()->planeWords()];
                to[2 * image.planeWords()] = ushort(red);
            }
        }
    }

    std::atomic<bool> knowsTooMuch{false}, forgets{true};
};

/// Makes each layer half as bright.
class Dimmer : public PluginLayerFilter_0
{
public:
    QString name() override { return QStringLiteral("Dimmer"); }
    bool needsToRunLayer(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, const PluginOptionList_0 &) override { return true; }
    void runLayer(const PluginImageSettings_0 &, const PluginPipeSettings_0 &, PluginTile_0 &tile, const PluginOptionList_0 &, int layer) override
    {
        PluginImage_0 &image = layer ? *tile.tmpImage() : *tile.image();
        std::for_each_n(image.data16(), image.planeWords() * image.numChannels(), [](ushort &sample) { sample /= 2; });
        if (layer && blendsItself)
            tile.setNeedsBlending(false);
    }
    std::atomic<bool> blendsItself{false};
};

struct Installed : PipePlugins
{
    Installed() { installed = this; }
    ~Installed() override { installed = nullptr; }
    void addFilters(ImagePipeline &) override {}
    PluginData_0 *makeData(const QString &name) override { return name == QLatin1String("Test:red") ? &data : nullptr; }
    LastRed data;
};

}

/// Plug-in filters that read the whole photo, and need data computed from it.
class PluginFiltersTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        TileSize::s_width = 12;
        TileSize::s_height = 16;
        m_room = std::make_unique<FilterRoom>();
    }
    void cleanupTestCase() { m_room.reset(); }

    void readsTilesAndDataFromEverywhere()
    {
        Installed plugins;
        Layer filter;
        std::atomic<int> slope = 1000;
        Bench bench(new PluginPipeFilter(filter), raw, [&](int x, int y) { return Color{slope * x, 700 * y, 5}; }, {50, 38});
        bench.showSettings();
        const AssetPtr<TileStack> small(new TileStack(bench.pipeline, nullptr, bench.version, 4, true));
        bench.version->setTileStack(0, bench.stack.get());
        bench.version->setTileStack(4, small.get());
        const auto isRight = [&] {
            const Picture picture(*bench.stack);
            bool right = !picture.error && picture.size == QSize(38, 50);
            for (int y = 0; y < picture.size.height(); ++y)
                for (int x = 0; x < picture.size.width(); ++x) // the small picture has 3 x 2 pixels
                    right = right && picture.at(x, y, 0) == slope * y && picture.at(x, y, 1) == 700 * x && picture.at(x, y, 2) == 2 * slope;
            return right;
        };
        // Reading a tile that wasn't requested is treated like outdated settings.
        QCOMPARE(Picture(*bench.stack).error, int(TaskError::Outdated));
        QVERIFY(isRight());
        QVERIFY(!filter.knowsTooMuch);

        const PluginPipeSettings_0 &pipe = *bench.stack->pipeSettings.proxy();
        QString told;
        QDebug(&told).nospace() << pipe.fileType() << ' ' << pipe.mip() << ' ' << pipe.crop() << ' ' << pipe.tileSize() << ' ' << pipe.tilePad() << ' ' << pipe.paddedWidth()
                                << ' ' << pipe.paddedHeight() << ' ' << pipe.size(0, -1) << pipe.size(1, 0) << pipe.size(1, 4) << pipe.size(2, 0) << pipe.size(0, 5) << ' '
                                << pipe.transform(1, -1).map(QPoint(3, 7)) << pipe.transform(0, -1).map(QPoint(3, 7));
        QCOMPARE(told, "2 0 1 QSize(12, 16) 4 20 24 QSize(50, 38)QSize(38, 50)QSize(2, 3)QSize(0, 0)QSize(0, 0) QPoint(7,3)QPoint(3,7)");
        QVERIFY(!pipe.tileAt(0, 0, 2, -1) && !pipe.tileAtXY(0, 0, -1, -1) && pipe.tilesIn({0, 0, 9, 9}, 0, 5).isEmpty() && !pipe.dependency(QStringLiteral("Test:other")));

        slope = 600;
        bench.version->change(bench.settings(), 0);
        QVERIFY(isRight()); // the data is updated, too
        plugins.data.fails = true;
        bench.version->change(bench.settings(), 0);
        QVERIFY(Picture(*bench.stack).error != 0);
    }

    void layersBeginWithThePicture()
    {
        Dimmer filter;
        Bench bench(new PluginPipeLayerFilter(filter), jpeg, plain({40000, 20000, 8000}));
        QVERIFY(isNear(bench.colorAt(5, 5), {20000, 10000, 4000}, 1));
        const auto twoLayers = settingsWith([](Settings &all) {
            SettingsLayer layer(OptionList(true), 1, 1);
            layer.options->set(Options::layerOpacity, 0.5);
            layer.setEnabled(true);
            all.addLayer(layer);
        });
        bench.version->change(twoLayers, 0);
        QVERIFY(isNear(bench.colorAt(5, 5), {15000, 7500, 3000}, 1));
        filter.blendsItself = true;
        bench.version->change(twoLayers, 0);
        QVERIFY(isNear(bench.colorAt(5, 5), {20000, 10000, 4000}, 1));
    }

private:
    std::unique_ptr<FilterRoom> m_room;
};

GLINTMARK_TEST(PluginFiltersTest)
#include "PluginFiltersTest.moc"
