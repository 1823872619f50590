#pragma once

#include "HDREngine/CommandData/BaseData.h"

/// The areas of a photo that the user has painted into the merge and out of it. A null mask is empty. Later strokes
/// don't change these masks.
struct ImageMasks
{
    HDREngine::BaseData<const unsigned char> addSection;
    HDREngine::BaseData<const unsigned char> removeSection;
};
