#include "color/profiles/ZoltriIccTransform.h"

QSharedPointer<ICCTransform> ZoltriIccTransform::create(const Profiles &profiles, int flags)
{
    constexpr int colorimetric = 2;
    const bool pixels32 = (flags & Pixels32) == Pixels32;
    const bool planarWords = (flags & (Planar | Words)) == (Planar | Words);
    if (profiles.size() != 2 || (!pixels32 && !planarWords) || flags & colorimetric)
        return nullptr;
    for (const auto &profile : profiles) {
        if (!profile->isRgb() || !profile->isMatrixOnly() || !profile->rgbToXyzParam() || !profile->rgbToXyzParam()->gammaLut)
            return nullptr;
    }
    return QSharedPointer<ICCTransform>(new ZoltriIccTransform(profiles, pixels32));
}

ZoltriIccTransform::ZoltriIccTransform(const Profiles &profiles, bool pixels32) : ICCTransform(profiles), m_pixels32(pixels32)
{
    const SZuravParam &from = *profiles.first()->rgbToXyzParam(), &to = *profiles.last()->rgbToXyzParam();
    m_matrix = CZuravConversion::CreateRgbToRgbMatrix(from, to);
    if (!from.isLinear())
        m_decode = {from.inverseGammaLut.get(), from.numCurves};
    if (!to.isLinear())
        m_encode = {to.gammaLut.get(), to.numCurves};
}

bool ZoltriIccTransform::Apply(BImage *image, const volatile bool &, int, int, bool, int)
{
    if (m_pixels32)
        return false;
    CZuravConversion::matrixRgbToRgb_P16(image, m_matrix, m_decode, m_encode);
    return true;
}

bool ZoltriIccTransform::ApplyToQImage(QImage *image, const volatile bool &abort, int, int, bool, int)
{
    if (!m_pixels32 || abort)
        return false;
    CZuravConversion::matrixRgbToRgb_C8(image, m_matrix, m_decode, m_encode);
    return true;
}

bool ZoltriIccTransform::ApplyToQImage(const BImage *, QImage *, const volatile bool &, int, int, bool, int)
{
    return false; // this needs a transform of interleaved 16-bit pixels, which this class doesn't support
}
