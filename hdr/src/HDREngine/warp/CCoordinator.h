// Classes that determine which point of a source each pixel of a result shows. Pixel centres have integer coordinates.
#pragma once

#include "HDREngine/warp/CMatrix.h"

#include <vector>

namespace HDREngine {

class CCoordinator
{
public:
    virtual ~CCoordinator() = default;

    int GetWidth() const { return m_width; }
    int GetHeight() const { return m_height; }

    /// Calculates the points for `count` pixels of a row, beginning at column `left`, in 256ths of a pixel.
    virtual void GetCoordinates(HDRPoint<int> *points, int row, int left, int count) const = 0;

protected:
    CCoordinator(int width, int height) : m_width(width), m_height(height) {}

private:
    const int m_width;
    const int m_height;
};

/// Uses a matrix from the result to the source.
class CCoordinatorMatrix : public CCoordinator
{
public:
    CCoordinatorMatrix(int width, int height, const Matrix3 &matrix) : CCoordinator(width, height), m_matrix(matrix) {}

    void GetCoordinates(HDRPoint<int> *points, int row, int left, int count) const override;

private:
    const Matrix3 m_matrix;
};

/// Rotates the whole source, clockwise for positive degrees. The result is just large enough to contain it.
class CCoordinatorRotate : public CCoordinatorMatrix
{
public:
    CCoordinatorRotate(int sourceWidth, int sourceHeight, double degrees);

private:
    struct Turn;
    explicit CCoordinatorRotate(const Turn &turn);
};

/// Makes the area around a column narrower and stretches the rest, so that the edges stay in place.
class CCoordinatorThinify : public CCoordinator
{
public:
    /// `strength`: 0 to 1. `position`: the column, in per cent of the width.
    CCoordinatorThinify(int width, int height, double strength, double position);

    void GetCoordinates(HDRPoint<int> *points, int row, int left, int count) const override;

private:
    std::vector<int> m_columns;
};

}
