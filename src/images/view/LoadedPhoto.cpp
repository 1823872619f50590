#include "images/view/LoadedPhoto.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Pipe/core/TileStack.h"
#include "cameras/readers/CameraReader.h"
#include "images/previews/VersionPreviewAsset.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

LoadedPhoto::~LoadedPhoto() = default;

/// Waits for an input. If it isn't available, the run continues without it.
void LoadedPhoto::needOptional(const BaseAssetPtr &input, AutoUser &user)
{
    if (m_failed.contains(input))
        return;
    try {
        input->need(user);
    } catch (const TMReturnStatus &end) {
        if (end.status != TMReturnStatus::Done)
            throw;
        end.list->unlock();
        m_failed << input;
    }
}

TMReturnStatus LoadedPhoto::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> version = AssetManager::instance()->getAsset(id);
    if (!version)
        return endRun(this, 1);
    const AssetPtr<ImageMasterAsset> master = version->imageMaster();
    const AssetPtr<CameraReaderAsset> reader = master->cameraReaderAsset();
    for (const BaseAssetPtr &input : {BaseAssetPtr(version), BaseAssetPtr(version->settingsAsset()), BaseAssetPtr(master)})
        input->need(user);
    needOptional(version->preview(), user); // first, as it is available long before the photo is developed
    needOptional(reader, user);
    const AssetPtr<TileStack> stack = reader->valid() ? version->tileStack(0) : nullptr;

    for (const BaseAssetPtr &input : {BaseAssetPtr(version), BaseAssetPtr(version->settingsAsset()), BaseAssetPtr(master), BaseAssetPtr(version->preview()),
                                      BaseAssetPtr(reader), BaseAssetPtr(stack)})
        if (input)
            m_used.use(input);
    m_version = version;
    m_valid = true;
    return endRun(this);
}

bool LoadedPhoto::hasFile() const { return m_version->imageMaster()->fileExists(); }

bool LoadedPhoto::isRaw() const
{
    const std::shared_ptr<const CameraReader> reader = m_version->cameraReader();
    return reader && reader->isRAW();
}
