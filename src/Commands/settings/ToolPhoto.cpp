#include "Commands/settings/ToolPhoto.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
#include "lens/LensDB.h"
#include "options/list/OptionNames.h"
#include "settings/files/DefaultSettings.h"
#include "settings/model/ChosenSettings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/manager/AssetManager.h"

ToolPhoto::ToolPhoto(const AssetPtr<VersionAsset> &loaded) : id(loaded->dbId()), m_isLoaded(true), m_version(loaded) {}

AssetPtr<VersionAsset> ToolPhoto::version()
{
    if (!m_version) {
        const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
        if (version && version->waitBlock(m_user) == 0)
            m_version = version;
    }
    return m_version;
}

PhotoFacts ToolPhoto::facts()
{
    const AssetPtr<VersionAsset> version = this->version();
    if (!version || !isReady(version->imageMaster()) || !isReady(version->settingsAsset()))
        return {OptionList(), MasterTableItem()};
    const std::shared_ptr<const Settings> settings = version->settingsAsset()->settings();
    const SettingsLayer *const main = settings->mainLayer();
    PhotoFacts facts(main && main->options ? *main->options : OptionList(), version->imageMaster()->item());
    if (const std::optional<FileCamera::Kind> file = version->imageMaster()->cameraReaderAsset()->camera())
        facts.camera = file->makeAndModel;
    return facts;
}

void ToolPhoto::adapt(OptionList &edit)
{
    const PhotoFacts photo = facts();
    // Marked red eyes have to move with a crop, which only the version with its tile stacks can work out
    if (PhotoEdits::movesCrop(edit) && !photo.options.get(Options::redeyeTrack).isEmpty() && exif())
        version()->doDependencies(&edit);
    else
        PhotoEdits::adapt(edit, photo);
}

std::shared_ptr<const ExifList> ToolPhoto::exif()
{
    const AssetPtr<VersionAsset> version = this->version();
    if (!version || !isReady(version->imageMaster()) || !isReady(version->imageMaster()->cameraReaderAsset()))
        return nullptr;
    const std::shared_ptr<const ExifList> completed = version->imageMaster()->exifAsset()->exifList();
    return completed ? completed : version->imageMaster()->cameraReaderAsset()->exifList();
}

void ToolPhoto::makeCommon(Settings &copied)
{
    const std::shared_ptr<const ExifList> exif = this->exif(); // first, as it loads what the facts are taken from
    const PhotoFacts photo = facts();
    PhotoEdits::showLight(copied, photo.isRaw);
    PhotoEdits::makeCommon(copied, photo, exif.get());
}

OptionList ToolEdits::fromValues(const QVariantMap &values)
{
    OptionList options;
    for (const auto &[name, value] : values.asKeyValueRange())
        if (const OptionDefinition *const option = findOption(name))
            options.setValue(option->id, option->owner, option->type == OptionTable::IntOption ? QVariant(qRound(value.toDouble())) : value);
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
    return option.type == OptionTable::VariantOption ? myVarToString(value) : value.toString();
}

QStringList ToolEdits::withCompanions(const QStringList &options)
{
    QStringList all = options;
    for (const QStringList &group : companions())
        if (std::ranges::any_of(group, [&](const QString &option) { return options.contains(option); }))
            all += group;
    all.removeDuplicates();
    return all;
}

OptionList ToolEdits::defaults(const QString &file)
{
    auto settings = Settings::withMainLayer();
    if (defaultsExists(file) && loadDefaults(&settings, file) != 0)
        settings = Settings::withMainLayer();
    settings.mergeWithDefaults();
    return *settings.mainLayer()->options;
}

OptionList ToolEdits::afterReset(ToolPhoto &photo)
{
    QMap<DbID, BString> files;
    OptionList options = defaults(ResetAllSettingsNames({photo.id}, files) ? files.value(photo.id) : BString());
    if (const std::shared_ptr<const ExifList> exif = photo.exif(); exif && lensDB)
        lensDB->getSettingsFromEXIF(*exif, options, true);
    photo.adapt(options);
    return options;
}
