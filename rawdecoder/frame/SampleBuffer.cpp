#include "rawdecoder/frame/SampleBuffer.h"

#include <algorithm>
#include <cstdlib>
#include <new>

#include <sys/mman.h>

namespace rawdecoder {

namespace {
constexpr std::size_t largePage = 2 * 1024 * 1024;
}

SampleBuffer::SampleBuffer(std::size_t count) : m_count(count)
{
    if (count > SIZE_MAX / 4)
        throw std::bad_alloc();
    const std::size_t bytes = count * sizeof(std::uint16_t);
    if (bytes < 2 * largePage) {
        m_samples = static_cast<std::uint16_t *>(std::calloc(count, sizeof(std::uint16_t)));
        if (!m_samples && count != 0)
            throw std::bad_alloc();
        return;
    }
    // One additional page, so that the samples can be aligned to a large page.
    m_mappedBytes = (bytes + largePage - 1) / largePage * largePage + largePage;
    m_mapping = ::mmap(nullptr, m_mappedBytes, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    if (m_mapping == MAP_FAILED)
        throw std::bad_alloc();
    const auto start = (reinterpret_cast<std::uintptr_t>(m_mapping) + largePage - 1) / largePage * largePage;
    m_samples = reinterpret_cast<std::uint16_t *>(start);
    ::madvise(m_samples, m_mappedBytes - largePage, MADV_HUGEPAGE); // if this fails, ordinary pages are used
}

SampleBuffer::~SampleBuffer()
{
    if (m_mapping)
        ::munmap(m_mapping, m_mappedBytes);
    else
        std::free(m_samples);
}

SampleBuffer SampleBuffer::clone() const
{
    SampleBuffer copy(m_count);
    std::copy_n(m_samples, m_count, copy.m_samples);
    return copy;
}

}
