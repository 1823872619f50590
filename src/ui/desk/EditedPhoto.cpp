#include "ui/desk/EditedPhoto.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Commands/Commander.h"
#include "images/view/LoadedPhoto.h"
#include "settings/edits/Light.h"
#include "settings/store/SettingsAsset.h"

EditedPhoto::EditedPhoto()
{
    connect(Commander::the(), &Commander::hotnessAboutToChange, this, &EditedPhoto::aboutToChange);
    connect(Commander::the(), &Commander::hotnessChanged, this, [this] { follow(Commander::the()->hotPhoto()); });
    follow(Commander::the()->hotPhoto());
}

EditedPhoto::~EditedPhoto() = default;

AssetPtr<LoadedPhoto> EditedPhoto::photo() const { return AssetPtr<LoadedPhoto>(m_photo); }

AssetPtr<VersionAsset> EditedPhoto::version() const
{
    const AssetPtr<LoadedPhoto> photo = this->photo();
    return photo ? photo->version() : nullptr;
}

const SettingsLayer *EditedPhoto::layer() const { return m_settings ? m_settings->layerByID(m_settings->curLayer) : nullptr; }

bool EditedPhoto::isRaw() const { return m_photo && photo()->isRaw(); }

bool EditedPhoto::hasFile() const { return m_photo && photo()->hasFile(); }

void EditedPhoto::follow(const AssetPtr<LoadedPhoto> &photo)
{
    if (const AssetPtr<VersionAsset> before = version()) {
        removeAsset(before->settingsAsset());
        removeAsset(before->imageMaster());
        removeAsset(before);
    }
    m_photo = photo;
    if (photo) {
        addAsset(photo->version()->settingsAsset(), 0);
        addAsset(photo->version()->imageMaster(), 0);
        addAsset(photo->version(), 0); // notifies of a new name
    }
    takeSettings();
}

/// Options that the layer doesn't store have no effect, except for those that it takes from the main layer.
static OptionList optionsOfLocalLayer(const SettingsLayer &layer, const OptionList &main)
{
    OptionList options;
    for (const OptionDefinition &option : OptionList::s_ZeroTable->definitions()) {
        bool found = false;
        QVariant value = layer.options->getValue(option.id, option.owner, found);
        if (!found)
            value = option.flags & (OptionFromMainLayer | OptionNotLayered) ? main.getValue(option.id, option.owner, found) : option.defaultValue;
        options.setValue(option.id, option.owner, value);
    }
    Light::takeShot(options, main);
    return options;
}

OptionList optionsOfEditedLayer(const Settings &settings)
{
    const SettingsLayer *const layer = settings.adjustedLayer(), *const main = settings.mainLayer();
    if (!layer || !layer->options || !main || !main->options)
        return OptionList();
    return layer == main ? *main->options : optionsOfLocalLayer(*layer, *main->options);
}

void EditedPhoto::takeSettings()
{
    const AssetPtr<VersionAsset> version = this->version();
    m_settings = version ? version->settingsAsset()->settings() : nullptr;
    m_options = m_settings ? optionsOfEditedLayer(*m_settings) : OptionList();
    emit changed();
}

void EditedPhoto::settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *, bool before)
{
    if (!before)
        takeSettings();
}

void EditedPhoto::assetChanged(const BaseAssetPtr &asset)
{
    if (const AssetPtr<VersionAsset> version = this->version(); version && (asset == BaseAssetPtr(version) || asset == BaseAssetPtr(version->imageMaster())))
        emit changed();
}
