// Updates a version's pictures after changes of its settings.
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
    // The smaller sizes use the decoded file of the full size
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
    // The GUI thread doesn't wait: it has settings in memory, which were notified of changes in the catalog's rows.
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

/// Returns the first step of the editing pipeline that the change affects, or the largest int if there is none.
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
        // Plug-ins may have added layer filters before all built-in ones.
        for (int step = 0; step < first; ++step)
            if (dynamic_cast<const PluginPipeLayerFilter *>(pipe.filter(step)))
                first = step;
    };
    for (const auto &[id, layer] : change.layersByID) {
        if (id == SettingsLayer::mainID) {
            for (const std::optional<OptionList> *options : {&layer.options, &layer.removedOptions})
                for (const QString &filter : *options ? (*options)->filtersPresent() : QStringList())
                    include(filter);
        }
        // For other layers, even a change of their order or their regions has an effect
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

/// Notifies all tile stacks. The coarsest is first, because filters take their statistics from it.
void VersionAsset::renderFrom(int step)
{
    // Without settings in memory, no plan can be made. The next request for a stack waits for the settings.
    const AssetPtr<SettingsAsset> settings = m_children.existing<SettingsAsset>();
    if (!settings || !settings->settings()->mainLayer()) {
        forgetStacks();
        return;
    }
    std::vector<AssetPtr<TileStack>> stacks = m_children.all<TileStack>();
    std::ranges::stable_sort(stacks, std::greater(), [](const AssetPtr<TileStack> &stack) { return stack->pipeSettings.mip; });
    for (const AssetPtr<TileStack> &stack : stacks)
        stack->versionSettingsChanged(step);

    // The automatic correction analyses a finer stack. Coarser stacks were notified before it, and may not have noticed
    // that its result has changed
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
    // False if the old picture was stored again while the requestors were asked.
    if (!isDirty()) {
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
