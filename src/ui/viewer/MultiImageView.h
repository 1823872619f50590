#pragma once

#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/viewer/Framing.h"

#include <QGraphicsView>
#include <QHash>
#include <QKeyEvent>
#include <QTimer>

class ImageViewportItem;
class PhotosAhead;

/// The viewer. Shows the hot photo of the selection, or several selected photos side by side. Each photo has a
/// viewport, which can be zoomed and moved; if the zoom is locked, all viewports are changed together. New photos are
/// loaded first, and their first picture is computed. Until then, the previous photos stay visible.
class MultiImageView : public QGraphicsView, public AssetRequestor
{
    Q_OBJECT

public:
    explicit MultiImageView(QWidget *parent = nullptr);
    ~MultiImageView() override;

    const QList<ImageViewportItem *> &items() const { return m_items; }
    /// The viewport of the photo that is being edited, or null.
    ImageViewportItem *hotItem() const;
    /// A message for the user if the hot photo isn't shown as it is developed. Otherwise empty.
    QString problem() const;

    void assetComplete(const BaseAssetPtr &asset, int error) override;

public slots:
    /// Shows several photos side by side, or only the hot one.
    void doMulti(bool on);
    /// Shows the selected photos.
    void updateItems();
    void positionItems();
    /// Sets the zoom level of the hot photo, for a slider that follows the signals below.
    void setZoomIndex(int level);

signals:
    // The zoom of the hot photo, in levels of ZoomLevels
    void zoomIndexChanged(int level);
    void zoomChanged(double zoom); ///< device pixels per pixel of the photo; between two levels if it is fitted
    void zoomLevelsChanged(int lowest, int highest);
    void problemChanged();
    /// Emitted for keys that the viewer doesn't use. The browser handles them.
    void keyPressed(QKeyEvent *event);

protected:
    void resizeEvent(QResizeEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void hideEvent(QHideEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
    void wheelEvent(QWheelEvent *event) override;
    void drawForeground(QPainter *painter, const QRectF &rect) override;

private:
    void connectActions();
    void addImage(const AssetPtr<LoadedPhoto> &photo);
    std::optional<Framing::State> framingFor(const DbID &photo) const;
    bool isComplete() const;
    void showWanted();
    void tellHover();
    qsizetype othersCount() const;
    void place(const QList<ImageViewportItem *> &items) const;
    ImageViewportItem *itemOf(const DbID &photo) const;
    bool makeHot(const DbID &photo);
    void pushZoom();
    void doCursor();

    QGraphicsScene m_scene;
    QList<ImageViewportItem *> m_items;     ///< in the order of the cells, row by row
    QList<ImageViewportItem *> m_nextItems; ///< not visible yet
    QList<DbID> m_wanted;
    QHash<DbID, AssetPtr<LoadedPhoto>> m_loading;
    /// When it times out, photos are shown even without a picture, and those that were selected meanwhile are loaded.
    QTimer m_loadingTimer;
    bool m_selectionHasChanged = false; ///< other photos were selected while the wanted ones were loading

    QHash<DbID, Framing::State> m_framings;
    std::optional<Framing::State> m_lastFraming;
    std::unique_ptr<PhotosAhead> m_ahead;
};
