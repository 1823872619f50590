/*
 * Combines the mip scale, the transforms of one or two stacks and the lens correction into the way
 * from the shot to a step's picture. If the stack starts from an edited picture, the lens comes
 * from the stack that computes it.
 */
#include "Pipe/core/ShotPlaces.h"

#include "Asset/version/PipeVersion.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "core/values/BError.h"

/// If a stack begins with the edited picture, returns the stack that computes it. Null for all others.
static AssetPtr<TileStack> editedStack(const TileStack &stack)
{
    if (stack.pipeline().stepOf(QStringLiteral("VersionStackSrc")) < 0)
        return nullptr;
    const AssetPtr<TileStack> edited = stack.version()->tileStack(stack.pipeSettings.mip);
    if (!edited)
        throw BError(QStringLiteral("There is no edited picture"), BError::NoTileStack);
    return edited;
}

ShotPlaces::ShotPlaces(const TileStack &stack, int step) : ShotPlaces(stack, step, editedStack(stack)) {}

// QTransform products apply from left to right: mip 2 first turns (400, 200) into (100, 50), then
// the transforms follow.
ShotPlaces::ShotPlaces(const TileStack &stack, int step, const AssetPtr<TileStack> &edited)
    : fromCorrected(QTransform::fromScale(1.0 / (1 << stack.pipeSettings.mip), 1.0 / (1 << stack.pipeSettings.mip))
                    * (edited ? edited->transform() : QTransform()) * stack.stepTransform(step))
    , lens(edited ? LensWarp::of(*edited, edited->pipeline().lastStep) : LensWarp::of(stack, step))
    , m_scale(1.0 / (1 << stack.pipeSettings.mip))
{
}
