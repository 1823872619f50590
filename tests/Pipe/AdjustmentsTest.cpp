#include "Pipe/FilterBench.h"

#include "Pipe/color/ColorFilter.h"
#include "Pipe/color/InvertFilter.h"
#include "Pipe/color/SelectiveColorData.h"
#include "Pipe/color/SelectiveColorFilter.h"
#include "Pipe/detail/NoiseRemovalFilter.h"
#include "Pipe/detail/SharpenFilter.h"
#include "Pipe/detail/USMFilter.h"
#include "Pipe/tone/EqualizerFilter.h"
#include "Pipe/tone/FillLightFilter.h"
#include "Pipe/tone/HighlightFilter.h"
#include "Pipe/tone/VignetteFilter.h"

#include <cmath>

class AdjustmentsTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    void initTestCase() { m_room = std::make_unique<FilterRoom>(); }
    void cleanupTestCase() { m_room.reset(); }

    void changesPixels();
    void selectiveColorsAreAText();
    void sharpensAPoint();
    void noiseGoesAndEdgesStay();
    void localContrastHasNoSeams();
    void vignetteGrowsTowardsTheCorners();
    void parametersAreMadeOnce();
    void profilingBrightensRawData();
};

template<class Filter, class... Arguments> static PipeFilter *made(Arguments... arguments) { return new Filter(arguments...); }

void AdjustmentsTest::changesPixels()
{
    const auto skin = [](double hue) {
        CSelectiveColorData data;
        data.entries[0].hue = hue;
        return data.data();
    };
    CSelectiveColorData shifts;
    shifts.entries[2].saturation = -50;
    shifts.setColor(7, QColor::fromHsv(270, 255, 255));
    shifts.entries[7].lightness = 100;
    const QString two = shifts.data();
    shifts.entries[2].showsMask = true;
    const QString mask = shifts.data();
    CSelectiveColorData reds;
    reds.entries[0].saturation = -50;
    reds.entries[0].showsMask = true;
    const struct
    {
        PipeFilter *filter;
        const char *camera;
        std::function<void(OptionList &)> set;
        Color before;
        Color after;
    } cases[] = {
        {made<HighlightFilter>(), raw, [](OptionList &) {}, {20000, 20000, 20000}, {16670, 16670, 16670}},
        {made<HighlightFilter>(), raw, [](OptionList &o) { o.set(Options::highlightrecval, 100); }, {20000, 20000, 20000}, {18038, 18038, 18038}},
        {made<HighlightFilter>(), raw, [](OptionList &) {}, {16383, 300, 16000}, {16383, 300, 16000}},
        {made<HighlightFilter>(), jpeg, [](OptionList &) {}, {20000, 20000, 20000}, {20000, 20000, 20000}},
        {made<FillLightFilter>(), jpeg, [](OptionList &o) { o.set(Options::fillamount, 1); }, {8000, 8000, 10010}, {9590, 9590, 12000}},
        {made<FillLightFilter>(), jpeg, [](OptionList &o) { o.set(Options::fillamount, 1); }, {5000, 5000, 5000}, {6987, 6987, 6987}},
        {made<FillLightFilter>(), raw, [](OptionList &o) { o.set(Options::fillamount, 1); }, {1250, 1250, 1250}, {1746, 1746, 1746}},
        {made<FillLightFilter>(), jpeg, [](OptionList &o) { o.set(Options::fillamount, -2); }, {0, 0, 1}, {0, 0, 0}},
        {made<FillLightFilter>(), jpeg, [](OptionList &o) { o.set(Options::fillamount, 1); o.set(Options::fillrange, 1e300); }, {5000, 0, 9}, {10000, 0, 18}},
        {made<ColorFilter>(), jpeg, [](OptionList &o) { o.set(Options::sat, -100); }, {60000, 30000, 10000}, {60000, 60000, 60000}},
        {made<ColorFilter>(), jpeg, [](OptionList &o) { o.set(Options::hue, 60); }, {65535, 0, 65535}, {65535, 0, 0}},
        {made<ColorFilter>(), jpeg, [](OptionList &o) { o.set(Options::vibe, 100); }, {40000, 20000, 20000}, {40000, 12000, 12000}},
        {made<ColorFilter>(), jpeg,
         [](OptionList &o) {
             o.set(Options::useHSL, true);
             o.set(Options::red, 10);
             o.set(Options::green, -10);
             o.set(Options::vibe, 10);
         },
         {65535, 65535, 65535}, {65535, 65535, 65535}}, // clipped to white, and not wrapped around to black or cyan
        {made<ColorFilter>(), jpeg, [](OptionList &o) { o.set(Options::red, 10); }, {10000, 20000, 30000}, {11000, 20000, 30000}},
        {made<ColorFilter>(), jpeg, [](OptionList &o) { o.set(Options::green, 10); }, {10000, 20000, 30000}, {10000, 22000, 30000}},
        {made<ColorFilter>(), jpeg, [](OptionList &o) { o.set(Options::blue, -10); }, {10000, 20000, 30000}, {10000, 20000, 27000}},
        // Each channel is multiplied by its own factor, then the hue is rotated by 120 degrees
        {made<ColorFilter>(), jpeg,
         [](OptionList &o) {
             o.set(Options::red, 10);
             o.set(Options::green, 20);
             o.set(Options::blue, 30);
             o.set(Options::hue, -120);
         },
         {10000, 10000, 10000}, {12000, 13000, 11000}},
        {made<ColorFilter>(), jpeg, [](OptionList &o) { o.set(Options::useHSL, true); o.set(Options::red, 50); o.set(Options::sat, -100); }, {30000, 20000, 10000}, {27500, 27500, 27500}},
        {made<InvertFilter>(), jpeg, [](OptionList &o) { o.set(Options::bInvertOn, true); }, {0, 65535, 1000}, {65535, 0, 64535}},
        // The range of red includes both sides of 0 degrees
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, skin(60)); }, {60000, 0, 5000}, {60000, 55000, 0}},
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, skin(60)); }, {60000, 5000, 0}, {55000, 60000, 0}},
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, skin(60)); }, {0, 60000, 5000}, {0, 60000, 5000}},
        // A range defined by the user and a predefined one. Greys and nearly black colours belong to no range.
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, two); }, {0, 65535, 0}, {16384, 49151, 16384}},
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, two); }, {32768, 0, 65535}, {40960, 16384, 65535}},
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, two); }, {65535, 0, 0}, {65535, 0, 0}},
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, two); }, {30000, 30000, 30000}, {30000, 30000, 30000}},
        // The mask, shown in the range's colour
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, mask); }, {0, 65535, 0}, {0, 65535, 0}},
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, mask); }, {65535, 0, 0}, {0, 0, 0}},
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, reds.data()); }, {65535, 0, 0}, {65535, 0, 0}},
        // 35.5 degrees, half way down the soft edge
        {made<SelectiveColorFilter>(), jpeg, [&](OptionList &o) { o.set(Options::selective_color, skin(10)); }, {65535, 38775, 0}, {65535, 44236, 0}},
    };
    for (const auto &test : cases) {
        Bench bench(test.filter, test.camera, plain(test.before));
        test.set(bench.options);
        const Color found = bench.colorAt(39, 29);
        QVERIFY2(isNear(found, test.after, 2), qPrintable(QStringLiteral("%1: %2 %3 %4").arg(test.filter->name()).arg(found[0]).arg(found[1]).arg(found[2])));
    }
}

void AdjustmentsTest::selectiveColorsAreAText()
{
    CSelectiveColorData data;
    QCOMPARE(data.data(), "");
    data.entries[1].hue = 10;
    QCOMPARE(data.data(), "Version = 1\nDeg = 60 ; Hue = 10 ; Sat = 0 ; Lum = 0 ; Window = 20 ; Dist = 30 ; SatFalloff = 0.5 ; ValFalloff = 0.15 ; "
                          "Red = 255 ; Grn = 255 ; Blu = 255 ; ShowMask = 0 ; \n");
    data.setColor(8, QColor(255, 128, 0));
    data.entries[8].softEdge = 12.5;
    const CSelectiveColorData read(data.data());
    QCOMPARE(read.entries[1], data.entries[1]);
    QCOMPARE(read.entries[6].softEdge, 12.5); // the first free entry
    QCOMPARE(QColor(read.entries[6].red, read.entries[6].green, read.entries[6].blue), QColor(255, 128, 0));
    QVERIFY(qAbs(read.entries[6].degrees - 30.1176) < 0.001);
    for (const char *const damaged : {"", "Version = 2\nDeg = 60 ; Hue = 10 ; ", "Version = 1\nwords", "Version = 1\nDeg = 60 ; Hue = much ; ", "Version = 1\nDeg = 60 ; Hue = nan ; "})
        QVERIFY(!CSelectiveColorData(damaged).entries[1].isActive());

    // Other photos get only the colours that an edit changes. They may contain the user's colours in other positions.
    const QColor orange(255, 128, 0), mint(0, 255, 128), violet(128, 0, 255);
    CSelectiveColorData before, other;
    before.entries[1].hue = 10;
    before.setColor(6, orange);
    before.setColor(7, mint);
    CSelectiveColorData after = before;
    after.entries[1].hue = 0;
    after.entries[6].saturation = 20;
    after.setColor(7, violet);
    other.entries[0].hue = 7;
    other.entries[1].hue = 10;
    other.setColor(6, mint);
    other.setColor(7, orange);
    other.setData(other.data()); // as all data is stored
    other.change(CSelectiveColorData(before.data()), CSelectiveColorData(after.data()));
    QCOMPARE(other.entries[0].hue, 7.0);
    QCOMPARE(other.entries[1].hue, 0.0);
    QCOMPARE(other.entries[6].blue, violet.blue());
    QCOMPARE(other.entries[7].saturation, 20.0);
    QCOMPARE(other.entries[8], CSelectiveColorData::Entry());
}

void AdjustmentsTest::sharpensAPoint()
{
    Bench bench(new SharpenFilter, jpeg, [](int x, int y) { return x == 256 && y == 100 ? Color{20000, 20000, 20000} : Color{10000, 10000, 10000}; }, {300, 200});
    bench.options.set(Options::newsharpen, 100);
    QCOMPARE(bench.colorAt(256, 100)[0], 20000);
    bench.options.set(Options::sharpenon, true);
    bench.showSettings();
    const struct { int x, y, value; } expected[] = {{256, 100, 28400}, {255, 100, 9200}, {256, 101, 9200}, {255, 99, 9983}, {254, 99, 10000}, {0, 0, 10000}};
    for (const auto &[x, y, value] : expected) // across the border of two tiles
        QVERIFY(isNear(bench.colorAt(x, y), {value, value, value}, 1));

    // In reduced pictures, the effect is three quarters of that. The user can exclude small differences.
    Bench half(new SharpenFilter, jpeg, bench.source->paint, {600, 400});
    half.mip = 1;
    half.options = bench.options;
    const auto around = [&] { return QList{half.colorAt(256, 100)[0], half.colorAt(255, 100)[0], half.colorAt(255, 99)[0]}; };
    QCOMPARE(around(), (QList{26300, 9400, 9986}));
    half.options.set(Options::sharpensense, 100);
    half.showSettings();
    QCOMPARE(around(), (QList{21968, 10000, 10000}));
}

void AdjustmentsTest::noiseGoesAndEdgesStay()
{
    constexpr int noise = 1000, dark = 15000, bright = 40000;
    const auto clean = [](int x) { return x < 200 ? dark : bright; };
    const Paint noisy = [=](int x, int y) {
        Color color;
        unsigned random = unsigned(x) * 2654435761u ^ unsigned(y) * 2246822519u;
        for (int &sample : color) {
            random = (random ^ random >> 15) * 2246822519u;
            sample = clean(x) + int((random >> 8) % (2 * noise + 1)) - noise;
        }
        return color;
    };
    Bench bench(new NoiseRemovalFilter, jpeg, noisy, {400, 300});
    bench.options.set(Options::PCNOn, true);
    const auto left = [&] { // returns the remaining noise, on both sides of an edge, and across tile borders
        double before = 0, after = 0;
        for (int y = 200; y < 300; y += 3) {
            for (int x = 150; x < 280; ++x) {
                const Color was = noisy(x, y), is = bench.colorAt(x, y);
                for (size_t c = 0; c < 3; ++c) {
                    before += std::pow(was[c] - clean(x), 2);
                    after += std::pow(is[c] - clean(x), 2);
                }
            }
        }
        return after / before;
    };
    const double usual = left();
    QVERIFY2(usual < 0.25, qPrintable(QString::number(usual)));
    bench.options.set(Options::PCNDetail, 100);
    bench.showSettings();
    const double detailed = left();
    bench.options.set(Options::PCNStrength, 20);
    bench.showSettings();
    const double weak = left();
    QVERIFY2(usual < detailed && detailed < weak && weak < 1, qPrintable(QString("%1 %2 %3").arg(usual).arg(detailed).arg(weak)));
}

void AdjustmentsTest::localContrastHasNoSeams()
{
    // Dark on the left and bright on the right of a tile border. The
    // picture's width of 1024 makes a radius of 20 pixels.
    const Paint edge = [](int x, int) { return x < 512 ? Color{10000, 10000, 10000} : Color{20000, 20000, 20000}; };
    Bench bench(new USMFilter, jpeg, edge, {1024, 300});
    bench.options.set(Options::lc_enabled, true);
    bench.options.set(Options::lc_radius, 20);
    bench.options.set(Options::lc_strength, 100);
    bench.showSettings();
    QCOMPARE(bench.colorAt(480, 299), (Color{10000, 10000, 10000}));
    for (const int distance : {0, 1, 5, 12, 20}) {
        // The part of the weights beyond the edge
        const double across = (20 - distance) * (21 - distance) / 2.0 / (21 * 21);
        const int dark = int(10000 / (1 + 0.3 * across)), bright = int(20000 + 0.3 * 10000 * across);
        QVERIFY(isNear(bench.colorAt(511 - distance, 255), {dark, dark, dark}, 2));
        QVERIFY(isNear(bench.colorAt(512 + distance, 256), {bright, bright, bright}, 2));
    }
}

void AdjustmentsTest::vignetteGrowsTowardsTheCorners()
{
    for (const double amount : {0.5, -0.5}) {
        Bench bench(new VignetteFilter(amount > 0), jpeg, plain({10000, 10000, 10000}), {400, 300});
        QCOMPARE(bench.colorAt(0, 0)[0], 10000);
        bench.options.set(Options::vignetteon, true);
        bench.options.set(Options::vignetteamt, amount);
        bench.showSettings();
        QCOMPARE(bench.colorAt(200, 150)[0], 10000);
        for (const QPoint at : {QPoint(0, 0), QPoint(300, 150), QPoint(256, 255)}) {
            const double radius = std::hypot(at.x() - 200, at.y() - 150) / 250;
            const int value = int(10000 * std::pow(1 + amount * std::pow(radius, 6), 2));
            QVERIFY(isNear(bench.colorAt(at.x(), at.y()), {value, value, value}, 2));
        }
    }
}

void AdjustmentsTest::parametersAreMadeOnce()
{
    static std::atomic<int> times;
    class Counting : public Adjustment<int>
    {
    public:
        QString name() const override { return QStringLiteral("Counting"); }

    protected:
        std::optional<int> parameters(const LayerOptions &options, const PipeSettings &) const override
        {
            ++times;
            return options.get(Options::rating);
        }
        RowWork rows(const int &rating, const AdjustmentInput &) const override
        {
            return [rating](const PixelRow &row) { std::fill_n(row.red, row.count, quint16(1000 * rating + row.x + row.y)); };
        }
    };
    times = 0;
    Bench bench(new Counting, jpeg, plain({1, 2, 3}), {600, 600});
    for (const int rating : {2, 3}) {
        bench.options.set(Options::rating, rating);
        bench.showSettings();
        for (const int place : {0, 256, 512})
            QCOMPARE(bench.colorAt(place, 300), (Color{1000 * rating + (place - 4) + 300, 2, 3}));
        QCOMPARE(times, rating - 1);
    }
}

void AdjustmentsTest::profilingBrightensRawData()
{
    // Its options only exist in this mode
    Preferences::change([](Preferences &preferences) { preferences.profilerMode = true; });
    rebuildOptionTables();
    {
        Bench bench(new EqualizerFilter, raw, plain({40000, 300, 3}));
        bench.options.set(Options::rawExposure, 1);
        QCOMPARE(bench.colorAt(0, 0), (Color{40000, 300, 3}));
        bench.options.set(Options::enableRawExposure, true);
        bench.showSettings();
        QCOMPARE(bench.colorAt(0, 0), (Color{65535, 600, 6}));
    }
    Preferences::change([](Preferences &preferences) { preferences.profilerMode = false; });
    rebuildOptionTables();
}

GLINTMARK_TEST(AdjustmentsTest)
#include "AdjustmentsTest.moc"
