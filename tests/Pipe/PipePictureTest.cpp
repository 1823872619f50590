/*
 * Renders whole raw photos through the application's pipeline and checks what must not depend on
 * how the work is divided or reused. The picture has to be identical for different tile sizes, a
 * changed option may run only its own step and later ones, and reused masks must give the same
 * result as new ones. exposed() and photo() supply the settings and the mosaic, and Picture waits
 * for the tiles and gathers their samples. Tile sizes are static and stay set, so each test sets
 * them before it makes a stack.
 */
#include "Pipe/Pictures.h"
#include "Regions/CShapeRegion.h"
#include "Regions/CircularSettingsRegion.h"
#include "color/ColorRoom.h"
#include "options/Tables.h"
#include "support/TestMain.h"

#include "Pipe/Pipe.h"

namespace {

/// Records that a filter runs, and calls it.
class Witness : public PipeFilter
{
public:
    // Keeps references only, so the wrapped filter, the list and the mutex must outlive the
    // witness.
    Witness(const PipeFilter &filter, QStringList &ran, std::mutex &mutex) : m_filter(filter), m_ran(ran), m_mutex(mutex) {}
    // This and the following methods pass the questions on, so that the pipeline plans its steps
    // as it would with the real filter. The name must match too, as the test looks up steps by it.
    QString name() const override { return m_filter.name(); }
    bool needsToRun(const ProcessingSettings &s, const PipeSettings &p) const override { return m_filter.needsToRun(s, p); }
    bool isSlow(const ProcessingSettings &s, const PipeSettings &p) const override { return m_filter.isSlow(s, p); }
    bool isLargeRadius(const ProcessingSettings &s, const PipeSettings &p) const override { return m_filter.isLargeRadius(s, p); }
    bool isPixelSource(const ProcessingSettings &s, const PipeSettings &p) const override { return m_filter.isPixelSource(s, p); }
    bool isTempBuffer(const ProcessingSettings &s, const PipeSettings &p) const override { return m_filter.isTempBuffer(s, p); }
    quint16 whitePoint(const ProcessingSettings &s, const PipeSettings &p) const override { return m_filter.whitePoint(s, p); }
    QSize size(const ProcessingSettings &s, const PipeSettings &p, const QSize &i) const override { return m_filter.size(s, p, i); }
    QTransform transform(const ProcessingSettings &s, const PipeSettings &p, const QSize &i) const override { return m_filter.transform(s, p, i); }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &s, const PipeSettings &p, StackTile &t) const override { return m_filter.prerequisites(s, p, t); }
    void run(const ProcessingSettings &s, const PipeSettings &p, StackTile &t) const override
    {
        {
            // Tiles may run on several threads at once, and they share the list. The lock ends
            // before the filter runs, so that filters don't wait for each other.
            const std::lock_guard lock(m_mutex);
            // A filter runs once per tile, but its name is listed once.
            if (!m_ran.contains(name()))
                m_ran.append(name());
        }
        m_filter.run(s, p, t);
    }

private:
    const PipeFilter &m_filter;
    QStringList &m_ran;
    std::mutex &m_mutex;
};

// With layers, the settings add noise removal, automatic correction, mirroring, rotation, lens
// correction, a crop, retouching and two local layers. These move pixels or look at their
// surroundings, which is where tile borders would show.
std::shared_ptr<const ProcessingSettings> exposed(double exposure, bool withLayers = false)
{
    return settingsWith([=](Settings &settings) {
        OptionList &options = *settings.mainLayer()->options;
        options.set(Options::exposureval, exposure);
        options.set(Options::fillamount, 0.5);
        options.set(Options::lc_enabled, true);
        options.set(Options::lc_radius, 60);
        options.set(Options::lc_strength, 50);
        options.set(Options::sharpenon, true);
        options.set(Options::newsharpen, 120);
        options.set(Options::sat, 30);
        options.set(Options::vignetteon, true);
        options.set(Options::vignetteamt, -0.3);
        if (!withLayers)
            return;
        options.set(Options::PCNOn, true);
        options.set(Options::pcenabled, true);
        options.set(Options::bMirrorOn, true);
        options.set(Options::rotateangle, 4);
        options.set(Options::warpon, true);
        options.set(Options::warpb, -0.05);
        options.set(Options::warpcaon, true);
        options.set(Options::warpcarc, 0.5);
        options.set(Options::cropon, true);
        SettingsLayer retouched(OptionList(false), SettingsLayer::healID);
        for (int id = 0; id < 2; ++id) {
            const auto spot = std::make_shared<CircularCloneRegion>();
            spot->id = spot->position = id;
            // The first spot clones and the second one, 40 pixels below it, heals, so both modes
            // are used.
            spot->setCompositionMode(id ? ICloneRegion::Heal : ICloneRegion::Clone);
            spot->setOffset({-130, 77});
            spot->center = QPoint(500, 250 + 40 * id);
            retouched.addRegion(spot);
        }
        settings.addLayer(retouched);
        // The id also varies the layers: the first darkens around (310, 200) with a feather of 30,
        // the second brightens around (620, 400) with a feather of 60.
        for (int id = 1; id <= 2; ++id) {
            SettingsLayer layer(OptionList(true), id, id);
            layer.options->set(Options::exposureval, id == 1 ? -1.5 : 0.7);
            layer.options->set(Options::layerOpacity, 0.8);
            layer.options->set(Options::hue, 20);
            layer.options->set(Options::sharpenon, true);
            layer.options->set(Options::newsharpen, 300);
            const auto circle = std::make_shared<CircularSettingsRegion>();
            circle->center = QPoint(310 * id, 200 * id);
            circle->setRadii(90, 230);
            layer.addRegion(circle);
            const auto triangle = std::make_shared<CPolygonRegion>();
            for (const QPoint corner : {QPoint(50, 500), QPoint(850, 400), QPoint(300 * id, 20)})
                triangle->addPoint(corner, -1);
            triangle->setFeatherRadius(30 * id);
            layer.addRegion(triangle);
            settings.addLayer(layer);
        }
    });
}

AssetPtr<TestVersion> photo(std::shared_ptr<const ProcessingSettings> settings)
{
    const auto reader = std::make_shared<MosaicReader>(QSize(920, 640), QRect(6, 4, 900, 630), 1, 0);
    // Mixes a slope, a fine pattern and a chequerboard of 50 by 40 fields. The remainder keeps
    // values between 200 and 15199, and where the sum wraps around it adds more hard edges. For
    // example, (50, 0) gives 200 + 650 + 5000 = 5850.
    return rawVersion(reader, std::move(settings), [](int x, int y) { return 200 + (x * 13 + y * 7 + (x * y) % 97 * 40 + ((x / 50 + y / 40) & 1) * 5000) % 15000; });
}

}

/// Renders whole pictures with the real filters.
class PipePictureTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildOptionTables();
        m_room = std::make_unique<TaskRoom>();
    }
    // Ends the room while m_profiles still exists. Left to the destructor, the profiles would go
    // first, as they are declared last.
    void cleanupTestCase() { m_room.reset(); }
    void tilesDontShow_data();
    void tilesDontShow();
    void aSliderRunsOnlyItsOwnSteps();
    void masksFollowTheSettings();

private:
    std::unique_ptr<TaskRoom> m_room;
    const ColorRoom m_profiles;
};

void PipePictureTest::tilesDontShow_data()
{
    QTest::addColumn<int>("mip");
    QTest::addRow("full size") << 0;
    QTest::addRow("half size") << 1;
}

void PipePictureTest::tilesDontShow()
{
    QFETCH(int, mip);
    std::vector<quint16> first, plain;
    for (int side : {128, 256, 512}) {
        // Has to be set before the stack is made. The sides put tile borders in different places,
        // so an error at a border changes the samples.
        TileSize::s_width = TileSize::s_height = side;
        const AssetPtr<TestVersion> version = photo(exposed(0.4, true));
        const AssetPtr<TileStack> stack(new TileStack(*Pipe::instance(), nullptr, version, mip, true));
        const Picture picture(*stack);
        QCOMPARE(picture.error, 0);
        if (first.empty())
            first = picture.samples;
        // The samples must match exactly, without any tolerance.
        QVERIFY(picture.samples == first);
    }
    const AssetPtr<TestVersion> without = photo(exposed(0.4));
    // Shows that the layers and the geometry have an effect at all. Otherwise the equal pictures
    // above would prove little.
    QVERIFY(Picture(*AssetPtr<TileStack>(new TileStack(*Pipe::instance(), nullptr, without, mip, true))).samples != first);
}

void PipePictureTest::aSliderRunsOnlyItsOwnSteps()
{
    TileSize::s_width = TileSize::s_height = 128;
    QStringList ran;
    std::mutex mutex;
    ImagePipeline pipe;
    // The witnesses wrap the filters of the shared pipeline in the same order, so the step numbers
    // have the same sequence.
    for (PipeFilter *filter : std::as_const(Pipe::instance()->filters))
        pipe.addFilter(new Witness(*filter, ran, mutex), ImagePipeline::Back);
    pipe.numberSteps();
    const int exposure = pipe.stepOf("Exposure");
    {
        // The version and the stack live in a block of their own, so that they are released before
        // the witnesses are deleted below.
        const AssetPtr<TestVersion> version = photo(exposed(0));
        const AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, 1, true));
        // The version has to know its stack, so that a later change reaches the tiles that are
        // already there.
        version->setTileStack(1, stack.get());
        QCOMPARE(Picture(*stack).error, 0);
        // The first picture needs all its data, so the raw source must have run. This also proves
        // that the witnesses record.
        QVERIFY(ran.contains("UncompressedRawData"));
        for (double value : {0.2, 0.4}) {
            // Forgets the steps of the previous picture, so the list checked below belongs to the
            // last change alone.
            ran.clear();
            version->change(exposed(value), exposure);
            QCOMPARE(Picture(*stack).error, 0);
        }
        // An empty list would let the loop below pass without checking anything.
        QVERIFY(!ran.isEmpty());
        for (const QString &name : std::as_const(ran))
            QVERIFY2(pipe.stepOf(name) >= exposure, qPrintable(name));
    }
    // Whatever still refers to this pipeline must be gone before its filters are deleted. The
    // second flush is for what dropping the caches leaves to the sweeper.
    Sweeper::instance()->flush();
    MemoryManager::instance()->dropCaches();
    Sweeper::instance()->flush();
    // Deletes the witnesses only. The real filters are merely referred to and stay with the shared
    // pipeline.
    qDeleteAll(pipe.filters);
}

/// Tiles reuse their masks for the next picture if these haven't changed.
void PipePictureTest::masksFollowTheSettings()
{
    TileSize::s_width = TileSize::s_height = 128;
    struct Look
    {
        double exposure = 0, opacity = 1, lens = 0, angle = 0;
        QPoint centre{300, 200};
        bool inverts = false;
    };
    // Each look departs from the defaults in at most one field. The first repeats the settings
    // that the version starts with, and the last returns to them after the inverted region, so a
    // mask left over from before would show.
    static const Look looks[] = {{}, {.exposure = 0.5}, {.opacity = 0.5}, {.lens = -0.1}, {.angle = 3}, {.centre = {500, 300}}, {.inverts = true}, {}};
    const auto settings = [](const Look &look) {
        return settingsWith([&](Settings &settings) {
            OptionList &options = *settings.mainLayer()->options;
            options.set(Options::exposureval, look.exposure);
            options.set(Options::lc_enabled, true); // layers have an effect on steps before and after it
            options.set(Options::lc_radius, 60);
            options.set(Options::lc_strength, 50);
            options.set(Options::rotateangle, look.angle);
            options.set(Options::warpon, true);
            options.set(Options::warpb, look.lens);
            SettingsLayer layer(OptionList(true), 1, 1);
            layer.options->set(Options::exposureval, 1);
            layer.options->set(Options::sat, 50);
            layer.options->set(Options::layerOpacity, look.opacity);
            layer.options->set(Options::invertRegions, look.inverts);
            const auto circle = std::make_shared<CircularSettingsRegion>();
            circle->center = look.centre;
            circle->setRadii(90, 150);
            layer.addRegion(circle);
            settings.addLayer(layer);
        });
    };
    const AssetPtr<TestVersion> version = photo(settings(looks[0]));
    const AssetPtr<TileStack> stack(new TileStack(version, 1, true));
    version->setTileStack(1, stack.get());
    for (const Look &look : looks) {
        version->change(settings(look), 0);
        // The first stack has been through all the earlier looks and may reuse its masks. The
        // second one is new, with its own version, and has none to reuse.
        const Picture seen(*stack), expected(*AssetPtr<TileStack>(new TileStack(photo(settings(look)), 1, true)));
        QCOMPARE(seen.error, 0);
        // The message is the index of the look that failed, which works because the loop refers to
        // the array's own elements.
        QVERIFY2(seen.samples == expected.samples, qPrintable(QString::number(&look - looks)));
    }
}

GLINTMARK_TEST(PipePictureTest)
#include "PipePictureTest.moc"
