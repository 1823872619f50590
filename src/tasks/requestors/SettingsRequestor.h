#pragma once

#include "core/values/DbID.h"
#include "tasks/requestors/AssetRequestor.h"

#include <QObject>
#include <QTimer>

#include <map>
#include <mutex>

/// Writes the settings of edited versions once the user has paused for two seconds, and then has their previews written.
/// Made on the GUI thread. Call flush() on every way out of the program.
class SettingsRequestor : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static SettingsRequestor *instance();
    static void destroy();

    /// The version's settings have changed. Any thread; waits until the version is valid.
    void addVersion(const BaseAssetPtr &version);
    /// Writes everything pending now, and waits for it.
    void flush();

    void assetComplete(const BaseAssetPtr &asset, int status) override;

    /// How long a pause has to be, and how long a failed write waits for its next try.
    void setPause(int milliseconds) { m_timer.setInterval(milliseconds); }

public slots:
    void resetTimer();
    void timeUp();

private:
    template <class> friend class Sole;
    SettingsRequestor();
    void start(const BaseAssetPtr &writer);

    struct Writing
    {
        BaseAssetPtr writer;
        int failures = 0;
        bool waitsForRetry = false;
    };

    std::mutex m_lock;
    std::map<DbID, BaseAssetPtr> m_pending;
    std::map<DbID, Writing> m_writing;
    int m_nextOffset = -1;
    QTimer m_timer;
};
