// The one way in which the decoder reads directories of TIFF entries, whoever's they are.
#pragma once

#include "rawdecoder/source/ByteCursor.h"

namespace rawdecoder {

/// A field of a directory. When it is handed out, the cursor stands at the field's first value.
struct TiffEntry
{
    unsigned tag = 0;
    unsigned type = 0;
    std::uint32_t count = 0;

    bool isShort() const { return type == 3; }
    bool isLong() const { return type == 4; }
    /// Bytes that only the maker knows.
    bool isBlock() const { return type == 7; }
};

inline unsigned tiffTypeSize(unsigned type)
{
    constexpr unsigned char sizes[] = {1, 1, 1, 2, 4, 8, 1, 1, 2, 4, 8, 4, 8, 4};
    return type < sizeof sizes ? sizes[type] : 1;
}

/// A whole number: 16 bits for a SHORT, else 32.
inline std::uint32_t getint(ByteCursor &in, unsigned type)
{
    return type == 3 ? in.get2() : in.get4();
}

/// A value of any type as a number. A denominator of 0 gives what the division gives.
double getreal(ByteCursor &in, unsigned type);

/// Calls visit(entry) for each entry of the directory at the cursor, whose offsets count from base. The visitor may move
/// the cursor and change its byte order. False: the directory claims more than `most` entries, or too much was read.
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
