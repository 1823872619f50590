#include "batch/work/ProxyVersionAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "settings/edits/PhotoEdits.h"
#include "settings/presets/PresetFile.h"
#include "settings/store/SettingsAsset.h"

static std::shared_ptr<const Settings> withPresets(VersionAsset &version, const QStringList &presets)
{
    auto settings = std::make_shared<Settings>(*version.settingsAsset()->settings());
    for (const Settings &preset : readPresets(presets))
        PhotoEdits::apply(preset, *settings, version.imageMaster()->item());
    return settings;
}

ProxyVersionAsset::ProxyVersionAsset(const AssetPtr<VersionAsset> &version, const QStringList &presets)
    : VersionAsset(version->imageMaster(), s_heavyAllocator), m_wanted(withPresets(*version, presets))
{
    // First, as tile stacks keep the reader that they begin with. One created while the file was missing lacks data
    imageMaster()->cameraReaderAsset()->followFile();
    setDbId(version->dbId());
    setItem(version->item());
    setValid(true);
}

void ProxyVersionAsset::pushSettings(AutoUser &user)
{
    const AssetPtr<SettingsAsset> settings = settingsAsset();
    settings->need(user);
    if (m_isPushed)
        return;
    Settings change;
    change.diff(settings->settings().get(), m_wanted.get());
    settings->showStoredChange(change);
    m_isPushed = true;
}
