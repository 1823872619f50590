#include "ui/organize/ContainerChangeCommand.h"

#include "ui/desk/ContainerPanel.h"

static QList<QVariant> statesOf(const QList<ContainerPanel *> &panels)
{
    QList<QVariant> states;
    for (const ContainerPanel *panel : panels)
        states += panel->state();
    return states;
}

ContainerChangeCommand::ContainerChangeCommand(const QList<ContainerPanel *> &panels, const QList<QVariant> &before, const std::function<void()> &show)
    : SelectionCommand(tr("Change Container"), [](SelectionList &list) { list.setList({}); })
    , m_panels(panels)
    , m_show(show)
    , m_before(before)
    , m_after(statesOf(panels))
{
}

void ContainerChangeCommand::choose(const QList<QVariant> &states) const
{
    for (qsizetype panel = 0; panel < m_panels.size(); ++panel)
        m_panels[panel]->setState(states.value(panel));
    m_show();
}

bool ContainerChangeCommand::undo()
{
    choose(m_before);
    return SelectionCommand::undo();
}

bool ContainerChangeCommand::redo()
{
    std::exchange(m_isFirst, false) ? m_show() : choose(m_after);
    return SelectionCommand::redo();
}
