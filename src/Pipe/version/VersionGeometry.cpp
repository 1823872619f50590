// What a version's rotation and crop do to each other.
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/core/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/geometry/CropFilter.h"
#include "Pipe/geometry/CropFit.h"
#include "Pipe/geometry/Rotation.h"
#include "Pipe/redeye/RedeyeSpots.h"
#include "settings/store/SettingsAsset.h"

QRect VersionAsset::cropRect()
{
    const int crop = Pipe::instance()->stepOf(QStringLiteral("Crop"));
    const AssetPtr<TileStack> stack = tileStack(0);
    if (!stack)
        return {};
    const QTransform cut = stack->stepTransform(crop - 1).inverted() * stack->stepTransform(crop);
    return {QPoint(int(-cut.dx()), int(-cut.dy())), stack->stepSize(crop)};
}

/// A crop that a new rotation leaves no room for becomes smaller.
static void fitCrop(OptionList &changes, const ProcessingSettings &settings, const TileStack &stack, VersionAsset &version)
{
    const OptionList &options = *settings.mainLayer()->options;
    const QSize picture = stack.stepSize(stack.pipeline().stepOf(QStringLiteral("SpatialDistortion")) - 1);

    CropFit crop;
    crop.width = options.get(Options::cropwidth);
    crop.height = options.get(Options::cropheight);
    crop.scale = options.get(Options::cropdpi);
    crop.isExactSize = options.get(Options::cropstyle) != 0;
    crop.remembered = options.get(Options::cropstickydpi);
    crop.centre = {options.get(Options::cropstickyx), options.get(Options::cropstickyy)};
    if (crop.centre.x() < 0) {
        const QRect now = version.cropRect();
        const QPointF middle((now.left() + now.right()) / 2, (now.top() + now.bottom()) / 2);
        crop.centre = rotationTransform(rotationAngle(options), picture).inverted().map(middle);
    }
    const CropFit fit = crop.inTurnedPicture(picture, rotationAngle(changes));
    // Always all, or each step of a drag would be one of the history
    changes.set(Options::cropwidth, fit.width);
    changes.set(Options::cropheight, fit.height);
    changes.set(Options::cropleft, fit.left);
    changes.set(Options::croptop, fit.top);
    changes.set(Options::cropdpi, fit.scale);
    changes.set(Options::croppercent, fit.percent);
    changes.set(Options::cropstickydpi, fit.remembered);
    changes.set(Options::cropstickyx, fit.centre.x());
    changes.set(Options::cropstickyy, fit.centre.y());
    changes.set(Options::cropon, true);
}

/// Whether the changes move eyes that the user has marked.
static bool movesRedeyes(const OptionList &changes, const ProcessingSettings &settings)
{
    const auto touches = [&](const auto &...options) { return (changes.contains(options) || ...); };
    using namespace Options;
    const OptionList &holder = changes.contains(redeyeTrack) ? changes : *settings.mainLayer()->options;
    return touches(redeyeTrack, rotateangle, cropon, cropwidth, cropheight, cropleft, croptop) && !holder.get(redeyeTrack).isEmpty();
}

/// Writes their places also in the turned picture, and in its crop: for programs that know no others.
static void followRedeyes(OptionList &changes, const ProcessingSettings &settings, const TileStack &stack)
{
    Settings changed(&settings);
    changed.mainLayer()->options->update(&changes, false);
    const ProcessingSettings after(&changed);
    const OptionList &options = *after.mainLayer()->options;
    const QSize picture = stack.stepSize(stack.pipeline().stepOf(QStringLiteral("SpatialDistortion")) - 1);
    const QTransform turn = rotationTransform(rotationAngle(options), picture);
    const QSize turned = turn.mapRect(QRectF(QPointF(), picture)).size().toSize();
    const QString inTurned = RedeyeTrackTransForStra(options.get(Options::redeyeTrack), picture, turn).inPicture(turned);
    changes.set(Options::redeyeTrackStra, inTurned);
    const QRect crop = options.get(Options::cropon) ? CropFilter::cropRect(after, stack.pipeSettings, turned) : QRect(QPoint(), turned);
    changes.set(Options::redeyeTrackCrop, RedeyeTrackTransForCrop(inTurned, turned, crop).inPicture(crop.size()));
}

void VersionAsset::doDependencies(OptionList *changes)
{
    const std::shared_ptr<const ProcessingSettings> settings = processingSettings();
    const bool turns = changes->contains(Options::rotateangle), movesEyes = movesRedeyes(*changes, *settings);
    const AssetPtr<TileStack> stack = turns || movesEyes ? tileStack(0, false) : nullptr;
    if (!stack)
        return;
    if (turns)
        fitCrop(*changes, *settings, *stack, *this);
    if (movesEyes)
        followRedeyes(*changes, *settings, *stack);
}

void VersionAsset::validateOptions(const Settings *change)
{
    const SettingsLayer *layer = change->mainLayer();
    const auto touches = [layer](const auto &...options) { return (layer->options->contains(options) || ...); };
    using namespace Options;
    if (!layer || !layer->options || !touches(cropon, cropwidth, cropheight, cropleft, croptop, cropstyle, cropdpi))
        return;
    AutoUser user;
    imageMaster()->waitBlock(user);
    imageMaster()->cameraReaderAsset()->waitBlock(user);
    settingsAsset()->waitBlock(user);
}
