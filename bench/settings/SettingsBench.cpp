// While the user drags a slider, each event copies the settings several times: for the history, the listeners, the
// pipeline and the new state. This must not become slower with the number of brush strokes.
#include "Regions/CBrushRegion.h"
#include "settings/store/SettingsHistoryRecord.h"

#include <benchmark/benchmark.h>

// Measures the copying of settings in a slider drag, and the reading of settings from database
// rows. Both start from settings with a main layer and four more layers, each with one brush
// region; with 100 strokes of 200 points each, that makes 80,000 points. dragSlider runs without
// strokes and with 100, so that the two times show whether the cost depends on them.
static Settings paintedSettings(int strokes)
{
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
    Settings settings(true);
    *settings.mainLayer()->options = OptionList(false);
    for (int id = 1; id < 5; ++id) {
        SettingsLayer *layer = settings.addLayer(SettingsLayer(OptionList(true), id, id));
        auto brush = std::make_unique<CBrushRegion>();
        for (int stroke = 0; stroke < strokes; ++stroke)
            brush->addStroke(QList<QPoint>(200, QPoint(stroke, stroke)));
        layer->addRegion(std::move(brush));
    }
    return settings;
}

static void dragSlider(benchmark::State &state)
{
    Settings settings = paintedSettings(int(state.range(0)));
    Settings change(true);
    change.mainLayer()->options->setDouble("exposureval", 0, 1);
    SettingsHistoryRecord step({}, settings, change, "Exposure");
    double value = 0;
    for (auto _ : state) {
        // The value grows in each round, so that merge and update get a real change and not a
        // repetition.
        change.mainLayer()->options->setDouble("exposureval", 0, value += 0.01);
        step.merge({}, settings, change);
        Settings next(settings);
        next.update(&change, true);
        ProcessingSettings snapshot(&next);
        const Settings notice(change);
        // The result is the start of the next round, as in a drag with many events.
        settings = next;
        benchmark::DoNotOptimize(snapshot);
    }
}
BENCHMARK(dragSlider)->Arg(0)->Arg(100);

static void loadRows(benchmark::State &state)
{
    const Settings settings = paintedSettings(0);
    QMultiMap<int, NewSettingsItem> rows;
    // The rows are written once before the loop, so that only reading them is timed.
    settings.toSettingsItems(rows, {}, true, nullptr);
    for (auto _ : state) {
        Settings read(false);
        read.fromSettingsItems(rows, {}, true, true);
        benchmark::DoNotOptimize(read);
    }
}
BENCHMARK(loadRows);
