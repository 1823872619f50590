#include "lens/LensDB.h"

#include "lens/CameraNames.h"

#include <QSet>

#include <cmath>
#include <mutex>

const LensDB *lensDB = nullptr;

/// Returns a lens's coefficients at a focal length, for the camera's crop factor. No value if the focal length is more
/// than a tenth outside the lens's range.
static std::optional<Coefficients_tag> coefficientsAt(float focal, const LensNode_tag &lens, float cropFactor)
{
    if (focal > lens.maxFocal * 1.1F || focal < lens.minFocal * 0.9F)
        return std::nullopt;
    const float wanted = focal > lens.maxFocal ? lens.maxFocal : std::max(lens.minFocal, focal);
    const auto next = std::ranges::find_if(lens.coefficients, [wanted](const auto &point) { return point.focal >= wanted; });
    if (next == lens.coefficients.end())
        return std::nullopt;

    Coefficients_tag result = *next;
    if (next->focal != wanted && next != lens.coefficients.begin()) {
        const Coefficients_tag &last = *std::prev(next);
        const float share = (wanted - last.focal) / (next->focal - last.focal);
        result = {wanted, std::lerp(last.a, next->a, share), std::lerp(last.b, next->b, share), std::lerp(last.c, next->c, share)};
    }
    const float scale = lens.multiplier / cropFactor; // distances are relative to half of the shorter side
    result.a *= scale * scale * scale;
    result.b *= scale * scale;
    result.c *= scale;
    return result;
}

bool LensDB::insertLens(LensNode_tag lens)
{
    if (lens.skip || lens.group.isEmpty())
        return false;
    if (lens.converterFactor != 1 && lens.converterDetected == 0) {
        for (Coefficients_tag &point : lens.coefficients) {
            point.focal *= lens.converterFactor;
            lens.minFocal = std::min(lens.minFocal, point.focal);
            lens.maxFocal = std::max(lens.maxFocal, point.focal);
        }
        lens.converterDetected = 1;
    }
    lens.letters = lettersAndDigits(lens.menuLens);
    lens.lettersOfModel = lettersAndDigits(lens.menuLens.section(u' ', 1));
    m_lenses.emplace(lens.group.toLower(), std::move(lens));
    return true;
}

bool LensDB::insertCamera(const CameraNode_tag &camera)
{
    if (camera.skip || camera.menuMake.isEmpty() || camera.menuModel.isEmpty() || camera.groups.isEmpty())
        return false;
    return m_cameras.emplace(std::pair(camera.menuMake, camera.menuModel), camera).second;
}

/// Sets the lenses of each camera. Cameras with the same groups and crop factor share a set.
void LensDB::findLensesOfCameras()
{
    for (auto &[name, camera] : m_cameras) {
        const auto [place, isNew] = m_lensSets.try_emplace({camera.groups, camera.multiplier});
        if (isNew)
            place->second = lensesFor(camera);
        camera.lenses = &place->second;
    }
}

/// Returns the lenses that fit a camera. Of several lenses with the same name, the best one was measured on the
/// smallest sensor that isn't smaller than the camera's.
LensSet LensDB::lensesFor(const CameraNode_tag &camera) const
{
    std::map<QString, const LensNode_tag *> covering, all;
    for (const QString &group : camera.groups) {
        const auto [begin, end] = m_lenses.equal_range(group.toLower());
        for (auto place = begin; place != end; ++place) {
            const LensNode_tag &lens = place->second;
            all[lens.menuLens] = &lens;
            if (lens.multiplier > camera.multiplier)
                continue;
            const LensNode_tag *&best = covering[lens.menuLens];
            if (!best || best->multiplier < lens.multiplier)
                best = &lens;
        }
    }
    const auto byGroup = [](const std::map<QString, const LensNode_tag *> &lenses) {
        std::vector<const LensNode_tag *> sorted;
        for (const auto &[name, lens] : lenses)
            sorted.push_back(lens);
        std::ranges::stable_sort(sorted, {}, [](const LensNode_tag *lens) { return lens->group; });
        return sorted;
    };
    return {byGroup(covering), byGroup(all)};
}

QStringList LensDB::getMakers() const
{
    QStringList makers;
    for (const auto &[name, camera] : m_cameras) {
        if (makers.isEmpty() || makers.last() != camera.menuMake)
            makers += camera.menuMake;
    }
    return makers;
}

QStringList LensDB::getModels(const QString &make) const
{
    QStringList models;
    for (const auto &[name, camera] : m_cameras) {
        if (strMatches(camera.menuMake, make))
            models += camera.menuModel;
    }
    models.sort();
    models.removeDuplicates();
    return models;
}

QStringList LensDB::getLensesForCamera(const QString &menuMake, const QString &menuModel) const
{
    const CameraNode_tag *camera = getCamera(menuMake, menuModel);
    if (!camera)
        return {};
    QStringList own, generic;
    for (const LensNode_tag *lens : camera->lenses->covering)
        (strMatches(lens->group, u"genericSLR") ? generic : own) += lens->menuLens;
    own.sort();
    generic.sort();
    return own + generic;
}

const CameraNode_tag *LensDB::getCamera(const QString &menuMake, const QString &menuModel) const
{
    const auto place = m_cameras.find({menuMake, menuModel});
    return place == m_cameras.end() ? nullptr : &place->second;
}

const LensNode_tag *LensDB::getLens(const CameraNode_tag *camera, const QString &menuLens)
{
    const LensNode_tag *best = nullptr;
    if (camera) {
        for (const LensNode_tag *lens : camera->lenses->covering) {
            if (strMatches(lens->menuLens, menuLens) && (!best || best->multiplier < lens->multiplier))
                best = lens;
        }
    }
    return best;
}

/// Logs each lens only once. Otherwise, a third of the log would be about this, as it is called for each photo.
static void logOnce(const QString &unknownLens)
{
    static std::mutex lock;
    static QSet<QString> logged;
    const std::lock_guard turn(lock);
    if (!logged.contains(unknownLens))
        qDebug("LensDB::getCoefficients() - Couldn't find lens %s", qPrintable(unknownLens));
    logged.insert(unknownLens);
}

std::optional<Coefficients_tag> LensDB::getCoefficients(const QString &menuMake, const QString &menuModel, const QString &menuLens,
                                                        float focal, bool *calibrated) const
{
    const CameraNode_tag *camera = getCamera(menuMake, menuModel);
    const LensNode_tag *lens = getLens(camera, menuLens);
    if (calibrated)
        *calibrated = lens && lens->calibrated;
    if (camera && !lens)
        logOnce(menuLens);
    return lens ? coefficientsAt(focal, *lens, camera->multiplier) : std::nullopt;
}

bool LensDB::getMenuMakeModel(const QString &make, const QString &model, QString &menuMake, QString &menuModel)
{
    const auto text = [](std::string_view name) { return QString::fromLatin1(name.data(), qsizetype(name.size())); };
    const CameraName *known = cameraNamed((make + model).toStdString());
    if (known)
        menuModel = text(known->menuModel);
    else
        known = cameraMadeBy(make.toStdString());
    if (known)
        menuMake = text(known->menuMake);
    return known;
}
