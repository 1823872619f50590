// The input of the fuzzers for loaders: 32 bytes of settings, followed by the file.
#pragma once

#include "rawdecoder/frame/Identity.h"

#include <algorithm>
#include <cstring>

enum class Family { Plain, Jpeg, Differences, Blocks };

inline std::vector<rawdecoder::Loader> loadersOf(Family family)
{
    using rawdecoder::Loader;
    switch (family) {
    case Family::Plain:
        return {Loader::PackedDng, Loader::Unpacked, Loader::Packed, Loader::EightBit, Loader::Nokia, Loader::Canon600, Loader::CanonRmf, Loader::Rollei,
                Loader::KodakDc120, Loader::MinoltaRd175, Loader::ImaconFull, Loader::PhaseOne, Loader::Sinar4Shot, Loader::LeafHdr};
    case Family::Jpeg:
        return {Loader::LosslessDng, Loader::LosslessJpeg, Loader::CanonSraw, Loader::Hasselblad};
    case Family::Differences:
        return {Loader::Canon, Loader::Nikon, Loader::Pentax, Loader::Samsung, Loader::Samsung2, Loader::Olympus, Loader::SonyArw, Loader::Kodak262,
                Loader::PhaseOneCompressed};
    case Family::Blocks:
        return {Loader::SonyArw2, Loader::Sony, Loader::Panasonic, Loader::KodakRadc, Loader::Kodak65000, Loader::KodakRgb, Loader::KodakYcbcr,
                Loader::KodakYrgb, Loader::Quicktake100, Loader::SmalV6, Loader::SmalV9};
    }
    return {};
}

struct LoaderInput
{
    std::uint8_t loader = 0;
    std::uint8_t colors = 3;
    std::uint8_t bits = 12;
    std::uint8_t samples = 1;
    std::uint16_t width = 64;
    std::uint16_t height = 32;
    std::uint8_t left = 0;
    std::uint8_t top = 0;
    std::uint8_t rightAndBottom = 0;
    std::uint8_t bigEndian = 0;
    std::uint32_t pattern = 0x94949494;
    std::uint32_t loaderFlags = 0;
    std::uint16_t tileWidth = 0;
    std::uint16_t tileLength = 0;
    std::uint16_t metaOffset = 0;
    std::uint16_t stripOffset = 0;
    std::uint8_t dataOffset = 0;
    std::uint8_t compression = 0;
    std::uint8_t slices = 0;
    std::uint8_t variant = 0;

    /// Returns an identity as identify() would: plausible sizes, and the picture inside the frame.
    rawdecoder::Identity identity(Family family) const
    {
        using namespace rawdecoder;
        const std::vector<Loader> loaders = loadersOf(family);
        Identity id;
        id.raw_loader = loaders[loader % loaders.size()];
        id.byte_order = bigEndian & 1 ? ByteOrder::Big : ByteOrder::Little;
        id.colors = colors % 4 + 1;
        id.bits_per_sample = bits % 16 + 1;
        id.samples_per_pixel = samples % 4 + 1;
        id.raw_count = std::max(1, samples / 4 % 5);
        id.raw_width = 22 + width % 2048;
        id.raw_height = 22 + height % 64;
        id.left_margin = std::min<int>(left, id.raw_width - 22);
        id.top_margin = std::min<int>(top, id.raw_height - 22);
        id.width = std::max(22, id.raw_width - id.left_margin - rightAndBottom % 16);
        id.height = std::max(22, id.raw_height - id.top_margin - rightAndBottom / 16);
        id.cfa_pattern = pattern;
        id.loader_flags = loaderFlags;
        id.tile_width = tileWidth ? tileWidth : 0x7fffffff;
        id.tile_length = tileLength ? tileLength : 0x7fffffff;
        id.meta_offset = metaOffset;
        id.meta_length = 4096;
        id.strip_offset = stripOffset;
        id.data_offset = dataOffset;
        id.compression = compression;
        if (slices)
            id.slice_widths = {slices % 16, 16 + slices, 16 + slices * 3 / 2};
        id.maximum = (1u << id.bits_per_sample) - 1;
        id.dng_version = id.raw_loader == Loader::PackedDng || id.raw_loader == Loader::LosslessDng ? 0x01040000 : 0;
        id.zero_pixels_bad = variant & 1;
        id.phase_one = {variant / 2u, stripOffset, variant, variant, std::uint32_t(id.raw_width / 2), metaOffset, std::uint32_t(id.raw_height / 2), metaOffset, 0};
        TiffDirectory directory;
        directory.offset = dataOffset;
        for (unsigned i = 0; i <= variant / 16u; ++i)
            directory.offsets.push_back(dataOffset + i * stripOffset);
        id.ifds.push_back(directory);
        id.raw_ifd = 0;
        return id;
    }
};
static_assert(sizeof(LoaderInput) == 32);
