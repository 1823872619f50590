// DNG: strips or tiles at the offsets listed in the directory, uncompressed or as lossless JPEG.
#include "rawdecoder/frame/Bands.h"
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/loaders/LosslessJpeg.h"
#include "rawdecoder/loaders/PackedBits.h"

#include <atomic>

namespace rawdecoder {

namespace {

/// A strip or tile: its position in the frame, and its data.
struct Piece
{
    // Position and size are in pixels. A tile at the right or bottom edge keeps its full size and
    // can extend beyond the frame.
    int top = 0;
    int left = 0;
    int width = 0;
    int height = 0;
    Bytes bytes;
};

/// The number of samples per pixel in the file. For a mosaic, only the first one is used.
int storedSamples(const LoadJob &job)
{
    // At least 1, since the result is used as a divisor.
    return std::max(1, job.id.samples_per_pixel);
}

std::uint64_t rowBytes(const LoadJob &job, int width)
{
    // Rows are padded to whole bytes: 101 pixels of one 14-bit sample have 1414 bits and occupy
    // 177 bytes.
    return (std::uint64_t(width) * storedSamples(job) * job.id.bits_per_sample + 7) / 8;
}

/// Returns the number of rows in a strip: stated by the header of a JPEG, else computed from the length.
int stripHeight(const LoadJob &job, Bytes bytes, bool jpeg)
{
    const int width = job.id.raw_width;
    if (!jpeg)
        return int(std::min<std::uint64_t>(bytes.size() / std::max<std::uint64_t>(rowBytes(job, width), 1), job.id.raw_height));
    LosslessJpegHeader header;
    if (!ljpeg_start(bytes, header))
        return 0;
    // Only the total counts, because the lines of the JPEG can be shaped differently. 1000 lines
    // of 2000 columns with 2 components fill 1000 rows of 4000 samples.
    const std::uint64_t samples = std::uint64_t(header.jpeg_rows) * header.jpeg_columns * header.components;
    return int(std::min<std::uint64_t>(samples / (std::uint64_t(width) * storedSamples(job)), job.id.raw_height));
}

std::vector<Piece> findPieces(const LoadJob &job, bool jpeg)
{
    const Identity &id = job.id;
    // Without a list of offsets in the directory, the whole image is treated as one piece at the
    // start of the data.
    std::vector<std::uint64_t> offsets{id.data_offset};
    std::vector<std::uint64_t> lengths;
    if (const TiffDirectory *const image = job.directory(); image && !image->offsets.empty()) {
        offsets = image->offsets;
        lengths = image->byte_counts;
    }
    const bool lengthsKnown = lengths.size() == offsets.size();
    const auto bytesOf = [&](std::size_t index) {
        // The lengths are used only if there is one for each offset. A length of 0 counts as
        // unknown, and then no limit is set.
        return job.source.bytes(offsets[index], lengthsKnown && lengths[index] != 0 ? lengths[index] : UINT64_MAX);
    };

    std::vector<Piece> pieces;
    const bool tiled = id.tile_width > 0 && id.tile_length > 0 && id.tile_width < 0x10000 && id.tile_length < 0x10000;
    if (tiled) {
        // Rounded up, so that a partly used tile at the edge is counted: a width of 4000 needs 16
        // tiles of 256.
        const std::uint64_t across = (std::uint64_t(id.raw_width) + id.tile_width - 1) / id.tile_width;
        const std::uint64_t down = (std::uint64_t(id.raw_height) + id.tile_length - 1) / id.tile_length;
        // If the directory lists too few offsets, the tiles present are decoded and the frame is
        // marked as damaged.
        const std::uint64_t count = std::min<std::uint64_t>(across * down, offsets.size());
        if (count < across * down)
            job.damaged();
        // Limits the number of tiles. Otherwise a tiny file whose tiles share their data could occupy all cores.
        if (count > 64 + job.source.size() / 64)
            throw RawError(Result::BadData, "more tiles than the file can hold");
        for (std::uint64_t index = 0; index < count; ++index) {
            // Tiles are listed from left to right, then downwards. With 16 across, index 17 is the
            // second tile of the second row.
            pieces.push_back({int(index / across * id.tile_length), int(index % across * id.tile_width), id.tile_width,
                              id.tile_length, bytesOf(index)});
        }
        return pieces;
    }
    int top = 0;
    for (std::size_t index = 0; index < offsets.size() && top < id.raw_height; ++index) {
        const Bytes bytes = bytesOf(index);
        const bool last = index + 1 == offsets.size();
        // The last strip gets all remaining rows. The others need their height from the data,
        // since it determines where the next strip starts.
        const int height = last ? id.raw_height - top : stripHeight(job, bytes, jpeg);
        // Without the height of this strip, the position of the following ones is unknown, so the
        // list ends here.
        if (height <= 0)
            break;
        pieces.push_back({top, 0, id.raw_width, std::min(height, id.raw_height - top), bytes});
        top += height;
    }
    return pieces;
}

/// Copies `count` pixels of the file, each with `stored` samples, to a frame row. Ignores pixels beyond the frame.
void adobe_copy_pixel(const LoadJob &job, int row, int column, const std::uint16_t *samples, int count, int stored)
{
    const RawFrame &frame = job.frame;
    if (row >= frame.height || column >= frame.width)
        return;
    count = std::min(count, frame.width - column);
    std::uint16_t *const target = job.pixel(row, column);
    if (stored == frame.samplesPerPixel) {
        std::copy_n(samples, std::size_t(count) * stored, target);
    } else {
        // Pixel by pixel, the first samples are kept and the surplus ones skipped. If the file has
        // fewer than the frame, the rest of the pixel remains untouched.
        const int kept = std::min(stored, frame.samplesPerPixel);
        for (int i = 0; i < count; ++i)
            std::copy_n(samples + std::size_t(i) * stored, kept, target + std::size_t(i) * frame.samplesPerPixel);
    }
    // Works on the samples in the frame, after the copy, so the decoder's own line is not changed.
    job.linearise(target, std::size_t(count) * frame.samplesPerPixel);
}

/// Decodes the pieces on all cores. `decode` returns the number of complete rows.
template <typename Decode>
void eachPiece(const LoadJob &job, const std::vector<Piece> &pieces, Decode decode)
{
    // Pieces finish on different threads, so the count and the flag have to be atomic.
    std::atomic<int> rows = 0;
    std::atomic<bool> complete = true;
    // With bands of one, each call gets a single piece, and `first` is its index.
    inBands(int(pieces.size()), 1, [&](int first, int) {
        job.work.poll();
        const Piece &piece = pieces[first];
        const int found = decode(piece);
        rows += found;
        // Rows below the frame are not demanded, otherwise a tile that extends beyond the bottom
        // edge would count as incomplete.
        if (found < std::min(piece.height, job.frame.height - piece.top))
            complete = false;
    }, job.threads);
    // The second condition covers an empty list of pieces, for which `complete` remains true.
    if (!complete || rows == 0)
        job.endsAfter(rows);
}

}

void packed_dng_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    const int stored = storedSamples(job);
    const Packing packing{id.bits_per_sample};
    eachPiece(job, findPieces(job, false), [&](const Piece &piece) {
        const std::uint64_t length = rowBytes(job, piece.width);
        const int samples = piece.width * stored;
        std::vector<std::uint16_t> line(samples);
        int row = 0;
        // A row is read only if all its bytes are present. The result is thus the number of whole
        // rows, as `eachPiece` expects.
        for (; row < piece.height && piece.top + row < job.frame.height && (row + 1) * length <= piece.bytes.size(); ++row) {
            job.work.pollAtRow(row);
            const std::uint8_t *const bytes = piece.bytes.data() + row * length;
            if (packing.bits == 16)
                read_shorts(bytes, id.byte_order, line.data(), samples);
            else
                unpackBits(piece.bytes, row * length * 8, packing, line.data(), samples);
            adobe_copy_pixel(job, piece.top + row, piece.left, line.data(), piece.width, stored);
        }
        return row;
    });
}

void lossless_dng_load_raw(LoadJob &job)
{
    const int stored = storedSamples(job);
    // 0x01010000 is version 1.1.0.0. Files that state an earlier version are announced to the JPEG
    // decoder.
    const bool firstVersion = job.id.dng_version != 0 && job.id.dng_version < 0x01010000;
    eachPiece(job, findPieces(job, true), [&](const Piece &piece) {
        LosslessJpeg jpeg;
        if (!jpeg.ljpeg_start(piece.bytes, firstVersion))
            return 0;
        // The lines of the stream can have another length than those of the tile. The samples simply continue.
        const int pixels = jpeg.lineLength() / stored;
        // A line longer than the whole piece is refused, as is one without a single complete
        // pixel.
        if (pixels == 0 || std::uint64_t(pixels) > std::uint64_t(piece.width) * piece.height)
            return 0;
        int row = 0, column = 0;
        for (int line = 0; line < jpeg.header().jpeg_rows && row < piece.height && piece.top + row < job.frame.height; ++line) {
            job.work.pollAtRow(line);
            const std::uint16_t *samples = jpeg.ljpeg_row(line);
            if (jpeg.ended())
                break;
            // Distributes one line over the rows of the tile. With a tile width of 256, a line of
            // 512 pixels fills two rows, while lines of 128 fill half a row each.
            for (int rest = pixels; rest > 0 && row < piece.height;) {
                const int count = std::min(rest, piece.width - column);
                adobe_copy_pixel(job, piece.top + row, piece.left + column, samples, count, stored);
                samples += std::size_t(count) * stored;
                rest -= count;
                column += count;
                if (column == piece.width) {
                    column = 0;
                    ++row;
                }
            }
        }
        // Errors are reported even if the stream ended early. A partly filled last row is not
        // included in the result.
        job.damaged(jpeg.errors());
        return row;
    });
}

}
