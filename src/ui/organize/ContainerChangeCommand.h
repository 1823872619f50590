#pragma once

#include "Commands/SelectionCommand.h"
#include "tasks/assets/AssetPtr.h"

#include <QCoreApplication>
#include <QVariant>

class ContainerPanel;
class NContainerAsset;

/// The user has chosen something else to be shown. Nothing is selected there yet; undo brings back the choice in all panels, and
/// what was selected.
class ContainerChangeCommand : public SelectionCommand
{
    Q_DECLARE_TR_FUNCTIONS(ContainerChangeCommand)

public:
    /// The panels outlive the step. They stand as the user wants them by now; `before` is what each chose until then, and `chosen` says
    /// what follows from their choice.
    ContainerChangeCommand(const QList<ContainerPanel *> &panels, const QList<QVariant> &before, const std::function<AssetPtr<NContainerAsset>()> &chosen);

    bool undo() override;
    bool redo() override;

private:
    struct Choice
    {
        QList<QVariant> states;
        AssetPtr<NContainerAsset> container;
    };
    void show(Choice &choice) const;

    const QList<ContainerPanel *> m_panels;
    const std::function<AssetPtr<NContainerAsset>()> m_chosen;
    Choice m_before, m_after;
    bool m_isFirst = true;
};
