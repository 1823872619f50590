#pragma once

#include "Asset/watch/ThumbPathAsset.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QTimer>

struct ThumbList;

/// Has the files behind the browser's photos watched, some hundred at a time and when nothing else is to be done.
class WatchedPhotos : public QObject, public ShownPhotos, public AssetRequestor
{
    Q_OBJECT

public:
    explicit WatchedPhotos(QObject *parent);
    ~WatchedPhotos() override;

    /// A disk has come or gone. Another one may be in the place of theirs by now: they look for their own files again.
    void followDisks();
    QMap<HID, DbID> unwatched() override;
    void assetComplete(const BaseAssetPtr &search, int status) override;

private:
    void followList();

    const AssetPtr<ThumbPathAsset> m_search;
    QTimer m_pause; ///< while photos come, their list changes all the time

    std::mutex m_lock;
    std::shared_ptr<const ThumbList> m_list; // under the lock, like the next
    std::shared_ptr<const ThumbList> m_compared;
    size_t m_next = 0; ///< in the list
    bool m_isResting = false;
    QSet<HID> m_asked;
};
