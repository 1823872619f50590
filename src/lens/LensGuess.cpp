// Determines which lens a photo was taken with, from its metadata.
#include "lens/LensDB.h"

#include <cmath>

QStringList LensDB::LensLookUp(const QString &lensId, const CameraNode_tag &camera) const
{
    const QString &group = camera.groups.first();
    const auto isOf = [&group](const char *name) { return group.contains(QLatin1String(name)); };
    const Maker maker = isOf("canon")     ? Canon
        : isOf("nikon")                   ? Nikon
        : isOf("pentax")                  ? Pentax
        : isOf("minolta")                 ? Minolta
        : isOf("olympus") || (isOf("micro43") && camera.menuMake.contains(QLatin1String("Olympus"))) ? Olympus
        : camera.menuMake.contains(QLatin1String("Panasonic"))                                       ? Panasonic
        : isOf("sonyemount")                                                                         ? SonyEMount
                                                                                                     : MakerCount;
    if (maker == MakerCount)
        return {};
    const std::map<QString, QString> &names = m_lensIds[maker];
    const QString id = lensId.trimmed();
    auto found = names.find(id);
    if (found == names.end())
        return {};
    if (maker != Canon && maker != Minolta)
        return {found->second};

    // For "A or B", there is another row with B: 7.1 after 7.
    QStringList lenses{found->second.section(QLatin1String(" or "), 0, 0)};
    for (int n = 1; (found = names.find(id + u'.' + QString::number(n))) != names.end(); ++n)
        lenses += found->second;
    return lenses;
}

/// True if the focal lengths are nearly the same. For example, files contain 18.3 to 71.3 for an 18-70.
static bool isAbout(float focal, float nominal)
{
    return std::abs(focal - nominal) <= 0.03F * nominal;
}

/// Returns how many words of a lens's name are also in another name.
static int sharedWords(const QString &name, const QString &other)
{
    const QStringList words = other.simplified().toLower().split(u' ', Qt::SkipEmptyParts);
    const QStringList own = name.simplified().toLower().split(u' ', Qt::SkipEmptyParts);
    return int(std::ranges::count_if(own, [&](const QString &word) { return words.contains(word); }));
}

QString LensDB::guessBestLens(const QString &menuMake, const QString &menuModel, const Shot &shot) const
{
    const CameraNode_tag *camera = getCamera(menuMake, menuModel);
    if (!camera)
        return shot.lensId;
    const QStringList named = shot.lensId.isEmpty() ? QStringList() : LensLookUp(shot.lensId, *camera);
    if (named.size() == 1)
        return named.first();

    std::vector<const LensNode_tag *> candidates = camera->lenses->all;
    QString fallback;
    if (!named.isEmpty()) {
        std::erase_if(candidates, [&named](const LensNode_tag *lens) { return !named.contains(lens->menuLens); });
        for (const QString &name : named) {
            const bool isKnown = std::ranges::any_of(candidates, [&name](const auto *lens) { return lens->menuLens == name; });
            if (!isKnown)
                qDebug("LensDB:: Could not find lens in database: %s", qPrintable(name));
            else if (fallback.isEmpty())
                fallback = name;
        }
    }
    if (candidates.empty())
        return named.isEmpty() ? shot.lensId : QString();
    if (candidates.size() == 1)
        return candidates.front()->menuLens;

    const float stop = std::exp2(shot.aperture / 2), widest = shot.maxAperture == 0 ? 0 : std::exp2(shot.maxAperture / 2);
    struct Choice // the first one, unless a later one shares more words with the name in the file
    {
        QString lens;
        int words = -1;
        void offer(const QString &other, const QString &told, bool latest = false)
        {
            if (const int shared = sharedWords(other, told); shared + latest > words) {
                lens = other;
                words = shared;
            }
        }
    } best, second;
    for (const QString &group : camera->groups) {
        for (const LensNode_tag *lens : candidates) {
            if (!strMatches(lens->group, group))
                continue;
            if (strMatches(lens->menuLens, u"standard")) {
                best.offer(lens->menuLens, shot.name);
                continue;
            }
            const bool rangeKnown = shot.shortestFocal != 0 && shot.longestFocal != 0;
            const bool sameRange = isAbout(shot.shortestFocal, lens->minFocal) && isAbout(shot.longestFocal, lens->maxFocal);
            if ((rangeKnown || named.isEmpty()) && !sameRange)
                continue;
            const bool covers = isAbout(std::clamp(shot.focal, lens->minFocal, lens->maxFocal), shot.focal);
            if (!covers)
                continue;
            if (std::abs(widest - lens->aperture) <= 0.1F || (!named.isEmpty() && widest == 0))
                best.offer(lens->menuLens, shot.name);
            else if (lens->aperture <= (named.isEmpty() ? stop : widest))
                second.offer(lens->menuLens, shot.name, !named.isEmpty());
        }
    }
    return !best.lens.isEmpty() ? best.lens : !second.lens.isEmpty() ? second.lens : fallback;
}
