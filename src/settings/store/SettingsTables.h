#pragma once

#include "catalog/tables/AssetDB.h"
#include "settings/model/NewSettingsItem.h"

#include <QMap>
#include <QMultiMap>

#include <mutex>
#include <shared_mutex>

/// The values of settings, as rows: one for each option, and for lists one for each element in a table of their own.
class NewSettingsTable : public AssetDB
{
public:
    NewSettingsTable() : AssetDB("NEWSETTINGS") {}

    /// Held for writing by who writes the rows of a version's settings, and for reading by who loads them, so that nobody
    /// sees half of them. It comes before the data lock of a settings asset, and can't be taken twice.
    static std::shared_timed_mutex s_rwLock;

    bool initialize(DbIndex db) override;
    /// Which stored lists go, such as keywords: those that are written anew, all, or none.
    enum Lists { ReplaceWritten, ReplaceAll, Append };
    /// Replaces the rows of one set of settings, but see Lists. Without rows nothing is written.
    bool addOrUpdate(QMultiMap<int, NewSettingsItem> rows, DbIndex db, Lists lists = ReplaceWritten) const;
    /// Also of removed settings. Layer -1 stands for all.
    bool getItems(QMultiMap<int, NewSettingsItem> &rows, DbID settings, int layer = -1) const;
    /// Under a new id if `to` isn't one. Returns the id, or 0:0 after a failure. Makes no row in the table Settings.
    DbID duplicateSettings(DbID from, DbID to);
    bool removeID(DbID settings) override { return setAllRemoved(settings, true); }
    bool unRemoveID(DbID settings) override { return setAllRemoved(settings, false); }
    bool upgrade(unsigned step, DbIndex db, BSqlQuery &query) override;

private:
    static bool addRowsOfAbsentPlugins(BSqlQuery &query, quint64 settings, QMultiMap<int, NewSettingsItem> &rows);
    static bool setAllRemoved(DbID settings, bool removed);

public:
    // --- Neither program uses what follows

    /// With their history.
    bool deleteSettings(DbID settings);
};

/// What each step of the undo history changed.
class HistoryTable : public AssetDB
{
public:
    HistoryTable() : AssetDB("HISTORY") {}

    bool initialize(DbIndex db) override;
    bool addHistory(const QMultiMap<int, NewSettingsItem> &rows, DbID settings);
    /// Keyed by revision.
    bool getHistory(QMultiMap<qint64, NewSettingsItem> &rows, DbID settings) const;
    /// Hides steps that a new edit has replaced, or shows them again.
    bool setStepsRemoved(DbID settings, const QList<qint64> &revisions, bool removed);
    /// Notes that an import has changed settings from a sidecar, so that this is written anew.
    bool setImported(DbID settings);
};

/// The steps of the undo history, with their names. They are numbered across all versions of a catalog, in the order in
/// which they were made.
class RevisionTable : public AssetDB
{
public:
    RevisionTable() : AssetDB("REVISION") {}

    bool initialize(DbIndex db) override;
    void opened(DbIndex db) override { initRevisions(db); }
    void initRevisions(DbIndex db);

    /// The next number. Its row comes later, by writeRevision().
    qint64 drawRevision(DbIndex db);
    /// The next number, with its row; -1 after a failure.
    qint64 newRevision(DbIndex db, const QString &name);
    /// -1 after a failure. A row that exists keeps its name.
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
