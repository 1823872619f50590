#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>

class BatchAsset;
class BatchQueue;
struct BatchItem;

/// Gives the photos of all batch queues to workers, in turn. As many as the preferences say are made at once, each less urgent
/// than the one before, which so keeps its processors; two more are only read ahead. Belongs to the GUI thread.
class BatchControllerAsset : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static BatchControllerAsset *instance();
    static void destroy();

    /// A queue has photos, or goes on.
    void queueChanged();
    /// The queue shall rest: photos that are only being read ahead wait again.
    void giveBack(BatchQueue *queue);
    /// Photos are being made, which would have to be made again.
    bool isBusy() const;
    /// Begins no more photos: the program ends, and the next start goes on with them.
    void finishUp() { m_isEnding = true; }
    /// Goes on with the jobs that the last run has left. Called once, after the catalogs are there.
    void resumeJobs();

    /// A photo has got its names, or is almost done.
    void assetChanged(const BaseAssetPtr &) override { startNext(); }
    void assetComplete(const BaseAssetPtr &asset, int status) override;

private:
    template <class> friend class Sole;
    BatchControllerAsset();
    ~BatchControllerAsset() override;

    struct Staged
    {
        AssetPtr<BatchAsset> asset;
        BatchItem *item;
        BatchQueue *queue;
        bool isActive = false; ///< it may do its work
    };

    void startNext();
    bool stageNext();
    bool isNext(const Staged &photo) const;
    void setPriorities();
    void retire(size_t position, int status);
    void postpone(size_t position, const std::function<bool()> &isBack, const QString &reason);

    std::vector<Staged> m_staged; ///< the oldest first
    CatalogChores m_chores;
    int m_flight = 1;
    BatchQueue *m_lastQueue = nullptr; ///< only compared
    bool m_isLookingAgain = false;
    bool m_isCleaningUp = false; ///< what the last run has left: new files have to wait
    bool m_isEnding = false;
};
