/*
 * Renders pictures through filters on the processor and on an OpenCL device and compares them,
 * then checks how tasks take turns at the device and what happens when it fails. The reference
 * pictures are made before startedDevice() is first called, so everyKernelAgrees() must run before
 * the other test functions. They share one device through CLManager::inUse(), and
 * failuresGoToTheProcessor() breaks it on purpose, so that one has to stay last. Without a device
 * the functions skip themselves.
 */
#include "Pipe/FilterBench.h"

#include "CLManager/CLKernelCall.h"
#include "CLManager/CLManager.h"
#include "Pipe/color/CMCameraRgbToWorkingspace.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "Pipe/detail/SharpenFilter.h"
#include "Pipe/raw/DemosaicFilter.h"
#include "Pipe/raw/RawNoiseFilter.h"
#include "Pipe/raw/UncompressedRawDataFilter.h"
#include "Pipe/tone/ExposureFilter.h"
#include "Pipe/tone/HighlightFilter.h"
#include "Regions/CircularSettingsRegion.h"
#include "tasks/WorkAsset.h"

#ifdef __SANITIZE_ADDRESS__
/// The OpenCL device used for tests leaks a few bytes when it compiles kernels that aren't cached from an earlier run.
extern "C" const char *__lsan_default_suppressions() { return "leak:libpocl"; }
#endif

/// A filter that works on the processor, and whose OpenCL variant fails in different ways.
class Unlucky : public PipeFilter
{
public:
    explicit Unlucky(const CLKernelCall &call) : m_call(call) {}
    QString name() const override { return QStringLiteral("Unlucky"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return true; }
    // The colour differs from the plain 10 that the test feeds in, so a 3 in the last channel
    // proves that this method made the tile.
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override { tile.image()->clear(1, 2, 3); }
    std::vector<CLKernelCall> kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &) const override { return {m_call}; }

private:
    const CLKernelCall m_call;
};

/// An OpenCL device must produce the same picture as the processor. In this test, the processor itself is the device.
class OpenCLStepsTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    void initTestCase()
    {
        m_room = std::make_unique<FilterRoom>(8);
        // This has to be set before CLManager::start() is called, which first happens in
        // everyKernelAgrees().
        qputenv("GLINTMARK_OPENCL_CPU", "1");
    }
    void cleanupTestCase() { m_room.reset(); }

    void everyKernelAgrees();
    void layersKeepToTheirRegions();
    void whoGivesUpLeavesHisTurn();
    void failuresGoToTheProcessor();
};

/// Returns the device, and starts it if necessary. Null if there is none.
static CLManager *startedDevice()
{
    if (!CLManager::inUse())
        CLManager::start({{}, {}, 5});
    // The start can end without a device, so the answer is asked for again; callers skip their
    // test on null.
    return CLManager::inUse();
}

/// Returns the pixels of a picture with all hues and brightnesses and some sharp edges, over four tiles.
static Color colourful(int x, int y)
{
    // The product of sine and cosine lies between -1 and 1, so a wave lies between 0 and 1.
    // Different shifts for the three channels give the changing hues.
    const auto wave = [&](int shift) { return (1 + std::sin((x + shift) / 19.0) * std::cos(y / 23.0 + shift)) / 2; };
    // Seven columns out of 35 are at full brightness, such as x = 0 to 6 and 35 to 41, which makes
    // the sharp edges. Elsewhere brightness grows with y: 800 in row 0, 56600 in row 279.
    const double brightness = x / 7 % 5 == 0 ? 65535 : 200 * (y + 4);
    return {int(std::min(brightness, 65535.0) * wave(0)), int(std::min(brightness, 65535.0) * wave(40)), int(std::min(brightness, 65535.0) * wave(80))};
}

void OpenCLStepsTest::everyKernelAgrees()
{
    const auto filtered = [](PipeFilter *filter, const char *camera, const std::function<void(OptionList &)> &set) {
        Bench bench(filter, camera, colourful, {300, 280});
        set(bench.options);
        bench.showSettings();
        return Picture(*bench.stack);
    };
    // Develops a mosaic through the raw steps. The Picture copies the samples, so the stack and
    // the filters owned by `pipe` may go when the lambda returns.
    const auto developed = [](int redX, int redY) {
        OwnPipe pipe{new UncompressedRawDataFilter, new RawNoiseFilter, new DemosaicFilter};
        // The picture starts at the even offset (4, 2) within the raw data, so the reader's phase
        // stays equal to redX and redY.
        const auto reader = std::make_shared<MosaicReader>(QSize(310, 290), QRect(4, 2, 300, 280), redX, redY);
        reader->iso = 800;
        const auto settings = settingsWith([](Settings &all) { all.mainLayer()->options->set(Options::rn_smooth_enabled, true); });
        const auto version = rawVersion(reader, settings, [](int x, int y) { return colourful(x, y)[size_t(x + y) % 3] / 4 + (x * 7 + y * 13) % 50; });
        return Picture(*AssetPtr<TileStack>(new TileStack(pipe, nullptr, version, 0, true)));
    };
    const struct
    {
        const char *name;
        std::function<Picture()> make;
    } cases[] = {
        {"raw steps, red first", [&] { return developed(1, 0); }},
        {"raw steps, blue first", [&] { return developed(0, 1); }},
        {"highlights", [&] { return filtered(new HighlightFilter, raw, [](OptionList &o) { o.set(Options::highlightrecval, 60); }); }},
        {"exposure", [&] { return filtered(new ExposureFilter, jpeg, [](OptionList &o) { o.set(Options::exposureval, 0.7); }); }},
        {"contrast", [&] { return filtered(new ExposureFilter, jpeg, [](OptionList &o) { o.set(Options::cont, 30); }); }},
        {"camera", [&] { return filtered(new CameraRgbToWsFilter(CameraRgbToWsFilter::Raw), raw, [](OptionList &) {}); }},
        {"monitor", [&] { return filtered(new WorkingToMonitor, jpeg, [](OptionList &) {}); }},
        {"sharpness",
         [&] {
             return filtered(new SharpenFilter, jpeg, [](OptionList &o) {
                 o.set(Options::sharpenon, true);
                 o.set(Options::newsharpen, 150);
                 o.set(Options::sharpensense, 20);
             });
         }},
    };
    // These run before the device is started, so they come from the processor. Starting it earlier
    // would compare the device with itself.
    std::vector<Picture> expected;
    for (const auto &test : cases)
        expected.push_back(test.make());

    if (!startedDevice())
        QSKIP("There is no OpenCL device");
    for (size_t i = 0; i < std::size(cases); ++i) {
        const int before = CLManager::inUse()->batchesDone();
        const Picture found = cases[i].make();
        QCOMPARE(found.error, 0);
        // A filter whose kernel fails falls back to the processor, and the pictures would then
        // agree without testing anything. At least one batch for each of the four tiles shows that
        // the device did the work.
        QVERIFY(CLManager::inUse() && CLManager::inUse()->batchesDone() >= before + 4);
        QCOMPARE(found.samples.size(), expected[i].samples.size());
        int furthest = 0;
        for (size_t at = 0; at < found.samples.size(); ++at)
            furthest = std::max(furthest, std::abs(found.samples[at] - expected[i].samples[at]));
        qInfo("%s: %d of 65535", cases[i].name, furthest);
        // 257 is 65535 / 255, so no sample may be off by more than one step of an 8-bit picture.
        QVERIFY2(furthest <= 257, cases[i].name);
    }
}

void OpenCLStepsTest::layersKeepToTheirRegions()
{
    if (!startedDevice())
        QSKIP("There is no OpenCL device");
    // The plain picture makes the layer's effect readable from single pixels: it stays at 10000
    // wherever the layer doesn't reach.
    Bench bench(new ExposureFilter, jpeg, plain({10000, 10000, 10000}), {300, 280});
    bench.showSettings();
    bench.version->change(settingsWith([&](Settings &all) {
        all.mainLayer()->options = bench.options;
        OptionList brighter(false);
        brighter.set(Options::exposureval, 1);
        SettingsLayer layer(brighter, 1);
        const auto circle = std::make_shared<CircularSettingsRegion>();
        circle->id = circle->position = 0;
        circle->center = QPoint(150, 140);
        circle->setRadii(29, 31);
        layer.addRegion(circle);
        all.addLayer(layer);
    }), 1);
    QVERIFY(bench.colorAt(150, 140)[0] > 15000);
    // This pixel is 50 to the left of the circle's centre, beyond even the larger radius of 31, so
    // it must keep its value.
    QVERIFY(isNear(bench.colorAt(100, 140), {10000, 10000, 10000}, 2));
}

// The holder keeps the queue while two tasks line up for it. The one that is called first gives
// up, and the other must then still get its turn.
void OpenCLStepsTest::whoGivesUpLeavesHisTurn()
{
    if (!startedDevice())
        QSKIP("There is no OpenCL device");
    CLManager &device = *CLManager::inUse();
    std::atomic<int> asking = 0;
    std::atomic<bool> isServed = false;
    const AssetPtr<WorkAsset> holder(new WorkAsset);
    CommandQueue *const queue = device.tryAquireQueue(holder.get());
    QVERIFY(queue);
    const AssetPtr<WorkAsset> patient(new WorkAsset([&] {
        TmTask *const task = TMMangler::currentTask();
        ++asking;
        device.releaseQueue(device.tryAquireQueue(task), task);
        isServed = true;
    }));
    const AssetPtr<WorkAsset> fickle(new WorkAsset([&] {
        // Only the first run of this task asks for the queue, as it raises the count to 2. When it
        // is called again the count is at least 3, so it goes straight to leaveWaiters() without
        // taking the queue.
        if (++asking <= 2)
            device.tryAquireQueue(TMMangler::currentTask());
        CLManager::leaveWaiters(TMMangler::currentTask());
    }));
    patient->validate();
    QTRY_COMPARE(asking, 1);
    // The count goes up just before the task asks for the queue, so the pause gives it time to get
    // in line. The order of the two waiters matters here.
    QTest::qSleep(20);
    fickle->validate(); // the last one in the queue is called first
    QTRY_COMPARE(asking, 2);
    QTest::qSleep(20);
    QVERIFY(!isServed);
    device.releaseQueue(queue, holder.get());
    // Succeeds only if the turn that the fickle task gave up is passed on to the patient one.
    QTRY_VERIFY(isServed);
}

void OpenCLStepsTest::failuresGoToTheProcessor()
{
    static CLManager *const first = startedDevice(); // never deleted; static, so that it isn't reported as a leak
    if (!first)
        QSKIP("There is no OpenCL device");
    std::atomic<int> told = 0;
    CLManager::tellOfFailure = [&] { ++told; };
    const struct
    {
        CLKernelCall call;
        // The total of reports since the start of the test, not those of this case. The third case
        // therefore still expects 1.
        int told;
    } cases[] = {
        {{"noSuchKernel"}, 0},
        {{"scale", {CLTable()}}, 1}, // refused when it is started
        {{"scale", {1.0f}}, 1},      // a failed device isn't used again
    };
    for (const auto &test : cases) {
        Bench bench(new Unlucky(test.call), jpeg, plain({10, 10, 10}), {2000, 1500});
        bench.showSettings();
        const Picture picture(*bench.stack);
        QCOMPARE(picture.error, 0);
        // The last pixel of the picture, in the last channel, holds the 3 from Unlucky::run().
        QCOMPARE(picture.at(1999, 1499, 2), 3);
        QCOMPARE(told.load(), test.told);
        // An unknown kernel leaves the device in use, whereas a failure that is reported takes it
        // out of use.
        QCOMPARE(CLManager::inUse() == nullptr, test.told > 0);
    }

    // Tasks that wait for the device then continue without it
    CLManager::start({{}, {}, 5});
    // The failed case above left no device in use, so this is a newly started one.
    CLManager &device = *CLManager::inUse();
    const AssetPtr<WorkAsset> holder(new WorkAsset);
    CommandQueue *const queue = device.tryAquireQueue(holder.get());
    std::atomic<int> asked = 0;
    std::atomic<bool> isWithout = false;
    const AssetPtr<WorkAsset> patient(new WorkAsset([&] {
        ++asked;
        isWithout = !device.tryAquireQueue(TMMangler::currentTask());
    }));
    patient->validate();
    QTRY_COMPARE(asked, 1);
    QTest::qSleep(20);
    QVERIFY(!isWithout);
    // Reports a failure while the holder still has the queue. The waiting task must be called
    // again and get null instead of a queue, and the report raises the total to 2.
    CLManager::clFatal(CL_DEVICE_NOT_AVAILABLE, "The device has gone");
    QTRY_VERIFY(isWithout);
    QCOMPARE(told.load(), 2);
    device.releaseQueue(queue, holder.get());
    // The callback refers to the local `told`, so it must not outlive this function.
    CLManager::tellOfFailure = {};
}

GLINTMARK_TEST(OpenCLStepsTest)
#include "OpenCLStepsTest.moc"
