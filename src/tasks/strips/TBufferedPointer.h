#pragma once

#include "core/image/BImagePool.h"
#include "tasks/strips/StripBudget.h"

#include <tiffio.h>

#include <algorithm>
#include <memory>
#include <new>
#include <vector>

/// One piece of a large buffer. Its memory is from the image pool.
template<typename T>
struct TBufferedStrip
{
    TBufferedStrip(quint64 start, quint64 length)
        : data(reinterpret_cast<T *>(BImagePool::instance()->allocate_p(length * sizeof(T)))), length(length), start(start)
    {
        if (!data)
            throw std::bad_alloc();
    }
    ~TBufferedStrip() { BImagePool::instance()->free_p(reinterpret_cast<char *>(data)); }
    TBufferedStrip(const TBufferedStrip &) = delete;
    TBufferedStrip &operator=(const TBufferedStrip &) = delete;

    T *const data;
    const quint64 length;
    const quint64 start; ///< the index of the strip's first element in the whole buffer
};

/// A large buffer, such as the bytes or the samples of a raw file, with a current position. Its memory consists of
/// strips from the image pool, and counts against the budget of pipeline tiles. Copies share the strips, but have their
/// own positions; the last copy frees the strips. Fill a buffer before you copy it.
///
///     for (buffer.seek(0); buffer.remaining > 0; buffer += buffer.remaining)
///         work(buffer.current(), buffer.remaining);
template<typename T>
class TBufferedPointer
{
public:
    using Strip = TBufferedStrip<T>;

    TBufferedPointer() = default;
    TBufferedPointer(const TBufferedPointer &other) { share(other); }
    /// Does nothing if `other` is empty.
    TBufferedPointer &operator=(const TBufferedPointer &other)
    {
        if (this != &other && other.m_strips)
            share(other);
        return *this;
    }

    /// Replaces the content by `count` uninitialised elements. If `span`, the length of a row, is positive, no row is
    /// split between two strips. Does nothing while other copies share the strips. Throws std::bad_alloc.
    void allocate(quint64 count, int span);
    /// Releases the strips.
    void dealloc();

    /// Changes the position. Outside the buffer, it becomes the last element, and `remaining` is 0.
    void seek(quint64 index);
    TBufferedPointer &operator+=(int n);

    const Strip *stripAt(quint64 index) const;
    T *current() const { return strip ? strip->data + offset : nullptr; }
    quint64 index() const { return stripStart + offset; }

    /// Copies up to `n` elements, from the current position on, and returns `target`.
    T *copyTo(T *target, quint64 n) const;

    quint64 count = 0;
    quint64 stripLength = 0;
    const Strip *strip = nullptr;
    quint64 offset = 0;     ///< of the position, in its strip
    quint64 stripStart = 0;
    int remaining = 0;      ///< elements from the position to the end of the strip
    int span = -1;

private:
    struct Strips
    {
        explicit Strips(int places) : budget(places) {}
        StripBudget budget;
        std::vector<std::unique_ptr<Strip>> all;
    };

    // Larger buffers are only requested because of damaged files.
    static constexpr quint64 mostBytes = quint64(8) << 30;

    void share(const TBufferedPointer &other);
    /// Calls work(data, length) for each contiguous part of the next `n` elements, until it returns false.
    template<typename Work> void forPieces(quint64 n, Work work) const;

    std::shared_ptr<Strips> m_strips;

public:
    // --- Neither program uses what follows

    void deref() { dealloc(); }
    void doDealloc() { dealloc(); }
    void seekSpan(quint64 n) { seek(n * quint64(span)); }
    TBufferedPointer &operator++() { return *this += 1; }
    TBufferedPointer *increment(int n) { return &(*this += n); }
    /// Reads bytes from a libtiff handle's current position, and returns their number. The buffer's position stays.
    quint64 read(TIFF *handle, quint64 bytes, const volatile bool *cancel = nullptr) requires(sizeof(T) == 1);
};

template<typename T>
void TBufferedPointer<T>::allocate(quint64 newCount, int newSpan)
{
    if (m_strips.use_count() > 1)
        return;
    dealloc();
    span = newSpan;
    if (newCount == 0)
        return;
    if (newCount > mostBytes / sizeof(T))
        throw std::bad_alloc();
    const quint64 perBlock = BImagePool::instance()->blockSize() / sizeof(T);
    const quint64 length = span > 0 ? span * std::max<quint64>(perBlock / span, 1) : perBlock;
    // A last strip that is less than half full doesn't count against the budget.
    auto strips = std::make_shared<Strips>(int(newCount / length + (newCount % length >= length / 2 ? 1 : 0)));
    for (quint64 start = 0; start < newCount; start += length)
        strips->all.push_back(std::make_unique<Strip>(start, std::min(length, newCount - start)));
    m_strips = std::move(strips);
    count = newCount;
    stripLength = length;
    seek(0);
}

template<typename T>
void TBufferedPointer<T>::dealloc()
{
    m_strips.reset();
    strip = nullptr;
    count = stripLength = offset = stripStart = 0;
    remaining = 0;
}

template<typename T>
void TBufferedPointer<T>::share(const TBufferedPointer &other)
{
    m_strips = other.m_strips;
    count = other.count;
    stripLength = other.stripLength;
    span = other.span;
    seek(0);
}

template<typename T>
const TBufferedStrip<T> *TBufferedPointer<T>::stripAt(quint64 index) const
{
    return index < count ? m_strips->all[index / stripLength].get() : nullptr;
}

template<typename T>
void TBufferedPointer<T>::seek(quint64 index)
{
    if (count == 0)
        return;
    const quint64 target = std::min(index, count - 1);
    strip = stripAt(target);
    stripStart = strip->start;
    offset = target - stripStart;
    remaining = index < count ? int(strip->length - offset) : 0;
}

template<typename T>
TBufferedPointer<T> &TBufferedPointer<T>::operator+=(int n)
{
    if (n < remaining && n >= -qint64(offset)) {
        offset += n;
        remaining -= n;
    } else {
        const qint64 target = qint64(index()) + n;
        seek(target < 0 ? count : quint64(target));
    }
    return *this;
}

template<typename T>
template<typename Work>
void TBufferedPointer<T>::forPieces(quint64 n, Work work) const
{
    quint64 at = remaining > 0 ? index() : count;
    for (const quint64 end = at + std::min(n, count - at); at < end;) {
        const Strip *piece = stripAt(at);
        const quint64 length = std::min(end, piece->start + piece->length) - at;
        if (!work(piece->data + (at - piece->start), length))
            return;
        at += length;
    }
}

template<typename T>
quint64 TBufferedPointer<T>::read(TIFF *handle, quint64 bytes, const volatile bool *cancel) requires(sizeof(T) == 1)
{
    quint64 sum = 0;
    if (!handle)
        return sum;
    const TIFFReadWriteProc readStream = TIFFGetReadProc(handle);
    forPieces(bytes, [&](T *data, quint64 length) {
        // A stream may return less than requested, so repeat until the piece is full.
        for (quint64 filled = 0; filled < length;) {
            const tmsize_t got = readStream(TIFFClientdata(handle), data + filled, tmsize_t(length - filled));
            if (got <= 0)
                return false;
            filled += quint64(got);
            sum += quint64(got);
        }
        return !(cancel && *cancel);
    });
    return sum;
}

template<typename T>
T *TBufferedPointer<T>::copyTo(T *target, quint64 n) const
{
    if (!target)
        return nullptr;
    T *to = target;
    forPieces(n, [&](const T *data, quint64 length) {
        to = std::copy_n(data, length, to);
        return true;
    });
    return target;
}
