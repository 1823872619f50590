#pragma once

#include "Commands/undo/StepLine.h"

/// Goes to a step of a photo's own history, which itself stays as it is.
class CHistoryCommand : public BCommand, public PhotoStep
{
public:
    /// Steps count from 1; 0 is the state before them all.
    CHistoryCommand(const DbID &version, int step, const QString &text) : BCommand(text), m_version(version), m_target(step - 1) {}

    QList<DbID> photos() const override { return {m_version}; }
    bool redo() override;
    bool undo() override { return go(m_start); }

private:
    bool go(int step) const;

    const DbID m_version;
    const int m_target;
    int m_start = -1;
};
