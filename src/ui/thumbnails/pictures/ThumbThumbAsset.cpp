#include "ui/thumbnails/pictures/ThumbThumbAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/version/VersionAsset.h"
#include "images/previews/VersionThumbAsset.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "tasks/assets/EndRun.h"
#include "tasks/manager/AssetManager.h"

ThumbThumbAsset::~ThumbThumbAsset() = default;

TMReturnStatus ThumbThumbAsset::run()
{
    AutoUser user;
    const AssetPtr<VersionAsset> photo = AssetManager::instance()->getAsset(version);
    if (!photo)
        return endRun(this, 1);
    photo->need(user);
    const AssetPtr<ImageMasterAsset> master = photo->imageMaster();
    master->need(user);
    photo->settingsAsset()->need(user);
    if (!m_image)
        m_image = new ThumbQImageAsset(photo);
    m_image->need(user);

    const auto result = std::make_shared<ThumbPicture>();
    const std::shared_ptr<const Settings> settings = photo->settingsAsset()->settings();
    const SettingsLayer *const main = settings ? settings->mainLayer() : nullptr;
    if (main && main->options) {
        result->isAdjusted = main->options->get(Options::hasSettings);
        result->isCropped = main->options->get(Options::cropon);
    }
    result->name = photo->name();
    result->isMissing = !master->fileExists();
    result->isMaster = master->masterVersionHID() == entry;
    result->isReference = master->item().reference;

    const int turns = main && main->options ? main->options->get(Options::autorotate) & 3 : 0;
    result->turns = turns;
    result->fileSize = master->mipSize(0);
    if (const QImage image = m_image->image(); !image.isNull()) {
        result->size = turns & 1 ? image.size().transposed() : image.size();
        const QSize shown = m_fit(result->size);
        const QImage scaled = image.scaled(turns & 1 ? shown.transposed() : shown, Qt::IgnoreAspectRatio, Qt::SmoothTransformation);
        result->image = turns ? scaled.transformed(QTransform().rotate(-90 * turns)) : scaled;
    }
    result->mayGetImage = result->image.isNull() && !result->isMissing;

    std::unique_lock list(*waitList());
    m_picture = result;
    m_sources = {photo->thumb(), photo, master, photo->settingsAsset()};
    m_image.clear();
    m_valid = true;
    return endRun(list);
}
