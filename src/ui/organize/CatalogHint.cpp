#include "ui/organize/CatalogHint.h"

#include "catalog/connections/CatalogFolder.h"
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
    const DbManager &catalogs = *DbManager::instance();
    const QList<DbIndex> open = catalogs.mountedCatalogs();
    const QList<WaitingCatalog> waiting = catalogs.waitingCatalogs();
    if (open.isEmpty() && waiting.isEmpty())
        return text(QT_TRANSLATE_NOOP("UberWindow", "No catalog is open. Choose File > Open Catalog... or File > New Catalog..."));
    QStringList reasons;
    for (const WaitingCatalog &catalog : open.isEmpty() ? waiting : QList<WaitingCatalog>())
        reasons += catalog.reason;
    QList<DbIndex> shown = open.contains(chosen) ? QList{chosen} : open;
    shown.removeIf([&](DbIndex catalog) {
        const DbSpec spec = catalogs.spec(catalog);
        const bool isAway = !CatalogFolder(spec.folder).isThere() // the disk was removed while the catalog was open
            || (DbManager::isDamaged(catalog) && !hasFolders(catalog));
        if (isAway)
            reasons += DbManager::away(spec).reason;
        return isAway;
    });
    if (shown.isEmpty())
        return reasons.join(QLatin1String("\n\n"));
    return std::ranges::none_of(shown, hasFolders) ? text(QT_TRANSLATE_NOOP("UberWindow", "To see photos, choose File > Import Photos from Folder...")) : QString();
}
