#include "Pipe/color/WhiteBalanceFilter.h"

#include "Pipe/core/ImagePipeline.h"
#include "Pipe/core/TileStack.h"
#include "Pipe/tone/VignetteFilter.h"
#include "cameras/readers/CameraReader.h"
#include "color/ColorTemperature.h"
#include "color/RowKernels.h"
#include "options/keys/WhiteType.h"

namespace {

using enum Options::WhiteType;

struct Multipliers
{
    float red = 1, green = 1, blue = 1;
};

/// Returns the colour of a light in the colour space of the reader's pictures. Extreme lights may be outside of it.
Vector3 colorOf(LightColor light, const CameraReader &reader)
{
    const Chromaticity point = chromaticityOf(light);
    const auto fromXyz = inverse(reader.toXyz());
    if (!fromXyz)
        return {1, 1, 1};
    Vector3 color = *fromXyz * Vector3{point.x / point.y, 1, (1 - point.x - point.y) / point.y};
    constexpr double darkest = 1 / 65535.0;
    for (double &channel : color)
        channel = std::max(channel, darkest);
    return color;
}

/// Returns nothing for gains that would destroy the picture, as settings may contain impossible lights.
std::optional<WhiteBalanceGains> usable(const WhiteBalanceGains &gains)
{
    const auto isGain = [](float gain) { return gain > 0 && qIsFinite(gain); };
    return isGain(gains.red) && isGain(gains.blue) ? std::optional(gains) : std::nullopt;
}

}

std::optional<WhiteBalanceGains> WhiteBalanceFilter::parameters(const LayerOptions &options, const PipeSettings &photo) const
{
    const int preset = options.get(Options::whitetype);
    const CameraReader *const reader = photo.cameraReader.get();
    if (!reader || photo.fileType == PipeSettings::OtherSource)
        return {};
    // A local layer starts with the picture as it was shot, and so replaces the changes of the layers below.
    const auto asShot = options.ofMainLayer() || !options.holds(Options::whitetype) ? std::nullopt : std::optional(WhiteBalanceGains{1, 1});
    if (preset == AsShot)
        return asShot;

    const bool usesPresets = options.get(Options::whiteauto);
    const int temperature = options.inherited(Options::kelvin), tint = options.inherited(Options::tint);
    const LightColor light{double(temperature), double(tint)};
    if (photo.fileType != PipeSettings::CameraRaw) {
        if (preset != ClickedWhite)
            return asShot;
        if (!usesPresets || temperature <= 0)
            return {};
        // After a click on a rendered picture, the settings store the light that the picture lacks, see Light.
        const Vector3 white = colorOf(light, *reader);
        return usable({float(white[0] / white[1]), float(white[2] / white[1])});
    }

    Multipliers camera, wanted;
    reader->getWB(camera.red, camera.green, camera.blue, AsShot);
    if (preset != ClickedWhite && !usesPresets)
        return {};
    if (preset == ClickedWhite || preset == CustomKelvin) {
        int shotTemperature = 0, shotTint = 0;
        if (temperature <= 0)
            return {};
        if (preset == CustomKelvin && reader->calcTemp(camera.red, camera.green, camera.blue, &shotTemperature, &shotTint)
            && shotTemperature == temperature && shotTint == tint)
            return asShot;
        reader->getOWB(wanted.red, wanted.green, wanted.blue);
        const Vector3 white = colorOf(light, *reader);
        wanted.red /= float(white[0] / white[1]);
        wanted.blue /= float(white[2] / white[1]);
    } else {
        reader->getWB(wanted.red, wanted.green, wanted.blue, preset);
        if (options.get(Options::lwhitetype) == ClickedWhite) {
            const auto value = [&](const Option<int> &option) { return float(std::max(options.get(option), 1)); };
            camera.green = 1; // the gains are relative to green
            reader->getAsShotWBGains(camera.red, camera.blue);
            camera.red *= value(Options::whitegreen) / value(Options::whitered);
            camera.blue *= value(Options::whitegreen) / value(Options::whiteblue);
        }
    }
    const float green = wanted.green / camera.green;
    return usable({wanted.red / camera.red / green, wanted.blue / camera.blue / green});
}

namespace {

/// Returns how much the correction of the lens has brightened the pixels of a step.
class VignetteLift
{
public:
    VignetteLift() = default;
    VignetteLift(const TileStack &stack, int step)
    {
        const int correction = stack.pipeline().stepOf(QStringLiteral("Positive Vignette"));
        if (correction < 0 || correction > step || !stack.stepRuns(correction))
            return;
        const LayerOptions options(*stack.processingSettings());
        const QSize whole = stack.stepSize(correction);
        m_falloff = VignetteFilter::falloff({options.own(Options::vignetteamt), VignetteFilter::exponent(options)}, whole);
        m_back = stack.stepTransform(step).inverted() * stack.stepTransform(correction) * QTransform::fromTranslate(-whole.width() / 2, -whole.height() / 2);
    }

    std::vector<float> of(const PixelRow &row) const
    {
        std::vector<float> lift(size_t(row.count), 1.0f);
        for (int i = 0; m_falloff && i < row.count; ++i) {
            const QPointF place = m_back.map(QPointF(row.x + i, row.y));
            const double distance = QPointF::dotProduct(place, place) * m_falloff->scale;
            lift[size_t(i)] = std::max(m_falloff->factors[int(std::min(distance, 1.0) * ToneKernels::Falloff::steps)], 1.0f);
        }
        return lift;
    }

private:
    std::shared_ptr<const ToneKernels::Falloff> m_falloff;
    QTransform m_back;
};

}

RowWork WhiteBalanceFilter::rows(const WhiteBalanceGains &gains, const AdjustmentInput &input) const
{
    const bool isRaw = input.photo.fileType == PipeSettings::CameraRaw;
    // Limit the blue of raw pictures: for candlelight, a blue sky would leave the camera's gamut and turn violet.
    const RowKernels::Balance balance = isRaw ? RowKernels::Balance{gains.red, gains.blue, 15000, CameraReader::sampleWhite, 2.5f}
                                              : RowKernels::Balance{gains.red, gains.blue, 60000, 65535, 65535};
    // Rendered pictures are clipped at white, even where they have been brightened.
    return [=, lift = isRaw ? VignetteLift(*input.tile.stack(), step) : VignetteLift()](const PixelRow &row) {
        RowKernels::balance(row.red, row.green, row.blue, lift.of(row).data(), row.count, balance);
    };
}
