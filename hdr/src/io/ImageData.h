#pragma once

#include <cstddef>
#include <memory>

/// Rows of bytes, padded to a multiple of 4 bytes. Copies share them.
class ImageData
{
public:
    ImageData() = default;
    /// The rows are uninitialized. Throws OutOfMemoryException.
    static ImageData create(unsigned width, unsigned height);

    bool isNull() const { return !m_data; }
    /// Bytes per row, without the padding.
    unsigned width() const { return m_width; }
    unsigned height() const { return m_height; }
    static std::size_t bytesPerLine(unsigned width) { return (std::size_t(width) + 3) / 4 * 4; }
    std::size_t bytesPerLine() const { return bytesPerLine(m_width); }
    std::size_t size() const { return bytesPerLine() * m_height; }

    unsigned char *data() const { return m_data.get(); }
    unsigned char *row(unsigned y) const { return m_data.get() + bytesPerLine() * y; }

private:
    std::shared_ptr<unsigned char> m_data;
    unsigned m_width = 0;
    unsigned m_height = 0;
};
