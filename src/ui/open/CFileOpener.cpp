#include "ui/open/CFileOpener.h"

#include "core/files/FileUtils.h"
#include "tasks/scheduler/Priorities.h"
#include "ui/open/LooseFilesAsset.h"

#include <QFileInfo>
#include <QTimer>

static constexpr qsizetype s_largestBatch = 16;

CFileOpener::CFileOpener(const QStringList &files, QObject *parent) : QObject(parent)
{
    setBasePriority(Priority::Opening);
    QStringList photos;
    for (const QString &file : files) {
        const QFileInfo info(file);
        if (!info.exists())
            m_refused += tr("%1: There is no such file.").arg(file);
        else if (!supportedImageExtension(info))
            m_refused += tr("%1: This isn't a kind of photo that Glintmark reads.").arg(info.fileName());
        else
            photos += info.absoluteFilePath();
    }
    // The first one comes alone, to be shown at once
    for (qsizetype start = 0, size = 1; start < photos.size(); start += size, size = s_largestBatch) {
        const AssetPtr<LooseFilesAsset> batch(new LooseFilesAsset(photos.mid(start, size)));
        m_batches += batch;
        addAsset(batch, -int(m_batches.size()));
        startAsset(batch);
    }
    QTimer::singleShot(0, this, &CFileOpener::tell); // if there was nothing to do
}

CFileOpener::~CFileOpener() = default;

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
                m_refused += QFileInfo(photo.file).fileName() + QLatin1String(": ") + photo.problem;
        }
    }
    if (!m_batches.isEmpty())
        return;
    if (!m_refused.isEmpty())
        emit refused(std::exchange(m_refused, {}));
    deleteLater();
}
