#include "ui/dialogs/settings/CSettingsTreeController.h"

#include "core/values/ShownTexts.h"
#include "options/keys/WhiteType.h"
#include "options/texts/BModulator.h"

#include <QLocale>

#include <algorithm>

Qt::CheckState CSettingsItem::isEnabled() const
{
    const auto chosen = std::ranges::count(settings, true, &CSettingsInfo::enabled);
    return chosen == 0 ? Qt::Unchecked : chosen == settings.size() ? Qt::Checked : Qt::PartiallyChecked;
}

void CSettingsItem::setEnabled(Qt::CheckState state)
{
    const bool isPart = state == Qt::PartiallyChecked && !std::ranges::all_of(settings, &CSettingsInfo::isOfThePhoto);
    const bool asBefore = isPart && std::ranges::any_of(settings, &CSettingsInfo::initiallyEnabled);
    for (CSettingsInfo &setting : settings)
        setting.enabled = asBefore ? setting.initiallyEnabled : state != Qt::Unchecked && !(isPart && setting.isOfThePhoto);
}

// --- Settings of the main layer

static bool isCurve(const OptionDefinition &option)
{
    return option.owner == 0 && (option.id == Options::curves_m_cn.id || option.id == Options::curves_m_cx.id || option.id == Options::curves_m_cy.id);
}

/// True for the time of the shot and the camera's orientation. For defaults and presets, also for the user's rotation and crop.
static bool isOfOnePhoto(const OptionDefinition &option, bool forDefaults)
{
    const auto isAny = [&](const auto &...names) { return ((option.name == QLatin1String(names)) || ...); };
    return isAny("Date", "DigitizedDateTime", Options::autorotate.name)
        || (forDefaults && (isAny(Options::rotateangle.name, Options::bMirrorOn.name) || option.groupKey == QLatin1String("Crop")));
}

/// Settings that only a plug-in reads are offered only if they are in use.
static bool isInUse(const OptionDefinition &option, const OptionList &options)
{
    return option.groupKey != QLatin1String("Noise Reduction") || options.get(Options::bnn_enabled);
}

static QString shownValue(const OptionDefinition &option, const QVariant &value)
{
    if (value.typeId() == QMetaType::Bool)
        return value.toBool() ? CSettingsTreeController::tr("On") : CSettingsTreeController::tr("Off");
    const QString text = BModulator().displayString(value, option.name), plain = value.toString();
    if (!text.isNull() && text != plain)
        return text;
    return value.typeId() == QMetaType::Double ? shownNumber(value.toDouble(), 'g', QLocale::FloatingPointShortest) : plain;
}

void CSettingsTreeController::setSettings(const Settings &settings, const Settings *reference, bool forDefaults)
{
    m_settings = settings;
    m_groups.clear();
    m_layers.clear();
    const OptionList options = settings.mainLayer() && settings.mainLayer()->options ? *settings.mainLayer()->options : OptionList();
    const OptionList before = reference && reference->mainLayer() ? *reference->mainLayer()->options : OptionList();
    for (const OptionDefinition &option : OptionList::s_table->definitions()) {
        if (!isOffered(option) || !isInUse(option, options))
            continue;
        bool isHeld = false, wasHeld = false;
        const QVariant value = options.getValue(option.id, option.owner, isHeld), old = before.getValue(option.id, option.owner, wasHeld);
        const bool isOfThePhoto = isOfOnePhoto(option, forDefaults);
        const bool isAdjustment = !isOfThePhoto && !(option.flags & OptionIsMetadata);
        const bool isChosen = isHeld && (!reference || (isAdjustment && (!wasHeld || value != old)));

        auto group = std::ranges::find(m_groups, option.group, &CSettingsItem::title);
        if (group == m_groups.end())
            group = m_groups.insert(m_groups.end(), {option.group, {}});
        CSettingsInfo setting{option.id, option.owner, option.displayName, option.description, shownValue(option, value), isChosen, isChosen, isOfThePhoto};
        // A custom white balance always consists of these two settings, even if they don't differ from the reference.
        if (reference && options.held(Options::whitetype) == Options::CustomKelvin && option.owner == 0 && (option.id == Options::kelvin.id || option.id == Options::tint.id))
            setting.enabled = true;
        if (isCurve(option)) {
            const auto curves = std::ranges::find_if(group->settings, [](const CSettingsInfo &other) { return other.id == Options::curves_m_cn.id && other.owner == 0; });
            if (curves != group->settings.end()) {
                curves->enabled = curves->initiallyEnabled = curves->enabled || isChosen;
                continue;
            }
            setting.id = Options::curves_m_cn.id;
            setting.displayName = tr("Channel Curves");
            setting.description = tr("Curve adjustment for RGB, Red, Green, and Blue");
            setting.value = tr("Curve Points");
        }
        group->settings << setting;
    }
    std::ranges::sort(m_groups, [](const CSettingsItem &a, const CSettingsItem &b) { return a.title.compare(b.title, Qt::CaseInsensitive) < 0; });
    for (CSettingsItem &group : m_groups)
        std::ranges::stable_sort(group.settings, {}, &CSettingsInfo::id);
    m_layers.fill(false, layerNames().size());
    emit rebuilt();
}

void CSettingsTreeController::setItemEnabled(int group, int setting, Qt::CheckState state)
{
    CSettingsItem &item = m_groups[group];
    if (setting < 0)
        item.setEnabled(state);
    else
        item.settings[setting].enabled = state != Qt::Unchecked;
    emit choiceChanged();
}

void CSettingsTreeController::setAll(bool isChosen)
{
    for (CSettingsItem &group : m_groups)
        for (CSettingsInfo &setting : group.settings)
            setting.enabled = isChosen && !setting.isOfThePhoto;
    if (m_isCopySet)
        copySetSelectedLayer(isChosen ? CopySetData::AllLayers : CopySetData::NoLayers);
    else
        m_layers.fill(isChosen);
    emit choiceChanged();
}

void CSettingsTreeController::enableAll() { setAll(true); }
void CSettingsTreeController::enableNone() { setAll(false); }

void CSettingsTreeController::resetEnabled()
{
    for (CSettingsItem &group : m_groups)
        for (CSettingsInfo &setting : group.settings)
            setting.enabled = setting.initiallyEnabled;
    emit choiceChanged();
}

Settings CSettingsTreeController::copyEnabledSettings() const
{
    return copyChosen(m_settings, [this](const OptionDefinition &option) {
        const int id = isCurve(option) ? Options::curves_m_cn.id : option.id;
        return std::ranges::any_of(m_groups, [&](const CSettingsItem &group) {
            return group.title == option.group && std::ranges::any_of(group.settings, [&](const CSettingsInfo &setting) {
                return setting.enabled && setting.id == id && setting.owner == option.owner;
            });
        });
    }, m_isCopySet);
}

// --- Local layers

/// The choices of a copy set, in the order in which they are shown.
static constexpr CopySetData::CopyLayers copySetChoices[] = {CopySetData::HealLayer, CopySetData::AllLayers, CopySetData::CurrentLayer,
                                                             CopySetData::NoLayers};

static std::vector<const SettingsLayer *> localLayers(const Settings &settings)
{
    std::vector<const SettingsLayer *> layers = settings.layersByPos();
    std::erase_if(layers, [](const SettingsLayer *layer) { return layer->id == SettingsLayer::mainID; });
    return layers;
}

QStringList CSettingsTreeController::layerNames() const
{
    if (m_isCopySet)
        return {tr("Heal/Clone"), tr("All"), tr("Current"), tr("None")};
    QStringList names;
    for (const SettingsLayer *const layer : localLayers(m_settings))
        names << layer->shownName();
    return names;
}

void CSettingsTreeController::setLayerEnabled(int layer, bool isEnabled)
{
    if (m_isCopySet)
        m_layers.fill(false);
    m_layers[layer] = isEnabled;
    emit choiceChanged();
}

void CSettingsTreeController::copySetSelectedLayer(CopySetData::CopyLayers layers)
{
    m_isCopySet = true;
    m_layers.clear();
    for (const CopySetData::CopyLayers choice : copySetChoices)
        m_layers << (choice == layers);
    emit choiceChanged();
}

CopySetData::CopyLayers CSettingsTreeController::copySetSelectedLayer() const
{
    const qsizetype chosen = m_isCopySet ? m_layers.indexOf(true) : -1;
    return chosen < 0 ? CopySetData::NoLayers : copySetChoices[chosen];
}

void CSettingsTreeController::copyEnabledLayers(Settings *settings) const
{
    if (m_isCopySet)
        return;
    int next = 1, row = 0;
    for (const SettingsLayer *const layer : localLayers(m_settings)) {
        if (!isLayerEnabled(row++))
            continue;
        SettingsLayer copy(*layer);
        copy.id = layer->id == SettingsLayer::healID ? layer->id : next;
        settings->addLayer(copy, next++);
    }
}
