/*
 * Reads a colour profile with lcms2 and derives the matrices and tables for pixel loops. The
 * Init() overloads lead from a path to bytes to an open profile, and the last one sets the
 * matrices before it reads the curves. Each curve first becomes a list of fractional values that
 * never decrease, from which both its decoding table and the inverse are made. A handle that a
 * caller passes to Init() stays open and remains the caller's.
 */
#include "color/SZuravParam.h"

#include <QFile>

#include <lcms2.h>

#include <algorithm>
#include <cstring>
#include <vector>

namespace {

constexpr int curveEntries = 65536;

// Deleters for std::unique_ptr, which close the handles on early returns too. It doesn't call them
// for null.
struct ClosesTransform { void operator()(void *transform) const { cmsDeleteTransform(transform); } };
struct ClosesProfile { void operator()(void *profile) const { cmsCloseProfile(profile); } };

/// Compares the tables that lcms2 uses for all kinds of curves.
bool sameCurve(const cmsToneCurve *a, const cmsToneCurve *b)
{
    const cmsUInt32Number entries = cmsGetToneCurveEstimatedTableEntries(a);
    // The sizes are compared first, so that memcmp() stays within both tables.
    return entries == cmsGetToneCurveEstimatedTableEntries(b)
        && !memcmp(cmsGetToneCurveEstimatedTable(a), cmsGetToneCurveEstimatedTable(b), entries * sizeof(quint16));
}

/// Returns the linear values of encoded ones, in fractions of a step. They never decrease, whatever the profile
/// contains, so that the curve can be inverted.
std::vector<double> linearValues(const cmsToneCurve *curve)
{
    const quint16 *const table = cmsGetToneCurveEstimatedTable(curve);
    const int last = int(cmsGetToneCurveEstimatedTableEntries(curve)) - 1;
    const bool isFormula = cmsGetToneCurveParametricType(curve) != 0;
    std::vector<double> values(curveEntries);
    double highest = 0;
    for (int i = 0; i < curveEntries; ++i) {
        double value = 0;
        if (isFormula) {
            // Evaluates the formula itself, which is more exact than interpolating in its
            // estimated table.
            value = double(cmsEvalToneCurveFloat(curve, float(i / 65535.0))) * 65535;
        } else {
            const double place = i / 65535.0 * last;
            // Stops one entry before the last, so that below + 1 exists for the highest code. With
            // 1024 entries, code 32768 is at place 511.51, about halfway between entries 511 and
            // 512.
            const int below = std::min(int(place), last - 1);
            value = table[below] + (table[below + 1] - table[below]) * (place - below);
        }
        // The running maximum replaces any dip by the highest value so far.
        highest = std::max(highest, std::min(value, 65535.0));
        values[size_t(i)] = highest;
    }
    return values;
}

/// The inverse table, linear to encoded.
void fillEncoded(const std::vector<double> &linear, quint16 *encoded)
{
    // Never goes back, as both the values and the curve ascend, so one pass over the curve serves
    // the whole table.
    size_t code = 0;
    for (int value = 0; value < curveEntries; ++value) {
        while (code < linear.size() - 2 && linear[code + 1] < value)
            ++code;
        const double step = linear[code + 1] - linear[code];
        // A flat piece has no step to divide by. The clamp handles values before the first or
        // after the last entry.
        const double part = step > 0 ? std::clamp((value - linear[code]) / step, 0.0, 1.0) : 0;
        // If codes 100 and 101 have the linear values 8 and 12, the value 10 is at 100.5 and is
        // rounded to 101.
        encoded[value] = quint16(double(code) + part + 0.5);
    }
    encoded[curveEntries - 1] = 65535; // even if the curve is flat before its end
}

/// Returns a matrix whose columns are the XYZ values of pure red, green and blue.
Matrix3 matrixOf(void *profile)
{
    const std::unique_ptr<void, ClosesProfile> xyz(cmsCreateXYZProfile());
    const std::unique_ptr<void, ClosesTransform> transform(
        xyz ? cmsCreateTransform(profile, TYPE_RGB_DBL, xyz.get(), TYPE_XYZ_DBL, INTENT_PERCEPTUAL,
                                 cmsFLAGS_NOOPTIMIZE | cmsFLAGS_NOCACHE)
            : nullptr);
    // The zero matrix has no inverse, so Init() then returns false.
    if (!transform)
        return {};
    const double pure[9] = {1, 0, 0, 0, 1, 0, 0, 0, 1};
    double seen[9];
    cmsDoTransform(transform.get(), pure, seen, 3);
    Matrix3 matrix{};
    // The output holds one colour after the other, so seen[3], the X of green, goes to row 0,
    // column 1.
    for (size_t i = 0; i < 9; ++i)
        matrix[i % 3][i / 3] = seen[i];
    return matrix;
}

}

bool SZuravParam::Init(const QString &path)
{
    QFile file(path);
    return file.open(QIODevice::ReadOnly) && Init(file.readAll());
}

bool SZuravParam::Init(const QByteArray &profile)
{
    const std::unique_ptr<void, ClosesProfile> handle(
        profile.isEmpty() ? nullptr : cmsOpenProfileFromMem(profile.constData(), cmsUInt32Number(profile.size())));
    return handle && Init(handle.get());
}

bool SZuravParam::Init(void *profile)
{
    if (!profile || cmsGetColorSpace(profile) != cmsSigRgbData)
        return false;
    rgbToXyz = matrixOf(profile);
    const std::optional<Matrix3> back = inverse(rgbToXyz);
    if (!back)
        return false;
    xyzToRgb = *back;
    // Missing curves don't make Init() fail: the space then has matrices, but no tables.
    readCurves(profile);
    return true;
}

void SZuravParam::readCurves(void *profile)
{
    const cmsTagSignature tags[] = {cmsSigRedTRCTag, cmsSigGreenTRCTag, cmsSigBlueTRCTag};
    const cmsToneCurve *curves[3];
    for (int i = 0; i < 3; ++i) {
        // The curves belong to the profile, so they aren't freed here.
        curves[i] = static_cast<const cmsToneCurve *>(cmsReadTag(profile, tags[i]));
        // Returns before any member is changed, so `numCurves` and the tables keep their values.
        if (!curves[i])
            return;
    }
    gamma = float(cmsEstimateGamma(curves[0], 0.01));
    // Equal curves share one table, and isLinear() relies on this count.
    numCurves = sameCurve(curves[0], curves[1]) && sameCurve(curves[0], curves[2]) ? 1 : 3;
    std::shared_ptr<quint16[]> linear(new quint16[size_t(numCurves) * curveEntries]);
    std::shared_ptr<quint16[]> encoded(new quint16[size_t(numCurves) * curveEntries]);
    for (int i = 0; i < numCurves; ++i) {
        const std::vector<double> values = linearValues(curves[i]);
        std::transform(values.begin(), values.end(), &linear[i * curveEntries], [](double v) { return quint16(v + 0.5); });
        fillEncoded(values, &encoded[i * curveEntries]);
    }
    inverseGammaLut = linear;
    gammaLut = encoded;
}
