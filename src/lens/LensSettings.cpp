// Sets a photo's lens correction from its metadata.
#include "lens/LensDB.h"
#include "metadata/ExifList.h"
#include "options/list/OptionList.h"
#include "options/values/ValueText.h"

/// The values of the options while camera and lens are unknown.
constexpr QLatin1String noMake("Manufacturer"), noModel("Model"), noLens("Lens");

/// Returns the lens that a file names, with or without its maker. If there is none, returns the camera's fixed lens.
static const LensNode_tag *lensNamed(const CameraNode_tag &camera, const QString &fileName)
{
    const QString wanted = lettersAndDigits(fileName);
    const LensNode_tag *containing = nullptr;
    int count = 0;
    for (const LensNode_tag *lens : camera.lenses->covering) {
        if (lens->letters == wanted || lens->lettersOfModel == wanted)
            return lens;
        if (!wanted.isEmpty() && lens->letters.contains(wanted)) {
            containing = lens;
            ++count;
        }
    }
    return count == 1 ? containing : LensDB::getLens(&camera, QStringLiteral("standard"));
}

const CameraNode_tag *LensDB::cameraOfPhoto(const QString &make, const QString &model) const
{
    const auto place = std::ranges::find_if(m_cameras, [&](const auto &camera) {
        return strMatches(camera.second.menuMake, make) && strMatches(camera.second.menuModel, model);
    });
    return place == m_cameras.end() ? nullptr : &place->second;
}

void LensDB::getSettingsFromEXIF(const ExifList &exif, OptionList &options, bool overwrite) const
{
    const auto number = [&exif](const ExifField<double> &field) { return float(exif.get(field)); };
    const auto text = [&exif](const ExifField<QString> &field) { return exif.get(field).trimmed(); };
    const QString make = text(ExifFields::make), model = text(ExifFields::model);
    QString menuMake, menuModel;
    if (const CameraNode_tag *camera = cameraOfPhoto(make, model)) {
        menuMake = camera->menuMake;
        menuModel = camera->menuModel;
    } else if (!make.isEmpty() && !model.isEmpty()) {
        getMenuMakeModel(make, model, menuMake, menuModel);
    }

    Shot shot{number(ExifFields::focalLength), number(ExifFields::focalMin), number(ExifFields::focalMax), number(ExifFields::aperture),
              number(ExifFields::maxAperture), text(ExifFields::lensId), text(ExifFields::lensOfPacket)};
    if (shot.maxAperture <= 0)
        shot.maxAperture = shot.aperture;

    QString lens = text(ExifFields::lens), profile = lens;
    if (lens.isEmpty() || lens == noLens) {
        profile = menuMake.isEmpty() || menuModel.isEmpty() ? QString() : guessBestLens(menuMake, menuModel, shot);
        lens = shot.name.isEmpty() ? profile : shot.name;
    } else if (const CameraNode_tag *camera = getCamera(menuMake, menuModel)) {
        if (const LensNode_tag *known = lensNamed(*camera, lens))
            profile = known->menuLens;
    }

    const auto set = [&](const Option<QString> &option, const QString &value, QLatin1String none) {
        if (overwrite || !options.contains(option))
            options.set(option, value.isEmpty() ? QString(none) : value);
    };
    if (overwrite || !options.contains(Options::warpfocal))
        options.set(Options::warpfocal, asWritten(shot.focal));
    set(Options::profilemake, menuMake, noMake);
    set(Options::profilemodel, menuModel, noModel);
    if (options.get(Options::lens) == noLens || (overwrite && !lens.isEmpty()))
        options.set(Options::lens, lens.isEmpty() ? QString(noLens) : lens);
    if (!overwrite && options.contains(Options::profilelens))
        return;

    // Coefficients without a lens were entered by the user.
    const bool hadProfile = options.get(Options::profilelens) != noLens;
    set(Options::profilelens, profile, noLens);
    if (hadProfile || !profile.isEmpty()) {
        const Coefficients_tag found = getCoefficients(menuMake, menuModel, profile, shot.focal).value_or(Coefficients_tag());
        options.set(Options::warpa, asWritten(found.a));
        options.set(Options::warpb, asWritten(found.b));
        options.set(Options::warpc, asWritten(found.c));
    }
}
