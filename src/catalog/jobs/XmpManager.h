#pragma once

#include "catalog/jobs/CatalogChores.h"
#include "core/values/DbID.h"

#include <QList>
#include <QObject>
#include <QStringList>

class XmpExportTable;

/// Writes the sidecar files that wait in a queue of the root database, one at a time. There is one manager for standard
/// sidecars and one for the program's own. Belongs to the GUI thread, except itemAdded().
class XmpManager : public QObject, public AssetRequestor
{
    Q_OBJECT

public:
    static XmpManager *instanceStandard();
    static XmpManager *instanceZoltri();
    static void destroy();

    void init();
    /// Standard sidecars that wait are given up; one's own edits can't be.
    void cancel();

    // For the list of background jobs
    QString name() const;
    int remaining() const { return m_remaining; }
    int completed() const { return m_completed; }
    bool isCancelable() const { return !m_ownFormat; }
    bool isCancelled() const { return m_cancelled; }

    void assetComplete(const BaseAssetPtr &writer, int status) override;

    /// Makes the asset that writes the sidecar of a master. Set by its room.
    static std::function<BaseAssetPtr(const DbID &master, bool ownFormat)> s_makeWriter;

public slots:
    /// Masters were queued.
    virtual void itemAdded();

signals:
    /// The numbers above are new.
    void changed();

private:
    template <class> friend class Sole;
    template <bool ownFormat> friend class XmpManagerOf;

    explicit XmpManager(bool ownFormat);
    XmpExportTable &table() const;
    void refill();
    void startNext();
    void report(int remaining);

    const bool m_ownFormat;
    CatalogChores m_chores;
    bool m_refilling = false;
    bool m_refillAgain = false;
    BaseAssetPtr m_writer;
    DbID m_master;          ///< whose sidecar is being written
    QList<DbID> m_taken;    ///< from the queue, and next
    QList<DbID> m_finished; ///< and still in the queue
    QList<DbID> m_failed;
    int m_remaining = 0;
    int m_completed = 0;
    bool m_cancelled = false;
};
