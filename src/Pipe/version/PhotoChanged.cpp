#include "Asset/version/VersionAsset.h"
#include "Pipe/core/TileStack.h"
#include "tasks/requestors/PreviewRequestor.h"

void VersionAsset::photoChanged()
{
    // A stack keeps the camera reader with which it was created
    forgetStacks();
    setDirty(true);
    invalidateThumb(ThumbNewSettings);
    sendAssetChanged();
    PreviewRequestor::instance()->addVersion(BaseAssetPtr(this));
}
