#pragma once

#include "ui/viewer/Framing.h"
#include "ui/viewer/ViewportItem.h"

#include <functional>

class ImageItem;
class MultiImageView;

/// Shows a photo at one of the zoom levels, pixel by pixel or fitted. While the zoom is locked, the viewports of a view are moved and
/// zoomed together; Ctrl+Alt while dragging moves only the one under the pointer.
class ImageViewportItem : public ViewportItem
{
    Q_OBJECT

public:
    ImageViewportItem(ImageItem *image, MultiImageView *view);

    ImageItem *imageItem() const { return m_image; }
    const Framing &framing() const { return m_framing; }
    void setFraming(const Framing::State &state);
    /// Width over height of the photo as it is shown.
    double imageAspectRatio() const { return m_framing.turnedSize().width() / m_framing.turnedSize().height(); }

    void setSize(QSizeF size) override;

    /// Changes how photos are framed, and those that move together alike.
    void reframe(const std::function<void(Framing &framing)> &change, bool animated);

public slots:
    void setZoomIndex(int level);
    void setZoomOneToOne();
    void toggleZoomOneToOne();
    void setZoomFit();
    void toggleZoomFit();
    void incrementZoom();
    void decrementZoom();
    /// Brings a point of the photo to the middle. Side by side with others it follows only while the zoom is locked.
    void doViewportCenterChanged(QPointF point, int level);

signals:
    /// The user has moved or zoomed it, or its photo is framed anew.
    void framingChanged();
    /// The photo has another shape.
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
    bool m_isFramed = false; ///< else it begins fitted, once its size is known
};
