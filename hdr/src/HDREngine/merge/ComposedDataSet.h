#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "HDREngine/merge/ImageUtils.h"

#include <QMetaType>
#include <QSize>

namespace HDREngine {

/// The ranges that tone mapping fits into an image.
struct MapLimits
{
    MapRange base;      ///< of the base layer
    MapRange intensity; ///< of the intensity's log10
    MapRange samples;   ///< of the radiance, without zeros

    bool operator==(const MapLimits &) const = default;
};

}

/// A merge: the radiance of a scene. Immutable; copies share the data.
struct ComposedDataSet
{
    HDREngine::BaseData<const float> radiance;  ///< red, green and blue, linear
    HDREngine::BaseData<const float> baseLayer; ///< log10 of the intensity, smoothed between edges
    HDREngine::MapLimits limits;                ///< of the whole scene

    bool isValid() const { return !radiance.isNull() && !baseLayer.isNull(); }
    QSize size() const { return {radiance.width(), radiance.height()}; }
    /// Returns a smaller copy. It keeps the limits, so that tone mapping has the same result.
    ComposedDataSet scaled(const QSize &size) const;
};

Q_DECLARE_METATYPE(ComposedDataSet)
