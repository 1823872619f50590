#pragma once

#include <cstddef>
#include <vector>

namespace HDREngine {

enum class PlaneEdge {
    Mirror, ///< without repeating the outermost sample
    Repeat  ///< repeats the outermost sample
};

/// One channel of floats with a margin, which filters may read after extend() has filled it.
class FloatPlane
{
public:
    static constexpr int margin = 16;

    FloatPlane() = default;
    FloatPlane(int width, int height) { resize(width, height); }

    /// Reuses the memory if it is large enough. The samples are uninitialized.
    void resize(int width, int height);

    int width() const { return m_width; }
    int height() const { return m_height; }
    /// `y`: from -margin to below height + margin. Samples can be read from -margin to below width + margin.
    float *row(int y) { return m_samples.data() + (y + margin) * m_stride + margin; }
    const float *row(int y) const { return m_samples.data() + (y + margin) * m_stride + margin; }

    /// Fills the margin for filters that read up to `reach` samples beyond the edge.
    void extend(int reach, PlaneEdge edge);

private:
    int m_width = 0;
    int m_height = 0;
    std::size_t m_stride = 0;
    std::vector<float> m_samples;
};

enum class LineDirection { Horizontal, Diagonal, Vertical, AntiDiagonal };

namespace ImageUtils {

/// Calculates the mean of the square around each sample that extends by `radius` samples, mirrored at the edges.
/// Extends the source itself.
void averaging(FloatPlane &source, int radius, FloatPlane &destination);

/// Calculates the mean of the line of 2 radius + 1 samples through each sample. Extend the source first.
void averageAnisotropic(const FloatPlane &source, int radius, LineDirection direction, FloatPlane &destination);

/// Calculates the sums of the squares on such lines, for a row of samples. Extend the plane first.
void lineEnergies(const FloatPlane &plane, int row, int radius, LineDirection direction, float *sums);

/// Applies a recursive Gaussian blur, whose time doesn't depend on its width. Unlike in extend(), `Mirror` repeats the
/// outermost sample here. Source and destination may be the same.
void gaussianBlurRec(PlaneEdge edge, double sigmaX, double sigmaY, const FloatPlane &source, FloatPlane &destination);

}
}
