/*
 * Interpolates three full planes from a Bayer mosaic, choosing for each pixel between its row, its
 * column and the mean of both. The constructor does all the work: it measures in which direction
 * the differences between colour and green change less, fills green, derives red and blue from
 * their differences to green, refines green with these and derives red and blue again. Each step
 * reads planes that an earlier one wrote, so the order matters. writeTo() then only copies the
 * result.
 */
#include "spare/raw/CDirectionalDemosaic.h"

#include "core/image/BImage.h"

#include <cstdlib>

// How much rougher columns have to be than rows for only the rows to be used
static constexpr int s_preference = 49;

CDirectionalDemosaic::CDirectionalDemosaic(const BImage &mosaic, BayerPhase phase)
    : m_pad(mosaic.pad), m_width(mosaic.width + 2 * mosaic.pad), m_height(mosaic.height + 2 * mosaic.padLines), m_phase(phase)
{
    const size_t size = size_t(m_width) * size_t(m_height);
    for (Plane *plane : {&m_sites, &m_along, &m_across, &m_roughAlong, &m_roughAcross, &m_planes[0], &m_planes[1], &m_planes[2]})
        plane->resize(size);
    for (int y = 0; y < m_height; ++y)
        std::copy_n(mosaic.data16 + y * qsizetype(mosaic.rowBytes / 2), m_width, m_sites.begin() + y * qsizetype(m_width));
    measureDirections();
    interpolateGreen();
    interpolate(Red);
    interpolate(Blue);
    // The refined green changes the differences that red and blue are built on, so both are
    // interpolated again.
    refineGreen();
    interpolate(Red);
    interpolate(Blue);
}

CDirectionalDemosaic::Colour CDirectionalDemosaic::colourAt(int x, int y) const
{
    return (x & 1) == m_phase.greenIn(y) ? Green : m_phase.isRedRow(y) ? Red : Blue;
}

/// Returns the index of a place. Mirrors places beyond the edges, which keeps their colour.
size_t CDirectionalDemosaic::at(int x, int y) const
{
    // With a width of 10, -2 becomes 2 and 11 becomes 7. It mirrors only once, so reaching 2
    // places beyond the edges needs at least 3 columns and 3 rows.
    x = x < 0 ? -x : x >= m_width ? 2 * (m_width - 1) - x : x;
    y = y < 0 ? -y : y >= m_height ? 2 * (m_height - 1) - y : y;
    return size_t(y) * size_t(m_width) + size_t(x);
}

template<class Work> void CDirectionalDemosaic::forSites(Work work) const
{
    for (int y = 0; y < m_height; ++y)
        for (int x = 0; x < m_width; ++x)
            work(x, y, colourAt(x, y));
}

int CDirectionalDemosaic::greenEstimate(int x, int y, int dx, int dy) const
{
    const int own = m_sites[at(x, y)];
    const int before = m_sites[at(x - dx, y - dy)], after = m_sites[at(x + dx, y + dy)];
    const int farBefore = m_sites[at(x - 2 * dx, y - 2 * dy)], farAfter = m_sites[at(x + 2 * dx, y + 2 * dy)];
    const int sum = before + after;
    // The mean of the green neighbours, corrected by the curvature of the site's own colour:
    // greens of 100 and 110, with 60 here and 50 at both far sites, give 105 + 5 = 110.
    const int estimate = std::clamp(sum / 2 + (2 * own - farBefore - farAfter) / 4, 0, 65535);
    // If the result is outside the range of its neighbours, keeps the ratio of the colours instead of their difference
    if ((3 * estimate >= sum && 16 * estimate <= 9 * sum) || own + farBefore < 2 || own + farAfter < 2)
        return estimate;
    // Greens of 100, with 20 here and 100 at both far sites, give an estimate of 60, less than a
    // third of their sum; this line gives 33 instead. Sums below 2 have returned already, so no
    // divisor is 0.
    return std::clamp(int(own * (2.0 * before / (own + farBefore) + 2.0 * after / (own + farAfter)) / 2), 0, 65535);
}

void CDirectionalDemosaic::measureDirections()
{
    forSites([this](int x, int y, Colour colour) {
        const size_t here = at(x, y);
        m_along[here] = colour == Green ? m_sites[here] : greenEstimate(x, y, 1, 0);
        m_across[here] = colour == Green ? m_sites[here] : greenEstimate(x, y, 0, 1);
    });
    // How much the difference of colour and green changes in each direction
    Plane changeAlong(m_sites.size()), changeAcross(m_sites.size());
    forSites([&](int x, int y, Colour colour) {
        if (colour == Green)
            return;
        const auto difference = [&](const Plane &greens, int dx, int dy) { return m_sites[at(x + dx, y + dy)] - greens[at(x + dx, y + dy)]; };
        const int along = difference(m_along, 0, 0), across = difference(m_across, 0, 0);
        // Steps of 2 reach sites of the same colour, so like differences are compared.
        changeAlong[at(x, y)] = std::min((std::abs(along - difference(m_along, -2, 0)) + std::abs(along - difference(m_along, 2, 0))) / 2, 65535);
        changeAcross[at(x, y)] = std::min((std::abs(across - difference(m_across, 0, -2)) + std::abs(across - difference(m_across, 0, 2))) / 2, 65535);
    });
    forSites([&](int x, int y, Colour) {
        int along = 0, across = 0;
        for (int dy = -2; dy <= 2; ++dy) {
            for (int dx = -2; dx <= 2; ++dx) {
                // The nine places of the cross weigh 3 and the other sixteen 1, in all 43, so sums
                // of values up to 65535 fit into an int.
                const int weight = dx == 0 || dy == 0 ? 3 : 1;
                along += weight * changeAlong[at(x + dx, y + dy)];
                across += weight * changeAcross[at(x + dx, y + dy)];
            }
        }
        m_roughAlong[at(x, y)] = along;
        m_roughAcross[at(x, y)] = across;
    });
}

int CDirectionalDemosaic::smoothest(int x, int y) const
{
    const int along = m_roughAlong[at(x, y)], across = m_roughAcross[at(x, y)];
    // 1 means columns, -1 rows and 0 both. For 100 along, 99 across gives 1, 149 gives 0 and 150
    // gives -1.
    return across < along ? 1 : across - along > s_preference ? -1 : 0;
}

void CDirectionalDemosaic::interpolateGreen()
{
    forSites([this](int x, int y, Colour) {
        const int along = m_along[at(x, y)], across = m_across[at(x, y)], direction = smoothest(x, y);
        m_planes[Green][at(x, y)] = direction > 0 ? across : direction < 0 ? along : (along + across) / 2;
    });
}

void CDirectionalDemosaic::interpolate(Colour colour)
{
    Plane &plane = m_planes[colour];
    const Plane &green = m_planes[Green];
    const auto between = [&](int x, int y, int dx, int dy) {
        const size_t before = at(x - dx, y - dy), after = at(x + dx, y + dy);
        return (plane[before] - green[before] + plane[after] - green[after]) / 2;
    };
    const auto set = [&](int x, int y, int difference) { plane[at(x, y)] = std::clamp(green[at(x, y)] + difference, 0, 65535); };
    forSites([&](int x, int y, Colour site) {
        if (site == colour)
            plane[at(x, y)] = m_sites[at(x, y)];
    });
    forSites([&](int x, int y, Colour site) {
        // In its own rows, the colour is left and right of the green sites; in the others, it is
        // above and below.
        const bool inRow = m_phase.isRedRow(y) == (colour == Red);
        if (site == Green)
            set(x, y, between(x, y, inRow ? 1 : 0, inRow ? 0 : 1));
    });
    // These sites have green ones on all four sides, so the pass before has to be complete.
    forSites([&](int x, int y, Colour site) {
        if (site == colour || site == Green)
            return;
        const int direction = smoothest(x, y);
        const int along = between(x, y, 1, 0), across = between(x, y, 0, 1);
        set(x, y, direction > 0 ? across : direction < 0 ? along : (along + across) / 2);
    });
}

void CDirectionalDemosaic::refineGreen()
{
    const Plane before = m_planes[Green];
    forSites([&](int x, int y, Colour site) {
        if (site == Green)
            return;
        const Plane &plane = m_planes[site];
        // The neighbours are green sites: green is measured there, and the other colour comes from
        // interpolate(), which has to run first.
        const auto between = [&](int dx, int dy) {
            const size_t first = at(x - dx, y - dy), second = at(x + dx, y + dy);
            return (before[first] - plane[first] + before[second] - plane[second]) / 2;
        };
        const int direction = smoothest(x, y);
        const int difference = direction > 0 ? between(0, 1) : direction < 0 ? between(1, 0) : (between(0, 1) + between(1, 0)) / 2;
        m_planes[Green][at(x, y)] = std::clamp(m_sites[at(x, y)] + difference, 0, 65535);
    });
}

void CDirectionalDemosaic::writeTo(BImage &rgb) const
{
    // A mosaic padding of 8 and a target padding of 2 skip 6 rows and 6 columns. The target can't
    // have more padding than the mosaic.
    const int beyond = m_pad - rgb.pad;
    for (int c = 0; c < 3; ++c)
        for (int y = 0; y < rgb.height + 2 * rgb.padLines; ++y)
            std::copy_n(m_planes[c].begin() + (y + beyond) * qsizetype(m_width) + beyond, rgb.width + 2 * rgb.pad,
                        rgb.data16 + y * qsizetype(rgb.rowBytes / 2) + c * (rgb.planeBytes / 2));
}
