#include "core/files/QuaZipUtil.h"

#include "core/files/SafeFile.h"

#include <QDebug>
#include <QDir>
#include <QFileInfo>

#include <quazip.h>
#include <quazipfile.h>
#include <quazipfileinfo.h>
#include <quazipnewinfo.h>

namespace {

/// Returns true if all data was copied.
bool copyEntry(QIODevice &from, QIODevice &to, const char *where)
{
    char buffer[65536];
    qint64 read;
    while ((read = from.read(buffer, sizeof buffer)) > 0) {
        const qint64 written = to.write(buffer, read);
        if (written != read) {
            qDebug() << where << "bytes read (" << read << ") != bytes written (" << written << ").";
            return false;
        }
    }
    if (read < 0)
        qDebug() << where << "error reading: " << from.errorString();
    return read == 0;
}

bool staysInside(const QString &name)
{
    const QString clean = QDir::cleanPath(name);
    return !name.isEmpty() && !QDir::isAbsolutePath(clean) && clean != QLatin1String("..")
        && !clean.startsWith(QLatin1String("../"));
}

bool makeFolder(const QString &path)
{
    if (QDir().mkpath(path))
        return true;
    qDebug() << "Error - unable to create path: " << path;
    return false;
}

bool unzipCurrent(QuaZip &archive, const QDir &destination)
{
    QuaZipFileInfo64 info;
    if (!archive.getCurrentFileInfo(&info)) {
        qDebug() << "Error getting file information: " << archive.getZipError();
        return false;
    }
    if (!staysInside(info.name))
        return false;
    const QString target = destination.filePath(info.name);
    if (info.name.endsWith(QLatin1Char('/')))
        return makeFolder(target);

    QuaZipFile entry(&archive);
    if (!entry.open(QIODevice::ReadOnly)) {
        qDebug() << "Error openening file in archive: " << info.name << ": " << entry.getZipError();
        return false;
    }
    if (!makeFolder(QFileInfo(target).path()))
        return false;
    QFile file(target);
    if (!file.open(QIODevice::WriteOnly)) {
        qDebug() << "Unable to open file for writing: " << target;
        return false;
    }
    const bool copied = copyEntry(entry, file, "QuaZipUtil::unzip - ") && file.flush();
    entry.close();
    if (entry.getZipError() != UNZ_OK) {
        qDebug() << "QuaZipUtil::zipFolder - inFile.close(): " << entry.getZipError();
        return false;
    }
    return copied;
}

}

bool QuaZipUtil::zip(const QDir &folder, const QString *extension, QString *archivePath)
{
    if (!folder.exists())
        return false;
    QString ending = extension ? *extension : QStringLiteral(".zip");
    if (!ending.startsWith(QLatin1Char('.')))
        ending.prepend(QLatin1Char('.'));
    const QFileInfo info(folder.absolutePath());
    SafeFile file(info.path() + QLatin1Char('/') + info.completeBaseName() + ending);
    QuaZip archive(&file);
    archive.setUtf8Enabled(true);
    archive.setAutoClose(false);
    if (!file.open() || !archive.open(QuaZip::mdCreate)) {
        qDebug("QuaZipUtil::zip(): zip.open(): %d", archive.getZipError());
        return false;
    }
    const bool zipped = zipFolder(folder, archive, QDir(info.path()));
    const int error = archive.getZipError();
    archive.close();
    if (!zipped || archive.getZipError() != UNZ_OK || !file.commit()) {
        qDebug() << "Error zipping folder: " << folder.absolutePath() << ", err = " << (zipped ? archive.getZipError() : error);
        return false;
    }
    if (archivePath)
        *archivePath = file.target();
    return true;
}

bool QuaZipUtil::zipFolder(const QDir &folder, QuaZip &archive, const QDir &base)
{
    const auto entries = folder.entryInfoList(QDir::Files | QDir::Dirs | QDir::NoDotAndDotDot, QDir::Unsorted);
    for (const QFileInfo &entry : entries) {
        if (entry.isDir()) {
            // Skip links to folders: one that leads to a parent folder would never end.
            if (!entry.isSymLink() && !zipFolder(QDir(entry.filePath()), archive, base))
                return false;
            continue;
        }
        if (!entry.exists())
            continue;
        QFile file(entry.filePath());
        if (!file.open(QIODevice::ReadOnly)) {
            qDebug() << "QuaZipUtil::zipFolder - unable t o open file: " << file.fileName() << "   " << file.errorString();
            return false;
        }
        QuaZipFile packed(&archive);
        if (!packed.open(QIODevice::WriteOnly, QuaZipNewInfo(base.relativeFilePath(entry.absoluteFilePath()), entry.filePath()))) {
            qDebug() << "QuaZipUtil::zipFolder - outFile.open(): " << packed.getZipError();
            return false;
        }
        if (!copyEntry(file, packed, "QuaZipUtil::zipFolder - "))
            return false;
        packed.close();
        if (packed.getZipError() != UNZ_OK) {
            qDebug() << "QuaZipUtil::zipFolder - outFile.close(): " << packed.getZipError();
            return false;
        }
    }
    return true;
}

bool QuaZipUtil::unzip(const QFileInfo &archive, QString destination)
{
    if (!archive.exists())
        return false;
    const QDir folder(destination.isEmpty() ? archive.absolutePath() : destination);
    QuaZip zip(archive.absoluteFilePath());
    if (!zip.open(QuaZip::mdUnzip)) {
        qDebug() << "QuaZipUtil::unzip: Error opening zip archive: " << zip.getZipError();
        return false;
    }
    bool result = true;
    for (bool more = zip.goToFirstFile(); more; more = zip.goToNextFile())
        result &= unzipCurrent(zip, folder);
    result &= zip.getZipError() == UNZ_OK;
    zip.close();
    if (zip.getZipError() != UNZ_OK) {
        qDebug() << "Error unzipping file: " << archive.absoluteFilePath() << ", zip.close(): err = " << zip.getZipError();
        result = false;
    }
    return result;
}
