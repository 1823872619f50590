#pragma once

#include "PluginDependency.h"
#include "PluginImage_0.h"

#include <QSize>

/// A tile of a step's picture. It belongs to the program. The order of these operations is fixed.
class PluginTile_0 : public PluginDependency
{
public:
    virtual int col() = 0;
    virtual int row() = 0;
    /// Of the tile's first pixel in the step's picture.
    virtual int x() = 0;
    virtual int y() = 0;
    virtual int step() = 0;
    /// The part that lies inside the picture.
    virtual QSize activeSize() = 0;

    // Null when the tile has no such image
    /// The pixels to be changed in place.
    virtual PluginImage_0 *image() = 0;
    /// Of the same format. A layer filter leaves its result here for any layer but the main one; it starts as a copy of image().
    virtual PluginImage_0 *tmpImage() = 0;
    virtual PluginImage_0 *originalImage() = 0;
    /// The mask of the layer at that position.
    virtual PluginImage_0 *alphaImage(int layer) = 0;

    /// Whether the program blends tmpImage() into the tile through the layer's mask. True before each runLayer().
    virtual bool needsBlending() = 0;
    virtual void setNeedsBlending(bool needed) = 0;
};
