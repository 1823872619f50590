/*
 * Runs single steps of the picture pipe through PipeData, without the pipe around them. The steps
 * change the picture in place, so each check sees the work of those before it. At the end,
 * calcMaskValue is tried on the same picture with new contents.
 */
#include "Pipe/FilterBench.h"
#include "spare/pictures/PipeData.h"

class PipeDataTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    void initTestCase() { m_room = std::make_unique<FilterRoom>(); }
    void cleanupTestCase() { m_room.reset(); }

    void stepsWorkOnAPictureAlone()
    {
        const auto settings = settingsWith([](Settings &all) {
            OptionList &options = *all.mainLayer()->options;
            options.set(Options::exposureval, 1.0);
            options.set(Options::hue, 180);
            options.set(Options::vignetteon, true);
            options.set(Options::vignetteamt, 0.5);
        });
        const PipeSettings photo(0, true, {16, 16}, 4, nullptr, jpeg, nullptr);
        const LayerOptions options(*settings);
        const std::unique_ptr<BImage> picture = pictureOf({10000, 0, 0}, 20, 3);
        BImage mask(1, 20, 3, 1, 2, true, 4);
        mask.clear(0, 0, 0);
        // Selects a single pixel, (5, 0). One stop of exposure doubles it from 10000 to 20000,
        // while its neighbour stays as it was.
        mask.origin16[5] = 65535;
        PipeData data{*picture, options, photo, &mask, {100, 100}, {200, 200}};
        QVERIFY(data.runExposure() && !data.applyLut(nullptr));
        QVERIFY(isNear(colorAt(*picture, 5, 0), {20000, 0, 0}, 1) && isNear(colorAt(*picture, 6, 0), {10000, 0, 0}, 0));
        // Without a mask, the steps work on the whole picture.
        data.mask = nullptr;
        QVERIFY(data.runColor() && data.runCurves() && data.runVignette());
        // Turning the hue by 180 degrees makes cyan of red. The vignette must leave this pixel
        // within the tolerance.
        QVERIFY(isNear(colorAt(*picture, 5, 0), {0, 20000, 20000}, 2));

        // Red, with a column that has much more blue, and a brighter pixel at the upper edge
        picture->clear(1000, 500, 0);
        for (int y = 0; y < 3; ++y)
            picture->origin16[y * picture->rowBytes / 2 + 6 + picture->planeBytes] = 1600;
        picture->origin16[5] = 1501;
        // The lone 1501 doesn't show in the value at its own place.
        QCOMPARE(int(calcMaskValue(*picture, 1, 5, 0)), 1000);
        QCOMPARE(int(calcMaskValue(*picture, 1, 6, 0)), 1300);
        QCOMPARE(int(calcMaskValue(*picture, 0, 5, 1)), 1300);
    }
};
GLINTMARK_TEST(PipeDataTest)
#include "PipeDataTest.moc"
