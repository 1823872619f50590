#pragma once

#include "catalog/tables/AssetDB.h"

#include <QList>
#include <QVariant>

/// A table of the root database with catalog rows that are waiting to be processed. It is kept when the program ends.
///
/// An entry that was taken is "in flight" until it is removed. If its row is queued again meanwhile, because it has
/// changed, the entry waits once more after that. Entries of unmounted catalogs are kept, but not returned. Those of
/// catalogs that this installation no longer knows are deleted.
class WorkQueue : public AssetDB
{
public:
    bool initialize(DbIndex db = 0) override;
    bool isRootDbTable() const override { return true; }
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    /// Includes entries in flight, but not reserved ones.
    int count() const;
    /// Takes up to `limit` entries, which are in flight then.
    QList<DbID> grab(int limit) const;
    /// Takes these entries before their turn, if they are waiting.
    QList<DbID> grab(const QList<DbID> &wanted) const;
    /// Removes all entries or none. Those that were queued again wait once more.
    bool removeAllOf(const QList<DbID> &rows) const;
    /// Like removeAllOf(), for entries that can't be processed now: they wait again after the next start.
    bool postpone(const QList<DbID> &rows) const;

protected:
    enum InFlight { Waiting = 0, Taken = 1, TakenAndQueuedAgain = 2, Reserved = 3 };

    /// A value for `order`: the newest first. A row that is queued again counts as new.
    static constexpr char newestFirst[] = "rowid DESC";

    /// `moreColumns`: columns after the id, such as "jobUid TEXT, ". `order`: the SQL order in which entries are taken.
    WorkQueue(const char *name, const char *moreColumns, const char *order);

    /// Returns true if the row is waiting now because of this call. Failures are logged.
    bool add(BSqlQuery &query, const DbID &row, bool tmp, bool *failed) const;
    /// Adds all rows or none.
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
