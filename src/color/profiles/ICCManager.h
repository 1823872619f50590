#pragma once

#include "color/profiles/ICCTransform.h"
#include "color/profiles/RecentlyUsed.h"
#include "core/image/color/ColorProfiles.h"

struct Preferences;

/// The type of colour management. There is only one.
enum color_managers {
    LcmsEngine = 1,
    CurrentEngine = 4, ///< the manager's default
};

/// Finds ICC profiles, and creates transforms between them. Profiles have names: a plain one is that of a compiled-in
/// camera profile, or of a file in the support folder's "Profiles". One with a slash is a path. Thread-safe.
///
///     ICCManager *colors = ICCManager::instance();
///     const QSharedPointer<ICCProfile> way[] = {colors->getProfile("srgb.icm"), colors->getMonitorProfile(name)};
///     if (auto transform = colors->getTransform(2, way, true, ICCTransform::PlanarWords))
///         transform->Apply(image);
class ICCManager : public ColorProfiles
{
public:
    /// The colour space in which pictures are edited.
    static constexpr char linearProfile[] = "Glintmark Linear RGB.icc";
    static constexpr char labProfile[] = "nklab.icm";

    static ICCManager *instance();
    ~ICCManager() override;

    /// Returns the profile with this name, or the one in `data`. Null, with a log message, if there is none.
    QSharedPointer<ICCProfile> getProfile(const BString &name, const QByteArray *data = nullptr,
                                          color_managers engine = CurrentEngine) const;
    /// Doesn't change `path` if the name is empty.
    void getProfileFullPathName(const BString &name, BString &path) const;

    /// Returns the file name of one of workingProfiles(), or that of the linear space for any other number.
    static BString workingSpace(int index);
    static BString getDefaultMonitorProfileName() { return "DefaultMonitor.icm"; }
    /// Returns the user's monitor profile, or else the default one, and its `name`. Null if there is neither.
    QSharedPointer<ICCProfile> getMonitorProfile(BString &name, int = 0) const;

    // True if a file can be used as a profile of this type
    static bool isRgbProfile(const QString &path);
    static bool validProfiles(const BString *names);
    static bool validOutputProfile(const QString &path);
    static bool validMonitorProfile(const QString &path) { return validOutputProfile(path); }
    static bool validInputProfile(const QString &path);

    /// Returns a transform through the profiles, in order, or null; see ICCTransform::Flag. Ignores unnamed parameters.
    QSharedPointer<ICCTransform> getTransform(int count, const QSharedPointer<ICCProfile> *profiles, bool, int flags,
                                              const bool * = nullptr) const;
    QSharedPointer<ICCTransform> getTransform(int count, const BString *names, bool, int flags, const bool * = nullptr) const;

    /// Removes all profiles and transforms from the caches.
    void cleanUp();

    QString pathOf(const QString &profile) const override;
    bool apply(const BImage &from, QImage &to, const QString &inputProfile, const QString &outputProfile, int options,
               const volatile bool &cancel) const override;

private:
    ICCManager();

    struct ProfileKey
    {
        BString name;
        QByteArray data; ///< of an embedded profile, as two of them may have the same name
        bool operator==(const ProfileKey &other) const;
    };
    struct TransformKey
    {
        ICCTransform::Profiles profiles;
        int flags;
        bool operator==(const TransformKey &) const = default;
    };

    mutable RecentlyUsed<ProfileKey, ICCProfile> m_profiles{10};
    mutable RecentlyUsed<TransformKey, ICCTransform> m_transforms{40};

    /// The profile for the current preferences. Cached, as each tile needs it, even if the file is missing.
    struct Monitor
    {
        std::shared_ptr<const Preferences> preferences;
        BString name;
        QSharedPointer<ICCProfile> profile;
    };
    mutable std::mutex m_monitorLock;
    mutable Monitor m_monitor;
};
