#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "HDREngine/merge/ImageUtils.h"

#include <QMetaType>
#include <QSize>

namespace HDREngine {

/// What tone mapping fits into a picture.
struct MapLimits
{
    MapRange base;      ///< of the base layer
    MapRange intensity; ///< log10
    MapRange samples;   ///< of the radiance, without zeros

    bool operator==(const MapLimits &) const = default;
};

}

/// A merge: the light of a scene. Never changes once made; copies share it.
struct ComposedDataSet
{
    HDREngine::BaseData<const float> radiance;  ///< red, green and blue, linear
    HDREngine::BaseData<const float> baseLayer; ///< log10 of the intensity, smoothed between edges
    HDREngine::MapLimits limits;                ///< of the whole scene

    bool isValid() const { return !radiance.isNull() && !baseLayer.isNull(); }
    QSize size() const { return {radiance.width(), radiance.height()}; }
    /// A smaller copy that comes out like the whole, since it keeps its limits.
    ComposedDataSet scaled(const QSize &size) const;
};

Q_DECLARE_METATYPE(ComposedDataSet)
