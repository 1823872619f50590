/*
 * Repairs a round blemish by redrawing it from the ring of picture around it. The command copies
 * the surrounding square into a Patch, whose mask tells spot from ring. findBestDirection looks
 * for the angle at which the ring's colours on both sides of the spot agree best, and rebuild then
 * fills the spot line by line at that angle. Both rely on sweep, which walks the parallels of one
 * line. The result stays untouched until doImpl blends the patch's spot pixels into it.
 */
#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/retouch/RetouchCommands.h"
#include "base/Rows.h"

#include <cmath>

namespace HDREngine {

namespace {

enum Region : unsigned char { Outside, Ring, Spot };

/// The mean and deviation of a set of colours, in any direction of the colour space.
class ColourSpread
{
public:
    void add(const Triple &colour)
    {
        ++m_count;
        // k runs on across both loops, so each pair of channels with j >= i gets its own slot.
        for (int i = 0, k = 0; i < 3; ++i) {
            m_sum[i] += colour[i];
            for (int j = i; j < 3; ++j)
                m_products[k++] += colour[i] * colour[j];
        }
    }
    double mean(const Triple &u) const { return (u[0] * m_sum[0] + u[1] * m_sum[1] + u[2] * m_sum[2]) / m_count; }
    double deviation(const Triple &u) const
    {
        const auto &p = m_products;
        // Only the upper half of the symmetric matrix is stored, so the mixed terms count twice.
        const double squares = u[0] * u[0] * p[0] + u[1] * u[1] * p[3] + u[2] * u[2] * p[5]
            + 2 * (u[0] * u[1] * p[1] + u[0] * u[2] * p[2] + u[1] * u[2] * p[4]);
        // Rounding can push the variance of nearly equal colours just below 0, and its root would
        // be NaN. The set must not be empty, as both terms divide by m_count.
        return std::sqrt(std::max(squares / m_count - mean(u) * mean(u), 0.0));
    }

private:
    double m_count = 0;
    Triple m_sum{};
    std::array<double, 6> m_products{}; ///< rr, rg, rb, gg, gb, bb
};

/// Returns the difference of two sets of colours in the direction in which they differ most.
double difference(const ColourSpread &one, const ColourSpread &other)
{
    // 1 / sqrt(3), which gives the diagonals unit length like the axes. One of two opposite
    // directions is enough, since only squares are compared.
    constexpr double s = 0.5773502691896258;
    constexpr Triple directions[] = {{1, 0, 0}, {0, 1, 0}, {0, 0, 1}, {s, s, s}, {s, -s, s}, {-s, -s, s}, {-s, s, s}};
    double largest = 0;
    for (const Triple &u : directions) {
        const double mean = one.mean(u) - other.mean(u), deviation = one.deviation(u) - other.deviation(u);
        // A squared distance: plain grey 0.5 against plain grey 0.6 gives 0.01 along an axis but
        // 0.03 along the grey diagonal, which wins.
        largest = std::max(largest, mean * mean + deviation * deviation);
    }
    return largest;
}

struct Place
{
    int x, y;
};

/// The square around a blemish, with the lines through it.
template<class T>
class Patch
{
public:
    // The mask's offset ties its coordinates to the picture's, with the centre at (outer, outer).
    // m_side has to be declared before the other members, because their initialisers use it.
    Patch(const BaseData<const T> &picture, const HDRPoint<int> &centre, int outer, int inner)
        : m_side(2 * outer + 1), m_regions(m_side, m_side, Outside, centre.x - outer, centre.y - outer), m_colours(m_side, m_side, 3)
    {
        m_regions.Circle(outer, outer, outer, Ring);
        // Drawn second, as it has to replace Ring where the two overlap.
        m_regions.Circle(outer, outer, inner, Spot);
        for (int y = 0; y < m_side; ++y) {
            for (int x = 0; x < m_side; ++x)
                std::copy_n(picture.pixel(mirrored(m_regions.xMaskToImage(x), picture.width()), mirrored(m_regions.yMaskToImage(y), picture.height())),
                            3, m_colours.pixel(x, y));
        }
    }

    /// The number of lines through the centre within half a turn.
    int directions() const { return 2 * (m_side - 1); }
    int findBestDirection(ProgressDelegate *delegate) const;
    void rebuild(int direction);

    bool isSpot(int x, int y) const { return m_regions(x, y) == Spot; }
    const T *colour(int x, int y) const { return m_colours.pixel(x, y); }

private:
    static constexpr double top = std::numeric_limits<T>::max();

    // Reflects about the edge pixel without repeating it: of 10 columns, -1 gives 1 and 10 gives
    // 8. Places far outside take several turns: of 8 columns, -20 gives 20, then -6, then 6. A
    // count of 1 would never end, but doImpl turns such small pictures away.
    static int mirrored(int i, int count)
    {
        while (i < 0 || i >= count)
            i = i < 0 ? -i : 2 * (count - 1) - i;
        return i;
    }
    Triple value(const Place &at) const
    {
        const T *const pixel = colour(at.x, at.y);
        return {pixel[0] / top, pixel[1] / top, pixel[2] / top};
    }
    Region region(const Place &at) const { return Region(m_regions(at.x, at.y)); }

    std::vector<Place> line(int direction) const;
    /// Calls work(places) for the line in this direction, and for its parallels at distances of `step` in the whole
    /// patch. `places` contains only points inside the patch.
    template<class Work>
    void sweep(int direction, int step, Work work) const;
    double score(int direction, int step) const;
    void rebuildLine(const std::vector<Place> &places, const SColorSpecRGB &spec);

    int m_side;
    CMask08 m_regions;
    BaseData<T> m_colours;
};

// Uses Bresenham's integer steps. Directions 0 to `last` have a point in each column and turn from
// one diagonal to the other; the rest have a point in each row and omit the diagonals, so no line
// occurs twice. As from + to = last, the line is symmetric about the centre. With m_side 5,
// direction 1 passes through rows 3, 2, 2, 1, 1.
template<class T>
std::vector<Place> Patch<T>::line(int direction) const
{
    const int last = m_side - 1;
    const bool acrossColumns = direction <= last;
    // Along the longer side, with one point for each row or column of the patch
    const int from = acrossColumns ? last - direction : direction - last, to = last - from;
    const int minor = std::abs(to - from), step = to > from ? 1 : -1;
    std::vector<Place> places;
    for (int major = 0, across = from, error = 2 * minor - last; major <= last; ++major) {
        places.push_back(acrossColumns ? Place{major, across} : Place{across, major});
        if (error >= 0) {
            across += step;
            error -= 2 * last;
        }
        error += 2 * minor;
    }
    return places;
}

template<class T>
template<class Work>
void Patch<T>::sweep(int direction, int step, Work work) const
{
    const std::vector<Place> through = line(direction);
    const bool sideways = direction > m_side - 1;
    const int first = sideways ? through.front().x : through.front().y, last = sideways ? through.back().x : through.back().y;
    // Reused for each parallel, so work must not keep a reference to it.
    std::vector<Place> places;
    // Runs from where the line's highest coordinate reaches 0 to where its lowest reaches the far
    // edge. With step 1 each pixel of the patch therefore lies on exactly one parallel.
    for (int shift = -std::max(first, last); shift < m_side - std::min(first, last); shift += step) {
        places.clear();
        for (const Place &place : through) {
            const Place moved = sideways ? Place{place.x + shift, place.y} : Place{place.x, place.y + shift};
            if (std::min(moved.x, moved.y) >= 0 && std::max(moved.x, moved.y) < m_side)
                places.push_back(moved);
        }
        work(places);
    }
}

/// Returns the average difference between both sides of the spot in this direction.
template<class T>
double Patch<T>::score(int direction, int step) const
{
    double sum = 0;
    int lines = 0;
    sweep(direction, step, [&](const std::vector<Place> &places) {
        const auto isSpot = [this](const Place &at) { return region(at) == Spot; };
        const auto first = std::find_if(places.begin(), places.end(), isSpot);
        // base() turns the hit of the reverse search into the position just after the last spot
        // pixel. If the line misses the spot, first and end both equal places.end().
        const auto end = std::find_if(places.rbegin(), std::make_reverse_iterator(first), isSpot).base();
        if (first == places.begin() || end == places.end() || first == end)
            return;
        ColourSpread before, after;
        auto back = std::make_reverse_iterator(first);
        // The first neighbour is taken unchecked, so that each side has at least one colour to
        // divide by. The walk outwards then ends with the ring.
        do
            before.add(value(*back++));
        while (back != places.rend() && region(*back) == Ring);
        auto on = end;
        do
            after.add(value(*on++));
        while (on != places.end() && region(*on) == Ring);
        sum += difference(before, after);
        ++lines;
    });
    return lines ? sum / lines : 0;
}

template<class T>
int Patch<T>::findBestDirection(ProgressDelegate *delegate) const
{
    int best = 0;
    double least = 1e20;
    const auto search = [&](int first, int end, int step, int shift) {
        // Rounded up so that a last partial step is scored too: 1104 directions in steps of 5 make
        // 221.
        std::vector<double> scores(std::max(0, (end - first + step - 1) / step));
        // Each direction gets a whole band of 16 rows, because it is enough work for a core
        parallelRows(int(scores.size()) * 16, delegate, [&](int row, int) { scores[row / 16] = score(first + row / 16 * step, shift); });
        for (std::size_t i = 0; i < scores.size(); ++i) {
            if (scores[i] < least) {
                least = scores[i];
                best = first + int(i) * step;
            }
        }
    };
    // An outer radius of 200 has 800 directions: every fourth is tried on every fourth line, and
    // then best - 3 to best + 3 on all lines.
    const int step = std::max(1, directions() / 200);
    search(0, directions(), step, step);
    if (step > 1)
        search(std::max(0, best - step + 1), std::min(directions(), best + step), 1, 1);
    return best;
}

template<class T>
void Patch<T>::rebuild(int direction)
{
    const SColorSpecRGB spec = ColorUtils::getSColorSpecRGB();
    // No pixel lies on two parallels, so the output of one line never becomes the source of
    // another.
    sweep(direction, 1, [&](const std::vector<Place> &places) { rebuildLine(places, spec); });
}

template<class T>
void Patch<T>::rebuildLine(const std::vector<Place> &places, const SColorSpecRGB &spec)
{
    CExtent3D skin;
    int ringStart = -1, ringEnd = -1, first = -1, last = -1;
    for (int i = 0; i < int(places.size()); ++i) {
        if (region(places[i]) == Spot) {
            first = first < 0 ? i : first;
            last = i;
        } else if (region(places[i]) == Ring) {
            const T *const pixel = colour(places[i].x, places[i].y);
            skin.AddNewPoint(pixel[0], pixel[1], pixel[2]);
            ringStart = ringStart < 0 ? i : ringStart;
            ringEnd = i;
        }
    }
    const auto looksLikeSkin = [&](int i) {
        const T *const pixel = colour(places[i].x, places[i].y);
        return skin.IsPointInside(pixel[0], pixel[1], pixel[2]);
    };
    // Two sources are needed, so the ring must appear on both sides. Lines that miss the spot end
    // here too.
    if (first < 0 || ringStart < 0 || ringStart >= first || ringEnd <= last)
        return;
    // Pixels at the rim of the spot that already match the ring are kept and join the sources. If
    // all match, first passes last and nothing is redrawn.
    while (first <= last && looksLikeSkin(first))
        ++first;
    while (last >= first && looksLikeSkin(last))
        --last;

    // Both source positions move away from the spot, and turn round at the end of the ring
    int left = first - 1, leftStep = -1, right = last + 1, rightStep = 1;
    for (int i = first; i <= last; ++i) {
        // A single pixel takes half from each side; the formula would divide 0 by 0.
        const double t = first == last ? 0.5 : double(i - first) / (last - first);
        // An S-curve, flat at both ends: of five pixels, the second has t = 0.25 and weight
        // 0.15625. The first comes wholly from the left, the last wholly from the right.
        const double weight = t * t * (3 - 2 * t);
        const Triple from = value(places[left]), to = value(places[right]);
        T *const pixel = m_colours.pixel(places[i].x, places[i].y);
        for (int c = 0; c < 3; ++c)
            pixel[c] = toSample<T>(ColorUtils::YtoD(std::lerp(ColorUtils::DtoY(from[c], spec), ColorUtils::DtoY(to[c], spec), weight), spec));
        const auto walk = [](int &at, int &step, int low, int high) {
            at += step;
            if (at < low || at > high) {
                step = -step;
                at = std::clamp(at + 2 * step, low, high);
            }
        };
        // The limits leave out first to last, so no source has been overwritten. Between 3 and 5,
        // left goes 5, 4, 3, 4, 5, 4; the clamp keeps it in place if there is only one pixel.
        walk(left, leftStep, ringStart, first - 1);
        walk(right, rightStep, last + 1, ringEnd);
    }
}

}

template<class T>
bool BlemishFixerCommand<T>::doImpl()
{
    // outer is at least 2 to keep the limits of inner in order, and inner is smaller to leave some
    // ring.
    const int outer = std::clamp(outerRadius, 2, 1000), inner = std::clamp(innerRadius, 1, outer - 1);
    if (std::min(this->source.width(), this->source.height()) <= 7)
        return true;
    const HDRPoint<int> corner{centre.x - inner, centre.y - inner};
    const HDRRect<int> box = *this->changed = this->withinPicture(corner, 2 * inner + 1);

    Patch<T> patch(this->source, centre, outer, inner);
    CancelOnlyDelegate quiet(this->event);
    patch.rebuild(patch.findBestDirection(&quiet));
    const double amount = std::clamp(strength, 0, 100) / 100.0;
    for (int y = box.top; y < box.bottom; ++y) {
        for (int x = box.left; x < box.right; ++x) {
            const HDRPoint<int> at{x - centre.x + outer, y - centre.y + outer};
            if (!patch.isSpot(at.x, at.y))
                continue;
            T *const pixel = this->result.pixel(x, y);
            // Starts from what the result holds: 200 against 100 in the patch gives 175 at
            // strength 25.
            for (int c = 0; c < 3; ++c)
                pixel[c] = T(std::lround(std::lerp(double(pixel[c]), double(patch.colour(at.x, at.y)[c]), amount)));
        }
    }
    return true;
}

// doImpl is defined in this source file, so each sample type needs an explicit instance.
template struct BlemishFixerCommand<unsigned char>;
template struct BlemishFixerCommand<unsigned short>;

}
