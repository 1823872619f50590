#include "Commands/SelectionCommand.h"

#include "Commands/Commander.h"

SelectionCommand::State SelectionCommand::now()
{
    const SelectionList &list = Commander::the()->selection();
    return {list.selectedList(), list.lastTouched()};
}

void SelectionCommand::restore(const State &state)
{
    SelectionList &list = Commander::the()->selection();
    list.beginChange();
    list.setList(state.records);
    list.setLastTouched(state.lastTouched);
    list.endChange();
}

void SelectionCommand::finalize() { m_after = now(); }

bool SelectionCommand::redo()
{
    if (std::exchange(m_isDone, true)) {
        restore(m_after);
        return true;
    }
    m_before = now(); // not earlier, as steps before this one in the line may have changed the selection
    if (m_change) {
        SelectionList &list = Commander::the()->selection();
        list.beginChange();
        std::exchange(m_change, {})(list); // deletes the function, which may hold the browser's whole list
        list.endChange();
    }
    finalize();
    return true;
}

bool SelectionCommand::undo()
{
    restore(m_before);
    return true;
}
