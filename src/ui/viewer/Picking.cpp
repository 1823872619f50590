#include "ui/viewer/Picking.h"

#include "Asset/version/VersionAsset.h"
#include "Commands/Commander.h"
#include "Commands/settings/Edits.h"
#include "Pipe/measure/CurvesLut.h"
#include "Pipe/measure/ToneCurves.h"
#include "cameras/readers/CameraReader.h"
#include "color/Vuzuduza.h"
#include "options/keys/WhiteType.h"
#include "settings/edits/Light.h"
#include "settings/model/SettingsLayer.h"
#include "ui/desk/Desk.h"
#include "ui/viewer/ImageItem.h"

bool Picking::isPicker(CursorModes::cursorModes mode)
{
    return mode == CursorModes::ClickWhiteMode || (mode >= CursorModes::WhitePointMode && mode <= CursorModes::BlackPointMode);
}

AssetPtr<PatchAsset> Picking::patch(const ShownPhoto &photo, CursorModes::cursorModes picker, QPointF place)
{
    const bool balances = picker == CursorModes::ClickWhiteMode;
    return new PatchAsset(photo.version()->tileStack(0, !photo.isUncropped()), balances ? QStringLiteral("SpatialDistortion") : QStringLiteral("Curves"),
                          !balances, place);
}

static void markEdited(OptionList &options)
{
    options.set(Options::optionchanged, true);
    options.set(Options::hasSettings, true);
}

static void balance(const CameraReader &file, const PatchAsset::Color &color)
{
    const int brightness = int(0.299 * color.red + 0.587 * color.green + 0.114 * color.blue + 0.5);
    if (brightness < 64 || color.red <= 0 || color.green <= 0 || color.blue <= 0) {
        Commander::the()->showMessage(ImageItem::tr("Too dark to tell: click a lighter grey."), 3, true);
        return;
    }
    float red = 1, green = 1, blue = 1;
    file.getWB(red, green, blue, Options::AsShot);
    Light light;
    if (!file.calcTemp(float(red * color.green / color.red), green, float(blue * color.green / color.blue), &light.kelvin, &light.tint))
        return;
    Edits::layer(ImageItem::tr("Set Click White Balance"), [=](OptionList &options) {
        light.click(options);
        markEdited(options);
    });
}

/// Returns a colour as the main layer's curves change it. The curves of a local layer are applied after them.
static PatchAsset::Color afterMainCurves(const PatchAsset::Color &color)
{
    const OptionList &main = *Desk::instance().photo.settings()->mainLayer()->options;
    if (!main.get(Options::curveson))
        return color;
    const CurvesLut lut = ToneCurves(main).applied();
    const auto after = [&](ToneCurves::Channel channel, double level) {
        return double(lut.curves[0].applied(lut.curves[channel].applied({quint16(std::clamp(level, 0.0, 65535.0))})).front());
    };
    return {after(ToneCurves::Red, color.red), after(ToneCurves::Green, color.green), after(ToneCurves::Blue, color.blue)};
}

static void setCurvePoint(CursorModes::cursorModes picker, const PatchAsset::Color &color)
{
    const auto encoded = [](double linear) { return Vuzuduza::sRgbLut().lut[int(std::clamp(linear, 0.0, 65535.0))]; };
    const ToneCurves::Color picked{{ToneCurves::Red, encoded(color.red)}, {ToneCurves::Green, encoded(color.green)}, {ToneCurves::Blue, encoded(color.blue)}};
    ToneCurves curves(Desk::instance().photo.options());

    const auto setEnds = [&](const QString &text, const Option<int2Array> &option, int2Array &ends) {
        const ToneCurves::Color grey = curves.grey();
        for (const auto &[channel, level] : picked.asKeyValueRange())
            ends.set(0, channel, quint16(level));
        if (!grey.isEmpty())
            curves.setGrey(grey); // what was grey stays grey between the new ends
        Edits::layer(text, [&](OptionList &options) {
            options.set(option, ends);
            if (!grey.isEmpty())
                curves.writePoints(options, true);
            options.set(Options::curveson, true);
            markEdited(options);
        });
    };
    if (picker == CursorModes::WhitePointMode)
        return setEnds(ImageItem::tr("Set Curves White Point"), Options::curves_m_ihi, curves.inputHigh);
    if (picker == CursorModes::BlackPointMode)
        return setEnds(ImageItem::tr("Set Curves Black Point"), Options::curves_m_ilo, curves.inputLow);

    curves.setGrey(picked);
    Edits::layer(ImageItem::tr("Set Curves Gray Point"), [&](OptionList &options) {
        curves.writePoints(options, true);
        options.set(Options::curveson, true);
        markEdited(options);
    });
}

void Picking::apply(const ShownPhoto &photo, CursorModes::cursorModes picker, const PatchAsset::Color &color)
{
    const SettingsLayer *const layer = Desk::instance().photo.layer();
    const std::shared_ptr<const CameraReader> file = photo.version()->cameraReader();
    if (!layer)
        return;
    if (!layer->enabled() || layer->id == SettingsLayer::healID) {
        Commander::the()->showMessage(ImageItem::tr("Colors can't be changed in this layer."), 3, true);
        return;
    }
    if (picker != CursorModes::ClickWhiteMode)
        setCurvePoint(picker, layer->id == SettingsLayer::mainID ? color : afterMainCurves(color));
    else if (file)
        balance(*file, color);
}
