#include "Asset/import/FolderImportAsset.h"

#include "Asset/import/AfterImport.h"
#include "Asset/container/CatalogFolders.h"
#include "Asset/container/ContainerAsset.h"
#include "Asset/container/PathAllocator.h"
#include "Asset/container/PathAsset.h"
#include "Asset/container/SnooperHub.h"
#include "Asset/import/ImportNames.h"
#include "Asset/import/ImportWork.h"
#include "Asset/import/KnownPhotos.h"
#include "Asset/import/NewVersions.h"
#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAllocator.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/removal/PhotosAside.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/connections/DbConnection.h"
#include "catalog/jobs/XmpManager.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "catalog/tables/MasterRows.h"
#include "core/application/GuiThread.h"
#include "core/application/UserPrompt.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileMoves.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"
#include "core/values/ShownTexts.h"
#include "core/values/TextOrder.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"
#include "tasks/requestors/AssetHub.h"
#include "tasks/requestors/AssetNotification.h"
#include "tasks/scheduler/ProgramEnd.h"
#include "tasks/scheduler/ResourceManager.h"
#include "tasks/scheduler/TMMangler.h"

#include <QDeadlineTimer>
#include <QFileInfo>
#include <QRegularExpression>
#include <QScopeGuard>
#include <QSet>

#include <thread>

static constexpr int listedAtOnce = 1000;
static constexpr size_t readAheadCount = 1000;
static constexpr size_t largestBatch = 500;
static constexpr int batchMilliseconds = 400;
static constexpr size_t copiedAtOnce = 32;
static constexpr int noSuchContainer = 404;

/// Ends the run. The job remains, and continues when its catalog can be written again.
[[noreturn]] static void throwUnwritten() { throw BError(QStringLiteral("An import can't be written"), BError::NoDatabaseConnection); }

FolderImportAsset::FolderImportAsset(const QUuid &job) : IoAsset({}, s_allocator), m_job(job) {}

FolderImportAsset::~FolderImportAsset() = default;

TMResource *FolderImportAsset::resource() const { return ResourceManager::cpu(); }

QString FolderImportAsset::name() const
{
    std::lock_guard lock(*dataLock());
    return m_isScan ? tr("Scan") : tr("Import");
}

QString FolderImportAsset::description() const
{
    std::lock_guard lock(*dataLock());
    return m_folderName;
}

bool FolderImportAsset::DBmkdirRecursive(const BaseAssetPtr &, const QString &path, bool, DbIndex catalog, bool reference)
{
    return bool(CatalogFolders::make(path, catalog, reference));
}

TMReturnStatus FolderImportAsset::run()
{
    const DiskErrorCatcher diskErrors;
    try {
        AutoUser user;
        if (m_complete)
            return end();
        if (!m_target) {
            if (const int error = begin(user))
                return end(error);
        }
        if (m_cancelled)
            dropWork();
        const bool needsDisk = m_scanner || m_done < m_total;
        if (needsDisk && !m_cancelled && isDiskAway()) { // it may be back soon
            m_wasDiskAway = true;
            m_isLastTry = false;
            WorkieHub::jobChanged(this); // shows the waiting import after a start of the program
            TMMangler::instance()->lendSlot([] { std::this_thread::sleep_for(std::chrono::seconds(1)); });
            if (m_tellsOfDisk && isDiskAway()) {
                m_tellsOfDisk = false;
                tellUser(QCoreApplication::translate("BatchControllerAsset", "The folder %1 isn't there any more. The batch continues automatically when its "
                                                                             "disk is connected, or the folder has its name back.").arg(description()));
            }
            return TMReturnStatus(TMReturnStatus::Requeue);
        }
        if (m_scanner) {
            if (std::exchange(m_wasDiskAway, false))
                beginList(); // the last list may be incomplete
            listFiles();
            return TMReturnStatus(TMReturnStatus::Requeue);
        }
        readAhead();
        if (!m_changed.isEmpty() && m_incoming.size() < 2 * readAheadCount)
            refreshNext(diskErrors);
        else if (fillBatch())
            writeBatch(diskErrors);
        else if (m_waiting.empty() && !startsOver())
            return end();
        return TMReturnStatus(TMReturnStatus::Requeue);
    } catch (const BError &error) { // the catalog is missing or can't be written
        error.printMessage();
        const bool asksUser = !diskErrors.fullFolder().isEmpty() && !m_isScan;
        if (asksUser && waitForRoom(diskErrors.fullFolder()))
            return TMReturnStatus(TMReturnStatus::Requeue);
        if (!asksUser)
            diskErrors.tellUser();
        m_hasEnded = true;
        WorkieHub::jobChanged(this);
        return endRun(this, error.type());
    }
}

// --- The beginning and the end

int FolderImportAsset::begin(AutoUser &user)
{
    const DbManager &manager = *DbManager::instance();
    const ImportJobTable::ImportJob job = CatalogTables::instance().importJobTable.job(m_job);
    m_settings.fromString(job.data);
    qDebug().noquote() << "Starting import with settings :" << job.data;
    const DbID target{DbManager::indexOf(QUuid(m_settings.libraryUuid)), m_settings.libraryID};
    const AssetPtr<ContainerAsset> container = AssetManager::instance()->getAsset(target);
    const QString source = manager.expandFilesystemPath(target.db, m_settings.importPath);
    {
        std::lock_guard lock(*dataLock());
        m_isScan = target.db == DbManager::s_tmpDb;
        m_folderName = source;
    }
    if (m_settings.moveCopy == ImportSettings::Damaged) {
        tellUser(tr("The import settings are damaged. No photos were changed."));
        return 1;
    }
    if (wantsQueue() && !AfterImport::instance()) {
        tellUser(tr("The batch %1 that should receive the photos does not exist. Nothing was imported.").arg(m_settings.queueName));
        return 1;
    }
    const int problem = container ? container->waitBlock(user) : noSuchContainer;
    if (problem == BError::NoDatabaseConnection)
        throwUnwritten();
    if (problem != 0) {
        qWarning() << "Bad container id" << target;
        tellUser(tr("The catalog folder that should receive the photos no longer exists. Nothing was imported."));
        return noSuchContainer;
    }
    if (job.state == 0 && !QFileInfo(source).isDir() && !isDiskAway()) {
        qWarning().noquote() << "There is no folder to import:" << source;
        tellUser(tr("The folder %1 doesn't exist. Nothing was imported.").arg(source));
        return m_isScan ? 0 : 1;
    }
    m_catalog = target.db;
    m_places = std::make_unique<ImportPlaces>(m_settings, source, ImportPlaces::Target{container->pathName(), target.id == 1, m_isScan});
    m_names = std::make_unique<ImportNames>(m_settings, m_job);
    m_versions = std::make_shared<NewVersions>(m_settings);
    m_known = std::make_unique<KnownPhotos>(m_catalog);
    m_rows = std::make_unique<PhotoRows>(m_catalog, m_settings.keywordList, m_settings.presetList);
    m_transfer = std::make_unique<PhotoTransfer>(
        m_settings.moveCopy == ImportSettings::Move,
        [this](const QString &file, const QString &fullFolder) {
            if (!fullFolder.isEmpty()) {
                if (waitForRoom(fullFolder))
                    return PhotoTransfer::Retry;
                throwUnwritten();
            }
            return askAbout(file);
        },
        [this](const QString &path) { return PhotoRows::isCatalogued(m_catalog, path); });
    ImportMasterTable &files = CatalogTables::instance().importMasterTable;
    m_tellsOfDisk = files.getProgress(m_job).first == 0;
    // A missing card isn't needed if all of its photos were read
    if (job.state == 0 || (mayListAgain() && !(isDiskAway() && files.getMasters(m_job, ImportMasterTable::Listed, 1).isEmpty())))
        beginList();
    else
        finishLastRun();
    m_target = container;
    return 0;
}

/// Drops the remaining work. Photos that were copied already are still added to the catalog.
void FolderImportAsset::dropWork()
{
    m_scanner.reset();
    m_waiting.clear();
    m_changed.clear();
    m_incoming.clear();
    if (staysInPlace())
        m_batch.clear();
}

TMReturnStatus FolderImportAsset::end(int error)
{
    if (!m_complete) {
        if (!m_isScan && m_catalog)
            writeSidecars();
        if (m_isScan && m_target && !m_cancelled)
            tellViews();
        // One file of each kind comes first, because the message names only ten: a phone's videos mustn't hide that HEIC
        // photos stay there, too
        QSet<QString> kinds;
        QList<LeftOut> first, others;
        for (const LeftOut &file : std::exchange(m_passedOver, {})) {
            const QString kind = upperExtension(file.file);
            (kinds.contains(kind) ? others : first) += file;
            kinds += kind;
        }
        for (const LeftOut &file : first + others)
            if (tellsUser())
                note(file);
        if (!m_leftOut.isEmpty()) {
            QStringList lines;
            for (const LeftOut &file : std::as_const(m_leftOut))
                lines += labelled(QFileInfo(file.file).fileName(), file.reason);
            tellUser(tr("These files were not imported:") + QLatin1String("\n\n") + lines.join(u'\n'));
        }
        if (m_names)
            m_names->forget();
        if (wantsQueue() && AfterImport::instance())
            sendEntriesToQueue({});
        m_leftOut.clear();
        m_hasEnded = true;
        WorkieHub::jobChanged(this);
    }
    touch();
    const TMReturnStatus status = endRun(this, error);
    m_complete = error == 0;
    return status;
}

/// True if the card with a batch's photos is missing, or another disk is mounted at its place. Always false for other
/// imports, which don't wait for their disk.
bool FolderImportAsset::isDiskAway() const { return !m_settings.disk.isEmpty() && diskId(description()) != m_settings.disk.toUtf8(); }

/// Called if something can't be read although its disk seems to be mounted. Returns true if the disk may have been
/// removed: then try again. In a download, this call waits until the system has noticed that, see `timeToNotice`.
/// Returns false if nothing could be read since the last call: then the files are damaged.
bool FolderImportAsset::mayBeAway()
{
    if (std::exchange(m_isLastTry, true))
        return false;
    if (!m_settings.disk.isEmpty()) {
        TMMangler::instance()->lendSlot([this] { // the batch is still copying
            for (const QDeadlineTimer end(2 * timeToNotice); !end.hasExpired() && !m_cancelled && !ProgramEnd::hasBegun();)
                std::this_thread::sleep_for(std::chrono::milliseconds(100));
        });
        if (ProgramEnd::hasBegun() && !m_cancelled)
            throwUnwritten(); // the next start continues the import
    }
    return true;
}

/// Called when no work is left. Returns true if photos may be missing, because the disk was missing or something
/// couldn't be read. Then a download lists its card once more, and reads the photos that the catalog lacks. Other
/// imports only try the unread files again.
bool FolderImportAsset::startsOver()
{
    const bool isStored = storeFinished();
    if (m_cancelled || !(std::exchange(m_wasDiskAway, false) || (!m_unread.empty() && mayBeAway())))
        return false;
    m_tellsOfDisk = true; // the batch may have finished, so that it doesn't notice the missing disk
    m_waiting = std::exchange(m_unread, {});
    if (isStored && mayListAgain()) {
        m_waiting.clear(); // the new list contains them, and the files in m_leftOut
        m_leftOut.clear();
        beginList();
    }
    return true;
}

/// Has the sidecars written for which the import has changed settings. Called at the end, because this would delay the
/// import, and moved originals are compared with their copies.
void FolderImportAsset::writeSidecars() const
{
    CatalogTables &tables = CatalogTables::instance();
    QList<DbID> masters = MasterRows::markImportsUnwritten(m_catalog).values();
    masters.removeIf([&](const DbID &master) { return !QFileInfo(QFileInfo(tables.masterFileTable.getItem(master).filePath()).path()).isWritable(); });
    if (!masters.isEmpty() && ImageMasterAsset::sidecarsWanted(m_catalog) && tables.bXmpExportTable.addMasters(masters, false))
        onGuiThread(AssetHub::instance(), [] { XmpManager::instanceZoltri()->itemAdded(); });
}

/// Shows in the views of a browsed folder how many files can't be read, instead of a message.
void FolderImportAsset::tellViews() const
{
    QMap<QString, QString> unread;
    for (const LeftOut &file : m_leftOut)
        unread.insert(QFileInfo(file.file).fileName(), file.reason);
    onGuiThread(AssetHub::instance(), [folder = m_target->dbId(), patterns = m_settings.folderFilter, unread] {
        SnooperHub::postFolderScanned(folder, patterns, unread);
    });
}

void FolderImportAsset::tellUser(const QString &text)
{
    if (!tellsUser())
        return;
    AssetHub::instance()->send(new NotifyFollowers(
        BaseAssetPtr(this), [](AssetRequestor &) {}, [text] { UserPrompt::instance().warn(tr("Import"), text); }));
}

/// Asks the user about a file that can't be copied or moved.
PhotoTransfer::Answer FolderImportAsset::askAbout(const QString &file) const
{
    const QString text = m_settings.moveCopy == ImportSettings::Move ? tr("Unable to move file to Library.\n")
                                                                     : tr("Unable to copy file to Library.\n");
    constexpr PhotoTransfer::Answer answers[]{PhotoTransfer::Retry, PhotoTransfer::Ignore, PhotoTransfer::Abort};
    int chosen = 2; // used if the program ends before the answer
    AssetHub::instance()->ask([&] {
        chosen = UserPrompt::instance().choose(tr("Importing folder: ") + description(), text + file, {tr("Retry"), tr("Ignore"), tr("Abort")});
    });
    return answers[chosen];
}

/// Tells the user that the disk is full, and blocks until he answers. Returns false if the import is to stop until the
/// next start. The caller must not hold locks.
bool FolderImportAsset::waitForRoom(const QString &folder)
{
    const QString text = tr("The disk with %1 is full. The import waits until you free some space there. If you stop it now, it continues the next "
                            "time Glintmark starts.").arg(folder);
    // Files and rows are written at the same time, so both may find the disk full. One answer is valid for both
    if (m_isAnswerNew.exchange(false) && !isDiskFull(folder))
        return m_goesOn;
    const int answers = m_roomAnswers;
    bool goesOn = false; // used if the program ends before the answer
    AssetHub::instance()->ask([&] {
        if (answers == m_roomAnswers) {
            m_goesOn = UserPrompt::instance().tryAgain(tr("Importing folder: ") + description(), text, tr("Stop"));
            m_isAnswerNew = true;
            ++m_roomAnswers;
        }
        goesOn = m_goesOn;
    });
    return goesOn;
}

/// Returns false if the file hasn't changed since the last call, so that the log names a damaged photo only once.
static bool isNewState(const QString &file)
{
    static std::mutex lock;
    static QHash<QString, QDateTime> known;
    const QDateTime state = MasterFileTable::readFileDate(file);
    const std::lock_guard guard(lock);
    return std::exchange(known[file], state) != state;
}

void FolderImportAsset::note(const LeftOut &file)
{
    if (m_settings.isAskedFor || isNewState(file.file))
        qWarning().noquote() << "Not imported:" << file.file << file.reason;
    m_leftOut += file;
}

/// Notes a file that can't be imported. It is tried once more at the end, unless the user was asked about it.
void FolderImportAsset::leaveOut(const ImportMasterTable::ImportMaster &row, const QString &reason, bool wasAsked)
{
    if (!m_isLastTry && !wasAsked)
        return m_unread.push_back(row);
    if (const QFileInfo info(row.path); !m_isScan || wantsQueue() || info.exists() || info.isSymLink()) // otherwise, it was renamed meanwhile
        note({row.path, reason});
    ++m_done;
}

// --- Listing

/// True for downloads, because the folders of a removed card may have looked empty, without any error. False if the
/// batch may write its results into the listed folder: a second list would contain them.
bool FolderImportAsset::mayListAgain() const
{
    const QString results = (m_settings.movedFolders + m_settings.resultFolders).value(0), listed = description() + u'/';
    const qsizetype wildcard = results.indexOf(QRegularExpression(QStringLiteral("[*[]"))); // of a folder named by a template
    const bool areAmongPhotos = !results.isEmpty()
        && (QDir::isRelativePath(results) || (results + u'/').startsWith(listed) || (wildcard >= 0 && listed.startsWith(results.left(wildcard))));
    return !m_settings.disk.isEmpty() && !areAmongPhotos;
}

void FolderImportAsset::beginList()
{
    m_scanner = std::make_unique<ImportAssetScanner>(m_settings, description(), DbManager::instance()->spec(m_catalog).folder);
    m_done = m_total = 0;
}

void FolderImportAsset::listFiles()
{
    CatalogTables &tables = CatalogTables::instance();
    if (m_listed.isEmpty()) // otherwise, these files couldn't be stored by the last run
        for (const QString &file : m_scanner->next(listedAtOnce))
            m_listed += {m_job, file, 0, ImportMasterTable::Listed};
    const bool isEmpty = m_scanner->atEnd() && m_listed.isEmpty() && m_total == 0;
    if ((m_wasDiskAway = isDiskAway() || ((m_scanner->hasFailed() || isEmpty) && mayBeAway())))
        return; // the list may be incomplete
    if (!tables.importMasterTable.addMasters(m_listed))
        throwUnwritten();
    m_total += int(m_listed.size());
    m_listed.clear();
    if (m_scanner->atEnd()) {
        tables.importJobTable.updateJobState(tables.importJobTable.job(m_job), 1);
        m_passedOver = m_scanner->passedOver();
        for (const LeftOut &file : m_scanner->unlisted())
            note(file);
        m_scanner.reset();
        finishLastRun();
    }
    WorkieHub::jobChanged(this);
}

/// Continues with the complete list of files. Does the remaining work for photos that the last run of the program has
/// added to the catalog.
void FolderImportAsset::finishLastRun()
{
    CatalogTables &tables = CatalogTables::instance();
    Batch photos;
    for (const ImportMasterTable::ImportMaster &row : tables.importMasterTable.getMasters(m_job, ImportMasterTable::Indexed, 0)) {
        const AssetPtr<ImageMasterAsset> master(ImageMasterAllocator::instance()->findAsset(DbID{m_catalog, row.id}));
        auto photo = std::make_shared<Incoming>();
        photo->row = row;
        photo->file = master ? master->filePathName() : BString();
        photo->versions = tables.versionTable.versionsForMaster({m_catalog, row.id});
        photos.push_back(photo);
    }
    finishOutside(photos);
    const QPair<int, int> progress = tables.importMasterTable.getProgress(m_job);
    m_done = progress.first + int(photos.size());
    m_total = progress.second;
    for (const ImportMasterTable::ImportMaster &row : tables.importMasterTable.getMasters(m_job, ImportMasterTable::Listed, 0))
        m_waiting.push_back(row);
    if (m_isScan) // the view shows the beginning of the list, so import these photos first
        std::ranges::stable_sort(m_waiting, [order = nameOrder()](const auto &a, const auto &b) { return order.compare(a.path, b.path) < 0; });
}

// --- Reading

void FolderImportAsset::start(const AssetPtr<ImportWork> &work)
{
    work->addDependent(this, 0);
    work->waitRedispatch()->unlock();
}

void FolderImportAsset::waitFor(const AssetPtr<ImportWork> &work)
{
    TMWaitList *const list = work->waitRedispatch();
    if (!work->valid())
        throw TMReturnStatus(TMReturnStatus::Parked, list);
    list->unlock();
    if (work->failure())
        throw *work->failure();
}

void FolderImportAsset::readAhead()
{
    QList<ImportMasterTable::ImportMaster> unchanged;
    QList<DbID> versions;
    for (int looked = 0; looked < listedAtOnce && m_incoming.size() < readAheadCount && !m_waiting.empty(); ++looked) {
        ImportMasterTable::ImportMaster row = m_waiting.front();
        m_waiting.pop_front();
        DbID photo;
        switch (staysInPlace() ? m_known->stateOf(row.path, photo) : KnownPhotos::New) {
        case KnownPhotos::New:
            startReading(row);
            break;
        case KnownPhotos::Changed:
            m_changed += row;
            break;
        case KnownPhotos::Unchanged:
            row.id = photo.id;
            row.state = ImportMasterTable::Done;
            unchanged += row;
            ++m_done;
            if (wantsQueue() && !m_settings.queueOnlyNewFiles)
                versions += CatalogTables::instance().versionTable.versionsForMaster(photo);
        }
    }
    sendToQueue(versions, unchanged);
}

void FolderImportAsset::startReading(const ImportMasterTable::ImportMaster &row)
{
    auto photo = std::make_shared<Incoming>();
    photo->row = row;
    photo->file = row.path;
    photo->content = std::make_shared<PhotoContent>();
    photo->reading = new ImportWork([content = photo->content, file = photo->file, versions = m_versions,
                                   purpose = PhotoContent::Purpose{m_names->hasTemplates(), wantsPreviews()}] {
        *content = PhotoContent::read(file, *versions, purpose);
    });
    start(photo->reading);
    m_incoming.push_back(photo);
}

/// Updates the next changed photo. Handles the new photos before it together, because each call of
/// PhotosAside::setAside() takes several commits.
void FolderImportAsset::refreshNext(const DiskErrorCatcher &diskErrors)
{
    qsizetype added = 0;
    QList<DbID> replaced;
    DbID photo;
    QString problem;
    QElapsedTimer passed;
    passed.start();
    try {
        while (added < m_changed.size() && passed.elapsed() < batchMilliseconds) {
            photo = photoOfFile(m_catalog, m_changed[added].path, &replaced);
            if (photo.isValid())
                break;
            ++added;
        }
        if (photo.isValid())
            problem = refreshPhoto(photo);
    } catch (const BError &error) {
        problem = error.message();
    }
    if (diskErrors.any() || !PhotosAside::setAside(replaced))
        throwUnwritten();
    for (; added > 0; --added)
        startReading(m_changed.takeFirst());
    if (!photo.isValid() && problem.isEmpty())
        return;
    ImportMasterTable::ImportMaster row = m_changed.takeFirst();
    if (!problem.isEmpty())
        return leaveOut(row, problem);
    row.id = photo.id;
    row.state = ImportMasterTable::Done;
    sendToQueue(CatalogTables::instance().versionTable.versionsForMaster(photo), {row}); // a changed photo counts as new
    ++m_done;
}

/// Waits for the photos that are written next. Returns false if none are left.
bool FolderImportAsset::fillBatch()
{
    if (!m_batch.empty())
        return true; // remaining photos of the last run
    if (staysInPlace()) {
        const size_t size = std::min(m_batchSize, m_incoming.size());
        for (size_t i = size; i > 0; --i)
            waitFor(m_incoming[i - 1]->reading);
        m_batch.assign(m_incoming.begin(), m_incoming.begin() + qsizetype(size));
        m_incoming.erase(m_incoming.begin(), m_incoming.begin() + qsizetype(size));
        if (std::ranges::any_of(m_batch, [](const IncomingPtr &photo) { return FileMoves::areUnderWayTo(photo->file); }))
            TMMangler::instance()->lendSlot(FileMoves::waitForAll); // otherwise, photos that are being renamed would be imported twice
        for (const IncomingPtr &photo : m_batch)
            if (!m_isScan && photo->content->problem.isEmpty())
                takeEdits(*photo);
        return !m_batch.empty();
    }
    if (!m_copyWork && !m_incoming.empty()) {
        waitFor(m_incoming.front()->reading);
        startCopying();
    }
    if (m_copyWork) {
        waitFor(m_copyWork);
        m_copyWork.clear();
        m_batch = std::exchange(m_copying, {});
        startCopying(); // copies the next photos while these are written
    }
    return !m_batch.empty();
}

// --- Copying and moving

void FolderImportAsset::startCopying()
{
    while (!m_incoming.empty() && m_copying.size() < copiedAtOnce && m_incoming.front()->reading->valid()) {
        m_copying.push_back(m_incoming.front());
        m_incoming.pop_front();
    }
    if (m_copying.empty())
        return;
    m_copyWork = new ImportWork([self = AssetPtr<FolderImportAsset>(this), photos = m_copying] { self->copy(photos); });
    start(m_copyWork);
}

bool FolderImportAsset::makeFolder(const QString &folder)
{
    while (!QDir().mkpath(folder) && !QDir().mkpath(folder)) { // the first call may fail if the user has just renamed a parent folder
        if (!isDiskFull(folder))
            return false;
        if (!waitForRoom(folder))
            throwUnwritten();
    }
    return true;
}

void FolderImportAsset::copy(const Batch &photos)
{
    QList<ImportNames::Photo> fit;
    for (const IncomingPtr &photo : photos)
        if (photo->content->problem.isEmpty())
            fit += {photo->row.path, photo->content.get()};
    QList<ImportNames::Names> allNames = m_names->next(fit);
    m_places->setTargetFolder(m_target->pathName());
    for (const IncomingPtr &photo : photos) {
        if (m_cancelled || !photo->content->problem.isEmpty())
            continue;
        const QString source = photo->row.path;
        const ImportNames::Names names = allNames.takeFirst();
        photo->place = m_places->placeOf(source, names.folder, names.file);
        const QString folder = DbManager::instance()->expandFilesystemPath(m_catalog, photo->place.folder);
        if (!makeFolder(folder)) {
            photo->content->problem = tr("The folder %1 can't be created.").arg(folder);
            continue;
        }
        // Before the copying, as the user may rename the folder meanwhile
        photo->folder = PathAllocator::instance()->findAsset(photo->place.folder, m_catalog);
        if (m_settings.moveCopy == ImportSettings::Move && source != folder + u'/' + photo->place.name && PhotoRows::isInACatalog(source)) {
            // That catalog would lose the photo with all edits
            photo->content->problem = tr("The file belongs to a catalog. Move it in the Catalogs panel instead.");
            continue;
        }
        // Copy edits that are only in a catalog, such as stars that were given while a write-protected card was browsed
        AutoUser user;
        const AssetPtr<ImageMasterAsset> edited = SharedPhotos::withUnwrittenEdits({}, source, user);
        const bool isWritten = edited && edited->writeBeforeCopy();
        const PhotoTransfer::Result result = m_transfer->transfer(source, folder, photo->place.name);
        if (result.isAborted)
            m_cancelled = true;
        photo->content->problem = result.problem;
        photo->file = result.photo;
        photo->isBrought = !result.photo.isEmpty();
        if (edited && photo->isBrought && (isWritten || edited->writeSidecarOf(photo->file)))
            noteSidecar(*photo);
    }
    if (m_settings.moveCopy == ImportSettings::Move)
        for (const IncomingPtr &photo : photos)
            if (photo->isBrought)
                bringLaterEdits(*photo);
}

void FolderImportAsset::noteSidecar(Incoming &photo)
{
    photo.content->hasSidecar = true;
    photo.content->xmpDate = MasterFileTable::readXmpDate(photo.file);
}

/// Adds edits to the photo's content that were made since it was read, or that its sidecar lacks, because they weren't
/// written yet or can't be.
void FolderImportAsset::takeEdits(Incoming &photo) const
{
    AutoUser user;
    const AssetPtr<ImageMasterAsset> edited = SharedPhotos::withUnwrittenEdits(m_catalog, photo.file, user);
    if (edited && !edited->writeBeforeCopy())
        photo.content->unwritten = edited->newSidecar();
    if (!photo.content->unwritten.isEmpty() || photo.content->xmpDate != MasterFileTable::readXmpDate(photo.file))
        noteSidecar(photo);
}

/// Copies edits that the user has made to the original while large files were copied.
void FolderImportAsset::bringLaterEdits(Incoming &copy)
{
    AutoUser user;
    if (const AssetPtr<ImageMasterAsset> edited = SharedPhotos::withUnwrittenEdits({}, copy.row.path, user))
        edited->writeBeforeCopy();
    const QString original = SidecarFiles::own(copy.row.path), sidecar = SidecarFiles::own(copy.file);
    if (MasterFileTable::readFileDate(original) > MasterFileTable::readFileDate(sidecar) && copyFileOver(original, sidecar))
        noteSidecar(copy);
}

// --- Writing

FolderImportAsset::Folders FolderImportAsset::foldersOf(const Incoming &photo)
{
    const QString real = QFileInfo(photo.file).path();
    Folders &folders = m_folders[photo.folder ? QString::number(photo.folder->dbId().id) : real + u'\n' + photo.place.folder];
    if (!folders.shown) {
        PathAllocator &paths = *PathAllocator::instance();
        folders.real = photo.folder;
        if (!photo.folder) {
            folders.others = paths.knownFolders(real, m_catalog);
            folders.real = folders.others.isEmpty() ? paths.findAsset(DbManager::instance()->compressFilesystemPath(m_catalog, real), m_catalog)
                                                    : AssetPtr<PathAsset>(paths.findAsset(folders.others.takeFirst()));
        }
        folders.shown = photo.folder ? CatalogFolders::make(photo.folder, false) : CatalogFolders::make(photo.place.folder, m_catalog, photo.place.isReference);
        if (folders.shown && photo.place.isReference)
            CatalogFolders::linkToSource(folders.shown->pathAsset(), folders.real);
    }
    return folders;
}

// The user may have renamed or moved folders since they were assigned to the photos. If one of these functions returns
// false, call foldersOf() again

bool FolderImportAsset::isLive(const AssetPtr<ContainerAsset> &folder)
{
    ContainerItem row;
    row.id = folder->dbId();
    if (CatalogTables::instance().containerInfoTable.getItem(row))
        return true;
    m_folders.clear();
    return false;
}

bool FolderImportAsset::isFound(Incoming &copy, const PathAsset &folder)
{
    const QString file = folder.folder() + u'/' + QFileInfo(copy.file).fileName();
    if (QFileInfo::exists(file))
        copy.file = file;
    else if (file != copy.file && QFileInfo::exists(copy.file)) // it was copied to the old path after the folder was renamed
        copy.folder.clear();
    else
        copy.content->problem = tr("The file is gone.");
    return copy.file == file && copy.content->problem.isEmpty();
}

void FolderImportAsset::writeBatch(const DiskErrorCatcher &diskErrors)
{
    Batch written;
    while (!m_batch.empty() && !writeRows(written, diskErrors)) {
        // A photo couldn't be written and is left out now, or its folder has changed. Try the others again
    }
    finishOutside(written);
    WorkieHub::jobChanged(this);

    // Adapt the size of the next batch, so that all take about the same time
    const qint64 passed = m_sinceBatch.isValid() ? m_sinceBatch.restart() : (m_sinceBatch.start(), batchMilliseconds);
    if (passed < batchMilliseconds)
        m_batchSize = std::min(m_batchSize * 2, largestBatch);
    else if (passed > 2 * batchMilliseconds)
        m_batchSize = std::max<size_t>(m_batchSize / 2, 1);
}

bool FolderImportAsset::writeRows(Batch &written, const DiskErrorCatcher &diskErrors)
{
    const bool isFollowedUp = m_settings.moveCopy == ImportSettings::Move || wantsPreviews() || m_settings.queueType != ImportSettings::NoQueue;
    if (!staysInPlace()) // after a cancel, some photos weren't copied
        std::erase_if(m_batch, [](const IncomingPtr &photo) { return !photo->isBrought && photo->content->problem.isEmpty(); });
    for (const IncomingPtr &photo : m_batch) {
        if (staysInPlace())
            photo->place = m_places->placeOf(photo->row.path);
        else if (!photo->folder && photo->content->problem.isEmpty())
            photo->folder = PathAllocator::instance()->findAsset(photo->place.folder, m_catalog);
        if (photo->content->problem.isEmpty() && !(foldersOf(*photo).real && foldersOf(*photo).shown)) {
            if (diskErrors.any())
                throwUnwritten();
            photo->content->problem = tr("Its folder can't be added to the catalog.");
        }
    }
    {
        const std::lock_guard lock(m_queueLock);
        m_finished += std::exchange(m_queued, {});
    }
    BSqlQuery query(m_catalog, true);
    query.connection->transaction();
    auto forget = qScopeGuard([this] { m_rows->undone(); }); // also called if an exception ends this run
    QList<ImportMasterTable::ImportMaster> rows = m_finished;
    AssetPtr<ContainerAsset> shownIn;
    size_t count = 0;
    for (; count < m_batch.size(); ++count) {
        if (count > 0 && query.connection->blockedReaderCount() > 0)
            break; // another thread is waiting to write
        Incoming &photo = *m_batch[count];
        if (photo.content->problem.isEmpty() && staysInPlace() && !QFileInfo::exists(photo.file))
            photo.content->problem = tr("The file is gone."); // moved or deleted since it was read
        if (!photo.content->problem.isEmpty())
            continue;
        const Folders folders = foldersOf(photo);
        if ((folders.shown != shownIn && !isLive(folders.shown)) || (!staysInPlace() && !isFound(photo, *folders.real))) {
            query.rollback();
            return false;
        }
        shownIn = folders.shown;
        PhotoRows::Place place{folders.real, QFileInfo(photo.file).fileName(), folders.shown, photo.place.isReference, {}};
        if (place.name != QFileInfo(photo.row.path).fileName())
            place.versionName = place.name;
        for (const DbID &other : folders.others) // if the photo was removed there, use its row again, as an undo would also restore that
            if (MasterFileTableItem removed(place.name, other, {}); CatalogTables::instance().masterFileTable.getFileExist(removed) == MasterFileTable::Removed)
                place.folder = AssetPtr<PathAsset>(PathAllocator::instance()->findAsset(other));
        const PhotoRows::Photo stored = m_rows->add(*photo.content, place);
        if (!stored.master.isValid()) {
            query.rollback();
            if (diskErrors.any())
                throwUnwritten();
            photo.content->problem = tr("It can't be added to the catalog.");
            return false;
        }
        photo.versions = stored.versions;
        photo.row.id = stored.master.id;
        photo.row.state = isFollowedUp ? ImportMasterTable::Indexed : ImportMasterTable::Done;
        rows += photo.row;
    }
    if (!m_rows->finish() || !CatalogTables::instance().importMasterTable.updateMaster(rows)) {
        query.rollback();
        throwUnwritten();
    }
    query.commit();
    forget.dismiss();
    m_rows->stored();
    m_finished.clear();
    for (size_t i = 0; i < count; ++i) {
        const Incoming &photo = *m_batch[i];
        if (!photo.content->problem.isEmpty()) {
            leaveOut(photo.row, photo.content->problem, bool(photo.folder)); // with a folder, it could be read, but not copied
            continue;
        }
        ++m_done;
        m_isLastTry = false;
        if (isFollowedUp)
            written.push_back(m_batch[i]);
    }
    m_batch.erase(m_batch.begin(), m_batch.begin() + qsizetype(count));
    return true;
}

bool FolderImportAsset::wantsPreviews() const
{
    return m_settings.queueType == ImportSettings::Previews && Preferences::current()->makeImportPreviews;
}

/// Does the work outside the catalog: sends photos to queues, and deletes moved originals. Until then, the photos have
/// the state `Indexed`, so that the next start does it if the program ends before.
void FolderImportAsset::finishOutside(const Batch &photos)
{
    QList<DbID> versions;
    QList<ImportMasterTable::ImportMaster> finished;
    QStringList moved;
    for (const IncomingPtr &photo : photos) {
        versions += photo->versions;
        if (m_settings.moveCopy == ImportSettings::Move && !photo->file.isEmpty()) {
            m_transfer->removeOriginals(photo->row.path, photo->file, photo->isBrought);
            moved += photo->row.path;
        }
        photo->row.state = ImportMasterTable::Done;
        finished += photo->row;
    }
    leaveBrowser(moved);
    if (!versions.isEmpty() && wantsPreviews()) {
        CatalogTables::instance().importPreviewTable.addVersions(versions, m_isScan);
        if (AfterImport *after = AfterImport::instance())
            after->previewsQueued();
    }
    sendToQueue(versions, finished);
}

/// Sends photos to the import's queue, if it has one. They are finished when the queue has stored them. Until then, the
/// next start sends them again.
void FolderImportAsset::sendToQueue(const QList<DbID> &versions, const QList<ImportMasterTable::ImportMaster> &finished)
{
    QList<HID> entries;
    if (wantsQueue())
        for (const ContainerChildItem &entry : CatalogTables::instance().containerTable.getCCIsByID(versions))
            entries += entry.hid;
    if (entries.isEmpty()) {
        m_finished += finished;
        return;
    }
    m_tellsOfDisk = false;
    {
        const std::lock_guard lock(m_queueLock);
        ++m_unanswered;
    }
    sendEntriesToQueue(entries, [self = AssetPtr<FolderImportAsset>(this), finished] {
        self->m_queueLock.lock();
        --self->m_unanswered;
        self->m_queued += finished;
        TMMangler::instance()->wake(&self->m_queueLock);
    });
}

/// Parks the task until the queue has stored all photos, then marks them as done. Returns false if the catalog can't be
/// written.
bool FolderImportAsset::storeFinished()
{
    {
        std::unique_lock lock(m_queueLock);
        if (m_unanswered > 0)
            throw TMReturnStatus(TMReturnStatus::Parked, lock.release());
        m_finished += std::exchange(m_queued, {});
    }
    return CatalogTables::instance().importMasterTable.updateMaster(std::exchange(m_finished, {}));
}

void FolderImportAsset::sendEntriesToQueue(const QList<HID> &entries, const std::function<void()> &then)
{
    AssetHub::instance()->send(new NotifyFollowers(
        BaseAssetPtr(this), [](AssetRequestor &) {},
        [job = m_job, type = ImportSettings::QueueType(m_settings.queueType), queue = m_settings.queueName, entries, then] {
            AfterImport::instance()->queueVersions(job, type, queue, entries, then);
        }));
}
