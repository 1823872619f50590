#include "ui/viewer/PatchAsset.h"

#include "Pipe/core/ImagePipeline.h"
#include "core/image/BImage.h"
#include "core/settings/Preferences.h"
#include "tasks/assets/EndRun.h"

static int stepToRead(const TileStack &stack, const QString &name, bool before)
{
    return std::max(stack.pipeline().stepOf(name) - (before ? 1 : 0), 0);
}

PatchAsset::PatchAsset(const AssetPtr<TileStack> &stack, const QString &step, bool before, QPointF place)
    : Asset({}, s_allocator), m_stack(stack), m_step(stepToRead(*stack, step, before))
{
    const QPoint center = stack->stepTransform(m_step).map(stack->transform().inverted().map(place)).toPoint();
    const int halfSide = 8 - 2 * Preferences::current()->clickToolSize;
    const QPoint corner(halfSide, halfSide);
    m_square = QRect(center - corner, center + corner) & QRect(QPoint(), stack->stepSize(m_step));
}

TMReturnStatus PatchAsset::run()
{
    if (m_tiles.isEmpty() && !m_square.isEmpty())
        m_tiles = m_stack->tilesIn(m_square, m_step);
    AutoUser user;
    for (const AssetPtr<StackTile> &tile : std::as_const(m_tiles))
        tile->need(user);

    double sums[3] = {};
    int count = 0;
    for (const AssetPtr<StackTile> &tile : std::as_const(m_tiles)) {
        const std::shared_ptr<BImage> image = tile->image();
        const QRect part = m_square & QRect(QPoint(tile->x, tile->y), m_stack->pipeSettings.tileSize);
        if (!image || image->bytesPerChannel != 2)
            continue;
        for (int y = part.top(); y <= part.bottom(); ++y) {
            for (int channel = 0; channel < 3; ++channel) {
                const quint8 *const row = image->scanlines[y - tile->y] + (image->channels < 3 ? 0 : channel * image->planeBytes);
                const quint16 *const first = reinterpret_cast<const quint16 *>(row) + part.left() - tile->x;
                sums[channel] = std::accumulate(first, first + part.width(), sums[channel]);
            }
            count += part.width();
        }
    }
    m_tiles.clear();
    std::unique_lock lock(*waitList());
    if (count)
        m_color = {sums[0] / count, sums[1] / count, sums[2] / count};
    m_isValid = true;
    return endRun(lock);
}
