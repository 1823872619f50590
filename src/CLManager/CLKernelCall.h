#pragma once

#include <QtGlobal>

#include <array>
#include <memory>
#include <variant>
#include <vector>

/// Samples that a kernel looks up. The device has its own copy for as long as they live.
struct CLTable
{
    std::shared_ptr<const quint16[]> samples; ///< none: the kernel gets a null pointer
    int count = 0;
};

/// A kernel that makes a new picture of a tile's. Its first parameters are the PICTURES of resources/kernels/Common.cl; these
/// are the others, in their order:
///
///     return {{"scale", {factor}}};
struct CLKernelCall
{
    using Argument = std::variant<int, float, std::array<float, 16>, CLTable>;

    const char *kernel;
    std::vector<Argument> arguments = {};
    int channels = 3; ///< of the new picture
    int pad = -1;     ///< likewise; -1: that of the picture before
};
