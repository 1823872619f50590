#include "catalog/jobs/ImportManager.h"

#include "catalog/LaterRooms.h"
#include "catalog/connections/CatalogRegister.h"
#include "catalog/jobs/Workie.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/Sole.h"
#include "core/application/UserPrompt.h"
#include "core/values/BError.h"
#include "tasks/assets/Asset.h"
#include "tasks/scheduler/Priorities.h"

static constexpr int topPriority = 1000;
static constexpr int tmpJobsAtOnce = 2;

static constinit Sole<ImportManager> s_importManager;

ImportManager *ImportManager::instance()
{
    return s_importManager.get();
}

void ImportManager::destroy()
{
    ImportJobTable::s_jobAdded = nullptr;
    s_importManager.destroy();
}

void ImportManager::init()
{
    setBasePriority(Priority::Writing);
    ImportJobTable::s_jobAdded = [this] { jobAdded(); };
    connect(this, &ImportManager::fireJob, this, &ImportManager::doJobAdded, Qt::QueuedConnection);
    for (const auto signal : {&CatalogRegister::databaseMounted, &CatalogRegister::databaseBack})
        connect(CatalogRegister::instance(), signal, this, [this] {
            m_running.removeIf([](QMap<QUuid, Running>::iterator job) { return job->lostCatalog; });
            jobAdded();
        });
    connect(WorkieHub::instance(), &WorkieHub::doCancelJob, this, [this](int id) {
        for (auto job = m_running.cbegin(); job != m_running.cend(); ++job) {
            const auto *const shown = dynamic_cast<const Workie *>(job->import.get());
            if (shown && shown->workieId == id) {
                cancelJob(job.key());
                return;
            }
        }
    });
    emit fireJob();
}

void ImportManager::jobAdded()
{
    emit fireJob();
}

void ImportManager::doJobAdded()
{
    const auto jobs = std::make_shared<QList<ImportJobTable::ImportJob>>();
    m_chores.run([jobs] { *jobs = CatalogTables::instance().importJobTable.jobs(-1); }, [this, jobs, removed = m_removed] {
        if (removed == m_removed) // otherwise the list may contain a removed job, and a new list follows
            startJobs(*jobs);
    });
}

void ImportManager::jobRemoved()
{
    ++m_removed;
    emit fireJob();
}

void ImportManager::startJobs(const QList<ImportJobTable::ImportJob> &jobs)
{
    for (const ImportJobTable::ImportJob &job : jobs) {
        const auto tmpRunning = std::count_if(m_running.cbegin(), m_running.cend(), [](const Running &running) { return running.tmp; });
        if (!LaterRooms::instance() || m_running.contains(job.uid) || m_cancelled.contains(job.uid) || m_resting.contains(job.uid)
            || (job.tmp && tmpRunning >= tmpJobsAtOnce))
            continue;
        const BaseAssetPtr import = LaterRooms::instance()->makeImport(job.uid);
        m_running.insert(job.uid, {import, job.tmp});
        requestAsset(import, job.uid == m_topJob ? topPriority : 0);
    }
}

void ImportManager::setTopJob(const QUuid &job)
{
    if (const BaseAssetPtr last = m_running.value(m_topJob).import)
        setPriority(last, 0);
    m_topJob = job;
    if (const BaseAssetPtr top = m_running.value(job).import)
        setPriority(top, topPriority);
}

void ImportManager::setResting(const QUuid &job, bool rests)
{
    if (rests)
        m_resting.insert(job);
    else if (m_resting.remove(job))
        jobAdded();
}

static void removeRows(const QUuid &job)
{
    CatalogTables::instance().importMasterTable.removeMasters(job);
    CatalogTables::instance().importJobTable.removeJob({job, 0, {}, false, {}});
}

bool ImportManager::cancelJob(const QUuid &job)
{
    const BaseAssetPtr import = m_running.value(job).import;
    if (import) {
        m_cancelled.insert(job);
        LaterRooms::instance()->cancelImport(import);
    } else if (!m_running.contains(job)) { // it hasn't started yet, at least not since the program started
        m_cancelled.insert(job);
        m_chores.run([job] { removeRows(job); }, [this, job] {
            m_cancelled.remove(job);
            jobRemoved();
        });
    }
    return bool(import);
}

bool ImportManager::isImporting() const
{
    return std::ranges::any_of(m_running, [](const Running &running) { return running.import && !running.tmp; });
}

void ImportManager::assetComplete(const BaseAssetPtr &import, int status)
{
    const auto found = std::find_if(m_running.begin(), m_running.end(), [&](const Running &running) { return running.import == import; });
    if (found == m_running.end())
        return;
    const QUuid uid = found.key();
    const bool failed = status != 0 && !m_cancelled.remove(uid);
    // Keep the entry until the job's rows are deleted, or the job would start again.
    found->import = nullptr;
    found->tmp = false;
    removeAsset(import);
    found->lostCatalog = status == BError::NoDatabaseConnection;
    if (found->lostCatalog)
        return;

    struct End
    {
        QString catalog;
        QPair<int, int> progress;
    };
    const auto end = std::make_shared<End>();
    const auto clearUp = [uid, end] {
        CatalogTables &tables = CatalogTables::instance();
        const ImportJobTable::ImportJob job = tables.importJobTable.job(uid);
        *end = {CatalogRegister::instance()->spec(job.db).name, tables.importMasterTable.getProgress(uid)};
        removeRows(uid);
    };
    m_chores.run(clearUp, [this, uid, end, failed] {
        m_running.remove(uid);
        jobRemoved();
        // If no file was listed, the import itself has told the user why it couldn't begin.
        if (failed && end->progress.first < end->progress.second)
            UserPrompt::instance().warn(tr("Import"), tr("An import into the catalog %1 has failed: %2 of %3 files are missing.")
                                                            .arg(end->catalog)
                                                            .arg(end->progress.second - end->progress.first)
                                                            .arg(end->progress.second));
    });
}
