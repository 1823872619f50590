#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

#include <array>
#include <vector>

namespace HDREngine {

struct ADJUSTPARA
{
    int fillLight = 0; ///< 128 applies the full curves
    int clarity = 0;
};

/// Brightens dark areas, and increases the contrast of large shapes. The image is divided into 48 x 48 blocks, each
/// with a brightening curve for its own tones. Between the centres of the blocks, the curves are interpolated.
template<class T>
class FillLight
{
public:
    static constexpr int blocks = 48;
    using Curve = std::array<unsigned char, 256>;

    /// Analyses the whole image. The delegate can only cancel.
    void Init(const BaseData<const T> &source, ProgressDelegate *delegate);
    /// Call it for the same image as Init().
    void Process(const BaseData<const T> &source, const BaseData<T> &result, const ADJUSTPARA &parameters, ProgressDelegate *delegate) const;

private:
    BaseData<unsigned char> m_lumPlane;       ///< lightness
    BaseData<unsigned char> m_largeBlurPlane; ///< the same, blurred
    std::vector<Curve> m_fullLut; ///< curves at full strength, by rows of blocks
};

}
