#pragma once

#include "core/values/BString.h"

struct NNProfile_tag;

/// Writes a photo's measured noise as a ".bzp" file. False when the user doesn't want to replace a file, when it can't be
/// written, and when the profile lacks a mip level: then the file ends before that one.
bool saveNoiseReductionProfiles(BString path, NNProfile_tag &profile);
