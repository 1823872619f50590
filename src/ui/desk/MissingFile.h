#pragma once

#include "catalog/manager/DbManager.h"

#include <QCoreApplication>

/// Returns the message for a photo whose file is missing. `isReference`: the file is outside the catalog. Then the user
/// can tell the program its new path, unless the photo is only in a browsed folder.
inline QString missingFileText(DbIndex catalog, bool isReference)
{
    if (!isReference)
        return QCoreApplication::translate("MissingFile", "The file isn't in its folder any more.");
    if (catalog == DbManager::s_tmpDb)
        return QCoreApplication::translate("MissingFile", "The file isn't there. Connect its disk.");
    return QCoreApplication::translate("MissingFile", "The file isn't there. Connect its disk or, if its folder was renamed or moved, choose "
                                                      "\"Set Movable Paths...\" in the menu of the folder.");
}
