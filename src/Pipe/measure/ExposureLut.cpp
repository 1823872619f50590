/*
 * Builds the lookup table of the exposure step. samples() starts with a table in which each entry
 * equals its index, then applies highlight recovery, exposure, black point and contrast, in this
 * order. Each change works on the result of the one before, so the order affects the picture.
 * Neutral settings are skipped, and key() lists the values that the table depends on.
 */
#include "Pipe/measure/ExposureLut.h"

#include "cameras/readers/CameraReader.h"
#include "Pipe/core/PipeSettings.h"
#include "Pipe/core/LayerOptions.h"
#include "core/tools/Spline.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr double mostStops = 16;
constexpr double unit = 16384;

class Curve
{
public:
    // The points must not be empty and must be sorted by x, since the last one marks the end of
    // the curve.
    explicit Curve(const QVector<QPair<double, double>> &points) : m_count(int(points.size())), m_end(points.last().first) { m_spline.init(points); }
    double operator()(double x) const
    {
        double y = 0;
        m_spline.applySpline(m_count, x, y);
        return y;
    }
    /// Like operator(), but continues in a straight line beyond the last point.
    double withStraightEnd(double x) const
    {
        if (x <= m_end)
            return (*this)(x);
        constexpr double step = 1 / unit;
        const double end = (*this)(m_end);
        // Takes the slope from the spline just past its end, over a distance of one sample level,
        // and extends it linearly from the last point.
        return end + ((*this)(m_end + step) - end) / step * (x - m_end);
    }

private:
    Spline m_spline;
    const int m_count;
    const double m_end;
};

quint16 sample(double value)
{
    // Limits before converting, since a value outside the range of quint16 has no defined result.
    // The fraction is cut off, so callers that want rounding add 0.5.
    return quint16(std::clamp(value, 0.0, 65535.0));
}

}

ExposureLut::ExposureLut(const LayerOptions &options, const PipeSettings &pipe) : isRaw(pipe.fileType == PipeSettings::CameraRaw)
{
    // The limit also keeps the integer arithmetic in samples() in range: 16 stops give a factor of
    // 2^24, whose product with 65535 fits easily into 64 bits.
    exposure = std::clamp(options.own(Options::exposureval), -mostStops, mostStops);
    contrast = options.own(Options::cont);
    blackPoint = options.own(Options::blackPoint);
    if (!isRaw)
        return;
    highlightRecovery = std::clamp(options.own(Options::highlightrecval), 0, strongestRecovery);
    if (const CameraReader *const reader = pipe.cameraReader.get()) {
        knee = reader->highlightKnee;
        white = reader->highlightWhite;
        stepSize = reader->highlightStep;
        base = reader->highlightBase;
    }
}

ToneTableAsset::Key ExposureLut::key() const
{
    constexpr double kind = 1;
    ToneTableAsset::Key key{kind, exposure, double(contrast), blackPoint, double(isRaw)};
    // Without recovery the camera's values don't affect the table, so pictures of different
    // cameras can share it.
    if (highlightRecovery)
        key.insert(key.end(), {double(highlightRecovery), double(knee), double(white), double(stepSize), double(base)});
    return key;
}

AssetPtr<ToneTableAsset> ExposureLut::asset() const
{
    return ToneTableAsset::get(key(), [inputs = *this] { return inputs.samples(); });
}

ToneTableAsset::Samples ExposureLut::samples() const
{
    ToneTableAsset::Samples table(ToneTableAsset::entries);
    for (size_t i = 0; i < table.size(); ++i)
        table[i] = quint16(i);
    const auto apply = [&](auto change) {
        for (quint16 &entry : table)
            entry = change(entry);
    };

    if (isRaw && highlightRecovery > 0) {
        const auto bend = [&](double x, double y) {
            // The curve leaves the diagonal at the knee and ends in (x, y). With the default
            // camera values, `roll` takes 12384 down to 12384 - 192 * 15 = 9504, while a `recover`
            // of full strength takes 12384 + 192 * 35 = 19104 to 12384.
            return Curve({{0, 0}, {knee / unit, knee / unit}, {x / unit, y / unit}});
        };
        const Curve roll = bend(white, white - stepSize * base);
        const Curve recover = bend(white + stepSize * highlightRecovery, white);
        // Clipped highlights are beyond both curves, and must not become brighter again.
        apply([&](int entry) { return sample(unit * recover.withStraightEnd(roll.withStraightEnd(entry / unit)) + 0.5); });
    }
    if (exposure != 0) {
        const qint64 factor = qint64(std::exp2(exposure) * 256);
        // Fixed-point multiplication with 8 fractional bits: half a stop down gives a factor of
        // 181, which turns 1000 into 707. Values above the range stay at 65535 instead of wrapping
        // around.
        apply([&](qint64 entry) { return quint16(std::min<qint64>(factor * entry >> 8, 65535)); });
    }
    if (blackPoint != 0) {
        const int full = isRaw ? CameraReader::sampleWhite : 65535;
        // For 50 % in a 16-bit picture, black is 1966: that sample becomes 0, while 65535 stays as
        // it is. The upper limit leaves a difference of at least 1 for the division below;
        // negative settings lift the shadows.
        const int black = int(std::clamp(blackPoint * (full * 0.06) * 0.01, -double(full), full - 1.0));
        const float factor = float(full) / float(full - black);
        apply([&](int entry) { return sample(float(entry - black) * factor); });
    }
    if (contrast != 0) {
        // Works on the logarithm of the brightness, where 1.0 means 4096 of 65535.
        const double part = contrast / 100.0;
        const Curve steepen({{0, 0}, {0.15 - 0.025 * part, 0.15}, {0.85 + 0.05 * part, 0.85}, {1, 1}});
        const float range = std::log10(4096.0f);
        constexpr double rangeBack = 3.612359917344075; // like `range`, with the digits used in existing pictures
        // Brings 14-bit samples to the 16-bit scale of the logarithm; the result is shifted back
        // below.
        const int shift = isRaw ? 2 : 0;
        quint16 last = 0;
        apply([&](int entry) {
            // Zero has no logarithm, and black stays black.
            if (entry == 0)
                return quint16(0);
            // An entry of 64 gives 0.5, 4096 gives 1, and 65535 gives about 1.33, which is beyond
            // the last point of the curve.
            const float brightness = std::log10(float(std::min(entry << shift, 65535))) / range;
            const float result = std::pow(10.0f, float(steepen(brightness) * rangeBack));
            const quint16 changed = quint16(sample(result) >> shift);
            // Beyond its last point, a steep curve bends back, which would turn white into grey.
            last = contrast > 0 && brightness > 1 ? std::max({changed, quint16(entry), last}) : changed;
            return last;
        });
    }
    return table;
}
