#pragma once

namespace HDREngine {

/// The parameters that convert radiance to an image. The names tell the base of logarithms. The values from `darkest`
/// to `lift` are applied in this order.
struct ToneMapping
{
    float compression;    ///< 0 keeps the contrast of the scene, -1 removes it
    float log10Scale;     ///< scales the brightest light to 1
    float darkest;        ///< subtracted from the encoded light
    float stretch;        ///< factor
    float shadowLevel;    ///< level of black, which is added
    float midtoneGamma;   ///< exponent
    float lift;           ///< increases black at the end
    float log2White;      ///< light that becomes white
    float log2Brightest;  ///< light that is one step below white, as white counts as clipped
    bool grey;
    float lowestBase;
    float basePerUnit;       ///< 1 / the range of the base layer
    const float *detailGain; ///< for each 255th of this range; the position in the range is subtracted from it
};

/// Applies tone mapping to a row. `base`: the part of the light that varies slowly, as log10 of the intensity, which is
/// compressed. If it is null, all light is compressed.
void toneMapRow(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, unsigned char *picture);
void toneMapRow(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, unsigned short *picture);

/// Copies the samples, clamped to the range of the image.
void clampRow(const float *radiance, int pixels, unsigned char *picture);
void clampRow(const float *radiance, int pixels, unsigned short *picture);

/// gain * ((light / brightest)^(4/9) - offset)
void exposeRow(const float *radiance, int pixels, float brightest, float offset, float gain, unsigned char *picture);

}
