// Discrete Fourier transforms of any size, in rows that follow each other without gaps. The forward one as it is, the
// inverse divided by the number of values.
#pragma once

#include <complex>
#include <vector>

namespace HDREngine {

using complex = std::complex<float>;

namespace CwFourier {

void FFT2d_Forward(int width, int height, const complex *source, complex *target);
void FFT2d_Backward(int width, int height, const complex *source, complex *target);

/// A size from `size` up that transforms fast.
int fastSize(int size);

// --- Neither program uses what follows

inline void FFT_Forward(int size, const complex *source, complex *target) { FFT2d_Forward(size, 1, source, target); }
inline void FFT_Backward(int size, const complex *source, complex *target) { FFT2d_Backward(size, 1, source, target); }
// Of real numbers. Two pictures that have to go there and back cost only one transform as the parts of complex ones.
void RFFT2d_Forward(int width, int height, const float *source, complex *target);
void RFFT2d_Backward(int width, int height, const complex *source, float *target);
inline void RFFT_Forward(int size, const float *source, complex *target) { RFFT2d_Forward(size, 1, source, target); }
inline void RFFT_Backward(int size, const complex *source, float *target) { RFFT2d_Backward(size, 1, source, target); }

}

/// Convolves pictures of one size with one kernel. What lies around them counts as 0.
class Convolution
{
public:
    Convolution(int width, int height, const std::vector<float> &kernel, int kernelWidth, int kernelHeight);

    /// The picture's size; an odd kernel stays centred. Real and imaginary parts are two pictures of their own.
    std::vector<complex> imageConvolutionByFFT(const std::vector<complex> &picture) const;

private:
    std::vector<complex> window(const std::vector<complex> &picture, int left, int top, int width, int height) const;

    int m_width, m_height, m_kernelWidth, m_kernelHeight;
    int m_paddedWidth, m_paddedHeight;
    std::vector<complex> m_spectrum;

public:
    // --- Neither program uses what follows

    /// All that the kernel reaches: wider and higher by its size less 1.
    std::vector<complex> convolutionByFFT(const std::vector<complex> &picture) const;
};

}
