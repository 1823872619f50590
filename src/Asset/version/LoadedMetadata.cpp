#include "Asset/version/LoadedMetadata.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/ExifAsset.h"
#include "core/application/GuiThread.h"
#include "metadata/ExifList.h"
#include "metadata/fields/IptcDataDisplay.h"
#include "options/texts/BModulator.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

TMReturnStatus LoadedMetadata::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
    if (!version)
        return endRun(this, 1);
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    const AssetPtr<ExifAsset> file = master->exifAsset();
    for (const BaseAssetPtr &input : {BaseAssetPtr(version), BaseAssetPtr(version->settingsAsset()), BaseAssetPtr(master)})
        input->need(user);
    try {
        if (!m_hasNoFile)
            file->need(user);
    } catch (const TMReturnStatus &end) {
        if (end.status != TMReturnStatus::Done)
            throw;
        end.list->unlock();
        m_hasNoFile = true;
    }
    for (const BaseAssetPtr &input : {BaseAssetPtr(version), BaseAssetPtr(version->settingsAsset()), BaseAssetPtr(master), BaseAssetPtr(file)})
        m_used.use(input);
    m_version = version;
    m_valid = true;
    return endRun(this);
}

// --- The values of a version's metadata fields

static void load(const BaseAssetPtr &asset, AutoUser &user)
{
    if (!isGuiThread())
        asset->need(user);
}

QVariant IptcDataDisplay::storedValue(const QString &name, const AssetPtr<VersionAsset> &version)
{
    const Source source = sourceOf(name);
    if (!version || source == Others)
        return {};
    AutoUser user;
    if (source == File) {
        const AssetPtr<ExifAsset> file = version->imageMaster()->exifAsset();
        load(file, user);
        return variantValue(file->exifList().get(), name);
    }
    load(version->settingsAsset(), user);
    const std::shared_ptr<const ::Settings> settings = version->settingsAsset()->settings();
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    return main && main->options ? variantValue(&*main->options, name) : QVariant();
}

QString IptcDataDisplay::getUnModulatedDisplayValue(const QString &name, const AssetPtr<VersionAsset> &version)
{
    return storedValue(name, version).toString();
}

QString IptcDataDisplay::getDisplayValue(const QString &name, const AssetPtr<VersionAsset> &version)
{
    if (!version || !properties().contains(name))
        return {};
    if (name == QLatin1String("filename"))
        return version->name();
    if (name == QLatin1String("fullfilename"))
        return version->imageMaster()->filePathName();
    const QVariant value = storedValue(name, version);
    if (name == QLatin1String("lens") && value == QLatin1String("Lens"))
        return {}; // an unknown lens
    return BModulator().displayString(value, name);
}
