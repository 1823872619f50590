// Nikon's compressed NEF: coded differences, and a curve for the lossy variants.
#include "rawdecoder/loaders/HuffmanTable.h"
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/loaders/RunningPredictor.h"

namespace rawdecoder {

namespace {

// Each symbol contains the length of the difference, and in its upper half the number of low bits that aren't stored.
constexpr std::uint8_t nikon_tree[6][32] = {
    // 12 bits, lossy
    {0, 1, 5, 1, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0, 5, 4, 3, 6, 2, 7, 1, 0, 8, 9, 11, 10, 12},
    // 12 bits, lossy, after the split
    {0, 1, 5, 1, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0, 0x39, 0x5A, 0x38, 0x27, 0x16, 5, 4, 3, 2, 1, 0, 11, 12, 12},
    // 12 bits, lossless
    {0, 1, 4, 2, 3, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 0, 5, 4, 6, 3, 7, 2, 8, 1, 9, 0, 10, 11, 12},
    // 14 bits, lossy
    {0, 1, 4, 3, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 0, 5, 6, 4, 7, 8, 3, 9, 2, 1, 0, 10, 11, 12, 13, 14},
    // 14 bits, lossy, after the split
    {0, 1, 5, 1, 1, 1, 1, 1, 1, 1, 2, 0, 0, 0, 0, 0, 8, 0x5C, 0x4B, 0x3A, 0x29, 7, 6, 5, 4, 3, 2, 1, 0, 13, 14},
    // 14 bits, lossless
    {0, 1, 4, 2, 2, 3, 1, 2, 0, 0, 0, 0, 0, 0, 0, 0, 7, 6, 8, 5, 9, 4, 10, 3, 11, 12, 2, 0, 1, 13, 14},
};

constexpr int curveVersion = 0x44, losslessVersion = 0x46;

struct NikonCoding
{
    int tree = 0;
    std::uint16_t vertical[2][2] = {};
    int maximum = 0; ///< upper limit of predicted values (exclusive)
    int split = 0;   ///< first row that uses the second table, 0 if there is none
    std::vector<std::uint16_t> curve;
};

NikonCoding readCoding(const LoadJob &job)
{
    const Identity &id = job.id;
    ByteCursor meta = job.cursorAt(id.meta_offset);
    const int version = meta.get1();
    const int subversion = meta.get1();
    if (version == 0x49 || subversion == 0x58)
        meta.skip(2110);

    NikonCoding coding;
    coding.tree = (version == losslessVersion ? 2 : 0) + (id.bits_per_sample == 14 ? 3 : 0);
    for (auto &row : coding.vertical) {
        for (std::uint16_t &value : row)
            value = meta.get2();
    }
    coding.maximum = 1 << id.bits_per_sample & 0x7FFF;
    coding.curve = wholeCurve(id);
    auto &curve = coding.curve;
    const int count = meta.get2();
    const int step = count > 1 ? coding.maximum / (count - 1) : 0;
    if (version == curveVersion && subversion == 0x20 && step > 0) {
        for (int i = 0; i < count; ++i)
            curve[i * step] = meta.get2();
        for (int i = 0; i < coding.maximum; ++i) {
            const int part = i % step;
            curve[i] = std::uint16_t((curve[i - part] * (step - part) + curve[i - part + step] * part) / step);
        }
        meta.seek(id.meta_offset + 562);
        coding.split = meta.get2();
    } else if (version != losslessVersion && count >= 2 && count <= 16385) {
        for (int i = 0; i < count; ++i)
            curve[i] = meta.get2();
        coding.maximum = count;
    }
    while (coding.maximum > 2 && curve[coding.maximum - 2] == curve[coding.maximum - 1])
        --coding.maximum;
    return coding;
}

}

void nikon_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const NikonCoding coding = readCoding(job);
    HuffmanTable table = HuffmanTable::make_decoder(nikon_tree[coding.tree]);
    BitReader<BitOrder::Bytes> bits(job.data());
    RunningPredictor predictor(coding.vertical);
    const std::uint16_t *const curve = coding.curve.data();
    int minimum = 0;
    int maximum = coding.maximum;
    const int rows = std::min(id.raw_height, id.top_margin + id.height);
    for (int row = 0; row < rows; ++row) {
        job.work.pollAtRow(row);
        if (coding.split != 0 && row == coding.split) {
            table = HuffmanTable::make_decoder(nikon_tree[coding.tree + 1]);
            minimum = 16;
            maximum += 32;
        }
        std::uint16_t *const samples = job.row(row);
        bool clean = true;
        for (int column = 0; column < id.raw_width; ++column) {
            const unsigned symbol = table.decode(bits);
            const int length = int(symbol & 15);
            const int shift = int(symbol >> 4);
            int difference = 0;
            if (length > 0) {
                const int stored = int(bits.takeFilled(length - shift));
                difference = ((stored * 2 + 1) << shift) >> 1;
                if ((difference & 1 << (length - 1)) == 0)
                    difference -= (1 << length) - (shift == 0 ? 1 : 0);
            }
            const std::uint16_t value = predictor.next(row, column, difference);
            clean = clean && std::uint16_t(value + minimum) < maximum;
            samples[column] = curve[std::clamp<int>(std::int16_t(value), 0, 0x3FFF)];
        }
        if (bits.overrun()) {
            job.endsWithin(row);
            return;
        }
        if (!clean)
            job.damaged();
    }
}

}
