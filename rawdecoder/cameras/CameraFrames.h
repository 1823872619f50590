// Position of the picture in frames of a known size.
#pragma once

#include <cstdint>

namespace rawdecoder {

struct CanonFrame
{
    std::uint16_t rawWidth;
    std::uint16_t rawHeight;
    std::uint16_t left;
    std::uint16_t top;
    std::uint16_t right;
    std::uint16_t bottom;
    /// Columns to cut off the masked strips: left and right end of the left strip, then of the right strip.
    std::uint16_t masked[4];
    /// Four cells of the colour pattern. 0 keeps the pattern stated by the file.
    std::uint8_t pattern;
};

struct CanonModel
{
    std::uint16_t id;
    const char *name;
};

struct PanasonicFrame
{
    std::uint16_t rawWidth;
    std::uint16_t rawHeight;
    std::int16_t left;
    std::int16_t top;
    std::int16_t widthChange;
    std::int16_t heightChange;
};

extern const CanonFrame canon_frames[38];
extern const CanonModel canon_model_ids[35];
extern const PanasonicFrame panasonic_frames[23];

}
