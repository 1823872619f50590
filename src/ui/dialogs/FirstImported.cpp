#include "ui/dialogs/FirstImported.h"

#include "Asset/container/ContainerAsset.h"
#include "Asset/import/FolderImportAsset.h"
#include "Commands/Commander.h"
#include "cameras/readers/CameraReaderFactory.h"
#include "catalog/connections/BSqlQuery.h"
#include "catalog/jobs/Workie.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "core/application/GuiThread.h"
#include "tasks/manager/AssetManager.h"
#include "ui/desk/Desk.h"

#include <QApplication>
#include <QDirIterator>

FirstImported::FirstImported(const ImportSettings &import, QObject *parent, bool areCopies)
    : QObject(parent), m_import(import), m_areCopies(areCopies), m_lastStep(Commander::the()->lastStep())
{
    connect(WorkieHub::instance(), &WorkieHub::statusChanged, this, &FirstImported::follow);
}

void FirstImported::follow(const WorkStatus &status)
{
    const bool isThis = status.description == m_import.importPath || (m_areCopies && status.description.startsWith(m_import.importPath + u'/'));
    if (status.name != FolderImportAsset::tr("Import") || !isThis)
        return;
    m_import.importPath = status.description;
    m_hasEnded |= status.isComplete;
    m_isOutdated = true;
    if (!m_isLooking)
        look();
}

struct FirstImported::Place
{
    DbID folder; ///< invalid while there are no photos
    bool hasSubfolders = false;

    void find(const ImportSettings &import);
};

static bool holdsPhotosBelow(const QString &folder)
{
    for (QDirIterator folders(folder, QDir::Dirs | QDir::NoDotAndDotDot); folders.hasNext();)
        for (QDirIterator files(folders.next(), QDir::Files, QDirIterator::Subdirectories); files.hasNext();)
            if (CameraReaderFactory::supportedExtension(files.nextFileInfo().fileName()))
                return true;
    return false;
}

/// Finds the catalog's folder for the folder that is being imported.
void FirstImported::Place::find(const ImportSettings &import)
{
    *this = {};
    const DbIndex catalog = DbManager::indexOf(QUuid(import.libraryUuid));
    const AssetPtr<ContainerAsset> target = AssetManager::instance()->getAsset(DbID{catalog, import.libraryID});
    AutoUser user;
    if (!target || target->waitBlock(user) != 0)
        return;
    const CatalogTables &tables = CatalogTables::instance();
    const ImportPlaces places(import, import.importPath, {target->pathName(), import.libraryID == 1, false});
    PathTableItem path;
    ContainerItem row;
    if (!tables.pathTable.doesPathExist(path, catalog, places.placeOf(import.importPath + QLatin1String("/photo")).folder))
        return;
    row.pathID = path.id;
    if (!tables.containerInfoTable.getForLibPath(row, catalog))
        return;
    BSqlQuery query(catalog, false);
    if (!query.exec(QStringLiteral("WITH RECURSIVE Shown(id) AS (VALUES (?) UNION SELECT C.childID FROM Shown JOIN Container C ON C.id = Shown.id AND C.type = 4 AND "
                                   "C.remove = 0) SELECT 1 FROM Shown JOIN Container C ON C.id = Shown.id AND C.type = 2 AND C.remove = 0 LIMIT 1"), {row.id.id})
        || !query.next())
        return;
    folder = row.id;
    hasSubfolders = import.recurse && holdsPhotosBelow(import.importPath);
}

void FirstImported::look()
{
    m_isLooking = true;
    m_isOutdated = false;
    const auto place = std::make_shared<Place>();
    m_chores.run([place, import = m_import] { place->find(import); }, [this, place] {
        m_isLooking = false;
        const bool isLeft = hasTextFocus() || QApplication::activePopupWidget() || Commander::the()->lastStep() != m_lastStep;
        if (place->folder.isValid() && !isLeft)
            emit Desk::instance().browser.folderWanted(place->folder, place->hasSubfolders);
        if (place->folder.isValid() || isLeft || (m_hasEnded && !m_isOutdated))
            deleteLater();
        else if (m_isOutdated)
            look();
    }, true);
}
