#include "Asset/import/BatchResults.h"

#include "Asset/import/ImportAssetScanner.h"
#include "core/files/FileUtils.h"
#include "core/files/ImageFormats.h"

#include <QCryptographicHash>
#include <QDirIterator>
#include <QRegularExpression>

static bool isBelow(const QString &path, const QString &folder) { return path.startsWith(folder + u'/'); }

void BatchResults::lookBeside(const QString &photos)
{
    for (const QString &folder : m_folders) {
        const QString results = QFileInfo(photos + u'/' + folder).canonicalFilePath();
        if (results.isEmpty() || isBelow(QFileInfo(photos).canonicalFilePath() + u'/', results))
            continue;
        Photos beside;
        beside.results = results;
        for (QDirIterator file(photos, QDir::Files); file.hasNext();)
            if (const QFileInfo photo = file.nextFileInfo(); ImportAssetScanner::legalFile(photo))
                beside.bySize.insert(photo.size(), photo.filePath());
        if (!beside.bySize.isEmpty()) // else what lies there is the user's
            m_photos.push_back(std::move(beside));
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

bool BatchResults::contain(const QFileInfo &file)
{
    const QString path = file.canonicalFilePath();
    QByteArray ends;
    for (Photos &photos : m_photos) {
        if (!isBelow(path, photos.results))
            continue;
        if (ends.isNull()) {
            ends = endsOfFile(path);
            if (ends.contains("Glintmark Pro") || !isImageFileName(path) || (isOfBatches(path) && !hasTimeOfShot(ends)))
                return true;
        }
        for (const QString &photo : photos.bySize.values(file.size()))
            photos.compared += fingerprint(endsOfFile(photo), file.size());
        photos.bySize.remove(file.size());
        if (photos.compared.contains(fingerprint(ends, file.size())))
            return true;
    }
    return false;
}
