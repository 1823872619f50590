/*
 * Builds an RGB input profile in memory from a matrix and straight tone curves, and returns its
 * bytes. Each tag is written only if those before it succeeded, and any failure gives an empty
 * array. The lcms2 objects are freed on every way out.
 */
#include "color/profiles/MatrixProfile.h"

#include <lcms2.h>

#include <memory>

QByteArray linearMatrixProfile(const QString &description, const Matrix3 &toXyz)
{
    const std::unique_ptr<void, decltype(&cmsCloseProfile)> profile(cmsCreateProfilePlaceholder(nullptr), cmsCloseProfile);
    // A gamma of 1 leaves values as they are. cmsWriteTag() stores a copy, so one curve serves all
    // three channels.
    const std::unique_ptr<cmsToneCurve, decltype(&cmsFreeToneCurve)> linear(cmsBuildGamma(nullptr, 1.0), cmsFreeToneCurve);
    const std::unique_ptr<cmsMLU, decltype(&cmsMLUfree)> name(cmsMLUalloc(nullptr, 1), cmsMLUfree);
    if (!profile || !linear || !name || !cmsMLUsetASCII(name.get(), "en", "US", description.toLatin1().constData()))
        return {};
    cmsSetProfileVersion(profile.get(), 2.4);
    cmsSetDeviceClass(profile.get(), cmsSigInputClass);
    cmsSetColorSpace(profile.get(), cmsSigRgbData);
    cmsSetPCS(profile.get(), cmsSigXYZData);

    bool written = cmsWriteTag(profile.get(), cmsSigProfileDescriptionTag, name.get());
    const cmsCIEXYZ white{whiteD50[0], whiteD50[1], whiteD50[2]};
    written = written && cmsWriteTag(profile.get(), cmsSigMediaWhitePointTag, &white);
    static constexpr cmsTagSignature colorants[] = {cmsSigRedColorantTag, cmsSigGreenColorantTag, cmsSigBlueColorantTag};
    static constexpr cmsTagSignature curves[] = {cmsSigRedTRCTag, cmsSigGreenTRCTag, cmsSigBlueTRCTag};
    for (int i = 0; i < 3; ++i) {
        // Takes a column of the matrix: red, (1, 0, 0), converts to toXyz[0][0], toXyz[1][0],
        // toXyz[2][0].
        const cmsCIEXYZ color{toXyz[0][i], toXyz[1][i], toXyz[2][i]};
        written = written && cmsWriteTag(profile.get(), colorants[i], &color)
            && cmsWriteTag(profile.get(), curves[i], linear.get());
    }
    cmsUInt32Number size = 0;
    // Without a buffer, the call only reports the size needed. The second call fills the array.
    if (!written || !cmsSaveProfileToMem(profile.get(), nullptr, &size))
        return {};
    QByteArray bytes(qsizetype(size), Qt::Uninitialized);
    return cmsSaveProfileToMem(profile.get(), bytes.data(), &size) ? bytes : QByteArray();
}
