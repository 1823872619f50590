#pragma once

#include "core/values/BString.h"

struct NNProfile_tag;

/// Writes a photo's measured noise to a ".bzp" file. Returns false if the user doesn't want to replace a file, if it
/// can't be written, or if the profile lacks a mip level. In the last case, the file ends before that level.
bool saveNoiseReductionProfiles(BString path, NNProfile_tag &profile);
