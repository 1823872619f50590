// Discrete Fourier transforms of any size, in rows that follow each other without gaps. The forward one as it is, the
// inverse divided by the number of values.
#pragma once

#include <complex>
#include <vector>

namespace HDREngine {

using complex = std::complex<float>;

namespace Fourier {

void FFT2d_Forward(int width, int height, const complex *source, complex *target);
void FFT2d_Backward(int width, int height, const complex *source, complex *target);

/// A size from `size` up that transforms fast.
int fastSize(int size);

}

/// Convolves pictures of one size with one kernel. What lies around them counts as 0.
class Convolution
{
public:
    Convolution(int width, int height, const std::vector<float> &kernel, int kernelWidth, int kernelHeight);

    /// The picture's size; an odd kernel stays centred. Real and imaginary parts are two pictures of their own.
    std::vector<complex> sameSize(const std::vector<complex> &picture) const;
    /// All that the kernel reaches: wider and higher by its size less 1.
    std::vector<complex> full(const std::vector<complex> &picture) const;

private:
    std::vector<complex> window(const std::vector<complex> &picture, int left, int top, int width, int height) const;

    int m_width, m_height, m_kernelWidth, m_kernelHeight;
    int m_paddedWidth, m_paddedHeight;
    std::vector<complex> m_spectrum;
};

}
