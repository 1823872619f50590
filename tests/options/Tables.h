#pragma once

#include "options/list/OptionList.h"

/// The program builds its tables once; so does a test program, whichever of its classes comes first.
inline void buildOptionTables()
{
    if (!OptionList::s_table)
        OptionList::buildFactoryDefaults();
}

/// For tests in another language or with plug-ins. No list of the old tables may be used afterwards.
inline void rebuildOptionTables()
{
    delete OptionList::s_table;
    delete OptionList::s_ZeroTable;
    OptionList::buildFactoryDefaults();
}
