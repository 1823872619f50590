#pragma once

#include "HDREngine/CommandData/BaseCommand.h"
#include "HDREngine/tone/CClahe.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

/// Increases the contrast in each part of the image.
template<class T>
struct LocalToneMappingCommand : BaseCommand<T>
{
    double strength = 0; ///< from 0, which changes nothing, to 100
    int blockCount = 1;  ///< on each side

    bool doImpl()
    {
        if (std::abs(strength) < 1e-6) {
            std::copy_n(this->source.data(), this->source.size(), this->result.data());
        } else {
            CancelOnlyDelegate quiet(this->event);
            CClahe<T>(this->source, blockCount, strength, &quiet).ProcessImage(this->result);
        }
        return true;
    }
};

}
