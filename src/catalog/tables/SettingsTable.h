#pragma once

#include "catalog/tables/AssetDB.h"

#include <QDateTime>

struct SettingsTableItem
{
    DbID id;
    qint64 currentHistory = 0; ///< the current revision in the history, or -1 without a history
    BString modifiedDate;      ///< UTC, "yyyy-MM-dd HH:mm:ss.zzz"

    // When the values were changed; see EditTimes::text()
    QString times;
    /// The user's changes that the sidecar doesn't have yet, after the date of the previous edit and a "|".
    QString changed;
};

/// One row for each set of adjustments. The values are in the tables of src/settings.
class SettingsTable : public AssetDB
{
public:
    SettingsTable() : AssetDB("Settings") {}

    bool initialize(DbIndex db) override;
    /// Adds a set and returns its new id, whose row is 0 after a failure. Doesn't change the item.
    DbID addSettings(SettingsTableItem &item, DbIndex db);
    /// False, with the item unchanged, if there is no such set.
    bool getItem(SettingsTableItem &item) const;
    bool updateSettings(SettingsTableItem &item);
    /// Returns an SQL expression for UPDATEs of this table, for the date of an edit. `now`: the SQL parameter with the
    /// current time. The result is always later than the last edit and the sidecar, even if another computer's clock is
    /// fast. So it shows that the sidecar is outdated.
    static QString editDate(QLatin1String now);
    /// Call it when a sidecar with this date has the set. If the set has changed since `seen`, it gets a later date.
    bool setSidecarDate(const DbID &id, const QDateTime &sidecar, const BString &seen);
    /// Replaces `times`, and clears `changed`. If `seen` isn't empty, only if the set hasn't changed since.
    bool setTimes(const DbID &id, const QString &times, const BString &seen = {});
    void opened(DbIndex db) override;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// Adds a set with an id that the caller has already created.
    bool addSettings(DbID id, DbIndex db);
};
