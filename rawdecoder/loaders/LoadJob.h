#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/frame/RawFrame.h"
#include "rawdecoder/source/ByteCursor.h"
#include "rawdecoder/source/Result.h"

#include <algorithm>
#include <functional>

namespace rawdecoder {

/// What a loader works with: the file, what identification found in it, and the frame to fill.
///
/// A loader reads the pixel data of one coding. It may refine `id` where the coding itself settles levels or curve.
/// Damaged data never ends it: it counts the place and goes on, or leaves the rest of the frame 0 where the data ends.
struct LoadJob
{
    const ByteSource &source;
    Identity &id;
    RawFrame &frame;
    Work &work;
    int threads = 0; ///< 0: one for each core

    /// What the file says about the picture's strips or tiles; nullptr where it has no directory.
    const TiffDirectory *directory() const { return id.raw_ifd >= 0 && id.raw_ifd < int(id.ifds.size()) ? &id.ifds[std::size_t(id.raw_ifd)] : nullptr; }
    /// The pixel data, as far as the directory that it belongs to says it goes.
    Bytes data() const
    {
        const TiffDirectory *const image = directory();
        const bool one = image && image->offsets.size() == 1 && image->byte_counts.size() == 1 && image->offsets[0] == id.data_offset;
        return one && image->byte_counts[0] ? source.bytes(id.data_offset, image->byte_counts[0]) : source.bytes(id.data_offset);
    }
    /// `length` bytes of the strip or tile with that number; none where there is no such.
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

    /// The data ends after so many whole rows. Without any row there is no picture: throws BadData.
    void endsAfter(int wholeRows) const
    {
        if (wholeRows <= 0)
            throw RawError(Result::BadData, "the file ends before the first row of its picture");
        work.dataError();
    }

    /// The data ended within a row, all rows before it being whole.
    void endsWithin(int row) const
    {
        std::fill_n(this->row(row), std::size_t(frame.width) * frame.samplesPerPixel, std::uint16_t(0));
        endsAfter(row);
    }

    /// Replaces raw values by those of the linearisation curve, where there is one.
    void linearise(std::uint16_t *samples, std::size_t count) const
    {
        if (id.tone_curve.empty())
            return;
        const std::uint16_t *const curve = id.tone_curve.data();
        for (std::size_t i = 0; i < count; ++i)
            samples[i] = curve[samples[i]];
    }

    /// Calls unpack(row, bytes) for `rows` rows of `rowBytes` bytes from data_offset on, on all cores, as far as the file goes.
    void eachStoredRow(int rows, std::size_t rowBytes, const std::function<void(int row, const std::uint8_t *bytes)> &unpack) const;
};

/// The curve with all its entries, for loaders that change some of them.
std::vector<std::uint16_t> wholeCurve(const Identity &id);

inline std::uint16_t clipTo16(int value)
{
    return std::uint16_t(std::clamp(value, 0, 65535));
}

/// Copies words of 16 bits in the given order.
void read_shorts(const std::uint8_t *bytes, ByteOrder order, std::uint16_t *target, std::size_t count);

}
