#include "images/previews/VersionThumbAsset.h"

#include "Asset/master/ImageMasterAsset.h"
#include "Asset/source/OriginalEJpegAsset.h"
#include "Pipe/color/CMWorkingToMonitor.h"
#include "images/previews/StoredJpegAssets.h"

VersionThumbAsset::VersionThumbAsset(VersionAsset *version) : JpegSource(version, s_allocator, s_side) {}

JpegSource::Candidates VersionThumbAsset::candidates() const
{
    return {{Stored, version()->thumbJpeg()}, {Original, version()->imageMaster()->originalThumbAsset()}};
}

bool VersionThumbAsset::wantsLive() { return version()->isHot() && version()->imageMaster()->fileExists() && WorkingToMonitor::isPlain(); }

void VersionThumbAsset::reset(VersionAsset::ThumbChangeType change)
{
    bool isNews = false;
    {
        std::lock_guard list(*waitList());
        if (!isQueued()) {
            switch (m_choice.kind) {
            case Undecided:
            case None:
            case Original: isNews = true; break;
            case Live: isNews = change == VersionAsset::ThumbNewSettings; break;
            case Stored: isNews = change == VersionAsset::ThumbBecameHot || change == VersionAsset::ThumbStored; break;
            }
        }
        resetLocked();
    }
    if (isNews)
        sendAssetChanged();
}

int VersionThumbAsset::mipFor(QSize size)
{
    int mip = 0;
    for (int side = std::max(size.width(), size.height()); side > s_side && mip < 4; side /= 2)
        ++mip;
    return mip;
}
