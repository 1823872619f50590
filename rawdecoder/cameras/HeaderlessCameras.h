#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// Some cameras write bare samples: only the exact size of such a file tells whose it is. Without a camera of that size
/// nothing changes.
void identifyHeaderless(RawScan &scan);

}
