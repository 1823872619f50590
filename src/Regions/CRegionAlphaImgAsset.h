#pragma once

#include "Regions/CShapeRegion.h"
#include "Regions/RegionMask.h"
#include "tasks/assets/Asset.h"

#include <tuple>

/// The mask of a shape at one level, drawn when a tile needs it. It never changes, because a changed shape gets a new
/// cache ID. The most recently used masks are cached.
class CRegionAlphaImgAsset : public Asset
{
public:
    /// Cache ID, level, width and height of the picture, and whether edges are hard.
    using Key = std::tuple<QString, int, int, int, bool>;

    /// `picture`: the size as it was shot. `mip`: the level of the tiles that need the mask.
    static AssetPtr<CRegionAlphaImgAsset> get(const CShapeRegion &shape, int mip, QSize picture, bool hardEdges = false);

    CRegionAlphaImgAsset(const Key &key, std::shared_ptr<const CShapeRegion> shape);

    /// Null if the asset isn't valid.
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

    /// Returns the mask of the same shape with hard edges.
    AssetPtr<CRegionAlphaImgAsset> sourceImage() const;
};

using CRegionSourceImgAsset = CRegionAlphaImgAsset;
