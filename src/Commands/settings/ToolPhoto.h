#pragma once

#include "core/values/DbID.h"
#include "options/list/OptionList.h"
#include "settings/edits/PhotoEdits.h"
#include "tasks/assets/Asset.h"
#include "tasks/assets/AutoUser.h"

#include <memory>

class ExifList;
class VersionAsset;

/// A photo as far as an edit has to know it. On a worker it loads what it is asked for; on the GUI thread it may only be one that is
/// loaded already.
class ToolPhoto
{
public:
    explicit ToolPhoto(const DbID &id) : id(id) {}
    explicit ToolPhoto(const AssetPtr<VersionAsset> &loaded);

    const DbID id;

    /// Null if it has gone.
    AssetPtr<VersionAsset> version();
    PhotoFacts facts();
    /// Makes of an edit what this photo stores of it.
    void adapt(OptionList &edit);
    std::shared_ptr<const ExifList> exif();

    /// Makes an edit for other photos of what was copied from this one's settings.
    void makeCommon(Settings &copied);

private:
    bool isReady(const BaseAssetPtr &asset) { return m_isLoaded ? asset->valid() : asset->waitBlock(m_user) == 0; }

    const bool m_isLoaded = false;
    BaseAssetPtr m_version;
    AutoUser m_user;
};
