#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/loaders/LosslessJpeg.h"

#include <optional>
#include <string_view>

namespace rawdecoder {

struct CameraColours;

/// A file while it is being identified: the place it is read at, what was found so far, and how much may still be read.
/// All parsers of containers and the rules for single cameras work on one of these.
struct RawScan
{
    explicit RawScan(const ByteSource &source);

    /// The file has a coding that no loader reads: it is refused in the end, whatever else is found. Say which.
    void refuse(std::string_view coding);

    /// What a lossless or ordinary JPEG at offset says about its size.
    std::optional<LosslessJpegHeader> jpegHeader(std::uint64_t offset);

    const ByteSource &source;
    /// Its byte order is that of the file in force; loaders get it as it is in the end.
    ByteCursor in;
    Identity id;
    ParseBudget budget;

    /// What the file itself states about its frame. Taken where no rule knows the camera.
    struct Stated
    {
        int left = 0;
        int top = 0;
        int width = 0;
        int height = 0;
        /// Colour pattern counted from the corner of the frame, 0 where none is stated.
        std::uint32_t framePattern = 0;
        /// Depth of the black levels from maker notes, where it may differ from that of the samples.
        int blackBits = 0;
        /// Place, depth and size of the pixel data in the directory that some makers wrap around it.
        std::uint64_t dataOffset = 0;
        int dataBits = 0;
        std::uint64_t dataBytes = 0;
        int panasonicCoding = 0;
    } stated;
    /// The camera's entry in the table of colours, once it was looked up.
    const CameraColours *known = nullptr;
    /// The 6x6 pattern was read from the frame's corner, not from the picture's.
    bool xtransFromFrame = false;
    /// The 4 bytes after the byte order mark.
    std::uint32_t headerLength = 0;
    /// The file's size where its head told nothing, else 0.
    std::uint64_t headerlessSize = 0;
    std::array<std::uint8_t, 32> head = {};
};

/// The parser's tools on texts. None looks at the locale.
bool startsWith(std::string_view text, std::string_view start);
bool equalIgnoringCase(std::string_view a, std::string_view b);
bool startsIgnoringCase(std::string_view text, std::string_view start);
/// Position, or npos.
std::size_t findIgnoringCase(std::string_view text, std::string_view part);
inline bool contains(std::string_view text, std::string_view part) { return text.find(part) != std::string_view::npos; }
/// Takes the next number off the front of text, skipping blanks before it; nothing where there is none.
std::optional<double> takeNumber(std::string_view &text);
/// A whole number at the front, as far as it goes; else 0.
int leadingInteger(std::string_view text);

/// A size that a file claims, cut far above all that make sense, so that sums of them can't overflow.
inline int sizeFrom(std::uint32_t value) { return int(std::min<std::uint32_t>(value, 1 << 24)); }

/// "WIDTHxHEIGHT", which names cameras that have no name.
std::string sizeText(int width, int height);

/// Moves a colour pattern: what lay at (rows, columns) becomes its corner.
std::uint32_t shiftedPattern(std::uint32_t pattern, int rows, int columns);

}
