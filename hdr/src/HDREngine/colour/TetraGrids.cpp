/*
 * Chooses the levels of one axis and writes them back over the old ones. `Levels` ignores
 * additions once it is full, so the order of the calls is a priority: first the ends, then the
 * given levels, then the even distribution, and last the fillers for places lost to duplicates.
 */
#include "HDREngine/colour/TetraGrids.h"

#include <algorithm>
#include <vector>

namespace HDREngine::ColorUtils {

namespace {

/// Collects the levels of an axis: ascending, without duplicates, and up to its capacity.
class Levels
{
public:
    explicit Levels(int capacity) : m_capacity(capacity) {}

    bool isFull() const { return int(m_levels.size()) == m_capacity; }
    int room() const { return m_capacity - int(m_levels.size()); }
    void add(int level)
    {
        const auto at = std::lower_bound(m_levels.begin(), m_levels.end(), level);
        if (!isFull() && (at == m_levels.end() || *at != level))
            m_levels.insert(at, level);
    }
    void splitWidestGap()
    {
        // Needs two levels, which the ends provide. Of equal gaps, the first is split.
        size_t widest = 1;
        for (size_t i = 2; i < m_levels.size(); ++i) {
            if (m_levels[i] - m_levels[i - 1] > m_levels[widest] - m_levels[widest - 1])
                widest = i;
        }
        add((m_levels[widest - 1] + m_levels[widest]) / 2);
    }
    int operator[](int position) const { return m_levels[position]; }

private:
    int m_capacity;
    std::vector<int> m_levels;
};

}

template<typename T>
void BuildTetraSamples(TetraSamples<T> &samples, int axis, std::initializer_list<T> given, const SColorSpecRGB *spec)
{
    if (axis < 0 || axis >= VTetra::axes || given.size() == 0)
        return;
    // The given levels also bound the even distribution; outside them, only the ends and split
    // gaps add nodes.
    const int top = samples.top, low = std::min(given), high = std::max(given);
    Levels levels(samples.getSampleCount(axis));
    levels.add(0);
    levels.add(top);
    for (const T level : given)
        levels.add(level);

    // The free places divide the range into one more step than there are places: 30 nodes with
    // only the ends given leave 28 places and 29 steps.
    const int steps = levels.room() + 1;
    for (int k = 1; k < steps; ++k) {
        if (spec) {
            const double start = double(low) / top, span = double(high) / top - start;
            // k / steps is a lightness, which `LtoD` converts before it is scaled to the given
            // range.
            const double code = (LtoD(double(k) / steps, *spec) * span + start) * (top + 0.9999);
            levels.add(std::clamp(int(code), 0, top));
        } else {
            levels.add(low + (k * (high - low) + steps / 2) / steps);
        }
    }
    // Replaces duplicates: with a colour space by the next values at the dark end, then by middles of the widest gaps
    for (int code = low + 1; spec && code < high && !levels.isFull(); ++code)
        levels.add(code);
    // Ends because an axis has at most 256 levels: while one is missing, some gap is wider than 1,
    // and its middle is new.
    while (!levels.isFull())
        levels.splitWidestGap();
    for (int i = 0; i < samples.getSampleCount(axis); ++i)
        samples.setSample(axis, i, T(levels[i]));
}

template void BuildTetraSamples(CTetraSamples8 &, int, std::initializer_list<unsigned char>, const SColorSpecRGB *);
template void BuildTetraSamples(CTetraSamples16 &, int, std::initializer_list<unsigned short>, const SColorSpecRGB *);

}
