/*
 * Shows a picture under another white by filling a colour table once and sending all rows through
 * it. For each colour of the table, the kernel divides the CAT02 responses by a mixture of the
 * chosen white and daylight, passes them through the CIECAM02 response curve and its inverse, and
 * scales the result to the monitor's white. The options are read only while the kernel is
 * constructed.
 */
#include "HDREngine/tone/ToneCommands.h"

#include "HDREngine/colour/ColorUtils.h"
#include "HDREngine/colour/Tetra.h"
#include "base/Rows.h"

#include <algorithm>
#include <cmath>

namespace HDREngine {

namespace {

using namespace ColorUtils;

/// Calculates how a colour looks with another white point.
class WhiteBalanceKernel
{
public:
    explicit WhiteBalanceKernel(const WhiteBalanceOptions &options)
        : m_white(XYZ2CAT02(whiteOf(options))), m_adaptation(std::clamp(options.sensitivity(), 0, 100) / 100.0)
    {
    }

    Triple operator()(const Triple &monitorRGB) const
    {
        const Triple XYZ = MonitorRGB2XYZ(monitorRGB);
        // Highlights adapt less, and white doesn't adapt
        const double lightness = XYZ2CIEL(XYZ[1]);
        // Falls in a straight line from lightness 85 to 100: at 92.5, half of the adaptation is
        // left, and at 100 nothing.
        const double adaptation = lightness > 85 ? m_adaptation * (1 - (lightness - 85) / 15) : m_adaptation;
        Triple responses = XYZ2CAT02(XYZ);
        // Full adaptation divides by the chosen white alone, and none by daylight alone.
        for (int i = 0; i < 3; ++i)
            responses[i] *= adaptation / m_white[i] + (1 - adaptation) / m_daylight[i];
        responses = CAT022HPE(responses);
        // The two levels differ, so this isn't a round trip: it also carries the tones from the
        // scene's luminance to that of the picture.
        for (double &response : responses)
            response = InverseCAM02NonlinearAdaptation(CAM02NonlinearAdaptation(response, levelOfScene), levelOfPicture);
        const auto [X, Y, Z] = HPE2XYZ(responses);
        // After the division, white is near 1 in X, Y and Z. The factors turn it into the
        // monitor's white, which is also the upper limit.
        return XYZ2MonitorRGB({std::min(X * 0.9505, 0.9505), std::min(Y, 1.0), std::min(Z * 1.0891, 1.0891)});
    }

private:
    static Triple whiteOf(const WhiteBalanceOptions &options)
    {
        // A tint of 100 becomes an offset of 0.05.
        if (options.temperature() != 0)
            return *TempTinttoXYZ(std::clamp(options.temperature(), 1667, 40000), std::clamp(options.tint(), -100, 100) * 0.0005);
        int r, g, b;
        options.getRGBWhitePoint(r, g, b);
        // At least 1 per channel, since black would have Y = 0, by which the next line divides.
        const Triple XYZ = MonitorRGB2XYZ({std::max(r, 1) / 255.0, std::max(g, 1) / 255.0, std::max(b, 1) / 255.0});
        // With Y scaled to 1, only the tint of the picked colour counts, not its brightness.
        return {XYZ[0] / XYZ[1], 1, XYZ[2] / XYZ[1]};
    }

    static constexpr double levelOfScene = 0.79;
    static constexpr double levelOfPicture = 0.7663; // at 90 cd/m2

    const Triple m_white;
    const Triple m_daylight = XYZ2CAT02({0.9505, 1, 1.0891}); ///< white point for the part that doesn't adapt
    const double m_adaptation;
};

template<class T>
Tetra<T> tableFor(const WhiteBalanceKernel &kernel)
{
    return Tetra<T>(3, 3, 30, [&](const T *in, T *out) {
        // All bits set: 255 or 65535. The outer conversion is needed because ~ works on an int for
        // these types.
        constexpr double top = T(~T(0));
        const Triple rgb = kernel({in[0] / top, in[1] / top, in[2] / top});
        std::transform(rgb.begin(), rgb.end(), out, [](double value) { return T(value * top); });
    });
}

}

template<class T>
bool WhiteBalanceCommand<T>::doImpl()
{
    const Tetra<T> table = tableFor<T>(WhiteBalanceKernel(options));
    parallelRows(this->source.height(), this->event, [&](int first, int end) {
        for (int y = first; y < end; ++y)
            table.transform(this->source.row(y), this->result.row(y), this->source.width(), 3, 3);
    });
    return true;
}

template struct WhiteBalanceCommand<unsigned char>;
template struct WhiteBalanceCommand<unsigned short>;

}
