// What the user had selected in the catalogs or the file system outlives the run.
#include "Commands/Commander.h"
#include "catalog/connections/DbManager.h"
#include "core/settings/Globals.h"

#include <QScopedValueRollback>

static constexpr char s_activeViewKey[] = "LastSelection/active", s_containersKey[] = "LastSelection/DBSelection";
static constexpr char s_inCatalogs[] = "Library", s_inFileSystem[] = "FileSystem";

void Commander::setLastDBSelection(const QList<DbID> &containers)
{
    if (m_restoring)
        return;
    QSettings &settings = globals->settings;
    settings.remove(s_containersKey);
    settings.beginWriteArray(s_containersKey);
    for (int i = 0; i < containers.size(); ++i) {
        settings.setArrayIndex(i);
        settings.setValue("database", DbManager::instance()->guid(containers[i].db).toString()); // indexes change from run to run
        settings.setValue("id", qint64(containers[i].id));
    }
    settings.endArray();
    settings.setValue(s_activeViewKey, s_inCatalogs);
}

void Commander::setLastFSSelection()
{
    if (!m_restoring)
        globals->settings.setValue(s_activeViewKey, s_inFileSystem);
}

/// Those of open catalogs.
static QList<DbID> storedContainers()
{
    QSettings &settings = globals->settings;
    QList<DbID> containers;
    const int count = settings.beginReadArray(s_containersKey);
    for (int i = 0; i < count; ++i) {
        settings.setArrayIndex(i);
        const DbIndex catalog = DbManager::instance()->spec(QUuid(settings.value("database").toString())).index;
        if (DbManager::instance()->isMounted(catalog))
            containers.append(DbID(catalog, settings.value("id").toULongLong()));
    }
    settings.endArray();
    return containers;
}

void Commander::restoreLastSelection()
{
    const QScopedValueRollback restoring(m_restoring, true);
    const QString active = globals->settings.value(s_activeViewKey, s_inCatalogs).toString();
    if (active == s_inCatalogs) {
        for (const DbID &container : storedContainers())
            emit lastContainerRestored(container);
        emit lastFolderRestored(false);
    } else if (active == s_inFileSystem) {
        emit lastFolderRestored(true);
    }
}
