#include "catalog/manager/DbManager.h"

#include "catalog/connections/CatalogPaths.h"
#include "catalog/connections/ThreadedDbConnection.h"
#include "catalog/jobs/CatalogChores.h"
#include "catalog/tables/CatalogTables.h"

static DbManager *s_manager = nullptr;

DbManager::~DbManager() = default;

DbManager *DbManager::instance()
{
    // Set the pointer before init(), which calls this function again.
    if (!s_manager) {
        s_manager = new DbManager;
        s_manager->init();
    }
    return s_manager;
}

void DbManager::shutDown()
{
    if (s_manager)
        s_manager->unlockAllCatalogs();
    delete std::exchange(s_manager, nullptr);
    s_tmpDb = 0;
}

/// The catalog stores where its movable folders are. The root database may have other paths for this computer.
void DbManager::loadPathRemappings(DbIndex index)
{
    const DbSpec catalog = spec(index);
    if (!connection(index))
        return;
    const InfoTable &info = CatalogTables::instance().infoTable;
    const QString prefix = QStringLiteral("remap||");
    const QString local = QStringLiteral("remap|%1|").arg(catalog.guid.toString());
    CatalogPaths::Remappings remappings;
    for (const auto &[key, value] : info.properties(index, prefix + u'%')) {
        const QString name = key.mid(prefix.size());
        const QVariant here = info.property(m_rootDb, local + name);
        if (here.isValid())
            qDebug() << name << "@" << catalog.guid.toString() << " --> " << here.toString();
        else
            qDebug() << name << " --> " << value.toString();
        remappings.append({name, here.isValid() ? here.toString() : value.toString()});
    }
    auto paths = std::make_shared<const CatalogPaths>(catalog.folder, std::move(remappings));
    const std::lock_guard lock(m_specLock);
    m_slots[index].paths = std::move(paths);
}

QString DbManager::addMovablePath(DbIndex index, const QString &folder)
{
    const QString name = QUuid::createUuid().toString();
    if (!CatalogTables::instance().infoTable.setProperty(index, QStringLiteral("remap||") + name, folder))
        return {};
    loadPathRemappings(index);
    return name;
}

/// Returns the connections of all open catalogs. They exist until the program ends.
std::vector<std::pair<DbIndex, ThreadedDbConnection *>> DbManager::openConnections() const
{
    std::vector<std::pair<DbIndex, ThreadedDbConnection *>> open;
    const std::lock_guard lock(m_specLock);
    for (const Slot &slot : m_slots)
        if (slot.open)
            open.emplace_back(slot.spec.index, slot.connection.get());
    return open;
}

/// Closes unused connections on a worker, as that may write to a disk that doesn't answer.
void DbManager::idle()
{
    if (m_opening)
        return;
    openAvailableCatalogs();
    lookForDamage();
    if (std::exchange(m_isIdling, true))
        return;
    const auto back = std::make_shared<QList<DbIndex>>();
    chores().run([catalogs = openConnections(), back] {
        for (const auto &[index, catalog] : catalogs) {
            catalog->idle();
            if (catalog->reopenIfBack())
                back->append(index);
        }
    }, [this, back] {
        m_isIdling = false;
        for (const DbIndex index : std::as_const(*back))
            emit databaseBack(index);
    }, true);
}
