#pragma once

#include <QtGlobal>

#include <array>
#include <memory>
#include <variant>
#include <vector>

/// A lookup table of a kernel. The device keeps a copy as long as the samples exist.
struct CLTable
{
    std::shared_ptr<const quint16[]> samples; ///< null: the kernel gets a null pointer
    int count = 0;
};

/// A call of a kernel that makes a new picture of a tile's. Its first parameters are the PICTURES of
/// resources/kernels/Common.cl. `arguments` has the others, in their order:
///
///     return {{"scale", {factor}}};
struct CLKernelCall
{
    using Argument = std::variant<int, float, std::array<float, 16>, CLTable>;

    const char *kernel;
    std::vector<Argument> arguments = {};
    int channels = 3; ///< of the new picture
    int pad = -1;     ///< likewise; -1: the same as in the picture before
};
