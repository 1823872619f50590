#include "Pipe/Pictures.h"
#include "options/Tables.h"
#include "support/TestMain.h"
#include "tasks/WorkAsset.h"

#include "Pipe/Pipe.h"
#include "Pipe/core/Renderer.h"
#include "Pipe/core/TileMapper.h"
#include "core/values/BError.h"

namespace {

/// A filter whose properties and work are set by the test. Without work, it fills the tile with its number.
class AnyFilter : public PipeFilter
{
public:
    explicit AnyFilter(const QString &name) : m_name(name) {}
    QString name() const override { return m_name; }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return runs; }
    bool isSlow(const ProcessingSettings &, const PipeSettings &) const override { return slow; }
    bool isLargeRadius(const ProcessingSettings &, const PipeSettings &) const override { return large; }
    bool isPixelSource(const ProcessingSettings &, const PipeSettings &) const override { return step == 0; }
    quint16 whitePoint(const ProcessingSettings &, const PipeSettings &) const override { return white; }
    QSize size(const ProcessingSettings &, const PipeSettings &, const QSize &input) const override { return output.isEmpty() ? input : output; }
    QTransform transform(const ProcessingSettings &, const PipeSettings &, const QSize &) const override { return geometry; }
    QList<BaseAssetPtr> prerequisites(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override
    {
        ++asked;
        return needs ? needs(tile) : QList<BaseAssetPtr>();
    }
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override
    {
        ++ran;
        if (work)
            work(tile);
        else
            tile.imageOfFormat(3, 2, 4)->clear(number, number, number);
    }

    bool runs = true, slow = false, large = false;
    quint16 white = 0;
    QSize output;
    QTransform geometry;
    quint16 number = 1;
    std::function<QList<BaseAssetPtr>(StackTile &)> needs;
    std::function<void(StackTile &)> work;
    mutable std::atomic<int> asked{0}, ran{0};

private:
    const QString m_name;
};

/// Three steps over a picture of 300 x 200 pixels, in tiles of 64.
struct Workbench
{
    Workbench()
    {
        for (AnyFilter *filter : {&source, &middle, &last})
            pipe.addFilter(filter, ImagePipeline::Back);
        pipe.numberSteps();
        source.output = {300, 200};
        settings = settingsWith([](Settings &) {});
        version = new TestVersion(settings);
    }
    AssetPtr<TileStack> open()
    {
        AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, 0, true));
        version->setTileStack(0, stack.get());
        return stack;
    }
    static int wait(const AssetPtr<StackTile> &tile)
    {
        AutoUser user;
        return tile->waitBlock(user);
    }
    static int valueOf(const AssetPtr<StackTile> &tile)
    {
        const std::shared_ptr<BImage> image = tile->image();
        return image ? image->origin16[0] : -1;
    }

    AnyFilter source{"Source"}, middle{"Middle"}, last{"Last"};
    ImagePipeline pipe;
    std::shared_ptr<const ProcessingSettings> settings;
    AssetPtr<TestVersion> version;
};

/// A renderer that delivers what the test requests.
class HandRenderer : public Renderer
{
public:
    using Renderer::Renderer;
    using Renderer::deliver;
    bool valid() override { return false; }
    TMReturnStatus run() override
    {
        waitList()->lock();
        return {TMReturnStatus::Done, waitList()};
    }
    bool isQueued(const AssetPtr<StackTile> &tile)
    {
        const std::lock_guard lock(*waitList());
        const auto found = m_queued.find({tile->col, tile->row});
        return found != m_queued.end() && found->second == tile;
    }
};

}

/// The behaviour of tiles and stacks that callers rely on.
class PipePromisesTest : public QObject
{
    Q_OBJECT

private slots:
    void initTestCase()
    {
        buildOptionTables();
        TileSize::s_width = TileSize::s_height = 64;
        m_room = std::make_unique<TaskRoom>();
    }
    void cleanupTestCase() { m_room.reset(); }
    void plansFollowTheAnswersOfFilters();
    void tilesByCellPixelAndRectangle();
    void inputsAreAskedForOnce();
    void errorsOfRuns_data();
    void errorsOfRuns();
    void laterChangesDontStopATile();
    void tilesThatNobodyWantsGiveUp();
    void cellsOutsideACropAreBlack();
    void hugePicturesAreRefused();
    void renderersDeliver();
    void copiesOfPassingTiles();
    void mappersKnowOnlyTheirList();
    void pipesInOrder();

private:
    std::unique_ptr<TaskRoom> m_room;
};

void PipePromisesTest::plansFollowTheAnswersOfFilters()
{
    Workbench b;
    b.middle.runs = false;
    b.middle.slow = true;
    b.last.white = 16383;
    const AssetPtr<TileStack> stack = b.open();
    QCOMPARE(stack->revision(), 1);
    QCOMPARE(stack->stepSize(), (QVector<QSize>{{300, 200}, {300, 200}, {300, 200}}));
    QCOMPARE(stack->stepWhitePoint(1), quint16(65535));
    QCOMPARE(stack->stepWhitePoint(2), quint16(16383));
    QVERIFY(!stack->stepKept(0) && !stack->stepKept(1) && stack->stepKept(2));

    // A rotated step reads tiles of the step before it
    b.middle.runs = true;
    b.middle.geometry = QTransform(0, 1, -1, 0, 200, 0);
    b.middle.output = {200, 300};
    stack->versionSettingsChanged(1);
    QCOMPARE(stack->size(), QSize(200, 300));
    QCOMPARE(stack->transform().map(QPoint(0, 0)), QPoint(200, 0));
    QVERIFY(stack->stepKept(0));
    QCOMPARE(stack->activeSize(3, 4, 2), QSize(8, 44));
    QCOMPARE(stack->activeSize(4, 0, 2), QSize(0, 64));
}

void PipePromisesTest::tilesByCellPixelAndRectangle()
{
    Workbench b;
    const AssetPtr<TileStack> stack = b.open();
    QVERIFY(stack->tileAt(1, 1) == stack->tileAtXY(127, 64));
    QVERIFY(!(stack->tileAt(1, 1, 1) == stack->tileAt(1, 1, 1)));
    QVERIFY(!stack->getCachedBuffer(1, 1, 1));
    QVERIFY(!stack->tileAt(-1, 0) && !stack->tileAtXY(-5, 0) && !stack->tileAt(200, 0));
    QCOMPARE(stack->tileAtXY(-5, 0, 2)->col, 0);

    QStringList cells;
    for (const auto &tile : stack->tilesIn({-100, 60, 200, 10}))
        cells += QString("%1,%2").arg(tile->col).arg(tile->row);
    QCOMPARE(cells.join(' '), QString("0,0 1,0 0,1 1,1"));
    QCOMPARE(stack->tilesIn({1000, 1000, 5, 5}).value(0)->col, 4); // the nearest one
}

void PipePromisesTest::inputsAreAskedForOnce()
{
    Workbench b;
    const AssetPtr<WorkAsset> table(new WorkAsset([] { std::this_thread::sleep_for(std::chrono::milliseconds(5)); }));
    const AssetPtr<WorkAsset> late(new WorkAsset);
    b.middle.needs = [&](StackTile &) { return QList<BaseAssetPtr>{table}; };
    b.middle.work = [&](StackTile &tile) {
        QVERIFY(table->valid());
        if (!tile.prerequisites().contains(late)) {
            tile.addLatePrerequisite(late);
            throw TMReturnStatus(TMReturnStatus::Requeue);
        }
        QVERIFY(late->valid());
    };
    const AssetPtr<StackTile> tile = b.open()->tileAt(0, 0);
    QCOMPARE(Workbench::wait(tile), 0);
    QCOMPARE(b.middle.asked.load(), 1);
    QCOMPARE(b.middle.ran.load(), 2);
    QCOMPARE(b.source.ran.load(), 1);
}

void PipePromisesTest::errorsOfRuns_data()
{
    QTest::addColumn<int>("thrown");
    QTest::addColumn<int>("heard");
    QTest::addRow("stale input") << int(BError::StaleTileList) << 4242;
    QTest::addRow("failure") << int(BError::ProcessingFailed) << 8088;
    QTest::addRow("input that failed") << 0 << 77;
}

void PipePromisesTest::errorsOfRuns()
{
    QFETCH(int, thrown);
    QFETCH(int, heard);
    Workbench b;
    const AssetPtr<WorkAsset> broken(new WorkAsset([] { WorkAsset::end(77); }));
    if (thrown)
        b.middle.work = [&](StackTile &) { throw BError("On purpose", BError::eType(thrown)); };
    else
        b.middle.needs = [&](StackTile &) { return QList<BaseAssetPtr>{broken}; };
    const AssetPtr<TileStack> stack = b.open();
    QCOMPARE(Workbench::wait(stack->tileAt(0, 0)), heard);
    // The next run computes the tile again
    b.middle.work = nullptr;
    b.middle.needs = nullptr;
    QCOMPARE(Workbench::wait(stack->tileAt(0, 0)), 0);

    const AssetPtr<TestVersion> bare(new TestVersion(std::make_shared<ProcessingSettings>(false)));
    const AssetPtr<TileStack> bareStack(new TileStack(bare, 0, true));
    QCOMPARE(Workbench::wait(bareStack->tileAt(0, 0)), 8088);
}

void PipePromisesTest::laterChangesDontStopATile()
{
    Workbench b;
    b.source.slow = b.middle.slow = true;
    const AssetPtr<TileStack> stack = b.open();
    const AssetPtr<StackTile> tile = stack->tileAt(0, 0, 1), end = stack->tileAt(0, 0);
    int changeFrom = 2;
    b.middle.work = [&](StackTile &) {
        if (const int from = std::exchange(changeFrom, 9); from < 9)
            stack->versionSettingsChanged(from);
    };
    QCOMPARE(Workbench::wait(tile), 0);
    QVERIFY(tile->valid());
    changeFrom = 1;
    stack->versionSettingsChanged(1);
    QVERIFY(!tile->valid() && stack->tileAt(0, 0, 0)->valid());
    QCOMPARE(Workbench::wait(tile), 4242);

    // The tile that the source computed meanwhile is still valid
    const int before = b.source.ran;
    QCOMPARE(Workbench::wait(end), 0);
    QCOMPARE(b.source.ran.load(), before);
}

void PipePromisesTest::tilesThatNobodyWantsGiveUp()
{
    Workbench b;
    const AssetPtr<StackTile> tile = b.open()->tileAt(0, 0);
    tile->validate();
    QTRY_VERIFY(!tile->isQueued());
    QCOMPARE(tile->waitList()->error(), int(TaskError::Unwanted));
    QCOMPARE(b.source.ran.load(), 0);
}

void PipePromisesTest::cellsOutsideACropAreBlack()
{
    Workbench b;
    const AssetPtr<TileStack> stack = b.open();
    const AssetPtr<StackTile> corner = stack->tileAt(4, 3);
    QCOMPARE(Workbench::wait(corner), 0);
    QCOMPARE(Workbench::valueOf(corner), 1);
    b.middle.output = {100, 100};
    stack->versionSettingsChanged(1);
    QCOMPARE(Workbench::wait(corner), 0);
    QCOMPARE(Workbench::valueOf(corner), 0);
}

void PipePromisesTest::hugePicturesAreRefused()
{
    Workbench b;
    b.source.output = {10000, 4000};
    QCOMPARE(Workbench::wait(b.open()->tileAt(0, 0)), 8088);
}

void PipePromisesTest::renderersDeliver()
{
    Workbench b;
    b.source.slow = true;
    b.source.work = [&](StackTile &tile) {
        AutoUser user;
        tile.setImage(renderedTile(tile, 0, "Renderer", user)->image());
    };
    b.middle.work = b.last.work = [](StackTile &) {};
    const AssetPtr<TileStack> stack = b.open();
    const AssetPtr<HandRenderer> renderer(new HandRenderer(stack, 0));
    stack->addChildAsset("Renderer", renderer);
    const AssetPtr<StackTile> source = stack->tileAt(1, 1, 0);

    const auto deliver = [&](quint16 number, int revision, int error) {
        QTRY_VERIFY(renderer->isQueued(source));
        {
            const Filling filling(stack, 0);
            source->imageOfFormat(3, 2, 4)->clear(number, number, number);
        }
        renderer->deliver(*source, revision, error);
        QVERIFY(!renderer->isQueued(source));
    };
    const auto askFor = [&](const AssetPtr<StackTile> &tile, quint16 number, int revision, int error) {
        int heard = -1;
        std::thread reader([&] { heard = Workbench::wait(tile); });
        deliver(number, revision, error);
        reader.join();
        return heard;
    };
    // To a tile that is waited for, and to one that reads it
    QCOMPARE(askFor(source, 5, 1, 0), 0);
    QCOMPARE(Workbench::wait(stack->tileAt(1, 1)), 0);
    QCOMPARE(Workbench::valueOf(stack->tileAt(1, 1)), 5);
    QTRY_VERIFY((source->doPurge(), !source->valid())); // the last run may still be using it
    stack->versionSettingsChanged(1);
    QCOMPARE(askFor(stack->tileAt(1, 1), 6, 2, 0), 0);
    QCOMPARE(Workbench::valueOf(stack->tileAt(1, 1)), 6);

    // A failure is reported to callers that wait, and the tile keeps its picture
    stack->versionSettingsChanged(0);
    QCOMPARE(askFor(source, 7, 3, 1020), 1020);
    QCOMPARE(askFor(source, 8, 2, 0), 4242);
    QCOMPARE(Workbench::valueOf(source), 6);
    QVERIFY(!source->valid());
}

void PipePromisesTest::copiesOfPassingTiles()
{
    Workbench b;
    b.middle.slow = true;
    b.middle.number = 2;
    b.last.number = 3;
    const AssetPtr<TileStack> stack = b.open();
    const AssetPtr<StackTile> middle = stack->tileAt(0, 0, 1), end = stack->tileAt(0, 0);
    QCOMPARE(Workbench::wait(end), 0);
    QVERIFY(middle->valid());
    QCOMPARE(Workbench::valueOf(middle), 2); // the last step has worked on a copy
    QCOMPARE(Workbench::valueOf(end), 3);

    const auto other = std::make_shared<BImage>(1, 64, 64, 3, 2, true, 4);
    other->clear(9, 9, 9);
    middle->setCachedRevision(other, 1, -1);
    QCOMPARE(Workbench::valueOf(middle), 2);
    middle->doPurge();
    QVERIFY(!middle->valid());
    middle->setCachedRevision(other, 1, -1);
    QVERIFY(middle->valid());
    QCOMPARE(Workbench::valueOf(middle), 9);
}

void PipePromisesTest::mappersKnowOnlyTheirList()
{
    Workbench b;
    const AssetPtr<TileStack> stack = b.open();
    const AssetPtr<StackTile> known = stack->tileAt(2, 1);
    QCOMPARE(Workbench::wait(known), 0);
    const TileMapper mapper(QList<BaseAssetPtr>{nullptr, stack, known, stack->tileAt(3, 1)}, 0);
    known->doPurge(); // the mapper holds the picture
    QCOMPARE(mapper.imageAtXY(130, 70, 2)->origin16[0], quint16(1));
    const auto typeOf = [&](auto call) {
        try {
            call();
        } catch (const BError &error) {
            return int(error.type());
        }
        return 0;
    };
    QCOMPARE(typeOf([&] { mapper.tileAt(0, 0, 2); }), 1032);
    QCOMPARE(typeOf([&] { mapper.imageAt(3, 1, 2); }), 1032);
    QVERIFY(mapper.tilesIn({0, 0, 9, 9}, 2).isEmpty());
}

void PipePromisesTest::pipesInOrder()
{
    const ImagePipeline &pipe = *Pipe::instance();
    QCOMPARE(pipe.count, 34);
    QCOMPARE(pipe.stepOf("Crop"), 14);
    QCOMPARE(pipe.filter(33)->name(), QString("Redeye"));
    QVERIFY(!pipe.filter("Nothing"));
    QCOMPARE(PostPipe::instance()->stepOf("RedeyeBuf"), 3);
    QCOMPARE(SimpleJpegPipe::instance()->lastStep, 2);

    ImagePipeline own;
    AnyFilter first("First"), second("Second"), third("Third");
    QVERIFY(own.addFilter(&second, ImagePipeline::Back));
    QVERIFY(own.addFilter(&first, ImagePipeline::Before, "Second"));
    QVERIFY(!own.addFilter(&third, ImagePipeline::After, "Fourth"));
    QVERIFY(own.addFilter(&third, ImagePipeline::After, "First"));
    QCOMPARE(own.filters, (QList<PipeFilter *>{&first, &third, &second}));
}

GLINTMARK_TEST(PipePromisesTest)
#include "PipePromisesTest.moc"
