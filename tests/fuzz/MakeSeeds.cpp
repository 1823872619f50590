// fuzz_seeds FOLDER FILE...: writes the heads of raw files for fuzz_identify, and their first rows of pixels for the
// fuzzers of loaders. Also writes noise for each loader, and small DNG files for fuzz_file.
#include "../rawdecoder/RawWriter.h"
#include "LoaderInput.h"
#include "rawdecoder/source/Result.h"

#include <filesystem>
#include <fstream>

using namespace rawdecoder;

namespace {

constexpr const char *folders[] = {"plain", "jpeg", "differences", "blocks"};

void write(const std::filesystem::path &path, Bytes head, Bytes data)
{
    std::filesystem::create_directories(path.parent_path());
    std::ofstream file(path, std::ios::binary);
    file.write(reinterpret_cast<const char *>(head.data()), std::streamsize(head.size()));
    file.write(reinterpret_cast<const char *>(data.data()), std::streamsize(data.size()));
}

void writeLoaderSeed(const std::filesystem::path &folder, const std::string &name, Loader loader, LoaderInput input, Bytes data)
{
    for (int family = 0; family < 4; ++family) {
        const std::vector<Loader> loaders = loadersOf(Family(family));
        const auto found = std::find(loaders.begin(), loaders.end(), loader);
        if (found == loaders.end())
            continue;
        input.loader = std::uint8_t(found - loaders.begin());
        write(folder / folders[family] / name, {reinterpret_cast<const std::uint8_t *>(&input), sizeof input}, data);
    }
}

}

int main(int argc, char **argv)
{
    const std::filesystem::path folder = argv[1];
    for (int i = 2; i < argc; ++i) {
        const std::string name = std::filesystem::path(argv[i]).filename();
        const auto source = ByteSource::openFile(argv[i]);
        write(folder / "identify" / name, {}, source->bytes(0, 65536));
        const Identity id = identify(*source);
        LoaderInput input;
        input.width = std::uint16_t(id.raw_width - 22);
        input.height = 10;
        input.bits = std::uint8_t(id.bits_per_sample - 1);
        input.colors = std::uint8_t(id.colors - 1);
        input.samples = 0;
        input.pattern = id.cfa_pattern;
        input.loaderFlags = id.loader_flags;
        input.bigEndian = id.byte_order == ByteOrder::Big;
        writeLoaderSeed(folder, name, id.raw_loader, input, source->bytes(id.data_offset, 32768));
    }
    using RawWriter::Dng;
    const RawWriter::Mosaic mosaic = RawWriter::noisyMosaic(50, 40, 12);
    int number = 0;
    for (const Dng &coding : {Dng{}, Dng{.tileHeight = 16, .bigEndian = true}, Dng{.coding = Dng::Coding::Packed, .tileWidth = 32, .tileHeight = 32},
                              Dng{.coding = Dng::Coding::Jpeg, .tileWidth = 32, .tileHeight = 32}})
        write(folder / "file" / ("small-" + std::to_string(++number) + ".dng"), {}, RawWriter::dngFile(mosaic, coding));
    std::vector<std::uint8_t> noise(20000);
    std::uint32_t state = 1;
    for (std::uint8_t &byte : noise)
        byte = std::uint8_t((state = state * 1664525 + 1013904223) >> 24);
    for (int loader = 1; loader <= int(Loader::Redcine); ++loader)
        writeLoaderSeed(folder, "noise-" + std::to_string(loader), Loader(loader), {}, noise);
}
