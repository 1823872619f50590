#pragma once

#include "Asset/watch/FileWatcher.h"
#include "tasks/assets/Asset.h"

#include <QMap>

/// The photos that a thumbnail view shows. Implemented by the view. Thread-safe.
class ShownPhotos
{
public:
    virtual ~ShownPhotos() = default;
    /// Returns the next versions whose files aren't watched yet. Returns each only once.
    virtual QMap<HID, DbID> unwatched() = 0;
};

/// Finds the files of the photos in a thumbnail view, and adds them to the FileWatcher. Also reports those that have
/// changed since they were added to the catalog. Works in the background, so that the view never waits for a disk.
class ThumbPathAsset : public Asset
{
public:
    explicit ThumbPathAsset(ShownPhotos *view);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("ThumbPath"); }

    /// Call it when the view shows other photos.
    void restart();
    /// Call it before the view is deleted. Blocks until the asset no longer uses the view.
    void forgetView();

private:
    bool watchUnwatched();

    std::mutex m_viewLock; ///< held during calls of the view and of the FileWatcher, which is deleted after the view
    ShownPhotos *m_view;   // guarded by m_viewLock
    std::atomic<bool> m_valid{false};
    std::atomic<bool> m_again{false};
};
