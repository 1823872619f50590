#pragma once

#include "rawdecoder/source/ByteCursor.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace rawdecoder {

/// The codings of pixel data. What each of them reads is found in loaders/.
enum class Loader {
    None,
    PackedDng,
    LosslessDng,
    LossyDng,
    LosslessJpeg,
    CanonSraw,
    Canon,
    Canon600,
    CanonRmf,
    Nikon,
    Pentax,
    Samsung,
    Samsung2,
    Olympus,
    SonyArw,
    SonyArw2,
    Sony,
    Panasonic,
    PhaseOne,
    PhaseOneCompressed,
    Hasselblad,
    LeafHdr,
    Sinar4Shot,
    ImaconFull,
    Unpacked,
    Packed,
    EightBit,
    Nokia,
    Rollei,
    KodakDc120,
    KodakRadc,
    KodakJpeg,
    Kodak262,
    Kodak65000,
    KodakRgb,
    KodakYcbcr,
    KodakYrgb,
    KodakThumb,
    MinoltaRd175,
    Quicktake100,
    SmalV6,
    SmalV9,
    Redcine,
};

enum class ThumbnailKind { Jpeg, Rgb8, Rgb16, Rollei, Layer };

/// One image directory of a TIFF-based file.
struct TiffDirectory
{
    int width = 0;
    int height = 0;
    int bits = 0;
    int compression = 0;
    int photometric = 0;
    std::int64_t offset = 0;
    int flip = 0;
    int samples = 0;
    std::int64_t bytes = 0;
    int tile_width = 0;
    int tile_length = 0;
    bool floating_point = false;
    /// Every strip or tile in file order; `offset` is that of the first. Loaders that read tiles go by these.
    std::vector<std::uint64_t> offsets;
    std::vector<std::uint64_t> byte_counts;
};

/// A rectangle of the stored frame outside the picture; right and bottom are exclusive, and count from the far edge
/// where they are negative.
struct MaskedArea
{
    int top = 0;
    int left = 0;
    int bottom = 0;
    int right = 0;
};

/// The usual orders of colours, by the first two rows.
inline constexpr std::uint32_t rggb = 0x94949494, grbg = 0x61616161, gbrg = 0x49494949, bggr = 0x16161616;

/// All that identification finds out about a raw file: shooting data, the frame and the picture in it, colours, levels,
/// the thumbnail, and what the loader of the pixel data needs. A plain value without ties to the file.
///
/// Once identification has answered, sizes are plausible and the picture lies inside the frame (but for 45-degree
/// sensors, whose picture is larger than their frame), pixel_aspect and multipliers are finite.
struct Identity
{
    // Who made it, when and how
    std::string make;
    std::string model;
    std::string model2;
    std::string artist;
    std::string description;
    float iso_speed = 0;
    float shutter = 0;
    float aperture = 0;
    float focal_length = 0;
    float exposure_comp = 0;
    float flash_used = 0;
    std::int64_t timestamp = 0;
    std::uint32_t shot_order = 0;
    std::uint32_t unique_id = 0;
    std::array<std::uint32_t, 32> gps_data = {};

    /// 0: not a raw file that this decoder reads.
    int raw_count = 1;
    /// Names the coding of a raw file that is recognised but not read, for the message to the user; else empty.
    std::string refusal;
    std::uint32_t dng_version = 0;

    // The frame, and the picture in it
    ByteOrder byte_order = ByteOrder::Little;
    int raw_height = 0;
    int raw_width = 0;
    int height = 0;
    int width = 0;
    int top_margin = 0;
    int left_margin = 0;
    int diagonal_width = 0;
    int diagonal_layout = 0;
    double pixel_aspect = 1.0;
    /// 0-7: bit 0 mirrors left to right, bit 1 turns upside down, bit 2 swaps rows and columns first. May be an angle.
    std::uint32_t flip = ~0u;
    std::uint32_t tiff_flip = ~0u;
    std::array<MaskedArea, 8> masked_areas;
    /// What the camera's own pictures show of it, counted from its corner; empty where the file doesn't say.
    struct Shown
    {
        int left = 0;
        int top = 0;
        int width = 0;
        int height = 0;
    } shown;

    // Colours. The pattern counts from the picture's corner; both greens are 1 here, see splitGreens().
    std::uint32_t cfa_pattern = ~0u;
    std::uint32_t exif_cfa = 0;
    std::array<std::array<std::uint8_t, 6>, 6> xtrans_pattern = {};
    int colors = 3;
    std::string color_desc;
    /// [0] = 0 means that the file holds none.
    std::array<float, 4> camera_multipliers = {0, 1, 0, 0};
    std::array<float, 4> daylight_multipliers = {1, 1, 1, 0};
    /// The camera's presets, where the file lists them and may not say which one was chosen.
    std::vector<std::array<float, 4>> preset_multipliers;
    /// White levels of the 8x8 blocks that one maker stores instead of multipliers.
    std::array<std::array<std::uint16_t, 8>, 8> white = {};
    std::array<std::array<float, 4>, 3> embedded_matrix = {};
    std::array<std::array<float, 4>, 3> rgb_from_camera = {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};
    /// Row: camera colour; all 0 where neither file nor table knows the camera.
    std::array<std::array<double, 3>, 4> camera_from_xyz = {};
    bool use_raw_color = true;
    std::array<int, 4> sraw_multipliers = {};

    // Levels
    std::uint32_t black = 0;
    /// Added to black, per colour; the second green has index 3.
    std::array<std::uint32_t, 4> channel_black = {};
    /// Added to black as well: a pattern of rows x columns from the picture's corner, empty where there is none.
    int black_rows = 0;
    int black_columns = 0;
    std::vector<std::uint32_t> black_pattern;
    std::uint32_t maximum = 0;
    /// Black of this camera as the table of cameras has it, in samples of the loader's depth. Only for when neither the file
    /// nor the masked borders give any black.
    std::uint32_t table_black = 0;
    /// Linearisation of raw values: empty (each value means itself) or 65536 entries.
    std::vector<std::uint16_t> tone_curve;

    // The pixel data
    Loader raw_loader = Loader::None;
    std::uint64_t data_offset = 0;
    std::uint64_t strip_offset = 0;
    std::uint64_t meta_offset = 0;
    std::uint32_t meta_length = 0;
    std::uint64_t profile_offset = 0;
    std::uint32_t profile_length = 0;
    int bits_per_sample = 0;
    int samples_per_pixel = 0;
    int compression = 0;
    int tile_width = 0;
    int tile_length = 0;
    std::uint32_t loader_flags = 0;
    bool ff_stuffing = false;
    bool zero_pixels_bad = false;
    /// Damaged places counted before the data is read; below 0 where a camera's files always seem to have some.
    int data_error = 0;
    bool mixed_green = false;
    int kodak_bpp = 0;
    std::array<int, 3> slice_widths = {};
    std::vector<TiffDirectory> ifds;
    /// Index into ifds of the directory that holds the pixel data, or -1 for files without one.
    int raw_ifd = -1;

    struct PhaseOne
    {
        std::uint32_t format = 0;
        std::uint64_t key_offset = 0;
        std::uint32_t tag_21a = 0;
        std::uint32_t black = 0;
        std::uint32_t split_column = 0;
        std::uint64_t row_black_offset = 0;
        std::uint32_t split_row = 0;
        std::uint64_t column_black_offset = 0;
        float tag_210 = 0;
    } phase_one;

    // The thumbnail; offset 0 means none
    std::uint64_t thumb_offset = 0;
    std::uint32_t thumb_length = 0;
    int thumb_width = 0;
    int thumb_height = 0;
    std::uint32_t thumb_misc = 0;
    Loader thumb_loader = Loader::None;
    ThumbnailKind thumb_writer = ThumbnailKind::Jpeg;

    std::uint16_t toneCurve(std::uint32_t value) const
    {
        return tone_curve.empty() || value > 0xFFFF ? std::uint16_t(value) : tone_curve[value];
    }
};

/// The pattern with the green beside blue as colour 3: 0x94949494 becomes 0xb4b4b4b4. Patterns without a 2x8 cell
/// descriptor (0, 1, 9) stay. For steps that treat the two greens apart.
std::uint32_t splitGreens(std::uint32_t cfaPattern);

/// Colour of a cell of a 2x8 pattern, counted from the picture's corner; rows and columns may be negative.
inline int patternColor(std::uint32_t cfaPattern, int row, int column)
{
    return cfaPattern >> (((unsigned(row) << 1 & 14) | (unsigned(column) & 1)) << 1) & 3;
}

/// Looks at a file without decoding pixels. Never throws for what the file holds: raw_count is 0 where it is no raw file,
/// or one whose coding isn't read; the thumbnail may be there all the same.
Identity identify(const ByteSource &source);

}
