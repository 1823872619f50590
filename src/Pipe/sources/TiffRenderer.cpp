#include "Pipe/sources/TiffRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "core/parallel/ParallelLoop.h"
#include "core/tiff/tif_qt.h"
#include "tasks/scheduler/ResourceManager.h"

enum TiffError { s_tiffUnreadable = 1019, s_tiffMissing = 1020 };

static constexpr quint8 grey = 128;

TiffRenderer::Handle::Handle(const QString &path) : file(path)
{
    // Without memory mapping, as files on network drives may disappear, and with large uncompressed strips in pieces
    if (file.open(QIODevice::ReadOnly))
        stream = openTiffOver(file, path.toLocal8Bit().constData(), "rmC");
}

TiffRenderer::Handle::~Handle()
{
    if (stream)
        TIFFClose(stream);
}

TiffRenderer::TiffRenderer(const AssetPtr<TileStack> &stack)
    : RowRenderer(stack, stack->pipeline().stepOf("TiffSrc"), keptAllocator())
{
}

TiffRenderer::~TiffRenderer() = default;

TMResource *TiffRenderer::resource() const { return ResourceManager::io(); }

int TiffRenderer::open(TileStack &stack, Layout &layout)
{
    m_path = stack.version() ? stack.version()->filePathName() : QString();
    auto handle = std::make_unique<Handle>(m_path);
    if (stack.version())
        stack.version()->fileExistsHint(handle->file.isOpen());
    if (!handle->file.isOpen())
        return s_tiffMissing;
    if (!handle->stream)
        return s_tiffUnreadable;

    quint32 width = 0, height = 0, rowsPerStrip = 0;
    quint16 bits = 1, samples = 1, planes = 1, format = SAMPLEFORMAT_UINT, meaning = PHOTOMETRIC_MINISWHITE;
    TIFF *const tif = handle->stream;
    TIFFGetField(tif, TIFFTAG_IMAGEWIDTH, &width);
    TIFFGetField(tif, TIFFTAG_IMAGELENGTH, &height);
    TIFFGetField(tif, TIFFTAG_PHOTOMETRIC, &meaning);
    TIFFGetFieldDefaulted(tif, TIFFTAG_ROWSPERSTRIP, &rowsPerStrip);
    TIFFGetFieldDefaulted(tif, TIFFTAG_BITSPERSAMPLE, &bits);
    TIFFGetFieldDefaulted(tif, TIFFTAG_SAMPLESPERPIXEL, &samples);
    TIFFGetFieldDefaulted(tif, TIFFTAG_PLANARCONFIG, &planes);
    TIFFGetFieldDefaulted(tif, TIFFTAG_SAMPLEFORMAT, &format);
    m_step = planes == PLANARCONFIG_SEPARATE ? 1 : samples;
    m_fileLine = qsizetype(width) * m_step * (bits / 8);
    if (TIFFIsTiled(tif) || samples < 3 || (bits != 8 && bits != 16) || format != SAMPLEFORMAT_UINT || meaning != PHOTOMETRIC_RGB
        || width == 0 || height == 0 || TIFFScanlineSize(tif) != m_fileLine) {
        qDebug().noquote() << "A TIFF of this kind can't be shown:" << m_path;
        return s_tiffUnreadable;
    }
    layout = m_layout = {QSize(int(width), int(height)), bits / 8};
    if (!hasSizeOf(stack, step, layout.size))
        return s_tiffUnreadable;
    m_hasPixels = false;
    m_inPlanes = planes == PLANARCONFIG_SEPARATE;
    m_rowsPerStrip = int(std::min(rowsPerStrip, height));
    m_handles.push_back(std::move(handle));
    // A strip higher than a tile would be decoded again for each row of tiles in it
    if (m_rowsPerStrip > stack.pipeSettings.tileSize.height()) {
        for (int plane = 0; plane < (m_inPlanes ? 3 : 1); ++plane)
            m_lineHandles.push_back(borrow());
    }
    touched();
    return 0;
}

std::unique_ptr<TiffRenderer::Handle> TiffRenderer::borrow()
{
    {
        const std::lock_guard lock(m_mutex);
        if (!m_handles.empty()) {
            std::unique_ptr<Handle> handle = std::move(m_handles.back());
            m_handles.pop_back();
            return handle;
        }
    }
    auto handle = std::make_unique<Handle>(m_path);
    if (handle->stream && TIFFScanlineSize(handle->stream) != m_fileLine)
        TIFFClose(std::exchange(handle->stream, nullptr)); // another program has just saved the file again
    return handle;
}

/// Copies a line of the file, or of one of its planes, to a line of interleaved pixels.
void TiffRenderer::place(const quint8 *line, int plane, quint8 *to) const
{
    const int width = m_layout.size.width(), channels = m_inPlanes ? 1 : 3;
    const auto spread = [&](const auto *from, auto *pixels) {
        for (int x = 0; x < width; ++x)
            std::copy_n(from + x * m_step, channels, pixels + 3 * x + plane);
    };
    if (m_step == 3)
        std::copy_n(line, m_fileLine, to);
    else if (m_layout.bytesPerSample == 1)
        spread(line, to);
    else
        spread(reinterpret_cast<const quint16 *>(line), reinterpret_cast<quint16 *>(to));
}

/// Reads the lines from `first` to end - 1 that are in a strip. `to` is the line `first`. What can't be read becomes
/// grey. Returns false if that is all of it.
bool TiffRenderer::readStrip(int plane, int strip, int first, int end, quint8 *to)
{
    std::unique_ptr<Handle> handle = borrow();
    if (!handle->stream)
        return false;
    const qsizetype lineBytes = qsizetype(m_layout.size.width()) * 3 * m_layout.bytesPerSample;
    const int height = m_layout.size.height(), strips = (height + m_rowsPerStrip - 1) / m_rowsPerStrip;
    const int top = strip * m_rowsPerStrip, bottom = std::min(top + m_rowsPerStrip, height);
    const bool isWhole = m_step == 3 && top >= first && bottom <= end; // the samples needn't be rearranged
    const qsizetype size = (bottom - top) * m_fileLine;
    if (!isWhole)
        handle->strip.resize(size_t(size));
    quint8 *const lines = isWhole ? to + (top - first) * lineBytes : handle->strip.data();
    const auto read = [&] { return TIFFReadEncodedStrip(handle->stream, quint32(plane * strips + strip), lines, size) == size; };
    bool good = read();
    if (!good) {
        std::fill_n(lines, size, grey);
        read(); // as far as possible
        noteDamage();
        good = std::any_of(lines, lines + size, [](quint8 sample) { return sample != grey; });
    }
    for (int y = std::max(first, top); y < std::min(end, bottom) && !isWhole; ++y)
        place(lines + (y - top) * m_fileLine, plane, to + (y - first) * lineBytes);
    const std::lock_guard lock(m_mutex);
    m_handles.push_back(std::move(handle));
    return good;
}

int TiffRenderer::readLines(int first, int end, quint8 *to)
{
    const int planes = m_inPlanes ? 3 : 1;
    if (!m_lineHandles.empty()) {
        const qsizetype lineBytes = qsizetype(m_layout.size.width()) * 3 * m_layout.bytesPerSample;
        parallelItems(planes, [&](int plane) {
            Handle &handle = *m_lineHandles[plane];
            handle.strip.resize(size_t(m_fileLine));
            for (int y = first; y < end; ++y) {
                if (!handle.isBroken && handle.stream && TIFFReadScanline(handle.stream, handle.strip.data(), quint32(y), quint16(plane)) == 1) {
                    m_hasPixels = true;
                } else {
                    handle.isBroken = true; // later lines can't be read without this one
                    std::ranges::fill(handle.strip, grey);
                    noteDamage();
                }
                place(handle.strip.data(), plane, to + (y - first) * lineBytes);
            }
        });
    } else if (first < end) {
        const int firstStrip = first / m_rowsPerStrip, count = (end - 1) / m_rowsPerStrip - firstStrip + 1;
        parallelItems(planes * count, [&](int i) {
            if (readStrip(i / count, firstStrip + i % count, first, end, to))
                m_hasPixels = true;
        });
    }
    return m_hasPixels ? 0 : s_tiffUnreadable;
}

void TiffRenderer::close()
{
    m_handles.clear();
    m_lineHandles.clear();
}
