/*
 * Decodes a JPEG row by row into interleaved 8-bit RGB. open() gets the bytes, starts the reader
 * and compares the size with that of the step; readLines() then takes the rows from the top down,
 * as the reader can't go back. libjpeg reduces by up to 8, and readLine() averages whatever
 * reduction remains. The reader works on the memory of m_bytes, so the two are created and
 * released together.
 */
#include "Pipe/sources/JpegRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "core/image/files/JpegStreams.h"
#include "tasks/io/IoDataAsset.h"

enum JpegError { s_jpegUnreadable = 1016, s_jpegWithoutData = 1017 };

static std::unique_ptr<JpegRowReader> readerOf(const QByteArray &bytes, int reduction)
{
    constexpr int mostByLibjpeg = 8;
    auto reader = std::make_unique<JpegRowReader>(reinterpret_cast<const unsigned char *>(bytes.constData()), size_t(bytes.size()), nullptr);
    // A larger reduction is cut to 8 here; at 16, readLine() makes one row of two.
    return reader->open(std::min(reduction, mostByLibjpeg)) ? std::move(reader) : nullptr;
}

JpegRenderer::JpegRenderer(const AssetPtr<TileStack> &stack)
    : RowRenderer(stack, stack->pipeline().stepOf("JpegSrc"), keptAllocator()), m_reduction(1 << stack->pipeSettings.mip)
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
    // This has to come before the test for missing data, or a task that is merely unwanted would
    // be reported as a failure.
    if (dataError == TaskError::Unwanted)
        return dataError; // no failure: tiles that are still needed are requested again
    if (!data || (dataError && dataError != TaskError::Outdated))
        return s_jpegWithoutData;
    AutoUser user;
    data->need(user);
    // Kept in a member, because the reader holds a pointer into these bytes until close().
    m_bytes = data->bytes();
    m_reader = readerOf(m_bytes, m_reduction);
    if (!m_reader || !m_reader->start()) {
        qDebug().noquote() << "A JPEG can't be shown:" << (m_reader ? m_reader->problem() : QString());
        close();
        return s_jpegUnreadable;
    }
    // Compares the full size, because libjpeg rounds reduced sizes up
    const QSize inFile = m_data ? QSize(m_reader->width(), m_reader->height()) : QSize(m_reader->fullWidth(), m_reader->fullHeight());
    if (!hasSizeOf(stack, step, inFile)) {
        close();
        return s_jpegUnreadable;
    }
    layout.size = m_size = stack.stepSize(step);
    touched();
    return 0;
}

bool JpegRenderer::readLine(quint8 *to)
{
    // The reduction that libjpeg has left over: 16 / 8 gives 2. Stored pictures are used as they
    // were decoded.
    const int more = m_data ? 1 : m_reduction / m_reader->reduction(), samples = 3 * m_size.width();
    if (more == 1 && m_reader->width() == m_size.width())
        return m_reader->readRow(to);
    // The decoded row can be wider than the step, because libjpeg rounds up: 1001 pixels at a half
    // become 501. It goes through m_line so that the surplus doesn't overrun the target.
    m_line.resize(3 * size_t(m_reader->width()));
    if (more == 1) {
        const bool read = m_reader->readRow(m_line.data());
        std::copy_n(m_line.data(), samples, to);
        return read;
    }
    // Starting with half the divisor rounds to nearest: for 2 x 2 pixels with a sum of 43, (43 +
    // 2) / 4 gives 11.
    std::vector<int> sums(size_t(samples), more * more / 2);
    for (int row = 0; row < more; ++row) {
        if (!m_reader->readRow(m_line.data()))
            return false;
        // Adds the neighbours in the same channel. With more = 2, sample 4 is the green of pixel 1
        // and takes samples 7 and 10 of the decoded row.
        for (int i = 0; i < samples; ++i)
            for (int column = 0; column < more; ++column)
                sums[i] += m_line[3 * (i / 3 * more + column) + i % 3];
    }
    std::ranges::transform(sums, to, [=](int sum) { return quint8(sum / (more * more)); });
    return true;
}

int JpegRenderer::readLines(int first, int end, quint8 *to)
{
    for (int line = first; line < end; ++line, to += m_size.width() * 3) {
        if (!readLine(to)) {
            qDebug().noquote() << "A JPEG can't be shown:" << m_reader->problem();
            return s_jpegUnreadable;
        }
    }
    // The reader may be finished only after the last row, as readLines() is called for one part of
    // the picture after another.
    if (end == m_size.height())
        m_reader->finish();
    // Damage that still allows decoding is noted for a master's file, but doesn't make the tiles
    // fail.
    if (!m_data && m_reader->isDamaged())
        noteDamage();
    return 0;
}

void JpegRenderer::close()
{
    // The reader goes first, because it points into the bytes.
    m_reader.reset();
    m_bytes.clear();
}
