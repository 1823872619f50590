#include "ui/crop/CropEdits.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Commands/settings/ToolEdits.h"
#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/geometry/CropFilter.h"
#include "settings/edits/CropFit.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/edits/Rotation.h"
#include "settings/store/SettingsAsset.h"
#include "ui/crop/CropFrame.h"
#include "ui/dialogs/crop/CropSettings.h"
#include "ui/desk/Desk.h"

#include <cmath>

static AssetPtr<TileStack> wholePhoto()
{
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    return photo ? photo->tileStack(0, false) : nullptr;
}

std::shared_ptr<const OptionList> CropEdits::options()
{
    // Reads the photo's settings, not the panels, because several edits may follow before the panels are updated
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    const std::shared_ptr<const Settings> settings = photo ? photo->settingsAsset()->settings() : nullptr;
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    return main && main->options ? std::shared_ptr<const OptionList>(settings, &*main->options) : nullptr;
}

QSize CropEdits::picture()
{
    const AssetPtr<TileStack> stack = wholePhoto();
    return stack ? stack->size() : QSize();
}

static QSize unturnedPicture(const TileStack &stack) { return stack.stepSize(stack.pipeline().stepOf(QStringLiteral("SpatialDistortion")) - 1); }

QPolygonF CropEdits::outline()
{
    const AssetPtr<TileStack> stack = wholePhoto();
    const std::shared_ptr<const OptionList> now = options();
    if (!stack || !now || std::remainder(now->get(Options::rotateangle), 90) == 0)
        return {};
    const double angle = rotationAngle(*now);
    // The photo is rotated before it is mirrored
    return CropFit::turnedOutline(unturnedPicture(*stack), now->get(Options::bMirrorOn) ? -angle : angle);
}

QRectF CropEdits::rect()
{
    const AssetPtr<TileStack> stack = wholePhoto();
    const std::shared_ptr<const OptionList> now = options();
    if (!stack || !now || !now->get(Options::cropon))
        return {};
    return CropFilter::cropRect(*Desk::instance().photo.version()->processingSettings(), stack->pipeSettings, stack->size());
}

/// Returns the photo's own width and height without a crop. Empty if unknown.
static QSizeF photoShape(const OptionList &options)
{
    const std::shared_ptr<const CameraReader> reader = Desk::instance().photo.version()->cameraReader();
    const QSize picture = reader ? PhotoFacts(options, *reader).picture : QSize();
    const CropFit whole = CropFit::shown(OptionList(), picture);
    return picture.isEmpty() ? QSizeF() : QSizeF(whole.width, whole.height);
}

bool CropEdits::isPhotoShape(QSizeF shape)
{
    const std::shared_ptr<const OptionList> now = options();
    const QSizeF own = now ? photoShape(*now) : QSizeF();
    return !own.isEmpty() && shape.width() * own.height() == shape.height() * own.width();
}

QSizeF CropEdits::shape(const OptionList &options)
{
    const QSizeF own = CropFit::isSet(options) ? QSizeF() : photoShape(options);
    return own.isEmpty() ? QSizeF(options.get(Options::cropwidth), options.get(Options::cropheight)) : own;
}

double CropEdits::ratio()
{
    const std::shared_ptr<const OptionList> now = options();
    const QSizeF shape = now && now->get(Options::croplocked) ? CropEdits::shape(*now) : QSizeF(0, 0);
    const double ratio = shape.width() / shape.height();
    return std::isfinite(ratio) && ratio > 0 ? ratio : 0;
}

bool CropEdits::post(const QString &text, const std::function<void(OptionList &)> &change)
{
    return Edits::mainLayer(text, [&](OptionList &options) {
        options.set(Options::hasSettings, true);
        options.set(Options::cropstickydpi, -1);
        options.set(Options::cropstickyx, -1);
        options.set(Options::cropstickyy, -1);
        change(options);
    });
}

static std::pair<DbID, std::shared_ptr<const OptionList>> s_begun;

void CropEdits::begin()
{
    if (const std::shared_ptr<const OptionList> now = options())
        s_begun = {Desk::instance().photo.version()->dbId(), now};
}

void CropEdits::takeBack()
{
    const AssetPtr<VersionAsset> photo = Desk::instance().photo.version();
    const std::shared_ptr<const OptionList> now = options();
    if (!now || s_begun.first != photo->dbId())
        return;
    OptionList before = *s_begun.second;
    if (photo->cameraReader()) { // the photo may have been rotated or mirrored since begin()
        OptionList turn;
        turn.set(Options::rotateangle, now->get(Options::rotateangle));
        turn.set(Options::bMirrorOn, now->get(Options::bMirrorOn));
        PhotoEdits::adapt(turn, PhotoFacts(before, *photo->cameraReader()));
        before.update(&turn, false);
    }
    OptionList changed;
    bool isOther = false;
    for (const QString &name : ToolEdits::withCompanions({Options::cropon.name})) {
        const OptionDefinition &option = *ToolEdits::findOption(name);
        changed.copyOption(&before, option.id, option.owner);
        isOther = isOther || ToolEdits::textOf(before, option) != ToolEdits::textOf(*now, option);
    }
    Edits::beginStep();
    if (isOther)
        post(QObject::tr("Cancel Crop"), [&](OptionList &options) { options.update(&changed, false); });
}

/// Stores the crop. If `rect` is empty, the crop is centred.
static void put(const CropSettings &shape, const QRectF &rect, bool isLocked, const QString &text)
{
    const QSizeF picture = CropEdits::picture(), size = QSizeF(shape.width, shape.height) * (shape.aspect ? shape.dpi : 1);
    const bool isPossible = std::isfinite(rect.x()) && std::isfinite(rect.y()) && std::isfinite(size.width()) && std::isfinite(size.height());
    if (picture.isEmpty() || size.isEmpty() || !isPossible)
        return;
    const bool isWide = shape.width > shape.height;
    CropEdits::post(text, [&](OptionList &options) {
        options.set(Options::cropon, true);
        options.set(Options::croplocked, isLocked);
        options.set(Options::cropstyle, shape.aspect ? 0 : 1);
        options.set(Options::cropwidth, shape.width);
        options.set(Options::cropheight, shape.height);
        options.set(Options::cropdpi, shape.aspect ? double(shape.dpi) : 1.0);
        options.set(Options::croppercent, !shape.aspect ? 1 : isWide ? size.width() / picture.width() : size.height() / picture.height());
        options.set(Options::cropleft, rect.isEmpty() ? -1 : std::max(rect.x() / picture.width(), 0.0));
        options.set(Options::croptop, rect.isEmpty() ? -1 : std::max(rect.y() / picture.height(), 0.0));
        options.set(Options::cropmenuitem, shape.toString());
    });
}

static CropSettings shapeOf(const OptionList &options)
{
    CropSettings shape;
    shape.fromString(options.get(Options::cropmenuitem)); // only its name is used
    const QSizeF size = CropEdits::shape(options);
    shape.width = size.width();
    shape.height = size.height();
    shape.aspect = options.get(Options::cropstyle) == 0;
    return shape;
}

void CropEdits::setRect(const QRectF &rect)
{
    const std::shared_ptr<const OptionList> now = options();
    if (!now)
        return;
    CropSettings shape = shapeOf(*now);
    shape.aspect = shape.aspect && ratio() > 0;
    if (shape.aspect) {
        shape.dpi = float(rect.width() / shape.width);
    } else {
        shape.width = rect.width();
        shape.height = rect.height();
    }
    put(shape, rect, now->get(Options::croplocked), QObject::tr("Adjust crop"));
}

/// Returns the largest scale at which a centred crop of this shape fits into the rotated photo. 0 if unknown.
static double largestScale(QSizeF shape)
{
    const AssetPtr<TileStack> stack = wholePhoto();
    const std::shared_ptr<const OptionList> now = CropEdits::options();
    if (!stack || !now || shape.isEmpty())
        return 0;
    const double scale = CropFit::largestScale(shape, unturnedPicture(*stack), rotationAngle(*now));
    return std::isfinite(scale) ? scale : 0;
}

void CropEdits::fit()
{
    const std::shared_ptr<const OptionList> now = options();
    if (!now)
        return;
    CropSettings shape = shapeOf(*now);
    shape.name = QStringLiteral("Fitted Crop");
    if (ratio() == 0) {
        shape.width = picture().width();
        shape.height = picture().height();
    }
    shape.dpi = float(largestScale({shape.width, shape.height}));
    if (shape.dpi <= 0) {
        Commander::the()->showMessage(QObject::tr("Fit crop couldn't calculate the size."), 5, true);
        return;
    }
    if (!shape.aspect) {
        shape.width *= shape.dpi;
        shape.height *= shape.dpi;
    }
    put(shape, {}, now->get(Options::croplocked), QObject::tr("Fit Crop"));
}

void CropEdits::choose(const CropSettings &preset)
{
    CropSettings shape = preset;
    if (shape.aspect)
        shape.dpi = float(largestScale({shape.width, shape.height}));
    if (!shape.aspect || shape.dpi > 0)
        put(shape, {}, true, QObject::tr("Select crop size"));
    else
        Commander::the()->showMessage(QObject::tr("Select size couldn't calculate the dpi. Do you have an image selected?"), 5, true);
}

void CropEdits::reshape(const CropSettings &wanted, bool isLocked, const QString &text)
{
    CropSettings shape = wanted;
    const QSizeF picture = CropEdits::picture();
    const QRectF now = rect().isEmpty() ? QRectF(QPointF(), picture) : rect();
    if (shape.aspect && shape.dpi <= 0)
        shape.dpi = float(std::min({std::max(now.width(), now.height()) / std::max(shape.width, shape.height), picture.width() / shape.width,
                                    picture.height() / shape.height}));
    const QSizeF size = QSizeF(shape.width, shape.height) * (shape.aspect ? shape.dpi : 1);
    put(shape, CropFrame{now, picture}.placed(size, now.center()).rect, isLocked, text);
}
