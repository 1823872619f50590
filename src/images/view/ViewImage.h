#pragma once

#include "images/view/ViewFrame.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>

class VersionAsset;

/// A version as one view on the screen shows it. Asked for a part of it at some zoom, it first has a picture made that
/// takes little work, and then finer ones, level by level. Belongs to the GUI thread.
///
///     connect(view, &ViewImage::betterFrameAvailable, widget, qOverload<>(&QWidget::update));
///     view->setVersion(version);
///     ...
///     if (const AssetPtr<ViewFrame> frame = view->readyFrame(rect, zoom))
///         ...                                          // paint its tiles
class ViewImage : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    ViewImage();
    ~ViewImage() override;

    // Whoever shows the view sets these.
    int orientation = 0;            ///< quarter turns to the left, the option "autorotate"
    bool hold = false;              ///< the version is about to change: nothing finer is begun
    bool uncropped = false;         ///< shows the whole photo, as the crop tool does
    bool wantsFullQuality = false;  ///< the next frame is of the best level, whatever it costs
    /// How many tiles of the pipeline a frame may need to have computed; one that needs more is first made at a coarser level.
    double budget;

    /// All of it is loaded, and stays so: hold its LoadedPhoto.
    void setVersion(const AssetPtr<VersionAsset> &version);
    /// The stored preview, to be shown until the first real picture is there.
    void setAltImage(const AssetPtr<TileStack> &stack);

    /// Begins to compute a frame. True if it is there already. The rectangle is of the whole picture at that zoom.
    bool prepareFrame(const QRect &rect, double zoom);
    /// Like prepareFrame(), but returns the frame to be painted: null until it is there.
    AssetPtr<ViewFrame> readyFrame(const QRect &rect, double zoom);
    /// The pictures are out of date.
    void settingsUpdated();

    /// Why the version can't be computed, or 0. Then there is only its preview.
    int error() const { return m_error; }

    void assetComplete(const BaseAssetPtr &asset, int error) override;

signals:
    /// Paint again: what was last asked for can be shown better, or not at all.
    void betterFrameAvailable();

private:
    AssetPtr<ViewFrame> askFor(const QRect &rect, double zoom);
    AssetPtr<ViewFrame> assignFrame(const QRect &rect, double zoom, int worstQuality);
    std::shared_ptr<ViewTileList> findList(const ViewFrameSpec &spec) const;
    AssetPtr<ViewFrame> use(AssetPtr<ViewFrame> frame);
    bool mustUsePreview() const;
    bool isAskedFor(const ViewFrame &frame) const;
    void forget(const AssetPtr<ViewFrame> &frame);
    void refineSoon();
    void refine();

    AssetPtr<VersionAsset> m_version;
    AssetPtr<TileStack> m_altImage;
    int m_error = 0;
    bool m_animating = false;

    QList<AssetPtr<ViewFrame>> m_frames; // the latest first
    AssetPtr<ViewFrame> m_handedOut;     // its completion is no news
    // What was last asked for
    QRect m_rect;
    double m_zoom = 0;

public:
    // --- Neither program uses what follows

    /// Like readyFrame(), but waits for the frame. Its wait list has the error if it isn't valid.
    AssetPtr<ViewFrame> blockOnFrame(const QRect &rect, double zoom);
    /// Like settingsUpdated(), but also begins to compute what was last asked for.
    void updateLastFrame();
    /// While the zoom changes by itself only what costs nothing is shown.
    void setAnimationMode(bool on);

    /// Stops all work of the view, and deletes it.
    void delayedDelete();
};
