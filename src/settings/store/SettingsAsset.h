#pragma once

#include "catalog/tables/SettingsTable.h"
#include "settings/store/EditTimes.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "tasks/io/IoAsset.h"

class EditedVersion;

/// A version's settings and their undo history. A child of the version, whose class implements EditedVersion.
///
/// settings() can be called on any thread. The returned object never changes, as edits publish a new one. Edits and the
/// history belong to the GUI thread, which first waits until the asset is valid. An edit is made like this:
///
///     if (!asset->merge(change, name)) // the same controls as before?
///         asset->addHistory(asset->makeNewSettingsHistoryRecord(change, name));
///     asset->changeSettings(&change);
///
/// Two seconds after the last edit, the version's settings writer calls write().
class SettingsAsset : public RowAsset
{
public:
    /// `settings`: the version's settingID.
    SettingsAsset(const BaseAssetPtr &version, DbID settings);
    ~SettingsAsset() override;

    bool valid() override { return m_loaded; }
    TMReturnStatus run() override;
    /// Has the rows read again after others have written them. Does nothing and returns false if edits wait to be
    /// written.
    bool invalidate();
    /// Shows a change of the rows that was written elsewhere, until the rows are read again.
    void showStoredChange(const Settings &change);

    BaseAssetPtr version() const { return parentAsset(); }
    std::shared_ptr<const Settings> settings() const;

    /// Applies a change, notifies the followers before and after it, and has it written soon. `takesBack`: the change
    /// is an undo, see EditTimes.
    bool changeSettings(const Settings *change, bool takesBack = false);
    /// Like changeSettings(), but also adds a step to the history and returns it.
    HistoryRecordPtr edit(const Settings &change, const QString &name, bool takesBack = false);
    /// Returns when the values in settings() were changed.
    EditTimes times() const;
    /// For changes that were made elsewhere, at other times.
    void setTimes(const EditTimes &times);
    /// True if the catalog has lost values, as in a damaged file. The photo's sidecar may still have them, so it has to
    /// be read before it is replaced.
    bool hasLost() const { return m_hasLost; }
    void lossIsNoted() { m_hasLost = false; }
    /// Writes everything that isn't stored yet. Call it with NewSettingsTable::s_rwLock locked for writing, and without
    /// the data lock, as it may have to wait for the catalog. If it returns false or throws, everything still waits to
    /// be written. `stored` and `times` receive what the rows then contain, which further edits may already have
    /// changed.
    bool write(std::shared_ptr<const Settings> *stored = nullptr, EditTimes *times = nullptr);

    // The history, the oldest step first
    const QList<HistoryRecordPtr> &history();
    /// The index of the last applied step, or -1.
    int historyIndex();
    void setHistoryIndex(int index);
    HistoryRecordPtr historyAt(int index) { return history().value(index); }
    HistoryRecordPtr currentHistoryRecord() { return historyAt(historyIndex()); }
    /// The revision of the current step, or -1.
    qint64 historyRevision();
    /// Undoes the current step, or redoes the next one. Returns false if there is none.
    bool undo();
    bool redo();

    /// True if the current step is still open and changes the same options.
    bool canMerge(const Settings &change);
    /// If canMerge(), adds a change to the current step. Call it before the change is applied.
    bool merge(const Settings &change, const QString &name);
    HistoryRecordPtr makeNewSettingsHistoryRecord(const Settings &change, const QString &name);
    /// Makes the record the current step. Removes the steps after the present one, like pruneHistory().
    void addHistory(const HistoryRecordPtr &record);
    /// Makes the next edit a step of its own.
    void closeCurrentHistory();
    /// Removes the steps after the current one and returns them.
    QList<HistoryRecordPtr> pruneHistory();
    void restoreHistory(const QList<HistoryRecordPtr> &records);

private:
    EditedVersion *editedVersion() const;
    bool readHistory(QList<HistoryRecordPtr> &history) const;
    void publish(std::shared_ptr<const Settings> settings);
    void hideSteps(const QList<HistoryRecordPtr> &records, bool hide);

    std::atomic<bool> m_loaded{false};
    std::atomic<bool> m_toldOfFailure{false};
    std::atomic<bool> m_hasLost{false};
    mutable std::mutex m_publishing;
    std::shared_ptr<const Settings> m_settings; // protected by m_publishing
    // Protected by the data lock
    SettingsTableItem m_tableItem; // its times stay a text until they are needed, which is rare
    QList<HistoryRecordPtr> m_history;
    int m_historyIndex = -1;
    QMap<qint64, bool> m_hiddenSteps; // "remove" flags that have yet to be written, by revision
    EditTimes m_changed;              // edits that m_tableItem.times doesn't contain
    qint64 m_lastEdit = 0;            // the time of the last edit before these, and of all values without a time

public:
    // --- Neither program uses what follows

    /// The stored date of the last change, in UTC.
    BString modifiedDate() const;
};
