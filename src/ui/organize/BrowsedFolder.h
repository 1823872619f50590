#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QUuid>

class NContainerAsset;

/// Shows photos of a folder of the disk, which no catalog takes in: the cache has rows for them, and an import fills these while the
/// user watches. There is one such folder at a time.
class BrowsedFolder
{
public:
    /// What the browser is to show. The photos come by themselves; those that are known already come at once.
    AssetPtr<NContainerAsset> open(const QString &folder);
    /// The same folder once more, for what is new there.
    AssetPtr<NContainerAsset> refresh();
    /// Has new photos in the folder join those that are shown. On another disk, they take their place.
    void lookForNew(bool mayBeOtherDisk = false);
    /// The folder opened last; empty at first.
    QString path() const { return m_path; }
    void cancelImportJob();
    /// Folders may get another name while they are shown, and while their photos are still being looked for.
    void follow(const QString &from, const QString &to);

private:
    struct Job
    {
        QUuid uid = QUuid::createUuid();
        std::atomic<bool> isCancelled{false};
        std::atomic<qint64> folderTime{-1}; ///< as it began; below 0 until then
    };
    void importAndShow(const AssetPtr<NContainerAsset> &shown);
    void import(const std::function<void(const DbID &container)> &then);

    CatalogChores m_chores;
    QString m_path;
    BaseAssetPtr m_container;
    std::shared_ptr<Job> m_job;
};
