/*
 * Turns an identified raw file into a RawFrame. unpack() checks that the file can be read, sizes
 * and allocates the frame, runs the loader for its coding and applies corrections. Only then does
 * it set the levels, because measureMaskedBlack() may replace the black levels in the identity.
 * plannedFrame() goes through measure(), setLevels() and describe() without loading anything.
 * These three depend on their order: setLevels() needs the samples per pixel, and describe() needs
 * the black table.
 */
#include "rawdecoder/loaders/Unpack.h"

#include "rawdecoder/loaders/Loaders.h"
#include "rawdecoder/loaders/corrections/Corrections.h"

#include <algorithm>
#include <numeric>

namespace rawdecoder {

namespace {

/// The area that a loader fills.
enum class Output {
    Mosaic,  ///< the stored frame, with one sample per cell
    Picture, ///< the visible picture, with all colours of each pixel
    Either   ///< the stored frame, with one or all colours depending on the file
};

Output outputOf(Loader loader)
{
    switch (loader) {
    case Loader::CanonSraw:
    case Loader::ImaconFull:
    case Loader::KodakRgb:
    case Loader::KodakYcbcr:
    case Loader::KodakYrgb:
    case Loader::Sinar4Shot: return Output::Picture;
    case Loader::PackedDng:
    case Loader::LosslessDng:
    case Loader::LeafHdr: return Output::Either;
    default: return Output::Mosaic;
    }
}

/// Sets the size of the frame and the number of samples per pixel.
void measure(RawFrame &frame, const Identity &id)
{
    const Output output = outputOf(id.raw_loader);
    // A pattern or a single colour means one sample per cell. Mosaic loaders can deliver nothing
    // else, so other files are refused before any memory is allocated.
    const bool oneSample = id.cfa_pattern != 0 || id.colors == 1;
    if (output == Output::Mosaic && !oneSample)
        throw RawError(Result::Unsupported, "the encoding doesn't match the colors");
    // Picture loaders write only the visible part, so the margins are dropped and the active area
    // is the whole frame.
    if (output == Output::Picture) {
        frame.width = id.width;
        frame.height = id.height;
        frame.active = {0, 0, id.width, id.height};
    } else {
        frame.width = id.raw_width;
        frame.height = id.raw_height;
        frame.active = {id.left_margin, id.top_margin, id.width, id.height};
    }
    // Either-type files with a pattern get 1 sample, those without get 3, or 4 if they have more
    // than three colours.
    frame.samplesPerPixel = output == Output::Mosaic || (output == Output::Either && oneSample) ? 1 : id.colors > 3 ? 4 : 3;
    if (frame.width <= 0 || frame.height <= 0 || frame.active.width <= 0 || frame.active.height <= 0)
        throw RawError(Result::BadData, "the picture has no pixels");
}

void allocate(RawFrame &frame, std::uint64_t fileSize)
{
    // No coding stores more than eight samples per byte. Twice that is allowed, because truncated
    // files may have lost more than half of their data.
    const std::uint64_t samples = std::uint64_t(frame.width) * frame.height * frame.samplesPerPixel;
    // Must precede the allocation, so that a damaged size can't request huge amounts of memory. A
    // file of 1,000,000 bytes may state up to 116 million samples.
    if (samples > 100'000'000 + 16 * fileSize)
        throw RawError(Result::BadData, "the picture is larger than the file can hold");
    frame.samples = SampleBuffer(samples);
}

/// Combines the black levels of colours and pattern to one table that repeats from the corner of the active area.
void setLevels(RawFrame &frame, const Identity &id)
{
    const std::uint32_t pattern = splitGreens(id.cfa_pattern);
    const auto &byColor = id.channel_black;
    const bool equal = std::all_of(byColor.begin() + 1, byColor.end(), [&](std::uint32_t black) { return black == byColor[0]; });
    const bool mosaic = frame.samplesPerPixel == 1 && id.colors > 1;
    // The stated size is compared with the stored values, so that the lookup below stays within
    // black_pattern.
    const bool hasPattern = id.black_rows > 0 && id.black_columns > 0
                            && id.black_pattern.size() >= std::size_t(id.black_rows) * id.black_columns;
    const int patternRows = hasPattern ? id.black_rows : 1, patternColumns = hasPattern ? id.black_columns : 1;
    const auto colorAt = [&](int row, int column) -> int {
        if (id.cfa_pattern == 9)
            return id.xtrans_pattern[row % 6][column % 6];
        return id.cfa_pattern > 999 ? patternColor(pattern, row, column) : 0;
    };
    // One cell is enough if the black level doesn't depend on the position. Otherwise the table
    // must cover a full period of the colours: 6 x 6 for pattern 9, else 8 x 2.
    const int colorRows = !mosaic || equal ? 1 : id.cfa_pattern == 9 ? 6 : 8;
    const int colorColumns = !mosaic || equal ? 1 : id.cfa_pattern == 9 ? 6 : 2;

    // The least common multiple lets both patterns repeat whole: a 4 x 4 black pattern with 8 x 2
    // colours needs 8 x 4 cells.
    frame.blackRows = std::lcm(patternRows, colorRows);
    frame.blackColumns = std::lcm(patternColumns, colorColumns);
    frame.black.clear();
    for (int row = 0; row < frame.blackRows; ++row) {
        for (int column = 0; column < frame.blackColumns; ++column) {
            const std::uint32_t local = hasPattern ? id.black_pattern[row % patternRows * patternColumns + column % patternColumns] : 0;
            // Three levels add up: the common one, that of the cell and that of the colour. In a
            // mosaic the position determines the colour, otherwise the sample's index does.
            for (int sample = 0; sample < frame.samplesPerPixel; ++sample)
                frame.black.push_back(float(id.black) + float(local) + float(byColor[mosaic ? colorAt(row, column) : sample]));
        }
    }
    // Used only if the other sources add up to 0 everywhere.
    if (id.table_black != 0 && std::all_of(frame.black.begin(), frame.black.end(), [](float black) { return black == 0; }))
        std::fill(frame.black.begin(), frame.black.end(), float(id.table_black));
    frame.white = float(id.maximum);
    if (*std::max_element(frame.black.begin(), frame.black.end()) >= frame.white)
        throw RawError(Result::BadData, "black isn't below white");
}

/// Computes the multipliers for cameras that store the sensor's levels for white paper, in blocks, instead.
std::optional<std::array<float, 4>> measuredWhite(const RawFrame &frame, const Identity &id)
{
    std::array<double, 4> sums{};
    std::array<int, 4> counts{};
    const std::uint32_t pattern = splitGreens(id.cfa_pattern);
    for (int row = 0; row < 8; ++row) {
        for (int column = 0; column < 8; ++column) {
            const int color = patternColor(pattern, row, column);
            sums[color] += std::max(0.0f, id.white[row][column] - frame.blackAt(row, column));
            ++counts[color];
        }
    }
    std::array<float, 4> multipliers;
    for (int color = 0; color < 4; ++color) {
        if (!(sums[color] > 0))
            return std::nullopt;
        // The inverse of the mean: 16 cells with a sum of 3200 have a mean of 200 and give 0.005.
        multipliers[color] = float(counts[color] / sums[color]);
    }
    return multipliers;
}

void describe(RawFrame &frame, const Identity &id)
{
    // 0 marks a frame that isn't a mosaic, either because its pixels are complete or because it
    // has one colour.
    frame.pattern = frame.samplesPerPixel == 1 && id.colors > 1 ? id.cfa_pattern : 0;
    frame.xtrans = id.xtrans_pattern;
    frame.colors = id.colors;
    frame.cameraMultipliers = measuredWhite(frame, id);
    if (!frame.cameraMultipliers && id.camera_multipliers[0] > 0 && id.camera_multipliers[2] > 0)
        frame.cameraMultipliers = id.camera_multipliers;
    frame.daylightMultipliers = id.daylight_multipliers;
    const auto &matrix = id.camera_from_xyz;
    // A matrix of zeros means that none is known, so the frame's field is left unset.
    if (std::any_of(matrix.begin(), matrix.end(), [](const auto &row) { return row[0] != 0 || row[1] != 0 || row[2] != 0; }))
        frame.cameraFromXyz = matrix;
    if (!id.use_raw_color)
        frame.rgbFromCamera = id.rgb_from_camera;
    frame.diagonalWidth = id.diagonal_width;
    frame.diagonalLayout = id.diagonal_layout;
    frame.pixelAspect = id.pixel_aspect;
    frame.mixedGreen = id.mixed_green;
    // Some headers state an angle instead of a code.
    switch ((std::int64_t(std::int32_t(id.flip)) + 3600) % 360) {
    case 180: frame.flip = 3; break;
    case 270: frame.flip = 5; break;
    case 90: frame.flip = 6; break;
    default: frame.flip = int(id.flip & 7); break;
    }
}

}

// Rounds odd sizes up to whole 2 x 2 blocks, such as 1535 to 1536. Both callers do this before
// measure(), so that the planned size equals the unpacked one.
static void fillBlocks(Identity &id)
{
    if (id.raw_loader == Loader::KodakYcbcr) {
        id.height += id.height & 1;
        id.width += id.width & 1;
    }
}

RawFrame plannedFrame(Identity id)
{
    fillBlocks(id);
    RawFrame frame;
    measure(frame, id);
    setLevels(frame, id);
    describe(frame, id);
    return frame;
}

void checkReadable(const ByteSource &source, const Identity &id)
{
    if (id.raw_count <= 0 || !loaderFunction(id.raw_loader))
        throw RawError(Result::Unsupported, id.refusal.empty() ? "not a raw file that can be read" : id.refusal + " is not supported");
    // One bit per sample is the least that is accepted: a width of 4000 needs 500 bytes.
    const std::uint64_t leastRow = std::uint64_t(id.raw_width) / 8;
    if (id.data_offset + leastRow > source.size())
        throw RawError(Result::BadData, "the file ends before the first row of its picture");
    if (id.raw_ifd >= 0 && id.raw_ifd < int(id.ifds.size())) {
        // Files that were reduced to their headers state a length near 0. The data at the offset is then not a picture.
        const auto &counts = id.ifds[id.raw_ifd].byte_counts;
        const std::uint64_t stated = std::accumulate(counts.begin(), counts.end(), std::uint64_t(0));
        // A sum of 0 means that no length is stated, which isn't an error.
        if (stated > 0 && stated < leastRow)
            throw RawError(Result::BadData, "the file contains no image data");
    }
}

RawFrame unpack(const ByteSource &source, Identity id, Work &work, int threads)
{
    checkReadable(source, id);
    // Can't be null, since checkReadable() has thrown in that case.
    const LoaderFunction load = loaderFunction(id.raw_loader);
    fillBlocks(id);
    RawFrame frame;
    measure(frame, id);
    allocate(frame, source.size());
    LoadJob job{source, id, frame, work, threads};
    work.poll();
    load(job);
    work.poll();

    if (id.raw_loader == Loader::PhaseOne || id.raw_loader == Loader::PhaseOneCompressed)
        phase_one_correct(job);
    // Masked cells are measured by their place in a 2 x 2 pattern, which requires one sample per
    // cell.
    if (frame.samplesPerPixel == 1)
        measureMaskedBlack(job);
    if (id.raw_loader == Loader::Canon600 && id.width < id.raw_width)
        canon_600_correct(job);
    if (id.zero_pixels_bad && frame.samplesPerPixel == 1)
        remove_zeroes(job);
    // Has to follow measureMaskedBlack(), which changes the black fields that are read here.
    setLevels(frame, id);
    describe(frame, id);
    // Adds the errors counted while loading to those already in the identity, and never reports a
    // negative number.
    frame.dataErrors = std::max(0, id.data_error + work.dataErrors());
    return frame;
}

namespace {

RawFrame unpackSource(const ByteSource &source, const UnpackOptions &options)
{
    Work work(options.stopped);
    return unpack(source, identify(source), work, options.threads);
}

}

RawFrame unpack(const std::string &path, const UnpackOptions &options)
{
    // The opened source is a temporary that lasts until the whole expression is evaluated, and
    // thus through all of the unpacking.
    return unpackSource(*ByteSource::openFile(path), options);
}

RawFrame unpack(Bytes memory, const UnpackOptions &options)
{
    return unpackSource(*ByteSource::fromMemory(memory), options);
}

}
