#pragma once

#include "settings/model/Settings.h"
#include "tasks/requestors/AssetNotification.h"

class SettingsAsset;

/// Notifies the followers of a settings asset of a change. Afterwards, also notifies receivers that watch all versions.
class NotifySettingsChanged : public AssetNotification
{
public:
    enum Stage {
        Before,
        Applied,
        AppliedByStep, ///< the step has notified the receivers that watch all versions, for all its photos at once
    };

    NotifySettingsChanged(const AssetPtr<SettingsAsset> &settings, const Settings &change, Stage stage);
    ~NotifySettingsChanged() override;
    void run() override;

    /// Delivers pending notifications, so that all receivers know of a change before the next one. GUI thread only.
    static void deliverWaiting();

private:
    AssetPtr<SettingsAsset> m_settings;
    Settings m_change;
    const Stage m_stage;
    bool m_told = false;
};
