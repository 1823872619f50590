/*
 * Puts a recording filter between the program's own conversions to and from Lab and looks at what
 * it receives. While the recorder is off, the conversions must not run and colours must pass
 * unchanged. Once it is on, it must see Lab, and the colours must come back nearly the same. The
 * conversion filters belong to the shared Pipe, so the test numbers that pipeline again at the
 * end.
 */
#include "Pipe/FilterBench.h"

#include "Pipe/Pipe.h"

#include <array>

/// Filters of plug-ins that run between the two conversions receive Lab.
class LabFiltersTest : public QObject
{
    Q_OBJECT

private slots:
    void onlyWhoRunsBetweenThemSeesLab();
};

namespace {

/// Records the samples of the first pixel.
class Onlooker : public PipeFilter
{
public:
    QString name() const override { return QStringLiteral("Onlooker"); }
    bool needsToRun(const ProcessingSettings &, const PipeSettings &) const override { return isOn; }
    // The picture is smaller than a tile, so its first pixel is the tile's first.
    void run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const override { seen = colorAt(*tile.image(), 0, 0); }

    bool isOn = false;
    mutable Color seen{};
};

}

void LabFiltersTest::onlyWhoRunsBetweenThemSeesLab()
{
    const ColorRoom colors;
    buildOptionTables();
    const TaskRoom tasks;
    Pipe &pipe = *Pipe::instance();
    Onlooker onlooker;
    const auto shown = [&](const Color &color) {
        PaintedFilter source;
        source.paint = plain(color);
        ImagePipeline section;
        // The source and the recorder live on the stack and the conversions belong to the Pipe, so
        // the section must not delete its filters.
        for (PipeFilter *filter : {static_cast<PipeFilter *>(&source), pipe.filter(QString("RgbToLab")), static_cast<PipeFilter *>(&onlooker), pipe.filter(QString("LabToRgb"))})
            section.addFilter(filter, ImagePipeline::Back);
        section.numberSteps();
        const AssetPtr<TestVersion> version(new TestVersion(defaults()));
        version->size = {30, 20};
        Color result;
        {
            const AssetPtr<TileStack> stack(new TileStack(section, nullptr, version, 0, true));
            const Picture picture(*stack);
            result = {picture.at(0, 0, 0), picture.at(0, 0, 1), picture.at(0, 0, 2)};
        }
        // The stack is gone by now, and flushing happens while the source and the section still
        // exist.
        Sweeper::instance()->flush();
        return result;
    };
    // In the program's own pipeline, there is no filter between the two
    pipe.numberSteps();
    QVERIFY(!pipe.filter(QString("RgbToLab"))->needsToRun(*defaults(), {0, true, {256, 256}, 4, nullptr, "Other", nullptr}));
    const Color white{65535, 65535, 65535}, color{30000, 20000, 10000};
    QCOMPARE(shown(color), color);
    onlooker.isOn = true;
    QVERIFY(isNear(shown(white), white, 60));
    // White has the highest lightness, and 32768 is neutral on both colour axes.
    QVERIFY(isNear(onlooker.seen, {65280, 32768, 32768}, 2));
    QVERIFY(isNear(shown(color), color, 60));
    QVERIFY(onlooker.seen[1] > 32768 + 256 && onlooker.seen[2] > 32768 + 256); // orange
    // shown() has numbered the shared conversions for its own short section.
    pipe.numberSteps();
}

GLINTMARK_TEST(LabFiltersTest)
#include "LabFiltersTest.moc"
