#include "rawdecoder/loaders/HuffmanTable.h"

#include <algorithm>
#include <utility>

namespace rawdecoder {

HuffmanTable HuffmanTable::make_decoder_ref(std::span<const std::uint8_t> &cursor)
{
    HuffmanTable table;
    if (cursor.size() < 16) {
        cursor = {};
        return table;
    }
    const auto counts = cursor.first(16);
    std::size_t symbols = 0;
    int longest = 0;
    for (int length = 1; length <= 16; ++length) {
        symbols += counts[length - 1];
        if (counts[length - 1] != 0)
            longest = length;
    }
    cursor = cursor.subspan(16);
    if (symbols > cursor.size()) {
        cursor = {};
        return table;
    }
    if (longest == 0)
        return table;

    table.m_longest = longest;
    table.m_entries.assign(std::size_t(1) << longest, 0);
    std::size_t at = 0;
    auto symbol = cursor.begin();
    for (int length = 1; length <= longest; ++length) {
        for (int i = 0; i < counts[length - 1]; ++i, ++symbol) {
            const std::size_t end = std::min(at + (std::size_t(1) << (longest - length)), table.m_entries.size());
            std::fill(table.m_entries.begin() + at, table.m_entries.begin() + end, std::uint16_t(length << 8 | *symbol));
            at = end;
        }
    }
    cursor = cursor.subspan(symbols);
    return table;
}

HuffmanTable HuffmanTable::make_decoder(std::span<const std::uint8_t> specification)
{
    return make_decoder_ref(specification);
}

HuffmanTable HuffmanTable::make_decoder(std::initializer_list<std::uint8_t> specification)
{
    return make_decoder(std::span(specification.begin(), specification.size()));
}

HuffmanTable HuffmanTable::fromCodes(int longest, std::span<const std::uint16_t> codes)
{
    std::vector<std::uint16_t> entries;
    entries.reserve(std::size_t(1) << longest);
    for (const std::uint16_t code : codes)
        entries.insert(entries.end(), (std::size_t(1) << longest) >> (code >> 8), code);
    return fromEntries(longest, std::move(entries));
}

HuffmanTable HuffmanTable::fromEntries(int longest, std::vector<std::uint16_t> entries)
{
    HuffmanTable table;
    table.m_longest = longest;
    table.m_entries = std::move(entries);
    table.m_entries.resize(std::size_t(1) << longest);
    return table;
}

DifferenceTable::DifferenceTable(HuffmanTable lengths, bool bitsFollowLength16)
    : m_lengths(std::move(lengths)), m_bitsFollowLength16(bitsFollowLength16)
{
    const int longest = m_lengths.longest();
    for (std::uint32_t bits = 0; bits < m_short.size(); ++bits) {
        const std::uint16_t code = m_lengths.entry(longest > shortBits ? bits << (longest - shortBits) : bits >> (shortBits - longest));
        const int codeLength = code >> 8, length = code & 0xFF;
        const int rest = shortBits - codeLength - length;
        if (codeLength == 0 || rest < 0)
            continue;
        const int difference = signedDifference(bits >> rest & ((1u << length) - 1), length);
        m_short[bits] = std::int32_t(std::uint32_t(difference) << 16 | std::uint32_t(codeLength + length));
    }
}

}
