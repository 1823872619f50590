/*
 * Implements a QIODevice over a block of memory, either its own or the caller's. Reads stop at the
 * content's end, while writes and seeks beyond it go through makeRoom(), which may move the
 * content to a larger block. Pointers from data() are then outdated.
 */
#include "spare/files/MemoryFile.h"

#include <cstring>

// Small writes follow each other: with each growth come some more that fit.
static constexpr qint64 spareBytes = 0x8000;

MemoryFile::MemoryFile()
    : m_own(new char[spareBytes + 1]), m_data(m_own.get()), m_capacity(spareBytes), m_length(0)
{
}

MemoryFile::MemoryFile(char *block, qint64 size, qint64 length)
    : m_data(block), m_capacity(size), m_length(std::min(length, size))
{
}

char *MemoryFile::takeData()
{
    // For a caller's block, m_own is empty and this does nothing.
    m_own.release();
    return m_data;
}

void MemoryFile::makeRoom(qint64 size)
{
    if (size <= m_capacity)
        return;
    std::unique_ptr<char[]> larger(new char[size + spareBytes]);
    // Copy before m_own is replaced, as that frees the old block if it was ours. With a capacity
    // of 32768, a request for 32800 bytes gives 65568.
    memcpy(larger.get(), m_data, m_length);
    m_own = std::move(larger);
    m_data = m_own.get();
    m_capacity = size + spareBytes;
}

bool MemoryFile::seek(qint64 position)
{
    if (position < 0 || (position > m_length && !isWritable()))
        return false;
    if (position > m_length) {
        makeRoom(position);
        // Clears the gap, which would otherwise expose uninitialized memory as content.
        memset(m_data + m_length, 0, position - m_length);
        m_length = position;
    }
    return QIODevice::seek(position);
}

qint64 MemoryFile::readData(char *to, qint64 length)
{
    const qint64 there = std::min(length, m_length - pos());
    if (there > 0)
        memcpy(to, m_data + pos(), there);
    return std::max<qint64>(there, 0);
}

qint64 MemoryFile::writeData(const char *from, qint64 length)
{
    makeRoom(pos() + length);
    memcpy(m_data + pos(), from, length);
    m_length = std::max(m_length, pos() + length);
    return length;
}
