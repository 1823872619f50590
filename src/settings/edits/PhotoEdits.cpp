#include "settings/edits/PhotoEdits.h"

#include "cameras/readers/CameraReader.h"
#include "catalog/tables/MasterTable.h"
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "options/keys/WhiteType.h"
#include "options/values/ValueText.h"
#include "settings/edits/CropFit.h"
#include "settings/edits/Light.h"
#include "settings/edits/Rotation.h"
#include "settings/files/DefaultSettings.h"

#include <cmath>

PhotoFacts::PhotoFacts(const OptionList &options, const CameraReader &reader)
    : options(options), isRaw(reader.isRAW()), picture(reader.pictureSize()), camera(cameraFileText(reader.make(), reader.model()))
{
}

PhotoFacts::PhotoFacts(const OptionList &options, const MasterTableItem &photo)
    : options(options), isRaw(!photo.isRendered()), picture(int(photo.fileWidth), int(photo.fileHeight))
{
}

template<class... T> static bool touches(const OptionList &edit, const Option<T> &...options) { return (edit.contains(options) || ...); }

// --- Lens

static bool touchesLens(const OptionList &edit)
{
    return touches(edit, Options::profilemake, Options::profilemodel, Options::profilelens, Options::warpfocal);
}

static Coefficients_tag coefficientsOf(const OptionList &lens)
{
    return lensDB ? lensDB->getCoefficients(lens.get(Options::profilemake), lens.get(Options::profilemodel), lens.get(Options::profilelens),
                                            float(lens.get(Options::warpfocal))).value_or(Coefficients_tag())
                  : Coefficients_tag();
}

/// Adds the coefficients of the lens. If the edit contains coefficients, they are the user's own and are kept.
static void adaptLens(OptionList &edit, const OptionList &photo)
{
    if (!touchesLens(edit))
        return;
    OptionList lens = photo;
    lens.update(&edit, false);
    const Coefficients_tag found = coefficientsOf(lens);
    for (const auto &[option, value] : {std::pair(Options::warpa, found.a), std::pair(Options::warpb, found.b), std::pair(Options::warpc, found.c)})
        if (!edit.contains(option))
            edit.set(option, asWritten(value));
}

static bool isSame(double a, double b) { return std::abs(a - b) <= 1e-4 * std::abs(a); } // catalogs round the values

void PhotoEdits::clearChosenLens(OptionList &reference, const OptionList &photo, const ExifList &exif)
{
    if (!lensDB)
        return;
    OptionList recognized;
    lensDB->getSettingsFromEXIF(exif, recognized, true);
    const auto clearOthers = [&](const auto &isOwn, const auto &...options) {
        if (!(isOwn(photo.get(options), recognized.get(options)) && ...))
            (reference.clear(options), ...);
    };
    // These three only have a meaning together.
    clearOthers(std::equal_to<QString>(), Options::profilemake, Options::profilemodel, Options::profilelens);
    clearOthers(isSame, Options::warpfocal);
    clearOthers(isSame, Options::warpa, Options::warpb, Options::warpc);
}

static void makeLensCommon(OptionList &copied, const ExifList *exif)
{
    OptionList own = exif ? OptionList() : copied; // without EXIF data, any lens counts as the photo's own
    if (exif && lensDB)
        lensDB->getSettingsFromEXIF(*exif, own, true);
    OptionList lens = own;
    lens.update(&copied, false);
    const Coefficients_tag found = coefficientsOf(lens);
    const auto clear = [&](const auto &...options) { (copied.clear(options), ...); };
    if (isSame(lens.get(Options::warpa), found.a) && isSame(lens.get(Options::warpb), found.b) && isSame(lens.get(Options::warpc), found.c))
        clear(Options::warpa, Options::warpb, Options::warpc);
    if (isSame(lens.get(Options::warpfocal), own.get(Options::warpfocal)))
        clear(Options::warpfocal);
    const auto isOwn = [&](const auto &...options) { return ((lens.get(options) == own.get(options)) && ...); };
    if (isOwn(Options::profilemake, Options::profilemodel, Options::profilelens))
        clear(Options::profilemake, Options::profilemodel, Options::profilelens);
    if (copied.get(Options::lens) == OptionList().get(Options::lens))
        clear(Options::lens); // the name is unknown here, but other photos may have one
}

// --- Crop

static bool bringsCrop(const OptionList &edit)
{
    return touches(edit, Options::cropwidth, Options::cropheight, Options::cropleft, Options::croptop, Options::cropstyle, Options::croppercent);
}

bool PhotoEdits::movesCrop(const OptionList &edit)
{
    return touches(edit, Options::rotateangle, Options::bMirrorOn, Options::cropon) || bringsCrop(edit);
}

/// Returns the left edge at which the crop shows the same part of the mirrored picture. If the crop is off, it may
/// still be switched on again later.
static double mirroredLeft(const PhotoFacts &photo)
{
    OptionList options = photo.options;
    options.set(Options::cropon, true);
    const CropFit crop = CropFit::shown(options, photo.picture);
    const QRectF turned = rotationTransform(rotationAngle(options), photo.picture).mapRect(QRectF(QPointF(), photo.picture));
    // Rounding may make it negative.
    return std::max(1 - options.get(Options::cropleft) - crop.width * crop.scale / turned.width(), 0.0);
}

/// Adds the half turn that keeps a portrait upright when an edit mirrors it, as quarter turns come after the mirroring.
static void keepUpright(OptionList &edit, const OptionList &photo)
{
    const int turns = photo.get(Options::autorotate) & 3;
    const bool isMirrored = photo.get(Options::bMirrorOn);
    if (turns % 2 && !edit.contains(Options::autorotate) && edit.held(Options::bMirrorOn).value_or(isMirrored) != isMirrored)
        edit.set(Options::autorotate, turns ^ 2);
}

static void adaptCrop(OptionList &edit, const PhotoFacts &photo)
{
    const bool isBrought = bringsCrop(edit);
    const bool isPlaced = isBrought ? edit.held(Options::cropdpi).value_or(-1) >= 0 : photo.options.get(Options::cropdpi) >= 0;
    // The remembered size belongs to another photo or another crop.
    if (isBrought && (!isPlaced || !edit.contains(Options::cropstickyx)))
        for (const Option<double> &option : {Options::cropstickydpi, Options::cropstickyx, Options::cropstickyy})
            edit.set(option, -1);
    const bool turns = edit.contains(Options::rotateangle);
    if (photo.picture.isEmpty() || !PhotoEdits::movesCrop(edit))
        return;
    if (edit.held(Options::cropon) == false) {
        // Store the size, so that the crop is the same when it is switched on again.
        if (!isBrought && photo.options.get(Options::cropon) && !isPlaced)
            edit.set(Options::cropdpi, CropFit::shown(photo.options, photo.picture).scale);
        return;
    }
    OptionList after = photo.options;
    after.update(&edit, false);
    const double angle = rotationAngle(after);
    const bool isNew = (isBrought || edit.contains(Options::cropon)) && after.get(Options::cropon);
    const bool isFirst = isNew && !isBrought && !CropFit::isSet(photo.options); // starts with the photo's aspect ratio
    const bool isMirrored = after.get(Options::bMirrorOn);
    const bool staysInPlace = isPlaced && !turns && !(isBrought && CropFit::shown(after, photo.picture).showsCorners(photo.picture, angle));
    if (!isFirst && (isNew ? angle == 0 || staysInPlace : angle == rotationAngle(photo.options))) {
        const bool isCentred = photo.options.get(Options::cropleft) == -1 && photo.options.get(Options::croptop) == -1;
        if (!isBrought && !isCentred && isMirrored != photo.options.get(Options::bMirrorOn))
            edit.set(Options::cropleft, mirroredLeft(photo));
        return;
    }
    CropFit crop = CropFit::shown(isNew && !isFirst ? after : photo.options, photo.picture);
    crop.isMirrored = isMirrored;
    const CropFit fit = crop.inTurnedPicture(photo.picture, angle);
    // Always store the same options. Otherwise the edits of a drag wouldn't be merged into one step of the history.
    fit.store(edit, isFirst || angle != 0 || !fit.isWhole(photo.picture));
}

static QSizeF turnedSize(double radians, QSize picture) { return rotationTransform(radians, picture).mapRect(QRectF(QPointF(), picture)).size(); }

/// Returns the part of the picture's side that the longer side of a copied crop covers.
static double partOf(const OptionList &crop, QSizeF turned)
{
    const double width = crop.get(Options::cropwidth), height = crop.get(Options::cropheight);
    return width > height ? width / turned.width() : height / turned.height();
}

static void makeCropCommon(OptionList &copied, const PhotoFacts &photo)
{
    const OptionList &options = photo.options;
    const double angle = rotationAngle(options);
    if (photo.picture.isEmpty() || !options.get(Options::cropon))
        return;
    // If a crop only removes the empty corners of a rotated picture, each photo computes its own.
    if (angle != 0 && options.get(Options::cropmenuitem).isEmpty() && CropFit::shown(options, photo.picture).inTurnedPicture(photo.picture, 0).isWhole(photo.picture)) {
        for (const OptionDefinition &option : OptionList::s_table->definitions())
            if (option.groupKey == QLatin1String("Crop"))
                copied.clear(option.id, option.owner);
        return;
    }
    if (!bringsCrop(copied))
        return;
    // Only a locked size is meant in pixels. Otherwise the crop is copied as a part of the picture.
    if (copied.get(Options::cropstyle) != 0 && !options.get(Options::croplocked)) {
        copied.set(Options::cropstyle, 0);
        copied.set(Options::cropdpi, -1);
        copied.set(Options::croppercent, partOf(copied, turnedSize(angle, photo.picture)));
    }
    // A value above 1, by rounding, couldn't be read.
    copied.set(Options::croppercent, std::min(copied.get(Options::croppercent), 1.0));
}

void PhotoEdits::placeCrop(OptionList &pasted, const CopiedPhoto &source, const PhotoFacts &photo)
{
    const double left = pasted.held(Options::cropleft).value_or(-1), top = pasted.held(Options::croptop).value_or(-1);
    if (source.picture.isEmpty() || photo.picture.isEmpty() || (left == -1 && top == -1))
        return;
    keepUpright(pasted, photo.options);
    OptionList after = photo.options;
    after.update(&pasted, false);
    const PhotoPose pose(photo.picture, after);
    const QPointF centre = (source.toSeen() * pose.toSeen().inverted()).map(source.cropCentre);
    const QTransform turn = rotationTransform(rotationAngle(after), photo.picture);
    const QSizeF turned = turnedSize(rotationAngle(after), photo.picture);
    QPointF place = turn.map(QPointF(centre.x() * photo.picture.width(), centre.y() * photo.picture.height()));
    if (pose.isMirrored)
        place.setX(turned.width() - place.x());
    const QSizeF size = CropFit::pixelSize(after, turned).boundedTo(turned);
    pasted.set(Options::cropleft, std::clamp(place.x() - size.width() / 2, 0.0, turned.width() - size.width()) / turned.width());
    pasted.set(Options::croptop, std::clamp(place.y() - size.height() / 2, 0.0, turned.height() - size.height()) / turned.height());
}

OptionList PhotoEdits::cropOf(const OptionList &options)
{
    OptionList crop;
    const auto copy = [&](const auto &...all) { (crop.copyOption(&options, all.id, 0), ...); };
    using namespace Options;
    copy(rotateangle, cropon, cropwidth, cropheight, cropleft, croptop, cropstyle, cropdpi, croppercent, cropstickydpi, cropstickyx, cropstickyy);
    return crop;
}

void PhotoEdits::adaptDefaults(OptionList &defaults, const PhotoFacts &photo)
{
    PhotoFacts uncropped(photo);
    uncropped.options = OptionList();
    for (const int option : {Options::autorotate.id, Options::bMirrorOn.id})
        uncropped.options.copyOption(&photo.options, option, 0);
    OptionList edit;
    edit.set(Options::rotateangle, defaults.get(Options::rotateangle));
    if (defaults.get(Options::cropon)) // if the crop is off, its other options don't matter
        edit = cropOf(defaults);
    edit.set(Options::bMirrorOn, defaults.get(Options::bMirrorOn));
    adapt(edit, uncropped);
    defaults.update(&edit, false);
}

// --- All groups

std::vector<OptionList> PhotoEdits::takePhotoDependent(OptionList &edit)
{
    std::vector<OptionList> groups;
    const auto take = [&](const auto &...options) {
        OptionList group;
        ((edit.contains(options) ? group.copyOption(&edit, options.id, 0), edit.clear(options) : void()), ...);
        if (group.count())
            groups.push_back(group);
    };
    using namespace Options;
    take(whitetype, whiteauto, kelvin, tint);
    take(profilemake, profilemodel, profilelens, warpfocal, warpa, warpb, warpc);
    take(autorotate, rotateangle, bMirrorOn, cropon, cropwidth, cropheight, cropleft, croptop, cropstyle, cropdpi, croppercent, cropstickydpi, cropstickyx,
         cropstickyy);
    take(selective_color);
    return groups;
}

QStringList PhotoEdits::deciding(const OptionList &dependent)
{
    QStringList names = Light::deciding(dependent);
    const auto add = [&](const auto &...options) { (names.append(QLatin1String(options.name)), ...); };
    const auto addOthers = [&](const auto &...options) { ((dependent.contains(options) ? void() : add(options)), ...); };
    using namespace Options;
    if (dependent.contains(selective_color))
        add(selective_color);
    if (touchesLens(dependent))
        addOthers(profilemake, profilemodel, profilelens, warpfocal);
    if (movesCrop(dependent))
        add(redeyeTrack, bMirrorOn);
    if (dependent.contains(bMirrorOn) || bringsCrop(dependent))
        addOthers(autorotate);
    if (!movesCrop(dependent))
        return names;
    addOthers(cropon, cropwidth, cropheight, cropleft, croptop, cropstyle, cropdpi, croppercent);
    add(rotateangle);
    if (!bringsCrop(dependent)) // the photo's own crop is adapted to the edit
        add(cropstickydpi, cropstickyx, cropstickyy);
    return names;
}

void PhotoEdits::adapt(OptionList &edit, const PhotoFacts &photo)
{
    Light::store(edit, photo.options, photo.isRaw);
    adaptLens(edit, photo.options);
    keepUpright(edit, photo.options);
    adaptCrop(edit, photo);
}

void PhotoEdits::adapt(Settings &edit, const PhotoFacts &photo)
{
    if (SettingsLayer *const main = edit.mainLayer(); main && main->options)
        adapt(*main->options, photo);
    if (!photo.isRaw)
        adaptLocalLight(edit);
}

static bool isLocalLight(const SettingsLayer &layer)
{
    return layer.id != SettingsLayer::mainID && layer.options && layer.options->held(Options::whitetype).value_or(Options::AsShot) != Options::AsShot;
}

bool PhotoEdits::hasLocalLight(const Settings &edit)
{
    return std::ranges::any_of(edit.layersByID, [](const auto &layer) { return isLocalLight(layer.second); });
}

void PhotoEdits::adaptLocalLight(Settings &edit)
{
    for (auto &[id, layer] : edit.layersByID)
        if (isLocalLight(layer))
            Light::store(*layer.options, OptionList(), false);
}

void PhotoEdits::showLight(Settings &stored, bool isRaw)
{
    for (auto &[id, layer] : stored.layersByID)
        if (layer.options)
            Light::show(*layer.options, isRaw);
}

void PhotoEdits::generalize(Settings &copied, const PhotoFacts &photo, const ExifList *exif)
{
    static_cast<PhotoPose &>(copied.source) = PhotoPose(photo.picture, photo.options);
    copied.source.isRaw = photo.isRaw;
    copied.source.camera = photo.camera;
    if (!photo.picture.isEmpty()) {
        const QPointF centre = CropFit::shown(photo.options, photo.picture).centre;
        copied.source.cropCentre = {centre.x() / photo.picture.width(), centre.y() / photo.picture.height()};
    }
    for (auto &[id, layer] : copied.layersByID)
        for (const Option<int> &click : {Options::ckelvin, Options::ctint, Options::lkelvin, Options::ltint})
            if (layer.options)
                layer.options->clear(click);
    if (SettingsLayer *const main = copied.mainLayer(); main && main->options) {
        makeLensCommon(*main->options, exif);
        makeCropCommon(*main->options, photo);
    }
}
