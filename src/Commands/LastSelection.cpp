// Stores for the next run what the user has selected in the catalogs or in the file system.
#include "Commands/Commander.h"
#include "catalog/manager/DbManager.h"
#include "core/settings/Globals.h"

#include <QScopedValueRollback>

static constexpr char s_activeViewKey[] = "LastSelection/active", s_containersKey[] = "LastSelection/DBSelection";
static constexpr char s_inCatalogs[] = "Library", s_inFileSystem[] = "FileSystem";

void Commander::setLastDBSelection(const QList<DbID> &containers)
{
    if (m_restoring)
        return;
    QList<QVariantMap> stored;
    for (const DbID &container : containers) // by GUID, as the indexes of catalogs differ from run to run
        stored += QVariantMap{{"database", DbManager::instance()->guid(container.db).toString()}, {"id", qint64(container.id)}};
    globals->settings.setList(s_containersKey, stored);
    globals->settings.setValue(s_activeViewKey, s_inCatalogs);
}

void Commander::setLastFSSelection()
{
    if (!m_restoring)
        globals->settings.setValue(s_activeViewKey, s_inFileSystem);
}

QList<DbID> Commander::lastDBSelection()
{
    QList<DbID> containers;
    for (const QVariantMap &stored : globals->settings.list(s_containersKey)) {
        const DbIndex catalog = DbManager::instance()->spec(QUuid(stored["database"].toString())).index;
        if (DbManager::instance()->isMounted(catalog))
            containers.append(DbID(catalog, stored["id"].toULongLong()));
    }
    return containers;
}

void Commander::restoreLastSelection()
{
    const QScopedValueRollback restoring(m_restoring, true);
    const QString active = globals->settings.value(s_activeViewKey, s_inCatalogs).toString();
    if (active == s_inCatalogs) {
        for (const DbID &container : lastDBSelection())
            emit lastContainerRestored(container);
        emit lastFolderRestored(false);
    } else if (active == s_inFileSystem) {
        emit lastFolderRestored(true);
    }
}
