#pragma once

#include "options/list/BaseOptionList.h"

/// Returns the definitions of all options that a list has, in the order of its table.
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
