#pragma once

#include "Commands/SelectionCommand.h"

#include <QCoreApplication>
#include <QVariant>

class ContainerPanel;

/// The user has chosen something else to be shown. Nothing is selected there yet; undo brings back the choice in all panels, and
/// what was selected.
class ContainerChangeCommand : public SelectionCommand
{
    Q_DECLARE_TR_FUNCTIONS(ContainerChangeCommand)

public:
    /// The panels outlive the step. They stand as the user wants them by now; `before` is what each chose until then, and `show` has the
    /// browser follow them.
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
