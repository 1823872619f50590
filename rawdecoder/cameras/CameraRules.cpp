#include "rawdecoder/cameras/CameraRules.h"

#include "rawdecoder/cameras/CameraColours.h"
#include "rawdecoder/cameras/CameraFrames.h"
#include "rawdecoder/develop/ToneCurve.h"
#include "rawdecoder/source/ModelProbes.h"

#include <numeric>

namespace rawdecoder {

namespace {

void setSize(Identity &id, int width, int height)
{
    id.width = width;
    id.height = height;
}

void setMargins(Identity &id, int left, int top)
{
    id.left_margin = left;
    id.top_margin = top;
}

/// Sets the picture area that the file states, and moves the colour pattern to its corner. The
/// pattern is known from the corner of the frame or of the previous picture area. Returns false
/// if the file states no area that fits the frame.
bool takeStatedArea(RawScan &scan)
{
    Identity &id = scan.id;
    const RawScan::Stated &stated = scan.stated;
    if (id.diagonal_width || stated.width <= 0 || stated.height <= 0 || stated.left < 0 || stated.top < 0
        || stated.left > id.raw_width - stated.width || stated.top > id.raw_height - stated.height)
        return false;
    if (id.cfa_pattern == ~0u)
        id.cfa_pattern = rggb;
    id.cfa_pattern = stated.framePattern ? shiftedPattern(stated.framePattern, stated.top, stated.left)
                                         : shiftedPattern(id.cfa_pattern, stated.top - id.top_margin, stated.left - id.left_margin);
    setMargins(id, stated.left, stated.top);
    setSize(id, stated.width, stated.height);
    return true;
}

void linearise(Identity &id, double power, double slope, int white)
{
    id.tone_curve = ToneCurve(power, slope).linearisation(white);
}

void canon(RawScan &scan)
{
    Identity &id = scan.id;
    const std::string &model = id.model;
    if (id.bits_per_sample == 15) {
        // Reduced pictures, in which each pixel has all its colours
        if (id.width == 3344)
            id.width = 3272;
        if (id.width == 3872)
            id.width = 3866;
        if (id.height > id.width)
            std::swap(id.height, id.width);
        id.cfa_pattern = 0;
        id.colors = 3;
        id.samples_per_pixel = 3;
        id.raw_loader = Loader::CanonSraw;
        id.channel_black = {};
        id.maximum = 0x3fff;
        return;
    }
    const auto packedTenBits = [&id](std::uint32_t pattern) {
        id.cfa_pattern = pattern;
        id.colors = 4;
        id.bits_per_sample = 10;
        id.raw_loader = Loader::Packed;
        id.loader_flags = 40;
    };
    if (model == "PowerShot 600") {
        setSize(id, 854, 613);
        id.raw_width = 896;
        id.colors = 4;
        id.cfa_pattern = 0xe1e4e1e4;
        id.raw_loader = Loader::Canon600;
    } else if (model == "PowerShot A5" || model == "PowerShot A5 Zoom") {
        setSize(id, 960, 773);
        id.raw_width = 992;
        id.pixel_aspect = 256 / 235.0;
        packedTenBits(0x1e4e1e4e);
    } else if (model == "PowerShot A50") {
        setSize(id, 1290, 968);
        id.raw_width = 1320;
        packedTenBits(0x1b4e4b1e);
    } else if (model == "PowerShot Pro70") {
        setSize(id, 1552, 1024);
        packedTenBits(0x1e4b4e1b);
    } else if (model == "PowerShot Pro90 IS" || model == "PowerShot G1") {
        id.colors = 4;
        id.cfa_pattern = 0xb4b4b4b4;
    } else if (model == "EOS D2000C") {
        id.cfa_pattern = grbg;
        id.black = id.toneCurve(200);
    }
}

void canonFrame(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.raw_loader == Loader::None)
        id.raw_loader = Loader::LosslessJpeg;
    bool known = false;
    for (const CanonFrame &frame : canon_frames) {
        if (frame.rawWidth != id.raw_width || frame.rawHeight != id.raw_height)
            continue;
        known = true;
        setMargins(id, frame.left, frame.top);
        setSize(id, id.raw_width - frame.left - frame.right, id.raw_height - frame.top - frame.bottom);
        id.masked_areas[0].left = frame.masked[0];
        id.masked_areas[0].right = -frame.masked[1];
        id.masked_areas[1].left = frame.masked[2];
        id.masked_areas[1].right = -frame.masked[3];
        if (frame.pattern)
            id.cfa_pattern = frame.pattern * 0x01010101u;
    }
    if (!known && takeStatedArea(scan)) {
        // The last columns of the masked strip receive some light.
        constexpr int lit = 16;
        if (id.left_margin > lit + 4)
            id.masked_areas[0] = {id.top_margin, 0, id.top_margin + id.height, id.left_margin - lit};
    }
    if ((id.unique_id | 0x20000) == 0x2720000)
        setMargins(id, 8, 16);
    const RawScan::Stated &stated = scan.stated;
    const int left = stated.left - id.left_margin, top = stated.top - id.top_margin;
    if (stated.width > 0 && stated.height > 0 && left >= 0 && top >= 0 && left <= id.width - stated.width && top <= id.height - stated.height)
        id.shown = {left, top, stated.width, stated.height};
}

struct NikonFrame
{
    std::string_view model;
    bool isStart;
    int heightChange;
    int widthChange;
    /// -1: unchanged.
    int left;
};
constexpr NikonFrame nikonFrames[] = {
    {"D40X", false, -3, -4, -1},
    {"D60", false, -3, -4, -1},
    {"D80", false, -3, -4, -1},
    {"D3000", false, -3, -4, -1},
    {"D3", false, 0, -4, 2},
    {"D3S", false, 0, -4, 2},
    {"D700", false, 0, -4, 2},
    {"D3100", false, 0, -28, 6},
    {"D5000", false, 0, -42, -1},
    {"D90", false, 0, -42, -1},
    {"D5100", false, 0, -44, -1},
    {"D7000", false, 0, -44, -1},
    {"COOLPIX A", false, 0, -44, -1},
    {"D3200", false, 0, -46, -1},
    {"D600", false, 0, -46, -1},
    {"D610", false, 0, -46, -1},
    {"D800", true, 0, -46, -1},
    {"D4", false, 0, -52, 2},
    {"Df", false, 0, -52, 2},
    {"D40", true, 0, -1, -1},
    {"D50", true, 0, -1, -1},
    {"D70", true, 0, -1, -1},
    {"D200", false, 0, -4, 1},
    {"D2H", true, 0, -14, 6},
    {"D300", true, 0, -32, -1},
    {"1 ", true, -2, 0, -1},
};

void nikon(RawScan &scan)
{
    Identity &id = scan.id;
    const std::string &model = id.model;
    if (id.raw_loader == Loader::None)
        id.raw_loader = Loader::Packed;
    if (startsWith(model, "E"))
        id.loader_flags |= id.data_offset ? 2 : 6;

    if (model == "D1") {
        id.camera_multipliers[0] *= 256 / 527.0f;
        id.camera_multipliers[2] *= 256 / 317.0f;
        return;
    }
    if (model == "D1X") {
        id.width -= 4;
        id.pixel_aspect = 0.5;
        return;
    }
    if (model == "D100") {
        if (id.loader_flags) {
            id.width += 3;
            id.raw_width = id.width + 3;
        }
        return;
    }
    if (startsWith(model, "D2X")) {
        id.width = id.width == 3264 ? 3232 : id.width - 8;
        return;
    }
    for (const NikonFrame &frame : nikonFrames)
        if (frame.isStart ? startsWith(model, frame.model) : model == frame.model) {
            id.height += frame.heightChange;
            id.width += frame.widthChange;
            if (frame.left >= 0)
                id.left_margin = frame.left;
            if (model == "D200")
                id.cfa_pattern = rggb;
            return;
        }
    if (id.raw_width == 4032) {
        adobe_coeff(scan, "Nikon", "COOLPIX P7700");
    } else if (startsWith(model, "COOLPIX P")) {
        id.loader_flags = 24;
        id.cfa_pattern = rggb;
        if (model.size() > 9 && model[9] == '7' && id.iso_speed >= 400)
            id.black = 255;
    } else if (scan.headerlessSize == 4771840) {
        if (!id.timestamp && nikon_e995(scan.source))
            id.model = "E995";
        if (id.model != "E995") {
            id.cfa_pattern = 0xb4b4b4b4;
            simple_coeff(id, 3);
            id.daylight_multipliers = {1.196f, 1.246f, 1.018f, id.daylight_multipliers[3]};
        }
    }
}

void fujifilm(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.model.size() > 7 && id.model.substr(7) == "S2Pro") {
        id.model = "S2Pro";
        setSize(id, 2880, 2144);
        id.flip = 6;
    } else if (id.raw_loader != Loader::Packed) {
        id.maximum = 0x3e00;
    }
    // Centres the picture in the frame, at even offsets.
    setMargins(id, ((id.raw_width - id.width) >> 2) * 2, ((id.raw_height - id.height) >> 2) * 2);
    switch (id.width) {
    case 2848:
    case 3664:
        id.cfa_pattern = bggr;
        break;
    case 4032:
    case 4952:
        id.left_margin = 0;
        break;
    case 3328:
        id.width = 3262;
        id.left_margin = 34;
        break;
    case 4936:
        id.left_margin = 4;
        break;
    default:
        if (id.model != "HS50EXR" && id.model != "F900EXR" && id.model != "S2Pro")
            takeStatedArea(scan);
    }
    if (id.model == "HS50EXR" || id.model == "F900EXR") {
        id.width += 2;
        id.left_margin = 0;
        id.cfa_pattern = bggr;
    }
    if (id.diagonal_layout)
        id.raw_width *= id.raw_count;
}

void konicaSettings(RawScan &scan)
{
    scan.id.raw_loader = Loader::Unpacked;
    scan.id.maximum = 0x3df;
    scan.in.order = ByteOrder::Big;
}

void konica(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.model == "KD-400Z") {
        setSize(id, 2312, 1712);
        id.raw_width = 2336;
        konicaSettings(scan);
    } else if (id.model == "KD-510Z") {
        setSize(id, 2607, 1956);
        id.raw_width = 2624;
        id.data_offset += 14;
        id.cfa_pattern = grbg;
        konicaSettings(scan);
    }
}

void minolta(RawScan &scan)
{
    Identity &id = scan.id;
    const std::string &model = id.model;
    if (startsWith(model, "KD-")) {
        konica(scan); // cameras made after the merger of the two makers
        return;
    }
    if (id.raw_loader == Loader::None) {
        id.maximum = 0xfff;
        id.raw_loader = Loader::Unpacked;
    }
    if (startsWith(model, "DiMAGE A")) {
        if (model == "DiMAGE A200")
            id.cfa_pattern = gbrg;
        id.bits_per_sample = 12;
        id.raw_loader = Loader::Packed;
    } else if (startsWith(model, "ALPHA") || startsWith(model, "DYNAX") || startsWith(model, "MAXXUM")) {
        // The same cameras are sold under three names in different regions
        const std::size_t number = model[0] == 'M' ? 7 : 6;
        std::string common = "DYNAX ";
        common += std::string_view(model).substr(std::min(number, model.size()));
        adobe_coeff(scan, id.make, common);
        id.raw_loader = Loader::Packed;
    } else if (startsWith(model, "DiMAGE G")) {
        switch (model.size() > 8 ? model[8] : ' ') {
        case '4':
            setSize(id, 2304, 1716);
            break;
        case '5':
            setSize(id, 2607, 1956);
            id.raw_width = 2624;
            break;
        case '6':
            setSize(id, 2848, 2136);
            break;
        default:
            break;
        }
        id.data_offset += 14;
        id.cfa_pattern = grbg;
        konicaSettings(scan);
    }
}

void pentax(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.model == "*ist D") {
        id.raw_loader = Loader::Unpacked;
        id.data_error = -1;
    } else if (id.model == "*ist DS") {
        id.height -= 2;
    } else if (id.width == id.raw_width && id.height == id.raw_height) {
        takeStatedArea(scan);
    }
}

void samsung(RawScan &scan)
{
    Identity &id = scan.id;
    const std::string &model = id.model;
    if (id.raw_width == 4704) {
        setMargins(id, 8, 8);
        id.height -= 8;
        id.width -= 16;
        id.loader_flags = 32;
    } else if (id.raw_height == 3714) {
        id.height -= 18;
        id.width = 5536;
        id.cfa_pattern = grbg;
        id.colors = 3;
    } else if (id.raw_width == 5632) {
        scan.in.order = ByteOrder::Little;
        id.height = 3694;
        setMargins(id, 32 + id.bits_per_sample, 2);
        id.width = 5574 - id.left_margin;
        if (id.bits_per_sample == 12)
            id.loader_flags = 80;
    } else if (id.raw_width == 5664) {
        setMargins(id, 96, 17);
        id.height -= 17;
        id.width = 5544;
        id.cfa_pattern = gbrg;
    } else if (model == "EX1") {
        scan.in.order = ByteOrder::Little;
        id.height -= 20;
        id.top_margin = 2;
        if ((id.width -= 6) > 3682) {
            id.height -= 10;
            id.width -= 46;
            id.top_margin = 8;
        }
    } else if (model == "WB2000") {
        scan.in.order = ByteOrder::Little;
        id.height -= 3;
        id.top_margin = 2;
        if ((id.width -= 10) > 3718) {
            id.height -= 28;
            id.width -= 56;
            id.top_margin = 8;
        }
    } else if (contains(model, "WB550")) {
        id.model = "WB550";
    } else if (model == "EX2F") {
        setSize(id, 4070, 3045);
        id.top_margin = 3;
        scan.in.order = ByteOrder::Little;
        id.cfa_pattern = gbrg;
        id.raw_loader = Loader::Unpacked;
    }
}

void hasselblad(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.raw_loader == Loader::LosslessJpeg)
        id.raw_loader = Loader::Hasselblad;
    switch (id.raw_width) {
    case 7262:
        setSize(id, 7248, 5444);
        setMargins(id, 7, 4);
        id.cfa_pattern = grbg;
        break;
    case 7410:
        setSize(id, 7328, 5502);
        setMargins(id, 41, 4);
        id.cfa_pattern = grbg;
        break;
    case 9044:
        setSize(id, 8964, 6716);
        setMargins(id, 40, 8);
        id.black += 256;
        id.loader_flags = 256;
        id.maximum = 0x8101;
        break;
    case 4090:
        id.model = "V96C";
        setMargins(id, 3, 6);
        id.height -= 6;
        id.width -= 10;
        id.cfa_pattern = grbg;
        break;
    default:
        break;
    }
}

void sinar(RawScan &scan)
{
    if (scan.id.raw_loader == Loader::None)
        scan.id.raw_loader = Loader::Unpacked;
    scan.id.maximum = 0x3fff;
}

void leaf(RawScan &scan)
{
    Identity &id = scan.id;
    id.maximum = 0x3fff;
    if (const std::optional<LosslessJpegHeader> header = scan.jpegHeader(id.data_offset); header && header->sample_bits == 15)
        id.maximum = 0x1fff;
    if (id.samples_per_pixel > 1)
        id.cfa_pattern = 0;
    if (id.samples_per_pixel > 1 || id.tile_length < id.raw_height) {
        id.raw_loader = Loader::LeafHdr;
        id.raw_width = id.tile_width;
    }
    if ((id.height | id.width) == 2048) {
        if (id.samples_per_pixel == 1) {
            id.cfa_pattern = 1;
            id.color_desc = "RBTG";
            id.model = "CatchLight";
            setMargins(id, 18, 8);
            setSize(id, 2016, 2032);
        } else {
            id.model = "DCB2";
            setMargins(id, 16, 10);
            setSize(id, 2022, 2028);
        }
    } else if (id.width + id.height == 3144 + 2060) {
        if (id.model.empty())
            id.model = "Cantare";
        if (id.width > id.height) {
            setMargins(id, 32, 6);
            setSize(id, 3072, 2048);
            id.cfa_pattern = grbg;
        } else {
            setMargins(id, 6, 32);
            setSize(id, 2048, 3072);
            id.cfa_pattern = bggr;
        }
        if (id.camera_multipliers[0] == 0 || id.model[0] == 'V')
            id.cfa_pattern = 0;
        else
            id.raw_count = id.samples_per_pixel;
    } else if (id.width == 2116) {
        id.model = "Valeo 6";
        setMargins(id, 55, 30);
        id.height -= 60;
        id.width -= 110;
        id.cfa_pattern = gbrg;
    } else if (id.width == 3171) {
        id.model = "Valeo 6";
        setMargins(id, 24, 24);
        id.height -= 48;
        id.width -= 48;
        id.cfa_pattern = bggr;
    }
}

void panasonic(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.raw_width <= 0 || id.raw_height <= 0) {
        id.raw_count = 0;
        return;
    }
    // Blocks of 16 bytes hold 14 samples.
    const std::uint64_t stored = scan.source.size() - std::min(scan.source.size(), id.data_offset);
    const std::uint64_t blocks = std::uint64_t(id.raw_width) * 8 / 7;
    if (stored / blocks == std::uint64_t(id.raw_height))
        id.raw_loader = Loader::Panasonic;
    if (id.raw_loader == Loader::None) {
        id.raw_loader = Loader::Unpacked;
        id.loader_flags = 4;
    }
    constexpr int lastCodingRead = 4;
    if (id.raw_loader == Loader::Panasonic && (scan.stated.panasonicCoding > lastCodingRead || stored > blocks * unsigned(id.raw_height) * 5 / 4))
        scan.refuse("Panasonic's later compression");

    id.zero_pixels_bad = true;
    bool known = false;
    const int corner = int(id.cfa_pattern) - 1;
    const int height = std::min(id.height + 12, id.raw_height);
    for (const PanasonicFrame &frame : panasonic_frames) {
        if (frame.rawWidth != id.raw_width || frame.rawHeight != id.raw_height)
            continue;
        known = true;
        setMargins(id, frame.left, frame.top);
        setSize(id, id.width + frame.widthChange, height + frame.heightChange);
    }
    if (!known && !takeStatedArea(scan))
        id.height = height;
    constexpr std::uint32_t corners[] = {rggb, grbg, gbrg, bggr};
    id.cfa_pattern = corners[(corner ^ (id.left_margin & 1) ^ id.top_margin * 2) & 3];
}

void olympus(RawScan &scan)
{
    Identity &id = scan.id;
    id.height += id.height & 1;
    if (id.exif_cfa)
        id.cfa_pattern = id.exif_cfa;
    if (id.width == 4100)
        id.width = 4096;
    if (id.width == 4080)
        id.width = 4056;
    const bool unpacked = id.raw_loader == Loader::Unpacked;
    if (unpacked)
        id.loader_flags = 4;
    id.bits_per_sample = 12;
    if (id.model == "E-300" || id.model == "E-500") {
        id.width -= 20;
        if (unpacked) {
            id.maximum = 0xfc3;
            id.channel_black = {};
        }
    } else if (id.model == "E-330") {
        id.width -= 30;
        if (unpacked)
            id.maximum = 0xf79;
    } else if (id.model == "SP550UZ") {
        id.thumb_offset = 0xa39800;
        id.thumb_length = std::uint32_t(scan.source.size() - std::min(scan.source.size(), id.thumb_offset));
        id.thumb_width = 640;
        id.thumb_height = 480;
    }
}

void sony(RawScan &scan)
{
    Identity &id = scan.id;
    const std::string &model = id.model;
    if (model == "DSC-F828") {
        id.width = 3288;
        id.left_margin = 5;
        id.masked_areas[1].right = -17;
        id.data_offset = 862144;
        id.raw_loader = Loader::Sony;
        id.cfa_pattern = 0x9c9c9c9c;
        id.colors = 4;
        id.color_desc = "RGBE";
        return;
    }
    if (model == "DSC-V3") {
        id.width = 3109;
        id.left_margin = 59;
        id.masked_areas[0].left = 9;
        id.data_offset = 787392;
        id.raw_loader = Loader::Sony;
        return;
    }
    switch (id.raw_width) {
    case 3984:
        adobe_coeff(scan, "Sony", "DSC-R1");
        id.width = 3925;
        scan.in.order = ByteOrder::Big;
        return;
    case 4928:
        if (id.height < 3280)
            id.width -= 8;
        return;
    case 5504:
        id.width -= id.height > 3664 ? 8 : 32;
        return;
    case 6048:
        id.width -= contains(model, "RX1") || contains(model, "A99") ? 30 : 24;
        return;
    case 7392:
        id.width -= 30;
        return;
    default:
        break;
    }
    if (model == "DSLR-A100") {
        if (id.width == 3880) {
            --id.height;
            id.width = ++id.raw_width;
        } else {
            id.height -= 4;
            id.width -= 4;
            scan.in.order = ByteOrder::Big;
            id.loader_flags = 2;
        }
        id.cfa_pattern = grbg;
    } else if (model == "DSLR-A350") {
        id.height -= 4;
    } else {
        takeStatedArea(scan);
    }
}

/// Encoded samples of 8 bits, some with the camera's own curve in the file.
void kodakCurve(RawScan &scan)
{
    Identity &id = scan.id;
    scan.in.order = ByteOrder::Little;
    if (id.cfa_pattern && id.data_offset) {
        scan.in.seek(id.data_offset < 4096 ? 168 : 5252);
        id.tone_curve.resize(65536);
        std::iota(id.tone_curve.begin(), id.tone_curve.end(), std::uint16_t(0));
        for (int i = 0; i < 256; ++i)
            id.tone_curve[i] = scan.in.get2();
    } else {
        linearise(id, 0, 3.875, 255);
    }
    id.raw_loader = id.cfa_pattern ? Loader::EightBit : Loader::KodakYrgb;
}

void kodak(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.model == "C603" || id.model == "C330" || id.model == "12MP") {
        kodakCurve(scan);
        return;
    }
    if (startsIgnoringCase(id.model, "EasyShare")) {
        id.data_offset = id.data_offset < 0x15000 ? 0x15000 : 0x17000;
        id.raw_loader = Loader::Packed;
        return;
    }
    if (id.cfa_pattern == ~0u)
        id.cfa_pattern = grbg;
    const auto withoutColours = [&id] {
        id.colors = 1;
        id.cfa_pattern = 0;
    };
    if (startsWith(id.model, "DCS460 "))
        id.model.resize(6);
    if (startsWith(id.model, "NC2000") || id.model == "EOSDCS3B" || id.model == "EOSDCS1" || id.model == "DCS420" || id.model == "DCS460"
        || id.model == "DCS460A") {
        id.width -= 4;
        id.left_margin = 2;
        if (id.model == "DCS460A")
            withoutColours();
    } else if (id.model == "DCS660M") {
        id.black = 214;
        withoutColours();
    } else if (id.model == "DCS760M") {
        withoutColours();
    }
    if (id.model.size() > 4 && id.model.substr(4) == "20X")
        id.color_desc = "MYCY";
    if (contains(id.model, "DC25")) {
        id.model = "DC25";
        id.data_offset = 15424;
    }
    if (startsWith(id.model, "DC2")) {
        id.raw_height = 244;
        const bool small = scan.source.size() < 100000;
        setSize(id, small ? 249 : 501, 242);
        id.raw_width = small ? 256 : 512;
        id.pixel_aspect = small ? 4.0 * 242 / (3.0 * 249) : 493.0 * 242 / (373.0 * 501);
        setMargins(id, 1, 1);
        id.colors = 4;
        id.cfa_pattern = 0x8d8d8d8d;
        simple_coeff(id, 1);
        id.daylight_multipliers = {id.daylight_multipliers[0], 1.179f, 1.209f, 1.036f};
        id.raw_loader = Loader::EightBit;
    } else if (id.model == "40") {
        id.model = "DC40";
        setSize(id, 768, 512);
        id.data_offset = 1152;
        id.raw_loader = Loader::KodakRadc;
    } else if (contains(id.model, "DC50")) {
        id.model = "DC50";
        setSize(id, 768, 512);
        id.data_offset = 19712;
        id.raw_loader = Loader::KodakRadc;
    } else if (contains(id.model, "DC120")) {
        id.model = "DC120";
        setSize(id, 848, 976);
        id.pixel_aspect = 976 / 0.75 / 848;
        id.raw_loader = id.compression == 7 ? Loader::KodakJpeg : Loader::KodakDc120;
    } else if (id.model == "DCS200") {
        id.thumb_width = 192;
        id.thumb_height = 128;
        id.thumb_offset = 6144;
        id.thumb_misc = 360;
        id.thumb_writer = ThumbnailKind::Layer;
        id.black = 17;
    }
}

void quickTake(RawScan &scan)
{
    Identity &id = scan.id;
    ByteCursor &in = scan.in;
    if (!startsWith(id.model, "QuickTake"))
        return;
    if (scan.head[5])
        id.model = "QuickTake 200";
    in.seek(544);
    id.height = in.get2();
    id.width = in.get2();
    in.skip(4);
    id.data_offset = in.get2() == 30 ? 738 : 736;
    if (id.height > id.width) {
        std::swap(id.height, id.width);
        in.seek(id.data_offset - 6);
        id.flip = ~in.get2() & 3 ? 5 : 6;
    }
    id.cfa_pattern = grbg;
}

void rollei(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.raw_loader != Loader::None)
        return;
    if (id.raw_width == 1316) {
        setSize(id, 1300, 1030);
        setMargins(id, 6, 1);
    } else if (id.raw_width == 2568) {
        setSize(id, 2560, 1960);
        setMargins(id, 8, 2);
    }
    id.cfa_pattern = bggr;
    id.raw_loader = Loader::Rollei;
}

/// Cameras that are the only ones of their make.
void singleModels(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.model == "STV680 VGA") {
        id.black = 16;
    } else if (id.model == "N95") {
        id.top_margin = 2;
        id.height = id.raw_height - 2;
    } else if (id.model == "N Digital") {
        setSize(id, 3072, 2047);
        id.cfa_pattern = grbg;
        id.data_offset = 0x1a00;
        id.raw_loader = Loader::Packed;
    } else if (id.model == "PIXL") {
        setMargins(id, 32, 4);
        id.height -= 4;
        id.width -= 32;
        linearise(id, 0, 7, 255);
    } else if (id.model == "Fotoman Pixtura") {
        setSize(id, 768, 512);
        id.data_offset = 3632;
        id.raw_loader = Loader::KodakRadc;
        id.cfa_pattern = grbg;
        simple_coeff(id, 2);
    }
}

struct MakerRules
{
    std::string_view make;
    void (*apply)(RawScan &scan);
};
constexpr MakerRules makerRules[] = {
    {"Canon", canon},
    {"Nikon", nikon},
    {"Fujifilm", fujifilm},
    {"Konica", konica},
    {"Minolta", minolta},
    {"Pentax", pentax},
    {"Samsung", samsung},
    {"Hasselblad", hasselblad},
    {"Sinar", sinar},
    {"Leaf", leaf},
    {"Leica", panasonic},
    {"Panasonic", panasonic},
    {"Olympus", olympus},
    {"Sony", sony},
    {"Kodak", kodak},
    {"Apple", quickTake},
    {"Rollei", rollei},
};


}

void applyFrameSizeRules(Identity &id)
{
    const std::string &model = id.model;
    if (id.height == 2624 && id.width == 3936)
        setSize(id, 3896, 2616);
    if (id.height == 3136 && id.width == 4864) {
        setSize(id, 4688, 3124);
        id.cfa_pattern = bggr;
    }
    if (id.width == 4352 && (model == "K-r" || model == "K-x")) {
        id.width = 4309;
        id.cfa_pattern = bggr;
    }
    if (id.width >= 4960 && startsWith(model, "K-5")) {
        id.left_margin = 10;
        id.width = 4950;
        id.cfa_pattern = bggr;
    }
    if (id.width == 4736 && model == "K-7") {
        setSize(id, 4684, 3122);
        id.cfa_pattern = bggr;
        id.top_margin = 2;
    }
    if (id.width == 6080 && model == "K-3") {
        id.left_margin = 4;
        id.width = 6040;
    }
    if (id.width == 7424 && model == "645D") {
        setSize(id, 7328, 5502);
        setMargins(id, 48, 29);
        id.cfa_pattern = grbg;
    }
    if (id.height == 3014 && id.width == 4096)
        id.width = 4014;
}

void applyCameraRules(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.make == "Canon" && scan.headerlessSize == 0 && id.bits_per_sample != 15)
        canonFrame(scan);
    for (const CanonModel &model : canon_model_ids)
        if (id.unique_id == 0x80000000u + model.id)
            adobe_coeff(scan, "Canon", model.name);
    for (const MakerRules &rules : makerRules)
        if (id.make == rules.make) {
            rules.apply(scan);
            return;
        }
    singleModels(scan);
}

}
