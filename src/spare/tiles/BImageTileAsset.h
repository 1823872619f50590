#pragma once

#include "spare/tiles/BaseTileAsset.h"

/// The coefficients of a lens's radial distortion, with a constant for each channel.
struct warpCoeff_tag
{
    double a, b, c;
    double d[3];
};

/// A tile with pixels. Memory is allocated at the first use, and freed by a purge. Keep it in use while you read.
class BImageTileAsset : public BaseTileAsset
{
public:
    using BaseTileAsset::BaseTileAsset;
    ~BImageTileAsset() override;

    /// Has at least 256 x 256 pixels, whatever the tile's size, so that all tiles use the same memory blocks.
    BImage *image();

    void purge() override;
    void dequeued() override;

    bool scale(const BImage *source, const QRect &rect, BInterpMethod method) override;
    bool scale(const QRect &rect, BInterpMethod method, bool padded) override;
    /// Fills the tile and its padding. Its first pixel shows (left, top) of the tiled image that contains the source
    /// tiles, and the distance to the next ones is `stepX` and `stepY`. Beyond the edges, the last pixels are repeated.
    bool sample(double left, double top, double stepX, double stepY);

    /// Fills the tile from the parent's source through a lens correction, rotated by `angle` and enlarged by `scale`.
    void radialWarp(const warpCoeff_tag &coefficients, float scale, float angle);

    /// Starts an asset that this tile waits for. Until the tile's run ends, the asset has at least the tile's priority.
    void startPrerequisite(const BaseAssetPtr &asset);

private:
    QList<BaseAssetPtr> m_prerequisites;
    std::unique_ptr<BImage> m_image; // both guarded by the data lock
};
