/*
 * Passes ordinary images on to the virtual Apply(), and converts Lab ones directly with the RGB
 * parameters of the last profile, or fails without them.
 */
#include "color/profiles/ICCTransform.h"

#include "color/ZuravConversion.h"

bool ICCTransform::ApplyFast(BImage *image, const volatile bool &abort, int, int, bool lab, int stripe)
{
    if (!lab)
        return Apply(image, abort, 0, 0, false, stripe);
    const SZuravParam *const space = m_profiles.last()->rgbToXyzParam();
    if (!space)
        return false;
    CZuravConversion conversion;
    conversion.param = *space;
    return conversion.ConvertLabToRGBSingle(image);
}
