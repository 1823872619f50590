#include "Asset/import/AddInPlace.h"

#include "catalog/tables/CatalogTables.h"
#include "core/values/BUuid.h"

void lookThrough(ImportSettings settings, const QString &folder, bool isOfBatch)
{
    settings.moveCopy = ImportSettings::AddInPlace;
    settings.importPath = folder;
    ImportJobTable::ImportJob job;
    job.db = QUuid(settings.libraryUuid);
    job.data = settings.toString();
    job.isOfBatch = isOfBatch;
    CatalogTables::instance().importJobTable.createJob(job, BUuid::createUuid());
}

void addInPlace(const ImportSettings &settings, const QString &folder, const QStringList &names, bool isOfBatch)
{
    ImportSettings filtered = settings;
    filtered.folderFilter.clear();
    for (const QString &name : names)
        filtered.folderFilter += ImportSettings::patternFor(name);
    if (!names.isEmpty())
        lookThrough(filtered, folder, isOfBatch);
}
