#include "catalog/moves/CatalogFileMoves.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/tables/CatalogTables.h"

static constexpr char s_key[] = "fileMoves";

static QString noteIn(DbIndex catalog) { return CatalogRegister::instance()->spec(catalog).folder + QLatin1String("/file-moves"); }

CatalogFileMoves::CatalogFileMoves(DbIndex catalog) : FileMoves(noteIn(catalog)), m_catalog(catalog) {}

bool CatalogFileMoves::storeNote() const
{
    return noteID().isEmpty() || CatalogTables::instance().infoTable.setProperty(m_catalog, s_key, noteID());
}

void CatalogFileMoves::finish(DbIndex catalog)
{
    FileMoves::finish(noteIn(catalog), CatalogTables::instance().infoTable.property(catalog, s_key).toString());
}
