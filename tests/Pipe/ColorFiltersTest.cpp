/*
 * Checks picture filters on pictures painted by formula, and compares single pixels with expected
 * numbers or with a second calculation. Each test builds a Bench from a filter, a camera kind and
 * a painter, sets options and reads colours; a later change of those options is followed by
 * showSettings before the next reading. Finished pictures have their white at 65535 and raw data
 * at 16383, so several tests run for both kinds. Preferences are shared by the whole process, so
 * the tests that alter them set them back at their end. The histogram tests count colours directly
 * or attach a histogram to a step of the bench.
 */
#include "Pipe/FilterBench.h"

#include "Pipe/color/CMCameraRgbToWorkingspace.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "Pipe/color/WhiteBalanceFilter.h"
#include "Pipe/geometry/PreScalingFilter.h"
#include "Pipe/measure/HistogramAsset.h"
#include "Pipe/tone/AutoCorrectionFilter.h"
#include "Pipe/tone/AutoLevelFilter.h"
#include "Pipe/tone/CurvesFilter.h"
#include "Pipe/tone/ExposureFilter.h"
#include "Pipe/tone/VignetteFilter.h"
#include "color/CameraToneCurve.h"
#include "color/Vuzuduza.h"
#include "core/settings/Preferences.h"

#include <QColorSpace>
#include <QTemporaryDir>

#include <cmath>

class ColorFiltersTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    // The room exists from before the first test until after the last one. The benches are local
    // to the tests, so they are gone before the room is.
    void initTestCase() { m_room = std::make_unique<FilterRoom>(); }
    void cleanupTestCase() { m_room.reset(); }

    // Each case has its own bench and puts the sample into red and blue, with green at 0. Green
    // has to stay 0 with each setting, so a contrast or black point that lifts black shows up
    // here.
    void exposure()
    {
        struct Case
        {
            const char *camera;
            double stops;
            int contrast;
            double blackPoint;
            int recovery;
            int before;
            int after;
        };
        // One stop doubles a sample, so 40000 ends at 65535. The black point moves black up and
        // stretches the rest to the old white: for raw data, 100 puts black at 982, so 5000
        // becomes 16383 * (5000 - 982) / (16383 - 982) = 4274. Contrast and highlight recovery
        // depend on the kind of camera: with a recovery of 50, a raw 12384 drops to 7450, but the
        // same sample of a JPEG stays.
        static constexpr Case cases[] = {
            {jpeg, 1, 0, 0, 0, 1000, 2000},       {jpeg, 1, 0, 0, 0, 40000, 65535}, {jpeg, -1, 0, 0, 0, 1000, 500},
            {jpeg, 0, 50, 0, 0, 4000, 3978},      {raw, 0, 50, 0, 0, 4000, 5113},   {jpeg, 0, 50, 0, 0, 1000, 777},
            {raw, 0, 0, 100, 0, 982, 0},          {raw, 0, 0, 100, 0, 5000, 4274},  {jpeg, 0, 0, 10, 0, 1000, 610},
            {raw, 0, 0, 0, 50, 12384, 7450},      {jpeg, 0, 0, 0, 50, 12384, 12384}, {jpeg, 0.5, 0, 0.0001, 0, 100, 141},
            {jpeg, 0, 80, 0, 0, 4000, 3961},      {raw, 0, 0, 50, 0, 5000, 4648},
            // Overexposed samples, at the end of the curves
            {raw, 0, 0, 0, 35, 40960, 16554},     {jpeg, 0, 100, 0, 0, 65535, 65535}, {raw, 0, 100, 0, 0, 20000, 20000},
        };
        for (const Case &test : cases) {
            Bench bench(new ExposureFilter, test.camera, plain({test.before, 0, test.before}));
            bench.options.set(Options::exposureval, test.stops);
            bench.options.set(Options::cont, test.contrast);
            bench.options.set(Options::blackPoint, test.blackPoint);
            bench.options.set(Options::highlightrecval, test.recovery);
            // The tolerance of 1 leaves room for rounding. A failed check returns from the test,
            // so the cases after it don't run.
            QVERIFY(isNear(bench.colorAt(39, 29), {test.after, 0, test.after}, 1));
        }
    }

    // The curve works on sRGB-encoded values, while the picture holds linear light. Inputs and
    // results are therefore looked up in the inverse table: linear[20000] has to come out as
    // linear[30000] in red. Green starts from the same sample with a straight curve, so it shows
    // that red's curve stays in its channel.
    void aCurveMapsItsPoints()
    {
        const quint16 *const linear = Vuzuduza::sRgbLut().inverseLut.get();
        constexpr int red = 1, x = 20000, y = 30000;
        Bench bench(new CurvesFilter, jpeg, plain({linear[x], linear[x], 3000}));
        bench.options.set(Options::curveson, true);
        // There is a row for each of the four curves, with room for 20 points. set() takes the
        // point first and then the curve.
        int2Array xs(4, 20), ys(4, 20), count(4, 1);
        // Two points are in use per curve, but only the end is written. Point 0 keeps what the
        // array was created with, and the unchanged green and blue show that this makes a straight
        // line.
        for (int curve = 0; curve < 4; ++curve) {
            xs.set(1, curve, 65535);
            ys.set(1, curve, 65535);
            count.set(0, curve, 2);
        }
        // Unsorted points, one of them twice
        const int points[][2] = {{65535, 65535}, {x, y}, {0, 0}, {x, 100}};
        // The end comes before the start here, so the filter has to sort the points itself. Of the
        // two points at 20000, the first one listed counts: the expected value is 30000 and not
        // 100.
        for (int i = 0; i < 4; ++i) {
            xs.set(i, red, quint16(points[i][0]));
            ys.set(i, red, quint16(points[i][1]));
        }
        count.set(0, red, 4);
        // QVariant::fromValue copies the array, so a later change of xs, ys or count reaches the
        // options only through another call. A failed check in here marks the test as failed, but
        // returns from the lambda alone.
        const auto set = [&](const char *name, const QVariant &value) {
            QVERIFY(bench.options.setVariant(bench.options.idFromName(name, 0), 0, value, false));
        };
        set("curves_m_cx", QVariant::fromValue(xs));
        set("curves_m_cy", QVariant::fromValue(ys));
        set("curves_m_cn", QVariant::fromValue(count));
        QVERIFY(isNear(bench.colorAt(5, 5), {linear[y], linear[x], 3000}, 2));

        // A damaged count doesn't change the picture.
        count.set(0, red, 65535);
        set("curves_m_cn", QVariant::fromValue(count));
        bench.showSettings();
        // 65535 points don't fit into 20 columns. The red curve is then left out as a whole, and
        // red comes back as it went in.
        QVERIFY(isNear(bench.colorAt(5, 5), {linear[x], linear[x], 3000}, 2));
    }

    // Levels are given as encoded values but computed in linear light. 15000 lies about 0.14 of
    // the way from linear[30000] to linear[50000]. Raised to the power of 1.5, that is about 0.05,
    // and spread between linear[20000] and linear[60000] it gives a green of about 7570.
    void levelsOfAChannelAndOfAll()
    {
        const quint16 *const linear = Vuzuduza::sRgbLut().inverseLut.get();
        constexpr int all = 0, green = 2, sample = 15000;
        Bench bench(new CurvesFilter, jpeg, plain({sample, sample, sample}));
        bench.options.set(Options::curveson, true);
        // Changes one cell and keeps the others, by reading the present array, editing it and
        // storing it again. The type of the value selects the type of the array: a quint16 goes
        // into an int2Array, a float into a float2Array. A wrong literal type would therefore ask
        // for the wrong array.
        const auto set = [&](const char *name, int curve, auto value) {
            const int id = bench.options.idFromName(name, 0);
            bool found = false;
            auto levels = bench.options.getValue(id, 0, found).template value<std::conditional_t<std::is_integral_v<decltype(value)>, int2Array, float2Array>>();
            levels.set(0, curve, value);
            QVERIFY(bench.options.setVariant(id, 0, QVariant::fromValue(levels), false));
        };
        set("curves_m_ilo", green, quint16(30000));
        set("curves_m_ihi", green, quint16(50000));
        set("curves_m_olo", green, quint16(20000));
        set("curves_m_ohi", green, quint16(60000));
        set("curves_m_imid", green, 1.5F);
        const double part = double(sample - linear[30000]) / (linear[50000] - linear[30000]);
        const int changed = int(linear[20000] + (linear[60000] - linear[20000]) * std::pow(part, 1.5));
        QVERIFY(isNear(bench.colorAt(5, 5), {sample, changed, sample}, 20));
        set("curves_m_ohi", all, quint16(40000)); // applied after the channel's own level
        bench.showSettings();
        // The input range of the overall curve is still complete and its black is still 0. Its
        // lower white is then just a factor of about 0.33 on each channel, after the channel's own
        // level.
        const double darker = linear[40000] / 65535.0;
        QVERIFY(isNear(bench.colorAt(5, 5), {int(sample * darker), int(changed * darker), int(sample * darker)}, 20));
        set("curves_m_imid", green, 0.8F); // alone
        bench.showSettings();
        // An exponent below 1 brightens: the 0.14 from above becomes about 0.21, and green about
        // 15200 before the overall level darkens it. This one changed value has to be enough to
        // make the filter compute again.
        const double brighter = linear[20000] + (linear[60000] - linear[20000]) * std::pow(part, 0.8);
        QVERIFY(isNear(bench.colorAt(5, 5), {int(sample * darker), int(brighter * darker), int(sample * darker)}, 20));
    }

    void aClickedGreyBecomesNeutral()
    {
        for (const char *const camera : {jpeg, raw}) {
            const Color grey{9000, 8000, 6500};
            Bench bench(new WhiteBalanceFilter, camera, plain(grey));
            QCOMPARE(bench.colorAt(0, 0), grey);
            float red, green, blue;
            bench.reader->getWB(red, green, blue, 8);
            // The gains that make the patch neutral are the camera's own gains times green / red
            // and green / blue of the patch, here 8000 / 9000 and 8000 / 6500. calcTemp converts
            // them into temperature and tint and can fail, so its result is checked.
            int temperature = 0, tint = 0;
            QVERIFY(bench.reader->calcTemp(red * float(grey[1]) / float(grey[0]), green, blue * float(grey[1]) / float(grey[2]), &temperature, &tint));
            bench.options.set(Options::kelvin, temperature);
            bench.options.set(Options::tint, tint);
            bench.options.set(Options::whitetype, 6);
            bench.options.set(Options::whiteauto, true);
            bench.showSettings();
            // Green is the reference and keeps its 8000. Temperature and tint are whole numbers,
            // so they meet the wanted gains only roughly, which is why 60 is allowed.
            QVERIFY(isNear(bench.colorAt(0, 0), {8000, 8000, 8000}, 60));
            // Disabled. A click on raw data still has an effect.
            bench.options.set(Options::whiteauto, false);
            bench.showSettings();
            // Comparing the pointers is enough here, as the loop variable is a copy of one of the
            // two constants. The JPEG must be back at its original sample, the raw photo must not.
            QCOMPARE(bench.colorAt(0, 0) == grey, camera == jpeg);
            // With this type and the switch still off, the raw sample is unchanged too.
            bench.options.set(Options::whitetype, 7);
            bench.showSettings();
            QCOMPARE(bench.colorAt(0, 0), grey);
            if (camera == jpeg)
                continue;
            bench.options.set(Options::whiteauto, true);

            // The white balance of the shot changes nothing, until its tint is changed
            bench.reader->getWB(red, green, blue, 8);
            QVERIFY(bench.reader->calcTemp(red, green, blue, &temperature, &tint));
            bench.options.set(Options::whitetype, 7);
            bench.options.set(Options::kelvin, temperature);
            // The first pass uses just the temperature and tint that belong to the shot, and must
            // return the sample exactly. The second pass adds 20 to the tint and must change it.
            // An approximate comparison could hide a small shift in the first pass.
            for (const int more : {0, 20}) {
                bench.options.set(Options::tint, tint + more);
                bench.showSettings();
                QCOMPARE(bench.colorAt(0, 0) == grey, more == 0);
            }
        }
    }

    /// Independent of the white balance in the layers below.
    void localLayersCanBeAsShot()
    {
        const Color grey{9000, 8000, 6500};
        for (const char *const camera : {jpeg, raw}) {
            Bench bench(new WhiteBalanceFilter, camera, plain(grey));
            const auto light = [camera](int kelvin, int tint) {
                OptionList options;
                options.set(Options::whitetype, camera == jpeg ? 6 : 7);
                options.set(Options::whiteauto, true);
                options.set(Options::kelvin, kelvin);
                options.set(Options::tint, tint);
                return options;
            };
            // Replaces all settings at each call, so no case builds on the one before. The main
            // layer has 9000 K, and the given layers follow in list order, each numbered by the
            // count of layers that exist at that moment.
            const auto colorWith = [&](const QList<OptionList> &layers) {
                bench.version->change(settingsWith([&](Settings &all) {
                    all.mainLayer()->options = light(9000, 0);
                    for (const OptionList &options : layers)
                        all.addLayer(SettingsLayer(options, int(all.layersByID.size())));
                }), 1);
                return bench.colorAt(0, 0);
            };
            bench.showSettings();
            OptionList asShot;
            asShot.set(Options::whitetype, 8);
            const Color balanced = colorWith({});
            QVERIFY(balanced != grey);
            // A layer without a white balance of its own leaves the result of the main layer as it
            // is.
            QCOMPARE(colorWith({OptionList()}), balanced);
            // The last layer decides. With 3000 K on top of the as-shot layer the picture changes;
            // with the as-shot layer on top, the sample is back, although 9000 K and 3000 K lie
            // below.
            QVERIFY(colorWith({asShot, light(3000, 0)}) != grey);
            QVERIFY(isNear(colorWith({light(3000, 0), asShot}), grey, 1));
            if (camera == jpeg)
                continue;
            float red, green, blue;
            bench.reader->getWB(red, green, blue, 8);
            int temperature = 0, tint = 0;
            QVERIFY(bench.reader->calcTemp(red, green, blue, &temperature, &tint));
            // The temperature of a layer is absolute. The values of the shot lead back to the
            // sample instead of being added to the 9000 K of the main layer.
            QVERIFY(isNear(colorWith({light(temperature, tint)}), grey, 1));
        }
    }

    // A raw sample at white says nothing about the colour of the light, so the white balance has
    // to leave it neutral. The test looks at red divided by blue: 1 is neutral, and more than 1.2
    // is what 9000 K does to a medium grey.
    void burntOutHighlightsHaveNoColour()
    {
        const auto colorIn = [](const Color &color, double vignette, bool isOn = true, const char *camera = raw) {
            Bench bench(new WhiteBalanceFilter, camera, plain(color));
            // The vignette step goes in front of the white balance, so that the balance receives
            // samples that are already lifted. The steps are numbered only after the new one is in
            // place.
            bench.pipeline.addFilter(new VignetteFilter(true), ImagePipeline::Before, "WhiteBalance");
            bench.pipeline.numberSteps();
            bench.options.set(Options::vignetteon, isOn);
            bench.options.set(Options::vignetteamt, vignette);
            bench.options.set(Options::whitetype, camera == raw ? 7 : 6);
            bench.options.set(Options::whiteauto, true);
            bench.options.set(Options::kelvin, 9000);
            return bench.colorAt(0, 0);
        };
        const auto balance = [](const Color &color) { return double(color[0]) / color[2]; };
        const Color known = colorIn({8000, 8000, 8000}, 0);
        QVERIFY(balance(known) > 1.2);
        QCOMPARE(colorIn({16383, 16383, 16383}, 0), (Color{16383, 16383, 16383}));
        QCOMPARE(colorIn({16383, 16383, 16383}, 0.3, false), (Color{16383, 16383, 16383}));
        // 15700 lies a little below the white of 16383, where the colour fades out. The ratio has
        // to stay clear of both ends, neutral and full effect, so a hard switch at white fails
        // here.
        const double fading = balance(colorIn({15700, 15700, 15700}, 0));
        QVERIFY(fading > 1.02 && fading < balance(known) - 0.02);
        // The lens correction brightens the corners
        const Color lifted = colorIn({12000, 12000, 12000}, 0.3);
        // 12000 passes 16383 only through the lens correction and wasn't burnt out in the shot, so
        // it keeps its full colour. A sample that was 16383 before the correction stays neutral.
        // The limit has to rise with the correction at that place; a fixed 16383 would bleach
        // bright corners.
        QVERIFY(lifted[1] > 16383 && qAbs(balance(lifted) - balance(known)) < 0.01);
        QVERIFY(qAbs(balance(colorIn({16383, 16383, 16383}, 0.3)) - 1) < 0.02);
        // Samples of finished pictures are clipped at white
        QVERIFY(qAbs(balance(colorIn({50000, 50000, 50000}, 0, true, jpeg)) - 1) > 0.1);
        QCOMPARE(colorIn({50000, 50000, 50000}, 0.5, true, jpeg), (Color{65535, 65535, 65535}));
    }

    // Without the profiling mode, raw data goes through the tone curve, and white is looked up at
    // 53231, about 81 % of full scale. With it, samples are just scaled by 65535 / 16383: 8192
    // becomes 32770, and 30000 is clipped to 65535.
    void sourcesEnterTheWorkingSpace()
    {
        struct Case { const char *camera; bool profiling; Color before; Color after; };
        const auto curve = CameraToneCurve::lut(10);
        const Case cases[] = {
            {jpeg, false, {32768, 32768, 32768}, {14028, 14028, 14028}},
            {raw, false, {16383, 16383, 16383}, {curve[53231], curve[53231], curve[53231]}},
            {raw, true, {16383, 16383, 16383}, {65535, 65535, 65535}},
            {raw, true, {30000, 20000, 16383}, {65535, 65535, 65535}},
            {raw, true, {8192, 8192, 8192}, {32770, 32770, 32770}},
        };
        for (const Case &test : cases) {
            // The mode outlives a case, so each round sets it anew, before the filter is created.
            Preferences::change([&](Preferences &preferences) { preferences.profilerMode = test.profiling; });
            const auto type = qstrcmp(test.camera, raw) == 0 ? CameraRgbToWsFilter::Raw : CameraRgbToWsFilter::Rendered;
            Bench bench(new CameraRgbToWsFilter(type), test.camera, plain(test.before));
            QVERIFY(isNear(bench.colorAt(0, 0), test.after, 10));

            // No colour conversion, but the white level of raw data is still scaled to 65535.
            bench.options.set(Options::colormode, 0);
            bench.showSettings();
            const double scale = type == CameraRgbToWsFilter::Raw ? 65535.0 / 16383 : 1;
            Color scaled = test.before;
            // Rounds to the nearest number and clips: 8192 gives 32770, while 20000 would give
            // about 80003 and ends at 65535. For a JPEG the scale is 1, so the sample has to come
            // back as it was.
            for (int &channel : scaled)
                channel = std::min(int(channel * scale + 0.5), 65535);
            QVERIFY(isNear(bench.colorAt(0, 0), scaled, 1));
        }
        Preferences::change([](Preferences &preferences) { preferences.profilerMode = false; });
    }

    // 14028 is the linear value of the encoded grey 32768, so this is the way back from the
    // working space. Grey has to survive a soft proof too, with more tolerance for the additional
    // conversion.
    void theMonitorShowsWhatWasEdited()
    {
        Bench bench(new WorkingToMonitor, jpeg, plain({14028, 14028, 14028}));
        QVERIFY(isNear(bench.colorAt(0, 0), {32768, 32768, 32768}, 10));
        Preferences::change([](Preferences &preferences) {
            preferences.useSoftProofing = true;
            preferences.softProofingProfile = ICCManager::instance()->pathOf("Adobe.icm");
        });
        bench.showSettings();
        QVERIFY(isNear(bench.colorAt(0, 0), {32768, 32768, 32768}, 40));
        // A proof profile that can't be read must leave the picture as it is, instead of making it
        // black or failing.
        Preferences::change([](Preferences &preferences) { preferences.softProofingProfile = "/no/such/printer.icc"; });
        bench.showSettings();
        QVERIFY(isNear(bench.colorAt(0, 0), {32768, 32768, 32768}, 40));
        // A green that a wide-gamut monitor can show, but the proof profile doesn't contain
        Preferences::change([](Preferences &preferences) {
            preferences.useSystemProfile = false;
            preferences.monitorProfile = ICCManager::instance()->pathOf("Adobe.icm");
            preferences.softProofingProfile = ICCManager::instance()->pathOf("srgb.icm");
        });
        const QTemporaryDir folder;
        QFile formulas(folder.filePath("srgb.icc")); // a profile whose curves continue beyond black and white
        QVERIFY(formulas.open(QIODevice::WriteOnly) && formulas.write(QColorSpace(QColorSpace::SRgb).iccProfile()) > 0);
        // QFile buffers what is written, so the file has to be closed before the filter opens it
        // by its path. The folder is deleted when the test returns.
        formulas.close();
        // The empty name stands for the round without a soft proof. It comes last, so proofing is
        // off for the checks after the loop.
        for (const QString &proof : {ICCManager::instance()->pathOf("srgb.icm"), formulas.fileName(), QString()}) {
            Preferences::change([&](Preferences &preferences) {
                preferences.useSoftProofing = !proof.isEmpty();
                preferences.softProofingProfile = proof;
            });
            Bench green(new WorkingToMonitor, jpeg, plain({0, 50000, 0}));
            // Without a proof, the monitor shows its own pure green. A proof first limits the
            // colour to sRGB, whose green is less saturated, so the wide monitor has to add red
            // 35994 and blue 14935. Both sRGB profiles must limit it alike.
            QVERIFY(isNear(green.colorAt(0, 0), proof.isEmpty() ? Color{0, 63710, 0} : Color{35994, 63710, 14935}, 100));
        }

        // A profile that isn't for RGB, and one that doesn't exist
        for (const QString &unfit : {ICCManager::instance()->pathOf(ICCManager::labProfile), QStringLiteral("/no/such/monitor.icc")}) {
            Preferences::change([&](Preferences &preferences) {
                preferences.useSystemProfile = false;
                preferences.monitorProfile = unfit;
            });
            bench.showSettings();
            // A monitor profile that can't be used leads to the same grey as the preferences at
            // the start of the test.
            QVERIFY(isNear(bench.colorAt(0, 0), {32768, 32768, 32768}, 10));
        }
        Preferences::change([](Preferences &preferences) {
            preferences.useSystemProfile = true;
            preferences.monitorProfile = {};
        });
    }

    void autoLevelStretchesWhatIsThere()
    {
        // A tenth of the 600 x 300 pixels is darker than 20 %, and a tenth is
        // brighter than 60 %. All tiles get the same levels.
        const Paint ramp = [](int x, int) {
            // Coordinates outside the picture get the colour of the nearest edge: 5000 on the left
            // and 50000 on the right. In between, the ramp rises from 13107, which is 20 % of full
            // scale, to 38973 at x = 539.
            const int value = std::clamp(x, 0, 599) < 60 ? 5000 : x < 540 ? 13107 + (x - 60) * 54 : 50000;
            return Color{value, value, value};
        };
        Bench bench(new AutoLevelFilter, jpeg, ramp, {600, 300});
        bench.options.set(Options::autolevel, true);
        bench.options.set(Options::shadowval, 10.0);
        bench.options.set(Options::highlightval, 10.0);
        QVERIFY(isNear(bench.colorAt(10, 10), {0, 0, 0}, 0));
        QVERIFY(isNear(bench.colorAt(60, 299), {0, 0, 0}, 700));
        // Cutting a tenth of the pixels at each end puts black near 13107 and white near 39300.
        // The sample at x = 300 is 26067, almost in the middle, so about half of full scale is
        // expected.
        QVERIFY(isNear(bench.colorAt(300, 10), {32767, 32767, 32767}, 700));
        QVERIFY(isNear(bench.colorAt(599, 10), {65535, 65535, 65535}, 0));
        bench.options.set(Options::highlightval, 0.0); // white isn't changed then
        bench.showSettings();
        // White is 65535 now, so only black moves: (38973 - 13107) / (65535 - 13107) * 65535 =
        // 32333.
        QVERIFY(isNear(bench.colorAt(539, 10), {32333, 32333, 32333}, 700));

        // The levels cross: nothing happens.
        bench.options.set(Options::shadowval, 80.0);
        // Cutting 80 % at both ends puts black above white. Stretching between such levels would
        // turn the picture into a negative.
        bench.options.set(Options::highlightval, 80.0);
        bench.showSettings();
        QCOMPARE(bench.colorAt(300, 10), ramp(300, 10));

        const int painted = bench.source->runs;
        bench.options.set(Options::highlightval, 10.0);
        bench.options.set(Options::shadowval, 10.0);
        bench.showSettings();
        QVERIFY(isNear(bench.colorAt(300, 10), {32767, 32767, 32767}, 700));
        QCOMPARE(bench.source->runs, painted); // neither the picture nor its histogram is computed again
    }

    void aTintGoesAsFarAsTheUserWants()
    {
        // Red and blue exceed green by 1600 / 1450, about 10 %, at each brightness. A plain change
        // of brightness keeps this ratio, so only a correction of the tint can reduce it.
        const Paint greysInMagenta = [](int x, int) { return Color{1600 * x, 1450 * x, 1600 * x}; };
        double left[automaticTints];
        for (const AutomaticTint tint : {WholeTint, HalfTint, NoTint}) {
            Bench bench(new AutoCorrectionFilter, jpeg, greysInMagenta);
            bench.options.set(Options::pcenabled, true);
            bench.options.set(Options::pctintmeta, int(tint));
            const Color color = bench.colorAt(20, 5);
            // This is the cast that remains: 0 is neutral, and about 0.1 is what was painted. Half
            // the correction must leave about half of what is left without any.
            left[tint] = double(color[0]) / color[1] - 1;
        }
        QVERIFY(std::abs(left[WholeTint]) < 0.01);
        QVERIFY(std::abs(left[HalfTint] / left[NoTint] - 0.5) < 0.1);

        // Large photos are analysed at a mip level with about half a million pixels
        QCOMPARE(AutoCorrectionFilter::judgedMip({6000, 4000}), 2);
        QCOMPARE(AutoCorrectionFilter::judgedMip({1400, 1400}), 0);
    }

    void theAutomaticFindsWhiteAndBlack()
    {
        // The second picture is mostly dark, and becomes a little brighter than by stretching alone
        const struct { std::array<int, 3> thirds, after; } cases[] = {{{4000, 12000, 20000}, {12032, 38770, 65508}}, {{1000, 1000, 20000}, {3047, 3047, 65508}}};
        for (const auto &[thirds, after] : cases) {
            Bench bench(new AutoCorrectionFilter, jpeg, [thirds = thirds](int, int y) {
                // Three bands of 70 rows each. Rows outside the picture belong to the nearest
                // band.
                const int value = thirds[size_t(std::clamp(y / 70, 0, 2))];
                return Color{value, value, value};
            }, {40, 210});
            bench.options.set(Options::pcenabled, true);
            bench.options.set(Options::pctintmeta, int(NoTint));
            for (int third = 0; third < 3; ++third) {
                const int expected = after[size_t(third)];
                // Reads the middle row of each band: 35, 105 and 175.
                QVERIFY(isNear(bench.colorAt(20, 35 + 70 * third), {expected, expected, expected}, 100));
            }
        }
    }

    /// Otherwise the photo would change its look when the user zooms in.
    void largePhotosAreJudgedAtOneSize()
    {
        // The formula receives the pixel coordinates of the level that is drawn. At half size the
        // last row is 999, so the band of 60000, which starts at row 1000, is missing there.
        const auto bands = [](int, int y) { return y < 750 ? Color{3000, 3000, 3000} : y < 1000 ? Color{20000, 20000, 20000} : Color{60000, 60000, 60000}; };
        Bench bench(new AutoCorrectionFilter, jpeg, bands, {1500, 2000});
        bench.options.set(Options::pcenabled, true);
        bench.showSettings();
        // At this size, the formula draws no bright band.
        const AssetPtr<TileStack> half(new TileStack(bench.pipeline, nullptr, bench.version, 1, true));
        // Both sizes are registered with the version, so that the full-size picture can be judged
        // by its smaller level.
        bench.version->setTileStack(0, bench.stack.get());
        bench.version->setTileStack(1, half.get());
        const Color dark = bench.colorAt(700, 10), light = bench.colorAt(1400, 900);
        // 20000 is the brightest sample at half size, so it becomes white. At full size there is
        // also 60000, and 20000 would stay darker if the filter judged that level.
        QVERIFY(isNear(light, {65535, 65535, 65535}, 100));
        const Picture smaller(*half);
        // Both sizes have 3000 at this place, so the same levels must give exactly the same
        // colour.
        QCOMPARE((Color{smaller.at(700, 10, 0), smaller.at(700, 10, 1), smaller.at(700, 10, 2)}), dark);
    }

    void countsColors()
    {
        const auto image = pictureOf({0x1234, 0, 65535}, 10, 5);
        HistogramAssetData plain, wide;
        plain.tabulate(*image, {10, 5});
        QCOMPARE(plain.total, 50u);
        // All 50 pixels have one colour, so a bin holds 50 or nothing. The bin is the high byte,
        // 0x12 of 0x1234, while `largest` keeps all 16 bits.
        QCOMPARE(plain.bins[HistogramAssetData::Red][0x12], 50u);
        QCOMPARE(plain.largest[HistogramAssetData::Red], 0x1234u);
        wide.tabulateErimm(*image, {10, 5});
        QCOMPARE(wide.bins[HistogramAssetData::Red][48], 50u); // 9.7 stops below the brightest
        QCOMPARE(wide.bins[HistogramAssetData::Green][0], 50u);
        QCOMPARE(wide.bins[HistogramAssetData::Blue][251], 50u);

        // 14 bits. Blue has a negative weight, so yellow is brighter than white.
        HistogramAssetData raw;
        raw.linear = true;
        // The weights add up to 1, so white has a luminance of 1. Yellow has 0.3 + 0.9 = 1.2,
        // which is past full scale, and the luminance peak is expected to be 0 for it.
        raw.weights = {0.3, 0.9, -0.2};
        raw.tabulateLinear(*pictureOf({16383, 16383, 0}, 10, 5), {10, 5});
        QCOMPARE(raw.bins[HistogramAssetData::Red][255], 50u);
        QCOMPARE(raw.peak(HistogramAssetData::Luminance), 0u);
    }

    void aHistogramShowsItsStep()
    {
        Bench bench(new ExposureFilter, jpeg, plain({1000, 10000, 300}));
        bench.options.set(Options::exposureval, 1);
        bench.showSettings();
        const AssetPtr<HistogramAsset> histogram(new HistogramAsset(BaseAssetPtr(bench.version), 0, 4));
        // Step 0 is the picture before the exposure filter, and step 1 the one after it. The same
        // histogram serves for all steps, so it is invalidated after a change of the step, and its
        // data is read only if waitBlock reports no error.
        const auto shows = [&](int step, int green) { // in the colours of the screen
            histogram->setStep(step);
            histogram->invalidate();
            AutoUser user;
            return histogram->waitBlock(user) == 0 && std::abs(int(histogram->data()->largest[HistogramAssetData::Green]) - Vuzuduza::sRgbLut().lut[green]) < 100;
        };
        // The terms run from left to right, so the histogram is back at step 0 afterwards. The
        // luminance below relies on this and uses the samples before the exposure.
        QVERIFY(shows(0, 10000) && shows(1, 20000) && shows(0, 10000));
        const quint16 *const encoded = Vuzuduza::sRgbLut().lut.get();
        // The weights apply to encoded values, not to linear light.
        const double luminance = 0.299 * encoded[1000] + 0.587 * encoded[10000] + 0.114 * encoded[300];
        QVERIFY(std::abs(histogram->data()->largest[HistogramAssetData::Luminance] - luminance) < 100);
        QVERIFY(shows(7, 20000)); // limited to the last step
        bench.options.set(Options::exposureval, -1);
        bench.showSettings();
        // From +1 to -1 stop, the step after the filter goes from 20000 to 5000, while the step
        // before it must stay.
        QVERIFY(shows(1, 5000) && shows(0, 10000));
    }

    void stretchesUnevenPixels()
    {
        // Red tells the column and green the row, in steps of 100, so a colour shows which place
        // it came from. Coordinates below 0 count as 0, which keeps the samples from becoming
        // negative.
        Bench bench(new PreScalingFilter, raw, [](int x, int y) { return Color{std::max(x, 0) * 100, std::max(y, 0) * 100, 7}; }, {300, 280});
        bench.reader->pixelScaleX = 2;
        bench.showSettings();
        QCOMPARE(bench.stack->size(), QSize(600, 280));
        // Output column x lies at x / 2 in the source, so its red is x * 50. Column 1 gives 50,
        // halfway between the source columns 0 and 1, and 597 lies between 298 and 299.
        for (const int x : {0, 1, 255, 256, 511, 512, 597}) // across tile borders
            QVERIFY(isNear(bench.colorAt(x, 279), {x * 50, 27900, 7}, 1));
    }
};

GLINTMARK_TEST(ColorFiltersTest)
#include "ColorFiltersTest.moc"
