#pragma once

#include "cameras/readers/CameraReader.h"

class CWbLut;
namespace rawdecoder {
class ByteSource;
struct Identity;
struct RawFrame;
}

/// Raw files of all makers, read by the raw decoder. Returns the samples of Bayer and X-Trans sensors as they are
/// stored. For other sensors, and for files with all colours, returns the picture, with three samples per pixel.
class RawReader : public CameraReader
{
public:
    explicit RawReader(const BString &path);
    ~RawReader() override;

    bool isRAW() const override { return true; }
    bool extractJpegPreview(QByteArray &jpeg) const override;
    bool decompressRawData(TBufferedPointer<unsigned short> &samples, const TBufferedPointer<unsigned char> &bytes,
                           int *bitsPerSample, TmTask *task) const override;
    void getOWB(float &red, float &green, float &blue) const override;
    int toneCurve() const override;
    double exposureBias() const override;

protected:
    bool learn(ExifList &facts) override;
    qint64 metadataPosition(QIODevice &file) const override;
    void completeMetadata(ExifList &list) const override;
    std::unique_ptr<QIODevice> openFile() const override;
    void closeFile() override { m_source.reset(); }
    Matrix3 toXyz() const override { return m_toXyz; }

private:
    void takeXmp();
    void learnLayout(const rawdecoder::RawFrame &plan);
    /// Crops the picture to the part that the file wants to be shown.
    void cropAsStated();
    void cropTo(const QRect &shown);
    bool isOfEarlyCamera() const;
    std::array<float, 4> nearestPreset(const std::array<float, 4> &guess) const;
    void learnColours(const rawdecoder::RawFrame &plan);
    void describeForDng(const rawdecoder::RawFrame &plan);
    CWbLut tablesFor(const rawdecoder::RawFrame &frame, const std::array<int, 4> &black) const;
    void balanceMosaic(const rawdecoder::RawFrame &frame, TBufferedPointer<unsigned short> &samples) const;
    void balancePixels(const rawdecoder::RawFrame &frame, TBufferedPointer<unsigned short> &samples) const;

    std::shared_ptr<const rawdecoder::ByteSource> m_source; ///< only set while metadata is read
    std::unique_ptr<const rawdecoder::Identity> m_identity;
    Matrix3 m_toXyz = diagonal({1, 1, 1});
    Vector3 m_reference{1, 1, 1}; ///< multipliers that make the profile's white neutral
    QPoint m_corner;              ///< of the picture in the raw data, if that contains all colours
    bool m_comesDeveloped = false; ///< the raw decoder balances the samples itself
};
