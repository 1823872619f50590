#pragma once

#include "catalog/tables/AssetDB.h"
#include "settings/model/NewSettingsItem.h"

#include <QMap>
#include <QMultiMap>

#include <mutex>
#include <shared_mutex>

/// The values of settings as rows: one for each option, and for a list one for each element, in a separate table.
class NewSettingsTable : public AssetDB
{
public:
    NewSettingsTable() : AssetDB("NEWSETTINGS") {}

    /// Lock it for writing to write the rows of a version's settings, and for reading to load them, so that no thread
    /// reads half of them. Lock it before the data lock of a settings asset. It isn't recursive.
    static std::shared_timed_mutex s_rwLock;

    bool initialize(DbIndex db) override;
    /// Which stored lists, such as keywords, are replaced: those that are written, all, or none.
    enum Lists { ReplaceWritten, ReplaceAll, Append };
    /// Replaces the rows of one set of settings; for lists see Lists. Does nothing if there are no rows.
    bool addOrUpdate(QMultiMap<int, NewSettingsItem> rows, DbIndex db, Lists lists = ReplaceWritten) const;
    /// Also returns the rows of removed settings. `layer`: -1 for all layers.
    bool getItems(QMultiMap<int, NewSettingsItem> &rows, DbID settings, int layer = -1) const;
    /// Copies settings, to a new id if `to` is invalid. Returns the id, or 0:0 after a failure. Adds no row to
    /// Settings.
    DbID duplicateSettings(DbID from, DbID to);
    bool removeID(DbID settings) override { return setAllRemoved(settings, true); }
    bool unRemoveID(DbID settings) override { return setAllRemoved(settings, false); }
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    static bool addRowsOfAbsentPlugins(BSqlQuery &query, quint64 settings, QMultiMap<int, NewSettingsItem> &rows);
    static bool setAllRemoved(DbID settings, bool removed);

public:
    // --- Neither program uses what follows

    /// Also deletes the history.
    bool deleteSettings(DbID settings);
};

/// The changes that each step of the undo history has made.
class HistoryTable : public AssetDB
{
public:
    HistoryTable() : AssetDB("HISTORY") {}

    bool initialize(DbIndex db) override;
    bool addHistory(const QMultiMap<int, NewSettingsItem> &rows, DbID settings);
    /// Reads the rows, by revision.
    bool getHistory(QMultiMap<qint64, NewSettingsItem> &rows, DbID settings) const;
    /// Hides steps that a new edit has replaced, or shows them again.
    bool setStepsRemoved(DbID settings, const QList<qint64> &revisions, bool removed);
    /// Notes that an import has added keywords or presets to settings, so that the sidecar is written.
    bool setImported(DbID settings);
};

/// The steps of the undo history with their names. All versions of a catalog share one sequence of numbers, in which
/// later steps have higher ones.
class RevisionTable : public AssetDB
{
public:
    RevisionTable() : AssetDB("REVISION") {}

    bool initialize(DbIndex db) override;
    void opened(DbIndex db) override { initRevisions(db); }
    void initRevisions(DbIndex db);

    /// Returns the next number. Its row is added later by writeRevision().
    qint64 drawRevision(DbIndex db);
    /// Returns the next number and adds its row. Returns -1 after a failure.
    qint64 newRevision(DbIndex db, const QString &name);
    /// Returns -1 after a failure. An existing row keeps its name.
    qint64 writeRevision(DbIndex db, const QString &name, qint64 revision);
    bool revisionNames(QMap<qint64, QString> &names, const QList<qint64> &revisions, DbIndex db) const;

private:
    std::mutex m_mutex;
    QMap<DbIndex, qint64> m_next;
};

struct SettingsTables
{
    NewSettingsTable newSettings;
    HistoryTable history;
    RevisionTable revisions;

    static SettingsTables &instance();
};
