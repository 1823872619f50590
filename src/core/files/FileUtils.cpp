#include "core/files/FileUtils.h"

#include "core/application/UserPrompt.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"

#include <QCoreApplication>
#include <QDebug>
#include <QDir>
#include <QFileInfo>

namespace {

bool removeTree(const QString &path, bool logged)
{
    if (QFileInfo(path).isSymLink())
        return QFile::remove(path);
    bool removed = true;
    const auto entries = QDir(path).entryInfoList(QDir::AllEntries | QDir::Hidden | QDir::System | QDir::NoDotAndDotDot);
    for (const QFileInfo &entry : entries) {
        if (entry.isDir() && !entry.isSymLink()) {
            if (logged)
                qDebug() << "removing old cache folder" << path;
            removed &= removeTree(entry.filePath(), logged);
        } else {
            removed &= QFile::remove(entry.filePath());
        }
    }
    return QDir().rmdir(path) && removed;
}

CopyState askToReplace(const QString &path)
{
    constexpr CopyState states[] = {CopyState::Yes, CopyState::No, CopyState::YesAll, CopyState::NoAll, CopyState::Cancel};
    const QStringList answers{QCoreApplication::translate("FileUtils", "Yes"), QCoreApplication::translate("FileUtils", "No"),
                              QCoreApplication::translate("FileUtils", "Yes to all"), QCoreApplication::translate("FileUtils", "No to all"),
                              QCoreApplication::translate("FileUtils", "Cancel")};
    return states[UserPrompt::instance().choose(
        QCoreApplication::translate("FileUtils", "Replace File"),
        QCoreApplication::translate("FileUtils", "Do you want to replace the existing file?"), answers,
        QCoreApplication::translate("FileUtils", "The folder already contains a file named:\n %1").arg(path))];
}

}

bool mkdirRecursive(QString path)
{
    return QDir().mkpath(QDir(path).absolutePath());
}

bool checkAndCreate(QString path)
{
    return QFileInfo::exists(path) || mkdirRecursive(path);
}

bool rmdirRecursive(QString path, bool result)
{
    return removeTree(path, true) && result;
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
        if (!QFileInfo::exists(path))
            return true;
        if (state != CopyState::NoAll)
            state = askToReplace(path);
    }
    return state == CopyState::Yes || state == CopyState::YesAll;
}

QString makeTmpDBPath(QString path)
{
    return path.startsWith(QLatin1Char('/')) ? path : QLatin1Char('/') + path;
}

bool supportedImageExtension(const QFileInfo &file)
{
    const QString suffix = file.suffix().toUpper();
    return !file.isDir() && suffix != QLatin1String("XMP") && suffix != QLatin1String("ZOL")
        && isImageFileName(file.fileName());
}

bool zoltri::rmdir(const QString &path)
{
    return removeTree(path, false);
}

void zoltri::copyFiles(QString source, QString destination)
{
    if (!QFileInfo(source).isDir() || !QFileInfo(destination).isDir())
        return;
    const auto entries = QDir(source).entryInfoList(QDir::AllEntries | QDir::NoDotAndDotDot, QDir::Name | QDir::IgnoreCase);
    for (const QFileInfo &entry : entries) {
        const QString target = destination + QLatin1Char('/') + entry.fileName();
        if (QFileInfo::exists(target))
            continue;
        // A link to a folder may lead back up and never end.
        if (entry.isDir() && !entry.isSymLink() && QDir().mkdir(target))
            copyFiles(entry.filePath(), target);
        else if (entry.isFile())
            copyFileOver(entry.filePath(), target);
    }
}

bool zoltri::copyAndRename(const QString &source, QString wanted, QString &final)
{
    if (!QFileInfo::exists(source))
        return false;
    const QString name = copyFileToFreeName(source, wanted);
    if (!name.isEmpty())
        final = QFileInfo(name).absoluteFilePath();
    return !name.isEmpty();
}
