#pragma once

#include "options/list/BaseOptionList.h"

/// What the options are that a list holds, in the order of its table.
///
///     for (const OptionDefinition *option : heldOptions(list))
inline std::vector<const OptionDefinition *> heldOptions(const BaseOptionList &list)
{
    std::vector<const OptionDefinition *> held;
    for (int slot = 0; slot < list.table()->count(); ++slot)
        if (list.contains(slot))
            held.push_back(list.table()->definition(slot));
    return held;
}
