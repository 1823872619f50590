/*
 * Decides whether a file may be written to a path, and copies folders recursively. For a series of
 * files, the caller passes the same state to checkDestination() each time, so that an answer for
 * all files, or a cancellation, applies to the later ones.
 */
#include "spare/files/FileCopies.h"

#include "core/application/UserPrompt.h"
#include "core/files/FreeName.h"
#include "core/files/MoveFile.h"

#include <QCoreApplication>
#include <QDir>

static CopyState askToReplace(const QString &path)
{
    // Has to be in the order of `answers`, as the index of the chosen text selects the state.
    constexpr CopyState states[] = {CopyState::Yes, CopyState::No, CopyState::YesAll, CopyState::NoAll, CopyState::Cancel};
    const QStringList answers{QCoreApplication::translate("FileUtils", "Yes"), QCoreApplication::translate("FileUtils", "No"),
                              QCoreApplication::translate("FileUtils", "Yes to all"), QCoreApplication::translate("FileUtils", "No to all"),
                              QCoreApplication::translate("FileUtils", "Cancel")};
    return states[UserPrompt::instance().choose(
        QCoreApplication::translate("FileUtils", "Replace File"),
        QCoreApplication::translate("FileUtils", "Do you want to replace the existing file?"), answers,
        QCoreApplication::translate("FileUtils", "The folder already contains a file named:\n %1").arg(path))];
}

bool checkDestination(QString &path, CopyMode mode, CopyState &state, QWidget *)
{
    if (state == CopyState::Cancel)
        return false;
    if (mode == CopyRename) {
        path = uniqueName(path);
        state = CopyState::Yes;
        return true;
    }
    if (mode == CopyAsk && state != CopyState::YesAll) {
        // A free path needs no question. This leaves the state alone, so "No to all" still lets
        // new files through.
        if (!QFileInfo::exists(path))
            return true;
        // A plain Yes or No from an earlier file doesn't count here: the user is asked again.
        if (state != CopyState::NoAll)
            state = askToReplace(path);
    }
    return state == CopyState::Yes || state == CopyState::YesAll;
}

void zoltri::copyFiles(QString source, QString destination)
{
    if (!QFileInfo(source).isDir() || !QFileInfo(destination).isDir())
        return;
    const auto entries = QDir(source).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot, QDir::Name | QDir::IgnoreCase);
    for (const QFileInfo &entry : entries) {
        const QString target = destination + QLatin1Char('/') + entry.fileName();
        // This skips existing folders as well, with all their content, so folders are never
        // merged.
        if (QFileInfo::exists(target))
            continue;
        // A link to a folder may lead back to a parent folder, which would never end.
        if (entry.isDir() && !entry.isSymLink() && QDir().mkdir(target))
            copyFiles(entry.filePath(), target);
        else if (entry.isFile())
            copyFileOver(entry.filePath(), target);
    }
}
