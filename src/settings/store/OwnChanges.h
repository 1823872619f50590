#pragma once

#include "core/values/DbID.h"
#include "settings/store/EditTimes.h"

#include <QCache>

#include <mutex>

/// When values were changed in this run, which the catalog notes only once the photo's sidecar is written or taken over.
///
/// Whoever changes settings notes it here once the change can be read. Any thread may call; photos are named by their settings.
class OwnChanges
{
public:
    static OwnChanges &instance();

    /// Just now.
    void add(const QList<DbID> &photos, const QList<NewSettingsItem> &rows);
    EditTimes::Times of(const DbID &photo) const;
    /// What has come from elsewhere was changed there. The catalog stores that later.
    void joined(const DbID &photo, const EditTimes &times);
    /// The times after the last joining, if the catalog may not have stored them yet, or else `stored`.
    EditTimes lastJoined(const DbID &photo, const EditTimes &stored) const;
    /// Forgets what was changed before these times were taken: the catalog has them now.
    void stored(const DbID &photo, qint64 taken);
    /// For a new catalog: another one may have had its index.
    void forgetAll(DbIndex catalog);

    // For workers, as these ask the catalog
    /// What it noted last.
    EditTimes lastNoted(const DbID &photo, const Settings &present) const;
    /// When it was last edited, for what was changed in earlier runs.
    static qint64 lastEdit(const DbID &photo);
    /// Up to the present settings.
    EditTimes timesOf(const DbID &photo, const Settings &present) const;

private:
    mutable std::mutex m_lock;
    QHash<DbID, EditTimes::Times> m_changes;
    QCache<DbID, EditTimes> m_joined{1000}; ///< more aren't on their way into the catalogs at once
};
