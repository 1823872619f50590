#pragma once

#include "rawdecoder/loaders/BitReader.h"

#include <array>
#include <cstdint>
#include <initializer_list>
#include <span>
#include <vector>

namespace rawdecoder {

/// A prefix code as a table over all values of its longest code, so that decoding takes one look-up per code.
class HuffmanTable
{
public:
    /// An empty code: each look-up consumes no bits and returns 0.
    HuffmanTable() : m_entries(1) {}

    /// Reads a table in JPEG format: 16 counts of codes by length, then the symbols. Moves `cursor` behind the table.
    /// If the table states more symbols than `cursor` contains, the result is empty(), and `cursor` is at its end.
    static HuffmanTable make_decoder_ref(std::span<const std::uint8_t> &cursor);
    static HuffmanTable make_decoder(std::span<const std::uint8_t> specification);
    static HuffmanTable make_decoder(std::initializer_list<std::uint8_t> specification);

    /// Creates a table from the codes in order, each as (length << 8) | symbol.
    static HuffmanTable fromCodes(int longest, std::span<const std::uint16_t> codes);

    /// Creates a table from (length << 8) | symbol for each value of the next `longest` bits.
    static HuffmanTable fromEntries(int longest, std::vector<std::uint16_t> entries);

    bool empty() const { return m_longest == 0; }
    int longest() const { return m_longest; }

    /// Decodes the next symbol. Call fill() on the reader before.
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

    /// Returns (length << 8) | symbol of the code at the start of `bits`, a value of longest() bits.
    std::uint16_t entry(std::uint32_t bits) const { return m_entries[bits]; }

private:
    int m_longest = 0;
    std::vector<std::uint16_t> m_entries;
};

/// Decodes a difference of `length` bits in JPEG format: the lower half of the values is negative.
inline int signedDifference(std::uint32_t value, int length)
{
    return length == 0 || (value >> (length - 1)) != 0 ? int(value) : int(value) - (1 << length) + 1;
}

/// Decodes differences: a code for the length, then as many bits. Most are short and take a single look-up.
class DifferenceTable
{
public:
    DifferenceTable() = default;
    /// Length 16 means -32768 without further bits, except in the oldest DNG files (`bitsFollowLength16`).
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
    /// For each value of the next bits: difference << 16 | bits consumed, or 0 if the difference is longer.
    std::vector<std::int32_t> m_short = std::vector<std::int32_t>(1 << shortBits);
};

/// Returns the two tables of a CRW file: for the first value of a block and for all others.
std::array<HuffmanTable, 2> crw_init_tables(unsigned set);

}
