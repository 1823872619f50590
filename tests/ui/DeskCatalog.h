// A catalog, and what the windows over it share. That goes first, also after a check that has failed: it holds the catalog's photos.
#pragma once

#include "Asset/PhotoCatalog.h"
#include "Commands/Commander.h"
#include "ui/desk/Desk.h"

struct DeskCatalog : PhotoCatalog
{
    ~DeskCatalog()
    {
        endWork();
        Desk::destroy();
        Commander::destroy();
    }
};
