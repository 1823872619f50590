#pragma once

#include "core/values/DbID.h"
#include "options/list/OptionList.h"
#include "options/table/WhiteType.h"
#include "tasks/assets/AutoUser.h"

#include <QVariantMap>

#include <memory>

class CameraReader;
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
    /// Of the main layer.
    const OptionList &options();
    /// Null without the file.
    std::shared_ptr<const CameraReader> reader();
    std::shared_ptr<const ExifList> exif();
    bool isRaw();

private:
    BaseAssetPtr m_version;
    std::optional<OptionList> m_options;
    AutoUser m_user;
};

/// What a control changes goes along with other options, and not every photo stores the same.
namespace ToolEdits {

using enum Options::WhiteType;

/// A light as controls show it: to the right, pictures get warmer.
struct Light
{
    int kelvin = 5000;
    int tint = 0;
    bool operator==(const Light &) const = default;
};

/// Finished pictures store the light that they lack, on the other side of the neutral one. This leads there and back.
Light otherSide(Light light, Light neutral);
/// The light of finished pictures as they are.
Light neutralLight(const CameraReader *reader);
Light shownLight(const OptionList &options, const CameraReader *reader, bool isRaw);

/// Adds what goes along, as it is shown in the photo being edited. From then on it is the same for all photos. Names are those of
/// options, as catalogs have them.
void complete(QVariantMap &values, const OptionList &shown, const CameraReader *reader, bool isRaw);
/// What this photo stores of it.
OptionList stored(const QVariantMap &values, ToolPhoto &photo);

/// By the name that catalogs have for it; null if there is none.
const OptionDefinition *findOption(const QString &name);
/// Equal for what users take for the same value.
QString textOf(const OptionList &options, const OptionDefinition &option);

/// Options that are only reset together.
QStringList withCompanions(const QStringList &options);
/// All options of a photo after a reset: the user's own file for such photos, or else the factory's, with the light of the shot and
/// the lens that it was taken with. Only on a worker.
OptionList afterReset(ToolPhoto &photo);

}
