// Discrete Fourier transforms of any size. Rows follow each other without gaps. The forward transform isn't scaled; the
// inverse one is divided by the number of values.
#pragma once

#include <complex>
#include <vector>

namespace HDREngine {

using complex = std::complex<float>;

namespace CwFourier {

void FFT2d_Forward(int width, int height, const complex *source, complex *target);
void FFT2d_Backward(int width, int height, const complex *source, complex *target);

/// Returns a size of at least `size` for which the transform is fast.
int fastSize(int size);

// --- Neither program uses what follows

inline void FFT_Forward(int size, const complex *source, complex *target) { FFT2d_Forward(size, 1, source, target); }
inline void FFT_Backward(int size, const complex *source, complex *target) { FFT2d_Backward(size, 1, source, target); }
// For real values. To transform two images both ways, it is faster to use them as the parts of a complex one.
void RFFT2d_Forward(int width, int height, const float *source, complex *target);
void RFFT2d_Backward(int width, int height, const complex *source, float *target);
inline void RFFT_Forward(int size, const float *source, complex *target) { RFFT2d_Forward(size, 1, source, target); }
inline void RFFT_Backward(int size, const complex *source, float *target) { RFFT2d_Backward(size, 1, source, target); }

}

/// Convolves images of one size with one kernel. Pixels outside the image count as 0.
class Convolution
{
public:
    Convolution(int width, int height, const std::vector<float> &kernel, int kernelWidth, int kernelHeight);

    /// The result has the size of the image. Odd kernels are centred. Real and imaginary parts may be separate images.
    std::vector<complex> imageConvolutionByFFT(const std::vector<complex> &picture) const;

private:
    std::vector<complex> window(const std::vector<complex> &picture, int left, int top, int width, int height) const;

    int m_width, m_height, m_kernelWidth, m_kernelHeight;
    int m_paddedWidth, m_paddedHeight;
    std::vector<complex> m_spectrum;

public:
    // --- Neither program uses what follows

    /// Returns everything that the kernel reaches: the result is wider and higher by the size of the kernel minus 1.
    std::vector<complex> convolutionByFFT(const std::vector<complex> &picture) const;
};

}
