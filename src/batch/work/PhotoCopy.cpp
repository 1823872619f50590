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

/// What the photo's own sidecar holds, with versions that are called after that file. Empty if there is none that can be read.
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
        const QByteArray sidecar = sidecarNamedAfter(file, photo); // as make() leaves it
        return !sidecar.isEmpty() && sidecar == sidecarNamedAfter(file, copy);
    });
}

bool PhotoCopy::isMade(const QString &photo, const QString &copy, bool withCompanions)
{
    if (QFileInfo(photo).size() == 0 || !haveSameContent(photo, copy))
        return false;
    Companions files;
    const QFileInfo own(photo), made(copy);
    const auto hasSame = [&](const QString &name) { // a raw file and its JPEG get one name together, so if one is copied anew, both are
        const QFileInfo file(name);
        const QString copied = made.path() + u'/' + made.completeBaseName() + u'.' + file.suffix();
        const bool isOther = name != photo && file.completeBaseName() == own.completeBaseName() && isImageFileName(name) && QFileInfo::exists(copied);
        return !isOther || haveSameCompanions(name, copied, files);
    };
    return !withCompanions || (haveSameCompanions(photo, copy, files) && std::ranges::all_of(files.namesakes(own), hasSame));
}

/// An earlier copy is as old as its original. If that hasn't changed since, the copy stays, with whatever others have written there.
static bool isUpToDate(const QString &copy, const QString &original)
{
    const QDateTime copied = QFileInfo(copy).lastModified(), changed = QFileInfo(original).lastModified();
    MasterFileTableItem known;
    known.setXmpDate(changed.toUTC());
    return copied.isValid() && (copied >= changed || MasterFileTable::isSameDate(known.xmpDate, copied.toUTC())); // sticks, and some programs, keep whole seconds
}

PhotoCopy::Outcome PhotoCopy::make(const QString &photo, const QString &copy, bool removeOriginal, bool &diskWasFull,
                                   const std::function<bool()> &isInPlace, const std::function<bool()> &addEdits)
{
    diskWasFull = false;
    if (!QFileInfo::exists(photo)) {
        // The photo may have been moved just before a crash, which came before that was noted
        const bool isMoved = removeOriginal && QFileInfo(copy).size() > 0;
        if (!isMoved)
            qWarning("Copy batch: Original file %s doesn't exist!", qPrintable(photo));
        return isMoved ? Complete : Failed;
    }
    const QString sidecar = SidecarFiles::own(photo);
    const auto stateOfSidecar = [&sidecar] { // some disks know only every other second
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
        // Companions that another photo of the same name needs, too, stay with that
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
    const std::unique_lock noSidecars(SidecarFiles::s_writing); // a sidecar that is being written now would stay behind
    if (stateOfSidecar() != copiedState) { // the user has gone on editing
        if (!copyFileOver(sidecar, SidecarFiles::own(copy)))
            return OriginalStays;
        nameVersions();
        if (!originals.contains(sidecar))
            originals += sidecar;
    }
    for (const QString &original : std::as_const(originals))
        if (QFile file(original); !file.remove()) {
            qWarning("Copy batch: Problem deleting %s : %s", qPrintable(original), qPrintable(file.errorString()));
            outcome = OriginalStays; // on a card that is locked
        }
    return outcome;
}

void PhotoCopy::CopyBatchRenameVersionsInXMP(const QString &copy)
{
    const QByteArray content = sidecarNamedAfter(QFileInfo(copy), copy);
    QFile sidecar(SidecarFiles::existing(SidecarFiles::own(copy)));
    const QDateTime date = QFileInfo(sidecar).lastModified(); // make() tells by it who has written there since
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
