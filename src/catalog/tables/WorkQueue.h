#pragma once

#include "catalog/tables/AssetDB.h"

#include <QList>
#include <QVariant>

/// A table of the root database with rows of catalogs that wait for something to be done with them. It outlives the run.
///
/// Whoever takes an entry has it "in flight", and removes it when he is done. If the row was queued again meanwhile, for
/// it has changed since, it then waits once more. Entries of a catalog that isn't mounted now stay, and nobody sees them;
/// those of a catalog that this installation no longer knows are dropped.
class WorkQueue : public AssetDB
{
public:
    bool initialize(DbIndex db = 0) override;
    bool isRootDbTable() const override { return true; }
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    /// Entries in flight count too, reserved ones don't.
    int count() const;
    /// Takes up to so many, which then are in flight.
    QList<DbID> grab(int limit) const;
    /// Takes those of these that wait, out of turn.
    QList<DbID> grab(const QList<DbID> &wanted) const;
    /// All or none. Those that were queued again wait once more.
    bool removeAllOf(const QList<DbID> &rows) const;
    /// The same for entries that can't be done now: they wait from the next start on.
    bool postpone(const QList<DbID> &rows) const;

protected:
    enum InFlight { Waiting = 0, Taken = 1, TakenAndQueuedAgain = 2, Reserved = 3 };

    /// An order in which a row that is queued again counts as new.
    static constexpr char newestFirst[] = "rowid DESC";

    /// `moreColumns` stand behind the id, such as "jobUid TEXT, "; `order` says who is served first.
    WorkQueue(const char *name, const char *moreColumns, const char *order);

    /// True when the row waits now because of this call. Failures are logged.
    bool add(BSqlQuery &query, const DbID &row, bool tmp, bool *failed) const;
    /// All or none, at once.
    bool addAll(const QList<DbID> &rows, bool tmp) const;
    bool resetInFlight() const;

    static QString guidText(const DbID &row);

private:
    QString schema() const;
    QList<DbID> grabWhere(const QString &condition, const QVariantList &values, int limit) const;
    bool runForAll(const QList<DbID> &rows, const QStringList &statements) const;
    bool insert(BSqlQuery &query, DbIndex catalog, const QStringList &ids, bool tmp) const;

    const QString m_moreColumns;
    const QString m_order;
};
