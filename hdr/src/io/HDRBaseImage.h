#pragma once

#include <QDateTime>
#include <QSize>
#include <QString>

#include <memory>

struct MetaData;

/// The layout of pixels in memory. The order of the samples is red, green, blue.
enum HDRImageFormat {
    HDRFormatNone = 0,
    HDRFormatRGB888 = 13, ///< 8 bits per sample; the same number as QImage::Format_RGB888
    HDRFormatRGB161616 = 16, ///< 16 bits per sample, in the machine's byte order
};

/// Shooting data, as numbers and as texts for the user.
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
    double exposureValue = 0; ///< bias in EV; for raw files, the exposure they were decoded with
    QDateTime dateTimeValue;
    double brightnessMean = 0; ///< mean of all samples, in their own units
    double transltedExposureTime = 0; ///< relative exposure time that f/1 at ISO 100 would need for the same light
    QString exifMake;
};

struct HDRBaseImageAttributes
{
    bool hasExposure = false;
    bool isDamaged = false; ///< the file is incomplete, so parts of the image are wrong
    bool hasGaps = false;   ///< was aligned with other images: samples are 0 where it has no pixels, and only there
    ExifInfo exif;
    int format = HDRFormatNone;
    int width = -1;
    int height = -1;
    QString filePath;

    /// Copies the shooting data from the metadata of a file.
    void setMetaData(const MetaData &data);
};

/// The attributes that every image has besides its pixels. Copies share them until one of the copies changes them
/// through ownAttributes().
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
    /// True if it has 16 bits per sample.
    bool isHDRImage() const { return format() == HDRFormatRGB161616; }
    QString getFilePath() const { return attributes().filePath; }

    /// Returns a message for the user if the file is damaged, otherwise an empty text.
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

    /// Returns default values if the image has no attributes.
    const HDRBaseImageAttributes &attributes() const;
    /// Returns attributes that can be changed without affecting copies of the image.
    HDRBaseImageAttributes &ownAttributes();

protected:
    std::shared_ptr<HDRBaseImageAttributes> m_attributes;

public:
    // --- Neither program uses what follows

    QString getISO() const { return attributes().exif.iso; }
    std::shared_ptr<ExifInfo> getSharedEXIFInfo() const { return std::make_shared<ExifInfo>(getEXIFInfo()); }
};
