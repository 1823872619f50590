#pragma once

#include "Pipe/raw/Mosaic.h"

#include <vector>

/// An alternative to demosaicBayer() that is slower and finer. It interpolates each colour along rows and along
/// columns, compares in a larger area which of the two is smoother, and then refines the result. Not used by pipes.
class CDirectionalDemosaic
{
public:
    /// The mosaic's padding has to be larger than the picture's, by an even number.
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
    /// Interpolates one colour everywhere, by its differences to green.
    void interpolate(Colour colour);
    /// Interpolates green by its differences to the colours of the photosites.
    void refineGreen();
    /// Returns -1 if rows are smoother, 1 if columns are, else 0.
    int smoothest(int x, int y) const;

    const int m_pad, m_width, m_height;
    const BayerPhase m_phase;
    Plane m_sites;
    Plane m_along, m_across;         // greens estimated along rows and columns
    Plane m_roughAlong, m_roughAcross;
    Plane m_planes[3];
};
