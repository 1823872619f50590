#include "core/tiff/NotedColors.h"

std::optional<bool> isNotedAsAdobeRgb(const Tiffer &stream, const TiffDirectory &main)
{
    constexpr quint16 exifDirectory = 34665, colorSpace = 40961, interoperabilityDirectory = 40965, interoperabilityIndex = 1;
    // The standard has no value for Adobe RGB, and uses 65535 for everything except sRGB.
    constexpr int srgb = 1, adobeRgb = 2, uncalibrated = 65535;
    const std::optional<TiffDirectory> exif = stream.subDirectory(main, exifDirectory);
    if (!exif)
        return std::nullopt;
    const qint64 space = exif->integer(colorSpace).value_or(0);
    if (space == srgb || space == adobeRgb)
        return space == adobeRgb;
    // Only cameras write these entries, and they support no other colour spaces. The index alone isn't enough: Canon
    // also writes "R98", which means sRGB, to Adobe RGB images.
    const std::optional<TiffDirectory> interoperability = stream.subDirectory(*exif, interoperabilityDirectory);
    const bool isAdobeRgb = interoperability && (space == uncalibrated || interoperability->text(interoperabilityIndex) == "R03");
    return isAdobeRgb ? std::optional(true) : std::nullopt;
}
