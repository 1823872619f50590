#include "batch/queues/BatchQueue.h"

#include "batch/outputs/QueueEntries.h"
#include "batch/queues/BatchControllerAsset.h"
#include "batch/queues/BuiltInQueues.h"
#include "batch/queues/QueueHub.h"
#include "batch/work/BatchItem.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/settings/Globals.h"

#include <QDir>

BatchQueue::BatchQueue(const QString &name)
{
    setName(name);
    connect(WorkieHub::instance(), &WorkieHub::doPauseJob, this, [this](int id, bool paused) {
        if (id == workieId)
            setPaused(paused);
    });
    connect(WorkieHub::instance(), &WorkieHub::doCancelJob, this, [this](int id) {
        if (id == workieId)
            cancel();
    });
}

/// What still waits goes on at the next start.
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
    int forcedMip = 2; // written for other programs that read these files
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

BatchQueue *BatchQueue::loadQueue(const QString &file)
{
    auto queue = std::make_unique<BatchQueue>(QFileInfo(file).completeBaseName());
    if (!queue->read(file))
        return nullptr;
    queue->setFilePath(file);
    return queue.release();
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

// --- Photos on their way in

void BatchQueue::order(BatchJob::Order &order, const Answers &answers) const
{
    order.queueFile = isTempQueue ? QString() : QDir(globals->userHome).relativeFilePath(filePath());
    order.queueName = isTempQueue ? originalTempQueueName : name();
    order.importJob = importJob;
    order.jobName = answers.jobName;
    order.relativeDest = dstDirMode == Relative;
    order.dstDir = answers.dstDir;
    order.outputs = OutputFormat::copyOf(outputs);
    std::erase_if(order.outputs, [](const auto &output) { return !output->enabled; });
}

/// Copies are made through each photo's own version. Where only copies are made, that one takes the place of others. A photo may stand
/// in several folders: so versions are compared, not their entries.
static void addOwnVersions(QList<ContainerChildItem> &entries, QHash<HID, MadeOutputs> &made, const OutputFormats &outputs)
{
    const auto isCopy = [](const auto &output) { return output->getType() == OutputFormat::Copy; };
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

/// A photo of an order.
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

void BatchQueue::send(const QList<HID> &hids, const Answers &answers, std::function<void(int)> then)
{
    struct Sent
    {
        BatchJob::Order order;
        QList<ContainerChildItem> entries;
        QHash<HID, MadeOutputs> made;
        QStringList names;
        std::shared_ptr<BatchJob> job;
    };
    const auto sent = std::make_shared<Sent>();
    order(sent->order, answers);
    const auto work = [sent, hids, brought = m_brought] {
        const CatalogTables &tables = CatalogTables::instance();
        sent->entries.clear();
        sent->made.clear();
        sent->names.clear();
        sent->order.photos.clear();
        QSet<DbID> known = brought;
        for (const HID &hid : hids) {
            ContainerChildItem entry;
            entry.hid = hid;
            if (!tables.containerTable.getItemByHid(entry) || !entry.childID.isValid() || entry.type != ContainerChildItem::Version)
                qDebug() << "Could not add hid to batchqueue:" << hid;
            else if (!known.contains(entry.childID)) // two folders may show the same version
                sent->entries += entry;
            known += entry.childID;
        }
        addOwnVersions(sent->entries, sent->made, sent->order.outputs);
        for (const ContainerChildItem &entry : std::as_const(sent->entries)) {
            VersionTableItem version;
            version.id = entry.childID;
            tables.versionTable.getItem(version);
            sent->names += version.name;
            sent->order.photos += {DbManager::instance()->guid(entry.hid.db), entry.childID.id, entry.hid.hid, sent->made.value(entry.hid)};
        }
        if (!sent->entries.isEmpty() && !sent->order.outputs.empty())
            sent->job = BatchJob::store(sent->order); // last, as this work may be started over
    };
    ++m_sending;
    if (importJob.isNull())
        m_isCancelled = false; // while an import brings its photos, these belong to what was cancelled
    m_chores.run(work, [this, sent, then] {
        --m_sending;
        if (m_isCancelled) {
            if (sent->job)
                sent->job->noteCancelled(int(sent->entries.size()));
            sent->entries.clear();
        }
        const auto formats = std::make_shared<const OutputFormats>(std::move(sent->order.outputs));
        for (qsizetype i = 0; i < sent->entries.size() && !formats->empty(); ++i) {
            BatchItem *const item = newItem(sent->order, int(i), formats, sent->job);
            item->hid = sent->entries[i].hid;
            item->versionId = sent->entries[i].childID;
            item->name = sent->names[i];
            queueItem(item);
        }
        if (m_isPaused && sent->job)
            sent->job->notePaused(true);
        report();
        finish();
        if (then)
            then(int(sent->entries.size()));
    }, true);
}

void BatchQueue::resume(BatchJob::Unfinished job)
{
    if (job.order.photos.isEmpty())
        m_importNote = job.job;
    const auto formats = std::make_shared<const OutputFormats>(std::move(job.order.outputs));
    for (int number = 0; number < job.order.photos.size(); ++number) {
        const BatchJob::Photo &photo = job.order.photos[number];
        const DbIndex catalog = DbManager::indexOf(photo.catalog);
        if (!importJob.isNull())
            m_brought += DbID{catalog, photo.version};
        if (job.ended.contains(number) || !catalog)
            continue;
        BatchItem *const item = newItem(job.order, number, formats, job.job);
        item->hid = {catalog, photo.entry};
        item->versionId = {catalog, photo.version};
        item->paths = job.paths.value(number);
        queueItem(item);
    }
    if (job.isPaused)
        setPaused(true);
    report();
}

void BatchQueue::queueItem(BatchItem *item)
{
    if (remaining() == 0) {
        m_completed = 0;
        m_working.start();
        m_resting.start();
        m_rested = 0;
    }
    m_isCancelled = false;
    item->queue = this;
    m_waiting += item;
    BatchControllerAsset::instance()->queueChanged();
}

// --- And out again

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
    if (!m_active.removeOne(item) && !m_waiting.removeOne(item))
        return;
    ++m_completed;
    delete item;
    report();
    finish();
}

void BatchQueue::makeForImport(const QUuid &import, const Answers &answers, std::function<void(BatchQueue *)> then)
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
    m_chores.run([note] { note->job = BatchJob::store(note->order); }, [note, then] {
        BatchQueue *const queue = ofOrder(note->order);
        queue->m_importNote = note->job;
        then(queue);
    }, true);
}

BatchQueue *BatchQueue::ofOrder(const BatchJob::Order &order)
{
    auto *const queue = new BatchQueue(order.queueName);
    queue->isTempQueue = true;
    queue->originalTempQueueName = order.queueName;
    queue->importJob = order.importJob;
    queue->outputs = OutputFormat::copyOf(order.outputs);
    queue->dstDirMode = order.relativeDest ? Relative : Fixed;
    queue->dstDir = order.dstDir;
    queue->lastJobName = order.jobName;
    QueueHub::instance()->add(queue);
    return queue;
}

void BatchQueue::importEnded()
{
    importJob = {};
    if (const std::shared_ptr<BatchJob> note = std::exchange(m_importNote, nullptr))
        note->drop();
    finish();
}

/// A temporary queue goes with its last photo.
void BatchQueue::finish()
{
    if (isTempQueue && remaining() == 0 && m_sending == 0 && importJob.isNull())
        QueueHub::instance()->remove(this);
}

void BatchQueue::setPaused(bool paused)
{
    if (m_isPaused == paused)
        return;
    m_isPaused = paused;
    if (paused)
        m_resting.start();
    else
        m_rested += m_resting.elapsed();
    QSet<BatchJob *> jobs;
    for (const BatchItem *item : m_waiting + m_active)
        jobs += item->job.get();
    for (BatchJob *job : std::as_const(jobs))
        if (job)
            job->notePaused(paused);
    if (paused)
        BatchControllerAsset::instance()->giveBack(this);
    report();
    BatchControllerAsset::instance()->queueChanged();
}

void BatchQueue::cancel()
{
    m_isCancelled = true;
    BatchControllerAsset::instance()->giveBack(this);
    QHash<std::shared_ptr<BatchJob>, int> dropped;
    for (const BatchItem *item : std::as_const(m_waiting))
        ++dropped[item->job];
    for (const auto &[job, count] : dropped.asKeyValueRange())
        if (job)
            job->noteCancelled(count);
    for (BatchItem *item : QList(m_waiting))
        removeItem(item);
    report();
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
