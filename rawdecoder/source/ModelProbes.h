// Checks of the pixel data that distinguish cameras whose files are otherwise identical in form.
#pragma once

#include "rawdecoder/source/ByteSource.h"

namespace rawdecoder {

/// True for an E995, false for an E990.
bool nikon_e995(const ByteSource &source);
/// True if a CRW file stores the two low bits of each sample separately.
bool canon_has_lowbits(const ByteSource &source);

}
