// Small tests that look into the pixel data of cameras whose files are otherwise alike.
#pragma once

#include "rawdecoder/source/ByteSource.h"

namespace rawdecoder {

/// An E995 rather than an E990.
bool nikon_e995(const ByteSource &source);
/// Whether a CRW file stores the two low bits of each sample apart from the rest.
bool canon_has_lowbits(const ByteSource &source);

}
