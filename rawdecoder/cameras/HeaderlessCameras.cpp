/*
 * Recognises a file without a header by comparing its length with a constant table, then fills in
 * the identity from the matching row. The row gives frame, margins, colours and data offset. The
 * sample depth isn't stored: it follows from the file size, and it in turn selects the loader and
 * the white level.
 */
#include "rawdecoder/cameras/HeaderlessCameras.h"

#include "rawdecoder/containers/Parsers.h"

namespace rawdecoder {

namespace {

struct HeaderlessCamera
{
    std::uint32_t fileSize;
    std::uint16_t rawWidth;
    std::uint16_t rawHeight;
    std::uint8_t left;
    std::uint8_t top;
    std::uint8_t right;
    std::uint8_t bottom;
    std::uint8_t loader;
    std::uint8_t pattern;
    std::uint8_t maximumShift;
    /// Bit 0: shooting data is in a JPEG beside the file. Bit 1: samples of 0 are dead. Other bits: orientation.
    std::uint8_t flags;
    const char *make;
    const char *model;
    std::uint16_t dataOffset;
};

constexpr HeaderlessCamera headerless_cameras[] = {
    {62464, 256, 244, 1, 1, 6, 1, 0, 0x8d, 0, 0, "Kodak", "DC20", 0},
    {311696, 644, 484, 0, 0, 0, 0, 0, 0x16, 0, 8, "ST Micro", "STV680 VGA", 0},
    {460800, 640, 480, 0, 0, 0, 0, 0, 0x00, 0, 0, "Kodak", "C603", 0},
    {1138688, 1534, 986, 0, 0, 0, 0, 0, 0x61, 0, 0, "Minolta", "RD175", 513},
    {2868726, 1384, 1036, 0, 0, 0, 0, 64, 0x49, 0, 8, "Baumer", "TXG14", 1078},
    {2937856, 1621, 1208, 0, 0, 1, 0, 0, 0x94, 7, 13, "Casio", "EX-S20", 0},
    {4771840, 2064, 1541, 0, 0, 0, 1, 6, 0xe1, 0, 1, "Nikon", "E990", 0},
    {5067316, 2588, 1958, 0, 0, 0, 0, 0, 0x94, 0, 0, "AVT", "F-510C", 12},
    {5298000, 2400, 1766, 12, 12, 44, 2, 40, 0x94, 0, 2, "Canon", "PowerShot SD300", 0},
    {10134608, 2588, 1958, 0, 0, 0, 0, 9, 0x94, 0, 0, "AVT", "F-510C", 0},
    {12582980, 3072, 2048, 0, 0, 0, 0, 33, 0x61, 0, 0, "Sinar", "", 68},
};

}

void identifyHeaderless(RawScan &scan)
{
    Identity &id = scan.id;
    for (const HeaderlessCamera &camera : headerless_cameras) {
        // The search goes on after a match, so a second row of the same size would overwrite the
        // first. File sizes in the table must stay unique.
        if (camera.fileSize != scan.headerlessSize)
            continue;
        id.make = camera.make;
        id.model = camera.model;
        id.flip = camera.flags >> 2;
        id.zero_pixels_bad = camera.flags & 2;
        if (camera.flags & 1)
            parse_external_jpeg(scan);
        id.data_offset = camera.dataOffset;
        id.raw_width = camera.rawWidth;
        id.raw_height = camera.rawHeight;
        id.left_margin = camera.left;
        id.top_margin = camera.top;
        id.width = camera.rawWidth - camera.left - camera.right;
        id.height = camera.rawHeight - camera.top - camera.bottom;
        id.cfa_pattern = camera.pattern * 0x01010101u;
        // A colour code has two bits, and code 3 sets both. The pattern 0xe1 contains such a pair
        // and gives 4 colours, 0x94 contains none and gives 3.
        id.colors = id.cfa_pattern & id.cfa_pattern >> 1 & 0x5555 ? 4 : 3;
        id.loader_flags = camera.loader;
        // Integer division drops surplus bytes at the end: 2937856 bytes for 1621 x 1208 samples
        // are 12.002 bits, hence 12.
        id.bits_per_sample = int((camera.fileSize - camera.dataOffset) * 8ull / (std::uint64_t(camera.rawWidth) * camera.rawHeight));
        switch (id.bits_per_sample) {
        case 6:
            id.raw_loader = Loader::MinoltaRd175;
            break;
        case 8:
            id.raw_loader = Loader::EightBit;
            break;
        case 10:
        case 12:
            id.loader_flags |= 128;
            id.raw_loader = Loader::Packed;
            break;
        case 16:
            scan.in.order = camera.loader & 1 ? ByteOrder::Big : ByteOrder::Little;
            // Two parts of the loader byte reduce the depth. 33 means big-endian and 16 - 2 = 14
            // bits; 9 means big-endian, loader flags of 4 and 12 bits.
            id.bits_per_sample -= camera.loader >> 4;
            id.loader_flags = camera.loader >> 1 & 7;
            id.bits_per_sample -= int(id.loader_flags);
            id.raw_loader = Loader::Unpacked;
            break;
        default:
            break;
        }
        // A shift of 7 at 12 bits gives 4096 - 128 = 3968, a shift of 0 gives 4095.
        id.maximum = (1u << id.bits_per_sample) - (1u << camera.maximumShift);
    }
}

}
