#pragma once

namespace HDREngine {

/// The mean of each pixel's largest and smallest sample, in bytes.
void lightnessRow(const unsigned char *pixels, unsigned char *lightness, int count);
void lightnessRow(const unsigned short *pixels, unsigned char *lightness, int count);

/// Changes each pixel's lightness by so many sample values and keeps its hue.
void changeLightness(const unsigned char *from, const int *change, unsigned char *to, int count);
void changeLightness(const unsigned short *from, const int *change, unsigned short *to, int count);

/// Adds as much to all three samples of a pixel.
void addLight(const unsigned char *from, const int *light, unsigned char *to, int count);
void addLight(const unsigned short *from, const int *light, unsigned short *to, int count);

}
