#pragma once

#include "rawdecoder/source/ByteSource.h"

#include <algorithm>
#include <bit>
#include <cstring>

namespace rawdecoder {

/// The values are the first two bytes of TIFF files.
enum class ByteOrder : std::uint16_t { Little = 0x4949, Big = 0x4d4d };

inline std::uint16_t read16(const std::uint8_t *bytes, ByteOrder order)
{
    return order == ByteOrder::Little ? std::uint16_t(bytes[0] | bytes[1] << 8) : std::uint16_t(bytes[0] << 8 | bytes[1]);
}

inline std::uint32_t read32(const std::uint8_t *bytes, ByteOrder order)
{
    const std::uint32_t first = read16(bytes, order);
    const std::uint32_t second = read16(bytes + 2, order);
    return order == ByteOrder::Little ? first | second << 16 : first << 16 | second;
}

/// Reads numbers and texts in either byte order from a position in a file or in memory.
///
/// All reads are checked. Missing bytes are read as 0xFF, so parsers needn't check each value. Loops check atEnd().
/// Positions count from the start of the file, also for a cursor returned by limited().
class ByteCursor
{
public:
    explicit ByteCursor(const ByteSource &source, ByteOrder order = ByteOrder::Little)
        : order(order), m_source(&source), m_end(source.size())
    {
    }
    /// Reads from memory. `start`: the position of the first byte.
    explicit ByteCursor(Bytes bytes, ByteOrder order = ByteOrder::Little, std::uint64_t start = 0)
        : order(order), m_position(start), m_end(start + bytes.size()), m_windowStart(start), m_window(bytes)
    {
    }

    ByteOrder order;

    std::uint64_t position() const { return m_position; }
    std::uint64_t end() const { return m_end; }
    std::uint64_t remaining() const { return m_position < m_end ? m_end - m_position : 0; }
    bool atEnd() const { return m_position >= m_end; }
    void seek(std::uint64_t position) { m_position = position; }
    /// Stops at position 0 if `count` is negative.
    void skip(std::int64_t count)
    {
        m_position = count < 0 && std::uint64_t(-count) > m_position ? 0 : m_position + std::uint64_t(count);
    }

    /// Returns a cursor with the same byte order that begins at `start` and ends after `length` bytes.
    ByteCursor limited(std::uint64_t start, std::uint64_t length) const
    {
        ByteCursor part = *this;
        part.m_position = start;
        part.m_end = start >= m_end ? start : start + std::min(length, m_end - start);
        return part;
    }

    std::uint8_t get1()
    {
        std::uint8_t value;
        fetch(&value, 1);
        return value;
    }
    std::uint16_t get2()
    {
        std::uint8_t bytes[2];
        fetch(bytes, 2);
        return read16(bytes, order);
    }
    std::uint32_t get4()
    {
        std::uint8_t bytes[4];
        fetch(bytes, 4);
        return read32(bytes, order);
    }
    float getFloat() { return std::bit_cast<float>(get4()); }
    double getDouble()
    {
        const std::uint64_t first = get4();
        const std::uint64_t second = get4();
        return std::bit_cast<double>(order == ByteOrder::Little ? first | second << 32 : first << 32 | second);
    }

    /// Copies as many bytes as are available and returns their number. Doesn't change the rest of `target`.
    std::size_t read(std::uint8_t *target, std::size_t count)
    {
        std::size_t done = 0;
        while (done < count) {
            const Bytes piece = window(count - done);
            if (piece.empty())
                break;
            std::memcpy(target + done, piece.data(), piece.size());
            done += piece.size();
            m_position += piece.size();
        }
        return done;
    }

    /// Returns the text in the next `count` bytes, up to its first NUL. Moves on by `count` bytes.
    std::string getText(std::size_t count)
    {
        std::string text(std::size_t(std::min<std::uint64_t>(count, remaining())), '\0');
        text.resize(read(reinterpret_cast<std::uint8_t *>(text.data()), text.size()));
        if (const std::size_t nul = text.find('\0'); nul != std::string::npos)
            text.resize(nul);
        return text;
    }

private:
    void fetch(std::uint8_t *target, std::size_t count)
    {
        const std::uint64_t before = m_position;
        const std::size_t done = read(target, count);
        std::memset(target + done, 0xFF, count - done);
        m_position = before + count;
    }

    /// Returns the data at the current position, at most `wanted` bytes.
    Bytes window(std::size_t wanted)
    {
        if (atEnd())
            return {};
        if (m_position < m_windowStart || m_position - m_windowStart >= m_window.size()) {
            if (!m_source)
                return {};
            constexpr std::uint64_t windowSize = 64 * 1024;
            m_windowStart = m_position / windowSize * windowSize;
            m_window = m_source->bytes(m_windowStart, std::max<std::uint64_t>(windowSize, m_position - m_windowStart + wanted));
            if (m_position - m_windowStart >= m_window.size())
                return {};
        }
        const std::size_t offset = std::size_t(m_position - m_windowStart);
        return m_window.subspan(offset, std::min<std::uint64_t>({wanted, m_window.size() - offset, m_end - m_position}));
    }

    const ByteSource *m_source = nullptr;
    std::uint64_t m_position = 0;
    std::uint64_t m_end = 0;
    std::uint64_t m_windowStart = 0;
    Bytes m_window;
};

/// Limits the work for malicious files. All parsers of a file share one budget.
class ParseBudget
{
public:
    explicit ParseBudget(int entries = 40000, int depth = 12) : m_entries(entries), m_depth(depth) { }

    /// Call this before each record. If it returns false, stop reading.
    bool takeEntry() { return m_entries > 0 && m_entries-- > 0; }

    /// Create one while reading a nested directory or block. False if it is nested too deeply and must be skipped.
    class Level
    {
    public:
        explicit Level(ParseBudget &budget) : m_budget(budget) { --m_budget.m_depth; }
        ~Level() { ++m_budget.m_depth; }
        Level(const Level &) = delete;
        Level &operator=(const Level &) = delete;
        explicit operator bool() const { return m_budget.m_depth >= 0; }

    private:
        ParseBudget &m_budget;
    };

private:
    int m_entries;
    int m_depth;
};

}
