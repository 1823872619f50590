// Facts about single cameras that their files don't state: the position of the picture in the frame, the order of its
// colours, how the samples are stored. The rules are applied after the names of makes and models have been normalised.
#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// Rules for frames that some cameras, and files converted from theirs, fill only in part. Applied to all files.
void applyFrameSizeRules(Identity &id);
/// All other rules. For files that don't describe themselves completely, which are all except DNG.
void applyCameraRules(RawScan &scan);

}
