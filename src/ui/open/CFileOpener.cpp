#include "ui/open/CFileOpener.h"

#include "Asset/container/ContainerAsset.h"
#include "core/files/FileUtils.h"
#include "core/legacy/LegacyFiles.h"
#include "core/values/ShownTexts.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/open/LooseFilesAsset.h"
#include "ui/open/OpenedFiles.h"

#include <QFileInfo>

static constexpr qsizetype s_largestBatch = 16;

CFileOpener::CFileOpener(const QStringList &files, bool replace, QObject *parent) : QObject(parent)
{
    setBasePriority(Priority::Opening);
    const auto sorted = std::make_shared<Files>();
    m_chores.run([sorted, files, replace] { *sorted = sort(files, replace); }, [this, sorted] { open(*sorted); }, true);
}

CFileOpener::~CFileOpener() = default;

/// For worker threads, because a disk may be slow or missing.
CFileOpener::Files CFileOpener::sort(const QStringList &files, bool replace)
{
    Files sorted;
    const auto take = [&](const QString &file) {
        const QFileInfo info(file);
        if (info.suffix().compare(QLatin1String("xmp"), Qt::CaseInsensitive) == 0 && files.contains(file.chopped(4)))
            return; // selecting all files of a folder includes the sidecars
        if (!info.exists())
            sorted.refused += tr("%1: The file doesn't exist.").arg(file);
        else if (info.isDir())
            sorted.folders += info.absoluteFilePath();
        else if (!supportedImageExtension(info))
            sorted.refused += tr("%1: Glintmark can't read this type of photo.").arg(info.fileName());
        else if (!sorted.photos.contains(info.absoluteFilePath()))
            sorted.photos += info.absoluteFilePath();
    };
    for (const QString &file : files) {
        QStringList listed;
        QString name;
        QKeySequence shortcut;
        if (QFileInfo(file).suffix().compare(QLatin1String("work"), Qt::CaseInsensitive) != 0) {
            take(file);
        } else if (readZ4WorkQueue(file, listed, name, shortcut)) {
            listed.removeAll(QString());
            std::ranges::for_each(listed, take);
        } else {
            sorted.refused += tr("%1: The file can't be read.").arg(file);
        }
    }
    for (const QString &folder : sorted.folders.mid(sorted.photos.isEmpty() ? 1 : 0))
        sorted.refused += tr("%1: A folder can't be opened together with other files.").arg(folder);
    if (sorted.photos.isEmpty())
        return sorted;
    if (replace)
        OpenedFiles::clear();
    if (const AssetPtr<ContainerAsset> container = OpenedFiles::container())
        sorted.container = container->dbId();
    return sorted;
}

void CFileOpener::open(const Files &files)
{
    m_refused = files.refused;
    if (files.container.isValid())
        emit containerReady(files.container);
    else if (!files.folders.isEmpty())
        emit folderNamed(files.folders.first());
    // The first photo is a batch of its own, so that it is shown at once
    for (qsizetype start = 0, size = 1; start < files.photos.size(); start += size, size = s_largestBatch) {
        const AssetPtr<LooseFilesAsset> batch(new LooseFilesAsset(files.photos.mid(start, size)));
        m_batches += batch;
        requestAsset(batch, -int(m_batches.size()));
    }
    tell(); // ends here if there are no photos
}

void CFileOpener::assetComplete(const BaseAssetPtr &, int) { tell(); }

void CFileOpener::tell()
{
    while (!m_batches.isEmpty() && m_batches.first()->valid()) {
        const AssetPtr<LooseFilesAsset> batch = m_batches.takeFirst();
        removeAsset(batch);
        for (const LooseFilesAsset::Photo &photo : batch->photos()) {
            if (photo.version.isValid())
                emit opened(photo.version, photo.entry);
            else
                m_refused += labelled(QFileInfo(photo.file).fileName(), photo.problem);
        }
    }
    if (!m_batches.isEmpty())
        return;
    if (!m_refused.isEmpty())
        emit refused(std::exchange(m_refused, {}));
    deleteLater();
}
