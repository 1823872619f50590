#include "core/image/BImagePool.h"

#include "core/image/CLBufferPool.h"

#include <QDebug>

#include <cstdlib>
#include <malloc.h>
#include <sanitizer/asan_interface.h>
#include <sys/mman.h>

namespace {

constexpr size_t hugePage = size_t(2) << 20;
constexpr int smallestLevel = 3;

struct PoolSize
{
    size_t tileBytes = BImagePool::tileBytes(256, 256, 4);
    double budget = 1;
    double factor = 1;
    CLBufferPool *zeroCopy = nullptr;
} poolSize;

/// Uses huge pages for large requests. The first access to new memory takes longer than filling it, and huge pages
/// reduce that to a tenth.
char *allocateFromHeap(size_t size)
{
    if (size < 2 * hugePage)
        return static_cast<char *>(std::malloc(size));
    const size_t rounded = (size + hugePage - 1) / hugePage * hugePage;
    if (rounded < size)
        return nullptr;
    void *memory = std::aligned_alloc(hugePage, rounded);
    if (memory)
        madvise(memory, rounded, MADV_HUGEPAGE);
    return static_cast<char *>(memory);
}

}

void BImagePool::setTiles(int width, int height, int pad, CLBufferPool *zeroCopy)
{
    poolSize.tileBytes = tileBytes(width, height, pad);
    poolSize.zeroCopy = zeroCopy;
}

void BImagePool::setBudget(double gigabytes, double factor)
{
    poolSize.budget = gigabytes;
    poolSize.factor = factor;
}

BImagePool *BImagePool::instance()
{
    static auto *const pool = new BImagePool(poolSize.tileBytes, blocksFor(poolSize.tileBytes, poolSize.budget, poolSize.factor), poolSize.zeroCopy);
    return pool;
}

size_t BImagePool::tileBytes(int tileWidth, int tileHeight, int tilePad)
{
    const size_t width = tileWidth + 2 * tilePad;
    const size_t height = tileHeight + 2 * tilePad;
    return height * width * 3 * 4 + height * 5 * 16;
}

size_t BImagePool::blocksFor(size_t blockSize, double budget, double factor)
{
    const size_t megabytes = size_t(budget * factor * 320 + 64);
    return (megabytes << 20) / 2 / blockSize;
}

BImagePool::BImagePool(size_t blockSize, size_t count, CLBufferPool *zeroCopy)
    : m_blockSize(blockSize)
    // Slightly more, so that a quarter can hold a tile of 8-bit samples with aligned rows. Eighths start on cache
    // lines.
    , m_stride((blockSize + blockSize / 64 + 511) / 512 * 512)
    , m_blockCount(count)
    , m_zeroCopy(zeroCopy)
{
    // Filters allocate buffers for each tile from the heap, which would otherwise return them to the system each time.
    mallopt(M_MMAP_THRESHOLD, 2 * hugePage);
    mallopt(M_TRIM_THRESHOLD, 8 * hugePage);

    if (m_zeroCopy)
        return;
    void *region = MAP_FAILED;
    while (m_blockCount > 0) {
        region = mmap(nullptr, m_blockCount * m_stride, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0);
        if (region != MAP_FAILED)
            break;
        m_blockCount -= std::min<size_t>(m_blockCount, 100);
    }
    if (region != MAP_FAILED) {
        m_region = static_cast<char *>(region);
        madvise(region, m_blockCount * m_stride, MADV_HUGEPAGE);
        ASAN_POISON_MEMORY_REGION(m_region, m_blockCount * m_stride);
    }
    m_freeBlocks.reserve(m_blockCount);
    for (size_t i = 0; i < m_blockCount; ++i)
        m_freeBlocks.push_back(m_region + i * m_stride);
    qDebug() << "Created" << m_blockCount << "buffers of" << m_blockSize;
}

BImagePool::~BImagePool()
{
    if (!m_region)
        return;
    ASAN_UNPOISON_MEMORY_REGION(m_region, m_blockCount * m_stride);
    munmap(m_region, m_blockCount * m_stride);
}

int BImagePool::levelFor(size_t size) const
{
    int level = 0;
    while (level < smallestLevel && (m_stride >> (level + 1)) >= size)
        ++level;
    return level;
}

char *BImagePool::allocate_p(size_t size, CLBuffer **buffer)
{
    if (buffer)
        *buffer = nullptr;
    const bool tooSmall = m_blockSize / 16 < 16384 || size < m_blockSize / 16 - 16384;
    if (tooSmall || size > m_blockSize)
        return allocateFromHeap(size);

    const std::lock_guard lock(m_mutex);
    const Piece piece = take(levelFor(size));
    if (!piece.memory)
        return nullptr;
    m_used.emplace(piece.memory, piece);
    if (buffer)
        *buffer = piece.buffer;
    if (!piece.buffer) {
        ASAN_UNPOISON_MEMORY_REGION(piece.memory, m_stride >> piece.level);
        ASAN_POISON_MEMORY_REGION(piece.memory + size, (m_stride >> piece.level) - size);
    }
    return piece.memory;
}

void BImagePool::free_p(char *memory)
{
    {
        const std::lock_guard lock(m_mutex);
        const auto used = m_used.find(memory);
        if (used != m_used.end()) {
            const Piece piece = used->second;
            m_used.erase(used);
            if (!piece.buffer)
                ASAN_POISON_MEMORY_REGION(piece.memory, m_stride >> piece.level);
            giveBack(piece);
            return;
        }
    }
    std::free(memory);
}

BImagePool::Piece BImagePool::take(int level)
{
    if (level == 0)
        return takeBlock();
    auto &parts = m_freeParts[level];
    if (parts.empty()) {
        Piece half = take(level - 1);
        if (!half.memory)
            return half;
        half.level = level;
        parts.emplace(half.memory, half);
        half.memory += m_stride >> level;
        parts.emplace(half.memory, half);
    }
    return parts.extract(parts.begin()).mapped();
}

BImagePool::Piece BImagePool::takeBlock()
{
    Piece block;
    if (m_zeroCopy) {
        block.buffer = m_zeroCopy->getBuffer(CLBufferLocation::Host, m_stride);
        block.memory = block.buffer ? m_zeroCopy->hostPointer(block.buffer) : nullptr;
    } else if (!m_freeBlocks.empty()) {
        block.memory = m_freeBlocks.back();
        m_freeBlocks.pop_back();
    } else {
        // Not from the heap, which would keep the memory of large photos, separately for each thread.
        void *const memory = mmap(nullptr, m_stride, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
        block.memory = memory == MAP_FAILED ? nullptr : static_cast<char *>(memory);
    }
    block.block = block.memory;
    m_blocksInUse += block.memory ? 1 : 0;
    return block;
}

void BImagePool::giveBack(Piece piece)
{
    for (; piece.level > 0; --piece.level) {
        const size_t span = m_stride >> piece.level;
        const size_t index = (piece.memory - piece.block) / span;
        auto &parts = m_freeParts[piece.level];
        const auto otherHalf = parts.find(piece.block + (index ^ 1) * span);
        if (otherHalf == parts.end()) {
            parts.emplace(piece.memory, piece);
            return;
        }
        piece.memory = std::min(piece.memory, otherHalf->first);
        parts.erase(otherHalf);
    }
    giveBackBlock(piece);
}

void BImagePool::giveBackBlock(const Piece &block)
{
    --m_blocksInUse;
    if (block.buffer) {
        m_zeroCopy->freeBuffer(block.buffer);
    } else if (inRegion(block.memory)) {
        m_freeBlocks.push_back(block.memory);
    } else {
        ASAN_UNPOISON_MEMORY_REGION(block.memory, m_stride);
        munmap(block.memory, m_stride);
    }
}

size_t BImagePool::blocksInUse() const
{
    const std::lock_guard lock(m_mutex);
    return m_blocksInUse;
}

size_t BImagePool::freePieces(int level) const
{
    const std::lock_guard lock(m_mutex);
    return level == 0 ? m_freeBlocks.size() : m_freeParts[level].size();
}
