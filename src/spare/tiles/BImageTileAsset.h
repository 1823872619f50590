#pragma once

#include "spare/tiles/BaseTileAsset.h"

/// The coefficients of a lens's radial distortion, with a constant for each channel.
struct warpCoeff_tag
{
    double a, b, c;
    double d[3];
};

/// A tile with pixels, whose memory comes when it is first needed and goes with a purge. Hold a use while you read them.
class BImageTileAsset : public BaseTileAsset
{
public:
    using BaseTileAsset::BaseTileAsset;
    ~BImageTileAsset() override;

    /// At least 256 x 256 pixels large, whatever the tile's size, so that all tiles take the same memory blocks.
    BImage *image();

    void purge() override;
    void dequeued() override;

    bool scale(const BImage *source, const QRect &rect, BInterpMethod method) override;
    bool scale(const QRect &rect, BInterpMethod method, bool padded) override;
    /// Fills the tile, with its padding, so that its first pixel shows (left, top) of the tiled image that holds the source
    /// tiles, and each further one `stepX`, `stepY` more. Beyond the edges the last pixels repeat.
    bool sample(double left, double top, double stepX, double stepY);

    /// Fills the tile from the parent's source through a lens correction, turned by `angle` and enlarged by `scale`.
    void radialWarp(const warpCoeff_tag &coefficients, float scale, float angle);

    /// Starts an asset that this tile waits for, at no less than the tile's priority, until its run is over.
    void startPrerequisite(const BaseAssetPtr &asset);

private:
    QList<BaseAssetPtr> m_prerequisites;
    std::unique_ptr<BImage> m_image; // both under the data lock
};
