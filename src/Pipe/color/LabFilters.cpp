#include "Pipe/color/LabFilters.h"

#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "color/ZuravConversion.h"
#include "color/profiles/ICCManager.h"
#include "core/image/BImage.h"
#include "core/values/BError.h"

static constexpr char s_in[] = "RgbToLab", s_out[] = "LabToRgb";

bool RgbToLabFilter::needsToRun(const ProcessingSettings &, const PipeSettings &) const
{
    const int end = pipeline->stepOf(s_out);
    return end >= 0 && end != step + 1;
}

bool LabToRgbFilter::needsToRun(const ProcessingSettings &settings, const PipeSettings &photo) const
{
    const PipeFilter *const begin = pipeline->filter(QString(s_in));
    return begin && begin->needsToRun(settings, photo);
}

bool RgbToLabFilter::needsToRun(const StackTile &tile)
{
    const AssetPtr<TileStack> stack = tile.stack();
    const int begin = stack->pipeline().stepOf(s_in), end = stack->pipeline().stepOf(s_out);
    for (int step = begin + 1; begin >= 0 && step < end; ++step) {
        if (stack->stepRuns(step))
            return true;
    }
    return false;
}

static QSharedPointer<ICCProfile> profile(const char *name)
{
    const QSharedPointer<ICCProfile> found = ICCManager::instance()->getProfile(name);
    if (!found)
        throw BError(QStringLiteral("There is no profile %1").arg(name), BError::NoProfile);
    return found;
}

void RgbToLabFilter::run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    if (!needsToRun(tile))
        return;
    const QSharedPointer<ICCProfile> working = profile(ICCManager::linearProfile);
    const SZuravParam *const space = working->rgbToXyzParam();
    if (!space)
        throw BError(QStringLiteral("The working profile can't be used"), BError::NoProfile);
    CZuravConversion::ConvertMatrixRgbToLab(tile.image().get(), space->whitePoint, space->rgbToXyz);
}

void LabToRgbFilter::run(const ProcessingSettings &, const PipeSettings &, StackTile &tile) const
{
    if (!RgbToLabFilter::needsToRun(tile))
        return;
    const QSharedPointer<ICCProfile> way[] = {profile(ICCManager::labProfile), profile(ICCManager::linearProfile)};
    const auto transform = ICCManager::instance()->getTransform(2, way, true, ICCTransform::PlanarWords);
    if (!transform || !transform->ApplyFast(tile.image().get(), ICCTransform::never, 0, 0, true, 0))
        throw BError(QObject::tr("Transform fails for working profile %1").arg(QLatin1String(ICCManager::linearProfile)), BError::NoIccTransform);
}
