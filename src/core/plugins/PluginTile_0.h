#pragma once

#include "PluginDependency.h"
#include "PluginImage_0.h"

#include <QSize>

/// A tile of the image that a step computes. Owned by the program. Never change the order of these functions.
class PluginTile_0 : public PluginDependency
{
public:
    virtual int col() = 0;
    virtual int row() = 0;
    /// The position of the tile's first pixel in the step's image.
    virtual int x() = 0;
    virtual int y() = 0;
    virtual int step() = 0;
    /// The size of the part that is inside the image.
    virtual QSize activeSize() = 0;

    // Null if the tile has no such image
    /// The pixels, which a filter changes in place.
    virtual PluginImage_0 *image() = 0;
    /// An image of the same format, which starts as a copy of image(). For all layers but the main one, a layer filter
    /// writes its result here.
    virtual PluginImage_0 *tmpImage() = 0;
    virtual PluginImage_0 *originalImage() = 0;
    /// The mask of the layer at this position.
    virtual PluginImage_0 *alphaImage(int layer) = 0;

    /// True if the program blends tmpImage() into the tile through the layer's mask. Always true before runLayer().
    virtual bool needsBlending() = 0;
    virtual void setNeedsBlending(bool needed) = 0;
};
