#include "catalog/moves/CatalogFileMoves.h"

#include "catalog/moves/MoveNote.h"
#include "catalog/tables/CatalogTables.h"

#include <QDir>

static constexpr char s_key[] = "fileMoves";

static constexpr char s_notes[] = "file-moves";

static QString noteIn(DbIndex catalog) { return MoveNote::path(catalog, s_notes); }

/// Returns the files whose path begins with `path`, the oldest first.
static QFileInfoList notesLike(const QString &path) { return QFileInfo(path).dir().entryInfoList({QFileInfo(path).fileName() + u'*'}, QDir::Files, QDir::Time | QDir::Reversed); }

static QString storedNotes(DbIndex catalog) { return CatalogTables::instance().infoTable.property(catalog, s_key).toString(); }

CatalogFileMoves::CatalogFileMoves(DbIndex catalog) : FileMoves(noteIn(catalog), MoveNote::owner(catalog)), m_catalog(catalog) {}

bool CatalogFileMoves::storeNote() const
{
    // Keep earlier notes, too, as other computers that use the catalog may still have theirs.
    const qsizetype kept = 99 * noteID().size();
    return noteID().isEmpty() || CatalogTables::instance().infoTable.setProperty(m_catalog, s_key, noteID() + storedNotes(m_catalog).left(kept));
}

void CatalogFileMoves::finish(DbIndex catalog, bool isOpening)
{
    for (const QFileInfo &note : notesLike(noteIn(catalog)))
        if ((!isOpening || isUrgent(note.fileName())) && MoveNote::isOwnedBy(catalog, note.filePath()))
            FileMoves::finish(note.filePath(), storedNotes(catalog), MoveNote::owner(catalog));
}

bool CatalogFileMoves::areLeft() { return !notesLike(MoveNote::folder() + QLatin1String("/*-") + s_notes).isEmpty(); }
