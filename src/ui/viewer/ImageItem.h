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

/// Shows a photo in the viewer, in pixels of its picture before that is turned. The first picture is the stored preview; better ones
/// follow as they are computed, and the last one stays until then. A click does what the tool in the user's hand does.
class ImageItem : public ShownPhoto, public AssetRequestor
{
    Q_OBJECT

public:
    /// Without tools, as in a magnifier, nothing lies over the picture, and clicks do nothing.
    explicit ImageItem(const AssetPtr<LoadedPhoto> &photo, bool hasTools = true);
    ~ImageItem() override;

    AssetPtr<LoadedPhoto> photo() const override { return m_photo; }
    QSize imageSize() const { return m_size; }
    /// Quarters to the left.
    int turns() const { return m_turns; }
    static int turnsOf(VersionAsset &version);
    bool isUncropped() const override { return m_isUncropped; }
    double zoom() const override { return m_zoom; }

    /// What is to be seen of it once the viewport rests: the viewport's size in pixels of the screen, and where the photo lies in them.
    void viewportChanged(const QSize &screen, const QTransform &toScreen);
    /// While nobody can see it, nothing is computed, and the photo changes without waiting for its pictures.
    void setActive(bool active);
    /// There is something to see, if only that there is no picture.
    bool isReady() const;
    /// For the user: why the picture isn't the whole photo as it is developed. Empty if it is.
    QString problem() const { return m_problem; }

    QRectF boundingRect() const override { return QRectF(QPointF(), m_size); }
    void paint(QPainter *painter, const QStyleOptionGraphicsItem *option, QWidget *widget) override;

    /// Carries the handles of regions. Null without tools.
    RegionSurfaceItem *surface() const { return m_surface; }
    /// Makes an edit of a region a step of that text, soon: never push inside an event of an item, as the step may delete it. Of several
    /// edits of a region the latest counts. With `last`, as when the button is released, it is made as soon as the event is over.
    void scheduleChange(int layer, const RegionPtr &region, const QString &text, bool last);
    void sendChange();

    void settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *change, bool before) override;
    void assetChanged(const BaseAssetPtr &asset) override;
    void assetComplete(const BaseAssetPtr &asset, int error) override;
    void assetWantsToChange(const BaseAssetPtr &asset, ReadyWait *wait) override;

signals:
    /// The whole photo is to be seen again, as after a crop.
    void refitWanted();
    /// Something better can be seen.
    void pictureChanged();
    void problemChanged();

protected:
    void mousePressEvent(QGraphicsSceneMouseEvent *event) override;
    void mouseReleaseEvent(QGraphicsSceneMouseEvent *event) override;
    void hoverEnterEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverMoveEvent(QGraphicsSceneHoverEvent *event) override;
    void hoverLeaveEvent(QGraphicsSceneHoverEvent *event) override;

private:
    /// A part of the photo as it was computed for some zoom.
    struct Picture
    {
        struct Tile
        {
            QPoint place; ///< in the whole
            QImage image;
        };
        QList<Tile> tiles;
        QRect place; ///< what they show; at the photo's edges they reach further
        QSize whole; ///< turned
        int turns = 0;

        bool isWhole() const { return place.size() == whole; }
    };

    void toolEnabled(CursorModes::cursorModes tool, bool on);
    void makeTool(CursorModes::cursorModes tool);
    void updateGeometry();
    void computeAnew();
    void takePicture();
    void lookForProblem();
    void drawPicture(QPainter &painter, const Picture &picture) const;
    bool isSeen() const;
    void letChange();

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
    Picture m_overview; ///< of the whole photo, for places where the latest has nothing yet
    bool m_isCurrent = false; ///< the picture shows what is to be seen, as the settings are
    QString m_problem;
    ReadyWait *m_changeWaits = nullptr; ///< until the picture has been seen

    struct RegionEdit
    {
        int layer;
        RegionPtr region;
        QString text;
    };
    QList<RegionEdit> m_edits;
    QTimer m_changeTimer;
    AssetPtr<PatchAsset> m_patch; ///< of the latest click by which a colour was picked
    CursorModes::cursorModes m_picker = CursorModes::NoMode;
};
