#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// The smallest and the largest of some values. Both 0 when there are none.
struct MapRange
{
    float min = 0;
    float max = 0;

    bool operator==(const MapRange &) const = default;
};

namespace ImageUtils {

/// For each position on a side of `target` pixels, the nearest of `source` pixels.
std::vector<int> nearestPositions(int source, int target);

/// The whole source in the target's size, each pixel the nearest one.
template<typename T>
void resize(const BaseData<T> &target, const BaseData<const T> &source);

/// Copies of a bracket that are at most 1024 pixels wide, all of one size.
template<typename T>
std::vector<BaseData<T>> resizeLDRs(const std::vector<BaseData<const T>> &sources, ProgressDelegate *delegate = nullptr);

/// What isn't a number doesn't count; neither does 0 with `skipZero`.
MapRange getMaxMin(const BaseData<const float> &data, bool skipZero = false, ProgressDelegate *delegate = nullptr);

}
}
