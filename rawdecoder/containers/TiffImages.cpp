/*
 * Turns the directories gathered from a TIFF into one raw picture, the loader that decodes it and
 * one thumbnail. The entry point apply_tiff first copies the layout of the largest acceptable
 * directory into the Identity. Unless the file is a DNG, chooseLoader then compares the size of
 * the data with the number of pixels, since the compression number alone does not settle the
 * packing. chooseThumbnail runs last, because it leaves out the chosen directory and needs the
 * sample count found during that search.
 */
#include "rawdecoder/containers/Parsers.h"

namespace rawdecoder {

namespace {

bool isOlympus(const std::string &make)
{
    return startsWith(make, "OLYMPUS") || startsWith(make, "OM Digital");
}

// Any depth other than 8, 12, 14 or 16 leaves the loader unchanged. Callers must set flags and
// correct bits_per_sample before the call.
void chooseByBits(Identity &id, const TiffDirectory &raw)
{
    switch (id.bits_per_sample) {
    case 8:
        id.raw_loader = Loader::EightBit;
        break;
    case 12:
        if (raw.photometric == 2)
            id.loader_flags = 6;
        id.raw_loader = Loader::Packed;
        break;
    case 14:
        id.loader_flags = 0;
        [[fallthrough]];
    case 16:
        id.raw_loader = isOlympus(id.make) && raw.bytes * 7 > std::int64_t(id.raw_width) * id.raw_height ? Loader::Olympus : Loader::Unpacked;
        break;
    default:
        break;
    }
}

void chooseLoader(RawScan &scan, const TiffDirectory &raw)
{
    Identity &id = scan.id;
    const std::int64_t pixels = std::int64_t(id.raw_width) * id.raw_height;
    switch (id.compression) {
    case 0:
    case 1:
        if (isOlympus(id.make) && raw.bytes * 2 == pixels * 3)
            id.loader_flags = 24;
        // At 1.6 bytes per pixel, 10 pixels take 16 bytes: 4000 x 3000 pixels give 19,200,000
        // bytes. The depth becomes 12 whatever the directory states, so chooseByBits takes the
        // packed loader.
        if (raw.bytes * 5 == pixels * 8) {
            id.loader_flags = 81;
            id.bits_per_sample = 12;
        }
        chooseByBits(id, raw);
        break;
    case 32767:
        // One byte per pixel selects SonyArw2. Otherwise a size that fits the stated depth exactly
        // means plain packing, and any other size selects SonyArw with 8 more rows.
        if (raw.bytes == pixels) {
            id.bits_per_sample = 12;
            id.raw_loader = Loader::SonyArw2;
        } else if (raw.bytes * 8 != pixels * id.bits_per_sample) {
            id.raw_height += 8;
            id.raw_loader = Loader::SonyArw;
        } else {
            id.loader_flags = 80;
            chooseByBits(id, raw);
        }
        break;
    case 32769:
        ++id.loader_flags;
        chooseByBits(id, raw);
        break;
    case 32770:
    case 32773:
        chooseByBits(id, raw);
        break;
    case 6:
    case 7:
    case 99:
        id.raw_loader = Loader::LosslessJpeg;
        break;
    case 262:
        id.raw_loader = Loader::Kodak262;
        break;
    case 34713:
        // Only data that fits none of the three plain sizes goes to the Nikon loader. The first
        // test rounds each row up to groups of 10 pixels in 16 bytes: a width of 4288 gives 429
        // groups, or 6864 bytes. The others are 1.5 and 2 bytes per pixel.
        if (std::int64_t(id.raw_width + 9) / 10 * 16 * id.raw_height == raw.bytes) {
            id.raw_loader = Loader::Packed;
            id.loader_flags = 1;
        } else if (pixels * 3 == raw.bytes * 2) {
            id.raw_loader = Loader::Packed;
        } else if (pixels * 2 == raw.bytes) {
            id.raw_loader = Loader::Unpacked;
            id.loader_flags = 4;
            scan.in.order = ByteOrder::Big;
        } else {
            id.raw_loader = Loader::Nikon;
        }
        break;
    case 65535:
        id.raw_loader = Loader::Pentax;
        break;
    case 65000:
        if (raw.photometric == 2)
            id.raw_loader = Loader::KodakRgb;
        if (raw.photometric == 6)
            id.raw_loader = Loader::KodakYcbcr;
        if (raw.photometric == 2 || raw.photometric == 6)
            id.cfa_pattern = 0;
        if (raw.photometric == 32803)
            id.raw_loader = Loader::Kodak65000;
        break;
    case 32867:
    case 34892:
        break;
    default:
        // A compression without a case counts as not raw, whereas 32867 and 34892 keep raw_count
        // and get no loader here.
        id.raw_count = 0;
    }
}

/// True if the photometric interpretation is that of a mosaic or of linear raw colours.
bool saysRaw(const TiffDirectory &image)
{
    return image.photometric == 32803 || image.photometric == 34892;
}

void chooseThumbnail(Identity &id, int raw, int mostSamples)
{
    int thumbnail = -1;
    for (int i = 0; i < int(id.ifds.size()); ++i) {
        const TiffDirectory &image = id.ifds[i];
        if (i == raw || saysRaw(image) || image.samples != mostSamples || image.compression == 34892 || image.bits > 64)
            continue;
        // Area counts for a picture and depth against it. 640 x 480 is worth 307200 / 65 = 4726 at
        // 8 bits, but 307200 / 257 = 1195 at 16.
        const std::int64_t worth = std::int64_t(image.width) * image.height / (image.bits * image.bits + 1);
        const std::int64_t misc = id.thumb_misc;
        if (worth <= std::int64_t(id.thumb_width) * id.thumb_height / (misc * misc + 1))
            continue;
        id.thumb_width = image.width;
        id.thumb_height = image.height;
        id.thumb_offset = std::uint64_t(image.offset);
        id.thumb_length = std::uint32_t(image.bytes);
        id.thumb_misc = std::uint32_t(image.bits);
        thumbnail = i;
    }
    if (thumbnail < 0)
        return;
    const TiffDirectory &image = id.ifds[thumbnail];
    // Adds the samples above the low 5 bits: 8 bits and 3 samples give 8 | 96 = 104. This must
    // follow the loop, which compares by the bare depth.
    id.thumb_misc |= unsigned(image.samples) << 5;
    switch (image.compression) {
    case 0:
        id.thumb_writer = ThumbnailKind::Layer;
        break;
    case 1:
        if (image.bits <= 8)
            id.thumb_writer = ThumbnailKind::Rgb8;
        else if (id.make == "Imacon")
            id.thumb_writer = ThumbnailKind::Rgb16;
        else
            id.thumb_loader = Loader::KodakThumb;
        break;
    case 65000:
        id.thumb_loader = image.photometric == 6 ? Loader::KodakYcbcr : Loader::KodakRgb;
        break;
    default:
        break;
    }
}

}

void apply_tiff(RawScan &scan)
{
    Identity &id = scan.id;
    id.thumb_misc = 16;
    if (id.thumb_offset)
        if (const std::optional<LosslessJpegHeader> header = scan.jpegHeader(id.thumb_offset)) {
            id.thumb_misc = unsigned(header->sample_bits);
            id.thumb_width = header->jpeg_columns;
            id.thumb_height = header->jpeg_rows;
        }

    int mostSamples = 0;
    // A DNG marks its raw pictures. The finished pictures before them may be as large.
    const bool knowsRaw = id.dng_version && std::any_of(id.ifds.begin(), id.ifds.end(), saysRaw);
    for (int i = 0; i < int(id.ifds.size()); ++i) {
        const TiffDirectory &image = id.ifds[i];
        mostSamples = std::min(std::max(mostSamples, image.samples), 3);
        const bool preview = (image.compression == 6 && image.samples == 3) || (knowsRaw && !saysRaw(image));
        // The area must be strictly larger, so the first of equal pictures wins, and a size
        // already in the Identity has to be beaten too.
        if (preview || (image.width | image.height) >= 0x10000 || std::int64_t(image.width) * image.height <= std::int64_t(id.raw_width) * id.raw_height)
            continue;
        id.raw_width = image.width;
        id.raw_height = image.height;
        id.bits_per_sample = image.bits;
        id.compression = image.compression;
        id.data_offset = std::uint64_t(image.offset);
        id.tiff_flip = unsigned(image.flip);
        id.samples_per_pixel = image.samples;
        id.tile_width = image.tile_width;
        id.tile_length = image.tile_length;
        id.raw_ifd = i;
    }
    for (int *size : {&id.tile_width, &id.tile_length})
        if (*size == 0)
            *size = 0x7fffffff;
    // The first directory that states a flip overrides the value copied from the raw picture.
    for (const TiffDirectory &image : id.ifds)
        if (image.flip) {
            id.tiff_flip = unsigned(image.flip);
            break;
        }

    const TiffDirectory raw = id.raw_ifd >= 0 ? id.ifds[std::size_t(id.raw_ifd)] : TiffDirectory();
    if (!id.dng_version) {
        if (id.raw_ifd >= 0 && id.raw_loader == Loader::None)
            chooseLoader(scan, raw);
        // The mask drops the low 4 bits, so compressions 32768 to 32783 are exempt. Both tests see
        // the depth after chooseLoader, which may have changed it to 12.
        const bool colourPicture = id.samples_per_pixel == 3 && raw.bytes && id.bits_per_sample != 14 && (id.compression & ~15) != 0x8000;
        const bool ordinaryPicture = id.bits_per_sample == 8 && findIgnoringCase(id.make, "Kodak") == std::string::npos && !contains(id.model2, "DEBUG RAW");
        if (colourPicture || ordinaryPicture)
            id.raw_count = 0;
    }
    chooseThumbnail(id, id.raw_ifd, mostSamples);
}

}
