#include "base/PixelMemory.h"

#include "base/HDRException.h"

#include <cstdlib>
#include <fstream>
#include <limits>
#include <string>

#include <sys/mman.h>

static constexpr std::size_t largePage = 2 << 20;

/// Linux maps more memory than there is, and kills the program when it writes there.
static bool isAvailable(std::size_t bytes)
{
    std::ifstream file("/proc/meminfo");
    std::size_t free = 0;
    std::string name;
    for (std::size_t kilobytes; file >> name >> kilobytes; file.ignore(std::numeric_limits<std::streamsize>::max(), '\n'))
        if (name == "MemAvailable:" || name == "SwapFree:")
            free += kilobytes << 10;
    constexpr std::size_t reserve = 200 << 20; // for the other buffers, and other programs
    return !free || bytes + reserve < free;
}

/// Maps memory directly from the system, which provides it zeroed. Clearing it again would double the time.
static std::shared_ptr<unsigned char> mapPixels(std::size_t bytes)
{
    const std::size_t mapped = (bytes / largePage + 2) * largePage; // one page more, to align the pixels
    void *const mapping = bytes < SIZE_MAX / 2 && isAvailable(bytes) ? mmap(nullptr, mapped, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0) : MAP_FAILED;
    if (mapping == MAP_FAILED)
        throw OutOfMemoryException();
    const auto start = (reinterpret_cast<std::uintptr_t>(mapping) + largePage - 1) / largePage * largePage;
    auto *const pixels = reinterpret_cast<unsigned char *>(start);
    madvise(pixels, mapped - largePage, MADV_HUGEPAGE); // if this fails, the system uses ordinary pages
    return {pixels, [mapping, mapped](void *) { munmap(mapping, mapped); }};
}

std::shared_ptr<unsigned char> allocatePixels(std::size_t bytes)
{
    if (bytes > 2 * largePage)
        return mapPixels(bytes);
    void *const memory = std::malloc(bytes ? bytes : 1);
    if (!memory)
        throw OutOfMemoryException();
    return {static_cast<unsigned char *>(memory), std::free};
}

std::shared_ptr<unsigned char> allocateZeros(std::size_t bytes)
{
    if (bytes > 2 * largePage)
        return mapPixels(bytes);
    void *const memory = std::calloc(bytes ? bytes : 1, 1);
    if (!memory)
        throw OutOfMemoryException();
    return {static_cast<unsigned char *>(memory), std::free};
}
