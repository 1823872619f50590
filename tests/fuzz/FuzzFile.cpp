// Identifies, unpacks and develops a whole file of small size: all steps
// must work with whatever identification accepts.
#include "rawdecoder/develop/Delivery.h"
#include "rawdecoder/loaders/Unpack.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *data, std::size_t size)
{
    using namespace rawdecoder;
    const auto source = ByteSource::fromMemory({data, size});
    const Identity identity = identify(*source);
    constexpr std::int64_t mostPixels = 100000;
    if (std::int64_t(identity.raw_width) * identity.raw_height > mostPixels || std::int64_t(identity.width) * identity.height > mostPixels)
        return 0;
    try {
        Work work;
        const RawFrame frame = unpack(*source, identity, work, 1);
        const Developed developed = develop(frame, {.halfSize = (size & 1) != 0, .threads = 1, .highlights = int(size / 2 % 4)});
        deliver(developed, {.flip = frame.flip, .threads = 1}, [](int, const std::uint16_t *) { return true; });
    } catch (const RawError &) {
    }
    return 0;
}
