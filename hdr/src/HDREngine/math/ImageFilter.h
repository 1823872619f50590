// Filters for planes of numbers whose rows follow each other without gaps.
#pragma once

#include <vector>

namespace HDREngine::ImageFilter {

enum SpecialArray {
    Gaussian = 1, ///< a bell of the given deviations; sums to 1
    Blackman      ///< a window that falls to 0 at the borders
};
std::vector<float> specialArray(int width, int height, SpecialArray type, float sigmaX = 0, float sigmaY = 0);

/// The bell that blurs by these deviations: ten times as wide.
std::vector<float> gaussianKernel(float sigmaX, float sigmaY, int &width, int &height);

// --- Neither program uses what follows

/// What lies around the picture counts as 0, so it gets darker at its borders.
void gaussianFilterByFFT(float *image, int width, int height, float sigmaX, float sigmaY);

}
