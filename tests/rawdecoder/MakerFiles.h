// Creates small files with known contents in the formats of various makers.
#pragma once

#include "TiffWriter.h"
#include "rawdecoder/frame/Identity.h"

namespace MakerFiles {

using Data = TiffWriter::Data;
using Field = TiffWriter::Field;

inline rawdecoder::Identity identifyBytes(const Data &file)
{
    return rawdecoder::identify(*rawdecoder::ByteSource::fromMemory(file));
}

inline Field shorts(unsigned tag, const std::vector<std::int64_t> &values)
{
    return TiffWriter::numbers(tag, TiffWriter::Short, values);
}

inline Field longs(unsigned tag, const std::vector<std::int64_t> &values)
{
    return TiffWriter::numbers(tag, TiffWriter::Long, values);
}

/// Returns a file with the names of a maker and a model, one picture and a maker note.
/// `more`: further fields of the picture's directory.
inline Data makerFile(std::string_view make, std::string_view model, int width, int height, int bits, int compression,
                      const Data &note = {}, const std::vector<Field> &more = {}, std::int64_t pixelBytes = 0)
{
    TiffWriter tiff;
    std::vector<Field> fields = {longs(256, {width}), longs(257, {height}), shorts(258, {bits}), shorts(259, {compression}),
                                 TiffWriter::text(271, make), TiffWriter::text(272, model), longs(273, {4096}), shorts(277, {1}),
                                 longs(279, {pixelBytes})};
    if (!note.empty()) {
        const std::uint32_t exif = tiff.directory({TiffWriter::block(37500, note)});
        fields.push_back(longs(34665, {exif}));
    }
    fields.insert(fields.end(), more.begin(), more.end());
    return tiff.finish(tiff.directory(fields), 8192);
}

/// Returns a maker note that only consists of a directory. Its values are inside the note, but
/// their offsets count from the start of the file.
inline Data bareNote(const std::vector<Field> &fields, std::uint32_t placeInFile = 8)
{
    const std::uint32_t values = placeInFile + 2 + 12 * std::uint32_t(fields.size()) + 4;
    Data entries = TiffWriter::little(fields.size(), 2);
    Data data;
    for (const Field &field : fields) {
        TiffWriter::append(entries, TiffWriter::little(field.tag, 2));
        TiffWriter::append(entries, TiffWriter::little(field.type, 2));
        TiffWriter::append(entries, TiffWriter::little(field.count, 4));
        Data value = field.data;
        if (value.size() > 4) {
            value = TiffWriter::little(values + data.size(), 4);
            TiffWriter::append(data, field.data);
        }
        value.resize(4);
        TiffWriter::append(entries, value);
    }
    TiffWriter::append(entries, Data(4));
    TiffWriter::append(entries, data);
    return entries;
}

}
