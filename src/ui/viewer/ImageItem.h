#pragma once

#include "images/view/ViewFrame.h"
#include "settings/model/SettingsRegion.h"
#include "tasks/requestors/AssetRequestor.h"
#include "ui/desk/ShownPhoto.h"

#include <QImage>
#include <QTimer>

class PatchAsset;
class RegionItems;
class RegionSurfaceItem;
class ViewImage;

/// Shows a photo in the viewer. Its coordinates are pixels of the picture before it is turned. The item first shows the
/// stored preview, then better pictures as they are computed; each picture stays visible until the next one is ready.
/// Clicks are handled according to the selected tool.
class ImageItem : public ShownPhoto, public AssetRequestor
{
    Q_OBJECT

public:
    /// `hasTools`: false for a magnifier, which shows nothing over the picture and ignores clicks.
    explicit ImageItem(const AssetPtr<LoadedPhoto> &photo, bool hasTools = true);
    ~ImageItem() override;

    AssetPtr<LoadedPhoto> photo() const override { return m_photo; }
    QSize imageSize() const { return m_size; }
    /// Quarter turns to the left.
    int turns() const { return m_turns; }
    static int turnsOf(VersionAsset &version);
    bool isUncropped() const override { return m_isUncropped; }
    double zoom() const override { return m_zoom; }

    /// Sets what is visible once the viewport has stopped moving. `screen`: the viewport's size in device pixels.
    /// `toScreen`: maps the photo to device pixels.
    void viewportChanged(const QSize &screen, const QTransform &toScreen);
    /// While the item is inactive because it isn't visible, it computes nothing, and edits don't wait for its pictures.
    void setActive(bool active);
    /// True if there is a picture, or an error to be shown instead.
    bool isReady() const;
    /// A message for the user if the picture isn't the whole photo as it is developed. Otherwise empty.
    QString problem() const { return m_problem; }

    QRectF boundingRect() const override { return QRectF(QPointF(), m_size); }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *option, QWidget *widget) override;

    /// The parent item of the handles of regions. Null without tools.
    RegionSurfaceItem *surface() const { return m_surface; }
    /// Schedules an edit of a region as an undo step named `text`. Never push a step inside an event of an item,
    /// because the step may delete the item. If a region is edited several times until then, only the latest edit is
    /// used. `last`: push the step right after the event instead of 50 ms later, as when the button is released.
    void scheduleChange(int layer, const RegionPtr &region, const QString &text, bool last);
    void sendChange();

    void settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *change, bool before) override;
    void assetChanged(const BaseAssetPtr &asset) override;
    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetWantsToChange(const BaseAssetPtr &asset, ReadyWait *wait) override;

signals:
    /// Emitted when the whole photo should be visible again, for instance after a crop.
    void refitWanted();
    /// Emitted when a better picture may be visible.
    void pictureChanged();
    void problemChanged();

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverEnterEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    /// A part of the photo that was computed for a certain zoom.
    struct Picture
    {
        struct Tile
        {
            QPoint place; ///< in the whole picture
            QImage image;
        };
        QList<Tile> tiles;
        QRect place; ///< covered by the tiles, without what they have beyond the photo's edges
        QSize whole; ///< size of the whole turned picture
        int turns = 0;

        bool isWhole() const { return place.size() == whole; }
    };

    void toolEnabled(CursorModes::cursorModes tool, bool on);
    void makeTool(CursorModes::cursorModes tool);
    void updateGeometry();
    void invalidatePicture();
    void takePicture();
    void lookForProblem();
    void drawPicture(QPainter &painter, const Picture &picture) const;
    bool isSeen() const;
    void allowChange();

    const AssetPtr<LoadedPhoto> m_photo;
    ViewImage *const m_viewImage;
    RegionSurfaceItem *m_surface = nullptr;
    RegionItems *m_regions = nullptr;
    QGraphicsItem *m_tool = nullptr;

    QSize m_size;
    int m_turns = 0;
    bool m_isUncropped = false;
    QSize m_screen;
    QTransform m_toScreen;
    double m_zoom = 1;
    bool m_isActive = false;

    AssetPtr<ViewFrame> m_frame;
    Picture m_picture;  ///< the latest
    Picture m_overview; ///< the whole photo, for areas where the latest picture has no tiles yet
    bool m_isCurrent = false; ///< the picture shows the visible part with the current settings
    QString m_problem;
    ReadyWait *m_changeWaits = nullptr; ///< answered when the picture has been painted

    struct RegionEdit
    {
        int layer;
        RegionPtr region;
        QString text;
    };
    QList<RegionEdit> m_edits;
    QTimer m_changeTimer;
    AssetPtr<PatchAsset> m_patch; ///< reads the colour at the latest click with a picker
    CursorModes::cursorModes m_picker = CursorModes::NoMode;
};
