#include "batch/work/BatchAsset.h"

#include "Asset/import/PhotoOfFile.h"
#include "Asset/import/PhotoRefresh.h"
#include "Asset/import/PhotoRows.h"
#include "Asset/import/SharedPhotos.h"
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/naming/Rename.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/source/RawDataAsset.h"
#include "Asset/source/UnCompressedRawDataAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/output/PostImageFilter.h"
#include "Pipe/sources/RowRenderer.h"
#include "batch/gallery/WebGallery.h"
#include "batch/work/BatchJob.h"
#include "batch/work/PhotoCopy.h"
#include "batch/work/ProxyVersionAsset.h"
#include "cameras/readers/CameraReader.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/connections/CatalogFailure.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "color/profiles/ICCManager.h"
#include "core/files/DiskRoom.h"
#include "core/files/FileUtils.h"
#include "core/files/FreeName.h"
#include "core/files/MoveFile.h"
#include "core/settings/Globals.h"
#include "core/tools/ProcessLaunch.h"
#include "core/values/BError.h"
#include "core/values/ShownTexts.h"
#include "images/output/ImageOutputAsset.h"
#include "images/output/JpegOutputAsset.h"
#include "images/output/TiffOutputAsset.h"
#include "metadata/ExifList.h"
#include "metadata/write/ProgramName.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

#include <QCoreApplication>
#include <QDir>
#include <QProcess>
#include <QRegularExpression>
#include <QStorageInfo>
#include <QThread>

static std::atomic<quint64> s_made{0};

BatchAsset::BatchAsset(const BatchItem &item, const QString &queueName)
    : Asset({}, s_allocator), m_versionId(item.versionId), m_name(item.name), m_jobName(item.jobName), m_queueName(queueName),
      m_destDir(item.destDir), m_relativeDest(item.relativeDest), m_made(item.made), m_outputs(item.outputs), m_job(item.job),
      m_number(item.number), m_wasTried(item.wasTried), m_order(++s_made), m_paths(item.paths), m_nameTaken(item.nameTaken),
      m_wasAlreadyCopied(item.wasAlreadyCopied), m_isNamed(!item.paths.isEmpty())
{
}

BatchAsset::~BatchAsset()
{
    if (m_preflight)
        m_preflight->removeDependent(this);
    if (!m_isDone && !m_job->isWritten())
        giveUpNames(); // no later start of the program continues the job
}

void BatchAsset::giveUpNames()
{
    Delivery::releaseNames(m_paths);
    for (const QString &path : std::as_const(m_paths))
        m_job->delivery().giveUp(path);
    m_paths.clear();
    m_nameTaken = NameTaken::No;
    m_wasAlreadyCopied = false;
}

QString BatchAsset::folder() const
{
    const auto named = std::ranges::find_if_not(m_paths, &QString::isEmpty);
    return !m_troubledFolder.isEmpty() || named == m_paths.end() ? m_troubledFolder : QFileInfo(*named).path();
}

void BatchAsset::stopIfAway(const QString &folder)
{
    m_troubledFolder = m_job->delivery().missing(folder);
    if (!m_troubledFolder.isEmpty())
        throw endRun(this, folderAway);
}

/// Call it if a photo in this folder can't be read. Ends the run, so that the photo is tried once more, see
/// BatchControllerAsset::postpone(). Returns only if this was the second try.
void BatchAsset::stopIfFirstTry(const QString &folder)
{
    stopIfAway(folder);
    if (!m_wasTried)
        throw endRun(this, EIO);
}

QSet<QString> BatchAsset::folders() const
{
    QSet<QString> folders;
    for (const QString &path : m_paths)
        if (!path.isEmpty())
            folders += QFileInfo(path).path();
    return folders;
}

void BatchAsset::stopIfAnyIsAway()
{
    for (const QString &folder : folders())
        if (const QString missing = m_job->delivery().missing(folder); !missing.isEmpty()) {
            if (QFileInfo::exists(missing) && QStorageInfo(missing).rootPath() != QFileInfo(missing).canonicalFilePath()) // no mounted disk
                removeMisplaced();
            stopIfAway(folder);
        }
}

/// Deletes files that were written just after their disk was removed. They are in the empty mount point, where the user
/// would never find them.
void BatchAsset::removeMisplaced() const
{
    for (qsizetype i = 0; m_begun.isValid() && i < m_paths.size(); ++i) {
        const QFileInfo file(m_paths[i]);
        if (file.isFile() && file.metadataChangeTime() >= m_begun && !(*m_outputs)[size_t(i)]->movesPhoto())
            QFile::remove(m_paths[i]);
    }
}

/// Ends the run if the folder's disk is full or missing. Releases the names before, so that the next run reserves all
/// of them again.
void BatchAsset::stopIfNoRoom(const QString &folder)
{
    const bool isFull = isDiskFull(folder);
    if (isFull || !m_job->delivery().missing(folder).isEmpty())
        giveUpNames();
    stopIfAway(folder);
    if (!isFull)
        return;
    m_troubledFolder = folder;
    throw endRun(this, OutputAsset::diskFull);
}

void BatchAsset::end(bool hasFailed)
{
    if (hasFailed)
        Delivery::releaseNames(m_paths);
    m_job->noteEnd(m_number, problem(hasFailed), hasFailed);
}

static QString noFileBeside(const QString &path) { return QObject::tr("No files can be created in %1.").arg(QFileInfo(path).path()); }

QString BatchAsset::problem(bool hasFailed) const
{
    if (!hasFailed && !m_hasFailed && m_problem.isEmpty())
        return {};
    const QString reason = !m_problem.isEmpty()                      ? m_problem
                           : m_output && m_output->hasWriteFailed() ? noFileBeside(m_output->fileName)
                                                                    : QObject::tr("It can't be read.");
    return labelled(m_name, reason);
}

bool BatchAsset::makes(const OutputFormat &output) const
{
    return m_made != (output.getType() == OutputFormat::Copy ? MadeOutputs::NoCopies : MadeOutputs::OnlyCopies);
}

TMReturnStatus BatchAsset::run()
{
    AutoUser user;
    if (m_isActive)
        stopIfAnyIsAway(); // before the error of a file that couldn't be written ends the run below
    try {
        // First, because a photo whose file was moved may be removed from its catalog at any time
        if (m_copying)
            finishCopy(user);
        if ((!m_begun.isValid() || !m_remainingOutputs.isEmpty()) && !makeOutputs(user))
            return endRun(this); // the controller starts it again
        for (const QString &folder : folders())
            syncFolder(folder); // otherwise a memory stick that is removed now has the file, but not its name
        stopIfAnyIsAway(); // the new files may be lost with the disk, or be in its mount point
    } catch (const BError &error) {
        error.printMessage();
        if (error.type() == BError::NoDatabaseConnection)
            return endRun(this, error.type());
        m_problem = QString::fromUtf8(error.what());
        m_hasFailed = true;
    }
    end(m_hasFailed);
    std::unique_lock list(*waitList());
    m_isDone = true;
    return endRun(list, m_hasFailed ? 1 : 0);
}

/// Updates the catalog if other programs have changed the photo's file or sidecar. Otherwise, this happens only for
/// photos that are shown. Returns false until the update is complete, but for three seconds at most.
bool BatchAsset::isUpToDate(const ImageMasterAsset &master)
{
    if (m_refreshDeadline.hasExpired() || !master.isStale(!master.sidecarsWanted()))
        return true;
    if (m_refreshDeadline.isForever())
        // Wait only for a limited time, as the catalog may be unable to store the changes. Don't wait for the sidecar
        // of another shot, which the catalog ignores
        m_refreshDeadline.setRemainingTime(refreshPhoto(master.dbId()).isEmpty() && MasterSidecar::of(master.filePathName(), nameOfShot(master.dbId())) ? 3000 : 0);
    else
        QThread::msleep(10);
    return false;
}

/// Creates the outputs. Returns false if it isn't the photo's turn yet, or if the catalog is still reading changes by
/// other programs.
bool BatchAsset::makeOutputs(AutoUser &user)
{
    if (m_isNamed && !m_begun.isValid() && !AssetManager::instance()->getAsset(m_versionId)) {
        if (!m_isActive)
            return false;
        if (importMoved())
            return true;
    }
    const Inputs inputs = gather(user);
    if (!m_preflight)
        if ((m_preflight = preflightAsset(inputs))) {
            m_kept.use(m_preflight);
            m_preflight->addDependent(this, -1);
            m_preflight->waitRedispatch()->unlock();
        }
    if (!m_isActive)
        return false;
    if (!m_begun.isValid()) {
        if (m_isNamed && !QFileInfo::exists(inputs.photo) && importMoved())
            return true;
        const QDir folder = QFileInfo(inputs.photo).dir();
        if (!folder.exists()) { // outputs beside the photo would create it again
            stopIfFirstTry(folder.path());
            throw BError(QObject::tr("It can't be read."), BError::NoInput);
        }
        if (isReplaced(CatalogTables::instance().masterFileTable.getItem(inputs.master->dbId()), inputs.photo)) {
            stopIfFirstTry(folder.path());
            throw BError(QCoreApplication::translate("PhotoActions", "Another photo has its name now."), BError::NoInput);
        }
        // Mere copies don't need this, as they include the sidecar as it is
        if ((m_preflight || inputs.master->hasUnwrittenEdits()) && !isUpToDate(*inputs.master))
            return false;
        if (!m_isNamed)
            reserveNames(inputs);
        m_begun = QDateTime::currentDateTimeUtc();
        for (const bool areMoves : {false, true}) // moves last, as the other outputs need the photo's file
            for (qsizetype i = 0; i < m_paths.size(); ++i)
                if (!m_paths[i].isEmpty() && (*m_outputs)[size_t(i)]->movesPhoto() == areMoves)
                    m_remainingOutputs += i;
    }
    while (!m_remainingOutputs.isEmpty())
        makeOutput(inputs, user);
    return true;
}

/// For a photo that was moved just before a crash, and isn't in its catalog any more. Imports the moved file if the
/// output asks for that. Returns false if the photo wasn't moved.
bool BatchAsset::importMoved()
{
    bool isMoved = false;
    for (qsizetype i = 0; i < m_paths.size(); ++i) {
        const OutputFormat &output = *(*m_outputs)[size_t(i)];
        if (!output.movesPhoto() || QFileInfo(m_paths[i]).size() == 0)
            continue;
        isMoved = true;
        if (const auto &copy = static_cast<const CopyOutputFormat &>(output); copy.importAfterCopy)
            PhotoCopy::import(copy, m_jobName, m_paths[i]);
    }
    return isMoved;
}

BatchAsset::Inputs BatchAsset::gather(AutoUser &user)
{
    Inputs inputs;
    inputs.version = AssetManager::instance()->getAsset(m_versionId);
    if (!inputs.version)
        throw BError(QObject::tr("The photo is no longer in its catalog."), BError::NoInput);
    inputs.version->need(user);
    inputs.master = inputs.version->imageMaster();
    inputs.master->need(user);
    inputs.photo = inputs.master->filePathName();
    const QString folder = QFileInfo(inputs.photo).absolutePath();
    m_name = folder + u'/' + inputs.version->name(); // with the folder, as several cameras may use one name
    stopIfAway(folder);
    inputs.master->cameraReaderAsset()->need(user);
    inputs.master->exifAsset()->need(user);
    inputs.version->settingsAsset()->need(user);
    return inputs;
}

/// Returns the asset that takes longest to load before the photo can be developed. Null for mere copies.
BaseAssetPtr BatchAsset::preflightAsset(const Inputs &inputs) const
{
    if (std::ranges::none_of(*m_outputs, [this](const auto &output) { return output->getType() != OutputFormat::Copy && makes(*output); }))
        return {};
    const BString camera = inputs.master->getCamera();
    if (camera.isEmpty())
        return {};
    if (camera == QLatin1String("GenericJpeg") || camera == QLatin1String("GenericTiff"))
        return inputs.master->rawDataAsset();
    return inputs.master->unCompressedRawDataAsset();
}

// --- Names

/// True if the file is the photo itself, or belongs to a catalog. Outputs never replace such files.
static bool isPhoto(const QString &path, const QString &photo)
{
    QStringList names{path};
    const QChar last = path.back();
    // This disk may treat "a.jpg" and "a.JPG" as one file
    if (QFileInfo::exists(path.chopped(1) + (last.isLower() ? last.toUpper() : last.toLower())))
        names += otherCaseVariants(path);
    return std::ranges::any_of(names, [&photo](const QString &name) { return isSameFile(name, photo) || PhotoRows::isInACatalog(name); });
}

/// True if the program has created the picture. In a folder of finished pictures, it must also have been created from
/// this photo.
static bool isReplaceablePicture(const QString &path, const QString &photo)
{
    const bool isAmongFinished = isMadeByProgram(photo) && isSameFile(QFileInfo(path).path(), QFileInfo(photo).path());
    return !haveSameContent(path, photo) && (isAmongFinished ? isMadeOf(path, photo) : isMadeByProgram(path)) && !isPhoto(path, photo);
}

/// True if the file is the photo's copy, and no other program has changed it.
static bool isReplaceableCopy(const QString &path, const QString &photo)
{
    // True if other programs have changed the photo, but not the copy, since the copy was made: its time, which it has
    // from the photo, is still earlier than its creation. Always false on disks that don't store the creation.
    const auto isOutdated = [&photo, copy = QFileInfo(path)] {
        constexpr int step = 2; // seconds, as FAT disks round times to two
        return copy.lastModified().addSecs(step) < QFileInfo(photo).lastModified() && copy.lastModified() < copy.birthTime();
    };
    return (haveSameContent(path, photo) || (isOutdated() && haveSamePixels(path, photo))) && !isPhoto(path, photo);
}

/// Returns the photo in the catalog with edits that can't be written to the photo's own sidecar, so that the copy's
/// sidecar has to get them. Null if there are none.
static AssetPtr<ImageMasterAsset> withEditsForCopy(const AssetPtr<ImageMasterAsset> &master, const QString &photo, AutoUser &user)
{
    // The edits in the item's own catalog, which the user sees, take precedence over those in other catalogs
    const AssetPtr<ImageMasterAsset> edited = master->hasUnwrittenEdits() ? master : SharedPhotos::withUnwrittenEdits(master->dbId().db, photo, user);
    return edited && edited->writeBeforeCopy() ? AssetPtr<ImageMasterAsset>() : edited;
}

/// True if the photo was already moved to this subfolder, such as one for its year. Without this check, each run would
/// move it one level deeper.
static bool isInSubfolder(const QString &photo, const QString &folder)
{
    const QString own = QFileInfo(photo).absolutePath();
    QString below = QDir(own).relativeFilePath(folder);
    while (below.startsWith(QLatin1String("../")))
        below.remove(0, 3);
    return own.endsWith(u'/' + below);
}

/// True if the photo was already copied there. In that case, also imports the copy if the output asks for that and the
/// catalog lacks it. Compares the sidecars, too, unless the copy was made for a catalog, where it may have been edited,
/// or has edits that the photo's own sidecar lacks.
bool BatchAsset::finds(const CopyOutputFormat &output, const QString &path, const Inputs &inputs)
{
    AutoUser user;
    const QString &photo = inputs.photo;
    static const QRegularExpression number(QStringLiteral("_\\d+(?=\\.[^.]*$)"));
    const bool isItself = isSameFile(path, photo);
    // A photo that is itself a copy beside its original needs no further copy
    const QString other = isItself ? QString(photo).remove(number) : path;
    const bool isEnough = isItself && (output.importAfterCopy || output.movesPhoto());
    // Other programs may have changed the copy's metadata. Moves delete the photo, so they need an exact copy
    const auto isDownloaded = [&] {
        return output.importAfterCopy && !output.movesPhoto() && QFileInfo(other).lastModified() >= QFileInfo(photo).lastModified() && haveSamePixels(photo, other);
    };
    if (!isEnough && (other == photo || (!PhotoCopy::isMade(photo, other, !output.importAfterCopy && !withEditsForCopy(inputs.master, photo, user)) && !isDownloaded())))
        return false;
    m_wasAlreadyCopied = true;
    if (output.importAfterCopy && !PhotoRows::catalogsWith(path).contains(DbManager::indexOf(QUuid(output.importSettings.libraryUuid))))
        PhotoCopy::import(output, m_jobName, path);
    return true;
}

/// True if the photo has a copy elsewhere below the destination: an earlier download had another job or subfolder, or the
/// user has moved or renamed the copy. Asks the catalog that the output imports into. Always false for photos that are in
/// a catalog themselves.
bool BatchAsset::hasMovedCopy(const CopyOutputFormat &output, const QString &photo) const
{
    const DbIndex catalog = DbManager::indexOf(QUuid(output.importSettings.libraryUuid));
    QStringList files;
    const auto find = [&] { // copies keep the photo's time, which may be the same for all photos of a camera without a clock
        BSqlQuery query(catalog, false);
        query.exec(QStringLiteral("SELECT id FROM MasterFile WHERE fileDate BETWEEN ?1 AND ?1 || '~' AND remove = 0 LIMIT 100"),
                   {MasterFileTable::readFileDate(photo).toString(QStringLiteral("yyyy-MM-dd HH:mm:ss"))});
        while (query.next())
            files += CatalogTables::instance().masterFileTable.getItem({catalog, query.number(0)}).filePath();
    };
    const auto isCopy = [&](const QString &file) {
        return file.startsWith(BatchJob::fixedPart(m_destDir) + u'/') && !m_job->delivery().isTaken(file, {m_queueName, m_versionId})
            && PhotoCopy::isMade(photo, file, false) && !isSameFile(photo, file);
    };
    // If several outputs import, the copy may be that of another one, such as a backup
    const auto imports = [](const auto &one) { return one->getType() == OutputFormat::Copy && static_cast<const CopyOutputFormat &>(*one).importAfterCopy; };
    return output.importAfterCopy && std::ranges::count_if(*m_outputs, imports) == 1 && !output.movesPhoto() && !m_relativeDest && catalog && ifAvailable(find) && std::ranges::any_of(files, isCopy) && !PhotoRows::isInACatalog(photo);
}

static QString nameAt(const QString &wanted, int number) { return number ? numberedName(wanted, number) : wanted; }

/// Creates an empty file with a name that the delivery has claimed. Returns false and releases the name if another
/// program has just created that file, or if a file exists whose name differs only in the case of its extension. Throws
/// BError if no file can be created.
bool BatchAsset::reserveFree(const QString &path)
{
    const QString free = uniqueName(path);
    if (free == path && isNameReserved(free))
        return true;
    m_job->delivery().giveUp(path);
    if (!isNameReserved(free)) {
        stopIfNoRoom(QFileInfo(path).path());
        throw BError(noFileBeside(path), BError::NoInput);
    }
    releaseName(free);
    return false;
}

/// Reserves the name of a picture. With "Replace existing files", that is the first picture of the same photo and
/// version, or else the first name that no other photo or version has. Without it, the first free name.
QString BatchAsset::reservePicture(const OutputFormat &output, const QString &wanted, const Inputs &inputs)
{
    Delivery &delivery = m_job->delivery();
    const Delivery::Owner job{m_queueName, m_versionId};
    const PictureOwner owner(inputs.version, output.rename);
    const auto isTaken = [&](const QString &path) { return m_paths.contains(path, Qt::CaseInsensitive) || delivery.isTaken(path, job); };
    const auto isOlder = [&](const QString &path) { return !isTaken(path) && isReplaceablePicture(path, inputs.photo); };
    // True if another photo's picture gives up this name, because photos were renumbered. In a gallery, it is replaced, as
    // another name would have no page, or that of another photo
    const auto makesRoom = [&](const QString &path) {
        const QStringList names = owner.otherNames(delivery.earlier(), path);
        const auto name = std::ranges::find_if(names, [&](const QString &name) { return isOlder(name) || !QFileInfo::exists(name); });
        return name != names.end() && isOlder(path) && delivery.claim(path, job)
            && (!output.allowOverwrite || output.getType() == OutputFormat::Gallery || delivery.rename(path, *name, job));
    };
    if (output.allowOverwrite)
        for (const QString &path : owner.pictures(delivery.earlier(), wanted))
            if (isOlder(path) && delivery.claim(path, job))
                return path != wanted && makesRoom(wanted) ? wanted : path;
    NameTaken taken = NameTaken::No;
    for (int number = 0;; ++number) {
        const QString path = nameAt(wanted, number);
        if (isTaken(path))
            continue;
        const bool isOfAnother = owner.isOfAnother(delivery.earlier(), path), isGivenUp = isOfAnother && makesRoom(path);
        if (isOfAnother && !isGivenUp) {
            taken = std::max(taken, NameTaken::ForGood);
        } else if (!delivery.claim(path, job)) {
            continue;
        } else if (QFileInfo::exists(path)) {
            const bool isReplaceable = isGivenUp || isReplaceablePicture(path, inputs.photo);
            if (isReplaceable && output.allowOverwrite)
                return path;
            taken = std::max(taken, isReplaceable ? NameTaken::UntilReplaced : NameTaken::ForGood);
        } else if (reserveFree(path)) {
            m_nameTaken = std::max(m_nameTaken, taken);
            return path;
        }
    }
}

/// Reserves the first name that no other shot has, and with which the photo's companions replace no other files. Empty
/// if the photo was already copied.
QString BatchAsset::reserveCopy(const CopyOutputFormat &output, const QString &wanted, const Inputs &inputs)
{
    const QString &photo = inputs.photo;
    if (isSameFile(wanted, photo) && finds(output, wanted, inputs)) // the photo itself has that name already
        return {};
    Delivery &delivery = m_job->delivery();
    NameTaken taken = NameTaken::No;
    for (int number = 0;; ++number) {
        const QString path = nameAt(wanted, number);
        if (!delivery.shots().claim(photo, path)) {
            if (!delivery.shots().isReserved(path))
                taken = std::max(taken, NameTaken::ForGood);
            continue;
        }
        if (m_paths.contains(path, Qt::CaseInsensitive) || !delivery.claim(path, {m_queueName, m_versionId})) {
            delivery.shots().release(path);
            continue;
        }
        auto giveUp = qScopeGuard([&] { // the file may be the copy of another photo
            delivery.giveUp(path);
            delivery.shots().release(path);
        });
        if (QFileInfo::exists(path)) {
            const bool isFound = finds(output, path, inputs), isReplaceable = !isFound && isReplaceableCopy(path, photo);
            if (isFound || (isReplaceable && output.allowOverwrite)) {
                giveUp.dismiss();
                return isFound ? QString() : path;
            }
            taken = std::max(taken, isReplaceable ? NameTaken::UntilReplaced : NameTaken::ForGood);
            continue;
        }
        if (!PhotoCopy::isFree(photo, path)) {
            taken = std::max(taken, NameTaken::ForGood);
            continue;
        }
        // If the photo can't be read, the file with the wanted name may still be its copy
        if (number > 0 && !haveSameContent(photo, photo)) {
            giveUpNames(); // names are reserved for all outputs or for none
            stopIfFirstTry(QFileInfo(photo).path());
            throw BError(QObject::tr("It can't be read."), BError::NoInput);
        }
        if (hasMovedCopy(output, photo)) {
            m_wasAlreadyCopied = true;
            return {};
        }
        giveUp.dismiss();
        if (reserveFree(path)) {
            m_nameTaken = std::max(m_nameTaken, taken);
            return path;
        }
        delivery.shots().release(path);
    }
}

void BatchAsset::reserveNames(const Inputs &inputs)
{
    const std::shared_ptr<const Settings> settings = inputs.version->settingsAsset()->settings();
    const std::shared_ptr<const ExifList> exif = inputs.master->exifAsset()->exifList();
    const OptionList none;
    const SettingsLayer *layer = settings ? settings->mainLayer() : nullptr;
    Rename::Photo photo{inputs.photo, exif ? *exif : ExifList(), layer && layer->options ? *layer->options : none, inputs.version->name()};
    QStringList wanted;
    const bool areCopies = std::ranges::all_of(*m_outputs, [](const auto &output) { return output->getType() == OutputFormat::Copy; });
    const QString shot = areCopies ? m_job->delivery().shots().shotKey(inputs.photo) : QString();
    {
        Rename::Shots unknown;
        Rename::Session session(*globals->renamer, shot, areCopies ? m_job->delivery().named() : unknown);
        session->jobName = m_jobName;
        session->queueName = m_queueName;
        const QString base = m_relativeDest ? QFileInfo(inputs.photo).absolutePath() + u'/' : QString();
        const QString folder = QDir::cleanPath(base + session->generateDirname(photo, m_destDir));
        if (!QDir::isAbsolutePath(folder))
            throw BError(QObject::tr("No folder is selected."), BError::NoInput);
        for (const auto &output : *m_outputs) {
            if (const auto *file = dynamic_cast<const FileOutputFormat *>(output.get()))
                photo.extension = file->extension();
            const QString subfolder = output->subdir.isEmpty() ? QString() : u'/' + session->generateDirname(photo, output->subdir);
            const QString target = QDir::cleanPath(folder + subfolder);
            const bool isThere = m_relativeDest && output->movesPhoto() && isInSubfolder(inputs.photo, target);
            wanted += isThere ? inputs.photo : target + u'/' + session->generateFilename(photo, output->fileTemplate());
        }
    }
    // Save the counters now, so that no number is used twice after a crash
    if (Rename::counts(m_destDir)
        || std::ranges::any_of(*m_outputs, [](const auto &output) { return Rename::counts(output->rename) || Rename::counts(output->subdir); })) {
        const Rename::Session session(*globals->renamer, true);
        session->saveHash();
        if (areCopies)
            m_job->noteShot(shot);
    }
    for (size_t i = 0; i < m_outputs->size(); ++i) {
        if (!makes(*(*m_outputs)[i]))
            continue;
        const QString folder = QFileInfo(wanted[qsizetype(i)]).path();
        stopIfAway(folder);
        const auto *const copy = dynamic_cast<const CopyOutputFormat *>((*m_outputs)[i].get());
        if (copy && !QFileInfo::exists(folder) && hasMovedCopy(*copy, inputs.photo)) { // the folder would stay empty
            m_wasAlreadyCopied = true;
            wanted[qsizetype(i)].clear();
            continue;
        }
        if (!checkAndCreate(folder)) {
            stopIfNoRoom(folder);
            throw BError(QObject::tr("The folder %1 can't be created.").arg(folder), BError::NoInput);
        }
        if (!m_relativeDest)
            m_job->noteFolder(folder);
    }
    for (size_t i = 0; i < m_outputs->size(); ++i) {
        const OutputFormat &output = *(*m_outputs)[i];
        const QString &path = wanted[qsizetype(i)];
        if (!makes(output) || path.isEmpty())
            m_paths += QString();
        else if (const auto *const copy = dynamic_cast<const CopyOutputFormat *>(&output))
            m_paths += reserveCopy(*copy, path, inputs);
        else
            m_paths += reservePicture(output, path, inputs);
    }
    if (m_job->isWritten()) {
        m_job->noteNames(m_number, m_paths);
        // From now on the names belong to the job, which may continue after a restart of the program. So a file that
        // can't be completed must not release its name
        for (const QString &path : std::as_const(m_paths))
            nameWasFilled(path);
    }
    m_isNamed = true;
    sendAssetChanged();
}

// --- Outputs

namespace {

/// Copies or moves the photo on a thread for file access.
class CopyAsset : public IoAsset
{
public:
    /// `edited`: the photo with edits that its own sidecar lacks, to be written to the copy's sidecar. May be null.
    CopyAsset(const AssetPtr<ImageMasterAsset> &master, const QString &photo, const QString &copy, const AssetPtr<ImageMasterAsset> &edited, bool removeOriginal,
              const std::shared_ptr<BatchJob> &job)
        : IoAsset({}, s_allocator), master(master), photo(photo), m_copy(copy), m_edited(edited), m_removeOriginal(removeOriginal), m_job(job)
    {
    }

    bool valid() override { return m_isDone; }
    TMReturnStatus run() override
    {
        bool diskWasFull = isNearlyFull(QFileInfo(m_copy).path());
        const auto isInPlace = [this] { return m_job->delivery().missing(QFileInfo(m_copy).path()).isEmpty(); };
        const auto addEdits = [this] { return !m_edited || m_edited->writeSidecarOf(m_copy); };
        if (!diskWasFull)
            outcome = PhotoCopy::make(photo, m_copy, m_removeOriginal, diskWasFull, isInPlace, addEdits);
        std::unique_lock list(*waitList());
        m_isDone = !diskWasFull;
        return endRun(list, diskWasFull ? OutputAsset::diskFull : 0);
    }

    const AssetPtr<ImageMasterAsset> master;
    const QString photo;
    std::atomic<PhotoCopy::Outcome> outcome{PhotoCopy::Failed};

private:
    const QString m_copy;
    const AssetPtr<ImageMasterAsset> m_edited;
    const bool m_removeOriginal;
    const std::shared_ptr<BatchJob> m_job;
    std::atomic<bool> m_isDone{false};
};

}

/// Creates the first output in m_remainingOutputs.
void BatchAsset::makeOutput(const Inputs &inputs, AutoUser &user)
{
    const OutputFormat &output = *(*m_outputs)[size_t(m_remainingOutputs.first())];
    const QString path = m_paths[m_remainingOutputs.first()];
    if (output.getType() == OutputFormat::Copy) {
        const bool isMoved = output.movesPhoto() && m_remainingOutputs.size() == 1; // the other outputs still need the original
        m_copying = new CopyAsset(inputs.master, inputs.photo, path, withEditsForCopy(inputs.master, inputs.photo, user), isMoved, m_job);
        finishCopy(user);
    } else {
        render(static_cast<const FileOutputFormat &>(output), path, inputs, user);
        m_remainingOutputs.removeFirst();
        const std::shared_ptr<const CameraReader> file = inputs.version->cameraReader();
        if (m_problem.isEmpty() && file && file->isDamaged()) {
            stopIfAway(QFileInfo(inputs.photo).absolutePath()); // its disk may have just been removed
            m_problem = QCoreApplication::translate("ImageItem", "The file is damaged: a part of the picture is missing.");
        }
    }
}

/// Removes a moved photo from browsed folders, so that it can't be edited there any more. Writes edits that were made
/// there until now to the copy's sidecar.
static void finishMove(ImageMasterAsset &master, const QString &photo, const QString &copy)
{
    leaveBrowser({photo});
    if (master.hasUnwrittenEdits() && master.writeSidecarOf(copy) && QFileInfo(copy).fileName() != QFileInfo(photo).fileName())
        PhotoCopy::CopyBatchRenameVersionsInXMP(copy);
}

void BatchAsset::finishCopy(AutoUser &user)
{
    m_copying->need(user);
    const AssetPtr<CopyAsset> made(std::exchange(m_copying, {}));
    const PhotoCopy::Outcome outcome = made->outcome;
    if (outcome == PhotoCopy::Failed)
        stopIfFirstTry(QFileInfo(made->photo).absolutePath());
    const auto &copy = static_cast<const CopyOutputFormat &>(*(*m_outputs)[size_t(m_remainingOutputs.first())]);
    const QString path = m_paths[m_remainingOutputs.takeFirst()];
    if (outcome == PhotoCopy::Failed) { // continue, as the other outputs can still be created
        m_problem = QObject::tr("It could not be copied to %1.").arg(QFileInfo(path).path());
        m_hasFailed = true;
    } else if (outcome == PhotoCopy::OriginalStays && m_problem.isEmpty()) {
        m_problem = QObject::tr("It was copied, but the original can't be deleted.");
    }
    // Outputs of the photo's other versions may still need it
    const bool mayLeave = made->master->versions().size() == 1
        || std::ranges::all_of(*m_outputs, [](const auto &output) { return output->getType() == OutputFormat::Copy; });
    if (outcome == PhotoCopy::Complete && copy.movesPhoto() && mayLeave)
        finishMove(*made->master, made->photo, path);
    if (outcome != PhotoCopy::Failed && copy.importAfterCopy)
        PhotoCopy::import(copy, m_jobName, path);
}

static AssetPtr<OutputAsset> makeEncoder(const FileOutputFormat &output)
{
    switch (output.fileFormat) {
    case FileOutputFormat::Jpeg: {
        auto *jpeg = new JpegOutputAsset;
        jpeg->quality = output.quality;
        return AssetPtr<OutputAsset>(jpeg);
    }
    case FileOutputFormat::Tiff8:
    case FileOutputFormat::Tiff16:
        return AssetPtr<OutputAsset>(new TiffOutputAsset);
    default:
        return AssetPtr<OutputAsset>(new ImageOutputAsset);
    }
}

void BatchAsset::render(const FileOutputFormat &output, const QString &path, const Inputs &inputs, AutoUser &user)
{
    if (!m_proxy || m_proxyPresets != output.presets) {
        m_proxyPresets = output.presets;
        m_proxy = new ProxyVersionAsset(inputs.version, output.presets);
    }
    m_proxy->pushSettings(user);
    const AssetPtr<TileStack> source = m_proxy->tileStack(output.mipQuality);
    if (!source)
        throw BError(QObject::tr("It can't be read."), BError::NoCameraReader);
    // Keep the decoder in memory: otherwise it starts again for each stripe when many photos are processed at once
    if (const AssetPtr<RowRenderer> decoder = RowRenderer::of(*source))
        user.use(decoder);
    if (!m_output) {
        const SettingsLayer *layer = m_proxy->settingsAsset()->settings()->mainLayer();
        const int rotation = layer && layer->options ? layer->options->get(Options::autorotate) & 3 : 0;
        const bool isManaged = !layer || !layer->options || layer->options->get(Options::colormode) != 0;
        auto *extra = new PostImageExtraPipeSettings;
        extra->scale = output.scaleFor(source->size(), rotation % 2);
        extra->inputProfile = isManaged ? BString(ICCManager::linearProfile) : BString();
        extra->outputProfile = output.embed.profilePath;
        extra->sharpens = output.outputSharpOn;
        extra->sharpenRadius = output.outputSharpRad;
        extra->sharpenThreshold = output.outputSharpThresh;
        extra->sharpenAmount = output.outputSharpenAmt;
        m_output = makeEncoder(output);
        m_output->setImage(AssetPtr<TileStack>(
            new TileStack(*PostPipe::instance(), extra, AssetPtr<PipeVersion>(BaseAssetPtr(m_proxy)), output.mipQuality, true)));
        m_output->exifAsset = inputs.master->exifAsset();
        m_output->settingsAsset = m_proxy->settingsAsset();
        m_output->fileName = path;
        m_output->hiddenName = PictureOwner(inputs.version, output.rename).hiddenName(path);
        m_output->allowOverwrite = true; // the name is reserved for this item
        m_output->rotation = rotation;
        m_output->sixteenBit = output.fileFormat == FileOutputFormat::Tiff16 || output.fileFormat == FileOutputFormat::Png16;
        m_output->embed = output.embed;
        if (m_remainingOutputs.size() == 1) {
            m_output->purgeableSource = source;
            m_output->outputComplete = [this] {
                m_isAlmostDone = true;
                sendAssetChanged();
            };
        }
    }
    m_output->need(user);
    m_output = nullptr;
    finishOutput(output, path);
}

void BatchAsset::finishOutput(const FileOutputFormat &output, const QString &path)
{
    if (output.getType() == OutputFormat::Gallery
        && !createGallery(static_cast<const GalleryOutputFormat &>(output), path, AssetPtr<VersionAsset>(BaseAssetPtr(m_proxy)), m_order)) {
        if (isDiskFull(QFileInfo(path).path()))
            throw endRun(this, OutputAsset::diskFull);
        m_problem = noFileBeside(path);
        m_hasFailed = true;
    }
    if (!output.openExternal || output.externalViewer.isEmpty())
        return;
    QStringList arguments = QProcess::splitCommand(output.externalViewerArgs);
    if (arguments.filter(QStringLiteral("%1")).isEmpty())
        arguments += QStringLiteral("%1");
    if (!zoltri::launchProcess(output.externalViewer, arguments.replaceInStrings(QStringLiteral("%1"), path), QFileInfo(path).path()) && m_problem.isEmpty())
        m_problem = QCoreApplication::translate("ArgyllCameraProfiler", "%1 can't be started.").arg(output.externalViewer);
}
