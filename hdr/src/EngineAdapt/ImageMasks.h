#pragma once

#include "HDREngine/CommandData/BaseData.h"

/// Where the user has painted a photo into a merge and out of it. Null masks: nowhere. A later stroke doesn't change it.
struct ImageMasks
{
    HDREngine::BaseData<const unsigned char> addSection;
    HDREngine::BaseData<const unsigned char> removeSection;
};
