#pragma once

#include "HDREngine/CommandData/BaseData.h"
#include "base/EngineCommandEvent.h"

namespace HDREngine {

/// Gives a command a result of the size that it works out itself.
template<class T>
class AllocManager
{
public:
    /// The pixels may hold anything. A further call replaces the result.
    virtual BaseData<T> alloc(int width, int height, int colorCount) = 0;

protected:
    ~AllocManager() = default;
};

enum class CommandResult {
    NewPixels,    ///< of the source's size; the command writes all of them
    CopiedPixels, ///< begins as a copy of the source; the command writes only some
    OwnSize,      ///< the command asks its allocator
};

/// What every command on a picture has. T is unsigned char or unsigned short, three samples a pixel. A command adds its
/// options and bool doImpl(), which answers false when it fails:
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
/// ImageEngineExecutor runs it; cancelling leaves by an exception.
template<class T>
struct BaseCommand
{
    using Sample = T;
    static constexpr CommandResult resultKind = CommandResult::NewPixels;

    BaseData<const T> source;
    BaseData<T> result;
    AllocManager<T> *allocator = nullptr;
    EngineCommandEvent *event = nullptr; ///< null when nobody listens
};

}
