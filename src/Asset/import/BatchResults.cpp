#include "Asset/import/BatchResults.h"

#include "core/files/FileHash.h"
#include "core/files/ImageFormats.h"
#include "core/files/MoveFile.h"
#include "metadata/write/ProgramName.h"

#include <QDateTime>
#include <QDirIterator>

#include <algorithm>

static bool isIn(const QSet<QString> &folders, QString path)
{
    bool isFound = folders.contains(path);
    for (; !isFound && !path.isEmpty(); path.truncate(path.lastIndexOf(u'/')))
        isFound = folders.contains(path + u'/');
    return isFound;
}

void BatchResults::lookBeside(const QString &photos)
{
    const QString here = QFileInfo(photos).canonicalFilePath() + u'/';
    for (const bool areMoved : {false, true})
        for (const QString &folder : areMoved ? m_moved : m_folders) {
            if (folder == u".")
                continue;
            const QFileInfo wanted(QDir::cleanPath(QDir(photos).filePath(folder)));
            for (const QFileInfo &found : wanted.dir().entryInfoList({wanted.fileName()}, QDir::Dirs | QDir::NoDotAndDotDot | QDir::CaseSensitive)) {
                const QString path = found.canonicalFilePath();
                QSet<QString> &moved = folder.contains(u'*') || folder.contains(u'[') ? m_sortedInto : m_movedTo;
                // The photos themselves may be below this folder
                (areMoved ? moved : m_written) += here.startsWith(path + u'/') ? path : path + u'/';
            }
        }
}

static std::pair<qint64, qint64> sizeAndDate(const QFileInfo &file) { return {file.size(), file.lastModified().toMSecsSinceEpoch()}; }

void BatchResults::addPhoto(const QFileInfo &file, const QString &folder, bool isFinished)
{
    if (!isImageFileName(file.fileName()))
        return;
    // Results may contain either name
    for (const QString &name : {file.completeBaseName(), QString(HashMem(file.completeBaseName().toUtf8()))})
        m_photos.insert(folder + u'/' + name, isFinished ? file.absoluteFilePath() : QString());
    m_bySizeAndDate.insert(sizeAndDate(file), file.absoluteFilePath());
}

/// True if the file was made from a known photo. For example, "a.jpg", "a_1.jpg", "a-web.jpg" and
/// "site/thumbs/thumb_a.jpg" belong to the camera's "a.cr2".
bool BatchResults::hasPhoto(const QFileInfo &result) const
{
    const QString name = result.completeBaseName(), path = result.absoluteFilePath(), named = photoNamedBy(path);
    const auto isOf = [&](const QString &photo, bool isTold) {
        return std::ranges::any_of(m_photos.values(photo), [&](const QString &finished) { return finished.isEmpty() ? isTold : finished != path && isMadeOf(path, finished); });
    };
    const auto parts = [&name](qsizetype at) { return at == 0 || at == name.size() || !name[at - 1].isLetterOrNumber() || !name[at].isLetterOrNumber(); };
    for (QString folder = result.absolutePath(); !folder.isEmpty(); folder.truncate(folder.lastIndexOf(u'/'))) {
        if (isOf(folder + u'/' + named, true))
            return true;
        for (qsizetype from = 0; from < name.size(); ++from)
            for (qsizetype to = name.size(); parts(from) && to > from; --to)
                if (const QString part = name.sliced(from, to - from); parts(to) && isOf(folder + u'/' + part, identifiesPhoto(part)))
                    return true;
    }
    return false;
}

bool BatchResults::mayContain(const QFileInfo &file)
{
    if (m_folders.isEmpty() && m_moved.isEmpty())
        return false;
    const auto above = [](const QString &folder) { return QFileInfo(folder).path(); };
    QString folder = file.absolutePath(); // the folder of its results
    if (isIn(m_movedTo, file.canonicalPath())) {
        addPhoto(file, above(folder));
        return true;
    }
    const bool isWritten = isIn(m_written, file.canonicalPath()), isFinished = !isWritten && isMadeByProgram(file.filePath());
    if (isWritten || isFinished)
        m_kept += file.absoluteFilePath();
    if (isWritten)
        return true;
    addPhoto(file, folder, isFinished);
    // The batch may have moved the file here from the parent folder
    while (isIn(m_sortedInto, QFileInfo(folder).canonicalFilePath()))
        addPhoto(file, folder = above(folder), isFinished);
    return isFinished;
}

QString BatchResults::nextKept()
{
    const QString path = m_kept.takeFirst();
    const QFileInfo file(path);
    if (!isIn(m_written, file.canonicalPath()))
        return m_folders.contains(QLatin1String(".")) && hasPhoto(file) ? QString() : path;
    // Reading all of the files would delay the batch
    const auto isCopyOf = [&path](const QString &photo) { return haveSameContent(path, photo, 1 << 20); };
    if (!isImageFileName(path) || isMadeByProgram(path) || std::ranges::any_of(m_bySizeAndDate.values(sizeAndDate(file)), isCopyOf))
        return {};
    addPhoto(file, file.absolutePath());
    return path;
}
