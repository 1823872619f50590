#pragma once

#include <cstddef>
#include <vector>

namespace HDREngine {

enum class PlaneEdge {
    Mirror, ///< the outermost sample isn't repeated
    Repeat  ///< the outermost sample again and again
};

/// One channel in floats, with a margin around it that filters may read once extend() has filled it.
class FloatPlane
{
public:
    static constexpr int margin = 16;

    FloatPlane() = default;
    FloatPlane(int width, int height) { resize(width, height); }

    /// Keeps its memory where that is large enough; the samples may hold anything.
    void resize(int width, int height);

    int width() const { return m_width; }
    int height() const { return m_height; }
    /// From -margin to below height + margin; samples may be read from -margin to below width + margin.
    float *row(int y) { return m_samples.data() + (y + margin) * m_stride + margin; }
    const float *row(int y) const { return m_samples.data() + (y + margin) * m_stride + margin; }

    /// Fills the margin for filters that look `reach` samples far.
    void extend(int reach, PlaneEdge edge);

private:
    int m_width = 0;
    int m_height = 0;
    std::size_t m_stride = 0;
    std::vector<float> m_samples;
};

enum class LineDirection { Horizontal, Diagonal, Vertical, AntiDiagonal };

namespace ImageUtils {

/// The mean of the square that reaches `radius` samples around each, mirrored at the edges. Extends the source.
void averaging(FloatPlane &source, int radius, FloatPlane &destination);

/// The mean of the line of 2 radius + 1 samples through each, mirrored at the edges. The source has been extended.
void averageAnisotropic(const FloatPlane &source, int radius, LineDirection direction, FloatPlane &destination);

/// For a row of samples: the sums of the squares on such lines. The plane has been extended.
void lineEnergies(const FloatPlane &plane, int row, int radius, LineDirection direction, float *sums);

/// A bell curve by recursion, at the same cost for every width. Both may be the same plane.
void gaussianBlurRec(PlaneEdge edge, double sigmaX, double sigmaY, const FloatPlane &source, FloatPlane &destination);

}
}
