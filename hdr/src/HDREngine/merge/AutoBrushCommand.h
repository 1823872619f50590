#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "HDREngine/merge/BracketKernels.h"

#include <functional>
#include <vector>

class ProgressDelegate;

namespace HDREngine {

/// Finds what has moved between the exposures of a bracket. T is unsigned char or unsigned short.
template<class T>
struct AutoBrushCommand
{
    std::vector<ComposeData<const T>> sources; ///< at least two, of the same size, the darkest first
    ProgressDelegate *delegate = nullptr;
    /// For each source, 255 where it differs from the others or has no pixels.
    std::vector<BaseData<unsigned char>> result;

    /// Throws CancellationException.
    void doImpl();

private:
    using RowWork = std::function<void(const BracketRow<T> &row, const unsigned char *const *shares, unsigned char *const *masks)>;

    std::vector<BaseData<T>> commonPart() const;
    std::vector<ExpectedSum> expectedSums() const;
    /// `shares` tell how much of each mask is set in a square of this size around each pixel.
    void forEachRow(int shareSize, const RowWork &work);
};

}
