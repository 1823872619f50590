// Filters for planes of floats whose rows follow each other without gaps.
#pragma once

#include <vector>

namespace HDREngine::ImageFilter {

enum SpecialArray {
    Gaussian = 1, ///< a Gaussian curve with the given standard deviations, whose sum is 1
    Blackman      ///< a window that falls to 0 at the edges
};
std::vector<float> specialArray(int width, int height, SpecialArray type, float sigmaX = 0, float sigmaY = 0);

/// Returns a Gaussian kernel that blurs by these standard deviations, and is ten times as wide.
std::vector<float> gaussianKernel(float sigmaX, float sigmaY, int &width, int &height);

// --- Neither program uses what follows

/// Pixels outside the image count as 0, so the image gets darker at its edges.
void gaussianFilterByFFT(float *image, int width, int height, float sigmaX, float sigmaY);

}
