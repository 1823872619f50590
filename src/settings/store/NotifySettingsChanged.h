#pragma once

#include "settings/model/Settings.h"
#include "tasks/requestors/AssetNotification.h"

class SettingsAsset;

/// Tells a change to all who follow a settings asset; once it is applied, also those who watch all versions.
class NotifySettingsChanged : public AssetNotification
{
public:
    enum Stage {
        Before,
        Applied,
        AppliedByStep, ///< which has told those who watch all versions itself, of all its photos at once
    };

    NotifySettingsChanged(const AssetPtr<SettingsAsset> &settings, const Settings &change, Stage stage);
    ~NotifySettingsChanged() override;
    void run() override;

    /// Runs those that are still under way, on the GUI thread: before the next change, everybody has heard of the last one.
    static void deliverWaiting();

private:
    AssetPtr<SettingsAsset> m_settings;
    Settings m_change;
    const Stage m_stage;
    bool m_told = false;
};
