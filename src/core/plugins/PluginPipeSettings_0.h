#pragma once

#include "PluginDependency.h"

#include <QList>
#include <QRect>
#include <QSize>
#include <QString>
#include <QTransform>

class PluginData_0;
class PluginTile_0;

/// The state of the rendering. A mip level of -1 means that of the image being rendered; each level halves its width
/// and height. Never change the order of these functions.
///
/// Sizes, transforms, tiles and data of steps are available while a filter returns its prerequisites or runs, but not
/// in its functions about the whole image. During a run, only those tiles and data are available that the filter has
/// returned as prerequisites; others are null.
class PluginPipeSettings_0
{
public:
    virtual ~PluginPipeSettings_0() = default;

    /// 0: JPEG, 1: TIFF, 2: raw, 3: other.
    virtual int fileType() const = 0;
    virtual int mip() const = 0;
    /// The size of the step's output.
    virtual const QSize &size(int step, int mip) const = 0;
    /// The transform from the pixels of the source to those of the step's output.
    virtual const QTransform &transform(int step, int mip) const = 0;
    virtual QSize tileSize() const = 0;
    virtual int tilePad() const = 0;
    virtual int paddedWidth() const = 0;
    virtual int paddedHeight() const = 0;
    /// Returns data by its full name, "plug-in:data", or null if there is none.
    virtual PluginData_0 *dependency(QString dataName) const = 0;
    virtual PluginTile_0 *tileAt(int col, int row, int step, int mip) const = 0;
    virtual PluginTile_0 *tileAtXY(int x, int y, int step, int mip) const = 0;
    virtual QList<PluginDependency *> tilesIn(QRect rect, int step, int mip) const = 0;
    /// 1 if the picture is shown cropped.
    virtual int crop() const = 0;
    virtual QString versionName() const = 0;
};
