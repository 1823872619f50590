#pragma once

#include "core/values/DbID.h"
#include "settings/model/NewSettingsItem.h"
#include "settings/model/Settings.h"

#include <memory>

/// A step of a version's undo history: an edit, or a run of edits of the same controls. Belongs to the GUI thread.
class SettingsHistoryRecord
{
public:
    /// A step that the catalog has.
    SettingsHistoryRecord(const QMultiMap<int, NewSettingsItem> &rows, const QString &name, qint64 revision);
    /// An edit that `current` hasn't taken yet.
    SettingsHistoryRecord(DbID settings, const Settings &current, const Settings &change, const QString &name);

    QString name;
    bool closed = false;  ///< later edits begin a step of their own
    bool unsaved = true;
    const qint64 revision;

    /// The changes that take the step back and make it again.
    const Settings *undo() const;
    const Settings *redo() const;
    /// By layer, with old and new values.
    const QMultiMap<int, NewSettingsItem> &rows() const { return m_rows; }

    /// Stands in steps that brought in what others had written into the sidecar.
    static constexpr QLatin1String fromSidecar{"-sidecar"};
    /// Stands in steps that gave a layer or region another number, with both as EditTimes::keepApart() names them.
    static constexpr QLatin1String renumbered{"-renumbered"};
    void note(const QString &name, const QString &old = {}, const QString &value = {});
    /// Takes in another edit of the same controls, which `current` hasn't taken yet.
    void merge(DbID settings, const Settings &current, const Settings &change);

private:
    mutable std::unique_ptr<Settings> m_change; // of stored steps only made when wanted
    mutable std::unique_ptr<Settings> m_inverse;
    QMultiMap<int, NewSettingsItem> m_rows;
};

/// The rows of a step that turns one into the other: only what differs.
QMultiMap<int, NewSettingsItem> changedRows(const Settings &from, const Settings &to);

/// Takes a step back, or makes it again, in settings that somebody else may have changed since. A value changes only if it still is what the step had
/// made of it; what only means something together, as a light or a local layer, changes as a whole or not at all. Steps since then may have given layers and
/// regions other numbers.
Settings replayed(QMultiMap<int, NewSettingsItem> stepRows, bool forward, const Settings &present, const QList<QMultiMap<int, NewSettingsItem>> &since = {});

using HistoryRecordPtr = std::shared_ptr<SettingsHistoryRecord>;
