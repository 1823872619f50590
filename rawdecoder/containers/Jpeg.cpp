/*
 * Collects what JPEG data tells about an image. parse_jpeg walks the segments and offers each one
 * to parse_ciff and parse_tiff, since either kind of metadata may be inside. parse_external_jpeg
 * derives the name of a JPEG beside the raw file and reads that file's metadata through the same
 * RawScan, with the cursor exchanged for the duration.
 */
#include "rawdecoder/containers/Parsers.h"
#include "rawdecoder/source/Result.h"

#include <cstdio>
#include <utility>

namespace rawdecoder {

bool parse_jpeg(RawScan &scan, std::uint64_t position)
{
    ByteCursor &in = scan.in;
    Identity &id = scan.id;
    in.seek(position);
    if (in.get1() != 0xff || in.get1() != 0xd8)
        return false;
    while (!in.atEnd() && in.get1() == 0xff && scan.budget.takeEntry()) {
        const unsigned marker = in.get1();
        if (marker == 0xda)
            break;
        // JPEG's own fields are big endian, but the metadata of the previous segment may have
        // changed the order.
        in.order = ByteOrder::Big;
        const unsigned length = in.get2();
        if (length < 2)
            break;
        const std::uint64_t start = in.position();
        // The length includes its own two bytes: for 100, the next marker is 98 bytes after start.
        const std::uint64_t next = start + length - 2;
        if (marker == 0xc0 || marker == 0xc3) {
            in.skip(1);
            id.raw_height = in.get2();
            id.raw_width = in.get2();
        }
        in.order = in.get2() == unsigned(ByteOrder::Little) ? ByteOrder::Little : ByteOrder::Big;
        const std::uint32_t heap = in.get4();
        // The constant is "HEAP" in ASCII. The heap reaches to the end of the segment, and
        // std::min keeps its length from wrapping below zero when the offset is just past that
        // end.
        if (in.get4() == 0x48454150 && heap < length)
            parse_ciff(scan, start + heap, length - 2 - std::min(heap, length - 2));
        // Exif data has a prefix of 6 bytes before its TIFF header.
        if (parse_tiff(scan, start + 6))
            apply_tiff(scan);
        in.seek(next);
    }
    return true;
}

namespace {

bool isDigit(char c)
{
    return c >= '0' && c <= '9';
}

/// Returns the path of the JPEG that cameras with 8.3 file names write beside a raw file. Empty for other names.
std::string companionJpeg(const std::string &path)
{
    const std::size_t slash = path.find_last_of('/');
    const std::size_t base = slash == std::string::npos ? 0 : slash + 1;
    const std::size_t dot = path.rfind('.');
    if (dot == std::string::npos || dot != base + 8 || path.size() - dot != 4)
        return {};
    std::string jpeg = path;
    if (!equalIgnoringCase(path.substr(dot), ".jpg")) {
        jpeg.replace(dot, 4, path[dot + 1] >= 'A' && path[dot + 1] <= 'Z' ? ".JPG" : ".jpg");
        // Names that begin with a digit have their halves exchanged: 1234ABCD.CRW belongs to
        // ABCD1234.JPG.
        if (isDigit(path[base]))
            std::swap_ranges(jpeg.begin() + std::ptrdiff_t(base), jpeg.begin() + std::ptrdiff_t(base) + 4, jpeg.begin() + std::ptrdiff_t(base) + 4);
        return jpeg;
    }
    // The file is a JPEG itself, so its companion has the next number. The carry runs from right
    // to left: in IMG_0099.jpg both nines become zeros and the next zero becomes 1, giving
    // IMG_0100.jpg.
    for (std::size_t at = dot; at-- > base && isDigit(jpeg[at]);) {
        if (jpeg[at] != '9') {
            ++jpeg[at];
            break;
        }
        jpeg[at] = '0';
    }
    // Without trailing digits the name is unchanged, and the file would be its own companion.
    return jpeg == path ? std::string() : jpeg;
}

}

void parse_external_jpeg(RawScan &scan)
{
    const std::string path = companionJpeg(scan.source.path());
    if (path.empty())
        return;
    try {
        const std::shared_ptr<const ByteSource> jpeg = ByteSource::openFile(path);
        const ByteCursor raw = std::exchange(scan.in, ByteCursor(*jpeg));
        // The TIFF header comes after 2 bytes of start marker, 4 of segment header and 6 of Exif
        // prefix.
        if (parse_tiff(scan, 12)) {
            // Offsets found here count from the start of the other file, so they mustn't remain
            // for readers of this one.
            scan.id.thumb_offset = 0;
            scan.id.raw_count = 1;
            scan.id.ifds.clear();
        }
        scan.in = raw;
    } catch (const RawError &) {
    }
    if (!scan.id.timestamp)
        std::fprintf(stderr, "Failed to read metadata from %s\n", path.c_str());
}

}
