#pragma once

#include "options/list/OptionList.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>

#include <memory>

class LoadedPhoto;
class SettingsLayer;

/// The photo that is being edited. Panels show its values, and update them when changed() is emitted. As the photo is
/// completely loaded, no function blocks.
class EditedPhoto : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    EditedPhoto();
    ~EditedPhoto() override;

    // All of these are null or empty if no photo is being edited.
    AssetPtr<LoadedPhoto> photo() const;
    AssetPtr<VersionAsset> version() const;
    std::shared_ptr<const Settings> settings() const { return m_settings; }
    /// The layer that is being edited. Valid as long as settings().
    const SettingsLayer *layer() const;
    /// As controls show them. Options that a local layer doesn't store have no effect, or the main layer's value.
    const OptionList &options() const { return m_options; }
    bool isRaw() const;
    bool hasFile() const;

    void settingsChanged(const AssetPtr<SettingsAsset> &, const AssetPtr<VersionAsset> &, Settings *, bool before) override;
    void assetChanged(const BaseAssetPtr &asset) override;
    void assetComplete(const BaseAssetPtr &, int) override { emit historyRead(); }

signals:
    /// Emitted before another photo is edited. Text that is still being typed belongs to the old one.
    void aboutToChange();
    /// Emitted for another photo, and when its settings, its name or its file have changed.
    void changed();
    /// Emitted after changed() if a step was written to the catalog, such as a rating or an edit of several photos.
    void historyRead();

private:
    void follow(const AssetPtr<LoadedPhoto> &photo);
    void takeSettings();

    BaseAssetPtr m_photo;
    std::shared_ptr<const Settings> m_settings;
    OptionList m_options;
};

/// Returns the same as EditedPhoto::options() for any photo. Empty if there is no such layer.
OptionList optionsOfEditedLayer(const Settings &settings);
