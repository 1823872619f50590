#include "batch/queues/BatchControllerAsset.h"

#include "Commands/Commander.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "batch/work/BatchAsset.h"
#include "batch/work/BatchJob.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/AssetDB.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/Sole.h"
#include "core/application/UserPrompt.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "images/output/OutputAsset.h"

static Sole<BatchControllerAsset> s_controller;

BatchControllerAsset *BatchControllerAsset::instance() { return s_controller.get(); }

void BatchControllerAsset::destroy() { s_controller.destroy(); }

BatchControllerAsset::BatchControllerAsset() { setBasePriority(Priority::Previews); }

BatchControllerAsset::~BatchControllerAsset() = default;

/// Looks at the queues a little later, so that a thousand photos that are added one by one have it look only once.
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
    if (m_isEnding)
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

/// Names are numbered in the order of sending, so a photo begins once all before it in its queue have theirs.
bool BatchControllerAsset::isNext(const Staged &photo) const
{
    const auto waits = [&](const Staged &staged) { return staged.queue == photo.queue && !staged.asset->isNamed(); };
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

/// Takes the next photo, from the queue after the one that was served last. False if there is none.
bool BatchControllerAsset::stageNext()
{
    const QList<BatchQueue *> &queues = QueueHub::instance()->batchQueues();
    const qsizetype after = queues.indexOf(m_lastQueue) + 1;
    for (qsizetype i = 0; i < queues.size(); ++i) {
        BatchQueue *queue = queues[(after + i) % queues.size()];
        BatchItem *item = queue->getNextRunable();
        if (!item)
            continue;
        if (m_staged.empty() && m_count == 0)
            m_timer.start();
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

void BatchControllerAsset::assetComplete(const BaseAssetPtr &asset, int status)
{
    const auto found = std::ranges::find_if(m_staged, [&](const Staged &staged) { return BaseAssetPtr(staged.asset) == asset; });
    if (found == m_staged.end())
        return;
    if (found->asset->valid() || status != 0) {
        const auto position = size_t(found - m_staged.begin());
        const bool isAway = status == BError::NoDatabaseConnection;
        if (status != OutputAsset::diskFull && !isAway)
            retire(position, status);
        else if (found->queue->isCancelled())
            retire(position, 0); // the queue was cancelled, so nobody wants the photo any more
        else
            postpone(position, isAway);
        startNext();
        sayIfDone();
    } else if (found->isActive) {
        startAsset(asset); // its turn came while it was still reading ahead
    }
}

void BatchControllerAsset::retire(size_t position, int status)
{
    const Staged staged = m_staged[position];
    m_staged.erase(m_staged.begin() + qptrdiff(position));
    removeAsset(BaseAssetPtr(staged.asset));
    const bool hasFailed = status != 0 || staged.asset->hasFailed();
    ++m_count;
    m_takenNames += staged.asset->takenNames();
    if (hasFailed)
        m_failed += staged.asset->name() + QLatin1String(": ") + staged.asset->problem();
    if (!staged.asset->valid())
        m_chores.run([asset = staged.asset] { asset->end(true); }, {}, true);
    const QString queue = staged.queue->isTempQueue ? staged.queue->originalTempQueueName : staged.queue->name();
    m_lastName = staged.item->jobName.isEmpty() ? queue : staged.item->jobName;
    staged.item->paths = staged.asset->paths();
    staged.queue->removeItem(staged.item);
    m_isInterrupted = staged.queue->totalCount() > 0;
}

/// The disk is full, or the one with the photo's catalog away: the photo waits with all others of its queue until the user has seen to that.
void BatchControllerAsset::postpone(size_t position, bool isAway)
{
    const Staged staged = m_staged[position];
    m_staged.erase(m_staged.begin() + qptrdiff(position));
    removeAsset(BaseAssetPtr(staged.asset));
    const QStringList paths = staged.asset->paths();
    staged.item->paths = staged.item->job ? paths : QStringList(); // without a job the names were given back
    const bool wasPaused = staged.queue->isPaused();
    staged.queue->setPaused(true);
    staged.queue->makeWaitingItem(staged.item);
    m_isInterrupted = true;
    if (wasPaused)
        return;
    const QString folder = isAway ? DbManager::instance()->spec(staged.item->versionId.db).folder : staged.asset->folder();
    const QString text = isAway ? tr("The disk with %1 isn't connected. The batch is paused. Connect the disk, then resume it.")
                                : tr("The disk with %1 is full. The batch is paused. Free some space there, then resume it.");
    onGuiThread(this, [name = staged.queue->name(), text = text.arg(folder)] { UserPrompt::instance().warn(name, text); });
}

void BatchControllerAsset::sayIfDone()
{
    if (!m_staged.empty() || m_count == 0)
        return;
    const int count = std::exchange(m_count, 0);
    const QStringList failed = std::exchange(m_failed, {});
    const int takenNames = std::exchange(m_takenNames, 0);
    const double seconds = double(m_timer.elapsed()) / 1000;
    const QTime time = QTime(0, 0).addMSecs(int(m_timer.elapsed()));
    const QString shown = time.toString(seconds > 3600 ? QStringLiteral("h:mm:ss.zzz") : seconds > 60 ? QStringLiteral("m:ss.zzz") : QStringLiteral("s.zzz"));
    QString message = tr("Batch %1 complete: %n items in %2 seconds.  %3 seconds per image.", nullptr, count)
                          .arg(m_lastName, shown, QString::number(seconds / count, 'g', 3));
    if (takenNames > 0)
        message += QLatin1String("  ") + tr("Names already taken by older files: %1. To replace these, turn on \"Replace existing files\".").arg(takenNames);
    if (!failed.isEmpty())
        message += QStringLiteral(" (%1 Error%2)").arg(failed.size()).arg(failed.size() > 1 ? QStringLiteral("s") : QString());
    if (!m_isInterrupted)
        Commander::the()->showMessage(message, 10, !failed.isEmpty());
    if (failed.isEmpty())
        return;
    UserPrompt::instance().warn(m_lastName, tr("Some files of these photos could not be created:") + QLatin1String("\n\n") + failed.join(u'\n'));
}

// --- After a crash

void BatchControllerAsset::resumeJobs()
{
    std::vector<BatchJob::Unfinished> jobs = BatchJob::unfinished();
    if (jobs.empty())
        return;
    // If a photo crashes the program, it must not do so at every start: so the user can drop interrupted jobs
    if (AssetDB::s_removeImports) { // the user was asked before the catalogs were opened
        for (const BatchJob::Unfinished &job : jobs)
            job.job->noteCancelled(int(job.order.photos.size() - job.ended.size()));
        return;
    }
    QueueHub *hub = QueueHub::instance();
    for (BatchJob::Unfinished &job : jobs) {
        const QString file = globals->userHome + u'/' + job.order.queueFile;
        auto *queue = job.order.queueFile.isEmpty() ? hub->batchQueueOfImport(job.order.importJob) : qobject_cast<BatchQueue *>(hub->queueOfFile(file));
        if (!queue)
            queue = BatchQueue::ofOrder(job.order);
        queue->resume(std::move(job));
    }
    for (BatchQueue *queue : QList(hub->batchQueues()))
        if (!queue->importJob.isNull() && CatalogTables::instance().importJobTable.job(queue->importJob).uid.isNull())
            queue->importEnded(); // the import had ended before the last run did
}
