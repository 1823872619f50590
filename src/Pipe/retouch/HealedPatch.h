#pragma once

#include "Pipe/core/PicturePatch.h"

/// What a piece of a picture has above its own blur.
struct Grain
{
    static constexpr int reach = 12; ///< of the blur: clouds are wider, and stay where they are

    /// Of the window without a border of that width.
    explicit Grain(const SourceWindow &source);

    int width, height;
    std::array<std::vector<int>, 3> samples; ///< row by row
    double strength = 0;   ///< mean square of all channels
    bool hasEdges = false; ///< or a wire, or a pattern: it isn't grain alone
};

/// A part of a picture whose masked pixels are made up from those around them.
struct HealedPatch : PicturePatch
{
    explicit HealedPatch(const QRect &area);

    /// Fills the mask: first roughly from far away, and then smoothly. Pixels without mask stay as they are.
    void heal();
    /// Makes up for what the smoothness has taken. A small piece is mirrored until it covers all.
    void addGrain(const Grain &grain);

    std::vector<quint16> alpha;
};
