/*
 * Marks the pupil in a mask, starting from colour groups and refining the result by colour and
 * position. Pixels are converted to Lab and clustered, and the group with the strongest colour
 * near the middle supplies a seed pixel and a first area. Later steps add similar, equally red and
 * mixed pixels, and use the same seed to drop what isn't connected. Finally the mask is limited to
 * a disc and blurred. The steps must run in the order of findPupil(), since each builds on the
 * mask, seed, red value or size left by earlier ones.
 */
#include "core/image/retouch/PupilFinder.h"

#include "core/math/CExtent3D.h"
#include "core/math/CKMeans.h"

#include <cmath>
#include <limits>

void EyeColours::set(int x, int y, const Triple &rgb, const SColorSpecRGB &spec)
{
    const auto Lab = EncodeLab(RGBDtoLab(rgb, spec), false);
    L(x, y) = Lab[0];
    a(x, y) = Lab[1];
    b(x, y) = Lab[2];
}

namespace {

/// Finds the pupil in several steps, and marks it in the mask.
class PupilFinder
{
public:
    PupilFinder(CMask08 &mask, EyeColours planes) : m_mask(mask)
    {
        for (CMask08 *chroma : {&planes.a, &planes.b}) { // images of eyes are often noisy
            chroma->blur(2);
            chroma->blur(2);
        }
        m_colours.reserve(size_t(m_side) * size_t(m_side));
        // Colours are stored row by row, the order that colourAt() and the group numbers in find()
        // rely on. The mask is taken to be square.
        forAll([&](int x, int y) { m_colours.push_back(DecodeLab({planes.L(x, y), planes.a(x, y), planes.b(x, y)}, false)); });
    }

    bool find(const SColorSpecRGB &spec, const LoopControl &control)
    {
        CKMeans groups(m_side * m_side, 5, 3); // pupil, iris, white, skin and reflections
        groups.addNewVectors(m_side * m_side, m_colours.front().data());
        // Nothing has been written to the mask yet, so it is unchanged if this fails.
        if (!groups.runKMeans(0.001, control))
            return false;
        // The mask holds group numbers for now, which groupOfStrongestColour() and the search
        // below read.
        forAll([&](int x, int y) { m_mask(x, y) = quint8(groups.getMeanID(y * m_side + x)); });
        const quint8 pupil = groupOfStrongestColour(spec);
        int nearest = std::numeric_limits<int>::max();
        forAll([&](int x, int y) {
            const int distance = (x - m_middle) * (x - m_middle) + (y - m_middle) * (y - m_middle);
            if (m_mask(x, y) == pupil && distance < nearest) {
                nearest = distance;
                m_seedX = x;
                m_seedY = y;
            }
        });
        // Turns the group numbers into a real mask: 255 for the part of the group connected to the
        // seed, 0 elsewhere.
        m_mask.seed(m_seedX, m_seedY, 255, 0);
        return true;
    }

    void addSimilarAround()
    {
        // The colours must be collected before the mask grows, or the added pixels would count as
        // similar to themselves.
        CExtent3D pupilColours;
        forAll([&](int x, int y) {
            if (const auto &[L, a, b] = colourAt(x, y); m_mask(x, y))
                pupilColours.AddNewPoint(L, a, b);
        });
        m_mask.dilate();
        m_mask.dilate();
        m_mask.removeHoles(255);
        CMask08 connected = m_mask;
        forAll([&](int x, int y) {
            if (const auto &[L, a, b] = colourAt(x, y); m_mask(x, y)) {
                // Falls from 1 at distance 0 to 0 at distance 10, so a distance of 5 gives 0.5.
                const double likeness = std::clamp((pupilColours.MeasureDistance(L, a, b) - 10) / -10, 0.0, 1.0);
                m_mask(x, y) = std::min(m_mask(x, y), CastReal64toFF(likeness));
            }
            connected(x, y) = m_mask(x, y) ? 128 : 0;
        });
        // The code 128 merely joins all marked pixels, whatever their strength, so that seed() can
        // follow them. Pixels without a connection are cleared below.
        connected.seed(m_seedX, m_seedY, 255, 0);
        forAll([&](int x, int y) { m_mask(x, y) = connected(x, y) ? m_mask(x, y) : 0; });
        // Partly marked pixels that are enclosed become 255 as well, because only exactly 255
        // counts as part of the outline.
        m_mask.removeHoles(255);
    }

    /// Adds connected pixels that are as red, because a pupil may be darker towards its edge.
    void addAsRed()
    {
        // redness() depends on m_red, so this has to be set before the loop below.
        m_red = usualRed([&](int x, int y) { return m_mask(x, y) > 127; });
        const double outside = usualRed([&](int x, int y) { return m_mask(x, y) <= 127; });
        CMask08 connected = m_mask;
        // If the pupil's red is 50 and the outside is 10, a pixel of 35 has a redness of 0.625 and
        // is accepted.
        forAll([&](int x, int y) { connected(x, y) = m_mask(x, y) > 127 || redness(x, y, outside) > 0.6 ? 128 : 0; });
        connected.seed(m_seedX, m_seedY, 255, 0);
        forAll([&](int x, int y) {
            // seed() has set connected pixels to 255, so these become fully marked, while the
            // others keep their strength.
            m_mask(x, y) = std::max(m_mask(x, y), connected(x, y));
            m_size += m_mask(x, y) > 127;
        });
        m_mask.removeHoles(255);
    }

    /// Adds a few pixels at the edge, more for a large pupil, because their colour is mixed with that of the iris.
    void addMixedEdge()
    {
        const CMask08 found = m_mask;
        // Takes a seventh of the radius of a disc with the same area: 1257 pixels give a radius of
        // 20 and 3 rounds.
        const int more = std::max(1, int(std::lround(std::sqrt(m_size / M_PI) / 7)));
        for (int i = 0; i < more; ++i)
            m_mask.dilate();
        // Growing a copy by `more` + 1 further rounds leaves a ring around the mask, whose median
        // red serves as that of the iris.
        CMask08 beyond = m_mask;
        for (int i = 0; i <= more; ++i)
            beyond.dilate();
        const double iris = usualRed([&](int x, int y) { return beyond(x, y) && !m_mask(x, y); });
        forAll([&](int x, int y) {
            // A redness of 0.05 or less gives 0, 0.125 gives 0.5, and 0.2 or more gives 1.
            const double share = std::clamp((redness(x, y, iris) - 0.05) / 0.15, 0.0, 1.0);
            // Only pixels raised by the growing are adjusted, and none falls below its strength
            // before it.
            if (m_mask(x, y) > found(x, y))
                m_mask(x, y) = std::max(found(x, y), std::min(m_mask(x, y), CastReal64toFF(share)));
        });
    }

private:
    template<class Work> void forAll(const Work &work) const
    {
        for (int y = 0; y < m_side; ++y) {
            for (int x = 0; x < m_side; ++x)
                work(x, y);
        }
    }

    const Triple &colourAt(int x, int y) const { return m_colours[size_t(y) * size_t(m_side) + size_t(x)]; }

    quint8 groupOfStrongestColour(const SColorSpecRGB &spec) const
    {
        // Strengths are never negative, so starting at -1 lets even a grey pixel set the group.
        double strongest = -1;
        quint8 group = 0;
        for (int y = std::max(m_middle - 3, 0); y <= std::min(m_middle + 3, m_side - 1); ++y) {
            for (int x = std::max(m_middle - 3, 0); x <= std::min(m_middle + 3, m_side - 1); ++x) {
                const Triple rgb = LabtoRGBL(colourAt(x, y), spec);
                const double strength = std::ranges::max(rgb) - std::ranges::min(rgb);
                if (strength > strongest) {
                    strongest = strength;
                    group = m_mask(x, y);
                }
            }
        }
        return group;
    }

    /// Returns the median red of the pixels for which `counts` returns true.
    template<class Counts> double usualRed(const Counts &counts) const
    {
        std::vector<double> reds;
        forAll([&](int x, int y) {
            if (counts(x, y))
                reds.push_back(colourAt(x, y)[1]);
        });
        // For an even count this is the upper of the two middle values: 10, 20, 30 and 40 give 30.
        // If there are none, it is the end and must not be read.
        const auto usual = reds.begin() + qsizetype(reds.size() / 2);
        std::ranges::nth_element(reds, usual);
        return reds.empty() ? 0 : *usual;
    }

    /// Returns 1 for the usual red of the pupil, and 0 for that of its surroundings.
    double redness(int x, int y, double around) const { return (colourAt(x, y)[1] - around) / std::max(m_red - around, 20.0); }

    CMask08 &m_mask;
    // Members are initialised in the order of their declaration, so m_mask has to precede m_side,
    // and m_middle the seed.
    const int m_side = m_mask.getXSize(), m_middle = m_side / 2;
    std::vector<Triple> m_colours;
    int m_seedX = m_middle, m_seedY = m_middle;
    double m_red = 0;
    int m_size = 0;
};

}

bool findPupil(CMask08 &mask, EyeColours planes, const SColorSpecRGB &spec, const LoopControl &control)
{
    PupilFinder pupil(mask, std::move(planes));
    if (!pupil.find(spec, control))
        return false;
    pupil.addSimilarAround();
    pupil.addAsRed();
    pupil.addMixedEdge();
    const int middle = mask.getXSize() / 2;
    // Clears everything outside a disc that stays just inside the mask. For a side of 40, pixels
    // farther than 19 from the middle become 0.
    attenuateMask(mask, middle - 1, middle, middle, false);
    mask.blur(2); // also softens the edge of the disc
    return true;
}

// Lowers values towards the outside and never raises one. With `smooth`, the limit is full up to
// half the radius and then falls evenly to 0: for a radius of 20, it is 0.5 at distance 15. A
// radius of 0 gives 0.5 everywhere, which avoids dividing by zero.
void attenuateMask(CMask08 &mask, int radius, int cx, int cy, bool smooth)
{
    for (int y = 0; y < mask.getYSize(); ++y) {
        for (int x = 0; x < mask.getXSize(); ++x) {
            const double distance = std::hypot(x - cx, y - cy), edge = radius / 2.0;
            double amount = distance <= radius ? 1 : 0;
            if (smooth)
                amount = edge > 0 ? std::clamp((radius - distance) / edge, 0.0, 1.0) : 0.5;
            mask(x, y) = std::min(mask(x, y), CastReal64toFF(amount));
        }
    }
}
