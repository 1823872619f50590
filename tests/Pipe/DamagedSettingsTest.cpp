/*
 * Feeds extreme numbers into the options of each listed filter and checks that a grey picture
 * stays grey. The data function supplies one number per row, damagedOptions spreads it over the
 * option table, and the test runs each filter alone for both kinds of camera. Brightness may
 * change, as the settings ask for it, but no channel may drift away from the others or become
 * negative.
 */
#include "Pipe/FilterBench.h"

#include "Pipe/color/CMCameraRgbToWorkingspace.h"
#include "Pipe/color/ColorFilter.h"
#include "Pipe/color/SelectiveColorFilter.h"
#include "Pipe/color/WhiteBalanceFilter.h"
#include "Pipe/detail/NoiseRemovalFilter.h"
#include "Pipe/detail/SharpenFilter.h"
#include "Pipe/detail/USMFilter.h"
#include "Pipe/geometry/CropFilter.h"
#include "Pipe/geometry/SpatialDistortionFilter.h"
#include "Pipe/tone/AutoCorrectionFilter.h"
#include "Pipe/tone/AutoLevelFilter.h"
#include "Pipe/tone/CurvesFilter.h"
#include "Pipe/tone/ExposureFilter.h"
#include "Pipe/tone/FillLightFilter.h"
#include "Pipe/tone/HighlightFilter.h"
#include "Pipe/tone/VignetteFilter.h"

#include <limits>

/// Sidecars may come from any source, and contain any values.
class DamagedSettingsTest : public QObject
{
    Q_OBJECT

    std::unique_ptr<FilterRoom> m_room;

private slots:
    void initTestCase() { m_room = std::make_unique<FilterRoom>(); }
    void cleanupTestCase() { m_room.reset(); }

    void greyStaysGrey_data();
    void greyStaysGrey();
};

void DamagedSettingsTest::greyStaysGrey_data()
{
    QTest::addColumn<double>("number");
    // 1e308 is finite but overflows as soon as it is doubled or converted to float, and 1e-308 is
    // smaller than the smallest normal double. NaN makes each ordered comparison false, so it
    // slips through range checks written the wrong way round.
    constexpr double infinity = std::numeric_limits<double>::infinity();
    for (const double number : {1e308, -1e308, 1e-308, infinity, -infinity, qQNaN()})
        QTest::addRow("%g", number) << number;
}

// Gives filters with different constructor arguments the same function type, so that one table can
// hold them all.
template<class Filter, auto... arguments> static PipeFilter *make() { return new Filter(arguments...); }

/// Returns options with everything switched on and each value set to `number`.
static OptionList damagedOptions(double number)
{
    using Whole = std::numeric_limits<int>;
    // Each slot is filled by its type. NaN isn't greater than 0, so whole numbers get the minimum
    // then. Options of other types keep their value, apart from the colour ranges below.
    OptionList options(false);
    for (int slot = 0; slot < OptionList::s_table->count(); ++slot) {
        const OptionDefinition &option = *OptionList::s_table->definition(slot);
        if (option.type == OptionTable::BoolOption)
            options.setBool(option.name, option.owner, true);
        else if (option.type == OptionTable::IntOption)
            options.setInt(option.name, option.owner, number > 0 ? Whole::max() : Whole::min());
        else if (option.type == OptionTable::DoubleOption)
            options.setDouble(option.name, option.owner, number);
    }
    // arg() replaces each %1 at once, so a single number damages all fields of the range.
    const QString text = QStringLiteral("Deg = 60 ; Hue = %1 ; Sat = %1 ; Lum = %1 ; Window = %1 ; Dist = %1 ; SatFalloff = %1 ; ValFalloff = %1 ; "
                                        "Red = %1 ; Grn = %1 ; Blu = %1 ; ShowMask = 0 ; ");
    options.set(Options::selective_color, QStringLiteral("Version = 1\n") + text.arg(number));
    return options;
}

void DamagedSettingsTest::greyStaysGrey()
{
    QFETCH(double, number);
    static constexpr PipeFilter *(*filters[])() = {
        make<HighlightFilter>, make<SpatialDistortionFilter>, make<VignetteFilter, true>, make<CropFilter>, make<WhiteBalanceFilter>,
        make<AutoLevelFilter>, make<ExposureFilter>, make<FillLightFilter>, make<USMFilter>, make<AutoCorrectionFilter>, make<SharpenFilter>,
        make<ColorFilter>, make<SelectiveColorFilter>, make<CurvesFilter>, make<VignetteFilter, false>, make<NoiseRemovalFilter>,
        make<CameraRgbToWsFilter, CameraRgbToWsFilter::Raw>, make<CameraRgbToWsFilter, CameraRgbToWsFilter::Rendered>,
    };
    for (const char *const camera : {jpeg, raw}) {
        for (const auto makeFilter : filters) {
            PipeFilter *const filter = makeFilter();
            Bench bench(filter, camera, plain({20000, 20000, 20000}), {300, 280});
            bench.options = damagedOptions(number);
            bench.showSettings();
            // Cropping and distortion can change the size, so the corners and the centre are taken
            // from the stack after the settings are shown.
            const QSize size = bench.stack->size();
            for (const QPoint at : {QPoint(0, 0), QPoint(size.width() / 2, size.height() / 2), QPoint(size.width() - 1, size.height() - 1)}) {
                const Color color = bench.colorAt(at.x(), at.y());
                QVERIFY2(color[0] >= 0 && isNear(color, {color[1], color[1], color[1]}, 20),
                         qPrintable(QStringLiteral("%1: %2 %3 %4").arg(filter->name()).arg(color[0]).arg(color[1]).arg(color[2])));
            }
        }
    }
}

GLINTMARK_TEST(DamagedSettingsTest)
#include "DamagedSettingsTest.moc"
