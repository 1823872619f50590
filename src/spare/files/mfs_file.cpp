/*
 * Keeps two tables of files in memory that are addressed by number, one for plain blocks and one
 * for strip-buffered buffers. The mfs_ and mfstile_ functions pass their calls to the table, which
 * checks the number and the range, and then has the file move the bytes. The same tables serve
 * libtiff through callbacks. A number goes from free to open to closed and, by destroying the
 * file, back to free, so a closed file still has its size and its memory.
 */
#include "spare/files/mfs_file.h"

#include <QDebug>

#include <algorithm>
#include <array>
#include <mutex>
#include <optional>

namespace {

enum class FileState { Free, Open, Closed };

/// The numbered files of one type. Only assigning and freeing numbers needs the lock.
template<typename File>
class FileTable
{
public:
    // Takes the lowest free number and constructs the file in place from the arguments. Returns -1
    // if all slots are taken, which includes closed files that nobody has destroyed.
    template<typename... Arguments>
    qint64 open(Arguments &&...arguments)
    {
        const std::lock_guard lock(m_lock);
        for (size_t i = 0; i < m_slots.size(); ++i) {
            if (m_slots[i].state == FileState::Free) {
                m_slots[i].file.emplace(std::forward<Arguments>(arguments)...);
                // Set after the construction: if that throws, the slot stays free.
                m_slots[i].state = FileState::Open;
                return qint64(i);
            }
        }
        return -1;
    }

    // Returns null for numbers out of range and for files in the wrong state, so callers need no
    // other check. It doesn't lock, which lets close() and destroy() call it while they hold the
    // mutex.
    File *at(long file, bool evenClosed = false)
    {
        if (file < 0 || size_t(file) >= m_slots.size())
            return nullptr;
        Slot &slot = m_slots[file];
        return slot.state == FileState::Open || (evenClosed && slot.state == FileState::Closed) ? &*slot.file : nullptr;
    }

    int close(long file)
    {
        const std::lock_guard lock(m_lock);
        if (!at(file))
            return -1;
        m_slots[file].state = FileState::Closed;
        return 0;
    }

    int destroy(long file, bool freeBuffer)
    {
        const std::lock_guard lock(m_lock);
        // Only a closed file passes. An open one fails the first test, and a free or invalid
        // number the second.
        if (at(file) || !at(file, true)) {
            qDebug("Mfs bad destroy");
            return -1;
        }
        m_slots[file].file->end(freeBuffer);
        m_slots[file].file.reset();
        m_slots[file].state = FileState::Free;
        return 0;
    }

    qint64 read(long file, void *to, qint64 n)
    {
        File *open = at(file);
        if (!open || n < 0)
            return -1;
        // It's all or nothing: with 10 bytes left, a request for 12 copies none and leaves the
        // position where it is.
        if (n > open->size() - open->position())
            return 0;
        open->read(static_cast<unsigned char *>(to), n);
        return n;
    }

    qint64 write(long file, const void *from, qint64 n)
    {
        File *open = at(file);
        return open && n >= 0 ? open->write(static_cast<const unsigned char *>(from), n) : -1;
    }

    qint64 seek(long file, qint64 offset, int whence)
    {
        File *open = at(file);
        if (!open)
            return -1;
        if (whence < SEEK_SET || whence > SEEK_END)
            return 0;
        // Positions count from the beginning of the buffer, but callers see them relative to the
        // origin. In a tile file opened at 100, an offset of 20 with SEEK_SET leads to 120, which
        // is reported as 20.
        const qint64 from = whence == SEEK_SET ? open->origin : whence == SEEK_CUR ? open->position() : open->size();
        if (from + offset < 0 || (whence == SEEK_SET && offset < 0) || !open->seek(from + offset))
            return -1;
        return open->position() - open->origin;
    }

    qint64 size(long file)
    {
        // Closed files count too, so the size can still be asked for between closing and
        // destroying.
        File *taken = at(file, true);
        return taken ? taken->size() : -1;
    }

    qint64 tell(long file)
    {
        File *open = at(file);
        return open ? open->position() - open->origin : -1;
    }

    bool readBigEndianWord(long file, unsigned short &word)
    {
        // Zeros, so that the word is 0 after a failed read. The bytes 0x12 and 0x34 give 0x1234.
        unsigned char bytes[2] = {};
        const bool isRead = read(file, bytes, 2) == 2;
        word = static_cast<unsigned short>(bytes[0] << 8 | bytes[1]);
        return isRead;
    }

private:
    struct Slot
    {
        FileState state = FileState::Free;
        std::optional<File> file;
    };
    std::mutex m_lock;
    // An array, as its slots never move: a file that one thread uses stays in place while another
    // thread opens one.
    std::array<Slot, 60> m_slots;
};

/// A block that grows if necessary. Files that are only read don't grow, wherever a damaged one seeks to.
class MemoryFile
{
public:
    static constexpr qint64 origin = 0;

    // Without a given block, capacity and length are 0 whatever the caller passed, and the
    // constructor allocates a first block. A length beyond the capacity is cut to it.
    MemoryFile(unsigned char *given, qint64 capacity, qint64 length, bool isWritable)
        : m_given(given), m_data(given), m_capacity(given ? capacity : 0), m_length(std::min(length, m_capacity)), m_isWritable(isWritable)
    {
        if (!given)
            makeRoom(1);
    }

    /// Keeps the block for the caller that has mapped it, unless it is to be freed.
    void end(bool freeBuffer)
    {
        if (!freeBuffer)
            return;
        // After growth there are two blocks, the current one and the caller's, which makeRoom()
        // has left alone. Both must come from new[] if they are to be freed here.
        delete[] m_data;
        if (m_given != m_data)
            delete[] m_given;
    }

    unsigned char *data() const { return m_data; }
    qint64 size() const { return m_length; }
    qint64 position() const { return m_position; }

    void read(unsigned char *to, qint64 n)
    {
        std::copy_n(m_data + m_position, n, to);
        m_position += n;
    }

    // Overwrites from the current position on. The length grows only if the write ends beyond it,
    // so changing bytes in the middle doesn't cut off the rest.
    qint64 write(const unsigned char *from, qint64 n)
    {
        if (!m_isWritable)
            return -1;
        makeRoom(m_position + n);
        std::copy_n(from, n, m_data + m_position);
        m_position += n;
        m_length = std::max(m_length, m_position);
        return n;
    }

    bool seek(qint64 position)
    {
        // Seeking beyond the end extends a writable file at once, with zeros in the gap, even if
        // no write follows.
        if (position > m_length) {
            if (!m_isWritable)
                return false;
            makeRoom(position);
            std::fill(m_data + m_length, m_data + position, 0);
            m_length = position;
        }
        m_position = position;
        return true;
    }

private:
    void makeRoom(qint64 size)
    {
        constexpr qint64 spareBytes = 0x8000; // as further small writes may follow
        if (size <= m_capacity)
            return;
        auto *const larger = new unsigned char[size + spareBytes];
        std::copy_n(m_data, m_length, larger);
        // Frees blocks allocated here, but not the caller's, which is still the caller's to use or
        // free.
        if (m_data != m_given)
            delete[] m_data;
        m_data = larger;
        m_capacity = size + spareBytes;
    }

    unsigned char *m_given, *m_data;
    // m_capacity has to be declared before m_length, whose initial value is computed from it.
    qint64 m_capacity, m_length, m_position = 0;
    bool m_isWritable;
};

// A file over a buffer whose data lies in strips. It has no constructor, so FileTable::open() sets
// the fields in their order: buffer, origin, own.
struct TileFile
{
    void end(bool freeBuffer)
    {
        // A buffer created by mfstile_open() is deleted in any case. A caller's buffer is deleted
        // only on request, and must then come from new.
        if (freeBuffer || own)
            delete buffer;
    }

    qint64 size() const { return qint64(buffer->count); }
    /// The position in the buffer, which stops at the last element.
    qint64 position() const { return qint64(buffer->remaining > 0 ? buffer->index() : buffer->count); }

    void read(unsigned char *to, qint64 n)
    {
        buffer->copyTo(to, quint64(n));
        seek(position() + n);
    }

    qint64 write(const unsigned char *from, qint64 n)
    {
        // Refuses the whole write instead of shortening it, as the buffer can't grow.
        if (n > size() - position())
            return 0;
        for (qint64 left = n; left > 0;) {
            // Only `remaining` bytes are contiguous at the current position. With 200 remaining, a
            // write of 300 copies 200, advances the buffer, and goes on with the other 100.
            const int length = int(std::min<qint64>(left, buffer->remaining));
            std::copy_n(from, length, buffer->current());
            from += length;
            left -= length;
            *buffer += length;
        }
        return n;
    }

    bool seek(qint64 position)
    {
        buffer->seek(quint64(position));
        return true;
    }

    TBufferedPointer<unsigned char> *buffer;
    qint64 origin;
    bool own;
};

FileTable<MemoryFile> memoryFiles;
FileTable<TileFile> tileFiles;

long numberOf(thandle_t handle) { return long(reinterpret_cast<qintptr>(handle)); }

/// Opens a TIFF for libtiff, whose client handle is the number of a file.
template<auto &files>
TIFF *openTiffOverNumber(int file, const char *name, const char *mode)
{
    // The callbacks capture nothing, as libtiff takes plain function pointers: the table comes
    // from the template argument and the number from the handle. Failures of -1 turn into the
    // largest toff_t when seeking. As there are no functions for mapping, libtiff has to read
    // through the callback.
    TIFF *tiff = TIFFClientOpen(
        name, mode, reinterpret_cast<thandle_t>(qintptr(file)),
        [](thandle_t handle, void *to, tmsize_t n) -> tmsize_t { return files.read(numberOf(handle), to, n); },
        [](thandle_t handle, void *from, tmsize_t n) -> tmsize_t { return files.write(numberOf(handle), from, n); },
        [](thandle_t handle, toff_t offset, int whence) -> toff_t { return toff_t(files.seek(numberOf(handle), qint64(offset), whence)); },
        [](thandle_t handle) { return files.close(numberOf(handle)); },
        [](thandle_t handle) -> toff_t { return toff_t(files.size(numberOf(handle))); }, nullptr, nullptr);
    // Makes TIFFFileno() return the number, which is needed to destroy the file after TIFFClose().
    if (tiff)
        TIFFSetFileno(tiff, file);
    return tiff;
}

}

qint64 mfs_open(void *block, qint64 size, qint64 length, const char *mode)
{
    const char letter = mode ? *mode : 0;
    if ((letter != 'r' && letter != 'w' && letter != 'a') || (letter == 'r' && !block) || size < 0 || length < 0)
        return -1;
    // "a" passes a length of 0, so existing content is ignored and overwritten from the start. "w"
    // keeps the length, so content beyond the written bytes remains.
    return memoryFiles.open(static_cast<unsigned char *>(block), size, letter == 'a' ? 0 : length, letter != 'r');
}

qint64 mfs_read(long file, void *to, qint64 n) { return memoryFiles.read(file, to, n); }
qint64 mfs_write(long file, const void *from, qint64 n) { return memoryFiles.write(file, from, n); }
qint64 mfs_lseek(long file, qint64 offset, int whence) { return memoryFiles.seek(file, offset, whence); }
int mfs_close(long file) { return memoryFiles.close(file); }
int mfs_destroy(long file, bool freeBuffer) { return memoryFiles.destroy(file, freeBuffer); }
qint64 mfs_size(long file) { return memoryFiles.size(file); }
qint64 mfs_tell(long file) { return memoryFiles.tell(file); }

int mfs_map(long file, char **block, unsigned long *length)
{
    // Works on open files only, so get the block before closing the file. This matters if the file
    // has allocated it and is destroyed without freeing it.
    MemoryFile *open = memoryFiles.at(file);
    if (!open)
        return -1;
    *block = reinterpret_cast<char *>(open->data());
    *length = static_cast<unsigned long>(open->size());
    return 0;
}

// mfs_map() hands out the block itself and not a copy, so there is nothing to undo.
int mfs_unmap(long) { return 0; }
bool mfs_readWordB(long file, unsigned short &word) { return memoryFiles.readBigEndianWord(file, word); }
TIFF *TIFFMemOpen(int file, const char *name, const char *mode) { return openTiffOverNumber<memoryFiles>(file, name, mode); }

qint64 mfstile_open(TBufferedPointer<unsigned char> &buffer, const char *mode)
{
    const char letter = mode ? *mode : 0;
    // The mode only decides whether an empty buffer is accepted, which is the case for "w".
    if ((letter != 'r' && letter != 'w' && letter != 'a') || (letter != 'w' && buffer.count == 0))
        return -1;
    if (buffer.count > 0)
        return tileFiles.open(&buffer, qint64(buffer.index()), false);
    // The caller's empty buffer isn't used or changed. mfstile_map() gives access to the new one.
    auto own = std::make_unique<TBufferedPointer<unsigned char>>();
    own->allocate(0x8001, -1);
    const qint64 file = tileFiles.open(own.get(), 0, true);
    // The table owns the buffer only once it has a number. Otherwise, it is freed on return.
    if (file >= 0)
        own.release();
    return file;
}

qint64 mfstile_read(long file, void *to, qint64 n) { return tileFiles.read(file, to, n); }
qint64 mfstile_write(long file, const void *from, qint64 n) { return tileFiles.write(file, from, n); }
qint64 mfstile_lseek(long file, qint64 offset, int whence) { return tileFiles.seek(file, offset, whence); }
int mfstile_close(long file) { return tileFiles.close(file); }
int mfstile_destroy(long file, bool freeBuffer) { return tileFiles.destroy(file, freeBuffer); }
qint64 mfstile_size(long file) { return tileFiles.size(file); }
qint64 mfstile_tell(long file) { return tileFiles.tell(file); }

int mfstile_map(long file, TBufferedPointer<unsigned char> **buffer)
{
    TileFile *open = tileFiles.at(file);
    if (!open)
        return -1;
    *buffer = open->buffer;
    return 0;
}

int mfstile_unmap(long) { return 0; }
bool mfstile_readWordB(long file, unsigned short &word) { return tileFiles.readBigEndianWord(file, word); }
TIFF *TIFFTileMemOpen(int file, const char *name, const char *mode) { return openTiffOverNumber<tileFiles>(file, name, mode); }
