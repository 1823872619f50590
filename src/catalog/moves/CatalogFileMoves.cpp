#include "catalog/moves/CatalogFileMoves.h"

#include "catalog/moves/MoveNote.h"
#include "catalog/tables/CatalogTables.h"

static constexpr char s_key[] = "fileMoves";

static QString noteIn(DbIndex catalog) { return MoveNote::path(catalog, QStringLiteral("file-moves")); }

static QString storedNotes(DbIndex catalog) { return CatalogTables::instance().infoTable.property(catalog, s_key).toString(); }

CatalogFileMoves::CatalogFileMoves(DbIndex catalog) : FileMoves(noteIn(catalog), MoveNote::owner(catalog)), m_catalog(catalog) {}

bool CatalogFileMoves::storeNote() const
{
    const qsizetype kept = 9 * noteID().size(); // other computers that use the catalog may still have theirs
    return noteID().isEmpty() || CatalogTables::instance().infoTable.setProperty(m_catalog, s_key, noteID() + storedNotes(m_catalog).left(kept));
}

void CatalogFileMoves::finish(DbIndex catalog)
{
    if (const QString note = noteIn(catalog); MoveNote::isOwnedBy(catalog, note))
        FileMoves::finish(note, storedNotes(catalog), MoveNote::owner(catalog));
}
