#pragma once

#include "rawdecoder/containers/RawScan.h"

namespace rawdecoder {

/// Identifies files of cameras that write samples without any header, by the exact file size. Changes
/// nothing if no such camera writes files of this size.
void identifyHeaderless(RawScan &scan);

}
