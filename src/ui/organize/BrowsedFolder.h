#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QUuid>

class NContainerAsset;

/// Shows the photos in a folder of the disk that isn't in a catalog. The cache has rows for these photos, which an
/// import creates while the user already sees the folder. Only one folder is browsed at a time.
class BrowsedFolder
{
public:
    /// Returns the container that the browser has to show. Known photos are there at once, the import adds the others.
    AssetPtr<NContainerAsset> open(const QString &folder);
    /// Opens the same folder again, to find new photos.
    AssetPtr<NContainerAsset> refresh();
    /// Adds new photos in the folder to those that are shown. `mayBeOtherDisk`: replaces the photos instead.
    void lookForNew(bool mayBeOtherDisk = false);
    /// The folder opened last; empty at first.
    QString path() const { return m_path; }
    void cancelImportJob();
    /// Call it when a folder was renamed or moved, even while its photos are shown or still being imported.
    void follow(const QString &from, const QString &to);

private:
    struct Job
    {
        QUuid uid = QUuid::createUuid();
        std::atomic<bool> isCancelled{false};
        std::atomic<qint64> folderTime{-1}; ///< modification time when the import began; negative before that
    };
    void importAndShow(const AssetPtr<NContainerAsset> &shown);
    void import(const std::function<void(const DbID &container)> &then);

    CatalogChores m_chores;
    QString m_path;
    BaseAssetPtr m_container;
    std::shared_ptr<Job> m_job;
};
