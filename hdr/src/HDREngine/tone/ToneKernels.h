#pragma once

namespace HDREngine {

/// How light becomes a picture. Logarithms have the base 10 and 2 as their names say.
struct ToneMapping
{
    float compression;    ///< 0 keeps the scene's contrast, -1 takes it all
    float log10Scale;     ///< brings the brightest light to 1
    float darkest;        ///< of the encoded values,
    float stretch;        ///< which are then spread between the levels of
    float shadowLevel;    ///< black and white,
    float midtoneGamma;   ///< bent,
    float lift;           ///< and raised by this much at black
    float log2White;      ///< the light that comes out white,
    float log2Brightest;  ///< and one step below: what is white counts as burnt out
    bool grey;
    float lowestBase;
    float basePerUnit;       ///< 1 / the base layer's span
    const float *detailGain; ///< for each 255th of the span; the place in the span is taken off it
};

/// Light of which base holds what varies slowly, as log10 of the intensity. Without a base all of it is compressed.
void toneMapRow(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, unsigned char *picture);
void toneMapRow(const float *radiance, const float *base, int pixels, const ToneMapping &mapping, unsigned short *picture);

/// Samples as they are, as far as the picture can show them.
void clampRow(const float *radiance, int pixels, unsigned char *picture);
void clampRow(const float *radiance, int pixels, unsigned short *picture);

/// gain * ((light / brightest)^(4/9) - offset)
void exposeRow(const float *radiance, int pixels, float brightest, float offset, float gain, unsigned char *picture);

}
