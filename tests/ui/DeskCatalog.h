// A catalog, and the objects that all windows share. These are destroyed first, even after a failed
// check, because they hold photos of the catalog.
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
