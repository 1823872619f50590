#include "core/image/color/CGammaLut.h"

#include "core/image/color/ColorProfiles.h"
#include "core/values/BString.h"

#include <QByteArray>
#include <QDebug>
#include <QFile>

#include <cmath>
#include <lcms2.h>

namespace {

constexpr int gammaEntries = 65536;

template<typename Real, typename Curve>
CGammaLut::Table tableOf(Curve curve)
{
    CGammaLut::Table table(new quint16[gammaEntries]);
    for (int i = 0; i < gammaEntries; ++i)
        table[i] = quint16(std::floor(curve(Real(i) / gammaEntries) * 65535 + Real(0.5)));
    return table;
}

}

CGammaLut::Table CGammaLut::create_sRGBLut()
{
    return tableOf<float>([](float x) { return x > 0.0031308f ? 1.055f * std::pow(x, 1 / 2.4f) - 0.055f : 12.92f * x; });
}

CGammaLut::Table CGammaLut::create_sRGBInverseLut()
{
    return tableOf<float>([](float x) {
        return x > 0.04045f ? std::pow((x + 0.055f) * (1 / 1.055f), 2.4f) : x * (1 / 12.92f);
    });
}

CGammaLut::Table CGammaLut::createLut(double power)
{
    return tableOf<double>([power](double x) { return std::pow(x, power); });
}

CGammaLut::Table CGammaLut::createLut(const _cms_curve_struct *red, const _cms_curve_struct *green, const _cms_curve_struct *blue)
{
    if (!red || !green || !blue)
        return nullptr;
    Table table(new quint16[gammaEntries]);
    for (int v = 0; v < gammaEntries; ++v) {
        table[v] = cmsEvalToneCurve16(red, quint16(v));
        if (cmsEvalToneCurve16(green, quint16(v)) != table[v] || cmsEvalToneCurve16(blue, quint16(v)) != table[v]) {
            qDebug("CGammaLut::createLut: Tone Curve mismatch.");
            return nullptr;
        }
    }
    return table;
}

bool CGammaLut::keep(Table linear, Table encoded)
{
    const bool complete = linear && encoded;
    inverseLut = complete ? std::move(linear) : nullptr;
    lut = complete ? std::move(encoded) : nullptr;
    return complete;
}

bool CGammaLut::init(double power)
{
    return power != 0 && keep(createLut(1 / power), createLut(power));
}

bool CGammaLut::init(void *profile)
{
    const cmsTagSignature tags[] = {cmsSigRedTRCTag, cmsSigGreenTRCTag, cmsSigBlueTRCTag};
    const cmsToneCurve *curves[3];
    for (int i = 0; i < 3; ++i)
        curves[i] = static_cast<const cmsToneCurve *>(cmsReadTag(profile, tags[i]));
    if (!curves[0] && !curves[1] && !curves[2])
        return keep(create_sRGBInverseLut(), create_sRGBLut());

    Table linear = createLut(curves[0], curves[1], curves[2]);
    if (!linear)
        return keep(nullptr, nullptr);
    // The three curves are equal, so one reversed curve is enough.
    cmsToneCurve *reversed = cmsReverseToneCurve(curves[0]);
    Table encoded = createLut(reversed, reversed, reversed);
    if (reversed)
        cmsFreeToneCurve(reversed);
    return keep(std::move(linear), std::move(encoded));
}

bool CGammaLut::init(const BString &profileName)
{
    // A profile may be a Qt resource, which only Qt can open.
    QFile file(ColorProfiles::instance ? ColorProfiles::instance->pathOf(profileName) : QString(profileName));
    return init(file.open(QIODevice::ReadOnly) ? file.readAll() : QByteArray());
}

bool CGammaLut::init(const QByteArray &profileData)
{
    cmsHPROFILE profile = profileData.isEmpty() ? nullptr : cmsOpenProfileFromMem(profileData.constData(), cmsUInt32Number(profileData.size()));
    if (!profile) {
        qDebug("CGammaLut::init Error opening profile");
        return keep(nullptr, nullptr);
    }
    const bool complete = init(profile);
    cmsCloseProfile(profile);
    return complete;
}
