/*
 * Turns the tone curves and levels of a layer into lookup tables for linear samples. The
 * constructor converts the settings from sRGB to linear values once, and everything else works on
 * that copy. asset() requests a table by key() and computes it with samples() if needed, so key()
 * must contain every value that affects the result.
 */
#include "Pipe/measure/CurvesLut.h"

#include "Pipe/core/LayerOptions.h"
#include "color/Vuzuduza.h"
#include "core/tools/Spline.h"

#include <algorithm>
#include <cmath>
#include <numeric>

namespace {

constexpr int fewestPoints = 2, mostPoints = 20;

}

CurvesLut::CurvesLut(const LayerOptions &options)
{
    const quint16 *const linear = Vuzuduza::sRgbLut().inverseLut.get();
    const auto count = options.get(Options::curves_m_cn);
    const auto x = options.get(Options::curves_m_cx), y = options.get(Options::curves_m_cy);
    const auto gamma = options.get(Options::curves_m_imid);
    const auto level = [&](const Option<int2Array> &option, int curve) { return double(linear[options.get(option).get(0, curve)]); };
    for (int i = 0; i < int(curves.size()); ++i) {
        Curve &curve = curves[size_t(i)];
        const int points = count.get(0, i);
        // A skipped curve keeps its empty point list, so applied() returns its input unchanged and
        // the levels of this curve have no effect either.
        if (points < fewestPoints || points > mostPoints)
            continue;
        for (int k = 0; k < points; ++k)
            curve.points.emplace_back(linear[x.get(k, i)], linear[y.get(k, i)]);
        Spline::sortPoints(curve.points);
        // Counts again after sorting. The list is emptied rather than left with a single point,
        // because empty is what applied() recognises as "no curve".
        if (curve.points.size() < size_t(fewestPoints)) {
            curve.points.clear();
            continue;
        }
        curve.inputBlack = level(Options::curves_m_ilo, i);
        curve.inputWhite = level(Options::curves_m_ihi, i);
        curve.outputBlack = level(Options::curves_m_olo, i);
        curve.outputWhite = level(Options::curves_m_ohi, i);
        curve.gamma = gamma.get(0, i) > 0 ? gamma.get(0, i) : 1;
    }
}

ToneTableAsset::Key CurvesLut::key() const
{
    // Keeps these keys apart from those of ExposureLut, which begin with 1.
    constexpr double kind = 2;
    ToneTableAsset::Key key{kind};
    for (const Curve &curve : curves) {
        // The number of points goes first, so that the same numbers divided differently among the
        // curves give different keys.
        key.push_back(double(curve.points.size()));
        for (const auto &[x, y] : curve.points)
            key.insert(key.end(), {x, y});
        key.insert(key.end(), {curve.inputBlack, curve.inputWhite, curve.outputBlack, curve.outputWhite, curve.gamma});
    }
    return key;
}

AssetPtr<ToneTableAsset> CurvesLut::asset() const
{
    // The function captures a copy, so it doesn't depend on the lifetime of this object.
    return ToneTableAsset::get(key(), [inputs = *this] { return inputs.samples(); });
}

ToneTableAsset::Samples CurvesLut::Curve::applied(ToneTableAsset::Samples values) const
{
    if (points.empty())
        return values;
    Spline spline;
    spline.init(QVector<QPair<double, double>>(points.begin(), points.end()));
    const double inputRange = inputWhite - inputBlack, outputRange = outputWhite - outputBlack;
    for (quint16 &sample : values) {
        // Stretches the input levels to the full range: with black at 1000 and white at 33768 the
        // factor is 2, and a sample of 17384 becomes 32768. If both levels are equal, every sample
        // becomes white instead of dividing by zero.
        double value = inputRange != 0 ? std::clamp(65536 / inputRange * (sample - inputBlack), 0.0, 65535.0) : 65535;
        if (gamma != 1)
            value = std::pow(value / 65535, gamma) * 65535;
        double height = 0;
        spline.applySpline(int(points.size()), value, height);
        // Adding 0.5 rounds to the nearest integer. The limits are needed because a spline can
        // overshoot its points, and the conversion must not leave the 16-bit range.
        sample = quint16(std::clamp(outputRange * height / 65536 + outputBlack + 0.5, 0.0, 65535.0));
    }
    return values;
}

ToneTableAsset::Samples CurvesLut::Curve::samples() const
{
    ToneTableAsset::Samples all(ToneTableAsset::entries);
    std::iota(all.begin(), all.end(), quint16(0));
    return applied(std::move(all));
}

ToneTableAsset::Samples CurvesLut::samples() const
{
    // The master curve is applied after those of the channels. One table does both.
    const ToneTableAsset::Samples master = curves[0].samples();
    ToneTableAsset::Samples all, channel;
    all.reserve(3 * ToneTableAsset::entries);
    for (size_t i = 1; i < curves.size(); ++i) {
        // A channel with the same curve as the one before reuses its table, which already went
        // through the master curve. The usual case of three equal channels is thus computed once.
        if (i == 1 || curves[i] != curves[i - 1]) {
            channel = curves[i].samples();
            for (quint16 &entry : channel)
                entry = master[entry];
        }
        all.insert(all.end(), channel.begin(), channel.end());
    }
    return all;
}
