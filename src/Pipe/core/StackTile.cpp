/*
 * Keeps the picture of one cell in a step's grid, apart from the pictures that are still being
 * made. The thread that runs or fills the tile sees those in progress, while others read the
 * published one under the stack's gridMutex. Finished pictures arrive here from a renderer through
 * setRenderedRevision() or ready-made through setCachedRevision(), and valid() compares their
 * revision with the plan's. Where both locks are needed, the wait list is locked before gridMutex.
 */
#include "Pipe/core/StackTile.h"

#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/PluginTileImpl.h"
#include "Pipe/core/Renderer.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/core/TileWork.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"
#include "settings/model/Settings.h"
#include "tasks/assets/Allocator.h"
#include "tasks/scheduler/Priorities.h"
#include "tasks/scheduler/TMMangler.h"

// Null if the asset is of another type, or if there is none.
StackTile *BaseAssetPtr::tile() const { return dynamic_cast<StackTile *>(m_asset); }

StackTile::StackTile(TileStack *stack, Allocator *allocator, int step, int col, int row)
    : Asset(BaseAssetPtr(stack), allocator)
    , step(step)
    , col(col)
    , row(row)
    , x(col * stack->pipeSettings.tileSize.width())
    , y(row * stack->pipeSettings.tileSize.height())
    , m_stack(stack)
{
    waitList()->setPriorityFloor(Priority::Unwanted);
}

StackTile::~StackTile()
{
    {
        // The block ends before the wait list is locked, so that the two locks are never held here
        // in the reverse order.
        const std::lock_guard grid(m_stack->gridMutex);
        m_stack->m_tiles.erase(this);
    }
    // A thread may be blocked on the list without holding a reference.
    if (waitList()->hasWaiters()) {
        // The list is still locked when wake() gets it. The error tells the blocked threads that
        // this tile won't deliver a picture.
        waitList()->lock();
        waitList()->setError(BError::StaleTileList);
        TMMangler::instance()->wake(waitList());
    }
}

QString StackTile::caption() { return QStringLiteral("Tile %1, %2 of step %3").arg(col).arg(row).arg(step); }

AssetPtr<TileStack> StackTile::stack() const { return AssetPtr<TileStack>(m_stack); }

QSize StackTile::activeSize() const { return m_stack->activeSize(col, row, step); }

// --- Pictures

TilePictures *StackTile::picturesInWork() const
{
    // The answer depends on the thread: even during a run, other threads get null here and so fall
    // back to the published picture.
    const TileRun *run = TileRun::current();
    if (run && run->tile == this)
        return &m_work->pictures;
    if (Filling::isAtWork(*this)) {
        // Created on first use, which may be by a const reader such as image().
        auto &filled = const_cast<StackTile *>(this)->m_filled;
        if (!filled)
            filled = std::make_unique<TilePictures>();
        return filled.get();
    }
    return nullptr;
}

TilePictures &StackTile::pictures()
{
    TilePictures *pictures = picturesInWork();
    // Published pictures may be in use by other threads, so a change from outside ends the program
    // instead of altering them.
    if (!pictures)
        qFatal("Only the run of a tile, or a renderer's, may change it");
    return *pictures;
}

TileWork &StackTile::work() const
{
    if (!m_work)
        qFatal("The tile isn't being computed");
    return *m_work;
}

std::shared_ptr<BImage> StackTile::image() const
{
    if (const TilePictures *pictures = picturesInWork())
        return pictures->image;
    // The returned pointer is copied under the lock and keeps the picture alive, even if purge()
    // or a new picture replaces it in the tile.
    const std::lock_guard grid(m_stack->gridMutex);
    return m_image;
}

void StackTile::setImage(BImage *image, bool adopt)
{
    TilePictures &own = pictures();
    // Adopting takes ownership of the pointer without copying. Otherwise the caller keeps its
    // image.
    if (adopt) {
        own.image.reset(image);
        own.shared = false;
        return;
    }
    // The existing buffer is only overwritten if it belongs to this tile alone and has the same
    // format. A shared one must be left as it is for its other holders, and null clears the
    // picture.
    if (own.shared || !own.image || !image || image->stripeCount != 1
        || !own.image->isFormat(1, image->width, image->height, image->channels, image->bytesPerChannel, image->planar, image->pad))
        own.image.reset(image ? BImage::createCopy(image) : nullptr);
    else
        own.image->copy(image);
    own.shared = false;
}

void StackTile::setImage(const std::shared_ptr<BImage> &shared)
{
    TilePictures &own = pictures();
    own.image = shared;
    // Makes the next copying setImage() or imageOfFormat() allocate a buffer instead of writing
    // into this one.
    own.shared = true;
}

std::shared_ptr<BImage> StackTile::imageOfFormat(int channels, int bytesPerChannel, int pad)
{
    TilePictures &own = pictures();
    const QSize size = m_stack->pipeSettings.tileSize;
    // A matching buffer is returned with its present pixels, but a new one doesn't take over the
    // old pixels. Callers that still need those must hold the old image.
    if (own.shared || !own.image || !own.image->isFormat(1, size.width(), size.height(), channels, bytesPerChannel, true, pad)) {
        own.image = std::make_shared<BImage>(1, size.width(), size.height(), channels, bytesPerChannel, true, pad);
        own.shared = false;
    }
    return own.image;
}

BImage *StackTile::tempImage()
{
    TilePictures &own = pictures();
    const PipeSettings &pipe = m_stack->pipeSettings;
    // The format follows the current picture, so that the two can be exchanged for each other;
    // without one, it is three channels of 16 bits. If the format has changed since the last call,
    // the earlier temporary image is deleted and pointers to it become invalid.
    const int channels = own.image ? own.image->channels : 3;
    const int bytes = own.image ? own.image->bytesPerChannel : 2;
    const int pad = own.image ? own.image->pad : pipe.tilePad;
    if (!own.temp || !own.temp->isFormat(1, pipe.tileSize.width(), pipe.tileSize.height(), channels, bytes, true, pad))
        own.temp = std::make_unique<BImage>(1, pipe.tileSize.width(), pipe.tileSize.height(), channels, bytes, true, pad);
    return own.temp.get();
}

BImage *StackTile::mainLayerImage() const
{
    const TilePictures *own = picturesInWork();
    return own ? own->mainLayer.get() : nullptr;
}

void StackTile::copyIntoMainLayerImage(const BImage *image)
{
    std::unique_ptr<BImage> &copy = pictures().mainLayer;
    // Reuses the buffer if copy() accepts the image, and makes a new one if it doesn't.
    if (!copy || !copy->copy(image))
        copy.reset(BImage::createCopy(image));
}

// --- Work of layer filters

BImage *StackTile::alphaImage(int position) const
{
    const auto &images = work().alphaImages;
    if (position >= 0 && position < int(images.size()))
        return images[position].get();
    qDebug("StackTile::alphaImage  0 <= %d < %d", position, int(images.size()));
    return nullptr;
}

void StackTile::setAlphaImage(int position, BImage *image)
{
    // Takes ownership first, so that an image for an invalid position is deleted too.
    std::unique_ptr<BImage> taken(image);
    auto &images = work().alphaImages;
    if (position >= 0 && position < int(images.size()))
        images[position] = std::move(taken);
    else
        qDebug("StackTile::setAlphaImage  0 <= %d < %d", position, int(images.size()));
}

bool StackTile::findMasks()
{
    std::shared_ptr<const TileMasks> masks;
    {
        const std::lock_guard grid(m_stack->gridMutex);
        // The stack doesn't keep masks alive: lock() returns null once their last holder has
        // released them.
        masks = m_stack->m_masks[{col, row}].lock();
    }
    // Equal regions aren't enough. A step that crops or rotates shows another part of the shot in
    // the same cell, so the places must match as well.
    if (!masks || masks->changed != work().plan->masksChanged || masks->places != ShotPlaces(*m_stack, step))
        return false;
    // The masks may come from a run with another number of positions. Resizing restores this run's
    // number, on which the range checks of alphaImage() and setAlphaImage() rely.
    const size_t layers = work().alphaImages.size();
    work().alphaImages = masks->byPosition;
    work().alphaImages.resize(layers);
    // Holding the masks in the work lets other tiles find them meanwhile.
    work().masks = std::move(masks);
    work().alphaState = 2;
    return true;
}

void StackTile::shareMasks()
{
    constexpr int most = 3; // these use no more memory than the picture
    const auto &images = work().alphaImages;
    // Empty positions don't count: four masks are too many, however many layers there are.
    if (std::ranges::count_if(images, [](const auto &image) { return image != nullptr; }) > most)
        return;
    work().masks = std::make_shared<const TileMasks>(ShotPlaces(*m_stack, step), work().plan->masksChanged, images);
    const std::lock_guard grid(m_stack->gridMutex);
    m_stack->m_masks[{col, row}] = work().masks;
}

int &StackTile::alphaState() { return work().alphaState; }
QList<QPair<int, int>> &StackTile::alphaKeys() { return work().alphaKeys; }
AutoUser &StackTile::uses() { return work().uses; }
bool StackTile::needsBlending() const
{
    const TilePictures *own = picturesInWork();
    return own && own->needsBlending;
}
void StackTile::setNeedsBlending(bool needed) { pictures().needsBlending = needed; }

// --- Properties of the picture

int StackTile::workingSpace() const
{
    // Only a run has its own value. A thread with a Filling object reads the published one.
    const TileRun *run = TileRun::current();
    if (run && run->tile == this)
        return m_work->workingSpace;
    const std::lock_guard grid(m_stack->gridMutex);
    return m_workingSpace;
}

int StackTile::revision() const
{
    const std::lock_guard grid(m_stack->gridMutex);
    return m_revision;
}

QMap<QString, QVariant> StackTile::properties() const
{
    const TileRun *run = TileRun::current();
    if (run && run->tile == this)
        return m_work->properties;
    const std::lock_guard grid(m_stack->gridMutex);
    return m_properties;
}

// Stored in the work, so threads outside the run don't see it in properties() yet.
void StackTile::setProperty(const QString &name, const QVariant &value) { work().properties.insert(name, value); }

PluginTileImpl *StackTile::proxy()
{
    // Several threads may ask first, but only one proxy is made and its address stays the same.
    std::call_once(m_proxyMade, [this] { m_proxy = std::make_unique<PluginTileImpl>(this); });
    return m_proxy.get();
}

// --- As an asset

bool StackTile::valid()
{
    const std::lock_guard grid(m_stack->gridMutex);
    // A newer plan doesn't invalidate the picture by itself. If the step last changed in revision
    // 5, a picture of revision 5 or 7 is valid, and one of 4 isn't.
    return m_image && m_revision >= m_stack->m_plan->steps[step].changed;
}

void StackTile::purge()
{
    std::shared_ptr<BImage> gone; // freed after the lock is released
    std::shared_ptr<const TileMasks> masks;
    const std::lock_guard grid(m_stack->gridMutex);
    // The revision remains, but valid() is false without a picture.
    gone.swap(m_image);
    masks.swap(m_masks);
}

void StackTile::queued()
{
    Asset::queued();
    {
        const std::lock_guard list(*waitList());
        const std::lock_guard grid(m_stack->gridMutex);
        // A result delivered for an earlier request must not count for this one.
        m_delivered.reset();
    }
    // Adds a reference each time, as a tile may be queued again before dequeued() has released the first one.
    m_stack->addReference();
    m_stack->touch();
}

void StackTile::dequeued()
{
    dropWork(); // exists if the run was interrupted at shutdown
    // Releases one of the references that queued() adds.
    m_stack->removeReference();
    Asset::dequeued();
}

// --- Results from other tiles and renderers

void StackTile::setCachedRevision(const std::shared_ptr<BImage> &image, int revision, int workingSpace,
                                  const QMap<QString, QVariant> &properties)
{
    // Declared before the locks, so the replaced picture is freed after both are released.
    std::shared_ptr<BImage> gone;
    std::unique_lock list(*waitList());
    if (isQueued())
        return;
    {
        const std::lock_guard grid(m_stack->gridMutex);
        const int changed = m_stack->m_plan->steps[step].changed;
        // Keeps a picture that is still valid and refuses one that is outdated. If the step last
        // changed in revision 5, an offer of 4 is refused, and one of 6 replaces a picture of 4.
        if ((m_image && m_revision >= changed) || revision < changed)
            return;
        gone = std::exchange(m_image, image);
        m_revision = revision;
        m_workingSpace = workingSpace;
        m_properties = properties;
    }
    waitList()->setError(0);
    touch();
    if (waitList()->hasWaiters()) { // tiles that wait for a renderer can use this picture
        // Gives up the lock without unlocking it, because wake() is called with the list locked.
        list.release();
        TMMangler::instance()->wake(waitList());
    }
}

// The caller must have locked the wait list, as Renderer::deliver() does; it is passed on to
// wake() in that state.
void StackTile::setRenderedRevision(int revision, int error)
{
    // Taken out of the tile, so that the next filling starts with new pictures.
    const std::unique_ptr<TilePictures> filled = std::exchange(m_filled, nullptr);
    std::shared_ptr<BImage> gone;
    {
        const std::lock_guard grid(m_stack->gridMutex);
        // Stricter than valid(): the renderer's result is dropped after any new plan, even if this
        // step didn't change.
        if (revision != m_stack->m_plan->revision) {
            error = TaskError::Outdated;
        } else if (!error && filled && filled->image) {
            gone = std::exchange(m_image, filled->image);
            m_revision = revision;
            m_workingSpace = m_stack->m_workingSpace;
        }
        if (isQueued())
            m_delivered = error;
    }
    if (!error)
        touch();
    // Those who wait are also woken after an error, or they would wait for a picture that isn't
    // coming.
    waitList()->setError(error);
    TMMangler::instance()->wake(waitList());
}
