#pragma once

#include "Pipe/core/PicturePatch.h"

/// The grain of a piece of a picture: its difference to a blurred copy.
struct Grain
{
    static constexpr int reach = 12; ///< of the blur; wider structures, such as clouds, aren't part of the grain

    /// Uses the window without a border of this width.
    explicit Grain(const SourceWindow &source);

    int width, height;
    std::array<std::vector<int>, 3> samples; ///< row by row
    double strength = 0;   ///< mean square of all channels
    bool hasEdges = false; ///< true if it contains edges, wires or patterns, not only grain
};

/// A part of a picture whose masked pixels are replaced, based on those around them.
struct HealedPatch : PicturePatch
{
    explicit HealedPatch(const QRect &area);

    /// Fills the masked pixels: first roughly from far away, then smoothly. Doesn't change the others.
    void heal();
    /// Adds the grain that the smooth result lacks. A small piece is mirrored until it covers the whole patch.
    void addGrain(const Grain &grain);

    std::vector<quint16> alpha;
};
