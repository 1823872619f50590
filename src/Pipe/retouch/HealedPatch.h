#pragma once

#include "Pipe/core/PicturePatch.h"

/// A part of a picture whose masked pixels are made up from those around them.
struct HealedPatch : PicturePatch
{
    explicit HealedPatch(const QRect &area);

    /// Fills the mask: first roughly from far away, and then smoothly. Pixels without mask stay as they are.
    void heal();

    std::vector<quint16> alpha;
};
