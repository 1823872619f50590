#pragma once

#include "Pipe/TestVersion.h"
#include "cameras/readers/CameraReader.h"
#include "core/image/BImage.h"
#include "Pipe/sources/JpegRenderer.h"
#include "metadata/ExifList.h"
#include "tasks/TaskRoom.h"

/// A step's whole picture, assembled from its tiles.
struct Picture
{
    Picture(TileStack &stack, int step = -1) : Picture(stack, stack.stepSize(step < 0 ? stack.pipeline().lastStep : step), step) {}
    Picture(TileStack &stack, QSize size, int step) : size(size), samples(size_t(size.width()) * size.height() * 3)
    {
        const auto tiles = stack.tilesIn(QRect(QPoint(), size), step);
        for (const AssetPtr<StackTile> &tile : tiles)
            tile->validate();
        for (const AssetPtr<StackTile> &tile : tiles) {
            AutoUser user;
            error = tile->waitBlock(user);
            const std::shared_ptr<BImage> image = tile->image();
            if (error || !tile->valid() || !image)
                return;
            const QSize active = tile->activeSize();
            for (int c = 0; c < 3; ++c)
                for (int y = 0; y < active.height(); ++y)
                    for (int x = 0; x < active.width(); ++x)
                        samples[(size_t(tile->y + y) * size.width() + tile->x + x) * 3 + c] = sampleOf(*image, x, y, c);
        }
    }
    static quint16 sampleOf(const BImage &image, int x, int y, int c)
    {
        const quint8 *row = image.origin8 + y * qsizetype(image.rowBytes) + c * image.planeBytes;
        return image.bytesPerChannel == 1 ? row[x] : reinterpret_cast<const quint16 *>(row)[x];
    }

    int at(int x, int y, int c) const { return samples[(size_t(y) * size.width() + x) * 3 + c]; }

    QSize size;
    int error = 0;
    std::vector<quint16> samples;
};

/// Provides bytes in memory as the asset of a file.
class BytesAsset : public IoDataAsset
{
public:
    explicit BytesAsset(const QByteArray &bytes) : IoDataAsset({}, Asset::s_allocator)
    {
        m_data.allocate(quint64(bytes.size()), -1);
        quint64 at = 0;
        for (m_data.seek(0); m_data.remaining > 0; m_data += m_data.remaining) {
            std::copy_n(bytes.constData() + at, m_data.remaining, m_data.current());
            at += quint64(m_data.remaining);
        }
        m_valid = true;
    }
};

/// A camera reader that describes a mosaic.
class MosaicReader : public CameraReader
{
public:
    /// `redX`, `redY`: the phase of the Bayer pattern at the corner of the picture. RGGB is (1, 0).
    MosaicReader(QSize raw, QRect picture, int redX, int redY) : CameraReader("test.raw")
    {
        rawWidth = raw.width();
        rawHeight = raw.height();
        imageRect = picture;
        dataFormat = Mosaic;
        m_make = "Maker";
        m_model = "Model";
        cfaGrX = (redX + picture.left()) & 1;
        cfaGrY = (redY + picture.top()) & 1;
    }
    bool learn(ExifList &) override { return true; }
    qint64 metadataPosition(QIODevice &) const override { return -1; }
    bool isRAW() const override { return true; }
};

/// Creates a raw photo in memory. `site` returns the sample of a photosite. If photosites have all colours, a row
/// contains all reds first, then the other colours.
template<class Site>
AssetPtr<TestVersion> rawVersion(const std::shared_ptr<MosaicReader> &reader, std::shared_ptr<const ProcessingSettings> settings, Site site)
{
    AssetPtr<TestVersion> version(new TestVersion(std::move(settings), "TestRaw"));
    version->reader = reader;
    version->size = reader->imageRect.size();
    const int width = reader->rawWidth * (reader->dataFormat == CameraReader::RawRgb ? 3 : 1);
    version->samples.allocate(quint64(width) * quint64(reader->rawHeight), width);
    for (int y = 0; y < reader->rawHeight; ++y) {
        version->samples.seekSpan(quint64(y));
        for (int x = 0; x < width; ++x)
            version->samples.current()[x] = quint16(site(x, y));
    }
    version->samplesAsset = new BytesAsset("there");
    return version;
}

/// Returns settings with factory defaults, except for the options of the main layer that `edit` changes.
template<class Edit>
std::shared_ptr<const ProcessingSettings> settingsWith(Edit edit)
{
    Settings settings(true);
    settings.mergeWithDefaults();
    edit(settings);
    return std::make_shared<const ProcessingSettings>(std::move(settings));
}

inline std::shared_ptr<const ProcessingSettings> defaults()
{
    return settingsWith([](Settings &) {});
}

/// A pipeline of the test's own filters.
struct OwnPipe : ImagePipeline
{
    OwnPipe(std::initializer_list<PipeFilter *> filters)
    {
        for (PipeFilter *filter : filters)
            addFilter(filter, Back);
        numberSteps();
    }
    ~OwnPipe() { qDeleteAll(filters); }
};

/// Returns the tile stack of a JPEG at 1/2^mip of its size.
inline AssetPtr<TileStack> jpegStack(const AssetPtr<TestVersion> &version, ImagePipeline &pipe, int mip)
{
    AssetPtr<TileStack> stack(new TileStack(pipe, nullptr, version, mip, true));
    stack->addChildAsset("JpegRenderer", BaseAssetPtr(new JpegRenderer(stack)));
    return stack;
}

/// Creates a JPEG master in memory, with its tile stack at full size.
inline AssetPtr<TestVersion> jpegVersion(const BImage &image, ImagePipeline &pipe)
{
    int length = 0;
    std::unique_ptr<unsigned char[]> bytes(image.saveJpegMemory(100, false, length));
    AssetPtr<TestVersion> version(new TestVersion(defaults(), "GenericJpeg"));
    version->size = {image.width, image.height};
    version->bytes = new BytesAsset(QByteArray(reinterpret_cast<char *>(bytes.get()), length));
    version->setTileStack(0, jpegStack(version, pipe, 0).get());
    return version;
}
