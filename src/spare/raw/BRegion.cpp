/*
 * Collects colour samples of a region and pointers to its label pixels, joins regions, and
 * estimates their colour ratios. merge() writes through the other region's pointers, so the label
 * image has to stay in memory. recalcRB() needs the ratios in `own` and both limits to be set
 * first; while upper and lower are 0, no sample passes.
 */
#include "spare/raw/BRegion.h"

#include <algorithm>
#include <functional>

void BRegion::addData(int first, int middle, int last)
{
    // Further samples are ignored, but the region can still grow and merge.
    constexpr size_t most = 8192;
    if (m_isMergeAllowed && m_samples.size() < most)
        m_samples.push_back({quint16(first), quint16(middle), quint16(last)});
}

void BRegion::addData(const quint16 *cell, int rowLength)
{
    addData(cell[rowLength + 1], (cell[rowLength] + cell[1]) >> 1, cell[0]);
}

void BRegion::add(std::vector<quint16 *> &list, quint16 *pixel)
{
    constexpr size_t most = 1 << 20;
    // A full list makes the region drop both lists, and this pixel is not added either.
    if (list.size() == most)
        AllowedToMerge(false);
    if (m_isMergeAllowed)
        list.push_back(pixel);
}

void BRegion::AllowedToMerge(bool isAllowed)
{
    m_isMergeAllowed = isAllowed;
    if (!isAllowed) {
        m_pixels = {};
        m_markedPixels = {};
    }
}

void BRegion::merge(BRegion &other)
{
    for (const auto &[first, middle, last] : other.m_samples)
        addData(first, middle, last);
    for (quint16 *const pixel : other.m_pixels) {
        *pixel = quint16(label);
        addPtr(pixel);
    }
    // The highest bit holds the mark, so labels have to stay below 0x8000.
    for (quint16 *const pixel : other.m_markedPixels) {
        *pixel = quint16(label | 0x8000);
        addBPtr(pixel);
    }
    std::ranges::transform(least, other.least, least.begin(), [](quint16 a, quint16 b) { return std::min(a, b); });
    other.m_samples = {};
    // Called to empty the pixel lists; the next line sets the flag again.
    other.AllowedToMerge(false);
    other.m_isMergeAllowed = other.m_isMerged = true;
}

bool BRegion::recalcRB(float ratio)
{
    const auto isNear = [ratio](float value) { return value / ratio > 0.9f && value / ratio < 1.1f; };
    if (m_isMerged)
        return false;
    if (isNear(own.firstToLast)) {
        result = own;
        return true;
    }
    std::array<qint64, 3> sums{};
    int count = 0;
    for (const Sample &sample : m_samples) {
        const auto [first, middle, last] = sample;
        // For a ratio of 2, samples between about 1.8 and 2.2 count.
        if (last == 0 || !isNear(float(first) / float(last)) || middle <= lower || middle >= upper)
            continue;
        std::ranges::transform(sums, sample, sums.begin(), std::plus());
        ++count;
    }
    if (count == 0)
        return false;
    const auto mean = [&](size_t i) { return float(sums[i] / count); };
    result = {mean(0) / mean(2), mean(2) / mean(1), mean(0) / mean(1)};
    return true;
}
