#include "rawdecoder/loaders/LoadJob.h"

#include "rawdecoder/frame/Bands.h"

#include <numeric>

namespace rawdecoder {

void LoadJob::eachStoredRow(int rows, std::size_t rowBytes, const std::function<void(int, const std::uint8_t *)> &unpack) const
{
    if (rowBytes == 0)
        throw RawError(Result::BadData, "the rows have no length");
    const Bytes all = source.bytes(id.data_offset, std::uint64_t(rows) * rowBytes);
    const int whole = int(all.size() / rowBytes);
    if (whole < rows)
        endsAfter(whole);
    inBands(whole, 64, [&](int first, int end) {
        work.poll();
        for (int row = first; row < end; ++row)
            unpack(row, all.data() + std::size_t(row) * rowBytes);
    }, threads);
}

std::vector<std::uint16_t> wholeCurve(const Identity &id)
{
    std::vector<std::uint16_t> curve = id.tone_curve;
    if (curve.empty()) {
        curve.resize(65536);
        std::iota(curve.begin(), curve.end(), std::uint16_t(0));
    }
    return curve;
}

void read_shorts(const std::uint8_t *bytes, ByteOrder order, std::uint16_t *target, std::size_t count)
{
    std::memcpy(target, bytes, count * 2);
    if (order != (std::endian::native == std::endian::little ? ByteOrder::Little : ByteOrder::Big)) {
        for (std::size_t i = 0; i < count; ++i)
            target[i] = std::uint16_t(target[i] << 8 | target[i] >> 8);
    }
}

}
