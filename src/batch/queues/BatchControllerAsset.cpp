#include "batch/queues/BatchControllerAsset.h"

#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "batch/work/BatchAsset.h"
#include "batch/work/BatchJob.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/AssetDB.h"
#include "core/application/GuiThread.h"
#include "core/application/Sole.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "images/output/OutputAsset.h"

static Sole<BatchControllerAsset> s_controller;

BatchControllerAsset *BatchControllerAsset::instance() { return s_controller.get(); }

void BatchControllerAsset::destroy() { s_controller.destroy(); }

BatchControllerAsset::BatchControllerAsset() { setBasePriority(Priority::Previews); }

BatchControllerAsset::~BatchControllerAsset() = default;

/// Checks the queues a moment later, so that a thousand photos that are added one by one cause only one check.
void BatchControllerAsset::queueChanged()
{
    if (std::exchange(m_isLookingAgain, true))
        return;
    onGuiThread(this, [this] {
        m_isLookingAgain = false;
        startNext();
    });
}

bool BatchControllerAsset::isBusy() const { return std::ranges::any_of(m_staged, &Staged::isActive); }

void BatchControllerAsset::startNext()
{
    if (m_isEnding || m_isCleaningUp)
        return;
    constexpr size_t readAhead = 2;
    if (m_staged.empty())
        m_flight = std::max(1, Preferences::current()->batchFlight);
    while (m_staged.size() < size_t(m_flight) + readAhead && stageNext()) {
    }
    setPriorities();
    int atWork = int(std::ranges::count_if(m_staged, [](const Staged &staged) { return staged.isActive && !staged.asset->isAlmostDone(); }));
    for (Staged &staged : m_staged) {
        if (atWork >= m_flight)
            break;
        if (staged.isActive || !isNext(staged))
            continue;
        ++atWork;
        staged.isActive = true;
        staged.asset->activate();
        startAsset(BaseAssetPtr(staged.asset));
    }
}

/// True if the photo can start. Names are numbered in the order of sending, so all photos before it in its queue need
/// to have their names. A photo that is sent again replaces its files, so these have to be complete.
bool BatchControllerAsset::isNext(const Staged &photo) const
{
    const auto waits = [&](const Staged &staged) {
        const bool isSame = staged.isActive && staged.item->versionId == photo.item->versionId;
        return staged.queue == photo.queue && (!staged.asset->isNamed() || isSame);
    };
    return photo.asset->isNamed() || std::ranges::find_if(m_staged, waits)->asset == photo.asset;
}

void BatchControllerAsset::giveBack(BatchQueue *queue)
{
    for (size_t i = m_staged.size(); i-- > 0;) {
        const Staged staged = m_staged[i];
        if (staged.queue != queue || staged.isActive)
            continue;
        m_staged.erase(m_staged.begin() + qptrdiff(i));
        removeAsset(BaseAssetPtr(staged.asset));
        queue->makeWaitingItem(staged.item);
    }
}

/// Takes the next photo, from the queue after the last one that was used. Returns false if there is none.
bool BatchControllerAsset::stageNext()
{
    const QList<BatchQueue *> &queues = QueueHub::instance()->batchQueues();
    const qsizetype after = queues.indexOf(m_lastQueue) + 1;
    for (qsizetype i = 0; i < queues.size(); ++i) {
        BatchQueue *queue = queues[(after + i) % queues.size()];
        BatchItem *item = queue->getNextRunable();
        if (!item)
            continue;
        m_lastQueue = queue;
        queue->makeActiveItem(item);
        m_staged.push_back({AssetPtr<BatchAsset>(new BatchAsset(*item, queue->name())), item, queue});
        const BaseAssetPtr asset(m_staged.back().asset);
        addAsset(asset, 0);
        startAsset(asset);
        return true;
    }
    return false;
}

void BatchControllerAsset::setPriorities()
{
    constexpr int step = 300, readingAhead = 3000;
    int offset = 0;
    for (const Staged &staged : m_staged) {
        setPriority(BaseAssetPtr(staged.asset), staged.isActive ? offset : offset - readingAhead);
        offset -= step;
    }
}

/// Returns why a photo has to wait, and what the user can do. Empty if the photo has ended.
static QString reasonToWait(int status, const BatchAsset &asset, const BatchItem &item)
{
    switch (status) {
    case OutputAsset::diskFull:
        return BatchControllerAsset::tr("The disk with %1 is full. The batch is paused. Free some space there, then resume it.").arg(asset.folder());
    case BatchAsset::folderAway:
        return BatchControllerAsset::tr("The folder %1 isn't there any more. The batch continues automatically when its disk is connected, or the folder has its name back.")
            .arg(asset.folder());
    case BError::NoDatabaseConnection:
        return BatchControllerAsset::tr("The disk with %1 isn't connected. The batch continues automatically when the disk is back.")
            .arg(DbManager::instance()->spec(item.versionId.db).folder);
    default:
        return {};
    }
}

/// Returns a function that checks whether a missing disk or folder is back. Null if only the user can know.
static std::function<bool()> lookFor(int status, const BatchAsset &asset, const BatchItem &item)
{
    switch (status) {
    case OutputAsset::diskFull:
        return {};
    case BatchAsset::folderAway:
        return [job = item.job, folder = asset.folder()] { return job->delivery().missing(folder).isEmpty(); };
    case BError::NoDatabaseConnection:
        return [catalog = item.versionId.db] { return DbManager::instance()->openCatalogs().contains(catalog); };
    default: // see postpone()
        return [] { return true; };
    }
}

void BatchControllerAsset::assetComplete(const BaseAssetPtr &asset, int status)
{
    const auto found = std::ranges::find_if(m_staged, [&](const Staged &staged) { return BaseAssetPtr(staged.asset) == asset; });
    if (found == m_staged.end())
        return;
    if (found->asset->valid() || status != 0) {
        const auto position = size_t(found - m_staged.begin());
        const QString reason = reasonToWait(status, *found->asset, *found->item);
        const bool isTriedAgain = reason.isEmpty() && !found->asset->valid() && !found->item->wasTried;
        if ((!reason.isEmpty() || isTriedAgain) && !found->queue->isGivenUp(*found->item)) {
            postpone(position, lookFor(status, *found->asset, *found->item), reason);
        } else {
            if (!reason.isEmpty())
                found->queue->makeWaitingItem(found->item); // cancelled, so it doesn't count as complete
            retire(position, status);
        }
        startNext();
    } else if (found->isActive) {
        startAsset(asset); // it became active while it was still loading
    }
}

void BatchControllerAsset::retire(size_t position, int status)
{
    const Staged staged = m_staged[position];
    m_staged.erase(m_staged.begin() + qptrdiff(position));
    removeAsset(BaseAssetPtr(staged.asset));
    if (!staged.asset->valid())
        m_chores.run([asset = staged.asset] { asset->end(true); }, {}, true);
    staged.item->paths = staged.asset->paths();
    staged.item->hasFailed = status != 0 || staged.asset->hasFailed(); // `status` may still be that of the loading
    staged.item->problem = staged.asset->problem(staged.item->hasFailed);
    staged.item->nameTaken = staged.asset->nameTaken();
    staged.item->wasAlreadyCopied = staged.asset->wasAlreadyCopied();
    staged.queue->removeItem(staged.item);
}

/// Puts a photo back, and pauses the queue until what is missing is back. Without a reason, the photo couldn't be read:
/// it is tried once more after `timeToNotice`, as its card may have been removed, or its folder is being renamed. After
/// several photos for which this didn't help, the others don't wait.
void BatchControllerAsset::postpone(size_t position, const std::function<bool()> &isBack, const QString &reason)
{
    const Staged staged = m_staged[position];
    m_staged.erase(m_staged.begin() + qptrdiff(position));
    removeAsset(BaseAssetPtr(staged.asset));
    if (staged.item->job->isWritten()) { // otherwise, its names are released
        staged.item->paths = staged.asset->paths();
        staged.item->nameTaken = staged.asset->nameTaken();
        staged.item->wasAlreadyCopied = staged.asset->wasAlreadyCopied();
    }
    constexpr int mostInVain = 10;
    staged.item->wasTried = reason.isEmpty();
    if (!reason.isEmpty() || staged.queue->failedCount() < mostInVain)
        staged.queue->pauseUntil(isBack, reason);
    staged.queue->makeWaitingItem(staged.item);
}

// --- After a crash

void BatchControllerAsset::resumeJobs()
{
    BatchJob::Left left = BatchJob::unfinished();
    m_isCleaningUp = true;
    m_chores.run(left.cleanUp, [this] {
        m_isCleaningUp = false;
        startNext();
    }, true);
    if (left.jobs.empty())
        return;
    QueueHub *hub = QueueHub::instance();
    for (BatchJob::Unfinished &job : left.jobs) {
        // If the user has cancelled the imports of the last run, its jobs are paused, too. Otherwise, a photo that
        // crashes the program would do so at each start
        job.isPaused |= AssetDB::s_removeImports;
        const QString file = globals->userHome + u'/' + job.order.queueFile;
        auto *queue = job.order.queueFile.isEmpty() ? hub->batchQueueOfImport(job.order.importJob) : qobject_cast<BatchQueue *>(hub->queueOfFile(file));
        if (!queue)
            queue = BatchQueue::ofOrder(job.order);
        queue->resume(std::move(job));
    }
    for (BatchQueue *queue : QList(hub->batchQueues()))
        queue->resumed();
}
