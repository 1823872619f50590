#include "batch/work/AddInPlace.h"

#include "catalog/tables/CatalogTables.h"
#include "core/values/BUuid.h"

void addInPlace(ImportSettings settings, const QString &folder, const QStringList &names)
{
    if (names.isEmpty())
        return; // without a filter all of the folder would be imported
    settings.moveCopy = ImportSettings::AddInPlace;
    settings.importPath = folder;
    settings.folderFilter.clear();
    for (const QString &name : names)
        settings.folderFilter += ImportSettings::patternFor(name);
    ImportJobTable::ImportJob job;
    job.db = QUuid(settings.libraryUuid);
    job.data = settings.toString();
    CatalogTables::instance().importJobTable.createJob(job, BUuid::createUuid());
}
