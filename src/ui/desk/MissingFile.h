#pragma once

#include "catalog/manager/DbManager.h"

#include <QCoreApplication>

/// What the user reads of a photo whose file isn't where the catalog knows it. Only what lies outside of the catalog (`isReference`) can
/// be found again by the user, but for folders of the disk that he just browses.
inline QString missingFileText(DbIndex catalog, bool isReference)
{
    if (!isReference)
        return QCoreApplication::translate("MissingFile", "The file isn't in its folder any more.");
    if (catalog == DbManager::s_tmpDb)
        return QCoreApplication::translate("MissingFile", "The file isn't there. Connect its disk.");
    return QCoreApplication::translate("MissingFile", "The file isn't there. Connect its disk or, if its folder was renamed or moved, choose "
                                                      "\"Set Movable Paths...\" in the menu of the folder.");
}
