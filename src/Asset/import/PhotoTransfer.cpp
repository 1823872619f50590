#include "Asset/import/PhotoTransfer.h"

#include "Asset/import/ImportSettings.h"
#include "core/files/FreeName.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"

#include <QCoreApplication>
#include <QDir>
#include <QFileInfo>

#include <cstdio>

PhotoTransfer::PhotoTransfer(bool move, Ask ask, std::function<bool(const QString &)> isCatalogued)
    : m_move(move), m_ask(std::move(ask)), m_isCatalogued(std::move(isCatalogued))
{
}

PhotoTransfer::~PhotoTransfer()
{
    if (m_shots)
        m_shots->lookAgain(m_given);
}

PhotoTransfer::Outcome PhotoTransfer::bring(const QString &from, const QString &to) const
{
    for (bool diskWasFull = false; !addFile(from, to, m_move, &diskWasFull);) {
        if (QFileInfo::exists(to))
            return NameTaken;
        if (const QString folder = QFileInfo(to).path(); !QFileInfo::exists(folder) && QDir().mkpath(folder))
            continue; // the user has renamed the folder meanwhile
        const Answer answer = m_ask(from, diskWasFull ? QFileInfo(to).path() : QString());
        if (answer != Retry)
            return answer == Abort ? Aborted : LeftOut;
    }
    return Brought;
}

PhotoTransfer::Result PhotoTransfer::transfer(const QString &photo, const QString &folder, const QString &name)
{
    const QFileInfo source(photo);
    if (!source.exists())
        return {{}, QCoreApplication::translate("FolderImportAsset", "The file is gone."), false};
    const QList<Companion> companions = m_companions.of(source);
    const QDir target(folder);
    if (!m_targets.contains(folder))
        SafeFile::removeLeftovers(folder); // incomplete photos from an interrupted import
    m_targets += folder;
    if (m_move && source.canonicalPath() == target.canonicalPath() && source.fileName() == name)
        return {photo, {}, false}; // already there; under another name, its versions would lose it
    if (!m_shots)
        m_shots = ShotNames::ofImports();
    const auto isUsable = [](const QString &from, const QString &to) {
        const QFileInfo there(to);
        return (!there.exists() && !there.isSymLink() && !existsInOtherCase(to)) || (there.isFile() && haveSameContent(from, to));
    };

    for (int number = 0;; ++number) {
        const QString newName = number == 0 ? name : numberedName(name, number), newPhoto = target.filePath(newName);
        QList<std::pair<QString, QString>> files{{photo, newPhoto}};
        for (const Companion &companion : companions)
            files += {companion.path, target.filePath(companion.nameBeside(newName))};
        if (m_given.contains(newPhoto)
            || !std::all_of(files.begin(), files.end(), [&](const auto &file) { return isUsable(file.first, file.second); })
            || m_isCatalogued(newPhoto) || !m_shots->claim(photo, newPhoto))
            continue;

        QStringList brought;
        Outcome outcome = Brought;
        for (const auto &[from, to] : std::as_const(files)) {
            if (QFileInfo::exists(to))
                continue;
            outcome = bring(from, to);
            if (outcome == Brought)
                brought += to;
            else if (outcome != LeftOut || from == photo)
                break;
        }
        if (outcome == Brought || (outcome == LeftOut && QFileInfo::exists(newPhoto))) {
            if (!brought.isEmpty())
                syncFolder(folder);
            m_given += newPhoto;
            return {newPhoto, {}, false};
        }
        m_shots->release(newPhoto);
        for (const QString &path : std::as_const(brought))
            QFile::remove(path);
        if (outcome != NameTaken)
            return {{}, QCoreApplication::translate("FolderImportAsset", "The file could not be copied."), outcome == Aborted};
    }
}

static constexpr QLatin1String asideEnding(".moved");

/// Deletes an original. Original and copy may be the same file with two paths, as on a disk that is mounted twice. So
/// the original is renamed first, and deleted only if the copy can still be opened.
static void removeOriginal(const QString &original, const QString &copy)
{
    const QString aside = original + asideEnding;
    if (QFileInfo::exists(aside) || ::rename(QFile::encodeName(original).constData(), QFile::encodeName(aside).constData()) != 0)
        return;
    if (QFile(copy).open(QIODevice::ReadOnly))
        QFile::remove(aside);
    else
        ::rename(QFile::encodeName(aside).constData(), QFile::encodeName(original).constData());
}

/// Restores the names of files that an interrupted removeOriginal() has renamed. Never overwrites a file.
static void putBack(const QFileInfo &photo)
{
    const QString pattern = ImportSettings::patternFor(photo.completeBaseName()) + QLatin1String(".*") + asideEnding;
    for (const QString &name : photo.dir().entryList({pattern}, QDir::Files | QDir::Hidden))
        QFile::rename(photo.dir().filePath(name), photo.dir().filePath(name.chopped(asideEnding.size())));
}

void PhotoTransfer::removeOriginals(const QString &photo, const QString &moved, bool justBrought)
{
    const QFileInfo source(photo), target(moved);
    if (!justBrought)
        putBack(source);
    if (!source.exists() || !target.exists() || source.canonicalFilePath() == target.canonicalFilePath())
        return;
    // A copy has the time of its original, so unchanged photos needn't be read again. Sidecars are always compared: a
    // new rating doesn't change their length, and within the two seconds of a card's clock, not even their time.
    const bool isUnchanged = justBrought && source.size() == target.size() && source.lastModified() == target.lastModified();
    if (!isUnchanged && !haveSameContent(photo, moved))
        return;
    Companions afterPutBack;
    Companions &originals = justBrought ? m_originals : afterPutBack;
    const bool areShared = originals.areSharedBy(source);
    for (const Companion &companion : originals.of(source)) {
        const QString copy = target.dir().filePath(companion.nameBeside(target.fileName()));
        if ((companion.followsWholeName || !areShared) && haveSameContent(companion.path, copy))
            removeOriginal(companion.path, copy);
    }
    removeOriginal(photo, moved);
}
