// For each tile, the pipeline copies the list of options and reads a few dozen. Each import reads and writes metadata.
#include "core/xmp/XmpPacket.h"
#include "options/list/OptionList.h"
#include "options/xmp/StandardMetadata.h"
#include "options/xmp/XmpNamespaces.h"

#include <benchmark/benchmark.h>

// Times reads, copies and changes of option lists, the registration of the XMP namespaces, and a
// round trip of metadata through an XMP packet. The benchmarks that use lists call buildTables
// first, which fills the shared static table just once, so they can run in any order or alone
// under a filter. Setup stays before the loops.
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
    // The copy is made in the loop, so that the change starts from an untouched list each time.
    // copyOnly does the same without setInt, and the difference between the two is the cost of the
    // change.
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
        OptionList copy = list;
        benchmark::DoNotOptimize(copy);
    }
}
BENCHMARK(copyOnly);

static void registerNamespaces(benchmark::State &state)
{
    for (auto _ : state)
        registerXMP();
}
BENCHMARK(registerNamespaces);

static void writeAndReadMetadata(benchmark::State &state)
{
    buildTables();
    registerXMP();
    OptionList list(true);
    list.setString("title", 0, "x-default|Sunset");
    list.setString("creator", 0, "Ann,Bob");
    list.setString("keywordlist", 0, "Places;Europe;France,beach,sunset");
    list.setInt("rating", 0, 4);
    for (auto _ : state) {
        // A new packet and a new target list each round, so that nothing from the round before is
        // found again.
        XmpPacket packet;
        encodeStandardXMP(list, packet);
        OptionList back(true);
        // The packet goes through its serialized form and is built again from it, so both
        // conversions are timed too.
        importExternalMeta(back, XmpPacket(packet.serialize()), false, false);
        benchmark::DoNotOptimize(back);
    }
}
BENCHMARK(writeAndReadMetadata);

BENCHMARK_MAIN();
