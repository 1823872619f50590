#pragma once

#include "CameraReader/CameraReader.h"

namespace rawdecoder {
struct Identity;
struct RawFrame;
}

/// Raw files of all makers, read by the raw decoder. The samples of Bayer and X-Trans sensors are handed out as they lie; of
/// other sensors, and of files that hold all colours anyway, the picture alone with three samples a pixel.
class RawReader : public CameraReader
{
public:
    using CameraReader::CameraReader;
    ~RawReader() override;

    bool isRAW() const override { return true; }
    bool extractJpegPreview(QByteArray &jpeg) const override;
    bool decompressRawData(TBufferedPointer<unsigned short> &samples, const TBufferedPointer<unsigned char> &bytes,
                           int *bitsPerSample, TmTask *task) const override;
    void getOWB(float &red, float &green, float &blue) const override;

protected:
    bool learn(ExifList &facts) override;
    qint64 metadataPosition(QFile &file) const override;
    void completeMetadata(ExifList &list) const override;
    Matrix3 toXyz() const override { return m_toXyz; }

private:
    void takeXmp();
    void learnLayout(const rawdecoder::RawFrame &plan);
    /// A DNG may name a part of its picture as the one to show.
    void cropAsStated();
    void learnColours(const rawdecoder::RawFrame &plan);
    void describeForDng(const rawdecoder::RawFrame &plan);
    void balanceMosaic(const rawdecoder::RawFrame &frame, TBufferedPointer<unsigned short> &samples) const;
    void balancePixels(const rawdecoder::RawFrame &frame, TBufferedPointer<unsigned short> &samples) const;

    std::unique_ptr<const rawdecoder::Identity> m_identity;
    Matrix3 m_toXyz = diagonal({1, 1, 1});
    Vector3 m_reference{1, 1, 1}; ///< multipliers that make the profile's white neutral
};
