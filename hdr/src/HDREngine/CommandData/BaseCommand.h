#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/EngineCommandEvent.h"

namespace HDREngine {

/// Allocates the result of a command that calculates its size itself.
template<class T>
class AllocManager
{
public:
    /// The pixels are uninitialized. Another call replaces the result.
    virtual BaseData<T> alloc(int width, int height, int colorCount) = 0;

protected:
    ~AllocManager() = default;
};

enum class CommandResult {
    NewPixels,    ///< has the source's size; the command writes all pixels
    CopiedPixels, ///< begins as a copy of the source; the command writes only some pixels
    OwnSize,      ///< the command calls its allocator
};

/// The common members of all commands on an image. T is unsigned char or unsigned short, with three samples per pixel.
/// Each command adds its options, and bool doImpl(), which returns false on failure:
///
///     template<class T>
///     struct InvertCommand : BaseCommand<T>
///     {
///         bool doImpl()
///         {
///             parallelRows(this->source.height(), this->event, [this](int first, int end) { ... });
///             return true;
///         }
///     };
///
/// ImageEngineExecutor runs the command. A cancel throws an exception.
template<class T>
struct BaseCommand
{
    using Sample = T;
    static constexpr CommandResult resultKind = CommandResult::NewPixels;

    BaseData<const T> source;
    BaseData<T> result;
    AllocManager<T> *allocator = nullptr;
    EngineCommandEvent *event = nullptr; ///< may be null
};

}
