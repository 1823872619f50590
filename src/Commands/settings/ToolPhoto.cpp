#include "Commands/settings/ToolPhoto.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/CameraReaderAsset.h"
#include "Asset/source/ExifAsset.h"
#include "Asset/version/VersionAsset.h"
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
    // Marked red eyes have to move with a crop. Only a version with its tile stacks can compute that.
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

void ToolPhoto::generalize(Settings &copied)
{
    const std::shared_ptr<const ExifList> exif = this->exif(); // first, as it loads the data that facts() reads
    const PhotoFacts photo = facts();
    PhotoEdits::showLight(copied, photo.isRaw);
    PhotoEdits::generalize(copied, photo, exif.get());
}
