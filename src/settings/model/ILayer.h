#pragma once

/// The common base of layers and regions, for panels that show both.
class ILayer
{
public:
    virtual ~ILayer() = default;

protected:
    ILayer() = default;
    ILayer(const ILayer &) = default;
    ILayer &operator=(const ILayer &) = default;
};
