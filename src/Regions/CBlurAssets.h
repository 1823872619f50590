#pragma once

#include <vector>

/// A square part of a mask while it is being drawn.
struct MaskPiece
{
    explicit MaskPiece(int side) : side(side), values(size_t(side) * size_t(side)) {}

    int side;
    std::vector<float> values;
};

/// Blurs a piece along its rows, by a running mean in both directions. `softness` is in pixels of the piece. Uses only
/// the calling thread.
struct CBlurRowAsset
{
    static void run(MaskPiece &piece, double softness);
};

/// Blurs a piece along its columns.
struct CBlurColAsset
{
    static void run(MaskPiece &piece, double softness);
};
