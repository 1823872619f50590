#pragma once

#include "Commands/SelectionCommand.h"

#include <QCoreApplication>
#include <QVariant>

class ContainerPanel;

/// The undo step for choosing other photos in the panels of the tool box. Clears the selection. Undo restores the
/// choice in all panels, and the selection.
class ContainerChangeCommand : public SelectionCommand
{
    Q_DECLARE_TR_FUNCTIONS(ContainerChangeCommand)

public:
    /// The panels have to exist as long as the step, and already show the new choice. `before`: their previous states.
    /// `show`: updates the browser from the panels.
    ContainerChangeCommand(const QList<ContainerPanel *> &panels, const QList<QVariant> &before, const std::function<void()> &show);

    bool undo() override;
    bool redo() override;

private:
    void choose(const QList<QVariant> &states) const;

    const QList<ContainerPanel *> m_panels;
    const std::function<void()> m_show;
    const QList<QVariant> m_before, m_after;
    bool m_isFirst = true;
};
