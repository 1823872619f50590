#include "Pipe/sources/RowRenderer.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/TileStack.h"
#include "cameras/readers/CameraReader.h"
#include "core/image/BImage.h"
#include "core/image/ConversionKernels.h"
#include "core/parallel/ParallelLoop.h"
#include "core/values/BError.h"
#include "tasks/allocators/MemoryManager.h"
#include "tasks/allocators/StackTileAllocator.h"
#include "tasks/scheduler/TMReturnStatus.h"

Allocator *RowRenderer::keptAllocator()
{
    Allocator *kept = MemoryManager::instance()->getAllocatorByName(QStringLiteral("UncompressedRawData"));
    return kept ? kept : Asset::s_heavyAllocator;
}

RowRenderer::RowRenderer(const AssetPtr<TileStack> &stack, int step, Allocator *allocator) : Renderer(stack, step, allocator) {}

RowRenderer::~RowRenderer()
{
    if (m_pinned)
        static_cast<StackTileAllocator *>(TileStack::s_tileAllocator)->unpin(m_pinned);
}

AssetPtr<RowRenderer> RowRenderer::of(const TileStack &stack)
{
    for (const char *name : {"JpegRenderer", "TiffRenderer"})
        if (const BaseAssetPtr renderer = stack.childAsset(QLatin1String(name)))
            return AssetPtr<RowRenderer>(renderer);
    return {};
}

TMReturnStatus RowRenderer::run()
{
    const AssetPtr<TileStack> stack = this->stack();
    // If only rows further up are needed, whose pictures were purged, start again at the top.
    if (m_isOpen && isWanted(0, m_row) && !isWanted(m_row))
        endPass();
    int error = 0;
    if (!m_isOpen) {
        m_row = 0;
        m_layout = {};
        error = open(*stack, m_layout);
        m_isOpen = !error;
    }
    if (m_isOpen) {
        try {
            error = renderRow(stack);
        } catch (const std::bad_alloc &) {
            error = TaskError::NoMemory; // return an error, or the tiles would wait forever
        }
        ++m_row;
        if (error || m_row * stack->pipeSettings.tileSize.height() >= m_layout.size.height())
            endPass();
    }
    if (error || !isWanted(0))
        dropRequests(error);
    if (error)
        qDebug().noquote() << errorLine() << error << (stack->version() ? QString(stack->version()->filePathName()) : QString());

    std::unique_lock list(*waitList());
    if (!m_queued.empty())
        return {TMReturnStatus::Requeue}; // for the next row, or another pass for tiles that were requested too late
    if (m_isOpen && !isPinned())
        endPass(); // the renderer was purged meanwhile
    return {TMReturnStatus::Done, list.release()};
}

void RowRenderer::noteDamage() const
{
    const AssetPtr<PipeVersion> version = stack()->version();
    if (const std::shared_ptr<const CameraReader> file = version ? version->cameraReader() : nullptr)
        file->noteDamage();
}

bool RowRenderer::hasSizeOf(TileStack &stack, int step, const QSize &size)
{
    const int mip = stack.pipeSettings.mip;
    if (stack.stepSize(step) == QSize(size.width() >> mip, size.height() >> mip))
        return true;
    qWarning("A photo has %d x %d pixels, not as many as the catalog says", size.width(), size.height());
    if (stack.version())
        stack.version()->correctSize(size);
    return false;
}

bool RowRenderer::isWanted(int firstRow, int endRow) const
{
    const std::lock_guard list(*waitList());
    return std::ranges::any_of(m_queued, [=](const auto &queued) {
        const int row = queued.first.second;
        return row >= firstRow && row < endRow && queued.second->priority() >= 0;
    });
}

/// Notifies the tiles that wait in vain: those of failed rows, or those that are no longer needed.
void RowRenderer::dropRequests(int error)
{
    Tiles dropped;
    {
        const std::lock_guard list(*waitList());
        for (const auto &[cell, tile] : m_queued) {
            if (error ? cell.second >= m_row - 1 : tile->priority() < 0)
                dropped.emplace(cell, tile);
        }
        waitList()->setError(error);
    }
    // Notify such tiles even if they are needed again by now: they are then requested again
    for (const auto &[cell, tile] : dropped)
        deliver(*tile, stack()->revision(), error ? error : int(TaskError::Outdated));
}

void RowRenderer::endPass()
{
    close();
    m_isOpen = false;
    m_band = {};
    m_next = {};
}

/// Reads the lines for a row of tiles into m_next. Those that overlap the previous row are copied from m_band.
void RowRenderer::readAhead(int row, const PipeSettings &pipe)
{
    const int tileHeight = pipe.tileSize.height();
    m_next.first = std::max(row * tileHeight - pipe.tilePad, 0);
    m_next.end = std::min((row + 1) * tileHeight + pipe.tilePad, m_layout.size.height());
    m_next.samples.resize(size_t(lineBytes()) * (tileHeight + 2 * pipe.tilePad));
    const int known = std::max(m_band.end - m_next.first, 0);
    if (known)
        std::copy_n(line(m_next.first), lineBytes() * known, m_next.samples.data());
    m_next.error = readLines(m_next.first + known, m_next.end, m_next.samples.data() + lineBytes() * known);
}

int RowRenderer::renderRow(const AssetPtr<TileStack> &stack)
{
    const PipeSettings &pipe = stack->pipeSettings;
    if (m_row == 0)
        readAhead(0, pipe);
    std::swap(m_band, m_next);
    if (m_band.error)
        return m_band.error;

    const Filling filling(stack, step);
    std::vector<std::pair<AssetPtr<StackTile>, std::shared_ptr<BImage>>> tiles;
    const int columns = (m_layout.size.width() + pipe.tileSize.width() - 1) / pipe.tileSize.width();
    for (int col = 0; col < columns; ++col) {
        const AssetPtr<StackTile> tile = stack->tileAt(col, m_row, step);
        if (tile && !tile->valid())
            tiles.emplace_back(tile, tile->imageOfFormat(3, m_layout.bytesPerSample, pipe.tilePad));
    }
    // Only one thread can decode: it reads ahead while the others fill the tiles
    parallelItems(int(tiles.size()) + 1, [&](int i) {
        if (i > 0)
            fill(*tiles[i - 1].second, tiles[i - 1].first->col, m_row);
        else if ((m_row + 1) * pipe.tileSize.height() < m_layout.size.height())
            readAhead(m_row + 1, pipe);
    });
    for (const auto &[tile, image] : tiles)
        deliver(*tile, stack->revision(), 0);
    return 0;
}

qsizetype RowRenderer::lineBytes() const { return qsizetype(m_layout.size.width()) * 3 * m_layout.bytesPerSample; }

const quint8 *RowRenderer::line(int y) const { return m_band.samples.data() + (y - m_band.first) * lineBytes(); }

/// Returns the position that mirrors one outside the picture. The edge itself is repeated. Positions that are too far
/// away give the last one.
static int mirroredWithEdge(int at, int size)
{
    return std::clamp(at < 0 ? -1 - at : at >= size ? 2 * size - 1 - at : at, 0, size - 1);
}

void RowRenderer::fill(BImage &image, int col, int row) const
{
    const int width = image.width + 2 * image.pad, left = col * image.width - image.pad;
    const int inside = std::max(-left, 0), direct = std::clamp(m_layout.size.width() - left - inside, 0, width - inside);
    const auto copyRow = [&]<class Sample>(const Sample *from, Sample *to, qsizetype plane) {
        ConversionKernels::separate(from + 3 * (left + inside), to + inside, to + plane + inside, to + 2 * plane + inside, direct);
        const auto border = [&](int first, int end) {
            for (int x = first; x < end; ++x)
                for (int c = 0; c < 3; ++c)
                    to[c * plane + x] = from[3 * mirroredWithEdge(left + x, m_layout.size.width()) + c];
        };
        border(0, inside);
        border(inside + direct, width);
    };
    for (int y = 0; y < image.height + 2 * image.padLines; ++y) {
        const int at = mirroredWithEdge(row * image.height - image.padLines + y, m_layout.size.height());
        // Padding far below the picture gets any line, as it is never used
        const quint8 *from = line(std::clamp(at, m_band.first, m_band.end - 1));
        if (m_layout.bytesPerSample == 1)
            copyRow(from, image.data8 + y * qsizetype(image.rowBytes), image.planeBytes);
        else
            copyRow(reinterpret_cast<const quint16 *>(from), image.data16 + y * qsizetype(image.rowBytes / 2), image.planeBytes / 2);
    }
}

// Decoded files share the budget of tiles, and are purged with their renderer

void RowRenderer::touched()
{
    touch();
    auto *tiles = dynamic_cast<StackTileAllocator *>(TileStack::s_tileAllocator);
    const std::lock_guard lock(m_pinMutex);
    if (m_pinned || !tiles || allocator() != keptAllocator())
        return;
    const AssetPtr<TileStack> stack = this->stack();
    const QSize size = stack->stepSize(step), tile = stack->pipeSettings.tileSize;
    const int count = ((size.width() - 1) / tile.width() + 1) * ((size.height() - 1) / tile.height() + 1);
    m_pinned = (count + 1) / 2;
    tiles->pin(m_pinned);
}

bool RowRenderer::isPinned() const
{
    const std::lock_guard lock(m_pinMutex);
    return m_pinned > 0;
}

void RowRenderer::purge()
{
    // Check isQueued() first, as a run may be changing m_isOpen. No run begins while the wait list is locked.
    if (!isQueued() && m_isOpen)
        endPass();
    const std::lock_guard lock(m_pinMutex);
    if (!m_pinned)
        return;
    stack()->purgeTiles(step);
    static_cast<StackTileAllocator *>(TileStack::s_tileAllocator)->unpin(std::exchange(m_pinned, 0));
}
