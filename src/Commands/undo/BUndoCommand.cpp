#include "Commands/undo/BUndoCommand.h"

#include <QCoreApplication>

BUndoCommand::~BUndoCommand() = default;

bool BUndoCommand::undo()
{
    bool succeeded = true;
    for (auto child = m_children.rbegin(); child != m_children.rend(); ++child)
        succeeded = (*child)->undo() && succeeded;
    return succeeded;
}

bool BUndoCommand::redo()
{
    bool succeeded = true;
    for (const auto &child : m_children)
        succeeded = child->redo() && succeeded;
    return succeeded;
}

QString BUndoCommand::withCount(const QString &text, qsizetype photos)
{
    return photos < 2 ? text : QCoreApplication::translate("BUndoCommand", "%1: %n photos", nullptr, int(photos)).arg(text);
}

const BUndoCommand *BUndoCommand::child(int index) const
{
    return index >= 0 && index < childCount() ? m_children[size_t(index)].get() : nullptr;
}
