#pragma once

#include "catalog/tables/SettingsTable.h"
#include "settings/store/EditTimes.h"
#include "settings/store/SettingsHistoryRecord.h"
#include "tasks/io/IoAsset.h"

class EditedVersion;

/// A version's settings and their undo history. A child of the version, whose class implements EditedVersion.
///
/// Any thread reads settings(), which never change: an edit publishes new ones. Edits and the history belong to the GUI
/// thread, which first waits until the asset is valid. An edit goes like this:
///
///     if (!asset->merge(change, name)) // the same controls as before?
///         asset->addHistory(asset->makeNewSettingsHistoryRecord(change, name));
///     asset->changeSettings(&change);
///
/// Two seconds after the last edit the version's settings writer calls write().
class SettingsAsset : public RowAsset
{
public:
    /// The id is the version's settingID.
    SettingsAsset(const BaseAssetPtr &version, DbID settings);
    ~SettingsAsset() override;

    bool valid() override { return m_loaded; }
    TMReturnStatus run() override;
    /// Has the rows read again, after others have written to them. Refused while edits wait to be written.
    bool invalidate();
    /// Shows a change that others have written to the rows, until they are read again.
    void showStoredChange(const Settings &change);

    BaseAssetPtr version() const { return parentAsset(); }
    std::shared_ptr<const Settings> settings() const;

    /// Applies a change, tells the followers before and after it, and has it written soon. `takesBack`: an undo makes it, see EditTimes.
    bool changeSettings(const Settings *change, bool takesBack = false);
    /// The same, as a step of its own in the history.
    HistoryRecordPtr edit(const Settings &change, const QString &name, bool takesBack = false);
    /// When the values were changed that settings() has.
    EditTimes times() const;
    /// For changes that were made elsewhere, and at other times.
    void setTimes(const EditTimes &times);
    /// Whether the catalog has lost values, as in a damaged file. The photo's sidecar may still have them, and so has to be read before it is replaced.
    bool hasLost() const { return m_hasLost; }
    void lossIsNoted() { m_hasLost = false; }
    /// Writes what isn't stored yet. To be called with NewSettingsTable::s_rwLock held for writing, and without the data
    /// lock, as it may have to wait for its turn on the catalog. After a false, or an exception, all still waits to be written.
    /// `stored` and `times` get what the rows then hold; the user may already be further.
    bool write(std::shared_ptr<const Settings> *stored = nullptr, EditTimes *times = nullptr);

    // The history, the oldest step first
    const QList<HistoryRecordPtr> &history();
    /// The last step applied, or -1.
    int historyIndex();
    void setHistoryIndex(int index);
    HistoryRecordPtr historyAt(int index) { return history().value(index); }
    HistoryRecordPtr currentHistoryRecord() { return historyAt(historyIndex()); }
    /// The revision of the current step, or -1.
    qint64 historyRevision();
    /// Takes the current step back, or makes the next one again. False if there is none.
    bool undo();
    bool redo();

    /// Whether the current step is still open and changes the same things.
    bool canMerge(const Settings &change);
    /// If canMerge(): adds to the current step a change that isn't applied yet.
    bool merge(const Settings &change, const QString &name);
    HistoryRecordPtr makeNewSettingsHistoryRecord(const Settings &change, const QString &name);
    /// The record becomes the current step. Steps after the present one go, as with pruneHistory().
    void addHistory(const HistoryRecordPtr &record);
    /// The next edit begins a step of its own.
    void closeCurrentHistory();
    /// Takes out the steps after the current one.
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
    std::shared_ptr<const Settings> m_settings; // under m_publishing
    // Under the data lock
    SettingsTableItem m_tableItem; // its times as a text, as few are ever asked
    QList<HistoryRecordPtr> m_history;
    int m_historyIndex = -1;
    QMap<qint64, bool> m_hiddenSteps; // revisions whose mark in the catalog waits to be written
    EditTimes::Times m_changed;       // the edits that m_tableItem.times lacks
    qint64 m_lastEdit = 0;            // before these. Values without a time are as old

public:
    // --- Neither program uses what follows

    /// The stored date of the last change, in UTC.
    BString modifiedDate() const;
};
