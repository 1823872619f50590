#include "slideshow/CSlideshowImgData.h"

#include "Asset/master/ImageMasterAsset.h"
#include "images/previews/VersionPreviewAsset.h"
#include "settings/model/Settings.h"
#include "settings/store/SettingsAsset.h"
#include "slideshow/CSlideshowSettings.h"
#include "tasks/scheduler/Priorities.h"

#include <QPainter>

CSlideshowImgData::CSlideshowImgData(const DbID &id, const CSlideshowSettings &settings)
    : m_settings(settings), m_photo(new LoadedPhoto(id)), m_metadata(new LoadedMetadata(id))
{
    setUrgent(false);
    m_view.budget = 10000; // no coarse pictures: the last slide stays until the final one is ready
    connect(&m_view, &ViewImage::betterFrameAvailable, this, &CSlideshowImgData::askForPicture);
    for (const BaseAssetPtr &asset : {BaseAssetPtr(m_photo), BaseAssetPtr(m_metadata)})
        requestAsset(asset);
}

CSlideshowImgData::~CSlideshowImgData() = default;

void CSlideshowImgData::setUrgent(bool isUrgent)
{
    const int priority = isUrgent ? Priority::ShownPhoto : Priority::OtherViews;
    setBasePriority(priority);
    m_view.setBasePriority(priority);
}

AssetPtr<VersionAsset> CSlideshowImgData::version() const { return m_isLoaded ? m_photo->version() : AssetPtr<VersionAsset>(); }

void CSlideshowImgData::assetComplete(const BaseAssetPtr &asset, int error)
{
    if (m_isLoaded || m_hasFailed || (asset != BaseAssetPtr(m_photo) && asset != BaseAssetPtr(m_metadata)))
        return;
    if (error) {
        m_hasFailed = true;
        emit changed();
        return;
    }
    if (!m_photo->valid() || !m_metadata->valid())
        return;
    m_isLoaded = true;
    for (const BaseAssetPtr &followed : {BaseAssetPtr(version()), BaseAssetPtr(version()->settingsAsset()), BaseAssetPtr(version()->imageMaster())})
        addAsset(followed, 0);
    version()->imageMaster()->fileExistsHint(true); // if the file was missing, its disk may be back
    m_view.setVersion(version());
    readGeometry();
    askForPicture();
}

/// Reads the photo's size and rotation, which change with a crop or a quarter turn.
void CSlideshowImgData::readGeometry()
{
    const SettingsLayer *const main = version()->settingsAsset()->settings()->mainLayer();
    m_view.orientation = main && main->options ? main->options->get(Options::autorotate) & 3 : 0;
    const AssetPtr<TileStack> stack = version()->tileStack(0);
    m_size = stack ? stack->size() : version()->mipSize(0);
    if (m_view.orientation % 2)
        m_size.transpose();
}

void CSlideshowImgData::assetChanged(const BaseAssetPtr &asset)
{
    if (!m_isLoaded)
        return;
    readGeometry();
    if (m_view.error()) {
        m_preview.clear();
        m_view.setVersion(version()); // try again, as the cause of the error may be gone
    } else if (asset == BaseAssetPtr(version())) {
        m_view.settingsUpdated();
    }
    askForPicture();
}

void CSlideshowImgData::fit(QSize slide, double ratio)
{
    m_slide = slide;
    m_ratio = ratio;
    askForPicture();
}

void CSlideshowImgData::askForPicture()
{
    if (!m_isLoaded || m_hasFailed || m_slide.isEmpty())
        return;
    const QSize pixels = (QSizeF(SlideLayout(m_settings, m_slide, m_size).image.size()) * m_ratio).toSize();
    if (pixels.isEmpty()) { // no room, or a photo without a size
        m_hasFailed = m_size.isEmpty();
        m_isReady = !m_hasFailed;
        emit changed();
        return;
    }
    // Covers its place completely. Adds a hundredth of a pixel, because sizes are rounded down
    const double zoom = std::max((pixels.width() + 0.01) / m_size.width(), (pixels.height() + 0.01) / m_size.height());
    if (m_view.error()) {
        if (!m_preview)
            m_preview = version()->preview()->tileStack();
        if (!m_preview) {
            m_hasFailed = true;
            emit changed();
            return;
        }
        m_view.setAltImage(m_preview);
    }
    const AssetPtr<ViewFrame> frame = m_view.readyFrame(QRect(QPoint(), pixels), zoom);
    m_isReady = bool(frame);
    if (!frame)
        return;
    if (frame != m_frame || pixels != m_picture.size())
        takePicture(*frame, pixels);
    m_frame = frame;
    emit changed();
}

void CSlideshowImgData::takePicture(const ViewFrame &frame, QSize pixels)
{
    m_picture = QImage(pixels, QImage::Format_RGB32);
    QPainter painter(&m_picture);
    painter.setCompositionMode(QPainter::CompositionMode_Source);
    for (const AssetPtr<ViewTile> &tile : frame.tiles())
        painter.drawImage(tile->position(), tile->image());
    m_pictured = m_size;
}
