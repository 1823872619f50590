#pragma once

namespace HDREngine {

/// Writes the mean of each pixel's largest and smallest sample, in 8 bits.
void lightnessRow(const unsigned char *pixels, unsigned char *lightness, int count);
void lightnessRow(const unsigned short *pixels, unsigned char *lightness, int count);

/// Adds `change` to the lightness of each pixel, in sample values, and keeps its hue.
void changeLightness(const unsigned char *from, const int *change, unsigned char *to, int count);
void changeLightness(const unsigned short *from, const int *change, unsigned short *to, int count);

/// Adds the same value to all three samples of a pixel.
void addLight(const unsigned char *from, const int *light, unsigned char *to, int count);
void addLight(const unsigned short *from, const int *light, unsigned short *to, int count);

}
