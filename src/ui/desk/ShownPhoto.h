#pragma once

#include "settings/model/Settings.h"
#include "tasks/assets/AssetPtr.h"
#include "ui/desk/CursorModes.h"

#include <QGraphicsObject>
#include <QHash>

#include <functional>

class LoadedPhoto;
class VersionAsset;

/// The interface of a photo in the viewer for tools with handles over the picture. The item of a tool is a child of
/// this item. So its coordinates are pixels of the shown picture before it is turned: those of `version()->tileStack(0,
/// !isUncropped())`.
///
///     ShownPhoto::toolMakers()[CursorModes::CropMode] = [](ShownPhoto *photo) { return new CroppingItem(photo); };
///
/// The item is created when its tool is selected, and for each new photo. It is deleted when the tool is deselected.
class ShownPhoto : public QGraphicsObject
{
    Q_OBJECT

public:
    using QGraphicsObject::QGraphicsObject;

    /// The photo, which is completely loaded. Never null while a tool's item exists.
    virtual AssetPtr<LoadedPhoto> photo() const = 0;
    AssetPtr<VersionAsset> version() const;
    /// False for photos that are shown beside the one being edited.
    bool isEdited() const;
    /// True while the crop tool is selected, which needs the whole photo.
    virtual bool isUncropped() const = 0;
    /// Device pixels per pixel of the photo at the last repaint.
    virtual double zoom() const = 0;

    using ToolMaker = std::function<QGraphicsItem *(ShownPhoto *photo)>;
    /// Creates the items of tools. Filled by PictureTools, so that the viewer doesn't depend on the tools.
    static QHash<CursorModes::cursorModes, ToolMaker> &toolMakers();

signals:
    /// Emitted after this change of the photo's settings. Receivers must not delete the sender.
    void edited(const Settings &change);
    /// Emitted when the size or orientation of the picture has changed.
    void geometryChanged();
};
