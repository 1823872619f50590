#pragma once

#include "images/view/LoadedPhoto.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/widgets/PointerCompanion.h"

#include <QGraphicsView>

class ImageItem;

/// The magnifier. Shows the part of the viewer's photo that is under the pointer, at 100% or larger. It fills a panel
/// that moves with the pointer. Showing or hiding this panel switches the magnifier on or off.
class CAntKillerView : public QGraphicsView, public AssetRequestor
{
    Q_OBJECT

public:
    explicit CAntKillerView(QWidget *panel);
    ~CAntKillerView() override;

    QSize sizeHint() const override { return {300, 300}; }
    void assetComplete(const BaseAssetPtr &asset, int error) override;

public slots:
    void versionHover(const DbID &version, const QPointF &point);
    void increaseSize() { changeSize(50); }
    void decreaseSize() { changeSize(-50); }
    void increaseZoom() { changeZoom(1); }
    void decreaseZoom() { changeZoom(-1); }

protected:
    bool eventFilter(QObject *watched, QEvent *event) override;
    void resizeEvent(QResizeEvent *event) override;
    void showEvent(QShowEvent *event) override;
    void hideEvent(QHideEvent *event) override;
    void drawForeground(QPainter *painter, const QRectF &rect) override;

private:
    void changeSize(int by);
    void changeZoom(int by);
    void movePanel(QPoint pointer, bool swings);
    void showPhoto();
    void center();
    void savePrefs() const;

    QWidget *const m_panel;
    QGraphicsScene m_scene;
    ImageItem *m_image = nullptr;
    AssetPtr<LoadedPhoto> m_coming;
    DbID m_hovered;
    QPointF m_point; ///< under the pointer, in pixels of the photo
    int m_level;
    PointerCompanion m_companion;
};
