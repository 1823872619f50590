#pragma once

#include "core/values/DbID.h"
#include "options/list/OptionList.h"
#include "settings/edits/PhotoEdits.h"
#include "tasks/assets/Asset.h"
#include "tasks/assets/AutoUser.h"

#include <memory>

class ExifList;
class VersionAsset;

/// The properties of a photo that edits depend on. On a worker, loads the photo on demand. On the GUI thread, use it
/// only for photos that are already loaded.
class ToolPhoto
{
public:
    explicit ToolPhoto(const DbID &id) : id(id) {}
    explicit ToolPhoto(const AssetPtr<VersionAsset> &loaded);

    const DbID id;

    /// Null if the photo was removed.
    AssetPtr<VersionAsset> version();
    PhotoFacts facts();
    /// Changes an edit into what this photo stores for it.
    void adapt(OptionList &edit);
    std::shared_ptr<const ExifList> exif();

    /// Changes settings that were copied from this photo into an edit for other photos.
    void generalize(Settings &copied);

private:
    bool isReady(const BaseAssetPtr &asset) { return m_isLoaded ? asset->valid() : asset->waitBlock(m_user) == 0; }

    const bool m_isLoaded = false;
    BaseAssetPtr m_version;
    AutoUser m_user;
};
