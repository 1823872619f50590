#include "rawdecoder/develop/ColourMatrix.h"

namespace rawdecoder {

CameraRows pseudoinverse(const CameraRows &in, int colours)
{
    double work[3][6] = {};
    for (int i = 0; i < 3; ++i) {
        work[i][i + 3] = 1;
        for (int j = 0; j < 3; ++j)
            for (int k = 0; k < colours; ++k)
                work[i][j] += in[k][i] * in[k][j];
    }
    // The product is symmetric and positive definite, so the elimination needs no pivoting.
    for (int i = 0; i < 3; ++i) {
        const double pivot = work[i][i];
        for (double &value : work[i])
            value /= pivot;
        for (int k = 0; k < 3; ++k) {
            if (k == i)
                continue;
            const double factor = work[k][i];
            for (int j = 0; j < 6; ++j)
                work[k][j] -= work[i][j] * factor;
        }
    }
    CameraRows out{};
    for (int i = 0; i < colours; ++i)
        for (int j = 0; j < 3; ++j)
            for (int k = 0; k < 3; ++k)
                out[i][j] += work[j][k + 3] * in[i][k];
    return out;
}

CameraColour cam_xyz_coeff(const CameraRows &cameraFromXyz, int colours)
{
    CameraRows cameraFromSrgb{};
    CameraColour result;
    for (int i = 0; i < colours; ++i) {
        double sum = 0;
        for (int j = 0; j < 3; ++j) {
            for (int k = 0; k < 3; ++k)
                cameraFromSrgb[i][j] += cameraFromXyz[i][k] * xyzFromSrgb[k][j];
            sum += cameraFromSrgb[i][j];
        }
        for (double &value : cameraFromSrgb[i])
            value /= sum;
        result.daylightMultipliers[i] = float(1 / sum);
    }
    const CameraRows inverse = pseudoinverse(cameraFromSrgb, colours);
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < colours; ++j)
            result.srgbFromCamera[i][j] = float(inverse[j][i]);
    return result;
}

std::array<std::array<float, 4>, 3> romm_coeff(const std::array<std::array<float, 3>, 3> &rommFromCamera)
{
    static constexpr float srgbFromRomm[3][3] = {{2.034193f, -0.727420f, -0.306766f},
                                                 {-0.228811f, 1.231729f, -0.002922f},
                                                 {-0.008565f, -0.153273f, 1.161839f}};
    std::array<std::array<float, 4>, 3> result{};
    for (int i = 0; i < 3; ++i)
        for (int j = 0; j < 3; ++j)
            for (int k = 0; k < 3; ++k)
                result[i][j] += srgbFromRomm[i][k] * rommFromCamera[k][j];
    return result;
}

}
