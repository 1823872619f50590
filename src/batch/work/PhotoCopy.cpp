#include "batch/work/PhotoCopy.h"

#include "Asset/import/AddInPlace.h"
#include "Asset/sidecar/MasterSidecar.h"
#include "Asset/sidecar/SidecarFiles.h"
#include "batch/outputs/OutputFormat.h"
#include "catalog/tables/MasterFileTable.h"
#include "core/files/Companions.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"

#include <QFileInfo>

static QString besideCopy(const Companion &companion, const QString &copy)
{
    const QFileInfo file(copy);
    return file.path() + u'/' + companion.nameBeside(file.fileName());
}

bool PhotoCopy::isFree(const QString &photo, const QString &copy)
{
    return std::ranges::none_of(Companions().of(QFileInfo(photo)), [&](const Companion &one) {
        const QString file = besideCopy(one, copy);
        return QFileInfo::exists(file) && (one.followsWholeName || !haveSameContent(one.path, file) || !Companions().areSharedBy(QFileInfo(copy)));
    });
}

/// Returns the photo's own sidecar, with versions that are named after `file`. Empty if there is none that can be read.
static QByteArray sidecarNamedAfter(const QFileInfo &file, const QString &photo)
try {
    std::optional<MasterSidecar> sidecar = MasterSidecar::of(photo);
    for (int item = 0; sidecar && item < sidecar->count(); ++item)
        if (const std::optional<MasterSidecar::Version> version = sidecar->version(item))
            sidecar->setVersion(item, item == 0 ? file.fileName() : QStringLiteral("%1_v%2").arg(file.completeBaseName()).arg(item + 1), version->settings);
    return sidecar ? sidecar->serialize() : QByteArray();
} catch (const XmpError &error) {
    qWarning("CopyBatchRenameVersions:  XMP Error: %d, %s", error.id(), error.what());
    return {};
}

static bool haveSameCompanions(const QString &photo, const QString &copy, Companions &files)
{
    return std::ranges::all_of(files.of(QFileInfo(photo)), [&](const Companion &one) {
        const QFileInfo file(copy);
        if (haveSameContent(one.path, besideCopy(one, copy)))
            return true;
        if (file.fileName() == QFileInfo(photo).fileName() || one.path != SidecarFiles::existing(SidecarFiles::own(photo)))
            return false;
        const QByteArray sidecar = sidecarNamedAfter(file, photo); // as make() writes it
        return !sidecar.isEmpty() && sidecar == sidecarNamedAfter(file, copy);
    });
}

bool PhotoCopy::isMade(const QString &photo, const QString &copy, bool withCompanions)
{
    if (QFileInfo(photo).size() == 0 || !haveSameContent(photo, copy))
        return false;
    Companions files;
    const QFileInfo own(photo), made(copy);
    // A raw file and its JPEG get the same name together, so if one has to be copied again, both are
    const auto hasSame = [&](const QString &name) {
        const QFileInfo file(name);
        const QString copied = made.path() + u'/' + made.completeBaseName() + u'.' + file.suffix();
        const bool isOther = name != photo && file.completeBaseName() == own.completeBaseName() && isImageFileName(name) && QFileInfo::exists(copied);
        return !isOther || haveSameCompanions(name, copied, files);
    };
    return !withCompanions || (haveSameCompanions(photo, copy, files) && std::ranges::all_of(files.namesakes(own), hasSame));
}

/// True if an earlier copy has the date of its original, or a newer one. Such a copy is kept, with others' changes.
static bool isUpToDate(const QString &copy, const QString &original)
{
    const QDateTime copied = QFileInfo(copy).lastModified(), changed = QFileInfo(original).lastModified();
    MasterFileTableItem known;
    known.setXmpDate(changed.toUTC());
    // Portable disks, and some programs, only store whole seconds
    return copied.isValid() && (copied >= changed || MasterFileTable::isSameDate(known.xmpDate, copied.toUTC()));
}

PhotoCopy::Outcome PhotoCopy::make(const QString &photo, const QString &copy, bool removeOriginal, bool &diskWasFull,
                                   const std::function<bool()> &isInPlace, const std::function<bool()> &addEdits)
{
    diskWasFull = false;
    if (!QFileInfo::exists(photo)) {
        // The photo may have been moved just before a crash, which left no note of that in the job's log
        const bool isMoved = removeOriginal && QFileInfo(copy).size() > 0;
        if (!isMoved)
            qWarning("Copy batch: Original file %s doesn't exist!", qPrintable(photo));
        return isMoved ? Complete : Failed;
    }
    const QString sidecar = SidecarFiles::own(photo);
    // With the size, as some disks store only even seconds
    const auto stateOfSidecar = [&sidecar] {
        const QFileInfo file(sidecar);
        return std::pair(file.lastModified(), file.size());
    };
    const auto copiedState = stateOfSidecar();
    Companions files;
    const QList<Companion> companions = files.of(QFileInfo(photo));
    QStringList originals{photo};
    bool isComplete = copyFileOver(photo, copy, &diskWasFull);
    for (qsizetype i = 0; isComplete && i < companions.size(); ++i) {
        const QString there = besideCopy(companions[i], copy);
        isComplete = (!removeOriginal && isUpToDate(there, companions[i].path)) || copyFileOver(companions[i].path, there, &diskWasFull);
        // Shared companions stay as long as another photo of the same name needs them
        if (companions[i].followsWholeName || !files.areSharedBy(QFileInfo(photo)))
            originals += companions[i].path;
    }
    if (!isComplete) {
        qWarning().noquote() << "Copy batch: Error copying file (" << photo << ") to destination (" << copy << ')';
        return Failed;
    }
    const bool hasEdits = !addEdits || addEdits();
    const auto nameVersions = [&] {
        if (QFileInfo(copy).fileName() != QFileInfo(photo).fileName())
            CopyBatchRenameVersionsInXMP(copy);
    };
    nameVersions();
    if (!removeOriginal)
        return Complete;
    syncFolder(QFileInfo(copy).path());
    if (isInPlace && !isInPlace())
        return Failed;
    if (!hasEdits)
        return OriginalStays;
    Outcome outcome = Complete;
    const std::unique_lock noSidecars(SidecarFiles::s_writing); // a sidecar that is written now would be left behind
    if (stateOfSidecar() != copiedState) { // the user has continued to edit
        if (!copyFileOver(sidecar, SidecarFiles::own(copy)))
            return OriginalStays;
        nameVersions();
        if (!originals.contains(sidecar))
            originals += sidecar;
    }
    for (const QString &original : std::as_const(originals))
        if (QFile file(original); !file.remove()) {
            qWarning("Copy batch: Problem deleting %s : %s", qPrintable(original), qPrintable(file.errorString()));
            outcome = OriginalStays; // for example on a write-protected card
        }
    return outcome;
}

void PhotoCopy::CopyBatchRenameVersionsInXMP(const QString &copy)
{
    const QByteArray content = sidecarNamedAfter(QFileInfo(copy), copy);
    QFile sidecar(SidecarFiles::existing(SidecarFiles::own(copy)));
    // make() compares this date to find later changes by others
    const QDateTime date = QFileInfo(sidecar).lastModified();
    QString problem;
    if (!content.isEmpty() && SidecarFiles::save(sidecar.fileName(), content, &problem) && sidecar.open(QIODevice::ReadWrite))
        SidecarFiles::setDate(sidecar, date);
}

void PhotoCopy::import(const CopyOutputFormat &output, const QString &jobName, const QString &copy)
{
    ImportSettings settings = output.importSettings;
    settings.jobName = jobName;
    settings.presetList = output.presets;
    const QFileInfo file(copy);
    addInPlace(settings, file.absolutePath(), {file.fileName()}, true);
}
