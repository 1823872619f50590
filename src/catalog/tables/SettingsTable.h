#pragma once

#include "catalog/tables/AssetDB.h"

#include <QDateTime>

struct SettingsTableItem
{
    DbID id;
    qint64 currentHistory = 0; ///< the revision of its history that the set stands at, -1 without a history
    BString modifiedDate;      ///< UTC, "yyyy-MM-dd HH:mm:ss.zzz"

    // When the values were changed, as texts of EditTimes
    QString times;
    QString changed; ///< by the user, of which the sidecar doesn't tell yet. Begins with the date of the last edit before, and a "|"
};

/// One row for each set of adjustments; its values stand in the tables of the settings room.
class SettingsTable : public AssetDB
{
public:
    SettingsTable() : AssetDB("Settings") {}

    bool initialize(DbIndex db) override;
    /// Under a new id, which it returns; its row id is 0 after a failure. The item stays as it is.
    DbID addSettings(SettingsTableItem &item, DbIndex db);
    /// False, with the item unchanged, when there is no such set.
    bool getItem(SettingsTableItem &item) const;
    bool updateSettings(SettingsTableItem &item);
    /// For an UPDATE of the table: the date of an edit at the time of `now`, an SQL parameter. It is always later than the one before,
    /// and than that of the sidecar, which another computer's clock may have given: so it shows that the sidecar is older.
    static QString editDate(QLatin1String now);
    /// The set stands in a sidecar of that date. If it has changed since `seen`, its date becomes a later one.
    bool setSidecarDate(const DbID &id, const QDateTime &sidecar, const BString &seen);
    /// In place of what was noted and changed before. If `seen` isn't empty, only if the set hasn't changed since.
    bool setTimes(const DbID &id, const QString &times, const BString &seen = {});
    void opened(DbIndex db) override;
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

    // --- Neither program uses what follows

    /// Under an id that the caller has taken.
    bool addSettings(DbID id, DbIndex db);
};
