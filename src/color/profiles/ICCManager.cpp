/*
 * Turns profile names or embedded bytes into open profiles, and lists of profiles into transforms,
 * with a cache for each. A name becomes a path, the path bytes, and the bytes an ICCProfile;
 * getTransform() then asks ZoltriIccTransform first and LCMSICCTransform second. Transforms are
 * cached by the addresses of their profiles, so they are found again only while the profile cache
 * returns the same objects. The constructor registers the ERIMM tag with lcms2, which has to
 * happen before a camera profile's table is read.
 */
#include "color/profiles/ICCManager.h"

#include "color/profiles/ErimmTable.h"
#include "color/profiles/LCMSICCTransform.h"
#include "color/profiles/WorkingProfiles.h"
#include "color/profiles/ZoltriIccTransform.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"
#include "core/settings/Preferences.h"
#include "core/values/BError.h"

#include <QDebug>
#include <QFileInfo>
#include <QtEndian>

#include <lcms2_plugin.h>

#include <cstring>

// Created when the library is loaded, so that images find their profiles from the beginning.
static ICCManager *const s_earlyInstance = ICCManager::instance();

ICCManager *ICCManager::instance()
{
    // Built during the first call, even if that comes from a static initializer elsewhere. C++
    // lets one thread do it while others wait.
    static ICCManager manager;
    return &manager;
}

ICCManager *Globals::getICCManager()
{
    return ICCManager::instance();
}

ICCManager::ICCManager()
{
    // Describes the tag as a single Lut16 element, so that cmsReadTag() returns it as a pipeline.
    // lcms2 can't read a tag that it has no description for. 2000 is the lowest lcms2 version that
    // the plugin accepts.
    static cmsPluginTag erimmTag = {
        {cmsPluginMagicNumber, 2000, cmsPluginTagSig, nullptr}, erimmTable, {1, 1, {cmsSigLut16Type}, nullptr}};
    if (!cmsPlugin(&erimmTag))
        qWarning("LCMS: Unable to register ERIMM plugin.");
    ColorProfiles::instance = this;
}

ICCManager::~ICCManager()
{
    // The shared pointer goes first, so that it doesn't lead to a half-destroyed object. The
    // caches are emptied while the plugin is still registered.
    ColorProfiles::instance = nullptr;
    cleanUp();
    cmsUnregisterPlugins();
}

void ICCManager::cleanUp()
{
    // Transforms hold shared pointers to their profiles, so a profile is closed only when the last
    // transform through it is gone too.
    m_profiles.clear();
    m_transforms.clear();
    m_monitor = {};
}

bool ICCManager::ProfileKey::operator==(const ProfileKey &other) const
{
    // Tiles pass the same array again and again.
    return name == other.name && data.size() == other.data.size()
        && (data.constData() == other.data.constData() || !memcmp(data.constData(), other.data.constData(), size_t(data.size())));
}

// A compiled-in profile wins over a file of the same name in the support folder. "a.icc" becomes
// ":/profiles/cameras/a.icc" if that resource exists, or else "<systemHome>/Profiles/a.icc", while
// "/x/a.icc" stays as it is.
void ICCManager::getProfileFullPathName(const BString &name, BString &path) const
{
    static const QString compiledIn = QStringLiteral(":/profiles/cameras/");
    if (name.isEmpty())
        return;
    if (name.contains(u'/') || name.contains(u'\\'))
        path = name;
    else if (QFile::exists(compiledIn + name))
        path = compiledIn + name;
    else
        path = (globals ? QString(globals->systemHome) : QString()) + QLatin1String("/Profiles/") + name;
}

QString ICCManager::pathOf(const QString &profile) const
{
    BString path;
    getProfileFullPathName(profile, path);
    return path;
}

/// True if a file ends before its profile. The profile begins with its size, in which some programs include padding for
/// the last word. A truncated profile can be opened, but lacks the tables for conversions, and pictures would be dark.
static bool isCutOff(const QByteArray &profile)
{
    constexpr qsizetype word = 4;
    // Up to three missing bytes are accepted. If the header says 1000, then 997 bytes pass, as
    // 1001 > 1000, but 996 are cut off. The first test also keeps the read of the four size bytes
    // inside the array.
    return profile.size() < word || profile.size() + word <= qFromBigEndian<quint32>(profile.constData());
}

// Name and bytes together are the cache key, and an empty `data` counts as none. A file that
// changes on disk isn't read again until its entry leaves the cache. Failures aren't cached, so a
// missing file is looked for at each call.
QSharedPointer<ICCProfile> ICCManager::getProfile(const BString &name, const QByteArray *data, color_managers engine) const
{
    if (name.isEmpty())
        return nullptr;
    if (engine != LcmsEngine && engine != CurrentEngine)
        throw BError(QStringLiteral("Unknown color management -  %1").arg(engine), BError::ProcessingFailed);
    return m_profiles.get({name, data ? *data : QByteArray()}, [&]() -> QSharedPointer<ICCProfile> {
        QByteArray bytes = data ? *data : QByteArray();
        if (bytes.isEmpty()) {
            // The name may come from another person's sidecar, and could be that of any file: reading a device would
            // never end, and reading a video would take long
            constexpr qint64 largest = 100 << 20;
            QFile file(pathOf(name));
            if (QFileInfo(file).isFile() && file.open(QIODevice::ReadOnly))
                bytes = file.read(std::min(file.size(), largest));
            // A missing file ends here too, with zero bytes. So does one whose header announces at
            // least four bytes more than the limit, as the rest wasn't read.
            if (isCutOff(bytes)) {
                qWarning().noquote() << "Couldn't open profile" << file.fileName();
                bytes.clear();
            }
        }
        QSharedPointer<ICCProfile> profile(bytes.isEmpty() ? nullptr : ICCProfile::open(name, bytes).release());
        if (!profile)
            qWarning("Load profile fails");
        return profile;
    });
}

BString ICCManager::workingSpace(int index)
{
    const auto profiles = workingProfiles();
    return index >= 0 && index < int(profiles.size()) ? profiles[size_t(index)].file : linearProfile;
}

QSharedPointer<ICCProfile> ICCManager::getMonitorProfile(BString &name, int) const
{
    const auto preferences = Preferences::current();
    const std::lock_guard lock(m_monitorLock);
    // Compares addresses, not settings. The cached pointer keeps the old preferences alive, so new
    // ones can't get the same address.
    if (m_monitor.preferences != preferences) {
        // Stored before the search, so that a search without a result isn't repeated until the
        // preferences change.
        m_monitor = {preferences, {}, nullptr};
        // For the system profile the first choice is an empty name, for which getProfile() returns
        // null, so the loop goes on to the default.
        for (const BString &choice : {preferences->useSystemProfile ? BString() : preferences->monitorProfile, getDefaultMonitorProfileName()}) {
            // With a printer's profile, pictures would lose their colours
            if (const auto profile = getProfile(choice); profile && profile->isRgb()) {
                m_monitor.name = choice;
                m_monitor.profile = profile;
                break;
            }
        }
    }
    name = m_monitor.name;
    return m_monitor.profile;
}

QSharedPointer<ICCTransform> ICCManager::getTransform(int count, const QSharedPointer<ICCProfile> *profiles, bool, int flags,
                                                      const bool *) const
{
    if (count <= 0 || !profiles || std::any_of(profiles, profiles + count, [](const auto &profile) { return profile.isNull(); }))
        return nullptr;
    // The order of the profiles is part of the key: A to B and B to A are two entries.
    const TransformKey key{ICCTransform::Profiles(profiles, profiles + count), flags};
    return m_transforms.get(key, [&] {
        const QSharedPointer<ICCTransform> fast = ZoltriIccTransform::create(key.profiles, flags);
        return fast ? fast : LCMSICCTransform::create(key.profiles, flags);
    });
}

QSharedPointer<ICCTransform> ICCManager::getTransform(int count, const BString *names, bool, int flags, const bool *) const
{
    ICCTransform::Profiles profiles;
    for (int i = 0; names && i < count; ++i)
        profiles += getProfile(names[i]);
    // A name without a profile adds a null entry, for which the other overload returns null. Null
    // `names` leave the list empty, with the same result.
    return getTransform(int(profiles.size()), profiles.constData(), true, flags);
}

bool ICCManager::isRgbProfile(const QString &path)
{
    // Reads the path as it stands, without pathOf() or the cache.
    QFile file(path);
    const QByteArray data = openWholeFile(file) ? file.readAll() : QByteArray();
    const auto profile = ICCProfile::open(path, data);
    return profile && profile->isRgb();
}

bool ICCManager::validProfiles(const BString *names)
{
    // Needs two names. 0x110 | 1 means 32-bit pixels with perceptual intent, and the transform
    // stays in the cache.
    return !instance()->getTransform(2, names, true, ICCTransform::Pixels32 | 1).isNull();
}

bool ICCManager::validOutputProfile(const QString &path)
{
    // The file is the target here, so it must be able to convert to its own colours.
    // validInputProfile() tests the opposite direction.
    const BString names[] = {linearProfile, path};
    return isRgbProfile(path) && validProfiles(names);
}

bool ICCManager::validInputProfile(const QString &path)
{
    const BString names[] = {path, linearProfile};
    return isRgbProfile(path) && validProfiles(names);
}

bool ICCManager::apply(const BImage &from, QImage &to, const QString &inputProfile, const QString &outputProfile, int,
                       const volatile bool &cancel) const
{
    const BString names[] = {inputProfile, outputProfile};
    // Words alone means interleaved 16-bit samples and, as the lowest bits are 0, perceptual
    // intent.
    const auto transform = getTransform(2, names, true, ICCTransform::Words);
    return transform && transform->ApplyToQImage(&from, &to, cancel, 0, 0, false, 0);
}
