#pragma once

#include "core/values/DbID.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QTimer>

#include <chrono>
#include <map>
#include <mutex>

/// Writes the settings of each edited version once it has had no edit for two seconds, and then has its preview written: who goes
/// from photo to photo may make no such pause for many minutes. What can't be written is kept, and tried again until it can. Made
/// on the GUI thread. Call flush() on every way out of the program.
class SettingsRequestor : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static SettingsRequestor *instance();
    static void destroy();

    /// The version's settings have changed. Any thread. `settings` is held until they are written: a version that has to make
    /// room lets go of all that nobody else holds.
    void addVersion(const BaseAssetPtr &version, const BaseAssetPtr &settings = {});
    /// Writes everything pending now, also what has failed before, and waits for it. Returns how many versions still couldn't
    /// be written; they go on waiting.
    int flush();
    /// By the writer: what there was to write is safe, though its run goes on, as with the photo's sidecar. Any thread.
    void noteStored(const DbID &version);

    void assetComplete(const BaseAssetPtr &asset, int status) override;

    /// How long a pause has to be, and how long a failed write waits for its next try.
    void setPause(int milliseconds)
    {
        m_pause = std::chrono::milliseconds(milliseconds);
        m_patience.setInterval(5 * m_pause);
    }

public slots:
    void resetTimer();
    /// Writes what has had no edit for so long.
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
    QTimer m_patience; ///< runs while something couldn't be written at several tries
};
