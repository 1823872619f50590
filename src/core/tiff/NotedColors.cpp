#include "core/tiff/NotedColors.h"

std::optional<bool> isNotedAsAdobeRgb(const Tiffer &stream, const TiffDirectory &main)
{
    constexpr quint16 exifDirectory = 34665, colorSpace = 40961, interoperabilityDirectory = 40965, interoperabilityIndex = 1;
    constexpr int srgb = 1, adobeRgb = 2; // the standard lacks the latter, for which Canon and others write "uncalibrated"
    const std::optional<TiffDirectory> exif = stream.subDirectory(main, exifDirectory);
    if (!exif)
        return std::nullopt;
    if (const qint64 space = exif->integer(colorSpace).value_or(0); space == srgb || space == adobeRgb)
        return space == adobeRgb;
    // "R98", for sRGB, stands in some Adobe RGB pictures of Canon, too
    const std::optional<TiffDirectory> interoperability = stream.subDirectory(*exif, interoperabilityDirectory);
    return interoperability && interoperability->text(interoperabilityIndex) == "R03" ? std::optional(true) : std::nullopt;
}
