#include "Asset/import/BatchResults.h"

#include "Asset/import/ImportAssetScanner.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"

#include <QCryptographicHash>
#include <QDirIterator>
#include <QRegularExpression>

#include <algorithm>

static bool isBelow(const QString &path, const QString &folder) { return path.startsWith(folder + u'/'); }

void BatchResults::lookBeside(const QString &photos)
{
    for (const QString &folder : m_folders + m_moved) {
        const QFileInfo wanted(QDir(photos).filePath(folder));
        for (const QFileInfo &found : wanted.dir().entryInfoList({wanted.fileName()}, QDir::Dirs | QDir::NoDotAndDotDot | QDir::CaseSensitive)) {
            Photos beside;
            beside.results = found.canonicalFilePath();
            if (isBelow(QFileInfo(photos).canonicalFilePath() + u'/', beside.results))
                continue;
            beside.areMoved = m_moved.contains(folder);
            for (QDirIterator file(photos, QDir::Files); file.hasNext() && !beside.areMoved;)
                if (const QFileInfo photo = file.nextFileInfo(); ImportAssetScanner::legalFile(photo))
                    beside.bySize.insert(photo.size(), photo.filePath());
            beside.areGone = beside.bySize.isEmpty() && !QDir::isAbsolutePath(folder);
            m_photos.push_back(std::move(beside));
        }
    }
}

/// Tells photos from each other without reading them whole.
static QByteArray fingerprint(const QByteArray &ends, qint64 size)
{
    return QCryptographicHash::hash(ends + QByteArray::number(size), QCryptographicHash::Md5);
}

static bool isOfBatches(const QString &path)
{
    const QString kind = upperExtension(path);
    return kind == QLatin1String(".JPG") || kind == QLatin1String(".TIF");
}

/// As photos of cameras have. Batches can leave out all that would name the program.
static bool hasTimeOfShot(const QByteArray &metadata)
{
    static const QRegularExpression time(QStringLiteral("\\d{4}[:-]\\d\\d[:-]\\d\\d[ T]\\d\\d:\\d\\d"));
    return time.match(QString::fromLatin1(metadata)).hasMatch();
}

/// As scans and pictures from messages have, but none that a batch has developed. The small ones of its galleries do.
static bool hasJfifHeader(const QString &path, const QByteArray &start)
{
    return start.startsWith("\xFF\xD8\xFF\xE0") && !path.contains(QLatin1String("/thumbs/thumb_")) && !path.contains(QLatin1String("/previews/preview_"));
}

bool BatchResults::isMade(const QString &path, const QByteArray &ends)
{
    return ends.contains("Glintmark Pro") || !isImageFileName(path) || (isOfBatches(path) && !hasTimeOfShot(ends) && !hasJfifHeader(path, ends));
}

/// As "a.jpg" or "a_1.jpg" beside the camera's "a.cr2".
bool BatchResults::isMadeOfNeighbour(const QFileInfo &file)
{
    const auto isDeveloped = [](const QString &path) { return isOfBatches(path) && endsOfFile(path).contains("Glintmark Pro"); };
    if (!isDeveloped(file.filePath()))
        return false;
    if (m_folder != file.path()) {
        m_folder = file.path();
        m_neighbours.clear();
        for (QDirIterator other(m_folder, QDir::Files); other.hasNext();)
            if (const QFileInfo photo = other.nextFileInfo(); ImportAssetScanner::legalFile(photo))
                m_neighbours.insert(photo.completeBaseName(), photo.filePath());
    }
    const auto isResult = [&](const QString &path) { // a JPEG may have been made of a TIFF that another editor had
        return isDeveloped(path) && !(upperExtension(path) == QLatin1String(".TIF") && upperExtension(file.fileName()) == QLatin1String(".JPG"));
    };
    for (QString name = file.completeBaseName(); !name.isEmpty(); name.truncate(std::max<qsizetype>(0, name.lastIndexOf(u'_')))) {
        if (const QStringList neighbours = m_neighbours.values(name); !std::ranges::all_of(neighbours, isResult))
            return true;
        if (name.endsWith(QLatin1String("_edit"))) // as RoundtripQueue calls it
            return false;
    }
    return false;
}

bool BatchResults::contain(const QFileInfo &file)
{
    if (m_folders.contains(QLatin1String(".")) && isMadeOfNeighbour(file))
        return true;
    if (m_photos.empty())
        return false;
    const QString path = file.canonicalFilePath();
    QByteArray ends;
    for (Photos &photos : m_photos) {
        if (!isBelow(path, photos.results))
            continue;
        if (photos.areMoved)
            return true;
        if (ends.isNull())
            ends = endsOfFile(path);
        if (photos.areGone ? ends.contains("Glintmark Pro") : isMade(path, ends))
            return true;
        for (const QString &photo : photos.bySize.values(file.size()))
            photos.compared += fingerprint(endsOfFile(photo), file.size());
        photos.bySize.remove(file.size());
        if (photos.compared.contains(fingerprint(ends, file.size())))
            return true;
    }
    return false;
}
