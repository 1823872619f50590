#pragma once

#include "tasks/assets/AssetPtr.h"
#include "ui/desk/CursorModes.h"

#include <QGraphicsObject>
#include <QHash>

#include <functional>

class LoadedPhoto;
class Settings;
class VersionAsset;

/// A photo in the viewer, as the tools see it whose handles lie over the picture. A tool's item is its child, so it works in pixels
/// of the shown picture before that is turned: those of `version()->tileStack(0, !isUncropped())`.
///
///     ShownPhoto::toolMakers()[CursorModes::CropMode] = [](ShownPhoto *photo) { return new CroppingItem(photo); };
///
/// The item is made when its tool is taken up, and when another photo comes meanwhile. It is deleted when the tool is put away.
class ShownPhoto : public QGraphicsObject
{
    Q_OBJECT

public:
    using QGraphicsObject::QGraphicsObject;

    /// All of it is loaded. Null while there is none, which a tool's item never sees.
    virtual AssetPtr<LoadedPhoto> photo() const = 0;
    AssetPtr<VersionAsset> version() const;
    /// Others may be shown beside the photo that the user edits.
    bool isEdited() const;
    /// While the crop tool is in use the whole photo is shown.
    virtual bool isUncropped() const = 0;
    /// Pixels of the screen for one of the photo, when it was last painted.
    virtual double zoom() const = 0;

    using ToolMaker = std::function<QGraphicsItem *(ShownPhoto *photo)>;
    /// For whoever joins the windows.
    static QHash<CursorModes::cursorModes, ToolMaker> &toolMakers();

signals:
    /// The photo's settings have taken this change. Don't delete the sender.
    void edited(const Settings &change);
    /// The picture has another size, or is turned.
    void geometryChanged();
};
