#include "catalog/moves/MoveNote.h"

#include "catalog/connections/CatalogFolder.h"
#include "catalog/connections/CatalogRegister.h"
#include "core/files/FileUtils.h"
#include "core/settings/Globals.h"

#include <QDir>
#include <QFile>

QString MoveNote::folder() { return globals->userHome + QLatin1String("/moves"); }

QString MoveNote::path(const QUuid &catalog, const QString &name)
{
    QDir().mkpath(folder());
    return folder() + u'/' + catalog.toString(QUuid::WithoutBraces) + u'-' + name;
}

QString MoveNote::path(DbIndex catalog, const QString &name) { return path(CatalogRegister::instance()->guid(catalog), name); }

QString MoveNote::owner(DbIndex catalog) { return CatalogRegister::instance()->spec(catalog).folder; }

bool MoveNote::isOwnedBy(DbIndex catalog, const QString &path)
{
    QFile note(path);
    if (!note.open(QIODevice::ReadOnly))
        return false;
    const QString folder = QString::fromUtf8(note.readAll()).section(QChar::Null, 0, 0);
    return isSameFile(folder, owner(catalog)) || !CatalogFolder(folder).isThere(); // the catalog may have been moved
}
