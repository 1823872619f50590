#pragma once

#include <QTransform>

#include "tasks/assets/AssetPtr.h"

class AssetRequestor;
class Settings;
class SettingsAsset;

/// A version as its SettingsAsset uses it. Implemented by VersionAsset.
class EditedVersion
{
public:
    virtual ~EditedVersion() = default;

    /// Called on the GUI thread after the settings were changed. Previews and the sidecar are outdated then.
    /// SettingsAsset::changeSettings() returns the result.
    virtual bool settingsChanged(const Settings &change) = 0;
    /// Calls the follower's settingsChanged().
    virtual void tellFollower(AssetRequestor &follower, const AssetPtr<SettingsAsset> &settings, Settings *change, bool before) = 0;
    /// Notifies the receivers that watch all versions.
    virtual void tellSnoopers(const AssetPtr<SettingsAsset> &settings, Settings *change) = 0;
    /// Returns the transform from the rotated picture back to the picture as it was shot. Needed for regions that were
    /// stored before regions followed the rotation. Called in the settings asset's run, and may park it to wait for the
    /// master.
    virtual QTransform rotationUndone(const Settings &settings) = 0;

    /// Converts regions that were stored before regions followed the rotation. Call it in a run, see rotationUndone().
    void convertOldRegions(Settings &settings);
};
