#pragma once

namespace HDREngine {

/// Blend a row in the modes that treat each sample separately. `opacity`: 0 to 255. Return false for other modes.
bool blendSeparable(unsigned char *image, const unsigned char *brush, int pixels, int mode, unsigned opacity);
bool blendSeparable(unsigned short *image, const unsigned short *brush, int pixels, int mode, unsigned opacity);

}
