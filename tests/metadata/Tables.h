#pragma once

#include "metadata/ExifList.h"
#include "options/Tables.h"

/// Those of options and of metadata.
inline void buildTables()
{
    buildOptionTables();
    if (!ExifList::s_table)
        ExifList::buildFactoryDefaults();
}
