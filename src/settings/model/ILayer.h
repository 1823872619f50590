#pragma once

/// A layer or a region, for panels that show either.
class ILayer
{
public:
    virtual ~ILayer() = default;

protected:
    ILayer() = default;
    ILayer(const ILayer &) = default;
    ILayer &operator=(const ILayer &) = default;
};
