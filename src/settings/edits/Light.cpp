#include "settings/edits/Light.h"

#include "color/ColorTemperature.h"
#include "color/Matrix3.h"
#include "options/keys/WhiteType.h"
#include "options/list/OptionList.h"

using enum Options::WhiteType;

static constexpr double million = 1e6;

static double mired(int kelvin) { return million / std::max(kelvin, 1); }

/// Returns the white balance at which finished pictures look as they are.
static Light neutralLight()
{
    static const Light neutral = [] {
        const auto &[x, y, z] = whiteD50;
        const LightColor light = lightColorOf({x / (x + y + z), y / (x + y + z)});
        return Light{int(light.temperature + 0.1), int(light.tint)}; // rounded as by the camera readers
    }();
    return neutral;
}

Light Light::otherSide() const
{
    const Light neutral = neutralLight();
    return {qRound(million / std::clamp(2 * mired(neutral.kelvin) - mired(kelvin), 20.0, 500.0)), 2 * neutral.tint - tint};
}

// --- Values for the controls

static bool isPreset(int type) { return type >= 0 && type < ClickedWhite; }

/// Finished pictures store several temperatures as the same value. Returns the roundest one, as users type those.
static Light roundOtherSide(const Light &stored)
{
    Light light = stored.otherSide();
    for (const int step : {100, 50, 10}) {
        const int round = qRound(double(light.kelvin) / step) * step;
        if (round >= Light::coldestForFinished() && Light{round}.otherSide().kelvin == stored.kelvin)
            return {round, light.tint};
    }
    return light;
}

Light Light::shown(const OptionList &stored, bool isRaw)
{
    const int type = stored.get(Options::whitetype);
    const Light light{stored.get(Options::kelvin), stored.get(Options::tint)};
    if (isRaw)
        return isPreset(type) ? Light{Options::presetKelvins[type]} : light;
    return type == ClickedWhite ? roundOtherSide(light) : neutralLight();
}

int Light::shownType(const OptionList &stored, bool isRaw)
{
    constexpr double rounding = 0.2;
    const int type = stored.get(Options::whitetype);
    const bool isClick = std::abs(mired(stored.get(Options::kelvin)) - mired(stored.get(Options::ckelvin))) < rounding
        && stored.get(Options::tint) == stored.get(Options::ctint);
    if (type == ClickedWhite)
        return isClick ? ClickedWhite : CustomKelvin;
    return isRaw ? type : AsShot;
}

bool Light::isOffered(int type, bool isRaw) { return isRaw || type == AsShot || type == ClickedWhite || type == CustomKelvin; }

// --- Edits

static bool touchesLight(const OptionList &edit)
{
    return edit.contains(Options::whitetype) || edit.contains(Options::kelvin) || edit.contains(Options::tint);
}

static void setLight(OptionList &edit, int type, Light light)
{
    edit.set(Options::whitetype, type);
    edit.set(Options::kelvin, light.kelvin);
    edit.set(Options::tint, light.tint);
}

OptionList Light::optionsOf(const OptionList &options)
{
    OptionList light;
    setLight(light, options.get(Options::whitetype), {options.get(Options::kelvin), options.get(Options::tint)});
    return light;
}

bool Light::takeShot(OptionList &options, const OptionList &photo)
{
    const bool isShot = options.get(Options::whitetype) == AsShot;
    if (isShot)
        setLight(options, AsShot, {photo.get(Options::okelvin), photo.get(Options::otint)});
    return isShot;
}

void Light::complete(OptionList &edit, const OptionList &stored, bool isRaw)
{
    if (!touchesLight(edit))
        return;
    const int type = edit.held(Options::whitetype).value_or(CustomKelvin);
    Light light = shown(stored, isRaw);
    if (type == ClickedWhite)
        light = {stored.get(Options::ckelvin), stored.get(Options::ctint)};
    else if (isPreset(type))
        light = {Options::presetKelvins[type]};
    setLight(edit, type, {edit.held(Options::kelvin).value_or(light.kelvin), edit.held(Options::tint).value_or(light.tint)});
}

void Light::click(OptionList &edit) const
{
    setLight(edit, ClickedWhite, *this);
    for (const Option<int> &option : {Options::ckelvin, Options::lkelvin})
        edit.set(option, kelvin);
    for (const Option<int> &option : {Options::ctint, Options::ltint})
        edit.set(option, tint);
}

void Light::share(OptionList &edit, bool isRaw)
{
    if (edit.held(Options::whitetype) == ClickedWhite)
        setLight(edit, CustomKelvin, shown(edit, isRaw));
}

void Light::show(OptionList &options, bool isRaw)
{
    if (!options.contains(Options::whitetype))
        return;
    options.set(Options::whitetype, shownType(options, isRaw) == AsShot ? AsShot : options.get(Options::whitetype));
    if (isPreset(options.get(Options::whitetype)))
        setLight(options, options.get(Options::whitetype), shown(options, isRaw));
    share(options, isRaw);
}

void Light::store(OptionList &edit, const OptionList &photo, bool isRaw)
{
    if (!touchesLight(edit))
        return;
    complete(edit, photo, isRaw);
    if (takeShot(edit, photo))
        return;
    edit.set(Options::whiteauto, true);
    if (!isRaw && edit.get(Options::whitetype) != ClickedWhite)
        setLight(edit, ClickedWhite, shown(edit, true).otherSide());
}

QStringList Light::deciding(const OptionList &edit)
{
    QStringList names;
    const bool isComplete = edit.contains(Options::whitetype) && edit.contains(Options::kelvin) && edit.contains(Options::tint);
    if (touchesLight(edit) && !isComplete)
        names << Options::whitetype.name << Options::kelvin.name << Options::tint.name << Options::ckelvin.name << Options::ctint.name;
    if (edit.held(Options::whitetype) == AsShot)
        names << Options::okelvin.name << Options::otint.name;
    return names;
}
