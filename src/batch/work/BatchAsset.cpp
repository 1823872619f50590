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
#include <QThread>

static std::atomic<quint64> s_made{0};

BatchAsset::BatchAsset(const BatchItem &item, const QString &queueName)
    : Asset({}, s_allocator), m_versionId(item.versionId), m_name(item.name), m_jobName(item.jobName), m_queueName(queueName),
      m_destDir(item.destDir), m_relativeDest(item.relativeDest), m_made(item.made), m_outputs(item.outputs), m_job(item.job),
      m_number(item.number), m_wasTried(item.wasTried), m_order(++s_made), m_paths(item.paths), m_nameTaken(item.nameTaken),
      m_wasThere(item.wasThere), m_isNamed(!item.paths.isEmpty())
{
}

BatchAsset::~BatchAsset()
{
    if (m_preflight)
        m_preflight->removeDependent(this);
    if (!m_isDone && !m_job->isWritten())
        giveUpNames(); // no later start goes on with them
}

void BatchAsset::giveUpNames()
{
    Delivery::releaseNames(m_paths);
    for (const QString &path : std::as_const(m_paths))
        m_job->delivery().giveUp(path);
    m_paths.clear();
    m_nameTaken = NameTaken::No;
    m_wasThere = false;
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

/// For a photo in this folder that can't be read: ends the run, so that it begins once more, see BatchControllerAsset::postpone(). Returns if that was in vain.
void BatchAsset::tryAgain(const QString &folder)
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
        if (!m_job->delivery().missing(folder).isEmpty()) {
            removeMisplaced();
            stopIfAway(folder);
        }
}

/// Files that were written just after the disk had gone lie in its empty mount point, where nobody would ever see them.
void BatchAsset::removeMisplaced() const
{
    for (qsizetype i = 0; m_begun.isValid() && i < m_paths.size(); ++i) {
        const QFileInfo file(m_paths[i]);
        if (file.isFile() && file.metadataChangeTime() >= m_begun && !(*m_outputs)[size_t(i)]->movesPhoto())
            QFile::remove(m_paths[i]);
    }
}

/// Ends the run if the folder's disk is full or away. The photo gives its names up, as there may be no room for these either.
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
        stopIfAnyIsAway(); // also where a file could not be written, which ends the run below
    try {
        if (m_copying)
            finishCopy(user); // first: once its file is moved, the photo may leave its catalog at any time
        if ((!m_begun.isValid() || !m_left.isEmpty()) && !makeOutputs(user))
            return endRun(this); // it is run again
        for (const QString &folder : folders())
            syncFolder(folder); // else a stick that is pulled out now has the file, but not its name
        stopIfAnyIsAway(); // what was just written may have gone with the disk, or lie in its mount point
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

/// Has the catalog take over what others have written into the sidecar, as it does by itself only for photos that are shown. False until it has, but for
/// three seconds at most.
bool BatchAsset::isUpToDate(const ImageMasterAsset &master)
{
    if (m_refreshed.hasExpired() || !master.isStale(!master.sidecarsWanted()))
        return true;
    if (m_refreshed.isForever())
        // The catalog may be unable to store it, and leaves alone what another shot says
        m_refreshed.setRemainingTime(refreshPhoto(master.dbId()).isEmpty() && MasterSidecar::of(master.filePathName(), nameOfShot(master.dbId())) ? 3000 : 0);
    else
        QThread::msleep(10);
    return false;
}

/// False if it isn't this photo's turn yet, or edits of others are on their way to it.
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
        if (!folder.exists()) { // or it would be made anew for files beside the photo
            tryAgain(folder.path());
            throw BError(QObject::tr("It can't be read."), BError::NoInput);
        }
        if (isReplaced(CatalogTables::instance().masterFileTable.getItem(inputs.master->dbId()), inputs.photo)) {
            tryAgain(folder.path());
            throw BError(QCoreApplication::translate("PhotoActions", "Another photo has its name now."), BError::NoInput);
        }
        if ((m_preflight || inputs.master->hasUnwrittenEdits()) && !isUpToDate(*inputs.master)) // copies take the sidecar along as it is
            return false;
        if (!m_isNamed)
            reserveNames(inputs);
        m_begun = QDateTime::currentDateTimeUtc();
        for (const bool areMoves : {false, true}) // what is made of the photo needs its file
            for (qsizetype i = 0; i < m_paths.size(); ++i)
                if (!m_paths[i].isEmpty() && (*m_outputs)[size_t(i)]->movesPhoto() == areMoves)
                    m_left += i;
    }
    while (!m_left.isEmpty())
        makeOutput(inputs, user);
    return true;
}

/// For a photo that was moved just before a crash, and so has left its catalog: has the copy imported. False if there is none.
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
    m_name = folder + u'/' + inputs.version->name(); // several cameras may use one name
    stopIfAway(folder);
    inputs.master->cameraReaderAsset()->need(user);
    inputs.master->exifAsset()->need(user);
    inputs.version->settingsAsset()->need(user);
    return inputs;
}

/// What takes longest to load before the photo can be developed. Copies need nothing.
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

/// True if the file is the photo itself, or one that a catalog shows: no delivery replaces these.
static bool isPhoto(const QString &path, const QString &photo)
{
    QStringList names{path};
    const QChar last = path.back();
    if (QFileInfo::exists(path.chopped(1) + (last.isLower() ? last.toUpper() : last.toLower()))) // to this disk "a.jpg" and "a.JPG" are one file
        names += inOtherLetters(path);
    return std::ranges::any_of(names, [&photo](const QString &name) { return isSameFile(name, photo) || PhotoRows::isInACatalog(name); });
}

/// True if the program has created the picture. In a folder of finished pictures, also requires that it was created from
/// this photo.
static bool isReplaceablePicture(const QString &path, const QString &photo)
{
    const bool isAmongFinished = namesProgram(photo) && isSameFile(QFileInfo(path).path(), QFileInfo(photo).path());
    return !haveSameContent(path, photo) && (isAmongFinished ? isMadeOf(path, photo) : namesProgram(path)) && !isPhoto(path, photo);
}

/// True if the file is the photo's copy, and no other program has changed it.
static bool isReplaceableCopy(const QString &path, const QString &photo)
{
    // Others have written into the photo since, but not into the copy: its time is still older than its birth, which not every disk knows
    const auto isOutdated = [&photo, copy = QFileInfo(path)] {
        constexpr int step = 2; // some disks know only every other second
        return copy.lastModified().addSecs(step) < QFileInfo(photo).lastModified() && copy.lastModified() < copy.birthTime();
    };
    return (haveSameContent(path, photo) || (isOutdated() && haveSamePixels(path, photo))) && !isPhoto(path, photo);
}

/// The photo in the catalog with edits that its own sidecar can't take, so that the copy's is to have them. Null if there are none.
static AssetPtr<ImageMasterAsset> withEditsForCopy(const AssetPtr<ImageMasterAsset> &master, const QString &photo, AutoUser &user)
{
    // What the user sees comes before the edits of other catalogs
    const AssetPtr<ImageMasterAsset> edited = master->hasUnwrittenEdits() ? master : SharedPhotos::withUnwrittenEdits(master->dbId().db, photo, user);
    return edited && edited->writeBeforeCopy() ? AssetPtr<ImageMasterAsset>() : edited;
}

/// Whether the photo was moved into this subfolder before, such as that of its year: else each run would move it one level deeper.
static bool isSorted(const QString &photo, const QString &folder)
{
    const QString own = QFileInfo(photo).absolutePath();
    QString below = QDir(own).relativeFilePath(folder);
    while (below.startsWith(QLatin1String("../")))
        below.remove(0, 3);
    return own.endsWith(u'/' + below);
}

/// Whether the photo was copied there before. Its sidecars have to be the same, too, unless the copy was for a catalog, where it may have been edited, or
/// has got edits that the photo's own sidecar lacks.
bool BatchAsset::finds(const CopyOutputFormat &output, const QString &path, const Inputs &inputs)
{
    AutoUser user;
    const QString &photo = inputs.photo;
    static const QRegularExpression number(QStringLiteral("_\\d+(?=\\.[^.]*$)"));
    const bool isItself = isSameFile(path, photo);
    const QString other = isItself ? QString(photo).remove(number) : path; // a copy that was made beside its photo needs none itself
    const bool isEnough = isItself && (output.importAfterCopy || output.movesPhoto());
    // Other programs may have changed the copy's metadata. Moves delete the photo, so they need an exact copy
    const auto isDownloaded = [&] {
        return output.importAfterCopy && !output.movesPhoto() && QFileInfo(other).lastModified() >= QFileInfo(photo).lastModified() && haveSamePixels(photo, other);
    };
    if (!isEnough && (other == photo || (!PhotoCopy::isMade(photo, other, !output.importAfterCopy && !withEditsForCopy(inputs.master, photo, user)) && !isDownloaded())))
        return false;
    m_wasThere = true;
    if (output.importAfterCopy && !PhotoRows::catalogsWith(path).contains(DbManager::indexOf(QUuid(output.importSettings.libraryUuid))))
        PhotoCopy::import(output, m_jobName, path);
    return true;
}

static QString nameAt(const QString &wanted, int number) { return number ? numberedName(wanted, number) : wanted; }

/// Creates an empty file with a name that the delivery has claimed. Returns false and gives the name up if another program has just taken it, or if a file
/// has it in other letters. Throws BError if no file can be created.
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

/// With "Replace existing files", a picture replaces the last one of the same photo and version; if there is none, it takes the first name that no other
/// photo or version has. Without, it takes the first free name. `count`: the outputs that still want the name.
QString BatchAsset::reservePicture(const OutputFormat &output, const QString &wanted, qsizetype count, const Inputs &inputs)
{
    Delivery &delivery = m_job->delivery();
    const Delivery::Owner job{m_queueName, m_versionId};
    const PictureOwner owner(inputs.version, output.rename);
    const auto isTaken = [&](const QString &path) { return m_paths.contains(path, Qt::CaseInsensitive) || delivery.isTaken(path, job); };
    if (output.allowOverwrite)
        for (const QString &path : owner.pictures(delivery.earlier(), wanted, count))
            if (!isTaken(path) && isReplaceablePicture(path, inputs.photo) && delivery.claim(path, job))
                return path;
    NameTaken taken = NameTaken::No;
    for (int number = 0;; ++number) {
        const QString path = nameAt(wanted, number);
        if (isTaken(path))
            continue;
        if (owner.isOfAnother(delivery.earlier(), path)) {
            taken = std::max(taken, NameTaken::ForGood);
        } else if (!delivery.claim(path, job)) {
            continue;
        } else if (QFileInfo::exists(path)) {
            const bool isReplaceable = isReplaceablePicture(path, inputs.photo);
            if (isReplaceable && output.allowOverwrite)
                return path;
            taken = std::max(taken, isReplaceable ? NameTaken::UntilReplaced : NameTaken::ForGood);
        } else if (reserveFree(path)) {
            m_nameTaken = std::max(m_nameTaken, taken);
            return path;
        }
    }
}

/// Returns the first name that no other shot has, nor its companions. Empty if the photo's copy is there already.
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
            if (!delivery.shots().isGiven(path))
                taken = std::max(taken, NameTaken::ForGood);
            continue;
        }
        if (m_paths.contains(path, Qt::CaseInsensitive) || !delivery.claim(path, {m_queueName, m_versionId})) {
            delivery.shots().takeBack(path);
            continue;
        }
        auto giveUp = qScopeGuard([&] { // the next photo may have its copy there
            delivery.giveUp(path);
            delivery.shots().takeBack(path);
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
        if (number > 0 && !haveSameContent(photo, photo)) { // the file with the wanted name may be its copy after all
            giveUpNames(); // the other outputs have none yet
            tryAgain(QFileInfo(photo).path());
            throw BError(QObject::tr("It can't be read."), BError::NoInput);
        }
        giveUp.dismiss();
        if (reserveFree(path)) {
            m_nameTaken = std::max(m_nameTaken, taken);
            return path;
        }
        delivery.shots().takeBack(path);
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
            const bool isThere = m_relativeDest && output->movesPhoto() && isSorted(inputs.photo, target);
            wanted += isThere ? inputs.photo : target + u'/' + session->generateFilename(photo, output->fileTemplate());
        }
    }
    // Save the counters now: after a crash, numbers must not come twice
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
        if (!checkAndCreate(folder)) {
            stopIfNoRoom(folder);
            throw BError(QObject::tr("The folder %1 can't be created.").arg(folder), BError::NoInput);
        }
        if (!m_relativeDest)
            m_job->noteFolder(folder);
    }
    for (size_t i = 0; i < m_outputs->size(); ++i) {
        const OutputFormat &output = *(*m_outputs)[i];
        const auto rest = wanted.cbegin() + qsizetype(i);
        if (!makes(output))
            m_paths += QString();
        else if (const auto *const copy = dynamic_cast<const CopyOutputFormat *>(&output))
            m_paths += reserveCopy(*copy, *rest, inputs);
        else
            m_paths += reservePicture(output, *rest, std::count(rest, wanted.cend(), *rest), inputs);
    }
    if (m_job->isWritten()) {
        m_job->noteNames(m_number, m_paths);
        // From now on the names belong to the job, which may go on after the program's end: a writer that stops half-way must not free them
        for (const QString &path : std::as_const(m_paths))
            nameWasFilled(path);
    }
    m_isNamed = true;
    sendAssetChanged();
}

// --- Outputs

namespace {

/// Copies on the threads that wait for disks.
class CopyAsset : public IoAsset
{
public:
    /// The copy's sidecar gets the edits of `edited`, which the photo's own can't take.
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

/// Makes the next output that is left.
void BatchAsset::makeOutput(const Inputs &inputs, AutoUser &user)
{
    const OutputFormat &output = *(*m_outputs)[size_t(m_left.first())];
    const QString path = m_paths[m_left.first()];
    if (output.getType() == OutputFormat::Copy) {
        const bool isMoved = output.movesPhoto() && m_left.size() == 1; // other outputs may need the original, too
        m_copying = new CopyAsset(inputs.master, inputs.photo, path, withEditsForCopy(inputs.master, inputs.photo, user), isMoved, m_job);
        finishCopy(user);
    } else {
        render(static_cast<const FileOutputFormat &>(output), path, inputs, user);
        m_left.removeFirst();
        const std::shared_ptr<const CameraReader> file = inputs.version->cameraReader();
        if (m_problem.isEmpty() && file && file->isDamaged()) {
            stopIfAway(QFileInfo(inputs.photo).absolutePath()); // perhaps its disk was just pulled out
            m_problem = QCoreApplication::translate("ImageItem", "The file is damaged: a part of the picture is missing.");
        }
    }
}

/// From now on nobody edits the moved photo where it was browsed. What was edited there until then comes with the copy.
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
        tryAgain(QFileInfo(made->photo).absolutePath());
    const auto &copy = static_cast<const CopyOutputFormat &>(*(*m_outputs)[size_t(m_left.first())]);
    const QString path = m_paths[m_left.takeFirst()];
    if (outcome == PhotoCopy::Failed) { // go on, as the other outputs can still be made
        m_problem = QObject::tr("It could not be copied to %1.").arg(QFileInfo(path).path());
        m_hasFailed = true;
    } else if (outcome == PhotoCopy::OriginalStays && m_problem.isEmpty()) {
        m_problem = QObject::tr("It was copied, but the original can't be deleted.");
    }
    const bool mayLeave = made->master->versions().size() == 1 // else files may still be made of other versions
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
    if (const AssetPtr<RowRenderer> decoder = RowRenderer::of(*source))
        user.use(decoder); // kept in use, or it starts again for each stripe when many photos are at work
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
        m_output->hiddenName = PictureOwner(inputs.version, output.rename).hiddenName().text();
        m_output->allowOverwrite = true; // the name is reserved for this item
        m_output->rotation = rotation;
        m_output->sixteenBit = output.fileFormat == FileOutputFormat::Tiff16 || output.fileFormat == FileOutputFormat::Png16;
        m_output->embed = output.embed;
        if (m_left.size() == 1) {
            m_output->spentSource = source;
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
    zoltri::launchProcess(output.externalViewer, arguments.replaceInStrings(QStringLiteral("%1"), path), QFileInfo(path).path());
}
