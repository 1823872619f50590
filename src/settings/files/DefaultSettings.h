// The settings that the user has saved as defaults: for one camera, for all raw files, or for JPEG and TIFF files. Each
// is a settings packet in the defaults folder.
#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QList>
#include <QMap>

#include <optional>

class Settings;

/// The data that a camera reader asset has about the camera of its file. Implemented by the asset's class.
class FileCamera
{
public:
    struct Kind
    {
        bool isRaw = false;
        QString makeAndModel; ///< from cameraFileText()
    };
    virtual ~FileCamera() = default;
    /// Empty if no reader supports the file.
    virtual std::optional<Kind> camera() = 0;
};

/// Returns make and model as part of a file name. Empty if both are empty.
QString cameraFileText(const QString &make, const QString &model);

/// Returns the name of the defaults file for the photo of a loaded camera reader asset. The file may not exist.
BString defaultsName(const BaseAssetPtr &reader, bool perCamera);
/// Finds the cameras of many versions in their catalogs. Returns false if a catalog can't be read, or without versions.
bool findCameras(const QList<DbID> &versions, QMap<DbID, FileCamera::Kind> &cameras);
/// Finds the names of the defaults files for many versions.
bool defaultsNames(const QList<DbID> &versions, QMap<DbID, BString> &names);
/// Like defaultsNames(), for a reset of all settings.
bool ResetAllSettingsNames(const QList<DbID> &versions, QMap<DbID, BString> &names);

bool defaultsExists(const BString &name);
/// Returns 0, or -1 after a failure, which leaves the old file.
int saveDefaults(const Settings *settings, const BString &name);
/// Also adds the factory default of each option that the file lacks to the main layer. Returns 0 for success.
int loadDefaults(Settings *settings, const BString &name);

/// The settings of new photos if the user has saved no defaults.
Settings factorySettings();
/// Returns the settings of a new photo from this reader. What differs from them was changed by the user.
Settings referenceSettings(const BaseAssetPtr &reader);
