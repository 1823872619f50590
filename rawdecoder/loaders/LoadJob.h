#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"
#include "rawdecoder/source/ByteCursor.h"
#include "rawdecoder/source/Result.h"

#include <algorithm>
#include <functional>

namespace rawdecoder {

/// The data that a loader works with: the file, its identity, and the frame to fill.
///
/// A loader reads the pixel data of one coding. It may change `id` if the coding itself determines the
/// levels or the curve. Damaged data doesn't end the loading: the loader counts the place and continues, or
/// leaves the remaining frame 0 if the data ends.
struct LoadJob
{
    const ByteSource &source;
    Identity &id;
    RawFrame &frame;
    Work &work;
    int threads = 0; ///< 0: one per core

    /// The directory that describes the picture's strips or tiles. Null if there is none.
    const TiffDirectory *directory() const { return id.raw_ifd >= 0 && id.raw_ifd < int(id.ifds.size()) ? &id.ifds[std::size_t(id.raw_ifd)] : nullptr; }
    /// Returns the pixel data, up to the length that its directory states.
    Bytes data() const
    {
        const TiffDirectory *const image = directory();
        const bool one = image && image->offsets.size() == 1 && image->byte_counts.size() == 1 && image->offsets[0] == id.data_offset;
        return one && image->byte_counts[0] ? source.bytes(id.data_offset, image->byte_counts[0]) : source.bytes(id.data_offset);
    }
    /// Returns `length` bytes of the strip or tile with this number. Empty if it doesn't exist.
    Bytes piece(std::size_t number, std::uint64_t length) const
    {
        const TiffDirectory *const image = directory();
        return image && number < image->offsets.size() ? source.bytes(image->offsets[number], length) : Bytes();
    }
    ByteCursor cursorAt(std::uint64_t position) const
    {
        ByteCursor cursor(source, id.byte_order);
        cursor.seek(position);
        return cursor;
    }

    std::uint16_t *row(int row) const { return frame.samples.data() + std::size_t(row) * frame.width * frame.samplesPerPixel; }
    std::uint16_t *pixel(int row, int column) const { return this->row(row) + std::size_t(column) * frame.samplesPerPixel; }

    void damaged(int places = 1) const
    {
        for (int i = 0; i < places; ++i)
            work.dataError();
    }

    /// Reports that the data ends after `wholeRows` complete rows. Throws BadData if there are none.
    void endsAfter(int wholeRows) const
    {
        if (wholeRows <= 0)
            throw RawError(Result::BadData, "the file ends before the first row of its picture");
        work.dataError();
    }

    /// Reports that the data ends within a row, after complete ones. Clears this row.
    void endsWithin(int row) const
    {
        std::fill_n(this->row(row), std::size_t(frame.width) * frame.samplesPerPixel, std::uint16_t(0));
        endsAfter(row);
    }

    /// Applies the linearisation curve, if there is one.
    void linearise(std::uint16_t *samples, std::size_t count) const
    {
        if (id.tone_curve.empty())
            return;
        const std::uint16_t *const curve = id.tone_curve.data();
        for (std::size_t i = 0; i < count; ++i)
            samples[i] = curve[samples[i]];
    }

    /// Calls unpack(row, bytes) for each row of `rowBytes` bytes from data_offset on, up to the end of
    /// the file, on all cores. `rows`: their number.
    void eachStoredRow(int rows, std::size_t rowBytes, const std::function<void(int row, const std::uint8_t *bytes)> &unpack) const;
};

/// Returns the curve with all its entries, for loaders that change some of them.
std::vector<std::uint16_t> wholeCurve(const Identity &id);

inline std::uint16_t clipTo16(int value)
{
    return std::uint16_t(std::clamp(value, 0, 65535));
}

/// Copies 16-bit words from the given byte order.
void read_shorts(const std::uint8_t *bytes, ByteOrder order, std::uint16_t *target, std::size_t count);

}
