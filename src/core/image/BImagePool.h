#pragma once

#include <QtGlobal>

#include <array>
#include <map>
#include <mutex>
#include <unordered_map>
#include <vector>

class CLBuffer;
class CLBufferPool;

/// Allocates all large buffers for pixels and other data. One region of memory is divided into equal blocks, each with
/// room for one pipeline tile. A block serves one large request, or is halved up to three times for smaller ones. Freed
/// halves are merged again. Very small and very large requests use the heap.
///
/// If the OpenCL device works on main memory, the blocks are OpenCL buffers instead, so that kernels can use images
/// without copying them.
class BImagePool
{
public:
    /// These functions set the size of the pool. Call them at start-up, before instance(): the pipeline sets its tile
    /// size, and the memory manager sets the budget in GB and the factor by which the user scales it. Half of that
    /// memory is used for blocks.
    static void setTiles(int width, int height, int pad, CLBufferPool *zeroCopy = nullptr);
    static void setBudget(double gigabytes, double factor);
    /// Returns the only pool. The first call creates it. It is never destroyed.
    static BImagePool *instance();

    /// Returns the size of a block: three floats for each pixel of a padded tile, and some bytes per row for tables.
    static size_t tileBytes(int tileWidth, int tileHeight, int tilePad);
    static size_t blocksFor(size_t blockSize, double budget, double factor);

    BImagePool(size_t blockSize, size_t count, CLBufferPool *zeroCopy = nullptr);
    ~BImagePool();
    BImagePool(const BImagePool &) = delete;
    BImagePool &operator=(const BImagePool &) = delete;

    size_t blockSize() const { return m_blockSize; }
    size_t blockCount() const { return m_blockCount; }

    /// Returns at least `size` bytes, aligned to 64 bytes if they are part of a block, or null if there is no memory
    /// left. `buffer` receives the OpenCL buffer that contains them, or null.
    char *allocate_p(size_t size, CLBuffer **buffer = nullptr);
    /// Frees memory from allocate_p().
    void free_p(char *memory);

private:
    struct Piece
    {
        char *memory = nullptr;
        char *block = nullptr;
        int level = 0;
        CLBuffer *buffer = nullptr;
    };

    int levelFor(size_t size) const;
    Piece take(int level);
    Piece takeBlock();
    void giveBack(Piece piece);
    void giveBackBlock(const Piece &block);
    bool inRegion(const char *memory) const { return memory >= m_region && memory < m_region + m_blockCount * m_stride; }

    const size_t m_blockSize;
    const size_t m_stride;
    size_t m_blockCount;
    CLBufferPool *const m_zeroCopy;
    char *m_region = nullptr;

    mutable std::mutex m_mutex;
    std::vector<char *> m_freeBlocks;                  // last in, first out, as that memory is still in the caches
    std::array<std::map<char *, Piece>, 4> m_freeParts; // by level; the lowest address is used first. Level 0 is empty
    std::unordered_map<char *, Piece> m_used;
    size_t m_blocksInUse = 0;

public:
    // --- Neither program uses what follows

    /// Returns the number of blocks that are in use, whole or in part.
    size_t blocksInUse() const;
    /// Returns the number of free pieces of a level: 0 is a whole block, 1 to 3 are its halves, quarters and eighths.
    size_t freePieces(int level) const;
};
