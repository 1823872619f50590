#pragma once

#include "color/profiles/ICCTransform.h"
#include "color/profiles/RecentlyUsed.h"
#include "core/image/color/ColorProfiles.h"

struct Preferences;

/// The kind of colour management; there is one.
enum color_managers {
    LcmsEngine = 1,
    CurrentEngine = 4, ///< whatever the manager uses
};

/// Finds ICC profiles, and makes the transforms between them. Profiles go by name: a bare one is that of a camera profile
/// compiled in, or of a file in the support folder's "Profiles"; one with a slash is a path. Everything may be called from any
/// thread.
///
///     ICCManager *colors = ICCManager::instance();
///     const QSharedPointer<ICCProfile> way[] = {colors->getProfile("srgb.icm"), colors->getMonitorProfile(name)};
///     if (auto transform = colors->getTransform(2, way, true, ICCTransform::PlanarWords))
///         transform->Apply(image);
class ICCManager : public ColorProfiles
{
public:
    /// The space in which pictures are edited.
    static constexpr char linearProfile[] = "Glintmark Linear RGB.icc";
    static constexpr char labProfile[] = "nklab.icm";

    static ICCManager *instance();
    ~ICCManager() override;

    /// The named profile, or the one that `data` holds. Null, with a line in the log, if there is none.
    QSharedPointer<ICCProfile> getProfile(const BString &name, const QByteArray *data = nullptr,
                                          color_managers engine = CurrentEngine) const;
    /// Leaves the path alone if the name is empty.
    void getProfileFullPathName(const BString &name, BString &path) const;

    /// The file name of one of workingProfiles(); for any other number that of the linear space.
    static BString workingSpace(int index);
    static BString getDefaultMonitorProfileName() { return "DefaultMonitor.icm"; }
    /// The user's, or else the default one; `name` tells which. Null if neither can be had.
    QSharedPointer<ICCProfile> getMonitorProfile(BString &name, int = 0) const;

    // Whether a file can be chosen as a profile for something
    static bool isRgbProfile(const QString &path);
    static bool validProfiles(const BString *names);
    static bool validOutputProfile(const QString &path);
    static bool validMonitorProfile(const QString &path) { return validOutputProfile(path); }
    static bool validInputProfile(const QString &path);

    /// Through the profiles in their order; see ICCTransform::Flag. Null if there is no way. The unnamed parameters mean
    /// nothing.
    QSharedPointer<ICCTransform> getTransform(int count, const QSharedPointer<ICCProfile> *profiles, bool, int flags,
                                              const bool * = nullptr) const;
    QSharedPointer<ICCTransform> getTransform(int count, const BString *names, bool, int flags, const bool * = nullptr) const;

    /// Forgets all profiles and transforms.
    void cleanUp();

    QString pathOf(const QString &profile) const override;
    bool apply(const BImage &from, QImage &to, const QString &inputProfile, const QString &outputProfile, int options,
               const volatile bool &cancel) const override;

private:
    ICCManager();

    struct ProfileKey
    {
        BString name;
        QByteArray data; ///< of an embedded profile: two of them may have the same name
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

    /// What the preferences have led to: every tile asks, and a file that isn't there would be looked for each time.
    struct Monitor
    {
        std::shared_ptr<const Preferences> preferences;
        BString name;
        QSharedPointer<ICCProfile> profile;
    };
    mutable std::mutex m_monitorLock;
    mutable Monitor m_monitor;
};
