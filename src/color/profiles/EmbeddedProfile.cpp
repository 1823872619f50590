/*
 * Finds a displayable name for a profile, tells whether it is for grey images, and checks whether
 * lcms2 can convert it to sRGB. Each call opens the profile from its bytes and closes it again by
 * ProfileHandle. Only isUsable() keeps state: its answers, which threads share under a mutex.
 */
#include "color/profiles/EmbeddedProfile.h"

#include <QCryptographicHash>
#include <QHash>
#include <QMutex>

#include <lcms2.h>

#include <memory>

using ProfileHandle = std::unique_ptr<void, decltype(&cmsCloseProfile)>;

static ProfileHandle openProfile(const QByteArray &profile)
{
    return {profile.isEmpty() ? nullptr : cmsOpenProfileFromMem(profile.constData(), cmsUInt32Number(profile.size())),
            cmsCloseProfile};
}

static QString profileText(void *profile, cmsInfoType kind)
{
    // Without a buffer, this returns the needed size in bytes, including the terminator: 20 for
    // four characters if wchar_t has 4 bytes.
    const cmsUInt32Number size = cmsGetProfileInfo(profile, kind, "en", "US", nullptr, 0);
    std::wstring text(size / sizeof(wchar_t), L'\0');
    if (text.empty() || !cmsGetProfileInfo(profile, kind, "en", "US", text.data(), size))
        return {};
    // c_str() makes the text end at the terminator, which the size of `text` includes.
    return QString::fromWCharArray(text.c_str());
}

EmbeddedProfile EmbeddedProfile::inspect(const QByteArray &profile)
{
    const ProfileHandle handle = openProfile(profile);
    if (!handle)
        return {};
    QString name = profileText(handle.get(), cmsInfoManufacturer);
    const QString model = profileText(handle.get(), cmsInfoModel);
    if (!model.isEmpty())
        name += QLatin1String(" - ") + model;
    // The description is used only if both manufacturer and model are empty.
    if (name.isEmpty())
        name = profileText(handle.get(), cmsInfoDescription);
    if (name.isEmpty()) {
        const auto *white = static_cast<const cmsCIEXYZ *>(cmsReadTag(handle.get(), cmsSigMediaWhitePointTag));
        name = QStringLiteral("Unknown - WhitePoint: %1, %2, %3")
                   .arg(white ? white->X : 0).arg(white ? white->Y : 0).arg(white ? white->Z : 0);
    }
    return {name, cmsGetColorSpace(handle.get()) == cmsSigGrayData};
}

static bool convertsToSrgb(const QByteArray &profile)
{
    const ProfileHandle from = openProfile(profile);
    // Stays null if the source didn't open, so the check of `to` covers both.
    const ProfileHandle to(from ? cmsCreate_sRGBProfile() : nullptr, cmsCloseProfile);
    if (!to)
        return false;
    // The format demands RGB, so grey or CMYK profiles yield no transform and count as unusable.
    cmsHTRANSFORM transform = cmsCreateTransform(from.get(), TYPE_RGB_16, to.get(), TYPE_RGB_16, INTENT_PERCEPTUAL,
                                                 cmsFLAGS_NOOPTIMIZE);
    if (transform)
        cmsDeleteTransform(transform);
    return transform;
}

bool EmbeddedProfile::isUsable(const QByteArray &profile)
{
    // Cached, as an import checks the same few profiles thousands of times.
    static QMutex mutex;
    static QHash<QByteArray, bool> known;
    // The hash serves as the key, so that the cache doesn't hold whole profiles.
    const QByteArray key = QCryptographicHash::hash(profile, QCryptographicHash::Md5);
    {
        const QMutexLocker guard(&mutex);
        if (const auto found = known.constFind(key); found != known.constEnd())
            return *found;
    }
    // Runs without the lock, so that a slow check doesn't hold up other threads. Two of them may
    // check the same profile at once, but they insert the same answer.
    const bool usable = convertsToSrgb(profile);
    const QMutexLocker guard(&mutex);
    // Limits the memory. Profiles that are dropped here are simply checked again.
    if (known.size() >= 1000)
        known.clear();
    known.insert(key, usable);
    return usable;
}
