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

/// The viewer: shows the hot photo of the selection, or several of the selected ones side by side. Each has a viewport of its own, which
/// can be zoomed and moved; while the zoom is locked, all do so together. Photos that are to be shown are loaded first, and their first
/// picture computed; until then those before stay.
class MultiImageView : public QGraphicsView, public AssetRequestor
{
    Q_OBJECT

public:
    explicit MultiImageView(QWidget *parent = nullptr);
    ~MultiImageView() override;

    const QList<ImageViewportItem *> &items() const { return m_items; }
    /// Of the photo that is being edited, or null.
    ImageViewportItem *hotItem() const;
    /// For the user: why the hot photo's picture isn't as it is developed. Empty if it is.
    QString problem() const;

    void assetComplete(const BaseAssetPtr &asset, int error) override;

public slots:
    /// Several photos side by side, or only the hot one.
    void doMulti(bool on);
    /// Shows what is selected.
    void updateItems();
    void positionItems();
    /// For a slider; see the signals below.
    void setZoomIndex(int level);

signals:
    // Of the hot photo, in ZoomLevels
    void zoomIndexChanged(int level);
    void zoomChanged(double zoom); ///< pixels of the screen for one of the photo; a fitted one stands between two levels
    void zoomLevelsChanged(int lowest, int highest);
    void problemChanged();
    /// For the browser: the view has no use for it.
    void keyPressed(QKeyEvent *event);

protected:
    void resizeEvent(QResizeEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void hideEvent(QHideEvent *event) override;
    void keyPressEvent(QKeyEvent *event) override;
    void mousePressEvent(QMouseEvent *event) override;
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
    QList<ImageViewportItem *> m_items;  ///< as they stand, row by row
    QList<ImageViewportItem *> m_coming; ///< not to be seen yet
    QList<DbID> m_wanted;
    QHash<DbID, AssetPtr<LoadedPhoto>> m_loading;
    QTimer m_patience; ///< then photos are shown without a picture, and those to which the user has gone on begin to load
    bool m_hasGoneOn = false; ///< the user, to others than the wanted ones

    QHash<DbID, Framing::State> m_framings;
    std::optional<Framing::State> m_lastFraming;
    std::unique_ptr<PhotosAhead> m_ahead;
};
