#include "core/files/Trash.h"

#include "core/files/FileUtils.h"
#include "core/files/MoveFile.h"

#include <QDateTime>
#include <QDir>
#include <QFile>
#include <QFileInfo>
#include <QTemporaryFile>

#include <algorithm>

#include <sys/stat.h>
#include <unistd.h>

/// Decodes spaces and similar characters, which mount tables write as a backslash and three octal digits.
static QByteArray withoutMountEscapes(const QByteArray &field)
{
    QByteArray text;
    for (qsizetype i = 0; i < field.size(); ++i) {
        bool octal = false;
        const int code = field.at(i) == '\\' ? field.mid(i + 1, 3).toInt(&octal, 8) : 0;
        text += octal ? char(code) : field.at(i);
        i += octal ? 3 : 0;
    }
    return text;
}

/// Creates a trash folder. False if another user has created it to get deleted files, or if a link leads elsewhere.
static bool makeTrashFolder(const QString &path)
{
    if (QFileInfo(path + QLatin1String("/files")).isSymLink() || QFileInfo(path + QLatin1String("/info")).isSymLink())
        return false;
    struct stat folder, made;
    if (!makePrivateFolder(path) || !QFileInfo(path).isWritable() || ::lstat(QFile::encodeName(path).constData(), &folder) != 0 || !S_ISDIR(folder.st_mode))
        return false;
    QTemporaryFile probe(path + QLatin1String("/XXXXXX")); // on some disks, all files belong to one user
    return folder.st_uid == ::getuid() || (probe.open() && ::fstat(probe.handle(), &made) == 0 && made.st_uid == folder.st_uid);
}

static QString mountTrash(const QString &mountPoint)
{
    const QString user = QString::number(::getuid()), shared = mountPoint + QLatin1String("/.Trash");
    if (struct stat folder; ::lstat(QFile::encodeName(shared).constData(), &folder) == 0 && S_ISDIR(folder.st_mode) && (folder.st_mode & S_ISVTX)) {
        const QString own = shared + QLatin1Char('/') + user;
        if (makeTrashFolder(own))
            return own;
    }
    const QString own = mountPoint + QLatin1String("/.Trash-") + user;
    return makeTrashFolder(own) ? own : QString();
}

static QString trashRecord(const QString &trashed)
{
    const QFileInfo info(trashed);
    return QDir::cleanPath(info.path() + QLatin1String("/../info/")) + QLatin1Char('/') + info.fileName()
        + QLatin1String(".trashinfo");
}

QStringList zoltri::mountPointsAbove(const QString &path, const QByteArray &mountTable)
{
    QStringList above;
    for (const QByteArray &line : mountTable.split('\n')) {
        const QList<QByteArray> fields = line.split(' ');
        const QString point = fields.size() > 1 ? QFile::decodeName(withoutMountEscapes(fields.at(1))) : QString();
        if (point.size() > 1 && path.startsWith(point + QLatin1Char('/')) && !above.contains(point))
            above += point;
    }
    std::sort(above.begin(), above.end(), [](const QString &a, const QString &b) { return a.size() > b.size(); });
    return above;
}

QString zoltri::trashLocation(const QString &path)
{
    QString trash;
    QFile table(QStringLiteral("/etc/mtab"));
    if (table.open(QIODevice::ReadOnly)) {
        // Resolve links: if one leads to another disk, each photo would otherwise be copied to the home folder's trash.
        const QString folder = QFileInfo(QFileInfo(path).path()).canonicalFilePath() + QLatin1Char('/');
        const QStringList points = mountPointsAbove(folder, table.readAll());
        if (!points.isEmpty())
            trash = mountTrash(points.first());
    }
    if (trash.isEmpty()) {
        trash = QDir::homePath() + QLatin1String("/.local/share/Trash");
        makePrivateFolder(trash);
    }
    checkAndCreate(trash + QLatin1String("/info"));
    checkAndCreate(trash + QLatin1String("/files"));
    return trash + QLatin1String("/files");
}

QString zoltri::trashPath(const QString &path)
{
    const QString folder = trashLocation(path) + QLatin1Char('/');
    const QFileInfo info(path);
    const QString suffix = info.completeSuffix().isEmpty() ? QString() : QLatin1Char('.') + info.completeSuffix();
    QString candidate = folder + info.fileName();
    for (int n = 1; QFileInfo::exists(candidate) || QFileInfo(candidate).isSymLink() || QFileInfo::exists(trashRecord(candidate)); ++n)
        candidate = folder + info.baseName() + QLatin1Char('.') + QString::number(n) + suffix;
    return candidate;
}

static QString moveOneToTrash(const QString &path)
{
    if (!QFileInfo::exists(path) && !QFileInfo(path).isSymLink())
        return QString();
    const QByteArray text = "[Trash Info]\nPath=" + QFile::encodeName(QFileInfo(path).absoluteFilePath()).toPercentEncoding("/") + "\nDeletionDate="
        + QDateTime::currentDateTime().toString(QStringLiteral("yyyy-MM-ddThh:mm:ss")).toLatin1() + '\n';
    // Creating the record reserves the name, as other programs also write to the trash.
    QString target;
    QFile record;
    do {
        target = zoltri::trashPath(path);
        record.setFileName(trashRecord(target));
    } while (!record.open(QIODevice::WriteOnly | QIODevice::NewOnly) && record.exists());
    if (record.isOpen() && record.write(text) == text.size() && record.flush() && moveFile(path, target))
        return target;
    if (record.isOpen())
        record.remove();
    return QString();
}

bool zoltri::moveToTrash(const QStringList &paths, QStringList &trashed)
{
    const QStringList wanted = paths; // the caller may pass one list for both
    trashed.clear();
    for (const QString &path : wanted)
        trashed += moveOneToTrash(path);
    return !trashed.contains(QString());
}

bool zoltri::removeFromTrash(const QStringList &former, const QStringList &trashed)
{
    if (former.size() != trashed.size())
        return false;
    bool restored = true;
    for (qsizetype i = 0; i < former.size(); ++i) {
        // If a file couldn't be restored, its record stays, so that the desktop still lists it.
        if (!trashed.at(i).isEmpty() && moveFile(trashed.at(i), former.at(i)))
            QFile::remove(trashRecord(trashed.at(i)));
        else
            restored = false;
    }
    return restored;
}
