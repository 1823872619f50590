/*
 * Turns an Identity or a RawFrame into one line of text, and the samples of a frame into a number.
 * Both versions of told() start a Facts with a heading and append to it in a fixed order; its
 * methods decide whether a value is unusual enough to be written. The tables turn loaders and
 * colour patterns into short names. checksum() works apart from this and covers the samples, which
 * the text leaves out.
 */
#include "Told.h"

#include <QDateTime>

#include <algorithm>
#include <cmath>
#include <span>

using namespace rawdecoder;

namespace {

// A loader without an entry is written as "?", so a new one needs a line here to be recognisable.
constexpr std::pair<Loader, const char *> codings[] = {
    {Loader::PackedDng, "DNG"}, {Loader::LosslessDng, "DNG, lossless JPEG"},
    {Loader::LosslessJpeg, "lossless JPEG"}, {Loader::CanonSraw, "sRAW"}, {Loader::Canon, "Canon"}, {Loader::Canon600, "Canon 600"},
    {Loader::CanonRmf, "RMF"}, {Loader::Nikon, "Nikon"}, {Loader::Pentax, "Pentax"}, {Loader::Samsung, "Samsung"}, {Loader::Samsung2, "Samsung 2"},
    {Loader::Olympus, "Olympus"}, {Loader::SonyArw, "ARW"}, {Loader::SonyArw2, "ARW 2"}, {Loader::Sony, "Sony"}, {Loader::Panasonic, "Panasonic"}, {Loader::PhaseOne, "Phase One"},
    {Loader::PhaseOneCompressed, "Phase One compressed"}, {Loader::Hasselblad, "Hasselblad"}, {Loader::LeafHdr, "Leaf"}, {Loader::ImaconFull, "Imacon"},
    {Loader::Unpacked, "words"}, {Loader::Packed, "packed"}, {Loader::EightBit, "bytes"}, {Loader::Nokia, "Nokia"}, {Loader::Rollei, "Rollei"},
    {Loader::KodakDc120, "DC120"}, {Loader::KodakRadc, "RADC"}, {Loader::Kodak262, "Kodak 262"}, {Loader::Kodak65000, "Kodak 65000"},
    {Loader::KodakRgb, "Kodak RGB"}, {Loader::KodakYcbcr, "Kodak YCbCr"}, {Loader::KodakYrgb, "Kodak YRGB"}, {Loader::MinoltaRd175, "RD175"},
    {Loader::Quicktake100, "QuickTake"}, {Loader::SmalV6, "SMaL 6"}, {Loader::SmalV9, "SMaL 9"}, {Loader::Sinar4Shot, "four shots"},
};

// rggb has no entry because addPattern() leaves it out. Other unlisted patterns appear in
// hexadecimal.
constexpr std::pair<std::uint32_t, const char *> patterns[] = {{bggr, "bggr"}, {grbg, "grbg"}, {gbrg, "gbrg"}, {0, "no mosaic"}, {1, "16 x 16"}, {9, "6 x 6"}};

/// A list of facts, separated by commas. Numbers have six digits, which is enough to detect errors.
struct Facts
{
    // Starts with the heading, which is why each fact can begin with a comma.
    QString text;

    // add("from", 512) appends ", from 512". Without values only the name is written, which
    // addAll() uses. Integers appear in full; the limit of six digits applies to floating-point
    // values.
    void add(const char *name, const auto &...values)
    {
        text.append(", ").append(name);
        (text.append(' ').append(QString::number(values)), ...);
    }
    void addAll(const char *name, const auto &values, const auto &usual)
    {
        // The lengths are compared too. A usual value of one zero therefore never matches a list
        // of several values, and callers use it to have such a list written even if it is all
        // zeros.
        if (std::ranges::equal(values, usual))
            return;
        add(name);
        for (const auto &value : values)
            text.append(' ').append(QString::number(value));
    }
    void addAny(const char *name, const auto &...values)
    {
        // One value other than zero brings in the whole group, zeros included, so each number
        // keeps its place: 0, 0, 100, 50 is written in full.
        if ((... || bool(values)))
            add(name, values...);
    }
    void addText(const char *name, const std::string &value)
    {
        // Both arguments are inserted in one pass, so a "%1" inside the value stays as it is.
        // Chained calls of arg() would replace it.
        if (!value.empty())
            text += QString(", %1 \"%2\"").arg(name, QString::fromStdString(value));
    }
    void addPattern(std::uint32_t pattern)
    {
        const auto known = std::ranges::find(patterns, pattern, &std::pair<std::uint32_t, const char *>::first);
        if (pattern != rggb)
            text += ", " + (known != std::end(patterns) ? QString(known->second) : QString::number(pattern, 16));
    }
    void addColours(const auto &cameraFromXyz, const std::array<std::array<float, 4>, 3> &rgbFromCamera)
    {
        // Two values are sufficient to identify a matrix
        add("XYZ", std::round(cameraFromXyz[0][0] * 10000), std::round(cameraFromXyz[2][1] * 10000));
        // Rounding to three decimals, such as 1.23456 to 1.235, keeps tiny differences in
        // floating-point arithmetic out of the text.
        add("sRGB", std::round(rgbFromCamera[0][0] * 1000) / 1000, std::round(rgbFromCamera[1][2] * 1000) / 1000);
    }
};

}

QString told(const Identity &id)
{
    Facts facts{QString::fromStdString(id.make + ' ' + id.model)};
    // A refused file gets its reason and nothing else, whatever other fields are set.
    if (!id.refusal.empty())
        return facts.text + ": no " + QString::fromStdString(id.refusal);
    // Without raw pictures this part is skipped, but the facts about the exposure, the thumbnail
    // and the texts still follow.
    if (id.raw_count) {
        const auto coding = std::ranges::find(codings, id.raw_loader, &std::pair<Loader, const char *>::first);
        facts.text += QString(": %1 x %2").arg(id.width).arg(id.height);
        if (id.width != id.raw_width || id.height != id.raw_height)
            facts.text += QString(" at %1 %2 of %3 x %4").arg(id.left_margin).arg(id.top_margin).arg(id.raw_width).arg(id.raw_height);
        facts.addPattern(id.cfa_pattern);
        facts.text += QString(", %1 %2").arg(id.bits_per_sample).arg(coding != std::end(codings) ? coding->second : "?");
        if (id.byte_order == ByteOrder::Big)
            facts.text += ", big-endian";
        facts.addAny("form", id.loader_flags);
        if (id.data_offset != 4096)
            facts.add("from", id.data_offset);
        facts.addAny("shows", id.shown.left, id.shown.top, id.shown.width, id.shown.height);
        for (const MaskedArea &area : id.masked_areas)
            facts.addAny("masked", area.top, area.left, area.bottom, area.right);
        if (id.colors != 3)
            facts.add("colours", id.colors);
        if (id.samples_per_pixel > 1)
            facts.add("samples", id.samples_per_pixel);
        if (id.pixel_aspect != 1)
            facts.add("aspect", id.pixel_aspect);
        if (id.cfa_pattern == 9)
            facts.addAll("cells", id.xtrans_pattern[0], std::array{0});
        facts.addAny("diagonal", id.diagonal_width, id.diagonal_layout);
        facts.addAny("black", id.black);
        facts.addAll("blacks", id.channel_black, std::array{0, 0, 0, 0});
        if (!id.black_pattern.empty())
            facts.add("cells", id.black_rows, id.black_columns, id.black_pattern.front(), id.black_pattern.back());
        facts.addAny("usual black", id.table_black);
        // The usual white is the largest value of the sample size, such as 4095 for 12 bits.
        if (id.maximum != (1u << id.bits_per_sample) - 1)
            facts.add("white", id.maximum);
        // A curve that is not empty must have more than 4000 entries, because the index is not
        // checked.
        if (!id.tone_curve.empty())
            facts.add("curve", id.tone_curve[100], id.tone_curve[4000]);
        if (id.color_desc != "RGBG" && id.color_desc != "GMCY")
            facts.text += ", " + QString::fromStdString(id.color_desc);
        if (!id.use_raw_color)
            facts.addColours(id.camera_from_xyz, id.rgb_from_camera);
        facts.addAll("daylight", id.daylight_multipliers, std::array{1, 1, 1, 0});
        facts.addAll("slices", id.slice_widths, std::array{0, 0, 0});
        facts.addAll("small pictures by", id.sraw_multipliers, std::array{0, 0, 0, 0});
        facts.addAny("codes at", id.meta_offset, id.meta_length);
        facts.addAny("strips at", id.strip_offset);
        if (id.raw_loader == Loader::Canon)
            facts.addAny("codes of kind", id.compression);
        facts.addAny("zeros are dead", id.zero_pixels_bad);
        facts.addAny("faults", id.data_error);
        // The nine values share one name and are told apart by their position, so a new one
        // belongs at the end.
        const Identity::PhaseOne &phase = id.phase_one;
        facts.addAny("back", phase.format, phase.key_offset, phase.tag_21a, phase.black, phase.split_column, phase.row_black_offset, phase.split_row,
                     phase.column_black_offset, phase.tag_210);
    }
    facts.addAll("balance", id.camera_multipliers, std::array{0, 1, 0, 0});
    // Writes the number of presets and two multipliers of the last one. The count becomes a float
    // because the elements of the array need one type.
    if (!id.preset_multipliers.empty())
        facts.addAll("presets", std::array{float(id.preset_multipliers.size()), id.preset_multipliers.back()[0], id.preset_multipliers.back()[2]}, std::array{0});
    facts.addAny("white paper", id.white[0][0], id.white[7][6]);
    facts.addAny("turned", id.flip);
    facts.addAny("ISO", id.iso_speed);
    facts.addAny("s", id.shutter);
    facts.addAny("f", id.aperture);
    facts.addAny("mm", id.focal_length);
    facts.addAny("flash", id.flash_used);
    facts.addAny("EV", id.exposure_comp);
    facts.addAny("number", id.shot_order);
    facts.addAny("camera", id.unique_id);
    if (id.thumb_offset) {
        facts.add("thumbnail", id.thumb_offset, id.thumb_length);
        if (id.thumb_width || id.thumb_height)
            facts.text += QString(" of %1 x %2").arg(id.thumb_width).arg(id.thumb_height);
        // These are the numeric values of the enumerators, so reordering either enumeration
        // changes the text.
        facts.addAny("kind", int(id.thumb_writer), int(id.thumb_loader));
    }
    facts.addAny("profile", id.profile_offset, id.profile_length);
    facts.addText("also", id.model2);
    // Only the length is written, so the name itself stays out of the text.
    facts.addAny("letters of a name", id.artist.size());
    facts.addText("of", id.description);
    // The time is converted to the local time zone, so the text depends on the zone of the
    // process.
    if (id.timestamp)
        facts.text += QDateTime::fromSecsSinceEpoch(id.timestamp).toString(", yyyy-MM-dd HH:mm:ss");
    return facts.text;
}

QString told(const RawFrame &frame)
{
    Facts facts{QString("%1 x %2").arg(frame.active.width).arg(frame.active.height)};
    if (frame.active.width != frame.width || frame.active.height != frame.height)
        facts.text += QString(" at %1 %2 of %3 x %4").arg(frame.active.left).arg(frame.active.top).arg(frame.width).arg(frame.height);
    if (frame.samplesPerPixel != 1)
        facts.add("samples", frame.samplesPerPixel);
    facts.addPattern(frame.pattern);
    if (frame.colors != 3)
        facts.add("colours", frame.colors);
    if (frame.pattern == 9)
        facts.addAll("cells", frame.xtrans[0], std::array{0});
    // At most 12 levels are written, and min() is needed because first() must not exceed the size.
    // A single 0 is left out, while four zeros are written. An empty list gives the name alone.
    facts.addAll("black", std::span(frame.black).first(std::min<std::size_t>(frame.black.size(), 12)), std::array{0});
    facts.add("white", frame.white);
    if (frame.cameraMultipliers)
        facts.addAll("balance", *frame.cameraMultipliers, std::array{0});
    facts.addAll("daylight", frame.daylightMultipliers, std::array{1, 1, 1, 0});
    // Either matrix is enough to write both. A missing XYZ matrix then appears as 0 0, and an sRGB
    // matrix equal to that of a new RawFrame counts as not set.
    if (frame.cameraFromXyz || frame.rgbFromCamera != RawFrame().rgbFromCamera)
        facts.addColours(frame.cameraFromXyz.value_or(std::array<std::array<double, 3>, 4>()), frame.rgbFromCamera);
    facts.addAny("diagonal", frame.diagonalWidth, frame.diagonalLayout);
    if (frame.pixelAspect != 1)
        facts.add("aspect", frame.pixelAspect);
    facts.addAny("turned", frame.flip);
    facts.addAny("mixed green", frame.mixedGreen);
    facts.addAny("faults", frame.dataErrors);
    return facts.text;
}

// Each sample is mixed in by exclusive or, then the sum is multiplied modulo 2^32, so the order of
// the samples matters: 1, 2 and 2, 1 give different sums. Zeros at the start leave the sum at 0.
// The size of the frame is not included, so the same samples divided into other rows give the same
// result. Rows run to the full height, not just that of the active area.
std::uint32_t checksum(const RawFrame &frame)
{
    std::uint32_t sum = 0;
    for (int row = 0; row < frame.height; ++row)
        for (const std::uint16_t sample : frame.row(row))
            sum = (sum ^ sample) * 16777619u;
    return sum;
}
