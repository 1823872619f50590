#include "ui/organize/CatalogHint.h"

#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"

#include <QCoreApplication>

static bool hasFolders(DbIndex catalog)
{
    ContainerChildItem root;
    root.childID = {catalog, 1};
    return CatalogTables::instance().containerTable.getItemById(root) && root.id.isValid();
}

QString catalogHint(DbIndex chosen)
{
    const auto text = [](const char *english) { return QCoreApplication::translate("UberWindow", english); };
    const QList<DbIndex> open = DbManager::instance()->mountedCatalogs();
    const QList<WaitingCatalog> waiting = DbManager::instance()->waitingCatalogs();
    if (open.isEmpty() && waiting.isEmpty())
        return text(QT_TRANSLATE_NOOP("UberWindow", "No catalog is open. Choose File > Open Catalog... or File > New Catalog..."));
    if (open.isEmpty()) {
        QStringList reasons;
        for (const WaitingCatalog &catalog : waiting)
            reasons += catalog.reason;
        return reasons.join(QLatin1String("\n\n"));
    }
    const bool isEmpty = open.contains(chosen) ? !hasFolders(chosen) : std::ranges::none_of(open, hasFolders);
    return isEmpty ? text(QT_TRANSLATE_NOOP("UberWindow", "To see photos, choose File > Import Photos from Folder...")) : QString();
}
