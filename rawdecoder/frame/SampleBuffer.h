#pragma once

#include <cstddef>
#include <cstdint>
#include <utility>

namespace rawdecoder {

/// A buffer of 16-bit samples that are initially 0. Memory is only used when samples are written, so allocating large
/// frames is fast.
///
/// Large buffers use large memory pages. With ordinary ones, the first access to all pages of a frame
/// would take several times longer than unpacking it.
class SampleBuffer
{
public:
    SampleBuffer() = default;
    /// Throws std::bad_alloc.
    explicit SampleBuffer(std::size_t count);
    SampleBuffer(SampleBuffer &&other) noexcept { swap(other); }
    SampleBuffer &operator=(SampleBuffer &&other) noexcept
    {
        SampleBuffer(std::move(other)).swap(*this);
        return *this;
    }
    ~SampleBuffer();
    SampleBuffer clone() const;

    std::uint16_t *data() { return m_samples; }
    const std::uint16_t *data() const { return m_samples; }
    std::size_t size() const { return m_count; }
    bool empty() const { return m_count == 0; }
    std::uint16_t &operator[](std::size_t index) { return m_samples[index]; }
    std::uint16_t operator[](std::size_t index) const { return m_samples[index]; }

private:
    void swap(SampleBuffer &other) noexcept
    {
        std::swap(m_samples, other.m_samples);
        std::swap(m_count, other.m_count);
        std::swap(m_mapping, other.m_mapping);
        std::swap(m_mappedBytes, other.m_mappedBytes);
    }

    std::uint16_t *m_samples = nullptr;
    std::size_t m_count = 0;
    void *m_mapping = nullptr; ///< null for small buffers, which come from the heap
    std::size_t m_mappedBytes = 0;
};

}
