#pragma once

#include "core/tiff/Tiffer.h"

#include <QStringList>

/// All that a directory says, tag by tag, but for where things lie and when the file was written: "256 20, 270 Low tide". Of long values it only
/// tells that they are there.
inline QString tiffText(const TiffDirectory &directory)
{
    constexpr int places[] = {273, 279, 513, 34665}, program = 305, written = 306, fraction = 37520;
    QStringList entries;
    for (const TiffEntry &entry : directory.entries) {
        if (std::ranges::count(places, entry.tag) || entry.tag == program || entry.tag == written || entry.tag == fraction)
            continue;
        QStringList numbers;
        for (const double number : entry.reals(9))
            numbers += QString::number(number);
        const bool isText = entry.type == quint16(TiffType::Ascii);
        entries += QString("%1 ").arg(entry.tag) + (isText ? QString::fromUtf8(entry.text()) : entry.size() > 72 ? QString("data") : numbers.join(' '));
    }
    return entries.join(", ");
}
