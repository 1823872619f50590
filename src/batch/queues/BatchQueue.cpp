#include "batch/queues/BatchQueue.h"

#include "Asset/import/PhotoRows.h"
#include "Commands/Commander.h"
#include "batch/outputs/QueueEntries.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueHub.h"
#include "batch/work/BatchItem.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/values/ShownTexts.h"

#include <QDir>
#include <QScopedValueRollback>
#include <QStorageInfo>

BatchQueue::BatchQueue(const QString &name)
{
    setName(name);
    m_nextLook.setSingleShot(true);
    m_nextLook.setInterval(timeToNotice);
    connect(&m_nextLook, &QTimer::timeout, this, &BatchQueue::lookWhetherBack);
    connect(WorkieHub::instance(), &WorkieHub::doPauseJob, this, [this](int id, bool paused) {
        if (id == workieId)
            setPaused(paused);
    });
    connect(WorkieHub::instance(), &WorkieHub::doCancelJob, this, [this](int id) {
        if (id == workieId)
            cancel();
    });
}

/// Photos that still wait are continued at the next start.
BatchQueue::~BatchQueue()
{
    qDeleteAll(m_waiting);
    qDeleteAll(m_active);
}

// --- Its file

static void store(BatchQueue &queue, QueueEntries &entries)
{
    int mode = queue.dstDirMode;
    entries.choice("dstdirmode", mode, {"relative", "fixed", "ask", "askonce"});
    queue.dstDirMode = BatchQueue::DstDirMode(mode);
    entries.text("dstdir", queue.dstDir);
    int forcedMip = 2; // only for other programs that read these files
    entries.number("forcemip", forcedMip, 0, 4);
}

bool BatchQueue::read(const QString &path)
{
    BSettings file;
    file.setFilename(path);
    if (file.entryList(QStringLiteral("batch")).isEmpty()) {
        refuse(path, tr("The batch %1 can't be used: it isn't a batch file."));
        return false;
    }
    OutputFormats found;
    if (file.readNumEntry(QStringLiteral("batch/version"), s_version) > s_version || !OutputFormat::readAll(file, found)) {
        refuse(path, tr("The batch %1 can't be used: it was written by a newer version of the program."));
        return false;
    }
    {
        QueueEntries entries(file, QStringLiteral("batch"), QueueEntries::Read);
        readHead(file);
        store(*this, entries);
        storeMore(entries);
    }
    outputs = std::move(found);
    return true;
}

bool BatchQueue::saveQueue()
{
    QDir().mkpath(QFileInfo(filePath()).path());
    BSettings file;
    file.setFilename(filePath());
    {
        QueueEntries entries(file, QStringLiteral("batch"), QueueEntries::Write);
        writeHead(file);
        store(*this, entries);
        storeMore(entries);
    }
    OutputFormat::writeAll(file, outputs);
    const bool isWritten = file.sync();
    if (isWritten)
        emit QueueHub::instance()->changed(this);
    return isWritten;
}

void BatchQueue::loadAllQueues()
{
    QueueHub *hub = QueueHub::instance();
    const QScopedValueRollback loading(hub->isLoading, true);
    for (const FileExportBatch::Kind kind : {FileExportBatch::Export, FileExportBatch::MakeCopy, FileExportBatch::WebGallery})
        hub->add(new FileExportBatch(kind));
    hub->add(new FileDownloadBatch);
    const QDir folder(globals->userHome + QLatin1String("/batches"));
    for (const QFileInfo &file : folder.entryInfoList({QStringLiteral("*.batch")}, QDir::Files, QDir::Name))
        if (BatchQueue *queue = loadQueue(file.filePath()))
            hub->add(queue);
}

// --- Questions

bool BatchQueue::needsJobName() const
{
    const auto usesJob = [](const QString &text) {
        return text.contains(QLatin1String("jobseq"), Qt::CaseInsensitive) || text.contains(QLatin1String("jobname"), Qt::CaseInsensitive);
    };
    return usesJob(dstDir) || std::ranges::any_of(outputs, [&](const auto &output) {
        return output->enabled && (usesJob(output->rename) || usesJob(output->subdir));
    });
}

bool BatchQueue::asksForJob() const
{
    return std::ranges::any_of(outputs, [](const auto &output) { return output->enabled && output->askForJob; });
}

// --- Adding photos

void BatchQueue::order(BatchJob::Order &order, const Answers &answers) const
{
    order.queueFile = isTempQueue ? QString() : QDir(globals->userHome).relativeFilePath(filePath());
    order.queueName = isTempQueue ? originalTempQueueName : name();
    order.jobName = answers.jobName;
    order.relativeDest = dstDirMode == Relative;
    order.dstDir = answers.dstDir;
    order.outputs = OutputFormat::copyOf(outputs);
    std::erase_if(order.outputs, [](const auto &output) { return !output->enabled; });
}

static bool isCopy(const std::unique_ptr<OutputFormat> &output) { return output->getType() == OutputFormat::Copy; }

/// Adds the photos' own versions, as copies are made through these. If there are only copies, they replace the other
/// versions. Compares versions instead of entries, as a photo may be in several folders.
static void addOwnVersions(QList<ContainerChildItem> &entries, QHash<HID, MadeOutputs> &made, const OutputFormats &outputs)
{
    if (std::ranges::none_of(outputs, isCopy))
        return;
    const bool onlyCopies = std::ranges::all_of(outputs, isCopy);
    QSet<DbID> sent;
    for (const ContainerChildItem &entry : std::as_const(entries))
        sent += entry.childID;
    QList<ContainerChildItem> all;
    for (const ContainerChildItem &entry : std::as_const(entries)) {
        ContainerChildItem own;
        own.hid = CatalogTables::instance().masterTable.getItem(entry.master).masterVersionHID;
        const bool isAnother = own.hid.isValid() && CatalogTables::instance().containerTable.getItemByHid(own) && own.childID.isValid()
            && own.childID != entry.childID;
        if (isAnother && !sent.contains(own.childID)) {
            sent += own.childID;
            made[own.hid] = MadeOutputs::OnlyCopies;
            all += own;
        }
        if (isAnother)
            made[entry.hid] = MadeOutputs::NoCopies;
        if (!isAnother || !onlyCopies)
            all += entry;
    }
    entries = all;
}

/// Creates the item of a photo in an order.
static BatchItem *newItem(const BatchJob::Order &order, int number, const std::shared_ptr<const OutputFormats> &outputs, const std::shared_ptr<BatchJob> &job)
{
    auto *const item = new BatchItem;
    item->made = order.photos[number].made;
    item->outputs = outputs;
    item->destDir = order.dstDir;
    item->relativeDest = order.relativeDest;
    item->jobName = order.jobName;
    item->job = job;
    item->number = number;
    return item;
}

/// Returns the topmost folder of the path that is on the same disk: its mount point, or a link that leads there. While
/// this is missing, photos wait for their disk. They don't wait long for a folder that was renamed or deleted.
static QString topOnDisk(QString folder)
{
    const auto diskOf = [](const QString &path) { return QStorageInfo(path).rootPath(); };
    const QString disk = diskOf(folder);
    for (QString above = QFileInfo(folder).path(); above != folder && diskOf(above) == disk; above = QFileInfo(folder).path())
        folder = above;
    return folder;
}

struct BatchQueue::Sent
{
    int cancels = 0; ///< m_cancels when send() was called
    BatchJob::Order order;
    QList<ContainerChildItem> entries;
    QHash<HID, MadeOutputs> made;
    QStringList names;
    QStringList catalogs; ///< those that would lose photos if these were moved
    QSet<QString> folders; ///< of the photos' files
    std::shared_ptr<BatchJob> job;
};

void BatchQueue::send(const QList<HID> &hids, const Answers &answers, std::function<void(int)> then, const QUuid &import)
{
    const auto sent = std::make_shared<Sent>();
    sent->cancels = m_cancels;
    order(sent->order, answers);
    sent->order.importJob = import;
    const auto read = [sent, hids, brought = m_imports.value(import).brought] {
        const CatalogTables &tables = CatalogTables::instance();
        sent->entries.clear(); // as this function may be called again
        sent->made.clear();
        sent->names.clear();
        sent->catalogs.clear();
        sent->folders.clear();
        sent->order.photos.clear();
        // Returned at the end, so that nothing is sent if the catalog's disk is removed meanwhile
        QList<ContainerChildItem> entries;
        QSet<DbID> known = brought;
        for (const HID &hid : hids) {
            ContainerChildItem entry;
            entry.hid = hid;
            if (!tables.containerTable.getItemByHid(entry) || !entry.childID.isValid() || entry.type != ContainerChildItem::Version)
                qDebug() << "Could not add hid to batchqueue:" << hid;
            else if (!known.contains(entry.childID)) // two folders may show the same version
                entries += entry;
            known += entry.childID;
        }
        addOwnVersions(entries, sent->made, sent->order.outputs);
        const bool areMoved = std::ranges::any_of(sent->order.outputs, [](const auto &output) { return output->movesPhoto(); });
        for (const ContainerChildItem &entry : std::as_const(entries)) {
            VersionTableItem version;
            version.id = entry.childID;
            tables.versionTable.getItem(version);
            sent->names += version.name;
            sent->order.photos += {DbManager::instance()->guid(entry.hid.db), entry.childID.id, entry.hid.hid, sent->made.value(entry.hid)};
            const QString photo = tables.masterFileTable.getItem(entry.master).filePath();
            sent->folders += QFileInfo(photo).path();
            if (areMoved)
                for (const DbIndex catalog : PhotoRows::catalogsWith(photo))
                    if (const QString name = DbManager::instance()->spec(catalog).name; !sent->catalogs.contains(name))
                        sent->catalogs += name;
        }
        sent->entries = entries;
    };
    const auto write = [sent] {
        if (sent->entries.isEmpty() || sent->order.outputs.empty())
            return;
        sent->job = BatchJob::store(sent->order);
        for (const QString &folder : std::as_const(sent->folders))
            sent->job->noteFolder(topOnDisk(folder)); // now, as the disk may be removed before it is a photo's turn
    };
    ++m_sending;
    if (!m_imports.value(import).isRefused)
        m_isCancelled = false;
    m_chores.run(read, [=, this] {
        if (!mayMove(*sent, import))
            sent->entries.clear();
        m_chores.run(write, [=, this] {
            --m_sending;
            queueSent(*sent, import);
            if (then)
                then(int(sent->entries.size()));
        }, true);
    }, true);
}

/// True if the photos may be moved. Asks the user if they are in a catalog, which would miss them.
bool BatchQueue::mayMove(const Sent &sent, const QUuid &import)
{
    if (sent.catalogs.isEmpty() || sent.cancels < m_cancels || m_imports.value(import).mayMove || m_imports.value(import).isRefused)
        return true;
    const bool isWanted = UserPrompt::instance().ask(
        name(), tr("This batch moves photos that are in a catalog: %1. The catalog will no longer find them. Do you want to move them?")
                    .arg(sent.catalogs.join(QLatin1String(", "))));
    if (const auto known = m_imports.find(import); known != m_imports.end())
        (isWanted ? known->mayMove : known->isRefused) = true;
    return isWanted;
}

void BatchQueue::queueSent(Sent &sent, const QUuid &import)
{
    if (sent.cancels < m_cancels || m_imports.value(import).isRefused) {
        if (sent.job)
            sent.job->drop();
        sent.entries.clear();
    }
    const auto formats = std::make_shared<const OutputFormats>(std::move(sent.order.outputs));
    for (qsizetype i = 0; i < sent.entries.size() && sent.job; ++i) {
        BatchItem *const item = newItem(sent.order, int(i), formats, sent.job);
        item->hid = sent.entries[i].hid;
        item->versionId = sent.entries[i].childID;
        item->name = sent.names[i];
        queueItem(item);
    }
    if (sent.job && !sent.entries.isEmpty()) {
        m_jobs += sent.job;
        if (m_isUsersPause)
            sent.job->notePaused(true);
    }
    report();
    finish();
}

void BatchQueue::resume(BatchJob::Unfinished job)
{
    const QUuid import = job.order.importJob;
    const auto formats = std::make_shared<const OutputFormats>(std::move(job.order.outputs));
    bool isWhole = true;
    for (int number = 0; number < job.order.photos.size(); ++number) {
        const BatchJob::Photo &photo = job.order.photos[number];
        const DbIndex catalog = DbManager::indexOf(photo.catalog);
        if (!import.isNull())
            m_imports[import].brought += DbID{catalog, photo.version};
        if (job.ended.contains(number))
            continue;
        isWhole = isWhole && catalog;
        if (!catalog)
            continue;
        BatchItem *const item = newItem(job.order, number, formats, job.job);
        item->hid = {catalog, photo.entry};
        item->versionId = {catalog, photo.version};
        item->paths = job.paths.value(number);
        queueItem(item);
    }
    if (isWhole) {
        m_jobs += job.job;
        m_outcome.before += int(job.ended.size());
        m_outcome.failed += job.failed;
        m_outcome.kept += job.kept;
    }
    if (job.isPaused)
        setPaused(true);
    report();
}

void BatchQueue::resumed()
{
    for (const QUuid &import : m_imports.keys())
        if (CatalogTables::instance().importJobTable.job(import).uid.isNull())
            m_imports.remove(import); // it had ended before the program did
    finish();
}

void BatchQueue::queueItem(BatchItem *item)
{
    if (!m_working.isValid()) {
        m_completed = 0;
        m_working.start();
        m_resting.start();
        m_rested = 0;
    }
    m_isCancelled = false;
    item->queue = this;
    item->cancels = m_cancels;
    m_waiting += item;
    BatchControllerAsset::instance()->queueChanged();
}

// --- Processing photos

void BatchQueue::makeActiveItem(BatchItem *item)
{
    if (!m_waiting.removeOne(item))
        return;
    item->state = BatchItem::Active;
    m_active += item;
    report();
}

void BatchQueue::makeWaitingItem(BatchItem *item)
{
    if (!m_active.removeOne(item))
        return;
    item->state = BatchItem::Waiting;
    m_waiting.prepend(item);
}

void BatchQueue::removeItem(BatchItem *item)
{
    const bool hasEnded = m_active.removeOne(item);
    if (!hasEnded && !m_waiting.removeOne(item))
        return;
    ++m_completed;
    if (hasEnded) {
        const QString ownName = isTempQueue ? originalTempQueueName : name(), name = item->jobName.isEmpty() ? ownName : item->jobName;
        m_outcome.name = m_outcome.name.isEmpty() || m_outcome.name == name ? name : ownName;
        ++m_outcome.complete;
        if (!item->hasFailed) {
            m_outcome.takenNames += item->nameTaken == NameTaken::ForGood;
            m_outcome.replaceable += item->nameTaken == NameTaken::UntilReplaced;
        }
        m_outcome.alreadyCopied += item->wasAlreadyCopied;
        if (!item->relativeDest && !item->hasFailed)
            m_outcome.folders += item->destDir;
        if (!item->problem.isEmpty())
            (item->hasFailed ? m_outcome.failed : m_outcome.kept) += item->problem;
    }
    delete item;
    report();
    finish();
}

void BatchQueue::makeForImport(const QUuid &import, const QString &source, const Answers &answers, std::function<void(BatchQueue *)> then)
{
    struct Note
    {
        BatchJob::Order order;
        std::shared_ptr<BatchJob> job;
    };
    const auto note = std::make_shared<Note>();
    order(note->order, answers);
    note->order.queueFile.clear();
    note->order.importJob = import;
    ++m_sending;
    const auto store = [note, source] {
        note->job = BatchJob::store(note->order);
        note->job->noteFolder(topOnDisk(source));
    };
    m_chores.run(store, [this, note, then] {
        --m_sending;
        BatchQueue *const queue = ofOrder(note->order);
        queue->m_jobs += note->job;
        then(queue);
        finish();
    }, true);
}

BatchQueue *BatchQueue::ofOrder(const BatchJob::Order &order)
{
    auto *const queue = new BatchQueue(order.queueName);
    queue->isTempQueue = true;
    queue->originalTempQueueName = order.queueName;
    if (!order.importJob.isNull())
        queue->awaitImport(order.importJob);
    queue->outputs = OutputFormat::copyOf(order.outputs);
    queue->dstDirMode = order.relativeDest ? Relative : Fixed;
    queue->dstDir = order.dstDir;
    queue->lastJobName = order.jobName;
    QueueHub::instance()->add(queue);
    return queue;
}

void BatchQueue::importEnded(const QUuid &import)
{
    m_imports.remove(import);
    finish();
}

/// Reports the result if all photos are complete, including those that imports still send. Deletes a temporary queue.
void BatchQueue::finish()
{
    if (isInUse())
        return;
    if (m_working.isValid() || !m_jobs.isEmpty())
        sayOutcome();
    for (const std::shared_ptr<BatchJob> &job : std::exchange(m_jobs, {}))
        job->drop();
    m_working.invalidate();
    m_lastReason.clear();
    if (isTempQueue)
        QueueHub::instance()->remove(this);
}

void BatchQueue::sayOutcome()
{
    const Outcome outcome = std::exchange(m_outcome, {});
    const QString name = !outcome.name.isEmpty() ? outcome.name : isTempQueue ? originalTempQueueName : this->name();
    const int count = outcome.before + outcome.complete;
    QStringList more;
    if (outcome.takenNames > 0)
        more += tr("Photos saved under another name, because an older file already has theirs: %1.").arg(outcome.takenNames);
    if (outcome.replaceable > 0)
        more += tr("Photos saved under another name, because an older file already has theirs: %1. To replace those files, turn on \"Replace existing files\".").arg(outcome.replaceable);
    if (outcome.alreadyCopied > 0)
        more += tr("Already there, and not copied again: %1.").arg(outcome.alreadyCopied);
    if (outcome.folders.size() == 1)
        more += tr("Folder: %1").arg(BatchJob::fixedPart(*outcome.folders.cbegin()));
    if (!outcome.failed.isEmpty() || !outcome.kept.isEmpty()) { // all in one dialog, as a message would cover it
        QString text = outcome.failed.isEmpty()
            ? tr("Batch %1 complete: %n items.", nullptr, count).arg(name)
            : tr("Complete: %1 of %2. Some files of these photos could not be created:").arg(count - outcome.failed.size()).arg(count);
        for (const QStringList &lines : {outcome.failed, outcome.kept, more})
            if (!lines.isEmpty())
                text += QLatin1String("\n\n") + lines.join(u'\n');
        onGuiThread(QueueHub::instance(), [name, text] { UserPrompt::instance().warn(name, text); });
        return;
    }
    QString message;
    if (m_isCancelled) {
        message = tr("Batch %1 cancelled. Complete: %2.").arg(name).arg(count);
    } else if (outcome.complete == 0) {
        return;
    } else if (outcome.before > 0) {
        message = tr("Batch %1 complete: %n items.", nullptr, count).arg(name);
    } else {
        const qint64 elapsed = m_working.elapsed() - m_rested;
        const double seconds = double(elapsed) / 1000;
        const QString format = seconds > 3600 ? tr("h:mm:ss 'hours'") : seconds > 60 ? tr("m:ss 'minutes'") : tr("s.zzz 'seconds'");
        const QString time = QTime(0, 0).addMSecs(int(elapsed)).toString(format);
        message = tr("Batch %1 complete: %n items in %2.  %3 seconds per image.", nullptr, count)
                      .arg(name, time, shownNumber(seconds / count, 'g', 3));
    }
    more.prepend(message);
    Commander::the()->showMessage(more.join(QLatin1String("  ")), 10, false);
}

/// All unfinished jobs.
QSet<BatchJob *> BatchQueue::jobs() const
{
    QSet<BatchJob *> jobs;
    for (const std::shared_ptr<BatchJob> &job : m_jobs)
        jobs += job.get();
    for (const BatchItem *item : m_waiting + m_active)
        if (item->job)
            jobs += item->job.get();
    return jobs;
}

void BatchQueue::setPaused(bool paused)
{
    m_lastReason.clear(); // so that the user is told again if the problem still exists
    if (m_isPaused != paused || m_isUsersPause != paused)
        changePause(paused, paused);
}

void BatchQueue::pauseUntil(std::function<bool()> isBack, const QString &reason)
{
    if (m_isPaused)
        return;
    changePause(true, false);
    m_isBack = std::move(isBack);
    m_reason = reason;
    if (m_isBack)
        m_nextLook.start(); // tells the user only if it is still missing then, as a folder may just be renamed
    else
        tellReason();
}

void BatchQueue::tellReason()
{
    const QString reason = std::exchange(m_reason, {});
    if (reason.isEmpty())
        return;
    const bool isNews = std::exchange(m_lastReason, reason) != reason; // a disk with a loose cable may fail repeatedly
    onGuiThread(QueueHub::instance(), [isNews, name = name(), reason] {
        isNews ? UserPrompt::instance().warn(name, reason) : UserPrompt::instance().showStatus(reason);
    });
}

void BatchQueue::lookWhetherBack()
{
    const auto isBack = std::make_shared<bool>(false);
    m_chores.run([isBack, look = m_isBack] { *isBack = look(); }, [this, isBack] {
        if (!m_isBack) // the user has resumed the queue already
            return;
        if (*isBack) {
            UserPrompt::instance().takeBack(m_lastReason);
            changePause(false, false);
        } else {
            tellReason();
            m_nextLook.start();
        }
    }, true);
}

void BatchQueue::changePause(bool paused, bool isUsers)
{
    m_isBack = {};
    m_nextLook.stop();
    if (paused && !m_isPaused)
        m_resting.start();
    else if (!paused)
        m_rested += m_resting.elapsed();
    m_isPaused = paused;
    m_isUsersPause = isUsers;
    for (const QUuid &import : m_imports.keys())
        if (isTempQueue) // other imports continue, as the user also wants their photos in the catalog
            ImportManager::instance()->setResting(import, isUsers);
    for (BatchJob *const job : jobs())
        job->notePaused(isUsers);
    if (paused)
        BatchControllerAsset::instance()->giveBack(this);
    report();
    BatchControllerAsset::instance()->queueChanged();
}

bool BatchQueue::isGivenUp(const BatchItem &item) const { return item.cancels < m_cancels; }

void BatchQueue::cancel()
{
    m_isCancelled = true;
    ++m_cancels;
    for (const QUuid &import : m_imports.keys()) {
        m_imports[import].isRefused = true;
        if (isTempQueue && !ImportManager::instance()->cancelJob(import))
            m_imports.remove(import);
    }
    BatchControllerAsset::instance()->giveBack(this);
    for (BatchJob *const job : jobs())
        job->noteCancelled();
    QStringList names;
    for (const BatchItem *item : std::as_const(m_waiting))
        names += item->paths;
    if (!names.isEmpty()) {
        ++m_sending; // so that the queue isn't done before
        m_chores.run([names] { Delivery::releaseNames(names); }, [this] {
            --m_sending;
            finish();
        }, true);
    }
    setPaused(false);
    for (BatchItem *item : QList(m_waiting))
        removeItem(item);
    report();
    finish();
}

void BatchQueue::report()
{
    WorkieHub::jobChanged(this);
    emit QueueHub::instance()->changed(this);
}

QString BatchQueue::description() const
{
    const int atWork = remaining();
    if (atWork == 0 || m_isPaused || m_completed == 0 || !m_working.isValid())
        return m_isPaused && atWork > 0 ? tr("Paused") : QString();
    const qint64 seconds = (m_working.elapsed() - m_rested) / m_completed * atWork / 1000;
    return seconds < 90 ? tr("%1 s left").arg(seconds + 1) : tr("%1 min left").arg((seconds + 30) / 60);
}
