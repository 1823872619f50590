#pragma once

#include <QDateTime>
#include <QSize>
#include <QString>

#include <memory>

struct MetaData;

/// How pixels lie in memory: red, green, blue.
enum HDRImageFormat {
    HDRFormatNone = 0,
    HDRFormatRGB888 = 13, ///< a byte each; QImage's number too
    HDRFormatRGB161616 = 16, ///< 16 bits each, in the machine's byte order
};

/// Shooting data, in numbers and as people read them.
struct ExifInfo
{
    QString dataTime;
    QString shutterSpeed;
    QString numberOfFStop;
    QString exposure;
    QString iso;
    int isoSpeed = 0;
    double shutterSpeedEx = 0; ///< seconds
    double fStop = 0;
    double exposureValue = 0; ///< bias in EV; for raw files the exposure they were decoded with
    QDateTime dateTimeValue;
    double brightnessMean = 0; ///< of all samples, in their own units
    double transltedExposureTime = 0; ///< what f/1 at ISO 100 would need for the same light, relatively
    QString exifMake;
};

struct HDRBaseImageAttributes
{
    bool hasExposure = false;
    bool isDamaged = false; ///< what the file lacks is wrong in the picture
    bool hasGaps = false;   ///< it was moved over others: its samples are 0 where it doesn't reach, and nowhere else
    ExifInfo exif;
    int format = HDRFormatNone;
    int width = -1;
    int height = -1;
    QString filePath;

    /// Takes over what a file tells about the shot.
    void setMetaData(const MetaData &data);
};

/// What every picture carries besides its pixels. Copies share it; who changes it gets one of its own first, so pictures
/// in other hands keep theirs.
class HDRBaseImage
{
public:
    HDRBaseImage() = default;
    HDRBaseImage(const HDRBaseImage &) = default;
    HDRBaseImage &operator=(const HDRBaseImage &) = default;
    virtual ~HDRBaseImage() = default;

    int format() const { return attributes().format; }
    QSize imageSize() const { return {attributes().width, attributes().height}; }
    int width() const { return m_attributes ? m_attributes->width : 0; }
    int height() const { return m_attributes ? m_attributes->height : 0; }
    /// Whether it has 16 bits a sample.
    bool isHDRImage() const { return format() == HDRFormatRGB161616; }
    QString getFilePath() const { return attributes().filePath; }

    /// What to tell the user of a damaged file; else empty.
    QString damage() const;

    bool hasExposure() const { return attributes().hasExposure; }
    QString shutterSpeed() const { return attributes().exif.shutterSpeed; }
    QString numberOfFStop() const { return attributes().exif.numberOfFStop; }
    QString exposure() const { return attributes().exif.exposure; }
    QString dataTime() const { return attributes().exif.dataTime; }
    QString exifMake() const { return attributes().exif.exifMake; }
    int isoSpeed() const { return attributes().exif.isoSpeed; }
    double shutterSpeedEx() const { return attributes().exif.shutterSpeedEx; }
    double fStop() const { return attributes().exif.fStop; }
    double exposureValue() const { return attributes().exif.exposureValue; }
    double brightnessMean() const { return attributes().exif.brightnessMean; }
    double transltedExposureTime() const { return attributes().exif.transltedExposureTime; }
    QDateTime dateTimeValue() const { return attributes().exif.dateTimeValue; }
    ExifInfo getEXIFInfo() const { return attributes().exif; }

    /// Default values when the picture has none.
    const HDRBaseImageAttributes &attributes() const;
    /// For writing.
    HDRBaseImageAttributes &ownAttributes();

protected:
    std::shared_ptr<HDRBaseImageAttributes> m_attributes;

public:
    // --- Neither program uses what follows

    QString getISO() const { return attributes().exif.iso; }
    std::shared_ptr<ExifInfo> getSharedEXIFInfo() const { return std::make_shared<ExifInfo>(getEXIFInfo()); }
};
