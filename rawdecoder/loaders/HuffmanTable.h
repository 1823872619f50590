#pragma once

#include "rawdecoder/loaders/BitReader.h"

#include <array>
#include <cstdint>
#include <initializer_list>
#include <span>
#include <vector>

namespace rawdecoder {

/// A prefix code, as one table over all values of its longest code: one look-up per code.
class HuffmanTable
{
public:
    /// No codes: every look-up takes no bits and gives 0.
    HuffmanTable() : m_entries(1) {}

    /// Reads a table as a JPEG stores it: 16 counts of codes by length, then the symbols. Moves `cursor` behind it.
    /// A table that claims more symbols than `cursor` holds is refused: empty() is then true and `cursor` at its end.
    static HuffmanTable make_decoder_ref(std::span<const std::uint8_t> &cursor);
    static HuffmanTable make_decoder(std::span<const std::uint8_t> specification);
    static HuffmanTable make_decoder(std::initializer_list<std::uint8_t> specification);

    /// The codes in order, each as (length << 8) | symbol.
    static HuffmanTable fromCodes(int longest, std::span<const std::uint16_t> codes);

    /// One (length << 8) | symbol for each value of the next `longest` bits.
    static HuffmanTable fromEntries(int longest, std::vector<std::uint16_t> entries);

    bool empty() const { return m_longest == 0; }
    int longest() const { return m_longest; }

    /// The next symbol. The reader must hold the bits already: fill() comes first.
    template <BitOrder Order>
    unsigned decodeFilled(BitReader<Order> &bits) const
    {
        const std::uint16_t entry = m_entries[bits.peek(m_longest)];
        bits.skip(entry >> 8);
        return entry & 0xFF;
    }

    template <BitOrder Order>
    unsigned decode(BitReader<Order> &bits) const
    {
        bits.fill();
        return decodeFilled(bits);
    }

    /// (length << 8) | symbol of the code that `bits`, a value of longest() bits, begins with.
    std::uint16_t entry(std::uint32_t bits) const { return m_entries[bits]; }

private:
    int m_longest = 0;
    std::vector<std::uint16_t> m_entries;
};

/// A difference of `length` bits as JPEG codes it: the lower half of the values stands for the negative ones.
inline int signedDifference(std::uint32_t value, int length)
{
    return length == 0 || (value >> (length - 1)) != 0 ? int(value) : int(value) - (1 << length) + 1;
}

/// Decodes differences: a code for the length, then that many bits. Short ones, nearly all, take a single look-up.
class DifferenceTable
{
public:
    DifferenceTable() = default;
    /// Length 16 stands for -32768 without further bits, except in the oldest DNG files.
    explicit DifferenceTable(HuffmanTable lengths, bool bitsFollowLength16 = false);

    template <BitOrder Order>
    int ljpeg_diff(BitReader<Order> &bits) const
    {
        bits.fill();
        const std::int32_t entry = m_short[bits.peek(shortBits)];
        if (entry != 0) [[likely]] {
            bits.skip(entry & 0xFF);
            return entry >> 16;
        }
        const int length = int(m_lengths.decodeFilled(bits));
        if (length >= 16) [[unlikely]] {
            if (length == 16 && !m_bitsFollowLength16)
                return -32768;
            return length > 25 ? 0 : signedDifference(bits.take(length), length);
        }
        return signedDifference(bits.takeFilled(length), length);
    }

    const HuffmanTable &lengths() const { return m_lengths; }

private:
    static constexpr int shortBits = 12;

    HuffmanTable m_lengths;
    bool m_bitsFollowLength16 = false;
    /// For each value of the next bits: difference << 16 | bits taken, or 0 where they don't hold all of it.
    std::vector<std::int32_t> m_short = std::vector<std::int32_t>(1 << shortBits);
};

/// The two tables of a CRW file: for the first value of a block and for the others.
std::array<HuffmanTable, 2> crw_init_tables(unsigned set);

}
