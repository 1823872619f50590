/*
 * Builds two-dimensional Fourier transforms from the one-dimensional ones of kiss_fft, and
 * convolves pictures with them. A Convolution transforms its padded kernel once, when it is
 * constructed. Each picture is then padded, transformed, multiplied by the stored spectrum and
 * transformed back, and the requested part is cut out of the result.
 */
#include "HDREngine/math/Fourier.h"

#include <algorithm>
#include <memory>

#include <kiss_fft.h>

namespace HDREngine {

namespace CwFourier {

namespace {

// Arrays of one type are passed to kiss_fft as arrays of the other, so the elements must have the
// same size.
static_assert(sizeof(complex) == sizeof(kiss_fft_cpx));

std::unique_ptr<kiss_fft_state, void (*)(void *)> planFor(int size, bool inverse)
{
    const kiss_fft_cfg plan = kiss_fft_alloc(size, inverse, nullptr, nullptr);
    if (!plan)
        throw std::bad_alloc();
    return {plan, [](void *memory) { kiss_fft_free(memory); }};
}

/// Transforms the rows, and then the columns.
void transform(int width, int height, const complex *source, complex *target, bool inverse)
{
    const auto cells = [](auto *values) { return reinterpret_cast<kiss_fft_cpx *>(const_cast<complex *>(values)); };
    const auto rows = planFor(width, inverse), columns = planFor(height, inverse);
    for (size_t y = 0; y < size_t(height); ++y)
        kiss_fft(rows.get(), cells(source + y * width), cells(target + y * width));
    // A column's values lie `width` apart in the target. They are transformed into this buffer and
    // then written back.
    std::vector<complex> column(height);
    // kiss_fft scales neither direction, so a round trip would multiply 4 x 2 values by 8.
    const float scale = inverse ? 1.0f / (float(width) * float(height)) : 1;
    for (int x = 0; x < width; ++x) {
        kiss_fft_stride(columns.get(), cells(target + x), cells(column.data()), width);
        for (size_t y = 0; y < size_t(height); ++y)
            target[y * width + x] = column[y] * scale;
    }
}

}

void FFT2d_Forward(int width, int height, const complex *source, complex *target)
{
    transform(width, height, source, target, false);
}

void FFT2d_Backward(int width, int height, const complex *source, complex *target)
{
    transform(width, height, source, target, true);
}

void RFFT2d_Forward(int width, int height, const float *source, complex *target)
{
    const std::vector<complex> values(source, source + std::size_t(width) * height);
    FFT2d_Forward(width, height, values.data(), target);
}

void RFFT2d_Backward(int width, int height, const complex *source, float *target)
{
    std::vector<complex> values(std::size_t(width) * height);
    FFT2d_Backward(width, height, source, values.data());
    std::transform(values.begin(), values.end(), target, [](complex value) { return value.real(); });
}

int fastSize(int size)
{
    return kiss_fft_next_fast_size(size);
}

}

// A product of spectra is a cyclic convolution. The padding keeps what runs over the right and
// bottom edges from wrapping round to the left and top: a width of 100 and a kernel width of 11
// need 110, which is rounded up to 120. `m_spectrum` must stay declared after the padded sizes, as
// its own size depends on them.
Convolution::Convolution(int width, int height, const std::vector<float> &kernel, int kernelWidth, int kernelHeight)
    : m_width(width), m_height(height), m_kernelWidth(kernelWidth), m_kernelHeight(kernelHeight)
    , m_paddedWidth(CwFourier::fastSize(width + kernelWidth - 1)), m_paddedHeight(CwFourier::fastSize(height + kernelHeight - 1))
    , m_spectrum(size_t(m_paddedWidth) * m_paddedHeight)
{
    std::vector<complex> padded(m_spectrum.size());
    for (int y = 0; y < kernelHeight; ++y)
        std::copy_n(&kernel[size_t(y) * kernelWidth], kernelWidth, &padded[size_t(y) * m_paddedWidth]);
    CwFourier::FFT2d_Forward(m_paddedWidth, m_paddedHeight, padded.data(), m_spectrum.data());
}

// The first value of the kernel, not its middle, lies in the corner of the padded area, which
// shifts the result. With a kernel width of 5, column 2 of the padded result belongs to column 0
// of the picture.
std::vector<complex> Convolution::imageConvolutionByFFT(const std::vector<complex> &picture) const
{
    return window(picture, m_kernelWidth / 2, m_kernelHeight / 2, m_width, m_height);
}

std::vector<complex> Convolution::convolutionByFFT(const std::vector<complex> &picture) const
{
    return window(picture, 0, 0, m_width + m_kernelWidth - 1, m_height + m_kernelHeight - 1);
}

std::vector<complex> Convolution::window(const std::vector<complex> &picture, int left, int top, int width, int height) const
{
    // Reused for the next image, because allocating memory takes longer than the transforms
    thread_local std::vector<complex> padded, spectrum;
    // The last call left its result in `padded`, so the area around the picture must be cleared
    // again. The transform overwrites all of `spectrum`.
    padded.assign(m_spectrum.size(), 0);
    spectrum.resize(m_spectrum.size());
    for (int y = 0; y < m_height; ++y)
        std::copy_n(&picture[size_t(y) * m_width], m_width, &padded[size_t(y) * m_paddedWidth]);
    CwFourier::FFT2d_Forward(m_paddedWidth, m_paddedHeight, padded.data(), spectrum.data());
    for (size_t i = 0; i < spectrum.size(); ++i) {
        const complex a = spectrum[i], b = m_spectrum[i]; // written out, as std::complex checks products for infinities
        spectrum[i] = {a.real() * b.real() - a.imag() * b.imag(), a.real() * b.imag() + a.imag() * b.real()};
    }
    CwFourier::FFT2d_Backward(m_paddedWidth, m_paddedHeight, spectrum.data(), padded.data());

    std::vector<complex> result(size_t(width) * height);
    for (int y = 0; y < height; ++y)
        std::copy_n(&padded[size_t(top + y) * m_paddedWidth + left], width, &result[size_t(y) * width]);
    return result;
}

}
