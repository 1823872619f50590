#include "Asset/container/PathAsset.h"

#include "Asset/container/PathAllocator.h"
#include "catalog/manager/DbManager.h"
#include "catalog/tables/CatalogTables.h"
#include "tasks/allocators/MemoryManager.h"

Allocator *PathAsset::s_allocator = nullptr;
std::shared_mutex PathAsset::s_rwlock;

static Allocator *createPathAllocator()
{
    constexpr unsigned all = AnonAllocator::Unlimited;
    return new PathAllocator(&PathAsset::s_allocator, all, all, all, false, QStringLiteral("Path"));
}
static const AllocatorRegistration s_pathAllocatorRegistration{createPathAllocator};

PathAsset::PathAsset(const PathTableItem &row, const AssetPtr<PathAsset> &parent)
    : RowAsset({}, s_allocator), m_name(row.nodeName), m_parent(parent)
{
    setDbId(row.id);
    setFileName(row.nodeName);
    setPath(row.parentID);
}

TMReturnStatus PathAsset::run()
{
    waitList()->lock();
    return {TMReturnStatus::Done, waitList()};
}

BString PathAsset::getPath() const
{
    const std::shared_lock lock(s_rwlock);
    QString path = m_name;
    for (const PathAsset *above = m_parent.get(); above; above = above->m_parent.get())
        path = above->m_name == QLatin1String("/") ? u'/' + path : above->m_name + u'/' + path;
    return path;
}

BString PathAsset::folder() const { return DbManager::instance()->expandFilesystemPath(dbId().db, getPath()); }

BString PathAsset::nodeName() const
{
    const std::shared_lock lock(s_rwlock);
    return m_name;
}

AssetPtr<PathAsset> PathAsset::parentFolder() const
{
    const std::shared_lock lock(s_rwlock);
    return m_parent;
}

bool PathAsset::rename(const BString &name) { return change(name, parentFolder()); }

bool PathAsset::moveTo(const AssetPtr<PathAsset> &parent) { return change(nodeName(), parent); }

bool PathAsset::change(const BString &name, const AssetPtr<PathAsset> &parent)
{
    PathTableItem row{dbId(), parent ? parent->dbId() : DbID{dbId().db, 0}, name};
    if (!CatalogTables::instance().pathTable.updateItem(row))
        return false;
    follow(row);
    return true;
}

void PathAsset::follow(const PathTableItem &row)
{
    const AssetPtr<PathAsset> parent = row.parentID.isValid() ? AssetPtr<PathAsset>(PathAllocator::instance()->findAsset(row.parentID)) : nullptr;
    PathAllocator::instance()->rekey(this, row.nodeName, row.parentID);
    const std::unique_lock lock(s_rwlock);
    m_name = row.nodeName;
    m_parent = parent;
}
