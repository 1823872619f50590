/*
 * Converts pixels with lcms2 in one of two ways: by a transform through all profiles, or by a
 * camera profile's ERIMM table joined to the table of a look profile. create() chooses while it
 * holds the locks of all profiles, and the object then owns either m_transform or m_look. The
 * conversions don't use the profiles' handles any more, so they take no locks and share the rows
 * among threads. The joined tables work only in Apply(); both versions of ApplyToQImage() return
 * false for them.
 */
#include "color/profiles/LCMSICCTransform.h"

#include "color/profiles/ErimmTable.h"
#include "core/image/BImage.h"
#include "core/image/ConversionKernels.h"
#include "core/image/RowBands.h"

#include <QDebug>
#include <QImage>

#include <vector>

namespace {

/// Returns 0 for flags without a depth.
cmsUInt32Number pixelFormat(void *profile, int flags)
{
    const bool isLab = cmsGetColorSpace(profile) == cmsSigLabData;
    const cmsUInt32Number planar = flags & ICCTransform::Planar ? PLANAR_SH(1) : 0;
    // Has to come before the test for Bytes, whose bit 0x10 is also part of Pixels32, 0x110. The
    // whole mask is compared, so that Bytes alone doesn't match.
    if ((flags & ICCTransform::Pixels32) == ICCTransform::Pixels32)
        return (isLab ? TYPE_LabV2_8 : TYPE_BGRA_8) | planar;
    if (flags & ICCTransform::Bytes)
        return (isLab ? TYPE_LabV2_8 : TYPE_RGB_8) | planar;
    // PlanarWords, 0xA1, is 0x80 + 0x20 + 1, so it gets here with the planar bit set.
    if (flags & ICCTransform::Words)
        return (isLab ? TYPE_LabV2_16 : TYPE_RGB_16) | planar;
    return 0;
}

cmsUInt32Number intentOf(int flags)
{
    // The mask leaves only the intent: 0x24 gives 4, relative colorimetric, and 0xA1 gives 1,
    // perceptual.
    switch (flags & 7) {
    case 2: return INTENT_ABSOLUTE_COLORIMETRIC;
    case 4: return INTENT_RELATIVE_COLORIMETRIC;
    default: return INTENT_PERCEPTUAL;
    }
}

cmsPipeline *pipelineOf(const ICCProfile &cameraProfile, const ICCProfile &lookProfile)
{
    const auto *const toErimm = static_cast<const cmsPipeline *>(cmsReadTag(cameraProfile.handle(), erimmTable));
    const auto *const look = static_cast<const cmsPipeline *>(cmsReadTag(lookProfile.handle(), cmsSigAToB0Tag));
    // The tags belong to their profiles, so the look is appended to a copy. The caller has to free
    // the result, which is null if either table can't be read.
    cmsPipeline *const all = toErimm && look ? cmsPipelineDup(toErimm) : nullptr;
    if (all && !cmsPipelineCat(all, look)) {
        cmsPipelineFree(all);
        return nullptr;
    }
    return all;
}

/// Locks several profiles, always in the order of their addresses, to avoid deadlocks.
class ProfileLocks
{
public:
    explicit ProfileLocks(const ICCTransform::Profiles &profiles)
    {
        for (const auto &profile : profiles)
            m_profiles.push_back(profile.get());
        // With one order for all threads, A to B and B to A can't each hold the profile that the
        // other waits for. A profile that occurs twice is locked twice, which its recursive mutex
        // allows.
        std::sort(m_profiles.begin(), m_profiles.end(), std::less<>());
        for (const ICCProfile *profile : m_profiles)
            profile->lock();
    }
    ~ProfileLocks()
    {
        for (const ICCProfile *profile : m_profiles)
            profile->unlock();
    }
    ProfileLocks(const ProfileLocks &) = delete;
    ProfileLocks &operator=(const ProfileLocks &) = delete;

private:
    // Not owned: the list given to the constructor must outlive the locks.
    std::vector<const ICCProfile *> m_profiles;
};

}

QSharedPointer<ICCTransform> LCMSICCTransform::create(const Profiles &profiles, int flags)
{
    const ProfileLocks locks(profiles);
    // The look's own table continues from ERIMM RGB. "nklab.icm" takes the ordinary way below even
    // if it has such a table. The pixel format in the flags isn't checked for a look; Apply() only
    // asks for a planar image.
    const bool throughLook = profiles.size() > 1 && profiles[0]->isErimm() && profiles[1]->name() != QLatin1String("nklab.icm")
        && cmsIsTag(profiles[1]->handle(), cmsSigAToB0Tag);
    if (throughLook) {
        if (cmsPipeline *const look = pipelineOf(*profiles[0], *profiles[1]))
            return QSharedPointer<ICCTransform>(new LCMSICCTransform(profiles, flags, nullptr, look));
        qWarning("LCMS: Failed to create ERIMM pipeline.");
        return nullptr;
    }

    // The list must not be empty, which getTransform() makes sure of. Each end gets its own
    // format, as one may be Lab and the other RGB.
    const cmsUInt32Number from = pixelFormat(profiles.first()->handle(), flags), to = pixelFormat(profiles.last()->handle(), flags);
    // For Lab, lcms2 is told not to replace the steps by a precalculated table. Other transforms
    // may get one, with a finer grid than usual.
    const bool hasLab = T_COLORSPACE(from) == PT_LabV2 || T_COLORSPACE(to) == PT_LabV2;
    std::vector<cmsHPROFILE> handles;
    for (const auto &profile : profiles)
        handles.push_back(profile->handle());
    // Without a cache for the last pixel, threads can share the transform.
    void *const transform = !from ? nullptr
        : cmsCreateMultiprofileTransform(handles.data(), cmsUInt32Number(handles.size()), from, to, intentOf(flags),
                                         cmsFLAGS_NOCACHE | cmsFLAGS_HIGHRESPRECALC | (hasLab ? cmsFLAGS_NOOPTIMIZE : 0));
    if (!transform) {
        qWarning("cmsCreateMultiprofileTransform failed");
        return nullptr;
    }
    return QSharedPointer<ICCTransform>(new LCMSICCTransform(profiles, flags, transform, nullptr));
}

LCMSICCTransform::LCMSICCTransform(const Profiles &profiles, int flags, void *transform, _cmsPipeline_struct *look)
    : ICCTransform(profiles), m_flags(flags), m_transform(transform), m_look(look)
{
}

LCMSICCTransform::~LCMSICCTransform()
{
    if (m_transform)
        cmsDeleteTransform(m_transform);
    if (m_look)
        cmsPipelineFree(m_look);
}

bool LCMSICCTransform::Apply(BImage *image, const volatile bool &, int, int, bool, int)
{
    // The layout of the image must match the flags exactly. A mismatch is noticed before any pixel
    // changes.
    const bool wants = (m_flags & Words) && !(m_flags & Bytes) && bool(m_flags & Planar) == image->planar;
    if ((m_look && !image->planar) || (!m_look && !wants))
        return false;
    for (BImage *stripe : image->stripes) {
        // The padding on both sides is converted too: 100 rows with 2 padding lines make 104.
        const int rows = stripe->height + 2 * stripe->padLines, columns = stripe->width + 2 * stripe->pad;
        const cmsUInt32Number rowBytes = cmsUInt32Number(stripe->rowBytes), planeBytes = cmsUInt32Number(stripe->planeBytes);
        // In 16-bit samples, while planeBytes counts bytes.
        const qsizetype plane = stripe->planeBytes / 2;
        parallelRows(rows, rowsWorthAThread(qsizetype(rowBytes)), [&](int first, int end) {
            quint8 *const at = stripe->data8 + first * qsizetype(rowBytes);
            if (m_transform) {
                cmsDoTransformLineStride(m_transform, at, at, cmsUInt32Number(columns), cmsUInt32Number(end - first), rowBytes, rowBytes,
                                         planeBytes, planeBytes);
                return;
            }
            auto *const samples = reinterpret_cast<quint16 *>(at);
            // Runs through the rows as one block, including any bytes between them: 3 rows of 2048
            // bytes are 3072 samples per plane.
            for (qsizetype i = 0; i < (end - first) * qsizetype(rowBytes / 2); ++i) {
                // All three channels are read before one is written, as the result goes to the
                // same place.
                const quint16 camera[] = {samples[i], samples[i + plane], samples[i + 2 * plane]};
                // Large enough for any number of output channels, of which the first three are
                // used.
                quint16 looked[cmsMAXCHANNELS];
                cmsPipelineEval16(camera, looked, m_look);
                for (int c = 0; c < 3; ++c)
                    samples[i + c * plane] = looked[c];
            }
        });
    }
    return true;
}

bool LCMSICCTransform::ApplyToQImage(QImage *image, const volatile bool &abort, int, int, bool, int part)
{
    if (part != 0 || abort || !m_transform || (m_flags & Pixels32) != Pixels32)
        return false;
    // bits() may detach the image's data, so it is called once, before the threads start.
    uchar *const bits = image->bits();
    const qsizetype step = image->bytesPerLine();
    parallelRows(image->height(), rowsWorthAThread(step), [&](int first, int end) {
        // Cancelling takes effect between rows. The image is then partly converted, and the result
        // is false.
        for (int y = first; y < end && !abort; ++y)
            cmsDoTransform(m_transform, bits + y * step, bits + y * step, cmsUInt32Number(image->width()));
    });
    return !abort;
}

bool LCMSICCTransform::ApplyToQImage(const BImage *source, QImage *target, const volatile bool &abort, int, int, bool, int part)
{
    // lcms2 gets interleaved rows here, so a transform for planar pixels is refused. The source
    // itself may be planar.
    if (part != 0 || abort || !m_transform || !(m_flags & Words) || m_flags & (Bytes | Planar))
        return false;
    const int width = source->width;
    // The distance between planes is taken from the first stripe and used for all rows.
    const qsizetype plane = source->stripes[0]->planeBytes / 2, step = target->bytesPerLine();
    uchar *const bits = target->bits();
    parallelRows(source->height, rowsWorthAThread(step * 3), [&](int first, int end) {
        // One row for each thread, which keeps the source unchanged: it is interleaved, converted
        // in place with 16 bits, and only then packed into 32-bit pixels.
        std::vector<quint16> pixels(size_t(width) * 3);
        for (int y = first; y < end && !abort; ++y) {
            const auto *const row = reinterpret_cast<const quint16 *>(source->scanlines[y]);
            if (source->planar)
                ConversionKernels::interleave(row, row + plane, row + 2 * plane, pixels.data(), width);
            else
                for (int x = 0; x < width; ++x)
                    std::copy_n(row + x * source->nextPixel16, 3, &pixels[size_t(x) * 3]);
            cmsDoTransform(m_transform, pixels.data(), pixels.data(), cmsUInt32Number(width));
            ConversionKernels::packRgb32(pixels.data(), pixels.data() + 1, pixels.data() + 2, 3,
                                         reinterpret_cast<quint32 *>(bits + y * step), width);
        }
    });
    return !abort;
}
