#pragma once

#include <vector>

/// A square piece of a mask while it is drawn.
struct MaskPiece
{
    explicit MaskPiece(int side) : side(side), values(size_t(side) * size_t(side)) {}

    int side;
    std::vector<float> values;
};

/// Softens a piece along its rows, by a running mean there and back. `softness` is in its pixels. The thread that draws the piece
/// does it.
struct CBlurRowAsset
{
    static void run(MaskPiece &piece, double softness);
};

/// The same along its columns.
struct CBlurColAsset
{
    static void run(MaskPiece &piece, double softness);
};
