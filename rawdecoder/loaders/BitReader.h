#pragma once

#include <bit>
#include <cstddef>
#include <cstdint>
#include <cstring>
#include <span>

namespace rawdecoder {

/// How the bytes of a coded stream are combined to bits.
enum class BitOrder {
    Bytes,        ///< bytes in their order
    StuffedBytes, ///< like Bytes, but a 0x00 after each 0xFF is skipped, and 0xFF before any other byte ends the stream
    Words16,      ///< little-endian words of 16 bits
    Words24,      ///< little-endian words of 24 bits
    Words32       ///< little-endian words of 32 bits
};

/// Reads bits from memory, most significant first. Used by all loaders.
///
/// After the end of the data, it returns zeros, and overrun() returns true. So loops only need to check for the end
/// once per row. fill() provides 32 bits, which peek(), skip() and takeFilled() then use without any check.
template <BitOrder Order>
class BitReader
{
public:
    BitReader() = default;
    explicit BitReader(std::span<const std::uint8_t> data) : m_next(data.data()), m_end(data.data() + data.size()) {}

    void fill()
    {
        if (m_count < 32)
            refill();
    }

    /// Returns the next 0 to 32 bits without consuming them.
    std::uint32_t peek(int count) const { return static_cast<std::uint32_t>((m_bits >> 1) >> (63 - count)); }

    void skip(int count)
    {
        m_bits <<= count;
        m_count -= count;
    }

    /// Returns the next 0 to 32 bits and consumes them.
    std::uint32_t take(int count)
    {
        fill();
        return takeFilled(count);
    }
    std::uint32_t takeFilled(int count)
    {
        const std::uint32_t value = peek(count);
        skip(count);
        return value;
    }

    /// True if more bits were consumed than the stream contains.
    bool overrun() const { return m_count < 0; }

    /// The position of the next byte to be read. Up to eight bytes before it are still in the buffer.
    const std::uint8_t *position() const { return m_next; }

    /// The number of bytes consumed, including a partly consumed one, since `start`. For streams without stuffed bytes.
    std::size_t bytesTaken(const std::uint8_t *start) const { return std::size_t(m_next - start) - (m_count > 0 ? m_count / 8 : 0); }

private:
    static constexpr int wordBytes = Order == BitOrder::Words16 ? 2 : Order == BitOrder::Words24 ? 3 : 4;

    void refill()
    {
        if constexpr (Order == BitOrder::Bytes || Order == BitOrder::StuffedBytes) {
            if (m_end - m_next >= 8) {
                std::uint64_t word;
                std::memcpy(&word, m_next, 8);
                if constexpr (std::endian::native == std::endian::little)
                    word = __builtin_bswap64(word);
                const std::uint64_t inverse = ~word;
                const bool holdsFF = ((inverse - 0x0101010101010101u) & word & 0x8080808080808080u) != 0;
                if (Order == BitOrder::Bytes || !holdsFF) {
                    // Bits of an incomplete byte below m_count are read again by the next refill.
                    m_bits |= word >> m_count;
                    m_next += (63 - m_count) >> 3;
                    m_count |= 56;
                    return;
                }
            }
            refillByBytes();
        } else {
            while (m_count <= 64 - 8 * wordBytes && m_next != m_end) {
                std::uint64_t word = 0;
                for (int i = 0; i < wordBytes && m_next != m_end; ++i)
                    word |= std::uint64_t(*m_next++) << (8 * i);
                m_bits |= word << (64 - 8 * wordBytes - m_count);
                m_count += 8 * wordBytes;
            }
        }
    }

    void refillByBytes()
    {
        while (m_count <= 56 && m_next != m_end) {
            const std::uint8_t byte = *m_next;
            if (Order == BitOrder::StuffedBytes && byte == 0xFF) {
                if (m_end - m_next < 2 || m_next[1] != 0) {
                    m_end = m_next;
                    return;
                }
                ++m_next;
            }
            ++m_next;
            m_bits |= std::uint64_t(byte) << (56 - m_count);
            m_count += 8;
        }
    }

    const std::uint8_t *m_next = nullptr;
    const std::uint8_t *m_end = nullptr;
    std::uint64_t m_bits = 0; ///< the next bit is the highest
    int m_count = 0;          ///< valid bits in m_bits; negative after an overrun
};

}
