#include "images/output/OutputAsset.h"

#include "Asset/source/ExifAsset.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/ShotPlaces.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/TileStack.h"
#include "core/files/FreeName.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"
#include "images/output/OutputWriterAsset.h"
#include "images/output/PackedRows.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"

#include <QPolygonF>

/// The number of stripes that are computed at once: enough for all processors, but few enough that none is purged
/// before it is written.
static constexpr int stripesAtOnce = 3;

OutputAsset::OutputAsset(const BaseAssetPtr &parent) : Asset(parent, s_allocator) {}

OutputAsset::~OutputAsset() = default;

void OutputAsset::setImage(const AssetPtr<TileStack> &stack)
{
    std::lock_guard lock(*dataLock());
    m_image = stack;
}

AssetPtr<TileStack> OutputAsset::image() const
{
    std::lock_guard lock(*dataLock());
    return m_image;
}

TMReturnStatus OutputAsset::finish(int error)
{
    std::unique_lock list(*waitList());
    if (!error) {
        m_valid = true;
        touch();
    }
    return endRun(list, error);
}

TMReturnStatus OutputAsset::failToWrite(const char *reason)
{
    qWarning("OutputAsset::run() - %s", reason);
    m_hasWriteFailed = true;
    return finish(diskWasFull() ? diskFull : 1);
}

void OutputAsset::chooseFileName()
{
    const BString free = allowOverwrite ? fileName : BString(uniqueName(fileName));
    if (free != fileName)
        qInfo().noquote() << "Output file collision - changing" << fileName << "to" << free;
    fileName = free;
}

void OutputAsset::startOver()
{
    if (m_isSetUp)
        abandonOutput();
    m_isSetUp = false;
    for (const Stripe &stripe : m_stripes)
        releaseStripe(stripe);
    m_stripes.clear();
    m_nextStripe = 0;
    m_revision = 0;
}

void OutputAsset::dequeued()
{
    startOver();
    purgeWritten(); // the tiles of the last stripes were in use until the end of the run
    // A writer that has failed and this output hold each other, so neither would ever be deleted.
    m_writer = nullptr;
    Asset::dequeued();
}

TMReturnStatus OutputAsset::run()
{
    AutoUser user;
    if (m_writer) {
        m_writer->need(user);
        m_writer = nullptr;
        return finish(0);
    }
    const AssetPtr<TileStack> stack = image();
    if (!stack) {
        BError(QStringLiteral("OutputAsset::run() - NULL image."), BError::NoInput).printMessage();
        return finish(BError::NoInput);
    }
    stack->need(user);
    if (exifAsset)
        exifAsset->need(user);
    if (settingsAsset)
        settingsAsset->need(user);

    while (true) {
        // If the settings have changed, start over. Otherwise a file could show one part of the picture before the
        // change, and the rest after it.
        stack->followSource();
        if (const int revision = stack->revision(); revision != m_revision) {
            startOver();
            m_revision = revision;
            m_size = stack->size();
            m_tileSize = stack->pipeSettings.tileSize;
            if (m_size.isEmpty()) {
                const QString message = QStringLiteral("%1: %2x%3").arg(QObject::tr("Invalid image size")).arg(m_size.width()).arg(m_size.height());
                BError(message, BError::BadImageSize).printMessage();
                return finish(BError::BadImageSize);
            }
        }
        requestStripes(*stack);
        if (m_stripes.empty())
            break;
        AutoUser tiles;
        for (const AssetPtr<StackTile> &tile : m_stripes.front().tiles)
            tile->need(tiles);
        if (!m_isSetUp) {
            const QSize turned = rotation % 2 ? m_size.transposed() : m_size;
            m_row.resize(size_t(turned.width()) * 3 * (sixteenBit ? 2 : 1));
            m_isSetUp = true;
            if (!setupOutput(turned))
                return failToWrite("setupOutput returned an error");
        }
        if (!writeStripe(m_stripes.front())) {
            if (stack->revision() != m_revision)
                continue;
            return failToWrite("a row can't be written");
        }
        tiles.clear();
        releaseStripe(m_stripes.front());
        m_stripes.pop_front();
        purgeWritten();
    }
    if (!cleanupOutput())
        return failToWrite("the file can't be finished");
    m_isSetUp = false;
    if (outputComplete)
        outputComplete();
    if (!doesOwnOutput() && !fileName.isEmpty()) {
        m_writer = new OutputWriterAsset(AssetPtr<OutputAsset>(this));
        m_writer->need(user);
    }
    return finish(0);
}

// --- Stripes: rows of tiles, or columns if the picture is rotated by a quarter turn

int OutputAsset::stripeCount() const
{
    return rotation % 2 ? (m_size.width() + m_tileSize.width() - 1) / m_tileSize.width()
                        : (m_size.height() + m_tileSize.height() - 1) / m_tileSize.height();
}

QRect OutputAsset::stripeArea(int first, int end) const
{
    return rotation % 2 ? QRect(first, 0, end - first, m_size.height()) : QRect(0, first, m_size.width(), end - first);
}

OutputAsset::Stripe OutputAsset::stripe(TileStack &stack, int number) const
{
    const bool columns = rotation % 2;
    const int length = columns ? m_size.width() : m_size.height(), step = columns ? m_tileSize.width() : m_tileSize.height();
    const int first = (beginsAtTheEnd() ? stripeCount() - 1 - number : number) * step;
    const int end = std::min(first + step, length);
    return {first, end, stack.tilesIn(stripeArea(first, end))};
}

void OutputAsset::requestStripes(TileStack &stack)
{
    for (const int count = stripeCount(); m_nextStripe < count && int(m_stripes.size()) < stripesAtOnce; ++m_nextStripe) {
        m_stripes.push_back(stripe(stack, m_nextStripe));
        for (const AssetPtr<StackTile> &tile : m_stripes.back().tiles) {
            tile->addDependent(this, -1000 - m_nextStripe);
            tile->waitRedispatch()->unlock();
        }
    }
}

void OutputAsset::releaseStripe(const Stripe &stripe)
{
    for (const AssetPtr<StackTile> &tile : stripe.tiles)
        tile->removeDependent(this);
}

/// Purges the pictures of tiles that aren't needed for the rest of the output.
void OutputAsset::purgeWritten() const
{
    const AssetPtr<TileStack> result = image();
    QRectF ahead;
    if (!m_stripes.empty()) {
        const Stripe &next = m_stripes.front();
        ahead = beginsAtTheEnd() ? stripeArea(0, next.end) : stripeArea(next.first, rotation % 2 ? m_size.width() : m_size.height());
    }
    for (const AssetPtr<TileStack> &stack : {result, purgeableSource}) {
        for (int step = 0; stack && step < stack->pipeline().count; ++step) {
            if (!stack->stepKept(step))
                continue;
            if (ahead.isEmpty()) {
                stack->purgeTiles(step);
                continue;
            }
            const ShotPlaces inStep(*stack, step), inResult(*result, result->pipeline().lastStep);
            stack->purgeTiles(step, [&](const StackTile &tile) {
                // Includes the neighbouring tiles, which may need some of its pixels
                const QRectF area(QPoint(tile.x, tile.y) - QPoint(m_tileSize.width(), m_tileSize.height()), 3 * m_tileSize);
                QPolygonF shown;
                for (const QPointF corner : {area.topLeft(), area.topRight(), area.bottomLeft(), area.bottomRight()})
                    shown += inResult.inStep(inStep.shot(corner));
                return !shown.boundingRect().intersects(ahead);
            });
        }
    }
}

bool OutputAsset::writeStripe(const Stripe &stripe)
{
    const bool columns = rotation % 2;
    const bool ascending = rotation == 0 || rotation == 3; // from one row of the output to the next
    const bool backwards = rotation == 2 || rotation == 3; // along each row
    const int length = columns ? m_size.height() : m_size.width(), tileLength = columns ? m_tileSize.height() : m_tileSize.width();
    const size_t pixelSize = 3 * (sixteenBit ? 2 : 1);
    std::vector<std::shared_ptr<BImage>> images;
    for (const AssetPtr<StackTile> &tile : stripe.tiles)
        images.push_back(tile->image());
    if (int(images.size()) != (length + tileLength - 1) / tileLength || std::ranges::count(images, nullptr))
        return false; // the settings have just changed

    for (int i = 0; i < stripe.end - stripe.first; ++i) {
        const int across = ascending ? i : stripe.end - stripe.first - 1 - i;
        uchar *row = m_row.data();
        for (size_t n = 0; n < images.size(); ++n) {
            const size_t number = backwards ? images.size() - 1 - n : n;
            const int count = std::min(tileLength, length - int(number) * tileLength);
            const int along = backwards ? count - 1 : 0, step = backwards ? -1 : 1;
            packRow(*images[number], columns ? QPoint(across, along) : QPoint(along, across),
                    columns ? QPoint(0, step) : QPoint(step, 0), count, sixteenBit, row);
            row += size_t(count) * pixelSize;
        }
        if (!outputScanline(m_row.data()))
            return false;
    }
    return true;
}
