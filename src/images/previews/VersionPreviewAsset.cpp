#include "images/previews/VersionPreviewAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/OriginalEJpegAsset.h"
#include "Asset/version/VersionAsset.h"
#include "images/previews/StoredJpegAssets.h"

/// Cameras embed pictures of full size, but a window needs fewer pixels.
static constexpr int previewSide = 1500;

VersionPreviewAsset::VersionPreviewAsset(VersionAsset *version) : JpegSource(version, s_heavyAllocator, previewSide) {}

JpegSource::Candidates VersionPreviewAsset::candidates() const
{
    const AssetPtr<ImageMasterAsset> master = version()->imageMaster();
    Candidates candidates{{Stored, version()->previewJpeg()}, {Original, master->originalPreviewAsset()}};
    if (!master->fileExists()) // if the disk is missing, the catalog still has small pictures
        candidates += Candidates{{Stored, version()->thumbJpeg()}, {Original, master->originalThumbAsset()}};
    return candidates;
}
