#pragma once

#include "Pipe/core/ShotPlaces.h"

#include <memory>
#include <vector>

class BImage;

/// The masks of a tile's layers, drawn by one run. Other steps and later runs reuse them as long as they show the same
/// regions at the same positions.
struct TileMasks
{
    const ShotPlaces places;
    const int changed; ///< see StackPlan::masksChanged
    const std::vector<std::shared_ptr<BImage>> byPosition; ///< of the layers; null if a layer has no effect
};
