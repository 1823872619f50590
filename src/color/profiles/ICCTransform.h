#pragma once

#include "color/profiles/ICCProfile.h"

#include <QList>
#include <QSharedPointer>

class BImage;
class QImage;

/// Converts pixels from the first to the last of several profiles. Created by ICCManager::getTransform(). Thread-safe.
///
/// `abort` cancels work on large images. The unnamed parameters are ignored.
class ICCTransform
{
public:
    /// The pixel format. Flags are added up, with the intent in the lowest three bits: 2 is absolute and 4 relative
    /// colorimetric, all others are perceptual.
    enum Flag {
        Bytes = 0x10,    ///< three channels of 8 bits
        Words = 0x20,    ///< three channels of 16 bits
        Planar = 0x80,
        Pixels32 = 0x110, ///< as in a 32-bit QImage; alpha isn't converted
        PlanarWords = 0xA1, ///< as in the pipeline's pictures, perceptual
    };

    using Profiles = QList<QSharedPointer<ICCProfile>>;

    /// For work that is never cancelled.
    static inline const volatile bool never = false;

    virtual ~ICCTransform() = default;

    /// Converts a 16-bit image with its padding, in place. False if the transform is for another pixel format.
    virtual bool Apply(BImage *image, const volatile bool &abort = never, int = 0, int = 0, bool = false, int stripe = 0) = 0;
    /// Converts a 32-bit image in place.
    virtual bool ApplyToQImage(QImage *image, const volatile bool &abort = never, int = 0, int = 0, bool = false, int = 0) = 0;
    /// Converts a 16-bit image to a 32-bit one of the same size. Only for a transform of Words.
    virtual bool ApplyToQImage(const BImage *source, QImage *target, const volatile bool &abort = never, int = 0, int = 0,
                               bool = false, int = 0) = 0;
    /// `lab`: converts 16-bit Lab directly to the last profile's space. Otherwise the same as Apply().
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
    /// Does nothing, as transforms don't have to be released.
    void releaseTransform() {}
};
