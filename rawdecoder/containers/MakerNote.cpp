/*
 * Reads maker notes, the directories in which cameras keep data of their own. MakerNoteParser
 * recognises the note's header, which decides the byte order, the base of offsets and the place of
 * the directory, and then offers each entry to a chain of readers that fill the shared Identity.
 * Some entries are useless alone, so the white balance index, the serial number and a scrambled
 * colour block wait in members for a later entry. Notes can contain further directories, which are
 * read by a new parser or by parse_thumb_note.
 */
#include "rawdecoder/containers/NikonCipher.h"
#include "rawdecoder/containers/Parsers.h"
#include "rawdecoder/containers/TiffEntry.h"

#include <cmath>

namespace rawdecoder {

namespace {

constexpr unsigned mostNoteEntries = 1000;

/// Positions of the black and white levels in Canon's colour data, in words from its start. The length of the data
/// identifies its form, for one length together with a version.
struct CanonLevels
{
    std::uint16_t count;
    // Signed, because some forms have negative versions. The two rows for a length of 5120 differ
    // in the version alone.
    std::int16_t firstVersion;
    std::int16_t lastVersion;
    std::uint16_t black;
    /// 0: not stated.
    std::uint16_t white;
};
constexpr CanonLevels canonLevels[] = {
    {796, 1, 1, 0xc4, 0},
    {702, 4, 5, 0x2b4, 0x2b9},
    {1227, 4, 5, 0x2b4, 0x2b9},
    {1250, 6, 7, 0x2cb, 0x2d0},
    {1251, 6, 7, 0x2cb, 0x2d0},
    {1337, 6, 7, 0x2cb, 0x2d0},
    {1338, 6, 7, 0x2cb, 0x2d0},
    {1346, 9, 9, 0x2cf, 0x2d4},
    {5120, -3, -3, 0x108, 0},
    {5120, -4, -4, 0x14d, 0x56a},
    {1273, 10, 10, 0x1df, 0x1e4},
    {1275, 10, 10, 0x1df, 0x1e4},
    {1312, 10, 10, 0x1f8, 0x1fd},
    {1313, 10, 10, 0x1f8, 0x1fd},
    {1316, 10, 10, 0x1f8, 0x1fd},
    {1506, 11, 11, 0x2d8, 0x2dd},
    {1353, 14, 14, 0x22c, 0x231},
    {1560, 12, 15, 0x30a, 0x30f},
    {1592, 12, 15, 0x30a, 0x30f},
    {1602, 12, 15, 0x30a, 0x30f},
};

/// Reads one maker note. Stores values that are only meaningful together until all of them are known.
class MakerNoteParser
{
public:
    MakerNoteParser(RawScan &scan, std::uint64_t base, unsigned upperTag)
        : scan(scan), in(scan.in), id(scan.id), m_base(base), m_upperTag(upperTag)
    {
    }

    void read()
    {
        // The header and several readers change the byte order. The caller continues in its own
        // data afterwards, so its order has to come back.
        const ByteOrder order = in.order;
        if (openDirectory())
            forEachTiffEntry(in, m_base, scan.budget, mostNoteEntries, [this](const TiffEntry &entry) { readEntry(entry); });
        in.order = order;
    }

private:
    RawScan &scan;
    ByteCursor &in;
    Identity &id;
    // Offsets in entries count from here. It begins as the caller's base, and openDirectory moves
    // it for notes whose offsets count from within the note.
    std::uint64_t m_base;
    // Goes into the upper 16 bits of each tag. With 0x2040, tag 0x0100 becomes 0x20400100 and
    // can't be confused with the plain 0x0100.
    const unsigned m_upperTag;
    // Set by two of the headers. Tags 0x0038, 0x0039 and 0x007e are read in such notes only.
    bool m_pentax = false;

    // Set by readCanonShot and used by the balance entries, which hold one group of values per
    // setting. It has an effect only on entries that come after the shot data.
    int m_whiteBalanceIndex = 0;
    std::uint32_t m_serial = 0;
    unsigned m_version = 0;
    // Filled by readNikonColours and kept scrambled until readScrambledBalance has the serial
    // number and the shutter count.
    std::array<std::uint8_t, 324> m_colourBlock = {};

    /// Detects the note's format and moves the cursor to its directory. Returns false if there is none.
    bool openDirectory()
    {
        const std::uint64_t start = in.position();
        std::array<char, 10> bytes = {};
        in.read(reinterpret_cast<std::uint8_t *>(bytes.data()), bytes.size());
        const std::string_view header(bytes.data(), bytes.size());
        using namespace std::string_view_literals;
        // Notes with these headers aren't read at all.
        for (const std::string_view start : {"KDK"sv, "VER"sv, "IIII"sv, "MMMM"sv})
            if (startsWith(header, start))
                return false;
        if (startsWith(header, "KC") || startsWith(header, "MLY")) {
            scanForBalance();
            return false;
        }
        const auto directoryAt = [&](unsigned offset) { in.seek(start + offset); };
        const auto takeOrder = [&] { in.order = in.get2() == unsigned(ByteOrder::Little) ? ByteOrder::Little : ByteOrder::Big; };
        // The sv literals keep the zero in the string, so it takes part in the comparison.
        // Conversion from a plain literal would end before it.
        if (startsWith(header, "Nikon\0"sv)) {
            // A complete TIFF header follows the 10 bytes: byte order, the number 42 and the
            // directory's offset. Offsets count from that header, so an offset of 8 leads to start
            // + 18.
            m_base = start + bytes.size();
            in.seek(m_base);
            takeOrder();
            if (in.get2() != 42)
                return false;
            in.seek(m_base + in.get4());
        } else if (header == "OM SYSTEM\0"sv) {
            m_base = start;
            in.seek(start + 12);
            takeOrder();
            directoryAt(16);
        } else if (startsWith(header, "OLYMPUS\0"sv) || startsWith(header, "PENTAX \0"sv)) {
            m_base = start;
            m_pentax = header[0] == 'P';
            // The two bytes at 8 state the byte order. The directory follows at once in one format
            // and after two more bytes in the other.
            in.seek(start + 8);
            takeOrder();
            directoryAt(m_pentax ? 10 : 12);
        } else if (startsWith(header, "SONY") || header == "Panasonic\0"sv) {
            // The base isn't changed here: offsets in these notes count from the same place as the
            // caller's.
            in.order = ByteOrder::Little;
            directoryAt(12);
        } else if (startsWith(header, "FUJIFILM")) {
            m_base = start;
            in.order = ByteOrder::Little;
            directoryAt(12);
        } else if (startsWith(header, "OLYMP\0"sv) || startsWith(header, "LEICA\0"sv) || startsWith(header, "Ricoh\0"sv) || startsWith(header, "EPSON\0"sv)) {
            directoryAt(8);
        } else if (startsWith(header, "AOC\0"sv) || startsWith(header, "QVC\0"sv)) {
            m_pentax = header[0] == 'A';
            directoryAt(6);
        } else {
            // Without a known header the directory begins at the first byte, in the caller's byte
            // order. One maker's offsets count from the note even so.
            if (startsWith(id.make, "SAMSUNG"))
                m_base = start;
            directoryAt(0);
        }
        return true;
    }

    /// For notes without a directory: searches for four consecutive words that look like multipliers.
    void scanForBalance()
    {
        in.order = ByteOrder::Big;
        std::array<unsigned, 4> window = {};
        // The note states no length, so the search ends at the image data or after 16 KB,
        // whichever comes first. A later match replaces an earlier one.
        while (in.position() < id.data_offset && in.position() < 16384) {
            // The window holds the last four words in the order first, third, second, fourth. The
            // words 400, 500, 256, 256 thus become 400, 256, 500, 256, with the two greens in
            // places 1 and 3 as the multipliers need them.
            window = {window[2], window[3], window[1], in.get2()};
            const auto plausible = [](unsigned value) { return value > 256 && value < 640; };
            if (window[1] == 256 && window[3] == 256 && plausible(window[0]) && plausible(window[2]))
                for (int c = 0; c < 4; ++c)
                    id.camera_multipliers[c] = float(window[c]);
        }
    }

    void readRedAndBlue()
    {
        // These values are big endian whatever the note's order is. The setting stays after the
        // return, until read() restores the caller's.
        in.order = ByteOrder::Big;
        // Fixed point with 8 fractional bits: 0x0180 is 1.5. Green isn't touched.
        id.camera_multipliers[0] = float(in.get2()) / 256;
        id.camera_multipliers[2] = float(in.get2()) / 256;
    }

    // Reads one value for each index in order, which names the target's element for it. With {0,
    // 1, 3, 2}, the third value goes to element 3 and the fourth to element 2.
    template <class Target, class Read>
    void readInOrder(Target &target, const std::array<int, 4> &order, Read read)
    {
        for (int c : order)
            target[c] = typename Target::value_type(read());
    }

    void readQuads(const TiffEntry &entry)
    {
        const auto word = [this] { return in.get2(); };
        readInOrder(id.camera_multipliers, {0, 1, 3, 2}, word);
        // The second group is further away in the form with 1312 to 1319 words, for which the
        // division gives 164.
        in.skip(entry.count / 8 == 164 ? 112 : 22);
        readInOrder(id.sraw_multipliers, {0, 1, 3, 2}, word);
    }

    /// Most tags are read whatever the maker's name is, because makers adopted them from each other. Several functions
    /// may read the same entry, each from where the previous one stopped, so their order matters.
    void readEntry(TiffEntry entry)
    {
        // Noted before the readers move the cursor, because readCanonColours finds the black and
        // white levels relative to the entry's data. The entry is a copy, since two of the readers
        // change its tag.
        const std::uint64_t start = in.position();
        entry.tag |= m_upperTag << 16;
        readCanon(entry);
        readMinolta(entry);
        readPreview(entry);
        readNikon(entry);
        readPentax(entry);
        readOthers(entry);
        readNikonEdits(entry);
        readOlympus(entry);
        readSony(entry);
        readCanonColours(entry, start);
        readSamsung(entry);
    }

    void readCanon(const TiffEntry &entry)
    {
        enum : unsigned {
            Shot = 0x0004,
            Firmware = 0x0007,
            FileNumber = 0x0008,
            Owner = 0x0009,
            Model = 0x0010,
            CompactBalance = 0x0029,
            Balance = 0x00a4,
            Frame = 0x00e0,
        };
        const auto [tag, type, count] = entry;
        std::array<float, 4> &multipliers = id.camera_multipliers;
        if (tag == Shot && count > 26 && count < 35)
            readCanonShot();
        if (tag == Firmware && type == 2 && count > 20) {
            const std::string line = in.getText(std::min(count, 63u));
            // The text can have several lines, of which the first is kept.
            id.model2 = line.substr(0, line.find('\n'));
        }
        if (tag == FileNumber && entry.isLong())
            id.shot_order = in.get4();
        if (tag == Owner && id.make == "Canon")
            id.artist = in.getText(std::min(count, 63u));
        if (tag == Model && entry.isLong())
            id.unique_id = in.get4();
        if (tag == CompactBalance && type == 1) {
            // Translates the white balance index to one of the groups of 32 bytes: index 5 is
            // group 7, so 8 + 224 bytes are skipped. An index outside the table takes group 0.
            const int preset = m_whiteBalanceIndex < 18 ? "012347800000005896"[m_whiteBalanceIndex] - '0' : 0;
            in.skip(8 + 32 * preset);
            readInOrder(multipliers, {1, 0, 2, 3}, [this] { return in.get4(); });
        }
        if (tag == Balance && entry.isShort()) {
            // One group of 48 bytes for each white balance setting, selected directly by the
            // index.
            in.skip(m_whiteBalanceIndex * 48);
            for (int c = 0; c < 3; ++c)
                multipliers[c] = in.get2();
        }
        if (tag == Frame && entry.isShort() && count >= 9 && id.make == "Canon")
            readCanonFrame();
    }

    void readMinolta(const TiffEntry &entry)
    {
        enum : unsigned {
            Settings = 0x0004,
            LaterSettings = 0x0114,
            RawData = 0x0081,
        };
        const unsigned tag = entry.tag;
        if ((tag == Settings || tag == LaterSettings) && startsWith(id.make, "KONICA")) {
            // The rotation is at a different place in each of the two settings blocks. Codes other
            // than the three below leave the flip as it was.
            in.skip(tag == Settings ? 140 : 160);
            switch (in.get2()) {
            case 72:
                id.flip = 0;
                break;
            case 76:
                id.flip = 6;
                break;
            case 82:
                id.flip = 5;
                break;
            default:
                break;
            }
        }
        if (tag == RawData && entry.isLong()) {
            id.data_offset = in.get4();
            // The raw size isn't in the entry but in a header at the data's offset. The height is
            // stored there as half its value.
            in.seek(id.data_offset + 41);
            id.raw_height = in.get2() * 2;
            id.raw_width = in.get2();
            id.cfa_pattern = grbg;
        }
    }

    void readPreview(const TiffEntry &entry)
    {
        enum : unsigned {
            Minolta = 0x0081,
            Thumbnail = 0x0100,
            Olympus = 0x0280,
            Start = 0x0088,
            Length = 0x0089,
        };
        const unsigned tag = entry.tag;
        // In these entries the data is the preview itself, so its position and length are those of
        // the entry. The two tags below hold an offset and a length instead.
        if ((tag == Minolta && entry.isBlock()) || (tag == Thumbnail && entry.isBlock()) || (tag == Olympus && entry.type == 1)) {
            id.thumb_offset = in.position();
            id.thumb_length = entry.count;
        }
        if (tag == Start && entry.isLong())
            if ((id.thumb_offset = in.get4()))
                id.thumb_offset += m_base;
        if (tag == Length && entry.isLong())
            id.thumb_length = in.get4();
    }

    void readNikon(const TiffEntry &entry)
    {
        enum : unsigned {
            Speed = 0x0002,
            Balance = 0x000c,
            RawDirectory = 0x0011,
            CompactBalance = 0x0014,
            SerialNumber = 0x001d,
            ContrastCurve = 0x008c,
            Compression = 0x0093,
            Linearization = 0x0096,
            Colours = 0x0097,
            ShutterCount = 0x00a7,
        };
        const auto [tag, type, count] = entry;
        // The first word is passed over, the second is the speed. A speed known from elsewhere is
        // kept.
        if (tag == Speed && contains(id.make, "NIKON") && id.iso_speed == 0) {
            in.get2();
            id.iso_speed = in.get2();
        }
        if (tag == Balance && count == 4)
            for (int c : {0, 2, 1})
                id.camera_multipliers[c] = float(getreal(in, type));
        if (tag == RawDirectory && id.raw_count && startsWith(id.make, "NIKON")) {
            in.seek(in.get4() + m_base);
            parse_tiff_ifd(scan, m_base);
        }
        if (tag == CompactBalance && entry.isBlock())
            readNrwBalance(count);
        if (tag == SerialNumber)
            for (const char c : in.getText(std::min(count, 64u)))
                m_serial = m_serial * 10 + std::uint32_t(c >= '0' && c <= '9' ? c - '0' : std::uint8_t(c) % 10);
        if (tag == ContrastCurve || tag == Linearization)
            id.meta_offset = in.position();
        if (tag == Compression && entry.isShort() && startsWith(id.make, "NIKON"))
            if (const unsigned coding = in.get2(); coding == 13 || coding == 14)
                scan.refuse("Nikon's high efficiency compression");
        if (tag == Colours)
            readNikonColours();
        // The version is 0 until the colour entry has been read, so this fails if the shutter
        // count comes first. The limits are also those of the table in readScrambledBalance.
        if (tag == ShutterCount && m_version >= 200 && m_version <= 216)
            readScrambledBalance();
    }

    // Shared by two readers: readPentax gives its own red and blue entries these tags, and
    // readOlympus, which runs after it, then reads them.
    static constexpr unsigned OlympusRed = 0x1017, OlympusBlue = 0x1018;

    void readPentax(TiffEntry &entry)
    {
        enum : unsigned {
            Blue = 0x001b,
            Red = 0x001c,
            Place = 0x0038,
            Size = 0x0039,
            White = 0x007e,
            Black = 0x0200,
            Balance = 0x0201,
            Codes = 0x0220,
        };
        // Changes the entry itself for the readers that follow. The make is tested because other
        // makers' notes can use the same two numbers.
        if (contains(id.make, "PENTAX")) {
            if (entry.tag == Blue)
                entry.tag = OlympusBlue;
            if (entry.tag == Red)
                entry.tag = OlympusRed;
        }
        const auto [tag, type, count] = entry;
        if (m_pentax && tag == Place && count == 2) {
            scan.stated.left = in.get2();
            scan.stated.top = in.get2();
        }
        if (m_pentax && tag == Size && count == 2) {
            scan.stated.width = in.get2();
            scan.stated.height = in.get2();
        }
        if (m_pentax && tag == White && entry.isLong())
            id.maximum = in.get4();
        if (tag == Black && count == 4)
            readInOrder(id.channel_black, {0, 1, 3, 2}, [this] { return in.get2(); });
        if (tag == Balance && count == 4)
            readQuads(entry);
        if (tag == Codes && entry.isBlock())
            id.meta_offset = in.position();
    }

    void readOthers(const TiffEntry &entry)
    {
        enum : unsigned {
            CasioMarks = 0x000d,
            ModelName = 0x0015,
            KodakBalance = 0x00a1,
        };
        const unsigned tag = entry.tag;
        // The word is taken only if the entry's tag and type fit, so other entries reach the next
        // readers with the cursor unmoved. readFlipAfterMarks relies on these two bytes being
        // consumed.
        if (tag == CasioMarks && entry.isBlock() && in.get2() == 0xaaaa)
            readFlipAfterMarks(entry.count);
        if (tag == ModelName && entry.type == 2 && id.raw_count)
            id.model = in.getText(std::min(entry.count, 63u));
        if (tag == KodakBalance && entry.isBlock()) {
            in.order = ByteOrder::Little;
            in.skip(140);
            for (int c = 0; c < 3; ++c)
                id.camera_multipliers[c] = float(in.get4());
        }
    }

    /// Finds the rotation in the records of later edits. Afterwards the entry has the tag of the last record.
    void readNikonEdits(TiffEntry &entry)
    {
        constexpr unsigned edits = 0x0e01;
        if (entry.tag != edits)
            return;
        in.order = ByteOrder::Little;
        in.skip(22);
        // A record has a header of 22 bytes: tag, 14 bytes passed over and length. The length
        // includes its own 4 bytes, so one of 20 advances the offset by 22 + 16 = 38. A length
        // below 4 would make the subtraction wrap, so it ends the search.
        for (std::uint64_t offset = 22; offset + 22 < entry.count && !in.atEnd() && scan.budget.takeEntry();) {
            entry.tag = in.get4();
            in.skip(14);
            const std::uint32_t length = in.get4();
            if (length < 4)
                break;
            if (entry.tag == 0x76a43207)
                id.flip = in.get2();
            else
                in.skip(length - 4);
            offset += 22 + length - 4;
        }
    }

    void readOlympus(const TiffEntry &entry)
    {
        // Tags of eight digits are in the directory Processing
        enum : unsigned {
            ShotNumber = 0x0200,
            LongBlack = 0x0401,
            EarlyBalance = 0x0e80,
            CompactBalance = 0x0f00,
            Matrix = 0x1011,
            LaterMatrix = 0x20400200,
            Black = 0x1012,
            LaterBlack = 0x20400600,
            LaterBalance = 0x20400100,
            CasioBalance = 0x2011,
            Equipment = 0x2070,
            Settings = 0x2020,
            Processing = 0x2040,
        };
        const auto [tag, type, count] = entry;
        std::array<float, 4> &multipliers = id.camera_multipliers;
        if (tag == ShotNumber && count == 3) {
            in.get4();
            id.shot_order = in.get4();
        }
        if (tag == LongBlack && entry.isLong() && count == 4)
            readInOrder(id.channel_black, {0, 1, 3, 2}, [this] { return in.get4(); });
        if (tag == EarlyBalance && count == 256 && entry.isBlock()) {
            in.skip(48);
            multipliers[0] = float(in.get2() * 508 * 1.078 / 65536);
            multipliers[2] = float(in.get2() * 382 * 1.173 / 65536);
        }
        if (tag == CompactBalance && entry.isBlock() && (count == 614 || count == 734 || count == 1502)) {
            in.skip(count == 614 ? 176 : 148);
            readRedAndBlue();
        }
        if ((tag == Matrix && count == 9) || tag == LaterMatrix)
            for (int i = 0; i < 3; ++i)
                for (int c = 0; c < 3; ++c)
                    id.embedded_matrix[i][c] = float(std::int16_t(in.get2())) / 256;
        if ((tag == Black || tag == LaterBlack) && count == 4)
            readInOrder(id.channel_black, {0, 1, 3, 2}, [this] { return in.get2(); });
        // An entry with LaterBalance meets this condition and the next, so its two words are red
        // and then blue. The older tags have an entry for each colour.
        if (tag == OlympusRed || tag == LaterBalance)
            multipliers[0] = float(in.get2()) / 256;
        if (tag == OlympusBlue || tag == LaterBalance)
            multipliers[2] = float(in.get2()) / 256;
        if (tag == CasioBalance && count == 2)
            readRedAndBlue();
        // Setting the bits of 0x70 maps 0x2000, 0x2010 and so on up to 0x2070 to one number. Such
        // an entry holds the directory's offset, and the two calls below expect the cursor there.
        // With other types, the directory begins at the entry's data.
        if ((tag | 0x70) == Equipment && (entry.isLong() || type == 13)) // one of the directories from 0x2000 on
            in.seek(in.get4() + m_base);
        if (tag == Settings)
            parse_thumb_note(scan, m_base, 257, 258);
        if (tag == Processing)
            parse_makernote(scan, m_base, Processing);
    }

    void readSony(const TiffEntry &entry)
    {
        constexpr unsigned preview = 0xb028;
        if (entry.tag == preview) {
            // The value is the offset of a small directory, whose tags 136 and 137 hold the
            // preview's place and length.
            in.seek(in.get4() + m_base);
            parse_thumb_note(scan, m_base, 136, 137);
        }
    }

    void readCanonColours(const TiffEntry &entry, std::uint64_t start)
    {
        constexpr unsigned colours = 0x4001;
        const std::uint32_t count = entry.count;
        if (entry.tag == colours && count > 500) {
            // The place of the balance depends on the form of the data, which its length
            // identifies. Lengths not named here use 126.
            in.skip(count == 582 ? 50 : count == 653 ? 68 : count == 5120 ? 142 : 126);
            readQuads(entry);
            readCanonLevels(start, count);
        }
    }

    void readSamsung(const TiffEntry &entry)
    {
        enum : unsigned {
            Balance = 0xa021,
            BalanceBlack = 0xa028,
        };
        if (entry.tag == Balance)
            readInOrder(id.camera_multipliers, {0, 1, 3, 2}, [this] { return in.get4(); });
        // The black levels are subtracted from multipliers that are already stored, so this entry
        // has to follow the one with the balance.
        if (entry.tag == BalanceBlack)
            for (int c : {0, 1, 3, 2})
                id.camera_multipliers[c] -= float(in.get4());
    }

    void readCanonShot()
    {
        in.get4();
        int value = in.get2();
        // 0x7fff stands for a missing value. Here as below, a value that is already known isn't
        // replaced.
        if (value != 0x7fff && id.iso_speed == 0)
            id.iso_speed = float(50 * std::exp2(value / 32.0 - 4));
        in.get2();
        value = in.get2();
        if (value != 0x7fff && id.aperture == 0)
            id.aperture = apertureOf(value / 32.0);
        value = in.get2();
        // The mark for a missing time is compared before the conversion to a signed number, which
        // would turn it into -1. A word of 160 gives 2^-5 = 1/32 second.
        if (value != 0xffff && id.shutter == 0)
            id.shutter = float(std::exp2(std::int16_t(value) / -32.0));
        in.get2();
        m_whiteBalanceIndex = in.get2();
        in.get2();
        id.shot_order = in.get2();
    }

    void readFlipAfterMarks(std::uint32_t count)
    {
        count = std::min<std::uint32_t>(count, 65536);
        // The caller has already consumed two bytes.
        std::uint32_t at = 2;
        // Shifts in one byte at a time, so the mark is found at odd positions too. The cap on
        // count above bounds the search in a damaged note.
        for (std::uint16_t last = 0; last != 0xbbbb && at < count; ++at)
            last = std::uint16_t(last << 8 | in.get1());
        for (at += 4; at + 5 < count; at += 4) {
            if (in.get4() != 257)
                continue;
            in.get4();
            if (const unsigned code = in.get1(); code < 3)
                id.flip = "065"[code] - '0';
            break;
        }
    }

    void readNrwBalance(std::uint32_t count)
    {
        if (count == 2560) {
            in.skip(1248);
            readRedAndBlue();
            return;
        }
        const std::uint64_t start = in.position();
        const std::string_view version("0100\0", 5);
        std::array<char, 10> bytes = {};
        in.read(reinterpret_cast<std::uint8_t *>(bytes.data()), bytes.size());
        const std::string_view header(bytes.data(), bytes.size());
        if (!startsWith(header, "NRW "))
            return;
        // Bytes 4 to 8 of the header are the version, compared including its final zero. It
        // decides how far behind the 10 bytes the levels are.
        in.seek(start + bytes.size() + (header.substr(4, 5) == version ? 1546 : 46));
        id.camera_multipliers[0] = float(in.get4() * 4.0);
        // Green is the sum of two values, made in double so that it can't wrap at 32 bits. Red and
        // blue are scaled by 4 to match that sum.
        id.camera_multipliers[1] = float(double(in.get4()) + in.get4());
        id.camera_multipliers[2] = float(in.get4() * 4.0);
    }

    void readNikonColours()
    {
        for (int i = 0; i < 4; ++i)
            m_version = m_version * 10 + unsigned(in.get1() - '0');
        const auto word = [this] { return in.get2(); };
        switch (m_version) {
        case 100:
            in.skip(68);
            readInOrder(id.camera_multipliers, {0, 2, 1, 3}, word);
            break;
        case 102:
            in.skip(6);
            readInOrder(id.camera_multipliers, {0, 1, 3, 2}, word);
            break;
        case 103:
            in.skip(16);
            readInOrder(id.camera_multipliers, {0, 1, 2, 3}, word);
            break;
        default:
            if (m_version < 200)
                break;
            // From version 200 on, the block is scrambled and can't be interpreted yet. It begins
            // directly after the version for 205 and 280 bytes later for the others.
            if (m_version != 205)
                in.skip(280);
            in.read(m_colourBlock.data(), m_colourBlock.size());
        }
    }

    void readScrambledBalance()
    {
        unscrambleNikon(m_colourBlock, m_serial, in.get4());
        // The character's distance from '0' combines two things: without its lowest bit it's the
        // offset in the block, and the lowest bit exchanges the colours' order. Version 209 has
        // ';', which is 11: the words begin at byte 10 and go to elements 1, 0, 2, 3.
        const int place = "66666>666;6A;:;55"[m_version - 200] - '0';
        for (int c = 0; c < 4; ++c)
            id.camera_multipliers[c ^ (c >> 1) ^ (place & 1)] = read16(&m_colourBlock[(place & ~1) + c * 2], in.order);
    }

    void readCanonFrame()
    {
        std::array<int, 9> words;
        for (int &word : words)
            word = in.get2();
        // The names follow the order in the file. The edges are inclusive, and a frame without
        // area leaves the stated one alone.
        const auto [size, frameWidth, frameHeight, a, b, left, top, right, bottom] = words;
        if (right <= left || bottom <= top)
            return;
        scan.stated.left = left;
        scan.stated.top = top;
        scan.stated.width = right - left + 1;
        scan.stated.height = bottom - top + 1;
    }

    void readCanonLevels(std::uint64_t start, std::uint32_t count)
    {
        in.seek(start);
        const int version = std::int16_t(in.get2());
        for (const CanonLevels &form : canonLevels) {
            // Ranges of versions don't overlap for equal lengths, so at most one form fits
            // although the loop goes on after a match. Without a match, the levels keep their
            // values.
            if (form.count != count || version < form.firstVersion || version > form.lastVersion)
                continue;
            // The table counts in words and the cursor in bytes: 0x1df is word 479, at byte 958.
            in.seek(start + form.black * 2u);
            readInOrder(id.channel_black, {0, 1, 3, 2}, [this] { return in.get2(); });
            if (form.white) {
                in.seek(start + form.white * 2u);
                id.maximum = in.get2();
            }
        }
    }
};

}

// The cursor must be at the note's first byte. The level limits recursion, since notes can lead to
// other directories and those to notes again.
void parse_makernote(RawScan &scan, std::uint64_t base, unsigned upperTag)
{
    const ParseBudget::Level level(scan.budget);
    if (level && scan.id.make != "Nokia")
        MakerNoteParser(scan, base, upperTag).read();
}

// Expects the cursor at a directory. Both values are read as 4 bytes whatever type the entry
// states, and the offset is made absolute with the base. If a tag is missing, the value from
// before remains.
void parse_thumb_note(RawScan &scan, std::uint64_t base, unsigned offsetTag, unsigned lengthTag)
{
    forEachTiffEntry(scan.in, base, scan.budget, mostNoteEntries, [&](const TiffEntry &entry) {
        if (entry.tag == offsetTag)
            scan.id.thumb_offset = scan.in.get4() + base;
        if (entry.tag == lengthTag)
            scan.id.thumb_length = scan.in.get4();
    });
}

}
