// Each tile of the pipeline reads a few dozen options, and copies the list first.
#include "options/list/OptionList.h"

#include <benchmark/benchmark.h>

// Times single reads of an option, a copy of a list, and a copy followed by a change. The
// benchmarks share the static option table, which buildTables fills on the first call and leaves
// alone afterwards, so each of them can run by itself.
static void buildTables()
{
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
}

static void readHeldDouble(benchmark::State &state)
{
    buildTables();
    const OptionList list(false);
    bool found = false;
    for (auto _ : state)
        benchmark::DoNotOptimize(list.getDouble(46, 0, found));
}
BENCHMARK(readHeldDouble);

static void readDefaultInt(benchmark::State &state)
{
    buildTables();
    const OptionList list(true);
    bool found = false;
    for (auto _ : state)
        benchmark::DoNotOptimize(list.getInt(87, 0, found));
}
BENCHMARK(readDefaultInt);

static void copyAndChange(benchmark::State &state)
{
    buildTables();
    const OptionList list(false);
    for (auto _ : state) {
        OptionList copy = list;
        copy.setInt(87, 0, 5000, false);
        benchmark::DoNotOptimize(copy);
    }
}
BENCHMARK(copyAndChange);

static void copyOnly(benchmark::State &state)
{
    buildTables();
    const OptionList list(false);
    for (auto _ : state) {
        // The copy is also destroyed in each round, so the time covers both. Compare with
        // copyAndChange, which adds one setInt.
        const OptionList copy = list;
        benchmark::DoNotOptimize(copy);
    }
}
BENCHMARK(copyOnly);

BENCHMARK_MAIN();
