// The lossless JPEG streams of raw files, decoded into a camera reader's raster. The raw decoder does the work.
#pragma once

#include "rawdecoder/loaders/LosslessJpeg.h"
#include "tasks/strips/TBufferedPointer.h"

#include <array>

class CameraReader;
class CWbLut;
class TmTask;

/// What both decoders share: the stream's header, the raster and its slices.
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
    /// How many slices of the first width stand before one of the second; none: rows run on from one raster row to the next.
    std::array<quint16, 3> cr2Slices{};

protected:
    /// Gives the balance table once the header is known; null: samples stay as they are.
    using ChooseTable = std::function<const CWbLut *()>;
    /// False when the stream is refused or holds impossible samples. Throws BError when it ends early or nobody wants it.
    bool decodeInto(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task, const ChooseTable &choose);

private:
    CameraReader *const m_reader;
};

/// Of Canon's raw files. It balances the samples by a table of its own.
class LosslessJpegDecoder : public LosslessJpegRaster
{
public:
    using LosslessJpegRaster::LosslessJpegRaster;

    /// A white of -1 is the largest sample; black levels of -1 are 0.
    void setWb(int black, int white, const float *gains);
    void setWb(const unsigned *black, int white, const float *gains);
    bool decode(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task);

private:
    std::array<int, 4> m_black{};
    int m_white = -1;
    std::array<float, 4> m_gains{1, 1, 1, 1};
};

/// Of DNG files, balanced by the caller's table if there is one.
class CLosslessJpegDngDecoder : public LosslessJpegRaster
{
public:
    using LosslessJpegRaster::LosslessJpegRaster;

    void setCr2Slice(const quint16 *slices) { std::copy_n(slices, 3, cr2Slices.begin()); }
    bool decode(TBufferedPointer<unsigned short> &out, const TBufferedPointer<unsigned char> &in, TmTask *task, const CWbLut *table);
};

/// Any such stream, a row at a time: where the samples go is the caller's affair.
class jhead
{
public:
    /// From where the buffer stands. False for a stream that can't be decoded.
    bool init(const TBufferedPointer<unsigned char> &in);
    /// Some files state twice the columns that a row has. Only before the first row.
    void halveColumns();
    /// Rows come in order. Each stays until the second call after its own. Throws BError at corrupt data.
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

/// A stream in memory whose rows hold two rows of a picture side by side, in pairs of samples that lack four bits.
struct DecompressInfo
{
    std::span<const unsigned char> input;
    quint16 *output = nullptr; ///< holds twice the stream's rows
    int outputStride = 0;      ///< in samples
    rawdecoder::LosslessJpeg stream;
};
/// False for a stream that can't be decoded, or whose rows aren't of that kind.
bool ReadFileHeader(DecompressInfo &info);
/// False when the data is corrupt, or once `stop` is set; the rows before are there.
bool DecodeImage(DecompressInfo &info, const std::atomic<bool> &stop);
