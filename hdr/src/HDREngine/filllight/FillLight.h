#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/ProgressDelegate.h"

#include <array>
#include <vector>

namespace HDREngine {

struct ADJUSTPARA
{
    int fillLight = 0; ///< 128 for the full curves
    int clarity = 0;
};

/// Brightens dark places and raises the contrast of large shapes. The picture is divided into 48 x 48 blocks, each with a
/// brightening curve that suits its own tones; between the blocks' middles the curves blend.
template<class T>
class FillLight
{
public:
    static constexpr int blocks = 48;
    using Curve = std::array<unsigned char, 256>;

    /// Looks at the whole picture once. The delegate is only asked for cancel.
    void Init(const BaseData<const T> &source, ProgressDelegate *delegate);
    /// For the picture that Init() has seen.
    void Process(const BaseData<const T> &source, const BaseData<T> &result, const ADJUSTPARA &parameters, ProgressDelegate *delegate) const;

private:
    BaseData<unsigned char> m_lumPlane;       ///< lightness
    BaseData<unsigned char> m_largeBlurPlane; ///< the same, blurred
    std::vector<Curve> m_fullLut; ///< at full strength, by rows of blocks
};

}
