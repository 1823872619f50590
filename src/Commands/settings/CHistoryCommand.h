#pragma once

#include "Commands/undo/StepLine.h"
#include "settings/model/NewSettingsItem.h"

class SettingsAsset;

/// Goes to a step of a photo's own history, which itself stays as it is. If anything but steps of the stack has changed the photo by
/// the time that this is taken back, what it did stays.
class CHistoryCommand : public BCommand, public PhotoStep
{
public:
    /// Steps count from 1; 0 is the state before them all.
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
