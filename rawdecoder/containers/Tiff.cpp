/*
 * Walks the directories of a TIFF file and gathers what they say about the picture in the shared
 * Identity. parse_tiff checks the header and follows the chain; parse_tiff_ifd adds a record to
 * the list and lets a DirectoryParser fill it, offering each entry to its readers in turn. Entries
 * that point to further directories lead back into parse_tiff_ifd on the same cursor, so nested
 * code shares the position, byte order and results. Values that depend on several entries are kept
 * in the parser and settled after the last one. Much of the logic relies on entries coming in
 * ascending order of tag, as TIFF requires.
 */
#include "rawdecoder/containers/Parsers.h"
#include "rawdecoder/containers/TiffEntry.h"
#include "rawdecoder/develop/ColourMatrix.h"
#include "rawdecoder/source/SonyCipher.h"

#include <cmath>
#include <cstdio>
#include <ctime>
#include <utility>

namespace rawdecoder {

namespace {

// This also ends chains that loop back on themselves: parse_tiff_ifd adds a record for each
// directory and refuses once the list is full.
constexpr std::size_t mostDirectories = 10;
constexpr unsigned mostEntries = 512;
// With eight bytes for each number, a list of offsets or sizes takes at most 2 MiB, whatever count
// an entry claims.
constexpr std::uint32_t mostTiles = 1 << 18;

// Takes at most 63 characters and drops everything from the first line break on. Without a line
// break, find returns npos and substr keeps the whole text.
std::string textLine(ByteCursor &in, std::uint32_t count)
{
    std::string text = in.getText(std::min<std::uint32_t>(count, 63));
    return text.substr(0, text.find('\n'));
}

/// Reads one directory, and combines fields that are only meaningful together.
class DirectoryParser
{
public:
    // The cursor is bound by reference to the one in the scan, so a cursor that readSonyBlock puts
    // in its place is also the one that nested parsers use.
    DirectoryParser(RawScan &scan, std::uint64_t base, std::size_t record)
        : scan(scan), in(scan.in), id(scan.id), base(base), m_record(record)
    {
    }

    bool read()
    {
        // The order of these steps matters: the version comes first, then the entries, and only
        // then what needs several entries at once. If the entries can't be read, the encrypted
        // block and the colours are left alone.
        findDngVersion();
        const bool read = forEachTiffEntry(in, base, scan.budget, mostEntries, [this](const TiffEntry &entry) {
            // SubfileType has a lower tag than these, so in a sorted directory m_isReduced is
            // already known when they arrive.
            const bool isOfPixels = (entry.tag >= 50712 && entry.tag <= 50718) || entry.tag == 50829 || entry.tag == 50830;
            if (m_isReduced && isOfPixels)
                return; // a smaller copy of the raw data has levels and margins of its own
            // A reader returns true when it knows the tag, even if it rejects the value, and that
            // ends the chain. A tag listed in two readers would therefore reach only the first,
            // and a value is taken from the cursor by one reader at most.
            readGeometry(entry) || readTexts(entry) || readBalance(entry) || readLevels(entry) || readColours(entry) || readPointers(entry);
        });
        if (!read)
            return false;
        readSonyBlock();
        settleColours();
        return true;
    }

private:
    RawScan &scan;
    ByteCursor &in;
    Identity &id;
    // Added to the offsets in most entries. It is zero for a plain file, and the start of the
    // embedded file for a nested one.
    const std::uint64_t base;
    // The index of the record being filled. readSubDirectories can move it to a new record halfway
    // through the directory.
    std::size_t m_record;

    /// DNG files may contain colour matrices for two kinds of light.
    struct Measurement
    {
        // One row for each camera colour, with X, Y and Z as its columns.
        std::array<std::array<double, 3>, 4> matrix = {};
        bool hasMatrix = false;
        // Starts as the identity, so a file without a calibration leaves the matrix unchanged in
        // settleColours.
        std::array<std::array<double, 4>, 4> calibration = {{{1, 0, 0, 0}, {0, 1, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}}};
        unsigned light = 0; ///< the light source as numbered by EXIF
    };
    std::array<Measurement, 2> m_measurements;
    bool m_isReduced = false;
    std::array<double, 4> m_analogBalance = {1, 1, 1, 1};
    // A zero in the first element means that the file states no neutral colour.
    std::array<double, 4> m_neutral = {};
    std::array<double, 3> m_white = {}; ///< in XYZ; an alternative to m_neutral
    // The colour codes of the mosaic as the file states them. They are kept because settlePattern
    // must run again if the meaning of the codes arrives later.
    std::array<std::uint8_t, 16> m_pattern = {};
    int m_patternLength = 16;
    // The colour code that each colour index stands for. Codes 0, 1 and 2 are their own indices
    // unless the file or readPattern says otherwise.
    std::array<std::uint8_t, 4> m_planes = {0, 1, 2, 3};
    std::uint32_t m_sonyOffset = 0;
    std::uint32_t m_sonyLength = 0;
    std::uint32_t m_sonyKey = 0;
    // Stays zero until the entry with the pixel data is found; readPointers and readImacon compare
    // against it.
    std::uint32_t m_imaconLength = 0;

    /// Reads the DNG version in advance, because the meaning of earlier fields depends on it.
    void findDngVersion()
    {
        // The entries are walked twice, so the cursor must return to the start of the directory
        // for the real pass.
        const std::uint64_t start = in.position();
        forEachTiffEntry(in, base, scan.budget, mostEntries, [this](const TiffEntry &entry) {
            if (entry.tag == 50706)
                readDngVersion();
        });
        in.seek(start);
    }
    void readDngVersion()
    {
        // The four bytes go in from the top: 1, 4, 0, 0 becomes 0x01040000. Starting from zero
        // matters, because the version is read once in advance and again in readTexts.
        id.dng_version = 0;
        for (int i = 0; i < 4; ++i)
            id.dng_version = id.dng_version << 8 | in.get1();
    }

    // Accessed by index, because nested directories may be added to the list and reallocate it.
    TiffDirectory &record() { return id.ifds[m_record]; }

    /// Tags that describe where and how the pixels are stored, including makers' private ones.
    enum GeometryTag : unsigned {
        SubfileType = 254,
        Width = 256,
        Height = 257,
        BitsPerSample = 258,
        Compression = 259,
        Photometric = 262,
        StripOffsets = 273,
        Orientation = 274,
        SamplesPerPixel = 277,
        StripByteCounts = 279,
        TileWidth = 322,
        TileLength = 323,
        TileOffsets = 324,
        TileByteCounts = 325,
        SubDirectories = 330,
        SampleFormat = 339,
        JpegOffset = 513,
        JpegLength = 514,

        PanasonicWidth = 2,
        PanasonicHeight = 3,
        PanasonicTop = 4,
        PanasonicLeft = 5,
        PanasonicBottom = 6,
        PanasonicRight = 7,
        PanasonicPattern = 9,
        PanasonicCoding = 45,
        PanasonicOffset = 280,

        SonyCoding = 28672,
        SonyPlace = 29895,
        SonySize = 29896,

        CanonPattern = 50656,

        SamsungStrips = 40976,

        DngLayout = 50711,
        DngActiveArea = 50829,

        FujifilmWidth = 61441,
        FujifilmHeight = 61442,
        FujifilmBits = 61443,
        FujifilmPacking = 61446,
        FujifilmOffset = 61447,
        FujifilmByteCount = 61448,

        KodakData = 64772,
    };

    bool readGeometry(const TiffEntry &entry)
    {
        // Each call takes the next value from the cursor, so entries with several values are read
        // by calling it repeatedly, in the order in which the file stores them.
        const auto value = [&] { return sizeFrom(getint(in, entry.type)); };
        switch (entry.tag) {
        case SubfileType:
            // Only the lowest bit counts: it marks a reduced copy of another picture in the file.
            m_isReduced = getint(in, entry.type) & 1;
            return true;
        case PanasonicWidth:
        case Width:
        case FujifilmWidth:
            record().width = value();
            return true;
        case PanasonicHeight:
        case Height:
        case FujifilmHeight:
            record().height = value();
            return true;
        case BitsPerSample:
        case FujifilmBits:
            // There is one depth for each sample, so the count gives the number of samples: three
            // depths mean three samples. Only the first depth is read, and the mask keeps the
            // number within 0 to 7.
            record().samples = int(entry.count & 7);
            record().bits = value();
            if (entry.tag == FujifilmBits)
                scan.stated.dataBits = record().bits;
            return true;
        case Compression:
            record().compression = value();
            return true;
        case Photometric:
            record().photometric = in.get2();
            return true;
        case PanasonicOffset:
            // The same tag has another meaning in ordinary TIFF files, so a value of any other
            // type is ignored and changes neither the loader nor the offset.
            if (!entry.isLong())
                return true;
            id.raw_loader = Loader::Panasonic;
            id.loader_flags = 0x2008;
            [[fallthrough]];
        case StripOffsets:
        case JpegOffset:
        case FujifilmOffset:
            readOffsets(entry, base);
            if (entry.tag == FujifilmOffset)
                scan.stated.dataOffset = std::uint64_t(record().offset);
            // Must follow readOffsets, because it looks for a JPEG header at the offset just
            // stored.
            probeJpeg();
            return true;
        case Orientation:
            // Translates the EXIF orientation to a flip code by position in the string: 1 gives 0,
            // 3 gives 3 and 6 gives 6. Orientation 8 wraps to index 0 and gives 5.
            record().flip = "50132467"[in.get2() & 7] - '0';
            return true;
        case SamplesPerPixel:
            record().samples = int(getint(in, entry.type) & 7);
            return true;
        case StripByteCounts:
        case TileByteCounts:
        case JpegLength:
        case FujifilmByteCount:
            readByteCounts(entry);
            return true;
        case SampleFormat:
            record().floating_point = in.get2() == 3;
            return true;
        case TileWidth:
            record().tile_width = value();
            return true;
        case TileLength:
            record().tile_length = value();
            return true;
        case TileOffsets:
            // Unlike the offsets of strips, those of tiles are taken as they stand, without the
            // base.
            readOffsets(entry, 0);
            // A single tile is read like an ordinary picture, unless its rows are padded.
            if (entry.count == 1 && record().tile_width <= record().width)
                record().tile_width = record().tile_length = 0;
            // This test needs the version found in advance, since the version's own tag is much
            // higher than this one. In a DNG, four tiles are just an ordinary tiled picture.
            if (entry.count == 4 && id.dng_version == 0) {
                id.raw_loader = Loader::Sinar4Shot;
                id.raw_count = 5;
            }
            return true;
        case SubDirectories:
            readSubDirectories(entry);
            return true;
        case PanasonicTop:
            scan.stated.top = in.get2();
            return true;
        case PanasonicLeft:
            scan.stated.left = id.width = in.get2();
            return true;
        case PanasonicBottom:
            id.height = in.get2();
            // Top and left have lower tags than bottom and right, so they are known by now. With a
            // left edge of 8 and a right edge of 4008, the stated width becomes 4000.
            scan.stated.height = id.height - scan.stated.top;
            return true;
        case PanasonicRight: {
            const int right = in.get2();
            id.width += right;
            scan.stated.width = right - scan.stated.left;
            return true;
        }
        case PanasonicPattern:
            // A zero leaves the pattern that is already there.
            if (const unsigned pattern = in.get2())
                id.cfa_pattern = pattern;
            return true;
        case PanasonicCoding:
            if (entry.isShort())
                scan.stated.panasonicCoding = in.get2();
            return true;
        case SonyCoding:
            if (entry.isShort() && in.get2() == 4)
                scan.refuse("Sony's second lossless compression");
            return true;
        case SonyPlace:
            // The pair is stored with the horizontal value first, here and in the size below.
            scan.stated.left = value();
            scan.stated.top = value();
            return true;
        case SonySize:
            scan.stated.width = value();
            scan.stated.height = value();
            return true;
        case CanonPattern:
            // The colour in the frame's corner: 1 red, 2 blue, 3 the green beside blue, 4 the green beside red.
            if (const unsigned corner = in.get1(); corner >= 1 && corner <= 4)
                scan.stated.framePattern = std::array{rggb, bggr, gbrg, grbg}[corner - 1];
            return true;
        case DngActiveArea:
            // The file gives top, left, bottom and right, and these four statements must keep that
            // order. The values 16, 32, 4016 and 6032 give a height of 4000 and a width of 6000.
            id.top_margin = value();
            id.left_margin = value();
            id.height = value() - id.top_margin;
            id.width = value() - id.left_margin;
            return true;
        case DngLayout:
            if (in.get2() == 2) {
                id.diagonal_width = 1;
                // This replaces the pattern made from the colour entries, which have lower tags
                // and have been read already.
                id.cfa_pattern = gbrg;
            }
            return true;
        case FujifilmPacking:
            id.raw_height = 0;
            // The depth comes from an entry with a lower tag. A greater depth, such as 14 bits,
            // leaves the loader as it was.
            if (record().bits <= 12) {
                id.raw_loader = Loader::Packed;
                id.loader_flags = in.get4() ? 24 : 80;
            }
            return true;
        case KodakData:
            // Thirteen values of four bytes are 52 bytes, exactly what is consumed below: 16
            // skipped, 4 read, 28 skipped, 4 read. The position of the data is the sum of the two
            // values read.
            if (entry.count >= 13) {
                in.skip(16);
                id.data_offset = in.get4();
                in.skip(28);
                id.data_offset += in.get4();
                id.raw_loader = Loader::Packed;
            }
            return true;
        case SamsungStrips:
            id.strip_offset = in.get4();
            // The compression has a lower tag and is known by now; other values leave the loader
            // unchanged.
            if (record().compression == 32770)
                id.raw_loader = Loader::Samsung;
            if (record().compression == 32772)
                id.raw_loader = Loader::Samsung2;
            return true;
        default:
            return false;
        }
    }

    /// Reads the offsets of strips or tiles. Their number is limited by the size of the file.
    void readOffsets(const TiffEntry &entry, std::uint64_t offsetBase)
    {
        // Collected in a local list first, so that an entry cut off by the end of the file doesn't
        // wipe out offsets found earlier. A count of zero is treated as one.
        std::vector<std::uint64_t> offsets;
        for (std::uint32_t i = 0; i < std::min(std::max(entry.count, 1u), mostTiles) && !in.atEnd(); ++i)
            offsets.push_back(getint(in, entry.type) + offsetBase);
        if (offsets.empty())
            return;
        // The first offset also stands alone, for code that treats the data as one piece and for
        // probeJpeg.
        record().offset = std::int64_t(offsets.front());
        record().offsets = std::move(offsets);
    }

    void readByteCounts(const TiffEntry &entry)
    {
        // Uses the same limits as readOffsets, so that the two lists match element by element.
        std::vector<std::uint64_t> counts;
        for (std::uint32_t i = 0; i < std::min(std::max(entry.count, 1u), mostTiles) && !in.atEnd(); ++i)
            counts.push_back(getint(in, entry.type));
        if (counts.empty())
            return;
        // The coding can't be deduced from the size of a single tile.
        if (entry.tag != TileByteCounts)
            record().bytes = std::int64_t(counts.front());
        record().byte_counts = std::move(counts);
        if (entry.tag == FujifilmByteCount)
            scan.stated.dataBytes = std::uint64_t(record().bytes);
    }

    /// Reads the missing values of a directory without a depth from the JPEG data that it refers to.
    void probeJpeg()
    {
        // A depth that is already known means that the directory describes itself, and an offset
        // of zero or less points to nothing.
        if (record().bits || record().offset <= 0)
            return;
        const std::uint64_t offset = std::uint64_t(record().offset);
        const std::optional<LosslessJpegHeader> header = scan.jpegHeader(offset);
        if (!header)
            return;
        // In TIFF, 6 stands for JPEG.
        record().compression = 6;
        record().width = header->jpeg_columns;
        record().height = header->jpeg_rows;
        record().bits = header->sample_bits;
        record().samples = header->components;
        // Lossless JPEG can spread the columns of a mosaic over its components, so two components
        // of 2000 columns make a picture 4000 wide. Data with sraw_groups keep the width from the
        // header.
        if (!header->sraw_groups && header->components % 2 == 0)
            record().width *= header->components;
        const ByteOrder order = in.order;
        // If the JPEG begins with an EXIF segment, its TIFF header follows after 12 bytes: 2 for
        // the start marker, 2 for the segment marker, 2 for the length and 6 for the name. Without
        // one, parse_tiff declines. It may change the byte order, which the rest of this directory
        // still needs.
        parse_tiff(scan, offset + 12);
        in.order = order;
    }

    void readSubDirectories(const TiffEntry &entry)
    {
        // Model and width have lower tags, so they are known here. For this camera the value is
        // the position of the raw data and not that of a directory.
        if (id.model == "DSLR-A100" && record().width == 3872) {
            id.raw_loader = Loader::SonyArw;
            id.data_offset = in.get4() + base;
            // The remaining entries of this directory describe the preview.
            if (id.ifds.size() < mostDirectories) {
                m_record = id.ifds.size();
                id.ifds.emplace_back();
            }
            return;
        }
        // The count needs no limit of its own, because parse_tiff_ifd fails once the list of
        // directories is full and that ends the loop.
        for (std::uint32_t i = 0; i < entry.count && !in.atEnd(); ++i) {
            // Remembered before jumping away: reading a directory leaves the cursor somewhere
            // else, and each offset takes four bytes.
            const std::uint64_t next = in.position() + 4;
            const ByteOrder order = in.order;
            in.seek(in.get4() + base);
            if (!parse_tiff_ifd(scan, base))
                break;
            in.order = order;
            in.seek(next);
        }
    }

    bool readTexts(const TiffEntry &entry)
    {
        switch (entry.tag) {
        case 11:
        case 305: {
            const std::string software = textLine(in, entry.count);
            // These are compared as prefixes, since a version number may follow, whereas the name
            // further down must match exactly. In a DNG the count is set to 1 again at the version
            // entry, whose tag is higher.
            for (const char *converter : {"Adobe", "Lumacraft", "Luma Craft", "UFRaw", "Zoltri", "Nikon Scan"})
                if (startsWith(software, converter))
                    id.raw_count = 0;
            if (software == "Digital Photo Professional")
                id.raw_count = 0;
            return true;
        }
        case 270:
            id.description = in.getText(std::min<std::uint32_t>(entry.count, 511));
            return true;
        case 271:
            id.make = textLine(in, entry.count);
            return true;
        case 272:
            id.model = textLine(in, entry.count);
            return true;
        case 315:
            id.artist = in.getText(std::min<std::uint32_t>(entry.count, 63));
            return true;
        case 33405:
            id.model2 = textLine(in, entry.count);
            return true;
        case 65026:
            if (entry.type == 2)
                id.model2 = textLine(in, entry.count);
            return true;
        case 306:
            get_timestamp(scan, false);
            return true;
        case 23:
            if (entry.isShort())
                id.iso_speed = in.get2();
            return true;
        case 33434:
            id.shutter = float(getreal(in, entry.type));
            return true;
        case 33437:
            id.aperture = float(getreal(in, entry.type));
            return true;
        case 37386:
            id.focal_length = float(getreal(in, entry.type));
            return true;
        case 37393:
            id.shot_order = getint(in, entry.type);
            return true;
        case 37122:
            id.kodak_bpp = sizeFrom(in.get4());
            return true;
        case 400:
            id.make = "Sarnoff";
            id.maximum = 0xfff;
            return true;
        case 34303:
            id.make = "Leaf";
            return true;
        case 34310:
            parse_mos(scan, in.position());
            // Set after the call, so that it prevails over any maker that the call may have
            // stored.
            id.make = "Leaf";
            return true;
        case 46275:
            id.make = "Imacon";
            // The pixels are the value of this entry itself. The length is kept for readImacon,
            // which tells from it how they are stored.
            id.data_offset = in.position();
            m_imaconLength = entry.count;
            return true;
        case 50458:
            if (id.make.empty())
                id.make = "Hasselblad";
            return true;
        case 50706:
            readDngVersion();
            if (id.make.empty())
                id.make = "DNG";
            id.raw_count = 1;
            return true;
        default:
            return false;
        }
    }

    bool readBalance(const TiffEntry &entry)
    {
        std::array<float, 4> &multipliers = id.camera_multipliers;
        switch (entry.tag) {
        case 17:
        case 18:
            // Tag 17 goes to index 0 and tag 18 to index 2, so green is not touched. The values
            // are in units of 1/256: 512 becomes 2.0.
            if (entry.isShort() && entry.count == 1)
                multipliers[(entry.tag - 17) * 2] = float(in.get2()) / 256;
            return true;
        case 36:
        case 37:
        case 38:
            multipliers[entry.tag - 36] = in.get2();
            return true;
        case 39:
            // Only a fallback: multipliers from an entry read earlier are kept.
            if (entry.count >= 50 && multipliers[0] == 0) {
                in.skip(12);
                for (int c = 0; c < 3; ++c)
                    multipliers[c] = in.get2();
            }
            return true;
        case 29443:
            // The file stores green before red, and the list of indices puts them back in the
            // order used here.
            for (int c : {1, 0, 2, 3})
                multipliers[c] = in.get2();
            return true;
        case 29459:
            for (float &multiplier : multipliers)
                multiplier = in.get2();
            // The two greens show in which order the file is. If the middle values are both 1024,
            // they are the greens: 2100, 1024, 1024, 1500 becomes 2100, 1024, 1500, 1024.
            // Otherwise green comes first, and swapping the first two values gives the same order.
            if (multipliers[1] == 1024 && multipliers[2] == 1024)
                std::swap(multipliers[2], multipliers[3]);
            else
                std::swap(multipliers[0], multipliers[1]);
            return true;
        case 34306:
            for (int c = 0; c < 4; ++c)
                multipliers[c ^ 1] = 4096.0f / in.get2();
            return true;
        case 61454:
            for (int c : {1, 0, 2})
                multipliers[c] = float(getint(in, entry.type));
            return true;
        case 50454:
        case 50455: {
            const std::string text = in.getText(std::min<std::uint32_t>(entry.count, 65536));
            constexpr std::string_view key = "Neutral ";
            // Tries the start of each line, so the key is not found in the middle of one.
            for (std::size_t line = 0; line < text.size(); line = text.find('\n', line) + 1) {
                std::string_view rest = std::string_view(text).substr(line);
                if (startsWith(rest, key)) {
                    rest.remove_prefix(key.size());
                    for (int c = 0; c < 3; ++c)
                        if (const std::optional<double> number = takeNumber(rest))
                            multipliers[c] = float(*number);
                }
                // After the last line, find would return npos, and adding 1 would wrap to 0 and
                // start the text over without end.
                if (text.find('\n', line) == std::string::npos)
                    break;
            }
            return true;
        }
        default:
            return false;
        }
    }

    bool readLevels(const TiffEntry &entry)
    {
        switch (entry.tag) {
        case 28:
        case 29:
        case 30:
            // The actual black level is slightly above the stated one.
            id.channel_black[entry.tag - 28] = in.get2() + 15;
            // The second green has no entry of its own. The copy is made for each of the three
            // tags, and it is right once tag 29 has been read.
            id.channel_black[3] = id.channel_black[1];
            return true;
        case 29456: {
            std::array<std::uint32_t, 4> levels;
            // The greens are stored side by side, so the third value belongs to index 3 and the
            // fourth to blue.
            for (int c : {0, 1, 3, 2})
                levels[c] = in.get2();
            if (entry.count == 4 && entry.isShort()) {
                id.channel_black = levels;
                scan.stated.blackBits = 14;
            }
            return true;
        }
        case 50713:
            id.black_rows = in.get2();
            id.black_columns = in.get2();
            // Multiplied in 64 bits, because two values of up to 65535 would overflow an int. A
            // block above 4096 cells is replaced by a single cell.
            if (std::int64_t(id.black_rows) * id.black_columns > 4096)
                id.black_rows = id.black_columns = 1;
            return true;
        case 61450:
            // The block is taken to be square, so 36 levels make 6 by 6 cells. The limit of 64
            // allows the same 4096 cells as above, and readBlackPattern raises a zero to 1.
            id.black_rows = id.black_columns = std::min(int(std::sqrt(entry.count)), 64);
            readBlackPattern(entry);
            return true;
        case 50714:
            readBlackPattern(entry);
            return true;
        case 50715:
        case 50716: {
            double sum = 0;
            std::uint32_t count = 0;
            for (; count < std::min(entry.count, 65536u) && !in.atEnd(); ++count)
                sum += getreal(in, entry.type);
            // Adds the average to the common level, rounded to the nearest number. Both tags may
            // occur, and they add up. The levels of the pattern must come before them, because
            // readBlackPattern sets the common level to zero. A negative total becomes zero, and
            // an average that is infinite or too large is ignored.
            if (count && std::isfinite(sum) && std::abs(sum / count) < 65536)
                id.black = std::uint32_t(std::max(0.0, id.black + sum / count + 0.5));
            return true;
        }
        case 50717:
            id.maximum = getint(in, entry.type);
            return true;
        case 50830: {
            constexpr int MaskedArea::*edges[] = {&MaskedArea::top, &MaskedArea::left, &MaskedArea::bottom, &MaskedArea::right};
            // Four values make one area, so at most eight areas are filled; value 6 is the bottom
            // edge of area 1.
            for (std::uint32_t i = 0; i < std::min(entry.count, 32u); ++i)
                id.masked_areas[i / 4].*edges[i % 4] = sizeFrom(getint(in, entry.type));
            id.black = 0;
            return true;
        }
        case 28688: {
            std::array<int, 6> points = {0, 0, 0, 0, 0, 4095};
            // Four bends between the fixed ends 0 and 4095, reduced from 14 to 12 bits.
            for (int i = 1; i < 5; ++i)
                points[i] = in.get2() >> 2 & 0xfff;
            id.tone_curve.resize(65536);
            for (int i = 0; i < 65536; ++i)
                id.tone_curve[i] = std::uint16_t(i);
            // Between bends the curve rises by 1, 2, 4, 8 and 16 per step. With bends at 1000 and
            // 2000, entry 1000 is 1000 and entry 2000 is 3000. The steepest possible curve reaches
            // 4095 * 16 = 65520, which still fits 16 bits. Bends out of order just give an empty
            // stretch, and entries above 4095 keep their own value.
            for (int k = 0; k < 5; ++k)
                for (int j = points[k] + 1; j <= points[k + 1]; ++j)
                    id.tone_curve[j] = std::uint16_t(id.tone_curve[j - 1] + (1 << k));
            return true;
        }
        case 291:
        case 50712:
            linear_table(scan, entry.count);
            return true;
        case 50752:
            for (int &width : id.slice_widths)
                width = in.get2();
            return true;
        default:
            return false;
        }
    }

    /// Reads the black levels of a repeating block of cells. The block has one cell if the file states no size.
    void readBlackPattern(const TiffEntry &entry)
    {
        // The corrected size is written back, so that it agrees with the number of cells in the
        // pattern.
        const int rows = id.black_rows = std::max(id.black_rows, 1);
        const int columns = id.black_columns = std::max(id.black_columns, 1);
        const auto level = [&] {
            const double value = getreal(in, entry.type);
            // Written so that a value that is not a number fails the comparison and gives zero, as
            // do negative and oversized values.
            return value > 0 && value < 65536 ? std::uint32_t(value) : 0u;
        };
        // The pattern replaces the common level. Leaving the old one would subtract black twice.
        id.black = 0;
        id.black_pattern.assign(std::size_t(rows) * columns, 0);
        if (const int samples = record().samples; samples > 1 && entry.count >= unsigned(samples)) {
            // Each pixel has all its colours, so there is one level per colour.
            id.black_rows = id.black_columns = 0;
            id.black_pattern.clear();
            for (int c = 0; c < std::min(samples, 4); ++c)
                id.channel_black[c] = level();
            return;
        }
        for (std::uint32_t &cell : id.black_pattern)
            cell = level();
    }

    bool readColours(const TiffEntry &entry)
    {
        // Keeps the loops below within arrays of four. It is taken afresh for each entry, so
        // matrices use the number of colours found by entries with lower tags.
        const int colors = std::clamp(id.colors, 1, 4);
        const auto real = [&] { return getreal(in, entry.type); };
        switch (entry.tag) {
        case 33421:
            if (in.get2() == 6 && in.get2() == 6)
                id.cfa_pattern = 9;
            return true;
        case 33422:
            if (id.cfa_pattern == 9) {
                for (int cell = 0; cell < 36; ++cell)
                    id.xtrans_pattern[cell / 6][cell % 6] = in.get1() & 3;
                return true;
            }
            [[fallthrough]];
        case 64777:
            if (entry.count > 0)
                readPattern(entry.count);
            return true;
        case 50710:
            if (id.cfa_pattern != 9 && entry.count > 0) {
                id.colors = int(std::min(entry.count, 4u));
                for (int i = 0; i < id.colors; ++i)
                    m_planes[i] = in.get1();
                // The cells have been read already, but their codes get their meaning only now, so
                // the pattern is built again.
                settlePattern();
            }
            return true;
        case 34307:
            if (in.getText(7).substr(0, 6) == "MATRIX") {
                const std::string numbers = in.getText(512);
                std::string_view rest = numbers;
                id.colors = 4;
                id.use_raw_color = false;
                for (auto &row : id.rgb_from_camera) {
                    for (int c = 0; c < 4; ++c)
                        row[c ^ 1] = float(takeNumber(rest).value_or(0));
                    // Each row is scaled to a sum of 1, so that equal camera values give grey. The
                    // indices are swapped in pairs, as for the multipliers in the text above.
                    const float sum = row[0] + row[1] + row[2] + row[3];
                    for (float &value : row)
                        value /= sum;
                }
            }
            return true;
        case 37400:
            id.use_raw_color = false;
            for (auto &row : id.rgb_from_camera) {
                // The first of the four numbers in each row is not used, but it must be consumed.
                real();
                for (int c = 0; c < 3; ++c)
                    row[c] = float(real());
            }
            return true;
        case 50721:
        case 50722:
            for (int c = 0; c < colors; ++c)
                for (double &value : m_measurements[entry.tag - 50721].matrix[c])
                    value = real();
            m_measurements[entry.tag - 50721].hasMatrix = true;
            return true;
        case 50723:
        case 50724:
            for (int c = 0; c < colors; ++c)
                for (int k = 0; k < colors; ++k)
                    m_measurements[entry.tag - 50723].calibration[c][k] = real();
            return true;
        case 50778:
        case 50779:
            m_measurements[entry.tag - 50778].light = in.get2();
            return true;
        case 50727:
            for (int c = 0; c < colors; ++c)
                m_analogBalance[c] = real();
            return true;
        case 50728:
            for (int c = 0; c < colors; ++c)
                m_neutral[c] = real();
            return true;
        case 50729: {
            const double x = real();
            const double y = real();
            if (y > 0)
                m_white = {x / y, 1, (1 - x - y) / y};
            return true;
        }
        case 50718: {
            // Read in a statement of its own, because C++ doesn't fix which operand of a division
            // is evaluated first.
            const double horizontal = real();
            id.pixel_aspect = horizontal / real();
            return true;
        }
        default:
            return false;
        }
    }

    void readPattern(std::uint32_t count)
    {
        m_patternLength = int(std::min(count, 16u));
        for (int i = 0; i < m_patternLength; ++i)
            m_pattern[i] = in.get1();
        unsigned seen = 0;
        int colors = 0;
        for (int i = 0; i < m_patternLength && colors < 4; ++i) {
            // Codes from 31 up share the last bit, as a greater shift would be undefined.
            const unsigned bit = 1u << std::min<unsigned>(m_pattern[i], 31);
            colors += !(seen & bit);
            seen |= bit;
        }
        id.colors = colors;
        // The bits are the codes that occur. Codes 3, 4 and 5 are cyan, magenta and yellow, which
        // don't match the default indices; the second case has green, code 1, as well.
        if (seen == 0b111000)
            m_planes = {3, 4, 5, 3};
        if (seen == 0b111010)
            m_planes = {5, 3, 4, 1};
        settlePattern();
    }

    void settlePattern()
    {
        std::uint32_t pattern = 0;
        // Runs backwards so that cell 0 ends up in the lowest two bits. Shorter patterns repeat:
        // the codes 0, 1, 1, 2 give the byte 0x94 and the pattern 0x94949494. A code that matches
        // no plane counts as index 0.
        for (int cell = 15; cell >= 0; --cell) {
            const std::uint8_t code = m_pattern[cell % m_patternLength];
            unsigned index = 0;
            for (int c = 0; c < id.colors; ++c)
                if (m_planes[c] == code) {
                    index = unsigned(c);
                    break;
                }
            pattern = pattern << 2 | index;
        }
        // A pattern of only the first colour would be zero, which stands for a picture without a
        // mosaic.
        id.cfa_pattern = pattern ? pattern : ~0u;
        id.color_desc.resize(std::min<std::size_t>(id.color_desc.size(), std::size_t(id.colors)));
    }

    bool readPointers(const TiffEntry &entry)
    {
        switch (entry.tag) {
        case 46:
            // Only data that begin with the JPEG start marker are accepted. The two bytes tested
            // belong to the thumbnail, hence the step back.
            if (entry.type == 7 && in.get1() == 0xff && in.get1() == 0xd8) {
                id.thumb_offset = in.position() - 2;
                id.thumb_length = entry.count;
            }
            return true;
        case 34665:
            in.seek(in.get4() + base);
            parse_exif(scan, base);
            return true;
        case 34853:
            in.seek(in.get4() + base);
            readGps();
            return true;
        case 33424:
        case 65024:
            in.seek(in.get4() + base);
            parse_kodak_ifd(scan, base);
            return true;
        case 34675:
        case 50831:
            id.profile_offset = in.position();
            id.profile_length = entry.count;
            return true;
        case 51009:
            id.meta_offset = in.position();
            return true;
        case 29184:
            m_sonyOffset = in.get4();
            return true;
        case 29185:
            m_sonyLength = in.get4();
            return true;
        case 29217:
            m_sonyKey = in.get4();
            return true;
        case 29264:
            parse_minolta(scan, in.position());
            // Cleared after the call, so that a width it may have stored doesn't remain.
            id.raw_width = 0;
            return true;
        case 50459:
            readNestedTiff();
            return true;
        case 50740:
            if (id.dng_version == 0) {
                // The same place is read twice, as a maker's block and as a directory. The
                // position is kept because the first call moves the cursor.
                const std::uint64_t position = in.get4() + base;
                parse_minolta(scan, position);
                in.seek(position);
                parse_tiff_ifd(scan, base);
            }
            return true;
        case 61440:
            in.seek(in.get4() + base);
            parse_tiff_ifd(scan, base);
            return true;
        case 46279:
            // Without pixel data found earlier, this entry is of no use. Its header is 38 bytes
            // longer than that of the tag below.
            if (!m_imaconLength)
                return true;
            in.skip(38);
            [[fallthrough]];
        case 46274:
            readImacon();
            return true;
        default:
            return false;
        }
    }

    void readGps()
    {
        forEachTiffEntry(in, base, scan.budget, mostEntries, [this](const TiffEntry &entry) {
            std::array<std::uint32_t, 32> &gps = id.gps_data;
            switch (entry.tag) {
            case 1:
            case 3:
            case 5:
                // Tags 1, 3 and 5 are single letters for the direction or reference, and go to
                // elements 29, 30 and 31.
                gps[29 + entry.tag / 2] = in.get1();
                break;
            case 2:
            case 4:
            case 7:
                for (unsigned k = 0; k < 6; ++k)
                    gps[entry.tag / 3 * 6 + k] = in.get4();
                break;
            case 6:
                gps[18] = in.get4();
                gps[19] = in.get4();
                break;
            case 18:
            case 29: {
                const std::string text = in.getText(std::min(entry.count, 12u)).substr(0, 11);
                // Up to 11 characters and the terminator are 12 bytes, or three elements: 20 to 22
                // for tag 18, and 23 to 25 for tag 29.
                std::memcpy(&gps[14 + entry.tag / 3], text.c_str(), text.size() + 1);
                break;
            }
            default:
                break;
            }
        });
    }

    void readNestedTiff()
    {
        // The nested directories matter only for what they leave in id, so their records are
        // removed at the end. This also keeps them from using up the limit on directories.
        const std::size_t directories = id.ifds.size();
        const std::uint64_t position = in.position();
        in.order = ByteOrder(in.get2()) == ByteOrder::Little ? ByteOrder::Little : ByteOrder::Big;
        in.skip(2);
        in.seek(position + in.get4());
        // Offsets in the embedded file count from its own start.
        parse_tiff_ifd(scan, position);
        id.maximum = 0xffff;
        id.ifds.resize(std::min(directories, id.ifds.size()));
    }

    void readImacon()
    {
        in.skip(40);
        id.raw_width = sizeFrom(in.get4());
        id.raw_height = sizeFrom(in.get4());
        id.left_margin = int(in.get4() & 7);
        id.width = id.raw_width - id.left_margin - int(in.get4() & 7);
        id.top_margin = int(in.get4() & 7);
        id.height = id.raw_height - id.top_margin - int(in.get4() & 7);
        if (id.raw_width == 7262) {
            id.height = 5444;
            id.width = 7244;
            id.left_margin = 7;
        }
        in.skip(52);
        for (int c = 0; c < 3; ++c)
            id.camera_multipliers[c] = in.getFloat();
        in.skip(114);
        id.flip = unsigned(in.get2() >> 7) * 90;
        // Margins may exceed the size in a damaged file, and a negative number would become huge
        // when made unsigned.
        const std::uint64_t pixels = std::uint64_t(std::max(id.width, 0)) * std::uint64_t(std::max(id.height, 0));
        // Six bytes per pixel are three samples of 16 bits, so each pixel has all its colours:
        // 12,000,000 pixels would take 72,000,000 bytes. Such data have no margins, mosaic or
        // pending rotation, and those values are reset.
        if (pixels * 6 == m_imaconLength) {
            if (id.flip % 180 == 90)
                std::swap(id.width, id.height);
            id.raw_width = id.width;
            id.raw_height = id.height;
            id.top_margin = id.left_margin = 0;
            id.cfa_pattern = id.flip = 0;
        }
        id.model = "Ixpress ";
        id.model += std::to_string(pixels / 1000000);
        id.model += "-Mp";
        id.raw_loader = Loader::ImaconFull;
        if (id.cfa_pattern) {
            // An odd left margin moves the visible corner by one column and with it the pattern.
            if (id.left_margin & 1)
                id.cfa_pattern = grbg;
            id.raw_loader = Loader::Unpacked;
        }
        id.maximum = 0xffff;
    }

    /// Reads the directory that Sony encrypts. Its offsets count from the start of the file.
    void readSonyBlock()
    {
        if (!m_sonyLength)
            return;
        const Bytes scrambled = scan.source.bytes(m_sonyOffset, std::min(m_sonyLength, 1u << 20));
        // Copied, because decryption works in place. The cipher takes words of four bytes, so up
        // to three bytes at the end stay as they are.
        std::vector<std::uint8_t> block(scrambled.begin(), scrambled.end());
        SonyCipher(m_sonyKey).sony_decrypt(block.data(), block.size() / 4);
        // The new cursor numbers its bytes as in the file, which is why the base below is zero. It
        // refers to the local block, so the old cursor must be back before this method returns.
        const ByteCursor whole = std::exchange(in, ByteCursor(block, in.order, m_sonyOffset));
        parse_tiff_ifd(scan, 0);
        in = whole;
    }

    /// Returns the measurement for daylight, in which most photos are taken: the second one, unless the
    /// file states that only the first is for daylight.
    Measurement &bestMeasurement()
    {
        const auto isOfDaylight = [](const Measurement &measurement) {
            constexpr unsigned flash = 4, fineWeather = 9, shade = 11, d55 = 20, d50 = 23;
            const unsigned light = measurement.light;
            return light == 1 || light == flash || (light >= fineWeather && light <= shade) || (light >= d55 && light <= d50);
        };
        auto &[first, second] = m_measurements;
        // If the first light is 17, incandescent, and the second is 21, D65, the second is chosen;
        // in the reverse order, the first. If neither or both are daylight, the second wins,
        // provided that it has a matrix.
        return second.hasMatrix && (!first.hasMatrix || isOfDaylight(second) || !isOfDaylight(first)) ? second : first;
    }

    void settleColours()
    {
        // A reference, and the calibration is scaled in place below, so this method may run only
        // once for each parser.
        Measurement &measured = bestMeasurement();
        std::array<double, 4> neutral = m_neutral;
        const int colors = std::clamp(id.colors, 1, 4);
        for (int c = 0; c < 4; ++c)
            for (double &value : measured.calibration[c])
                value *= m_analogBalance[c];
        if (measured.hasMatrix) {
            CameraRows cameraFromXyz = {};
            for (int c = 0; c < colors; ++c)
                for (int k = 0; k < 3; ++k)
                    for (int j = 0; j < colors; ++j)
                        cameraFromXyz[c][k] += measured.calibration[c][j] * measured.matrix[j][k];
            // By now the rows combine analogue balance, calibration and matrix, and lead from XYZ
            // to the camera's own colours.
            const CameraColour colour = cam_xyz_coeff(cameraFromXyz, colors);
            id.camera_from_xyz = cameraFromXyz;
            id.embedded_matrix = colour.srgbFromCamera;
            id.daylight_multipliers = colour.daylightMultipliers;
            // A stated neutral has priority. Only without one is the white point converted to
            // camera colours.
            for (int c = 0; c < colors && m_neutral[0] == 0 && m_white[1] != 0; ++c)
                neutral[std::size_t(c)] = cameraFromXyz[c][0] * m_white[0] + cameraFromXyz[c][1] * m_white[1] + cameraFromXyz[c][2] * m_white[2];
        }
        if (neutral[0] != 0) {
            id.camera_multipliers[3] = 0;
            // The multiplier makes the neutral colour grey: a response of 0.5 needs 2.0. The
            // fourth is cleared first, and stays zero for a camera of three colours.
            for (int c = 0; c < colors; ++c)
                id.camera_multipliers[c] = float(1 / neutral[c]);
        }
        // Without a matrix, only the diagonal of the calibration can be used, as a correction to
        // the multipliers in place. It is all ones if the file states nothing, which changes
        // nothing.
        if (!measured.hasMatrix)
            for (int c = 0; c < colors; ++c)
                id.daylight_multipliers[c] /= float(measured.calibration[c][c]);
    }
};

}

bool parse_tiff(RawScan &scan, std::uint64_t base)
{
    const ParseBudget::Level level(scan.budget);
    ByteCursor &in = scan.in;
    in.seek(base);
    // Both byte order marks consist of two equal bytes, so they read the same in whatever order
    // the cursor has at this moment.
    const ByteOrder order = ByteOrder(in.get2());
    if (!level || (order != ByteOrder::Little && order != ByteOrder::Big))
        return false;
    in.order = order;
    // The number after the mark is not checked, so variants of TIFF that use another one are
    // accepted.
    in.skip(2);
    // The next offset follows directly after the entries, so this relies on the cursor being left
    // there by the directory just read. Zero ends the chain. The result is true once the header is
    // recognised, even if a directory fails.
    while (const std::uint32_t offset = in.get4()) {
        in.seek(base + offset);
        if (!parse_tiff_ifd(scan, base))
            break;
    }
    return true;
}

bool parse_tiff_ifd(RawScan &scan, std::uint64_t base)
{
    const ParseBudget::Level level(scan.budget);
    // Expects the cursor at the start of a directory. Nothing is added when this returns false,
    // but a record added below stays even if its entries can't be read.
    if (!level || scan.in.atEnd() || scan.id.ifds.size() >= mostDirectories)
        return false;
    scan.id.ifds.emplace_back();
    return DirectoryParser(scan, base, scan.id.ifds.size() - 1).read();
}

void linear_table(RawScan &scan, std::uint32_t count)
{
    count = std::min(count, 65536u);
    std::vector<std::uint16_t> curve(65536);
    std::uint32_t read = 0;
    while (read < count && !scan.in.atEnd())
        curve[read++] = scan.in.get2();
    if (!read)
        return;
    // The last value fills the rest, so that any 16-bit sample can be looked up; it also becomes
    // the maximum. If nothing could be read, the previous curve and maximum remain.
    std::fill(curve.begin() + read, curve.end(), curve[read - 1]);
    scan.id.maximum = curve.back();
    scan.id.tone_curve = std::move(curve);
}

std::int64_t localTime(int year, int month, int day, int hour, int minute, int second)
{
    std::tm time = {};
    time.tm_year = year - 1900;
    time.tm_mon = month - 1;
    time.tm_mday = day;
    time.tm_hour = hour;
    time.tm_min = minute;
    time.tm_sec = second;
    // Lets the library decide whether daylight saving time applied at that moment.
    time.tm_isdst = -1;
    // A failure is reported as -1 and becomes 0, which get_timestamp takes for no time.
    return std::max<std::int64_t>(std::mktime(&time), 0);
}

// The value is twice the binary logarithm of the f-number, so 6 gives f/8. Zero is taken as
// unknown and not as f/1.
float apertureOf(double value) { return value == 0 ? 0 : float(std::exp2(value / 2)); }

void get_timestamp(RawScan &scan, bool reversed)
{
    char text[20] = {};
    // Nineteen characters leave room for the terminator. With reversed, the first byte goes to the
    // end of the text.
    for (int i = 0; i < 19; ++i)
        text[reversed ? 18 - i : i] = char(scan.in.get1());
    int year, month, day, hour, minute, second;
    if (std::sscanf(text, "%d:%d:%d %d:%d:%d", &year, &month, &day, &hour, &minute, &second) != 6)
        return;
    if (const std::int64_t time = localTime(year, month, day, hour, minute, second))
        scan.id.timestamp = time;
}

void parse_exif(RawScan &scan, std::uint64_t base)
{
    const ParseBudget::Level level(scan.budget);
    if (!level)
        return;
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    // Evaluated before the entries. It needs the maker from the directory that points here, whose
    // tag is lower than that of the pointer.
    const bool kodak = startsWith(id.make, "EASTMAN") && id.ifds.size() <= 2;
    forEachTiffEntry(in, base, scan.budget, mostEntries, [&](const TiffEntry &entry) {
        switch (entry.tag) {
        case 33434:
            id.shutter = float(getreal(in, entry.type));
            break;
        case 33437:
            id.aperture = float(getreal(in, entry.type));
            break;
        case 34855:
            id.iso_speed = in.get2();
            break;
        case 36867:
        case 36868:
            get_timestamp(scan, false);
            break;
        case 37377:
            // The exposure is stored as a logarithm: 7 means 1/128 second. The test keeps the
            // power below 2 to the 128th, which a float can't hold.
            if (const double value = getreal(in, entry.type); -value < 128)
                id.shutter = float(std::exp2(-value));
            break;
        case 37378:
            if (const float aperture = apertureOf(getreal(in, entry.type)))
                id.aperture = aperture;
            break;
        case 37386:
            id.focal_length = float(getreal(in, entry.type));
            break;
        case 37500:
            if (!id.dng_version) // in a DNG, the note describes the original file
                parse_makernote(scan, base, 0);
            break;
        case 40962:
            if (kodak)
                id.raw_width = sizeFrom(in.get4());
            break;
        case 40963:
            if (kodak)
                id.raw_height = sizeFrom(in.get4());
            break;
        case 41730:
            // Two numbers of 16 bits read as one: a block of 2 by 2 cells.
            if (in.get4() == 0x20002) {
                id.exif_cfa = 0;
                for (int k = 0; k < 8; k += 2)
                    id.exif_cfa |= std::uint32_t(in.get1()) * 0x01010101u << k;
            }
            break;
        default:
            break;
        }
    });
}

}
