/*
 * Fills a tile, padding included, by working out for each of its pixels where it lies in the
 * source image and interpolating there. radialWarp() derives the position from the lens
 * polynomial, the scale and the angle, and TileSampler fetches the value from the source tile that
 * holds it. The source is the parent image's, not the tile's own list of source tiles, since a
 * warp can reach beyond those.
 */
#include "spare/tiles/BImageTileAsset.h"

#include "core/image/BImage.h"
#include "spare/tiles/BTiledImageAsset.h"

#include <cmath>
#include <map>

// The lens correction of a tile.

namespace {

constexpr quint16 outsideOfPicture = 4096;

/// Interpolates between the pixels of a tiled image, and keeps the tiles that it has used.
class TileSampler
{
public:
    explicit TileSampler(BTiledImageAsset &image) : m_image(image), m_format(image.format()) {}

    // Stays two pixels inside the outer edge of the padding, so that the right and lower
    // neighbours exist, too. With a width of 1000 and a padding of 4, columns -2 to 1001 pass.
    bool contains(int x, int y) const
    {
        return x >= 2 - m_format.pad && x < m_format.width + m_format.pad - 2 && y > 2 - m_format.pad && y < m_format.height + m_format.pad - 2;
    }

    quint16 at(double x, double y, int column, int row, int plane)
    {
        // Clamping only chooses the tile, so a position in the image's padding falls to the tile
        // at the edge. Column -2 gives tile column 0 and localX -2.
        const int tileColumn = std::clamp(column, 0, m_format.width - 1) / m_format.tileWidth;
        const int tileRow = std::clamp(row, 0, m_format.height - 1) / m_format.tileHeight;
        const int index = tileColumn + tileRow * m_format.columns();
        // Successive pixels often hit the same tile, so the map is searched only when the index
        // changes. A failed tile is remembered as null and isn't tried again.
        if (index != m_index) {
            m_index = index;
            const auto known = m_known.find(index);
            m_pixels = known != m_known.end() ? known->second : m_known[index] = pixelsOf(index);
        }
        if (!m_pixels || m_pixels->bytesPerChannel != 2)
            return outsideOfPicture;
        const int localX = column - tileColumn * m_format.tileWidth, localY = row - tileRow * m_format.tileHeight;
        const auto *pixel = reinterpret_cast<const quint16 *>(m_pixels->origin8 + localY * qsizetype(m_pixels->rowBytes) + plane * m_pixels->planeBytes)
            + localX * m_pixels->nextPixel;
        const bool inside = localX + 1 < m_pixels->width + 2 * m_pixels->pad - 2 && localY + 1 < m_pixels->height + 2 * m_pixels->pad - 2;
        const qsizetype right = inside ? m_pixels->nextPixel : 0, below = inside ? m_pixels->rowBytes / 2 : 0;
        const double fx = x - column, fy = y - row;
        const double value = (pixel[0] * (1 - fx) + pixel[right] * fx) * (1 - fy) + (pixel[below] * (1 - fx) + pixel[below + right] * fx) * fy;
        return quint16(std::clamp(value, 0.0, 65535.0));
    }

private:
    const BImage *pixelsOf(int index)
    {
        const AssetPtr<BImageTileAsset> tile(m_image.tileAt(index));
        return tile && tile->waitBlock(m_user) == 0 ? tile->image() : nullptr;
    }

    BTiledImageAsset &m_image;
    const TiledImageFormat m_format;
    AutoUser m_user;
    std::map<int, const BImage *> m_known;
    int m_index = -1;
    const BImage *m_pixels = nullptr;
};

}

void BImageTileAsset::radialWarp(const warpCoeff_tag &lens, float scale, float angle)
{
    const bool constant = lens.a == 0 && lens.b == 0 && lens.c == 0;
    const bool neutral = constant && lens.d[0] == 1 && lens.d[1] == 1 && lens.d[2] == 1;
    // Without a lens effect or a rotation, the tile keeps the pixels it has, whatever the scale.
    if (neutral && angle == 0)
        return;
    AutoUser user;
    user.use(this);
    BImage *to = image();
    parentImage()->waitBlock(user);
    const AssetPtr<BTiledImageAsset> source(parentImage()->getSourceImage());
    if (!source || to->bytesPerChannel != 2)
        return;
    TileSampler sampler(*source);
    const TiledImageFormat from = source->format();
    const int centreX = from.width / 2, centreY = from.height / 2;
    const int shorter = std::min(from.width, from.height);
    // Radii are in units of half the shorter side. In 6000 x 4000 pixels, 2000 pixels from the
    // centre give r = 1, and farthest is about 3.6, a whole diagonal.
    const double perPixel = 2.0 / shorter, farthest = 2 * std::hypot(from.width, from.height) / shorter;
    const double cosine = std::cos(double(angle)), sine = std::sin(double(angle));
    const bool turnedOnly = neutral && scale == 1;

    for (int plane = 0; plane < std::min(channels, 3); ++plane) {
        for (int row = -pad; row < to->height + pad; ++row) {
            auto *target = reinterpret_cast<quint16 *>(to->origin8 + row * qsizetype(to->rowBytes) + plane * to->planeBytes);
            for (int column = -pad; column < to->width + pad; ++column) {
                const int imageX = x + column, imageY = y + row;
                double u, v;
                if (turnedOnly) {
                    // At a quarter turn, the pixel 10 to the right of the centre reads from 10
                    // above it.
                    u = centreX + (imageX - centreX) * cosine + (imageY - centreY) * sine;
                    v = centreY - (imageX - centreX) * sine + (imageY - centreY) * cosine;
                } else {
                    // A scale above 1 is applied before the lens formula and divided out after it.
                    // With centreX 2000, scale 2 and factor 1, imageX 500 gives dx 1000, u 1000
                    // and finally 500.
                    const double dx = scale > 1 ? std::trunc(centreX - imageX * double(scale)) : centreX - imageX;
                    const double dy = scale > 1 ? std::trunc(centreY - imageY * double(scale)) : centreY - imageY;
                    double factor = lens.d[plane];
                    if (!constant) {
                        const double r = perPixel * std::hypot(dx, dy);
                        // With b = 0.02, d = 1, the others 0 and r = 0.5, the factor is 1.005.
                        // Beyond farthest, the polynomial is replaced by a factor that throws the
                        // position far out.
                        factor = r <= farthest ? r * ((lens.a * r + lens.b) * r + lens.c) + lens.d[plane] : 1000;
                    }
                    const double offsetX = dx * factor, offsetY = dy * factor;
                    u = angle != 0 ? centreX - std::trunc(offsetX) * cosine - std::trunc(offsetY) * sine : centreX - offsetX;
                    v = angle != 0 ? centreY - std::trunc(offsetY) * cosine + std::trunc(offsetX) * sine : centreY - offsetY;
                    if (scale > 1) {
                        u /= scale;
                        v /= scale;
                    }
                }
                // The limits keep the conversion to int in range, which would be undefined for
                // larger values.
                u = std::clamp(u + 0.5, -1e9, 1e9);
                v = std::clamp(v + 0.5, -1e9, 1e9);
                const int sourceX = int(std::floor(u)), sourceY = int(std::floor(v));
                target[column * to->nextPixel] = sampler.contains(sourceX, sourceY) ? sampler.at(u, v, sourceX, sourceY, plane) : outsideOfPicture;
            }
        }
    }
}
