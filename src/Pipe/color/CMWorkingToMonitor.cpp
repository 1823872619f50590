#include "Pipe/color/CMWorkingToMonitor.h"

#include "color/profiles/ICCManager.h"
#include "Pipe/color/MatrixKernel.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/PipeSettings.h"
#include "color/ZuravConversion.h"
#include "core/image/BImage.h"
#include "core/settings/Preferences.h"

bool WorkingToMonitor::needsToRun(const ProcessingSettings &, const PipeSettings &) const
{
    BString name;
    return !ICCManager::instance()->getMonitorProfile(name).isNull();
}

static bool isProofed(const Preferences &preferences) { return preferences.useSoftProofing && !preferences.softProofingProfile.isEmpty(); }

bool WorkingToMonitor::isPlain() { return !s_marksClipped && !isProofed(*Preferences::current()); }

/// Returns the transforms to apply, one after another.
static QList<ICCTransform::Profiles> transformsToMonitor(const StackTile &tile)
{
    const auto preferences = Preferences::current();
    const ICCManager &profiles = *ICCManager::instance();
    BString name;
    const auto working = profiles.getProfile(ICCManager::workingSpace(tile.workingSpace())), monitor = profiles.getMonitorProfile(name);
    // If the profile's file is missing, show the picture without soft proofing, not in the linear space's dark colours.
    const auto proof = isProofed(*preferences) ? profiles.getProfile(preferences->softProofingProfile) : nullptr;
    if (!proof)
        return {{working, monitor}};
    if (!proof->isRgb())
        return {{working, proof, proof, monitor}};
    // Two transforms, as colours outside the profile's gamut are only clipped at the end of a transform.
    return {{working, proof}, {proof, monitor}};
}

static QSharedPointer<ICCTransform> transformFor(const ICCTransform::Profiles &profiles)
{
    return ICCManager::instance()->getTransform(int(profiles.size()), profiles.constData(), true, ICCTransform::PlanarWords);
}

/// Returns the sample in the working space that the screen shows as this grey.
static int sampleOf(int grey, const QList<ICCTransform::Profiles> &transforms)
{
    BImage pixel(1, 1, 1, 3, 2, true, 0);
    const quint16 shown = quint16(std::clamp(grey, 0, 65535));
    pixel.clear(shown, shown, shown);
    if (const auto back = transformFor({transforms.last().last(), transforms.first().first()}))
        back->Apply(&pixel);
    return *pixel.origin16;
}

void WorkingToMonitor::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const QList<ICCTransform::Profiles> transforms = transformsToMonitor(tile);
    // Use limits between two grey levels, so that rounding makes no difference.
    if (const auto preferences = Preferences::current(); s_marksClipped) {
        const int low = preferences->shadowWarn, high = preferences->highlightWarn;
        // At least 1: a plain gamma curve has no sample between black and the next grey.
        const int darkest = low > 0 ? std::max(1, sampleOf(low * 256 - 128, transforms)) : 0;
        image->warnImage(darkest, high < 255 ? sampleOf(high * 256 + 128, transforms) : 65535);
    }
    for (const ICCTransform::Profiles &profiles : transforms)
        if (const auto transform = transformFor(profiles))
            transform->Apply(image.get());
}

std::vector<CLKernelCall> WorkingToMonitor::kernels(const ProcessingSettings &, const PipeSettings &, const StackTile &tile) const
{
    const QList<ICCTransform::Profiles> transforms = transformsToMonitor(tile);
    const ICCTransform::Profiles &profiles = transforms.first();
    const auto transform = s_marksClipped || transforms.size() > 1 ? nullptr : transformFor(profiles);
    if (!transform || transform->getType() != ICCTransform::MatrixAndTables)
        return {};
    const SZuravParam &from = *profiles.first()->rgbToXyzParam(), &to = *profiles.last()->rgbToXyzParam();
    const auto table = [](const SZuravParam &space, const std::shared_ptr<const quint16[]> &samples) {
        return space.isLinear() ? CLTable() : CLTable{samples, space.numCurves * 65536};
    };
    return {matrixKernel(CZuravConversion::CreateRgbToRgbMatrix(from, to), table(from, from.inverseGammaLut), table(to, to.gammaLut))};
}
