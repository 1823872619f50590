#pragma once

#include "CLManager/CLKernelCall.h"
#include "color/Matrix3.h"

/// The OpenCL version of CZuravConversion::matrixRgbToRgb_P16(). Tables contain one curve or three.
inline CLKernelCall matrixKernel(const Matrix3 &matrix, const CLTable &decode, const CLTable &encode, int white = 65535)
{
    std::array<float, 16> factors{};
    for (size_t i = 0; i < 9; ++i)
        factors[i] = float(matrix[i / 3][i % 3] * 65535 / white);
    return {"matrixRgbToRgb_Planar", {factors, float(white), decode, decode.count / 65536, encode, encode.count / 65536}};
}
