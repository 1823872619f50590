#pragma once

#include "core/values/DbID.h"
#include "options/list/OptionList.h"
#include "settings/edits/PhotoEdits.h"
#include "tasks/assets/Asset.h"
#include "tasks/assets/AutoUser.h"

#include <QVariantMap>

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

/// Edits by the names that catalogs have for options.
namespace ToolEdits {

OptionList fromValues(const QVariantMap &values);
/// Null if there is none.
const OptionDefinition *findOption(const QString &name);
/// Equal for what users take for the same value.
QString textOf(const OptionList &options, const OptionDefinition &option);

/// Options that are only reset together.
QStringList withCompanions(const QStringList &options);
/// All options as a file of the user's has them, or else the factory.
OptionList defaults(const QString &file);
/// All options of a photo after a reset: the user's own file for such photos, or else the factory's, with the lens that it was taken
/// with. Only on a worker.
OptionList afterReset(ToolPhoto &photo);

}
