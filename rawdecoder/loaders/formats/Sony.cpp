// Sony: the encrypted words of the first cameras, and the blocks of 16 samples of ARW 2.
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/source/SonyCipher.h"

namespace rawdecoder {

// Decrypts in two stages: a key from the file opens a header of 40 bytes, and the key in that
// header opens the samples.
void sony_load_raw(LoadJob &job)
{
    Identity &id = job.id;
    id.byte_order = ByteOrder::Big;
    ByteCursor cursor = job.cursorAt(200896);
    const int distance = cursor.get1();
    // The distance counts words of four bytes from the position of the distance byte itself. The
    // -1 makes up for the byte just read.
    cursor.skip(distance * 4 - 1);
    SonyCipher headCipher(cursor.get4());
    std::array<std::uint8_t, 40> head{};
    cursor.seek(164600);
    cursor.read(head.data(), head.size());
    headCipher.sony_decrypt(head.data(), head.size() / 4);

    SonyCipher cipher(read32(head.data() + 22, ByteOrder::Little));
    const std::size_t rowBytes = std::size_t(id.raw_width) * 2;
    const Bytes data = job.source.bytes(id.data_offset, rowBytes * id.raw_height);
    std::vector<std::uint8_t> bytes(rowBytes);
    for (int row = 0; row < id.raw_height; ++row) {
        job.work.pollAtRow(row);
        if ((row + 1) * rowBytes > data.size()) {
            job.endsAfter(row);
            break;
        }
        // Decryption works in place, so it gets a copy of the row and leaves the source's bytes as
        // they are.
        std::copy_n(data.begin() + row * rowBytes, rowBytes, bytes.begin());
        cipher.sony_decrypt(bytes.data(), bytes.size() / 4);
        std::uint16_t *const samples = job.row(row);
        read_shorts(bytes.data(), ByteOrder::Big, samples, id.raw_width);
        // Samples have 14 bits. A larger value shows that the data or the key is wrong.
        if (std::any_of(samples, samples + id.raw_width, [](std::uint16_t sample) { return sample >= 16384; }))
            job.damaged();
    }
    id.maximum = 0x3FF0;
}

void sony_arw2_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const int width = id.raw_width;
    const int rows = std::min(id.raw_height, id.top_margin + id.height);
    job.eachStoredRow(rows, width, [&](int row, const std::uint8_t *bytes) {
        std::uint16_t *const samples = job.row(row);
        // Blocks contain alternately the even and the odd columns of 32.
        for (int column = 0, block = 0; column < width - 30 && block + 16 <= width; block += 16) {
            // Has room for one more difference, which damaged blocks may contain.
            std::array<std::uint8_t, 18> data{};
            std::copy_n(bytes + block, 16, data.begin());
            const std::uint32_t head = read32(data.data(), id.byte_order);
            // The head takes 30 bits: two values of 11 bits and their two places of 4 bits.
            // Fourteen differences of 7 bits fill the rest of the 128.
            const int maximum = head & 2047, minimum = head >> 11 & 2047;
            const int maximumAt = head >> 22 & 15, minimumAt = head >> 26 & 15;
            int shift = 0;
            // Finds the smallest shift with which 7 bits span the block's range. From 200 to 1000
            // it is 3, since 128 << 3 exceeds 800. A difference of 50 then gives (50 << 3) + 200 =
            // 600.
            while (shift < 4 && 0x80 << shift <= maximum - minimum)
                ++shift;
            int bit = 30;
            for (int i = 0; i < 16; ++i) {
                int value;
                if (i == maximumAt) {
                    value = maximum;
                } else if (i == minimumAt) {
                    value = minimum;
                } else {
                    // A difference starts at most 7 bits into a byte, so two bytes contain it.
                    const int delta = read16(data.data() + bit / 8, id.byte_order) >> (bit % 8) & 127;
                    value = std::min((delta << shift) + minimum, 2047);
                    bit += 7;
                }
                samples[column + 2 * i] = std::uint16_t(id.toneCurve(std::uint32_t(value) << 1) >> 2);
            }
            column += 32;
            // Goes from column 0 to 1, then to 32 and 33: an even start is followed by the odd
            // columns of the same 32.
            column -= column & 1 ? 1 : 31;
        }
    });
}

}
