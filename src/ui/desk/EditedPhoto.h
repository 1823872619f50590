#pragma once

#include "options/list/OptionList.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>

#include <memory>

class LoadedPhoto;
class SettingsLayer;

/// The photo that is being edited, for all panels: they show what this has, and show it again at changed(). All of it is
/// loaded, so no question waits.
class EditedPhoto : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    EditedPhoto();
    ~EditedPhoto() override;

    // All null or empty while no photo is being edited.
    AssetPtr<LoadedPhoto> photo() const;
    AssetPtr<VersionAsset> version() const;
    std::shared_ptr<const Settings> settings() const { return m_settings; }
    /// The layer that the user edits. Lives as long as settings().
    const SettingsLayer *layer() const;
    /// As controls show them. Of a local layer those that it doesn't hold do nothing, or are the main layer's.
    const OptionList &options() const { return m_options; }
    bool isRaw() const;
    bool hasFile() const;

    void settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *, bool before) override;
    void assetChanged(const BaseAssetPtr &asset) override;

signals:
    /// Another photo comes: what is still being typed belongs to this one.
    void aboutToChange();
    /// Another photo, or other settings, or its file has come or gone.
    void changed();

private:
    void follow(const AssetPtr<LoadedPhoto> &photo);
    void takeSettings();

    BaseAssetPtr m_photo;
    std::shared_ptr<const Settings> m_settings;
    OptionList m_options;
};

/// What EditedPhoto::options() has, for any photo. Empty if there is no such layer.
OptionList optionsOfEditedLayer(const Settings &settings);
