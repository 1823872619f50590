/*
 * Opens a profile from memory with lcms2 and reads its traits once, in the constructor, so that
 * asking for them later needs no lock. The parameters for the program's own conversions are made
 * on the first request.
 */
#include "color/profiles/ICCProfile.h"

#include "color/profiles/ErimmTable.h"

#include <QDebug>

std::unique_ptr<ICCProfile> ICCProfile::open(const BString &name, const QByteArray &data)
{
    void *const handle = data.isEmpty() ? nullptr : cmsOpenProfileFromMem(data.constData(), cmsUInt32Number(data.size()));
    if (!handle) {
        qWarning() << "error opening LCMS profile" << name;
        return nullptr;
    }
    return std::unique_ptr<ICCProfile>(new ICCProfile(name, data, handle));
}

ICCProfile::ICCProfile(const BString &name, const QByteArray &data, void *handle)
    : m_name(name)
    , m_data(data)
    , m_handle(handle)
    , m_isRgb(cmsGetColorSpace(handle) == cmsSigRgbData)
    , m_isMatrixOnly(cmsIsMatrixShaper(handle) && !cmsIsCLUT(handle, INTENT_PERCEPTUAL, LCMS_USED_AS_INPUT))
    , m_isErimm(cmsIsTag(handle, erimmTable))
{
}

ICCProfile::~ICCProfile()
{
    cmsCloseProfile(m_handle);
}

const SZuravParam *ICCProfile::rgbToXyzParam() const
{
    std::call_once(m_paramMade, [this] {
        // Init() works on the lcms2 handle, which needs the lock. If it fails, m_param stays null
        // for good, as call_once() doesn't run again.
        const std::lock_guard guard(*this);
        auto param = std::make_unique<SZuravParam>();
        if (param->Init(m_handle))
            m_param = std::move(param);
    });
    return m_param.get();
}
