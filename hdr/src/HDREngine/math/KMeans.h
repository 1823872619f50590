#pragma once

#include "HDREngine/colour/ColorUtils.h"

#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Parts points into groups of near ones, and answers the group of each. Ends when no group's middle moves by the
/// threshold any more, or after 50 rounds. The same points always give the same groups.
std::vector<unsigned char> runKMeans(const std::vector<Triple> &points, int groups, double threshold, ProgressDelegate *delegate);

}
