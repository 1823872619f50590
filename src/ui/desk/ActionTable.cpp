#include "ui/desk/ActionTable.h"

ActionTable::ActionTable()
{
    for (auto &group : m_groups)
        group = std::make_unique<QActionGroup>(nullptr);
}

ActionTable::~ActionTable() = default;

void ActionTable::add(QAction *action, Actions id)
{
    action->setProperty("Action", int(id));
    if (id < count)
        m_actions[size_t(id)] = action;
}
