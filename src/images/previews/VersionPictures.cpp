// The pictures that represent a version, and the asset that writes them.
#include "Asset/version/VersionAsset.h"
#include "images/previews/StoredJpegAssets.h"
#include "images/previews/VersionPreviewAsset.h"
#include "images/previews/VersionThumbAsset.h"
#include "images/previews/VersionWriterAsset.h"

AssetPtr<VersionThumbAsset> VersionAsset::thumb()
{
    return m_children.get<VersionThumbAsset>([this] { return new VersionThumbAsset(this); });
}

AssetPtr<VersionThumbJpegAsset> VersionAsset::thumbJpeg()
{
    return m_children.get<VersionThumbJpegAsset>([this] { return new VersionThumbJpegAsset(this); });
}

AssetPtr<VersionPreviewAsset> VersionAsset::preview()
{
    return m_children.get<VersionPreviewAsset>([this] { return new VersionPreviewAsset(this); });
}

AssetPtr<VersionPreviewJpegAsset> VersionAsset::previewJpeg()
{
    return m_children.get<VersionPreviewJpegAsset>([this] { return new VersionPreviewJpegAsset(this); });
}

AssetPtr<VersionWriterAsset> VersionAsset::versionWriterAsset()
{
    return m_children.get<VersionWriterAsset>([this] { return new VersionWriterAsset(this); });
}

BaseAssetPtr VersionAsset::previewWriter() { return versionWriterAsset(); }

void VersionAsset::invalidateThumb(ThumbChangeType change)
{
    if (change == ThumbBecameHot || change == ThumbNoLongerHot)
        m_isHot = change == ThumbBecameHot;
    if (change == ThumbStored) {
        m_children.forget<VersionThumbJpegAsset>();
        m_children.forget<VersionPreviewJpegAsset>();
    }
    const AssetPtr<VersionPreviewAsset> preview = m_children.existing<VersionPreviewAsset>();
    if (preview && (change == ThumbStored || change == ThumbNewSettings))
        preview->reset();
    if (const AssetPtr<VersionThumbAsset> thumb = m_children.existing<VersionThumbAsset>())
        thumb->reset(change);
}
