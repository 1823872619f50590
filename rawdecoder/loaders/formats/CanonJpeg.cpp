// Lossless JPEG over the whole frame, used by many makers. Canon divides the frame into vertical slices that follow
// each other in the stream, and stores small raw files as luma and subsampled colour.
#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/loaders/LosslessJpeg.h"

#include <charconv>

namespace rawdecoder {

namespace {

/// Maps the samples of a stream to the frame: slice after slice, each row by row.
class Slices
{
public:
    // The first value counts the full slices, which are followed by one slice of the last width.
    // at() divides by the widths and by the product with the row count, so these must be positive.
    Slices(std::array<int, 3> widths, int jpegRows) : m_full(widths[0]), m_width(widths[1]), m_lastWidth(widths[2]), m_rows(jpegRows)
    {
        if (m_full < 0 || m_width <= 0 || m_lastWidth <= 0 || m_rows <= 0)
            throw RawError(Result::BadData, "the frame has slices without a width");
    }

    struct Run
    {
        std::int64_t row;
        std::int64_t column;
        std::int64_t length; ///< number of samples up to the end of the slice's row
    };
    // For widths {2, 1000, 500} and 100 rows, sample 201234 is number 1234 of the last slice: row
    // 2, column 2234, with 266 samples left in that row. Samples beyond the end stay in the last
    // slice, with growing row numbers.
    Run at(std::int64_t sample) const
    {
        const std::int64_t sliceSamples = m_width * m_rows;
        const std::int64_t slice = std::min(sample / sliceSamples, m_full);
        const std::int64_t width = slice < m_full ? m_width : m_lastWidth;
        const std::int64_t inSlice = sample - slice * sliceSamples;
        const std::int64_t column = inSlice % width;
        return {inSlice / width, column + slice * m_width, width - column};
    }

private:
    std::int64_t m_full;
    std::int64_t m_width;
    std::int64_t m_lastWidth;
    std::int64_t m_rows;
};

}

void lossless_jpeg_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    LosslessJpeg jpeg;
    if (!jpeg.ljpeg_start(job.data()))
        throw RawError(Result::BadData, "the pixel data isn't lossless JPEG");
    const std::int64_t lineLength = jpeg.lineLength();
    const int lines = jpeg.header().jpeg_rows;
    const std::int64_t frameSize = std::int64_t(id.raw_width) * id.raw_height;
    std::uint16_t *const frame = job.frame.samples.data();
    // Clips the run to the frame at both ends, then linearises just what was copied. At position
    // -2 with 10 samples, the first two are dropped and eight go to the start of the frame.
    const auto store = [&](std::int64_t position, const std::uint16_t *samples, std::int64_t count) {
        const std::int64_t first = std::max<std::int64_t>(position, 0);
        const std::int64_t end = std::min(position + count, frameSize);
        if (first >= end)
            return;
        std::copy_n(samples + (first - position), end - first, frame + first);
        job.linearise(frame + first, end - first);
    };

    const bool sliced = id.slice_widths[0] != 0;
    // Unsliced data gets widths that merely pass the constructor's check, as at() isn't called
    // then.
    const Slices slices(sliced ? id.slice_widths : std::array<int, 3>{0, 1, 1}, lines);
    // The data of one frame size starts two samples early.
    const int early = sliced && id.raw_width == 3984 ? 2 : 0;
    std::int64_t position = 0;
    for (int line = 0; line < lines; ++line) {
        job.work.pollAtRow(line);
        const std::uint16_t *const samples = jpeg.ljpeg_row(line);
        if (jpeg.ended()) {
            job.endsAfter(line);
            break;
        }
        if (sliced) {
            // A JPEG line needn't match the width of a slice, so it is stored in pieces that end
            // where the slice's row or the line ends.
            for (std::int64_t done = 0; done < lineLength;) {
                const Slices::Run run = slices.at(line * lineLength + done);
                const std::int64_t count = std::min(run.length, lineLength - done);
                store(run.row * id.raw_width + run.column - early, samples + done, count);
                done += count;
            }
            continue;
        }
        if (id.loader_flags & 1) {
            // Two fields: even lines fill the frame from the top down, odd ones from the bottom up.
            const std::int64_t row = line & 1 ? id.height - 1 - line / 2 : line / 2;
            position = row * id.raw_width + position % id.raw_width;
        }
        store(position, samples, lineLength);
        position += lineLength;
        // With two fields, an odd line can reach the end of the frame long before the frame is
        // full, so this stop is only for data stored in order.
        if (position >= frameSize && !(id.loader_flags & 1))
            break;
    }
    if (!jpeg.ended())
        job.damaged(jpeg.errors());
}

namespace {

/// Converts "Firmware Version 1.0.7" to 1000007.
int firmwareVersion(const std::string &text)
{
    const char *next = text.data();
    const char *const end = next + text.size();
    // Text without digits fails in from_chars below and yields 0. Missing parts count as 0, so
    // "1.0" gives 1000000.
    while (next != end && (*next < '0' || *next > '9'))
        ++next;
    int version = 0;
    for (const int weight : {1000000, 1000, 1}) {
        int part = 0;
        const auto [behind, error] = std::from_chars(next, end, part);
        if (error != std::errc())
            break;
        // The limit of 999 keeps a part from spilling into the next higher one, so versions
        // compare in the right order.
        version += std::clamp(part, 0, 999) * weight;
        if (behind == end || *behind != '.')
            break;
        next = behind + 1;
    }
    return version;
}

/// Interpolates the missing colour differences, first vertically, then horizontally.
void interpolateChroma(const LoadJob &job, bool everyOtherRow)
{
    const RawFrame &frame = job.frame;
    // Colour differences are signed values held in unsigned cells. Without the casts, -3 and 4
    // would be averaged as 65533 and 4 and give 32769 instead of 1.
    const auto mean = [](std::uint16_t a, std::uint16_t b) { return std::uint16_t((std::int16_t(a) + std::int16_t(b) + 1) >> 1); };
    for (int row = 0; row < frame.height; ++row) {
        if (everyOtherRow && row % 2 == 1) {
            for (int column = 0; column < frame.width; column += 2) {
                for (int c = 1; c < 3; ++c) {
                    const std::uint16_t above = job.pixel(row - 1, column)[c];
                    job.pixel(row, column)[c] = row + 1 == frame.height ? above : mean(above, job.pixel(row + 1, column)[c]);
                }
            }
        }
        // Needs the even columns of this row to be complete, which is why the vertical step comes
        // first. A last column without a right neighbour copies the left one.
        for (int column = 1; column < frame.width; column += 2) {
            for (int c = 1; c < 3; ++c) {
                const std::uint16_t left = job.pixel(row, column - 1)[c];
                job.pixel(row, column)[c] = column + 1 == frame.width ? left : mean(left, job.pixel(row, column + 1)[c]);
            }
        }
    }
}

void convertToRgb(const LoadJob &job, int hue)
{
    const Identity &id = job.id;
    const std::uint32_t camera = id.unique_id;
    const bool scaled = camera == 0x80000218 || camera == 0x80000250 || camera == 0x80000261 || camera == 0x80000281
                        || camera == 0x80000287;
    for (int row = 0; row < job.frame.height; ++row) {
        std::uint16_t *pixel = job.row(row);
        for (int column = 0; column < job.frame.width; ++column, pixel += job.frame.samplesPerPixel) {
            int luma = pixel[0];
            int blue = std::int16_t(pixel[1]);
            int red = std::int16_t(pixel[2]);
            std::array<int, 3> rgb;
            if (scaled) {
                blue = std::int16_t(blue * 4 + hue);
                red = std::int16_t(red * 4 + hue);
                rgb = {luma + ((50 * blue + 22929 * red) >> 14), luma + ((-5640 * blue - 11751 * red) >> 14),
                       luma + ((29040 * blue - 101 * red) >> 14)};
            } else {
                if (camera < 0x80000218)
                    luma = std::int16_t(luma - 512);
                // The weights for green are in units of 1/4096. A luma of 1000 with blue 100 and
                // red 200 gives 1200, 881 and 1100.
                rgb = {luma + red, luma + ((-778 * blue - red * 2048) >> 12), luma + blue};
            }
            // A multiplier of 1024 leaves the value unchanged. The product is formed in 64 bits
            // and limited before it returns to a 16-bit cell.
            for (int c = 0; c < 3; ++c)
                pixel[c] = std::uint16_t(std::clamp<std::int64_t>(std::int64_t(rgb[c]) * id.sraw_multipliers[c] >> 10, 0, 65535));
        }
    }
}

}

void canon_sraw_load_raw(LoadJob &job)
{
    const Identity &id = job.id;
    LosslessJpeg jpeg;
    if (!jpeg.ljpeg_start(job.data()) || jpeg.header().components < 4)
        throw RawError(Result::BadData, "the pixel data isn't lossless JPEG of luma and colour");
    jpeg.halveColumns();
    const int components = jpeg.header().components;
    const int lumas = components - 2;
    const int lineLength = jpeg.lineLength();
    if (lineLength == 0)
        throw RawError(Result::BadData, "the pixel data has no columns");

    int line = 0;
    int sample = 0;
    const std::uint16_t *samples = nullptr;
    // A group of 4 samples holds two lumas of one row, a group of 6 holds four lumas of two rows;
    // the two colour differences come last.
    const int rowStep = components / 2 - 1;
    int end = 0;
    for (int slice = 0; slice <= id.slice_widths[0] && end < id.raw_width && !jpeg.ended(); ++slice) {
        const int begin = end;
        // A group covers two columns, hence the factor. The last slice, or data without slices,
        // ends at the frame width rounded down to an even number, because columns advance in
        // pairs.
        end += id.slice_widths[1] * 2 / components;
        if (id.slice_widths[0] == 0 || end > id.raw_width - 1)
            end = id.raw_width & ~1;
        if (end <= begin)
            break;
        for (int row = 0; row < id.height && !jpeg.ended(); row += rowStep) {
            for (int column = begin; column < end; column += 2, sample = (sample + components) % lineLength) {
                if (sample == 0) {
                    job.work.pollAtRow(line);
                    samples = jpeg.ljpeg_row(line++);
                    if (jpeg.ended()) {
                        job.endsAfter(line - 1);
                        // Leaves only the column loop; the checks of jpeg.ended() stop the loops
                        // over rows and slices.
                        break;
                    }
                }
                // The loop's increment still advances sample, so the position stays in step with
                // the stream.
                if (column >= id.width)
                    continue;
                const std::uint16_t *const group = samples + sample;
                for (int c = 0; c < lumas; ++c) {
                    if (row + c / 2 < id.height && column + c % 2 < id.width)
                        job.pixel(row + c / 2, column + c % 2)[0] = group[c];
                }
                // 16384 means no colour difference. 16380 becomes -4, which is stored as 65532 and
                // read back as signed later.
                job.pixel(row, column)[1] = std::uint16_t(group[lumas] - 16384);
                job.pixel(row, column)[2] = std::uint16_t(group[lumas + 1] - 16384);
            }
        }
    }

    // Must run before convertToRgb, which overwrites the colour differences with green and blue.
    interpolateChroma(job, (jpeg.header().sraw_groups >> 1) != 0);
    const int groups = jpeg.header().sraw_groups;
    const bool newer = id.unique_id > 0x80000280 || (id.unique_id == 0x80000218 && firmwareVersion(id.model2) > 1000006);
    convertToRgb(job, newer ? groups * 2 : (groups + 1) * 4);
    job.id.maximum = 16383;
}

}
