#include "ui/organize/ContainerChangeCommand.h"

#include "Asset/query/NContainerAsset.h"
#include "ui/desk/ContainerPanel.h"
#include "ui/desk/Desk.h"

static QList<QVariant> statesOf(const QList<ContainerPanel *> &panels)
{
    QList<QVariant> states;
    for (const ContainerPanel *panel : panels)
        states += panel->state();
    return states;
}

ContainerChangeCommand::ContainerChangeCommand(const QList<ContainerPanel *> &panels, const QList<QVariant> &before,
                                               const std::function<AssetPtr<NContainerAsset>()> &chosen)
    : SelectionCommand(tr("Change Container"), [](SelectionList &list) { list.setList({}); })
    , m_panels(panels)
    , m_chosen(chosen)
    , m_before{before, nullptr}
    , m_after{statesOf(panels), chosen()}
{
}

void ContainerChangeCommand::show(Choice &choice) const
{
    for (qsizetype panel = 0; panel < m_panels.size(); ++panel)
        m_panels[panel]->setState(choice.states.value(panel));
    if (choice.container && choice.container->lacksCatalog())
        choice.container = m_chosen();
    Desk::instance().browser.setContainer(choice.container);
}

bool ContainerChangeCommand::undo()
{
    show(m_before);
    return SelectionCommand::undo();
}

bool ContainerChangeCommand::redo()
{
    if (std::exchange(m_isFirst, false)) {
        m_before.container = Desk::instance().browser.container(); // choices before it in line have been made by now
        Desk::instance().browser.setContainer(m_after.container);
    } else {
        show(m_after);
    }
    return SelectionCommand::redo();
}
