#pragma once

#include "Pipe/core/ShotPlaces.h"

#include <memory>
#include <vector>

class BImage;

/// The masks of a tile's layers, as drawn by one run. Other steps and later runs take them as well, as long as they show the
/// same regions at the same places.
struct TileMasks
{
    const ShotPlaces places;
    const int changed; ///< see StackPlan::masksChanged
    const std::vector<std::shared_ptr<BImage>> byPosition; ///< of the layers; null where one has no effect
};
