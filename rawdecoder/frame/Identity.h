#pragma once

#include "rawdecoder/source/ByteCursor.h"

#include <array>
#include <cstdint>
#include <string>
#include <vector>

namespace rawdecoder {

/// The codings of pixel data. See loaders/ for the cameras that use them.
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
    /// All strips or tiles in file order. `offset` is that of the first. Used by loaders that read tiles.
    std::vector<std::uint64_t> offsets;
    std::vector<std::uint64_t> byte_counts;
};

/// An area of the stored frame outside the picture. Right and bottom are exclusive, and
/// count from the opposite edge if they are negative.
struct MaskedArea
{
    int top = 0;
    int left = 0;
    int bottom = 0;
    int right = 0;
};

/// The common colour patterns, named by their first two rows.
inline constexpr std::uint32_t rggb = 0x94949494, grbg = 0x61616161, gbrg = 0x49494949, bggr = 0x16161616;

/// The result of identifying a raw file: shooting data, the frame and the picture in it, colours, levels, the
/// thumbnail, and what the loader of the pixel data needs. A plain value that doesn't refer to the file.
///
/// After identify(), sizes are plausible, and pixel_aspect and multipliers are finite. The picture is inside the frame,
/// except for 45-degree sensors, whose picture is larger than their frame.
struct Identity
{
    // Camera and shooting data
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

    /// 0 if this decoder can't read the file as a raw file.
    int raw_count = 1;
    /// The name of the coding if the file is recognised but can't be read, for the message to the user. Else empty.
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
    /// 0-7: bit 0 mirrors horizontally, bit 1 vertically, bit 2 swaps rows and columns first. Or an angle in degrees.
    std::uint32_t flip = ~0u;
    std::uint32_t tiff_flip = ~0u;
    std::array<MaskedArea, 8> masked_areas;
    /// The part of the picture that the camera's own JPEGs show, from the picture's corner. Empty if unknown.
    struct Shown
    {
        int left = 0;
        int top = 0;
        int width = 0;
        int height = 0;
    } shown;

    // Colours. The pattern counts from the picture's corner. Both greens are colour 1 here, see splitGreens().
    std::uint32_t cfa_pattern = ~0u;
    std::uint32_t exif_cfa = 0;
    std::array<std::array<std::uint8_t, 6>, 6> xtrans_pattern = {};
    int colors = 3;
    std::string color_desc;
    /// If the first value is 0, the file has none.
    std::array<float, 4> camera_multipliers = {0, 1, 0, 0};
    std::array<float, 4> daylight_multipliers = {1, 1, 1, 0};
    /// The camera's white balance presets, if the file lists them. It may not state which one was selected.
    std::vector<std::array<float, 4>> preset_multipliers;
    /// White levels of 8x8 blocks, which one maker stores instead of multipliers.
    std::array<std::array<std::uint16_t, 8>, 8> white = {};
    std::array<std::array<float, 4>, 3> embedded_matrix = {};
    std::array<std::array<float, 4>, 3> rgb_from_camera = {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}}};
    /// One row per camera colour. All 0 if neither the file nor the table contains a matrix.
    std::array<std::array<double, 3>, 4> camera_from_xyz = {};
    bool use_raw_color = true;
    std::array<int, 4> sraw_multipliers = {};

    // Levels
    std::uint32_t black = 0;
    /// Added to `black`, per colour. The second green has index 3.
    std::array<std::uint32_t, 4> channel_black = {};
    /// Also added to `black`: a pattern of rows x columns from the picture's corner. Empty if there is none.
    int black_rows = 0;
    int black_columns = 0;
    std::vector<std::uint32_t> black_pattern;
    std::uint32_t maximum = 0;
    /// The camera's black level from the table of cameras, in samples of the loader's depth. Used only if
    /// neither the file nor the masked borders provide one.
    std::uint32_t table_black = 0;
    /// Linearisation of raw values: 65536 entries, or empty if the values are linear.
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
    /// Damaged places found before the data is read. Negative for cameras whose files always seem to have some.
    int data_error = 0;
    bool mixed_green = false;
    int kodak_bpp = 0;
    std::array<int, 3> slice_widths = {};
    std::vector<TiffDirectory> ifds;
    /// Index in `ifds` of the directory with the pixel data, or -1 if there is none.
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

    // The thumbnail. Offset 0: none.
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

/// Returns the pattern with the green beside blue as colour 3, for steps that treat the two greens separately:
/// 0x94949494 becomes 0xb4b4b4b4. Patterns 0, 1 and 9, which don't describe 2x8 cells, are returned unchanged.
std::uint32_t splitGreens(std::uint32_t cfaPattern);

/// Returns the colour of a cell of a 2x8 pattern, counted from the picture's corner. Row and column may be negative.
inline int patternColor(std::uint32_t cfaPattern, int row, int column)
{
    return cfaPattern >> (((unsigned(row) << 1 & 14) | (unsigned(column) & 1)) << 1) & 3;
}

/// Identifies a file without decoding pixels. Doesn't throw for any file contents: raw_count is 0 if the file isn't a
/// raw file or has an unsupported coding. The thumbnail may be available even then.
Identity identify(const ByteSource &source);

}
