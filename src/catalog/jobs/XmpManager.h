#pragma once

#include "catalog/jobs/QueueRunner.h"

#include <atomic>

/// Writes the sidecars that are queued in the root database, one at a time. If a disk doesn't answer, continues with
/// those on other disks. There is one manager for standard sidecars, and one for the program's own.
class XmpManager : public QueueRunner
{
    Q_OBJECT

public:
    static XmpManager *instanceStandard();
    static XmpManager *instanceZoltri();
    static void destroy();

    /// Drops the waiting standard sidecars. The program's own can't be cancelled, as they contain the user's edits.
    void cancel() override;

    QString name() const override;
    bool isCancelable() const override { return !m_ownFormat; }
    bool isCancelled() const override { return m_cancelled; }

public slots:
    void itemAdded() override;

protected:
    WorkQueue &queue() const override;
    BaseAssetPtr makeWorker(const DbID &master) override;
    QString diskOf(const DbID &master) override;
    QString complaint(const QList<DbID> &masters) override;
    void newRound() override
    {
        m_cancelled = false;
        m_isNewRound = true;
    }

private:
    template <class> friend class Sole;
    template <bool ownFormat> friend class XmpManagerOf;

    explicit XmpManager(bool ownFormat);

    const bool m_ownFormat;
    bool m_cancelled = false;
    std::atomic<bool> m_isNewRound = false;
    QSet<QString> m_complainedAbout; ///< full disks, and folders where sidecars can't be written
};
