#pragma once

#include "Pipe/raw/Mosaic.h"

#include <vector>

/// A second way from a mosaic to a picture, slower and finer than demosaicBayer(): it works out each colour along rows and
/// along columns, weighs over a wider area which of the two is smoother, and goes over the result once more. The pipes don't
/// use it.
class CDirectionalDemosaic
{
public:
    /// The mosaic's padding reaches further than the picture's, by an even number.
    CDirectionalDemosaic(const BImage &mosaic, BayerPhase phase);

    void writeTo(BImage &rgb) const;

private:
    enum Colour { Red, Green, Blue };
    using Plane = std::vector<int>;

    Colour colourAt(int x, int y) const;
    size_t at(int x, int y) const;
    template<class Work> void forSites(Work work) const;
    int greenEstimate(int x, int y, int dx, int dy) const;
    void measureDirections();
    void interpolateGreen();
    /// One colour everywhere, by its differences to green.
    void interpolate(Colour colour);
    /// Green by its differences to the colours that the sites have.
    void refineGreen();
    /// -1: rows are smoother, 1: columns are, 0: neither.
    int smoothest(int x, int y) const;

    const int m_pad, m_width, m_height;
    const BayerPhase m_phase;
    Plane m_sites;
    Plane m_along, m_across;         // greens estimated along rows and columns
    Plane m_roughAlong, m_roughAcross;
    Plane m_planes[3];
};
