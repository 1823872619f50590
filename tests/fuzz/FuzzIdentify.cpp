#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/Thumbnail.h"
#include "rawdecoder/source/Result.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *data, std::size_t size)
{
    using namespace rawdecoder;
    const auto source = ByteSource::fromMemory({data, size});
    const Identity identity = identify(*source);
    try {
        readThumbnail(*source, identity);
    } catch (const RawError &) {
    }
    return 0;
}
