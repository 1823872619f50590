#pragma once

#include "color/profiles/ICCProfile.h"

#include <QList>
#include <QSharedPointer>

class BImage;
class QImage;

/// Converts pixels from the first to the last of some profiles. Made by ICCManager::getTransform(). Any number of threads may
/// use one at a time.
///
/// `abort` ends the work on large images early; the unnamed parameters mean nothing.
class ICCTransform
{
public:
    /// What the pixels are. Added up, with the intent in the lowest three bits: 2 is absolute and 4 relative colorimetric,
    /// all else perceptual.
    enum Flag {
        Bytes = 0x10,    ///< three channels of 8 bits
        Words = 0x20,    ///< three channels of 16 bits
        Planar = 0x80,
        Pixels32 = 0x110, ///< those of a 32-bit QImage; alpha isn't converted
        PlanarWords = 0xA1, ///< the pictures of pipelines, perceptual
    };

    using Profiles = QList<QSharedPointer<ICCProfile>>;

    /// For work that nobody ends early.
    static inline const volatile bool never = false;

    virtual ~ICCTransform() = default;

    /// Converts a 16-bit image, padding included, in place. False if the transform isn't for such images.
    virtual bool Apply(BImage *image, const volatile bool &abort = never, int = 0, int = 0, bool = false, int stripe = 0) = 0;
    /// Converts a 32-bit image in place.
    virtual bool ApplyToQImage(QImage *image, const volatile bool &abort = never, int = 0, int = 0, bool = false, int = 0) = 0;
    /// Converts a 16-bit image into a 32-bit one of the same size. For a transform of Words.
    virtual bool ApplyToQImage(const BImage *source, QImage *target, const volatile bool &abort = never, int = 0, int = 0,
                               bool = false, int = 0) = 0;
    /// With `lab`, the image holds 16-bit Lab and goes straight to the last profile's space. Else the same as Apply().
    bool ApplyFast(BImage *image, const volatile bool &abort, int, int, bool lab, int stripe);

    enum Type { Lcms = 1, MatrixAndTables = 5 };
    virtual int getType() const = 0;

protected:
    explicit ICCTransform(const Profiles &profiles) : m_profiles(profiles) {}

    const Profiles m_profiles;

public:
    // --- Neither program uses what follows

    bool Apply8(BImage *, unsigned char *, int, const volatile bool &, int, int, bool, int) { return false; }
    bool ApplyToRGB(quint16 *) { return false; }
    void *aToBLut() const { return nullptr; }
    /// The end of a use. Nothing has to be given back.
    void releaseTransform() {}
};
