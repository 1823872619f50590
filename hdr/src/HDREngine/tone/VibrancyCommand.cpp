/*
 * Changes the chroma of a picture while aiming to keep lightness and hue. The colour model isn't
 * run for the rows themselves: doImpl first fills a table with its results, and the parallel loop
 * then sends each row through that table. For one colour, the path leads from monitor RGB to XYZ,
 * then to lightness, chroma and hue, where the chroma is multiplied, and back again. If the factor
 * is above 1, the result is finally mixed with the unchanged colour.
 */
#include "HDREngine/tone/ToneCommands.h"

#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/colour/Tetra.h"
#include "core/parallel/ParallelLoop.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numbers>

namespace HDREngine {

namespace {

/// The colour appearance model CIECAM02 and its inverse, with a factor for the chroma in between.
class ColorVibrancyK
{
public:
    explicit ColorVibrancyK(double chromaFactor) : m_chromaFactor(chromaFactor)
    {
        // The model divides 100 by responses to a white of 100. Here the white is 1, so that 1
        // divided by its response gives the same factor.
        const Triple white = ColorUtils::XYZ2CAT02(ColorUtils::MonitorRGB2XYZ({1, 1, 1}));
        for (int i = 0; i < 3; ++i)
            m_adaptation[i] = adapted / white[i] + (1 - adapted);
    }

    Triple operator()(const Triple &rgb) const
    {
        const Triple XYZ = ColorUtils::MonitorRGB2XYZ(rgb);
        const Triple changed = Kernel({100 * XYZ[0], 100 * XYZ[1], 100 * XYZ[2]});
        // Less chroma only moves a colour towards grey, so the limit is needed just for factors
        // above 1.
        return ColorUtils::XYZ2MonitorRGB(m_chromaFactor > 1 ? raised(XYZ, changed) : changed);
    }

private:
    /// More chroma reduces the weakest primary of a colour. If nothing was left of it, a deep blue sky would become a
    /// flat cyan. So the less there is of the primary, the less is removed.
    static Triple raised(const Triple &XYZ, const Triple &wanted)
    {
        const Triple before = ColorUtils::XYZ2MonitorLight(XYZ), after = ColorUtils::XYZ2MonitorLight(wanted);
        double share = 1;
        for (int i = 0; i < 3; ++i) {
            // The divisor is `light` plus the loss, so it is positive. A primary of 0.2 that would
            // fall to -0.2 gives 0.2 / 0.6, a third of the change, which leaves about 0.067. If it
            // is already 0 and would become negative, the share is 0 and the colour stays as it
            // is.
            if (const double light = std::max(before[i], 0.0); after[i] < light)
                share = std::min(share, light / (2 * light - after[i]));
        }
        // One share for X, Y and Z keeps the result on the straight line between both colours.
        Triple result;
        for (int i = 0; i < 3; ++i)
            result[i] = std::lerp(XYZ[i], wanted[i], share);
        return result;
    }

    /// The white of the input is 100, that of the result is 1.
    Triple Kernel(const Triple &XYZ) const
    {
        Triple responses = ColorUtils::XYZ2CAT02(XYZ);
        for (int i = 0; i < 3; ++i)
            responses[i] *= m_adaptation[i];
        responses = ColorUtils::CAT022HPE(responses);
        for (double &response : responses)
            response = ColorUtils::CAM02NonlinearAdaptation(response, luminanceFactor);
        const auto [r, g, b] = responses;

        const double redGreen = r - 12 * g / 11 + b / 11;
        const double yellowBlue = (r + g - 2 * b) * 0.11111;
        const double hue = std::atan2(yellowBlue, redGreen);
        // In CIECAM02 each response contains an offset of 0.1. Weighted, they add up to (2 + 1 +
        // 0.05) * 0.1 = 0.305, which must go so that black gives 0.
        const double achromatic = 2 * r + g + 0.05 * b - 0.305;
        const double lightness = std::pow(achromatic / whiteResponse, surround * exponentBase) * 100;
        // Negated so that it also catches NaN, which std::pow returns if rounding has made the
        // achromatic value negative. Going on would divide by the root of this lightness.
        if (!(lightness > 0))
            return {}; // black, apart from rounding errors
        const double eccentricity = (std::cos(hue + 2) + 3.8) * 0.25;
        const double t = eccentricity * 3846.1538 * std::hypot(redGreen, yellowBlue) / (r + g + 1.05 * b);
        const double chroma = std::pow(t, 0.9) * std::sqrt(lightness / 100) * std::pow(1.64 - std::pow(0.29, background), 0.73)
            * m_chromaFactor;
        return fromLightnessChromaHue(lightness, chroma, hue, eccentricity);
    }

    static Triple fromLightnessChromaHue(double lightness, double chroma, double hue, double eccentricity)
    {
        // Undoes the chroma formula in Kernel: 1.1111111 is 1 / 0.9, and 0.895217 is its last
        // power for a background of 0.2. If `background` changes, this number must too.
        const double t = std::pow(chroma / (std::sqrt(lightness / 100) * 0.895217), 1.1111111);
        const double achromatic = std::pow(lightness / 100, 1 / (surround * exponentBase)) * whiteResponse;
        const double p1 = 3846.1538 * eccentricity / t; // infinite for grey, so that both colour components below are 0
        const double p2 = achromatic + 0.305;
        constexpr double p3 = 1.05;
        const double sine = std::sin(hue), cosine = std::cos(hue);
        double redGreen, yellowBlue;
        // Divides by the larger of sine and cosine, which is at least about 0.7 in size, so no hue
        // leads to a division by almost 0.
        if (std::abs(sine) >= std::abs(cosine)) {
            yellowBlue = (2 + p3) * p2 * 0.3278688 / (p1 / sine + (2 + p3) * 0.1568068 * (cosine / sine) - 0.019244476 + 4.4903777 * p3);
            redGreen = yellowBlue * cosine / sine;
        } else {
            redGreen = (2 + p3) * p2 * 0.3278688 / (p1 / cosine + (2 + p3) * 0.1568068 - (0.019244476 - 4.4903777 * p3) * (sine / cosine));
            yellowBlue = redGreen * sine / cosine;
        }

        Triple responses = ColorUtils::Aab_to_rgb(achromatic, redGreen, yellowBlue);
        for (double &response : responses)
            response = ColorUtils::InverseCAM02NonlinearAdaptation(response, luminanceFactor);
        Triple XYZ = ColorUtils::HPE2XYZ(responses);
        const double largest = std::max({XYZ[0], XYZ[1], XYZ[2]});
        // The adaptation in Kernel isn't inverted. It has brought white close to 100 in X, Y and
        // Z, so scaling by the monitor's white is enough.
        constexpr Triple white = {0.9505, 1, 1.0891};
        // A largest value of 120 divides all three by 120, which keeps their proportions. Up to
        // 102, the divisor is 100 and the small excess is cut off.
        for (int i = 0; i < 3; ++i)
            XYZ[i] = std::min(XYZ[i] / (largest > 102 ? largest : 100) * white[i], white[i]);
        return XYZ;
    }

    static constexpr double adapted = 0.941;
    static constexpr double luminanceFactor = 0.79;
    // The achromatic value whose lightness is 100. Both directions use it, as they do the surround
    // and the exponent.
    static constexpr double whiteResponse = 39.5;
    static constexpr double surround = 0.69;
    static constexpr double exponentBase = 1.93;
    static constexpr double background = 0.2;

    const double m_chromaFactor;
    Triple m_adaptation;
};

}

template<class T>
bool VibrancyCommand<T>::doImpl()
{
    constexpr double top = std::numeric_limits<T>::max();
    // An amount of -100 gives the factor 0, 0 gives 1, 50 gives 1.5 and 100 gives 2.
    const ColorVibrancyK colour((std::clamp(amount, -100, 100) + 100) / 100.0);
    const Tetra<T> table(3, 3, 30, [&](const T *in, T *out) {
        const Triple rgb = colour({in[0] / top, in[1] / top, in[2] / top});
        const bool isGrey = in[0] == in[1] && in[1] == in[2]; // the white of the model isn't exactly neutral
        for (int c = 0; c < 3; ++c)
            out[c] = T((isGrey ? rgb[1] : rgb[c]) * top);
    });

    // Reports every row if there are few, otherwise every per cent.
    const int height = this->source.height();
    // Both are kept outside the handler because they must last from one call to the next.
    int told = 0, toldPercent = 0;
    LoopControl control;
    if (this->event) {
        control.cancelled = [this] { return this->event->isCancelled(); };
        control.progress = [&](int done, int total) {
            // Counts rows singly even if several were finished at once. Of 200 rows, the second is
            // the first to report, with 1 per cent; of 50 rows, each reports, in steps of 2.
            while (told < done)
                if (const int percent = int(100LL * ++told / total); percent > toldPercent)
                    this->event->progressHandler(toldPercent = percent);
        };
    }
    const bool finished = parallelRows(height, 1, [&](int first, int end) {
        for (int y = first; y < end; ++y) {
            if (this->event)
                this->event->throwIfCancelled();
            table.transform(this->source.row(y), this->result.row(y), this->source.width(), 3, 3);
        }
    }, control);
    // Reports what the loop has left untold. If all rows were told already, the handler's loop
    // doesn't run.
    if (finished && control.progress)
        control.progress(height, height);
    return finished;
}

// The template's body is visible only in this source file, so a further pixel type needs its own
// line here.
template struct VibrancyCommand<unsigned char>;
template struct VibrancyCommand<unsigned short>;

}
