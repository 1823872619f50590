// What files don't say about single cameras: where the picture lies in the frame, the order of its colours, how the samples
// are stored. The rules run once makes and models have their plain form.
#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// Frames that some cameras, and converters after them, fill only in part. For every file.
void applyFrameSizeRules(Identity &id);
/// All others. For files that don't describe themselves, that is all but DNG.
void applyCameraRules(RawScan &scan);

}
