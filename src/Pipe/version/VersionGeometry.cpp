// Adapts a version's crop and marked red eyes to its edits.
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/geometry/CropFilter.h"
#include "Pipe/redeye/RedeyeSpots.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/edits/Rotation.h"
#include "settings/store/SettingsAsset.h"

/// True if the changes move eyes that the user has marked.
static bool movesRedeyes(const OptionList &changes, const ProcessingSettings &settings)
{
    const auto touches = [&](const auto &...options) { return (changes.contains(options) || ...); };
    using namespace Options;
    // Marks that are being set now take precedence over those in the current settings.
    const OptionList &holder = changes.contains(redeyeTrack) ? changes : *settings.mainLayer()->options;
    return touches(redeyeTrack, rotateangle, cropon, cropwidth, cropheight, cropleft, croptop) && !holder.get(redeyeTrack).isEmpty();
}

/// Also writes their positions in the rotated picture and in its crop, for programs that only know these.
static void followRedeyes(OptionList &changes, const ProcessingSettings &settings, const PipeSettings &pipe, const QSize &picture)
{
    // The edits are merged into a separate Settings object first, because rotation and crop may be
    // partly in the changes and partly in the current settings.
    Settings changed(&settings);
    changed.mainLayer()->options->update(&changes, false);
    const ProcessingSettings after(&changed);
    const OptionList &options = *after.mainLayer()->options;
    const QTransform turn = rotationTransform(rotationAngle(options), picture);
    // The bounding box of the rotated picture, which is larger than the picture for oblique
    // angles.
    const QSize turned = turn.mapRect(QRectF(QPointF(), picture)).size().toSize();
    const QString inTurned = RedeyeTrackTransForStra(options.get(Options::redeyeTrack), picture, turn).inPicture(turned);
    changes.set(Options::redeyeTrackStra, inTurned);
    // The crop lies within the rotated picture. If it is off, the whole rotated picture takes its
    // place.
    const QRect crop = options.get(Options::cropon) ? CropFilter::cropRect(after, pipe, turned) : QRect(QPoint(), turned);
    // Builds on the positions in the rotated picture, so these must be calculated first.
    changes.set(Options::redeyeTrackCrop, RedeyeTrackTransForCrop(inTurned, turned, crop).inPicture(crop.size()));
}

// Completes a set of changes before use: collects facts about the photo, lets PhotoEdits adapt the
// changes to them, and then updates the red eye positions that depend on the result.
void VersionAsset::doDependencies(OptionList *changes)
{
    const std::shared_ptr<const ProcessingSettings> settings = processingSettings();
    const std::shared_ptr<const CameraReader> reader = cameraReader();
    const OptionList &options = *settings->mainLayer()->options;
    // Without a camera reader, the facts come from the master's item.
    PhotoFacts photo = reader ? PhotoFacts(options, *reader) : PhotoFacts(options, imageMaster()->item());
    const bool movesEyes = movesRedeyes(*changes, *settings);
    // The stack is requested only if the geometry matters, at full size and uncropped, because
    // crop and eyes refer to the whole picture.
    const AssetPtr<TileStack> stack = movesEyes || PhotoEdits::movesCrop(*changes) ? tileStack(0, false) : nullptr;
    // The size that enters the distortion step replaces the one from the facts. This has to happen
    // before adapt() uses them.
    if (stack)
        photo.picture = stack->stepSize(stack->pipeline().stepOf(QStringLiteral("SpatialDistortion")) - 1);
    PhotoEdits::adapt(*changes, photo);
    // Comes after adapt(), so that the positions match the adapted changes.
    if (stack && movesEyes)
        followRedeyes(*changes, *settings, stack->pipeSettings, photo.picture);
}

void VersionAsset::validateOptions(const Settings *change)
{
    const SettingsLayer *layer = change->mainLayer();
    const auto touches = [layer](const auto &...options) { return (layer->options->contains(options) || ...); };
    using namespace Options;
    // The order of these tests matters, because touches() reads the layer's options and needs both
    // pointers.
    if (!layer || !layer->options || !touches(cropon, cropwidth, cropheight, cropleft, croptop, cropstyle, cropdpi))
        return;
    AutoUser user;
    // Crop changes need the master, its camera reader and the settings, the sources that
    // doDependencies() reads. The master comes first, as it provides the reader's asset.
    imageMaster()->waitBlock(user);
    imageMaster()->cameraReaderAsset()->waitBlock(user);
    settingsAsset()->waitBlock(user);
}
