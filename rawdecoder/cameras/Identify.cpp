// The steps of identification in their order: the file's head, the container that it announces, make and model, the
// facts known about the camera, and finally the checks that all later code relies on.
#include "rawdecoder/cameras/CameraColours.h"
#include "rawdecoder/cameras/CameraRules.h"
#include "rawdecoder/cameras/HeaderlessCameras.h"
#include "rawdecoder/containers/Parsers.h"
#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/develop/ToneCurve.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace rawdecoder {

namespace {

using namespace std::string_view_literals;

// normaliseNames looks for these names inside the stated make, ignoring case, so "NIKON
// CORPORATION" becomes "Nikon". Later lookups and comparisons, such as the one with "Samsung",
// rely on this spelling.
constexpr std::string_view maker_names[] = {
    "AgfaPhoto", "Canon", "Casio", "Epson", "Fujifilm", "Mamiya", "Minolta", "Motorola", "Kodak", "Konica", "Leica",
    "Nikon", "Nokia", "Olympus", "Pentax", "Phase One", "Ricoh", "Samsung", "Sigma", "Sinar", "Sony",
};

/// Uses the position, depth and size of the samples that a RAF file states in a TIFF block before them.
void settleFujiData(RawScan &scan)
{
    Identity &id = scan.id;
    const RawScan::Stated &stated = scan.stated;
    if (!stated.dataOffset)
        return;
    id.data_offset = stated.dataOffset;
    if (stated.dataBits)
        id.bits_per_sample = stated.dataBits;
    const std::uint64_t pixels = std::uint64_t(id.raw_width) * std::uint64_t(id.raw_height);
    if (!stated.dataBytes || !stated.dataBits)
        return;
    // Compares the stated bytes with what the samples need. 1000 pixels of 14 bits take 1750
    // bytes: 1700 bytes must be compressed and are refused, 1750 to 1999 are packed, and from 2000
    // on the samples stay in 16 bits each.
    if (stated.dataBytes * 8 < pixels * unsigned(stated.dataBits)) {
        scan.refuse("Fujifilm's compression");
    } else if (stated.dataBytes < pixels * 2 && id.raw_loader == Loader::Unpacked) {
        id.raw_loader = Loader::Packed;
        id.loader_flags = 24;
    }
}

void identifyRaf(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.seek(84);
    id.thumb_offset = in.get4();
    id.thumb_length = in.get4();
    // Kept apart from id.thumb_offset, so that the steps below use the header's value whatever the
    // parsers store there.
    const std::uint64_t thumbnail = id.thumb_offset;
    in.seek(92);
    parse_fuji(scan, in.get4());
    if (thumbnail > 120) {
        in.seek(120);
        // A word other than 0 at 120 adds one picture. The word belongs to the header only if the
        // thumbnail starts behind it, hence the condition.
        id.raw_count += in.get4() != 0;
    }
    id.raw_loader = Loader::Unpacked;
    in.seek(100);
    id.data_offset = in.get4();
    parse_tiff(scan, id.data_offset);
    // In a JPEG with Exif data the TIFF block begins after 12 bytes: 2 for the start marker, 4 for
    // the segment's marker and length, 6 for the Exif mark.
    parse_tiff(scan, thumbnail + 12);
    apply_tiff(scan);
    // Has to come last, because it needs the frame size and the loader, and replaces the data
    // offset read from the header.
    settleFujiData(scan);
}

void identifyNokia(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    id.make = "NOKIA";
    in.order = ByteOrder::Little;
    in.seek(300);
    id.data_offset = in.get4();
    const std::uint32_t bytes = in.get4();
    id.width = in.get2();
    id.height = in.get2();
    // A size of 0 would make the division below fail. With a raw_count of 0, identify skips
    // settlePictures.
    if (!id.width || !id.height) {
        id.raw_count = 0;
        return;
    }
    id.bits_per_sample = int(bytes * 8ull / (std::uint64_t(id.width) * std::uint64_t(id.height)));
    if (id.bits_per_sample == 8)
        id.raw_loader = Loader::EightBit;
    else if (id.bits_per_sample == 10)
        id.raw_loader = Loader::Nokia;
    else
        id.raw_count = 0;
    if (id.raw_count) {
        // Rows that the data holds beyond the stated height are taken as a top margin. With a
        // width of 1000 at 10 bits a row has 1250 bytes, so 1012500 bytes are 810 rows; a height
        // of 800 leaves a margin of 10. The depth above still comes out as 10, since 10.125 is
        // rounded down.
        id.top_margin = int(bytes / unsigned(id.width * id.bits_per_sample / 8)) - id.height;
        id.raw_height = id.height + id.top_margin;
    }
    id.masked_areas[0].right = 1;
    id.cfa_pattern = grbg;
}

void identifyPhaseOne(RawScan &scan, std::size_t mark)
{
    parse_phase_one(scan, mark);
    if (mark && parse_tiff(scan, 0))
        apply_tiff(scan);
}

void identifyCiff(RawScan &scan)
{
    scan.id.data_offset = scan.headerLength;
    // The minimum keeps the length from wrapping round when the file states a header longer than
    // itself. The length is then 0.
    parse_ciff(scan, scan.headerLength, scan.in.end() - std::min<std::uint64_t>(scan.in.end(), scan.headerLength));
    scan.id.raw_loader = Loader::Canon;
}

void identifyTiff(RawScan &scan)
{
    if (parse_tiff(scan, 0))
        apply_tiff(scan);
}

void identifyJpeg(RawScan &scan)
{
    scan.in.order = ByteOrder::Big;
    scan.in.seek(4);
    scan.id.data_offset = 4ull + scan.in.get2();
    scan.in.seek(scan.id.data_offset);
    // The offset points just behind the first segment, whose length counts its own two bytes but
    // not the four before them. In an ordinary JPEG another marker, starting with 0xff, follows
    // there. In that case the TIFF block isn't parsed, and a make that is still empty leads
    // identify to tryFallbacks.
    if (scan.in.get1() != 0xff)
        parse_tiff(scan, 12);
    scan.id.thumb_offset = 0;
}

void identifyContax(RawScan &scan)
{
    scan.id.make = "Contax";
    scan.id.model = "N Digital";
    scan.in.seek(33);
    get_timestamp(scan, true);
    scan.in.seek(60);
    // The file stores the multiplier of channel 3 before that of channel 2.
    for (int c : {0, 1, 3, 2})
        scan.id.camera_multipliers[c] = float(scan.in.get4());
}

void identifyFotoman(RawScan &scan)
{
    scan.id.make = "Logitech";
    scan.id.model = "Fotoman Pixtura";
}

void identifyQuickTake100(RawScan &scan)
{
    scan.id.make = "Apple";
    scan.id.model = "QuickTake 100";
    scan.id.raw_loader = Loader::Quicktake100;
}

void identifyQuickTake150(RawScan &scan)
{
    scan.id.make = "Apple";
    scan.id.model = "QuickTake 150";
    scan.id.raw_loader = Loader::KodakRadc;
}

void identifyRiff(RawScan &scan)
{
    scan.in.seek(0);
    parse_riff(scan);
}

/// For files that state the camera's name in front of the samples.
void identifyNamed(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.seek(6);
    id.make = in.getText(8);
    id.model = in.getText(8);
    id.model2 = in.getText(16);
    id.data_offset = in.get2();
    in.skip(2);
    id.raw_width = in.get2();
    id.raw_height = in.get2();
    id.raw_loader = Loader::Nokia;
    id.cfa_pattern = grbg;
}

void identifyArri(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.order = ByteOrder::Little;
    in.seek(20);
    id.width = int(in.get4() & 0xffff);
    id.height = int(in.get4() & 0xffff);
    id.make = "ARRI";
    in.seek(668);
    id.model = in.getText(64);
    id.data_offset = 4096;
    id.raw_loader = Loader::Packed;
    id.loader_flags = 88;
    id.cfa_pattern = grbg;
}

void identifyXpds(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.order = ByteOrder::Little;
    in.seek(2048);
    id.make = in.getText(41);
    id.raw_height = in.get2();
    id.raw_width = in.get2();
    in.skip(56);
    id.model = in.getText(30);
    id.data_offset = 0x10000;
    id.raw_loader = Loader::CanonRmf;
    id.tone_curve = ToneCurve(0, 12.25).linearisation(1023);
}

void identifyRed(RawScan &scan)
{
    scan.id.make = "Red";
    scan.id.model = "One";
    parse_redcine(scan);
    scan.id.raw_loader = Loader::Redcine;
}

void identifyMinolta(RawScan &scan)
{
    parse_minolta(scan, 0);
}

void refuseFoveon(RawScan &scan)
{
    scan.id.raw_count = 0;
}

/// The bytes that identify a container, and their position in the head of the file. A "." matches any byte.
struct Signature
{
    std::size_t place;
    std::string_view bytes;
    void (*identify)(RawScan &);
};
// The first match wins, so the longer CIFF marks must precede the plain "II" and "MM", which match
// the same files. Marks containing a zero byte need the sv suffix: without it "\0MRM" would be an
// empty text, which matches every file.
constexpr Signature signatures[] = {
    {0, "II....HEAPCCDR", identifyCiff},
    {0, "MM....HEAPCCDR", identifyCiff},
    {0, "II", identifyTiff},
    {0, "MM", identifyTiff},
    {0, "\xff\xd8\xff\xe1..Exif", identifyJpeg},
    {25, "ARECOYK", identifyContax},
    {0, "PXN\0"sv, identifyFotoman},
    {0, "qktk\0"sv, identifyQuickTake100},
    {0, "qktn\0"sv, identifyQuickTake150},
    {0, "FUJIFILM", identifyRaf},
    {0, "RIFF", identifyRiff},
    {0, "\0\1\0\1\0\x40"sv, identifyNamed},
    {0, "NOKIARAW", identifyNokia},
    {0, "ARRI", identifyArri},
    {0, "XPDS", identifyXpds},
    {4, "RED1", identifyRed},
    {0, "DSC-Image", parse_rollei},
    {0, "PWAD", parse_sinar_ia},
    {0, "\0MRM"sv, identifyMinolta},
    {0, "FOVb", refuseFoveon},
    {0, "CI", parse_cine},
};

/// Identifies the container by the head of the file. Returns false if it is unknown.
bool probeHead(RawScan &scan)
{
    const std::string_view head(reinterpret_cast<const char *>(scan.head.data()), scan.head.size());
    // This search must come before the table, where a file starting with "IIII" would already be
    // taken for a TIFF by its first two bytes.
    for (const std::string_view mark : {"MMMM", "IIII"}) // anywhere in the head, as a TIFF may precede the mark
        if (const std::size_t place = head.find(mark); place != std::string_view::npos) {
            identifyPhaseOne(scan, place);
            return true;
        }
    const auto isThere = [head](const Signature &signature) {
        return std::ranges::equal(head.substr(signature.place, signature.bytes.size()), signature.bytes,
                                  [](char byte, char expected) { return expected == '.' || byte == expected; });
    };
    const Signature *const found = std::ranges::find_if(signatures, isThere);
    if (found == std::end(signatures))
        return false;
    found->identify(scan);
    return true;
}

/// For files that have neither a known head nor a known size.
void tryFallbacks(RawScan &scan)
{
    Identity &id = scan.id;
    parse_smal(scan);
    if (!id.make.empty())
        return;
    parse_jpeg(scan, 0);
    constexpr std::uint64_t blockBeforeEnd = 6404096;
    // The size is checked first because the subtraction in the next line would wrap round in a
    // shorter file.
    if (startsWith(id.model, "ov") && scan.in.end() >= blockBeforeEnd) {
        scan.in.seek(scan.in.end() - blockBeforeEnd);
        std::array<char, 32> block = {};
        scan.in.read(reinterpret_cast<std::uint8_t *>(block.data()), block.size());
        if (startsWith(std::string_view(block.data(), block.size()), "BRCMn\0"sv)) {
            id.make = "OmniVision";
            // The position is already 32 bytes into the block after reading its head, so the
            // samples start 32 + 32736 = 32768 bytes from the start of the block.
            id.data_offset = scan.in.position() + 32736;
            // Must precede the next line: the width found so far becomes the visible width before
            // the full row length replaces it.
            id.width = id.raw_width;
            id.raw_width = 2611;
            id.raw_loader = Loader::Nokia;
            id.cfa_pattern = 0x16161616;
            return;
        }
    }
    id.raw_count = 0;
}

void trimBlanks(std::string &text)
{
    // If the text is empty or all blanks, the search returns npos, and adding 1 wraps it to 0, so
    // that everything is erased.
    text.erase(text.find_last_not_of(' ') + 1);
}

void normaliseNames(Identity &id)
{
    if (startsWith(id.make, "OM Digital Solutions"))
        id.make = "Olympus";
    for (const std::string_view name : maker_names)
        if (findIgnoringCase(id.make, name) != std::string::npos)
            id.make = name;
    if (id.make == "Kodak" || id.make == "Leica") {
        std::size_t cut = findIgnoringCase(id.model, " DIGITAL CAMERA");
        if (cut == std::string::npos)
            cut = id.model.find("FILE VERSION");
        // If neither phrase occurs, cut is npos, and the minimum leaves the model as it is.
        id.model.resize(std::min(cut, id.model.size()));
    }
    if (startsIgnoringCase(id.model, "PENTAX"))
        id.make = "Pentax";
    trimBlanks(id.make);
    trimBlanks(id.model);
    // Needs the make in its final, trimmed form: "Canon EOS 5D" becomes "EOS 5D" only if the make
    // is "Canon" by now.
    if (startsIgnoringCase(id.model, id.make + " "))
        id.model.erase(0, id.make.size() + 1);
    for (const std::string_view series : {"FinePix "sv, "Digital Camera "sv})
        if (startsWith(id.model, series))
            id.model.erase(0, series.size());
}

void chooseDngLoader(RawScan &scan)
{
    Identity &id = scan.id;
    // ~0u means that no pattern was stated, 0 that the data has no mosaic. The samples per pixel
    // are then read in two ways: 3 without a pattern are three colours, while 2 with a pattern are
    // two pictures.
    if (id.cfa_pattern == ~0u)
        id.cfa_pattern = 0;
    (id.cfa_pattern ? id.raw_count : id.colors) = id.samples_per_pixel;
    if (id.raw_ifd >= 0 && id.ifds[std::size_t(id.raw_ifd)].floating_point)
        scan.refuse("floating point DNG");
    switch (id.compression) {
    case 1:
        id.raw_loader = Loader::PackedDng;
        break;
    case 7:
        id.raw_loader = Loader::LosslessDng;
        break;
    case 34892:
        id.raw_loader = Loader::LossyDng;
        break;
    default:
        id.raw_loader = Loader::None;
        scan.refuse("this compression of DNG files");
    }
}

void settleColours(RawScan &scan)
{
    Identity &id = scan.id;
    constexpr float smallestDiagonal = 0.125f;
    const float diagonal = id.embedded_matrix[0][0]; // of four colours, the first may have a negative red component
    // A matrix that was left at zero fails this test, and the camera's table entry is used
    // instead. With three colours a first element of -0.5 fails too, with four it passes.
    if ((id.colors > 3 ? std::abs(diagonal) : diagonal) > smallestDiagonal) {
        id.rgb_from_camera = id.embedded_matrix;
        id.use_raw_color = false;
    }
    if (id.use_raw_color) {
        adobe_coeff(scan, id.make, id.model);
    } else {
        // The entry is looked up even if the file brings its own matrix, because settleLevels
        // takes black and white levels from it.
        if (!scan.known)
            scan.known = findCameraColours(id.make, id.model);
        // The file's own matrix only converts from the camera's colours, not to them.
        if (scan.known && id.camera_from_xyz == CameraRows())
            id.camera_from_xyz = scan.known->cameraFromXyz();
    }
    if (id.raw_loader == Loader::KodakRadc && id.use_raw_color)
        adobe_coeff(scan, "Apple", "QuickTake");
}

/// Takes the levels that the file doesn't state from the camera's table entry, and converts them to the depth of the
/// samples. The depth of an entry is the one nearest to its white level.
void settleLevels(RawScan &scan, std::uint32_t statedWhite, int statedBits)
{
    Identity &id = scan.id;
    if (id.raw_loader == Loader::SonyArw2)
        statedBits = 12;
    // Moves a level from one depth to another by shifting. 16383 at 14 bits becomes 4095 at 12
    // bits, and 128 at 12 bits becomes 512 at 14. Stated depths outside 10 to 14, including an
    // unknown depth of 0, leave the level unchanged.
    const auto atDepth = [&](std::uint32_t level, int from) {
        // Samples of 16 bits often use fewer. The table's levels then apply unchanged.
        if (statedBits < 10 || statedBits > 14)
            return level;
        return statedBits < from ? level >> (from - statedBits) : level << (statedBits - from);
    };
    if (scan.stated.blackBits)
        for (std::uint32_t &black : id.channel_black)
            black = atDepth(black, scan.stated.blackBits);
    if (scan.known && !id.dng_version && id.raw_loader != Loader::CanonSraw) {
        const int white = scan.known->white;
        // A white level of 15892 is 492 away from 1 << 14 and further from the other powers, so
        // the entry counts as 14 bits. An entry without a white level gives no hint of its depth,
        // so its black level is used as it stands.
        int bits = 10;
        for (int depth : {12, 14, 16})
            if (std::abs(white - (1 << depth)) < std::abs(white - (1 << bits)))
                bits = depth;
        id.table_black = white ? atDepth(scan.known->black, bits) : scan.known->black;
        if (white && !statedWhite)
            id.maximum = atDepth(std::uint32_t(white), bits);
    }
    const bool depthKnown = id.bits_per_sample != 0;
    if (!depthKnown)
        id.bits_per_sample = 12;
    // Larger depths are left alone here, as the shift below is undefined from 32 bits on.
    // settlePictures drops such pictures afterwards.
    if (id.bits_per_sample > 16)
        return;
    const std::uint32_t largest = (1u << id.bits_per_sample) - 1;
    if (id.maximum == 0)
        id.maximum = largest;
    // Limits a white level that came from a table or rule to what the samples can hold, for
    // example 16383 to 4095 at 12 bits. Files with a tone curve are left out, since a curve may
    // yield values above the stored depth.
    if (!statedWhite && depthKnown && id.tone_curve.empty() && id.bits_per_sample >= 10)
        id.maximum = std::min(id.maximum, largest);
}

void settleFrame(Identity &id)
{
    if (id.diagonal_width) {
        // Frames stored diagonally get the size of the square that holds the turned picture. With
        // layout 0, 4000 x 3000 gives a diagonal width of 2000, a width of 3000 + 2000 = 5000 and
        // a height of 4999. With layout 1 the same size gives 4000, 1500 + 4000 = 5500 and 5499.
        id.diagonal_width = id.width >> !id.diagonal_layout;
        if (id.diagonal_width % 2 == 0)
            id.cfa_pattern = 0x49494949;
        id.width = (id.height >> id.diagonal_layout) + id.diagonal_width;
        id.height = id.width - 1;
        id.pixel_aspect = 1;
    } else if (!id.dng_version) {
        // The camera rules know sizes that some files omit. A DNG always states its frame.
        id.raw_height = std::max(id.raw_height, id.height);
        id.raw_width = std::max(id.raw_width, id.width);
    }
    if (id.raw_height == 0)
        id.raw_height = id.height;
    if (id.raw_width == 0)
        id.raw_width = id.width;
}

/// Checks the sizes that all code working with a frame relies on, because files can state anything.
bool hasPlausibleFrame(Identity &id)
{
    constexpr int smallest = 22;
    constexpr int largest = 0xffff;
    constexpr std::int64_t mostPixels = 1 << 30;
    // Products are formed in 64 bits, because 65535 x 65535 exceeds an int.
    const bool plausible = id.height >= smallest && id.width >= smallest && id.height <= largest && id.width <= largest
        && id.raw_height >= smallest && id.raw_width >= smallest && id.raw_height <= largest && id.raw_width <= largest
        && std::int64_t(id.raw_height) * id.raw_width <= mostPixels && std::int64_t(id.height) * id.width <= mostPixels
        && id.top_margin >= 0 && id.left_margin >= 0 && id.top_margin < id.raw_height && id.left_margin < id.raw_width
        && id.diagonal_layout >= 0 && id.diagonal_layout <= 1;
    // For diagonal frames, width and height describe the turned picture and can't be compared with
    // the stored frame, so they aren't trimmed.
    if (!plausible || id.diagonal_width)
        return plausible;
    id.height = std::min(id.height, id.raw_height - id.top_margin);
    id.width = std::min(id.width, id.raw_width - id.left_margin);
    // Trimming can make a valid size too small. With 1000 rows, a top margin of 990 and a height
    // of 900, only 10 rows remain, and the frame is rejected.
    return id.height >= smallest && id.width >= smallest;
}

void checkColours(Identity &id)
{
    // Treats invalid multipliers as missing. -1 requests automatic balance.
    bool usable = true;
    for (float multiplier : id.camera_multipliers)
        usable = usable && std::isfinite(multiplier) && std::abs(multiplier) < 1e9f;
    if (!usable)
        id.camera_multipliers = {0, 1, 0, 0};
    for (float &multiplier : id.daylight_multipliers)
        if (!std::isfinite(multiplier))
            multiplier = 1;
    bool matrixUsable = true;
    for (const auto &row : id.rgb_from_camera)
        for (float value : row)
            matrixUsable = matrixUsable && std::isfinite(value);
    for (const auto &row : id.camera_from_xyz)
        for (double value : row)
            matrixUsable = matrixUsable && std::isfinite(value);
    // One unusable value in either matrix discards both, so that no conversion is left half
    // replaced.
    if (!matrixUsable) {
        id.rgb_from_camera = Identity().rgb_from_camera;
        id.camera_from_xyz = {};
        id.use_raw_color = true;
    }
    // Written as a negated range because comparisons with NaN are false: NaN thus ends up as 1
    // too.
    if (!(id.pixel_aspect >= 0.1 && id.pixel_aspect <= 10))
        id.pixel_aspect = 1;
    for (float *value : {&id.iso_speed, &id.shutter, &id.aperture, &id.focal_length, &id.exposure_comp, &id.flash_used})
        if (!std::isfinite(*value))
            *value = 0;
}

void boundThumbnail(RawScan &scan)
{
    Identity &id = scan.id;
    if (id.thumb_offset >= scan.source.size()) {
        id.thumb_offset = 0;
        id.thumb_length = 0;
    } else {
        // The branch above ensures that the offset lies inside the file, so the subtraction can't
        // wrap. In a file of 1000 bytes, an offset of 900 and a length of 500 give a length of
        // 100.
        id.thumb_length = std::uint32_t(std::min<std::uint64_t>(id.thumb_length, scan.source.size() - id.thumb_offset));
    }
}

void settlePictures(RawScan &scan)
{
    Identity &id = scan.id;
    if (!id.height)
        id.height = id.raw_height;
    if (!id.width)
        id.width = id.raw_width;
    // Saved before the rules run, because they may change both values and settleLevels has to tell
    // what was known beforehand from what was filled in.
    const int statedBits = id.bits_per_sample;
    const std::uint32_t statedWhite = id.maximum;
    applyFrameSizeRules(id);
    if (id.dng_version) {
        chooseDngLoader(scan);
    } else {
        applyCameraRules(scan);
        if (id.model.empty())
            id.model = sizeText(id.width, id.height);
        if (id.cfa_pattern == ~0u)
            id.cfa_pattern = 0x94949494;
        if (id.thumb_offset && !id.thumb_height)
            if (const std::optional<LosslessJpegHeader> header = scan.jpegHeader(id.thumb_offset)) {
                id.thumb_width = header->jpeg_columns;
                id.thumb_height = header->jpeg_rows;
            }
    }
    // The order matters: settleColours looks up the camera's entry that settleLevels reads, and
    // the pattern shift and checks below need the frame from settleFrame.
    settleColours(scan);
    settleFrame(id);
    settleLevels(scan, statedWhite, statedBits);

    if (scan.xtransFromFrame) {
        // The pattern was stated for the whole frame and has to start at the visible corner
        // instead: with a top margin of 7, row 0 takes row 1 of the frame's pattern. The copy is
        // needed because the loop overwrites its source. The unsigned sums keep the index within 0
        // to 5 even for negative margins, which are rejected only later.
        const auto frame = id.xtrans_pattern;
        for (int row = 0; row < 6; ++row)
            for (int column = 0; column < 6; ++column)
                id.xtrans_pattern[row][column] = frame[unsigned(row + id.top_margin) % 6][unsigned(column + id.left_margin) % 6];
    }

    const std::uint64_t stated = id.raw_ifd < 0 ? 0 : std::accumulate(id.ifds[std::size_t(id.raw_ifd)].byte_counts.begin(),
                                                                    id.ifds[std::size_t(id.raw_ifd)].byte_counts.end(), std::uint64_t(0));
    const bool plain = id.raw_loader == Loader::Unpacked || id.raw_loader == Loader::Packed;
    // Fewer bytes than plain samples need mean compression: 6000 x 4000 samples of 12 bits take
    // 36000000 bytes. Without a stated byte count the test is skipped.
    if (id.make == "Samsung" && plain && stated && stated * 8 < std::uint64_t(id.raw_width) * std::uint64_t(id.raw_height) * unsigned(id.bits_per_sample))
        scan.refuse("Samsung's later compression");
    if (id.raw_loader == Loader::LossyDng)
        scan.refuse("lossy DNG");
    if (id.raw_loader == Loader::KodakJpeg)
        scan.refuse("Kodak's lossy JPEG");
    if (id.raw_loader == Loader::Redcine)
        scan.refuse("Redcode");

    if (id.color_desc.empty())
        id.color_desc = id.colors == 3 ? "RGBG" : "GMCY";
    // hasPlausibleFrame also trims the visible size, and runs only if all tests before it pass.
    if (!id.refusal.empty() || id.raw_loader == Loader::None || id.bits_per_sample > 16 || id.bits_per_sample < 1 || id.samples_per_pixel > 4
        || id.colors > 4 || id.colors < 1 || !hasPlausibleFrame(id))
        id.raw_count = 0;
}

}

Identity identify(const ByteSource &source)
{
    RawScan scan(source);
    ByteCursor &in = scan.in;
    Identity &id = scan.id;

    in.order = in.get2() == unsigned(ByteOrder::Little) ? ByteOrder::Little : ByteOrder::Big;
    // These are the four bytes after the order mark. Only CIFF files use them as the header's
    // length, but they are read before the container is known.
    scan.headerLength = in.get4();
    in.seek(0);
    in.read(scan.head.data(), scan.head.size());

    if (!probeHead(scan)) {
        // The size is set only when no signature matched, so a file with a known head can't be
        // mistaken for a headerless one of equal length.
        scan.headerlessSize = source.size();
        identifyHeaderless(scan);
    }
    // Also reached by files whose container was recognised but gave no make.
    if (id.make.empty())
        tryFallbacks(scan);
    normaliseNames(id);
    if (id.raw_count > 0)
        settlePictures(scan);
    id.raw_count = std::max(id.raw_count, 0);
    // An orientation set by a parser or table comes first, then the one from the TIFF data, then
    // none.
    if (id.flip == ~0u)
        id.flip = id.tiff_flip;
    if (id.flip == ~0u)
        id.flip = 0;
    checkColours(id);
    boundThumbnail(scan);
    id.byte_order = in.order;
    // id is a reference into scan, so without the move the whole identity would be copied.
    return std::move(id);
}

}
