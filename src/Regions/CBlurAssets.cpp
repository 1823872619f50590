#include "Regions/CBlurAssets.h"

#include "Regions/MaskKernels.h"

#include <cmath>

void CBlurColAsset::run(MaskPiece &piece, double softness)
{
    MaskKernels::softenColumns(piece.values.data(), piece.side, float(1 - std::exp(-2.3 / softness)));
}

void CBlurRowAsset::run(MaskPiece &piece, double softness)
{
    MaskPiece turned(piece.side);
    MaskKernels::transpose(piece.values.data(), turned.values.data(), piece.side);
    CBlurColAsset::run(turned, softness);
    MaskKernels::transpose(turned.values.data(), piece.values.data(), piece.side);
}
