#pragma once

#include "Commands/undo/StepLine.h"
#include "settings/model/NewSettingsItem.h"

class SettingsAsset;

/// Goes to a step in a photo's own history, and leaves that history as it is. If anything but a step of the undo stack
/// has changed the photo since, undo keeps that change.
class CHistoryCommand : public BCommand, public PhotoStep
{
public:
    /// `step`: counted from 1; 0 is the state before the first step.
    CHistoryCommand(const DbID &version, int step, const QString &text) : BCommand(text), m_version(version), m_target(step - 1) {}

    QList<DbID> photos() const override { return {m_version}; }
    bool redo() override;
    bool undo() override;

private:
    void go(SettingsAsset &settings, qint64 from, qint64 to, const QString &name);

    const DbID m_version;
    const int m_target;
    bool m_isDone = false;
    qint64 m_from = -1, m_to = -1; ///< revisions
    QMultiMap<int, NewSettingsItem> m_wayBack;
};
