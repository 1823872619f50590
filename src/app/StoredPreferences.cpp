#include "app/StoredPreferences.h"

#include "color/profiles/ICCManager.h"
#include "core/settings/PreferenceTable.h"
#include "tasks/scheduler/ResourceManager.h"

#include <QFileInfo>

void readStoredPreferences(const SettingsStore &store, const QString &systemHome, Preferences &preferences)
{
    const QString shippedProof = QFileInfo(systemHome + QLatin1String("/Profiles/srgb.icm")).canonicalFilePath();
    preferences.batchFlight = ResourceManager::defaultBatchItems();
    preferences.softProofingProfile = shippedProof;
    if (preferences.language != 0) // English has a different format
        preferences.dateFormat = QStringLiteral("yyyy-MM-dd HH:mm:ss");
    readPreferences(store, preferences);

    preferences.batchFlight = std::min(preferences.batchFlight, ResourceManager::maxBatchItems());
    preferences.clickToolSize = std::clamp(preferences.clickToolSize, 0, 2);
    preferences.highlightRecovery = true;
    if (!isForDevelopers(store))
        preferences.profilerMode = false;
    if (preferences.useSystemProfile)
        preferences.monitorProfile = ICCManager::getDefaultMonitorProfileName();
    // If a profile is missing, use the one that comes with the program.
    if (!preferences.softProofingProfile.isEmpty() && !QFileInfo::exists(preferences.softProofingProfile)) {
        preferences.softProofingProfile = shippedProof;
        preferences.useSoftProofing = false;
    }
}
