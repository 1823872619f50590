#pragma once

#include "Asset/watch/ThumbPathAsset.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QTimer>

struct ThumbList;

/// Has the FileWatcher watch the files of the browser's photos, some hundred at a time and with low priority.
class WatchedPhotos : public QObject, public ShownPhotos, public AssetRequestor
{
    Q_OBJECT

public:
    explicit WatchedPhotos(QObject *parent);
    ~WatchedPhotos() override;

    /// Call it when disks have changed. Another one may have the same path now, so all photos look for their files.
    void followDisks();
    QMap<HID, DbID> unwatched() override;
    void assetComplete(const BaseAssetPtr &search, int status) override;

private:
    void followList();

    const AssetPtr<ThumbPathAsset> m_search;
    QTimer m_pause; ///< delays the search, as the list changes constantly while photos are added

    std::mutex m_lock;
    std::shared_ptr<const ThumbList> m_list; // guarded by m_lock, like the members below
    std::shared_ptr<const ThumbList> m_compared;
    size_t m_next = 0; ///< index in the list
    bool m_endsSearch = false;
    QSet<HID> m_asked;
};
