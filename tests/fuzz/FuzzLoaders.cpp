#include "LoaderInput.h"
#include "rawdecoder/loaders/Unpack.h"

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t *data, std::size_t size)
{
    using namespace rawdecoder;
    LoaderInput input;
    if (size < sizeof input)
        return -1;
    std::memcpy(&input, data, sizeof input);
    const auto source = ByteSource::fromMemory({data + sizeof input, size - sizeof input});
    Work work;
    try {
        unpack(*source, input.identity(Family::FAMILY), work, 1);
    } catch (const RawError &) {
    }
    return 0;
}
