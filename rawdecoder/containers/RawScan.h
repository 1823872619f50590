#pragma once

#include "rawdecoder/frame/Identity.h"
#include "rawdecoder/loaders/LosslessJpeg.h"

#include <optional>
#include <string_view>

namespace rawdecoder {

struct CameraColours;

/// The state of a file's identification: the read position, the findings so far, and how much may still be read. Used
/// by all parsers of containers and by the rules for single cameras.
struct RawScan
{
    explicit RawScan(const ByteSource &source);

    /// Rejects the file, whatever else is found, as no loader supports its coding. The message names `coding`.
    void refuse(std::string_view coding);

    /// Returns the size stated by the lossless or ordinary JPEG at `offset`.
    std::optional<LosslessJpegHeader> jpegHeader(std::uint64_t offset);

    const ByteSource &source;
    /// Has the byte order of the part being read. The last one is stored in the identity, for the loaders.
    ByteCursor in;
    Identity id;
    ParseBudget budget;

    /// Facts about the frame that the file itself states. Used if no rule knows the camera.
    struct Stated
    {
        int left = 0;
        int top = 0;
        int width = 0;
        int height = 0;
        /// Colour pattern counted from the corner of the frame, 0 if the file states none.
        std::uint32_t framePattern = 0;
        /// Depth of the black levels in maker notes, if it may differ from that of the samples.
        int blackBits = 0;
        /// Position, depth and size of the pixel data, from the directory that some makers add around it.
        std::uint64_t dataOffset = 0;
        int dataBits = 0;
        std::uint64_t dataBytes = 0;
        int panasonicCoding = 0;
    } stated;
    /// The camera's entry in the table of colours. Null if it wasn't looked up, or has none.
    const CameraColours *known = nullptr;
    /// True if the 6x6 pattern counts from the corner of the frame, not of the picture.
    bool xtransFromFrame = false;
    /// The 4 bytes after the byte order mark.
    std::uint32_t headerLength = 0;
    /// The file's size if its head wasn't recognised, else 0.
    std::uint64_t headerlessSize = 0;
    std::array<std::uint8_t, 32> head = {};
};

/// Text functions for parsers. They don't depend on the locale.
bool startsWith(std::string_view text, std::string_view start);
bool equalIgnoringCase(std::string_view a, std::string_view b);
bool startsIgnoringCase(std::string_view text, std::string_view start);
/// Returns the position, or npos.
std::size_t findIgnoringCase(std::string_view text, std::string_view part);
inline bool contains(std::string_view text, std::string_view part) { return text.find(part) != std::string_view::npos; }
/// Removes a number and the blanks before it from the front of `text`. Returns nothing if there is none.
std::optional<double> takeNumber(std::string_view &text);
/// Returns the integer at the front of `text`, or 0 if there is none.
int leadingInteger(std::string_view text);

/// Limits a size that a file states to 2^24, far above all valid ones, so that sums can't overflow.
inline int sizeFrom(std::uint32_t value) { return int(std::min<std::uint32_t>(value, 1 << 24)); }

/// Returns "WIDTHxHEIGHT", used as the model of cameras that store no name.
std::string sizeText(int width, int height);

/// Moves a colour pattern so that it begins with the cell at (rows, columns).
std::uint32_t shiftedPattern(std::uint32_t pattern, int rows, int columns);

}
