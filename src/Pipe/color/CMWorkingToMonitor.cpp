#include "Pipe/color/CMWorkingToMonitor.h"

#include "ICCManager/ICCManager.h"
#include "Pipe/core/StackTile.h"
#include "Pipe/core/PipeSettings.h"
#include "core/image/BImage.h"
#include "core/settings/Preferences.h"

bool WorkingToMonitor::needsToRun(const ProcessingSettings &, const PipeSettings &) const
{
    BString name;
    return !ICCManager::instance()->getMonitorProfile(name).isNull();
}

void WorkingToMonitor::run(const ProcessingSettings &, const PipeSettings &pipe, StackTile &tile) const
{
    const std::shared_ptr<BImage> image = tile.imageOfFormat(3, 2, pipe.tilePad);
    const auto preferences = Preferences::current();
    if (s_marksClipped)
        image->warnImage(preferences->shadowWarn, preferences->highlightWarn);

    const ICCManager &profiles = *ICCManager::instance();
    BString name;
    QList<QSharedPointer<ICCProfile>> way{profiles.getProfile(ICCManager::workingSpace(tile.workingSpace()))};
    if (preferences->useSoftProofing && !preferences->softProofingProfile.isEmpty()) {
        // There and back. Where its file has gone, the picture is shown without, not in the dark colours of the linear space.
        if (const auto proof = profiles.getProfile(preferences->softProofingProfile))
            way << proof << proof;
    }
    way += profiles.getMonitorProfile(name);
    if (const auto transform = profiles.getTransform(int(way.size()), way.constData(), true, ICCTransform::PlanarWords))
        transform->Apply(image.get());
}
