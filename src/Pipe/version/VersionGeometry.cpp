// What a version's rotation and crop do to each other.
#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/version/VersionAsset.h"
#include "Pipe/core/Pipe.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/geometry/CropFit.h"
#include "Pipe/geometry/Rotation.h"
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

void VersionAsset::doDependencies(OptionList *changes)
{
    const AssetPtr<TileStack> stack = changes->contains(QStringLiteral("rotateangle"), 0) ? tileStack(0, false) : nullptr;
    if (!stack)
        return;
    const std::shared_ptr<const ProcessingSettings> settings = processingSettings();
    const OptionList &options = *settings->mainLayer()->options;
    const auto number = [&options](const char *name) { return options.getDouble(QLatin1String(name)); };
    const QSize picture = stack->stepSize(stack->pipeline().stepOf(QStringLiteral("SpatialDistortion")) - 1);

    CropFit crop;
    crop.width = number("cropwidth");
    crop.height = number("cropheight");
    crop.scale = number("cropdpi");
    crop.isExactSize = options.getInt(QStringLiteral("cropstyle")) != 0;
    crop.remembered = number("cropstickydpi");
    crop.centre = {number("cropstickyx"), number("cropstickyy")};
    if (crop.centre.x() < 0) {
        const QRect now = cropRect();
        const QPointF middle((now.left() + now.right()) / 2, (now.top() + now.bottom()) / 2);
        crop.centre = rotationTransform(rotationAngle(options), picture).inverted().map(middle);
    }
    const CropFit fit = crop.inTurnedPicture(picture, rotationAngle(*changes));
    const std::pair<const char *, double> values[] = {
        {"cropwidth", fit.width}, {"cropheight", fit.height}, {"cropleft", fit.left}, {"croptop", fit.top}, {"cropdpi", fit.scale},
        {"croppercent", fit.percent}, {"cropstickydpi", fit.remembered}, {"cropstickyx", fit.centre.x()}, {"cropstickyy", fit.centre.y()}};
    for (const auto &[name, value] : values) // always all, or each step of a drag would be one of the history
        changes->setDouble(QLatin1String(name), 0, value);
    changes->setBool(QStringLiteral("cropon"), 0, true);
}

void VersionAsset::validateOptions(const Settings *change)
{
    const SettingsLayer *layer = change->mainLayer();
    const auto touches = [layer](const char *name) { return layer->options->contains(QLatin1String(name), 0); };
    if (!layer || !layer->options
        || std::ranges::none_of(std::initializer_list<const char *>{"cropon", "cropwidth", "cropheight", "cropleft", "croptop", "cropstyle", "cropdpi"}, touches))
        return;
    AutoUser user;
    imageMaster()->waitBlock(user);
    imageMaster()->cameraReaderAsset()->waitBlock(user);
    settingsAsset()->waitBlock(user);
}
