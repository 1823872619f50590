#include "ui/queues/FolderSending.h"

#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/import/AfterImport.h"
#include "Asset/naming/Rename.h"
#include "Asset/query/NContainerAsset.h"
#include "batch/queues/BatchQueue.h"
#include "batch/queues/QueueHub.h"
#include "catalog/jobs/ImportManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/UserPrompt.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "print/PrintQueue.h"
#include "ui/dialogs/FirstImported.h"
#include "ui/queues/QueueKind.h"

#include <QCoreApplication>
#include <QDir>
#include <QRegularExpression>

QString askForSource(bool isCard)
{
    const QString key = QStringLiteral("/Browser/lastselectedpath"), last = globals->settings.value(key).toString();
    QString start = isCard ? photosOfCard(last) : QString();
    if (start.isEmpty())
        start = QFileInfo(last).isDir() ? last : QString(globals->catalogFolder);
    const QString folder = UserPrompt::instance().chooseFolder(QCoreApplication::translate("QueuePopupMenu", "Select a source folder"), start);
    if (isOnCard(folder + u'/') && !photosOfCard({}).isEmpty())
        globals->settings.remove(key); // otherwise, this card would be preferred to the next one
    else if (!folder.isEmpty())
        globals->settings.setValue(key, folder);
    return folder;
}

namespace {

/// Runs work on catalogs for the queues. Deleted with the QueueHub.
struct FolderChores : QObject, CatalogChores
{
    using QObject::QObject;
};

}

/// Imports the photos of a folder into the cache catalog, so that no other catalog needs them. An import for a batch
/// queue continues after a restart, as the batch does.
static void startImport(const QUuid &job, const QString &folder, ImportSettings settings)
{
    settings.moveCopy = ImportSettings::AddInPlace;
    settings.importPath = QDir(folder).absolutePath();
    const bool isTemporary = settings.queueType == ImportSettings::PrintQueue;
    const auto isStarted = std::make_shared<bool>(false);
    const auto work = [=]() mutable {
        const AssetPtr<ContainerAsset> container = CatalogFolders::ofDisk(settings.importPath);
        if (!container)
            return;
        const QUuid cache = DbManager::instance()->guid(DbManager::s_tmpDb);
        settings.libraryID = container->item().id.id;
        settings.libraryUuid = cache.toString();
        if (!isTemporary)
            settings.disk = QString::fromUtf8(diskId(settings.importPath));
        CatalogTables::instance().importJobTable.createJob({job, 0, cache, isTemporary, settings.toString(), !isTemporary}, job);
        *isStarted = true;
    };
    static QPointer<FolderChores> s_chores;
    if (!s_chores)
        s_chores = new FolderChores(QueueHub::instance());
    s_chores->run(work, [job, folder, isStarted] {
        if (*isStarted) {
            ImportManager::instance()->setTopJob(job);
        } else {
            // Tells the batch that the import delivers no photos
            AfterImport::instance()->queueVersions(job, ImportSettings::BatchQueue, {}, {});
            UserPrompt::instance().warn(QObject::tr("The batch was not started"), QObject::tr("The photos in %1 can't be read.").arg(folder));
        }
    }, true);
}

static bool isThere(const QString &folder)
{
    if (QFileInfo(folder).isDir())
        return true;
    UserPrompt::instance().warn(QObject::tr("The batch was not started"), QObject::tr("The folder %1 doesn't exist.").arg(folder));
    return false;
}

/// Shows photos in their catalog if the queue imports its copies into one.
static void showImported(const BatchQueue &queue, const QString &source, const QString &target)
{
    for (const auto &output : queue.outputs) {
        const auto *const copy = dynamic_cast<const CopyOutputFormat *>(output.get());
        if (!copy || !copy->enabled || !copy->importAfterCopy)
            continue;
        ImportSettings import = copy->importSettings;
        import.moveCopy = ImportSettings::AddInPlace;
        import.importPath = queue.dstDirMode == BatchQueue::Relative ? source : BatchJob::fixedPart(target);
        new FirstImported(import, QueueHub::instance(), true);
        return;
    }
}

/// Returns the folders that a template for destinations leads to, as wildcard patterns. They end with the first name
/// that depends on the photo.
static QStringList resultFolders(QString destination, const QString &jobName)
{
    static const QRegularExpression afterFirst(QStringLiteral("([*[][^/]*)/.*"));
    destination.replace(QLatin1String("[jobname]"), jobName, Qt::CaseInsensitive);
    const auto literal = [](QString text) { return text.replace(u'[', QLatin1String("[[]")); };
    QString dated;
    qsizetype end = 0;
    for (const QRegularExpressionMatch &found : Rename::tokenOfPath().globalMatch(destination)) {
        dated += literal(destination.sliced(end, found.capturedStart() - end)) + Rename::wildcard(found.captured(1));
        end = found.capturedEnd();
    }
    dated += literal(destination.sliced(end));
    QStringList folders{dated, literal(destination)}; // photos without a date are in "[year]"
    for (QString &folder : folders)
        folder = QDir::cleanPath(folder.replace(afterFirst, QStringLiteral("\\1")));
    folders.removeDuplicates();
    return folders;
}

void sendFolderToBatchQueue(const QString &path, BatchQueue *queue, bool recurse)
{
    BatchQueue::Answers answers;
    if (!isThere(path) || !queue->prompt(answers))
        return;
    showImported(*queue, path, answers.dstDir);
    // Uses a copy, because the queue may be changed or deleted before the import has delivered all photos
    const QUuid job = QUuid::createUuid();
    queue->makeForImport(job, path, answers, [=](const BatchQueue *copy) {
        ImportSettings settings;
        settings.recurse = recurse;
        settings.queueType = ImportSettings::BatchQueue;
        settings.queueName = copy->name();
        // The import ignores what the queue has written there before
        for (const auto &output : copy->outputs) {
            const QString below = copy->dstDir + u'/' + output->subdir;
            const QStringList folders = resultFolders(copy->dstDirMode == BatchQueue::Relative ? QLatin1String("./") + below : below, copy->lastJobName);
            const bool areMoved = output->enabled && output->movesPhoto() && folders != QStringList(QStringLiteral("."));
            (areMoved ? settings.movedFolders : settings.resultFolders) += folders;
            if (output->enabled && output->getType() != OutputFormat::Copy)
                settings.resultFolders += QStringLiteral("."); // and results of other batches beside the photos
        }
        startImport(job, path, settings);
    });
}

void sendFolderToPrintQueue(const QString &path, PrintQueue *queue, bool recurse)
{
    if (!isThere(path) || !queue->showPrintDialog(true))
        return;
    const QUuid job = QUuid::createUuid();
    queue->awaitImport(job);
    ImportSettings settings;
    settings.recurse = recurse;
    settings.queueType = ImportSettings::PrintQueue;
    settings.queueName = queue->name();
    startImport(job, path, settings);
}

// --- Folders of catalogs

namespace {

/// Waits until the list of a folder has been read, and sends its photos. Deleted then, or with the queue.
class ContainerSending : public QObject, public AssetRequestor
{
public:
    ContainerSending(const DbID &container, bool recurse, const QueueKind &kind, Queue *queue)
        : QObject(queue), m_kind(kind), m_queue(queue), m_shown(new NContainerAsset)
    {
        setBasePriority(Priority::UserWaits);
        m_shown->initialize({}, {container}, recurse);
        addAsset(m_shown, 0); // after initialize(), because a running import has the asset read at once
        m_shown->reinitialized();
    }
    void assetComplete(const BaseAssetPtr &, int status) override
    {
        if (status == 0 && !m_shown->valid()) // it is being read again
            return;
        QList<HID> entries;
        QSet<DbID> sent;
        for (const NContainerAsset::Entry &entry : *m_shown->entries())
            if (entry.isVersion && !sent.contains(entry.child)) {
                sent += entry.child;
                entries += entry.hid;
            }
        removeAsset(m_shown);
        deleteLater();
        m_kind.send(m_queue, entries);
    }

private:
    const QueueKind &m_kind;
    Queue *const m_queue;
    const AssetPtr<NContainerAsset> m_shown;
};

}

void sendContainer(const DbID &container, bool recurse, const QueueKind &kind, Queue *queue) { new ContainerSending(container, recurse, kind, queue); }
