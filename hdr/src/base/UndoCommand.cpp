#include "base/UndoCommand.h"

#include <set>

const UndoCommand::CommandType UndoCommand::InitType = registerCommand(0);

UndoCommand::CommandType UndoCommand::registerCommand(CommandType wish)
{
    static std::set<CommandType> taken;
    const CommandType type = taken.contains(wish) ? *taken.rbegin() + 1 : wish;
    taken.insert(type);
    return type;
}
