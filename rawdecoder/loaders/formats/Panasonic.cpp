// Panasonic's RW2: 14 samples in 16 bytes, which are read backwards.
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/loaders/BitReader.h"
#include "rawdecoder/loaders/Loaders.h"

#include <array>

namespace rawdecoder {

namespace {

constexpr std::size_t groupBytes = 16, blockBytes = 16384;
constexpr int groupSamples = 14;

/// Returns the bytes of the file in reading order. They are rotated within each block, and reversed within each group.
class PanasonicBytes
{
public:
    PanasonicBytes(Bytes data, std::size_t rotation) : m_data(data), m_rotation(rotation % blockBytes) {}

    /// Returns false if the file doesn't contain the whole group.
    bool group(std::size_t index, std::uint8_t *target) const
    {
        const std::size_t block = index * groupBytes / blockBytes * blockBytes;
        const std::size_t inBlock = index * groupBytes % blockBytes;
        for (std::size_t i = 0; i < groupBytes; ++i) {
            const std::size_t at = block + (inBlock + blockBytes - m_rotation + i) % blockBytes;
            if (at >= m_data.size())
                return false;
            target[groupBytes - 1 - i] = m_data[at];
        }
        return true;
    }

private:
    Bytes m_data;
    std::size_t m_rotation;
};

}

void panasonic_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const PanasonicBytes bytes(job.data(), id.loader_flags);
    const int width = id.raw_width;
    const int rows = std::min(id.raw_height, id.top_margin + id.height);
    const std::size_t rowGroups = std::size_t(width + groupSamples - 1) / groupSamples;
    std::atomic<int> wholeRows = 0;
    inBands(rows, 32, [&](int first, int end) {
        job.work.poll();
        std::vector<std::uint8_t> line(rowGroups * groupBytes);
        for (int row = first; row < end; ++row) {
            bool whole = true;
            for (std::size_t group = 0; group < rowGroups && whole; ++group)
                whole = bytes.group(row * rowGroups + group, line.data() + group * groupBytes);
            if (!whole)
                continue;
            ++wholeRows;

            BitReader<BitOrder::Bytes> bits(line);
            std::uint16_t *const samples = job.row(row);
            std::array<int, 2> predicted{}, started{};
            int shift = 0;
            bool clean = true;
            for (int column = 0; column < width; ++column) {
                const int i = column % groupSamples;
                if (i == 0)
                    predicted = started = {0, 0};
                bits.fill();
                if (i % 3 == 2)
                    shift = 4 >> (3 - bits.takeFilled(2));
                int &value = predicted[i & 1];
                if (started[i & 1] != 0) {
                    if (const int step = int(bits.takeFilled(8))) {
                        value -= 128 << shift;
                        if (value < 0 || shift == 4)
                            value &= (1 << shift) - 1;
                        value += step << shift;
                    }
                } else {
                    started[i & 1] = int(bits.takeFilled(8));
                    if (started[i & 1] != 0 || i > 11)
                        value = started[i & 1] << 4 | int(bits.takeFilled(4));
                }
                samples[column] = std::uint16_t(value);
                clean = clean && (value <= 4098 || column >= id.left_margin + id.width);
            }
            if (!clean)
                job.damaged();
        }
    }, job.threads);
    if (wholeRows < rows)
        job.endsAfter(wholeRows);
}

}
