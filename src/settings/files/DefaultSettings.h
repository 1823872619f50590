// The settings that the user saved as defaults: for one camera, for all raw files, or for JPEG and TIFF files. Each is a
// settings packet in the defaults folder.
#pragma once

#include "core/values/BString.h"
#include "core/values/DbID.h"
#include "tasks/assets/AssetPtr.h"

#include <QList>
#include <QMap>

#include <optional>

class Settings;

/// What a camera reader asset says of its file. The asset's class implements this.
class FileCamera
{
public:
    struct Kind
    {
        bool isRaw = false;
        QString makeAndModel; ///< as cameraFileText() makes it
    };
    virtual ~FileCamera() = default;
    /// Nothing when no reader knows the file.
    virtual std::optional<Kind> camera() = 0;
};

/// Make and model as a part of a file name. Empty without either.
QString cameraFileText(const QString &make, const QString &model);

/// The file for the photo behind a camera reader asset, which is loaded. Whether the file exists is another question.
BString defaultsName(const BaseAssetPtr &reader, bool perCamera);
/// What many versions were taken with, by what their catalogs know. False when a catalog can't be read, or without versions.
bool findCameras(const QList<DbID> &versions, QMap<DbID, FileCamera::Kind> &cameras);
/// The files for them.
bool defaultsNames(const QList<DbID> &versions, QMap<DbID, BString> &names);
/// The same for resetting all settings.
bool ResetAllSettingsNames(const QList<DbID> &versions, QMap<DbID, BString> &names);

bool defaultsExists(const BString &name);
/// 0, or -1 after a failure, which leaves the old file.
int saveDefaults(const Settings *settings, const BString &name);
/// Also gives the main layer the factory default for what the file leaves out. 0, or another number after a failure.
int loadDefaults(Settings *settings, const BString &name);

/// What photos begin with as long as the user has saved no defaults.
Settings factorySettings();
/// What a photo from this reader begins with: what the user has changed since differs from it.
Settings referenceSettings(const BaseAssetPtr &reader);
