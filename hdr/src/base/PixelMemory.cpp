#include "base/PixelMemory.h"

#include "base/HDRException.h"

#include <cstdlib>

#include <sys/mman.h>

std::shared_ptr<unsigned char> allocatePixels(std::size_t bytes)
{
    constexpr std::size_t largePage = 2 << 20;
    void *memory = nullptr;
    if (bytes <= 2 * largePage) {
        memory = std::malloc(bytes ? bytes : 1);
    } else if (const std::size_t rounded = (bytes + largePage - 1) / largePage * largePage; rounded >= bytes) {
        memory = std::aligned_alloc(largePage, rounded);
        if (memory)
            madvise(memory, rounded, MADV_HUGEPAGE); // if it fails, ordinary pages serve
    }
    if (!memory)
        throw OutOfMemoryException();
    return {static_cast<unsigned char *>(memory), std::free};
}
