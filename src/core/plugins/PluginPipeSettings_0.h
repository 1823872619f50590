#pragma once

#include "PluginDependency.h"

#include <QList>
#include <QRect>
#include <QSize>
#include <QString>
#include <QTransform>

class PluginData_0;
class PluginTile_0;

/// What is being rendered. A mip level of -1 means the picture's own; each level halves its sides. The order of these operations is fixed.
///
/// Sizes, transforms, tiles and data of steps can be had while a filter names its prerequisites or runs, not while it is asked about the
/// picture as a whole. During a run tiles and data are those that it has named; others are null.
class PluginPipeSettings_0
{
public:
    virtual ~PluginPipeSettings_0() = default;

    /// 0 JPEG, 1 TIFF, 2 raw, 3 other.
    virtual int fileType() const = 0;
    virtual int mip() const = 0;
    /// Of the step's output.
    virtual const QSize &size(int step, int mip) const = 0;
    /// From the source's pixels to those of the step's output.
    virtual const QTransform &transform(int step, int mip) const = 0;
    virtual QSize tileSize() const = 0;
    virtual int tilePad() const = 0;
    virtual int paddedWidth() const = 0;
    virtual int paddedHeight() const = 0;
    /// By its full name, "plug-in:data"; null if there is none.
    virtual PluginData_0 *dependency(QString dataName) const = 0;
    virtual PluginTile_0 *tileAt(int col, int row, int step, int mip) const = 0;
    virtual PluginTile_0 *tileAtXY(int x, int y, int step, int mip) const = 0;
    virtual QList<PluginDependency *> tilesIn(QRect rect, int step, int mip) const = 0;
    /// 1 if the picture is shown cropped.
    virtual int crop() const = 0;
    virtual QString versionName() const = 0;
};
