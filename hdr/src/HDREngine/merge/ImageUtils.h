#pragma once

#include "HDREngine/CommandData/BaseData.h"

#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// The smallest and largest of some values. Both are 0 if there are none.
struct MapRange
{
    float min = 0;
    float max = 0;

    bool operator==(const MapRange &) const = default;
};

namespace ImageUtils {

/// Returns the nearest of `source` positions for each of `target` positions.
std::vector<int> nearestPositions(int source, int target);

/// Scales the whole source to the size of the target. Each pixel is the nearest one of the source.
template<typename T>
void resize(const BaseData<T> &target, const BaseData<const T> &source);

/// Returns copies of a bracket that are at most 1024 pixels wide, all of the same size.
template<typename T>
std::vector<BaseData<T>> resizeLDRs(const std::vector<BaseData<const T>> &sources, ProgressDelegate *delegate = nullptr);

/// Ignores NaN, and with `skipZero` also 0.
MapRange getMaxMin(const BaseData<const float> &data, bool skipZero = false, ProgressDelegate *delegate = nullptr);

}
}
