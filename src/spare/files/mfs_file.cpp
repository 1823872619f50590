#include "spare/files/mfs_file.h"

#include "spare/files/MemoryFile.h"

#include <QDebug>

#include <array>
#include <mutex>
#include <optional>

namespace {

enum class FileState { Free, Open, Closed };

/// The numbered files of a kind. Only taking and giving back numbers needs the lock.
template<typename File>
class FileTable
{
public:
    template<typename... Arguments>
    qint64 open(Arguments &&...arguments)
    {
        const std::lock_guard lock(m_lock);
        for (size_t i = 0; i < m_slots.size(); ++i) {
            if (m_slots[i].state == FileState::Free) {
                m_slots[i].file.emplace(std::forward<Arguments>(arguments)...);
                m_slots[i].state = FileState::Open;
                return qint64(i);
            }
        }
        return -1;
    }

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
        if (at(file) || !at(file, true)) {
            qDebug("Mfs bad destroy");
            return -1;
        }
        m_slots[file].file->end(freeBuffer);
        m_slots[file].file.reset();
        m_slots[file].state = FileState::Free;
        return 0;
    }

private:
    struct Slot
    {
        FileState state = FileState::Free;
        std::optional<File> file;
    };
    std::mutex m_lock;
    std::array<Slot, 60> m_slots;
};

struct NumberedMemoryFile
{
    NumberedMemoryFile(char *block, qint64 size, qint64 length, bool writable)
        : given(block), memory(block ? std::make_unique<MemoryFile>(block, size, length) : std::make_unique<MemoryFile>())
    {
        memory->open((writable ? QIODevice::ReadWrite : QIODevice::ReadOnly) | QIODevice::Unbuffered);
    }

    /// What the file has made stays with whoever mapped it, unless it is to be freed.
    void end(bool freeBuffer)
    {
        const char *last = memory->takeData();
        if (!freeBuffer)
            return;
        delete[] last;
        if (given != last)
            delete[] given;
    }

    char *given;
    std::unique_ptr<MemoryFile> memory;
};

struct NumberedTileFile
{
    void end(bool freeBuffer)
    {
        if (freeBuffer || own)
            delete buffer;
    }
    /// The place in the buffer, which stops at the last element.
    qint64 position() const { return qint64(buffer->remaining > 0 ? buffer->index() : buffer->count); }

    TBufferedPointer<unsigned char> *buffer;
    qint64 origin;
    bool own;
};

FileTable<NumberedMemoryFile> memoryFiles;
FileTable<NumberedTileFile> tileFiles;

template<auto Read>
bool readBigEndianWord(long file, unsigned short &word)
{
    unsigned char bytes[2] = {};
    const bool read = Read(file, bytes, 2) == 2;
    word = static_cast<unsigned short>(bytes[0] << 8 | bytes[1]);
    return read;
}

long numberOf(thandle_t handle) { return long(reinterpret_cast<qintptr>(handle)); }

/// A libtiff handle whose client is a file's number.
template<auto Read, auto Write, auto Seek, auto Close, auto Size>
TIFF *openTiffOverNumber(int file, const char *name, const char *mode)
{
    TIFF *tiff = TIFFClientOpen(
        name, mode, reinterpret_cast<thandle_t>(qintptr(file)),
        [](thandle_t handle, void *to, tmsize_t n) -> tmsize_t { return Read(numberOf(handle), to, n); },
        [](thandle_t handle, void *from, tmsize_t n) -> tmsize_t { return Write(numberOf(handle), from, n); },
        [](thandle_t handle, toff_t offset, int whence) -> toff_t { return toff_t(Seek(numberOf(handle), qint64(offset), whence)); },
        [](thandle_t handle) { return Close(numberOf(handle)); },
        [](thandle_t handle) -> toff_t { return toff_t(Size(numberOf(handle))); }, nullptr, nullptr);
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
    return memoryFiles.open(static_cast<char *>(block), size, letter == 'a' ? 0 : length, letter != 'r');
}

qint64 mfs_read(long file, void *to, qint64 n)
{
    NumberedMemoryFile *open = memoryFiles.at(file);
    if (!open || n < 0)
        return -1;
    MemoryFile &memory = *open->memory;
    return n > memory.size() - memory.pos() ? 0 : memory.read(static_cast<char *>(to), n);
}

qint64 mfs_write(long file, const void *from, qint64 n)
{
    NumberedMemoryFile *open = memoryFiles.at(file);
    return open && open->memory->isWritable() ? open->memory->write(static_cast<const char *>(from), n) : -1;
}

qint64 mfs_lseek(long file, qint64 offset, int whence)
{
    NumberedMemoryFile *open = memoryFiles.at(file);
    if (!open)
        return -1;
    if (whence < SEEK_SET || whence > SEEK_END)
        return 0;
    MemoryFile &memory = *open->memory;
    const qint64 target = whence == SEEK_SET ? offset : whence == SEEK_CUR ? memory.pos() + offset : memory.size() + offset;
    return memory.seek(target) ? target : -1;
}

int mfs_close(long file) { return memoryFiles.close(file); }
int mfs_destroy(long file, bool freeBuffer) { return memoryFiles.destroy(file, freeBuffer); }

qint64 mfs_size(long file)
{
    NumberedMemoryFile *taken = memoryFiles.at(file, true);
    return taken ? taken->memory->size() : -1;
}

qint64 mfs_tell(long file)
{
    NumberedMemoryFile *open = memoryFiles.at(file);
    return open ? open->memory->pos() : -1;
}

int mfs_map(long file, char **block, unsigned long *length)
{
    NumberedMemoryFile *open = memoryFiles.at(file);
    if (!open)
        return -1;
    *block = open->memory->data();
    *length = static_cast<unsigned long>(open->memory->size());
    return 0;
}

int mfs_unmap(long) { return 0; }
bool mfs_readWordB(long file, unsigned short &word) { return readBigEndianWord<mfs_read>(file, word); }

TIFF *TIFFMemOpen(int file, const char *name, const char *mode)
{
    return openTiffOverNumber<mfs_read, mfs_write, mfs_lseek, mfs_close, mfs_size>(file, name, mode);
}

qint64 mfstile_open(TBufferedPointer<unsigned char> &buffer, const char *mode)
{
    const char letter = mode ? *mode : 0;
    if ((letter != 'r' && letter != 'w' && letter != 'a') || (letter != 'w' && buffer.count == 0))
        return -1;
    if (buffer.count > 0)
        return tileFiles.open(NumberedTileFile{&buffer, qint64(buffer.index()), false});
    auto own = std::make_unique<TBufferedPointer<unsigned char>>();
    own->allocate(0x8001, -1);
    const qint64 file = tileFiles.open(NumberedTileFile{own.get(), 0, true});
    if (file >= 0)
        own.release();
    return file;
}

/// The place moves by n if there are as many bytes from here on, which `work` then gets to see.
template<typename Work>
static qint64 passTileBytes(long file, qint64 n, Work work)
{
    NumberedTileFile *open = tileFiles.at(file);
    if (!open || n < 0)
        return -1;
    const qint64 position = open->position();
    if (n > qint64(open->buffer->count) - position)
        return 0;
    work(*open->buffer);
    open->buffer->seek(quint64(position + n));
    return n;
}

qint64 mfstile_read(long file, void *to, qint64 n)
{
    return passTileBytes(file, n, [&](auto &buffer) { buffer.copyTo(static_cast<unsigned char *>(to), quint64(n)); });
}

qint64 mfstile_write(long file, const void *from, qint64 n)
{
    return passTileBytes(file, n, [&](auto &buffer) {
        const auto *bytes = static_cast<const unsigned char *>(from);
        for (qint64 left = n; left > 0;) {
            const int length = int(std::min<qint64>(left, buffer.remaining));
            std::copy_n(bytes, length, buffer.current());
            bytes += length;
            left -= length;
            buffer += length;
        }
    });
}

qint64 mfstile_lseek(long file, qint64 offset, int whence)
{
    NumberedTileFile *open = tileFiles.at(file);
    if (!open)
        return -1;
    if (whence < SEEK_SET || whence > SEEK_END)
        return 0;
    const qint64 from = whence == SEEK_SET ? open->origin : whence == SEEK_CUR ? open->position() : qint64(open->buffer->count);
    if (from + offset < 0 || (whence == SEEK_SET && offset < 0))
        return -1;
    open->buffer->seek(quint64(from + offset));
    return open->position() - open->origin;
}

int mfstile_close(long file) { return tileFiles.close(file); }
int mfstile_destroy(long file, bool freeBuffer) { return tileFiles.destroy(file, freeBuffer); }

qint64 mfstile_size(long file)
{
    NumberedTileFile *taken = tileFiles.at(file, true);
    return taken ? qint64(taken->buffer->count) : -1;
}

qint64 mfstile_tell(long file)
{
    NumberedTileFile *open = tileFiles.at(file);
    return open ? open->position() - open->origin : -1;
}

int mfstile_map(long file, TBufferedPointer<unsigned char> **buffer)
{
    NumberedTileFile *open = tileFiles.at(file);
    if (!open)
        return -1;
    *buffer = open->buffer;
    return 0;
}

int mfstile_unmap(long) { return 0; }
bool mfstile_readWordB(long file, unsigned short &word) { return readBigEndianWord<mfstile_read>(file, word); }

TIFF *TIFFTileMemOpen(int file, const char *name, const char *mode)
{
    return openTiffOverNumber<mfstile_read, mfstile_write, mfstile_lseek, mfstile_close, mfstile_size>(file, name, mode);
}
