/*
 * Gives the container parsers their shared tools: reading a TIFF value as a double, recording a
 * refusal, probing a JPEG header, matching text and shifting a colour pattern. The probe draws on
 * the same budget as the parsers' loops, so probing many offsets uses up what they may still read.
 */
#include "rawdecoder/containers/RawScan.h"

#include "rawdecoder/containers/TiffEntry.h"

#include <charconv>

namespace rawdecoder {

double getreal(ByteCursor &in, unsigned type)
{
    switch (type) {
    case 3:
        return in.get2();
    case 4:
        return in.get4();
    case 5: {
        // The numerator is read in its own statement because C++ doesn't fix which operand of a
        // division is evaluated first.
        const double numerator = in.get4();
        return numerator / in.get4();
    }
    case 8:
        return std::int16_t(in.get2());
    case 9:
        return std::int32_t(in.get4());
    case 10: {
        const double numerator = std::int32_t(in.get4());
        return numerator / std::int32_t(in.get4());
    }
    case 11:
        return in.getFloat();
    case 12:
        return in.getDouble();
    default:
        return in.get1();
    }
}

RawScan::RawScan(const ByteSource &source) : source(source), in(source) { }

void RawScan::refuse(std::string_view coding)
{
    // The first reason stays; later calls don't replace it.
    if (id.refusal.empty())
        id.refusal = coding;
}

std::optional<LosslessJpegHeader> RawScan::jpegHeader(std::uint64_t offset)
{
    // Headers are a few segments of at most 64 KiB. The limit keeps the same data from being read too often.
    constexpr std::uint64_t enough = 256 * 1024;
    constexpr int entriesItCosts = 50;
    for (int i = 0; i < entriesItCosts; ++i)
        if (!budget.takeEntry())
            return {};
    LosslessJpegHeader header;
    if (!ljpeg_start(source.bytes(offset, enough), header) || header.sample_bits < 1)
        return {};
    return header;
}

namespace {
char lower(char c)
{
    return c >= 'A' && c <= 'Z' ? char(c + 32) : c;
}
}

bool startsWith(std::string_view text, std::string_view start)
{
    return text.substr(0, start.size()) == start;
}

bool equalIgnoringCase(std::string_view a, std::string_view b)
{
    // Sizes are compared first, as std::equal reads as many characters of `b` as `a` has.
    return a.size() == b.size() && std::equal(a.begin(), a.end(), b.begin(), [](char x, char y) { return lower(x) == lower(y); });
}

bool startsIgnoringCase(std::string_view text, std::string_view start)
{
    return equalIgnoringCase(text.substr(0, start.size()), start);
}

std::size_t findIgnoringCase(std::string_view text, std::string_view part)
{
    // The sum avoids `text.size() - part.size()`, which would wrap if `part` is the longer one.
    for (std::size_t i = 0; i + part.size() <= text.size(); ++i)
        if (equalIgnoringCase(text.substr(i, part.size()), part))
            return i;
    return std::string_view::npos;
}

std::optional<double> takeNumber(std::string_view &text)
{
    const std::size_t start = text.find_first_not_of(" \t\r\n");
    if (start == std::string_view::npos)
        return {};
    // from_chars accepts no plus sign, so it is stepped over. " +1.5mm" returns 1.5 and leaves
    // "mm"; on failure `text` is unchanged.
    const char *first = text.data() + start + (text[start] == '+');
    double value = 0;
    const auto [end, error] = std::from_chars(first, text.data() + text.size(), value);
    if (error != std::errc())
        return {};
    text.remove_prefix(std::size_t(end - text.data()));
    return value;
}

int leadingInteger(std::string_view text)
{
    text.remove_prefix(std::min(text.find_first_not_of(' '), text.size()));
    int value = 0;
    // On an error, overflow included, from_chars leaves `value` at 0. "12.7" gives 12.
    std::from_chars(text.data(), text.data() + text.size(), value);
    return value;
}

std::string sizeText(int width, int height)
{
    std::string text = std::to_string(width);
    text += 'x';
    text += std::to_string(height);
    return text;
}

std::uint32_t shiftedPattern(std::uint32_t pattern, int rows, int columns)
{
    // Small values are codes, such as the 9 that stands for a 6x6 pattern, and have no cells to
    // move.
    if (pattern <= 999)
        return pattern;
    std::uint32_t shifted = 0;
    // The pattern has 8 rows of 2 cells with 2 bits each: cell 5 is row 2, column 1, in bits 10
    // and 11. The cast comes before the shift because colour 3 in cell 15 would overflow an int.
    for (int cell = 0; cell < 16; ++cell)
        shifted |= std::uint32_t(patternColor(pattern, cell / 2 + rows, cell % 2 + columns)) << cell * 2;
    return shifted;
}

}
