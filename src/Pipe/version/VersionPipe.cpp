// How a version's pictures follow its settings.
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/plugins/PluginPipeFilter.h"
#include "Pipe/sources/JpegRenderer.h"
#include "Pipe/sources/TiffRenderer.h"
#include "Pipe/tone/AutoCorrectionFilter.h"
#include "settings/edits/Rotation.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/requestors/SettingsRequestor.h"
#include "tasks/scheduler/TMMangler.h"

static constexpr int coarsestMip = 4;

static AssetPtr<TileStack> newStack(VersionAsset *version, int mip, bool crop)
{
    AssetPtr<TileStack> stack(new TileStack(AssetPtr<PipeVersion>(version), mip, crop));
    if (stack->pipeSettings.fileType == PipeSettings::PlainJpeg)
        stack->addChildAsset(QStringLiteral("JpegRenderer"), BaseAssetPtr(new JpegRenderer(stack)));
    // The smaller sizes read the decoded file of the full one
    if (mip == 0 && stack->pipeSettings.fileType == PipeSettings::PlainTiff)
        stack->addChildAsset(QStringLiteral("TiffRenderer"), BaseAssetPtr(new TiffRenderer(stack)));
    return stack;
}

AssetPtr<TileStack> VersionAsset::tileStack(int mip, bool crop)
{
    if (mip < 0 || mip > coarsestMip)
        qFatal("Invalid mip level");
    const BString key = QString::number(mip) + (crop ? QLatin1String(" cropped") : QLatin1String(" whole"));
    if (const AssetPtr<TileStack> known = m_children.existing<TileStack>(key))
        return known;
    AutoUser user;
    const AssetPtr<CameraReaderAsset> reader = imageMaster()->cameraReaderAsset();
    const AssetPtr<SettingsAsset> settings = settingsAsset();
    for (const BaseAssetPtr &input : {BaseAssetPtr(imageMaster()), BaseAssetPtr(reader)})
        input->need(user);
    // Windows don't wait: they have settings in memory. If the catalog's rows have changed since, the settings were told.
    const bool isShown = TMMangler::instance()->isGui() && settings->settings()->mainLayer();
    if (!isShown)
        settings->need(user);
    if (!reader->valid() || !(isShown || settings->valid()))
        return nullptr;
    const AssetPtr<TileStack> stack = m_children.get<TileStack>([&] { return newStack(this, mip, crop); }, key);
    stack->touch();
    return stack;
}

void VersionAsset::forgetStacks() { m_children.forgetAll<TileStack>(); }

/// The first step of the editing pipe for which the change matters; the largest number if it matters for none.
static int firstStepOf(const Settings &change)
{
    const Pipe &pipe = *Pipe::instance();
    int first = std::numeric_limits<int>::max();
    const auto include = [&](const QString &filter) {
        if (const int step = pipe.stepOf(filter); step >= 0)
            first = std::min(first, step);
    };
    const auto includeLayer = [&](int id) {
        const bool isAdjustment = id != SettingsLayer::mainID && id != SettingsLayer::healID;
        include(isAdjustment ? QStringLiteral("WhiteBalance") : QStringLiteral("CloneLayer"));
        for (int step = 0; step < first; ++step) // plug-ins may have put theirs before all of ours
            if (dynamic_cast<const PluginPipeLayerFilter *>(pipe.filter(step)))
                first = step;
    };
    for (const auto &[id, layer] : change.layersByID) {
        if (id == SettingsLayer::mainID) {
            for (const std::optional<OptionList> *options : {&layer.options, &layer.removedOptions})
                for (const QString &filter : *options ? (*options)->filtersPresent() : QStringList())
                    include(filter);
        }
        // Of the other layers, even a change of their order or their regions matters
        if (id != SettingsLayer::mainID || !layer.regionsByID.empty() || !layer.delRegions.isEmpty())
            includeLayer(id);
    }
    std::ranges::for_each(change.delLayers, includeLayer);
    if (change.resetsAll)
        include(QStringLiteral("CloneLayer"));
    return first;
}

bool VersionAsset::settingsChanged(const Settings &change)
{
    imageMaster()->settingsChanged();
    const int step = firstStepOf(change);
    if (step == s_noStep)
        return false;
    setDirty(true);
    const bool isAsking = std::exchange(m_firstChangedStep, std::min(m_firstChangedStep, step)) != s_noStep;
    m_readyWait.go();
    return !isAsking;
}

/// Tells all tile stacks, the coarsest first: filters take their statistics from it.
void VersionAsset::renderFrom(int step)
{
    // Without settings in memory there is nothing to make a plan of. Whoever next asks for a stack waits for them.
    const AssetPtr<SettingsAsset> settings = m_children.existing<SettingsAsset>();
    if (!settings || !settings->settings()->mainLayer()) {
        forgetStacks();
        return;
    }
    std::vector<AssetPtr<TileStack>> stacks = m_children.all<TileStack>();
    std::ranges::stable_sort(stacks, std::greater(), [](const AssetPtr<TileStack> &stack) { return stack->pipeSettings.mip; });
    for (const AssetPtr<TileStack> &stack : stacks)
        stack->versionSettingsChanged(step);

    // The automatic correction takes its measures from a finer stack. Coarser ones were told before, and may have seen no change there
    const int correction = Pipe::instance()->stepOf(QStringLiteral("AutoCorrection"));
    for (const AssetPtr<TileStack> &stack : stacks) {
        const int mip = stack->pipeSettings.mip;
        const QSize atLeast = (stack->stepSize(correction - 1) - QSize(1, 1)) * (1 << mip); // sizes are rounded
        if (step <= correction && stack->stepRuns(correction) && mip > AutoCorrectionFilter::judgedMip(atLeast))
            stack->versionSettingsChanged(step);
    }
}

void VersionAsset::requestorsReady(int)
{
    renderFrom(std::exchange(m_firstChangedStep, s_noStep));
    if (!isDirty()) { // while the requestors were asked, the old picture was stored once more
        setDirty(true);
        SettingsRequestor::instance()->addVersion(BaseAssetPtr(this));
    }
    invalidateThumb(ThumbNewSettings);
    sendAssetChanged();
}

void VersionAsset::doGuiSettingsChanged(bool fromInput)
{
    renderFrom(Pipe::instance()->stepOf(fromInput ? QStringLiteral("CameraRgbToWorkingspace_Rendered") : QStringLiteral("WorkingToMonitor")));
    invalidateThumb(ThumbNewSettings);
    sendAssetChanged();
}

QTransform VersionAsset::rotationUndone(const Settings &settings)
{
    AutoUser user;
    imageMaster()->need(user);
    return rotationTransform(rotationAngle(*settings.mainLayer()->options), mipSize(0)).inverted();
}
