#include "ui/open/CFileOpener.h"

#include "Asset/version/VersionAsset.h"
#include "core/files/FileUtils.h"
#include "ui/open/LoosePhotoAsset.h"

#include <QFileInfo>
#include <QTimer>

static constexpr int s_priority = 180000;

CFileOpener::CFileOpener(const QStringList &files, QObject *parent) : QObject(parent)
{
    setBasePriority(s_priority);
    for (const QString &file : files) {
        const QFileInfo info(file);
        if (!info.exists()) {
            m_refused += tr("%1: There is no such file.").arg(file);
        } else if (!supportedImageExtension(info)) {
            m_refused += tr("%1: This isn't a kind of photo that Glintmark reads.").arg(info.fileName());
        } else {
            const AssetPtr<LoosePhotoAsset> photo(new LoosePhotoAsset(info.absoluteFilePath()));
            m_photos += photo;
            addAsset(photo, -int(m_photos.size()));
            startAsset(photo);
        }
    }
    QTimer::singleShot(0, this, &CFileOpener::tell); // if there was nothing to do
}

CFileOpener::~CFileOpener() = default;

void CFileOpener::assetComplete(const BaseAssetPtr &, int) { tell(); }

void CFileOpener::tell()
{
    while (!m_photos.isEmpty() && m_photos.first()->valid()) {
        const AssetPtr<LoosePhotoAsset> photo = m_photos.takeFirst();
        removeAsset(photo);
        if (photo->version())
            emit opened(photo->version());
        else
            m_refused += QFileInfo(photo->file).fileName() + QLatin1String(": ") + photo->problem();
    }
    if (!m_photos.isEmpty())
        return;
    if (!m_refused.isEmpty())
        emit refused(std::exchange(m_refused, {}));
    deleteLater();
}
