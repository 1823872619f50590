#include "rawdecoder/source/ModelProbes.h"

#include <algorithm>
#include <array>

namespace rawdecoder {

bool nikon_e995(const ByteSource &source)
{
    std::array<int, 256> counts = {};
    for (const std::uint8_t byte : source.bytes(source.size() - std::min<std::uint64_t>(source.size(), 2000)))
        ++counts[byte];
    return std::min({counts[0x00], counts[0x55], counts[0xaa], counts[0xff]}) >= 200;
}

bool canon_has_lowbits(const ByteSource &source)
{
    // In coded data, each 0xFF is followed by 0x00. This isn't so for separately stored low bits.
    const Bytes start = source.bytes(0, 16384);
    bool lowBits = true;
    for (std::size_t i = 540; i + 1 < start.size(); ++i)
        if (start[i] == 0xff) {
            if (start[i + 1])
                return true;
            lowBits = false;
        }
    return lowBits;
}

}
