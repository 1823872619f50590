// Parsers for simple containers.
#include "rawdecoder/containers/Parsers.h"

#include <cstdio>
#include <utility>

namespace rawdecoder {

namespace {

// Reads 4 bytes but keeps the low 16 bits, so sizes stay within 0 to 65535: 0x00010280 gives 640.
int size16(ByteCursor &in)
{
    return int(in.get4() & 0xffff);
}

}

// Reads blocks of tag, length and content in the byte order the cursor already has. Sizes are
// stored height first. A count above 255 is taken as a sign that the data has another form.
void parse_fuji(RawScan &scan, std::uint64_t position)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.seek(position);
    const std::uint32_t entries = in.get4();
    if (entries > 255)
        return;
    for (std::uint32_t i = 0; i < entries; ++i) {
        const unsigned tag = in.get2();
        const unsigned length = in.get2();
        // Taken before the content is read, so a case may read less than the block holds, and
        // unknown tags are passed over.
        const std::uint64_t next = in.position() + length;
        switch (tag) {
        case 0x100:
            id.raw_height = in.get2();
            id.raw_width = in.get2();
            break;
        case 0x110:
            scan.stated.top = in.get2();
            scan.stated.left = in.get2();
            break;
        case 0x111:
            scan.stated.height = in.get2();
            scan.stated.width = in.get2();
            break;
        case 0x121:
            id.height = in.get2();
            id.width = in.get2();
            if (id.width == 4284)
                id.width = 4287;
            break;
        case 0x130:
            id.diagonal_layout = in.get1() >> 7;
            id.diagonal_width = !(in.get1() & 8);
            break;
        case 0x131:
            id.cfa_pattern = 9;
            scan.xtransFromFrame = true;
            // The cells are stored last to first: the first byte belongs to row 5, column 5.
            for (int cell = 35; cell >= 0; --cell)
                id.xtrans_pattern[cell / 6][cell % 6] = in.get1() & 3;
            break;
        case 0x2ff0:
            // Swaps neighbours: the stored values 0, 1, 2, 3 go to the slots 1, 0, 3, 2.
            for (int c = 0; c < 4; ++c)
                id.camera_multipliers[c ^ 1] = in.get2();
            break;
        case 0xc000: {
            // This block is little-endian whatever the others are, so the order is put back for
            // the next tag.
            const ByteOrder order = std::exchange(in.order, ByteOrder::Little);
            std::uint32_t width = in.get4();
            // A first word above 10000 can't be the width; the next word is used instead.
            if (width > 10000)
                width = in.get4();
            id.width = int(width & 0xffff);
            id.height = size16(in);
            in.order = order;
            break;
        }
        default:
            break;
        }
        in.seek(next);
    }
    // Done after the loop, because the layout may follow the size. With a layout of 1, a width of
    // 4287 becomes 2143 and the height doubles.
    id.height <<= id.diagonal_layout;
    id.width >>= id.diagonal_layout;
}

// Reads one chunk at the cursor and leaves the cursor at its end. Lists call this function again
// for each chunk inside, with the depth limited by the budget's level.
void parse_riff(RawScan &scan)
{
    const ParseBudget::Level level(scan.budget);
    ByteCursor &in = scan.in;
    in.order = ByteOrder::Little;
    const std::string tag = in.getText(4);
    const std::uint32_t size = in.get4();
    const std::uint64_t end = in.position() + size;
    if (!level || end > in.end() || !scan.budget.takeEntry()) {
        // Moving to the end of the data also ends the loops of all enclosing lists, as their own
        // ends can't lie beyond it.
        in.seek(in.end());
        return;
    }
    if (tag == "RIFF" || tag == "LIST") {
        in.skip(4);
        // A chunk needs 8 bytes for its tag and size, so the loop stops when fewer are left.
        while (in.position() + 7 < end)
            parse_riff(scan);
    } else if (tag == "nctg") {
        while (in.position() + 7 < end && scan.budget.takeEntry()) {
            const unsigned id = in.get2();
            const unsigned length = in.get2();
            const std::uint64_t next = in.position() + length;
            if ((id == 19 || id == 20) && length == 20)
                get_timestamp(scan, false);
            in.seek(next);
        }
    } else if (tag == "IDIT" && size < 64) {
        const std::string date = in.getText(size);
        char monthName[64];
        int day, hour, minute, second, year;
        // The weekday is skipped and not counted, so "Sat Jul 04 12:30:00 2009" gives 6 values.
        if (std::sscanf(date.c_str(), "%*s %63s %d %d:%d:%d %d", monthName, &day, &hour, &minute, &second, &year) == 6) {
            constexpr const char *months[] = {"Jan", "Feb", "Mar", "Apr", "May", "Jun", "Jul", "Aug", "Sep", "Oct", "Nov", "Dec"};
            int month = 0;
            // An unknown name ends at 12, so localTime gets month 13, returns 0, and the timestamp
            // stays as it was.
            while (month < 12 && !equalIgnoringCase(months[month], monthName))
                ++month;
            if (const std::int64_t time = localTime(year, month + 1, day, hour, minute, second))
                scan.id.timestamp = time;
        }
    }
    in.seek(end);
}

// Follows three positions from the file header: the picture header gives size and depth, the setup
// gives camera and colour data, and the offset table leads to the first frame.
void parse_cine(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.order = ByteOrder::Little;
    in.seek(4);
    // Serves as a factor of 0 or 1 for the frame count read below, so any value but 2 leaves no
    // frames.
    id.raw_count = in.get2() == 2;
    in.skip(14);
    id.raw_count *= int(in.get4() & 0xffffff);
    const std::uint32_t header = in.get4();
    const std::uint32_t setup = in.get4();
    const std::uint32_t offsets = in.get4();
    id.timestamp = in.get4();
    if (const std::uint32_t later = in.get4())
        id.timestamp = later;
    // The 64-bit constant keeps a position near 2^32 from wrapping to the start of the file.
    in.seek(header + 4ull);
    id.raw_width = size16(in);
    id.raw_height = size16(in);
    in.skip(2);
    switch (in.get2()) {
    case 8:
        id.raw_loader = Loader::EightBit;
        break;
    case 16:
        id.raw_loader = Loader::Unpacked;
        break;
    default:
        break;
    }
    in.seek(setup + 792ull);
    id.make = "CINE";
    id.model = std::to_string(std::int32_t(in.get4()));
    in.skip(12);
    switch (in.get4() & 0xffffff) {
    case 3:
        id.cfa_pattern = rggb;
        break;
    case 4:
        id.cfa_pattern = gbrg;
        break;
    default:
        // Without one of the two known colour patterns the file counts as having no frames.
        id.raw_count = 0;
    }
    in.skip(72);
    // Adding ten turns makes negative angles positive: -90 becomes 3510, whose remainder is 270.
    // The sum is 64 bits wide so that it can't overflow.
    switch ((std::int64_t(std::int32_t(in.get4())) + 3600) % 360) {
    case 270:
        id.flip = 4;
        break;
    case 180:
        id.flip = 1;
        break;
    case 90:
        id.flip = 7;
        break;
    case 0:
        id.flip = 2;
        break;
    default:
        break;
    }
    id.camera_multipliers[0] = in.getFloat();
    id.camera_multipliers[2] = in.getFloat();
    // The limit of 16 keeps the shift valid for any stored depth; 12 bits give 4095.
    id.maximum = (1u << std::min(in.get4(), 16u)) - 1;
    in.skip(668);
    id.shutter = float(in.get4() / 1e9);
    in.seek(offsets);
    id.data_offset = in.get4() + 8ull;
    // The offset is stored with its low half first. The 8 was added in 64 bits, so a carry reaches
    // the upper half.
    id.data_offset += std::uint64_t(in.get4()) << 32;
}

// Looks for an index in the last, partly filled block of 512 bytes. If that isn't there, it counts
// the frames by stepping through the blocks from the start.
void parse_redcine(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.order = ByteOrder::Big;
    id.raw_count = 0;
    in.seek(52);
    id.width = size16(in);
    id.height = size16(in);
    // With an end at 10340 the tail has 100 bytes and starts at 10240, and its first word must be
    // 100 too.
    const std::uint64_t tail = in.end() % 512;
    in.seek(in.end() - tail);
    if (in.get4() == tail && in.get4() == 0x52454f42) {
        const std::uint32_t offset = in.get4();
        in.skip(12);
        id.raw_count = int(in.get4() & 0xffffff);
        in.seek(offset + 8ull);
        id.data_offset = in.get4();
        return;
    }
    std::fprintf(stderr, "%s: Tail is missing, parsing from head...\n", scan.source.path().c_str());
    in.seek(0);
    while (!in.atEnd() && scan.budget.takeEntry()) {
        const std::uint64_t start = in.position();
        const std::uint32_t length = in.get4();
        // A block includes its own 8 bytes of length and tag. A smaller length is invalid, and 0
        // would keep the loop in place.
        if (length < 8)
            break;
        // The count rises only for blocks with this tag, and the first of them gives the data
        // offset.
        if (in.get4() == 0x52454456 && ++id.raw_count == 1)
            id.data_offset = start;
        in.seek(start + length);
    }
}

void parse_sinar_ia(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.order = ByteOrder::Little;
    in.seek(4);
    const std::uint32_t entries = in.get4();
    in.seek(in.get4());
    for (std::uint32_t i = 0; i < entries && !in.atEnd() && scan.budget.takeEntry(); ++i) {
        const std::uint32_t offset = in.get4();
        in.skip(4);
        const std::string name = in.getText(8);
        if (name == "META")
            id.meta_offset = offset;
        if (name == "THUMB")
            id.thumb_offset = offset;
        if (name == "RAW0")
            id.data_offset = offset;
    }
    // Waits until the table is read, as the entries may come in any order.
    in.seek(id.meta_offset + 20);
    id.make = in.getText(64);
    // Splits at the first blank: "AB CD EF" gives make "AB" and model "CD EF". The model is copied
    // before the make is cut.
    if (const std::size_t blank = id.make.find(' '); blank != std::string::npos) {
        id.model = id.make.substr(blank + 1);
        id.make.resize(blank);
    }
    id.raw_width = in.get2();
    id.raw_height = in.get2();
    id.raw_loader = Loader::Unpacked;
    in.skip(4);
    id.thumb_width = in.get2();
    id.thumb_height = in.get2();
    id.thumb_writer = ThumbnailKind::Rgb8;
    id.maximum = 0x3fff;
}

// Reads a text header of "key=value" lines up to EOHD. Keys are compared with their padding, so "X
// " needs both blanks.
void parse_rollei(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    int day = 0, month = 0, year = 0, hour = 0, minute = 0, second = 0;
    in.seek(0);
    while (!in.atEnd() && scan.budget.takeEntry()) {
        std::string line;
        // A line of 127 characters or more is cut, and its rest is read as the next line.
        for (char c = 0; line.size() < 127 && !in.atEnd() && (c = char(in.get1())) != '\n';)
            line += c;
        while (!line.empty() && line.back() == '\r')
            line.pop_back();
        if (startsWith(line, "EOHD"))
            break;
        const std::size_t equals = std::min(line.find('='), line.size());
        const std::string key = line.substr(0, equals);
        const std::string value = equals < line.size() ? line.substr(equals + 1) : std::string();
        // The clamp keeps the sizes multiplied below within 64 bits. HDR doesn't use it, because
        // an offset may exceed 65535.
        const int number = std::clamp(leadingInteger(value), 0, 0xffff);
        if (key == "DAT")
            std::sscanf(value.c_str(), "%d.%d.%d", &day, &month, &year);
        if (key == "TIM")
            std::sscanf(value.c_str(), "%d:%d:%d", &hour, &minute, &second);
        if (key == "HDR")
            id.thumb_offset = std::uint64_t(std::max(leadingInteger(value), 0));
        if (key == "X  ")
            id.raw_width = number;
        if (key == "Y  ")
            id.raw_height = number;
        if (key == "TX ")
            id.thumb_width = number;
        if (key == "TY ")
            id.thumb_height = number;
    }
    // The raw data follows the thumbnail, which has 2 bytes per pixel: an offset of 512 and
    // 320x240 pixels give 154112.
    id.data_offset = id.thumb_offset + std::uint64_t(id.thumb_width) * std::uint64_t(id.thumb_height) * 2;
    if (const std::int64_t time = localTime(year, month, day, hour, minute, second))
        id.timestamp = time;
    id.make = "Rollei";
    id.model = "d530flex";
    id.thumb_writer = ThumbnailKind::Rollei;
}

void parse_smal(RawScan &scan)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.seek(2);
    in.order = ByteOrder::Little;
    const unsigned version = in.get1();
    if (version == 6)
        in.skip(5);
    // The stored file size must match the real one; otherwise the identity stays untouched.
    if (in.get4() != in.end())
        return;
    if (version > 6)
        id.data_offset = in.get4();
    id.raw_height = id.height = in.get2();
    id.raw_width = id.width = in.get2();
    id.make = "SMaL";
    id.model = 'v';
    id.model += std::to_string(version);
    id.model += ' ';
    id.model += sizeText(id.width, id.height);
    if (version == 6)
        id.raw_loader = Loader::SmalV6;
    if (version == 9)
        id.raw_loader = Loader::SmalV9;
}

// Reads the blocks of an MRW header, one of which holds a TIFF structure. The caller's byte order
// is put back at the end.
void parse_minolta(RawScan &scan, std::uint64_t base)
{
    const ParseBudget::Level level(scan.budget);
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.seek(base);
    if (!level || in.get1() != 0 || in.get1() != 'M' || in.get1() != 'R')
        return;
    const ByteOrder order = in.order;
    in.order = in.get1() == 'I' ? ByteOrder::Little : ByteOrder::Big;
    // The stored length doesn't count the 8 bytes before the first block.
    const std::uint64_t end = base + in.get4() + 8;
    int rows = 0;
    int columns = 0;
    while (in.position() < std::min(end, in.end()) && scan.budget.takeEntry()) {
        const std::uint64_t start = in.position();
        std::uint32_t tag = 0;
        // Tags are put together byte by byte, so they read the same in either byte order, unlike
        // the lengths.
        for (int i = 0; i < 4; ++i)
            tag = tag << 8 | in.get1();
        const std::uint32_t length = in.get4();
        switch (tag) {
        case 0x00505244:
            in.skip(8);
            rows = in.get2();
            columns = in.get2();
            break;
        case 0x00574247: {
            in.skip(4);
            const int turn = id.model == "DiMAGE A200" ? 3 : 0;
            // The values 0, 1, 2, 3 go to the slots 0, 1, 3, 2, or with a turn of 3 to 3, 2, 0, 1.
            for (int c = 0; c < 4; ++c)
                id.camera_multipliers[c ^ (c >> 1) ^ turn] = in.get2();
            break;
        }
        case 0x00545457: {
            const ByteOrder blockOrder = in.order;
            parse_tiff(scan, in.position());
            // parse_tiff may change the order, which the next block's length depends on. The data
            // offset is set after it too, so that it replaces any found there.
            in.order = blockOrder;
            id.data_offset = end;
            break;
        }
        default:
            break;
        }
        in.seek(start + length + 8);
    }
    // Kept in local variables until now, so that sizes stored by the nested parse_tiff don't
    // prevail.
    id.raw_height = rows;
    id.raw_width = columns;
    in.order = order;
}

}
