#pragma once

#include <QTransform>

#include "tasks/assets/AssetPtr.h"

class AssetRequestor;
class Settings;
class SettingsAsset;

/// A version as its settings asset sees it. The version's class, which stands in a later room, implements this.
class EditedVersion
{
public:
    virtual ~EditedVersion() = default;

    /// The settings have just taken this change, on the GUI thread: the pictures and the sidecar are out of date. What comes
    /// back is for the caller of SettingsAsset::changeSettings().
    virtual bool settingsChanged(const Settings &change) = 0;
    /// Calls the follower's settingsChanged().
    virtual void tellFollower(AssetRequestor &follower, const AssetPtr<SettingsAsset> &settings, Settings *change, bool before) = 0;
    /// Tells those who watch all versions.
    virtual void tellSnoopers(const AssetPtr<SettingsAsset> &settings, Settings *change) = 0;
    /// From the turned picture back to the picture as it was shot, for regions that were stored before they followed the
    /// rotation. Called in the settings asset's run, which it may end to wait for the version's master.
    virtual QTransform rotationUndone(const Settings &settings) = 0;

    /// Has regions follow the rotation, if the settings were stored before they did. To be called like rotationUndone().
    void turnOldRegions(Settings &settings);
};
