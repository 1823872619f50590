#pragma once

class BImage;
class QImage;
class QString;

/// What the image code needs of colour management, which stands above it: the ICC manager implements this and sets
/// `instance` at start-up.
class ColorProfiles
{
public:
    static inline ColorProfiles *instance = nullptr;

    virtual ~ColorProfiles() = default;
    /// The file or resource that holds a profile.
    virtual QString pathOf(const QString &profile) const = 0;
    /// Fills `to`, a 32-bit image of the same size, from one profile to another. False when there is no such transform.
    virtual bool apply(const BImage &from, QImage &to, const QString &inputProfile, const QString &outputProfile, int options,
                       const volatile bool &cancel) const = 0;
};
