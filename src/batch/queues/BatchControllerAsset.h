#pragma once

#include "catalog/jobs/CatalogChores.h"

#include <QObject>

class BatchAsset;
class BatchQueue;
struct BatchItem;

/// Distributes the photos of all batch queues to workers, taking the queues in turn. The preferences say how many
/// photos are processed at once. Each has a lower priority than the one before, which so keeps its processors. Two more
/// are only loaded in advance. GUI thread only.
class BatchControllerAsset : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static BatchControllerAsset *instance();
    static void destroy();

    /// Called when a queue has new photos, or is resumed.
    void queueChanged();
    /// Called when the queue is paused. Puts photos back that are only being loaded in advance.
    void giveBack(BatchQueue *queue);
    /// True while photos are being processed. If the program ended now, it would have to start these again.
    bool isBusy() const;
    /// Starts no more photos, as the program is closing. The next start continues with them.
    void finishUp() { m_isEnding = true; }
    /// Continues the jobs of the last run. Called once, when the catalogs are open.
    void resumeJobs();

    /// Called when a photo has got its names, or is almost complete.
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
        bool isActive = false; ///< it may create its files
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
    BatchQueue *m_lastQueue = nullptr; ///< only compared, as it may be deleted
    bool m_isLookingAgain = false;
    bool m_isCleaningUp = false; ///< removing leftovers of the last run, before new files are written
    bool m_isEnding = false;
};
