#pragma once

namespace HDREngine {

/// The blend modes that treat each sample by itself, along a row; `opacity` goes from 0 to 255. They answer false for the
/// other modes.
bool blendSeparable(unsigned char *image, const unsigned char *brush, int pixels, int mode, unsigned opacity);
bool blendSeparable(unsigned short *image, const unsigned short *brush, int pixels, int mode, unsigned opacity);

}
