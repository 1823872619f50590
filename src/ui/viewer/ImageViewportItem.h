#pragma once

#include "ui/viewer/Framing.h"
#include "ui/viewer/ViewportItem.h"

#include <functional>

class ImageItem;
class MultiImageView;

/// Shows a photo at one of the zoom levels, or fitted. If the zoom is locked, all viewports of a view are moved and
/// zoomed together. Dragging with Ctrl+Alt moves only the viewport under the pointer.
class ImageViewportItem : public ViewportItem
{
    Q_OBJECT

public:
    ImageViewportItem(ImageItem *image, MultiImageView *view);

    ImageItem *imageItem() const { return m_image; }
    const Framing &framing() const { return m_framing; }
    void setFraming(const Framing::State &state);
    /// The width of the photo divided by its height, as it is turned.
    double imageAspectRatio() const { return m_framing.turnedSize().width() / m_framing.turnedSize().height(); }

    void setSize(QSizeF size) override;

    /// Applies a change to the framing of this photo and of those that are moved together with it.
    void reframe(const std::function<void(Framing &framing)> &change, bool animated);

public slots:
    void setZoomIndex(int level);
    void setZoomOneToOne();
    void toggleZoomOneToOne();
    void setZoomFit();
    void toggleZoomFit();
    void incrementZoom();
    void decrementZoom();
    /// Centres a point of the photo. If several photos are shown, only does so while the zoom is locked.
    void doViewportCenterChanged(QPointF point, int level);

signals:
    /// Emitted when the user has moved or zoomed the photo, or when its framing was adjusted.
    void framingChanged();
    /// Emitted when the size or orientation of the photo has changed.
    void imageGeometryChanged();

protected:
    void dragged(QPointF by) override;
    void wheelTurned(int notches, QPointF at) override;
    void doubleClicked(QPointF at) override;

private:
    QList<ImageViewportItem *> movedTogether();
    int wanted(int level) const;
    double screenRatio() const;
    void takeGeometry();
    void follow(bool animated);
    void toggleFit(std::optional<QPointF> toMiddle);

    ImageItem *const m_image;
    MultiImageView *const m_view;
    Framing m_framing;
    bool m_isFramed = false; ///< if false, the photo is fitted when the size is known
};
