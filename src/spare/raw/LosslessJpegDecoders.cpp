/*
 * Decodes lossless JPEG streams in two ways. decodeInto() copies a whole stream into the camera
 * reader's raster, and the two decode() methods differ only in the callback that supplies the
 * balance table. The samples run on through the raster without regard to where a JPEG row ends, so
 * slice, row and column carry over between lines. jhead and DecodeImage() instead work through the
 * stream a row at a time; for them a successful init() or ReadFileHeader() has to come first.
 */
#include "spare/raw/LosslessJpegDecoders.h"

#include "cameras/CWbLut.h"
#include "cameras/readers/CameraReader.h"
#include "core/values/BError.h"
#include "tasks/scheduler/TmTask.h"

bool LosslessJpegRaster::decodeInto(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task,
                                    const ChooseTable &choose)
{
    if (!task || !m_reader || m_reader->rawWidth <= 0 || in.count < 2)
        return false;
    std::vector<unsigned char> bytes(in.count);
    TBufferedPointer<unsigned char> all(in);
    all.copyTo(bytes.data(), in.count);
    rawdecoder::LosslessJpeg stream;
    if (!stream.ljpeg_start(bytes))
        return false;
    // Has to be filled before choose() runs, because the callback of LosslessJpegDecoder derives
    // its table from header.precision.
    header = {stream.header().sample_bits, stream.header().jpeg_rows, stream.header().jpeg_columns, stream.header().components};
    const CWbLut *const table = choose();

    // A raster without slices is a single one of unlimited height
    const auto [sliceCount, sliceWidth, lastWidth] = cr2Slices;
    const int height = sliceCount ? header.rows : std::numeric_limits<int>::max();
    // Slices {2, 1000, 800} need 2 * 1000 + 800 = 2800 raster columns; a narrower raster is
    // refused.
    if (sliceCount && sliceCount * sliceWidth + lastWidth > m_reader->rawWidth)
        return false;
    int slice = 0, row = 0, column = 0;
    const auto width = [&] { return !sliceCount ? m_reader->rawWidth : slice < sliceCount ? int(sliceWidth) : int(lastWidth); };
    // Pours a JPEG row into the current slice. With a slice width of 1000, a row of 1500 samples
    // fills one raster row and half of the next, and the following call continues at column 500.
    const auto place = [&](const quint16 *samples, int count) {
        // Samples after the last slice are dropped. A width of 0 has to end the loop, since its
        // pieces would be empty and count would never shrink.
        while (count > 0 && slice <= sliceCount && width() > 0) {
            const int left = slice * sliceWidth + column, piece = std::min(count, width() - column);
            const quint64 start = quint64(row) * quint64(m_reader->rawWidth) + quint64(left);
            out.seek(start);
            // The raster may end within a piece. Only what fits is written, but the position below
            // still advances by the whole piece.
            const int fits = std::min(piece, out.remaining);
            const int inRow = m_reader->cfaGrX & 1, isRedRow = (row & 1) == m_reader->cfaGrY;
            for (int i = 0; i < fits; ++i) {
                // Rows with the parity of cfaGrY use cells 0 and 1, the others 2 and 3. If cfaGrX
                // is even, raster column 4 gives (4 + 0 + 1) & 1 = 1 and column 5 gives 0.
                const int cell = (isRedRow ? 0 : 2) + ((left + i + inRow + 1) & 1);
                // Samples beyond the table take its last entry.
                out.current()[i] = table ? table->cell(cell)[std::min<int>(samples[i], table->entries() - 1)] : samples[i];
            }
            samples += piece;
            count -= piece;
            column += piece;
            if (column == width()) {
                column = 0;
                if (++row == height) {
                    row = 0;
                    ++slice;
                }
            }
        }
    };
    try {
        constexpr int rowsPerLook = 64;
        for (int line = 0; line < header.rows; ++line) {
            if (line % rowsPerLook == 0 && task->priority() < 0)
                throw BError(QStringLiteral("decompressRawData cancelled"), BError::RawDecodingFailed);
            const quint16 *const samples = stream.ljpeg_row(line);
            if (stream.ended())
                throw BError(QStringLiteral("Bad data in JPEG stream"), BError::BadJpegStream);
            if (stream.errors()) {
                qDebug("Corrupt data in JPEG stream, line %d", line);
                return false;
            }
            place(samples, stream.lineLength());
        }
    } catch (...) {
        // Frees the partly filled raster before the exception reaches the caller.
        out.dealloc();
        throw;
    }
    return true;
}

void LosslessJpegDecoder::setWb(int black, int white, const float *gains)
{
    const unsigned levels[] = {unsigned(black), unsigned(black), unsigned(black), unsigned(black)};
    setWb(levels, white, gains);
}

void LosslessJpegDecoder::setWb(const unsigned *black, int white, const float *gains)
{
    std::copy_n(black, 4, m_black.begin());
    m_white = white;
    std::copy_n(gains, 4, m_gains.begin());
}

bool LosslessJpegDecoder::decode(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task)
{
    CWbLut table;
    return decodeInto(out, in, task, [&] {
        // A single negative level is enough to make all four black levels 0.
        const bool hasBlack = std::ranges::none_of(m_black, [](int black) { return black < 0; });
        // With a precision of 14 bits, the default is 16383.
        const int white = m_white == -1 ? (1 << header.precision) - 1 : m_white;
        if (!table.init(header.precision, hasBlack ? m_black : std::array<int, 4>{}, white, m_gains))
            throw BError(QStringLiteral("black isn't below white"), BError::ReadFailed);
        return &table;
    });
}

bool CLosslessJpegDngDecoder::decode(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task,
                                     const CWbLut *table)
{
    return decodeInto(out, in, task, [table] { return table; });
}

// --- A row at a time

bool jhead::init(const TBufferedPointer<unsigned char> &in)
{
    // A position beyond the end gives an empty buffer: with count 100 and index 120, the size is
    // 100 - 100 = 0.
    m_bytes.resize(in.count - std::min(in.count, in.index()));
    in.copyTo(m_bytes.data(), m_bytes.size());
    if (!m_stream.ljpeg_start(m_bytes))
        return false;
    const rawdecoder::LosslessJpegHeader &header = m_stream.header();
    precision = header.sample_bits;
    rows = header.jpeg_rows;
    columns = header.jpeg_columns;
    components = header.components;
    sRawComponents = header.sraw_groups;
    predictor = header.predictor;
    return true;
}

void jhead::halveColumns()
{
    m_stream.halveColumns();
    columns = m_stream.header().jpeg_columns;
}

const quint16 *jhead::decodeRow(int row)
{
    const quint16 *const samples = m_stream.ljpeg_row(row);
    if (m_stream.errors())
        throw BError(QStringLiteral("CameraReader::jhead::decodeRow: Error, corrupt data in lossless jpeg stream."), BError::BadJpegStream);
    return samples;
}

bool ReadFileHeader(DecompressInfo &info)
{
    // The header is read only once the stream has started. The column count has to be even because
    // DecodeImage() stores samples in pairs.
    return info.stream.ljpeg_start(info.input) && info.stream.header().components >= 2 && info.stream.header().jpeg_columns % 2 == 0;
}

bool DecodeImage(DecompressInfo &info, const std::atomic<bool> &stop)
{
    const int pairs = info.stream.header().jpeg_columns / 2, components = info.stream.header().components;
    quint16 *to = info.output;
    for (int line = 0; line < info.stream.header().jpeg_rows; ++line) {
        const quint16 *from = info.stream.ljpeg_row(line);
        if (stop || info.stream.errors())
            return false;
        // A stream row of 200 columns with 2 components holds 400 samples: the first 200 go to one
        // output row, the rest to the next. Components after the second are skipped.
        for (int half = 0; half < 2; ++half, to += info.outputStride) {
            for (int pair = 0; pair < pairs; ++pair, from += components) {
                to[2 * pair] = quint16(from[0] << 4);
                to[2 * pair + 1] = quint16(from[1] << 4);
            }
        }
    }
    return true;
}
