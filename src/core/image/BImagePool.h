#pragma once

#include <QtGlobal>

#include <array>
#include <map>
#include <mutex>
#include <unordered_map>
#include <vector>

class CLBuffer;
class CLBufferPool;

/// The source of all large pixel and buffer memory. One region of memory is cut into equal blocks with room for one
/// pipeline tile each. A block serves one large request, or is halved up to three times for smaller ones; halves
/// grow together again when they are given back. Very small and oversized requests go to the heap.
///
/// Where the OpenCL device works on the processor's memory, blocks are OpenCL buffers instead, so that kernels can
/// use images as they are.
class BImagePool
{
public:
    /// How large the one pool gets. Said at start-up, before it is first used: the pipeline knows its tiles, and the memory
    /// manager the budget in GB and the factor by which the user scales it. Half of what they allow becomes blocks.
    static void setTiles(int width, int height, int pad, CLBufferPool *zeroCopy = nullptr);
    static void setBudget(double gigabytes, double factor);
    /// The one pool, made by the first call and never destroyed.
    static BImagePool *instance();

    /// What a block must hold: three floats for each padded pixel, and some bytes a row for tables.
    static size_t tileBytes(int tileWidth, int tileHeight, int tilePad);
    static size_t blocksFor(size_t blockSize, double budget, double factor);

    BImagePool(size_t blockSize, size_t count, CLBufferPool *zeroCopy = nullptr);
    ~BImagePool();
    BImagePool(const BImagePool &) = delete;
    BImagePool &operator=(const BImagePool &) = delete;

    size_t blockSize() const { return m_blockSize; }
    size_t blockCount() const { return m_blockCount; }

    /// At least `size` bytes, aligned to 64 where they come from a block, or null when there is no memory.
    /// `buffer` receives the OpenCL buffer that holds them, if one does.
    char *allocate_p(size_t size, CLBuffer **buffer = nullptr);
    /// Takes back what `allocate_p` returned.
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
    std::vector<char *> m_freeBlocks;                  // last in, first out: its memory is still in the caches
    std::array<std::map<char *, Piece>, 4> m_freeParts; // by level; the lowest address goes first. Level 0 stays empty
    std::unordered_map<char *, Piece> m_used;
    size_t m_blocksInUse = 0;

public:
    // --- Neither program uses what follows

    /// How many blocks are in use, whole or in part.
    size_t blocksInUse() const;
    /// How many pieces lie free for requests of a level: 0 is a whole block, 1 to 3 are its halves, quarters, eighths.
    size_t freePieces(int level) const;
};
