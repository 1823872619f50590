#pragma once

#include "core/values/DbID.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QTimer>

#include <chrono>
#include <map>
#include <mutex>

/// Writes the settings of each edited version two seconds after its last edit, and then has its preview written. The
/// delay is counted for each version, because a user who goes from photo to photo may not pause for many minutes.
/// Settings that can't be written are kept and tried again until they can. Create it on the GUI thread. Call flush()
/// before the program ends, in whatever way.
class SettingsRequestor : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static SettingsRequestor *instance();
    static void destroy();

    /// Schedules the changed settings of a version for writing. Thread-safe. Holds `settings` until they are written,
    /// because a version that has to free memory releases all assets that nothing else holds.
    void addVersion(const BaseAssetPtr &version, const BaseAssetPtr &settings = {});
    /// Writes all pending settings now, including those that have failed before, and blocks until that is done. Returns
    /// the number of versions that still couldn't be written; these stay pending.
    int flush();
    /// True while settings of versions in a catalog are still to be written, unless that has failed. Thread-safe.
    bool isWriting(DbIndex catalog);
    /// Called by the writer when the settings are stored, although its run continues with the sidecar. Thread-safe.
    void noteStored(const DbID &version);

    void assetComplete(const BaseAssetPtr &asset, int status) override;

    /// Sets the time without edits after which a version is written. A failed write is tried again after the same time,
    /// and after several failures only after five times as long.
    void setPause(int milliseconds)
    {
        m_pause = std::chrono::milliseconds(milliseconds);
        m_retryTimer.setInterval(5 * m_pause);
    }

public slots:
    void resetTimer();
    /// Writes the versions that haven't been edited for `pause`.
    void timeUp(std::chrono::milliseconds pause = {});

private:
    template <class> friend class Sole;
    SettingsRequestor();
    void start(const BaseAssetPtr &writer);

    struct Edited
    {
        BaseAssetPtr version;
        BaseAssetPtr settings;
        bool hasFailed = false;
        std::chrono::steady_clock::time_point time = std::chrono::steady_clock::now(); ///< of the last edit, or the last try
    };
    struct Writing
    {
        Edited edited;
        BaseAssetPtr writer;
        int failures = 0;
        bool waitsForRetry = false;
        bool isStored = false;
    };

    std::mutex m_lock;
    std::map<DbID, Edited> m_pending;
    std::map<DbID, Writing> m_writing;
    int m_nextOffset = -1;
    std::chrono::milliseconds m_pause;
    QTimer m_timer;
    QTimer m_retryTimer; ///< runs while settings are pending that couldn't be written at several tries
};
