// Decode the lossless JPEG streams of raw files into a camera reader's raster, with the raw decoder.
#pragma once

#include "rawdecoder/loaders/LosslessJpeg.h"
#include "tasks/strips/TBufferedPointer.h"

#include <array>

class CameraReader;
class CWbLut;
class TmTask;

/// The common parts of both decoders: the stream's header, the raster and its slices.
class LosslessJpegRaster
{
public:
    struct JpegHeader
    {
        int precision = 0;
        int rows = 0;
        int columns = 0;
        int components = 0;
    };

    explicit LosslessJpegRaster(CameraReader *reader) : m_reader(reader) {}

    JpegHeader header;
    /// The number of slices before the last one, their width, and the width of the last one. All 0 if there are no
    /// slices: rows then continue from one raster row to the next.
    std::array<quint16, 3> cr2Slices{};

protected:
    /// Returns the balance table, when the header is known. Null: samples aren't changed.
    using ChooseTable = std::function<const CWbLut *()>;
    /// False for unsupported streams and invalid samples. Throws BError if one ends early or the task is cancelled.
    bool decodeInto(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task, const ChooseTable &choose);

private:
    CameraReader *const m_reader;
};

/// For Canon's raw files. Balances the samples with its own table.
class LosslessJpegDecoder : public LosslessJpegRaster
{
public:
    using LosslessJpegRaster::LosslessJpegRaster;

    /// A white level of -1 means the largest sample, a black level of -1 means 0.
    void setWb(int black, int white, const float *gains);
    void setWb(const unsigned *black, int white, const float *gains);
    bool decode(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task);

private:
    std::array<int, 4> m_black{};
    int m_white = -1;
    std::array<float, 4> m_gains{1, 1, 1, 1};
};

/// For DNG files. Balances the samples with the caller's table, if there is one.
class CLosslessJpegDngDecoder : public LosslessJpegRaster
{
public:
    using LosslessJpegRaster::LosslessJpegRaster;

    void setCr2Slice(const quint16 *slices) { std::copy_n(slices, 3, cr2Slices.begin()); }
    bool decode(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task, const CWbLut *table);
};

/// Decodes any lossless JPEG stream row by row. The caller stores the samples.
class jhead
{
public:
    /// Begins at the buffer's position. Returns false if the stream can't be decoded.
    bool init(const TBufferedPointer<unsigned char> &in);
    /// For files that state twice the columns that a row has. Call it before the first row.
    void halveColumns();
    /// Call it for each row in order. The last two rows stay valid. Throws BError if the data is corrupt.
    const quint16 *decodeRow(int row);

    int precision = 0;
    int rows = 0;
    int columns = 0;
    int components = 0;
    int sRawComponents = 0;
    int predictor = 0;

private:
    std::vector<unsigned char> m_bytes;
    rawdecoder::LosslessJpeg m_stream;
};

/// A stream in memory whose rows contain two rows of a picture side by side, in pairs of samples that lack four bits.
struct DecompressInfo
{
    std::span<const unsigned char> input;
    quint16 *output = nullptr; ///< has room for twice the stream's rows
    int outputStride = 0;      ///< in samples
    rawdecoder::LosslessJpeg stream;
};
/// Returns false if the stream can't be decoded, or if its rows have another format.
bool ReadFileHeader(DecompressInfo &info);
/// Returns false if the data is corrupt, or if `stop` is set. The rows before are complete.
bool DecodeImage(DecompressInfo &info, const std::atomic<bool> &stop);
