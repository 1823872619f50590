#include "Pipe/raw/DNGWriter.h"

#include "cameras/readers/CameraReader.h"
#include "core/files/SafeFile.h"
#include "core/tiff/TiffWriter.h"
#include "core/tiff/tif_qt.h"
#include "metadata/ExifList.h"
#include "tasks/assets/EndRun.h"

namespace {

enum DngTag : quint16 {
    Make = 271,
    Model = 272,
    DateTime = 306,
    Copyright = 33432,
    CfaRepeatPatternDim = 33421,
    CfaPattern = 33422,
    DngVersion = 50706,
    UniqueCameraModel = 50708,
    WhiteLevel = 50717,
    DefaultScale = 50718,
    DefaultCropOrigin = 50719,
    DefaultCropSize = 50720,
    ColorMatrix1 = 50721,
    ColorMatrix2 = 50722,
    AsShotNeutral = 50728,
    CalibrationIlluminant1 = 50778,
    CalibrationIlluminant2 = 50779,
    ActiveArea = 50829,
};

template<class Numbers>
QList<TiffRational> fractions(const Numbers &numbers)
{
    QList<TiffRational> all;
    for (float number : numbers)
        all += TiffRational::fromDouble(double(number));
    return all;
}

/// A mosaic has one sample per pixel.
int colorsIn(const CameraReader &reader) { return reader.dataFormat == CameraReader::Mosaic ? 1 : 3; }

/// Returns the tags that make a DNG file of a TIFF with sensor data.
TiffWriter cameraTags(const CameraReader &reader, const ExifList &metadata)
{
    const tag_dngcamerainfo &info = reader.dngInfo;
    TiffWriter tags;
    if (metadata.count() > 0)
        metadata.outputExifIFD(tags, {});
    if (const QString rights = metadata.get(ExifFields::copyright); !rights.trimmed().isEmpty())
        tags.setText(Copyright, rights.toUtf8());
    tags.setText(Make, reader.make().toUtf8());
    tags.setText(Model, reader.model().toUtf8());
    tags.remove(DateTime); // outputExifIFD() has set it to the time of the export
    if (!info.dateTime.isEmpty())
        tags.setText(DateTime, info.dateTime.toUtf8());
    // Programs count the colour pattern from the corner of the active area, or from that of the data: make both correct
    const QRect shown = reader.imageRect;
    const int left = shown.left() - shown.left() % std::max<int>(info.cfaRepeatColumns, 1);
    const int top = shown.top() - shown.top() % std::max<int>(info.cfaRepeatRows, 1);
    tags.setLongs(ActiveArea, {quint32(top), quint32(left), quint32(shown.bottom() + 1), quint32(shown.right() + 1)});
    tags.setLongs(DefaultCropOrigin, {quint32(shown.left() - left), quint32(shown.top() - top)});
    tags.setLongs(DefaultCropSize, {quint32(shown.width()), quint32(shown.height())});
    if (reader.pixelScaleX != reader.pixelScaleY) // pixels that aren't square
        tags.setRationals(DefaultScale, {TiffRational::fromDouble(reader.pixelScaleX), TiffRational::fromDouble(reader.pixelScaleY)});
    if (colorsIn(reader) == 1) {
        tags.setShorts(CfaRepeatPatternDim, {info.cfaRepeatRows, info.cfaRepeatColumns});
        tags.setBytes(CfaPattern, info.cfaPattern, TiffType::Byte);
    }
    tags.setBytes(DngVersion, QByteArray(reinterpret_cast<const char *>(info.dngVersion.data()), 4), TiffType::Byte);
    tags.setText(UniqueCameraModel, info.uniqueCameraModel.toUtf8());
    tags.setShorts(WhiteLevel, QList<quint16>(colorsIn(reader), info.whiteLevel));
    tags.setSRationals(ColorMatrix1, fractions(info.colorMatrix1.values));
    tags.setShorts(CalibrationIlluminant1, {quint16(info.calibrationIlluminant1)});
    if (!info.colorMatrix2.values.isEmpty()) {
        tags.setSRationals(ColorMatrix2, fractions(info.colorMatrix2.values));
        tags.setShorts(CalibrationIlluminant2, {quint16(info.calibrationIlluminant2)});
    }
    tags.setRationals(AsShotNeutral, fractions(info.asShotNeutral));
    return tags;
}

bool writeSamples(QIODevice &file, const CameraReader &reader, TBufferedPointer<unsigned short> samples)
{
    constexpr int linearRaw = 34892;
    TIFF *const tif = openTiffOver(file, "DNG", "w");
    if (!tif)
        return false;
    const int colors = colorsIn(reader);
    TIFFSetField(tif, TIFFTAG_SUBFILETYPE, 0);
    TIFFSetField(tif, TIFFTAG_IMAGEWIDTH, reader.rawWidth);
    TIFFSetField(tif, TIFFTAG_IMAGELENGTH, reader.rawHeight);
    TIFFSetField(tif, TIFFTAG_ROWSPERSTRIP, reader.rawHeight);
    TIFFSetField(tif, TIFFTAG_COMPRESSION, COMPRESSION_NONE);
    TIFFSetField(tif, TIFFTAG_BITSPERSAMPLE, 16);
    TIFFSetField(tif, TIFFTAG_PHOTOMETRIC, colors == 1 ? PHOTOMETRIC_CFA : linearRaw);
    TIFFSetField(tif, TIFFTAG_SAMPLESPERPIXEL, colors);
    TIFFSetField(tif, TIFFTAG_PLANARCONFIG, PLANARCONFIG_CONTIG);
    TIFFSetField(tif, TIFFTAG_ORIENTATION, int(reader.dngInfo.orientation));
    // Otherwise libtiff allocates memory for all samples, and refuses that for large sensors
    constexpr tmsize_t bufferSize = 1 << 20;
    bool good = TIFFWriteBufferSetup(tif, nullptr, bufferSize) == 1;
    const size_t width = size_t(reader.rawWidth);
    std::vector<quint16> planes(width * size_t(colors)), row(planes.size());
    for (int y = 0; y < reader.rawHeight && good; ++y) {
        samples.seek(quint64(y) * planes.size());
        samples.copyTo(planes.data(), planes.size());
        for (size_t color = 0; color < size_t(colors); ++color)
            for (size_t x = 0; x < width; ++x)
                row[x * size_t(colors) + color] = planes[color * width + x];
        good = TIFFWriteScanline(tif, row.data(), quint32(y), 0) == 1;
    }
    good = TIFFWriteDirectory(tif) == 1 && good;
    TIFFClose(tif);
    return good;
}

}

DNGWriter::DNGWriter(const AssetPtr<PipeVersion> &version, const BString &fileName) : IoAsset({}, Asset::s_allocator), m_version(version)
{
    setFileName(fileName);
}

bool DNGWriter::write(const CameraReader &reader, const TBufferedPointer<unsigned short> &samples, const QString &fileName,
                      const ExifList &metadata)
{
    if (reader.dataFormat == CameraReader::Rendered
        || samples.count < quint64(reader.rawWidth) * quint64(reader.rawHeight) * quint64(colorsIn(reader))) {
        qWarning("DNGWriter::run() - unable to get uncompressed raw data");
        return false;
    }
    SafeFile file(fileName);
    if (file.open() && writeSamples(file, reader, samples) && cameraTags(reader, metadata).addTo(&file) && file.commit())
        return true;
    qWarning().noquote() << "A DNG file can't be written:" << fileName << file.problem();
    return false;
}

TMReturnStatus DNGWriter::run()
{
    const auto end = [this](const char *problem) {
        if (problem)
            qWarning("DNGWriter::run() - %s", problem);
        return endRun(this, problem ? 1 : 0);
    };
    if (fileName().isEmpty())
        return end("no file name");
    if (!m_version)
        return end("no image master");
    const BaseAssetPtr data = m_version->unCompressedRawDataAsset();
    if (!data)
        return end("unable to get uncompressed raw data");
    AutoUser user;
    data->need(user); // this also sets up the camera reader
    const std::shared_ptr<const CameraReader> reader = m_version->cameraReader();
    if (!reader)
        return end("no camera reader");
    return end(write(*reader, m_version->rawSamples(data), fileName(), {}) ? nullptr : "the file isn't written");
}
