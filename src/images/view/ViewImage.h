#pragma once

#include "images/view/ViewFrame.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>

class VersionAsset;

/// A version as one view on the screen shows it. For each requested part and zoom, first computes a picture that takes
/// little work, and then finer ones, level by level. GUI thread only.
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

    // Set by the class that shows the view.
    int orientation = 0;            ///< quarter turns to the left, the option "autorotate"
    bool hold = false;              ///< the version is about to change: don't start finer pictures
    bool uncropped = false;         ///< shows the whole photo, as the crop tool does
    bool wantsFullQuality = false;  ///< the next frame has the best level, whatever it costs
    /// The number of pipeline tiles that may be computed for a frame. If it needs more, a coarser level is first.
    double budget;

    /// The version must be completely loaded. Hold its LoadedPhoto while it is shown.
    void setVersion(const AssetPtr<VersionAsset> &version);
    /// Sets the stored preview, which is shown until the first computed picture is available.
    void setAltImage(const AssetPtr<TileStack> &stack);

    /// Starts to compute a frame. Returns true if it is available. `rect`: relative to the whole picture at this zoom.
    bool prepareFrame(const QRect &rect, double zoom);
    /// Like prepareFrame(), but returns the frame to paint, or null until it is available.
    AssetPtr<ViewFrame> readyFrame(const QRect &rect, double zoom);
    /// Call this when the pictures are outdated.
    void settingsUpdated();

    /// Returns why the version can't be computed, or 0. After an error, only its preview is available.
    int error() const { return m_error; }

    void assetComplete(const BaseAssetPtr &asset, int error) override;

signals:
    /// Emitted when the view has to be painted again: the last request can be shown better, or not at all.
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
    AssetPtr<ViewFrame> m_returnedFrame; // already returned, so its completion isn't reported
    // The last request
    QRect m_rect;
    double m_zoom = 0;

public:
    // --- Neither program uses what follows

    /// Like readyFrame(), but blocks until the frame is complete. If it isn't valid, its wait list has the error.
    AssetPtr<ViewFrame> blockOnFrame(const QRect &rect, double zoom);
    /// Like settingsUpdated(), but also starts to compute the last request again.
    void updateLastFrame();
    /// While the zoom is animated, only pictures are shown that need no computation.
    void setAnimationMode(bool on);

    /// Stops all work of the view, and deletes it.
    void delayedDelete();
};
