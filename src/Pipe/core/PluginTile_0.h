#pragma once

#include <QSize>

class PluginImageImpl;

/// What a plug-in filter depends on.
class PluginDependency
{
public:
    virtual ~PluginDependency() = default;
};

/// A tile as plug-ins see it. Plug-ins are built apart from the program: the order of these operations is fixed.
class PluginTile_0 : public PluginDependency
{
public:
    virtual int col() = 0;
    virtual int row() = 0;
    virtual int x() = 0;
    virtual int y() = 0;
    virtual int step() = 0;
    virtual QSize activeSize() = 0;
    // Null when the tile has no such image
    virtual PluginImageImpl *image() = 0;
    virtual PluginImageImpl *tmpImage() = 0;
    virtual PluginImageImpl *originalImage() = 0;
    virtual PluginImageImpl *alphaImage(int layer) = 0;
    virtual bool needsBlending() = 0;
    virtual void setNeedsBlending(bool needed) = 0;
};
