#include "Pipe/sources/JpegRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "CameraReader/CameraReader.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "core/image/files/JpegStreams.h"
#include "tasks/assets/IoDataAsset.h"

enum JpegError { s_jpegUnreadable = 1016, s_jpegWithoutData = 1017 };

static std::unique_ptr<JpegRowReader> readerOf(const QByteArray &bytes, int reduction)
{
    auto reader = std::make_unique<JpegRowReader>(reinterpret_cast<const unsigned char *>(bytes.constData()), size_t(bytes.size()), nullptr);
    return reader->open(reduction) ? std::move(reader) : nullptr;
}

JpegRenderer::JpegRenderer(const AssetPtr<TileStack> &stack)
    : RowRenderer(stack, stack->pipeline().stepOf("JpegSrc"), keptAllocator())
{
}

JpegRenderer::JpegRenderer(const AssetPtr<TileStack> &stack, int step, const AssetPtr<IoDataAsset> &data, int reduction)
    : RowRenderer(stack, step, Asset::s_allocator), m_data(data), m_reduction(reduction)
{
}

JpegRenderer::~JpegRenderer() = default;

QSize JpegRenderer::readSize(const AssetPtr<IoDataAsset> &data, int reduction)
{
    if (!data)
        return {-1, -1};
    AutoUser user;
    data->need(user);
    const QByteArray bytes = data->bytes();
    const auto reader = readerOf(bytes, reduction);
    return reader ? QSize(reader->width(), reader->height()) : QSize(-1, -1);
}

int JpegRenderer::open(TileStack &stack, Layout &layout)
{
    const AssetPtr<IoDataAsset> data = m_data ? m_data : stack.version() ? stack.version()->rawDataAsset() : AssetPtr<IoDataAsset>();
    const int dataError = wakeError();
    if (dataError == TaskError::Unwanted)
        return dataError; // no failure: who still wants a tile asks again
    if (!data || (dataError && dataError != TaskError::Outdated))
        return s_jpegWithoutData;
    AutoUser user;
    data->need(user);
    m_bytes = data->bytes();
    m_reader = readerOf(m_bytes, m_reduction);
    if (!m_reader || !m_reader->start()) {
        qDebug().noquote() << "A JPEG can't be shown:" << (m_reader ? m_reader->problem() : QString());
        close();
        return s_jpegUnreadable;
    }
    layout.size = {m_reader->width(), m_reader->height()};
    if (!hasSizeOf(stack, step, layout.size)) {
        close();
        return s_jpegUnreadable;
    }
    touched();
    return 0;
}

int JpegRenderer::readLines(int first, int end, quint8 *to)
{
    for (int line = first; line < end; ++line, to += m_reader->width() * 3) {
        if (!m_reader->readRow(to)) {
            qDebug().noquote() << "A JPEG can't be shown:" << m_reader->problem();
            return s_jpegUnreadable;
        }
    }
    if (!m_data && m_reader->isDamaged())
        if (const std::shared_ptr<const CameraReader> file = stack()->version()->cameraReader())
            file->noteDamage();
    return 0;
}

void JpegRenderer::close()
{
    m_reader.reset();
    m_bytes.clear();
}
