/*
 * Gives out views of a file's bytes and reads the file piece by piece when they are first needed.
 * Opening a file reserves address space for its full size, so a view keeps its address while later
 * pieces are loaded. Requests go through bytes(), which calls load() for the pieces they touch.
 * Threads share a flag for each piece, and a lock is taken if a piece is missing. A source made
 * from memory has no reserved space and skips loading.
 */
#include "rawdecoder/source/ByteSource.h"

#include "rawdecoder/source/Result.h"

#include <algorithm>
#include <cerrno>
#include <new>

#include <fcntl.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

namespace rawdecoder {

namespace {
constexpr std::uint64_t pieceSize = 256 * 1024;
}

std::shared_ptr<const ByteSource> ByteSource::openFile(const std::string &path)
{
    // Owned from the start, so the destructor closes the file if something below throws.
    std::shared_ptr<ByteSource> source(new ByteSource);
    source->m_path = path;
    // O_NONBLOCK keeps the call from waiting on a named pipe, which the check for a regular file
    // then rejects.
    source->m_file = ::open(path.c_str(), O_RDONLY | O_CLOEXEC | O_NONBLOCK);
    struct stat status = {};
    if (source->m_file < 0 || ::fstat(source->m_file, &status) != 0 || !S_ISREG(status.st_mode))
        throw RawError(Result::OpenFailed, "the file can't be opened");
    source->m_size = std::uint64_t(status.st_size);
    // mmap() fails for a length of 0. Without data, bytes() returns empty views.
    if (source->m_size == 0)
        return source;
    // Pages take up memory once they are written. As this isn't a mapping of the file, a file that
    // shrinks later gives a short read in load() rather than a SIGBUS.
    void *reserved = ::mmap(nullptr, source->m_size, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS | MAP_NORESERVE, -1, 0);
    if (reserved == MAP_FAILED)
        throw std::bad_alloc();
    source->m_reserved = static_cast<std::uint8_t *>(reserved);
    source->m_data = source->m_reserved;
    // Rounded up for a partial last piece: 600000 bytes need three flags. They start as false.
    source->m_loaded = std::make_unique<std::atomic<bool>[]>((source->m_size + pieceSize - 1) / pieceSize);
    return source;
}

// Doesn't copy: the memory must outlive the source and its views.
std::shared_ptr<const ByteSource> ByteSource::fromMemory(Bytes bytes, std::string name)
{
    std::shared_ptr<ByteSource> source(new ByteSource);
    source->m_path = std::move(name);
    source->m_size = bytes.size();
    source->m_data = bytes.data();
    return source;
}

// Ends the validity of views into the reserved space.
ByteSource::~ByteSource()
{
    if (m_reserved)
        ::munmap(m_reserved, m_size);
    if (m_file >= 0)
        ::close(m_file);
}

Bytes ByteSource::bytes(std::uint64_t offset, std::uint64_t length) const
{
    if (offset >= m_size || length == 0)
        return {};
    // Subtracting avoids the overflow that offset + length could have with a very large length.
    length = std::min(length, m_size - offset);
    if (m_reserved) {
        const std::size_t first = offset / pieceSize;
        const std::size_t end = (offset + length - 1) / pieceSize + 1;
        if (!load(first, end)) {
            // After a failed read, returns what is available without a gap from `offset` on, so
            // callers must check the size of the view.
            std::size_t piece = first;
            while (piece < end && m_loaded[piece].load(std::memory_order_acquire))
                ++piece;
            const std::uint64_t readable = piece * pieceSize;
            if (readable <= offset)
                return {};
            length = std::min(length, readable - offset);
        }
    }
    return {m_data + offset, std::size_t(length)};
}

bool ByteSource::load(std::size_t firstPiece, std::size_t endPiece) const
{
    const auto isLoaded = [this](std::size_t piece) { return m_loaded[piece].load(std::memory_order_acquire); };
    // Pieces already loaded need no lock. Acquire pairs with the release below, so a thread that
    // sees the flag also sees the bytes.
    while (firstPiece < endPiece && isLoaded(firstPiece))
        ++firstPiece;
    if (firstPiece == endPiece)
        return true;

    const std::lock_guard lock(m_loading);
    for (std::size_t piece = firstPiece; piece < endPiece; ++piece) {
        // Checked again under the lock, as another thread may have loaded the piece meanwhile.
        if (isLoaded(piece))
            continue;
        // Joins neighbouring missing pieces into one read.
        std::size_t end = piece + 1;
        while (end < endPiece && !isLoaded(end))
            ++end;
        std::uint64_t position = piece * pieceSize;
        const std::uint64_t stop = std::min<std::uint64_t>(end * pieceSize, m_size);
        while (position < stop) {
            const ssize_t count = ::pread(m_file, m_reserved + position, stop - position, off_t(position));
            if (count < 0 && errno == EINTR)
                continue;
            // An error, or the file is now shorter than when it was opened.
            if (count <= 0)
                break;
            position += std::uint64_t(count);
        }
        // A piece that was read in part stays unmarked. Reaching `stop` is a separate case, since
        // the file's last piece may be shorter than pieceSize.
        const std::size_t complete = position == stop ? end : position / pieceSize;
        for (; piece < complete; ++piece)
            m_loaded[piece].store(true, std::memory_order_release);
        if (complete < end)
            return false;
        // The inner loop left `piece` at `end`, and the outer loop adds one more.
        --piece;
    }
    return true;
}

}
