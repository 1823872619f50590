#pragma once

#include "core/values/DbID.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"

#include <memory>

/// A step of a version's undo history: an edit, or consecutive edits of the same controls. GUI thread only.
class SettingsHistoryRecord
{
public:
    /// For a step that is stored in the catalog.
    SettingsHistoryRecord(const QMultiMap<int, NewSettingsItem> &rows, const QString &name, qint64 revision);
    /// For an edit that isn't applied to `current` yet.
    SettingsHistoryRecord(DbID settings, const Settings &current, const Settings &change, const QString &name);

    QString name;
    bool closed = false;  ///< later edits aren't merged into this step
    bool unsaved = true;
    const qint64 revision;

    /// The changes that undo and redo the step.
    const Settings *undo() const;
    const Settings *redo() const;
    /// The rows by layer, with old and new values.
    const QMultiMap<int, NewSettingsItem> &rows() const { return m_rows; }

    /// The name of a row in steps that have read changes of others from the sidecar.
    static constexpr QLatin1String fromSidecar{"-sidecar"};
    /// The name of a row in steps that have renumbered a layer or region. Its values are the old and the new number, as
    /// EditTimes::unifyNumbers() writes them.
    static constexpr QLatin1String renumbered{"-renumbered"};
    void note(const QString &name, const QString &old = {}, const QString &value = {});
    /// Merges another edit of the same controls, which isn't applied to `current` yet.
    void merge(DbID settings, const Settings &current, const Settings &change);

private:
    mutable std::unique_ptr<Settings> m_change; // for stored steps, created on first use
    mutable std::unique_ptr<Settings> m_inverse;
    QMultiMap<int, NewSettingsItem> m_rows;
};

/// Returns the rows of a step that turns `from` into `to`. Contains only what differs.
QMultiMap<int, NewSettingsItem> changedRows(const Settings &from, const Settings &to);

/// Returns the change that undoes or redoes a step in settings which may have been changed otherwise since. A value is
/// only changed if it still is what the step has made of it. Options that only have a meaning together, such as a white
/// balance or a local layer, are changed completely or not at all. `since`: later steps, which may have given layers
/// and regions other numbers.
Settings replayed(QMultiMap<int, NewSettingsItem> stepRows, bool forward, const Settings &present, const QList<QMultiMap<int, NewSettingsItem>> &since = {});

using HistoryRecordPtr = std::shared_ptr<SettingsHistoryRecord>;
