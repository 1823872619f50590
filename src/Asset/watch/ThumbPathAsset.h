#pragma once

#include "core/values/DbID.h"
#include "tasks/assets/Asset.h"

#include <QMap>
#include <QSet>

class VersionAsset;

/// The photos that a view of thumbnails shows, and who watches their files. The view implements it, for any thread.
class ShownPhotos
{
public:
    struct WatchedFile
    {
        HID item;
        DbID version;
        QString file;
        QString sidecar; ///< empty where sidecars aren't watched, or there is none
    };
    struct ChangedFile
    {
        HID item;
        QString folder;
        QString name;
    };

    virtual ~ShownPhotos() = default;
    /// Shown photos whose files nobody watches yet, each once.
    virtual QMap<HID, AssetPtr<VersionAsset>> unwatched() = 0;
    /// From now on a change of these files is noticed. Several items may have one file.
    virtual void watch(const QList<WatchedFile> &files) = 0;
    /// Imports files again that have changed since they were catalogued.
    virtual void importAgain(const QList<ChangedFile> &files) = 0;
};

/// Finds the files behind the thumbnails of a view, so that they are watched, and tells which have changed since they were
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
    bool isReady(Asset &asset, AutoUser &user);
    bool watchUnwatched(AutoUser &user);
    void lookAt(const HID &item, const VersionAsset &version);

    std::mutex m_viewLock; ///< held while the view is called
    ShownPhotos *m_view;   // under that lock
    std::atomic<bool> m_valid{false};
    std::atomic<bool> m_again{false};
    QSet<const Asset *> m_failed; ///< left out; only compared
    // Kept while the run waits for one of a batch
    QMap<HID, AssetPtr<VersionAsset>> m_shown; ///< those that haven't been looked at yet
    QList<ShownPhotos::WatchedFile> m_files;
    QList<ShownPhotos::ChangedFile> m_changed;
};
