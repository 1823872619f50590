#include "Pipe/measure/ToneCurves.h"

#include "Pipe/core/LayerOptions.h"
#include "Pipe/measure/CurvesLut.h"
#include "Pipe/measure/HistogramAssetData.h"
#include "color/Vuzuduza.h"
#include "core/image/color/ColorSpaces.h"
#include "options/list/OptionList.h"

#include <QStringList>

#include <cmath>

ToneCurves::ToneCurves(const OptionList &options)
    : x(options.get(Options::curves_m_cx))
    , y(options.get(Options::curves_m_cy))
    , count(options.get(Options::curves_m_cn))
    , inputLow(options.get(Options::curves_m_ilo))
    , inputHigh(options.get(Options::curves_m_ihi))
    , outputLow(options.get(Options::curves_m_olo))
    , outputHigh(options.get(Options::curves_m_ohi))
    , gamma(options.get(Options::curves_m_imid))
{
    for (int channel = 0; channel < channels; ++channel) // stored lists may contain any number
        count.set(0, channel, quint16(std::clamp(pointCount(channel), 0, mostPoints)));
}

/// Levels and gamma are applied to linear values from 0 to 1.
static double toLinear(int level) { return DtoY(double(level) / ToneCurves::highest); }
static int fromLinear(double value) { return int(std::lround(YtoD(value) * ToneCurves::highest)); }
static double usableGamma(double gamma) { return gamma > 0 ? gamma : 1; }

int ToneCurves::toCurve(int level, int low, int high, double gamma)
{
    if (high == low)
        return 0;
    // If the low level is above the high one, the tones are inverted.
    const double share = (toLinear(level) - toLinear(low)) / (toLinear(high) - toLinear(low));
    return fromLinear(std::pow(std::clamp(share, 0.0, 1.0), usableGamma(gamma)));
}

QPair<int, int> ToneCurves::placeOf(int channel, int xLevel, int yLevel) const
{
    return {toCurve(xLevel, inputLow.get(0, channel), inputHigh.get(0, channel), gamma.get(0, channel)),
            toCurve(yLevel, outputLow.get(0, channel), outputHigh.get(0, channel))};
}

QPair<int, int> ToneCurves::onGraph(int channel, int point) const
{
    const auto level = [channel](double share, const int2Array &low, const int2Array &high) {
        return fromLinear(std::lerp(toLinear(low.get(0, channel)), toLinear(high.get(0, channel)), share));
    };
    return {level(std::pow(toLinear(x.get(point, channel)), 1 / usableGamma(gamma.get(0, channel))), inputLow, inputHigh),
            level(toLinear(y.get(point, channel)), outputLow, outputHigh)};
}

double ToneCurves::gammaAt(int level)
{
    return float(-std::log2(float(std::max(level, 1)) / fullLevel)); // the logarithm of 0 doesn't exist
}

std::optional<int> ToneCurves::pointAt(int channel, QPair<int, int> levels) const
{
    constexpr int reach = 5120;
    for (int point = pointCount(channel) - 1; point >= 0; --point) {
        const auto [across, up] = onGraph(channel, point);
        if (std::abs(across - levels.first) <= reach && std::abs(up - levels.second) <= reach)
            return point;
    }
    return {};
}

std::optional<int> ToneCurves::insert(int channel, QPair<int, int> place)
{
    const int points = pointCount(channel);
    int at = points;
    while (at > 0 && x.get(at - 1, channel) >= place.first)
        --at;
    // Two points with the same x don't define a curve
    if (at == 0 || points >= mostPoints || (at < points && x.get(at, channel) == place.first))
        return {};
    for (int point = points; point > at; --point) {
        x.set(point, channel, x.get(point - 1, channel));
        y.set(point, channel, y.get(point - 1, channel));
    }
    x.set(at, channel, quint16(place.first));
    y.set(at, channel, quint16(place.second));
    count.set(0, channel, quint16(points + 1));
    return at;
}

std::optional<int> ToneCurves::move(int channel, int point, QPair<int, int> place)
{
    if (point < 0 || point >= pointCount(channel))
        return {};
    for (int other = 0; other < pointCount(channel); ++other)
        if (other != point && x.get(other, channel) == place.first)
            return {};
    const auto passTo = [&](int other) {
        x.set(point, channel, x.get(other, channel));
        y.set(point, channel, y.get(other, channel));
        point = other;
    };
    while (point + 1 < pointCount(channel) && place.first > x.get(point + 1, channel))
        passTo(point + 1);
    while (point > 0 && place.first < x.get(point - 1, channel))
        passTo(point - 1);
    x.set(point, channel, quint16(place.first));
    y.set(point, channel, quint16(place.second));
    return point;
}

bool ToneCurves::remove(int channel, int point)
{
    const int points = pointCount(channel);
    if (points <= fewestPoints || point < 0 || point >= points)
        return false;
    for (; point + 1 < points; ++point) {
        x.set(point, channel, x.get(point + 1, channel));
        y.set(point, channel, y.get(point + 1, channel));
    }
    count.set(0, channel, quint16(points - 1));
    return true;
}

void ToneCurves::reset(int channel)
{
    for (int2Array *const points : {&x, &y}) {
        points->set(0, channel, 0);
        points->set(1, channel, highest);
    }
    count.set(0, channel, fewestPoints);
    for (int2Array *const level : {&inputLow, &outputLow})
        level->set(0, channel, 0);
    for (int2Array *const level : {&inputHigh, &outputHigh})
        level->set(0, channel, highest);
    gamma.set(0, channel, 1);
}

// --- Grey

std::optional<int> ToneCurves::middlePoint(int channel) const
{
    std::array points{0, 1, 2}; // the points may be unsorted
    std::ranges::sort(points, {}, [&](int point) { return x.get(point, channel); });
    return pointCount(channel) == int(points.size()) ? std::optional(points[1]) : std::nullopt;
}

int ToneCurves::after(int channel, int level) const
{
    const CGammaLut &levels = Vuzuduza::sRgbLut();
    return levels.lut[applied().curves[size_t(channel)].applied({levels.inverseLut[level]}).front()];
}

void ToneCurves::setGrey(const Color &color)
{
    const auto put = [this](int channel, QPair<int, int> place) {
        if (const std::optional<int> point = middlePoint(channel))
            remove(channel, *point);
        if (pointCount(channel) == fewestPoints && place.first > x.get(0, channel) && place.first < x.get(1, channel))
            insert(channel, place);
    };
    const int asItIs = placeOf(Green, color[Green], 0).first;
    put(Green, {asItIs, asItIs});
    for (const int channel : {Red, Blue})
        if (color.contains(channel))
            put(channel, placeOf(channel, color[channel], after(Green, color[Green])));
}

ToneCurves::Color ToneCurves::grey() const
{
    constexpr int rounding = 32;
    const std::optional<int> own = middlePoint(Green);
    Color color;
    if (!own || x.get(*own, Green) != y.get(*own, Green))
        return color;
    const auto [level, wanted] = onGraph(Green, *own);
    for (const int channel : {Red, Blue})
        if (const std::optional<int> point = middlePoint(channel); point && std::abs(onGraph(channel, *point).second - wanted) <= rounding)
            color[channel] = onGraph(channel, *point).first;
    if (!color.isEmpty())
        color[Green] = level;
    return color;
}

CurvesLut ToneCurves::applied() const
{
    SettingsLayer layer{OptionList()};
    write(*layer.options);
    return CurvesLut(LayerOptions(Settings(), &layer));
}

void ToneCurves::writePoints(OptionList &options, bool withCount) const
{
    options.set(Options::curves_m_cx, x);
    options.set(Options::curves_m_cy, y);
    if (withCount)
        options.set(Options::curves_m_cn, count);
}

void ToneCurves::write(OptionList &options) const
{
    writePoints(options, true);
    options.set(Options::curves_m_ilo, inputLow);
    options.set(Options::curves_m_ihi, inputHigh);
    options.set(Options::curves_m_olo, outputLow);
    options.set(Options::curves_m_ohi, outputHigh);
    options.set(Options::curves_m_imid, gamma);
}

QPair<quint16, quint16> ToneCurves::levelsOf(const HistogramAssetData &histogram, double darkPercent, double brightPercent)
{
    const auto encoded = [&](int level) {
        if (histogram.bits == 14)
            level = (level << 2) | (level >> 12);
        return histogram.linear ? Vuzuduza::sRgbLut().lut[size_t(level)] : quint16(level);
    };
    return {encoded(histogram.calculatedInLow(float(darkPercent))), encoded(histogram.calculatedInHigh(float(brightPercent)))};
}

QString ToneCurves::text() const
{
    const auto line = [this](const char *name, const int2Array &values) {
        QStringList numbers;
        for (int point = 0; point < pointCount(0); ++point)
            numbers += QString::number(Vuzuduza::sRgbLut().inverseLut[values.get(point, 0)]);
        return QLatin1String(name) + QLatin1String(" = { ") + numbers.join(QLatin1String(", ")) + QLatin1String(" }; \n");
    };
    return line("x", x) + line("y", y);
}
