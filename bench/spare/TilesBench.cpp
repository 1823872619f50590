#include "support/AgainstMemcpy.h"

#include "core/image/BImage.h"
#include "spare/tiles/BImageTileAsset.h"
#include "spare/tiles/BTiledImageAsset.h"
#include "tasks/strips/TBufferedPointer.h"

namespace {

/// Allocates and frees the buffer of a raw file.
void allocateStrips(benchmark::State &state)
{
    const size_t bytes = size_t(state.range(0)) << 20;
    againstMemcpy(state, bytes, [&] {
        TBufferedPointer<unsigned char> buffer;
        buffer.allocate(bytes, -1);
        benchmark::DoNotOptimize(buffer.current());
    });
}
BENCHMARK(allocateStrips)->ArgName("MB")->Arg(10)->Arg(100);

/// Also fills the buffer. The first access to a memory page takes longer than the copy.
void fillStrips(benchmark::State &state)
{
    const size_t bytes = size_t(100) << 20;
    againstMemcpy(state, bytes, [&] {
        TBufferedPointer<unsigned char> buffer;
        buffer.allocate(bytes, -1);
        for (; buffer.remaining > 0; buffer += buffer.remaining)
            memset(buffer.current(), 1, size_t(buffer.remaining));
    });
}
BENCHMARK(fillStrips);

struct EmptyImage : BTiledImageAsset
{
    EmptyImage() : BTiledImageAsset(nullptr) { newImage(4096, 4096, 3, 2, true, 256, 4); }
    bool valid() override { return true; }
    TMReturnStatus run() override { return {TMReturnStatus::Done}; }
};

/// Allocates and frees the pixels of a tile.
void allocateTilePixels(benchmark::State &state)
{
    const AssetPtr<BTiledImageAsset> image(new EmptyImage);
    const AssetPtr<BImageTileAsset> tile(image->tileAt(0));
    againstMemcpy(state, tile->image()->pixelBytes, [&] {
        benchmark::DoNotOptimize(tile->image());
        tile->doPurge();
    });
}
BENCHMARK(allocateTilePixels);

/// Creates all tiles of a picture, without pixels.
void makeTiles(benchmark::State &state)
{
    againstMemcpy(state, size_t(4096) * 4096 * 6, [&] {
        const AssetPtr<BTiledImageAsset> image(new EmptyImage);
        benchmark::DoNotOptimize(image->tilesIn(QRect(0, 0, 4096, 4096)).size());
    });
}
BENCHMARK(makeTiles);

}
