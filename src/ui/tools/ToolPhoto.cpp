#include "ui/tools/ToolPhoto.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "CameraReader/CameraReader.h"
#include "lens/LensDB.h"
#include "options/xmp/OptionNames.h"
#include "settings/files/DefaultSettings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/manager/AssetManager.h"

ToolPhoto::ToolPhoto(const AssetPtr<VersionAsset> &loaded) : id(loaded->dbId()), m_version(loaded) {}

AssetPtr<VersionAsset> ToolPhoto::version()
{
    if (!m_version) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (version && version->waitBlock(m_user) == 0)
            m_version = version;
    }
    return m_version;
}

const OptionList &ToolPhoto::options()
{
    if (!m_options) {
        m_options.emplace(true);
        const AssetPtr<VersionAsset> version = this->version();
        if (version && version->settingsAsset()->waitBlock(m_user) == 0) {
            const std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
            if (settings->mainLayer() && settings->mainLayer()->options)
                m_options = *settings->mainLayer()->options;
        }
    }
    return *m_options;
}

std::shared_ptr<const CameraReader> ToolPhoto::reader()
{
    const AssetPtr<VersionAsset> version = this->version();
    if (!version || version->imageMaster()->waitBlock(m_user) != 0 || version->imageMaster()->cameraReaderAsset()->waitBlock(m_user) != 0)
        return nullptr;
    return version->cameraReader();
}

std::shared_ptr<const ExifList> ToolPhoto::exif()
{
    if (!reader() || version()->imageMaster()->exifAsset()->waitBlock(m_user) != 0)
        return nullptr;
    return version()->imageMaster()->exifAsset()->exifList();
}

bool ToolPhoto::isRaw()
{
    const std::shared_ptr<const CameraReader> reader = this->reader();
    return reader && reader->isRAW();
}

// Light

ToolEdits::Light ToolEdits::otherSide(Light light, Light neutral)
{
    constexpr double million = 1e6;
    const double mired = std::clamp(2 * million / neutral.kelvin - million / std::max(light.kelvin, 1), 20.0, 500.0);
    return {qRound(million / mired), 2 * neutral.tint - light.tint};
}

ToolEdits::Light ToolEdits::neutralLight(const CameraReader *reader)
{
    Light neutral;
    if (reader)
        reader->calcTemp(1, 1, 1, &neutral.kelvin, &neutral.tint);
    return neutral;
}

ToolEdits::Light ToolEdits::shownLight(const OptionList &options, const CameraReader *reader, bool isRaw)
{
    const Light stored{options.get(Options::kelvin), options.get(Options::tint)};
    if (isRaw)
        return stored;
    const Light neutral = neutralLight(reader);
    return options.get(Options::whitetype) == ClickedWhite ? otherSide(stored, neutral) : neutral;
}

static void completeLight(QVariantMap &values, const OptionList &shown, const CameraReader *reader, bool isRaw)
{
    using namespace ToolEdits;
    const QString type = Options::whitetype.name, kelvin = Options::kelvin.name, tint = Options::tint.name;
    Light light = shownLight(shown, reader, isRaw);
    const int chosen = values.value(type, CustomKelvin).toInt();
    if (chosen == ClickedWhite) {
        light = {shown.get(Options::ckelvin), shown.get(Options::ctint)};
        if (!isRaw)
            light = otherSide(light, neutralLight(reader));
    } else if (chosen < ClickedWhite && reader) {
        float red = 1, green = 1, blue = 1;
        reader->getWB(red, green, blue, chosen);
        reader->calcTemp(red, green, blue, &light.kelvin, &light.tint);
    }
    values.insert(type, chosen);
    values.insert(kelvin, values.value(kelvin, light.kelvin));
    values.insert(tint, values.value(tint, light.tint));
}

static void storeLight(OptionList &options, ToolPhoto &photo)
{
    using namespace ToolEdits;
    if (options.get(Options::whitetype) == AsShot) {
        options.set(Options::kelvin, photo.options().get(Options::okelvin));
        options.set(Options::tint, photo.options().get(Options::otint));
        return;
    }
    options.set(Options::whiteauto, true);
    if (photo.isRaw())
        return;
    const Light stored = otherSide({options.get(Options::kelvin), options.get(Options::tint)}, neutralLight(photo.reader().get()));
    options.set(Options::whitetype, ClickedWhite);
    options.set(Options::kelvin, stored.kelvin);
    options.set(Options::tint, stored.tint);
}

// Lens

static void storeLens(OptionList &options, ToolPhoto &photo)
{
    const auto value = [&](const auto &option) { return options.held(option).value_or(photo.options().get(option)); };
    const Coefficients_tag lens = lensDB ? lensDB->getCoefficients(value(Options::profilemake), value(Options::profilemodel), value(Options::profilelens),
                                                                   float(value(Options::warpfocal))).value_or(Coefficients_tag())
                                         : Coefficients_tag();
    options.set(Options::warpa, double(lens.a));
    options.set(Options::warpb, double(lens.b));
    options.set(Options::warpc, double(lens.c));
}

// All

void ToolEdits::complete(QVariantMap &values, const OptionList &shown, const CameraReader *reader, bool isRaw)
{
    if (values.contains(Options::whitetype.name) || values.contains(Options::kelvin.name) || values.contains(Options::tint.name))
        completeLight(values, shown, reader, isRaw);
}

OptionList ToolEdits::stored(const QVariantMap &values, ToolPhoto &photo)
{
    OptionList options(true);
    for (const auto &[name, value] : values.asKeyValueRange()) {
        if (const OptionDefinition *const option = findOption(name))
            options.setValue(option->id, option->owner, option->type == OptionTable::IntOption ? QVariant(qRound(value.toDouble())) : value);
    }
    if (options.contains(Options::whitetype))
        storeLight(options, photo);
    const auto touches = [&](const auto &...lens) { return (options.contains(lens) || ...); };
    if (touches(Options::profilemake, Options::profilemodel, Options::profilelens, Options::warpfocal))
        storeLens(options, photo);
    options.set(Options::hasSettings, true);
    return options;
}

const OptionDefinition *ToolEdits::findOption(const QString &name)
{
    const OptionKey key = OptionKey::fromName(*OptionList::s_table, name);
    return key.id < 0 ? nullptr : OptionList::s_table->definition(key.id, key.owner);
}

QString ToolEdits::textOf(const OptionList &options, const OptionDefinition &option)
{
    bool found = false;
    const QVariant value = options.getValue(option.id, option.owner, found);
    if (option.type == OptionTable::DoubleOption)
        return QString::number(value.toDouble(), 'g', 6);
    return option.type == OptionTable::VariantOption ? BaseOptionList::myVarToString(value) : value.toString();
}

QStringList ToolEdits::withCompanions(const QStringList &options)
{
    static const QList<QStringList> groups{
        {Options::whitetype.name, Options::whiteauto.name, Options::kelvin.name, Options::tint.name},
        {Options::profilemake.name, Options::profilemodel.name, Options::profilelens.name, Options::warpfocal.name, Options::warpa.name,
         Options::warpb.name, Options::warpc.name},
        {Options::inputProfile.name, Options::enableInputProfile.name}};
    QStringList all = options;
    for (const QStringList &group : groups)
        if (std::ranges::any_of(group, [&](const QString &option) { return options.contains(option); }))
            all += group;
    all.removeDuplicates();
    return all;
}

OptionList ToolEdits::afterReset(ToolPhoto &photo)
{
    QMap<DbID, BString> files;
    const BString file = ResetAllSettingsNames({photo.id}, files) ? files.value(photo.id) : BString();
    Settings settings(true);
    if (defaultsExists(file) && loadDefaults(&settings, file) != 0)
        settings = Settings(true);
    settings.mergeWithDefaults();
    OptionList options = *settings.mainLayer()->options;
    options.set(Options::whitetype, AsShot);
    options.set(Options::whiteauto, false);
    options.set(Options::kelvin, photo.options().get(Options::okelvin));
    options.set(Options::tint, photo.options().get(Options::otint));
    if (const std::shared_ptr<const ExifList> exif = photo.exif(); exif && lensDB)
        lensDB->getSettingsFromEXIF(*exif, options, true);
    return options;
}
