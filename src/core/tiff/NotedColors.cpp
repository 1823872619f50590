#include "core/tiff/NotedColors.h"

std::optional<bool> isNotedAsAdobeRgb(const Tiffer &stream, const TiffDirectory &main)
{
    constexpr quint16 exifDirectory = 34665, colorSpace = 40961, interoperabilityDirectory = 40965, interoperabilityIndex = 1;
    constexpr int srgb = 1, adobeRgb = 2, uncalibrated = 65535; // the standard lacks the second, and has the third for all but sRGB
    const std::optional<TiffDirectory> exif = stream.subDirectory(main, exifDirectory);
    if (!exif)
        return std::nullopt;
    const qint64 space = exif->integer(colorSpace).value_or(0);
    if (space == srgb || space == adobeRgb)
        return space == adobeRgb;
    // Only cameras write these, and they know no other two. The index alone doesn't tell: "R98", for sRGB, stands in Adobe RGB pictures of Canon, too
    const std::optional<TiffDirectory> interoperability = stream.subDirectory(*exif, interoperabilityDirectory);
    const bool isAdobeRgb = interoperability && (space == uncalibrated || interoperability->text(interoperabilityIndex) == "R03");
    return isAdobeRgb ? std::optional(true) : std::nullopt;
}
