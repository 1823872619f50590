// Renders whole pictures, without decoding. Times are multiples of a single-threaded copy
// of the picture (24 megapixels of 16-bit RGB).
#include "support/AgainstMemcpy.h"

#include "Pipe/Pictures.h"
#include "Pipe/Pipe.h"
#include "Pipe/color/SelectiveColorData.h"
#include "Pipe/output/PostImageFilter.h"
#include "Regions/CircularSettingsRegion.h"
#include "core/image/files/JpegStreams.h"
#include "core/settings/Globals.h"
#include "images/output/OutputAsset.h"
#include "images/view/ViewFrame.h"
#include "options/Tables.h"
#include "tasks/scheduler/TMRequestor.h"

#include <QCoreApplication>
#include <QTemporaryDir>

#include <ctime>
#include <functional>

namespace {

constexpr int width = 6000, height = 4000;
// Three channels of two bytes each: 6000 x 4000 x 6 = 144,000,000 bytes. The conversion comes
// first, so the product is computed as size_t.
constexpr size_t pictureBytes = size_t(width) * height * 6;

/// Starts the parts of the program that rendering needs.
class PictureRoom
{
public:
    // The rooms share the `globals` pointer, so one must end before the next begins. The static
    // objects outlive them: a process can have just one QCoreApplication at a time, and that
    // object keeps referring to its argument count and array.
    explicit PictureRoom(int threads = 8) : tasks(threads)
    {
        static int count = 1;
        static char name[] = "bench";
        static char *arguments[] = {name, nullptr};
        static QCoreApplication application(count, arguments);
        static QTemporaryDir home;
        globalsHere = std::make_unique<Globals>();
        globals = globalsHere.get();
        // Must follow the assignment of `globals`, through which it is reached.
        globals->userHome = home.path();
        buildOptionTables();
    }
    // The body runs before the members are destroyed, so the pointer is null by the time its
    // object goes.
    ~PictureRoom() { globals = nullptr; }

    // Declared first and therefore destroyed last, after the Globals object.
    TaskRoom tasks;
    std::unique_ptr<Globals> globalsHere;
};

std::shared_ptr<const ProcessingSettings> adjusted(double exposure, int layers = 0)
{
    return settingsWith([=](Settings &settings) {
        settings.mainLayer()->options->setDouble("exposureval", 0, exposure);
        // Layer `id` brightens by half a stop times its id within a circle on the diagonal. With
        // three layers the centres are (1500, 1000), (3000, 2000) and (4500, 3000), so they all
        // lie within the picture.
        for (int id = 1; id <= layers; ++id) {
            SettingsLayer layer(OptionList(true), id, id);
            layer.options->setDouble("exposureval", 0, 0.5 * id);
            const auto circle = std::make_shared<CircularSettingsRegion>();
            circle->center = QPoint(1500 * id, 1000 * id);
            circle->setRadii(600, 1200);
            layer.addRegion(circle);
            settings.addLayer(layer);
        }
    });
}

AssetPtr<TestVersion> photo(std::shared_ptr<const ProcessingSettings> settings)
{
    // Shared by all photos of the process. The mosaic is larger than the picture, 6016 x 4008, and
    // the rectangle selects the 6000 x 4000 that begin at (8, 4).
    static const auto reader = std::make_shared<MosaicReader>(QSize(width + 16, height + 8), QRect(8, 4, width, height), 1, 0);
    // A fixed pattern with values from 300 to 12,299. It needs no file, and it is the same in each
    // run.
    return rawVersion(reader, std::move(settings), [](int x, int y) { return 300 + (x * 13 + y * 7 + (x ^ y) * 3) % 12000; });
}

/// Reads a picture as file writers do: row by row, requesting a few rows of tiles in advance.
void readAll(TileStack &stack, bool keep = false, std::vector<AssetPtr<StackTile>> *kept = nullptr)
{
    const QSize size = stack.size(), side = stack.pipeSettings.tileSize;
    // Rounds up, so that a partly filled last row counts. With tiles 256 high, 4000 lines would
    // need 16 rows.
    const int rows = (size.height() + side.height() - 1) / side.height(), ahead = 4;
    TMRequestor requestor;
    requestor.setBasePriority(1000);
    std::vector<QList<AssetPtr<StackTile>>> tiles;
    tiles.resize(size_t(rows));
    std::vector<std::unique_ptr<AutoUser>> users;
    users.resize(size_t(rows));
    // Requests one row of tiles without waiting for it. Rows beyond the end are ignored, so the
    // caller may ask for `row + ahead` up to the last row.
    const auto start = [&](int row) {
        if (row >= rows)
            return;
        // One user for each row, which holds on to its tiles until the row has been read.
        users[row] = std::make_unique<AutoUser>();
        tiles[row] = stack.tilesIn({0, row * side.height(), size.width(), side.height()});
        for (const AssetPtr<StackTile> &tile : tiles[row]) {
            users[row]->use(tile);
            requestor.addTask(tile.get(), 0);
            tile->validate();
        }
    };
    // With `keep`, the whole picture is requested at once, as for a view. Otherwise the first four
    // rows are, and the loop below requests one more for each row it finishes.
    for (int row = 0; row < (keep ? rows : ahead); ++row)
        start(row);
    for (int row = 0; row < rows; ++row) {
        for (const AssetPtr<StackTile> &tile : tiles[row]) {
            // Waits for the tiles in reading order, though they may finish in another. An error
            // ends the program, as the time of an incomplete picture would mean nothing.
            AutoUser user;
            if (const int error = tile->waitBlock(user))
                qFatal("error %d", error);
            benchmark::DoNotOptimize(tile->image()->origin16[0]);
            requestor.removeTask(tile.get());
            // The caller's references keep the tiles alive after this function has dropped its
            // own.
            if (kept)
                kept->push_back(tile);
        }
        // Releases the row before the next one is requested. After row 0 comes row 4, so no more
        // than four rows are held at a time.
        users[row].reset();
        tiles[row].clear();
        if (!keep)
            start(row + ahead);
    }
}

/// Also reports how many processors were busy, and the time that eight would take,
/// as the measured time depends on other programs.
template<class Operation>
void measure(benchmark::State &state, Operation operation)
{
    double wall = 0, busy = 0;
    // The operation is timed here a second time, next to the processor time, so both figures come
    // from the same runs.
    againstMemcpy(state, pictureBytes, [&] {
        const std::clock_t begun = std::clock();
        wall += medianSeconds(1, operation);
        busy += double(std::clock() - begun) / CLOCKS_PER_SEC;
    });
    // Processor time divided by elapsed time: 6 seconds of work within 1 second mean 6 busy cores.
    state.counters["busy cores"] = busy / wall;
    // Assumes that the same work would spread evenly over eight cores. A multiple of 12 with 6
    // busy cores becomes 12 * 6 / 8 = 9. The counter it reads is set by againstMemcpy(), so this
    // has to follow that call.
    state.counters["x memcpy on 8"] = state.counters["x memcpy"] * busy / wall / 8;
}

void fullSizePicture(benchmark::State &state)
{
    const PictureRoom room(int(state.range(0)));
    const AssetPtr<TestVersion> version = photo(adjusted(0.3, int(state.range(1))));
    measure(state, [&] {
        // Each round gets its own stack and doesn't inherit the tiles of the one before.
        const AssetPtr<TileStack> stack(new TileStack(version, 0, true));
        readAll(*stack);
    });
}
// The runs with 8 and with 1 thread render the same picture, which shows the gain from threads.
// The run with three layers shows what layers add.
BENCHMARK(fullSizePicture)->ArgNames({"threads", "layers"})->Args({8, 0})->Args({8, 3})->Args({1, 0})->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime();

/// Everything that writing a JPEG file takes, except for the encoder.
class NoEncoder : public OutputAsset
{
    // Accepts any size and reports success at each stage, so the rows keep coming until the
    // picture ends.
    bool setupOutput(QSize) override { return true; }
    bool outputScanline(const uchar *row) override
    {
        // Counts as a use of the row, so the compiler can't remove the work that leads to it.
        benchmark::DoNotOptimize(row);
        return true;
    }
    bool cleanupOutput() override { return true; }
    void abandonOutput() override {}
};

/// Renders the mosaic to rows of sRGB bytes, without reusing previous results.
void developForFile(const AssetPtr<TestVersion> &version)
{
    // Replaces the stack that the previous call left with the version. With the old one in place,
    // its finished tiles could be used again.
    version->setTileStack(0, new TileStack(version, 0, true));
    auto *wishes = new PostImageExtraPipeSettings;
    wishes->inputProfile = "Glintmark Linear RGB.icc";
    wishes->outputProfile = "srgb.icm";
    const AssetPtr<OutputAsset> output(new NoEncoder);
    // A second stack, made with PostPipe, turns the developed picture into the colours of the
    // file. The output pulls its rows from this one.
    output->setImage(new TileStack(*PostPipe::instance(), wishes, version, 0, true));
    AutoUser user;
    // Nothing has been rendered before this point. The call returns when the last row has been
    // delivered or an error has occurred.
    if (const int error = output->waitBlock(user))
        qFatal("error %d", error);
}

void rawToFile(benchmark::State &state)
{
    double alone = 0;
    {
        // The inner block ends the room with one thread, and the photo made in it, before the room
        // with eight sets `globals` again.
        const PictureRoom room(1);
        const AssetPtr<TestVersion> version = photo(defaults());
        // Runs once without being timed, so that tables and memory set up on first use don't
        // count.
        developForFile(version);
        alone = medianSeconds(5, [&] { developForFile(version); });
    }
    const PictureRoom room(8);
    const AssetPtr<TestVersion> version = photo(defaults());
    measure(state, [&] { developForFile(version); });
    // The gain from eight threads: 2 seconds alone and 0.4 seconds together give 5. Perfect
    // scaling would give 8.
    state.counters["x one core"] = alone / medianSeconds(9, [&] { developForFile(version); });
}
BENCHMARK(rawToFile)->Unit(benchmark::kMillisecond)->Iterations(9)->UseRealTime();

// Many adjustments at the same time

/// Returns settings with curves, colours, selective colour, sharpening, local contrast, lens, vignette and two layers.
std::shared_ptr<const ProcessingSettings> muchAdjusted(const std::function<void(OptionList &)> &change = {})
{
    return settingsWith([&](Settings &settings) {
        OptionList &options = *settings.mainLayer()->options;
        // Room for 20 points on each of the four curves. Three of them are filled in, and `count`
        // says so.
        int2Array x(4, 20), y(4, 20), count(4, 1);
        for (int curve = 0; curve < 4; ++curve) {
            // The ends stay in place and the middle is lowered from 20000 to 17000, so the curve
            // isn't a straight line that could be skipped.
            constexpr int points[][2] = {{0, 0}, {20000, 17000}, {65535, 65535}};
            for (int i = 0; i < 3; ++i) {
                x.set(i, curve, quint16(points[i][0]));
                y.set(i, curve, quint16(points[i][1]));
            }
            count.set(0, curve, 3);
        }
        options.set(Options::curveson, true);
        options.setVariant(options.idFromName("curves_m_cx", 0), 0, QVariant::fromValue(x), false);
        options.setVariant(options.idFromName("curves_m_cy", 0), 0, QVariant::fromValue(y), false);
        options.setVariant(options.idFromName("curves_m_cn", 0), 0, QVariant::fromValue(count), false);
        options.set(Options::exposureval, 0.3);
        options.set(Options::sat, 20);
        options.set(Options::vibe, 10);
        CSelectiveColorData ranges;
        // Changes three of the ranges; the others stay as the constructor left them.
        for (size_t i = 0; i < 3; ++i)
            ranges.entries[i].hue = ranges.entries[i].saturation = 10;
        options.set(Options::selective_color, ranges.data());
        // Several adjustments consist of a switch and an amount. Both are set here, as an amount
        // alone leaves the switch as it was.
        options.set(Options::sharpenon, true);
        options.set(Options::newsharpen, 120);
        options.set(Options::lc_enabled, true);
        options.set(Options::lc_radius, 20);
        options.set(Options::lc_strength, 50);
        options.set(Options::warpon, true);
        options.set(Options::warpb, -0.02);
        options.set(Options::warpcaon, true);
        options.set(Options::warpcarc, 0.3);
        options.set(Options::vignetteon, true);
        options.set(Options::vignetteamt, 0.4);
        // Comes after the values above, so it can override them: the sharpness slider replaces 120
        // with 100 and more. It is tested first because calling an empty std::function throws an
        // exception.
        if (change)
            change(options);
        // The layers are added last and aren't touched by `change`, which sees the options of the
        // main layer.
        for (int id = 1; id <= 2; ++id) {
            SettingsLayer layer(OptionList(true), id, id);
            layer.options->set(Options::exposureval, 0.5 * id);
            layer.options->set(Options::sat, 20);
            const auto circle = std::make_shared<CircularSettingsRegion>();
            circle->center = QPoint(1500 * id, 1000 * id);
            circle->setRadii(600, 1200);
            layer.addRegion(circle);
            settings.addLayer(layer);
        }
    });
}

void adjustedRawToFile(benchmark::State &state)
{
    const PictureRoom room;
    // The switch for noise removal is the sole difference between the two runs, so their
    // difference is its cost.
    const AssetPtr<TestVersion> version = photo(muchAdjusted([&](OptionList &options) { options.set(Options::PCNOn, state.range(0) != 0); }));
    measure(state, [&] { developForFile(version); });
}
BENCHMARK(adjustedRawToFile)->ArgName("noise removal")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->Iterations(7)->UseRealTime();

/// Renders a fitted view while a slider moves, without and with the other adjustments.
void anySlider(benchmark::State &state)
{
    struct Slider
    {
        // `name` labels the result. `step` must be the name of a step in the pipe, as its number
        // is looked up from it.
        const char *name, *step;
        // Sets the options for a slider position from 0 to 49.
        std::function<void(OptionList &, int)> move;
    };
    static const Slider sliders[] = {
        {"highlights", "Highlights", [](OptionList &options, int at) { options.set(Options::highlightrecval, 10 + at); }},
        {"lens", "SpatialDistortion", [](OptionList &options, int at) {
             // Turns the correction on as well, because without the other adjustments nothing else
             // does. Position 10 gives -0.02 - 0.01 = -0.03.
             options.set(Options::warpon, true);
             options.set(Options::warpb, -0.02 - 0.001 * at);
         }},
        {"white balance", "WhiteBalance", [](OptionList &options, int at) { options.set(Options::kelvin, 5000 + 20 * at); }},
        {"exposure", "Exposure", [](OptionList &options, int at) { options.set(Options::exposureval, 0.1 + 0.01 * at); }},
        {"local contrast", "USM", [](OptionList &options, int at) {
             options.set(Options::lc_enabled, true);
             options.set(Options::lc_strength, 20 + at);
         }},
        {"sharpness", "Sharpen", [](OptionList &options, int at) {
             options.set(Options::sharpenon, true);
             options.set(Options::newsharpen, 100 + at);
         }},
        {"colour", "Color", [](OptionList &options, int at) { options.set(Options::sat, 10 + at); }},
        {"noise", "NoiseRemoval", [](OptionList &options, int at) {
             options.set(Options::PCNOn, true);
             options.set(Options::PCNStrength, 40 + at);
         }},
    };
    const Slider &slider = sliders[state.range(0)];
    state.SetLabel(slider.name);
    const PictureRoom room;
    int at = 0;
    // Builds the settings for the present position. `at` is captured by reference, so increasing
    // it is enough to get the next ones.
    const auto moved = [&] {
        // The remainder limits the range, so highlights go from 10 to 59 and then start over. Two
        // successive positions still differ, so each round has something to render.
        const auto move = [&](OptionList &options) { slider.move(options, at % 50); };
        return state.range(1) ? muchAdjusted(move) : settingsWith([&](Settings &settings) { move(*settings.mainLayer()->options); });
    };
    const AssetPtr<TestVersion> version = photo(moved());
    const AssetPtr<TileStack> stack(new TileStack(version, 1, true)), viewer(stack);
    // The version must know the stack, as the rounds below hand new settings to the version alone
    // and then read this same stack again.
    version->setTileStack(1, stack.get());
    const int step = Pipe::instance()->stepOf(slider.step);
    std::vector<AssetPtr<StackTile>> kept;
    // The first rendering isn't timed. `kept` holds its tiles for the whole benchmark, so the
    // rounds measure an update and not the opening of a view.
    readAll(*stack, true, &kept);
    measure(state, [&] {
        // Increased first, so that even the first round differs from the settings the photo was
        // created with.
        ++at;
        // Passes the number of the slider's step along with the settings. Building the settings is
        // part of the measured time.
        version->change(moved(), step);
        readAll(*stack, true);
    });
}
// Eight sliders with and without the rest make 16 runs. The upper end, 7, must follow the number
// of entries in the table.
BENCHMARK(anySlider)->ArgNames({"slider", "all else on"})->ArgsProduct({benchmark::CreateDenseRange(0, 7, 1), {0, 1}})->Unit(benchmark::kMillisecond)->Iterations(15)->UseRealTime();

/// Renders a view while the exposure slider moves. `state`: the mip level.
void exposureSlider(benchmark::State &state)
{
    const PictureRoom room;
    const int mip = int(state.range(0));
    const AssetPtr<TestVersion> version = photo(adjusted(0.1));
    const AssetPtr<TileStack> stack(new TileStack(version, mip, true)), viewer(stack);
    version->setTileStack(mip, stack.get());
    const int exposure = Pipe::instance()->stepOf("Exposure");
    std::vector<AssetPtr<StackTile>> kept;
    readAll(*stack, true, &kept);
    double value = 0.1;
    measure(state, [&] {
        // Raises the value in passing: 0.11, then 0.12 and so on. No round repeats the settings of
        // the one before.
        version->change(adjusted(value += 0.01), exposure);
        readAll(*stack, true);
    });
    const auto settings = adjusted(value);
    // Measures handing over the settings without rendering. They are built beforehand, so their
    // construction doesn't count.
    state.counters["change us"] = 1e6 * medianSeconds(9, [&] { version->change(settings, exposure); });
}
BENCHMARK(exposureSlider)->ArgName("mip")->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond)->Iterations(15)->UseRealTime();

void openView(benchmark::State &state)
{
    const PictureRoom room;
    const AssetPtr<TestVersion> version = photo(adjusted(0.1));
    measure(state, [&] {
        // Unlike in exposureSlider(), the stack is new in each round, so it has no tiles from
        // before.
        const AssetPtr<TileStack> stack(new TileStack(version, int(state.range(0)), true));
        readAll(*stack, true);
    });
}
BENCHMARK(openView)->ArgName("mip")->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond)->Iterations(7)->UseRealTime();

/// Opens a 24-megapixel JPEG for a fitted view (mip 1) or a stored preview (mip 2), compared with decoding alone.
void openJpeg(benchmark::State &state)
{
    const PictureRoom room;
    BImage drawn(1, width, height, 3, 1, false, 0);
    unsigned noise = 1;
    // `x` counts samples, three for each pixel, and x % 3 * 40 sets the channels apart. The
    // remainder is at most 219 and the noise at most 15, so the sum of 234 fits into a byte.
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < 3 * width; ++x)
            drawn.origin8[y * drawn.rowBytes + x] = quint8((x / 90 + y / 30 + x % 3 * 40) % 220 + ((noise = noise * 1664525u + 1013904223u) >> 28));
    int length = 0;
    const std::unique_ptr<unsigned char[]> bytes(drawn.saveJpegMemory(90, false, length));
    const AssetPtr<TestVersion> version(new TestVersion(defaults(), "GenericJpeg"));
    version->size = {width, height};
    // This QByteArray constructor copies the data. `bytes` stays valid for the comparison with
    // plain decoding at the end.
    version->bytes = new BytesAsset(QByteArray(reinterpret_cast<char *>(bytes.get()), length));

    const auto open = [&] {
        const AssetPtr<TileStack> stack(new TileStack(version, int(state.range(0)), true));
        // Connected before the first tile is requested, as the tiles get their pixels from it.
        stack->addChildAsset("JpegRenderer", BaseAssetPtr(new JpegRenderer(stack)));
        readAll(*stack, true);
    };
    // The most recent photos stay decoded. Until their cache is full, each photo also needs newly allocated memory.
    state.counters["first ms"] = 1000 * medianSeconds(3, open);
    // Repeats the opening to fill the cache. The time is discarded, and together with the three
    // runs above this makes 17 photos.
    medianSeconds(14, open);
    measure(state, open);
    state.counters["x decoding"] = medianSeconds(5, open) / medianSeconds(5, [&] {
        JpegRowReader reader(bytes.get(), size_t(length), nullptr);
        // The reduction is a power of two: mip 1 decodes at half the size, mip 2 at a quarter. The
        // rows overwrite each other at the start of `drawn`, whose content isn't needed any more.
        // A failed open() or start() ends the loop at once.
        for (bool more = reader.open(1 << state.range(0)) && reader.start(); more;)
            more = reader.readRow(drawn.origin8);
    });
}
BENCHMARK(openJpeg)->ArgName("mip")->Arg(1)->Arg(2)->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime();

/// Renders the tiles of the screen from an existing picture of half the size.
void paintView(benchmark::State &state)
{
    const PictureRoom room;
    const AssetPtr<TestVersion> version = photo(adjusted(0.1));
    const AssetPtr<TileStack> stack(new TileStack(version, 1, true));
    std::vector<AssetPtr<StackTile>> kept;
    // Rendered beforehand and held by `kept`, so the rounds measure the drawing of the view alone.
    readAll(*stack, true, &kept);
    measure(state, [&] {
        // The view is 2400 x 1600, 0.4 of the full size. As the stack has half the full size, its
        // tiles are reduced to 0.8. List and frame are new in each round, so no drawn tile is
        // reused.
        const auto list = std::make_shared<ViewTileList>(ViewFrameSpec{1, 0, int(state.range(0)), 0.4}, stack, QSize(width, height) * 0.4);
        const AssetPtr<ViewFrame> frame(new ViewFrame(list, QRect(QPoint(), list->outputSize())));
        AutoUser user;
        if (const int error = frame->waitBlock(user))
            qFatal("error %d", error);
    });
}
BENCHMARK(paintView)->ArgName("turns")->Arg(0)->Arg(1)->Unit(benchmark::kMillisecond)->Iterations(15)->UseRealTime();

/// Renders a picture at a file's size and in its colours, with sharpening.
void sharpenedOutput(benchmark::State &state)
{
    const PictureRoom room;
    const AssetPtr<TestVersion> version = photo(adjusted(0.3));
    const AssetPtr<TileStack> edited(new TileStack(version, 0, true));
    // Registered with the version, so that the output stacks created below for that version can
    // draw on it.
    version->setTileStack(0, edited.get());
    measure(state, [&] {
        // This stack outlives the rounds, so it is told of a change before each of them. Otherwise
        // later rounds could find the edited picture finished.
        edited->versionSettingsChanged(0);
        auto *wishes = new PostImageExtraPipeSettings;
        // The argument is a percentage, so 50 becomes a scale of 0.5.
        wishes->scale = state.range(0) / 100.0;
        wishes->inputProfile = "Glintmark Linear RGB.icc";
        wishes->outputProfile = "srgb.icm";
        wishes->sharpens = true;
        wishes->sharpenAmount = 50;
        const AssetPtr<TileStack> stack(new TileStack(*PostPipe::instance(), wishes, version, 0, true));
        // Reads in strips without `keep`, in the order in which a file would be written.
        readAll(*stack);
    });
}
BENCHMARK(sharpenedOutput)->ArgName("percent")->Arg(100)->Arg(50)->Unit(benchmark::kMillisecond)->Iterations(3)->UseRealTime();

}
