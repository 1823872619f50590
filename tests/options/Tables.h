#pragma once

#include "options/list/OptionList.h"

/// The program builds its tables once; so does a test program, whichever of its classes comes first.
inline void buildOptionTables()
{
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
}
