#pragma once

#include "Regions/CShapeRegion.h"
#include "Regions/RegionMask.h"
#include "tasks/assets/Asset.h"

#include <tuple>

/// The mask of a shape at some level, drawn when a tile needs it. Changed shapes have a new cache ID, so this one never changes;
/// the last ones are kept.
class CRegionAlphaImgAsset : public Asset
{
public:
    /// Cache ID, level, size of the picture, and whether edges are hard.
    using Key = std::tuple<QString, int, int, int, bool>;

    /// For a picture of that size as it was shot, of which tiles are wanted at the mip level.
    static AssetPtr<CRegionAlphaImgAsset> get(const CShapeRegion &shape, int mip, QSize picture, bool hardEdges = false);

    CRegionAlphaImgAsset(const Key &key, std::shared_ptr<const CShapeRegion> shape);

    /// While the asset is valid.
    std::shared_ptr<const RegionMask> mask() const;
    const CShapeRegion &shape() const { return *m_shape; }

    bool valid() override { return mask() != nullptr; }
    void purge() override;
    TMReturnStatus run() override;
    QString caption() override { return QStringLiteral("Region mask"); }

    const Key key;

private:
    const std::shared_ptr<const CShapeRegion> m_shape;
    mutable std::mutex m_lock;
    std::shared_ptr<const RegionMask> m_mask;

public:
    // --- Neither program uses what follows

    /// The mask of the same shape with hard edges.
    AssetPtr<CRegionAlphaImgAsset> sourceImage() const;
};

using CRegionSourceImgAsset = CRegionAlphaImgAsset;
