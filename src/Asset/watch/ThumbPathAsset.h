#pragma once

#include "Asset/watch/FileWatcher.h"
#include "tasks/assets/Asset.h"

#include <QMap>

/// The photos that a view of thumbnails shows. The view implements it, for any thread.
class ShownPhotos
{
public:
    virtual ~ShownPhotos() = default;
    /// The versions behind entries whose files nobody watches yet, each once.
    virtual QMap<HID, DbID> unwatched() = 0;
};

/// Finds the files behind the thumbnails of a view, and tells the FileWatcher of them and of those that have changed since they were
/// catalogued. It works in the background: the view never waits for a catalog or a disk.
class ThumbPathAsset : public Asset
{
public:
    explicit ThumbPathAsset(ShownPhotos *view);

    bool valid() override { return m_valid; }
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("ThumbPath"); }

    /// The view shows other photos now.
    void restart();
    /// The view is about to go: waits until the asset has let go of it.
    void forgetView();

private:
    bool watchUnwatched();

    std::mutex m_viewLock; ///< held while the view is called, or the watcher, which goes after it
    ShownPhotos *m_view;   // under that lock
    std::atomic<bool> m_valid{false};
    std::atomic<bool> m_again{false};
};
