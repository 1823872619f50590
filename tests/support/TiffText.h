#pragma once

#include "core/tiff/Tiffer.h"

#include <QStringList>

/// Returns the entries of a directory by tag: "256 20, 270 Low tide". Leaves out file positions, the program's name and
/// the time of writing. Long values are only shown as "data".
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
