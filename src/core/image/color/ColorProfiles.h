#pragma once

class BImage;
class QImage;
class QString;

/// The functions of colour management that the image code needs. The ICC manager, in a later room, implements this
/// class and sets `instance` at start-up.
class ColorProfiles
{
public:
    static inline ColorProfiles *instance = nullptr;

    virtual ~ColorProfiles() = default;
    /// Returns the path of the file or resource with a profile.
    virtual QString pathOf(const QString &profile) const = 0;
    /// Converts an image from one profile to another. `to` is a 32-bit image of the same size. Returns false if there
    /// is no transform between the two.
    virtual bool apply(const BImage &from, QImage &to, const QString &inputProfile, const QString &outputProfile, int options,
                       const volatile bool &cancel) const = 0;
};
