// Reads directories of TIFF entries. All parsers use these functions.
#pragma once

#include "rawdecoder/source/ByteCursor.h"

namespace rawdecoder {

/// A field of a directory. When a visitor receives it, the cursor is at the field's first value.
struct TiffEntry
{
    unsigned tag = 0;
    unsigned type = 0;
    std::uint32_t count = 0;

    bool isShort() const { return type == 3; }
    bool isLong() const { return type == 4; }
    /// True for data in a private format of the maker.
    bool isBlock() const { return type == 7; }
};

inline unsigned tiffTypeSize(unsigned type)
{
    constexpr unsigned char sizes[] = {1, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8, 4};
    return type < sizeof sizes ? sizes[type] : 1;
}

/// Reads an integer: 16 bits for type SHORT, else 32.
inline std::uint32_t getint(ByteCursor &in, unsigned type)
{
    return type == 3 ? in.get2() : in.get4();
}

/// Reads a value of any type. If the denominator of a fraction is 0, the result is infinite or not a number.
double getreal(ByteCursor &in, unsigned type);

/// Calls visit(entry) for each entry of the directory at the cursor, whose offsets count from `base`.
/// The visitor may move the cursor and change its byte order. Returns false if the directory states more
/// than `most` entries, or if the budget is used up.
template <class Visit>
bool forEachTiffEntry(ByteCursor &in, std::uint64_t base, ParseBudget &budget, unsigned most, Visit &&visit)
{
    const unsigned count = in.get2();
    if (count > most)
        return false;
    const ByteOrder order = in.order;
    for (unsigned i = 0; i < count && !in.atEnd(); ++i) {
        if (!budget.takeEntry())
            return false;
        TiffEntry entry;
        entry.tag = in.get2();
        entry.type = in.get2();
        entry.count = in.get4();
        const std::uint64_t next = in.position() + 4;
        if (std::uint64_t(entry.count) * tiffTypeSize(entry.type) > 4)
            in.seek(base + in.get4());
        visit(entry);
        in.order = order;
        in.seek(next);
    }
    return true;
}

}
