#include "settings/model/ChosenSettings.h"

#include "options/values/LanguageTag.h"

const QList<QStringList> &companions()
{
    static const QList<QStringList> groups{
        {Options::whitetype.name, Options::whiteauto.name, Options::kelvin.name, Options::tint.name},
        {Options::curves_m_cn.name, Options::curves_m_cx.name, Options::curves_m_cy.name},
        {Options::profilemake.name, Options::profilemodel.name, Options::profilelens.name, Options::warpfocal.name, Options::warpa.name,
         Options::warpb.name, Options::warpc.name},
        {Options::cropon.name, Options::croplocked.name, Options::cropstyle.name, Options::cropleft.name, Options::croptop.name,
         Options::cropwidth.name, Options::cropheight.name, Options::cropdpi.name, Options::croppercent.name, Options::cropmenuitem.name,
         Options::cropstickydpi.name, Options::cropstickyx.name, Options::cropstickyy.name},
        {Options::inputProfile.name, Options::enableInputProfile.name}};
    return groups;
}

bool isOffered(const OptionDefinition &option) { return !(option.flags & (OptionNotInPresets | OptionInternal)); }

static void completeCrop(const OptionList &from, OptionList &chosen)
{
    const auto complete = [&](const auto &...options) {
        ((chosen.contains(options) ? void() : chosen.copyOption(&from, options.id, 0)), ...);
    };
    const auto hasAny = [&](const auto &...options) { return (chosen.contains(options) || ...); };
    if (!hasAny(Options::cropleft, Options::croptop, Options::cropwidth, Options::cropheight, Options::cropstyle, Options::cropmenuitem))
        return;
    if (from.get(Options::cropstyle) == 0)
        chosen.set(Options::cropdpi, -1.0);
    complete(Options::cropleft, Options::croptop, Options::cropwidth, Options::cropheight, Options::croppercent, Options::cropstyle);
}

/// True if the photo has no value for a metadata option. Such options aren't copied, so that other photos keep their
/// captions when they get the IPTC fields of a photo without one.
static bool isBlankMetadata(const OptionDefinition &option, const OptionList &from)
{
    if (!(option.flags & OptionIsMetadata))
        return false;
    bool isHeld = false;
    const QVariant value = from.getValue(option.id, option.owner, isHeld);
    return !isHeld || (option.type == OptionTable::StringOption && withoutLanguageTag(value.toString()).trimmed().isEmpty());
}

Settings copyChosen(const Settings &from, const std::function<bool(const OptionDefinition &)> &isChosen, bool withBlanks)
{
    auto copied = Settings::withMainLayer();
    const SettingsLayer *const main = from.mainLayer();
    if (!main || !main->options)
        return copied;
    const OptionList &source = *main->options;
    OptionList &chosen = *copied.mainLayer()->options;
    const auto copy = [&](const auto &...options) { (chosen.copyOption(&source, options.id, 0), ...); };
    bool isAdjusted = false;
    for (const OptionDefinition &option : OptionList::s_table->definitions()) {
        if (!isOffered(option) || !isChosen(option) || (!withBlanks && isBlankMetadata(option, source)))
            continue;
        chosen.copyOption(&source, option.id, option.owner);
        isAdjusted = isAdjusted || !(option.flags & OptionIsMetadata);
    }
    if (chosen.contains(Options::curves_m_cn) || chosen.contains(Options::curves_m_cx) || chosen.contains(Options::curves_m_cy))
        copy(Options::curves_m_cn, Options::curves_m_cx, Options::curves_m_cy);
    if (chosen.groupPresent(QStringLiteral("White Balance")))
        copy(Options::whitetype, Options::whitered, Options::whiteblue, Options::whitegreen, Options::lmb, Options::lmr, Options::kelvin, Options::tint,
             Options::lkelvin, Options::ltint, Options::ckelvin, Options::ctint);
    completeCrop(source, chosen);
    if (isAdjusted)
        chosen.set(Options::hasSettings, true);
    return copied;
}

void removeRedeyes(Settings &preset)
{
    if (SettingsLayer *const main = preset.mainLayer(); main && main->options) {
        for (const Option<QString> &marks : {Options::redeyeTrack, Options::redeyeTrackStra, Options::redeyeTrackCrop})
            main->options->clear(marks);
        main->options->clear(Options::redeyeEnable);
    }
}
