// Builds small TIFF-based files from directories, in the formats of various makers.
#pragma once

#include <cstdint>
#include <string_view>
#include <utility>
#include <vector>

class TiffWriter
{
public:
    enum Type { Byte = 1, Ascii, Short, Long, Rational, Undefined = 7, SRational = 10 };
    using Data = std::vector<std::uint8_t>;

    struct Field
    {
        unsigned tag;
        Type type;
        std::uint32_t count;
        Data data;
    };

    /// `head`: the start of the file, or of a block inside a file whose offsets count from the start of the block.
    explicit TiffWriter(Data head = {'I', 'I', 42, 0, 0, 0, 0, 0}) : m_bytes(std::move(head)) { }

    /// Rationals are given as numerator and denominator.
    static Field numbers(unsigned tag, Type type, const std::vector<std::int64_t> &values)
    {
        const int size = type == Short ? 2 : type == Byte || type == Undefined ? 1 : 4;
        Field field{tag, type, std::uint32_t(type == Rational || type == SRational ? values.size() / 2 : values.size()), {}};
        for (const std::int64_t value : values)
            for (int i = 0; i < size; ++i)
                field.data.push_back(std::uint8_t(value >> 8 * i));
        return field;
    }
    static Field text(unsigned tag, std::string_view text)
    {
        Field field{tag, Ascii, std::uint32_t(text.size() + 1), {text.begin(), text.end()}};
        field.data.push_back(0);
        return field;
    }
    static Field block(unsigned tag, Data data) { return {tag, Undefined, std::uint32_t(data.size()), std::move(data)}; }

    std::uint32_t add(const Data &data)
    {
        const std::uint32_t offset = std::uint32_t(m_bytes.size());
        m_bytes.insert(m_bytes.end(), data.begin(), data.end());
        return offset;
    }

    /// Appends a directory and its data, and returns its offset.
    std::uint32_t directory(const std::vector<Field> &fields, std::uint32_t next = 0)
    {
        Data entries = little(fields.size(), 2);
        for (const Field &field : fields) {
            append(entries, little(field.tag, 2));
            append(entries, little(field.type, 2));
            append(entries, little(field.count, 4));
            Data value = field.data;
            if (value.size() > 4)
                value = little(add(value), 4);
            value.resize(4);
            append(entries, value);
        }
        append(entries, little(next, 4));
        return add(entries);
    }

    /// Returns the file. `first`: offset of the first directory. `pixelBytes`: length of the pixel data at the end.
    Data finish(std::uint32_t first, std::size_t pixelBytes = 0)
    {
        const Data offset = little(first, 4);
        std::copy(offset.begin(), offset.end(), m_bytes.begin() + 4);
        m_bytes.resize(m_bytes.size() + pixelBytes);
        return m_bytes;
    }
    std::uint32_t size() const { return std::uint32_t(m_bytes.size()); }

    static Data little(std::uint64_t value, int size)
    {
        Data data;
        for (int i = 0; i < size; ++i)
            data.push_back(std::uint8_t(value >> 8 * i));
        return data;
    }
    static void append(Data &data, const Data &more) { data.insert(data.end(), more.begin(), more.end()); }

private:
    Data m_bytes;
};
