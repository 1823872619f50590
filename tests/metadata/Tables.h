#pragma once

#include "metadata/ExifList.h"
#include "options/Tables.h"

/// Builds the tables of options and of metadata.
inline void buildTables()
{
    buildOptionTables();
    if (!ExifList::s_table)
        ExifList::buildFactoryDefaults();
}
