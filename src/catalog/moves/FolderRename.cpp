#include "catalog/moves/FolderRename.h"

#include "catalog/connections/CatalogRegister.h"
#include "catalog/moves/MoveNote.h"
#include "catalog/tables/CatalogTables.h"
#include "core/files/FileUtils.h"
#include "core/files/FreeName.h"
#include "core/files/MoveFile.h"
#include "core/files/SafeFile.h"

#include <QDir>
#include <QFileInfo>

#include <cerrno>
#include <cstdio>
#include <cstring>

static QString noteOf(DbIndex catalog) { return MoveNote::path(catalog, QStringLiteral("folder-rename")); }

/// Returns the system's error code, or 0.
static int renameFolder(const QString &from, const QString &to)
{
    int error = isThere(QFileInfo(to)) ? EEXIST : 0;
    if (!error && ::rename(QFile::encodeName(from).constData(), QFile::encodeName(to).constData()) != 0)
        error = errno;
    if (error) {
        qWarning().noquote() << "Can't rename the folder" << from << "to" << to << std::strerror(error);
        return error;
    }
    syncFolder(QFileInfo(from).path());
    syncFolder(QFileInfo(to).path());
    return 0;
}

bool FolderRename::begin(const DbID &folder, const QString &from, const QString &to, bool isAgain)
{
    const CatalogRegister &catalogs = *CatalogRegister::instance();
    const QStringList lines{MoveNote::owner(folder.db), QString::number(folder.id), catalogs.compressFilesystemPath(folder.db, from), catalogs.compressFilesystemPath(folder.db, to)};
    const QString note = noteOf(folder.db);
    if (!SafeFile::write(note, lines.join(QChar::Null).toUtf8()))
        return false;
    if (const int error = renameFolder(from, to)) {
        m_isToOtherDisk = error == EXDEV || (isAgain && error == EEXIST && QFileInfo(to).isDir() && diskId(from) != diskId(to));
        QFile::remove(note);
        return false;
    }
    m_note = note;
    m_from = from;
    m_to = to;
    return true;
}

void FolderRename::keep()
{
    if (!m_note.isEmpty())
        QFile::remove(std::exchange(m_note, {}));
}

FolderRename::~FolderRename()
{
    if (!m_note.isEmpty() && renameFolder(m_to, m_from) == 0)
        keep();
}

void FolderRename::finish(DbIndex catalog)
{
    QFile note(noteOf(catalog));
    if (!MoveNote::isOwnedBy(catalog, note.fileName()) || !note.open(QIODevice::ReadOnly))
        return;
    const QStringList lines = QString::fromUtf8(note.readAll()).split(QChar::Null);
    if (lines.size() == 4) {
        const CatalogRegister &catalogs = *CatalogRegister::instance();
        const auto pathOf = [&](const QString &stored) { return QDir::cleanPath(catalogs.expandFilesystemPath(catalog, stored)); };
        const QString wanted = pathOf(CatalogTables::instance().pathTable.getNameRecursive({catalog, lines[1].toULongLong()}));
        const QString from = pathOf(lines[2]), to = pathOf(lines[3]);
        if (const QString &found = wanted == from ? to : from; (wanted == from || wanted == to) && !isThere(QFileInfo(wanted)) && isThere(QFileInfo(found)))
            renameFolder(found, wanted);
    }
    note.remove();
}
